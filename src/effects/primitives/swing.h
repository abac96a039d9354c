#pragma once
#include <algorithm>
#include <limits>
#include <utility>

// A value that goes there and back, over and over.
struct Swing {
  float seconds = 0, from = 0, to = 0, elapsed = 0;  // of the way that it is on

  float Step(float dt) {
    elapsed += dt;
    const float progress =
        std::clamp(elapsed / std::max(seconds, std::numeric_limits<float>::epsilon()), 0.f, 1.f);
    const float value = from + progress * (to - from);
    if (progress >= 1) {
      std::swap(from, to);
      elapsed = 0;
    }
    return value;
  }
};
