#include "app/native_interface.h"

#include <string>
#include <utility>

#include "engine/director.h"
#include "engine/log.h"
#include "model/login_data.h"
#include "net/net_ctrl.h"
#include "net/port.h"
#include "platform/jni_helper.h"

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

// --- Start ---

void NativeInterface::InitFinished(int state) {
  if (state == 1) later([] { KXJniHelper::androidLog("InitFinished"); });
}

void NativeInterface::InitedCallback(bool good) {
  logged("InitedCallback", good);
  run(&KXJniHelper::_pfInitedCallback, good);
}

void NativeInterface::InitedCallback2(const std::string& result) {
  later([result] { KXJniHelper::androidLog("InitedCallback2 " + result); });
  InitedCallback(result == "0");
}

void NativeInterface::IsPlatformYYB(bool is) {
  logged("IsPlatformYYB", is);
  run(&KXJniHelper::_pfPlatformTypeCallback, is);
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

void NativeInterface::LoginSuccess() { later(loginSucceeded); }

void NativeInterface::LoginFailed() {
  later([] {
    KXJniHelper::androidLog("LoginFailed");
    helper()._pfBindAccountCallback = nullptr;
    net::port().stopWaiting();
  });
}

void NativeInterface::LogoutSuccess() { logOut("LogoutSuccess"); }
void NativeInterface::LogoutFailed() { logOut("LogoutFailed"); }
void NativeInterface::UnbindSuccess() { later(KXJniHelper::unbindDone); }
void NativeInterface::UnbindFailed() { later(KXJniHelper::unbindDone); }

void NativeInterface::UpgradeGuestCallback(bool good) {
  logged("_UpgradeGuestCallback", good);
  run(&KXJniHelper::_pfUpgradeGuestCallback, good);
}

void NativeInterface::SetIsLogining(bool is) {
  later([is] { LoginData::GetInstance()->setIsSDKLogining(is); });
}

// --- The rest ---

void NativeInterface::WechatSendCallback(int result) { run(&KXJniHelper::_pfShareResultCallback, result); }

void NativeInterface::ZheDieChangeCallback(int width, int height) {
  later([] { logged("zhedie", bool(helper()._pfZheDieChangeCallback)); });
  run(&KXJniHelper::_pfZheDieChangeCallback, width, height);
}

void NativeInterface::OnKeyDown() { run(&KXJniHelper::_pfKeyDownCallback); }

void NativeInterface::InputDone(const std::string& typed) {
  later([typed] { KXJniHelper::InputDone(typed); });
}

void NativeInterface::NetworkChange() {
  later([] {
    engine::log("KXDebug: android detect net changed");
    NetCtrl::GetInstance()->setNeedReconnect(true);
  });
}

void NativeInterface::QuickGame() {
  later([] { engine::director().end(); });
}
