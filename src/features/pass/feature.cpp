#include "features/feature.h"

#include "features/pass/windows.h"
#include "features/pass/zhan_ling_data.h"

Feature passFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogZhanLingMain, makeZhanLingMainWnd},
      {kDialogZhanLingBuy, makeZhanLingBuyWnd},
      {kDialogZhanLingRewardPreview, makeZhanLingRewardPreviewWnd},
      {kDialogZhanLingTips, makeZhanLingTipsWnd},
      {kDialogZhanLingBuyLevel, makeZhanLingBuyLevelWnd},
  };
  return {.dialogs = dialogs, .forget = destroyModels<ZhanLingData>};
}
