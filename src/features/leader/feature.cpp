/*
 * Pairs the leader's dialog types with the functions that make their windows, in a static table
 * that outlives the call.
 */
#include "features/feature.h"

#include "features/leader/command.h"
#include "features/leader/windows.h"

Feature leaderFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogLeaderInfo, makeLeaderInfoNewWnd}, {kDialogLeaderPromote, makeLeaderPromoteWnd},
      {kDialogHonorBuy, makeHonorBuyWnd},        {kDialogCaptainBookBuy, makeWnd<CaptainBookBuy>},
      {kDialogLevelUp, makeLevelUpWnd},
  };
  return {.dialogs = dialogs};
}
