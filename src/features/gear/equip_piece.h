#pragma once
#include <optional>
#include <string>

#include "features/gear/equip_kind.h"

// A copy of one piece of equipment, worn or in the bag, with what the tables say of it.
class EquipPiece {
 public:
  EquipPiece(const EquipKind& kind, const tagGMDT_ITEM& record) : m_poKind(&kind), m_oRecord(record) {}

  const EquipKind& Kind() const { return *m_poKind; }
  const tagGMDT_ITEM& Record() const { return m_oRecord; }
  Word Item() const { return m_oRecord.m_nItem; }
  Word Slot() const { return m_oRecord.m_nSlot; }  // of the unit that wears it, or of the bag
  int Level() const { return m_poKind->StateOf(m_oRecord).level; }
  int Star() const { return m_poKind->StateOf(m_oRecord).star; }
  int StarExp() const { return m_poKind->StateOf(m_oRecord).starExp; }

  EquipRow Row() const { return m_poKind->Row(Item()).value_or(EquipRow()); }
  std::optional<EquipStarRow> StarRow(int ahead = 0) const;
  Word Quality() const;
  Byte Color() const;
  std::string Name() const;
  PropMap Props() const { return m_poKind->PropsOf(m_oRecord); }
  uint32_t CombatPoint() const { return GetCombatPointByProp(Props()); }
  EquipPiece As(Word item) const;  // the same state on another item

  bool IsRefinable() const;  // by its quality; only planes' pieces are refined
  bool IsUntouched() const;  // a rebirth would bring nothing back

  // --- Of a worn piece ---
  enum LevelUpCheck { kCanLevelUp, kAtPlayersCap, kTooPoor, kAtLastLevel };
  LevelUpCheck CheckLevelUp() const;  // by the level's bare price
  int64_t LevelUpPrice() const;       // as shown: with the piece's factor
  bool IsQualityUpPaid() const;
  bool IsStarUpPaid() const;  // without diamonds

 private:
  const EquipKind* m_poKind;
  tagGMDT_ITEM m_oRecord;
};

int EquipLevelCap();  // by the player's level
bool HasQualitySteps(const std::string& steps);
std::string NameWithSteps(const std::string& name, const std::string& steps);  // "Cannon +3"
