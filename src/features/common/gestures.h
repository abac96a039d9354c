#pragma once
#include <functional>

#include "base/ui.h"
#include "engine/widget.h"
#include "ui/slide_panel.h"

// A button that acts again and again while it is held. Its owner has one such timer for all its buttons.
struct Hold {
  float delay = 0.48f, interval = 0.096f;
  std::function<bool()> press;              // false: nothing repeats
  std::function<void(float held)> repeat;   // seconds since the first repeat
  std::function<void(bool ended)> release;  // false: the touch was cancelled
};

engine::Widget::TouchCall HoldListener(engine::Node* owner, Hold hold);
void OnHold(engine::Node* owner, const Ui& button, Hold hold);
void StopHold(engine::Node* owner);

// Sideways over a panel. `way` is 1 for the next one (to the left), -1 for the last one, 0 for too short a
// way.
struct Swipe {
  float threshold = 150;
  bool swallow = false;
  std::function<void(float offset)> moved;
  std::function<void(int way)> ended;
};

SlidePanel* OnSwipe(engine::Node* owner, const Ui& panel, Swipe swipe);  // a child of the owner

// The neighbour of an entry in a list whose ends meet.
inline size_t StepAround(size_t index, int way, size_t count) {
  return count ? (index + count + size_t(way)) % count : 0;
}
