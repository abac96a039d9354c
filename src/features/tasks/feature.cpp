#include "features/feature.h"

#include "features/tasks/daily_wnd.h"

Feature tasksFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogDaily, makeWnd<DailyWnd>},
      {kDialogDailyReward, makeDailyRewardWnd},
      {kDialogMainTaskReward, makeMainTaskRewardWnd},
      {kDialogFitAchieve, makeFitAchieveWnd},
  };
  return {.dialogs = dialogs};
}
