#include "features/common/gestures.h"

#include <utility>

using namespace engine;

static constexpr const char* kHoldTimer = "hold";

Widget::TouchCall HoldListener(Node* owner, Hold hold) {
  return guarded(owner, [owner, hold = std::move(hold)](Widget*, TouchPhase phase) {
    if (phase == TouchPhase::Moved) return;
    StopHold(owner);
    if (phase != TouchPhase::Began) {
      if (hold.release) hold.release(phase == TouchPhase::Ended);
    } else if (hold.press()) {
      const auto tick = [hold, ticks = 0](float) mutable { hold.repeat(float(++ticks) * hold.interval); };
      owner->every(hold.interval, tick, kHoldTimer, Node::forever, hold.delay);
    }
  });
}

void OnHold(Node* owner, const Ui& button, Hold hold) {
  if (auto* const widget = button.Touchable().As<Widget>())
    widget->onTouch(HoldListener(owner, std::move(hold)));
}

void StopHold(Node* owner) { owner->cancel(kHoldTimer); }

SlidePanel* OnSwipe(Node* owner, const Ui& panel, Swipe swipe) {
  const auto slide = make<SlidePanel>();
  owner->add(slide);
  slide->setTargetPanel(panel.Get(), swipe.swallow, SlidePanel::Horizontal);
  slide->setThreshold(swipe.threshold);
  slide->setTouchEnabled(true);
  slide->m_oBeganCallback = [](Vec2) { return true; };
  slide->m_oMovedCallback = [moved = std::move(swipe.moved)](Vec2 offset) {
    if (moved) moved(offset.x);
  };
  slide->m_oEndedCallback = [ended = std::move(swipe.ended)](Vec2, SLDirection direction) {
    ended(direction == kSlideLeft ? 1 : direction == kSlideRight ? -1 : 0);
  };
  return slide;
}
