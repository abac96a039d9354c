// The stores with fixed goods: each counts what it has sold.
#include "net/packets/mode_stores.h"

#include <memory>

#include "features/nuclear/nuclear_crisis_data.h"
#include "features/store/goods.h"
#include "host/samples/grants.h"
#include "model/lists.h"
#include "net/packets/dark.h"
#include "tables/picks.h"
#include "tables/rival_tables.h"
#include "tables/shop_tables.h"

namespace {
Int held(ModeMoney money) { return SampleServer::Get().Held(money); }

// --- One offer after the other ---

struct Offer {
  Byte number = 1;

  void Tell(auto& answer) const {
    answer.m_nOffer = number;
    answer.m_nItem = number == 1 ? 1007 : 1008;
    answer.m_nCount = number + 1;
  }
  void Sell(auto& answer) {
    Tell(answer);
    answer.m_oVecItemShow = Gain({{answer.m_nItem, answer.m_nCount}});
    ++number;
    Tell(answer);
  }
  SampleItems Price(auto& table) const {
    const auto rows = table.Get(number);
    return rows.empty() ? SampleItems() : Diamonds(rows[0].Cost - (HasRebate() ? rows[0].Rebate : 0));
  }
  static bool HasRebate() { return !player().m_oVecRcgRecord.empty(); }
};

void addOffers(SampleServer& server) {
  const auto hidden = std::make_shared<Offer>(), vip = std::make_shared<Offer>();
  server.On([hidden](const tagGMPKG_MIBAO_STORE_DATA_REQ&, tagGMPKG_MIBAO_STORE_DATA_ACK& answer) {
    hidden->Tell(answer);
    answer.m_nRebateFlag = Offer::HasRebate();
  });
  server.Charge([hidden](const tagGMPKG_MIBAO_STORE_BUY_REQ&) { return hidden->Price(g_oTblMiBaoStore); });
  server.On([hidden](const tagGMPKG_MIBAO_STORE_BUY_REQ&, tagGMPKG_MIBAO_STORE_BUY_ACK& answer) {
    hidden->Sell(answer);
  });
  server.On([vip](const tagGMPKG_VIP_STORE_DATA_REQ&, tagGMPKG_VIP_STORE_DATA_ACK& answer) {
    vip->Tell(answer);
    answer.m_nSkipTipFlag = Offer::HasRebate();
  });
  server.Charge([vip](const tagGMPKG_VIP_STORE_BUY_REQ&) { return vip->Price(g_oTblVIPStore); });
  server.On(
      [vip](const tagGMPKG_VIP_STORE_BUY_REQ&, tagGMPKG_VIP_STORE_BUY_ACK& answer) { vip->Sell(answer); });
}

// --- Tiers of five packages ---

tagGMPKG_TOWER_FLOOR_STORE_DATA_ACK tierOf(Word floor) {
  tagGMPKG_TOWER_FLOOR_STORE_DATA_ACK tier{0, floor};
  for (Word i = 0; i < 5; ++i) tier.m_oVecItem.push_back({0, Word(1003 + i), 3});
  return tier;
}

void addFloorStore(SampleServer& server) {
  const auto tier = std::make_shared<tagGMPKG_TOWER_FLOOR_STORE_DATA_ACK>(tierOf(1));
  server.On([tier](const tagGMPKG_TOWER_FLOOR_STORE_DATA_REQ&, tagGMPKG_TOWER_FLOOR_STORE_DATA_ACK& answer) {
    answer = *tier;
  });
  server.Charge([tier](const tagGMPKG_TOWER_FLOOR_STORE_BUY_REQ&) {
    const auto* const row = g_oTblTowerFloorStore.Get(tier->m_nFloor);
    return row ? Diamonds(row->Cost + int64_t{row->AddCost} * tier->m_nBought) : SampleItems();
  });
  server.On([tier](const tagGMPKG_TOWER_FLOOR_STORE_BUY_REQ&, tagGMPKG_TOWER_FLOOR_STORE_BUY_ACK& answer) {
    if (tier->m_nBought >= tier->m_oVecItem.size()) return Refuse(answer);
    tagGMDT_STORE_TOWER_FLOOR_ITEM& package = tier->m_oVecItem[tier->m_nBought++];
    package.m_nBoughtFlag = 1;
    answer.m_nBought = tier->m_nBought;
    answer.m_oVecItem = tier->m_oVecItem;
    answer.m_oVecItemShow = Gain({{package.m_nItem, package.m_nCount}});
  });
  server.On([tier](const tagGMPKG_TOWER_FLOOR_STORE_NEXT_REQ&, tagGMPKG_TOWER_FLOOR_STORE_NEXT_ACK& answer) {
    static_cast<tagGMPKG_TOWER_FLOOR_STORE_DATA_ACK&>(answer) = *tier = tierOf(Word(tier->m_nFloor + 1));
  });
}

// --- Lists ---

void addDevilStore(SampleServer& server) {
  const auto sold = std::make_shared<std::vector<tagGMDT_STORE_DEVIL_ITEM>>();
  server.On([sold](const tagGMPKG_DEVIL_STORE_DATA_REQ&, tagGMPKG_DEVIL_STORE_DATA_ACK& answer) {
    answer.m_nPoint = held(kDevilPoints);
    answer.m_oVecItem = *sold;
  });
  server.Charge([](const tagGMPKG_DEVIL_STORE_BUY_REQ& request) {
    const auto* const goods = g_oTblStoreDevil.Get(request.m_nGoods);
    return goods ? SampleItems{{kDevilPoints, Int(goods->Price_DisCount) * request.m_nCount}} : SampleItems();
  });
  server.On([sold](const tagGMPKG_DEVIL_STORE_BUY_REQ& request, tagGMPKG_DEVIL_STORE_BUY_ACK& answer) {
    const auto* const before = tables::firstOf(*sold, &tagGMDT_STORE_DEVIL_ITEM::m_nGoods, request.m_nGoods);
    answer.m_nGoods = request.m_nGoods;
    answer.m_nBought = request.m_nCount + (before ? before->m_nBought : 0);
    answer.m_nPoint = held(kDevilPoints);
    answer.m_oVecItemShow =
        Gain(g_oTblStoreDevil.Get(request.m_nGoods), &CTblStoreDevil::CItem::Item, request.m_nCount);
    PutRecord(*sold, &tagGMDT_STORE_DEVIL_ITEM::m_nGoods,
              tagGMDT_STORE_DEVIL_ITEM{answer.m_nGoods, answer.m_nBought});
  });
}

void addNuclearStore(SampleServer& server) {
  const auto sold = std::make_shared<Vec<Word, 50>>();
  server.On([sold](const tagGMPKG_NUCLEAR_STORE_DATA_REQ&, tagGMPKG_NUCLEAR_STORE_DATA_ACK& answer) {
    answer.m_oVecID = *sold;
  });
  server.Charge([](const tagGMPKG_NUCLEAR_STORE_BUY_REQ& request) {
    const auto* const goods = g_oTblNuclearStore.Get(request.m_nGoods);
    if (!goods) return SampleItems();
    return goods->CostType == kPaidInGold ? Gold(goods->Cost) : Diamonds(goods->Cost);
  });
  server.On([sold](const tagGMPKG_NUCLEAR_STORE_BUY_REQ& request, tagGMPKG_NUCLEAR_STORE_BUY_ACK& answer) {
    const auto* const goods = g_oTblNuclearStore.Get(request.m_nGoods);
    if (!goods || NuclearCrisisData::GetInstance()->m_iFirstScore < Int(goods->Cond)) return Refuse(answer);
    sold->push_back(answer.m_nGoods = request.m_nGoods);
    answer.m_oVecIDS = *sold;
    answer.m_oVecItemShow = Gain(ItemsOf(goods->Item));
  });
}

const CTblRankStore::CItem* rankGoods(Word store, Word goods) {
  return tables::firstOf(g_oTblRankStore.Get(store), &CTblRankStore::CItem::ID, goods);
}

void addRankStore(SampleServer& server) {
  const auto sold = std::make_shared<std::map<Word, Vec<tagGMDT_STORE_RANK_ITEM, 100>>>();  // by store
  server.On([sold](const tagGMPKG_RANK_STORE_DATA_REQ& request, tagGMPKG_RANK_STORE_DATA_ACK& answer) {
    answer.m_nStore = request.m_nStore;
    answer.m_oVecItem = (*sold)[request.m_nStore];
  });
  server.Charge([](const tagGMPKG_RANK_STORE_BUY_REQ& request) {
    return ItemsIn(rankGoods(request.m_nStore, request.m_nGoods), &CTblRankStore::CItem::Price,
                   request.m_nCount);
  });
  server.On([sold](const tagGMPKG_RANK_STORE_BUY_REQ& request, tagGMPKG_RANK_STORE_BUY_ACK& answer) {
    auto& known = (*sold)[request.m_nStore];
    const auto* const before = tables::firstOf(known, &tagGMDT_STORE_RANK_ITEM::m_nGoods, request.m_nGoods);
    const Word bought = Word(request.m_nCount + (before ? before->m_nBought : 0));
    answer = {0, request.m_nStore, request.m_nGoods, request.m_nCount};
    answer.m_oVecItemShow =
        Gain(rankGoods(request.m_nStore, request.m_nGoods), &CTblRankStore::CItem::Goods, request.m_nCount);
    PutRecord(known, &tagGMDT_STORE_RANK_ITEM::m_nGoods, tagGMDT_STORE_RANK_ITEM{request.m_nGoods, bought});
  });
}

// --- Purple diamonds ---

void addZiZuanGifts(SampleServer& server) {
  const auto sold = std::make_shared<Vec<tagGMDT_ZIZUAN_GIFT, 50>>();
  const auto boughtOf = [sold](Byte gift) {
    const auto* const bought = tables::firstOf(*sold, &tagGMDT_ZIZUAN_GIFT::m_nGift, gift);
    return bought ? bought->m_nBought : 0;
  };
  server.On([sold](const tagGMPKG_ZIZUAN_GIFT_DATA_REQ&, tagGMPKG_ZIZUAN_GIFT_DATA_ACK& answer) {
    answer.m_oVecGift = *sold;
  });
  server.Charge([boughtOf](const tagGMPKG_ZIZUAN_GIFT_BUY_REQ& request) {
    const auto* const gift = g_oTblZiZuanGiftLimit.Get(request.m_nGift);
    if (!gift) return SampleItems();
    const int made = int(boughtOf(request.m_nGift));
    return SampleItems{
        {kItemZiZuan, Int(GetNormalBuyCostCount(Byte(made + 1), Byte(made + request.m_nCount), gift->Cost))}};
  });
  server.On(
      [sold, boughtOf](const tagGMPKG_ZIZUAN_GIFT_BUY_REQ& request, tagGMPKG_ZIZUAN_GIFT_BUY_ACK& answer) {
        PutRecord(*sold, &tagGMDT_ZIZUAN_GIFT::m_nGift,
                  tagGMDT_ZIZUAN_GIFT{request.m_nGift, boughtOf(request.m_nGift) + request.m_nCount});
        answer.m_oVecGift = *sold;
        answer.m_oVecItem = Gain(g_oTblZiZuanGiftLimit.Get(request.m_nGift),
                                 &CTblZiZuanGiftLimit::CItem::Items, request.m_nCount);
      });
  server.Charge([](const tagGMPKG_ZIZUAN_EXCHANGE_REQ& request) { return Diamonds(request.m_nCount); });
  server.On([](const tagGMPKG_ZIZUAN_EXCHANGE_REQ& request, tagGMPKG_ZIZUAN_EXCHANGE_ACK&) {
    Gain({{kItemZiZuan, request.m_nCount}});
  });
}

// --- Dark hunting's items, and missed attempts ---

void addDarkStore(SampleServer& server) {
  server.Charge([](const tagGMPKG_DARK_BUY_ITEM_REQ& request) {
    const auto* const goods = g_oTblDarkStore.Get(request.m_nItem);
    return goods ? SampleItems{{kDarkPoints, Int(goods->BuyDarkPoint)}} : SampleItems();
  });
  server.On([](const tagGMPKG_DARK_BUY_ITEM_REQ& request, tagGMPKG_DARK_BUY_ITEM_ACK& answer) {
    answer.m_oOk = {request.m_nItem, {{request.m_nItem, InDarkBag(request.m_nItem) + 1}}, held(kDarkPoints)};
  });
  server.On([](const tagGMPKG_DARK_SELL_ITEM_REQ& request, tagGMPKG_DARK_SELL_ITEM_ACK& answer) {
    for (const auto& [item, count] : request.m_oVecItems) {
      if (const auto* goods = g_oTblDarkStore.Get(item))
        Gain({{kDarkPoints, Int(goods->SellDarkPoint) * count}});
      answer.m_oOk.m_oVecItemChange.push_back({item, std::max(InDarkBag(item) - count, 0)});
    }
    answer.m_oOk.m_nPoint = held(kDarkPoints);
  });
}

void addRepository(SampleServer& server) {
  const auto left = std::make_shared<tagGMPKG_REPO_DATA_ACK>(tagGMPKG_REPO_DATA_ACK{0, {{24, 3}, {25, 8}}});
  server.On([left](const tagGMPKG_REPO_DATA_REQ&, tagGMPKG_REPO_DATA_ACK& answer) { answer = *left; });
  server.Charge([](const tagGMPKG_REPO_REQ& request) {
    return DiamondsIn(g_oTblRepo.Get(request.m_nSystem), &CTblRepo::CItem::CostDiamod, request.m_nCount);
  });
  server.On([left](const tagGMPKG_REPO_REQ& request, tagGMPKG_REPO_ACK& answer) {
    constexpr Word kArena = 25, kArenaTicket = 213, kBronzeChest = 37101;
    for (auto& [system, count] : left->m_oVecRepo) {
      if (system == request.m_nSystem) count -= std::min<decltype(count)>(count, request.m_nCount);
    }
    answer.m_oVecRepo = left->m_oVecRepo;
    Gain({{request.m_nSystem == kArena ? kArenaTicket : kBronzeChest, request.m_nCount}});
  });
}

}  // namespace

void modeStoreSamples(SampleServer& server) {
  for (const auto add : {addOffers, addFloorStore, addDevilStore, addNuclearStore, addRankStore,
                         addZiZuanGifts, addDarkStore, addRepository})
    add(server);
}
