#pragma once
#include "base/ui.h"

// Looks that a shader gives to a widget. With effects switched off nothing changes. Only the flowing light
// can be stopped; the others last until another look is set.
void RunLiuGuangEffect(const Ui& widget, float angle, float seconds, float pause, bool repeat, bool reverse);
void StopLiuGuangEffect(const Ui& widget);
void RunNodeLiuGuangEffect(engine::Node* node, float angle, float seconds, float pause, bool repeat);
void RunRoundEffect(const Ui& widget, float rate, float speed);
void RunNRoundEffect(engine::Node* node, float rate, float speed);
void RunSignalEffect(const Ui& widget);
void RunBreathEffect(const Ui& widget);
void RunPartBoomEffect(const Ui& widget, float percent);
void RunStarEffect(const Ui& widget, float width, float height);
