// The board game's store, which also takes back pieces of weapons for honor.
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/store/goods.h"
#include "features/store/store_shelf.h"
#include "net/packets/plane_weapon.h"
#include "tables/plane_tables.h"

namespace {
int64_t honorOf(Word piece) {
  const auto* const row = g_oTblMemberWeaponHonor.Get(piece);
  return row ? row->Honor : 0;
}

class FlyingChessHonorStoreWnd : public StoreWnd {
 public:
  FlyingChessHonorStoreWnd()
      : StoreWnd({.type = kStoreFlyingChess,
                  .layout = "Normal_FlashLudo_Shop.json",
                  .balance = [] { return player().m_oFlyingChessBag.m_nHonor; },
                  .slots = 8,
                  .names = {.list = "ScrollView_Advance_List"}}) {}

  void InitWnd(void* param) override {
    StoreWnd::InitWnd(param);
    m_oTabs.Bind(this, {m_oRoot["CheckBox_0"], m_oRoot["CheckBox_1"]},
                 [this](int tab) { ChangeTabShow(tab); });
    m_oPieces.Bind(m_oRoot["ScrollView_FenJie_List"], m_oRoot["Panel_FenJie_Item"],
                   [this](const Ui& row, size_t index) { FillPiece(row, m_oVecPiece[index]); });
    m_oPieces.View().Hide();
    m_oRoot["ScrollView_Advance_List"].Show();
  }
  void Enter(bool opened) override {
    StoreWnd::Enter(opened);
    if (!opened) ChangeTabShow(m_oTabs.Current());
  }

 private:
  void ChangeTabShow(int tab) {
    const bool store = tab == 0;
    for (const char* name : {"ScrollView_Advance_List", "Panel_Shop_Time"}) m_oRoot[name].Show(store);
    m_oPieces.View().Show(!store);
    if (store) return AskForData();
    Ask(this, tagGMPKG_MEMBER_WEAPON_PIECE_DATA_REQ(),
        [this](const tagGMPKG_MEMBER_WEAPON_PIECE_DATA_ACK& answer) {
          if (answer.m_nResult != 0) return Dismiss();
          ShowPieces(answer.m_oVecMemberWeaponPiece);
          if (m_oVecPiece.empty()) Toast(std::string("暂无可分解的碎片"));
        });
  }

  void ShowPieces(const ItemCounts& pieces) {
    m_oVecPiece = pieces;
    m_oPieces.Show(pieces.size());
  }

  void FillPiece(const Ui& row, const tagGMDT_ITEM_COUNT& piece) {
    ShowItem(row["Panel_Shop_Icon"], piece.m_nItem, piece.m_nCount);
    row["Label_Name"].Text(ItemName(piece.m_nItem));
    row["AtlasLabel_Money_Number"].Text(honorOf(piece.m_nItem));
    row["Button_Tips_Confirm"].Tap([this, item = piece.m_nItem] { FenJiePiece(item); });
  }

  void FenJiePiece(Word item) {
    ShowSaleDialog({.layout = "Normal_FlashLudo_Shop_Piece.json",
                    .item = item,
                    .held = player().GetItemCountByID(item),
                    .unitPrice = honorOf(item),
                    .onConfirm = engine::guarded(this, [this, item](Int count) { Break(item, count); })});
  }

  void Break(Word item, Int count) {
    const tagGMPKG_MEMBER_WEAPON_PIECE_BREAK_REQ request{item, count};
    Ask(this, request, [this](const tagGMPKG_MEMBER_WEAPON_PIECE_BREAK_ACK& answer) {
      if (answer.m_nResult != 0) return Dismiss();
      m_poShelf->ShowBalance();
      ShowPieces(answer.m_oVecMemberWeaponPiece);
      Toast(1001454);
    });
  }

  Tabs m_oTabs;
  LongList m_oPieces;
  ItemCounts m_oVecPiece;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeFlyingChessHonorStoreWnd() { return engine::make<FlyingChessHonorStoreWnd>(); }
