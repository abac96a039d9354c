#include "platform/jni_helper.h"

#include <mutex>
#include <utility>

#include "engine/log.h"

namespace {
std::mutex mutex;
std::function<void(std::string)> waiting;
}  // namespace

KXJniHelper::Host& KXJniHelper::host() {
  static Host host;
  return host;
}

void KXJniHelper::androidLog(const char* line) { engine::log("%s", line); }

void KXJniHelper::openAndroidEditText(std::function<void(std::string)> onText, const std::string& text,
                                      const std::string& hint) {
  {
    const std::lock_guard guard(mutex);
    waiting = std::move(onText);
  }
  if (host().openEditText) return host().openEditText(text, hint);
  InputDone(text);  // nobody to type
}

void KXJniHelper::InputDone(const std::string& text) {
  std::function<void(std::string)> answer;
  {
    const std::lock_guard guard(mutex);
    answer = std::exchange(waiting, nullptr);
  }
  if (answer) answer(text);
}
