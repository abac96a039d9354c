/*
 * Lists the campaign tables in one place and answers questions that take more than a plain row
 * lookup: a tower buff by number, a drop rate by tier, a stage by floor and position. Two
 * templates hold the logic shared by pairs of tables with the same member names. Missing rows and
 * numbers out of range end in an empty, null or zero result. The tables have to be filled before
 * these lookups can find anything.
 */
#include "tables/campaign_tables.h"

#include <algorithm>

#include "tables/define.h"
#include "tables/picks.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::campaignTables() {
  // Built at the first call and kept until the program ends, so the returned span stays valid. The
  // last number of an entry equals the COLUMN and NOTE lines of its struct together, as 2 + 1 = 3
  // for CTblYuanLiTowerReset, so a new column changes both places.
  static const Entry entries[] = {
      {49, g_oTblBossTower, 22},
      {50, g_oTblChapter, 12},
      {51, g_oTblCampaign, 42},
      {52, g_oTblCampBuy, 2},
      {53, g_oTblEndlessRank, 16},
      {54, g_oTblEndlessDrop, 9},
      {55, g_oTblEndlessStatus, 8},
      {56, g_oTblEndlessBuyPpt, 2},
      {57, g_oTblEndlessChanllege, 4},
      {58, g_oTblEndlessChanllegeScore, 2},
      {59, g_oTblNuclear, 10},
      {60, g_oTblNuclearReward, 6},
      {108, g_oTblBattleSuppress, 5},
      {110, g_oTblEndlessDropUp, 3},
      {111, g_oTblHeroCampaign, 23},
      {112, g_oTblHeroChest, 7},
      {113, g_oTblHeroCampBuy, 2},
      {114, g_oTblHeroSpBuy, 4},
      {125, g_oTblWarCampaign, 8},
      {126, g_oTblWarChapterType, 10},
      {127, g_oTblWarChapter, 10},
      {136, g_oTblBattleHadrPlus, 4},
      {200, g_oTblFullBoss, 7},
      {201, g_oTblFullBossReward, 6},
      {202, g_oTblFullBossPlayerRank, 4},
      {212, g_oTblMysteryWarCampaign, 8},
      {213, g_oTblMysteryWarChapterType, 10},
      {214, g_oTblMysteryWarChapter, 10},
      {242, g_oTblYuanLiTower, 25},
      {243, g_oTblYuanLiTowerReset, 3},
      {244, g_oTblBattleYuanLiBoss, 5},
  };
  return entries;
}

template <class Floor>
static TowerBuff buffOf(const Floor& floor, int buff) {
  if (buff < 1 || buff > 6) return {};
  const std::span<const tagSTblBattleAttrValue> attributes[] = {
      floor.BuffAttr1, floor.BuffAttr2, floor.BuffAttr3, floor.BuffAttr4, floor.BuffAttr5, floor.BuffAttr6};
  const auto at = static_cast<size_t>(buff - 1);
  TowerBuff found{attributes[at], 0, {}};
  // The lists may be shorter than six: with four entries, buff 5 (index 4) keeps resistance 0.
  if (at < floor.BuffAOEResist.size()) found.aoeResist = floor.BuffAOEResist[at];
  if (at < floor.BuffDesc.size()) found.text = floor.BuffDesc[at];
  return found;
}

TowerBuff TowerBuffOf(const CTblBossTower::CItem& floor, int buff) { return buffOf(floor, buff); }
TowerBuff TowerBuffOf(const CTblYuanLiTower::CItem& floor, int buff) { return buffOf(floor, buff); }

double EndlessDropRate(uint16_t stronghold, uint8_t tier) {
  const auto* row = g_oTblEndlessDrop.Get(stronghold);
  if (!row || tier < 1 || tier > 8) return 0;
  const double rates[] = {row->DropRate0, row->DropRate1, row->DropRate2, row->DropRate3,
                          row->DropRate4, row->DropRate5, row->DropRate6, row->DropRate7};
  // Tier 1 is DropRate0 and tier 8 is DropRate7.
  return rates[tier - 1];
}

double EndlessDropUp(uint32_t count) {
  const auto* row = tables::firstStep([](uint16_t step) { return g_oTblEndlessDropUp.Get(step); },
                                      [count](const auto& row) { return row.Count >= count; });
  return row ? row->DropUp : 0;
}

// Joins a chapter to its type, then picks one position, counted from 0, in their parallel lists.
template <class Chapters, class Types>
static std::optional<WarStage> stageAt(Chapters& chapters, Types& types, uint8_t floor, size_t position) {
  const auto* chapter = chapters.Get(floor);
  const auto* type = chapter ? types.Get(chapter->WarChapterType) : nullptr;
  if (!type) return {};
  // The shortest required list decides: 5 campaigns but 4 levels make 4 stages. CombatReqSkip
  // stays out because it may be short.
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

std::optional<WarStage> WarStageAt(uint8_t floor, size_t position) {
  return stageAt(g_oTblWarChapter, g_oTblWarChapterType, floor, position);
}
std::optional<WarStage> MysteryWarStageAt(uint8_t floor, size_t position) {
  return stageAt(g_oTblMysteryWarChapter, g_oTblMysteryWarChapterType, floor, position);
}

const CTblFullBossPlayerRank::CItem* FullBossRewardOf(uint32_t rank) {
  using Row = CTblFullBossPlayerRank::CItem;
  return tables::firstWithin(g_oTblFullBossPlayerRank.Rows(), &Row::MinRank, &Row::MaxRank, rank);
}

const CTblBattleSuppress::CItem* BattleSuppressOf(uint8_t kind, float lack) {
  // Takes the first step that covers the lack: with 0.1, 0.2 and 0.5, a lack of 0.3 gets the 0.5
  // row.
  return tables::firstStep([kind](uint16_t step) { return g_oTblBattleSuppress.Get(kind, step); },
                           [lack](const auto& row) { return row.Percent >= lack; });
}
