#include "login/account_models.h"

#include "battle/battle_data.h"
#include "dialogs/base_widget.h"
#include "dialogs/normal_scene_data.h"
#include "dialogs/pop_data.h"
#include "features/activity/galaxy_treasure_data.h"
#include "features/activity/rank_service.h"
#include "features/arena/arena_data.h"
#include "features/arena/cross_arena_data.h"
#include "features/bag/item_multi_use.h"
#include "features/boss/full_boss_data.h"
#include "features/building/building_data.h"
#include "features/building/building_shen_bing_data.h"
#include "features/building/building_task_data.h"
#include "features/bulletin/bulletin_data.h"
#include "features/campaign/hero_campaign_data.h"
#include "features/chat/chat_data.h"
#include "features/dark/dark_hunting_data.h"
#include "features/endless/endless_battle_data.h"
#include "features/explore/galaxy_explore_data.h"
#include "features/friends/friends_data.h"
#include "features/furnace/furnace_data.h"
#include "features/ladder/ladder_data.h"
#include "features/leader_equip/equip_data.h"
#include "features/lottery/skin_lottery_data.h"
#include "features/lottery/treasure_reward_data.h"
#include "features/mail/mailbox.h"
#include "features/mine/mine_data.h"
#include "features/mount/mount_data.h"
#include "features/mystery/mystery_equip_data.h"
#include "features/nebula/nebula_mine_data.h"
#include "features/nuclear/nuclear_crisis_data.h"
#include "features/pass/zhan_ling_data.h"
#include "features/patrol/interstellar_patrol_data.h"
#include "features/plane/battle_plane_data.h"
#include "features/player/player_info_data.h"
#include "features/player/view_player_wnd.h"
#include "features/role_equip/role_equip_data.h"
#include "features/skin/member_skin_data.h"
#include "features/store/ouqi_data.h"
#include "features/store/repo_data.h"
#include "features/tower/boss_tower_data.h"
#include "features/welfare/fuli_new_data.h"
#include "features/welfare/phone_bind_data.h"
#include "features/welfare/time_treasure_data.h"
#include "features/welfare/vivo_center_data.h"
#include "features/yuanli/yuan_li_data.h"
#include "model/camp_line_data.h"
#include "model/campaign_data.h"
#include "model/daily_data.h"
#include "model/guild_data.h"
#include "ui/global_logic_data.h"
#include "ui/guide_data.h"
#include "ui/message_center.h"

template <class... Model>
static void destroyModels() {
  (Model::DestroyInstance(), ...);
}

// MysteryWarData outlives a login.
void DestroyAccountModels() {
  const bool connected = GlobalLogicData::GetInstance()->IsLogicConnected();
  destroyModels<BattleData, CampaignData, CampLineData, DailyData, GlobalLogicData, GuildData,
                NormalSceneData, GuideData, MessageCenter, PopData>();
  destroyModels<AMSWndData, GalaxyTreasureData, ArenaData, ArenaRewardData, CrossArenaData, ItemMultiUseData,
                FullBossData, BuildingData, BuildingShenBingData, BuildingTaskData, BulletinData,
                HeroCampaignData, ChatData, DarkHuntingData, EndlessBattleData, GalaxyExploreData,
                FriendsData, FurnaceData, SkyLadderData, EquipData, SkinLotteryData, TreasureRewardData,
                MailboxData, MineData, MountData, MysteryEquipData, NebulaMineData, NuclearCrisisData,
                ZhanLingData, InterstellarPatrolData, BattlePlaneData, PlayerInfoData, ViewPlayerData,
                RoleEquipData, MemberSkinData, normal_scene_ui::OuqiData, normal_scene_ui::RepoData,
                BossTowerData, FuLiNewData, PhoneBindData, TimeTreasureData, VivoCenterData, YuanLiData>();
  normal_scene_ui::WidgetManager::GetInstance()->Clear();
  if (connected) GlobalLogicData::GetInstance()->setLogicConnected(true);  // the login itself goes on
}
