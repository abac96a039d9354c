/*
 * Keeps the leader's equipment in ten slots and adds up what the pieces give. Updates fill the
 * slots from the front, and the sums run over the span that GetAllEquips cuts off at the first
 * slot with equipment 0.
 */
#include "model/leader_equip.h"

#include <algorithm>

#include "tables/leader_tables.h"
#include "tables/picks.h"

void CGMLeaderEquip::GetProps(PropList& out) const {
  const auto* row = g_oTblLeaderEquip.Get(m_nEquip, m_nQuality);
  // The strengthening row depends on the part, which only the first row knows. If either is
  // missing, the modules add nothing as well.
  const auto* level = row ? g_oTblLeaderEquipQH.Get(m_nLevel, row->Part) : nullptr;
  if (!level) return;
  GetBasicPropValues(row->Prop, out, level->Result);
  for (const Word module : m_oVecComs) {
    if (const auto* com = g_oTblLeaderEquipCom.Get(module)) GetBasicPropValues(com->Prop, out);
  }
}

// --- CGMLeaderEquipBag ---

void CGMLeaderEquipBag::Reset() { std::ranges::fill(m_oEquips, CGMLeaderEquip()); }

void CGMLeaderEquipBag::UpdateEquipBag(const tagGMDT_LEADEREQUIP_BAG& bag) {
  // A list of twelve would fill the ten slots and leave its last two out.
  const size_t count = std::min(bag.m_oVecEquips.size(), std::size(m_oEquips));
  for (size_t i = 0; i < count; ++i) m_oEquips[i].UpdateEquip(bag.m_oVecEquips[i]);
  m_nBought = bag.m_nBought;
}

void CGMLeaderEquipBag::UpdateEquipBagByGMDT_LEADEREQUIP(const tagGMDT_LEADEREQUIP& equip) {
  // An empty slot is reached only after all those in use have been compared, so a piece isn't
  // entered twice. If ten other pieces fill the bag, nothing changes.
  for (CGMLeaderEquip& slot : m_oEquips) {
    if (slot.m_nEquip == equip.m_nEquip || slot.m_nEquip == 0) return slot.UpdateEquip(equip);
  }
}

// Null if no slot in use holds it, and so for 0 too.
CGMLeaderEquip* CGMLeaderEquipBag::GetLeaderEquipByID(Word equip) {
  return tables::firstOf(GetAllEquips(), &CGMLeaderEquip::m_nEquip, equip);
}

std::span<const CGMLeaderEquip> CGMLeaderEquipBag::GetAllEquips() const {
  return {m_oEquips, std::ranges::find(m_oEquips, 0, &CGMLeaderEquip::m_nEquip)};
}
std::span<CGMLeaderEquip> CGMLeaderEquipBag::GetAllEquips() {
  // Takes only the length from the const overload, so the rule for the end stands in one place.
  return {m_oEquips, std::as_const(*this).GetAllEquips().size()};
}

void CGMLeaderEquipBag::GetProps(PropList& out) const {
  for (const CGMLeaderEquip& equip : GetAllEquips()) equip.GetProps(out);
}

uint32_t CGMLeaderEquipBag::GetCombatPoint() const {
  uint32_t sum = 0;
  for (const CGMLeaderEquip& equip : GetAllEquips()) sum += equip.GetCombatPoint();
  return sum;
}
