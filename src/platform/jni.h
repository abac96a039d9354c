#pragma once
// What the native callbacks look like to Java. Without a phone there is none: whoever plays its part passes
// plain texts and no environment.
#ifdef __ANDROID__
#include <jni.h>
#else
#include <cstdint>
struct JNIEnv;
using jclass = const void*;
using jstring = const char*;
using jint = int32_t;
using jboolean = uint8_t;
#define JNIEXPORT __attribute__((visibility("default")))
#define JNICALL
#endif
