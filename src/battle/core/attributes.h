#pragma once
#include <cstdint>
#include <utility>
#include <vector>

// Battle attributes by their numbers. An object that never had one set holds the common defaults and no
// memory.
class CoreAttributes {
 public:
  using Entry = std::pair<uint16_t, float>;  // in ascending order of the numbers

  float operator[](uint16_t id) const;  // 0 when there is none
  bool Has(uint16_t id) const;
  void Set(uint16_t id, float value);
  void Add(uint16_t id, float value) { Set(id, (*this)[id] + value); }
  void Clear() {
    m_bOwn = true;
    m_oVecOwn.clear();
  }
  void SetDefaults() {
    m_bOwn = false;
    m_oVecOwn.clear();
  }
  const std::vector<Entry>& All() const;

 private:
  std::vector<Entry> m_oVecOwn;
  bool m_bOwn = false;
};
