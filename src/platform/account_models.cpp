/*
 * Clears away what belongs to an account: the models, the features and the home scene's widgets,
 * while the state of the login connection is carried over.
 */
#include "platform/account_models.h"

#include "app/global_logic_data.h"
#include "app/guide_data.h"
#include "app/message_center.h"
#include "battle/battle_data.h"
#include "features/feature.h"
#include "home/base_widget.h"
#include "home/normal_scene_data.h"
#include "home/pop_data.h"
#include "model/camp_line_data.h"
#include "model/campaign_data.h"
#include "model/daily_data.h"
#include "model/guild_data.h"

void DestroyAccountModels() {
  // Has to be read first, since GlobalLogicData is among the models destroyed next.
  const bool connected = GlobalLogicData::GetInstance()->IsLogicConnected();
  destroyModels<BattleData, CampaignData, CampLineData, DailyData, GlobalLogicData, GuildData,
                NormalSceneData, GuideData, MessageCenter, PopData>();
  ForgetFeatures();
  normal_scene_ui::WidgetManager::GetInstance()->Clear();
  if (connected) GlobalLogicData::GetInstance()->setLogicConnected(true);  // the login itself goes on
}
