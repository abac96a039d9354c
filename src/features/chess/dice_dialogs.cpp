// Buying dice, and choosing what the next one shows.
#include <memory>

#include "features/chess/chess_dialogs.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "net/packets/flying_chess.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"
#include "ui/count_picker.h"

static constexpr Word kDieItem = 47000, kRemoteDieItem = 47001;

void CloseChessDialog() { CommonWnd::Get()->setEnabled(false); }

namespace {
struct DicePurchase {
  Ui dialog;
  PickedCount picked;

  uint32_t Count() const { return picked.GetMost() ? picked.Get() : 0; }

  void Show() const {
    dialog["Label_Sold_Num"].Text(Count());
    dialog["AtlasLabel_Diamond_Number"].Text(GetBuyDiceCost(Count()));
  }

  void ShowWithSlider() const {
    Show();
    dialog["Slider_Sold_Num"].Percent(float(picked.GetPercent()));
  }

  void Buy() const {
    constexpr Byte kPlainDice = 1;
    if (Count() == 0) return Toast(105);
    if (!CheckDiamonds(GetBuyDiceCost(Count()))) return;
    Ask(CommonWnd::Get(), tagGMPKG_FLYING_CHESS_BUY_DICE_REQ{kPlainDice, Byte(Count())},
        [](const tagGMPKG_FLYING_CHESS_BUY_DICE_ACK& answer) {
          if (answer.m_nResult == 0) Toast(1000105);
        });
    CloseChessDialog();
  }
};
}  // namespace

void ShowBuyDice() {
  const Ui dialog = CommonWnd::ShowLayout("Normal_Dice_Purchase.json");
  const auto purchase = std::make_shared<DicePurchase>(DicePurchase{dialog});
  purchase->picked.Reset(GetDicePurchasesLeft());
  purchase->Show();
  ShowPlainItem(dialog["Panel_Icon_Shape_Item"], kDieItem, 0);
  dialog["Label_Icon_Name"].Text(ItemName(kDieItem));
  dialog["Label_Today_Number"].Text(GetDicePurchasesLeft());
  for (const auto& [button, by] :
       {std::pair{"Button_Sold_Minus", -1}, {"Button_Sold_Add", 1}, {"Button_Sold_Max", 0}}) {
    dialog[button].Tap([purchase, by = by] {
      if (by)
        purchase->picked.Step(by);
      else
        purchase->picked.SetToMost();
      purchase->ShowWithSlider();
    });
  }
  if (auto* const slider = dialog["Slider_Sold_Num"].Percent(0).As<engine::Slider>()) {
    slider->onChange([purchase](engine::Slider*, int percent) {
      purchase->picked.SetPercent(percent);
      purchase->Show();
    });
  }
  dialog["Button_Tips_Confirm"].Tap([purchase] { purchase->Buy(); });
}

// One of the player's remote dice, else diamonds.
static void showRemotePrice(const Ui& dialog) {
  const CGMFlyingChessBag& bag = player().m_oFlyingChessBag;
  const auto* const next = g_oTblSpBuy.Get(Byte(bag.m_nRemoteDiceBought + 1));
  dialog["Image_Add"].Image(
      Format("dailyicon/%d.png", bag.m_nRemoteDice ? kRemoteDieItem : Word{kItemDiamond}));
  dialog["Label_Dice"].Text(bag.m_nRemoteDice ? HeldOfNeeded(bag.m_nRemoteDice, 1)
                                              : std::to_string(next ? next->BuyRemoteDiceDiamondCost : 0));
}

void ShowRemoteDice(std::function<void(Byte)> onThrow) {
  constexpr int kFaces = 6;
  const Ui dialog = CommonWnd::ShowLayout("Normal_Select_Dice.json");
  const auto chosen = std::make_shared<int>();
  const auto panelOf = [dialog](int face) { return dialog[Format("Panel_Item_%d", face - 1)]; };
  const auto choose = [chosen, panelOf](int face) {
    *chosen = face;
    for (int each = 1; each <= kFaces; ++each) panelOf(each)["Image_Checked"].Show(each == face);
  };
  choose(0);
  for (int face = 1; face <= kFaces; ++face) panelOf(face).Tap([choose, face] { choose(face); });
  showRemotePrice(dialog);
  dialog["Button_Tips_Confirm"].Tap([chosen, onThrow] {
    if (player().m_oFlyingChessBag.m_nDice == 0) return ShowBuyDice();
    if (*chosen == 0) return Toast(4000266);
    onThrow(Byte(*chosen));
    CloseChessDialog();
  });
}
