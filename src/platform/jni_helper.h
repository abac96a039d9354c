#pragma once
#include <functional>
#include <string>

#include "platform/java.h"

enum SDKEvent : int;

// The Java side's services, each under its own name, and what the game wants to hear from there. All of it
// belongs to the main thread; the Java side's calls, in native_interface.cpp, may come from any.
class KXJniHelper {
 public:
  static KXJniHelper* getInstance();

  // --- Account ---
  static void spInit() { Run("Init"); }
  static void spLogin();
  static void spLogout() { Run("logout"); }
  static void spSwitchUser() { Run("switchAccount"); }
  static void touristsLogin(std::function<void()> done);  // a guest's account becomes the platform's
  static void upgradeGuest(std::function<void(bool)> done);
  static void xgUnbind(std::function<void()> done);
  static void unbindDone();
  static void setLoginDataFromAndroid(const std::string& userId, const std::string& ticket);
  static void logoutCallback();
  static bool isGuestLogin() { return Flag("isGuest"); }
  static bool getLogoutWithLoginFlag() { return Flag("getLogoutWithLoginFlag"); }
  static std::string getUserId() { return Text("getUid"); }
  static std::string getTrelTicket() { return Text("getTrelTicket"); }  // a secret: into no log

  // --- Device and app ---
  static std::string GetDeviceId() { return Text("getPhoneId"); }
  static std::string getOpId() { return Text("getOpId"); }
  static std::string getGameOpId() { return Text("getGameOpId"); }
  static std::string getAppPackageName() { return Text("getAppPackageName"); }
  static std::string getLocalVersion() { return Text("getLocalVersion"); }
  static std::string getResVersion() { return Text("getResVersion"); }
  static std::string getBaseVersion() { return Text("getBaseVersion"); }
  static std::string getZemaChannelId() { return Text("getZemaChannelId"); }
  static std::string getGameDataAccountId() { return Text("getGameDataAccountId"); }
  static bool getKXDebugFlag() { return Flag("getKXDebugFlag"); }
  static bool isSandBox() { return Flag("isSandBox"); }
  static bool isWifiNetwork() { return Flag("isWifiNetwork"); }
  static bool CheckNetworkEnabled() { return Flag("CheckNetworkEnabled"); }
  static void setMultiTouchesEnable(bool on) { Run("setMultiTouchesFlagEnable", on); }
  static void quitGame() { Run("quitApp"); }

  // --- Pages ---
  static std::string getPrivacyUrl();
  static std::string getAgreementUrl();
  static std::string getThreeSDKUrl() { return Text("getThreeSDKUrl"); }
  static void OpenAndroidURL(const std::string& url) { Run("openURL", url); }

  // --- Update of the app ---
  static void BeforeCheckVersion() { Run("BeforeCheckVersion"); }
  static void onGameCheckVisionBegin() { Run("onGameCheckVersionBegin"); }
  static void onGameCheckVisionEnd(bool good) { Run("onGameCheckVersionEnd", good); }
  static void JumpToCheckVersionFromGame() { Run("JumpToCheckVersionFromGame"); }
  static std::string GetCheckVersionUrlSuffix() { return Text("GetCheckVersionUrlSuffix"); }
  static void HandleCheckVersionResult(const std::string& text) { Run("HandleCheckVersionResult", text); }
  static bool GetUpdateFinished() { return Flag("GetUpdateFinished"); }
  static bool CompareVersionCode(const std::string& version) { return Flag("CompareVersionCode", version); }

  // --- What the platform is told of the player ---
  static void ReportSDKEvent(SDKEvent event);
  static void onEnterLoginView() { Run("onEnterLoginView"); }
  static void onEnterGame() { Run("onEnterGame"); }
  static void onCreatRole();
  static void onOpenMainPage() { Run("onOpenMainPage"); }
  static void onLevelUp() { Run("onLevelUp"); }
  static void onRegisterFinish() { Run("onRegisterFinish"); }
  static void onExitGame() { Run("onExitGame"); }
  static void onKeyBackPressed() { Run("onKeyBackPressed"); }
  static void setTestinUserInfo(const std::string& text) { Run("setTestinUserInfo", text); }
  static void setGameData(const std::string& key, const std::string& value) {
    Run("setGameData", key, value);
  }
  static void setGameDataAccountId(const std::string& text) { Run("setGameDataAccountId", text); }
  static void setGameDataServerId(const std::string& text) { Run("setGameDataServerId", text); }
  static void setGameDataServerName(const std::string& text) { Run("setGameDataServerName", text); }
  static void setGameDataRoleId(const std::string& text) { Run("setGameDataRoleId", text); }
  static void setGameDataPlayerRoleId(const std::string& text) { Run("setGameDataPlayerRoleId", text); }
  static void setGameDataRoleName(const std::string& text) { Run("setGameDataRoleName", text); }
  static void setGameDataRoleLevel(const std::string& text) { Run("setGameDataRoleLevel", text); }
  static void setGameDataRoleTime(const std::string& text) { Run("setGameDataRoleCreateTime", text); }

  // --- The platform's own windows ---
  static void openFloatWindow() { Run("openFloatWindow"); }
  static void closeFloatWindow() { Run("closeFloatWindow"); }
  static void showQuitConfirmDialog() { Run("showQuitConfirmDialog"); }
  static void JumpToBBS() { Run("JumpToBBS"); }
  static void JumpVivoGameCenter() { Run("JumpVivoGameCenter"); }
  static bool isLauncherFromVivoGameCenter() { return Flag("isLauncherFromVivoGameCenter"); }

  static void pay(const std::string& product, const std::string& title, const std::string& price,
                  const std::string& customData) {
    Run("pay", product, title, price, customData);
  }

  // --- Sharing ---
  static void showShare(const std::string& a, const std::string& b, const std::string& c,
                        const std::string& d, const std::string& e, const std::string& f,
                        const std::string& g, const std::string& h) {
    Run("showShare", a, b, c, d, e, f, g, h);
  }
  static void sendWechatLink(const std::string& a, const std::string& b, const std::string& c,
                             const std::string& d) {
    Run("sendWechatLink", a, b, c, d);
  }
  static void sendWechatToFriend(const std::string& text);
  static void sendWechatToTimeline(const std::string& text);

  // One answer for each opening: the typed text, or the old one when there is nobody to type.
  static void openAndroidEditText(std::function<void(std::string)> onText, const std::string& text,
                                  const std::string& hint);
  static void InputDone(const std::string& text);
  static void androidLog(const std::string& line);

  // --- What the game wants to hear. A new function takes the old one's place. ---
  std::function<void(std::string)> _pfInputCallback;
  std::function<void()> _pfBindAccountCallback, _pfKeyDownCallback, _pfUnbindCallback, _pfLogoutCallback;
  std::function<void(bool)> _pfUpgradeGuestCallback, _pfInitedCallback, _pfPlatformTypeCallback;
  std::function<void(int)> _pfShareResultCallback;
  std::function<void(int, int)> _pfZheDieChangeCallback;  // a folding screen's new size
  std::function<void(std::string)> _pfLoginCallback;

 private:
  template <class... Text>
  static void Run(const char* name, const Text&... arguments) {
    java::call(java::kInterface, name, java::Answer::None, {arguments...});
  }
  template <class... Text>
  static bool Flag(const char* name, const Text&... arguments) {
    return !java::call(java::kInterface, name, java::Answer::Flag, {arguments...}).value_or("").empty();
  }
  static std::string Text(const char* name) {
    return java::call(java::kInterface, name, java::Answer::Text, {}).value_or("");
  }
  void BindAccount(const std::function<void()>& done);

  std::string _strTouristsUserName;
};
