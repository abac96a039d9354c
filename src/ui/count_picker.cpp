/*
 * Lets the player pick a count in a purchase or an exchange dialog. CommonWnd makes the picker at
 * the first request and reuses it, so an Open overwrites the state of the last one. Both kinds go
 * through show, which sets the count to 1 and binds the controls before anything is drawn. The
 * buttons and the slider change the shared count and redraw from it; price and cost drawing do
 * nothing in the other kind. Confirm and cancel both end in finish, which stops a held button's
 * repeats and hides the dialog.
 */
#include "ui/count_picker.h"

#include <algorithm>

#include "base/text.h"
#include "ui/item_count.h"
#include "ui/item_object.h"
#include "ui/message_wnd.h"

using namespace engine;

namespace {
constexpr uint32_t kMostPurchases = 999, kNothingToBuy = 2002456;
constexpr uint16_t kItemShownInTenThousands = 2;
constexpr size_t kCostSlots = 3;
constexpr const char* kHold = "count picker";
constexpr float kHoldDelay = 0.2f, kHoldStep = 0.064f;
}  // namespace

// --- Arithmetic ---

bool PickedCount::Step(int by) {
  // The checks fit steps of one only. -1 is added as an unsigned number that wraps, so without the
  // check a count of 1 would become 0.
  if (by < 0 ? m_nCount < 2 : m_nCount >= m_nMost) return false;
  m_nCount += uint32_t(by);
  return true;
}

void PickedCount::SetPercent(int percent) {
  // Rounds down, in 64 bits so that a large maximum can't overflow: 50 percent of 7 is 3, and 0
  // percent is lifted to 1.
  m_nCount = std::max(1u, uint32_t(uint64_t(std::clamp(percent, 0, 100)) * m_nMost / 100));
}

uint32_t GetExchangeLimit(uint32_t most, const std::vector<tagGMDT_ACT_ITEM>& costs) {
  uint32_t limit = most;
  for (const tagGMDT_ACT_ITEM& cost : costs) {
    // A cost with a count of 0 or less gives 0 times instead of a division by zero. With 7 owned
    // at 2 each, times is 3.
    const uint32_t times = cost.m_nCount > 0 ? GetItemCountById(cost.m_nItem) / uint32_t(cost.m_nCount) : 0;
    if (times < limit) limit = times > 0 ? times : most;
  }
  return limit;
}

// --- Opening ---

void CommonWnd::ShowMultiplyWnd(Purchase purchase) {
  if (purchase.most == 0) return MessageWnd::CenterMessage(GetStr(kNothingToBuy));
  if (!m_poPicker) m_poPicker = make<CountPicker>(*this);
  m_poPicker->Open(std::move(purchase));
}

void CommonWnd::ShowExchangeWnd(uint16_t product, int most, const std::vector<tagGMDT_ACT_ITEM>& costs,
                                std::function<void(uint32_t)> onConfirm, std::function<void()> onCancel) {
  // Tested while still signed: a negative maximum would become a huge count in the cast below.
  if (most < 1 || costs.empty()) return MessageWnd::CenterMessage(GetStr(kNothingToBuy));
  if (!m_poPicker) m_poPicker = make<CountPicker>(*this);
  m_poPicker->Open(product, uint32_t(most), costs, std::move(onConfirm), std::move(onCancel));
}

// Leaves m_bOpen false when the file gives no layout, and the callers then draw nothing. The
// repeat is cancelled first, as a button held in the last dialog would otherwise step the new
// count.
bool CountPicker::show(const char* file, uint32_t most) {
  m_oDialog.cancel(kHold);
  m_oCount.Reset(most);
  m_oLayout = m_oDialog.ShowCommonLayoutFromJsonFile(file);
  m_bOpen = bool(m_oLayout);
  if (!m_bOpen) return false;
  m_oLayout["Label_Today_Number"].Text(most);
  if (auto* const slider = m_oLayout["Slider_Sold_Num"].As<Slider>()) {
    slider->setTouchEnabled(true);
    slider->onChange(guarded(this, [this](Slider*, int percent) { slide(percent); }));
  }
  bindButtons();
  return true;
}

void CountPicker::Open(CommonWnd::Purchase purchase) {
  m_oPurchase = std::move(purchase);
  if (m_oPurchase.shownItem == 0) m_oPurchase.shownItem = m_oPurchase.item;
  // Without costs showCostCounts has nothing to do, so step can call it for both kinds.
  m_oVecCost.clear();
  m_bPriced = true;
  if (!show("Normal_Arena_Purchase.json", std::min(m_oPurchase.most, kMostPurchases))) return;
  m_oLayout["Panel_Slod_Income_Bg"].Show(!m_oPurchase.hideIncome);
  m_oLayout["Label_Title_Text"].Text(m_oPurchase.title);
  m_oLayout["Image_Diamond"].Image(m_oPurchase.priceIcon);
  showItem("Panel_Icon_Shape_Item", "Label_Icon_Name", m_oPurchase.shownItem);
  showKind(m_oPurchase.kind);
  showCount();
  showTotal(true);
}

void CountPicker::showKind(CommonWnd::Purchase::Kind kind) {
  using Purchase = CommonWnd::Purchase;
  for (const char* name : {"Label_Sold_Income", "AtlasLabel_Diamond_Number", "Image_Diamond"}) {
    m_oLayout[name].Show(kind == Purchase::Priced);
  }
  for (const char* name : {"Panel_Icon_Shape_Item", "Label_Icon_Name"}) {
    m_oLayout[name].Show(kind != Purchase::Plain);
  }
  const Ui caption = m_oLayout["Label_Today_Text1"];
  // A remembered layout comes back with the caption that the last kind wrote, so the layout's own
  // text is read only when the widget is another one.
  if (caption.Get() != m_oCaptionOwner.Get()) {  // the layout is new
    const auto* const text = caption.As<engine::Text>();
    m_oCaptionOwner = caption;
    m_strCaption = text ? text->getString() : "";
  }
  caption.Text(kind == Purchase::Priced ? m_strCaption : GetStr(kind == Purchase::Plain ? 3000442 : 2003803));
}

void CountPicker::Open(uint16_t product, uint32_t most, std::vector<tagGMDT_ACT_ITEM> costs,
                       std::function<void(uint32_t)> onConfirm, std::function<void()> onCancel) {
  m_oPurchase = {.onConfirm = std::move(onConfirm), .onCancel = std::move(onCancel)};
  m_oVecCost = std::move(costs);
  m_bPriced = false;
  if (!show("Normal_Arena_Duihuan.json", GetExchangeLimit(most, m_oVecCost))) return;
  showItem("Panel_Icon_Shape_Item", "Label_Icon_Name", product);
  showCosts();
  showCount();
}

void CountPicker::showItem(const char* panel, const char* label, uint16_t item) {
  if (ItemObject* const icon = ItemObject::PutInto(m_oLayout[panel])) icon->UpdateItemByItemId(item);
  const auto* const row = g_oTblItem.Get(item);
  m_oLayout[label].Text(row ? row->Name : "");
}

void CountPicker::showCosts() {
  // Slots are numbered from 1. Unused ones are hidden and cleared, as a reused layout may still
  // show the last exchange.
  for (size_t i = 0; i < kCostSlots; ++i) {
    const std::string panel = Format("Panel_Icon_Shape_Item_%d", i + 1);
    const std::string label = Format("Label_Icon_Name_%d", i + 1);
    const bool used = i < m_oVecCost.size();
    m_oLayout[panel].Show(used);
    if (used) {
      showItem(panel.c_str(), label.c_str(), m_oVecCost[i].m_nItem);
    } else {
      m_oLayout[label].Text("");
    }
  }
  // Comes last: it looks for the icons that showItem has put into the panels.
  showCostCounts();
}

// --- Buttons ---

void CountPicker::bindButtons() {
  bindStep("Button_Sold_Minus", -1);
  bindStep("Button_Sold_Add", 1);
  m_oLayout["Button_Sold_Max"].Tap(guarded(this, [this] { setToMost(); }));
  m_oLayout["Button_Tips_Confirm"].Tap(guarded(this, [this] {
    finish([call = m_oPurchase.onConfirm, count = m_oCount.Get()] {
      if (call) call(count);
    });
  }));
  for (const char* name : {"Button_Tips_Close", "Button_Tips_Cancel"}) {
    m_oLayout[name].Tap(guarded(this, [this] { finish(m_oPurchase.onCancel); }));
  }
}

// Steps once when let go, and again and again while held.
void CountPicker::bindStep(const char* name, int by) {
  auto* const button = m_oLayout[name].As<Widget>();
  if (!button) return;
  button->setTouchEnabled(true);
  // Began sets up the repeats with a delay of 0.2 + 0.064 = 0.264 s; a later phase other than
  // Moved stops them and steps once. A short tap thus counts once, and a long hold gets one more
  // step at its end.
  button->onTouch(guarded(this, [this, by](Widget*, TouchPhase phase) {
    if (phase == TouchPhase::Moved) return;
    m_oDialog.cancel(kHold);
    if (phase != TouchPhase::Began) return step(by);
    m_oDialog.every(kHoldStep, guarded(this, [this, by](float) { step(by); }), kHold, Node::forever,
                    kHoldDelay + kHoldStep);
  }));
}

void CountPicker::step(int by) {
  if (!m_bOpen || !m_oCount.Step(by)) return;
  showCount();
  showTotal(true);
  showCostCounts();
}

void CountPicker::setToMost() {
  if (!m_bOpen) return;
  m_oCount.SetToMost();
  showCount();
  showTotal(true);
  showCostCounts();
}

// The costs follow with the next step.
void CountPicker::slide(int percent) {
  if (!m_bOpen) return;
  m_oCount.SetPercent(percent);
  // The slider isn't set back from the count: at 50 percent of 7 the count is 3, which showCount
  // would turn into 42 percent.
  m_oLayout["Label_Sold_Num"].Text(m_oCount.Get());
  showTotal(false);
}

void CountPicker::showCount() {
  m_oLayout["Label_Sold_Num"].Text(m_oCount.Get());
  m_oLayout["Slider_Sold_Num"].Percent(float(m_oCount.GetPercent()));
}

void CountPicker::showTotal(bool withUnit) {
  if (!m_bPriced) return;
  const uint32_t count = m_oCount.Get();
  const auto priceOf = m_oPurchase.priceOf;
  // priceOf wins over the unit price, whose product drops its fraction: 2.5 times 3 gives 7.
  const auto total = priceOf ? int64_t(priceOf(count)) : int64_t(double(m_oPurchase.unitPrice) * count);
  const bool unit = withUnit && m_oPurchase.shownItem == kItemShownInTenThousands;
  m_oLayout["AtlasLabel_Diamond_Number"].Text(std::to_string(total) + (unit ? ":;" : ""));
}

void CountPicker::showCostCounts() {
  for (size_t i = 0; i < std::min(m_oVecCost.size(), kCostSlots); ++i) {
    const Ui panel = m_oLayout[Format("Panel_Icon_Shape_Item_%d", i + 1)];
    if (!panel) continue;
    for (const auto& child : panel.Get()->getChildren()) {
      auto* const icon = dynamic_cast<ItemObject*>(child.get());
      if (icon) icon->UpdateItemCount(int64_t(m_oVecCost[i].m_nCount) * m_oCount.Get());
    }
  }
}

// The dialog hides after the call, which only sends a request.
void CountPicker::finish(const std::function<void()>& call) {
  // The argument can refer to m_oPurchase.onCancel, which an Open within the call would replace;
  // the copy outlives that.
  if (const auto copy = call) copy();
  m_oDialog.cancel(kHold);
  m_bOpen = false;
  m_oDialog.setEnabled(false);
}
