// The stores of the game's modes that are nothing but a shelf.
#include <algorithm>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "features/store/goods.h"
#include "features/store/store_shelf.h"
#include "tables/companion_tables.h"
#include "ui/item_count.h"
#include "ui/item_object.h"

using engine::make;
using engine::RefPtr;

namespace {
constexpr Word kWarCrystal = 36500, kMysteryHonor = 49, kMineHonor = 50, kNebulaOre = 35001;

// The mount itself, or the piece of which the mount for its next quality is made.
bool raisesMount(Word item, const CTblGuaZai::CItem& mount) {
  const auto* const recipe =
      mount.QualityUpNeed.empty() ? nullptr : g_oTblGuaZaiHeCheng.Get(mount.QualityUpNeed.front().ItemID);
  return item == mount.ID || (recipe && recipe->Item.ItemID == item);
}

bool isNeededByMounts(Word item) {
  constexpr uint32_t kFineColor = 5, kPiecesWorthAHint = 20;
  const auto* const piece = g_oTblItem.Get(item);
  const auto* const made = piece ? g_oTblGuaZai.Get(piece->Icon) : nullptr;
  if (!made) return false;
  const bool collected = piece->Color == kFineColor && player().GetItemCountByID(item) >= kPiecesWorthAHint;
  return std::ranges::any_of(player().m_oMountBag.m_oVecGuaZais, [&](const tagGMDT_ITEM& worn) {
    const auto* const mount = g_oTblGuaZai.Get(worn.m_nItem);
    if (!mount) return item == worn.m_nItem;
    return raisesMount(item, *mount) ||
           (collected && mount->Position == made->Position && mount->Color < kFineColor);
  });
}
}  // namespace

RefPtr<UIBaseWnd> makeTowerStoreWnd() {
  const auto canBuy = [](const tagGMDT_STORE_ITEM& goods) {
    return goods.m_nPriceKind > kPaidInDiamonds || CanPay(goods.m_nPriceKind, goods.m_nPrice);
  };
  const auto decorate = [](const Ui& cell, ItemObject&, const tagGMDT_STORE_ITEM&) {
    cell["Image_Gold"].Image("common/common_star_coin.png");
    for (const char* name : {"Image_Shop_Free", "Label_Shop_Free_Text"}) cell[name].Hide();
  };
  return make<StoreWnd>(StoreKind{.type = kStoreTower,
                                  .layout = "Normal_Starcraft_Shop.json",
                                  .balance = [] { return player().m_mapStore[kStoreTower].m_nStarCoin; },
                                  .slots = 8,
                                  .names = {.row = "Panel_Arena_Shop_List",
                                            .balance = "Panel_Arena_Shop_Top/Label_Coin_Number",
                                            .refreshPrice = "Label_Coin_Number",
                                            .refreshPanel = "Panel_Arena_Shop_Time"},
                                  .clock = StoreKind::Spaced,
                                  .ownClockText = true,
                                  .plainRefreshPrice = true,
                                  .boughtText = 1000200,
                                  .canBuy = canBuy,
                                  .decorate = decorate});
}

RefPtr<UIBaseWnd> makeNebulaMineStoreWnd() {
  const auto decorate = [](const Ui& cell, ItemObject& icon, const tagGMDT_STORE_ITEM& goods) {
    icon.SetCornerVisible(false);
    cell["Image_Shop_Free"].Show(isNeededByMounts(goods.m_nItem));
  };
  return make<StoreWnd>(StoreKind{.type = kStoreNebula,
                                  .layout = "Normal_Nubula_Store.json",
                                  .balance = [] { return GetItemCountById(kNebulaOre); },
                                  .slots = 8,
                                  .names = {.page = "Panel_Shop_Advance", .list = "ScrollView_Advance_List"},
                                  .clock = StoreKind::Spaced,
                                  .decorate = decorate});
}

RefPtr<UIBaseWnd> makeSkyLadderStoreWnd() {
  return make<StoreWnd>(StoreKind{.type = kStoreSkyLadder,
                                  .layout = "Normal_SkyLadder_Store.json",
                                  .balance = [] { return player().getWarCrystalCount(); },
                                  .money = kWarCrystal});
}

RefPtr<UIBaseWnd> makeMysteryWarStoreWnd() {
  return make<StoreWnd>(StoreKind{.type = kStoreMysteryWar,
                                  .layout = "Normal_Mystery_Store.json",
                                  .balance = [] { return player().m_oMysteryWarBag.m_nHonor; },
                                  .money = kMysteryHonor});
}

RefPtr<UIBaseWnd> makeMineStoreWnd() {
  const auto showMoney = [](const Ui& cell, ItemObject&, const tagGMDT_STORE_ITEM& goods) {
    if (goods.m_nPriceKind != kPaidInHonor) cell["Image_Crystal"].Image(ItemPicture(kItemDiamond));
  };
  return make<StoreWnd>(StoreKind{.type = kStoreMine,
                                  .layout = "Normal_Mine_Store_Root.json",
                                  .balance = [] { return player().m_oMineBag.m_nHonor; },
                                  .money = kMineHonor,
                                  .decorate = showMoney});
}
