// The native methods of java/com/valdren/qm/Door.java.
#if __has_include(<jni.h>)
#include <vector>

#include "app/door.h"
#include "platform/java_machine.h"

extern "C" {

JNIEXPORT jboolean JNICALL Java_com_valdren_qm_Door_start(JNIEnv* env, jclass, jstring assets,
                                                          jstring writable, jint width, jint height) {
  if (!java::isGiven(assets, "Door.start") || !java::isGiven(writable, "Door.start")) return false;
  return door::start({{java::toUtf8(env, assets)}, java::toUtf8(env, writable), width, height});
}

JNIEXPORT void JNICALL Java_com_valdren_qm_Door_end(JNIEnv*, jclass) { door::end(); }

JNIEXPORT void JNICALL Java_com_valdren_qm_Door_resize(JNIEnv*, jclass, jint width, jint height) {
  door::resize(width, height);
}

JNIEXPORT void JNICALL Java_com_valdren_qm_Door_contextLost(JNIEnv*, jclass) { door::contextLost(); }

JNIEXPORT jboolean JNICALL Java_com_valdren_qm_Door_frame(JNIEnv*, jclass, jfloat seconds) {
  return door::frame(seconds);
}

JNIEXPORT void JNICALL Java_com_valdren_qm_Door_touch(JNIEnv*, jclass, jint finger, jint phase, jfloat x,
                                                      jfloat y, jfloat force) {
  door::touch(finger, door::Touch(phase), x, y, force);
}

JNIEXPORT void JNICALL Java_com_valdren_qm_Door_key(JNIEnv*, jclass, jint key) { door::key(door::Key(key)); }

JNIEXPORT void JNICALL Java_com_valdren_qm_Door_text(JNIEnv* env, jclass, jstring typed) {
  if (java::isGiven(typed, "Door.text")) door::text(java::toUtf8(env, typed));
}

JNIEXPORT void JNICALL Java_com_valdren_qm_Door_background(JNIEnv*, jclass) { door::background(); }
JNIEXPORT void JNICALL Java_com_valdren_qm_Door_foreground(JNIEnv*, jclass) { door::foreground(); }

JNIEXPORT void JNICALL Java_com_valdren_qm_Door_sound(JNIEnv* env, jclass, jshortArray stereo) {
  if (!java::isGiven(stereo, "Door.sound")) return;
  thread_local std::vector<int16_t> mixed;
  const jsize frames = env->GetArrayLength(stereo) / 2;
  mixed.resize(2 * size_t(frames));
  door::sound(mixed.data(), size_t(frames));
  if (frames) env->SetShortArrayRegion(stereo, 0, 2 * frames, mixed.data());
}
}
#endif
