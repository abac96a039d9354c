#include <rapidjson/document.h>
#include <rapidjson/error/en.h>

#include "engine/log.h"
#include "engine/value.h"

namespace engine {
namespace {

constexpr int deepest = 64;

std::string stringOf(const rapidjson::Value& value) { return {value.GetString(), value.GetStringLength()}; }

Value convert(const rapidjson::Value& json, int depth) {
  if (depth > deepest) return {};
  if (json.IsString()) return Value(stringOf(json));
  if (json.IsNumber()) return Value(json.GetDouble());
  if (json.IsBool()) return Value(json.GetBool());
  if (json.IsArray()) {
    Value::List list;
    list.reserve(json.Size());
    for (const auto& entry : json.GetArray()) list.push_back(convert(entry, depth + 1));
    return Value(std::move(list));
  }
  if (!json.IsObject()) return {};
  Value::Dictionary map;
  for (const auto& member : json.GetObject())
    map.emplace(stringOf(member.name), convert(member.value, depth + 1));
  return Value(std::move(map));
}

}  // namespace

Value parseJson(std::string_view json, std::string_view name) {
  rapidjson::Document document;
  document.Parse<rapidjson::kParseIterativeFlag | rapidjson::kParseCommentsFlag>(json.data(), json.size());
  if (!document.HasParseError()) return convert(document, 0);
  log("%.*s: %s at byte %zu", int(name.size()), name.data(),
      rapidjson::GetParseError_En(document.GetParseError()), document.GetErrorOffset());
  return {};
}

}  // namespace engine
