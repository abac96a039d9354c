#include "tables/campaign_tables.h"

#include <algorithm>

#include "tables/define.h"
#include "tables/picks.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::campaignTables() {
  static const Entry entries[] = {
      {49, g_oTblBossTower, 22},       {50, g_oTblChapter, 12},
      {51, g_oTblCampaign, 42},        {52, g_oTblCampBuy, 2},
      {53, g_oTblEndlessRank, 16},     {54, g_oTblEndlessDrop, 9},
      {55, g_oTblEndlessStatus, 8},    {56, g_oTblEndlessBuyPpt, 2},
      {57, g_oTblEndlessChanllege, 4}, {58, g_oTblEndlessChanllegeScore, 2},
      {59, g_oTblNuclear, 10},         {60, g_oTblNuclearReward, 6},
      {108, g_oTblBattleSuppress, 5},  {110, g_oTblEndlessDropUp, 3},
      {111, g_oTblHeroCampaign, 23},   {112, g_oTblHeroChest, 7},
      {113, g_oTblHeroCampBuy, 2},     {114, g_oTblHeroSpBuy, 4},
      {125, g_oTblWarCampaign, 8},     {126, g_oTblWarChapterType, 10},
      {127, g_oTblWarChapter, 10},     {136, g_oTblBattleHadrPlus, 4},
  };
  return entries;
}

std::span<const tagSTblBattleAttrValue> BossTowerBuff(const CTblBossTower::CItem& floor, int buff) {
  const std::span<const tagSTblBattleAttrValue> buffs[] = {floor.BuffAttr1, floor.BuffAttr2, floor.BuffAttr3,
                                                           floor.BuffAttr4, floor.BuffAttr5, floor.BuffAttr6};
  if (buff < 1 || buff > 6) return {};
  return buffs[buff - 1];
}

double EndlessDropRate(uint16_t stronghold, uint8_t tier) {
  const auto* row = g_oTblEndlessDrop.Get(stronghold);
  if (!row || tier < 1 || tier > 8) return 0;
  const double rates[] = {row->DropRate0, row->DropRate1, row->DropRate2, row->DropRate3,
                          row->DropRate4, row->DropRate5, row->DropRate6, row->DropRate7};
  return rates[tier - 1];
}

double EndlessDropUp(uint32_t count) {
  const auto* row = tables::firstStep([](uint16_t step) { return g_oTblEndlessDropUp.Get(step); },
                                      [count](const auto& row) { return row.Count >= count; });
  return row ? row->DropUp : 0;
}

std::optional<WarStage> WarStageAt(uint8_t floor, size_t position) {
  const auto* chapter = g_oTblWarChapter.Get(floor);
  const auto* type = chapter ? g_oTblWarChapterType.Get(chapter->WarChapterType) : nullptr;
  if (!type) return {};
  const size_t stages = std::min({type->Campaigns.size(), chapter->CampaignsLevel.size(),
                                  chapter->CombatReq.size(), chapter->CombatReqRecommend.size()});
  if (position >= stages) return {};
  WarStage stage{type->Campaigns[position],
                 chapter->CampaignsLevel[position],
                 chapter->CombatReq[position],
                 chapter->CombatReqRecommend[position],
                 {}};
  if (position < chapter->CombatReqSkip.size()) stage.combatSkip = chapter->CombatReqSkip[position];
  return stage;
}

const CTblBattleSuppress::CItem* BattleSuppressOf(uint8_t kind, float lack) {
  return tables::firstStep([kind](uint16_t step) { return g_oTblBattleSuppress.Get(kind, step); },
                           [lack](const auto& row) { return row.Percent >= lack; });
}
