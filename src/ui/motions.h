#pragma once
#include "base/ui.h"
#include "engine/action.h"

// Actions on a widget that may be missing.

inline void Run(const Ui& widget, const engine::RefPtr<engine::Action>& action) {
  if (widget && action) widget.Get()->run(action);
}

inline const Ui& Still(const Ui& widget) {
  if (widget) widget.Get()->stopAllActions();
  return widget;
}

inline void BlinkForever(const Ui& widget, float seconds) {
  Run(Still(widget), engine::repeat(engine::blink(seconds, 1)));
}

inline void TurnForever(const Ui& widget, float seconds, float degrees = 360) {
  Run(Still(widget), engine::repeat(engine::rotateBy(seconds, degrees)));
}

inline void FadeIn(const Ui& widget, float seconds) {
  if (widget) widget.Show().Get()->setOpacity(0);
  Run(widget, engine::fadeIn(seconds));
}

inline engine::Vec2 PlaceOf(const Ui& widget) {
  return widget ? widget.Get()->getPosition() : engine::Vec2();
}
inline engine::Size SizeOf(const Ui& widget) {
  return widget ? widget.Get()->getContentSize() : engine::Size();
}

inline void Place(const Ui& widget, engine::Vec2 place) {
  if (widget) widget.Get()->setPosition(place);
}
