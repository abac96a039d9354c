#pragma once
#include <functional>
#include <string>
#include <vector>

#include "base/ui.h"
#include "engine/widget.h"
#include "ui/kx_scroll_view.h"

// Sets everything that differs between two rows: they are used again.
using FillRow = std::function<void(const Ui& row, size_t index)>;

// A layout's scroll view, filled with copies of one row. For short lists, and for rows of several heights.
class RowList {
 public:
  using Flow = engine::Layout::Flow;

  // The model is taken out of its layout, and the view is emptied.
  void Bind(const Ui& view, const Ui& model, Flow flow = Flow::Vertical);
  void Show(size_t count, const FillRow& fill);
  void Clear() { Show(0, {}); }

  // --- Row by row; then Fit ---
  Ui Add();
  void Remove(size_t index);
  void Fit();  // places the rows and gives them room

  void SlideIn(float step, float seconds, bool fromLeft = false) const;
  void ScrollTo(size_t index, float seconds = 0) const;

  size_t size() const { return m_oVecRow.size(); }
  Ui operator[](size_t index) const { return index < size() ? m_oVecRow[index] : Ui(); }
  const Ui& View() const { return m_oView; }

 private:
  Ui m_oView;
  engine::RefPtr<engine::Widget> m_poModel;
  std::vector<Ui> m_oVecRow;
};

// The same for any number of rows, of which only those in view are made.
class LongList {
 public:
  void Bind(const Ui& view, const Ui& model, FillRow fill);  // the view gives way to a KXScrollView
  void Bind(const Ui& view, const Ui& model, KXScrollView::AnimationType entry, FillRow fill);
  void Refresh() const;             // the rows in view, in their places
  void Show(size_t count) const;    // from the first row on
  void Refill(size_t count) const;  // where the list stands
  const Ui& View() const { return m_oView; }

 private:
  Ui m_oView;
};

// A text of any length, wrapped to the width of the scroll view that it stands in.
void ShowScrollingText(const Ui& view, const Ui& label, const std::string& text);
