/*
 * Joins the copied record of a piece with the table rows that its kind finds for it, and tells
 * whether the player can pay for its next level, quality or star. The answers are worked out at
 * each call from the tables and from what the player holds now, and nothing here changes either.
 * An item without a row in the item table counts as quality 0 and color 0, so it is neither
 * refinable nor ready for a star.
 */
#include "features/gear/equip_piece.h"

#include <algorithm>

#include "features/common/growth.h"
#include "features/common/prices.h"
#include "model/player.h"
#include "tables/item_tables.h"

int EquipLevelCap() { return 2 * CGMPlayer::GetInstance()->m_nLevel; }

bool HasQualitySteps(const std::string& steps) { return !steps.empty() && steps != "0"; }

std::string NameWithSteps(const std::string& name, const std::string& steps) {
  return HasQualitySteps(steps) ? name + " +" + steps : name;
}

std::optional<EquipStarRow> EquipPiece::StarRow(int ahead) const {
  return m_poKind->StarRow(Row().starTrack, Star() + ahead);
}

Word EquipPiece::Quality() const {
  const auto* row = g_oTblItem.Get(Item());
  return row ? row->Quality : 0;
}

Byte EquipPiece::Color() const {
  const auto* row = g_oTblItem.Get(Item());
  return row ? row->Color : 0;
}

std::string EquipPiece::Name() const {
  const EquipRow row = Row();
  return NameWithSteps(row.name, row.steps);
}

EquipPiece EquipPiece::As(Word item) const {
  EquipPiece other = *this;
  other.m_oRecord.m_nItem = item;
  return other;
}

bool EquipPiece::IsRefinable() const { return Quality() > 400 && Quality() < 500; }

bool EquipPiece::IsUntouched() const {
  return !HasQualitySteps(Row().steps) && Level() == 1 && Star() == 0 && StarExp() == 0;
}

EquipPiece::LevelUpCheck EquipPiece::CheckLevelUp() const {
  const std::optional<int> price = m_poKind->LevelPrice(Level(), Slot());
  // The player's cap is reported before a lack of money, and that before the last level. For a
  // player of level 30, a piece of level 60 gives kAtPlayersCap, however little money there is.
  if (Level() >= EquipLevelCap()) return kAtPlayersCap;
  if (price && m_poKind->Money() < *price) return kTooPoor;
  return !price || Level() >= m_poKind->LastLevel() ? kAtLastLevel : kCanLevelUp;
}

int64_t EquipPiece::LevelUpPrice() const {
  // The cast drops the fraction: a factor of 1.5 on a price of 101 shows 151. Without a price it
  // shows 0.
  return int64_t(Row().levelPriceFactor * m_poKind->LevelPrice(Level(), Slot()).value_or(0));
}

bool EquipPiece::IsQualityUpPaid() const {
  return std::ranges::all_of(Row().upItems,
                             [](const auto& price) { return price.ItemID && HoldsCost(price); });
}

bool EquipPiece::IsStarUpPaid() const {
  const std::optional<EquipStarRow> now = StarRow();
  if (!now || !StarRow(1) || Color() < 4 || !CheckSystemOpen(m_poKind->facts.starSystem)) return false;
  const auto pays = [](const tagSTblItemCount& price) {
    return price.ItemID != kItemDiamond && HoldsCost(price);
  };
  // Either list will do, and in it a single entry that can be paid without diamonds.
  return std::ranges::any_of(now->prices[0], pays) || std::ranges::any_of(now->prices[1], pays);
}
