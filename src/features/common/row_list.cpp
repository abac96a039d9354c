#include "features/common/row_list.h"

#include <algorithm>

#include "ui/kx_scroll_view.h"
#include "ui/list_actions.h"

using namespace engine;

static RefPtr<Widget> takeOut(const Ui& model) {
  const RefPtr<Widget> row = model.Show().As<Widget>();
  if (row) row->remove();
  return row;
}

void RowList::Bind(const Ui& view, const Ui& model, Flow flow) {
  m_oView = view;
  m_poModel = takeOut(model);
  m_oVecRow.clear();
  if (auto* const scroll = view.As<ScrollView>()) {
    scroll->removeAllChildren();
    scroll->setFlow(flow);
  }
}

Ui RowList::Add() {
  if (!m_oView || !m_poModel) return {};
  const RefPtr<Widget> row = m_poModel->clone();
  m_oView.Get()->add(row);
  return m_oVecRow.emplace_back(row.get());
}

void RowList::Remove(size_t index) {
  if (index >= size()) return;
  if (Node* const row = m_oVecRow[index].Get()) row->remove();
  m_oVecRow.erase(m_oVecRow.begin() + ptrdiff_t(index));
}

void RowList::Show(size_t count, const FillRow& fill) {
  while (size() > count) Remove(size() - 1);
  for (size_t i = 0; i < count; ++i) {
    const Ui row = i < size() ? m_oVecRow[i] : Add();
    if (!row) break;
    row.Get()->stopAllActions();  // it may still be sliding in
    fill(row.Show(), i);
  }
  Fit();
}

void RowList::Fit() {
  auto* const scroll = m_oView.As<ScrollView>();
  if (!scroll) return;
  Size all;
  for (const Ui& row : m_oVecRow) {
    const Rect box = row ? row.Get()->getBoundingBox() : Rect();
    all = {all.width + box.width, all.height + box.height};
  }
  const bool down = scroll->getInner()->getFlow() == Flow::Vertical;
  scroll->setInnerSize(down ? Size{0, all.height} : Size{all.width, 0});
  scroll->getInner()->arrange();
}

void RowList::SlideIn(float step, float seconds, bool fromLeft) const {
  RunScrollViewLeftOrRight(step, seconds, m_oView.As<ScrollView>(), fromLeft);
}

void RowList::ScrollTo(size_t index, float seconds) const {
  const float percent = size() > 1 ? 100.f * float(std::min(index, size() - 1)) / float(size() - 1) : 100;
  if (auto* const scroll = m_oView.As<ScrollView>()) scroll->scrollToPercent(percent, percent, seconds);
}

void LongList::Bind(const Ui& view, const Ui& model, FillRow fill) {
  const RefPtr<Widget> row = takeOut(model);
  KXScrollView* const list = row ? KXScrollView::createFromScrollView(view) : nullptr;
  m_oView = list;
  if (!list) return;
  list->setCreateFunc([row] { return row->clone(); });
  list->setUpdateFunc([fill = std::move(fill)](Widget* shown, uint64_t index) { fill(shown, index); });
}

void LongList::Show(size_t count) const {
  if (auto* const list = m_oView.As<KXScrollView>()) {
    list->setItemCount(count);
    list->reloadData();
  }
}

void LongList::Refill(size_t count) const {
  if (auto* const list = m_oView.As<KXScrollView>()) list->setItemCount(count);
  Refresh();
}

void ShowScrollingText(const Ui& view, const Ui& label, const std::string& text) {
  auto* const scroll = view.As<ScrollView>();
  auto* const lines = label.Text(text).As<Text>();
  if (!scroll || !lines) return;
  lines->setWrapWidth(scroll->getContentSize().width);
  scroll->setFlow(Layout::Flow::Vertical);
  scroll->setInnerSize({0, lines->getContentSize().height});
  scroll->getInner()->arrange();
}

void LongList::Bind(const Ui& view, const Ui& model, KXScrollView::AnimationType entry, FillRow fill) {
  Bind(view, model, std::move(fill));
  if (auto* const list = m_oView.As<KXScrollView>()) list->setAnimationType(entry);
}

void LongList::Refresh() const {
  if (auto* const list = m_oView.As<KXScrollView>()) list->refresh();
}
