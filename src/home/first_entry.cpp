/*
 * Sends the requests that fill the models after a login: SendFirstEntryRequests runs through
 * combat, server report, campaigns, social data and features in that order. Many requests depend
 * on an open system or a level. The other two entry points reuse parts of this path:
 * RequestOpenedFeatures repeats the boss tower, cross arena and skin requests, and
 * SendEntryRequests asks for the time treasure data alone.
 */
#include "home/first_entry.h"

#include "features/arena/cross_arena_data.h"
#include "features/boss/full_boss_data.h"
#include "features/building/building_task_data.h"
#include "features/bulletin/bulletin_data.h"
#include "features/campaign/hero_campaign_data.h"
#include "features/chat/chat_data.h"
#include "features/explore/galaxy_explore_data.h"
#include "features/friends/friends_data.h"
#include "features/patrol/interstellar_patrol_data.h"
#include "features/plane/battle_plane_data.h"
#include "features/skin/member_skin_data.h"
#include "features/tower/boss_tower_data.h"
#include "model/campaign_data.h"
#include "model/guild_data.h"
#include "model/login_data.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/packets/dark.h"
#include "net/packets/guild.h"
#include "net/packets/mail.h"
#include "net/packets/mine.h"
#include "net/packets/welfare_events.h"
#include "tables/base_tables.h"

static void requestCampaigns() {
  CampaignData::GetInstance()->IsValidData();
  HeroCampaignData& hero = *HeroCampaignData::GetInstance();
  // Once a camp is passed, the bag counts as loaded and is not asked for again.
  if (CheckSystemOpen(kSystemHeroCampaign) && hero.getLastPassedCamp() == 0) hero.RequestBag();
}

static void requestBossTower() {
  BossTowerData& tower = *BossTowerData::GetInstance();
  // Floor 0 counts as having no data yet. When RequestOpenedFeatures comes here again after a new
  // level, a known floor therefore sends nothing.
  if (tower.GetCurFloor() == 0 && CheckSystemOpen(kSystemBossTower)) tower.UpdateBagFromSvr({});
}

static void requestCrossArenaAndSkins() {
  if (CheckSystemOpen(kSystemCrossArena)) CrossArenaData::GetInstance()->RequestBag(true, {});
  if (CheckSystemOpen(kSystemMemberSkin)) MemberSkinData::RequestBag();
}

static void requestSocial() {
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  NetCtrl& net = *NetCtrl::GetInstance();
  BulletinData::GetInstance()->GetScrollMsg();
  if (player.m_nLevel >= 2) BulletinData::GetInstance()->ShowBulletinWnd();
  if (player.m_oGuildBag.m_nState == 1) GuildData::GetInstance()->RequestGuildInfo();
  requestBossTower();
  FriendsData& friends = *FriendsData::GetInstance();
  friends.RequestFriends();
  friends.RequestReqsFriends();
  friends.RequestBanData({});
  const auto* const guild = g_oTblSystem.Get(kSystemGuild);
  // Sent only while the guild is still locked: with an OpenLevel of 20, a player of level 19 asks
  // and one of level 20 does not. A missing row sends nothing.
  if (guild && guild->OpenLevel > player.m_nLevel) net.Send(tagGMPKG_GUILD_BUBBLE_REQ());
  net.Send(tagGMPKG_MAIL_GET_LIST_REQ());
}

void SendEntryRequests() { NetCtrl::GetInstance()->Send(tagGMPKG_TIME_TREASURE_DATA_REQ()); }

static void requestFeatures() {
  NetCtrl& net = *NetCtrl::GetInstance();
  const auto* const mine = g_oTblParam.Get(315);
  // If the row is missing, the limit falls to 0, which a base building of level 0 already meets.
  if (CGMPlayer::GetInstance()->m_oBuildingBag.m_oBaseBuild.GetLevel() >= (mine ? int(mine->Value) : 0))
    net.Send(tagGMPKG_MINE_DATA_REQ());
  SendEntryRequests();
  ChatData::GetInstance()->RequestChatData();
  if (CheckSystemOpen(kSystemDarkHunting)) net.Send(tagGMPKG_DARK_BAG_REQ());
  if (CheckSystemOpen(kSystemPatrol)) InterstellarPatrolData::GetInstance()->RequestBag();
  if (CheckSystemOpen(kSystemBuilding)) BuildingTaskData::GetInstance()->RequestBag();
  if (CheckSystemOpen(kSystemFullBoss)) FullBossData::GetInstance()->RequestBag();
  GalaxyExploreData::GetInstance()->RequestData();
  requestCrossArenaAndSkins();
}

void RequestOpenedFeatures() {
  requestBossTower();
  requestCrossArenaAndSkins();
}

void SendFirstEntryRequests() {
  BattlePlaneData::GetInstance()->RequestMemberCombat();
  LoginData::GetInstance()->ReportSelectServerID();
  requestCampaigns();
  requestSocial();
  requestFeatures();
}
