// The player enters the game, for the first time or again, and the day changes.
#include "handlers/enter_game.h"

#include <algorithm>

#include "battle/battle_data.h"
#include "battle/battle_net_ctrl.h"
#include "battle/core/core_hero.h"
#include "battle/results/after_battle.h"
#include "dialogs/base_widget.h"
#include "engine/director.h"
#include "features/arena/cross_arena_data.h"
#include "features/campaign/hero_campaign_data.h"
#include "features/dark/dark_hunting_data.h"
#include "features/endless/endless_battle_data.h"
#include "features/ladder/ladder_data.h"
#include "features/patrol/interstellar_patrol_data.h"
#include "handlers/battle_state.h"
#include "handlers/verbs.h"
#include "model/campaign_data.h"
#include "model/daily_data.h"
#include "model/guild_data.h"
#include "model/login_data.h"
#include "net/net_ctrl.h"
#include "net/packets/campaign.h"
#include "net/packets/dark.h"
#include "net/packets/endless.h"
#include "net/packets/exploration.h"
#include "net/packets/hero_campaign.h"
#include "net/packets/ladder.h"
#include "net/packets/nuclear.h"
#include "net/packets/player.h"
#include "net/packets/tower.h"
#include "net/port.h"
#include "platform/sdk_manager.h"
#include "ui/global_logic_data.h"
#include "ui/guide_data.h"

// --- What the platform is told ---

static void ReportGuild(const tagGMDT_GUILD_BAG& guild) {
  const int role = guild.m_nGuild != 0 && guild.m_nPosition <= 3 ? guild.m_nPosition : 0;
  if (guild.m_nGuild != 0) KXJniHelper::androidLog("EnterGameNTF_IsJoinGuild");
  SDKManager::setData("SDK_RPT_GUILD_ID", "0");
  SDKManager::setData("SDK_RPT_GUILD_NAME", "无");
  SDKManager::setData("SDK_RPT_GUILD_ROLE_ID", std::to_string(role).c_str());
  const std::string name = guild.m_nGuild != 0 ? GetStr(1000333 + uint32_t(role)) : "无";
  SDKManager::setData("SDK_RPT_GUILD_ROLE_NAME", name.c_str());
}

static void ReportPlayer(const tagGMDT_PLAYER& r) {
  const std::string role = std::to_string(r.m_nRole);
  KXJniHelper::setGameDataAccountId(role);
  SDKManager::setRoleId(NetCtrl::GetInstance()->m_strAccount.c_str());
  SDKManager::setPlayerRoleId(role.c_str());
  SDKManager::setRoleName(r.m_strRoleName.c_str());
  SDKManager::setRoleCreateTime(std::to_string(r.m_nCreateTime).c_str());
  SDKManager::setRoleLevel(std::to_string(r.m_nLevel).c_str());
  SDKManager::ReportSDKEvent(kSDKEnterGame);
  const int combat = r.m_nCombat == INT32_MAX ? INT32_MAX / 1000 : r.m_nCombat;
  const std::string diamonds = R"([{"balanceid":"3","balancename":"\u94bb\u77f3","balancenum":")" +
                               std::to_string(r.m_nDiamond) + R"("}])";
  SDKManager::setData("SDK_RPT_GENDER", "无");
  SDKManager::setData("SDK_RPT_COMBAT", std::to_string(combat).c_str());
  SDKManager::setData("SDK_RPT_VIP", std::to_string(r.m_nVipLevel).c_str());
  SDKManager::setData("SDK_RPT_BALANCE", diamonds.c_str());
  SDKManager::setData("SDK_RPT_FRIENDS", "无");
  SDKManager::setData("SDK_RPT_PROFESSION_ID", "0");
  SDKManager::setData("SDK_RPT_PROFESSION", "无");
  ReportGuild(r.m_oGuildBag);
}

// --- Where to go on ---

static bool IsBattleLoading() {
  const SceneManager& scenes = *SceneManager::GetInstance();
  return scenes.GetSceneType() == kSceneLoading && scenes.GetTargetType() == kSceneBattle;
}

// A duel, a raid and a boss of the guild or of all servers: the notice names none of them.
static bool IsNeverNamed() {
  const BattleData& battle = *BattleData::GetInstance();
  return battle.getArenaBattleFlag() || battle.getCorpsBattleFlag() || battle.getFullBossFlag();
}

// The server knows of no battle.
static void GoHome(int scene) {
  CoreManager& battle = *CoreManager::GetInstance();
  GlobalLogicData& login = *GlobalLogicData::GetInstance();
  if (scene == kSceneHome && login.IsLogicConnected()) return;
  if (IsFighting() && battle.GetNet()->IsSettled()) return;
  if (scene != kSceneBattle) {
    KXJniHelper::androidLog("coming into before gotoscene...");
    AfterBattle::GoHome();
    return login.setLogicConnected(true);
  }
  AfterBattle::TellAndLeave(2004017);
  if (BattleNetCtrl* const net = battle.GetNet()) net->StopRevive();
  if (CoreHero* const hero = battle.GetHero()) hero->IncInvincibleCnt();
  battle.SetCanUseSkill(0, false);
}

template <class Request, Byte kMode>
void Quit() {
  Request request;
  if constexpr (requires { request.m_nMode; }) request.m_nMode = kMode;
  NetCtrl::GetInstance()->Send(request);
}

// By the mode of the battle that the server still holds: what gives it up.
static constexpr struct {
  Byte mode;
  void (*quit)();
} kGiveUp[] = {
    {CampaignData::kNormal, Quit<tagGMPKG_CAMP_QUIT_REQ, 2>},
    {CampaignData::kElite, Quit<tagGMPKG_CAMP_QUIT_REQ, 2>},
    {CampaignData::kDifficult, Quit<tagGMPKG_CAMP_QUIT_REQ, 2>},
    {4, Quit<tagGMPKG_ENDLESS_QUITBATTLE_REQ, 2>},
    {5, Quit<tagGMPKG_BOSSTOWER_QUITBATTLE_REQ, 2>},
    {6, Quit<tagGMPKG_NUCLEAR_QUIT_BATTLE_REQ, 0>},
    {7, Quit<tagGMPKG_HEROCAMP_QUIT_REQ, 1>},
    {8, Quit<tagGMPKG_WAR_QUIT_REQ, 2>},
    {9, Quit<tagGMPKG_DARK_QUIT_BATTLE_REQ, 0>},
    {12, Quit<tagGMPKG_MYSTERY_WAR_QUIT_REQ, 2>},
    {13, Quit<tagGMPKG_YUANLITOWER_QUITBATTLE_REQ, 2>},
};

// False: the mode is unknown.
static bool GiveUp(Byte mode) {
  const auto row = std::ranges::find_if(kGiveUp, [mode](const auto& other) { return other.mode == mode; });
  if (row == std::end(kGiveUp)) return false;
  row->quit();
  return true;
}

static void LeaveHeld(Byte mode, int scene) {
  if (!GiveUp(mode)) return AfterBattle::TellAndLeave(1000065);
  const bool campaign =
      mode == CampaignData::kNormal || mode == CampaignData::kElite || mode == CampaignData::kDifficult;
  if (campaign && scene == kSceneBattle) return AfterBattle::TellAndLeave(2004017);
  AfterBattle::GoHome();
}

static void GoOn(Byte heldMode) {
  const int scene = SceneManager::GetInstance()->GetSceneType();
  const bool goesOn = heldMode != 0 || IsNeverNamed();
  if (goesOn && IsBattleLoading()) return;
  if (goesOn && IsFighting()) {
    if (CoreManager::GetInstance()->GetNet()->EnterGameNtf()) GiveUp(heldMode);
    return;
  }
  if (heldMode == 0) return GoHome(scene);
  LeaveHeld(heldMode, scene);
}

void TakePlayer(const tagGMDT_PLAYER& record) {
  player().UpdatePlayerDataByGMDT_PLAYER(record);
  if (player().m_nLevel == 1) GuideData::GetInstance()->setFirstGuide(true);
}

static void ProcGMPKG_ENTERGAME_NTF(const tagGMPKG_ENTERGAME_NTF& r) {
  NetCtrl::GetInstance()->SetIn();
  net::port().stopWaiting();  // before the questions: those of a battle must not prolong it
  ReportPlayer(r.m_oPlayer);
  LoginData::GetInstance()->setFirstOpenTime(r.m_oPlayer.m_oExtBag.m_nFirstTime);
  player().Reset();
  player().SetServerTime(r.m_nServerTime);
  TakePlayer(r.m_oPlayer);
  home().NotifyCombatChanged(Dword(g_snCombatPoint));
  if (LoginData::GetInstance()->m_bNewLogin) NetCtrl::GetInstance()->ForgetLost();
  GoOnAfterLoss();
  SDKManager::onEnterGame();
  GoOn(r.m_oPlayer.m_nBattleMode);
}

void GoOnAfterLoss() {
  AskAlsoInBattle([] {
    Post("NETWORK_RECONNECT");  // first the models ask
    NetCtrl::GetInstance()->AskAgain();
  });
  engine::director().onMainThread([] { home().EnterAgain(); });
}

// --- A new day ---

static void ResetDay() {
  CampaignData::GetInstance()->UpdateDayPassNtf();
  DailyData::GetInstance()->UpdateDayPassNtf();
  SkyLadderData::GetInstance()->UpdateDayPassNtf();
  HeroCampaignData::GetInstance()->UpdateDayPassNtf();
  player().m_oBuildingBag.UpdateDayPassNtf();
  player().m_oLeader.m_oLeaderEquipBag.m_nBought = 0;
  EndlessBattleData& endless = *EndlessBattleData::GetInstence();
  endless.m_oBag.m_nPowerBought = endless.m_oBag.m_oChallenge.m_nFirstRewardFlag = 0;
  player().m_oGuildBag.m_nRedPacketDrawn = 0;
  player().m_oGuildBag.m_nLiked = 0;
  GuildData::GetInstance()->m_oGuildBossBag.m_nUsed = 0;
  Post("NC_GUILD_RED_POCKET_UPDATE");
  InterstellarPatrolData::GetInstance()->UpdateDayPassNtf();
  player().UpdateDayPassNtf();
}

static void TellWindowsOfDay() {
  const auto tell = [](Dialog_Type type) {
    UIBaseWnd* const wnd = FindWnd(type);
    const bool shown = wnd && wnd->isVisible();
    if (shown) wnd->OnUpdateDayPassNTF();
    return shown;
  };
  for (const Dialog_Type type : {kDialogSignIn, kDialogArena, kDialogArenaRankStore}) tell(type);
  if (auto* page = normal_scene_ui::WidgetManager::GetInstance()->GetTopBaseWidget(kDialogBuilding))
    if (page->isVisible()) page->OnUpdateDayPassNTF();
  for (const Dialog_Type type : {kDialogWelfareStore, kDialogDaily}) tell(type);
  if (tell(kDialogGalaxyExplore))
    NetCtrl::GetInstance()->Send(tagGMPKG_EXPLORE_DATA_REQ{}, NetCtrl::JustWait);
  tell(kDialogSuperFeedback);
  if (CheckSystemOpen(kSystemCrossArena)) CrossArenaData::GetInstance()->RequestBag(true, {});
  DarkHuntingData::GetInstance()->RequestBag();
}

static void ProcGMPKG_DAY_PASS_NTF(const tagGMPKG_DAY_PASS_NTF& r) {
  player().SetServerTime(r.m_nServerTime);
  AskAlsoInBattle(ResetDay);
  if (IsHome()) TellWindowsOfDay();
  TakePlayer(r.m_oPlayer);
}

std::span<const PacketHandler> enterGameHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_ENTERGAME_NTF& r) { ProcGMPKG_ENTERGAME_NTF(r); }),
      On([](tagGMPKG_DAY_PASS_NTF& r) { ProcGMPKG_DAY_PASS_NTF(r); }),
  };
  return rows;
}
