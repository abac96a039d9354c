// Buying a limited gift pack from wherever it is missed.
#include "features/welfare/gift_chooser.h"

#include <algorithm>

#include "features/common/asking_wnd.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "net/packets/welfare.h"
#include "ui/item_got_view.h"
#include "ui/text_colors.h"

void ShowGiftOffer(const Ui& layout, const GiftOffer& offer) {
  layout["Label_Icon_Name"].Text(offer.row.Name);
  layout["Label_Today_Number"].Text(offer.left);
  ShowPlainItem(layout["Panel_Icon_Shape_Item"], offer.row.Items.ItemID, offer.row.Items.Count);
}

// The slider takes whole percents, rounded down: 1 of 3 stands at 33. With none to buy it is 0
// rather than a division by zero.
void ShowGiftCount(const Ui& layout, const GiftOffer& offer, int count, int most) {
  layout["Label_Sold_Num"].Text(count);
  layout["AtlasLabel_Diamond_Number"].Text(offer.Price(count));
  layout["Slider_Sold_Num"].Percent(most > 0 ? float(count * 100 / most) : 0);
}

void ShowGiftGain(const ItemCounts& items) {
  // The first item is read below, and it alone decides how the gain is shown.
  if (items.empty()) return;
  const auto [item, count] = items[0];
  if (item != kItemGold && item != kItemGoldMyriad) return ItemGotView::ShowWithItems(items);
  // The myriad item counts in ten thousands, so 3 of them are told as 30,000 gold. The count is
  // widened first, so that the product can't overflow an int.
  Toast(1000182, kGoldText, int64_t{count} * (item == kItemGoldMyriad ? 10'000 : 1));
}

namespace {
// Is told the gift's number.
class WelfareBuyItemWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile(kGiftChooserFile);
    CloseOnTap(m_oRoot["Button_Tips_Cancel"]);
    CloseOnTap(m_oRoot["Button_Tips_Close"]);
    m_oRoot["Button_Sold_Minus"].Tap([this] { choose(m_nCount - 1); });
    m_oRoot["Button_Sold_Add"].Tap([this] { choose(m_nCount + 1); });
    // With nothing left the player is told so. Otherwise the most he can pay for is chosen, though
    // choose() keeps it at 1 when he can't afford any.
    m_oRoot["Button_Sold_Max"].Tap([this] {
      if (offer().left == 0) return Toast(4000160);
      choose(offer().Affordable(money()));
    });
    m_oRoot["Button_Tips_Confirm"].Tap(this, &WelfareBuyItemWnd::buy);
    // The percent is cut down to a whole count, and choose() then sets the slider to the place of
    // that count: with 7 left, 50 percent gives 3, which stands at 42.
    if (auto* const slider = m_oRoot["Slider_Sold_Num"].As<engine::Slider>())
      slider->onChange([this](engine::Slider*, int percent) { choose(percent * offer().left / 100); });
  }

  void Enter(bool opened) override {
    // A fresh opening starts from 1; on other entries the choice is kept, and redraw() fits it to
    // what is left.
    if (opened) m_nCount = 1;
    if (isForYuanLi()) m_oRoot["Image_Diamond"].Image("dailyicon/529.png");
    redraw();
  }

  void ReceiveData(void* gifts) override {
    const auto& answer = *static_cast<const tagGMPKG_FULI_GIFT_DATA_ACK*>(gifts);
    // A good answer about another kind of gift isn't for this window. A failed one is let through
    // to Opens() whatever its kind.
    if (answer.m_nResult == 0 && answer.m_nKind != kLimitedGifts) return;
    m_oVecBought = answer.m_oVecGift;
    if (Opens(answer)) redraw();
  }

 private:
  // Built anew on each call from the table and the last list of purchases, so the count left and
  // the price follow each new answer.
  GiftOffer offer() const {
    const Word gift = Word(getParamNumber());
    return {gift, TimesBought(m_oVecBought, gift)};
  }
  // Such a gift is paid from the score of m_oYuanLiBag instead of diamonds. The picture, money()
  // and the check in buy() all go by this.
  bool isForYuanLi() const { return offer().row.ShowType == 4; }
  int64_t money() const {
    return isForYuanLi() ? player().m_oLeader.m_oYuanLiBag.m_nScore : player().m_nDiamond;
  }

  void AskForData() override { SendAndWait(tagGMPKG_FULI_GIFT_DATA_REQ{kLimitedGifts}); }

  void redraw() {
    const GiftOffer gift = offer();
    ShowGiftOffer(m_oRoot, gift);
    // Here a tap may tell what it is: the common dialog is free.
    ShowItem(m_oRoot["Panel_Icon_Shape_Item"], gift.row.Items.ItemID, gift.row.Items.Count);
    choose(m_nCount);
  }

  void choose(int count) {
    const GiftOffer gift = offer();
    // The stored count is at least 1, but what is shown never exceeds what is left. With none left
    // the label and the price are 0, and the slider is put at its full end.
    m_nCount = std::max(1, std::min(count, gift.left));
    ShowGiftCount(m_oRoot, gift, std::min(m_nCount, gift.left), gift.left);
    if (gift.left == 0) m_oRoot["Slider_Sold_Num"].Percent(100);
  }

  void buy() {
    const GiftOffer gift = offer();
    const int64_t price = gift.Price(std::min(m_nCount, gift.left));
    if (isForYuanLi() && money() < price) return Toast(4000522);
    if (!isForYuanLi() && !CheckDiamonds(price)) return;
    // There is no order when the gift's number doesn't fit into a byte; the dialog closes all the
    // same.
    if (const auto order = GiftOrder(kLimitedGifts, getParamNumber(), m_nCount)) SendAndWait(*order);
    home().PopTopDialog();
  }

  BoughtGifts m_oVecBought;
  int m_nCount = 1;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeWelfareBuyItemWnd() { return engine::make<WelfareBuyItemWnd>(); }
