#pragma once
#include <cstdint>
#include <functional>
#include <memory>

#include "base/ui.h"

// A count that the player chooses with a slider and the buttons for less, more and all.
struct CountChoice {
  enum Slider {
    FollowsButtons,
    ReachesZero,  // the same, and it alone goes below the least
    Snaps,        // also when it is moved itself: to the count that this gave
    IgnoresSteps  // less and more leave it where it is
  };

  int64_t most = 0, start = 1, least = 1;   // the most wins over both others
  std::function<void(int64_t count)> show;  // besides "Label_Sold_Num" and the slider
  const char* maxButton = "Button_Sold_Max";
  bool repeats = false;  // less and more go on while they are held, and all bounces
  Slider slider = FollowsButtons;
};

// Binds the layout's controls anew. What it answers follows the choice.
std::shared_ptr<const int64_t> ChooseCount(const Ui& layout, CountChoice choice);
