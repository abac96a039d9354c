#include "model/mystery.h"

#include "model/player.h"
#include "tables/companion_tables.h"

void CGMMystery::InitWithID(Word mystery) {
  if (const CGMMystery* owned = CGMPlayer::GetInstance()->m_oMysteryBag.GetMystery(mystery)) {
    return Update(*owned);
  }
  Init(mystery, 1);
}

bool CGMMystery::Init(Word mystery, Word level) {
  Update({.m_nMystery = mystery, .m_nLevel = level});
  return true;
}

// --- What it gives ---

static auto potentialsOf(Word mystery) {
  const auto* row = g_oTblMystery.Get(mystery);
  return row ? g_oTblMysteryPotential.Get(row->PotentialID) : decltype(g_oTblMysteryPotential.Get(0)){};
}

void CGMMystery::GetLevelProps(PropList& out) const {
  const auto* const level = g_oTblMysteryLevel.Get(m_nMystery, m_nLevel);
  if (level && !potentialsOf(m_nMystery).empty()) GetBasicPropValues(level->Prop, out);
}

void CGMMystery::AddPotentialProps(Word level, PropList& out) const {
  if (!g_oTblMysteryLevel.Get(m_nMystery, m_nLevel)) return;
  for (const auto& potential : potentialsOf(m_nMystery)) {
    if (potential.LevelLimit <= level) GetBasicPropValues(potential.Prop, out);
  }
}

void CGMMystery::GetPotentialProps(PropList& out) const { AddPotentialProps(m_nLevel, out); }

void CGMMystery::GetEquipProps(PropList& out) const {
  for (const tagGMDT_ITEM& item : m_oVecEquips) CGMMysteryEquip(m_nMystery, item.m_nSlot).GetPropsVec(out);
}

static void addMysteryTech(Byte type, Byte level, PropList& out) {
  if (const auto* row = g_oTblMysteryEquipTech.Get(type, level)) GetBasicPropValues(row->Prop, out);
}

void CGMMystery::GetEquipTechProps(PropList& out) const {
  addMysteryTech(1, m_nEquipTechLevel, out);
  addMysteryTech(2, m_nEquipTechQuality, out);
  addMysteryTech(3, m_nEquipTechStar, out);
}

void CGMMystery::GetProps(PropList& out) const {
  GetLevelProps(out);
  GetPotentialProps(out);
  GetEquipProps(out);
  GetEquipTechProps(out);
}

void CGMMystery::GetLevelProps(PropMap& map) const {
  PropList props;
  GetLevelProps(props);
  GetBasicPropValuesMap(props, map);
}

void CGMMystery::GetPotentialProps(PropMap& map) const {
  PropList props;
  GetPotentialProps(props);
  GetBasicPropValuesMap(props, map);
}

void CGMMystery::GetAllPotentialProps(PropMap& map) const {
  PropList props;
  AddPotentialProps(UINT16_MAX, props);
  GetBasicPropValuesMap(props, map);
}

uint32_t CGMMystery::GetEquipTechCombatPoint() const {
  PropList props;
  GetEquipTechProps(props);
  return GetCombatPointByProp(props);
}

void CGMMystery::AddTechProps(Byte type, Byte level, PropMap& map) const {
  if (!IsWholeEquipSet(m_oVecEquips)) return;
  PropList props;
  addMysteryTech(type, level, props);
  GetBasicPropValuesMap(props, map);
}

void CGMMystery::GetTechLevelPropsMap(PropMap& map) const { AddTechProps(1, m_nEquipTechLevel, map); }
void CGMMystery::GetTechQualityPropsMap(PropMap& map) const { AddTechProps(2, m_nEquipTechQuality, map); }
void CGMMystery::GetTechStarPropsMap(PropMap& map) const { AddTechProps(3, m_nEquipTechStar, map); }

// --- CGMMysteryEquip ---

CGMMysteryEquip::CGMMysteryEquip(Word item) {
  UseItem(item);
  m_nLevel = 1;
}

void CGMMysteryEquip::Init(Word mystery, Word slot) {
  const CGMMystery* const owned = CGMPlayer::GetInstance()->m_oMysteryBag.GetMystery(mystery);
  if (owned && Bind(owned->m_oVecEquips, slot)) m_nLevel = m_poItem->m_oMystery.m_nLevel;
}

void CGMMysteryEquip::SetLevel(Word level) { m_nLevel = g_oTblMysteryEquipLevel.Get(level) ? level : 1; }

void CGMMysteryEquip::GetPropsVec(PropList& out) const {
  const auto* const equip = g_oTblMysteryEquip.Get(m_nItem);
  if (!equip || !m_poItem) return;
  GetWornEquipProps(equip, g_oTblMysteryEquipLevel.Get(m_nLevel),
                    g_oTblMysteryEquipStar.Get(equip->StarID, m_poItem->m_oMystery.m_nStar), out);
}

// --- CGMMysteryBag ---

void CGMMysteryBag::UpdateBag(const tagGMDT_MYSTERY_BAG& bag) {
  Reset();
  for (const tagGMDT_MYSTERY& mystery : bag.m_oVecMystery) UpdateMystery(mystery);
}

void CGMMysteryBag::UpdateMystery(const tagGMDT_MYSTERY& mystery) {
  m_oMysteries.Put(mystery.m_nMystery).Update(mystery);
}

void CGMMysteryBag::GetProps(PropList& out) const {
  for (const auto& mystery : m_oMysteries.GetAll()) mystery->GetProps(out);
}
