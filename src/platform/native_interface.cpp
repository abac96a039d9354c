#include "platform/native_interface.h"

#include <string>
#include <utility>

#include "engine/director.h"
#include "engine/log.h"
#include "net/net_ctrl.h"
#include "net/port.h"
#include "platform/jni_helper.h"
#include "platform/login_data.h"

static KXJniHelper& helper() { return *KXJniHelper::getInstance(); }

static void later(std::function<void()> function) { engine::director().onMainThread(std::move(function)); }

// The slot as it is when its turn comes; the function may set another one while it runs.
template <class... Values>
static void run(std::function<void(Values...)> KXJniHelper::*slot, std::type_identity_t<Values>... values) {
  later([=] {
    if (const auto function = helper().*slot) function(values...);
  });
}

static void logged(const std::string& name, bool flag) {
  later([=] { KXJniHelper::androidLog(name + (flag ? " true" : " false")); });
}

static std::string taken([[maybe_unused]] JNIEnv* env, jstring text) {
#ifdef __ANDROID__
  const char* const letters = text ? env->GetStringUTFChars(text, nullptr) : nullptr;
  const std::string copy = letters ? letters : "";
  if (letters) env->ReleaseStringUTFChars(text, letters);
  return copy;
#else
  return text ? text : "";
#endif
}

// --- Start ---

void Java_com_valdren_qm_NativeInterface_InitFinished(JNIEnv*, jclass, jint state) {
  if (state == 1) later([] { KXJniHelper::androidLog("InitFinished"); });
}

void Java_com_valdren_qm_NativeInterface_InitedCallback(JNIEnv*, jclass, jboolean good) {
  logged("InitedCallback", good);
  run(&KXJniHelper::_pfInitedCallback, good != 0);
}

void Java_com_valdren_qm_NativeInterface_InitedCallback2(JNIEnv* env, jclass type, jstring result) {
  const std::string text = taken(env, result);
  later([text] { KXJniHelper::androidLog("InitedCallback2 " + text); });
  Java_com_valdren_qm_NativeInterface_InitedCallback(env, type, text == "0");
}

void Java_com_valdren_qm_NativeInterface_IsPlatformYYB(JNIEnv*, jclass, jboolean is) {
  logged("IsPlatformYYB", is);
  run(&KXJniHelper::_pfPlatformTypeCallback, is != 0);
}

// --- Account ---

static void logOut(const char* line) {
  later([line] {
    KXJniHelper::androidLog(line);
    KXJniHelper::logoutCallback();
  });
}

// Once a guest's account was to be bound, the next login is an ordinary one again.
static void loginSucceeded() {
  KXJniHelper::androidLog("LoginSuccess");
  if (const auto bind = std::exchange(helper()._pfBindAccountCallback, nullptr))
    bind();
  else
    KXJniHelper::setLoginDataFromAndroid(KXJniHelper::getUserId(), KXJniHelper::getTrelTicket());
  if (!KXJniHelper::getLogoutWithLoginFlag()) logOut("LoginSuccess: log out");
}

void Java_com_valdren_qm_NativeInterface_LoginSuccess(JNIEnv*, jclass) { later(loginSucceeded); }

void Java_com_valdren_qm_NativeInterface_LoginFailed(JNIEnv*, jclass) {
  later([] {
    KXJniHelper::androidLog("LoginFailed");
    helper()._pfBindAccountCallback = nullptr;
    net::port().stopWaiting();
  });
}

void Java_com_valdren_qm_NativeInterface_LogoutSuccess(JNIEnv*, jclass) { logOut("LogoutSuccess"); }
void Java_com_valdren_qm_NativeInterface_LogoutFailed(JNIEnv*, jclass) { logOut("LogoutFailed"); }
void Java_com_valdren_qm_NativeInterface_UnbindSuccess(JNIEnv*, jclass) { later(KXJniHelper::unbindDone); }
void Java_com_valdren_qm_NativeInterface_UnbindFailed(JNIEnv*, jclass) { later(KXJniHelper::unbindDone); }

void Java_com_valdren_qm_NativeInterface_UpgradeGuestCallback(JNIEnv*, jclass, jboolean good) {
  logged("_UpgradeGuestCallback", good);
  run(&KXJniHelper::_pfUpgradeGuestCallback, good != 0);
}

void Java_com_valdren_qm_NativeInterface_SetIsLogining(JNIEnv*, jclass, jboolean is) {
  later([is] { LoginData::GetInstance()->setIsSDKLogining(is != 0); });
}

// --- The rest ---

void Java_com_valdren_qm_NativeInterface_WechatSendCallback(JNIEnv*, jclass, jint result) {
  run(&KXJniHelper::_pfShareResultCallback, result);
}

void Java_com_valdren_qm_NativeInterface_ZheDieChangeCallback(JNIEnv*, jclass, jint width, jint height) {
  later([] { logged("zhedie", bool(helper()._pfZheDieChangeCallback)); });
  run(&KXJniHelper::_pfZheDieChangeCallback, width, height);
}

void Java_com_valdren_qm_NativeInterface_OnKeyDown(JNIEnv*, jclass) { run(&KXJniHelper::_pfKeyDownCallback); }

void Java_com_valdren_qm_NativeInterface_InputDone(JNIEnv* env, jclass, jstring text) {
  later([typed = taken(env, text)] { KXJniHelper::InputDone(typed); });
}

void Java_com_valdren_qm_NativeInterface_NetworkChange(JNIEnv*, jclass) {
  later([] {
    engine::log("KXDebug: android detect net changed");
    NetCtrl::GetInstance()->setNeedReconnect(true);
  });
}

void Java_com_valdren_qm_NativeInterface_QuickGame(JNIEnv*, jclass) {
  later([] { engine::director().end(); });
}
