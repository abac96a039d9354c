// The native methods of java/com/valdren/qm/NativeInterface.java.
#if __has_include(<jni.h>)
#include "app/native_interface.h"
#include "platform/java_machine.h"

// Null counts as empty: whoever waits for the answer gets one.
static std::string textOrEmpty(JNIEnv* env, jstring text, const char* method) {
  return java::isGiven(text, method) ? java::toUtf8(env, text) : "";
}

extern "C" {
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_InitFinished(JNIEnv*, jclass, jint state) {
  NativeInterface::InitFinished(state);
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_InitedCallback(JNIEnv*, jclass, jboolean good) {
  NativeInterface::InitedCallback(good);
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_InitedCallback2(JNIEnv* env, jclass,
                                                                           jstring result) {
  NativeInterface::InitedCallback2(textOrEmpty(env, result, "InitedCallback2"));
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_IsPlatformYYB(JNIEnv*, jclass, jboolean is) {
  NativeInterface::IsPlatformYYB(is);
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_LoginSuccess(JNIEnv*, jclass) {
  NativeInterface::LoginSuccess();
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_LoginFailed(JNIEnv*, jclass) {
  NativeInterface::LoginFailed();
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_LogoutSuccess(JNIEnv*, jclass) {
  NativeInterface::LogoutSuccess();
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_LogoutFailed(JNIEnv*, jclass) {
  NativeInterface::LogoutFailed();
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_UnbindSuccess(JNIEnv*, jclass) {
  NativeInterface::UnbindSuccess();
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_UnbindFailed(JNIEnv*, jclass) {
  NativeInterface::UnbindFailed();
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_UpgradeGuestCallback(JNIEnv*, jclass,
                                                                                jboolean good) {
  NativeInterface::UpgradeGuestCallback(good);
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_SetIsLogining(JNIEnv*, jclass, jboolean is) {
  NativeInterface::SetIsLogining(is);
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_WechatSendCallback(JNIEnv*, jclass, jint result) {
  NativeInterface::WechatSendCallback(result);
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_ZheDieChangeCallback(JNIEnv*, jclass, jint width,
                                                                                jint height) {
  NativeInterface::ZheDieChangeCallback(width, height);
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_OnKeyDown(JNIEnv*, jclass) {
  NativeInterface::OnKeyDown();
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_InputDone(JNIEnv* env, jclass, jstring typed) {
  NativeInterface::InputDone(textOrEmpty(env, typed, "InputDone"));
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_NetworkChange(JNIEnv*, jclass) {
  NativeInterface::NetworkChange();
}
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_QuickGame(JNIEnv*, jclass) {
  NativeInterface::QuickGame();
}
}
#endif
