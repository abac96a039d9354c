#include "engine/value.h"

#include <tinyxml2.h>

#include <charconv>
#include <cmath>
#include <cstring>
#include <limits>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/number.h"

namespace engine {
namespace {
using tinyxml2::XMLElement;

// The number that a text begins with, as "12.5" or " +3px".
bool leadingNumber(std::string_view text, double& number) {
  while (!text.empty() && std::strchr(" \t\r\n+", text[0])) text.remove_prefix(1);
  const auto end = text.data() + text.size();
  return readNumber(text.data(), end, number).ec == std::errc() && std::isfinite(number);
}

Value parse(const XMLElement& element);

Value parseList(const XMLElement& element) {
  Value::List list;
  for (auto child = element.FirstChildElement(); child; child = child->NextSiblingElement())
    list.push_back(parse(*child));
  return Value(std::move(list));
}

Value parseDictionary(const XMLElement& element) {
  Value::Dictionary map;
  for (auto key = element.FirstChildElement("key"); key; key = key->NextSiblingElement("key")) {
    const XMLElement* value = key->NextSiblingElement();
    if (value && std::strcmp(value->Name(), "key") != 0)
      map.insert_or_assign(key->GetText() ? key->GetText() : "", parse(*value));
  }
  return Value(std::move(map));
}

// The XML parser limits the depth, and with it this recursion.
Value parse(const XMLElement& element) {
  const std::string_view kind = element.Name();
  const char* text = element.GetText() ? element.GetText() : "";
  if (kind == "dict") return parseDictionary(element);
  if (kind == "array") return parseList(element);
  if (kind == "true" || kind == "false") return Value(kind == "true");
  double number = 0;
  if ((kind == "integer" || kind == "real") && leadingNumber(text, number)) return Value(number);
  return Value(std::string(text));
}
}  // namespace

std::string Value::text() const {
  if (kind_ == Kind::Text) return text_;
  if (kind_ == Kind::Flag) return number_ != 0 ? "true" : "false";
  if (kind_ != Kind::Number) return {};
  char digits[330];  // the smallest number has 324 places
  return {digits, std::to_chars(digits, digits + sizeof digits, number_, std::chars_format::fixed).ptr};
}

double Value::number(double otherwise) const {
  if (kind_ == Kind::Number || kind_ == Kind::Flag) return number_;
  double number = 0;
  if (kind_ == Kind::Text && leadingNumber(text_, number)) return number;
  if (kind_ == Kind::Text && (text_ == "true" || text_ == "false")) return text_ == "true";
  return otherwise;
}

int Value::integer(int otherwise) const {
  using Limits = std::numeric_limits<int>;
  const double value = number(otherwise);
  return value >= Limits::max() ? Limits::max() : value <= Limits::min() ? Limits::min() : int(value);
}

bool Value::flag(bool otherwise) const { return number(otherwise) != 0; }

const Value& Value::operator[](std::string_view key) const {
  static const Value none;
  const auto found = map_.find(key);
  return found == map_.end() ? none : found->second;
}

const Value& Value::operator[](size_t index) const {
  static const Value none;
  return index < list_.size() ? list_[index] : none;
}

Value parsePlist(std::string_view xml, std::string_view name) {
  tinyxml2::XMLDocument document;
  const bool parsed = document.Parse(xml.data(), xml.size()) == tinyxml2::XML_SUCCESS;
  const XMLElement* root = parsed ? document.FirstChildElement("plist") : nullptr;
  if (const XMLElement* top = root ? root->FirstChildElement() : nullptr) return parse(*top);
  log("%.*s is no property list: %s", int(name.size()), name.data(),
      parsed ? "it has no value" : document.ErrorStr());
  return {};
}

Value loadPlist(const std::string& path) {
  const auto bytes = files().read(path);
  if (bytes) return parsePlist(*bytes, path);
  log("Property list %s is missing", path.c_str());
  return {};
}

}  // namespace engine
