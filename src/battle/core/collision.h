#pragma once
#include <string>
#include <vector>

#include "battle/core/core_bullet.h"
#include "battle/core/core_enemy.h"
#include "battle/core/core_hero.h"
#include "battle/core/damage.h"
#include "battle/core/model_box.h"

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

  // Skills without bullets, and buffs (settle.cpp)
  void SkillSettle(CoreObject* attacker, CoreObject* target, unsigned skillDynamicId, engine::Vec2 place);
  void SkillSettleForEnemyBullet(CoreObject* hero, CoreObject* bullet, unsigned skillDynamicId,
                                 engine::Vec2 place);
  void BuffSettle(CoreObject* source, CoreObject* target, unsigned buffDynamicId);

 private:
  struct Target {  // a bullet that can be shot down
    engine::Vec2 place;
    float reach;
    CoreBullet* bullet;
  };
  void GatherTargets();
  void FlyHeroBullet(CoreBullet* bullet, float grown);
  void TakePickups(CoreHero* hero);
  void RamHero(CoreHero* hero);
  void _collisionHeroWithEnemy(CoreHero* hero, CoreEnemy* enemy);
  void _collisionHeroBulletWithEnemy(CoreBullet* bullet, CoreEnemy* enemy, int box);
  void _collisionHeroBulletWithEnemyBullet(CoreBullet* bullet, CoreBullet* enemyBullet);

  static bool CanBeHurt(CoreObject* enemy);
  float _damageHeroSkillWithEnemy(unsigned short skill, const CoreObject* enemy);
  float PetFactor(unsigned short skill) const;  // of summoned ones
  float DamageBySkill(CoreObject* attacker, CoreObject* target, unsigned short skill, float value,
                      float scale);
  float DamageByBuff(CoreObject* source, CoreObject* target, float value, float scale);

  std::vector<Target> m_oVecTarget;
  bool m_bCritical = false;  // of the last strike of the common part
};
