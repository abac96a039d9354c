#pragma once
#include "net/wire/fields.h"

// One leader-equipment piece.
struct tagGMDT_LEADEREQUIP {
  Word m_nEquip{}, m_nQuality{}, m_nLevel{};
  Dword m_nExp{};
  Vec<Word, 6> m_oVecComs;
  WIRE(c(r.m_nEquip, r.m_nQuality, r.m_nLevel, r.m_nExp, r.m_oVecComs))
};

// The leader's equipment slots.
struct tagGMDT_LEADEREQUIP_BAG {
  Word m_nBought{};  // materials, today
  Vec<tagGMDT_LEADEREQUIP, 10> m_oVecEquips;
  WIRE(c(r.m_nBought, r.m_oVecEquips))
};

// One role-equipment piece.
struct tagGMDT_ROLEEQUIP {
  Word m_nEquip{};
  Word m_nPosition{};  // worn: 1 to 8; in the bag: its place there
  WIRE(c(r.m_nEquip, r.m_nPosition))
};

// The role equipment.
struct tagGMDT_ROLEEQUIP_BAG {
  Vec<tagGMDT_ROLEEQUIP, 8> m_oVecOnEquips;
  Vec<tagGMDT_ROLEEQUIP, 999> m_oVecOffEquips;
  Word m_nComprehensionLevel{};
  Int m_nZiZuan{}, m_nValue1{};
  Vec<Byte, 999> m_oVecGemLevel;
  Vec<Word, 999> m_oVecQhLevel;
  WIRE(c(r.m_oVecOnEquips, r.m_oVecOffEquips, r.m_nComprehensionLevel, r.m_nZiZuan, r.m_nValue1,
         r.m_oVecGemLevel, r.m_oVecQhLevel))
};

// One battle position of the commanders.
struct tagGMDT_BATTLEFIELD {
  Byte m_nPosition{};
  Word m_nCommander{};
  WIRE(c(r.m_nPosition, r.m_nCommander))
};

// One commander.
struct tagGMDT_COMMANDER {
  Word m_nCommander{}, m_nQuality{}, m_nLevel{}, m_nStar{};
  WIRE(c(r.m_nCommander, r.m_nQuality, r.m_nLevel, r.m_nStar))
};

// The commanders.
struct tagGMDT_COMMANDER_BAG {
  Vec<tagGMDT_BATTLEFIELD, 999> m_oVecBattleField;
  Vec<tagGMDT_COMMANDER, 999> m_oVecCommander;
  WIRE(c(r.m_oVecBattleField, r.m_oVecCommander))
};

// One part of the YuanLi skill tree.
struct tagGMDT_YUANLI_PART {
  Byte m_nPart{};
  Vec<Word, 1000> m_oVecUnits;
  WIRE(c(r.m_nPart, r.m_oVecUnits))
};

// The YuanLi system.
struct tagGMDT_YUANLI_BAG {
  Word m_nLevel{};
  Int m_nYuanLi{}, m_nScore{};  // what the tower asks for; the store's money
  Byte m_nEffectFlag{};
  Vec<tagGMDT_YUANLI_PART, 1000> m_oVecParts;
  WIRE(c(r.m_nLevel, r.m_nYuanLi, r.m_nScore, r.m_nEffectFlag, r.m_oVecParts))
};

// The leader.
struct tagGMDT_LEADER {
  Dword m_nValue1{}, m_nValue2{};
  Byte m_nValue3{};
  Word m_nHead{};
  tagGMDT_LEADEREQUIP_BAG m_oLeaderEquipBag;
  tagGMDT_ROLEEQUIP_BAG m_oRoleEquipBag;
  tagGMDT_COMMANDER_BAG m_oCommanderBag;
  tagGMDT_YUANLI_BAG m_oYuanLiBag;
  WIRE(c(r.m_nValue1, r.m_nValue2, r.m_nValue3, r.m_nHead, r.m_oLeaderEquipBag, r.m_oRoleEquipBag,
         r.m_oCommanderBag, r.m_oYuanLiBag))
};

// A unit of the YuanLi skill tree activated.
struct tagGMDT_YUANLI_ACTIVE_OK {
  Byte m_nPart{};
  Word m_nUnit{}, m_nLevel{};
  WIRE(c(r.m_nPart, r.m_nUnit, r.m_nLevel))
};
