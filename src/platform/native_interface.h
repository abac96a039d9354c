#pragma once
#include "platform/jni.h"

// What the Java side calls, from any thread. The effect follows on the main thread, with its next frame.
extern "C" {
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_InitFinished(JNIEnv*, jclass, jint state);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_InitedCallback(JNIEnv*, jclass, jboolean good);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_InitedCallback2(JNIEnv*, jclass, jstring result);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_IsPlatformYYB(JNIEnv*, jclass, jboolean is);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_LoginSuccess(JNIEnv*, jclass);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_LoginFailed(JNIEnv*, jclass);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_LogoutSuccess(JNIEnv*, jclass);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_LogoutFailed(JNIEnv*, jclass);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_UnbindSuccess(JNIEnv*, jclass);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_UnbindFailed(JNIEnv*, jclass);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_UpgradeGuestCallback(JNIEnv*, jclass,
                                                                                jboolean good);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_WechatSendCallback(JNIEnv*, jclass, jint result);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_ZheDieChangeCallback(JNIEnv*, jclass, jint width,
                                                                                jint height);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_OnKeyDown(JNIEnv*, jclass);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_InputDone(JNIEnv*, jclass, jstring text);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_NetworkChange(JNIEnv*, jclass);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_SetIsLogining(JNIEnv*, jclass, jboolean is);
JNIEXPORT void JNICALL Java_com_valdren_qm_NativeInterface_QuickGame(JNIEnv*, jclass);
}
