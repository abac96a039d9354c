#pragma once
#include "base/ui_base_wnd.h"

// The funds' windows, which are opened by their dialog types alone.
engine::RefPtr<UIBaseWnd> makeFundWnd(), makeAmsWeekFundWnd(), makeAmsMonthFundWnd(), makeMonthFundTipWnd();
