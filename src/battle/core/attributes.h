#pragma once
#include <cstdint>
#include <utility>
#include <vector>

// The attributes that the rules read, by their numbers in the tables; each weapon's own are in damage.cpp.
// Bonuses are ten-thousandths.
enum CoreAttribute : uint16_t {
  kAttrLife = 1,
  kAttrAttack = 3,
  kAttrDefence = 4,  // adds to the hero's life, five for each
  kAttrCriticalDamage = 5,
  kAttrLifePerLevel = 5,  // the same number, in the formula for life
  kAttrCriticalRating = 6,
  kAttrLifeBonus = 8,
  kAttrYuanLiAttack = 22,
  kAttrYuanLiDefence = 23,
  kAttrHealingBonus = 72,  // of the healer
  kAttrHealedBonus = 73,
  kAttrTriggerChance = 74,      // that a hit of its own kind sets off a skill
  kAttrTriggerResistance = 75,  // against such hits of the other kind
  kAttrMountHaste = 77,         // of the third mount's skill, as a share
  kAttrMountLeast = 78,         // what it leaves of the time at least
  kAttrScoreBonus = 97,
  kAttrElementResistance = 101,  // of element 0; the others' follow
  kAttrShotBonus = 116,
  kAttrPetBonus = 117,
};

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
