#pragma once
#include "base/ui_base_wnd.h"

inline constexpr uint16_t kDarkSweepVipParam = 263;
inline constexpr int kDarkPictures = 6;
inline std::string DarkPicture(int number) { return Format("normalscene/hunting/%u.png", number); }
