#pragma once
#include "base/ui.h"

// Layouts that have the first of a run of widgets, and beside it a second one that only tells the step.

engine::Vec2 StepBetween(const Ui& first, const Ui& second);  // none where one is missing
// For index 0 the model itself; for any other a copy of it, so far from it. Either is shown.
Ui PlaceCopy(const Ui& model, size_t index, engine::Vec2 offset);
void RemoveCopies(const Ui& model);

Ui FindByTag(const Ui& root, int tag);                              // anywhere below it
Ui FindTagged(const Ui& parent, int tag, const std::string& name);  // in layouts without tags: by its name
