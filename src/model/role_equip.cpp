// The leader's role equipment.
#include "model/leader.h"
#include "model/lists.h"
#include "tables/leader_tables.h"

constexpr Byte kPositions = 8;

void CGMLeader::UpdateOnRoleEquip(const tagGMDT_ROLEEQUIP& equip) {
  PutRecord(m_oRoleEquipBag.m_oVecOnEquips, &tagGMDT_ROLEEQUIP::m_nPosition, equip);
}
void CGMLeader::TakeOffOnRoleEquip(Byte position) {
  DropRecord(m_oRoleEquipBag.m_oVecOnEquips, &tagGMDT_ROLEEQUIP::m_nPosition, position);
}
void CGMLeader::UpdateOffRoleEquip(const tagGMDT_ROLEEQUIP& equip) {
  auto& bag = m_oRoleEquipBag.m_oVecOffEquips;
  if (equip.m_nEquip) {
    PutRecord(bag, &tagGMDT_ROLEEQUIP::m_nPosition, equip);
  } else {
    DropRecord(bag, &tagGMDT_ROLEEQUIP::m_nPosition, equip.m_nPosition);
  }
}
void CGMLeader::UpdateMutiOffRoleEquip(const std::vector<tagGMDT_ROLEEQUIP>& equips) {
  for (const tagGMDT_ROLEEQUIP& equip : equips) UpdateOffRoleEquip(equip);
}

// --- Gems and strengthening belong to the position; the lists may be shorter ---

template <class List>
static void setLevel(List& levels, Byte position, typename List::value_type level) {
  if (position < 1 || position > kPositions) return;
  if (levels.size() < position) levels.resize(position);
  levels[position - 1] = level;
}
template <class List>
static auto levelAt(const List& levels, Word position) {
  return position >= 1 && position <= levels.size() ? levels[position - 1] : typename List::value_type{};
}

void CGMLeader::UpdateRoleEquipGemLevel(Byte position, Byte level) {
  setLevel(m_oRoleEquipBag.m_oVecGemLevel, position, level);
}
void CGMLeader::UpdateRoleEquipQhLevel(Byte position, Word level) {
  setLevel(m_oRoleEquipBag.m_oVecQhLevel, position, level);
}
Byte CGMLeader::GetRoleEquipGemLevel(Word position) const {
  return levelAt(m_oRoleEquipBag.m_oVecGemLevel, position);
}
Word CGMLeader::GetRoleEquipQhLevel(Word position) const {
  return levelAt(m_oRoleEquipBag.m_oVecQhLevel, position);
}

// --- Strength ---

namespace {
struct Rows {
  const CTblRoleEquip::CItem* equip;
  const CTblRoleEquipGem::CItem* gem;  // null without one
  const CTblRoleEquipQh::CItem* strength;
};

Rows rowsOf(const CGMLeader& leader, const tagGMDT_ROLEEQUIP& worn) {
  const Byte gem = leader.GetRoleEquipGemLevel(worn.m_nPosition);
  return {g_oTblRoleEquip.Get(worn.m_nEquip), gem ? g_oTblRoleEquipGem.Get(gem) : nullptr,
          g_oTblRoleEquipQh.Get(worn.m_nPosition, leader.GetRoleEquipQhLevel(worn.m_nPosition))};
}

int comprehensionOf(const tagGMDT_ROLEEQUIP_BAG& bag) {
  const auto* row = g_oTblRoleEquipLingWu.Get(bag.m_nComprehensionLevel);
  return row ? row->Effect : 0;
}

template <class Real>
int truncated(Real value) {
  if (!(value > Real(INT32_MIN))) return value != value ? 0 : INT32_MIN;
  return value >= Real(INT32_MAX) ? INT32_MAX : int(value);
}
}  // namespace

void CGMLeader::GetRoleEquipProps(PropList& out) const {
  const double comprehension = comprehensionOf(m_oRoleEquipBag) / 10000.0;
  for (const tagGMDT_ROLEEQUIP& worn : m_oRoleEquipBag.m_oVecOnEquips) {
    const auto [equip, gem, strength] = rowsOf(*this, worn);
    if (!equip) continue;
    const double more = gem ? gem->PropCoe + comprehension : comprehension;
    for (const auto& prop : equip->Prop) out.push_back({prop.PropID, prop.Value + more * prop.Value});
    if (!strength) continue;
    for (const auto& prop : strength->Prop) {
      out.push_back({prop.PropID, double(truncated(prop.Value * equip->QhCoe))});
    }
  }
}

// Single precision here, and cut to whole points after each step: the players know these sums.
int CGMLeader::GetRoleEquipCombatPoint() {
  const float comprehension = float(comprehensionOf(m_oRoleEquipBag)) / 10000.f;
  int total = 0;
  for (const tagGMDT_ROLEEQUIP& worn : m_oRoleEquipBag.m_oVecOnEquips) {
    const auto [equip, gem, strength] = rowsOf(*this, worn);
    if (!equip) continue;
    const float more = gem ? float(gem->PropCoe) + comprehension : comprehension;
    total = truncated(float(total) + (more + 1) * float(GetCombatPointByProp(equip->Prop)));
    if (strength) total = truncated(GetCombatPointByProp(strength->Prop) * equip->QhCoe + total);
  }
  return m_nRoleEquipCombat = total;
}
