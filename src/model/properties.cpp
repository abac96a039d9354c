#include "model/properties.h"

#include <cmath>

#include "engine/log.h"
#include "model/player.h"
#include "tables/picks.h"

void GetBasicPropValues(const std::vector<tagSTblProp>& in, PropList& out, double factor) {
  for (const tagSTblProp& prop : in) out.push_back({prop.PropID, prop.Value * factor});
}

void GetBasicPropValues(const std::vector<tagGMDT_PROP>& in, PropList& out) {
  for (const tagGMDT_PROP& prop : in) out.push_back({prop.m_nProp, double(prop.m_nValue)});
}

void GetBasicPropValuesCoe(const std::vector<tagSTblProp>& in, const std::vector<tagSTblPropCoe>& coe,
                           PropList& out) {
  for (const tagSTblProp& prop : in) {
    const auto* factor = tables::firstOf(coe, &tagSTblPropCoe::PropID, prop.PropID);
    out.push_back({prop.PropID, prop.Value * (factor ? factor->Coe : 1)});
  }
}

void GetBasicPropValuesMap(const PropList& in, PropMap& out) {
  for (const CGMProp& prop : in) {
    const auto [entry, fresh] = out.emplace(prop.m_nProp, prop);
    if (!fresh) entry->second.m_nValue += prop.m_nValue;
  }
}

bool IsAddAttr(Word prop) { return prop >= 7 && prop <= 9; }

void GetAddPropValues(const PropMap& add, PropMap& base) {
  for (const auto& [id, percent] : add) {
    const Word target = id == 7 ? 1 : id == 8 ? 3 : id == 9 ? 4 : 0;
    const auto raised = base.find(target);
    if (raised != base.end()) raised->second.m_nValue *= percent.m_nValue / 10000 + 1;
  }
}

// --- Combat points ---

uint32_t GetCombatPointByProp(const PropMap& props) {
  const double level = CGMPlayer::GetInstance()->m_nLevel;
  const auto p = [&](Word id) {
    const auto found = props.find(id);
    return found == props.end() ? 0 : found->second.m_nValue;
  };
  double sum = 2 * p(1) + (10 * p(4) + 10 * p(3));  // the order of the sum decides its last bits
  sum += level * (p(16) / 10);
  sum += level * (p(17) / 10);
  sum += level * (p(15) / 50);
  for (const Word id : {11, 13, 12, 14}) sum += 10 * p(id);
  sum += p(6) * p(5) / 1000;
  if (!(sum > 0)) return 0;
  return sum >= UINT32_MAX ? UINT32_MAX : uint32_t(sum);
}

uint32_t GetCombatPointByProp(const PropList& props) {
  PropMap map;
  GetBasicPropValuesMap(props, map);
  return GetCombatPointByProp(map);
}

uint32_t GetCombatPointByProp(const std::vector<tagSTblProp>& props) {
  PropList list;
  GetBasicPropValues(props, list);
  return GetCombatPointByProp(list);
}

// --- CGMPropBag ---

static int rounded(double value) {
  if (std::isnan(value)) return 0;
  return int(std::clamp(std::round(value), double(INT32_MIN), double(INT32_MAX)));
}

bool CGMPropBag::Init() {
  for (auto& [id, prop] : m_mapProp) prop = {};
  return true;
}

void CGMPropBag::AddPropValue(const CGMProp& prop) {
  CGMProp& held = m_mapProp[prop.m_nProp];
  held = {prop.m_nProp, held.m_nValue + prop.m_nValue};
}

void CGMPropBag::AddPropValues(const PropList& props) {
  for (const CGMProp& prop : props) AddPropValue(prop);
}

const CGMProp* CGMPropBag::GetProp(Word prop) const {
  const auto found = m_mapProp.find(prop);
  return found == m_mapProp.end() ? nullptr : &found->second;
}

void CGMPropBag::GetVecGMDT_PROP(Byte kind, std::vector<tagGMDT_PROP>& out) const {
  if (kind != 0) return;
  for (const auto& [id, prop] : m_mapProp) out.push_back({prop.m_nProp, rounded(prop.m_nValue)});
}

void CGMPropBag::Print() const {
  for (const auto& [id, prop] : m_mapProp) PrintVec({prop});
}

void CGMPropBag::PrintVec(const PropList& props) {
  for (const CGMProp& prop : props) engine::log("%u: %d", prop.m_nProp, rounded(prop.m_nValue));
}
