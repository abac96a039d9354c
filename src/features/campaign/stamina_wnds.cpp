// Stamina for diamonds, so many times a day: the campaign's and the hero campaign's.
#include <algorithm>

#include "engine/director.h"
#include "engine/sound.h"
#include "features/campaign/hero_campaign_data.h"
#include "features/common/copies.h"
#include "features/common/prices.h"
#include "features/common/tabs.h"
#include "features/common/window_words.h"
#include "net/packets/recharge.h"
#include "platform/sdk_manager.h"
#include "tables/picks.h"
#include "tables/shop_tables.h"
#include "ui/motions.h"

using namespace engine;

namespace {

// The day's purchases.
struct Purchases {
  // The counts differ between the two windows, as may the texts. A caller that gives just the
  // counts gets the usual texts.
  int made = 0, allowed = 0;
  uint32_t leftText = 1000209, higherVipText = 105;

  bool IsLeft() const { return made < allowed; }
  Byte GetShown() const {
    // After 2 of 3 it is the third, after 3 of 3 still the third, so the price of the last stays
    // on show. With none allowed and none made it is 1, as the prices count from there.
    return Byte(IsLeft() || made == 0 ? made + 1 : made);
  }  // the next, or the last one made

  void Show(const Ui& madeLabel, const Ui& leftLabel) const {
    madeLabel.Text(GetStr(1000208, made));
    leftLabel.Text(IsLeft() ? GetStr(leftText, allowed - made) : GetStr(1000229));
  }

  // Whether the next can be paid; else the player is told why not.
  bool Require(const auto* price, Byte highestVip) const {
    // Below the highest VIP level the player is pointed to a higher one; at the top the answer is
    // that today's are used up.
    if (!IsLeft()) Toast(player().m_nVipLevel < highestVip ? higherVipText : 1000229);
    // The diamonds are checked last, so a player without purchases left hears of that alone. A
    // missing price refuses without a message.
    return IsLeft() && price && CheckDiamonds(price->DiamondCost);
  }
};

// Its second page sells back the stamina that was missed while the bar was full.
class BuyspWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;

 private:
  // The values go into the request as they are, so they must keep these numbers.
  enum Price : Byte { kGold = 1, kDiamonds = 2 };
  static const CTblSpVip::CItem* GetRights() { return g_oTblSpVip.Get(player().m_nVipLevel); }
  static Purchases GetPurchases() {
    // A VIP level without a row allows no purchase.
    return {player().m_oStaminaBag.m_nBought, GetRights() ? GetRights()->BuySpTimes : 0};
  }
  void ShowPage(bool recovery);
  void ShowMissed();
  void setPowerPercent(int64_t percent);
  void handleBuyButtonTouched();
  void Recover(Price price);
  void handleHelpButtonTouched();

  Tabs m_oTabs;
};

void BuyspWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Physical_Power.json");
  FindWidgets({{"Button_Tips_Confirm", &BuyspWnd::handleBuyButtonTouched},
               {"Button_Physical_Power_Find", &BuyspWnd::handleHelpButtonTouched},
               {"Panel_Power_Find_Content", Ui::Hidden}});
  for (const char* name : {"Button_Tips_Cancel", "Button_Tips_Close"}) m_oRoot[name].Tap(CloseTopDialog);
  m_oRoot["Button_Tips_ConfirmGold"].Tap(guarded(this, [this] { Recover(kGold); }));
  m_oRoot["Button_Tips_ConfirmDiamond"].Tap(guarded(this, [this] { Recover(kDiamonds); }));
  m_oTabs.HearEveryTap();
  m_oTabs.Bind(this, {m_oRoot["CheckBox_Physical_Purchase"], m_oRoot["CheckBox_Physical_Power_Find"]},
               [this](int tab) {
                 sound().playEffect("audio/effect/qiehuanyeqian.mp3");
                 ShowPage(tab == 1);
               });
  ShowPage(false);
  // The window looks at the player's data about six times a second instead of waiting for a
  // notice. Missed stamina and the counts after a purchase thus appear without further calls.
  every(0.16f, [this](float) { UpdateWnd(); });
}

// The layout's names for the two pages are crossed.
void BuyspWnd::ShowPage(bool recovery) {
  m_oRoot["Panel_Physical_Power_Main"].Show(!recovery);
  m_oRoot["Panel_Physical_Purchase_Main"].Show(recovery);
}

void BuyspWnd::UpdateWnd() {
  const Purchases purchases = GetPurchases();
  purchases.Show(m_oRoot["Label_Jinriyigoumai_Text"], m_oRoot["Label_Haikeyigoumai_Text"]);
  // The same number picks the row here and in handleBuyButtonTouched, so the price on show is the
  // one checked against the diamonds.
  const auto* const price = g_oTblSpBuy.Get(purchases.GetShown());
  m_oRoot["AtlasLabel_Physical_Power_Number"].Text(price ? price->GetSp : 0);
  m_oRoot["AtlasLabel_Diamond_Number"].Text(price ? price->DiamondCost : 0);
  ShowMissed();
}

void BuyspWnd::ShowMissed() {
  const Word missed = player().m_oStaminaBag.m_nMissedStamina,
             most = GetRights() ? GetRights()->SpGetBack : 0;
  // The table is keyed by the very amount missed. With nothing missed, or no row for that amount,
  // an empty offer fills the labels.
  const auto* const row = missed > 0 ? g_oTblSpGetBack.Get(missed) : nullptr;
  const CTblSpGetBack::CItem offer = row ? *row : CTblSpGetBack::CItem();
  m_oRoot["Label_Physical_Power_Number"].Text("%d/%d", missed, most);
  FindByTag(m_oRoot, 1000214272).Text(offer.GoldGet);
  m_oRoot["AtlasLabel_Gold_Number"].Text(offer.GoldCost);
  FindByTag(m_oRoot, 1000214275).Text(offer.DiamondGet);
  FindByTag(m_oRoot, 1000214283).Text(offer.DiamondCost);
  setPowerPercent(tables::percentOf(missed, most));
}

// The bar fills from the right, and its first 7% lie under the marker.
void BuyspWnd::setPowerPercent(int64_t percent) {
  // 0 percent is drawn as 7 and 50 as 57; from 93 on the bar is full.
  const float shown = std::min(float(percent + 7), 100.f);
  const Ui bar = m_oRoot["ProgressBar_Physical_Power"].Percent(shown);
  // The marker sits at the bar's left edge of filling. On a bar 200 wide, 57 percent puts it at
  // 0.43 * 200 = 86, and a full bar at 0.
  Place(bar["Image_Physical_Power_Top"], {(1 - shown / 100) * SizeOf(bar).width, SizeOf(bar).height / 2 + 1});
}

void BuyspWnd::handleBuyButtonTouched() {
  // While an earlier purchase is still being settled a further tap is ignored, so a double tap
  // does not buy twice.
  if (IsSettling(GMPKG_SP_BUY_REQ)) return;
  const Purchases purchases = GetPurchases();
  // The last row is taken as the highest VIP level, so the table must be in rising order. An empty
  // table gives 0, and then no higher level is promised.
  const auto levels = g_oTblSpVip.Rows();
  if (!purchases.Require(g_oTblSpBuy.Get(purchases.GetShown()), levels.empty() ? Byte(0) : levels.back().Vip))
    return;
  // Success brings just a message here; the labels follow with the timer from InitWnd.
  Ask(this, tagGMPKG_SP_BUY_REQ(), [](const tagGMPKG_SP_BUY_ACK& answer) {
    if (answer.m_nResult == 0) Toast(1000230);
  });
}

void BuyspWnd::Recover(Price price) {
  if (price == kGold && player().m_oStaminaBag.m_nMissedStamina == 0) return Toast(1000293);
  // The amount is not sent, merely the way of paying. After success the window closes, while a
  // failure leaves it open for another try.
  Ask(this, tagGMPKG_SP_GETBACK_REQ{price}, [](const tagGMPKG_SP_GETBACK_ACK& answer) {
    if (answer.m_nResult != 0) return;
    Toast(1000230);
    home().CloseDialog(kDialogBuySp);
  });
}

// Until the next touch, wherever that is.
void BuyspWnd::handleHelpButtonTouched() {
  const Ui help = m_oRoot["Panel_Power_Find_Content"].Show();
  // An unseen sheet as large as the screen lies above the page and takes the next touch, so that
  // touch closes the help instead of pressing a button beneath.
  const auto screen = make<Layout>();
  screen->setContentSize(director().getDesignSize());
  screen->setAnchor(0.5f, 0.5f);
  screen->setTouchEnabled(true);
  screen->onTouch([help](Widget* self, TouchPhase) {
    help.Hide();
    // This comes last, because removing the sheet may destroy it together with this handler and
    // the `help` it holds.
    self->remove();
  });
  add(screen, 1);
}

class HeroCampBuySPWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override {
    UIBaseWnd::InitWnd(param);
    LoadJsonFile("Battle_Elite_Buy.json");
    for (const char* name : {"Button_Tips_Cancel", "Button_Tips_Close"}) m_oRoot[name].Tap(CloseTopDialog);
    m_oRoot["Button_Tips_Confirm"].Tap(OnBuySpClick);
    // This window has no timer, so the notice is what brings its counts up to date.
    Listen(this, HeroCampaignData::kChanged, &HeroCampBuySPWnd::UpdateWnd);
  }

  void UpdateWnd() override {
    const Purchases purchases = GetPurchases();
    purchases.Show(m_oRoot["Label_Buy_Time"], m_oRoot["Label_Buy_Tips1"]);
    const auto* const price = g_oTblHeroSpBuy.Get(purchases.GetShown());
    m_oRoot["Label_Player_Name"].Text(price ? price->GetSp : 0);
    m_oRoot["AtlasLabel_Money_Num"].Text(price ? price->DiamondCost : 0);
  }

 private:
  static Purchases GetPurchases() {
    const auto* const rights = g_oTblVipRight.Get(player().m_nVipLevel);
    const int made = HeroCampaignData::GetInstance()->getSPBuyCount(),
              allowed = rights ? rights->HeroSpBuy : 0;
    // The sandbox has its own texts for the purchases left and for the hint at a higher VIP level,
    // in the order of the fields.
    if (SDKManager::isSandBox()) return {made, allowed, 1000411, 2004012};
    return {made, allowed};
  }

  // The answer's handler closes the window.
  static void OnBuySpClick() {
    // Counted anew at the tap, so the check goes by the present state and not by what the labels
    // last showed.
    const Purchases purchases = GetPurchases();
    if (purchases.Require(g_oTblHeroSpBuy.Get(purchases.GetShown()), HighestVip()))
      SendAndWait(tagGMPKG_HEROCAMP_BUYSP_REQ());
  }
};

}  // namespace

RefPtr<UIBaseWnd> makeBuyspWnd() { return make<BuyspWnd>(); }
RefPtr<UIBaseWnd> makeHeroCampBuySPWnd() { return make<HeroCampBuySPWnd>(); }
