// Gift packs for purple diamonds, and the exchange of diamonds for those.
#include <algorithm>
#include <memory>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/common/asking_wnd.h"
#include "features/common/count_choice.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/store/goods.h"
#include "features/welfare/gift_offer.h"
#include "net/packets/mode_stores.h"
#include "tables/picks.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"

namespace {
using Gift = CTblZiZuanGiftLimit::CItem;
constexpr Byte kExchangeVip = 5;
constexpr Int kTooFewZiZuan = 1651, kTooFewDiamonds = 1690;
constexpr uint32_t kShortText = 1000212;

int64_t ziZuan() { return Int(GetItemCountById(kItemZiZuan)); }

// Of so many purchases after those made.
int64_t GetBuyCostCount(const Gift& gift, int64_t made, int64_t count) {
  int64_t total = 0;
  for (int64_t number = made + 1; number <= made + count; ++number) {
    if (const auto* step = tables::lastReached(gift.Cost, &tagSTblFuLiGiftCost::Times, number))
      total += step->Cost;
  }
  return total;
}

int vipBonus(const Gift& gift) {
  const auto* const bonus =
      tables::firstOf(gift.VIPLimit, &tagSTblFuLiGiftVIPLimit::VIP, player().m_nVipLevel);
  return bonus ? bonus->Count : 0;
}

class ZiZuanWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_StoreDiamond_Root.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    FindWidgets(
        {{"AtlasLabel_Diamond_Number", m_oBalance}, {"Button_Tip_Close_0", &ZiZuanWnd::showExchangeZiZuan}});
    m_oList.Bind(m_oRoot["ScrollView_Gift_List"], m_oRoot["Panel_Gift_List1"]);
  }
  void Enter(bool opened) override {
    if (!opened) AskForData();
  }
  void ReceiveData(void* record) override {
    const auto& answer = *static_cast<tagGMPKG_ZIZUAN_GIFT_DATA_ACK*>(record);
    if (!Opens(answer)) return;
    m_oVecBought = answer.m_oVecGift;
    m_oVecGift.clear();
    for (const Gift& gift : g_oTblZiZuanGiftLimit.Rows()) {
      if (gift.ShowType == 1 && gift.Level <= player().m_nLevel) m_oVecGift.push_back(gift);
    }
    m_oList.Show(m_oVecGift.size(), [](const Ui&, size_t) {});
    stateUpdate();
  }

 private:
  void AskForData() override { SendAndWait(tagGMPKG_ZIZUAN_GIFT_DATA_REQ()); }

  int64_t BoughtOf(const Gift& gift) const {
    const auto* const bought = tables::firstOf(m_oVecBought, &tagGMDT_ZIZUAN_GIFT::m_nGift, gift.ID);
    return bought ? Dword(bought->m_nBought) : 0;
  }

  void stateUpdate() {
    m_oBalance.Text(ziZuan());
    for (size_t i = 0; i < m_oVecGift.size(); ++i) FillRow(m_oList[i], m_oVecGift[i]);
  }

  void FillRow(const Ui& row, const Gift& gift) {
    const int64_t left = gift.Limit + vipBonus(gift) - BoughtOf(gift);
    ShowItem(row["Panel_Icon_Shape_Item"], gift.Items.ItemID, gift.Items.Count);
    row["Label_Gift_Name"].Text(gift.Name);
    row["Label_Gift_Introduce"].Text(gift.Desc);
    row["AtlasLabel_Special_Price_Num"].Text(GetBuyCostCount(gift, BoughtOf(gift), 1));
    row["Label_Vip_Number"].Text(GetStr(1000506, left));
    row["Label_Purchase_Num"].Show(left < 1);
    row["Button_Tips_Confirm"].Show(left >= 1).Tap([this, gift] { showChooseBuyCountView(gift); });
  }

  // --- Buying ---

  void showChooseBuyCountView(const Gift& gift) {
    const int64_t made = BoughtOf(gift),
                  left = gift.Limit + (player().m_nVipLevel ? vipBonus(gift) : 0) - made,
                  affordable = Affordable(ziZuan(), gift.Cost.empty() ? 0 : gift.Cost.front().Cost),
                  most = std::min(affordable, left);
    const auto count = std::make_shared<int64_t>();
    const Ui layout = CommonWnd::Get()->ShowCommonLayoutFromJsonFile(
        "Normal_StoreDiamond_Buy.json", engine::guarded(this, [this, gift, count] { Buy(gift, *count); }));
    const auto choose = [=](int64_t wanted) {
      *count = wanted;
      layout["Label_Sold_Num"].Text(wanted);
      layout["AtlasLabel_Diamond_Number"].Text(GetBuyCostCount(gift, made, wanted));
    };
    const auto raise = [=](int64_t wanted) {
      if (*count < most) return choose(wanted);
      if (affordable < left) Toast(kShortText);
    };
    layout["Button_Sold_Minus"].Tap([=] { choose(*count - (*count > 1)); });
    layout["Button_Sold_Add"].Tap([=] { raise(*count + 1); });
    layout["Button_Sold_Max"].Tap([=] { raise(most); });
    layout["Label_Today_Text1"].Text(GetStr(2003669, left));
    layout["Label_Icon_Name"].Text(gift.Name);
    layout["Image_Diamond"].Image("nebula/icon_Green_diamond.png");
    ShowPlainItem(layout["Panel_Icon_Shape_Item"], gift.Items.ItemID, gift.Items.Count);
    choose(std::min<int64_t>(affordable, 1));
  }

  void Buy(const Gift& gift, int64_t count) {
    if (GetBuyCostCount(gift, BoughtOf(gift), count) > ziZuan()) return Toast(kShortText);
    if (count == 0) return Toast(4000178);
    if (!CanBeOrdered(gift.ID)) return;
    const tagGMPKG_ZIZUAN_GIFT_BUY_REQ request{Byte(gift.ID), Int(count)};
    Ask(this, request, [this](const tagGMPKG_ZIZUAN_GIFT_BUY_ACK& answer) {
      if (answer.m_nResult == kTooFewZiZuan) return Confirm(GetStr(1000540), [] { Toast(kShortText); });
      if (answer.m_nResult != 0) return Toast(4000273, answer.m_nResult);
      m_oVecBought = answer.m_oVecGift;
      ShowGain(answer.m_oVecItem);
    });
  }

  void ShowGain(const ItemCounts& gained) {
    ItemGotView::ShowWithItems(gained);
    stateUpdate();
  }

  // --- A diamond buys a purple one ---

  void showExchangeZiZuan() {
    if (player().m_nVipLevel < kExchangeVip) return Toast(4000177);
    const Ui layout = CommonWnd::ShowLayout("Normal_Red_Exchange.json");
    ShowPlainItem(layout["Panel_Icon_Shape_Equip"], kItemZiZuan);
    layout["Label_Icon_Name"].Text(GetStr(2003903));
    layout["Label_Icon_Type"].Text(AutoUnitScale(ziZuan()));
    const auto show = [layout](int64_t count) {
      layout["Label_Sold_Num"].Text(AutoUnitScale(count));
      layout["Panel_Slod_Price"]["Label_Sold_Num"].Text(AutoUnitScale(count));
    };
    const auto count = ChooseCount(layout, {.most = player().m_nDiamond, .least = 0, .show = show});
    layout["Button_Tips_Confirm"].Tap(engine::guarded(this, [this, count] { Exchange(Int(*count)); }));
  }

  void Exchange(Int count) {
    if (count < 1) return Toast(4000024);
    CommonWnd::Get()->setEnabled(false);
    if (!CheckDiamonds(count)) return;
    Ask(this, tagGMPKG_ZIZUAN_EXCHANGE_REQ{count}, [this, count](const tagGMPKG_ZIZUAN_EXCHANGE_ACK& answer) {
      if (answer.m_nResult == kTooFewDiamonds) return Confirm(GetStr(1000475), OpenRechargeDialog);
      if (Accepted(answer)) ShowGain({{kItemZiZuan, count}});
    });
  }

  std::vector<Gift> m_oVecGift;
  std::vector<tagGMDT_ZIZUAN_GIFT> m_oVecBought;
  Ui m_oBalance;
  RowList m_oList;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeZiZuanWnd() { return engine::make<ZiZuanWnd>(); }
