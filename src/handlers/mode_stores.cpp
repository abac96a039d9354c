// Stores of the game's modes, vouchers and the pieces of planes.
#include "net/packets/mode_stores.h"
#include "handlers/verbs.h"
#include "net/packets/item.h"
#include "net/packets/plane_piece.h"
#include "net/packets/plane_weapon.h"
#include "net/packets/recharge.h"
#include "net/packets/store.h"
#include "ui/item_got_view.h"

static void ProcGMPKG_VOUCHER_EXCHANGE_ACK(const tagGMPKG_VOUCHER_EXCHANGE_ACK& r) {
  constexpr Word kDiamonds = 3;
  if (!Accepted(r)) return;
  const int64_t gained = int64_t{r.m_nDiamond} - player().m_nDiamond;
  Take(r);
  player().m_nVoucher = r.m_nVoucher;
  ItemGotView::ShowWithItems(std::vector<tagGMDT_ITEM_COUNT>{{kDiamonds, Int(gained)}});
}

static void ProcGMPKG_RANK_STORE_DATA_ACK(tagGMPKG_RANK_STORE_DATA_ACK& r) {
  if (!Accepted(r)) return;
  if (r.m_nStore == kDailyGoods) player().setGoodsNetData(r.m_oVecItem);
  if (r.m_nStore == kAchievementGoods) player().setAchieveNetData(r.m_oVecItem);
  Post("NC_ARENA_RANK_STORE", r);
}

std::span<const PacketHandler> modeStoreHandlers() {
  static constexpr PacketHandler rows[] = {
      TakesAndPosts<tagGMPKG_ITEM_BUY_ACK, "RECEIVE_CAPTAIN_BUY">,
      On([](tagGMPKG_MEMBER_PIECE_CRYSTAL_NTF& r) { player().m_nPieceCrystal = r.m_nCrystal; }),
      On([](tagGMPKG_VOUCHER_EXCHANGE_ACK& r) { ProcGMPKG_VOUCHER_EXCHANGE_ACK(r); }),
      On([](tagGMPKG_STORE_BUY_NUM_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        player().m_nPieceCrystal = r.m_nCrystal;
        Post("NC_STORE_BUY_NUM", r);
      }),
      On([](tagGMPKG_MEMBER_PIECE_BREAK_ACK& r) {
        if (r.m_nResult != 0) return;
        Take(r);
        player().m_nPieceCrystal = r.m_nCrystal;
      }),
      TakesAndPosts<tagGMPKG_MEMBER_PIECE_COM_ACK, "NC_PLANE_STORE_COMPOSE">,
      TakesAndPosts<tagGMPKG_MEMBER_PIECE_HIGHCOM_ACK, "NC_PLANE_STORE_HIGH_COMPOSE">,
      QuietlyTakes<tagGMPKG_MIBAO_STORE_BUY_ACK>,
      QuietlyTakes<tagGMPKG_VIP_STORE_BUY_ACK>,
      Hands<tagGMPKG_NUCLEAR_STORE_DATA_ACK, kDialogNuclearStore>,
      On([](tagGMPKG_NUCLEAR_STORE_BUY_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        ItemGotView::ShowWithItems(r.m_oVecItemShow);
      }),
      Hands<tagGMPKG_TOWER_FLOOR_STORE_DATA_ACK, kDialogTowerFloorStore>,
      QuietlyTakes<tagGMPKG_TOWER_FLOOR_STORE_BUY_ACK>,
      On([](tagGMPKG_RANK_STORE_DATA_ACK& r) { ProcGMPKG_RANK_STORE_DATA_ACK(r); }),
      On([](tagGMPKG_RANK_STORE_BUY_ACK& r) {  // who listens still finds the old totals
        if (Accepted(r)) {
          Post("NC_ARENA_RANK_STORE_BUY", r);
          Take(r);
        }
      }),
      Hands<tagGMPKG_DEVIL_STORE_DATA_ACK, kDialogDevilStoreRoot>,
      On([](tagGMPKG_DEVIL_STORE_BUY_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        ItemGotView::ShowWithItems(r.m_oVecItemShow);
        Post("NC_DEVIL_BUY_DATA", r);
      }),
      Hands<tagGMPKG_ZIZUAN_GIFT_DATA_ACK, kDialogZiZuanStore>,
      QuietlyTakes<tagGMPKG_ZIZUAN_GIFT_BUY_ACK>,
      QuietlyTakes<tagGMPKG_ZIZUAN_EXCHANGE_ACK>,
      OnlyRefusals<tagGMPKG_REPO_DATA_ACK>,
      Posts<tagGMPKG_REPO_ACK, "NC_REPO_BUY_ACK">,
  };
  return rows;
}
