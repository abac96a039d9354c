#include "platform/sdk_manager.h"

#include "base/md5.h"
#include "base/screen.h"
#include "engine/settings.h"
#include "model/login_data.h"
#include "net/net_ctrl.h"
#include "net/port.h"
#include "platform/settings/build_settings.h"

static constexpr const char* kGuestSetting = "IS_GUEST_LOGIN";

static void loggedIn(const std::string& ticket) {
  KXJniHelper::androidLog("setLoginCallback");
  net::port().stopWaiting();
  LoginData* const login = LoginData::GetInstance();
  login->setUserName(SDKManager::getUserId());
  NetCtrl::GetInstance()->m_strTicket = ticket;
  login->RequestServerList();
  login->setLoginUIWndDirty(true);
  SDKManager::setGuestLogin(false);
  screen::port().gotoScene(kSceneLogin);
}

static void loggedOut() {
  net::port().stopWaiting();
  net::port().logOut();
  LoginData* const login = LoginData::GetInstance();
  login->setUserName({});
  login->setLoginUIWndDirty(true);
  login->setJumpToBigLogin(true);
}

SDKManager* SDKManager::GetInstance() {
  static SDKManager manager;
  return &manager;
}

SDKManager::SDKManager() {
  KXJniHelper& helper = *KXJniHelper::getInstance();
  helper._pfLoginCallback = loggedIn;
  helper._pfLogoutCallback = loggedOut;
  helper._pfInitedCallback = [](bool good) {
    KXJniHelper::androidLog(good ? "setInitedCallback true" : "setInitedCallback false");
    net::port().stopWaiting();
    LoginData::GetInstance()->setSdkInited(good);
  };
  helper._pfPlatformTypeCallback = [](bool type) {
    KXJniHelper::androidLog(type ? "setPlatformTypeCallback true" : "setPlatformTypeCallback false");
    LoginData::GetInstance()->setPlatformType(type);
  };
}

void SDKManager::setGuestLogin(bool guest) {
  engine::settings().setBool(kGuestSetting, guest);
  engine::settings().flush();
}

bool SDKManager::isGuestLogin() {
  if (engine::settings().has(kGuestSetting)) return engine::settings().getBool(kGuestSetting);
  return getOpId() == "1018";  // where most players begin without an account
}

std::string SDKManager::getGuestAccount() { return "guest" + Md5(getGuestUserId()); }
std::string SDKManager::getBeiAnUrl() { return webAddresses().filing; }
std::string SDKManager::getPersonalInfoListUrl() { return webAddresses().personalInfo; }

void SDKManager::OpenUrl(const std::string& url) {
  if (url.empty()) return screen::port().toast("Null URL");
  KXJniHelper::OpenAndroidURL(url);
}

void SDKManager::setZheDieChangeCallback(std::function<void(int, int)> changed) {
  KXJniHelper::getInstance()->_pfZheDieChangeCallback = std::move(changed);
}
