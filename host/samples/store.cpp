// The stores. Gold and diamonds are paid; the modes' own points never run out.
#include "net/packets/store.h"

#include "features/store/goods.h"
#include "host/samples/grants.h"
#include "net/packets/activity_kinds.h"
#include "net/packets/dark.h"
#include "net/packets/mode_stores.h"
#include "net/packets/plane_piece.h"
#include "net/packets/plane_weapon.h"
#include "tables/picks.h"
#include "tables/shop_tables.h"

namespace {
constexpr Int kPoints = 800;

tagGMDT_ITEM_COUNT held(Word item) {
  const auto* const stack = tables::firstOf(Account().m_oItemBag.m_oVecItems, &tagGMDT_ITEM::m_nItem, item);
  return {item, stack ? stack->m_nCount : 0};
}

// The price's kinds of gold and diamonds, as the stores number them.
void payAs(int kind, int64_t price) {
  if (kind == 1 || kind == 2) Pay(kind == 1 ? kItemGold : kItemDiamond, price);
}

Vec<tagGMDT_STORE_ITEM, 8> shelf(Byte store, int refreshed) {
  constexpr Byte kWelfare = 1;
  Vec<tagGMDT_STORE_ITEM, 8> goods;
  for (int i = 0; i < 8; ++i) {
    const Byte money = store == kWelfare ? Byte(1 + i % 2) : store == 5 ? 5 : 11;
    goods.push_back(
        {Word(1001 + (i + 3 * refreshed) % 8), 2, money, (20 + 15 * i) * (money == 1 ? 100 : 1), 1});
  }
  return goods;
}

void addShelves(SampleServer& server) {
  server.On([](const tagGMPKG_STORE_DATA_REQ& request, tagGMPKG_STORE_DATA_ACK& answer) {
    const tagGMPKG_STORE_DATA_ACK& known = player().m_mapStore[request.m_nStore];
    answer.m_nStore = request.m_nStore;
    answer.m_nRefreshTime = ServerNow() / 7200 * 7200 + 7200;
    answer.m_nRefreshed = known.m_nRefreshed;
    answer.m_oVecItems = known.m_oVecItems.empty() ? shelf(request.m_nStore, 0) : known.m_oVecItems;
    answer.m_nArenaPoint = answer.m_nCrystal = answer.m_nStarCoin = kPoints;
  });
  server.On([](const tagGMPKG_STORE_REFRESH_REQ& request, tagGMPKG_STORE_REFRESH_ACK& answer) {
    answer.m_nStore = request.m_nStore;
    answer.m_nRefreshed = player().m_mapStore[request.m_nStore].m_nRefreshed + 1;
    answer.m_oVecItems = shelf(request.m_nStore, answer.m_nRefreshed);
    Pay(kItemDiamond, answer.m_nRefreshed > 2 ? 50 : 20);
  });
  server.On([](const tagGMPKG_STORE_BUY_REQ& request, tagGMPKG_STORE_BUY_ACK& answer) {
    const auto& goods = player().m_mapStore[request.m_nStore].m_oVecItems;
    if (request.m_nIndex >= goods.size()) return;
    answer.m_nIndex = request.m_nIndex;
    const tagGMDT_STORE_ITEM& bought = goods[request.m_nIndex];
    answer.m_nArenaPoint = answer.m_nCrystal = answer.m_nStarCoin =
        kPoints - (bought.m_nPriceKind > 2 ? bought.m_nPrice : 0);
    payAs(bought.m_nPriceKind, bought.m_nPrice);
    Gain({{bought.m_nItem, bought.m_nCount}});
  });
}

void addPieces(SampleServer& server) {
  server.On([](const tagGMPKG_STORE_BUY_NUM_REQ& request, tagGMPKG_STORE_BUY_NUM_ACK& answer) {
    answer.m_nCrystal = kPoints;
    const auto* const goods = g_oTblStore.Get(request.m_nStore, request.m_nGoods);
    if (goods && !goods->Cost.empty())
      payAs(goods->Cost[0].ItemID, int64_t{goods->Cost[0].Count} * request.m_nCount);
    answer.m_oVecItem = Gain(goods, &CTblStore::CItem::Item, request.m_nCount);
  });
  server.On([](const tagGMPKG_MEMBER_PIECE_DATA_REQ&, tagGMPKG_MEMBER_PIECE_DATA_ACK& answer) {
    answer = {0, player().m_nPieceCrystal, {held(1004), held(1005)}};
  });
  server.On([](const tagGMPKG_MEMBER_PIECE_BREAK_REQ& request, tagGMPKG_MEMBER_PIECE_BREAK_ACK& answer) {
    Pay(request.m_nItem, request.m_nCount);
    answer = {0,
              player().m_nPieceCrystal + 10 * request.m_nCount,
              10 * request.m_nCount,
              {},
              {held(1004), held(1005)}};
  });
  server.On([](const tagGMPKG_MEMBER_PIECE_COM_REQ& request, tagGMPKG_MEMBER_PIECE_COM_ACK& answer) {
    answer.m_oVecShowItem = Gain({{1005, request.m_nCount}});
    Pay(request.m_nItem, 2 * request.m_nCount);
  });
  server.On([](const tagGMPKG_MEMBER_WEAPON_PIECE_DATA_REQ&, tagGMPKG_MEMBER_WEAPON_PIECE_DATA_ACK& answer) {
    answer.m_oVecMemberWeaponPiece = {held(1004)};
  });
  server.On([](const tagGMPKG_DARK_BUY_ITEM_REQ& request, tagGMPKG_DARK_BUY_ITEM_ACK& answer) {
    answer.m_oOk = {request.m_nItem, {{request.m_nItem, 1}}, player().m_oLeader.m_oDarkBag.m_nPoint};
  });
  server.On([](const tagGMPKG_DARK_SELL_ITEM_REQ& request, tagGMPKG_DARK_SELL_ITEM_ACK& answer) {
    answer.m_oOk.m_nPoint = player().m_oLeader.m_oDarkBag.m_nPoint + 15;
    for (const auto& item : request.m_oVecItems) answer.m_oOk.m_oVecItemChange.push_back({item.m_nItem, 0});
  });
}

Vec<tagGMDT_STORE_TOWER_FLOOR_ITEM, 5> packages(int bought) {
  Vec<tagGMDT_STORE_TOWER_FLOOR_ITEM, 5> all;
  for (int i = 0; i < 5; ++i) all.push_back({0, Word(1003 + i), 3, i < bought});
  return all;
}

void addOffers(SampleServer& server) {
  server.On([](const tagGMPKG_MIBAO_STORE_DATA_REQ&, tagGMPKG_MIBAO_STORE_DATA_ACK& answer) {
    answer = {0, 1, 1007, 2};
  });
  server.On([](const tagGMPKG_VIP_STORE_DATA_REQ&, tagGMPKG_VIP_STORE_DATA_ACK& answer) {
    answer = {0, 1, 1007, 2};
  });
  const auto sell = [](auto& answer, int price) {
    Pay(kItemDiamond, price);
    answer.m_oVecItemShow = Gain({{1007, 2}});
    answer.m_nOffer = 2;
    answer.m_nItem = 1008;
    answer.m_nCount = 3;
  };
  server.On([sell](const tagGMPKG_MIBAO_STORE_BUY_REQ&, tagGMPKG_MIBAO_STORE_BUY_ACK& answer) {
    sell(answer, 60);
  });
  server.On(
      [sell](const tagGMPKG_VIP_STORE_BUY_REQ&, tagGMPKG_VIP_STORE_BUY_ACK& answer) { sell(answer, 80); });
  server.On([](const tagGMPKG_TOWER_FLOOR_STORE_DATA_REQ&, tagGMPKG_TOWER_FLOOR_STORE_DATA_ACK& answer) {
    answer = {0, 1, 1, packages(1)};
  });
  server.On([](const tagGMPKG_TOWER_FLOOR_STORE_BUY_REQ&, tagGMPKG_TOWER_FLOOR_STORE_BUY_ACK& answer) {
    answer.m_oVecItem = packages(answer.m_nBought = 2);
    answer.m_oVecItemShow = Gain({{1004, 3}});
    Pay(kItemDiamond, 30);
  });
  server.On([](const tagGMPKG_TOWER_FLOOR_STORE_NEXT_REQ&, tagGMPKG_TOWER_FLOOR_STORE_NEXT_ACK& answer) {
    answer = {{0, 2, 0, packages(0)}};
  });
}

void addStoreLists(SampleServer& server) {
  server.On([](const tagGMPKG_DEVIL_STORE_DATA_REQ&, tagGMPKG_DEVIL_STORE_DATA_ACK& answer) {
    answer.m_nPoint = kPoints;
  });
  server.On([](const tagGMPKG_DEVIL_STORE_BUY_REQ& request, tagGMPKG_DEVIL_STORE_BUY_ACK& answer) {
    answer = {0,
              request.m_nGoods,
              request.m_nCount,
              kPoints,
              {},
              Gain(g_oTblStoreDevil.Get(request.m_nGoods), &CTblStoreDevil::CItem::Item, request.m_nCount)};
  });
  server.On([](const tagGMPKG_NUCLEAR_STORE_BUY_REQ& request, tagGMPKG_NUCLEAR_STORE_BUY_ACK& answer) {
    answer.m_oVecIDS = {request.m_nGoods};
    const auto* const goods = g_oTblNuclearStore.Get(answer.m_nGoods = request.m_nGoods);
    if (goods) payAs(goods->CostType, goods->Cost);
    answer.m_oVecItemShow = Gain(goods, &CTblNuclearStore::CItem::Item);
  });
  server.On([](const tagGMPKG_RANK_STORE_BUY_REQ& request, tagGMPKG_RANK_STORE_BUY_ACK& answer) {
    answer = {0, request.m_nStore, request.m_nGoods, request.m_nCount};
    for (const auto& goods : g_oTblRankStore.Get(request.m_nStore)) {
      if (goods.ID == request.m_nGoods) answer.m_oVecItemShow = Gain(ItemsOf(goods.Goods, request.m_nCount));
    }
  });
  server.On([](const tagGMPKG_RANK_STORE_DATA_REQ& request, tagGMPKG_RANK_STORE_DATA_ACK& answer) {
    answer.m_nStore = request.m_nStore;
  });
  server.On([](const tagGMPKG_ZIZUAN_GIFT_BUY_REQ& request, tagGMPKG_ZIZUAN_GIFT_BUY_ACK& answer) {
    answer = {0, kPoints, {{request.m_nGift, request.m_nCount}}, {}, Gain({{1003, 5 * request.m_nCount}})};
  });
  server.On([](const tagGMPKG_REPO_DATA_REQ&, tagGMPKG_REPO_DATA_ACK& answer) {
    answer.m_oVecRepo = {{24, 3}, {25, 8}};
  });
  server.On([](const tagGMPKG_REPO_REQ& request, tagGMPKG_REPO_ACK& answer) {
    if (const auto* row = g_oTblRepo.Get(request.m_nSystem))
      Pay(kItemDiamond, int64_t{row->CostDiamod} * request.m_nCount);
    answer.m_oVecRepo = {{24, 1}, {25, 1}};
  });
}

void addActivities(SampleServer& server) {
  const auto activity = [](Dword id) {
    const Dword now = ServerNow();
    return tagGMDT_ACT{
        .m_nActivity = id, .m_nStartTime = now - 86400, .m_nEndTime = now + 300'000, .m_nJoinLimit = 3};
  };
  server.On([activity](const tagGMPKG_AMS_OUQI_DATA_REQ& request, tagGMPKG_AMS_OUQI_DATA_ACK& answer) {
    answer.m_oAct = activity(request.m_nActivity);
    answer.m_oAct.m_strDesc = "欧气 Luck|680|6";
    answer.m_oAct.m_oOp.m_oVecItems = {{3, 60}, {1003, 5}, {1004, 2}};
    answer.m_oOuQi.m_nPoint = 60;
  });
  server.On([activity](const tagGMPKG_AMS_RANK_REWARD_DATA_REQ& request,
                       tagGMPKG_AMS_RANK_REWARD_DATA_ACK& answer) {
    tagGMDT_ACT& act = answer.m_oAct = activity(request.m_nActivity);
    act.m_strDesc = "名次越高，兑换越多 The higher your rank, the more you may exchange";
    act.m_oOp.m_oVecFenCfg = {{1, {{1007, 1}}}, {0, {{1003, 5}}}};
    act.m_oVecRuleCfg = {{{{71, ">=", 1}, {71, "<=", 10}}}, {{{70, ">=", 1}, {70, "<=", 50}}}};
    act.m_oVecCostCfg = {{{{3, 100}}}, {{{3, 20}}}};
    answer.m_oVecRuleVars = {{70, 7}, {71, 37}};
  });
  server.On([](const tagGMPKG_AMS_RANK_REWARD_REQ& request, tagGMPKG_AMS_RANK_REWARD_ACK& answer) {
    answer.m_oVecJoin = {{request.m_nIndex, request.m_nCount}};
    Pay(kItemDiamond, (request.m_nIndex ? 20 : 100) * request.m_nCount);
    answer.m_oVecItem = Gain({{1003, 5 * request.m_nCount}});
  });
}
}  // namespace

void storeSamples(SampleServer& server) {
  server.Give(45001, 12);
  for (const auto add : {addShelves, addPieces, addOffers, addStoreLists, addActivities}) add(server);
}
