#include "platform/java.h"

#include "platform/jni.h"

#ifdef __ANDROID__
#include <pthread.h>

namespace {

JavaVM* machine = nullptr;
// Looked up while Java calls in: threads of our own don't find the app's classes.
std::map<std::string, jclass, std::less<>> classes;
jmethodID crashMethod = nullptr;

// The calling thread's environment; a thread that Java doesn't know is introduced for as long as it lives.
JNIEnv* environment() {
  JNIEnv* env = nullptr;
  if (!machine || machine->GetEnv(reinterpret_cast<void**>(&env), JNI_VERSION_1_6) == JNI_OK) return env;
  static pthread_key_t key;
  static const int made = pthread_key_create(&key, [](void*) { machine->DetachCurrentThread(); });
  if (machine->AttachCurrentThread(&env, nullptr) != JNI_OK) return nullptr;
  if (made == 0) pthread_setspecific(key, env);
  return env;
}

std::string signatureOf(java::Answer answer, const std::vector<java::Argument>& arguments) {
  constexpr const char *text = "Ljava/lang/String;", *answers[] = {"V", "Z", text};
  std::string signature = "(";
  for (const java::Argument& argument : arguments) signature += argument.isFlag ? "Z" : text;
  return signature + ")" + answers[int(answer)];
}

jmethodID find(JNIEnv* env, jclass type, const char* name, const std::string& signature) {
  const jmethodID method = type ? env->GetStaticMethodID(type, name, signature.c_str()) : nullptr;
  if (!method) env->ExceptionClear();
  return method;
}

std::string taken(JNIEnv* env, jstring text) {
  const char* const letters = text ? env->GetStringUTFChars(text, nullptr) : nullptr;
  const std::string copy = letters ? letters : "";
  if (letters) env->ReleaseStringUTFChars(text, letters);
  return copy;
}

std::optional<std::string> callPhone(const char* type, const char* name, java::Answer answer,
                                     const std::vector<java::Argument>& arguments) {
  JNIEnv* const env = environment();
  const auto known = classes.find(type);
  if (!env || known == classes.end() || env->PushLocalFrame(jint(arguments.size()) + 4) != JNI_OK) return {};
  std::optional<std::string> result;
  if (const jmethodID method = find(env, known->second, name, signatureOf(answer, arguments))) {
    std::vector<jvalue> values(arguments.size() + 1);
    for (size_t i = 0; i < arguments.size(); ++i) {
      if (arguments[i].isFlag)
        values[i].z = !arguments[i].text.empty();
      else
        values[i].l = env->NewStringUTF(arguments[i].text.c_str());
    }
    result = "";
    if (answer == java::Answer::None) env->CallStaticVoidMethodA(known->second, method, values.data());
    if (answer == java::Answer::Flag && env->CallStaticBooleanMethodA(known->second, method, values.data()))
      result = "1";
    if (answer == java::Answer::Text) {
      const jobject text = env->CallStaticObjectMethodA(known->second, method, values.data());
      if (!env->ExceptionCheck()) result = taken(env, static_cast<jstring>(text));
    }
    if (env->ExceptionCheck()) env->ExceptionDescribe(), env->ExceptionClear();
  }
  env->PopLocalFrame(nullptr);
  return result;
}

}  // namespace

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* vm, void*) {
  machine = vm;
  JNIEnv* const env = environment();
  for (const char* name : {java::kInterface, java::kShare, java::kCrash}) {
    if (const jclass type = env->FindClass(name))
      classes[name] = static_cast<jclass>(env->NewGlobalRef(type));
    env->ExceptionClear();
  }
  return JNI_VERSION_1_6;
}

void java::prepareCrashCall() {
  JNIEnv* const env = environment();
  const auto known = classes.find(kCrash);
  if (env && known != classes.end()) crashMethod = find(env, known->second, "OnNativeProcessCrashed", "()V");
}

void java::tellCrash() {
  JNIEnv* env = nullptr;  // a thread that Java doesn't know stays so: too late to introduce it
  if (crashMethod && machine->GetEnv(reinterpret_cast<void**>(&env), JNI_VERSION_1_6) == JNI_OK)
    env->CallStaticVoidMethod(classes.find(kCrash)->second, crashMethod);
}

#else

static std::optional<std::string> callPhone(const char*, const char*, java::Answer,
                                            const std::vector<java::Argument>&) {
  return {};
}

static const java::Method* crashMethod = nullptr;

void java::prepareCrashCall() {
  const auto played = methods().find("OnNativeProcessCrashed");
  crashMethod = played == methods().end() ? nullptr : &played->second;
}

void java::tellCrash() {
  if (crashMethod) (*crashMethod)({});
}

#endif

std::map<std::string, java::Method, std::less<>>& java::methods() {
  static std::map<std::string, Method, std::less<>> methods;
  return methods;
}

std::optional<std::string> java::call(const char* type, const char* name, Answer answer,
                                      const std::vector<Argument>& arguments) {
  const auto played = methods().find(name);
  if (played == methods().end()) return callPhone(type, name, answer, arguments);
  std::vector<std::string> texts;
  for (const Argument& argument : arguments) texts.push_back(argument.text);
  const Method method = played->second;  // it may take itself out of the list
  return method(texts);
}
