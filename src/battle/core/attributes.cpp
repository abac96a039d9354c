#include "battle/core/attributes.h"

#include <algorithm>

static const std::vector<CoreAttributes::Entry>& Defaults() {
  static const std::vector<CoreAttributes::Entry> defaults = {{12, 8500},  {25, 1500},  {26, 30000},
                                                              {31, 1500},  {32, 10000}, {57, 3000},
                                                              {58, 10000}, {71, 3000},  {78, 4000}};
  return defaults;
}

template <class Entries>
static auto Find(Entries& entries, uint16_t id) {
  return std::lower_bound(entries.begin(), entries.end(), id,
                          [](const CoreAttributes::Entry& entry, uint16_t id) { return entry.first < id; });
}

const std::vector<CoreAttributes::Entry>& CoreAttributes::All() const {
  return m_bOwn ? m_oVecOwn : Defaults();
}

float CoreAttributes::operator[](uint16_t id) const {
  const auto it = Find(All(), id);
  return it != All().end() && it->first == id ? it->second : 0;
}

bool CoreAttributes::Has(uint16_t id) const {
  const auto it = Find(All(), id);
  return it != All().end() && it->first == id;
}

void CoreAttributes::Set(uint16_t id, float value) {
  if (!m_bOwn) m_oVecOwn = Defaults();
  m_bOwn = true;
  const auto it = Find(m_oVecOwn, id);
  if (it != m_oVecOwn.end() && it->first == id)
    it->second = value;
  else
    m_oVecOwn.insert(it, {id, value});
}
