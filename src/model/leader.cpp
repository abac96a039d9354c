/*
 * Takes over the server's records of the leader and works out properties and combat points from
 * them with the help of the tables. Whole bags are replaced at once, while single commanders and
 * battlefields are put into their lists by key. The property methods add to the caller's list, so
 * several sources can share one. A record whose table row is missing contributes nothing.
 * Commanders have totals of their own, apart from those of equipment and dark hunting.
 */
#include "model/leader.h"

#include "model/lists.h"
#include "tables/companion_tables.h"
#include "tables/rival_tables.h"

using tables::firstOf;

void CGMLeader::UpdateLeader(const tagGMDT_LEADER& leader) {
  m_nValue1 = leader.m_nValue1;
  m_nValue2 = leader.m_nValue2;
  m_nValue3 = leader.m_nValue3;
  m_nHead = leader.m_nHead;
  m_oRoleEquipBag = leader.m_oRoleEquipBag;
  m_oCommanderBag = leader.m_oCommanderBag;
  m_oYuanLiBag = leader.m_oYuanLiBag;
  // The slots are a class of their own and take the record piece by piece, where the other bags
  // are plain records. m_oDarkBag isn't touched here and keeps its state.
  m_oLeaderEquipBag.UpdateEquipBag(leader.m_oLeaderEquipBag);
}

void CGMLeader::GetProps(PropList& out) const {
  m_oLeaderEquipBag.GetProps(out);
  GetRoleEquipProps(out);
  GetDarkHuntingProps(out);
}

// Can't be const, because GetRoleEquipCombatPoint isn't.
uint32_t CGMLeader::GetCombatPoint() {
  return m_oLeaderEquipBag.GetCombatPoint() + uint32_t(GetRoleEquipCombatPoint()) +
         GetDarkHuntingCombatPoint();
}

// --- Commanders ---

void CGMLeader::UpdateDriver(const tagGMDT_COMMANDER& commander) {
  // A commander not yet in the list is appended, which may move the others in memory, so don't
  // keep a pointer from GetDriverByID across this call.
  PutRecord(m_oCommanderBag.m_oVecCommander, &tagGMDT_COMMANDER::m_nCommander, commander);
}
// Clearing the old place has to come first; afterwards the search could hit the new record and
// empty that. Say commander 7 stands on position 1 and the field is position 2 with 7: position 1
// gets 0, then position 2 is replaced. A field with commander 0 finds at most an already empty one
// and changes nothing there.
void CGMLeader::UpdateField(const tagGMDT_BATTLEFIELD& field) {
  if (auto* const left = GetFieldByID(field.m_nCommander)) left->m_nCommander = 0;  // he stands on one only
  PutRecord(m_oCommanderBag.m_oVecBattleField, &tagGMDT_BATTLEFIELD::m_nPosition, field);
}

tagGMDT_COMMANDER* CGMLeader::GetDriverByID(Word commander) {
  return firstOf(m_oCommanderBag.m_oVecCommander, &tagGMDT_COMMANDER::m_nCommander, commander);
}
const tagGMDT_COMMANDER* CGMLeader::GetDriverByID(Word commander) const {
  // The cast is harmless, as the other overload only searches and changes nothing.
  return const_cast<CGMLeader*>(this)->GetDriverByID(commander);
}
// Null if he stands nowhere. Asked for 0, it gives the first empty battlefield.
tagGMDT_BATTLEFIELD* CGMLeader::GetFieldByID(Word commander) {
  return firstOf(m_oCommanderBag.m_oVecBattleField, &tagGMDT_BATTLEFIELD::m_nCommander, commander);
}
tagGMDT_BATTLEFIELD* CGMLeader::GetFieldByPos(Byte position) {
  return firstOf(m_oCommanderBag.m_oVecBattleField, &tagGMDT_BATTLEFIELD::m_nPosition, position);
}

// Goes through two tables: the commander's row names his LevelupType, and that together with his
// level finds the properties. The star and quality methods below work the same way with their own
// types.
void CGMLeader::GetDriverLevelProp(const tagGMDT_COMMANDER& commander, PropList& out) {
  const auto* row = g_oTblCommander.Get(commander.m_nCommander);
  const auto* level = row ? g_oTblCommanderLevel.Get(row->LevelupType, commander.m_nLevel) : nullptr;
  if (level) GetBasicPropValues(level->Prop, out);
}
void CGMLeader::GetDriverStarProp(const tagGMDT_COMMANDER& commander, PropList& out) {
  const auto* row = g_oTblCommander.Get(commander.m_nCommander);
  const auto* star = row ? g_oTblCommanderStar.Get(row->StarupType, commander.m_nStar) : nullptr;
  if (star) GetBasicPropValues(star->Prop, out);
}
void CGMLeader::GetDriverQualityProp(const tagGMDT_COMMANDER& commander, PropList& out) {
  const auto* row = g_oTblCommander.Get(commander.m_nCommander);
  const auto* quality = row ? g_oTblCommanderQuality.Get(row->QualityUpType, commander.m_nQuality) : nullptr;
  if (quality) GetBasicPropValues(quality->Prop, out);
}

void CGMLeader::GetDriverPropByGMDT_COMMANDER(const tagGMDT_COMMANDER& commander, PropList& out) {
  GetDriverLevelProp(commander, out);
  GetDriverStarProp(commander, out);
  GetDriverQualityProp(commander, out);
}
void CGMLeader::GetDriverPropByID(Word commander, PropList& out) const {
  if (const auto* driver = GetDriverByID(commander)) GetDriverPropByGMDT_COMMANDER(*driver, out);
}
// Counts all commanders in the bag, whether or not they stand on a battlefield.
void CGMLeader::GetDriverProps(PropList& out) const {
  for (const auto& driver : m_oCommanderBag.m_oVecCommander) GetDriverPropByGMDT_COMMANDER(driver, out);
}

uint32_t CGMLeader::GetDriverCombatPointByGMDT_COMMANDER(const tagGMDT_COMMANDER& commander) {
  PropList props;
  GetDriverPropByGMDT_COMMANDER(commander, props);
  return GetCombatPointByProp(props);
}
uint32_t CGMLeader::GetDriverCombatPointByID(Word commander) const {
  const auto* driver = GetDriverByID(commander);
  return driver ? GetDriverCombatPointByGMDT_COMMANDER(*driver) : 0;
}
uint32_t CGMLeader::GetDriversCombatPoint() const {
  uint32_t sum = 0;
  for (const auto& driver : m_oCommanderBag.m_oVecCommander) {
    // Each commander is valued on a list of his own, and the points are added up, not the
    // properties.
    sum += GetDriverCombatPointByGMDT_COMMANDER(driver);
  }
  return sum;
}

// --- Dark hunting ---

// The technologies of the present level that are activated.
static std::vector<const CTblDarkTech::CItem*> techsOf(const tagGMDT_DARK_BAG& bag) {
  std::vector<const CTblDarkTech::CItem*> techs;
  // The row is taken by reference because its address is kept. The result points into the table,
  // so use it at once and don't store it.
  for (const auto& row : g_oTblDarkTech.Get(bag.m_nTechLevel)) {
    if (std::ranges::find(bag.m_oVecDarkTech, row.ID) != bag.m_oVecDarkTech.end()) techs.push_back(&row);
  }
  return techs;
}

void CGMLeader::GetDarkHuntingProps(PropList& out) const {
  const auto* level = g_oTblDarkLevel.Get(m_oDarkBag.m_nTechLevel);
  // Without a row for the level the technologies don't count either.
  if (!level) return;
  GetBasicPropValues(level->Prop, out);
  for (const auto* tech : techsOf(m_oDarkBag)) {
    // Only the first property of a technology counts, even if its row lists three; the check keeps
    // front() off an empty list.
    if (!tech->Prop.empty()) GetBasicPropValues({tech->Prop.front()}, out);
  }
}

uint32_t CGMLeader::GetDarkHuntingCombatPoint() const {
  const auto* level = g_oTblDarkLevel.Get(m_oDarkBag.m_nTechLevel);
  if (!level) return 0;
  // The points are read from the Combat columns and not computed from the properties, as they are
  // for commanders.
  uint32_t sum = level->Combat;
  for (const auto* tech : techsOf(m_oDarkBag)) sum += tech->Combat;
  return sum;
}
