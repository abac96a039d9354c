// What waits for the player, marked on the buttons of the home screen.
#include <algorithm>

#include "dialogs/normal_scene_data.h"
#include "features/boss/full_boss_data.h"
#include "features/building/building_data.h"
#include "features/building/building_shen_bing_data.h"
#include "features/building/building_task_data.h"
#include "features/friends/friends_data.h"
#include "features/leader_equip/equip_data.h"
#include "features/mount/mount_data.h"
#include "features/plane/battle_plane_data.h"
#include "features/role_equip/role_equip_data.h"
#include "features/skin/member_skin_data.h"
#include "features/welfare/vivo_center_data.h"
#include "home/main_ui_layer.h"
#include "model/daily_data.h"
#include "model/guild_data.h"
#include "model/login_data.h"
#include "model/new_point_data.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/packets/reward_center.h"
#include "platform/sdk_manager.h"
#include "tables/base_tables.h"
#include "tables/build_tables.h"
#include "tables/companion_tables.h"
#include "tables/welfare_tables.h"

using Flags = tagGMDT_STAT_FLAGS;

static Byte flag(int number) { return CGMPlayer::GetInstance()->m_oStatFlags.m_nFlag[number]; }

Ui NormalSceneMainUILayer::mark(const char* button) const {
  return findButton(button)["Image_Common_New_Information"];
}
Ui NormalSceneMainUILayer::reminder(const char* button) const {
  return findButton(button)["Image_Common_New_Reminder"];
}

void NormalSceneMainUILayer::initRedPoint() {
  for (const char* name :
       {"Button_Gift", "Button_First_Recharge", "Button_Time_Activity", "Button_Today_Task",
        "Button_Secret_Vault", "Button_LimitActivity", "Button_News1", "Button_Mibao"})
    mark(name).Hide();
  m_oAdventureMark = mark("Button_Adventure");
}

// --- The refresh ---

void NormalSceneMainUILayer::updateInform() {
  if (NormalSceneData::GetInstance()->GetTopDialog()) return;
  if (SDKManager::getOpId() == "1016")
    mark("Button_Vivo").Show(VivoCenterData::GetInstance()->m_nClaimedFlag != 1);
  update1Second();
  NetCtrl::GetInstance()->Send(tagGMPKG_REWARD_CENTER_REQ());
  m_oRoot["Button_Boss_Enter"].Show(m_oSpace.IsShown() && FullBossData::GetInstance()->IsOpen());
  requestActivities();
  markActivities();
  markEquipment();
  markFeatures();
  RefreshBuildingRP();
  updateRewardCenter();
  updateBuildingTask();
  updateNewTask();
  updateRankEntry();
}

void NormalSceneMainUILayer::update1Second(float) {
  if (NormalSceneData::GetInstance()->GetTopDialog()) return;
  FriendsData& friends = *FriendsData::GetInstance();
  friends.RequestReqsFriends();
  friends.RequestRecvSPFriends();
  mark("Button_Friend").Show(friends.HasRedPoint());
}

void NormalSceneMainUILayer::updateRewardCenter() {
  m_oRoot["Button_Vault_1"].Show(CGMPlayer::GetInstance()->m_nRewardCenterFlag != 0);
}

void NormalSceneMainUILayer::markActivities() {
  mark("Button_Chaozhihuikui").Show(CheckSystemOpen(kSystemSuperFeedback) && flag(Flags::kFeedback) != 0);
  mark("Button_First_Recharge").Show(flag(Flags::kFirstRecharge) == 1);
  mark("Button_Gift").Show(flag(Flags::kSevenDays) == 1);
  m_oRoot["Button_Gift"].Show(CGMPlayer::GetInstance()->m_oExtBag.m_nGiftState != 2);
  mark("Button_Today_Task")
      .Show(flag(Flags::kDaily) == 1 || flag(Flags::kMainTask) == 1 || DailyData::HasNewTaskRP());
  mark("Button_Time_Activity")
      .Show(flag(Flags::kSignIn) == 1 || flag(Flags::kFund) == 1 ||
            (flag(Flags::kVipBonus) == 1 && CheckSystemOpen(kSystemVipWelfare)) || CheckAllRankRP() ||
            CheckPhoneBindRP());
  m_oRoot["Button_Mibao"].Hide();
  mark("Button_LimitActivity").Show(flag(Flags::kActivity) != 0);
  m_oActivities["Button_Million_fuli"]["Image_Common_New_Information"].Show(flag(Flags::kMillion) == 1);
  mark("Button_Zhuanpan").Show(flag(Flags::kPrizeWheel) == 1);
  mark("Button_FuliForever").Show(flag(Flags::kForever) != 0);
  mark("Button_Time_Treasure").Show(flag(Flags::kTimeTreasure) != 0);
  mark("Button_Zhanling").Show(flag(Flags::kBattlePass) != 0);
  mark("Button_Skin_Lottery").Show(flag(Flags::kSkinLottery) != 0);
}

static bool hasPlaneRedPoint() {
  BattlePlaneData& planes = *BattlePlaneData::GetInstance();
  planes.UpdatePlaneList();
  return (CheckSystemOpen(kSystemMystery) && planes.HasCanActivateMystery()) ||
         CGMPlayer::GetInstance()->GetItemCountByID(600) >= 40 || planes.HasRedPoint() ||
         std::ranges::any_of(planes.GetPlaneList(),
                             [&](const auto& entry) { return planes.HasSuperWeapon(entry.m_nPlane); }) ||
         MemberSkinData::GetInstance()->HasRedPoint();
}

void NormalSceneMainUILayer::markEquipment() {
  const NewPointData& fresh = *NewPointData::GetInstance();
  mark("Button_Plane").Show(hasPlaneRedPoint());
  reminder("Button_Plane").Show(fresh.Check(kSystemLineUp));
  mark("Button_Equip").Show(EquipData::GetInstance()->CheckRedPoint());
  reminder("Button_Equip").Show(fresh.CheckLeaderEquipNew());
  mark("Button_Commander").Show(RoleEquipData::GetInstance()->CheckRoleEquipRedPoint());
  mark("Button_Pet").Show(CheckGuazaiRP());
  const auto& items = CGMPlayer::GetInstance()->m_oVecItems;
  mark("Button_Bag").Show(std::ranges::any_of(items, [](const tagGMDT_ITEM& item) {
    return item.m_nKind >= 50 && item.m_nKind <= 52;
  }));
}

void NormalSceneMainUILayer::markFeatures() {
  const NewPointData& fresh = *NewPointData::GetInstance();
  const NormalSceneData& home = *NormalSceneData::GetInstance();
  reminder("Button_Adventure").Show(fresh.Check(kSystemHeroCampaign));
  mark("Button_SupplyShip").Show(GuildData::GetInstance()->CheckRewardRedPoint());
  mark("Button_Combat").Show(checkEliteBattleRedPoint());
  reminder("Button_Combat").Show(fresh.CheckEliteNew());
  mark("Image_Common_Icon")
      .Show(home.HasLeaderInfoRedPoint() || home.HasTongShuaiRedPoint() || flag(Flags::kTitle) != 0);
}

// --- What shows a task or an event ---

void NormalSceneMainUILayer::updateBuildingTask() {
  const BuildingTaskData& tasks = *BuildingTaskData::GetInstance();
  const auto task = tasks.GetMainCityTask();
  const auto* const info = task ? tasks.GetTaskInfoByType(task->m_nTask) : nullptr;
  m_oRoot["Button_Build_Task"].Show(info != nullptr);
  if (!info) return;
  mark("Button_Build_Task").Show(task->m_nProgress >= info->Condition);
  m_oRoot["Label_Task_name"].Text(info->Goal);
}

void NormalSceneMainUILayer::updateNewTask() {
  const auto* const row = g_oTblNewTask.Get(CGMPlayer::GetInstance()->m_oNewTaskBag.m_nTask);
  const Ui button = m_oRoot["Button_New_Task"].Show(row && !m_oLand.IsShown());
  if (!row) return;
  button["Label_Name"].Text(row->Name);
  mark("Button_New_Task").Show(DailyData::HasNewTaskRP());
}

// For the first week of a server.
void NormalSceneMainUILayer::updateRankEntry() {
  const Dword age =
      CGMPlayer::GetInstance()->GetCurServerTime() - LoginData::GetInstance()->getFirstOpenTime();
  m_oActivities["Button_Kaifu_rank"].Show(age <= 7 * 24 * 3600 && CheckSystemOpen(kSystemRank));
}

// --- Questions ---

bool NormalSceneMainUILayer::checkEliteBattleRedPoint() {
  return (CheckSystemOpen(kSystemEndless) && (flag(Flags::kAchieve5) != 0 || flag(Flags::kEndless) != 0)) ||
         (CheckSystemOpen(kSystemArena) && flag(Flags::kAchieve4) != 0) ||
         (CheckSystemOpen(kSystemPatrol) && flag(Flags::kPatrol) != 0) ||
         (CheckSystemOpen(kSystemBossTower) &&
          (flag(Flags::kBossTower) != 0 || flag(Flags::kAchieve6) != 0)) ||
         (CheckSystemOpen(kSystemNuclearCrisis) && flag(Flags::kNuclear) != 0);
}

bool NormalSceneMainUILayer::CheckGuazaiRP() {
  MountData& mounts = *MountData::GetInstance();
  for (int position = 1; position <= 4; ++position) {
    bool worn = false;
    for (const tagGMDT_ITEM& mount : CGMPlayer::GetInstance()->m_oMountBag.m_oVecGuaZais) {
      const auto* const row = g_oTblGuaZai.Get(mount.m_nItem);
      if (!row || row->Position != position) continue;
      worn = true;
      if (mounts.HasRefineUpdate(mount.m_nItem) || mounts.HasEvolutionUpdate(mount.m_nItem) ||
          mounts.HasBetterMount(position))
        return true;
    }
    if (!worn && mounts.HasMountItems(position)) return true;
  }
  return mounts.GuaZaiHeChengHasRP() || !mounts.GuaZaiStarHasRP().empty();
}

bool NormalSceneMainUILayer::CheckAllRankRP() {
  const auto& likes = CGMPlayer::GetInstance()->m_oExtBag.m_oVecDianZanFlags;
  return std::ranges::count_if(likes, [](Byte like) { return like >= 1 && like <= 3; }) < 3;
}

bool NormalSceneMainUILayer::CheckPhoneBindRP() {
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  const auto* const least = g_oTblParam.Get(317);
  return NormalSceneData::GetInstance()->getBindPhone() && player.m_strPhone.empty() && least &&
         player.m_nRechargeDiamond / 10 >= least->Value;
}

// --- The base ---

void NormalSceneMainUILayer::RefreshBuildingRP() {
  struct Building {
    const char *panel, *level;
    BuildingType type;
    bool (*waits)();
  };
  static constexpr Building buildings[] = {
      {"Panel_Build_Main", "Label_Name1", kBaseBuild, CheckBaseFactoryRP},
      {"Panel_Build_Resource", "Label_Name2", kResBuild, CheckResFactorRP},
      {"Panel_Build_Tech", "Label_Name3", kTechBuild, CheckTechFactoryRP},
      {"Panel_Build_Equip", "Label_Name4", kEquipBuild, CheckEquipFactoryRP},
  };
  for (const Building& building : buildings) {
    const Ui panel = m_oLand[building.panel];
    panel["Image_Common_New_Reminder"].Hide();
    panel["Image_Common_New_Information"].Show(building.waits());
    m_oLand[building.level].Text(BuildingShenBingData::getBuildingLevel(building.type));
  }
}

static bool hasShenBingRedPoint(BuildingType type) {
  return BuildingData::MayUseShenBing() && BuildingShenBingData::judgeCommonRedPoint(type);
}

bool NormalSceneMainUILayer::CheckBaseFactoryRP() { return hasShenBingRedPoint(kBaseBuild); }
bool NormalSceneMainUILayer::CheckResFactorRP() { return hasShenBingRedPoint(kResBuild); }
bool NormalSceneMainUILayer::CheckTechFactoryRP() { return hasShenBingRedPoint(kTechBuild); }

// Also while a reward of the workshop's level, or of the last one below that has any, isn't taken.
bool NormalSceneMainUILayer::CheckEquipFactoryRP() {
  if (!BuildingData::MayBuild()) return false;
  if (hasShenBingRedPoint(kEquipBuild)) return true;
  const CGMBuildingEquipBag& workshop = CGMPlayer::GetInstance()->m_oBuildingBag.m_oEquipBuild;
  const auto rewards = BuildEquipRewardsOf(workshop.GetLevel());
  return !rewards.empty() && !workshop.IsExistedReward(rewards[0].ID);
}
