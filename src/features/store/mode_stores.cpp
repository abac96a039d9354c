// The stores of the game's modes that are nothing but a shelf.
#include "features/store/goods.h"
#include "features/store/store_shelf.h"
#include "features/store/windows.h"
#include "model/player.h"

namespace {
constexpr Word kWarCrystal = 36500, kMysteryHonor = 49, kMineHonor = 50;

CGMPlayer& player() { return *CGMPlayer::GetInstance(); }
}  // namespace

MadeWnd makeSkyLadderStoreWnd() {
  return engine::make<StoreWnd>(StoreKind{.type = kStoreSkyLadder,
                                          .layout = "Normal_SkyLadder_Store.json",
                                          .balance = [] { return player().getWarCrystalCount(); },
                                          .money = kWarCrystal});
}

MadeWnd makeMysteryWarStoreWnd() {
  return engine::make<StoreWnd>(StoreKind{.type = kStoreMysteryWar,
                                          .layout = "Normal_Mystery_Store.json",
                                          .balance = [] { return player().m_oMysteryWarBag.m_nHonor; },
                                          .money = kMysteryHonor});
}

MadeWnd makeMineStoreWnd() {
  const auto showMoney = [](const Ui& cell, ItemObject&, const tagGMDT_STORE_ITEM& goods) {
    constexpr Byte kPaidInHonor = 11;
    if (goods.m_nPriceKind != kPaidInHonor) cell["Image_Crystal"].Image(ItemPicture(kItemDiamond));
  };
  return engine::make<StoreWnd>(StoreKind{.type = kStoreMine,
                                          .layout = "Normal_Mine_Store_Root.json",
                                          .balance = [] { return player().m_oMineBag.m_nHonor; },
                                          .money = kMineHonor,
                                          .decorate = showMoney});
}
