// The devil store sells for its own points what the boss tower has unlocked.
#include <algorithm>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/building/building_shen_bing_data.h"
#include "features/building/building_task_data.h"
#include "features/common/paged_wnd.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/store/goods.h"
#include "features/tower/boss_tower_data.h"
#include "net/packets/mode_stores.h"
#include "tables/build_tables.h"
#include "tables/item_tables.h"
#include "tables/picks.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"
#include "ui/kx_scroll_view.h"

using namespace engine;
using namespace normal_scene_ui;

namespace {
using DevilGoods = CTblStoreDevil::CItem;
constexpr Word kDevilPoint = 8;
constexpr int kTabs = 4, kDiscountTab = 3, kFactory = 4;
constexpr Byte kUnlimited = 0, kOnce = 1, kPaper = 58;

tagSTblItemCount itemOf(const DevilGoods& goods) {
  return goods.Item.empty() ? tagSTblItemCount() : goods.Item.front();
}
bool isLocked(const DevilGoods& goods) {
  return BossTowerData::GetInstance()->GetBestFloor() < goods.BossTowerLimit;
}

uint32_t papersNeeded(Word paper) {
  for (const auto& row : g_oTblBuildEquip.Rows()) {
    if (row.Paper.ItemID == paper) return row.Paper.Count;
  }
  return 999;
}

int fontOfQuality(Word quality) {
  const int band = quality / 100;
  return 10007 + (band <= 4 ? band : 0);
}

class DevilStoreRootWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Devil_Root.json");
    m_oPages = m_oRoot["Panel_Edit"];
    CloseOnTap(m_oRoot["Button_Fanhui"]);
    BindExtraLayout();
  }
  void Enter(bool opened) override {
    if (opened && !page())  // it may still be leaving
      return WidgetManager::GetInstance()->Push(kDialogDevilStoreRoot, WidgetManager::kDevilStore);
    if (BaseWidget* const shown = page()) shown->Enter();
    UIBaseWnd::Enter(opened);
  }
  void Leave(bool) override {
    if (BaseWidget* const shown = page()) shown->Leave();
  }
  void ReceiveData(void* record) override {
    m_oData = *static_cast<tagGMPKG_DEVIL_STORE_DATA_ACK*>(record);
    if (BaseWidget* const shown = page()) shown->UpdateWidget();
    Opens(m_oData);
  }
  const tagGMPKG_DEVIL_STORE_DATA_ACK& getStoreData() const { return m_oData; }
  void setStoreData(const tagGMPKG_DEVIL_STORE_DATA_ACK& data) { m_oData = data; }

 private:
  void AskForData() override { SendAndWait(tagGMPKG_DEVIL_STORE_DATA_REQ()); }
  static BaseWidget* page() { return WidgetManager::GetInstance()->GetTopBaseWidget(kDialogDevilStoreRoot); }

  tagGMPKG_DEVIL_STORE_DATA_ACK m_oData;
};

class DevilStoreMainWidget : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_Elite_DevilStore.json")) return false;
    m_oPoints = m_oRoot["Panel_Welcome"]["Label_Ranking_Number"];
    m_oTabs.Bind(this, m_oRoot["Panel_Arena_DevilStore"], "CheckBox_Store%d", kTabs, [this](int) {
      PlayTabSound();
      UpdateWidget();
    });
    for (int tab = 0; tab < kTabs; ++tab) RedPointOf(m_oTabs[tab]).Hide();
    BindList(m_oRoot["ScrollView_Elite_Checkpoint_Rank"]);
    m_oTabs.Select(0);
    Listen(this, "NC_DEVIL_BUY_DATA", &DevilStoreMainWidget::OnStoreBuyCallback);
    return true;
  }

  // What can be bought once and has been goes to the end.
  void UpdateWidget() override {
    if (const auto* const wnd = FindWnd<DevilStoreRootWnd>(kDialogDevilStoreRoot))
      m_oData = wnd->getStoreData();
    m_oPoints.Text(m_oData.m_nPoint);
    m_oVecGoods.clear();
    for (const DevilGoods& goods : g_oTblStoreDevil.Rows()) {
      if (goods.Tab == m_oTabs.Current() + 1) m_oVecGoods.push_back(goods);
    }
    for (const tagGMDT_STORE_DEVIL_ITEM& bought : m_oData.m_oVecItem) {
      std::stable_partition(m_oVecGoods.begin(), m_oVecGoods.end(), [&](const DevilGoods& goods) {
        return goods.BuyLimit != kOnce || goods.ID != bought.m_nGoods;
      });
    }
    if (!m_oList) return;
    m_oList->setItemCount(m_oVecGoods.size());
    m_oList->reloadData(true);
  }

 private:
  void BindList(const Ui& view) {
    const RefPtr<Widget> plain = view["Panel_Store_List"].As<Widget>(),
                         cheap = view["Panel_Award_List"].As<Widget>();
    m_oList = plain && cheap ? KXScrollView::createFromScrollView(view) : nullptr;
    if (!m_oList) return;
    m_oList->setAnimationType(KXScrollView::Rise);
    m_oList->setCreateFunc(
        [this, plain, cheap] { return (m_oTabs.Current() == kDiscountTab ? cheap : plain)->clone(); });
    m_oList->setUpdateFunc([this](Widget* row, uint64_t index) { setInfo(row, m_oVecGoods[index]); });
  }

  Int BoughtOf(const DevilGoods& goods) const {
    const auto* const bought =
        tables::firstOf(m_oData.m_oVecItem, &tagGMDT_STORE_DEVIL_ITEM::m_nGoods, goods.ID);
    return bought ? bought->m_nBought : 0;
  }

  void setInfo(const Ui& row, const DevilGoods& goods) {
    const auto [item, count] = itemOf(goods);
    const auto* const facts = g_oTblItem.Get(item);
    ShowItem(row["Panel_Item"], item, count);
    auto* const name = row["Label_Name_Text"].Text(ItemName(item)).As<Text>();
    if (name && facts) name->setFontPatternByTag(fontOfQuality(facts->Quality));
    row["Image_Icon_item"].Image(
        ItemPicture(goods.Price_Type == kPaidInZiZuan ? Word{kItemZiZuan} : kDevilPoint));
    if (m_oTabs.Current() == kDiscountTab) {
      row["Label_Name_Pricenumber"].Text(goods.Price);
      row["Label_Name_Pricenumber2"].Text(goods.Price_DisCount);
    } else {
      row["Label_Name_Pricenumber"].Text(goods.Price_DisCount);
      ShowPapers(row, item, facts && facts->Type == kPaper);
    }
    const bool locked = isLocked(goods), once = goods.BuyLimit == kOnce;
    row["Label_Item_Tips"]
        .Show(locked || once)
        .Text(locked ? GetStr(4000123, goods.BossTowerLimit) : GetStr(4000124, 1 - int64_t{BoughtOf(goods)}));
    row["Button_Tips_Buy"].Gray(!locked && once && BoughtOf(goods) == 1).Tap([this, goods] { Buy(goods); });
  }

  void ShowPapers(const Ui& row, Word item, bool isPaper) {
    const uint32_t held = player().GetItemCountByID(item), needed = isPaper ? papersNeeded(item) : 0;
    row["Label_Week_Score"]
        .Show(isPaper)
        .Text("(%s/%u)", AutoUnitScale(held), needed)
        .Color(held < needed ? Color{71, 214, 255} : Color{45, 255, 129});
    row["Button_BuildEquip"].Show(isPaper && held >= needed).Tap([this] {
      BuildingShenBingData::_shenBingType = kFactory;
      BuildingTaskData::m_EquipType = Word(m_oTabs.Current() + 1);
      OpenDialogAt(kDialogBuilding, kFactory);
    });
  }

  void Buy(const DevilGoods& goods) {
    const auto send = [id = goods.ID](uint32_t count) {
      SendAndWait(tagGMPKG_DEVIL_STORE_BUY_REQ{id, Int(count)});
    };
    if (isLocked(goods)) return Toast(4000123, goods.BossTowerLimit);
    if (m_oData.m_nPoint < int64_t{goods.Price_DisCount}) return Toast(4000122);
    if (goods.BuyLimit == kOnce) return BoughtOf(goods) > 0 ? Toast(4000146) : send(1);
    if (goods.BuyLimit != kUnlimited) return;
    CommonWnd::Get()->ShowMultiplyWnd({.item = itemOf(goods).ItemID,
                                       .most = Affordable(m_oData.m_nPoint, goods.Price_DisCount),
                                       .unitPrice = float(goods.Price_DisCount),
                                       .priceIcon = ItemPicture(kDevilPoint),
                                       .title = GetStr(4000121),
                                       .onConfirm = send});
  }

  void OnStoreBuyCallback(const tagGMPKG_DEVIL_STORE_BUY_ACK& answer) {
    m_oData.m_nPoint = answer.m_nPoint;
    PutRecord(m_oData.m_oVecItem, &tagGMDT_STORE_DEVIL_ITEM::m_nGoods,
              tagGMDT_STORE_DEVIL_ITEM{answer.m_nGoods, answer.m_nBought});
    if (auto* const wnd = FindWnd<DevilStoreRootWnd>(kDialogDevilStoreRoot)) wnd->setStoreData(m_oData);
    UpdateWidget();
  }

  tagGMPKG_DEVIL_STORE_DATA_ACK m_oData;
  std::vector<DevilGoods> m_oVecGoods;
  Ui m_oPoints;
  Tabs m_oTabs;
  Weak<KXScrollView> m_oList;
};
}  // namespace

RefPtr<UIBaseWnd> makeDevilStoreRootWnd() { return make<DevilStoreRootWnd>(); }
RefPtr<BaseWidget> makeDevilStoreMainWidget() { return make<DevilStoreMainWidget>(); }
