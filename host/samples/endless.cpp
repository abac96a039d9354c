// The endless expedition, in its second tier.
#include "net/packets/endless.h"

#include <memory>
#include <utility>

#include "features/endless/endless_battle_data.h"
#include "host/samples/grants.h"
#include "tables/base_tables.h"

static const tagGMDT_ENDLESS_BAG& expedition() { return endless().m_oBag; }

static SampleItems costOfStatus(Byte status) {
  constexpr Byte kPricedInGold = 1;
  const auto* const row = g_oTblEndlessStatus.Get(status);
  if (!row) return {};
  return row->Cost.Type == kPricedInGold ? Gold(row->Cost.Count) : Diamonds(row->Cost.Count);
}

static void expeditionCosts(SampleServer& server) {
  server.Charge(
      [](const tagGMPKG_ENDLESS_BUYBLESS_REQ&) { return costOfStatus(EndlessBattleData::kBlessing); });
  server.Charge(
      [](const tagGMPKG_ENDLESS_BUYSTATUS_REQ& request) { return costOfStatus(request.m_nStatus); });
  server.Charge([](const tagGMPKG_ENDLESS_BUY_POWERPOINT_REQ&) {
    return DiamondsIn(g_oTblEndlessBuyPpt.Get(Byte(expedition().m_nPowerBought + 1)),
                      &CTblEndlessBuyPpt::CItem::DiamondCost);
  });
  server.Charge(
      [](const tagGMPKG_ENDLESS_CHAN_GETTASK_REQ&) { return ItemsOf(EndlessBattleData::GetTaskTickets()); });
  server.Charge([](const tagGMPKG_ENDLESS_CHAN_REFRESH_TASK_REQ&) {
    constexpr Word kPriceParam = 223;
    return Diamonds(GetParamInt32(kPriceParam));
  });
  server.Charge([](const tagGMPKG_ENDLESS_QHUP_REQ&) {
    return ItemsIn(g_oTblEndlessRank.Get(expedition().m_oQiangHua.m_nLevel),
                   &CTblEndlessRank::CItem::SingleCost);
  });
}

// What the window shows of the running one; the day's first has one more.
static SampleItems rewardOfTask() {
  const tagGMDT_ENDLESS_CHANLLEGE& task = expedition().m_oChallenge;
  const auto* const row = g_oTblEndlessChanllege.Get(task.m_nTask);
  SampleItems reward = ItemsIn(row, &CTblEndlessChanllege::CItem::Reward);
  if (task.m_nFirstRewardFlag) return reward;
  for (const auto& item : ItemsIn(row, &CTblEndlessChanllege::CItem::FirstReward)) reward.push_back(item);
  return reward;
}

static void answerTask(SampleServer& server) {
  server.On([](const tagGMPKG_ENDLESS_CHAN_GETTASK_REQ&, tagGMPKG_ENDLESS_CHAN_GETTASK_ACK& answer) {
    answer.m_oOk.m_oChallenge = {.m_nFirstRewardFlag = expedition().m_oChallenge.m_nFirstRewardFlag,
                                 .m_nTask = 1,
                                 .m_nStartTime = ServerNow(),
                                 .m_nTarget = 12'000};
  });
  server.On(
      [](const tagGMPKG_ENDLESS_CHAN_REFRESH_TASK_REQ&, tagGMPKG_ENDLESS_CHAN_REFRESH_TASK_ACK& answer) {
        answer.m_oOk = {expedition().m_oChallenge.m_nTarget * 3 / 4};
      });
  server.On([](const tagGMPKG_ENDLESS_CHAN_GETREWARD_REQ&, tagGMPKG_ENDLESS_CHAN_GETREWARD_ACK& answer) {
    if (!expedition().m_oChallenge.m_nDoneFlag) return Refuse(answer);
    answer.m_oOk.m_oVecRewardItem = Gain(rewardOfTask());
    answer.m_oOk.m_oChallenge.m_nFirstRewardFlag = 1;
  });
}

static void recover(tagGMDT_ENDLESS_BAG& bag) {
  const auto* const rights = EndlessBattleData::getVipRightDataNow();
  const Dword interval = rights ? rights->EndlessPowerPointInterval : 0;
  for (; interval && bag.m_nRecoverTime + interval <= ServerNow(); bag.m_nRecoverTime += interval)
    bag.m_nPower += bag.m_nPower < EndlessBattleData::GetMostPower();
}

static void useUp(Byte status) {
  const Word held = endless().GetStatusCount(status);
  if (held) SampleServer::Get().Send(tagGMPKG_ENDLESS_STATUS_NTF{{status, Word(held - 1)}});
}

void endlessSamples(SampleServer& server) {
  expeditionCosts(server);
  answerTask(server);
  server.account.m_nEndlessRank = 4;
  const auto fought = std::make_shared<tagGMDT_ENDLESS_BAG>();  // after a battle, until the game asks for it
  server.On([fought](const tagGMPKG_ENDLESS_BAG_REQ&, tagGMPKG_ENDLESS_BAG_ACK& answer) {
    answer.m_oEndlessBag = expedition().m_nEndlessRank
                               ? expedition()
                               : tagGMDT_ENDLESS_BAG{.m_nPower = 6,
                                                     .m_nEndlessRank = 4,
                                                     .m_nRankProgress = 1,
                                                     .m_nRecoverTime = ServerNow() - 400,
                                                     .m_nHistoryScore = 48'200,
                                                     .m_nBestScore = 31'750,
                                                     .m_oVecStatus = {{EndlessBattleData::kBomb, 2}},
                                                     .m_oQiangHua = {1, 20, {{1, 40}, {3, 8}}}};
    if (fought->m_nEndlessRank) answer.m_oEndlessBag = std::exchange(*fought, {});
    recover(answer.m_oEndlessBag);
  });
  server.On([](const tagGMPKG_ENDLESS_RANKUP_REQ&, tagGMPKG_ENDLESS_RANKUP_ACK& answer) {
    answer.m_oOk.m_nEndlessRank = Byte(expedition().m_nEndlessRank + 1);
  });
  server.On([](const tagGMPKG_ENDLESS_STARTBATTLE_REQ&, tagGMPKG_ENDLESS_STARTBATTLE_ACK& answer) {
    ArmForBattle(answer.m_oOk);
    answer.m_oOk.m_nBlessing = expedition().m_nBlessing;
    for (const tagGMDT_ENDLESS_STATUS& status : expedition().m_oVecStatus) {
      if (status.m_nStatus == EndlessBattleData::kBomb || status.m_nCount == 0) continue;
      answer.m_oOk.m_oVecBattleStatus.push_back(status);
      useUp(status.m_nStatus);
    }
    answer.m_oOk.m_nTaskFlag = endless().GetTaskState() == EndlessBattleData::kTaskRunning;
  });
  server.On([](const tagGMPKG_ENDLESS_USESTATUS_REQ& request, tagGMPKG_ENDLESS_USESTATUS_ACK&) {
    useUp(request.m_nStatus);
  });
  server.On([fought](const tagGMPKG_ENDLESS_ENDBATTLE_REQ& request, tagGMPKG_ENDLESS_ENDBATTLE_ACK& answer) {
    tagGMDT_ENDLESS_BAG& bag = *fought = expedition();
    if (endless().GetTaskState() == EndlessBattleData::kTaskRunning)
      bag.m_oChallenge.m_nDoneFlag = request.m_nScore >= bag.m_oChallenge.m_nTarget;
    const auto* const next = endless().GetNextRank();
    bag.m_nRankProgress += next && request.m_nScore >= Int(next->ScoreReq);
    answer.m_oOk.m_nScore = request.m_nScore;
    answer.m_oOk.m_nRankProgress = bag.m_nRankProgress;
    answer.m_oOk.m_nHistoryScore = bag.m_nHistoryScore = std::max(request.m_nScore, bag.m_nHistoryScore);
    answer.m_oOk.m_nBestScore = bag.m_nBestScore = std::max(request.m_nScore, bag.m_nBestScore);
    bag.m_nBlessing = 0;
    bag.m_nPower -= std::min(bag.m_nPower, request.m_nBoxCount);
    if (const auto* const rank = endless().GetRank(); rank && request.m_nBoxCount)
      answer.m_oOk.m_oVecRewardItem = Gain({{rank->RewardItem, request.m_nBoxCount}});
  });
  server.On([](const tagGMPKG_ENDLESS_BUYBLESS_REQ&, tagGMPKG_ENDLESS_BUYBLESS_ACK& answer) {
    constexpr Byte kDamage = 3, kScore = 9;
    answer.m_oOk.m_nBlessing = expedition().m_nBlessing == kDamage ? kScore : kDamage;
  });
  server.On([](const tagGMPKG_ENDLESS_BUYSTATUS_REQ& request, tagGMPKG_ENDLESS_BUYSTATUS_ACK& answer) {
    answer.m_oOk.m_oStatus = {request.m_nStatus, Word(endless().GetStatusCount(request.m_nStatus) + 1)};
  });
  server.On([](const tagGMPKG_ENDLESS_BUY_POWERPOINT_REQ&, tagGMPKG_ENDLESS_BUY_POWERPOINT_ACK& answer) {
    answer.m_oOk = {0, Byte(expedition().m_nPowerBought + 1), Byte(EndlessBattleData::GetMostPower()),
                    ServerNow()};
  });
  server.On([](const tagGMPKG_ENDLESS_QHUP_REQ&, tagGMPKG_ENDLESS_QHUP_ACK& answer) {
    tagGMDT_ENDLESS_QH& strength = answer.m_oQiangHua = expedition().m_oQiangHua;
    if ((strength.m_nExp += 5) >= 50) {
      strength.m_nExp = 0;
      ++strength.m_nLevel;
    }
    strength.m_oVecAddProps = {{1, (strength.m_nLevel - 1) * 100 + strength.m_nExp * 2},
                               {3, (strength.m_nLevel - 1) * 20 + strength.m_nExp * 2 / 5}};
  });
}
