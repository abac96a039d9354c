package com.valdren.qm;

import static phone.Platform.flag;
import static phone.Platform.text;
import static phone.Platform.told;

/** Every method that the game calls in this class. */
public final class JniInterface {
  public static void Init() { told("Init"); }
  public static void Login() { told("Login"); }
  public static void logout() { told("logout"); }
  public static void switchAccount() { told("switchAccount"); }
  public static void UnBind() { told("UnBind"); }
  public static void upgradeGuest() { told("upgradeGuest"); }
  public static void onGameCheckVersionBegin() { told("onGameCheckVersionBegin"); }
  public static void onEnterLoginView() { told("onEnterLoginView"); }
  public static void onEnterGame() { told("onEnterGame"); }
  public static void onCreatRole() { told("onCreatRole"); }
  public static void onOpenMainPage() { told("onOpenMainPage"); }
  public static void onLevelUp() { told("onLevelUp"); }
  public static void onRegisterFinish() { told("onRegisterFinish"); }
  public static void onExitGame() { told("onExitGame"); }
  public static void onKeyBackPressed() { told("onKeyBackPressed"); }
  public static void openFloatWindow() { told("openFloatWindow"); }
  public static void closeFloatWindow() { told("closeFloatWindow"); }
  public static void showQuitConfirmDialog() { told("showQuitConfirmDialog"); }
  public static void quitApp() { told("quitApp"); }
  public static void JumpToBBS() { told("JumpToBBS"); }
  public static void JumpVivoGameCenter() { told("JumpVivoGameCenter"); }
  public static void JumpToCheckVersionFromGame() { told("JumpToCheckVersionFromGame"); }
  public static void BeforeCheckVersion() { told("BeforeCheckVersion"); }

  public static void onGameCheckVersionEnd(boolean good) { told("onGameCheckVersionEnd", good); }
  public static void setMultiTouchesFlagEnable(boolean on) { told("setMultiTouchesFlagEnable", on); }

  public static boolean isGuest() { return flag("isGuest"); }
  public static boolean getLogoutWithLoginFlag() { return flag("getLogoutWithLoginFlag"); }
  public static boolean getKXDebugFlag() { return flag("getKXDebugFlag"); }
  public static boolean isWifiNetwork() { return flag("isWifiNetwork"); }
  public static boolean CheckNetworkEnabled() { return flag("CheckNetworkEnabled"); }
  public static boolean GetUpdateFinished() { return flag("GetUpdateFinished"); }
  public static boolean isLauncherFromVivoGameCenter() { return flag("isLauncherFromVivoGameCenter"); }
  public static boolean isSandBox() { return flag("isSandBox"); }
  public static boolean CompareVersionCode(String version) { return flag("CompareVersionCode", version); }

  public static String getUid() { return text("getUid"); }
  public static String getPhoneId() { return text("getPhoneId"); }
  public static String getTrelTicket() { return text("getTrelTicket"); }
  public static String getOpId() { return text("getOpId"); }
  public static String getGameOpId() { return text("getGameOpId"); }
  public static String getAppPackageName() { return text("getAppPackageName"); }
  public static String getLocalVersion() { return text("getLocalVersion"); }
  public static String getResVersion() { return text("getResVersion"); }
  public static String getBaseVersion() { return text("getBaseVersion"); }
  public static String getZemaChannelId() { return text("getZemaChannelId"); }
  public static String getGameDataAccountId() { return text("getGameDataAccountId"); }
  public static String getPrivacyUrl() { return text("getPrivacyUrl"); }
  public static String getAgreementUrl() { return text("getAgreementUrl"); }
  public static String getThreeSDKUrl() { return text("getThreeSDKUrl"); }
  public static String GetCheckVersionUrlSuffix() { return text("GetCheckVersionUrlSuffix"); }

  public static void KXLog(String s) { told("KXLog", s); }
  public static void openURL(String s) { told("openURL", s); }
  public static void HandleCheckVersionResult(String s) { told("HandleCheckVersionResult", s); }
  public static void setTestinUserInfo(String s) { told("setTestinUserInfo", s); }
  public static void setGameDataAccountId(String s) { told("setGameDataAccountId", s); }
  public static void setGameDataServerId(String s) { told("setGameDataServerId", s); }
  public static void setGameDataServerName(String s) { told("setGameDataServerName", s); }
  public static void setGameDataRoleId(String s) { told("setGameDataRoleId", s); }
  public static void setGameDataPlayerRoleId(String s) { told("setGameDataPlayerRoleId", s); }
  public static void setGameDataRoleName(String s) { told("setGameDataRoleName", s); }
  public static void setGameDataRoleLevel(String s) { told("setGameDataRoleLevel", s); }
  public static void setGameDataRoleCreateTime(String s) { told("setGameDataRoleCreateTime", s); }

  public static void setGameData(String key, String value) { told("setGameData", key, value); }
  public static void openAndroidEditText(String current, String hint) {
    told("openAndroidEditText", current, hint);
  }
  public static void pay(String product, String title, String price, String customData) {
    told("pay", product, title, price, customData);
  }
  public static void sendWechatLink(String a, String b, String c, String d) {
    told("sendWechatLink", a, b, c, d);
  }
  public static void showShare(
      String a, String b, String c, String d, String e, String f, String g, String h) {
    told("showShare", a, b, c, d, e, f, g, h);
  }
}
