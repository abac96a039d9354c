#pragma once
#include <functional>
#include <string>

#include "base/ui.h"

// Layouts that take turns in one panel of a window, without the page manager. `done` is also called for a
// screen that is missing.

Ui LoadScreen(const Ui& panel, const std::string& file);
void SlideScreenOut(const Ui& screen, std::function<void()> done = {});  // to the right
void SlideScreenIn(const Ui& screen, std::function<void()> done = {});   // from there
void FadeAndSlideScreenIn(const Ui& screen);
