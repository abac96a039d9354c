// The events with an entry of their own: treasuries, red packets, funds and exchanges.
#include <algorithm>

#include "features/activity/galaxy_treasure_data.h"
#include "features/common/drop_lists.h"
#include "host/samples/activities.h"
#include "model/lists.h"
#include "net/packets/activity_kinds.h"
#include "tables/base_tables.h"
#include "tables/picks.h"

namespace {
void addTreasuries(SampleServer& server, const SharedActivities& all) {
  server.Charge([all](const tagGMPKG_AMS_TREASURY_REQ& request) {
    return all->PriceOf(request.m_nActivity, request.m_nMode);
  });
  server.On([all](const tagGMPKG_AMS_TREASURY_REQ& request, tagGMPKG_AMS_TREASURY_ACK& answer) {
    auto& data = (*all)[request.m_nActivity];
    const int draws = request.m_nMode ? 10 : 1;
    constexpr uint16_t kDrawLimitParam = 290;
    if (data.m_nValue4 + draws > GetParamInt32(kDrawLimitParam)) return Refuse(answer);
    answer.m_oVecItem = Gain(DrawWithSure(data, draws));
    answer.m_nScore = data.m_nValue1 += 10 * draws;
    answer.m_oVecJoin = {{0, data.m_nValue4}};
  });
  server.On([all](const tagGMPKG_AMS_VAST_REQ& request, tagGMPKG_AMS_VAST_ACK& answer) {
    auto& data = (*all)[request.m_nActivity];
    if (data.m_nValue5 - data.m_nValue4 < request.m_nCount) return Refuse(answer);
    answer.m_oVecItem = Gain(DrawWithSure(data, request.m_nCount));
    answer.m_nProgress = data.m_nValue2;
    answer.m_nDrawn = data.m_nValue4;
    answer.m_nEarned = data.m_nValue5;
  });
}

// They bring cash, which only their own exchanges take.
void addRedPackets(SampleServer& server, const SharedActivities& all) {
  server.On([all](const tagGMPKG_AMS_HONGBAO_REQ& request, tagGMPKG_AMS_HONGBAO_ACK& answer) {
    auto& data = (*all)[request.m_nActivity];
    if (data.m_oVecJoin[0].m_nCount >= std::ssize(data.m_oAct.m_oVecRuleCfg)) return Refuse(answer);
    ++data.m_oVecJoin[0].m_nCount;
    answer.m_oVecJoin = data.m_oVecJoin;
    answer.m_oVecItem = Gain(DrawLots(data, 1));
    answer.m_nCash = data.m_nValue1 += 80;
  });
  server.On(
      [all](const tagGMPKG_AMS_HONGBAO_EXCHANGE_REQ& request, tagGMPKG_AMS_HONGBAO_EXCHANGE_ACK& answer) {
        auto& data = (*all)[request.m_nActivity];
        const auto& offers = data.m_oAct.m_oOp.m_oVecExchangeCfg;
        if (request.m_nIndex >= offers.size() || data.m_nValue1 < offers[request.m_nIndex].m_nPrice)
          return Refuse(answer);
        const auto* const made =
            tables::firstOf(data.m_oVecExchange, &tagGMDT_AMS_EXCHANGE::m_nKey, request.m_nIndex);
        PutRecord(data.m_oVecExchange, &tagGMDT_AMS_EXCHANGE::m_nKey,
                  tagGMDT_AMS_EXCHANGE{Word(request.m_nIndex), (made ? made->m_nValue : 0) + 1});
        answer.m_nCash = data.m_nValue1 -= offers[request.m_nIndex].m_nPrice;
        answer.m_oVecExchange = data.m_oVecExchange;
        answer.m_oVecItem = Gain({{offers[request.m_nIndex].m_nItem, offers[request.m_nIndex].m_nCount}});
      });
}

void addTimedFunds(SampleServer& server, const SharedActivities& all) {
  const auto claim = [](tagGMPKG_AMS_DATA_ACK& data, Byte day, const auto& items, auto& answer) {
    data.m_oVecJoin.clear();
    for (Byte index = 0; index < day; ++index) data.m_oVecJoin.push_back({index, 1});
    answer.m_oVecJoin = data.m_oVecJoin;
    for (const tagGMDT_ACT_ITEM& item : items) answer.m_oVecItem.push_back({item.m_nItem, item.m_nCount});
    Gain(answer.m_oVecItem);
  };
  server.On([all, claim](const tagGMPKG_AMS_WEEKFUND_REQ& request, tagGMPKG_AMS_WEEKFUND_ACK& answer) {
    auto& data = (*all)[request.m_nActivity];
    const auto& days = data.m_oAct.m_oOp.m_oVecFenCfg;
    if (request.m_nDay < 1 || request.m_nDay > days.size()) return Refuse(answer);
    claim(data, request.m_nDay, days[request.m_nDay - 1u].m_oVecItems, answer);
  });
  server.On([all, claim](const tagGMPKG_AMS_MONTHFUND_REWARD_REQ& request,
                         tagGMPKG_AMS_MONTHFUND_REWARD_ACK& answer) {
    auto& data = (*all)[request.m_nActivity];
    const auto& days = data.m_oAct.m_oOp.m_oVecItems;
    if (request.m_nDay < 1 || request.m_nDay > days.size()) return Refuse(answer);
    claim(data, request.m_nDay, std::vector{days[request.m_nDay - 1u]}, answer);
  });
  server.Charge([all](const tagGMPKG_AMS_MONTHFUND_ADD_REQ& request) {
    constexpr Word kMakeUpPrices = 13;
    return RefreshCost(kMakeUpPrices, (*all)[request.m_nActivity].m_nValue4);
  });
  server.On([all](const tagGMPKG_AMS_MONTHFUND_ADD_REQ& request, tagGMPKG_AMS_MONTHFUND_ADD_ACK& answer) {
    auto& data = (*all)[request.m_nActivity];
    answer.m_nDays = ++data.m_nValue5;
    answer.m_nAddCount = ++data.m_nValue4;
  });
}

void addGalaxyTreasure(SampleServer& server, const SharedActivities& all) {
  server.Charge([](const tagGMPKG_AMS_GALAXY_LOTTERY_REQ& request) {
    return SampleItems{{SampleActivities::kTicket, request.m_nCount}};
  });
  server.On([all](const tagGMPKG_AMS_GALAXY_LOTTERY_REQ& request, tagGMPKG_AMS_GALAXY_LOTTERY_ACK& answer) {
    auto& data = (*all)[EventKind::GalaxyTreasure];
    answer.m_oVecItem = Gain(DrawLots(data, request.m_nCount));
    answer.m_nLucky = answer.m_nDrawn = data.m_nLucky = data.m_nValue4;
  });
  server.On([all](const tagGMPKG_AMS_GALAXY_REWARD_REQ& request, tagGMPKG_AMS_GALAXY_REWARD_ACK& answer) {
    auto& data = (*all)[EventKind::GalaxyTreasure];
    auto* const state = tables::firstOf(data.m_oVecIndex, &tagGMDT_AMS_INDEX::m_nIndex, request.m_nReward);
    const auto* const reward =
        tables::firstOf(data.m_oAct.m_oOp.m_oVecItemCfg, &tagGMDT_ACT_ITEM_CFG::m_nIndex, request.m_nReward);
    if (!state || !reward || state->m_nCount || data.m_nValue4 < reward->m_nTarget) return Refuse(answer);
    state->m_nCount = 1;
    answer.m_oVecIndex = data.m_oVecIndex;
    const tagGMDT_ACT_ITEM& shown = reward->m_oVecItems.front();
    answer.m_oVecItem = Gain({{shown.m_nItem, shown.m_nCount}});
  });
  server.On([all](const tagGMPKG_AMS_GALAXY_TASK_REQ& request, tagGMPKG_AMS_GALAXY_TASK_ACK& answer) {
    const GalaxyTreasureData& galaxy = *GalaxyTreasureData::GetInstance();
    const auto task = std::ranges::find_if(galaxy.GetTaskList(), [&](const tagGMDT_ACT_TASK_CFG& listed) {
      return listed.m_nRule == request.m_nRule && listed.m_nTarget == request.m_nTarget;
    });
    if (task == galaxy.GetTaskList().end() || galaxy.GetState(*task) != GalaxyTreasureData::kFinished)
      return Refuse(answer);
    auto& done = (*all)[EventKind::GalaxyTreasure].m_oVecExchange;
    done.push_back({request.m_nRule, request.m_nTarget});
    answer.m_oVecExchange = done;
    answer.m_oVecItem = Gain(ToItemCounts(task->m_oVecItems));
  });
}

void addSkinLottery(SampleServer& server, const SharedActivities& all) {
  server.On([all](const tagGMPKG_AMS_SKIN_LOTTERY_REQ& request, tagGMPKG_AMS_SKIN_LOTTERY_ACK& answer) {
    auto& data = (*all)[EventKind::SkinLottery];
    if (data.m_nValue5 - data.m_nValue4 < request.m_nCount) return Refuse(answer);
    answer.m_oVecItem = Gain(DrawLots(data, request.m_nCount));
    for (tagGMDT_AMS_INDEX& state : data.m_oVecIndex) {
      if (state.m_nIndex == request.m_nIndex) state.m_nCount += Word(request.m_nCount);
    }
    answer.m_oVecIndex = data.m_oVecIndex;
    answer.m_nRecharged = data.m_nValue2;
    answer.m_nSpent = data.m_nValue3;
    answer.m_nDrawn = data.m_nValue4;
    answer.m_nEarned = data.m_nValue5;
  });
  server.On([all](const tagGMPKG_AMS_SKIN_REWARD_REQ& request, tagGMPKG_AMS_SKIN_REWARD_ACK& answer) {
    auto& data = (*all)[EventKind::SkinLottery];
    auto* const state = tables::firstOf(data.m_oVecIndex, &tagGMDT_AMS_INDEX::m_nIndex, request.m_nIndex);
    const auto* const lottery =
        tables::firstOf(data.m_oAct.m_oOp.m_oVecItemCfg, &tagGMDT_ACT_ITEM_CFG::m_nIndex, request.m_nIndex);
    if (!state || !lottery || state->m_nChestFlag || state->m_nCount < lottery->m_nTarget)
      return Refuse(answer);
    state->m_nChestFlag = 1;
    answer = {0, request.m_nActivity, request.m_nIndex};
    for (const tagGMDT_ACT_ITEM& item : lottery->m_oVecItems)
      answer.m_oVecItem.push_back({item.m_nItem, item.m_nCount});
    Gain(answer.m_oVecItem);
  });
}

tagGMDT_ACT runningFor(Dword id) {
  const Dword now = ServerNow();
  return {.m_nActivity = id, .m_nStartTime = now - 86400, .m_nEndTime = now + 300'000, .m_nJoinLimit = 3};
}

bool isMet(const tagGMDT_ACT_RULE& rule, const Vec<tagGMDT_AMS_RULE_VAR, 999>& values) {
  const auto* const own = tables::firstOf(values, &tagGMDT_AMS_RULE_VAR::m_nRule, rule.m_nRule);
  return own && (rule.m_strCompare == ">=" ? own->m_nValue >= rule.m_nBound : own->m_nValue <= rule.m_nBound);
}

// The better the rank, the more can be exchanged.
void addHonorExchange(SampleServer& server) {
  const auto state = std::make_shared<tagGMPKG_AMS_RANK_REWARD_DATA_ACK>();
  tagGMDT_ACT& act = state->m_oAct = runningFor(Dword(EventKind::HonorExchange));
  act.m_strDesc = "名次越高，兑换越多 The higher your rank, the more you may exchange";
  act.m_oOp.m_oVecFenCfg = {{1, {{1007, 1}}}, {0, {{1003, 5}}}};
  act.m_oVecRuleCfg = {{{{71, ">=", 1}, {71, "<=", 10}}}, {{{70, ">=", 1}, {70, "<=", 50}}}};
  act.m_oVecCostCfg = {{{{3, 100}}}, {{{3, 20}}}};
  state->m_oVecJoin = {{0}, {1}};
  state->m_oVecRuleVars = {{70, 7}, {71, 37}};
  server.On([state](const tagGMPKG_AMS_RANK_REWARD_DATA_REQ&, tagGMPKG_AMS_RANK_REWARD_DATA_ACK& answer) {
    answer = *state;
  });
  server.Charge([state](const tagGMPKG_AMS_RANK_REWARD_REQ& request) {
    SampleItems price;
    for (const auto& item : ActivityState{state->m_oAct, {}}.Cost(request.m_nIndex))
      price.push_back({item.m_nItem, item.m_nCount * request.m_nCount});
    return price;
  });
  server.On([state](const tagGMPKG_AMS_RANK_REWARD_REQ& request, tagGMPKG_AMS_RANK_REWARD_ACK& answer) {
    const auto& offers = state->m_oAct.m_oOp.m_oVecFenCfg;
    if (request.m_nIndex >= offers.size()) return Refuse(answer);
    for (const tagGMDT_ACT_RULE& rule : state->m_oAct.m_oVecRuleCfg[request.m_nIndex].m_oVecRuleList) {
      if (!isMet(rule, state->m_oVecRuleVars)) return Refuse(answer);
    }
    state->m_oVecJoin[request.m_nIndex].m_nCount += request.m_nCount;
    answer.m_nActivity = request.m_nActivity;
    answer.m_oVecJoin = state->m_oVecJoin;
    answer.m_oVecRuleVars = state->m_oVecRuleVars;
    const tagGMDT_ACT_ITEM& item = offers[request.m_nIndex].m_oVecItems.front();
    answer.m_oVecItem = Gain({{item.m_nItem, item.m_nCount * request.m_nCount}});
  });
}

// A purchase brings its items and luck; enough luck brings one thing from the pool.
void addLuck(SampleServer& server) {
  constexpr Word kProduct = 921, kGoalParam = 325, kPoolParam = 326;
  constexpr Int kLuck = 20;
  const auto state = std::make_shared<tagGMPKG_AMS_OUQI_DATA_ACK>();
  state->m_oAct = runningFor(Dword(EventKind::OuQi));
  state->m_oAct.m_strDesc = "欧气 Luck|680|6";
  state->m_oAct.m_oOp.m_oVecItems = {{3, 60}, {1003, 5}, {1004, 2}};
  state->m_oVecJoin = {{0}};
  state->m_oOuQi.m_nPoint = 60;
  server.On(
      [state](const tagGMPKG_AMS_OUQI_DATA_REQ&, tagGMPKG_AMS_OUQI_DATA_ACK& answer) { answer = *state; });
  server.On([state](const tagGMPKG_AMS_OUQI_RCG_CHECK_REQ&, tagGMPKG_AMS_OUQI_RCG_CHECK_ACK& answer) {
    if (ActivityState{state->m_oAct, state->m_oVecJoin}.Left() < 1) return Refuse(answer);
    answer.m_nRecharge = kProduct;
  });
  server.offers.push_back([&server, state](Word recharge) {
    if (recharge != kProduct) return false;
    ++state->m_oVecJoin[0].m_nCount;
    state->m_oOuQi.m_nPoint += kLuck;
    tagGMPKG_AMS_OUQI_RCG_NTF notice{.m_oVecJoin = state->m_oVecJoin, .m_oOuQi = state->m_oOuQi};
    notice.m_oVecItem = Gain(ToItemCounts(state->m_oAct.m_oOp.m_oVecItems));
    server.Send(notice);
    return true;
  });
  server.On([state](const tagGMPKG_AMS_OUQI_REWARD_REQ&, tagGMPKG_AMS_OUQI_REWARD_ACK& answer) {
    const ItemCounts pool = FirstGroupItems(PackageOfParam(kPoolParam));
    if (state->m_oOuQi.m_nPoint < GetParamInt32(kGoalParam) || pool.empty()) return Refuse(answer);
    state->m_oOuQi.m_nPoint -= GetParamInt32(kGoalParam);
    answer.m_oOuQi = state->m_oOuQi;
    answer.m_oVecItem = Gain({pool[size_t(state->m_oVecJoin[0].m_nCount) % pool.size()]});
  });
}
}  // namespace

void addEvents(SampleServer& server, const SharedActivities& all) {
  for (const auto add : {addTreasuries, addRedPackets, addTimedFunds, addGalaxyTreasure, addSkinLottery})
    add(server, all);
  addHonorExchange(server);
  addLuck(server);
}
