// For Wrappers.java: calls every wrapper of a Java method, also those that no road through the game reaches.
#include <thread>

#include "platform/java_machine.h"
#include "platform/jni_helper.h"

static void callWrappers(const std::string& s) {
  using J = KXJniHelper;
  for (const auto run : {J::spInit,
                         J::spLogin,
                         J::spLogout,
                         J::spSwitchUser,
                         J::quitGame,
                         J::BeforeCheckVersion,
                         J::onGameCheckVisionBegin,
                         J::JumpToCheckVersionFromGame,
                         J::onEnterLoginView,
                         J::onEnterGame,
                         J::onCreatRole,
                         J::onOpenMainPage,
                         J::onLevelUp,
                         J::onRegisterFinish,
                         J::onExitGame,
                         J::onKeyBackPressed,
                         J::openFloatWindow,
                         J::closeFloatWindow,
                         J::showQuitConfirmDialog,
                         J::JumpToBBS,
                         J::JumpVivoGameCenter})
    run();
  for (const auto flag :
       {J::isGuestLogin, J::getLogoutWithLoginFlag, J::getKXDebugFlag, J::isSandBox, J::isWifiNetwork,
        J::CheckNetworkEnabled, J::GetUpdateFinished, J::isLauncherFromVivoGameCenter})
    flag();
  for (const auto text :
       {J::getUserId, J::getTrelTicket, J::GetDeviceId, J::getOpId, J::getGameOpId, J::getAppPackageName,
        J::getLocalVersion, J::getResVersion, J::getBaseVersion, J::getZemaChannelId, J::getGameDataAccountId,
        J::getPrivacyUrl, J::getAgreementUrl, J::getThreeSDKUrl, J::GetCheckVersionUrlSuffix})
    text();
  for (const auto tell :
       {J::OpenAndroidURL, J::HandleCheckVersionResult, J::setTestinUserInfo, J::setGameDataAccountId,
        J::setGameDataServerId, J::setGameDataServerName, J::setGameDataRoleId, J::setGameDataPlayerRoleId,
        J::setGameDataRoleName, J::setGameDataRoleLevel, J::setGameDataRoleTime, J::sendWechatToFriend,
        J::sendWechatToTimeline, J::androidLog})
    tell(s);
  J::upgradeGuest({});
  J::xgUnbind({});
  J::onGameCheckVisionEnd(true);
  J::setMultiTouchesEnable(false);
  J::CompareVersionCode(s);
  J::setGameData("1", "2");
  J::openAndroidEditText({}, "1", "2");
  J::pay("1", "2", "3", "4");
  J::sendWechatLink("1", "2", "3", "4");
  J::showShare("1", "2", "3", "4", "5", "6", "7", "");
  java::prepareCrashCall();
  java::tellCrash();
}

static std::string bytesOf(JNIEnv* env, jbyteArray array) {
  std::string bytes(size_t(env->GetArrayLength(array)), '\0');
  env->GetByteArrayRegion(array, 0, jsize(bytes.size()), reinterpret_cast<jbyte*>(bytes.data()));
  return bytes;
}

extern "C" {
// On a thread that Java doesn't know, as the game's workers are.
JNIEXPORT void JNICALL Java_phone_Wrappers_callAll(JNIEnv* env, jclass, jbyteArray text) {
  std::thread(callWrappers, bytesOf(env, text)).join();
}

JNIEXPORT jboolean JNICALL Java_phone_Wrappers_userIdIs(JNIEnv* env, jclass, jbyteArray expected) {
  return KXJniHelper::getUserId() == bytesOf(env, expected);
}
}
