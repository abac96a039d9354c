#include "features/equip/equip_data.h"

#include "model/player.h"

void EquipData::setLeaderEquipStruct(const CGMLeaderEquip* equip) {
  m_nEquip = equip ? equip->m_nEquip : 0;
  m_nQuality = equip ? equip->m_nQuality : 0;
}

const CTblLeaderEquip::CItem* EquipData::getLeaderEquipItem() const {
  return g_oTblLeaderEquip.Get(m_nEquip, m_nQuality);
}

bool EquipData::CheckIfEquipOpen() {
  return !CGMPlayer::GetInstance()->m_oLeader.m_oLeaderEquipBag.GetAllEquips().empty();
}
