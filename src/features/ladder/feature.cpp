#include "features/feature.h"

#include "features/ladder/ladder_wnd.h"

Feature ladderFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogSkyLadder, makeSkyLadderWnd},
      {kDialogSkyLadderPrepare, makeSkyLadderPrepareWnd},
      {kDialogSkyLadderBossPosChest, makeSkyLadderBossPosChestWnd},
      {kDialogSkyLadderRankReward, makeSkyLadderRankRewardWnd},
      {kDialogMysteryWar, makeMysteryWarWnd},
      {kDialogMysteryWarPrepare, makeMysteryWarPrepareWnd},
      {kDialogMysteryWarBossPosChest, makeMysteryWarBossPosChestWnd},
      {kDialogMysteryWarRankReward, makeMysteryWarRankRewardWnd},
  };
  return {.dialogs = dialogs, .forget = destroyModels<SkyLadderData, MysteryWarData>};
}
