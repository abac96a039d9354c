/*
 * Moves an inner layout behind a clipped view, by finger, by momentum or over a given time, and
 * builds a list of rows on that. Children added to the view go to the inner layout, which takes
 * its size from them when they follow each other. Touches on the view and on its children both go
 * through drag, which moves the content at once and leaves the distance to update, where it
 * becomes speed. After the finger lifts, update glides on until the content rests. The inner
 * position runs from view size minus inner size up to 0; for y the lower end shows the top.
 */
#include <cmath>

#include "engine/widget.h"

namespace engine {
namespace {
constexpr float dragStart = 10;  // a finger that moves less is a tap

// Grows with what it holds when its children follow each other.
class Content : public Layout {
 public:
  void arrange() override {
    auto* view = dynamic_cast<ScrollView*>(getParent());
    // The size has to be set first, so that the children are then placed within the new one.
    if (view && getFlow() != Flow::Free) view->setInnerSize(needed());
    Layout::arrange();
  }

 private:
  Size needed() const {
    Size size;
    int count = 0;
    for (const auto& child : getChildren()) {
      if (!child->isVisible()) continue;
      const Rect box = child->getBoundingBox();
      // The gap goes between visible children: three rows of 40 with a gap of 10 need 140.
      const float gap = count++ ? getGap() : 0;
      const bool down = getFlow() == Flow::Vertical;
      size.width = down ? std::max(size.width, box.width) : size.width + gap + box.width;
      size.height = down ? size.height + gap + box.height : std::max(size.height, box.height);
    }
    return size;
  }
};
}  // namespace

ScrollView::ScrollView() : inner_(make<Content>()) {
  // The view's own add would pass the inner layout on to itself.
  Node::add(inner_);
  setClipping(true);
  setTouchEnabled(true);
}

Size ScrollView::getInnerSize() const {
  if (!inner_->isArranged()) inner_->arrange();
  return inner_->getContentSize();
}

// What shows at the top left stays there.
void ScrollView::setInnerSize(Size size) {
  const Size view = getContentSize(), before = inner_->getContentSize();
  size = {std::max(size.width, view.width), std::max(size.height, view.height)};
  const Vec2 place = inner_->getPosition();
  inner_->setContentSize(size);
  // y points up, so the position drops by what the height gains. From 300 to 500 high, y goes from
  // -100 to -300 and the top edge stays at 200. The size is set before, because clamped reads it.
  inner_->setPosition(clamped({place.x, place.y + before.height - size.height}));
}

void ScrollView::setContentSize(Size size) {
  // Read before the size changes. A view 50 higher lifts the content by 50, which keeps its
  // distance from the view's top.
  const float grown = size.height - getContentSize().height;
  Layout::setContentSize(size);
  inner_->setPositionY(inner_->getPosition().y + grown);
  setInnerSize(inner_->getContentSize());
}

void ScrollView::setFlow(Flow flow, float gap) { inner_->setFlow(flow, gap); }

void ScrollView::add(Node* child, int z) { inner_->add(child, z); }
void ScrollView::removeChild(Node* child) { inner_->removeChild(child); }
void ScrollView::removeAllChildren() { inner_->removeAllChildren(); }

// --- Movement ---

Vec2 ScrollView::along(Vec2 offset) const {
  const bool x = direction_ == Direction::Horizontal || direction_ == Direction::Both;
  const bool y = direction_ == Direction::Vertical || direction_ == Direction::Both;
  return {x ? offset.x : 0, y ? offset.y : 0};
}

Vec2 ScrollView::clamped(Vec2 place) const {
  const Size view = getContentSize(), inner = inner_->getContentSize();
  // A view of 200 and content of 500 allow -300 to 0. Smaller content gives 0 to 0, which also
  // keeps the bounds in the order std::clamp demands.
  return {std::clamp(place.x, std::min(0.f, view.width - inner.width), 0.f),
          std::clamp(place.y, std::min(0.f, view.height - inner.height), 0.f)};
}

void ScrollView::moveTo(Vec2 place) {
  if (!bounce_) place = clamped(place);
  if (place == inner_->getPosition()) return;
  // Keeps the view alive until its content has been moved, whatever that sets off.
  const RefPtr<ScrollView> held(this);
  inner_->setPosition(place);
}

void ScrollView::scrollToPercent(float x, float y, float seconds) {
  const Size inner = getInnerSize(), view = getContentSize();
  // y counts from the top: with 200 of 500 showing, 0 gives -300, 25 gives -225 and 100 gives 0.
  const Vec2 place{(view.width - inner.width) * x / 100, (view.height - inner.height) * (1 - y / 100)};
  // This resets seconds_, so it has to come before the new time is set.
  stopScrolling();
  from_ = inner_->getPosition();
  target_ = clamped(place);
  seconds_ = seconds;
  elapsed_ = 0;
  if (seconds > 0) {
    setUpdating(true);
  } else {
    moveTo(target_);
  }
}

Vec2 ScrollView::getScrolledPercent() const {
  const Size inner = getInnerSize(), view = getContentSize();
  const float width = inner.width - view.width, height = inner.height - view.height;
  const Vec2 place = inner_->getPosition();
  // The reverse of scrollToPercent: -225 with 300 to scroll gives 25. Where nothing can scroll the
  // answer is 0.
  return {width > 0 ? -place.x / width * 100 : 0, height > 0 ? (place.y + height) / height * 100 : 0};
}

void ScrollView::stopScrolling() {
  speed_ = {};
  seconds_ = 0;
}

void ScrollView::update(float dt) {
  if (dt <= 0) return;
  if (dragging_) {
    // The mean of the old speed and this frame's: from rest, 20 units in 0.02 seconds give 500. A
    // finger that pauses halves it with each update, so lifting it later hardly throws the
    // content.
    speed_ = (speed_ + std::exchange(travelled_, {}) / dt) / 2;
  } else if (seconds_ > 0) {
    elapsed_ += dt;
    const float left = std::max(0.f, 1 - elapsed_ / seconds_);
    if (left == 0) seconds_ = 0;
    // The cube makes the end gentle: after half the time an eighth of the way is left. At the end
    // left is exactly 0 and the target is met; the next update goes to glide, which stops the
    // updating.
    moveTo(target_ + (from_ - target_) * (left * left * left));
  } else {
    glide(dt);
  }
}

void ScrollView::glide(float dt) {
  const Vec2 place = inner_->getPosition() + speed_ * dt;
  const Vec2 excess = place - clamped(place);
  // The exponential makes the braking independent of the frame rate. Beyond an end it is far
  // stronger.
  speed_ = speed_ * std::exp((excess == Vec2() ? -3.f : -20.f) * dt);
  const bool still = speed_.length() < 10 && excess.length() < 0.5f;
  if (still) {
    speed_ = {};
    setUpdating(false);
  }
  // Takes back part of what lies beyond the end, about 70 percent in 0.1 seconds. When still, all
  // of it goes, so the content rests exactly on the edge.
  moveTo(place - excess * (still ? 1 : 1 - std::exp(-12 * dt)));
}

bool ScrollView::drag(TouchPhase phase, const Touch& touch) {
  if (phase == TouchPhase::Began) {
    // Once a drag runs, other fingers are refused; before that, a new finger takes the place of
    // the last.
    if (dragging_) return false;
    finger_ = touch.id;
    last_ = touch.position;
    travelled_ = {};
    stopScrolling();
    return false;
  }
  if (touch.id != finger_) return false;
  if (phase != TouchPhase::Moved) {
    finger_ = noFinger;
    if (!inertia_) speed_ = {};
    // Tells whether the finger had been scrolling, and ends the drag. speed_ is left for glide if
    // there is inertia.
    return std::exchange(dragging_, false);
  }
  // last_ follows the finger even below the threshold, so the content doesn't jump by the whole
  // distance when the drag begins.
  const Vec2 offset = along(touch.position - std::exchange(last_, touch.position));
  // Just the allowed directions count: in a vertical view, 30 sideways and 4 down is no drag.
  if (!dragging_ && along(touch.position - touch.start).length() < dragStart) return false;
  if (!std::exchange(dragging_, true)) setUpdating(true);
  travelled_ += offset;
  const Vec2 place = inner_->getPosition();
  const bool outside = clamped(place) != place;
  moveTo(place + offset * (outside ? 0.4f : 1));  // pulling beyond the end is heavier
  return true;
}

void ScrollView::touched(TouchPhase phase, const Touch& touch) {
  const bool dragged = drag(phase, touch);
  // Lifting the finger after a drag is passed on as cancelled, so that it isn't taken for a tap.
  Layout::touched(dragged && phase == TouchPhase::Ended ? TouchPhase::Cancelled : phase, touch);
}

bool ScrollView::childTouched(Widget*, TouchPhase phase, const Touch& touch) {
  return isEnabled() && isTouchEnabled() && drag(phase, touch);
}

void ScrollView::onExit() {
  // The finger's end may not arrive any more, and a drag left running would refuse every new
  // touch.
  dragging_ = false;
  finger_ = noFinger;
  Layout::onExit();
}

void ScrollView::copyProperties(const Widget& other) {
  Layout::copyProperties(other);
  const auto* scroll = dynamic_cast<const ScrollView*>(&other);
  if (!scroll) return setInnerSize(getContentSize());
  direction_ = scroll->direction_;
  bounce_ = scroll->bounce_;
  inertia_ = scroll->inertia_;
  inner_->setFlow(scroll->inner_->getFlow(), scroll->inner_->getGap());
  inner_->setContentSize(scroll->inner_->getContentSize());
  inner_->setPosition(scroll->inner_->getPosition());
}

void ScrollView::copyChildren(const Widget& other) {
  const auto* scroll = dynamic_cast<const ScrollView*>(&other);
  // The other view's children lie in its inner layout. Copying from the view itself would find
  // that layout, which this one has already made.
  Layout::copyChildren(scroll ? *scroll->inner_ : other);
}

// --- List ---

ListView::ListView() { setDirection(Direction::Vertical); }

void ListView::setDirection(Direction direction) {
  ScrollView::setDirection(direction);
  const bool across = direction == Direction::Horizontal;
  setFlow(across ? Flow::Horizontal : Flow::Vertical, getInner()->getGap());
}

void ListView::setGap(float gap) { setFlow(getInner()->getFlow(), gap); }

void ListView::push(RefPtr<Widget> row) {
  const auto& rows = getInner()->getChildren();
  // A lower z could put the new row ahead of those that insert has numbered.
  add(row, rows.empty() ? 0 : rows.back()->getLocalZ());
}

Widget* ListView::pushModel() {
  if (!model_) return nullptr;
  const RefPtr<Widget> row = model_->clone();
  push(row);
  return row;
}

void ListView::insert(RefPtr<Widget> row, int index) {
  // A copy, as changing z may reorder the children during the loop.
  const std::vector<RefPtr<Node>> rows = getInner()->getChildren();
  const int place = std::clamp(index, 0, int(rows.size()));
  // Numbers the rows anew and leaves a hole: inserting at 1 among three gives them 0, 2, 3, and
  // the new row takes 1. An index outside goes to the nearer end.
  for (int i = 0; i < int(rows.size()); ++i) rows[size_t(i)]->setLocalZ(i < place ? i : i + 1);
  add(row, place);
}

int ListView::getRowCount() const { return int(getInner()->getChildren().size()); }

Widget* ListView::getRow(int index) const {
  const auto& rows = getInner()->getChildren();
  return index >= 0 && index < int(rows.size()) ? dynamic_cast<Widget*>(rows[size_t(index)].get()) : nullptr;
}

void ListView::refresh() { getInner()->arrange(); }

void ListView::copyProperties(const Widget& other) {
  ScrollView::copyProperties(other);
  if (const auto* list = dynamic_cast<const ListView*>(&other)) model_ = list->model_;
}

}  // namespace engine
