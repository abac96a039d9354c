#pragma once
#include "battle/core/attributes.h"

// The rules of damage and healing, apart from those whom they meet.

enum WEAPON_PART : int { kCommonPart = 0, kPetPart = 1, kSummonPart = 2, kMountPart = 3, kManualPart = 4 };
WEAPON_PART PartOfWeapon(int weaponType);  // see BattleCollision::GetWeaponType

struct Strike {
  const CoreAttributes& attacker;
  const CoreAttributes& defender;
  unsigned short level = 0;  // the attacker's
  WEAPON_PART part = kCommonPart;
  bool plain = false;  // by its attack alone
  bool boss = false;   // one of the two is one
};
// Only a strike of the common part draws, and only it changes the critical flag.
float _damageResult(const Strike& strike, bool& critical);
float _treatResult(const CoreAttributes& healer, const CoreAttributes& healed);

// What the hero takes from the boss tower's boss: a share of its whole life, by the parameter of that number.
// The six after it divide it for whoever is stronger than the floor asks. False: the tables don't say.
bool TowerBossDamage(unsigned short param, float limitBlood, float& damage, int& planned);
// What bullets take in wars, elite and mystery stages.
float WarDamage(float limitBlood, bool byBoss, float otherwise);
