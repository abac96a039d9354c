/*
 * Works out what the stones laid in will make and how likely that is, from the filled slots, the
 * one kind they share and the item and gem tables.
 */
#include "features/role_equip/gem_crucible.h"

#include <algorithm>

#include "tables/item_tables.h"
#include "tables/leader_tables.h"
#include "tables/picks.h"
#include "ui/item_count.h"

static int levelOf(Word stone) {
  const auto* row = g_oTblItem.Get(stone);
  return row ? row->Result : 0;
}

GemCrucible::Refusal GemCrucible::Check(Word stone) const {
  // With 10 rows, a stone of level 10 has nothing above it.
  if (levelOf(stone) >= std::ssize(g_oTblRoleEquipGem.Rows())) return kLastLevel;
  if (Count() > 0 && stone != m_nStone) return kOtherKind;
  return Count() == kSlots ? kFull : kAccepted;
}

int GemCrucible::Put(Word stone) {
  // The first free slot is taken; there has to be one, so Check must have accepted the stone
  // first.
  const auto slot = std::ranges::find(m_bFilled, false);
  *slot = true;
  m_nStone = stone;
  return int(slot - m_bFilled.begin());
}

int GemCrucible::Count() const { return int(std::ranges::count(m_bFilled, true)); }
Byte GemCrucible::Level() const { return Byte(levelOf(Stone())); }

Word GemCrucible::Result() const {
  const auto* next = Count() ? g_oTblRoleEquipGem.Get(Byte(Level() + 1)) : nullptr;
  return next ? next->ItemID : 0;
}

std::optional<int> GemCrucible::Percent() const {
  const auto* gem = Count() ? g_oTblRoleEquipGem.Get(Level()) : nullptr;
  const auto* chance = gem ? tables::firstOf(gem->ComposeProb, &tagSTblCountProb::Count, Count()) : nullptr;
  return chance ? std::optional(int(chance->Prob / 100)) : std::nullopt;
}

int64_t GemCrucible::Left(Word stone) const {
  // The kind is still remembered once the slots are empty, but Count is 0 then and nothing is
  // taken off.
  return int64_t{GetItemCountById(stone)} - (stone == m_nStone ? Count() : 0);
}
