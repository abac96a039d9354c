#pragma once
#include <string>
#include <vector>

#include "battle/core/core_bullet.h"
#include "battle/core/core_enemy.h"
#include "battle/core/core_hero.h"
#include "battle/core/model_box.h"

enum WEAPON_PART : int { kCommonPart = 0, kPetPart = 1, kSummonPart = 2, kMountPart = 3, kManualPart = 4 };

// Finds who touches whom, and settles it.
class BattleCollision {
 public:
  void Update();
  // The extra value of an enemy is its hit box.
  void Collision(unsigned idA, unsigned extraA, unsigned idB, unsigned extraB);
  void CollisionHeroWithEnemyBullet(CoreHero* hero, CoreBullet* bullet, bool endBullet);

  // 1 the hero's shot, 2 mount, 3 and 4 pet, 5 manual skill, 6 and 7 summoned pets; 0 anything else.
  int GetWeaponType(unsigned short skill) const;
  static std::vector<ModelForm> GetModelBox(const std::string& name);  // from its file; empty without one

  void SkillSettle(CoreObject* attacker, CoreObject* target, unsigned skillDynamicId, engine::Vec2 place);
  void SkillSettleForEnemyBullet(CoreObject* hero, CoreObject* bullet, unsigned skillDynamicId,
                                 engine::Vec2 place);
  void BuffSettle(CoreObject* source, CoreObject* target, unsigned buffDynamicId);

 private:
  bool m_bCritical = false;
};
