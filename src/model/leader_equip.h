#pragma once
#include <span>

#include "model/properties.h"
#include "net/records/leader.h"

// One piece of the leader's equipment.
class CGMLeaderEquip : public tagGMDT_LEADEREQUIP, public PropSource<CGMLeaderEquip> {
 public:
  void UpdateEquip(const tagGMDT_LEADEREQUIP& equip) { static_cast<tagGMDT_LEADEREQUIP&>(*this) = equip; }
  void GetProps(PropList& out) const;
};

// Ten slots; the first empty one ends those in use.
class CGMLeaderEquipBag : public PropSource<CGMLeaderEquipBag> {
 public:
  void Reset();
  void UpdateEquipBag(const tagGMDT_LEADEREQUIP_BAG& bag);  // slots behind the list's end keep what they hold
  void UpdateEquipBagByGMDT_LEADEREQUIP(const tagGMDT_LEADEREQUIP& equip);
  CGMLeaderEquip* GetLeaderEquipByID(Word equip);
  tagGMDT_LEADEREQUIP* GetGMDT_LEADEREQUIPByID(Word equip) { return GetLeaderEquipByID(equip); }
  std::span<CGMLeaderEquip> GetAllEquips();
  std::span<const CGMLeaderEquip> GetAllEquips() const;
  void GetProps(PropList& out) const;
  uint32_t GetCombatPoint() const;  // the sum over the pieces

  Word m_nBought = 0;  // materials, today

 private:
  CGMLeaderEquip m_oEquips[10];
};
