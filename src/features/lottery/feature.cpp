#include "features/feature.h"

#include "features/lottery/skin_lottery_data.h"
#include "features/lottery/treasure_reward_data.h"
#include "features/lottery/windows.h"

Feature lotteryFeature() {
  using namespace normal_scene_ui;
  static constexpr DialogWnd dialogs[] = {
      {kDialogTreasure, makeTreasureWnd},
      {kDialogTreasureReward, makeTreasureRewardWnd},
      {kDialogSecretGold, makeSecretGoldWnd},
      {kDialogTreasureTenDrawRoot, makeTreasureTenDrawRootWnd},
      {kDialogTreasureTenDrawPreview, makeTreasureTenDrawPreviewWnd},
      {kDialogVastTreasure, makeVastTreasureWnd},
      {kDialogRedPacket, makeRedPacketWnd},
      {kDialogZhuanpan, makeZhuanpanWnd},
      {kDialogSkinLottery, NewSkinLotteryWnd},
      {kDialogSkinLotteryCount, NewSkinLotteryCountWnd},
      {kDialogSkinLotteryPreview, NewSkinLotteryPreviewWnd},
      {kDialogSkinLotteryRank, NewSkinLotteryRankWnd},
      {kDialogSkinLotteryTreasure, NewSkinLotteryTreasureWnd},
      {kDialogLottery, NewLotteryWnd},
  };
  static constexpr Page pages[] = {
      {WidgetManager::kSecretGoldMain, makeSecretGoldMain},
      {WidgetManager::kSecretGoldRank, makeSecretGoldRank},
      {WidgetManager::kTreasureTenDraw, makeTreasureTenDrawMainWnd},
      {WidgetManager::kVastTreasure, makeVastTreasureMain},
  };
  return {.dialogs = dialogs, .pages = pages, .forget = destroyModels<SkinLotteryData, TreasureRewardData>};
}
