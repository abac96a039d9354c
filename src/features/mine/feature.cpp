#include "features/feature.h"

#include "features/mine/wnds.h"

Feature mineFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogMine, makeMineWnd},
      {kDialogMineSelect, makeMineSelectWnd},
      {kDialogMineReward, makeMineRewardWnd},
      {kDialogMinePlunder, makeMinePlunderWnd},
      {kDialogMinePlunderInfo, makeMinePlunderInfoWnd},
      {kDialogMinePlunderReport, makeMinePlunderReportWnd},
      {kDialogMineSelectTips, makeMineSelectTipsWnd},
      {kDialogMineRanking, makeMineRankingWnd},
      {kDialogMineRule, makeMineRuleWnd},
      {kDialogMinePlunderRule, makeMinePlunderRuleWnd},
  };
  return {.dialogs = dialogs, .forget = destroyModels<MineData>};
}
