/*
 * Turns table numbers, amounts and times into the text that the player reads, and keeps a set of
 * flags in a growing byte array.
 */
#include "base/text.h"

#include <cstdlib>

#include "engine/clock.h"
#include "tables/base_tables.h"

std::string GetStr(uint32_t id) {
  const auto* row = g_oTblString.Get(id);
  // An unknown number shows the text of row 1000040; if that is missing too, the result is empty.
  if (!row) row = g_oTblString.Get(1000040);
  std::string text = row ? row->StringDesc : std::string();
  // The table writes a line break as two characters, a backslash and an n.
  StringReplace(text, "\\n", "\n");
  return text;
}

std::string GetStr(const std::string& id) {
  // strtol gives 0 for text that doesn't start with a number, so that looks up row 0.
  return id.empty() ? std::string() : GetStr(static_cast<uint32_t>(std::strtol(id.c_str(), nullptr, 10)));
}

std::string GetPropName(uint16_t prop) {
  const auto* row = g_oTblPropName.Get(prop);
  return row ? row->Name : GetStr(4000080);
}

const std::string& GetStrNameByAttrID(uint16_t prop) {
  static const std::string none;
  const auto* row = g_oTblPropName.Get(prop);
  return row ? row->Name : none;
}

void StringReplace(std::string& text, const std::string& from, const std::string& to) {
  if (from.empty()) return;
  // Goes on behind the inserted text, so replacing "a" by "aa" ends.
  for (size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size()) {
    text.replace(at, from.size(), to);
  }
}

int UTF8StrLen(const char* text) {
  int width = 0;
  for (; *text; ++text) {
    const auto byte = static_cast<uint8_t>(*text);
    // A lead byte counts 2 and its continuation bytes (0x80 to 0xBF) nothing.
    width += byte < 0x80 ? 1 : byte >= 0xC0 ? 2 : 0;
  }
  return width;
}

// Empty text passes as well.
bool IsNumber(const std::string& text) { return text.find_first_not_of("0123456789") == std::string::npos; }

std::string AutoUnitScale(int64_t count) {
  constexpr int64_t most = 1'000'000;
  if (count < most) return std::to_string(count);
  double scaled = double(count) / 10'000;
  const char* unit = "万";
  // The next unit starts at a million of the last: 25,000,000 gives 2500.0万, and 10,000,000,000
  // gives 100.0亿.
  for (const char* larger : {"亿", "万亿"}) {
    if (scaled < double(most)) break;
    scaled /= 10'000;
    unit = larger;
  }
  return Format("%.1f%s", scaled, unit);
}

std::string GetNumStringFromInt32(int count) {
  // The division cuts off the rest: 1,239,999 gives 123万.
  return count < 1'000'000 ? std::to_string(count) : std::to_string(count / 10'000) + "万";
}

std::string GetTimeString(time_t when, const char* format) {
  // The zone is added by hand and gmtime_r adds none, so the device's own zone plays no part.
  const time_t shifted = when + engine::clock().zoneSeconds(when);
  tm local{};
  if (!gmtime_r(&shifted, &local)) return {};
  return Format(format ? format : "%d-%02d-%02d %02d:%02d:%02d", local.tm_year + 1900, local.tm_mon + 1,
                local.tm_mday, local.tm_hour, local.tm_min, local.tm_sec);
}

int64_t getCurrentTime() { return engine::clock().wallMilliseconds(); }

bool CBitFlag::IsSet(uint16_t bit) const {
  return bit / 8u < m_oVecByte.size() && (m_oVecByte[bit / 8u] >> bit % 8 & 1);
}

void CBitFlag::Set(uint16_t bit, bool on) {
  // Clearing a flag beyond the end grows the array too. Bit 10 lies in byte 1, as its bit 2.
  if (bit / 8u >= m_oVecByte.size()) m_oVecByte.resize(bit / 8u + 1);
  uint8_t& byte = m_oVecByte[bit / 8u];
  byte = static_cast<uint8_t>(on ? byte | 1 << bit % 8 : byte & ~(1 << bit % 8));
}
