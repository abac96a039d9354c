// Tasks of all kinds, some of them done, and the battle pass.
#include <memory>

#include "features/pass/zhan_ling_data.h"
#include "host/samples/grants.h"
#include "net/packets/battle_pass.h"
#include "net/packets/daily.h"
#include "net/packets/task.h"
#include "platform/settings/build_settings.h"
#include "tables/picks.h"
#include "tables/shop_tables.h"
#include "tables/welfare_tables.h"

namespace {
void dailyTasks(SampleServer& server) {
  constexpr Word kVipGift = 10;
  auto& day = server.today;
  day.m_nActive = 100;
  day.m_oVecDaily = {{4, 1, 3}, {5, 1, 1}, {kDuelTask, 1, 2}, {kBuildTask, 1}, {kVipGift, 1}};
  server.On([&day](const tagGMPKG_DAILY_DATA_REQ&, tagGMPKG_DAILY_DATA_ACK& answer) { answer = day; });
  server.On([&day](const tagGMPKG_DAILY_REWARD_REQ& request, tagGMPKG_DAILY_REWARD_ACK& answer) {
    auto* const task = tables::firstOf(day.m_oVecDaily, &tagGMDT_DAILY::m_nTask, request.m_nTask);
    const auto* const row = g_oTblDaily.Get(request.m_nTask);
    if (!task || !row) return Refuse(answer);
    task->m_nState = 2;
    answer.m_nActive = day.m_nActive += Int(ActivePointsOf(*row, Account().m_nLevel));
    answer.m_oVecDaily = day.m_oVecDaily;
    const auto* const gift = g_oTblDailyVIP.Get(request.m_nTask == kVipGift ? Account().m_nVipLevel : 0);
    answer.m_oVecItem = Gain(ItemsOf(gift ? gift->Reward : row->Reward));
  });
  server.On(
      [&day](const tagGMPKG_DAILY_ACTIVE_REWARD_REQ& request, tagGMPKG_DAILY_ACTIVE_REWARD_ACK& answer) {
        const auto* const chest = g_oTblDailyActive.Get(request.m_nChest);
        if (!chest || std::ranges::count(day.m_oVecActiveReward, chest->Active)) return Refuse(answer);
        day.m_oVecActiveReward.push_back(chest->Active);
        answer.m_oVecActiveReward = day.m_oVecActiveReward;
        answer.m_oVecItem = Gain(ItemsOf(chest->Reward));
      });
}

void achievements(SampleServer& server) {
  const auto all = std::make_shared<tagGMPKG_ACHIEVE_DATA_ACK>();
  for (const tagGMDT_ACHIEVE achieve :
       {tagGMDT_ACHIEVE{1, 0, 80}, {2, 0, 640}, {23, 0, 1}, {24, 0, 1}, {31, 0, 4}, {32, 0, 1}, {46, 0, 1}})
    all->m_oVecAchieve.push_back(achieve);
  server.On([all](const tagGMPKG_ACHIEVE_DATA_REQ&, tagGMPKG_ACHIEVE_DATA_ACK& answer) { answer = *all; });
  server.On([all](const tagGMPKG_ACHIEVE_REWARD_REQ& request, tagGMPKG_ACHIEVE_REWARD_ACK& answer) {
    auto* const state = tables::firstOf(all->m_oVecAchieve, &tagGMDT_ACHIEVE::m_nAchieve, request.m_nAchieve);
    const auto steps = g_oTblAchieve.Get(request.m_nAchieve);
    if (!state || state->m_nStep >= steps.size()) return Refuse(answer);
    answer.m_oVecItem = Gain(ItemsOf(steps[state->m_nStep++].Reward));
    for (const auto& [item, count] : answer.m_oVecItem)
      all->m_nAchieveDiamond += item == kItemDiamond ? count : 0;
    answer.m_nAchieveDiamond = all->m_nAchieveDiamond;
    answer.m_oAchieve = *state;
  });
}

void mainTasks(SampleServer& server) {
  const auto all = std::make_shared<tagGMPKG_MAINTASK_DATA_ACK>();
  server.On([all](const tagGMPKG_MAINTASK_DATA_REQ&, tagGMPKG_MAINTASK_DATA_ACK& answer) { answer = *all; });
  server.On([all](const tagGMPKG_MAINTASK_GET_REQ& request, tagGMPKG_MAINTASK_GET_ACK& answer) {
    std::erase_if(all->m_oVecMainTask, [&](const auto& task) { return task.m_nKind == request.m_nKind; });
    all->m_oVecMainTask.push_back({request.m_nKind, request.m_nStep});
    answer.m_oVecMainTask = all->m_oVecMainTask;
    answer.m_nProgress = ++all->m_nProgress;
    for (const auto& step : g_oTblMainTask.Get(request.m_nKind)) {
      if (step.ID == request.m_nStep) answer.m_oVecItem = Gain(ItemsOf(step.Reward));
    }
  });
  server.On([all](const tagGMPKG_MAINTASK_REWARD_REQ&, tagGMPKG_MAINTASK_REWARD_ACK& answer) {
    if (const auto* chest = g_oTblMainTaskReward.Get(all->m_nRewardStep))
      answer.m_oVecItem = Gain(ItemsOf(chest->Reward));
    answer.m_nRewardStep = ++all->m_nRewardStep;
    answer.m_nProgress = all->m_nProgress;
  });
  server.account.m_oNewTaskBag = {1, 1};
  server.On(
      [&server](const tagGMPKG_NEW_TASK_GET_REWARD_REQ& request, tagGMPKG_NEW_TASK_GET_REWARD_ACK& answer) {
        tagGMDT_NEW_TASK_BAG& bag = server.account.m_oNewTaskBag;
        const auto* const task = g_oTblNewTask.Get(request.m_nTask);
        if (!task || task->ID != bag.m_nTask) return Refuse(answer);
        answer.m_oVecItem = Gain(ItemsOf(task->Reward));
        answer.m_oNewTaskBag = bag = {Word(task->ID + 1)};
        server.Send(tagGMPKG_NEW_TASK_NTF{bag});
      });
}

void claim(tagGMDT_ZHANLING_BAG& pass, Word level, int tier, auto& answer) {
  const auto season = g_oTblZLReward.Get(pass.m_nMonth);
  if (level < 1 || level > season.size()) return;
  pass.m_oVecRewards.resize(season.size());
  Byte& taken = pass.m_oVecRewards[level - 1];
  if (taken >> tier & 1) return;
  taken |= Byte(1 << tier);
  for (const auto& item : Gain(ItemsOf(ZhanLingData::GetRewards(season[level - 1], ZhanLingType(tier)))))
    answer.m_oVecGetItem.push_back(item);
}

void battlePass(SampleServer& server) {
  const auto pass = std::make_shared<tagGMDT_ZHANLING_BAG>();
  *pass = {.m_nMonth = 1, .m_nLevel = 3, .m_nExp = 360, .m_nGrade = 1};
  pass->m_oVecTask.push_back({1, 2, 1});
  server.offers.push_back([pass](Word recharge) {
    const auto types = passProductTypes();
    const auto* const product = g_oTblRecharge.Get(recharge);
    if (!product || pass->m_nGrade >= types.size() || product->Type != types[pass->m_nGrade]) return false;
    ++pass->m_nGrade;
    return true;
  });
  server.On([pass](const tagGMPKG_ZHANLING_DATA_REQ&, tagGMPKG_ZHANLING_DATA_ACK& answer) {
    answer.m_oBattlePassBag = *pass;
  });
  server.Charge([](const tagGMPKG_ZHANLING_BUY_LEVEL_REQ& request) {
    return Diamonds(int64_t(ZhanLingData::GetInstance()->calculateTotalCost(request.m_nCount)));
  });
  server.On([pass](const tagGMPKG_ZHANLING_BUY_LEVEL_REQ& request, tagGMPKG_ZHANLING_BUY_LEVEL_ACK& answer) {
    pass->m_nLevel += request.m_nCount;
    pass->m_nExp += 100 * request.m_nCount;
    answer.m_oBattlePassBag = *pass;
  });
  server.On([pass](const tagGMPKG_ZHANLING_REWARD_REQ& request, tagGMPKG_ZHANLING_REWARD_ACK& answer) {
    claim(*pass, request.m_nLevel, request.m_nKind, answer);
    if (answer.m_oVecGetItem.empty()) return Refuse(answer);
    answer.m_nLevel = request.m_nLevel;
    answer.m_nState = pass->m_oVecRewards[request.m_nLevel - 1];
  });
  server.On([pass](const tagGMPKG_ZHANLING_REWARD_ALL_REQ&, tagGMPKG_ZHANLING_REWARD_ALL_ACK& answer) {
    for (Word level = 1; level <= pass->m_nLevel; ++level) {
      for (int tier = 0; tier <= pass->m_nGrade; ++tier) claim(*pass, level, tier, answer);
    }
    if (answer.m_oVecGetItem.empty()) return Refuse(answer);
    answer.m_oVecGetItem = Summed(answer.m_oVecGetItem);
    answer.m_oVecRewards = pass->m_oVecRewards;
  });
}
}  // namespace

void CountTask(DailyTask task) {
  ++tables::firstOf(SampleServer::Get().today.m_oVecDaily, &tagGMDT_DAILY::m_nTask, task)->m_nProgress;
}

void taskSamples(SampleServer& server) {
  for (const auto add : {dailyTasks, achievements, mainTasks, battlePass}) add(server);
}
