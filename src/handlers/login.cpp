// Login, account and role.
#include "handlers/verbs.h"
#include "model/login_data.h"
#include "net/net_ctrl.h"
#include "net/packets/account.h"
#include "net/packets/player.h"
#include "net/port.h"
#include "platform/sdk_manager.h"
#include "tables/frame_tables.h"
#include "ui/global_logic_data.h"

// The reason has just been told; the question would cover it.
static void TurnAway() {
  net::port().stopWaiting();
  NetCtrl::GetInstance()->OfferRetry(GlobalLogicData::GetInstance()->getMessageWnd()->GetCenterMessage());
}

static void ProcGMPKG_LOGIN_ACK(const tagGMPKG_LOGIN_ACK& r) {
  constexpr Int kLocked = 14;
  if (r.m_nResult == 0) return;
  const std::string until = r.m_nResult == kLocked ? ", UNLOCK:" + GetTimeString(r.m_nTime) : "";
  MessageWnd::CenterMessage(r.m_strMsg + until);
  TurnAway();
}

static void KeepSession(const tagGMPKG_BIG_LOGIN_ACK& r) {
  LoginData& login = *LoginData::GetInstance();
  login.setReportToken(r.m_strToken);
  login.setTokenTimeStamp(r.m_nTime);
  const std::string id = login.getSelectServerID();
  const LoginData::ServerItem* const server = login.GetServerByID(id);
  SDKManager::setServerId(id.c_str());
  SDKManager::setServerName(server ? server->name.c_str() : "");
  NetCtrl& connection = *NetCtrl::GetInstance();
  connection.setNeedReconnect(false);
  connection.setIsReconnecting(false);
  connection.setIsDisconnected(false);
}

static void ProcGMPKG_BIG_LOGIN_ACK(const tagGMPKG_BIG_LOGIN_ACK& r) {
  player().SetServerTime(r.m_nServerTime);
  switch (r.m_nResult) {
    case 0: return KeepSession(r);
    case 3: LoginData::GetInstance()->NotifyServerError(0, 0); break;
    case 8: Toast(1000098); break;
    case 9: Toast(1000099); break;
    case 51: LoginData::GetInstance()->NotifyServerError(1, r.m_nStartTime); break;
    default: ErrorWarning(r.m_nResult);
  }
  const bool waitsOn = r.m_nResult == 8 || r.m_nResult == 9;
  if (!waitsOn || net::port().scene() != kSceneLogin) TurnAway();
}

static void ProcGMPKG_BIND_ACCOUNT_ACK(const tagGMPKG_BIND_ACCOUNT_ACK& r) {
  if (r.m_nResult != 0) {
    if (const auto* const error = g_oTblErrString.Get(r.m_nResult))
      MessageWnd::CenterMessage(Format("%s:%s(%d)", GetStr(2000004), error->String, r.m_nResult));
    return;
  }
  Toast(2000005);
  LoginData& login = *LoginData::GetInstance();
  login.setUserName(SDKManager::getUserId());
  NetCtrl& connection = *NetCtrl::GetInstance();
  connection.m_strAccount = login.getUserName();
  connection.m_strTicket = KXJniHelper::getTrelTicket();
  login.setReportToken(r.m_oOk.m_strToken);
  login.setTokenTimeStamp(r.m_oOk.m_nTime);
  SDKManager::setGuestLogin(false);
}

static void ProcGMPKG_CREATE_ROLE_ACK(const tagGMPKG_CREATE_ROLE_ACK& r) {
  if (r.m_nResult != 0) return;  // the asking window tells why
  SDKManager::setRoleId(NetCtrl::GetInstance()->m_strAccount.c_str());
  SDKManager::setRoleName(r.m_oOk.m_strRoleName.c_str());
  SDKManager::setRoleLevel("1");
  SDKManager::ReportSDKEvent(kSDKCreateRole);
  // The notice that lets him in may have come first, and led on.
  if (SceneManager::GetInstance()->GetSceneType() == kSceneCreateChar) NetCtrl::GetInstance()->AwaitEntry();
}

static void ProcGMPKG_ROLE_RENAME_ACK(const tagGMPKG_ROLE_RENAME_ACK& r) {
  constexpr Int kNoRenameItem = 66;
  if (r.m_nResult == kNoRenameItem) return Toast(4000218);
  if (!Accepted(r)) return;
  Take(r);
  player().UpdateRoleName(r.m_strRoleName);
  Post("NC_PLAYER_RENAME");
  Toast(4000199);
}

std::span<const PacketHandler> loginHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_LOGIN_ACK& r) { ProcGMPKG_LOGIN_ACK(r); }),
      On([](tagGMPKG_BIG_LOGIN_ACK& r) { ProcGMPKG_BIG_LOGIN_ACK(r); }),
      On([](tagGMPKG_SMALL_LOGIN_ACK& r) {
        if (r.m_nResult != 0) NetCtrl::GetInstance()->OfferRetry();
      }),
      On([](tagGMPKG_BIND_ACCOUNT_ACK& r) { ProcGMPKG_BIND_ACCOUNT_ACK(r); }),
      On([](tagGMPKG_CREATE_ROLE_ACK& r) { ProcGMPKG_CREATE_ROLE_ACK(r); }),
      On([](tagGMPKG_CREATE_ROLE_NTF&) {
        NetCtrl::GetInstance()->SetIn();
        SceneManager::GetInstance()->GotoScene(kSceneCreateChar);
      }),
      On([](tagGMPKG_ROLE_RENAME_ACK& r) { ProcGMPKG_ROLE_RENAME_ACK(r); }),
      On([](tagGMPKG_KICK_PLAYER_NTF&) {
        GlobalLogicData::GetInstance()->LogOut();
        Toast(2004018);
      }),
      On([](tagGMPKG_STAT_FLAGS_NTF& r) { player().UpdateStatFlags(r.m_oStatFlags); }),
  };
  return rows;
}
