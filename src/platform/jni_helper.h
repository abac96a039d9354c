#pragma once
#include <functional>
#include <string>

// The Java side's services. The host gives them; without one they do nothing.
class KXJniHelper {
 public:
  static void androidLog(const char* line);
  // One answer for each opening: the typed text, or the old one when the player gave up. From any thread.
  static void openAndroidEditText(std::function<void(std::string)> onText, const std::string& text,
                                  const std::string& hint);

  struct Host {
    std::function<void(const std::string& text, const std::string& hint)> openEditText;
  };
  static Host& host();
  static void InputDone(const std::string& text);  // the Java side's answer
};
