#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A property list's value. Reading it is lenient: what is missing or of another kind answers the default.
class Value {
 public:
  using List = std::vector<Value>;
  using Dictionary = std::map<std::string, Value, std::less<>>;
  enum class Kind { None, Text, Number, Flag, List, Dictionary };

  Value() = default;
  explicit Value(std::string text) : kind_(Kind::Text), text_(std::move(text)) {}
  explicit Value(double number) : kind_(Kind::Number), number_(number) {}
  explicit Value(bool flag) : kind_(Kind::Flag), number_(flag) {}
  explicit Value(List list) : kind_(Kind::List), list_(std::move(list)) {}
  explicit Value(Dictionary map) : kind_(Kind::Dictionary), map_(std::move(map)) {}

  Kind getKind() const { return kind_; }
  explicit operator bool() const { return kind_ != Kind::None; }
  std::string text() const;
  double number(double otherwise = 0) const;
  int integer(int otherwise = 0) const;
  bool flag(bool otherwise = false) const;
  const List& list() const { return list_; }
  const Dictionary& dictionary() const { return map_; }
  const Value& operator[](std::string_view key) const;  // an empty value when missing
  const Value& operator[](size_t index) const;

 private:
  Kind kind_ = Kind::None;
  std::string text_;
  double number_ = 0;
  List list_;
  Dictionary map_;
};

Value parsePlist(std::string_view xml, std::string_view name);  // empty, with one log line, when broken
Value loadPlist(const std::string& path);

struct JsonRules {
  size_t deepest = 64;  // what is nested deeper is left empty
  bool comments = true;
};
Value parseJson(std::string_view json, std::string_view name, JsonRules rules = {});  // the same for JSON
std::string writtenJson(const std::map<std::string, std::string>& texts);

}  // namespace engine
