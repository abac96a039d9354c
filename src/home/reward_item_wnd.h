#pragma once
#include "base/ui_base_wnd.h"

// Shows what a reward will hold.
class RewardItemWnd : public UIBaseWnd {};
