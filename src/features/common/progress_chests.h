#pragma once
#include "base/ui.h"

// The silver, gold and diamond chests along a progress bar.

enum class ChestState { Closed, Filled, Emptied };
inline ChestState ChestStateOf(bool reached, bool claimed) {
  return claimed ? ChestState::Emptied : reached ? ChestState::Filled : ChestState::Closed;
}

void ShowProgressChest(const Ui& image, size_t grade, ChestState state);  // grades from 0
void ShowChestGlow(const Ui& image, bool on);
void SlideBarTo(const Ui& bar, float percent);  // in a fifth of a second
