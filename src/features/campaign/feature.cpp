#include "features/feature.h"

#include "features/campaign/campaign_wnds.h"
#include "features/campaign/hero_campaign_data.h"

Feature campaignFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogCampaign, makeCampaignMainWnd},
      {kDialogCampaignPrepare, makeCampaignPrepareWnd},
      {kDialogBuySp, makeBuyspWnd},
      {kDialogQuickBattle, makeQuickBattleWnd},
      {kDialogEliteBattle, makeEliteBattleWnd},
      {kDialogHeroCampaign, makeHeroCampaignWnd},
      {kDialogHeroCampPrepare, makeHeroCampPrepareWnd},
      {kDialogHeroCampReward, makeHeroCampRewardWnd},
      {kDialogHeroCampBuySP, makeHeroCampBuySPWnd},
  };
  return {.dialogs = dialogs, .forget = destroyModels<HeroCampaignData>};
}
