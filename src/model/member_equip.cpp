#include "model/member_equip.h"

#include "model/player.h"

CGMMemberEquip::CGMMemberEquip(Word item) {
  UseItem(item);
  m_nLevel = 1;
}

void CGMMemberEquip::Init(Word plane, Word slot) {
  const CGMMember* const owned = CGMPlayer::GetInstance()->m_oMemberBag.GetMemberByID(plane);
  if (owned && Bind(owned->m_oVecEquips, slot)) m_nLevel = m_poItem->m_oEquip.m_nLevel;
}

void CGMMemberEquip::SetLevel(Word level) { m_nLevel = g_oTblMemberEquipLevel.Get(level) ? level : 1; }

void CGMMemberEquip::GetPropsVec(PropList& out) const {
  const auto* const equip = g_oTblMemberEquip.Get(m_nItem);
  if (!equip || !m_poItem) return;
  const tagGMDT_MEMBER_EQUIP& state = m_poItem->m_oEquip;
  GetWornEquipProps(equip, g_oTblMemberEquipLevel.Get(m_nLevel),
                    g_oTblMemberEquipStar.Get(equip->StarID, state.m_nStar), out);
  const auto* const refine = g_oTblMemberEquipRefine.Get(equip->EquipPos, state.m_nRefineLevel);
  if (refine) GetRefinePropValues(*refine, out);
}

void CGMMemberEquip::GetRefinePropValues(const CTblMemberEquipRefine::CItem& refine, PropList& out) const {
  const tagSTblProp prop =
      RefinedProp(refine.EquipPos, refine.Level, m_poItem ? m_poItem->m_oEquip.m_nRefined : 0);
  out.push_back({prop.PropID, double(prop.Value)});
}
