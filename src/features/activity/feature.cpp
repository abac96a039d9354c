#include "features/feature.h"

#include "features/activity/ams_wnd.h"
#include "features/activity/festival_wnd.h"
#include "features/activity/galaxy_treasure_data.h"
#include "features/activity/rank_service.h"
#include "features/activity/timetable_wnd.h"
#include "features/activity/windows.h"

Feature activityFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogActivities, makeWnd<ActivitiesWnd>},
      {kDialogAMS, makeWnd<AMSWnd>},
      {kDialogFestivalActivity, makeWnd<FestivalActivity>},
      {kDialogFestivalAllRank, NewFestivalAllRank},
      {kDialogFestivalPTRank, NewFestivalPTRank},
      {kDialogFestivalRank, NewFestivalRank},
      {kDialogFestivalYesterdayAllRank, NewFestivalYesterdayAllRank},
      {kDialogActivitiesRank, NewActivitiesRankWnd},
      {kDialogActivitiesRankAward, NewActivitiesRankAwardWnd},
      {kDialogGalaxyTreasure, NewGalaxyTreasureWnd},
      {kDialogGalaxyTreasureExchange, NewGalaxyTreasureExchangeWnd},
      {kDialogGalaxyTreasureTask, NewGalaxyTreasureTaskWnd},
      {kDialogGalaxyTreasurePreview, NewGalaxyTreasurePreviewWnd},
      {kDialogGalaxyTreasureTips, NewGalaxyTreasureTipsWnd},
      {kDialogHonorExchange, makeHonorExchange},
  };
  return {.dialogs = dialogs, .forget = destroyModels<AMSWndData, GalaxyTreasureData>};
}
