#include "platform/account_models.h"

#include "app/global_logic_data.h"
#include "app/guide_data.h"
#include "app/message_center.h"
#include "battle/battle_data.h"
#include "features/arena/cross_arena_data.h"
#include "features/boss/full_boss_data.h"
#include "features/building/building_task_data.h"
#include "features/campaign/hero_campaign_data.h"
#include "features/chat/bulletin_data.h"
#include "features/chat/chat_data.h"
#include "features/commander/role_equip_data.h"
#include "features/dark/dark_hunting_data.h"
#include "features/endless/endless_battle_data.h"
#include "features/equip/equip_data.h"
#include "features/equip/mount_data.h"
#include "features/explore/galaxy_explore_data.h"
#include "features/explore/interstellar_patrol_data.h"
#include "features/friends/friends_data.h"
#include "features/ladder/sky_ladder_data.h"
#include "features/mine/mine_data.h"
#include "features/mine/nebula_mine_data.h"
#include "features/plane/battle_plane_data.h"
#include "features/player/player_info_data.h"
#include "features/tower/boss_tower_data.h"
#include "features/welfare/fuli_new_data.h"
#include "features/welfare/time_treasure_data.h"
#include "features/welfare/zhan_ling_data.h"
#include "home/base_widget.h"
#include "home/normal_scene_data.h"
#include "home/pop_data.h"
#include "model/camp_line_data.h"
#include "model/campaign_data.h"
#include "model/daily_data.h"
#include "model/guild_data.h"

template <class... Model>
static void destroy() {
  (Model::DestroyInstance(), ...);
}

void DestroyAccountModels() {
  const bool connected = GlobalLogicData::GetInstance()->IsLogicConnected();
  destroy<BattleData, BattlePlaneData, CampaignData, CampLineData, DailyData, EndlessBattleData,
          GlobalLogicData, GuildData, NormalSceneData, EquipData, BossTowerData, GuideData, MountData,
          MessageCenter, CrossArenaData>();
  destroy<BuildingTaskData, BulletinData, GalaxyExploreData, HeroCampaignData, PlayerInfoData,
          RoleEquipData>();
  destroy<ChatData, DarkHuntingData, FriendsData, FullBossData, FuLiNewData, InterstellarPatrolData, MineData,
          MysteryWarData, NebulaMineData, PopData, SkyLadderData, TimeTreasureData, ZhanLingData>();
  normal_scene_ui::WidgetManager::GetInstance()->Clear();
  if (connected) GlobalLogicData::GetInstance()->setLogicConnected(true);  // the login itself goes on
}
