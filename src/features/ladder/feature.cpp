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
  // MysteryWarData stays: the lost connection has emptied it, and the new one fills it for the hub's red dot.
  return {.dialogs = dialogs, .forget = destroyModels<SkyLadderData>};
}
