#include "features/mystery/mystery_rules.h"

#include <algorithm>

#include "base/text.h"
#include "model/player.h"
#include "tables/battle_tables.h"
#include "ui/item_count.h"

static bool isMet(const MysteryCondition& condition) {
  const auto [kind, value] = condition;
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  const Byte mixLevel = player.m_oChuZhanBag.m_nMixLevel;
  switch (kind) {
    case kByItem: return GetItemCountById(value) > 0;
    case kByVipLevel: return player.m_nVipLevel >= value;
    case kByMixLevel: return mixLevel != CGMChuZhanBag::kNoLevel && mixLevel >= value;
    default: return false;
  }
}

bool CanActivateMystery(const CTblMystery::CItem& row) {
  return std::ranges::any_of(ConditionsOf(row), isMet);
}

std::optional<tagSTblItemCount> MysteryActivationItem(const CTblMystery::CItem& row) {
  const auto conditions = ConditionsOf(row);
  if (conditions.empty() || conditions.front().kind != kByItem) return {};
  return tagSTblItemCount{conditions.front().value, 1};
}

Word StepMystery(Word mystery, int step) {
  const auto rows = g_oTblMystery.Rows();
  if (rows.empty()) return 0;
  const auto at = std::ranges::find(rows, mystery, &CTblMystery::CItem::ID) - rows.begin();
  return rows[size_t(at + std::ssize(rows) + step) % rows.size()].ID;
}

std::string MysteryDescription(Word mystery) {
  const auto* row = g_oTblMystery.Get(mystery);
  if (!row || g_oTblBattleSkill.Get(row->SkillID).empty()) return "";
  const auto& skill = g_oTblBattleSkill.Get(row->SkillID).front();
  if (skill.FormulaPara1Pecent.empty() || skill.FormulaPara2Value.empty())
    return GetStr(4000171, skill.SkillID);
  const CGMMystery* const owned = CGMPlayer::GetInstance()->m_oMysteryBag.GetMystery(mystery);
  const auto& strength = skill.FormulaPara1Pecent.front();
  const double seconds = skill.FormulaPara2Value.front().Addend / 1000;
  return Format(skill.Description, seconds,
                (owned ? owned->m_nLevel : 1) * strength.Factor + strength.Addend * 100);
}

bool IsRecipeReady(const CTblMysteryEquipHeCheng::CItem& recipe) {
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  return player.GetItemCountByID(recipe.Item.ItemID) >= recipe.Item.Count &&
         player.GetItemCountByID(recipe.SpecialItem.ItemID) >= recipe.SpecialItem.Count;
}
