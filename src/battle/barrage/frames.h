#pragma once
#include "battle/barrage/angles.h"

// Milliseconds to frames of 1/60 s. The two differ: 1000 ms are 59 frames in one and 60 in the other, and
// both are in use; take the one that the operation has always had.
inline constexpr float kFrequency = 60.0f;
inline int FramesDouble(double ms) { return ToInt(ms / (1000.0 / 60.0)); }
inline int FramesSingle(double ms) { return ToInt(ms / double(1000.0f / kFrequency)); }
