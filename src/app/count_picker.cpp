#include "app/count_picker.h"

#include "app/common_wnd.h"

void CommonWnd::ShowMultiplyWnd(Purchase) {}
void CommonWnd::ShowExchangeWnd(uint16_t, int, const std::vector<tagGMDT_ACT_ITEM>&,
                                std::function<void(uint32_t)>, std::function<void()>) {}
