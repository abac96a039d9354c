#pragma once
#include "net/records/item.h"
#include "net/records/properties.h"
#include "net/wire/fields.h"

// A plane's technique.
struct tagGMDT_MEMBER_TECH {
  Vec<tagGMDT_PROP, 3> m_oVecProps, m_oVecAddProps;
  WIRE(c(r.m_oVecProps, r.m_oVecAddProps))
};

// One speciality of a plane.
struct tagGMDT_SPECIAL {
  Word m_nSpecial{}, m_nLevel{}, m_nQuality{};
  WIRE(c(r.m_nSpecial, r.m_nLevel, r.m_nQuality))
};

// A plane's patrol state.
struct tagGMDT_MEMBER_PATROL {
  Byte m_nStamina{};
  Dword m_nRecoverTime{};  // of the next point, 0 for none
  WIRE(c(r.m_nStamina, r.m_nRecoverTime))
};

// One weapon of a plane.
struct tagGMDT_MEMBER_WEAPON {
  Word m_nWeapon{}, m_nLevel{}, m_nQuality{};
  WIRE(c(r.m_nWeapon, r.m_nLevel, r.m_nQuality))
};

// One plane.
struct tagGMDT_MEMBER {
  Word m_nPlane{}, m_nLevel{};
  Dword m_nExp{};
  Word m_nQuality{};
  Byte m_nEquipTechLevel{}, m_nEquipTechQuality{}, m_nEquipTechStar{};
  Vec<tagGMDT_ITEM, 6> m_oVecEquips;
  tagGMDT_MEMBER_TECH m_oTech;
  Word m_nDress{}, m_nStar{}, m_nStarStep{};  // the star's last three digits are the stars shown
  Vec<tagGMDT_SPECIAL, 10> m_oVecSpecial;
  Vec<Word, 20> m_oVecRelation;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecReturnItem;
  tagGMDT_MEMBER_PATROL m_oPatrol;
  Int m_nCombat{};
  Vec<tagGMDT_MEMBER_WEAPON, 99> m_oVecWeapon;
  Word m_nWeapon{}, m_nSkin{};
  WIRE(c(r.m_nPlane, r.m_nLevel, r.m_nExp, r.m_nQuality, r.m_nEquipTechLevel, r.m_nEquipTechQuality,
         r.m_nEquipTechStar, r.m_oVecEquips, r.m_oTech, r.m_nDress, r.m_nStar, r.m_nStarStep, r.m_oVecSpecial,
         r.m_oVecRelation, r.m_oVecReturnItem, r.m_oPatrol, r.m_nCombat, r.m_oVecWeapon, r.m_nWeapon,
         r.m_nSkin))
};

// The player's planes.
struct tagGMDT_MEMBER_BAG {
  Vec<tagGMDT_MEMBER, 30> m_oVecMembers;
  WIRE(c(r.m_oVecMembers))
};

// One plane's combat point.
struct tagGMDT_MEMBER_COMBAT {
  Word m_nPlane{};
  Int m_nCombat{};
  WIRE(c(r.m_nPlane, r.m_nCombat))
};

// One plane skin owned.
struct tagGMDT_MEMBER_SKIN {
  Word m_nSkin{}, m_nStar{};
  WIRE(c(r.m_nSkin, r.m_nStar))
};

// The player's plane skins.
struct tagGMDT_MEMBER_SKIN_BAG {
  Vec<tagGMDT_MEMBER_SKIN, 99> m_oVecMemberSkin;
  WIRE(c(r.m_oVecMemberSkin))
};

// One dress of a plane type.
struct tagGMDT_DRESS {
  Word m_nDress{}, m_nLevel{};
  WIRE(c(r.m_nDress, r.m_nLevel))
};

// The player's dresses.
struct tagGMDT_DRESS_BAG {
  Vec<tagGMDT_DRESS, 100> m_oVecDress;
  WIRE(c(r.m_oVecDress))
};
