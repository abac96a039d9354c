// One activity of each operation, and the data of all.
#include "host/samples/activities.h"

#include <algorithm>
#include <functional>
#include <initializer_list>
#include <utility>

#include "features/common/rewards.h"
#include "features/fund/twin_fund_wnd.h"

namespace {
constexpr Dword kFirstListed = 100;
constexpr Word kTicket = SampleActivities::kTicket, kToken = SampleActivities::kToken;
constexpr Word kRecharge = 14, kLogin = 72;  // rules
constexpr EventKind kRunning[] = {
    EventKind::SecretGold,      EventKind::LimitReward,   EventKind::VastTreasure,   EventKind::RedPacket,
    EventKind::Festival,        EventKind::WeekFund,      EventKind::SecondWeekFund, EventKind::MonthFund,
    EventKind::SecondMonthFund, EventKind::OuQi,          EventKind::SkinLottery,    EventKind::HonorExchange,
    EventKind::GalaxyExchange,  EventKind::GalaxyTreasure};
constexpr std::pair<const char*, const char*> kListed[] = {{"lottery", "抽奖 Lottery"},
                                                           {"send", "赠礼 Gift"},
                                                           {"seLott", "礼盒 Box"},
                                                           {"fen", "兑换 Exchange"},
                                                           {"rcg_direct", "特惠 Offers"}};

tagGMDT_ACT_OP_CFG makeOperation() {
  tagGMDT_ACT_OP_CFG operation{
      .m_oVecItems = {{3, 100, 20}, {1003, 5, 6}, {1007, 1, 4}}, .m_nRecharge = 1, .m_nParameter = 50};
  const auto& items = operation.m_oVecItems;
  for (int i = 0; i < 10; ++i)
    operation.m_oVecItemProbs.push_back({Word(1001 + i % 8), 1 + i, 1000, 20 * (i + 1)});
  for (const Word item : {1004, 1005, 1006}) operation.m_oVecFenCfg.push_back({3, {{item, 2}}});
  for (Byte i = 1; i <= 5; ++i)
    operation.m_oVecItemCfg.push_back({i, 10 * i, items, operation.m_oVecItemProbs});
  operation.m_oVecRankCfg = {{1, 1, items}, {2, 2, {{3, 60}}}, {3, 3, {{3, 40}}}, {4, 10, {{3, 20}}}};
  operation.m_oVecDayRankCfg = operation.m_oVecAllRankCfg = operation.m_oVecAllDayRankCfg =
      operation.m_oVecRankCfg;
  operation.m_oVecFenDirectCfg = {{"", 1, 3, items}, {"", 2, 3, {{1004, 30}}}};
  operation.m_oVecTaskCfg = {{kRecharge, 980, {{kTicket, 5}}}, {kLogin, 1, {{kTicket, 1}}}};
  operation.m_oVecTenLotteryCfg = {{1, 60, 10}, {1, 300, 20}, {1, 980, 50}, {2, 100, 10}};
  operation.m_oRankLimit.m_nMinScore = 50;
  return operation;
}

bool isIn(EventKind kind, std::initializer_list<EventKind> kinds) {
  return std::ranges::find(kinds, kind) != kinds.end();
}

// The treasuries, the red packets and the funds each read the record in a way of their own.
void shapeByKind(tagGMPKG_AMS_DATA_ACK& data) {
  tagGMDT_ACT& act = data.m_oAct;
  const auto kind = EventKind(act.m_nKind);
  if (isIn(kind, {EventKind::SecretGold, EventKind::VastTreasure})) {
    act.m_oOp.m_oVecItems[0] = {1001, 5, 20};
    act.m_oOp.m_oVecItemProbs.resize(5);  // as many as are shown
  }
  if (kind == EventKind::SecretGold) {
    act.m_strDesc = "积分达到%d上榜 Ranked from that score on";
    act.m_oVecCostCfg[1].m_oVecItems = {{kItemDiamond, 180}};
  }
  if (kind == EventKind::SkinLottery) {
    data.m_nValue3 = 320;  // spent
    for (Word skin = 721; auto& lottery : act.m_oOp.m_oVecItemCfg) lottery.m_oVecItems[0] = {skin++, 1};
  }
  if (kind == EventKind::VastTreasure)
    act.m_oOp.m_oVecVastCfg = {{6, 10}, {30, 10}, {100, 10}, {300, 10}, {600, 10}};  // no more than a day's
  if (kind == EventKind::RedPacket) {
    act.m_strDesc = "登录 Log in|达到20级 Reach level 20|达到60级 Reach level 60";
    act.m_oOp.m_oVecExchangeCfg = {{1003, 5, 3, 100}, {1007, 1, 1, 300}};
  }
  const bool monthly = isIn(kind, {EventKind::MonthFund, EventKind::SecondMonthFund});
  if (!monthly && !isIn(kind, {EventKind::WeekFund, EventKind::SecondWeekFund})) return;
  act.m_strDesc = monthly ? "基金 Fund|680|30" : "基金 Fund|30|680|5";
  act.m_nEndTime = act.m_nStartTime + (monthly ? 30 : 7) * 86400;
  act.m_oOp.m_oVecFenCfg.assign(7, {1, {{3, 60}, {1003, 2}}});
  while (act.m_oOp.m_oVecItems.size() < 25) act.m_oOp.m_oVecItems.push_back({3, 50});
  data.m_oVecJoin.clear();
  data.m_nValue1 = Int(act.m_nStartTime - 3 * 86400);
  data.m_nValue2 = act.m_oOp.m_nRecharge;
}

tagGMPKG_AMS_DATA_ACK makeActivity(Dword id) {
  const Dword now = ServerNow();
  const bool listed = id - kFirstListed < std::size(kListed);
  tagGMPKG_AMS_DATA_ACK data{.m_oAct = {.m_nActivity = id,
                                        .m_nKind = Byte(listed ? 1 : id),
                                        .m_strDesc = "快来参加 Join in!",
                                        .m_nStartTime = now - 86400,
                                        .m_nEndTime = now + 300'000,
                                        .m_nLimitKind = 1,
                                        .m_nJoinLimit = 5,
                                        .m_oOp = makeOperation(),
                                        .m_strBanner = "banner.png"},
                             .m_nValue1 = 320,
                             .m_nTodayPoint = 45,
                             .m_oVecIndex = {{1}, {2}, {3}, {4}, {5}}};
  if (listed) {
    const auto& [operation, name] = kListed[id - kFirstListed];
    data.m_oAct.m_oOp.m_strOp = operation;
    if (data.m_oAct.m_oOp.m_strOp == "seLott") {
      data.m_oAct.m_oOp.m_oVecItems = {{1007, 1}};
      data.m_oAct.m_oOp.m_oVecItemProbs.resize(4);
    }
    data.m_oAct.m_strDesc += std::string(" ") + name + "|剩余 Left: %d";
  }
  data.m_oAct.m_oVecRuleCfg.assign(3, {{{1, "", 10}}});
  data.m_oAct.m_oVecCostCfg.assign(3, {{{id == Dword(EventKind::GalaxyExchange) ? kToken : Word(3), 20}}});
  data.m_oVecJoin = {{0}, {1}, {2}};
  shapeByKind(data);
  return data;
}

// What the player has recharged finishes tasks and earns draws. Each day brings its part of a month's fund,
// of which two were missed before.
void bringUpToDate(tagGMPKG_AMS_DATA_ACK& data) {
  const auto kind = EventKind(data.m_oAct.m_nKind);
  const tagGMDT_ACT_OP_CFG& operation = data.m_oAct.m_oOp;
  const Int recharged = Account().m_nRechargeDiamond;
  data.m_oVecRuleVars = {{kLogin, 1}, {kRecharge, recharged}};
  if (isIn(kind, {EventKind::MonthFund, EventKind::SecondMonthFund}))
    data.m_nValue5 = FundDaySince(Dword(data.m_nValue1)) - 2 + data.m_nValue4;
  if (kind == EventKind::VastTreasure) {
    data.m_nValue2 = recharged / 10;  // in money
    data.m_nValue5 = 0;
    for (const tagGMDT_ACT_VAST_CFG& step : operation.m_oVecVastCfg)
      data.m_nValue5 += data.m_nValue2 >= step.m_nTarget ? step.m_nDraws : 0;
  }
  if (kind == EventKind::SkinLottery) {
    data.m_nValue2 = recharged;
    data.m_nValue5 = 0;
    for (const tagGMDT_ACT_CFG& task : operation.m_oVecTenLotteryCfg)
      data.m_nValue5 +=
          (task.m_nKind == 1 ? recharged : data.m_nValue3) >= task.m_nTarget ? task.m_nDraws : 0;
  }
}

void addLists(SampleServer& server, const SharedActivities& all) {
  server.On([](const tagGMPKG_AMS_TYPE_ACTID_REQ&, tagGMPKG_AMS_TYPE_ACTID_ACK& answer) {
    for (const EventKind kind : kRunning) answer.m_oVecActidList.push_back({Byte(kind), Dword(kind)});
  });
  server.On([](const tagGMPKG_AMS_LIST_REQ& request, tagGMPKG_AMS_LIST_ACK& answer) {
    answer.m_nListKind = request.m_nListKind;
    for (Dword id = kFirstListed; const auto& [operation, name] : kListed)
      answer.m_oVecActList.push_back({id++, name, std::string(operation) + ".png"});
    if (request.m_nParam != 0) answer.m_oVecActList.pop_back();  // a festival has no page for offers
  });
  server.On([all](const tagGMPKG_AMS_RANK_REQ& request, tagGMPKG_AMS_RANK_ACK& answer) {
    const tagGMPKG_AMS_DATA_ACK& data = (*all)[request.m_nActivity];
    const auto& name = Account().m_strRoleName;
    auto& members = answer.m_oVecMembers;
    members = {{1, 2, "猎隼 Falcon", 900, 210'000, 80},
               {2, 3, "夜枭 Owl", 700, 180'000, 60},
               {3, 4, "雨燕 Swift", 450, 98'000, 50},
               {4, 1, name, data.m_nValue1, Account().m_nCombat, data.m_nTodayPoint}};
    std::ranges::stable_sort(members, std::greater(), &tagGMDT_AMS_RANK_MEMBER::m_nScore);
    Dword rank = 0;
    for (tagGMDT_AMS_RANK_MEMBER& member : members) member.m_nRank = ++rank;
    answer.m_nActivity = request.m_nActivity;
    answer.m_oSelf = *std::ranges::find(members, name, &tagGMDT_AMS_RANK_MEMBER::m_strRoleName);
  });
}

// A gift brings all that it shows, a box what is for sure and a lot; the others draw lots.
Vec<tagGMDT_ITEM_COUNT, 999> prizeOf(tagGMPKG_AMS_DATA_ACK& data) {
  const std::string& operation = data.m_oAct.m_oOp.m_strOp;
  if (operation == "seLott") return DrawWithSure(data, 1);
  if (operation != "send") return DrawLots(data, 1);
  Vec<tagGMDT_ITEM_COUNT, 999> items;
  for (const tagGMDT_ACT_ITEM& item : data.m_oAct.m_oOp.m_oVecItems)
    items.push_back({item.m_nItem, item.m_nCount});
  return items;
}

void addJoining(SampleServer& server, const SharedActivities& all) {
  server.Charge([all](const tagGMPKG_AMS_JOIN_REQ& request) { return all->PriceOf(request.m_nActivity, 0); });
  server.On([all](const tagGMPKG_AMS_JOIN_REQ& request, tagGMPKG_AMS_JOIN_ACK& answer) {
    auto& data = (*all)[request.m_nActivity];
    if (ActivityState{data.m_oAct, data.m_oVecJoin}.Left() < 1) return Refuse(answer);
    ++data.m_oVecJoin[0].m_nCount;
    answer.m_oVecJoin = data.m_oVecJoin;
    answer.m_oVecItem = Gain(prizeOf(data));
  });
  server.Charge([all](const tagGMPKG_AMS_FEN_REQ& request) {
    return all->PriceOf(request.m_nActivity, request.m_nIndex, request.m_nCount);
  });
  server.On([all](const tagGMPKG_AMS_FEN_REQ& request, tagGMPKG_AMS_FEN_ACK& answer) {
    auto& data = (*all)[request.m_nActivity];
    const auto& offers = data.m_oAct.m_oOp.m_oVecFenCfg;
    if (request.m_nIndex >= std::min(offers.size(), data.m_oVecJoin.size())) return Refuse(answer);
    data.m_oVecJoin[request.m_nIndex].m_nCount += request.m_nCount;
    answer.m_oVecJoin = data.m_oVecJoin;
    for (const tagGMDT_ACT_ITEM& item : offers[request.m_nIndex].m_oVecItems)
      answer.m_oVecItem.push_back({item.m_nItem, item.m_nCount * request.m_nCount});
    Gain(answer.m_oVecItem);
  });
}

// A purchase doesn't name its activity: that has been asked for it just before.
void addOffers(SampleServer& server, const SharedActivities& all) {
  const auto asked = std::make_shared<Dword>();
  server.On([all, asked](const tagGMPKG_AMS_RCG_REQ& request, tagGMPKG_AMS_RCG_ACK& answer) {
    const tagGMPKG_AMS_DATA_ACK& data = (*all)[request.m_nActivity];
    const Int limit = data.m_oAct.m_oOp.m_oVecFenDirectCfg[0].m_nLimit;
    if (ActivityState{data.m_oAct, data.m_oVecJoin}.Left(limit) < 1) return Refuse(answer);
    *asked = request.m_nActivity;
  });
  server.offers.push_back([&server, all, asked](Word recharge) {
    if (*asked == 0) return false;
    tagGMPKG_AMS_DATA_ACK& data = (*all)[std::exchange(*asked, 0)];
    const auto* const offer = tables::firstOf(data.m_oAct.m_oOp.m_oVecFenDirectCfg,
                                              &tagGMDT_ACT_FEN_DIRECT_CFG::m_nRecharge, recharge);
    if (!offer) return false;
    ++data.m_oVecJoin[0].m_nCount;
    tagGMPKG_AMS_RCG_NTF notice{.m_oVecJoin = data.m_oVecJoin};
    notice.m_oVecItem = Gain(ToItemCounts(offer->m_oVecItems));
    server.Send(notice);
    return true;
  });
}
}  // namespace

tagGMPKG_AMS_DATA_ACK& SampleActivities::operator[](Dword id) {
  if (!all.contains(id)) all[id] = makeActivity(id);
  bringUpToDate(all[id]);
  return all[id];
}

SampleItems SampleActivities::PriceOf(Dword id, size_t entry, int times) {
  const ActivityState state{(*this)[id].m_oAct, {}};
  SampleItems price;
  if (state.IsFree()) return price;
  for (const tagGMDT_ACT_ITEM& item : state.Cost(entry))
    price.push_back({item.m_nItem, item.m_nCount * times});
  return price;
}

Vec<tagGMDT_ITEM_COUNT, 999> DrawLots(tagGMPKG_AMS_DATA_ACK& data, Int count) {
  const auto& pool = data.m_oAct.m_oOp.m_oVecItemProbs;
  Vec<tagGMDT_ITEM_COUNT, 999> won;
  while (std::ssize(won) < count) {
    const tagGMDT_ACT_ITEM_PROB& prize = pool[size_t(++data.m_nValue4 * 7) % pool.size()];
    won.push_back({prize.m_nItem, prize.m_nCount});
  }
  return won;
}

Vec<tagGMDT_ITEM_COUNT, 999> DrawWithSure(tagGMPKG_AMS_DATA_ACK& data, Int count) {
  Vec<tagGMDT_ITEM_COUNT, 999> won = DrawLots(data, count);
  for (const tagGMDT_ACT_ITEM& sure : data.m_oAct.m_oOp.m_oVecItems)
    won.push_back({sure.m_nItem, sure.m_nCount * count});
  return Summed(won);
}

void activitySamples(SampleServer& server) {
  const auto all = std::make_shared<SampleActivities>();
  server.Give(kTicket, 25);
  server.Give(kToken, 70);
  server.On([all](const tagGMPKG_AMS_DATA_REQ& request, tagGMPKG_AMS_DATA_ACK& answer) {
    if (request.m_nActivity == 0) return Refuse(answer);
    answer = (*all)[request.m_nActivity];
  });
  addLists(server, all);
  addJoining(server, all);
  addOffers(server, all);
  addEvents(server, all);
}
