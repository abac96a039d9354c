// The sky ladder and the mystery war, the nebula mine and the nuclear crisis.
#include "net/packets/ladder.h"

#include <algorithm>
#include <array>
#include <functional>
#include <memory>

#include "features/ladder/ladder_data.h"
#include "features/nebula/nebula_mine_data.h"
#include "features/nuclear/nuclear_crisis_data.h"
#include "host/samples/grants.h"
#include "net/packets/nebula.h"
#include "net/packets/nuclear.h"
#include "tables/base_tables.h"
#include "tables/campaign_tables.h"
#include "tables/shop_tables.h"

// --- Ladders: the player begins in the middle of the first floor ---

static void tellPath(const LadderPath& path, auto& answer) {
  answer.m_nFloor = answer.m_nLastFloor = std::max<Byte>(path.getCurFloor(), 1);
  answer.m_nPosition = answer.m_nLastPosition = path.getCurFloor() ? path.getCurPos() : 4;
  answer.m_oVecReward = path.getChestStatus();
  const SampleServer& server = SampleServer::Get();
  if constexpr (requires { answer.m_nBought; }) answer.m_nBought = path.m_nBought;
  if constexpr (requires { answer.m_nCrystal; }) answer.m_nCrystal = server.Held(kWarCrystals);
  if constexpr (requires { answer.m_nPoint; }) answer.m_nPoint = server.Held(kMysteryPoints);
  if constexpr (requires { answer.m_nHonor; }) answer.m_nHonor = server.Held(kMysteryHonor);
}

static void passPosition(const LadderPath& path, auto& answer) {
  const auto floor = path.GetFloor();
  if (!floor) return Refuse(answer);
  answer.m_nPosition = path.getCurPos() + 1;
  answer.m_oVecRewardItem = Gain(ItemsOf(floor->rewards));
}

static void openChest(const LadderPath& path, Byte chest, tagGMPKG_WAR_REWARD_ACK& answer) {
  const auto floor = path.GetFloor();
  if (!floor || chest >= LadderFloor::kChests) return Refuse(answer);
  tellPath(path, answer);
  answer.m_oVecReward.push_back(chest);
  if (answer.m_oVecReward.size() == LadderFloor::kChests) answer = {.m_nFloor = 2};
  answer.m_oVecRewardItem = Gain(ItemsOf(floor->chests[chest]));
}

static void sellChests(const LadderPath& path, Int count, tagGMPKG_WAR_BUY_ACK& answer) {
  if (count > Int(path.GetChestsLeft())) return Refuse(answer);
  answer = {0, path.m_nBought + count, Gain({{1007, count}})};
}

// The path is looked up each time: a new login makes it anew.
template <class Path, class Sweep, class Buy>
static void chargePath(SampleServer& server) {
  server.Charge([](const Sweep&) {
    const auto stage = Path::GetInstance()->GetStage();
    return stage ? Diamonds(stage->sweepPrice) : SampleItems();
  });
  server.Charge([](const Buy& request) {
    const LadderPath& path = *Path::GetInstance();
    return RefreshCost(Word(GetParamInt32(path.GetRules().chestPriceParam)), path.m_nBought,
                       request.m_nCount);
  });
}

static void pathSamples(SampleServer& server) {
  constexpr auto sky = SkyLadderData::GetInstance;
  constexpr auto war = MysteryWarData::GetInstance;
  sky();  // both hear of the account's first entry
  war();
  chargePath<SkyLadderData, tagGMPKG_WAR_SAODANG_REQ, tagGMPKG_WAR_BUY_REQ>(server);
  chargePath<MysteryWarData, tagGMPKG_MYSTERY_WAR_SAODANG_REQ, tagGMPKG_MYSTERY_WAR_BUY_REQ>(server);
  server.On([](const tagGMPKG_WAR_BAG_REQ&, tagGMPKG_WAR_BAG_ACK& answer) { tellPath(*sky(), answer); });
  server.On([](const tagGMPKG_WAR_START_REQ&, tagGMPKG_WAR_START_ACK& answer) { ArmForBattle(answer); });
  server.On([](const tagGMPKG_MYSTERY_WAR_START_REQ&, tagGMPKG_MYSTERY_WAR_START_ACK& answer) {
    ArmForBattle(answer);
  });
  server.On([](const tagGMPKG_WAR_END_REQ&, tagGMPKG_WAR_END_ACK& answer) { passPosition(*sky(), answer); });
  server.On([](const tagGMPKG_WAR_SAODANG_REQ&, tagGMPKG_WAR_SAODANG_ACK& answer) {
    passPosition(*sky(), answer);
  });
  server.On([](const tagGMPKG_WAR_REWARD_REQ& request, tagGMPKG_WAR_REWARD_ACK& answer) {
    openChest(*sky(), request.m_nChest, answer);
  });
  server.On([](const tagGMPKG_WAR_BUY_REQ& request, tagGMPKG_WAR_BUY_ACK& answer) {
    sellChests(*sky(), request.m_nCount, answer);
  });
  server.On([](const tagGMPKG_MYSTERY_WAR_BAG_REQ&, tagGMPKG_MYSTERY_WAR_BAG_ACK& answer) {
    tellPath(*war(), answer);
  });
  server.On([](const tagGMPKG_MYSTERY_WAR_END_REQ&, tagGMPKG_MYSTERY_WAR_END_ACK& answer) {
    passPosition(*war(), answer);
  });
  server.On([](const tagGMPKG_MYSTERY_WAR_SAODANG_REQ&, tagGMPKG_MYSTERY_WAR_SAODANG_ACK& answer) {
    passPosition(*war(), answer);
  });
  server.On([](const tagGMPKG_MYSTERY_WAR_REWARD_REQ& request, tagGMPKG_MYSTERY_WAR_REWARD_ACK& answer) {
    openChest(*war(), request.m_nChest, answer);
  });
  server.On([](const tagGMPKG_MYSTERY_WAR_BUY_REQ& request, tagGMPKG_MYSTERY_WAR_BUY_ACK& answer) {
    sellChests(*war(), request.m_nCount, answer);
  });
}

// --- The nebula ---

struct Nebula {
  tagGMDT_NEBULA_BAG bag{14, 0};
  int refreshed = 0, chances = 0;
};

// By turns with a sure thing and without one.
static tagGMDT_NEBULA_ROB_LIST targets(Byte kind, int refreshed) {
  if (refreshed % 2)
    return {kind, {{1, 2, "苍鹰 Goshawk", 76, 118'300}, {1, 2, "信天翁 Albatross", 83, 133'600}}};
  return {kind,
          {{1, 1, "漂流者 Drifter", 62, 80'500},
           {1, 2, "游隼 Peregrine", 78, 121'900},
           {1, 2, "夜鹰 Nightjar", 81, 130'200}}};
}

static const CTblSpBuy::CItem* nextEnergy() {
  return g_oTblSpBuy.Get(Byte(NebulaMineData::GetInstance()->m_oBag.m_nBought + 1));
}

static void robSamples(SampleServer& server, const std::shared_ptr<Nebula>& nebula) {
  server.On([nebula](const tagGMPKG_NEBULA_ROB_LIST_REQ& request, tagGMPKG_NEBULA_ROB_LIST_ACK& answer) {
    answer.m_oOk.m_oRobList = targets(request.m_nKind, nebula->refreshed);
  });
  server.On([nebula](const tagGMPKG_NEBULA_ROB_LIST_REFRESH_REQ& request,
                     tagGMPKG_NEBULA_ROB_LIST_REFRESH_ACK& answer) {
    answer.m_oOk.m_oRobList = targets(request.m_nKind, ++nebula->refreshed);
  });
  // Of even chances every second one fails.
  server.On([nebula](const tagGMPKG_NEBULA_ROB_REQ& request, tagGMPKG_NEBULA_ROB_ACK& answer) {
    constexpr Word kEnergyParam = 253;
    const int energy = GetParamInt32(kEnergyParam) * request.m_nMultiple;
    const auto list = targets(request.m_nKind, nebula->refreshed);
    if (request.m_nIndex >= list.m_oVecRobList.size() || nebula->bag.m_nEnergy < energy)
      return Refuse(answer);
    answer.m_oOk.m_nEnergy = nebula->bag.m_nEnergy -= Word(energy);
    answer.m_oOk.m_oRobList = list;
    if (list.m_oVecRobList[request.m_nIndex].m_nGrade != NebulaMineData::kEasyGrade &&
        ++nebula->chances % 2 == 0)
      return;
    answer.m_oOk.m_nOutcome = 1;
    answer.m_oOk.m_nItem = NebulaMineData::GetResources()[request.m_nKind - 1].ItemID;
    answer.m_oOk.m_nCount = request.m_nMultiple;
    Gain({{answer.m_oOk.m_nItem, answer.m_oOk.m_nCount}});
  });
}

static void nebulaSamples(SampleServer& server) {
  const auto nebula = std::make_shared<Nebula>();
  robSamples(server, nebula);
  server.Charge([](const tagGMPKG_NEBULA_BUYENERGY_REQ&) {
    return DiamondsIn(nextEnergy(), &CTblSpBuy::CItem::EnergyDiamondCost);
  });
  server.Charge([](const tagGMPKG_NEBULA_MINE_REQ& request) {
    return ItemsOf(NebulaMineData::GetResources(), request.m_nMultiple);
  });
  server.Charge([](const tagGMPKG_NEBULA_ROB_LIST_REFRESH_REQ&) {
    constexpr Word kPricesParam = 249;
    return RefreshCost(Word(GetParamInt32(kPricesParam)), 0);
  });
  server.On([nebula](const tagGMPKG_NEBULA_BAG_REQ&, tagGMPKG_NEBULA_BAG_ACK& answer) {
    answer.m_oNebulaBag = nebula->bag;
  });
  server.On([](const tagGMPKG_NEBULA_MINE_REQ& request, tagGMPKG_NEBULA_MINE_ACK& answer) {
    answer.m_oOk.m_oVecGetItems = Gain({{1007, request.m_nMultiple}});
  });
  server.On([](const tagGMPKG_NEBULA_OPENCHEST_REQ&, tagGMPKG_NEBULA_OPENCHEST_ACK& answer) {
    answer.m_oOk.m_oVecGetItems = GainLoot();
  });
  server.On([nebula](const tagGMPKG_NEBULA_BUYENERGY_REQ&, tagGMPKG_NEBULA_BUYENERGY_ACK& answer) {
    if (!nextEnergy()) return Refuse(answer);
    answer.m_oOk.m_nEnergy = nebula->bag.m_nEnergy += nextEnergy()->GetNebulaEnergy;
    answer.m_oOk.m_nBought = ++nebula->bag.m_nBought;
  });
}

// --- The nuclear crisis ---

using Scores = std::array<Int, 3>;  // the best ones; the last makes room for the next

static void tellScores(const Scores& scores, auto& answer) {
  answer.m_nFirstScore = scores[0];
  answer.m_nSecondScore = scores[1];
  for (const auto& reward : g_oTblNuclearReward.Rows())
    if (int64_t{reward.Condition} <= scores[0]) answer.m_nBestReward = reward.ID;
}

static void nuclearSamples(SampleServer& server) {
  const auto scores = std::make_shared<Scores>(Scores{640, 410});
  server.Charge([](const tagGMPKG_NUCLEAR_START_BATTLE_REQ&) {
    return NuclearCrisisData::GetInstance()->GetAttempts().bought
               ? DiamondsIn(g_oTblNuclear.Get(player().m_nVipLevel), &CTblNuclear::CItem::CostDiamond)
               : SampleItems();
  });
  server.On([scores](const tagGMPKG_NUCLEAR_BAG_REQ&, tagGMPKG_NUCLEAR_BAG_ACK& answer) {
    const NuclearCrisisData& crisis = *NuclearCrisisData::GetInstance();
    answer.m_oNuclearBag = {crisis.m_byFreeCount, crisis.m_wBuyCount};
    answer.m_oNuclearBag.m_oVecRewardDraw = crisis.m_oVecRewardDraw;
    tellScores(*scores, answer.m_oNuclearBag);
  });
  server.On([](const tagGMPKG_NUCLEAR_START_BATTLE_REQ&, tagGMPKG_NUCLEAR_START_BATTLE_ACK& answer) {
    ArmForBattle(answer.m_oOk);
    answer.m_oOk.m_nVipLevel = player().m_nVipLevel;
    const NuclearCrisisData& crisis = *NuclearCrisisData::GetInstance();
    const bool bought = crisis.GetAttempts().bought;
    answer.m_oOk.m_nFreeUsed = Byte(crisis.m_byFreeCount + !bought);
    answer.m_oOk.m_nBoughtUsed = Word(crisis.m_wBuyCount + bought);
  });
  server.On(
      [scores](const tagGMPKG_NUCLEAR_END_BATTLE_REQ& request, tagGMPKG_NUCLEAR_END_BATTLE_ACK& answer) {
        scores->back() = request.m_nScore;
        std::ranges::sort(*scores, std::greater());
        tellScores(*scores, answer.m_oOk);
      });
  server.On([](const tagGMPKG_NUCLEAR_GET_REWARD_REQ& request, tagGMPKG_NUCLEAR_GET_REWARD_ACK& answer) {
    if (request.m_oVecID.empty()) return Refuse(answer);
    answer.m_oOk = {request.m_oVecID, GainRewards(g_oTblNuclearReward, request.m_oVecID)};
  });
  server.On([scores](const tagGMPKG_NUCLEAR_GET_RANKLIST_REQ&, tagGMPKG_NUCLEAR_GET_RANKLIST_ACK& answer) {
    answer.m_oVecMembers = {{0, 1, "夜鹰 Nightjar", 81, 130'200, 2900, "北极星 Polaris"},
                            {0, 2, Account().m_strRoleName, 80, 125'400, scores->front()}};
  });
}

void ladderSamples(SampleServer& server) {
  pathSamples(server);
  nebulaSamples(server);
  nuclearSamples(server);
}
