/*
 * Registers the endless battle and treasure dialogs with their makers, and supplies the function
 * that destroys the EndlessBattleData model.
 */
#include "features/feature.h"

#include "features/endless/endless_battle_data.h"
#include "features/endless/endless_parts.h"

Feature endlessFeature() {
  static constexpr DialogWnd dialogs[] = {{kDialogEndlessBattle, makeEndlessBattleWnd},
                                          {kDialogEndlessTreasure, makeEndlessTreasureWnd}};
  return {.dialogs = dialogs, .forget = destroyModels<EndlessBattleData>};
}
