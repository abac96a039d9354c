/*
 * Sends calls to the Java side, unless a method of that name is in the list, which then answers
 * instead. Crash calls are looked up beforehand by prepareCrashCall and made by tellCrash.
 */
#include "platform/java.h"

#if __has_include(<jni.h>)
#include "platform/java_machine.h"
#else
namespace java {
// Without JNI there is no machine to ask: calls give no answer, and crash reports go nowhere.
static std::optional<std::string> callMachine(const char*, const char*, Answer,
                                              const std::vector<Argument>&) {
  return {};
}
static void prepareMachineCrashCall() {}
static void tellMachineCrash() {}
}  // namespace java
#endif

std::map<std::string, java::Method, std::less<>>& java::methods() {
  static std::map<std::string, Method, std::less<>> methods;
  return methods;
}

std::optional<std::string> java::call(const char* type, const char* name, Answer answer,
                                      const std::vector<Argument>& arguments) {
  const auto played = methods().find(name);
  if (played == methods().end()) return callMachine(type, name, answer, arguments);
  std::vector<std::string> texts;
  for (const Argument& argument : arguments) texts.push_back(argument.text);
  const Method method = played->second;  // it may take itself out of the list
  return method(texts);
}

static const java::Method* playedCrashMethod = nullptr;

void java::prepareCrashCall() {
  const auto played = methods().find("OnNativeProcessCrashed");
  // Found ahead of time, so that the signal handler needn't search the map. The entry must stay in
  // the list, as only its address is kept.
  playedCrashMethod = played == methods().end() ? nullptr : &played->second;
  prepareMachineCrashCall();
}

void java::tellCrash() {
  if (playedCrashMethod)
    (*playedCrashMethod)({});
  else
    tellMachineCrash();
}
