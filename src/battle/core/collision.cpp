#include "battle/core/collision.h"

void BattleCollision::Update() {}
void BattleCollision::Collision(unsigned, unsigned, unsigned, unsigned) {}
void BattleCollision::CollisionHeroWithEnemyBullet(CoreHero*, CoreBullet*, bool) {}
int BattleCollision::GetWeaponType(unsigned short) const { return {}; }
std::vector<ModelForm> BattleCollision::GetModelBox(const std::string&) { return {}; }
void BattleCollision::SkillSettle(CoreObject*, CoreObject*, unsigned, engine::Vec2) {}
void BattleCollision::SkillSettleForEnemyBullet(CoreObject*, CoreObject*, unsigned, engine::Vec2) {}
void BattleCollision::BuffSettle(CoreObject*, CoreObject*, unsigned) {}
