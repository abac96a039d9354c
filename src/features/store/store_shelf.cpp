#include "features/store/store_shelf.h"

#include <algorithm>

#include "engine/action.h"
#include "features/common/awaited.h"
#include "features/common/countdown.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "features/common/tabs.h"
#include "features/store/goods.h"
#include "ui/global_logic_data.h"
#include "ui/item_count.h"
#include "ui/item_object.h"
#include "ui/motions.h"

using namespace engine;

namespace {
constexpr Int kGoodsHaveChanged = 602;
constexpr int kDay = 86400;
constexpr float kSlideWay = 350, kSlideSeconds = 0.06f, kRowDelay = 0.16f, kStampSeconds = 0.4f;
constexpr const char *kClock = "clock", *kPause = "pause", *kSlideBack = "slide back",
                     *kBuyButton = "Button_Tips_Confirm";

tagGMPKG_STORE_DATA_ACK& stockOf(StoreType type) { return player().m_mapStore[type]; }
bool isOnSale(const tagGMDT_STORE_ITEM& goods) { return goods.m_nOnSaleFlag != 0; }

void takePurchase(StoreType type, const tagGMPKG_STORE_BUY_ACK& answer) {
  auto& stock = stockOf(type);
  if (answer.m_nIndex < stock.m_oVecItems.size()) stock.m_oVecItems[answer.m_nIndex].m_nOnSaleFlag = 0;
  if (type == kStoreArena) player().m_oArenaBag.m_nPoint = answer.m_nArenaPoint;
  if (type == kStorePlanes) player().m_nPieceCrystal = answer.m_nCrystal;
  if (type == kStoreTower) stock.m_nStarCoin = answer.m_nStarCoin;
}

Ui findPath(const Ui& layout, std::string_view path) {
  const size_t cut = path.find('/');
  return cut == path.npos ? layout[path] : layout[path.substr(0, cut)][path.substr(cut + 1)];
}

// The cells' prices may bear the same name.
Ui findOutside(const Ui& row, const Ui& layout, std::string_view path) {
  const RefPtr<Node> aside = row.Get();
  if (!aside) return findPath(layout, path);
  Node* const parent = aside->getParent();
  aside->remove();
  const Ui found = findPath(layout, path);
  parent->add(aside, aside->getLocalZ());
  return found;
}

Ui textInPlaceOf(const Ui& label) {
  if (!label) return {};
  const auto text = make<Text>("", 19, "simhei.ttf");
  text->setName("Label_Time_Left");
  text->setAnchor(0, 0);
  text->setPosition(label.Hide().Get()->getPosition());
  label.Get()->getParent()->add(text);
  return text.get();
}

void slide(const Ui& cell, size_t turn, Vec2 place) {
  cell.Get()->stopAllActions();
  cell.Get()->run(sequence({wait(kRowDelay * float(turn)), ease(Ease::Out, moveTo(kSlideSeconds, place))}));
}
}  // namespace

StoreKind PointStore(StoreType type, const char* layout, std::function<int64_t()> points) {
  const auto canBuy = [points](const tagGMDT_STORE_ITEM& goods) {
    if (goods.m_nPrice <= 0) return false;
    const uint32_t refusal = !isOnSale(goods) ? 1000142 : points() < goods.m_nPrice ? 1000143 : 0;
    if (refusal) Toast(refusal);  // sold out; too few points
    return refusal == 0;
  };
  return {.type = type,
          .layout = layout,
          .balance = points,
          .slots = 8,
          .names = {.row = "Panel_Arena_Shop_List",
                    .balance = "Label_Integral_Number",
                    .refreshIcon = "Image_Diamon",
                    .price = "Label_Integral_Number"},
          .clock = StoreKind::Plain,
          .plainNames = true,
          .boughtText = 0,
          .canBuy = canBuy};
}

// --- Building ---

StoreShelf* StoreShelf::AddTo(Node& owner, const Ui& layout, StoreKind kind) {
  const auto shelf = make<StoreShelf>(layout, std::move(kind));
  owner.add(shelf);
  return shelf;
}

StoreShelf::StoreShelf(const Ui& layout, StoreKind kind) : m_oKind(std::move(kind)) {
  const StoreKind::Names& names = m_oKind.names;
  auto* const list = names.list ? layout[names.list].As<ScrollView>() : nullptr;
  const Ui row = findPath(list ? Ui(list) : layout, names.row);
  m_oRefreshPrice = findPath(layout, names.refreshPrice);
  m_oBalance = findOutside(row, layout, names.balance);
  (names.refreshPanel ? layout[names.refreshPanel] : layout)
      .Find(this, {{"Label_Time", m_oTime},
                   {"Label_Refresh_Time", m_oRefreshed},
                   {names.refreshIcon, m_oRefreshIcon},
                   {"Button_Search", &StoreShelf::refresh}});
  if (m_oKind.ownClockText) m_oTime = textInPlaceOf(m_oTime);
  if (m_oKind.money) layout["Image_Crystal"].Image(ItemPicture(m_oKind.money));
  if (names.page) layout[names.page].Show();
  makeCells(row);
  if (list) list->setFlow(Layout::Flow::Vertical);
}

// The layout has one row; its right cell only marks a place.
void StoreShelf::makeCells(const Ui& first) {
  const std::string leftName = Format(m_oKind.names.cells, 1), rightName = Format(m_oKind.names.cells, 2);
  auto *const row = first.As<Widget>(), *const left = first[leftName].As<Widget>();
  if (!left) return;
  if (Node* const mark = first[rightName].Get()) {
    const auto right = left->clone();
    right->setName(rightName);
    right->setPosition(mark->getPosition());
    mark->getParent()->add(right);
    mark->remove();
  }
  const auto blank = row->clone();
  for (size_t i = 0; i < m_oKind.slots / 2; ++i) {
    const RefPtr<Widget> next = i == 0 ? RefPtr<Widget>(row) : blank->clone();
    next->setPositionY(blank->getPosition().y - blank->getContentSize().height * float(i));
    if (i > 0) row->getParent()->add(next);
    m_oVecRow.push_back(Ui(next.get()).Hide());
    for (const std::string& name : {leftName, rightName}) {
      const Ui cell = Ui(next.get())[name];
      if (!cell) continue;
      cell.Hide()[kBuyButton].Tap(guarded(this, [this, index = m_oVecCell.size()] { buy(index); }));
      m_oVecCell.push_back(cell);
      m_oVecHome.push_back(PlaceOf(cell));
    }
  }
}

// --- Showing ---

void StoreShelf::Request(std::function<void(bool)> then) {
  const tagGMPKG_STORE_DATA_REQ request{m_oKind.type};
  if (then) {
    Ask(this, request, [then](const tagGMPKG_STORE_DATA_ACK& answer) { then(answer.m_nResult == 0); });
  } else {
    SendAndWait(request);
  }
}

void StoreShelf::Redraw() {
  m_oRefreshed.Text(GetStr(1000505, kBlueText, kPlainText, stockOf(m_oKind.type).m_nRefreshed));
  m_oTime.Text("");
  showTimeLeft();
  ShowBalance();
  showRefreshPrice();
  showGoods();
  if (!isScheduled(kClock))
    every(
        1, [this](float) { tick(); }, kClock);
  if (m_bRefreshing)
    after(
        1, [this] { m_bRefreshing = false; }, "ready");
}

void StoreShelf::ShowBalance() { m_oBalance.Text(m_oKind.balance()); }

void StoreShelf::HideGoods() {
  for (size_t i = 0; i < m_oVecCell.size(); ++i) Place(Still(m_oVecCell[i]).Hide(), m_oVecHome[i]);
}

bool StoreShelf::canShow(const tagGMDT_STORE_ITEM& goods) const {
  return m_oKind.plainNames || g_oTblItem.Get(goods.m_nItem);
}

void StoreShelf::showGoods() {
  const auto& goods = stockOf(m_oKind.type).m_oVecItems;
  ShowFirst(m_oVecRow, (std::ssize(goods) + 1) / 2);
  for (size_t i = 0; i < m_oVecCell.size(); ++i) {
    m_oVecCell[i].Show(i < goods.size());
    if (i < goods.size() && canShow(goods[i])) fillCell(m_oVecCell[i], goods[i]);
  }
}

void StoreShelf::fillCell(const Ui& cell, const tagGMDT_STORE_ITEM& goods) {
  const Ui name = cell["Label_Goods_Name"];
  if (m_oKind.plainNames) {
    name.Text(ItemName(goods.m_nItem));
  } else {
    ShowItemName(name, goods.m_nItem);
  }
  cell[m_oKind.names.price].Text(goods.m_nPrice);
  if (m_oKind.money) cell["Image_Crystal"].Image(ItemPicture(m_oKind.money));
  for (const Ui& part :
       {cell[kBuyButton].Show(isOnSale(goods)), cell[m_oKind.names.bought].Show(!isOnSale(goods))}) {
    if (!part || m_oKind.boughtText) continue;
    part.Get()->stopAllActions();
    part.Get()->setScale(1);
  }
  ItemObject* const icon = ShowItem(cell[m_oKind.names.icon], goods.m_nItem, goods.m_nCount);
  if (icon && m_oKind.decorate) m_oKind.decorate(cell, *icon, goods);
}

void StoreShelf::showRefreshPrice() {
  std::vector<tagSTblItemCount> costs;
  GetStoreRefreshCost(m_oKind.type, stockOf(m_oKind.type).m_nRefreshed, costs);
  if (costs.empty()) return;
  const tagSTblItemCount& cost = costs.front();
  m_oRefreshIcon.Image(ItemPicture(cost.ItemID));
  if (m_oKind.plainRefreshPrice || cost.ItemID == kItemGold || cost.ItemID == kItemDiamond) {
    m_oRefreshPrice.Text(cost.Count);
  } else {
    m_oRefreshPrice.Text("%u/%u", player().GetItemCountByID(cost.ItemID), cost.Count);
  }
}

// --- The count-down ---

int StoreShelf::showTimeLeft() {
  const bool byServer = m_oKind.clock == StoreKind::ServerDay;
  const Dword now = byServer ? player().GetCurServerTime() : player().StoreClock(m_oKind.type);
  const auto left = int(stockOf(m_oKind.type).m_nRefreshTime - now);
  const int shown = byServer ? left % kDay : left;
  if (left > 0) m_oTime.Text(m_oKind.clock == StoreKind::Spaced ? SpacedClockText(shown) : ClockText(shown));
  return left;
}

void StoreShelf::tick() {
  if (m_oKind.clock != StoreKind::ServerDay) ++player().StoreClock(m_oKind.type);
  ShowBalance();
  if (showTimeLeft() <= 0) return renew();
  cancel(kPause);
  m_fPause = kFirstPause;
}

// Once, unless the server has no new goods yet: its clock may be a moment behind.
void StoreShelf::renew() {
  if (isScheduled(kPause) || IsAwaited(GMPKG_STORE_DATA_REQ)) return;
  Request();
  after(
      std::exchange(m_fPause, kLaterPause), [] {}, kPause);
}

void StoreShelf::StopClock() { cancel(kClock); }

void StoreShelf::AskAgain() {
  if (isRunning() && isScheduled(kClock)) Request();
}

// --- Buying ---

void StoreShelf::buy(size_t index) {
  const StoreType type = m_oKind.type;
  const auto& stock = stockOf(type);
  if (index >= stock.m_oVecItems.size() || IsAwaited(GMPKG_STORE_BUY_REQ)) return;
  const tagGMDT_STORE_ITEM goods = stock.m_oVecItems[index];
  if (isScheduled(kSlideBack) || !canShow(goods)) return;  // the cell still shows other goods
  if (m_oKind.canBuy && !m_oKind.canBuy(goods)) return;
  const tagGMPKG_STORE_BUY_REQ request{Byte(index), type, stock.m_nRefreshTime};
  // Taken here, even if the window has closed: the answer doesn't name its store to the handler.
  NetCtrl::GetInstance()->Ask<tagGMPKG_STORE_BUY_ACK>(
      request, [shelf = Weak<StoreShelf>(this), type, goods](const tagGMPKG_STORE_BUY_ACK& answer) {
        if (answer.m_nResult == 0) takePurchase(type, answer);
        if (shelf) shelf->showPurchase(goods, answer);
      });
}

void StoreShelf::showPurchase(const tagGMDT_STORE_ITEM& goods, const tagGMPKG_STORE_BUY_ACK& answer) {
  if (answer.m_nResult == kGoodsHaveChanged) {
    Toast(1000204);
    Request();
  }
  if (answer.m_nResult != 0) return;
  if (m_oKind.boughtText) TellPurchase(goods.m_nItem, goods.m_nCount, m_oKind.boughtText);
  ShowBalance();
  showRefreshPrice();
  if (answer.m_nIndex < m_oVecCell.size()) stamp(m_oVecCell[answer.m_nIndex]);
}

void StoreShelf::stamp(const Ui& cell) {
  const Ui button = cell[kBuyButton], mark = cell[m_oKind.names.bought].Show();
  if (m_oKind.boughtText || !button || !mark) {
    button.Hide();
    return;
  }
  button.Get()->run(sequence({ease(Ease::BackOut, scaleTo(kStampSeconds, 0)), show(false)}));
  mark.Get()->setScale(0);
  mark.Get()->run(ease(Ease::BackIn, scaleTo(kStampSeconds, 1)));
}

// --- New goods, for a price ---

void StoreShelf::refresh() {
  if (m_bRefreshing || IsAwaited(GMPKG_STORE_REFRESH_REQ)) return;
  std::vector<tagSTblItemCount> costs;
  const bool payable = GetStoreRefreshCost(m_oKind.type, stockOf(m_oKind.type).m_nRefreshed, costs);
  if (!payable && !costs.empty() && player().m_nDiamond < int64_t(costs.front().Count)) {
    return SHOW_DIAMOND_MESSAGE();
  }
  const auto answered = [this](const tagGMPKG_STORE_REFRESH_ACK& answer) {
    m_bRefreshing = answer.m_nResult == 0;
    if (!m_bRefreshing) return;
    auto& stock = stockOf(m_oKind.type);  // the handler doesn't keep every store's
    stock.m_nRefreshed = answer.m_nRefreshed;
    stock.m_oVecItems = answer.m_oVecItems;
    if (m_oKind.onRefreshed) m_oKind.onRefreshed();
    slideOut();
  };
  Ask(this, tagGMPKG_STORE_REFRESH_REQ{m_oKind.type}, answered);
}

void StoreShelf::slideOut() {
  const auto cells = size_t(std::ranges::count_if(m_oVecCell, &Ui::IsShown));
  for (size_t i = 0; i < cells; ++i)
    slide(m_oVecCell[i], i / 2, m_oVecHome[i] + Vec2{i % 2 ? kSlideWay : -kSlideWay, 0});
  after(
      std::max(0.f, (float(cells) - 2) * 0.1f), [this, cells] { slideBack(cells); }, kSlideBack);
}

// The last row first.
void StoreShelf::slideBack(size_t cells) {
  Redraw();
  for (size_t i = 0; i < cells; ++i) slide(m_oVecCell[i], (cells - 1) / 2 - i / 2, m_oVecHome[i]);
}

// --- As a dialog ---

void StoreWnd::InitWnd(void*) {
  LoadJsonFile(m_oKind.layout);
  BindCloseButton();
  m_poShelf = StoreShelf::AddTo(*this, m_oRoot, m_oKind);
  Listen(this, "NC_STORE_BUY_NUM", &StoreWnd::OnStoreBuyNumCallback);
}

void StoreWnd::AskForData() {
  m_poShelf->Request([this](bool arrived) {
    if (!arrived) return Dismiss();
    if (IsWaiting()) UpdateStoreWnd();
    ShowOnce();
  });
}

void StoreWnd::OnStoreBuyNumCallback(const tagGMPKG_STORE_BUY_NUM_ACK& answer) {
  if (!answer.m_oVecItem.empty()) TellPurchase(answer.m_oVecItem[0].m_nItem, answer.m_oVecItem[0].m_nCount);
  m_poShelf->ShowBalance();
}

// While it was covered, the handler passed it over.
void StoreWnd::Enter(bool opened) {
  if (!opened) m_poShelf->Redraw();
}

void StoreWnd::Leave(bool closed) {
  if (closed) m_poShelf->StopClock();
}
