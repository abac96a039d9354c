#include "battle/core/core_hero.h"

unsigned char g_byWeaponLevel = 1, g_byBigCrazy = 0;
float MP_CONSUME = 2000;

CoreHero::CoreHero(unsigned id, CoreObjType type) : CoreEntity(id, type, 0, 0) { Reset(); }
void CoreHero::Reset() {}
void CoreHero::update() {}
void CoreHero::_initAttr() {}
unsigned CoreHero::HitWithDamage(float, int) { return {}; }
void CoreHero::UseManualSkill() {}
void CoreHero::UsePassivitySkill() {}
void CoreHero::UsePetRuneSkill() {}
void CoreHero::SetEnableTail(bool) {}
void CoreHero::TurnOnFireEffect(bool) {}
void CoreHero::AoeResistEff(unsigned) {}
