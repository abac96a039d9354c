// Dark hunting's store buys and sells the items of its own bag for dark points.
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/dark/dark_hunting_data.h"
#include "features/store/goods.h"
#include "net/packets/dark.h"

#include "tables/item_tables.h"
#include "tables/picks.h"
#include "tables/rival_tables.h"
#include "ui/item_object.h"

namespace {
tagGMDT_DARK_BAG& darkBag() { return player().m_oLeader.m_oDarkBag; }

void fillRow(const Ui& row, const tagGMDT_ITEM_COUNT& item, uint32_t price, std::function<void()> onTap) {
  const auto* const facts = g_oTblItem.Get(item.m_nItem);
  ItemObject* const icon = ShowItem(row["Panel_Icon_Shape_Item"], item.m_nItem);
  if (icon && item.m_nCount) icon->UpdateItemCount(std::to_string(item.m_nCount));  // a 1, too
  row["Label_Gift_Name"].Text(ItemName(item.m_nItem));
  row["Label_Gift_Introduce"].Text(facts ? facts->ItemDesc : "");
  row["AtlasLabel_Price_Num"].Text(price);
  row["Button_Tips_Confirm"].Tap(std::move(onTap));
}

class DarkHuntingStore : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    DarkHuntingData::GetInstance();  // it asks for the bag after a lost line, once it is there
    LoadJsonFile("Normal_Hunting_Store.json");
    FindWidgets({{"AtlasLabel_Num", m_oPoints}, {"Button_Tip_Close", &DarkHuntingStore::OnClose}});
    m_oTabs.Bind(this, {m_oRoot["CheckBox_Limit_Gift"], m_oRoot["CheckBox_Vip_Gift"]},
                 [this](int) { UpdateWnd(); });
    const Ui buying = m_oRoot["ScrollView_Duihuan_List"], selling = m_oRoot["ScrollView_Duihuan_fenjie"];
    m_oBuying.Bind(buying, buying["Panel_Gift_List1"]);
    m_oSelling.Bind(selling, selling["Panel_Gift_List1"]);
    const auto goods = g_oTblDarkStore.Rows();
    m_oBuying.Show(goods.size(), [&](const Ui& row, size_t index) {
      const Word item = goods[index].ItemID;
      fillRow(row, {item, 0}, goods[index].BuyDarkPoint, [this, item] { Buy(item); });
    });
  }

  void UpdateWnd() override {
    m_oPoints.Text(darkBag().m_nPoint);
    const bool selling = m_oTabs.Current() == 1;
    m_oRoot["ScrollView_Duihuan_List"].Show(!selling);
    m_oRoot["ScrollView_Duihuan_fenjie"].Show(selling);
    if (selling) updateSellLayout();
  }

 private:
  void updateSellLayout() {
    ItemCounts items = darkBag().m_oVecDarkItems;
    std::erase_if(items, [](const auto& item) { return !g_oTblDarkStore.Get(item.m_nItem); });
    m_oSelling.Show(items.size(), [&](const Ui& row, size_t index) {
      const Word item = items[index].m_nItem;
      const uint32_t price = g_oTblDarkStore.Get(item)->SellDarkPoint;
      fillRow(row, items[index], price, [this, item, price] { ChooseSale(item, price); });
    });
  }

  void ChooseSale(Word item, uint32_t price) {
    const auto* const held = tables::firstOf(darkBag().m_oVecDarkItems, &tagGMDT_ITEM_COUNT::m_nItem, item);
    if (!held) return;
    ShowSaleDialog({.item = item,
                    .held = held->m_nCount,
                    .unitPrice = price,
                    .start = held->m_nCount,
                    .slider = CountChoice::ReachesZero,
                    .countOnIcon = false,
                    .money = "normalscene/hunting/hunting_item_icon.png",
                    .incomeCaption = 2003998,
                    .priceCaption = 2003999,
                    .onConfirm = engine::guarded(this, [this, item](Int count) {
                      Sell({item, count});
                    })});
  }

  void Sell(const tagGMDT_ITEM_COUNT& item) {
    tagGMPKG_DARK_SELL_ITEM_REQ request;
    request.m_oVecItems.push_back(item);
    Ask(this, request, [this, before = darkBag().m_nPoint](const tagGMPKG_DARK_SELL_ITEM_ACK& answer) {
      if (answer.m_nResult != 0) return;
      Toast(2004000, int64_t{answer.m_oOk.m_nPoint} - before);
      ShowTrade(before);
    });
  }

  void Buy(Word item) {
    Ask(this, tagGMPKG_DARK_BUY_ITEM_REQ{item},
        [this, before = darkBag().m_nPoint](const tagGMPKG_DARK_BUY_ITEM_ACK& answer) {
          if (answer.m_nResult == 0) ShowTrade(before);
        });
  }

  void ShowTrade(Int pointsBefore) {
    RunAtlasTextChangeAction(m_oPoints.Get(), pointsBefore, darkBag().m_nPoint);
    if (m_oTabs.Current() == 1) updateSellLayout();
  }

  void OnClose() {
    home().PopTopDialog();
    if (UIBaseWnd* const below = home().GetTopDialog()) below->UpdateWnd();
  }

  Ui m_oPoints;
  Tabs m_oTabs;
  RowList m_oBuying, m_oSelling;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeDarkHuntingStore() { return engine::make<DarkHuntingStore>(); }
