#pragma once
#include "base/ui_base_wnd.h"

engine::RefPtr<UIBaseWnd> makeDarkHuntingWnd();
engine::RefPtr<UIBaseWnd> makeDarkHuntingChestWnd();
engine::RefPtr<UIBaseWnd> makeDarkHuntingLianChouWnd();

inline constexpr uint16_t kDarkSweepVipParam = 263;
inline constexpr int kDarkPictures = 6;
inline std::string DarkPicture(int number) { return Format("normalscene/hunting/%u.png", number); }
