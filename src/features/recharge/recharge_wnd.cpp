#include "features/recharge/recharge_wnd.h"

#include <algorithm>
#include <cmath>

#include "effects/primitives/tweens.h"
#include "engine/layout.h"
#include "features/common/asking_wnd.h"
#include "features/common/count_choice.h"
#include "features/common/prices.h"
#include "features/common/purchase.h"
#include "features/common/shortcuts.h"
#include "net/packets/recharge.h"
#include "platform/sdk_manager.h"
#include "tables/base_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_count.h"
#include "ui/motions.h"
#include "ui/text_colors.h"
#include "ui/ui_actions.h"

using namespace engine;

namespace {
using Product = CTblRecharge::CItem;
constexpr Byte kTimeCard = 2, kDiamondPack = 3;  // types
constexpr Byte kFirstDouble = 1, kFeatured = 2;  // labels
constexpr Word kResetItem = 5501, kRenewalDaysParam = 210;

std::vector<Product> productsOnSale() {
  std::vector<Product> products;
  for (const Product& product : g_oTblRecharge.Rows()) {
    if (product.Type == kTimeCard || product.Type == kDiamondPack) products.push_back(product);
  }
  return products;
}

bool isDoubled(const Product& product) {
  const auto* const record =
      tables::firstOf(player().m_oVecRcgRecord, &tagGMDT_RCG_RECORD::m_nRecharge, product.ID);
  return product.Label == kFirstDouble && (!record || record->m_nFirstState == 0);
}

Dword expiryOf(const Product& product) {
  const auto* const card =
      tables::firstOf(home().m_oRechargeBag.m_oVecTimeCard, &tagGMDT_RCG_TIMECARD::m_nRecharge, product.ID);
  return card ? card->m_nEndTime : 0;
}

std::string priceText(double price) {
  const double whole = std::trunc(price);
  return std::abs(price - whole) < 0.001 ? GetStr(2004011, int64_t(whole)) : GetStr(2004048, price);
}

void fillProduct(const Ui& row, const Ui& model, const Product& product) {
  const bool card = product.Type == kTimeCard, active = card && expiryOf(product) != 0;
  row["Panel_Icon_Shape_Item"]["Image_Icon_Png"].Image(Format("rechargeicon/%d.png", product.IconID));
  row["Label_List_Desc"].Text(product.Tip);
  row["Label_List_Price"].Show(!active).Text(priceText(product.MoneyCost));
  row["Label_List_Name"].Show(card).Text(product.Title);
  row["Image_Diamond"].Show(!card);
  row["AtlasLabel_Diamond_Num"].Show(!card).Text(product.Diamond);
  row["Label_Keliangqu_Text"].Show(active && model["Label_Keliangqu_Text"].IsShown());
  const Ui days = Still(row["Label_List_Explain"].Show(active));
  if (active) {
    const int left = int(player().GetLeftDayWithExpireTime(expiryOf(product)));
    Run(days, Eff::TextChangeAction::create(0.8f, left / 2, left, "", GetStr(2000060)));
  }
  const bool doubled = isDoubled(product);
  row["Image_Icon_Label"].Show(doubled || product.Label == kFeatured);
  row["Label_Icon_Label"].Text(GetStr(doubled ? 2000061 : 2000062));
  row["Image_First_Double"].Show(product.Label == kFeatured ? model["Image_First_Double"].IsShown()
                                                            : doubled);
}
}  // namespace

VipProgress::VipProgress() : level(player().m_nVipLevel), exp(home().m_oRechargeBag.m_nVipExp) {
  highest = level >= HighestVip();
  next = std::min<int>(level + 1, HighestVip());
  const auto* const row = g_oTblVipRight.Get(Byte(next));
  known = row;
  needed = row ? row->Recharge : 0;
}

void RechargeWnd::InitWnd(void*) {
  LoadJsonFile("Normal_Recharge_Root.json");
  BindCloseButton();
  FindWidgets({{"Panel_Recharge_Top", m_oTop}, {"Button_Duihuan", &RechargeWnd::ShowExchangeWnd}});
  m_oTop.Show()["Button_Tips_Confirm"].Tap([] { OpenDialog(kDialogVipRights); });
  m_oTop["recharge_reset_btn"].Tap([] {
    if (GetItemCountById(kResetItem) == 0) return Toast(1001107);
    OpenDialog(kDialogRechargeReset);
  });
  const auto row = loadLayout("Common_Buy_Diamond_List.json");
  m_oProductModel = row.get();
  m_oProducts.Bind(m_oRoot["Panel_Recharge_Bottom"]["ScrollView_Gift_List"], m_oProductModel);
  Listen(this, "NC_SYSTEM_RCG_RESET", &RechargeWnd::Redraw);
  Listen(this, "NC_SYSTEM_RCG_BAG", &RechargeWnd::OnBag);
  SafeUpdateWnd(false);
}

void RechargeWnd::SafeUpdateWnd(bool animate) {
  m_bAnimate = animate;
  if (m_bBagReceived && home().m_oRechargeBag.m_nVipExp == player().m_nVipExp) return Redraw();
  m_bOffersExchange = true;
  AskAgain();
}

void RechargeWnd::AskAgain() { SendAndWait(tagGMPKG_RCG_BAG_REQ()); }

void RechargeWnd::OnBag(const tagGMPKG_RCG_BAG_ACK& answer) {
  for (const auto& rebate : answer.m_oRechargeBag.m_oRebateBag.m_oVecHuiKui)
    player().UpdateRewardBagMyself(rebate);
  const bool offers = std::exchange(m_bOffersExchange, false) && home().GetTopDialog() == this;
  if (offers && player().m_nVoucher > 0) ShowExchangeWnd();
  Redraw();
}

void RechargeWnd::Redraw() {
  m_bBagReceived = true;
  UpdateTitleUIMessage();
  ShowVouchers();
  ShowDaimondLayout();
}

// --- The top panel ---

void RechargeWnd::UpdateTitleUIMessage() {
  const VipProgress vip;
  const Ui growing = m_oTop["Panel_Vip_Growing"].Show(!vip.highest);
  m_oTop["Panel_Vip_Max"].Show(vip.highest);
  m_oTop["Image_vip_Bg"]["AtlasLabel_Vip_Level"].Text(vip.level);
  m_oTop["Image_Vip_Name"]["AtlasLabel_Vip_Level"].Text(vip.level + 1);
  growing["AtlasLabel_Vip_Level"].Text(vip.next);
  m_oRoot["Label_Recharge_Num"].Text(GetStr(1001106, "255,241,0", kWhiteText, GetItemCountById(kResetItem)));
  if (m_nShownLevel < 0) {
    m_nShownLevel = vip.level;
    m_nShownExp = vip.exp;
  }
  if (vip.known) {
    growing["AtlasLabel_Diamond_Num"].Text(std::max<int64_t>(vip.needed - vip.exp, 0));
    ShowProgress(vip.level - m_nShownLevel);
  }
  m_nShownLevel = vip.level;
  m_nShownExp = vip.exp;
}

void RechargeWnd::ShowProgress(int levelsGained) {
  const VipProgress vip;
  const Ui bar = Still(m_oTop["ProgressBar_Vip_Level"]), text = Still(m_oTop["AtlasLabel_Process"]);
  const float percent = PercentOf(vip.exp, vip.needed);
  const float shown = bar.As<LoadingBar>() ? bar.As<LoadingBar>()->getPercent() : 0;
  text.Text("%d/%d", vip.exp, vip.needed);
  if (!m_bAnimate) {
    bar.Percent(percent);
  } else if (vip.highest && vip.exp >= vip.needed) {
    bar.Percent(100);
    Run(text, Eff::EasyCtrlAction::create(0.3f, [text, vip, from = m_nShownExp](float share) {
          text.Text("%d/%d", from + int64_t(std::ceil(double(share) * double(vip.exp - from))), vip.needed);
        }));
  } else if (vip.highest || levelsGained <= 0) {
    Run(bar, Eff::LoadingBarAction::create(vip.highest ? 0.3f : 0.4f, shown, percent));
  } else {
    Actions fills;
    for (int level = 1; level <= levelsGained; ++level) {
      fills.push_back(Eff::LoadingBarAction::create(0.4f / float(levelsGained + 1), 0,
                                                    level < levelsGained ? 100 : percent));
    }
    Run(bar, sequence(fills));
  }
}

// --- Products ---

void RechargeWnd::ShowDaimondLayout() {
  const std::vector<Product> products = productsOnSale();
  m_oProducts.Show(products.size(), [&](const Ui& row, size_t index) {
    fillProduct(row, m_oProductModel, products[index]);
    const Ui button = row["Button_Buy"];
    button.Tap([this, button, product = products[index]] {
      RunButtonTouchEndAction(Still(button).Get());
      TouchBuyButton(product);
    });
  });
}

// The two cards can be renewed only shortly before they run out.
void RechargeWnd::TouchBuyButton(const Product& product) {
  const auto renewalDays = Dword(GetParamInt32(kRenewalDaysParam));
  if ((product.ID == 1 || product.ID == 2) &&
      player().GetLeftDayWithExpireTime(expiryOf(product)) > renewalDays) {
    return Toast(product.ID == 1 ? 2000056 : 2000057, renewalDays);
  }
  const auto purchase = [id = product.ID] { PurchaseProduct(id); };
  if (!SDKManager::isGuestLogin()) return purchase();
  CommonWnd::ShowMessage({.text = GetStr(2000058),
                          .onConfirm = [purchase] { KXJniHelper::touristsLogin(purchase); },
                          .confirmCaption = GetStr(2000059)});
}

// --- Vouchers ---

void RechargeWnd::ShowVouchers() {
  m_oRoot["Label_4"].Text(player().m_nVoucher);
  m_oRoot["Button_Duihuan"].Show(player().m_nVoucher > 0);
}

void RechargeWnd::ShowExchangeWnd() {
  const Ui layout = CommonWnd::ShowLayout("Normal_Recharge_Duihuan.json");
  const Int held = player().m_nVoucher;
  layout["Panel_Slod_out_Bg"]["AtlasLabel_Diamond_Number"].Text(held);
  const auto show = [income = layout["Panel_Slod_Income_Bg"]["AtlasLabel_Diamond_Number"]](int64_t count) {
    income.Text(count);
  };
  const auto count =
      ChooseCount(layout, {.most = held, .start = held, .show = show, .slider = CountChoice::Snaps});
  if (held <= 0) layout["Slider_Sold_Num"].Percent(100);
  layout["Button_Tips_Confirm"].Tap(guarded(this, [this, count] {
    if (player().m_nVoucher <= 0) return Toast(4000341);
    Ask(this, tagGMPKG_VOUCHER_EXCHANGE_REQ{Int(*count)},
        [this](const tagGMPKG_VOUCHER_EXCHANGE_ACK&) { ShowVouchers(); });
    CommonWnd::Get()->setEnabled(false);
  }));
}

// --- The reset of the first purchases ---

void RechargeWnd::RechargeResetWnd::InitWnd(void*) {
  LoadJsonFile("Normal_Recharge_Reset_Tips.json");
  for (const char* name : {"Button_Tips_Close", "Button_Tips_Cancel"}) CloseOnTap(m_oRoot[name]);
  const bool doubleLeft = std::ranges::any_of(productsOnSale(), isDoubled);
  m_oRoot["Label_Reset_Tips"].Text(
      doubleLeft ? GetStr(1001101, kLabelText)
                 : GetStr(1001104, kLabelText, kWhiteText, GetItemCountById(kResetItem), kLabelText));
  m_oRoot["Label_Reset_Tips2"].Text(GetStr(doubleLeft ? 1001102 : 1001105, kLabelText));
  m_oRoot["Button_Tips_Confirm"].Text(GetStr(doubleLeft ? 1001100 : 1001103)).Tap([] {
    if (home().PopTopSpecifyDialog(kDialogRechargeReset)) Send(tagGMPKG_RCG_RESET_FIRST_REQ());
  });
}

RefPtr<UIBaseWnd> makeRechargeWnd() { return make<RechargeWnd>(); }
RefPtr<UIBaseWnd> makeRechargeResetWnd() { return make<RechargeWnd::RechargeResetWnd>(); }
