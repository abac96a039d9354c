#pragma once
// The real Java machine. Only for builds that have a jni.h.
#include <jni.h>

#include <optional>
#include <string>
#include <vector>

#include "platform/java.h"

namespace java {

// Through UTF-16: what JNI calls UTF is another encoding. Null is empty; what is broken becomes U+FFFD.
std::string toUtf8(JNIEnv* env, jstring text);
jstring fromUtf8(JNIEnv* env, const std::string& text);

bool isGiven(jobject argument, const char* method);  // logs a null

// Nothing, and not a word, in a process that no Java has loaded the library into.
std::optional<std::string> callMachine(const char* type, const char* name, Answer answer,
                                       const std::vector<Argument>& arguments);
void prepareMachineCrashCall();
void tellMachineCrash();

}  // namespace java
