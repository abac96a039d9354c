#if __has_include(<jni.h>)
#include "platform/java_machine.h"

#include <pthread.h>

#include <cstdio>
#include <mutex>
#include <set>

#include "engine/log.h"
#include "engine/utf8.h"

namespace java {
namespace {

JavaVM* machine = nullptr;
// Looked up while Java calls in: threads of our own don't find the app's classes.
struct {
  const char* name;
  jclass found;
} classes[] = {{kInterface}, {kShare}, {kCrash}};
jmethodID machineCrashMethod = nullptr;

jclass classOf(std::string_view name) {
  for (const auto& one : classes)
    if (name == one.name) return one.found;
  return nullptr;
}

JNIEnv* knownEnvironment() {
  void* env = nullptr;
  return machine && machine->GetEnv(&env, JNI_VERSION_1_6) == JNI_OK ? static_cast<JNIEnv*>(env) : nullptr;
}

// The JDK declares the first parameter as void**, the phone's header as JNIEnv**.
template <class Env>
JNIEnv* attach(jint (JavaVM::*call)(Env**, void*)) {
  Env* env = nullptr;
  return (machine->*call)(&env, nullptr) == JNI_OK ? static_cast<JNIEnv*>(env) : nullptr;
}

// The calling thread's; one that Java doesn't know is introduced for as long as it lives.
JNIEnv* environment() {
  if (JNIEnv* const env = knownEnvironment(); env || !machine) return env;
  static pthread_key_t key;
  static const int made = pthread_key_create(&key, [](void*) { machine->DetachCurrentThread(); });
  JNIEnv* const env = attach(&JavaVM::AttachCurrentThreadAsDaemon);
  if (env && made == 0) pthread_setspecific(key, env);
  return env;
}

bool caught(JNIEnv* env) {
  if (!env->ExceptionCheck()) return false;
  env->ExceptionClear();
  return true;
}

// Once each: some methods are asked in every frame, and the log itself is one of them.
void complain(const char* method, const char* fault) {
  static std::mutex mutex;
  static auto* const told = new std::set<std::string>;
  const std::string line = std::string("Java: ") + method + " " + fault;
  std::unique_lock lock(mutex);
  if (!told->insert(line).second) return;
  lock.unlock();
  engine::log("%s", line.c_str());
}

std::string signatureOf(Answer answer, const std::vector<Argument>& arguments) {
  constexpr const char *text = "Ljava/lang/String;", *answers[] = {"V", "Z", text};
  std::string signature = "(";
  for (const Argument& argument : arguments) signature += argument.isFlag ? "Z" : text;
  return signature + ")" + answers[int(answer)];
}

jmethodID findMethod(JNIEnv* env, jclass type, const char* name, const std::string& signature) {
  const jmethodID method = type ? env->GetStaticMethodID(type, name, signature.c_str()) : nullptr;
  if (caught(env) || !method) complain(name, "is missing");
  return method;
}

std::optional<std::string> invoke(JNIEnv* env, jclass type, const char* name, Answer answer,
                                  const std::vector<Argument>& arguments) {
  const jmethodID method = findMethod(env, type, name, signatureOf(answer, arguments));
  if (!method) return {};
  std::vector<jvalue> values(arguments.size() + 1);
  for (size_t i = 0; i < arguments.size(); ++i) {
    if (arguments[i].isFlag)
      values[i].z = !arguments[i].text.empty();
    else if (!(values[i].l = fromUtf8(env, arguments[i].text)))
      return {};
  }
  bool flag = false;
  jobject text = nullptr;
  switch (answer) {
    case Answer::None: env->CallStaticVoidMethodA(type, method, values.data()); break;
    case Answer::Flag: flag = env->CallStaticBooleanMethodA(type, method, values.data()); break;
    case Answer::Text: text = env->CallStaticObjectMethodA(type, method, values.data()); break;
  }
  if (caught(env)) {
    complain(name, "has thrown");  // its message may hold a ticket
    return {};
  }
  if (answer == Answer::Text && !text) complain(name, "has answered null");
  return flag ? "1" : toUtf8(env, static_cast<jstring>(text));
}

// Nobody reads a phone's standard error.
void logToJava(const std::string& line) {
  if (!callMachine(kInterface, "KXLog", Answer::None, {line})) std::fprintf(stderr, "%s\n", line.c_str());
}
}  // namespace

std::string toUtf8(JNIEnv* env, jstring text) {
  std::u16string units(text ? size_t(env->GetStringLength(text)) : 0, u'\0');
  if (text) env->GetStringRegion(text, 0, jsize(units.size()), reinterpret_cast<jchar*>(units.data()));
  return engine::fromUtf16(units);
}

jstring fromUtf8(JNIEnv* env, const std::string& text) {
  const std::u16string units = engine::toUtf16(text);
  const jstring made = env->NewString(reinterpret_cast<const jchar*>(units.data()), jsize(units.size()));
  return caught(env) ? nullptr : made;
}

bool isGiven(jobject argument, const char* method) {
  if (!argument) engine::log("Java: %s was given null", method);
  return argument;
}

std::optional<std::string> callMachine(const char* type, const char* name, Answer answer,
                                       const std::vector<Argument>& arguments) {
  JNIEnv* const env = environment();
  if (!env) return {};
  if (env->PushLocalFrame(jint(arguments.size()) + 4) != JNI_OK) {
    env->ExceptionClear();
    return {};
  }
  std::optional<std::string> result = invoke(env, classOf(type), name, answer, arguments);
  env->PopLocalFrame(nullptr);
  return result;
}

void prepareMachineCrashCall() {
  if (JNIEnv* const env = environment())
    machineCrashMethod = findMethod(env, classOf(kCrash), "OnNativeProcessCrashed", "()V");
}

// A thread that Java doesn't know stays so: too late to introduce it.
void tellMachineCrash() {
  JNIEnv* const env = knownEnvironment();
  if (!env || !machineCrashMethod) return;
  env->CallStaticVoidMethod(classOf(kCrash), machineCrashMethod);
  caught(env);
}

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* vm, void*) {
  machine = vm;
  JNIEnv* const env = environment();
  for (auto& [name, found] : classes) {
    const jclass type = env->FindClass(name);
    if (!caught(env)) found = static_cast<jclass>(env->NewGlobalRef(type));
  }
  engine::setLogSink(logToJava);
  return JNI_VERSION_1_6;
}

}  // namespace java
#endif
