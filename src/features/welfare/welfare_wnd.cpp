// The welfare window: a shop, limited gift packs and those for VIP players.
#include <algorithm>
#include <cmath>

#include "features/common/asking_wnd.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/welfare/gift_chooser.h"
#include "features/welfare/welfare_shop.h"
#include "net/packets/welfare.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/message_wnd.h"

namespace {
enum Page { kShop, kLimited, kVip };  // the window is opened with one more

void showGift(const Ui& row, const auto& gift, int64_t price, double discount) {
  row["Label_Gift_Name"].Text(gift.Name);
  row["Label_Gift_Introduce"].Text(gift.Desc);
  row["AtlasLabel_Special_Price_Num"].Text(price);
  ShowItem(row["Panel_Icon_Shape_Item"], gift.Items.ItemID, gift.Items.Count);
  row["Image_Shop_Discount"].Show(discount != 0);
  row["Label_Shop_Discount_Text"].Text(
      GetStr(discount == std::floor(discount) ? 4000142 : 4000141, discount));
}

class WelFareWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_Welfare_Root.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    m_oTabs.Bind(this,
                 {m_oRoot["CheckBox_Limit_Gift"], m_oRoot["CheckBox_Vip_Gift"], m_oRoot["CheckBox_ShopList"]},
                 [this](int page) { onTab(page); });
    for (const Page page : {kShop, kLimited, kVip}) RedPointOf(m_oTabs[page]).Hide();
    m_oGifts.Bind(m_oRoot["ScrollView_Gift_List"], m_oRoot["Panel_Gift_List1"]);
    m_poShop = engine::make<WelfareShop>(m_oRoot);
    m_poShop->pause();
    add(m_poShop);
  }

  void RequestData(std::function<void()> show) override {
    if (getParamNumber() != 0) {
      m_oTabs.Select(std::clamp<int>(getParamNumber() - 1, kShop, kVip));
      m_oGifts.Clear();
    }
    AskingWnd::RequestData(std::move(show));
  }

  void ReceiveData(void* gifts) override {
    const auto& answer = *static_cast<const tagGMPKG_FULI_GIFT_DATA_ACK*>(gifts);
    if (answer.m_nResult == 0 && answer.m_nKind != kind()) return;
    if (Opens(answer)) showGifts(answer.m_oVecGift);
  }

  void UpdateWnd() override {
    m_oTabs[kVip].Gray(!CheckSystemOpen(kSystemVipWelfare));
    if (m_oGifts.size() == 0) return showPage();
    showGifts(m_oVecBought);
  }

  void Enter(bool opened) override {
    m_poShop->resume();
    if (!opened) m_poShop->Redraw();  // while it was covered, the handler passed it over
  }
  void Leave(bool) override { m_poShop->pause(); }  // its clock is that of other stores, too
  void OnUpdateDayPassNTF() override { AskForData(); }
  void UpdateStoreWnd() override { m_poShop->Redraw(); }
  void AskAgain() override {
    AskingWnd::AskAgain();
    if (m_oTabs.Current() == kShop) m_poShop->Show(true);
  }

 private:
  GiftKind kind() const { return m_oTabs.Current() == kVip ? kVipGifts : kLimitedGifts; }
  void AskForData() override { SendAndWait(tagGMPKG_FULI_GIFT_DATA_REQ{kind()}); }

  void onTab(int page) {
    if (std::string reason; page == kVip && !CheckSystemOpen(kSystemVipWelfare, &reason)) {
      m_oTabs.Select(m_oTabs.Previous());
      return GlobalLogicData::GetInstance()->getMessageWnd()->PushFloatMessage(reason);
    }
    PlayTabSound();
    showPage();
    if (page != kShop) AskForData();
  }

  void showPage() {
    const int page = m_oTabs.Current();
    m_oRoot["Label_Refresh_Tips"].Show(page == kVip);
    m_oGifts.Clear();
    m_oGifts.View().Show(page != kShop);
    m_poShop->Show(page == kShop);
  }

  // --- The lists ---

  void showGifts(const BoughtGifts& bought) {
    m_oVecBought = bought;
    if (m_oTabs.Current() == kLimited) normalStateUpdate();
    if (m_oTabs.Current() == kVip) vipStateUpdate();
  }

  void normalStateUpdate() {
    std::vector<Word> gifts;
    for (const auto& gift : g_oTblFuLiGiftLimit.Rows()) {
      if (gift.ShowType == 1 && gift.Level <= player().m_nLevel) gifts.push_back(gift.ID);
    }
    m_oGifts.Show(gifts.size(), [&](const Ui& row, size_t index) {
      fillLimited(row, {gifts[index], TimesBought(m_oVecBought, gifts[index])});
    });
  }

  void fillLimited(const Ui& row, const GiftOffer& offer) {
    showGift(row, offer.row, offer.Price(1), offer.Discount());
    row["Button_Tips_Confirm"].Show(offer.listed > 0).Tap([this, offer] { showChooseBuyCountView(offer); });
    row["Label_Purchase_Num"].Show(offer.listed == 0);
    row["Label_Vip_Number"].Text(GetStr(2000095, offer.listed));
    row["Label_Gift_Special_Price"].Text(GetStr(2000096));
    for (const char* name : {"Label_Gift_Original_Price", "Image_Original_Price_Diamond",
                             "AtlasLabel_Original_Price_Num", "Image_Treasure_Wire"})
      row[name].Hide();
  }

  // The player sees two levels ahead.
  void vipStateUpdate() {
    std::vector<const CTblFuLiGiftVIP::CItem*> gifts;
    for (const auto& gift : g_oTblFuLiGiftVIP.Rows()) {
      if (gift.Level <= player().m_nVipLevel + 2 && TimesBought(m_oVecBought, gift.ID) == 0)
        gifts.push_back(&gift);
    }
    m_oGifts.Show(gifts.size(), [&](const Ui& row, size_t index) { fillVip(row, *gifts[index]); });
  }

  void fillVip(const Ui& row, const CTblFuLiGiftVIP::CItem& gift) {
    showGift(row, gift, gift.Cost, gift.Price ? 10.0 * gift.Cost / gift.Price : 0);
    row["Label_Vip_Number"].Text(GetStr(2000097, gift.Level));
    row["AtlasLabel_Original_Price_Num"].Text(gift.Price);
    row["Image_Shop_Purchased"].Hide();
    row["Image_Treasure_Wire"].Show();
    row["Button_Tips_Confirm"].Tap([this, gift] {
      if (IsSettling(GMPKG_FULI_GIFT_BUY_REQ)) return;  // it has moved under the finger
      if (player().m_nVipLevel < gift.Level) return SHOW_VIP_MESSAGE();
      if (CheckDiamonds(gift.Cost)) buy(kVipGifts, gift.ID, 1);
    });
  }

  // --- Buying ---

  void showChooseBuyCountView(const GiftOffer& offer) {
    if (!CheckDiamonds(offer.Price(1))) return;
    const Ui layout = CommonWnd::ShowLayout(kGiftChooserFile);
    const int most = offer.Affordable(player().m_nDiamond);
    const auto choose = [this, layout, offer, most](int count) {
      if (count > m_nCount && m_nCount == most && most < offer.left)
        Toast(1000400);  // more diamonds would buy more
      m_nCount = std::min(std::max(1, count), most);
      ShowGiftCount(layout, offer, m_nCount, most);
    };
    ShowGiftOffer(layout, offer);
    choose(m_nCount = 1);
    layout["Slider_Sold_Num"].Touchable(false);
    layout["Button_Tips_Confirm"].Tap(engine::guarded(this, [this, offer] {
      CommonWnd::Get()->setEnabled(false);
      if (m_nCount == 0) return Toast(4000174);
      if (CheckDiamonds(offer.Price(m_nCount))) buy(kLimitedGifts, offer.row.ID, m_nCount);
    }));
    layout["Button_Sold_Minus"].Tap(engine::guarded(this, [this, choose] { choose(m_nCount - 1); }));
    layout["Button_Sold_Add"].Tap(engine::guarded(this, [this, choose] { choose(m_nCount + 1); }));
    layout["Button_Sold_Max"].Tap(engine::guarded(this, [choose, most] { choose(most + 1); }));
  }

  void buy(GiftKind kind, Word gift, int count) {
    const auto order = GiftOrder(kind, gift, count);
    if (!order) return;
    Ask(this, *order, [this](const tagGMPKG_FULI_GIFT_BUY_ACK& answer) {
      if (answer.m_nResult != 0) return Toast(4000273, answer.m_nResult);
      ShowGiftGain(answer.m_oVecItem);
      showGifts(answer.m_oVecGift);
    });
  }

  Tabs m_oTabs;
  RowList m_oGifts;
  engine::RefPtr<WelfareShop> m_poShop;
  BoughtGifts m_oVecBought;
  int m_nCount = 1;  // in the chooser
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeWelFareWnd() { return engine::make<WelFareWnd>(); }
