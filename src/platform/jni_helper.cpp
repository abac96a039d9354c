#include "platform/jni_helper.h"

#include <utility>

#include "engine/log.h"
#include "model/login_data.h"
#include "net/net_ctrl.h"
#include "net/packets/account.h"
#include "net/port.h"
#include "platform/sdk_manager.h"
#include "platform/settings/build_settings.h"

KXJniHelper* KXJniHelper::getInstance() {
  static KXJniHelper helper;
  return &helper;
}

void KXJniHelper::androidLog(const std::string& line) {
  if (!java::call(java::kInterface, "KXLog", java::Answer::None, {line})) engine::log("%s", line.c_str());
}

// --- Account ---

void KXJniHelper::spLogin() {
  engine::log("spLogin");
  Run("Login");
}

void KXJniHelper::touristsLogin(std::function<void()> done) {
  engine::log("touristsLogin.");
  KXJniHelper* const helper = getInstance();
  helper->_strTouristsUserName = LoginData::GetInstance()->getUserName();
  helper->_pfBindAccountCallback = [helper, done = std::move(done)] { helper->BindAccount(done); };
  spLogin();
}

void KXJniHelper::BindAccount(const std::function<void()>& done) {
  NetCtrl* const connection = NetCtrl::GetInstance();
  tagGMPKG_BIND_ACCOUNT_REQ request;  // until it is granted, the player stays the guest that he is
  request.m_strTrelTicket = getTrelTicket();
  request.m_strGuestAccount = _strTouristsUserName;
  request.m_strBoundleID = connection->m_strBoundleID;
  request.m_strZEMAServerID = LoginData::GetInstance()->getSelectServerID();
  connection->Ask<tagGMPKG_BIND_ACCOUNT_ACK>(request, [done](const tagGMPKG_BIND_ACCOUNT_ACK& answer) {
    if (answer.m_nResult != 0) return;
    engine::log("bind account success");
    if (done) done();
  });
}

void KXJniHelper::upgradeGuest(std::function<void(bool)> done) {
  getInstance()->_pfUpgradeGuestCallback = std::move(done);
  Run("upgradeGuest");
}

void KXJniHelper::xgUnbind(std::function<void()> done) {
  getInstance()->_pfUnbindCallback = std::move(done);
  Run("UnBind");
}

void KXJniHelper::unbindDone() {
  if (const auto done = getInstance()->_pfUnbindCallback) done();
}

void KXJniHelper::setLoginDataFromAndroid(const std::string&, const std::string& ticket) {
  androidLog("KXJniHelper::setLoginDataFromAndroid");
  if (const auto login = getInstance()->_pfLoginCallback) login(ticket);
}

void KXJniHelper::logoutCallback() {
  if (const auto logout = getInstance()->_pfLogoutCallback) return logout();
  net::port().logOut();
}

// --- Pages, reports, sharing ---

std::string KXJniHelper::getPrivacyUrl() {
  return java::call(java::kInterface, "getPrivacyUrl", java::Answer::Text, {})
      .value_or(webAddresses().privacy);
}

std::string KXJniHelper::getAgreementUrl() {
  return java::call(java::kInterface, "getAgreementUrl", java::Answer::Text, {})
      .value_or(webAddresses().agreement);
}

void KXJniHelper::onCreatRole() {
  androidLog("KXJniHelper onCreateRole.");
  Run("onCreatRole");
}

void KXJniHelper::ReportSDKEvent(SDKEvent event) {
  static constexpr void (*reports[])() = {onGameCheckVisionBegin,
                                          [] { onGameCheckVisionEnd(true); },
                                          [] { onGameCheckVisionEnd(false); },
                                          onEnterLoginView,
                                          onEnterGame,
                                          onCreatRole,
                                          onOpenMainPage,
                                          onLevelUp};
  if (event >= 1 && size_t(event) <= std::size(reports)) reports[event - 1]();
}

void KXJniHelper::sendWechatToFriend(const std::string& text) {
  java::call(java::kShare, "sendWechatToFriend", java::Answer::None, {text});
}

void KXJniHelper::sendWechatToTimeline(const std::string& text) {
  java::call(java::kShare, "sendWechatToTimeline", java::Answer::None, {text});
}

// --- The edit box ---

void KXJniHelper::openAndroidEditText(std::function<void(std::string)> onText, const std::string& text,
                                      const std::string& hint) {
  getInstance()->_pfInputCallback = std::move(onText);
  const bool opened =
      java::call(java::kInterface, "openAndroidEditText", java::Answer::None, {text, hint}).has_value();
  if (!opened) InputDone(text);
}

void KXJniHelper::InputDone(const std::string& text) {
  if (const auto answer = std::exchange(getInstance()->_pfInputCallback, nullptr)) answer(text);
}
