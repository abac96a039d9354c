#pragma once
#include <functional>
#include <string>

#include "platform/jni_helper.h"

// What the platform is told of.
enum SDKEvent : int {
  kSDKCheckVersionBegin = 1,
  kSDKCheckVersionGood = 2,
  kSDKCheckVersionBad = 3,
  kSDKEnterLoginView = 4,
  kSDKEnterGame = 5,
  kSDKCreateRole = 6,
  kSDKOpenMainPage = 7,
  kSDKLevelUp = 8,
  kSDKFirstRecharge = 9,  // which no platform wants to know
};

// The account and store services of the phone's platform.
class SDKManager {
 public:
  static SDKManager* GetInstance();  // from the first call on, the platform's answers reach the game

  static void login() { KXJniHelper::spLogin(); }
  static void logout() { KXJniHelper::spLogout(); }
  static void switchLogin() { KXJniHelper::spSwitchUser(); }
  static void setGuestLogin(bool guest);
  static bool isGuestLogin();
  static bool isUniSdkGuestLogin() { return KXJniHelper::isGuestLogin(); }
  static void upgradeGuest(std::function<void(bool)> done) { KXJniHelper::upgradeGuest(std::move(done)); }
  static std::string getGuestAccount();  // the name under which this device plays without an account

  static std::string getOpId() { return KXJniHelper::getOpId(); }
  static std::string getGameOpId() { return KXJniHelper::getGameOpId(); }
  static std::string getUserId() { return KXJniHelper::getUserId(); }
  static std::string getGuestUserId() { return KXJniHelper::GetDeviceId(); }
  static std::string getDeviceId() { return KXJniHelper::GetDeviceId(); }
  static std::string getBundleId() { return KXJniHelper::getAppPackageName(); }

  static std::string getPrivacyUrl() { return KXJniHelper::getPrivacyUrl(); }
  static std::string getAgreementUrl() { return KXJniHelper::getAgreementUrl(); }
  static std::string getThreeSDKUrl() { return KXJniHelper::getThreeSDKUrl(); }
  static std::string getBeiAnUrl();
  static std::string getPersonalInfoListUrl();
  static void OpenUrl(const std::string& url);
  static void OpenAppStore() {}

  static void setServerId(const char* id) { KXJniHelper::setGameDataServerId(id); }
  static void setServerName(const char* name) { KXJniHelper::setGameDataServerName(name); }
  static void setRoleId(const char* id) { KXJniHelper::setGameDataRoleId(id); }
  static void setPlayerRoleId(const char* id) { KXJniHelper::setGameDataPlayerRoleId(id); }
  static void setRoleName(const char* name) { KXJniHelper::setGameDataRoleName(name); }
  static void setRoleLevel(const char* level) { KXJniHelper::setGameDataRoleLevel(level); }
  static void setRoleCreateTime(const char* time) { KXJniHelper::setGameDataRoleTime(time); }
  static void setData(const char* key, const char* value) { KXJniHelper::setGameData(key, value); }
  static void ReportSDKEvent(SDKEvent event) { KXJniHelper::ReportSDKEvent(event); }
  static void ReportADEvent(int) {}
  static void RegisterFinish() { KXJniHelper::onRegisterFinish(); }
  static void onEnterGame() {}
  static void onCreatRole() {}

  static void OpenFloatWindow() { KXJniHelper::openFloatWindow(); }
  static void CloseFloatWindow() { KXJniHelper::closeFloatWindow(); }
  static void SetTouchEnabled(bool several) { KXJniHelper::setMultiTouchesEnable(several); }
  static bool IsDebug() { return KXJniHelper::getKXDebugFlag(); }
  static bool isSandBox() { return KXJniHelper::isSandBox(); }  // the platform's test environment
  static bool IsWifi() { return KXJniHelper::isWifiNetwork(); }
  static void JumpVivoGameCenter() { KXJniHelper::JumpVivoGameCenter(); }
  static bool isLauncherFromVivoGameCenter() { return KXJniHelper::isLauncherFromVivoGameCenter(); }
  static void quitGame() { KXJniHelper::quitGame(); }
  static void setZheDieChangeCallback(std::function<void(int, int)> changed);

 private:
  SDKManager();
};
