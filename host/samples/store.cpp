// The stores whose goods change, and the plane shop's pieces.
#include "net/packets/store.h"

#include <algorithm>
#include <map>
#include <memory>
#include <utility>

#include "base/systems.h"
#include "features/store/goods.h"
#include "features/store/piece_compose_page.h"
#include "host/samples/grants.h"
#include "net/packets/plane_piece.h"
#include "net/packets/plane_weapon.h"
#include "tables/item_tables.h"
#include "tables/picks.h"
#include "tables/plane_tables.h"
#include "tables/shop_tables.h"

namespace {
constexpr Word kNebulaOre = 35001;

tagGMDT_ITEM_COUNT held(Word item) { return {item, SampleServer::Get().Held(item)}; }

// What the store asks for, where its goods name neither gold nor diamonds.
Word moneyOf(Byte store) {
  switch (store) {
    case kStoreArena: return kArenaPoints;
    case kStorePlanes: return kPieceCrystals;
    case kStoreTower: return kStarCoins;
    case kStoreNebula: return kNebulaOre;
    case kStoreSkyLadder: return kWarCrystals;
    case kStoreFlyingChess: return kChessHonor;
    case kStoreMysteryWar: return kMysteryHonor;
    case kStoreMine: return kMineHonor;
    default: return kCrossArenaPoints;
  }
}
Word moneyOf(PriceKind kind) {
  return kind == kPaidInGold ? kItemGold : kind == kPaidInDiamonds ? kItemDiamond : kItemZiZuan;
}

// What the sources of an item say is on sale, the common things first.
std::vector<Word> allGoods() {
  std::vector<Word> goods;
  for (const auto& row : g_oTblItem.Rows()) {
    if (tables::firstOf(row.ItemOutput, &tagSTblItemOutput::SystemID, Word(kSystemArenaStore)))
      goods.push_back(row.ItemID);
  }
  std::ranges::sort(goods, {}, [](Word item) { return Word(item - 1001); });
  return goods;
}

Vec<tagGMDT_STORE_ITEM, 8> shelf(Byte store, int refreshed) {
  const std::vector<Word> all = allGoods();
  Vec<tagGMDT_STORE_ITEM, 8> goods;
  for (int i = 0; i < 8 && !all.empty(); ++i) {
    const Byte money = store == kStoreWelfare ? Byte(1 + i % 2) : store == kStorePlanes ? 5 : 11;
    goods.push_back(
        {all[size_t(8 * refreshed + i) % all.size()], 2, money, (20 + 15 * i) * (money == 1 ? 100 : 1), 1});
  }
  return goods;
}

struct Stock : tagGMPKG_STORE_DATA_ACK {
  int shelves = 0;
  void Renew() { m_oVecItems = shelf(m_nStore, shelves++); }
};

void addShelves(SampleServer& server) {
  const auto stores = std::make_shared<std::map<Byte, Stock>>();
  const auto stockOf = [stores](Byte store) -> Stock& {
    Stock& stock = (*stores)[store];
    stock.m_nStore = store;
    return stock;
  };
  server.On([stockOf](const tagGMPKG_STORE_DATA_REQ& request, tagGMPKG_STORE_DATA_ACK& answer) {
    Stock& stock = stockOf(request.m_nStore);
    if (stock.m_nRefreshTime <= ServerNow()) stock.Renew();
    stock.m_nRefreshTime = ServerNow() / 7200 * 7200 + 7200;
    answer = stock;
  });
  server.Charge([stockOf](const tagGMPKG_STORE_REFRESH_REQ& request) {
    std::vector<tagSTblItemCount> cost;
    GetStoreRefreshCost(request.m_nStore, stockOf(request.m_nStore).m_nRefreshed, cost);
    return ItemsOf(cost);
  });
  server.On([stockOf](const tagGMPKG_STORE_REFRESH_REQ& request, tagGMPKG_STORE_REFRESH_ACK& answer) {
    Stock& stock = stockOf(request.m_nStore);
    stock.Renew();
    answer.m_nStore = request.m_nStore;
    answer.m_nRefreshed = ++stock.m_nRefreshed;
    answer.m_oVecItems = stock.m_oVecItems;
  });
  server.Charge([stockOf](const tagGMPKG_STORE_BUY_REQ& request) {
    const auto& goods = stockOf(request.m_nStore).m_oVecItems;
    if (request.m_nIndex >= goods.size()) return SampleItems();
    const auto [item, count, kind, price, onSale] = goods[request.m_nIndex];
    return SampleItems{
        {kind > kPaidInDiamonds ? moneyOf(request.m_nStore) : moneyOf(PriceKind(kind)), price}};
  });
  server.On([stockOf](const tagGMPKG_STORE_BUY_REQ& request, tagGMPKG_STORE_BUY_ACK& answer) {
    auto& goods = stockOf(request.m_nStore).m_oVecItems;
    if (request.m_nIndex >= goods.size()) return Refuse(answer);
    tagGMDT_STORE_ITEM& bought = goods[request.m_nIndex];
    if (!std::exchange(bought.m_nOnSaleFlag, 0)) return Refuse(answer);
    answer.m_nIndex = request.m_nIndex;
    Gain({{bought.m_nItem, bought.m_nCount}});
  });
}

void addPieces(SampleServer& server) {
  server.Charge([](const tagGMPKG_STORE_BUY_NUM_REQ& request) {
    const auto* const goods = g_oTblStore.Get(request.m_nStore, request.m_nGoods);
    if (!goods || goods->Cost.empty()) return SampleItems();
    const auto [kind, price] = goods->Cost.front();
    return SampleItems{{kind == kPaidInCrystals ? Word(kPieceCrystals) : moneyOf(PriceKind(kind)),
                        Int(price) * request.m_nCount}};
  });
  server.On([](const tagGMPKG_STORE_BUY_NUM_REQ& request, tagGMPKG_STORE_BUY_NUM_ACK& answer) {
    const auto* const goods = g_oTblStore.Get(request.m_nStore, request.m_nGoods);
    if (!goods) return Refuse(answer);
    answer.m_nCrystal = SampleServer::Get().Held(kPieceCrystals);
    answer.m_oVecItem = Gain(goods, &CTblStore::CItem::Item, request.m_nCount);
  });
  server.On([](const tagGMPKG_MEMBER_PIECE_DATA_REQ&, tagGMPKG_MEMBER_PIECE_DATA_ACK& answer) {
    answer = {0, SampleServer::Get().Held(kPieceCrystals), {held(1004), held(1005)}};
  });
  server.Charge([](const tagGMPKG_MEMBER_PIECE_BREAK_REQ& request) {
    return SampleItems{{request.m_nItem, request.m_nCount}};
  });
  server.On([](const tagGMPKG_MEMBER_PIECE_BREAK_REQ& request, tagGMPKG_MEMBER_PIECE_BREAK_ACK& answer) {
    const auto* const worth = g_oTblMemberPieceCrystal.Get(request.m_nItem);
    if (!worth) return Refuse(answer);
    answer.m_nGainCrystal = Int(worth->Crystal) * request.m_nCount;
    Gain({{kPieceCrystals, answer.m_nGainCrystal}});
    answer.m_nCrystal = SampleServer::Get().Held(kPieceCrystals);
    answer.m_oVecPiece = {held(1004), held(1005)};
  });
}

// Without the material the normal recipes do, too.
SampleItems ingredientsOf(const PieceRecipe& recipe, int count) {
  const Int material = std::min(Int(recipe.materials) * count, SampleServer::Get().Held(recipe.material));
  return {{recipe.piece, Int(recipe.pieces) * count}, {recipe.material, material}};
}

template <class Request, class Answer, bool higher>
void composes(SampleServer& server) {
  server.Charge([](const Request& request) {
    const auto recipe = PieceRecipe::Of(request.m_nItem, higher);
    return recipe ? ingredientsOf(*recipe, request.m_nCount) : SampleItems();
  });
  server.On([](const Request& request, Answer& answer) {
    const auto recipe = PieceRecipe::Of(request.m_nItem, higher);
    if (!recipe) return Refuse(answer);
    answer.m_oVecShowItem =
        Gain({{recipe->result.ItemID, Int(std::max(recipe->result.Count, 1u)) * request.m_nCount}});
  });
}

void addComposing(SampleServer& server) {
  composes<tagGMPKG_MEMBER_PIECE_COM_REQ, tagGMPKG_MEMBER_PIECE_COM_ACK, false>(server);
  composes<tagGMPKG_MEMBER_PIECE_HIGHCOM_REQ, tagGMPKG_MEMBER_PIECE_HIGHCOM_ACK, true>(server);
  server.On([](const tagGMPKG_MEMBER_WEAPON_PIECE_DATA_REQ&, tagGMPKG_MEMBER_WEAPON_PIECE_DATA_ACK& answer) {
    answer.m_oVecMemberWeaponPiece = {held(1004)};
  });
  server.Charge([](const tagGMPKG_MEMBER_WEAPON_PIECE_BREAK_REQ& request) {
    return SampleItems{{request.m_nItem, request.m_nCount}};
  });
  server.On([](const tagGMPKG_MEMBER_WEAPON_PIECE_BREAK_REQ& request,
               tagGMPKG_MEMBER_WEAPON_PIECE_BREAK_ACK& answer) {
    if (const auto* worth = g_oTblMemberWeaponHonor.Get(request.m_nItem))
      Gain({{kChessHonor, Int(worth->Honor) * request.m_nCount}});
    answer.m_nHonor = SampleServer::Get().Held(kChessHonor);
    answer.m_oVecMemberWeaponPiece = {held(1004)};
  });
}
}  // namespace

void storeSamples(SampleServer& server) {
  server.Give(45001, 12);
  server.Give(45004, 12);
  server.Give(kNebulaOre, 2000);
  for (const auto add : {addShelves, addPieces, addComposing}) add(server);
}
