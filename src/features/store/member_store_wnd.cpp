// The plane shop: a shelf of pieces for crystals, fixed goods, and pages that break and compose pieces.
#include <algorithm>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/common/prices.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/store/goods.h"
#include "features/store/piece_compose_page.h"
#include "features/store/store_shelf.h"
#include "net/packets/plane_piece.h"
#include "tables/plane_tables.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_object.h"

namespace {
constexpr Word kCrystal = 4;

bool isNeededByLineUp(Word piece) {
  for (const auto& plane : player().m_oMemberBag.m_oMembers.GetAll()) {
    const auto* const row = g_oTblMemberQuality.Get(plane->m_nPlane, plane->m_nQuality);
    if (row && row->QualityUpPiece == piece &&
        player().m_oChuZhanBag.GetDriveByPlaneID(plane->m_nPlane) != -1) {
      return true;
    }
  }
  return false;
}

void decorate(const Ui& cell, ItemObject& icon, const tagGMDT_STORE_ITEM& goods) {
  const bool needed = isNeededByLineUp(goods.m_nItem);
  icon.SetCornerVisible(needed);
  if (needed) icon.SetCornerString(GetStr(3000381));
  for (const char* name : {"Image_Crystal", "AtlasLabel_Money_Number"}) {
    cell[name].Show(goods.m_nPriceKind == kPaidInCrystals);
  }
}

// --- Fixed goods ---

std::string pictureOfMoney(int kind) {
  return kind == kPaidInDiamonds   ? ItemPicture(kItemDiamond)
         : kind == kPaidInCrystals ? ItemPicture(kCrystal)
                                   : "";
}

tagSTblItemCount priceOf(const CTblStore::CItem& goods) {
  return goods.Cost.empty() ? tagSTblItemCount() : goods.Cost.front();
}

void chooseAmount(const CTblStore::CItem& goods) {
  const auto [money, price] = priceOf(goods);
  const int64_t held = money == kPaidInDiamonds   ? player().m_nDiamond
                       : money == kPaidInCrystals ? player().m_nPieceCrystal
                                                  : 0;
  const auto buy = [store = goods.Type, index = goods.Index](uint32_t count) {
    SendAndWait(tagGMPKG_STORE_BUY_NUM_REQ{store, index, Int(count)});
  };
  CommonWnd::Get()->ShowMultiplyWnd({.item = goods.Item.ItemID,
                                     .most = Affordable(held, price),
                                     .unitPrice = float(price),
                                     .priceIcon = pictureOfMoney(money),
                                     .title = GetStr(2004244),
                                     .onConfirm = buy});
}

void fillFixedGoods(const Ui& row, size_t index) {
  const auto all = g_oTblStore.Rows();
  for (const size_t side : {0, 1}) {
    const size_t at = 2 * index + side;
    const bool shown = at < all.size() && (side == 0 || all[at].Index != all[at - 1].Index);
    const Ui cell = row[Format("Panel_Shop_Goods_Bg%d", side + 1)].Show(shown);
    if (!cell.IsShown()) continue;
    const CTblStore::CItem& goods = all[at];
    ShowItem(cell["Panel_Shop_Icon"], goods.Item.ItemID, goods.Item.Count);
    ShowItemName(cell["Label_Goods_Name"], goods.Item.ItemID);
    for (const char* name : {"Image_Shop_Free", "Label_Shop_Free_Text"}) cell[name].Hide();
    if (const auto picture = pictureOfMoney(goods.Type); !picture.empty())
      cell["Image_Crystal"].Image(picture);
    cell["AtlasLabel_Money_Number"].Text(priceOf(goods).Count);
    cell["Button_Tips_Confirm"].Tap([goods] { chooseAmount(goods); });
  }
}

class MemberStoreWnd : public StoreWnd {
 public:
  MemberStoreWnd()
      : StoreWnd({.type = kStorePlanes,
                  .layout = "Normal_Plane_Shop.json",
                  .balance = [] { return player().m_nPieceCrystal; },
                  .names = {.row = "Panel_Shop_Exchange/Panel_Shop_List",
                            .refreshPrice = "Panel_Shop_Exchange/AtlasLabel_Treasure_Quantity",
                            .refreshPanel = "Panel_Shop_Exchange"},
                  .clock = StoreKind::Spaced,
                  .ownClockText = true,
                  .canBuy = [this](const tagGMDT_STORE_ITEM& goods) { return CanBuy(goods); },
                  .decorate = decorate}) {}

  void InitWnd(void* param) override {
    StoreWnd::InitWnd(param);
    std::vector<Ui> boxes;
    for (const std::string name : {"Exchange", "Resolve", "Advance", "Compose"}) {
      m_oPanels[boxes.size()] = m_oRoot["Panel_Shop_" + name].Show(boxes.empty());
      boxes.push_back(m_oRoot["CheckBox_Shop_" + name]);
    }
    m_oTabs.Bind(this, boxes, [this](int tab) { OnTab(tab); });
    m_oTabs[kCompose].Gray(!CheckSystemOpen(kSystemPlaneCompose));
    const Ui &fixed = m_oPanels[kFixed], &pieces = m_oPanels[kBreak];
    m_oFixed.Bind(fixed["ScrollView_Advance_List"], fixed["Panel_Shop_List"], fillFixedGoods);
    m_oPieces.Bind(pieces["ScrollView_Shop_Resolve"], pieces["Panel_Shop_List1"]);
    m_poCompose = engine::make<PieceComposePage>(this, m_oRoot);
    add(m_poCompose);
  }

  void Enter(bool opened) override {
    StoreWnd::Enter(opened);
    m_poCompose->StopWaiting();
    if (opened) return;
    if (m_oTabs.Current() == kCompose) return m_poCompose->Update();
    ShowPage(m_oTabs.Current());
  }

 private:
  enum Tab { kShelf, kBreak, kFixed, kCompose };

  void OnTab(int tab) {
    if (tab == kCompose && !home().getDialogLayer()->CheckCondition(kSystemPlaneCompose)) {
      return m_oTabs.Select(m_oTabs.Previous());
    }
    PlayTabSound();
    ShowPage(tab);
  }

  // A page that the server fills comes with its answer; a refusal leaves the last one.
  void TurnTo(int tab, bool granted = true) {
    if (tab != m_oTabs.Current()) return;
    if (!granted) return m_oTabs.Select(m_nPage);
    m_nPage = tab;
    ShowOnly(m_oPanels, tab);
  }

  void ShowPage(int tab) {
    if (tab == kShelf) return m_poShelf->Request([this](bool arrived) { TurnTo(kShelf, arrived); });
    if (tab == kBreak) return AskForPieces();
    TurnTo(tab);
    if (tab == kFixed) m_oFixed.Show((g_oTblStore.Rows().size() + 1) / 2);
    if (tab == kCompose) m_poCompose->Show(false);
  }

  bool CanBuy(const tagGMDT_STORE_ITEM& goods) {
    if (goods.m_nPriceKind != kPaidInCrystals || player().m_nPieceCrystal >= goods.m_nPrice) return true;
    Confirm(GetStr(1000539), engine::guarded(this, [this] {  // break some pieces?
              m_oTabs.Select(kBreak);
              ShowPage(kBreak);
            }));
    return false;
  }

  // --- Pieces become crystals ---

  void AskForPieces() {
    Ask(this, tagGMPKG_MEMBER_PIECE_DATA_REQ(), [this](const tagGMPKG_MEMBER_PIECE_DATA_ACK& answer) {
      TurnTo(kBreak, answer.m_nResult == 0);
      if (answer.m_nResult == 0) updateBreak(answer.m_nCrystal, answer.m_oVecPiece);
    });
  }

  void updateBreak(Int crystals, ItemCounts pieces) {
    player().m_nPieceCrystal = crystals;
    m_poShelf->ShowBalance();
    std::erase_if(pieces, [](const auto& piece) { return !g_oTblMemberPieceCrystal.Get(piece.m_nItem); });
    std::ranges::stable_sort(pieces, {}, [](const tagGMDT_ITEM_COUNT& piece) {
      const auto* const row = g_oTblItem.Get(piece.m_nItem);
      return row ? row->Quality : 0;
    });
    m_oPieces.Show(pieces.size(), [&](const Ui& row, size_t index) { FillPiece(row, pieces[index]); });
  }

  void FillPiece(const Ui& row, const tagGMDT_ITEM_COUNT& piece) {
    const Word item = piece.m_nItem;
    const auto confirm = [this, item](Int count) {
      Confirm(GetStr(4000232), engine::guarded(this, [this, item, count] { Break(item, count); }));
    };
    const Sale sale{.item = item,
                    .held = piece.m_nCount,
                    .unitPrice = g_oTblMemberPieceCrystal.Get(item)->Crystal,
                    .money = ItemPicture(kCrystal),
                    .incomeCaption = 2004038,
                    .priceCaption = 2004039,
                    .onConfirm = engine::guarded(this, confirm)};
    ShowItem(row["Panel_Icon_Shape_Item"], item, sale.held);
    row["Label_Plane_Name"].Text(ItemName(item));
    row["AtlasLabel_Money_Number"].Text(sale.unitPrice);
    row["Button_Deongaree_Sml"].Tap([sale] { ShowSaleDialog(sale); });
  }

  void Break(Word item, Int count) {
    Ask(this, tagGMPKG_MEMBER_PIECE_BREAK_REQ{item, count},
        [this](const tagGMPKG_MEMBER_PIECE_BREAK_ACK& answer) {
          if (answer.m_nResult != 0) return;
          Toast(1000495, answer.m_nGainCrystal);
          updateBreak(answer.m_nCrystal, answer.m_oVecPiece);
        });
  }

  Tabs m_oTabs;
  Ui m_oPanels[4];
  int m_nPage = kShelf;
  LongList m_oFixed;
  RowList m_oPieces;
  engine::RefPtr<PieceComposePage> m_poCompose;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeMemberStoreWnd() { return engine::make<MemberStoreWnd>(); }
