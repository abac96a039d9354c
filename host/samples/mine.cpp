// Mining and plunder.
#include "net/packets/mine.h"

#include <memory>
#include <utility>

#include "features/mine/mine_data.h"
#include "host/samples/grants.h"
#include "tables/base_tables.h"
#include "tables/rival_tables.h"

static tagGMDT_MINE_BAG mineBag() {
  tagGMDT_MINE_BAG bag = player().m_oMineBag;
  bag.m_nHonor = SampleServer::Get().Held(kMineHonor);
  return bag;
}

static tagGMDT_MINE_MEMBER rival(Dword number) {
  return {.m_nServer = MineData::GetOwnServer() + 3 * number,
          .m_nRole = 100 + number,
          .m_strRoleName = "矿工 Miner " + std::to_string(number + 1),
          .m_nCombat = Int(number == 1 ? 160'000 : 90'000 + 5000 * number),
          .m_nLevel = 70,
          .m_nPlane = 710};
}

static void refuse(Word request) { SampleServer::Get().Refuse(request, 1); }

// The game shows by how much the answer raises the honour: its notice comes after it.
template <class Answer>
static void win(MineData::PlunderType fight, tagGMDT_MINE_BAG bag, const SampleItems& loot) {
  constexpr Int kHonor = 15;
  bag.m_nPoint += MineData::getCombatIntegral(fight);
  bag.m_nHonor += kHonor;
  Answer answer;
  answer.m_nOutcome = 1;
  answer.m_oMineBag = bag;
  if constexpr (requires { answer.m_oVecShowItem; }) answer.m_oVecShowItem = Gain(loot);
  SampleServer::Get().Send(answer);
  Gain({{kMineHonor, kHonor}});
}

static void ownMineSamples(SampleServer& server) {
  const auto mine = std::make_shared<tagGMDT_MINE>();
  const auto helped = std::make_shared<bool>();
  server.account.m_oMineBag = {.m_nPoint = 320, .m_nEnergy = 14, .m_nMine = 1};
  server.On([mine, helped](const tagGMPKG_MINE_DATA_REQ&, tagGMPKG_MINE_DATA_ACK& answer) {
    answer = {0, mineBag(), *mine};
    if (!*helped) answer.m_oVecGuildHelpList = {{1, 55, "游隼 Peregrine", rival(1), 3}};
  });
  server.On([helped](const tagGMPKG_MINE_HELP_RETAKE_REQ& request) {
    if (std::exchange(*helped, true)) return refuse(request.kId);
    win<tagGMPKG_MINE_HELP_RETAKE_ACK>(MineData::HelpRetake, mineBag(), {});
  });
  constexpr Byte kOneKey = 2;
  server.Charge([](const tagGMPKG_MINE_UP_REQ& request) {
    constexpr Word kOneKeyParam = 304, kPricesParam = 309;
    return request.m_nMode == kOneKey ? Diamonds(GetParamInt32(kOneKeyParam))
                                      : RefreshCost(Word(GetParamInt32(kPricesParam)), mineBag().m_nUpgraded);
  });
  server.On([](const tagGMPKG_MINE_UP_REQ& request, tagGMPKG_MINE_UP_ACK& answer) {
    tagGMDT_MINE_BAG& raised = answer.m_oMineBag = mineBag();
    raised.m_nUpgraded += request.m_nMode != kOneKey;
    raised.m_nExp = request.m_nMode == kOneKey ? 0 : (raised.m_nExp + 50) % 100;
    raised.m_nMine =
        request.m_nMode == kOneKey ? Byte{MineData::kTopMine} : Byte(raised.m_nMine + (raised.m_nExp == 0));
  });
  server.On([mine](const tagGMPKG_MINE_START_REQ&, tagGMPKG_MINE_START_ACK& answer) {
    const auto* const kind = g_oTblMine.Get(mineBag().m_nMine);
    if (!kind) return Refuse(answer);
    *mine = {kind->MineID,
             ServerNow() + kind->MiningTime,
             ItemsOf(kind->OutputResource, MineData::isDoubleTime() ? 2 : 1),
             {{1007, 1}}};
    mine->m_oVecReward.push_back({kMineHonor, Int(kind->GetHonor)});
    answer = {0, mineBag(), *mine};
    ++answer.m_oMineBag.m_nMined;
    answer.m_oMineBag.m_nPoint += kind->GetIntegral;
  });
  server.On([mine](const tagGMPKG_MINE_END_REQ&, tagGMPKG_MINE_END_ACK& answer) {
    answer.m_oVecShowItem = Gain(mine->m_oVecReward);
    for (const auto& lucky : Gain(mine->m_oVecLuckReward)) answer.m_oVecShowItem.push_back(lucky);
    *mine = {};
  });
}

static void plunderSamples(SampleServer& server) {
  server.On([](const tagGMPKG_MINE_LIST_REQ&, tagGMPKG_MINE_LIST_ACK& answer) {
    for (Dword i = 0; i < 7; ++i)
      answer.m_oVecList.push_back({rival(i), Byte(i % 4 + 1), {{1001, 20}, {1003, 2}}});
    answer.m_oVecList[1].m_oVecLuckReward = {{1007, 1}};
  });
  server.On([&server](const tagGMPKG_MINE_PLUNDER_REQ& request) {
    tagGMDT_MINE_BAG bag = mineBag();
    const int cost = MineData::GetEnergyCostOf({.m_nServer = request.m_nServer});
    if (bag.m_nEnergy < cost || bag.m_nPlundered >= MineData::getMinePlunderTimes())
      return refuse(request.kId);
    bag.m_nEnergy -= cost;
    ++bag.m_nPlundered;
    if (request.m_nCombat >= Account().m_nCombat)
      return server.Send(tagGMPKG_MINE_PLUNDER_ACK{.m_oMineBag = bag});
    win<tagGMPKG_MINE_PLUNDER_ACK>(MineData::Plunder, bag, {{1001, 6}, {1003, 1}});
  });
}

static void reportSamples(SampleServer& server) {
  static const SampleItems kLost = {{1001, 6}};
  const auto retaken = std::make_shared<bool>();
  server.On([retaken](const tagGMPKG_MINE_PLUNDER_LIST_REQ&, tagGMPKG_MINE_PLUNDER_LIST_ACK& answer) {
    answer.m_oVecRecord = {
        {HoursAgo(25), rival(2), 1, {}, {}, MineData::Repelled},
        {HoursAgo(0), rival(3), 2, kLost, {}, Byte(*retaken ? MineData::Retaken : MineData::Open)}};
  });
  server.On([retaken](const tagGMPKG_MINE_RETAKE_REQ& request) {
    if (std::exchange(*retaken, true)) return refuse(request.kId);
    win<tagGMPKG_MINE_RETAKE_ACK>(MineData::Retake, mineBag(), kLost);
  });
  const auto wonBack = std::make_shared<tagGMPKG_MINE_RETAKE_LIST_ACK>();
  wonBack->m_oVecRetakeList = {{HoursAgo(0), 55, "游隼 Peregrine", 2, {{1001, 6}}, {{1007, 1}}}};
  server.On([wonBack](const tagGMPKG_MINE_RETAKE_LIST_REQ&, tagGMPKG_MINE_RETAKE_LIST_ACK& answer) {
    answer = *wonBack;
  });
  server.On([wonBack](const tagGMPKG_MINE_RETAKE_REWARD_REQ&, tagGMPKG_MINE_RETAKE_REWARD_ACK& answer) {
    if (std::exchange(wonBack->m_oVecRetakeList[0].m_nClaimedFlag, 1)) return Refuse(answer);
    answer.m_oVecShowItem = Gain({{1001, 6}, {1007, 1}});
  });
}

void mineSamples(SampleServer& server) {
  ownMineSamples(server);
  plunderSamples(server);
  reportSamples(server);
}
