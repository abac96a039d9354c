// What strengthens a plane.
#include "model/member_equip.h"
#include "model/player.h"

void CGMMember::GetMemberProps(PropList& out) const {
  const auto* const row = g_oTblMember.Get(m_nPlane);
  const auto* const level = g_oTblMemberLevel.Get(m_nLevel);
  if (!row || !level) return;
  GetBasicPropValuesCoe(level->PropAll, row->PropCoe, out);
  if (const auto* quality = g_oTblMemberQuality.Get(m_nPlane, m_nQuality)) {
    GetBasicPropValues(quality->PropAll, out);
  }
}

void CGMMember::GetEquipProps(PropList& out) const {
  for (const tagGMDT_ITEM& item : m_oVecEquips) CGMMemberEquip(m_nPlane, item.m_nSlot).GetPropsVec(out);
}

static void addTech(Byte type, Byte level, PropList& out) {
  if (const auto* row = g_oTblMemberEquipTech.Get(type, level)) GetBasicPropValues(row->Prop, out);
}

void CGMMember::GetEquipTechProps(PropList& out) const {
  addTech(1, m_nEquipTechLevel, out);
  addTech(2, m_nEquipTechQuality, out);
  addTech(3, m_nEquipTechStar, out);
}

void CGMMember::GetMemberTechProps(PropList& out) const { GetBasicPropValues(m_oTech.m_oVecProps, out); }

static uint32_t combatOf(const CGMMember& plane, void (CGMMember::*get)(PropList&) const) {
  PropList props;
  (plane.*get)(props);
  return GetCombatPointByProp(props);
}

uint32_t CGMMember::GetMemberCombatPoint() const { return combatOf(*this, &CGMMember::GetMemberProps); }
uint32_t CGMMember::GetEquipCombatPoint() const { return combatOf(*this, &CGMMember::GetEquipProps); }
uint32_t CGMMember::GetEquipTechCombatPoint() const { return combatOf(*this, &CGMMember::GetEquipTechProps); }
uint32_t CGMMember::GetMemberTechCombatPoint() const {
  return combatOf(*this, &CGMMember::GetMemberTechProps);
}

// --- Into a map ---

void CGMMember::GetMemberTechPropsMap(PropMap& map) const {
  PropList props;
  GetMemberTechProps(props);
  GetBasicPropValuesMap(props, map);
}

void CGMMember::AddTechProps(Byte type, Byte level, PropMap& map) const {
  if (!IsWholeEquipSet(m_oVecEquips)) return;
  PropList props;
  addTech(type, level, props);
  GetBasicPropValuesMap(props, map);
}

void CGMMember::GetTechLevelPropsMap(PropMap& map) const { AddTechProps(1, m_nEquipTechLevel, map); }
void CGMMember::GetTechQualityPropsMap(PropMap& map) const { AddTechProps(2, m_nEquipTechQuality, map); }
void CGMMember::GetTechStarPropsMap(PropMap& map) const { AddTechProps(3, m_nEquipTechStar, map); }

// Each level keeps what those below it gave.
void CGMMember::GetMemberSpecialPropsMap(PropMap& map) const {
  PropList props;
  for (const tagGMDT_SPECIAL& special : m_oVecSpecial) {
    for (int level = special.m_nLevel; level >= 1; --level) {
      const auto* row = g_oTblSpecialLevel.Get(special.m_nSpecial, Word(level));
      if (row) GetBasicPropValues(row->Prop, props);
    }
    if (const auto* row = g_oTblSpecialQuality.Get(special.m_nQuality)) GetBasicPropValues(row->Prop, props);
  }
  GetBasicPropValuesMap(props, map);
}

void CGMMember::GetMemberStarPropsMap(PropMap& map, bool next) const {
  const auto* const star =
      next ? g_oTblMemberStar.Next(m_nStar, m_nStarStep) : g_oTblMemberStar.Get(m_nStar, m_nStarStep);
  if (!star) return;
  PropList props;
  GetBasicPropValues(star->Prop, props);
  for (const auto& row : g_oTblMemberStar.Rows()) {
    if (std::pair(row.StarID, row.StarLevel) > std::pair(m_nStar, m_nStarStep)) break;
    GetBasicPropValues(row.PropMore, props);
  }
  GetBasicPropValuesMap(props, map);
}

void CGMMember::GetRelationPropsMap(PropMap& map) const {
  if (m_nPlane != CGMPlayer::GetInstance()->m_oChuZhanBag.m_oLineUp.m_nPlane) return;
  PropList props;
  for (const Word relation : m_oVecRelation) {
    if (const auto* row = g_oTblRelation.Get(relation)) GetBasicPropValues(row->Prop, props);
  }
  GetBasicPropValuesMap(props, map);
}

// A quality is a hundred of its own and a step in it.
void CGMMember::GetWeaponPropsMap(PropMap& map) const {
  PropList props;
  for (const tagGMDT_MEMBER_WEAPON& weapon : m_oVecWeapon) {
    for (int level = weapon.m_nLevel; level >= 1; --level) {
      const auto* row = g_oTblMemberWeaponLevel.Get(weapon.m_nWeapon, Word(level));
      if (row) GetBasicPropValues(row->Prop, props);
    }
    for (int step = weapon.m_nQuality % 100; step >= 0; --step) {
      const auto* row = g_oTblMemberWeaponQuality.Get(Word(weapon.m_nQuality / 100 * 100 + step));
      if (row) GetBasicPropValues(row->Prop, props);
    }
  }
  GetBasicPropValuesMap(props, map);
}

void CGMMember::GetPropsMap(PropMap& map) const {
  PropList props;
  GetMemberProps(props);
  CGMPlayer::GetInstance()->m_oDressBag.GetProps(props, m_nPlane, m_nDress);
  GetMemberTechProps(props);
  GetEquipProps(props);
  GetEquipTechProps(props);
  GetBasicPropValuesMap(props, map);
  GetMemberSpecialPropsMap(map);
  GetMemberStarPropsMap(map, false);
  GetRelationPropsMap(map);
}

void CGMMember::GetMainProps(PropMap& map) const {
  const auto* const row = g_oTblMember.Get(m_nPlane);
  if (!row) return;
  PropMap all;
  GetPropsMap(all);
  for (const tagSTblPropCoe& main : row->PropCoe) {
    const auto prop = all.find(main.PropID);
    if (prop != all.end()) map[main.PropID] = prop->second;
  }
}
