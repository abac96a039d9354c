#include "features/welfare/welfare_shop.h"

#include <algorithm>

#include "engine/action.h"
#include "features/common/countdown.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "tables/plane_tables.h"
#include "ui/global_logic_data.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"
#include "ui/text_colors.h"

using namespace engine;

namespace {
constexpr Byte kStore = kStoreWelfare;
constexpr Int kGoodsChanged = 602;
enum PriceKind : Byte { kGold = 1, kDiamonds = 2 };  // any other: free
constexpr const char* kRefreshing = "refreshing";

tagGMPKG_STORE_DATA_ACK& store() { return player().m_mapStore[kStore]; }

bool advancesOwnPlane(Word item) {
  return std::ranges::any_of(player().m_oMemberBag.m_oMembers.GetAll(), [item](const auto& plane) {
    const auto* const step = g_oTblMemberQuality.Get(plane->m_nPlane, plane->m_nQuality);
    return step && step->QualityUpPiece == item;
  });
}

void showAvailable(const Ui& panel, bool available) {
  panel["Button_Tips_Confirm"].Show(available);
  panel["Image_Shop_Purchased"].Show(!available);
}
}  // namespace

WelfareShop::WelfareShop(const Ui& root)
    : m_oContainer(root["Panel_Shop_Container"]),
      m_oBar(root["Panel_Shop_Time"]),
      m_poRow(root["Panel_Shop_List"].Show().As<Widget>()) {
  if (Node* const second = Ui(m_poRow.get())["Panel_Shop_Goods_Bg2"].Get()) {
    m_oSecondPlace = second->getPosition();
    second->remove();
  }
  if (m_poRow) m_poRow->remove();
  m_oBar["Button_Search"].Tap(this, &WelfareShop::handleRefreshButtonTouched);
  every(1, [this](float) { updateRefreshTimeLeft(); });
}

void WelfareShop::Show(bool on) {
  m_oContainer.Show(on);
  m_oBar.Show(on);
  if (on) shopListUpdate();
}

// --- The goods ---

void WelfareShop::shopListUpdate() { SendAndWait(tagGMPKG_STORE_DATA_REQ{kStore}); }

void WelfareShop::Redraw() {
  if (!m_oBar.IsShown()) return;
  updateListItems();
  setRefreshTimes();
}

void WelfareShop::updateListItems() {
  auto* const pattern = Ui(m_poRow.get())["Panel_Shop_Goods_Bg1"].As<Widget>();
  if (!pattern || !m_oContainer) return;
  m_oContainer.Get()->removeAllChildren();
  m_oVecGoods.clear();
  RefPtr<Widget> row;
  for (const tagGMDT_STORE_ITEM& goods : store().m_oVecItems) {
    const size_t index = m_oVecGoods.size();
    if (index % 2 == 0) {
      row = m_poRow->clone();
      row->setPositionY(m_poRow->getPosition().y - m_poRow->getContentSize().height * float(index / 2));
      m_oContainer.Get()->add(row);
      m_oVecGoods.push_back(Ui(row.get())["Panel_Shop_Goods_Bg1"]);
    } else {
      const RefPtr<Widget> second = pattern->clone();
      second->setPosition(m_oSecondPlace);
      row->add(second.get(), 0, "Panel_Shop_Goods_Bg2");
      m_oVecGoods.push_back(second.get());
    }
    setListItemData(m_oVecGoods.back(), goods, index);
  }
}

void WelfareShop::setListItemData(const Ui& panel, const tagGMDT_STORE_ITEM& goods, size_t index) {
  if (!g_oTblItem.Get(goods.m_nItem)) return;
  if (ItemObject* const icon = ShowItem(panel["Panel_Shop_Icon"], goods.m_nItem, goods.m_nCount)) {
    icon->SetCornerVisible(advancesOwnPlane(goods.m_nItem));
    icon->SetCornerString(GetStr(3000381));
  }
  ShowItemName(panel["Label_Goods_Name"], goods.m_nItem);
  const bool gold = goods.m_nPriceKind == kGold, priced = gold || goods.m_nPriceKind == kDiamonds;
  panel["Image_Gold"].Show(priced).Image(gold ? "common/common_gold.png" : "common/common_diamond.png");
  panel["AtlasLabel_Money_Number"].Show(priced).Text(goods.m_nPrice);
  panel["Image_Shop_Free"].Show(!priced);
  panel["Button_Tips_Confirm"].Tap([this, index] { buy(index); });
  showAvailable(panel, goods.m_nOnSaleFlag != 0);
}

void WelfareShop::buy(size_t index) {
  if (index >= store().m_oVecItems.size() || isScheduled(kRefreshing)) return;
  const tagGMDT_STORE_ITEM goods = store().m_oVecItems[index];
  if (goods.m_nPriceKind == kDiamonds && !CheckDiamonds(goods.m_nPrice)) return;
  if (goods.m_nPriceKind == kGold && !CheckGold(goods.m_nPrice)) return;
  Ask(this, tagGMPKG_STORE_BUY_REQ{Byte(index), kStore, store().m_nRefreshTime},
      [this, goods](const tagGMPKG_STORE_BUY_ACK& answer) {
        if (answer.m_nResult == kGoodsChanged) {
          Toast(1000204);
          shopListUpdate();
        }
        if (answer.m_nResult != 0) return;
        ItemGotView::ShowWithItems(ItemCounts{{goods.m_nItem, goods.m_nCount}});
        if (answer.m_nIndex >= std::min(store().m_oVecItems.size(), m_oVecGoods.size())) return;
        store().m_oVecItems[answer.m_nIndex].m_nOnSaleFlag = 0;
        showAvailable(m_oVecGoods[answer.m_nIndex], false);
      });
}

// --- New goods ---

void WelfareShop::handleRefreshButtonTouched() {
  if (isScheduled(kRefreshing) || isScheduled("settling")) return;
  std::vector<tagSTblItemCount> cost;
  const bool paid = GetStoreRefreshCost(kStore, store().m_nRefreshed, cost);
  if (!paid && (cost.empty() || player().m_nDiamond < int64_t{cost[0].Count})) return SHOW_DIAMOND_MESSAGE();
  Ask(this, tagGMPKG_STORE_REFRESH_REQ{kStore}, [this](const tagGMPKG_STORE_REFRESH_ACK& answer) {
    if (answer.m_nResult == 0) refreshAction();
  });
}

void WelfareShop::refreshAction() {
  slideGoods(true);
  after(
      std::max(0.f, float(m_oVecGoods.size()) - 2) * 0.1f,
      [this] {
        Redraw();
        slideGoods(false);
        after(
            1, [] {}, "settling");
      },
      kRefreshing);
}

// Row by row: out to both sides from the top, and back in from the bottom.
void WelfareShop::slideGoods(bool out) {
  for (size_t i = 0; i < m_oVecGoods.size(); ++i) {
    Node* const goods = m_oVecGoods[i].Get();
    if (!goods) continue;
    const Vec2 place = goods->getPosition(), aside = place + Vec2{i % 2 ? 350.f : -350.f, 0};
    const size_t turn = out ? i / 2 : (m_oVecGoods.size() - 1) / 2 - i / 2;
    goods->setPosition(out ? place : aside);
    goods->run(sequence({wait(float(turn) * 0.16f), ease(Ease::Out, moveTo(0.06f, out ? aside : place))}));
  }
}

void WelfareShop::updateRefreshTimeLeft() {
  ++player().m_nStoreTime;
  if (!m_oBar.IsShown()) return;
  if (player().m_nStoreTime >= store().m_nRefreshTime) {
    NetCtrl::GetInstance()->AskQuietly([this] { shopListUpdate(); });  // each second, until they come
  } else {
    setRefreshTimes();
  }
}

void WelfareShop::setRefreshTimes() {
  m_oBar["Label_Time"].Text(SpacedClockText(int64_t{store().m_nRefreshTime} - player().m_nStoreTime));
  m_oBar["Label_Refresh_Time"].Text(GetStr(1000505, kBlueText, kPlainText, store().m_nRefreshed));
  std::vector<tagSTblItemCount> cost;
  GetStoreRefreshCost(kStore, store().m_nRefreshed, cost);
  if (cost.empty()) return;
  const auto [item, count] = cost[0];
  const bool money = item == kItemGold || item == kItemDiamond;
  m_oBar["Label_Treasure_Quantity"].Text(money ? std::to_string(count)
                                               : Format("%u/%u", player().GetItemCountByID(item), count));
  m_oBar["Image_Diamond"].Image(Format("dailyicon/%u.png", item));
}
