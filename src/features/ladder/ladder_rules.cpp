// The tables and packets of the sky ladder and of the mystery war.
#include <type_traits>
#include <utility>

#include "base/systems.h"
#include "battle/battle_data.h"
#include "features/ladder/ladder_data.h"
#include "net/net_ctrl.h"
#include "net/packets/ladder.h"

// Takes two lookups: the floor finds its chapter row, and that row's WarChapterType finds the type
// row with campaigns and chests. A missing row at either step gives an empty result. The number of
// positions is simply the number of campaigns listed for the type.
template <auto& chapters, auto& types>
static std::optional<LadderFloor> floorOf(Byte floor) {
  const auto* const chapter = chapters.Get(floor);
  const auto* const type = chapter ? types.Get(chapter->WarChapterType) : nullptr;
  if (!type) return {};
  return LadderFloor{chapter->WarChapterName,
                     type->Campaigns.size(),
                     {type->Chest1, type->Chest2, type->Chest3},
                     type->RewardDiaplay};
}

// Joins the stage found by floor and position to its campaign row. An unknown stage or a stage
// whose campaign has no row both come back empty, so callers have one case to test.
template <auto stageAt, auto& campaigns>
static std::optional<LadderStage> stageOf(Byte floor, size_t position) {
  const std::optional<WarStage> stage = stageAt(floor, position);
  const auto* const row = stage ? campaigns.Get(stage->campaign) : nullptr;
  if (!row) return {};
  return LadderStage{*stage, row->WarCampaignName, row->BossID, row->SaoDangDiamond};
}

// By the floor's own number, not by its type.
template <auto& types>
static std::optional<LadderChestOffer> offerOf(Byte floor) {
  // Floor 7 reads type row 7 directly, where floorOf would first ask chapter 7 which type it has.
  const auto* const type = types.Get(floor);
  if (!type) return {};
  return LadderChestOffer{type->BuyPackage, type->BuyPrice};
}

// Fits only requests with exactly one member, because the binding below takes one name; a second
// member stops the build.
template <class Request>
static void ask(int value, NetCtrl::Answer onAnswer) {
  Request request;
  // The binding is a reference, so the assignment writes into the request itself and not into a
  // copy. The cast narrows without a check: a one-byte unsigned field would turn 300 into 44.
  auto& [field] = request;
  field = std::remove_reference_t<decltype(field)>(value);
  NetCtrl::GetInstance()->Send(request, std::move(onAnswer));
}

static void setWarBattle(const WarStage& stage) {
  BattleData& battle = *BattleData::GetInstance();
  battle.setWarBattleFlag(true);
  battle.setWarBattleLevel(stage.level);
  battle.setWarBattleCombatPoint(stage.combatRecommend);
  battle.setWarCampaignID(stage.campaign);
}

// Carries the same four values as setWarBattle, but through the mystery war's own setters.
static void setMysteryWarBattle(const WarStage& stage) {
  BattleData& battle = *BattleData::GetInstance();
  battle.setMysteryWarBattleFlag(true);
  battle.setMysteryWarBattleLevel(stage.level);
  battle.setMysteryWarBattleCombatPoint(stage.combatRecommend);
  battle.setMysteryWarCampaignID(stage.campaign);
}

// The table is constant and static, so the reference stays valid for the whole run and callers may
// keep it.
const LadderRules& SkyLadderData::GetRules() const {
  static constexpr LadderRules rules{
      .system = kSystemSkyLadder,
      .floorMessage = 9,
      .positionMessage = 10,
      .chestPriceParam = 282,
      .floor = floorOf<g_oTblWarChapter, g_oTblWarChapterType>,
      .stage = stageOf<WarStageAt, g_oTblWarCampaign>,
      .offer = offerOf<g_oTblWarChapterType>,
      .bag = ask<tagGMPKG_WAR_BAG_REQ>,
      .start = ask<tagGMPKG_WAR_START_REQ>,
      .sweep = ask<tagGMPKG_WAR_SAODANG_REQ>,
      .drawChest = ask<tagGMPKG_WAR_REWARD_REQ>,
      .buyChests = ask<tagGMPKG_WAR_BUY_REQ>,
      .setBattle = setWarBattle,
  };
  return rules;
}

// Must match the sky table field by field, with tables, requests and message numbers all of the
// mystery war. One entry taken from the other ladder would still build, since the types are the
// same.
const LadderRules& MysteryWarData::GetRules() const {
  static constexpr LadderRules rules{
      .system = kSystemMysteryWar,
      .floorMessage = 12,
      .positionMessage = 13,
      .chestPriceParam = 300,
      .floor = floorOf<g_oTblMysteryWarChapter, g_oTblMysteryWarChapterType>,
      .stage = stageOf<MysteryWarStageAt, g_oTblMysteryWarCampaign>,
      .offer = offerOf<g_oTblMysteryWarChapterType>,
      .bag = ask<tagGMPKG_MYSTERY_WAR_BAG_REQ>,
      .start = ask<tagGMPKG_MYSTERY_WAR_START_REQ>,
      .sweep = ask<tagGMPKG_MYSTERY_WAR_SAODANG_REQ>,
      .drawChest = ask<tagGMPKG_MYSTERY_WAR_REWARD_REQ>,
      .buyChests = ask<tagGMPKG_MYSTERY_WAR_BUY_REQ>,
      .setBattle = setMysteryWarBattle,
  };
  return rules;
}
