// Stores, treasure draws and the lottery.
#include <algorithm>
#include <vector>

#include "engine/sound.h"
#include "features/dark/dark_hunting_data.h"
#include "features/store/store_shelf.h"
#include "handlers/verbs.h"
#include "net/packets/store.h"
#include "net/packets/treasure.h"
#include "ui/global_logic_data.h"
#include "ui/item_got_view.h"

// The windows that show a store's goods, by its type.
static constexpr std::pair<Byte, Dialog_Type> kStoreWnds[] = {
    {kStoreWelfare, kDialogWelfare},
    {kStoreWelfare, kDialogWelfareStore},
    {kStoreArena, kDialogArena},
    {kStorePlanes, kDialogMemberStore},
    {kStoreTower, kDialogTowerStore},
    {kStoreNebula, kDialogNebulaMineStore},
    {kStoreSkyLadder, kDialogSkyLadderStore},
    {kStoreFlyingChess, kDialogFlyingChessHonorStore},
    {kStoreMysteryWar, kDialogMysteryWarStore},
    {kStoreMine, kDialogMineStore},
    {kStoreCrossArena, kDialogCrossArenaStore}};

static void ProcGMPKG_STORE_DATA_ACK(const tagGMPKG_STORE_DATA_ACK& r) {
  if (!Accepted(r)) return;
  player().UpdateStoreBag(r);
  for (const auto& [store, dialog] : kStoreWnds) {
    UIBaseWnd* const wnd = store == r.m_nStore ? FindOpenWnd(dialog) : nullptr;
    if (wnd) wnd->UpdateStoreWnd();
  }
}

static void ProcGMPKG_STORE_REFRESH_ACK(const tagGMPKG_STORE_REFRESH_ACK& r) {
  // Other stores' windows keep their goods.
  constexpr Byte kKept[] = {kStoreWelfare,   kStoreArena,       kStorePlanes,     kStoreTower, kStoreNebula,
                            kStoreSkyLadder, kStoreFlyingChess, kStoreMysteryWar, kStoreMine};
  if (!Accepted(r)) return;
  Take(r);
  if (std::ranges::find(kKept, r.m_nStore) == std::end(kKept)) return;
  tagGMPKG_STORE_DATA_ACK& store = player().m_mapStore[r.m_nStore];
  store.m_nRefreshed = r.m_nRefreshed;
  store.m_oVecItems = r.m_oVecItems;
}

// Dark hunting has a bag of its own.
static void TakeDarkItems(const tagGMDT_ITEM_CHANGE& change) {
  std::vector<tagGMDT_ITEM_COUNT> counts;
  for (const tagGMDT_ITEM& item : change.m_oVecItems) counts.push_back({item.m_nItem, item.m_nCount});
  DarkHuntingData::GetInstance()->UpdateDarkBagItems(counts);
}

static void ProcGMPKG_TREASURE_MINING_ACK(tagGMPKG_TREASURE_MINING_ACK& r) {
  constexpr Int kNoDiamonds = 63;
  if (r.m_nResult == kNoDiamonds) return SHOW_DIAMOND_MESSAGE();
  if (!Accepted(r)) return;
  player().UpdatePlayerGold(r.m_nGold);
  player().UpdatePlayerDiamond(r.m_nDiamond);
  engine::sound().playEffect("audio/effect/shilianchou.mp3");
  const Byte kind = r.m_nKind;
  if (kind == kDarkDraw || kind == kTenDarkDraws) {
    TakeDarkItems(r.m_oItemChange);
  } else {
    TakeItems(r);
  }
  if (kind == kChestDraw || kind == kTenChestDraws) Post("NC_TREASURE_SHILIANCHOU", r);
  if (kind >= kSpareDraw && kind <= kTenMountDraws) ItemGotView::ShowWithItems(r.m_oVecItem);
  if (kind == kMountDraw || kind == kTenMountDraws) Post("NC_GUAZAI_DAZAO", r);
}

std::span<const PacketHandler> storeHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_STORE_DATA_ACK& r) { ProcGMPKG_STORE_DATA_ACK(r); }),
      On([](tagGMPKG_STORE_REFRESH_ACK& r) { ProcGMPKG_STORE_REFRESH_ACK(r); }),
      // Of every store: what a super weapon costs may be among the goods.
      TakesAndPosts<tagGMPKG_STORE_BUY_ACK, "NC_FLYING_CHESS_HONOR_NTF">,
      OnlyRefusals<tagGMPKG_TREASURE_DATA_ACK>,
      On([](tagGMPKG_TREASURE_MINING_ACK& r) { ProcGMPKG_TREASURE_MINING_ACK(r); }),
      OnlyRefusals<tagGMPKG_LOTTERY_DATA_ACK>,
      OnlyTakes<tagGMPKG_LOTTERY_ACK>,
      OnlyTakes<tagGMPKG_LOTTERY_TEN_ACK>,
  };
  return rows;
}
