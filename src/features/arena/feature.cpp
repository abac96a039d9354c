/*
 * Ties the arena's six dialogs to the functions that make their windows, and names the three data
 * models to destroy when the feature is forgotten. The dialog table is static, so it outlives the
 * call that returns it.
 */
#include "features/feature.h"

#include "features/arena/arena_data.h"
#include "features/arena/arena_rewards.h"
#include "features/arena/arena_wnd.h"
#include "features/arena/cross_arena_data.h"
#include "features/arena/cross_arena_king.h"
#include "features/arena/cross_arena_wnd.h"

Feature arenaFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogArena, makeWnd<ArenaWnd>},
      {kDialogArenaReward, makeWnd<ArenaRewardWnd>},
      {kDialogArenaBonus, makeWnd<ArenaRewardDialog>},
      {kDialogCrossArena, makeWnd<CrossArenaWnd>},
      {kDialogCrossArenaReward, makeWnd<CrossArenaRewardDialog>},
      {kDialogCrossArenaKing, makeWnd<CrossArenaKingDialog>},
  };
  return {.dialogs = dialogs, .forget = destroyModels<ArenaData, ArenaRewardData, CrossArenaData>};
}
