/*
 * Opens up to five boxes of one item with a single request and shows a row for each. Open stores
 * the items of a good answer, then redraws the window if it is open or opens it if not. The window
 * gets the boxes from GetSplitItems, which cuts the flat list at its end marks. Its button calls
 * Open again with the stored item, so the same window shows one round after another.
 */
#include "features/bag/item_multi_use.h"

#include <algorithm>

#include "features/bag/item_rules.h"
#include "features/common/copies.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "net/packets/item.h"
#include "ui/item_count.h"
#include "ui/item_object.h"

void ItemMultiUseData::Open(Word item) {
  const tagGMDT_ITEM* const boxes = GetGMDT_ITEMById(item);
  if (!boxes) return;
  // Stored before the answer comes, since the window's button and its count of boxes left both
  // read it. An item no longer held leaves the former one in place.
  m_nItem = item;
  // Seven held give a request for 5, three held a request for 3.
  const Word count = Word(std::min<uint32_t>(GetItemCountById(item), kBoxesAtOnce));
  Ask(this, tagGMPKG_ITEM_USE_REQ{boxes->m_nSlot, count}, [this](const tagGMPKG_ITEM_USE_ACK& answer) {
    if (answer.m_nResult != 0) return;
    UpdateItems(answer.m_oVecGetItem);
    UIBaseWnd* const wnd = FindWnd(kDialogItemMultiUse);
    if (wnd && home().IsOpen(wnd))
      wnd->UpdateWnd();
    else
      OpenDialog(kDialogItemMultiUse);
  });
}

// No item with a count below 0 ends a box.
std::vector<ItemMultiUseData::Items> ItemMultiUseData::GetSplitItems() const {
  // A, B, mark, C, mark gives {A, B} and {C}; the empty box begun by the last mark is dropped. An
  // empty box between two marks stays, so the later ones keep their numbers. An empty list gives
  // no boxes.
  std::vector<Items> boxes(1);
  for (const tagGMDT_ITEM_COUNT& item : m_oVecResultItems) {
    if (item.m_nItem == 0 && item.m_nCount < 0) {
      boxes.emplace_back();
    } else {
      boxes.back().push_back(item);
    }
  }
  if (boxes.back().empty()) boxes.pop_back();
  return boxes;
}

std::string getDayByIndex(size_t count) {
  // 1 gives text 1000114 and 5 gives 1000118.
  return count >= 1 && count <= 5 ? GetStr(uint32_t(1000113 + count)) : "";
}

namespace {
void updateSplitItemsLayout(const Ui& row, size_t box, const ItemMultiUseData::Items& items) {
  row["Label_Sweep_Text"].Text(GetStr(1000494, getDayByIndex(box + 1)));
  const Ui list = row["ScrollView_List"], first = list["Panel_Icon_Shape_Item1"].Hide();
  const float step = StepBetween(first, list["Panel_Icon_Shape_Item2"].Hide()).x;
  // The row may still hold the copies of the last round, which could have been more than now.
  RemoveCopies(first);
  for (size_t i = 0; i < items.size(); ++i) {
    ItemObject* const icon = ShowItem(PlaceCopy(first, i, {step * float(i), 0}), items[i].m_nItem);
    if (icon) icon->UpdateItemCount(std::to_string(items[i].m_nCount));
  }
  if (auto* const view = list.As<engine::ScrollView>()) {
    view->setDirection(engine::ScrollView::Direction::Horizontal);
    // Wide enough for all items: 8 at a step of 90 make 720.
    view->setInnerSize({step * float(items.size()), view->getContentSize().height});
  }
}

class ItemMultiUseWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Item_Use_Five.json");
    BindCloseButton();
    m_oList.Bind(m_oRoot["ScrollView_Item_Use_Result"], m_oRoot["Panel_Sweep_List1"]);
    m_oRoot["Button_Use"].Tap([] { Data().Open(Data().GetItem()); });
  }

  void UpdateWnd() override {
    const auto boxes = Data().GetSplitItems();
    // The filler refers to the local list of boxes, so it may run only while Show does.
    m_oList.Show(boxes.size(),
                 [&](const Ui& row, size_t box) { updateSplitItemsLayout(row, box, boxes[box]); });
    m_oList.SlideIn(0.1f, 0.4f, true);
    const uint32_t held = GetItemCountById(Data().GetItem());
    m_oRoot["Label_Surplus_Num"].Text(held);
    m_oRoot["Button_Use"].Touchable(held > 0).Gray(held == 0);
  }

 private:
  static ItemMultiUseData& Data() { return *ItemMultiUseData::GetInstance(); }

  RowList m_oList;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeItemMultiUseWnd() { return engine::make<ItemMultiUseWnd>(); }
