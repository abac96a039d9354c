#include "ui/list_actions.h"

#include <algorithm>

#include "engine/action.h"
#include "engine/widget.h"
#include "ui/ui_actions.h"

using namespace engine;

// --- One row ---

void _DoPartItemLeftOrRightAction(float delay, float seconds, float offset, Node* row) {
  if (!row->isVisible()) return;
  row->setVisible(false);
  row->run(
      sequence({wait(delay), show(true), ease(Ease::BackOut, over(seconds, [offset](Node* node, float t) {
                                                node->setPositionX(offset * (1 - t));
                                              }))}));
}

void _DoPartItemBottomToUpAction(float delay, float seconds, float distance, Node* row) {
  row->setVisible(false);
  const auto rise = [row, seconds, distance] {
    row->run(ease(Ease::BackOut, over(seconds, [y = row->getPosition().y, distance](Node* node, float t) {
                    node->setPositionY(y - 1.5f * distance * (1 - t));
                  })));
  };
  row->run(sequence({wait(delay), show(true), call(rise)}));
}

// --- The list ---

namespace {
struct Range {
  int first, last;  // without the last
};

struct Rows {
  explicit Rows(ScrollView* list, float seconds) : list(list) {
    if (!list || seconds <= 0 || list->getInner()->getFlow() != Layout::Flow::Vertical) return;
    rows = list->getInner()->getChildren();
    arrange();
    if (!rows.empty()) size = rows[0]->getContentSize();
  }
  // Those that an earlier call has still to bring in keep their places, too.
  void arrange() const {
    std::vector<Node*> coming;
    for (const auto& row : rows) {
      if (!row->isVisible() && row->runningActions() > 0) coming.push_back(row.get());
    }
    for (Node* row : coming) row->setVisible(true);
    list->getInner()->arrange();
    for (Node* row : coming) row->setVisible(false);
  }
  int count() const { return int(rows.size()); }
  explicit operator bool() const { return count() > 0 && size.height > 0; }

  // Those in view, one above and some two below.
  Range shown() const {
    const float height = list->getContentSize().height, bottom = list->getInner()->getPosition().y;
    const int above = int((bottom + size.height * float(count()) - height) / size.height) - 1;
    const int first = std::max(above, 0);
    return {std::min(first, count() - 1), std::min(first + int(height / size.height) + 3, count())};
  }

  // `done` also when the list goes or is animated anew.
  void finish(float seconds, ListCall done) const {
    list->setTouchEnabled(false);
    const auto end = [node = static_cast<Node*>(list), done = std::move(done)] {
      if (done) done();
      // In ~Node, which ends the actions, it is no widget any more.
      if (auto* const widget = dynamic_cast<Widget*>(node)) widget->setTouchEnabled(true);
    };
    list->run(SafeWillDidAction(wait(seconds), guarded(list, end)));
  }

  ScrollView* list;
  std::vector<RefPtr<Node>> rows;
  Size size;
};
}  // namespace

static void slideIn(const Rows& rows, Range range, float step, float seconds, bool fromLeft, ListCall done) {
  const float offset = fromLeft ? -rows.size.width : rows.size.width;
  for (int i = range.first; i < range.last; ++i)
    _DoPartItemLeftOrRightAction(float(i - range.first) * step, seconds, offset, rows.rows[size_t(i)]);
  rows.finish(float(range.last - range.first) * step + seconds, std::move(done));
}

void RunScrollViewLeftOrRight(float step, float seconds, ScrollView* list, bool fromLeft, ListCall done) {
  const Rows rows(list, seconds);
  if (!rows) return;
  list->stopAllActions();
  slideIn(rows, rows.shown(), step, seconds, fromLeft, std::move(done));
}

void RunSpecifyScrollViewLeftOrRight(float step, float seconds, int first, int, ScrollView* list,
                                     bool fromLeft, ListCall done) {
  const Rows rows(list, seconds);
  if (!rows || first < 0 || first >= rows.count()) return;
  const int most = int(list->getContentSize().height / rows.size.height + 2);
  slideIn(rows, {first, std::min(first + most, rows.count())}, step, seconds, fromLeft, std::move(done));
}

void RunScrollViewBottomFlyIn(float delay, float seconds, ScrollView* list, bool fromRight, ListCall done) {
  const Rows rows(list, seconds);
  if (!rows) return;
  _DoPartItemLeftOrRightAction(delay, seconds, fromRight ? rows.size.width : -rows.size.width,
                               rows.rows.back());
  rows.finish(delay + seconds, std::move(done));
}

void RunScrollViewCross(float step, float seconds, ScrollView* list) {
  const Rows rows(list, seconds);
  if (!rows) return;
  for (int i = 0; i < rows.count(); ++i) {
    const float offset = i % 2 ? rows.size.width : -rows.size.width;
    _DoPartItemLeftOrRightAction(float(i) * step, seconds, offset, rows.rows[size_t(i)]);
  }
  rows.finish(float(rows.count()) * step + seconds, {});
}

void RunScrollViewBottomToUp(float step, float seconds, ScrollView* list, ListCall done) {
  const Rows rows(list, seconds);
  if (!rows) return;
  const Range range = rows.shown();
  for (int i = range.first; i < range.last; ++i)
    _DoPartItemBottomToUpAction(float(i - range.first) * step, seconds, rows.size.height,
                                rows.rows[size_t(i)]);
  rows.finish(float(range.last - range.first) * step + seconds, std::move(done));
}
