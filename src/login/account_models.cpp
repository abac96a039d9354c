#include "login/account_models.h"

#include "battle/battle_data.h"
#include "dialogs/base_widget.h"
#include "dialogs/normal_scene_data.h"
#include "dialogs/pop_data.h"
#include "features/feature.h"
#include "model/camp_line_data.h"
#include "model/campaign_data.h"
#include "model/daily_data.h"
#include "model/guild_data.h"
#include "ui/global_logic_data.h"
#include "ui/guide_data.h"
#include "ui/message_center.h"

void DestroyAccountModels() {
  const bool connected = GlobalLogicData::GetInstance()->IsLogicConnected();
  destroyModels<BattleData, CampaignData, CampLineData, DailyData, GlobalLogicData, GuildData,
                NormalSceneData, GuideData, MessageCenter, PopData>();
  ForgetFeatures();
  normal_scene_ui::WidgetManager::GetInstance()->Clear();
  if (connected) GlobalLogicData::GetInstance()->setLogicConnected(true);  // the login itself goes on
}
