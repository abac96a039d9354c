#pragma once
#include <string>

// What the Java side calls, from any thread. The effect follows on the main thread, with its next frame.
namespace NativeInterface {
void InitFinished(int state);
void InitedCallback(bool good);
void InitedCallback2(const std::string& result);
void IsPlatformYYB(bool is);
void LoginSuccess();
void LoginFailed();
void LogoutSuccess();
void LogoutFailed();
void UnbindSuccess();
void UnbindFailed();
void UpgradeGuestCallback(bool good);
void SetIsLogining(bool is);
void WechatSendCallback(int result);
void ZheDieChangeCallback(int width, int height);
void OnKeyDown();
void InputDone(const std::string& typed);
void NetworkChange();
void QuickGame();
}  // namespace NativeInterface
