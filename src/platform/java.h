#pragma once
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

// The static methods of the app's Java side, called by name. One that is missing or throws gives nothing.
namespace java {

inline constexpr const char *kInterface = "com/valdren/qm/JniInterface",
                            *kShare = "com/valdren/qm/wxapi/WXJniInterface",
                            *kCrash = "com/valdren/JniInterface";

struct Argument {
  Argument(const std::string& text) : text(text) {}
  Argument(const char* text) : text(text ? text : "") {}
  Argument(bool flag) : text(flag ? "1" : ""), isFlag(true) {}
  std::string text;
  bool isFlag = false;
};
enum class Answer { None, Flag, Text };

// A flag is "1" or empty.
std::optional<std::string> call(const char* type, const char* name, Answer answer,
                                const std::vector<Argument>& arguments);

// The methods that a host without Java, or a test, plays itself. They come first.
using Method = std::function<std::string(const std::vector<std::string>& arguments)>;
std::map<std::string, Method, std::less<>>& methods();

// Finds the one that the crash handler calls: that one may look for nothing any more.
void prepareCrashCall();
void tellCrash();

}  // namespace java
