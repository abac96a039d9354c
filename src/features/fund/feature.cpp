#include "features/feature.h"

#include "features/fund/windows.h"

Feature fundFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogFund, makeFundWnd},
      {kDialogAmsWeekFund, makeAmsWeekFundWnd},
      {kDialogAmsMonthFund, makeAmsMonthFundWnd},
      {kDialogMonthFundTip, makeMonthFundTipWnd},
  };
  return {.dialogs = dialogs};
}
