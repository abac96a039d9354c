/*
 * Describes the welfare feature to the program: a table that pairs each dialog kind with the
 * function that makes its window, and a hook that destroys the feature's four data models.
 */
#include "features/feature.h"

#include "features/welfare/fuli_new_data.h"
#include "features/welfare/phone_bind_data.h"
#include "features/welfare/time_treasure_data.h"
#include "features/welfare/vivo_center_data.h"
#include "features/welfare/windows.h"

Feature welfareFeature() {
  // Static, so that the array outlives the call and a Feature that merely refers to it stays
  // valid. Two kinds, kDialogWelfare and kDialogWelfareStore, share one window.
  static constexpr DialogWnd dialogs[] = {
      {kDialogWelfare, NewWelFareWnd},
      {kDialogWelfareStore, NewWelFareWnd},
      {kDialogWelfareBuyItem, NewWelfareBuyItemWnd},
      {kDialogWelfareMillion, NewWelfareMillionWnd},
      {kDialogSevenDays, NewSevenDays},
      {kDialogFirstRecharge, NewFuLiCZWnd},
      {kDialogSuperFeedback, NewSuperFeedback},
      {kDialogLuxuryWelfare, NewLuxuryWelfareWnd},
      {kDialogSignIn, NewSignInWnd},
      {kDialogXFile, NewXFileWnd},
      {kDialogRewardCenter, NewRewardCenterWnd},
      {kDialogLimitReward, NewLimitRewardWnd},
      {kDialogPhoneBind, NewPhoneBindWnd},
      {kDialogFuliForever, NewFuliForeverWnd},
      {kDialogFuliForeverDrop, NewFuliForeverDropWnd},
      {kDialogFuLiNew, NewFuLiNew},
      {kDialogTimeTreasure, NewTimeTreasureWnd},
      {kDialogTimeTreasurePreview, NewTimeTreasurePreviewWnd},
      {kDialogVivoCenterReward, NewVivoCenterRewardWnd},
  };
  // The hook is handed over, not run here. A model left out of this list isn't destroyed with the
  // others.
  return {.dialogs = dialogs,
          .forget = destroyModels<FuLiNewData, PhoneBindData, TimeTreasureData, VivoCenterData>};
}
