// From the server's first answer to the home scene, and out again.
#include "app/error_warning.h"
#include "app/global_logic_data.h"
#include "app/message_wnd.h"
#include "app/scene_manager.h"
#include "app/text.h"
#include "handlers/handlers.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "net/packets/account.h"
#include "net/packets/player.h"
#include "net/port.h"
#include "platform/login_data.h"
#include "platform/sdk_manager.h"
#include "tables/frame_tables.h"

// --- The login's answers ---

static void refuse(const std::string& text) {
  MessageWnd::CenterMessage(text);
  net::port().stopWaiting();
  NetCtrl::GetInstance()->Disconnect();
}

static void ProcGMPKG_LOGIN_ACK(const tagGMPKG_LOGIN_ACK& answer) {
  constexpr int kLocked = 14;
  std::string text = answer.m_strMsg;
  if (answer.m_nResult == kLocked) text += ", UNLOCK:" + GetTimeString(answer.m_nTime);
  if (answer.m_nResult != 0) refuse(text);
}

static void welcome(const tagGMPKG_BIG_LOGIN_ACK& answer) {
  LoginData* const login = LoginData::GetInstance();
  login->setReportToken(answer.m_strToken);
  login->setTokenTimeStamp(answer.m_nTime);
  const std::string id = login->getSelectServerID();
  SDKManager::setServerId(id.c_str());
  if (const auto* server = login->GetServerByID(id)) SDKManager::setServerName(server->name.c_str());
  NetCtrl* const connection = NetCtrl::GetInstance();
  connection->setNeedReconnect(false);
  connection->setIsReconnecting(false);
  connection->setIsDisconnected(false);
}

static void ProcGMPKG_BIG_LOGIN_ACK(const tagGMPKG_BIG_LOGIN_ACK& answer) {
  CGMPlayer::GetInstance()->SetServerTime(answer.m_nServerTime);
  switch (answer.m_nResult) {
    case 0: return welcome(answer);
    case 3: return LoginData::GetInstance()->NotifyServerError(0, 0);
    case 8: return MessageWnd::CenterMessage(GetStr(1000098));
    case 9: return MessageWnd::CenterMessage(GetStr(1000099));
    case 51: return LoginData::GetInstance()->NotifyServerError(1, answer.m_nStartTime);
    default:
      ErrorWarning(answer.m_nResult);
      net::port().stopWaiting();
      NetCtrl::GetInstance()->Disconnect();
  }
}

static void ProcGMPKG_SMALL_LOGIN_ACK(const tagGMPKG_SMALL_LOGIN_ACK& answer) {
  if (answer.m_nResult != 0) NetCtrl::GetInstance()->Disconnect();
}

static void ProcGMPKG_BIND_ACCOUNT_ACK(const tagGMPKG_BIND_ACCOUNT_ACK& answer) {
  LoginData* const login = LoginData::GetInstance();
  if (answer.m_nResult == 0) {
    MessageWnd::CenterMessage(GetStr(2000005));
    login->setReportToken(answer.m_oOk.m_strToken);
    login->setTokenTimeStamp(answer.m_oOk.m_nTime);
    return SDKManager::setGuestLogin(false);
  }
  if (const auto* row = g_oTblErrString.Get(uint32_t(answer.m_nResult)))
    MessageWnd::CenterMessage(Format("%s:%s(%d)", GetStr(2000004), row->String, answer.m_nResult));
  login->setUserName(SDKManager::getGuestAccount());
}

// --- The figure ---

static void ProcGMPKG_CREATE_ROLE_ACK(const tagGMPKG_CREATE_ROLE_ACK& answer) {
  if (answer.m_nResult != 0) return;
  SDKManager::setRoleId(NetCtrl::GetInstance()->m_strAccount.c_str());
  SDKManager::setRoleName(std::string(answer.m_oOk.m_strRoleName).c_str());
  SDKManager::setRoleLevel("1");
  SDKManager::ReportSDKEvent(kSDKCreateRole);
}

static void ProcGMPKG_CREATE_ROLE_NTF(const tagGMPKG_CREATE_ROLE_NTF&) {
  SceneManager::GetInstance()->GotoScene(kSceneCreateChar);
}

static void ProcGMPKG_KICK_PLAYER_NTF(const tagGMPKG_KICK_PLAYER_NTF&) {
  GlobalLogicData::GetInstance()->LogOut();
  MessageWnd::CenterMessage(GetStr(2004018));
}

static void ProcGMPKG_STAT_FLAGS_NTF(const tagGMPKG_STAT_FLAGS_NTF& notice) {
  CGMPlayer::GetInstance()->UpdateStatFlags(notice.m_oStatFlags);
}

// --- Into the game, also after a reconnect ---

static void reportGuild(const tagGMDT_GUILD_BAG& guild) {
  const bool joined = guild.m_nGuild != 0;
  const int role = joined && guild.m_nPosition <= 3 ? guild.m_nPosition : 0;
  if (joined) KXJniHelper::androidLog("EnterGameNTF_IsJoinGuild");
  SDKManager::setData("SDK_RPT_GUILD_ID", "0");
  SDKManager::setData("SDK_RPT_GUILD_NAME", "无");
  SDKManager::setData("SDK_RPT_GUILD_ROLE_ID", std::to_string(role).c_str());
  SDKManager::setData("SDK_RPT_GUILD_ROLE_NAME", joined ? GetStr(uint32_t(1000333 + role)).c_str() : "无");
}

static void report(const tagGMDT_PLAYER& player) {
  const std::string role = std::to_string(uint64_t(player.m_nRole));
  KXJniHelper::setGameDataAccountId(role);
  SDKManager::setRoleId(NetCtrl::GetInstance()->m_strAccount.c_str());
  SDKManager::setPlayerRoleId(role.c_str());
  SDKManager::setRoleName(std::string(player.m_strRoleName).c_str());
  SDKManager::setRoleCreateTime(std::to_string(player.m_nCreateTime).c_str());
  SDKManager::setRoleLevel(std::to_string(player.m_nLevel).c_str());
  SDKManager::ReportSDKEvent(kSDKEnterGame);
  constexpr int kMost = 2147483647;
  const int combat = player.m_nCombat == kMost ? kMost / 1000 : int(player.m_nCombat);
  const std::pair<const char*, std::string> facts[] = {
      {"SDK_RPT_GENDER", "无"},
      {"SDK_RPT_COMBAT", std::to_string(combat)},
      {"SDK_RPT_VIP", std::to_string(player.m_nVipLevel)},
      {"SDK_RPT_BALANCE", Format(R"([{"balanceid":"3","balancename":"\u94bb\u77f3","balancenum":"%d"}])",
                                 int(player.m_nDiamond))},
      {"SDK_RPT_FRIENDS", "无"},
      {"SDK_RPT_PROFESSION_ID", "0"},
      {"SDK_RPT_PROFESSION", "无"},
  };
  for (const auto& [key, value] : facts) SDKManager::setData(key, value.c_str());
  reportGuild(player.m_oGuildBag);
}

static void ProcGMPKG_ENTERGAME_NTF(const tagGMPKG_ENTERGAME_NTF& notice) {
  report(notice.m_oPlayer);
  LoginData* const login = LoginData::GetInstance();
  login->setFirstOpenTime(notice.m_oPlayer.m_oExtBag.m_nFirstTime);
  CGMPlayer* const player = CGMPlayer::GetInstance();
  player->Reset();
  player->SetServerTime(notice.m_nServerTime);
  if (login->m_bNewLogin)
    login->setPlayerDelayLoad(notice.m_oPlayer);
  else
    player->UpdatePlayerDataByGMDT_PLAYER(notice.m_oPlayer);
  KXNotification::GetInstance()->PostNotification("NETWORK_RECONNECT");
  SDKManager::onEnterGame();
  const int scene = SceneManager::GetInstance()->GetSceneType();
  if (scene == kSceneHome && GlobalLogicData::GetInstance()->IsLogicConnected()) return;
  if (scene == kSceneBattle || scene == kSceneLoading) return;
  KXJniHelper::androidLog("coming into before gotoscene...");
  SceneManager::GetInstance()->GotoScene(kSceneHome);
  GlobalLogicData::GetInstance()->setLogicConnected(true);
}

template <class Packet, void (*handle)(const Packet&)>
static constexpr PacketHandler row{Packet::kId,
                                   [](void* record) { handle(*static_cast<const Packet*>(record)); }};

std::span<const PacketHandler> loginHandlers() {
  static constexpr PacketHandler handlers[] = {
      row<tagGMPKG_LOGIN_ACK, ProcGMPKG_LOGIN_ACK>,
      row<tagGMPKG_BIG_LOGIN_ACK, ProcGMPKG_BIG_LOGIN_ACK>,
      row<tagGMPKG_SMALL_LOGIN_ACK, ProcGMPKG_SMALL_LOGIN_ACK>,
      row<tagGMPKG_BIND_ACCOUNT_ACK, ProcGMPKG_BIND_ACCOUNT_ACK>,
      row<tagGMPKG_CREATE_ROLE_ACK, ProcGMPKG_CREATE_ROLE_ACK>,
      row<tagGMPKG_CREATE_ROLE_NTF, ProcGMPKG_CREATE_ROLE_NTF>,
      row<tagGMPKG_KICK_PLAYER_NTF, ProcGMPKG_KICK_PLAYER_NTF>,
      row<tagGMPKG_STAT_FLAGS_NTF, ProcGMPKG_STAT_FLAGS_NTF>,
      row<tagGMPKG_ENTERGAME_NTF, ProcGMPKG_ENTERGAME_NTF>,
  };
  return handlers;
}
