#pragma once
#include <cstdint>
#include <ctime>
#include <string>
#include <vector>

#include "base/format.h"

// A text of the game by its number.
std::string GetStr(uint32_t id);
std::string GetStr(const std::string& id);  // the number as text
// Filled in.
template <class First, class... Rest>
std::string GetStr(uint32_t id, const First& first, const Rest&... rest) {
  return Format(GetStr(id), first, rest...);
}
std::string GetPropName(uint16_t prop);
const std::string& GetStrNameByAttrID(uint16_t prop);  // empty when there is none

void StringReplace(std::string& text, const std::string& from, const std::string& to);
int UTF8StrLen(const char* text);  // as wide as it shows: a Chinese letter counts 2
bool IsNumber(const std::string& text);

std::string AutoUnitScale(int64_t count);  // from a million up in ten thousands
std::string GetNumStringFromInt32(int count);
std::string GetTimeString(time_t when, const char* format = nullptr);  // local; year to second in this order
int64_t getCurrentTime();                                              // milliseconds since 1970

// A set of numbers.
class CBitFlag {
 public:
  CBitFlag() = default;
  explicit CBitFlag(std::vector<uint8_t> bytes) : m_oVecByte(std::move(bytes)) {}
  const std::vector<uint8_t>& GetBytes() const { return m_oVecByte; }
  void Reset() { m_oVecByte.clear(); }
  bool IsSet(uint16_t bit) const;
  void Set(uint16_t bit, bool on);
  size_t GetSize() const { return m_oVecByte.size(); }

 private:
  std::vector<uint8_t> m_oVecByte;
};
