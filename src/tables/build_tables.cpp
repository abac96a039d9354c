#include "tables/build_tables.h"

#include "tables/define.h"
#include "tables/picks.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::buildTables() {
  static const Entry entries[] = {
      {170, g_oTblBuild, 9},
      {171, g_oTblBuildRankReward, 5},
      {172, g_oTblBuildRes, 7},
      {173, g_oTblBuildResLevel, 7},
      {174, g_oTblBuildTech, 8},
      {175, g_oTblBuildEquip, 9},
      {176, g_oTblBuildEquipReward, 6},
      {185, g_oTblBuildTask, 12},
      {217, g_oTblShenBing, 6},
      {218, g_oTblShenBingLevel, 8},
      {219, g_oTblShenBingQuality, 8},
      {220, g_oTblYuanShi, 7},
      {221, g_oTblYuanShiCom, 6},
  };
  return entries;
}

std::span<const CTblBuildEquipReward::CItem> BuildEquipRewardsOf(uint16_t factoryLevel) {
  for (uint16_t level = factoryLevel; level > 0; --level) {
    if (const auto group = g_oTblBuildEquipReward.Get(level); !group.empty()) return group;
  }
  return {};
}

const CTblShenBingLevel::CItem* NextShenBingEffect(uint8_t weapon, uint16_t level) {
  const auto* now = g_oTblShenBingLevel.Get(weapon, level);
  if (!now) return nullptr;
  return tables::firstStep(
      [=](uint16_t step) { return g_oTblShenBingLevel.Get(weapon, static_cast<uint16_t>(level + step)); },
      [now](const auto& row) { return row.Effect > now->Effect; });
}

const CTblYuanShiCom::CItem* YuanShiComOf(uint16_t stone) {
  return tables::firstOf(
      g_oTblYuanShiCom.Rows(), [](const auto& recipe) { return recipe.Item.ItemID; }, stone);
}
