#include "tables/base_tables.h"

#include <algorithm>

#include "tables/define.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::baseTables() {
  static const Entry entries[] = {
      {1, g_oTblVersion, 2}, {2, g_oTblString, 3}, {3, g_oTblPropName, 4},
      {4, g_oTblSystem, 12}, {5, g_oTblTips, 3},   {18, g_oTblParam, 3},
  };
  return entries;
}

double GetParamDouble(uint16_t id) {
  const auto* row = g_oTblParam.Get(id);
  return row ? row->Value : 1;
}

int32_t GetParamInt32(uint16_t id) {
  const double value = GetParamDouble(id);
  const double rounded = value < 0 ? value - 0.5 : value + 0.5;
  return static_cast<int32_t>(std::clamp<double>(rounded, INT32_MIN, INT32_MAX));
}

std::string getStrByStringId(const char* text) {
  if (!text) return "Error String";
  const std::string_view name = text;
  if (name.size() < 3 || name.front() != '[' || name.back() != ']') return text;
  uint32_t id = 0;
  for (const char c : name.substr(1, name.size() - 2)) {
    if (c < '0' || c > '9') return text;
    id = id * 10 + static_cast<uint32_t>(c - '0');
  }
  const auto* row = g_oTblString.Get(id);
  return row ? row->StringDesc : "{" + std::to_string(static_cast<int32_t>(id)) + "}";
}
