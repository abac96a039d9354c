#include "battle/core/collision.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "battle/barrage/angles.h"
#include "battle/battle_data.h"
#include "battle/core/core_boss.h"
#include "battle/core/monster_ctrl.h"
#include "battle/core/pickups.h"
#include "battle/core/skill_ctrl.h"
#include "battle/core_manager.h"
#include "battle/effects/effect_mgr.h"
#include "battle/scenario/scenario.h"
#include "battle/shortcuts.h"
#include "effects/models/plane.h"
#include "model/player.h"

static bool IsWithin(engine::Vec2 way, float reach) {
  return std::fabs(way.x) <= reach && std::fabs(way.y) <= reach;
}

// --- Who touches whom ---

void BattleCollision::Update() {
  CoreHero* hero = Core().GetHero();
  const float grown = hero && (hero->m_bStrong || Core().m_bFinalState) ? 1.01f : 1;
  GatherTargets();
  for (const auto& [id, bullet] : Core().m_mapHeroBullet)
    if (bullet->GetModel()) FlyHeroBullet(static_cast<CoreBullet*>(bullet), grown);
  if (!hero || hero->GetFakeDead() || !hero->GetModel()) return;
  TakePickups(hero);
  if (!hero->GetFakeDead()) RamHero(hero);  // a missile may have been among them
}

// A bullet strikes by one point, near the upper end of its picture.
static engine::Vec2 TipOf(const CoreBullet& bullet, float grown) {
  engine::Size size = bullet.GetModel()->getContentSize();
  if (size.width <= 0.1f) size = {100, 100};
  return bullet.GetModel()->worldPoint(bullet.GetMiddle() +
                                       engine::Vec2{0, (grown * 0.95f - 0.5f) * size.height});
}

static int StruckBox(const CoreEnemy& enemy, engine::Vec2 tip, engine::Vec2 tipOnField, float grown) {
  const bool small = BattleMonsterCtrl::GetMonsterType(enemy.m_nConfigId) <= 3;
  if (small && !IsWithin(tipOnField - Core().Drawn(enemy.GetSkyPosition()), 130)) return -1;
  const float scene = enemy.m_bAir ? 1 : Core().GetScenario()->GetSceneScale();
  return enemy.CheckPtInBox(tip, enemy.m_fModelScale * scene * grown);
}

// It strikes the first enemy in the order of their ids, else the first bullet.
void BattleCollision::FlyHeroBullet(CoreBullet* bullet, float grown) {
  const engine::Vec2 tip = TipOf(*bullet, grown), tipOnField = Core().GetGameNode()->nodePoint(tip);
  for (const auto& [id, object] : Core().m_mapEnemy) {
    if (!object->GetModel() || object->GetFakeDead()) continue;
    const int box = StruckBox(*static_cast<CoreEnemy*>(object), tip, tipOnField, grown);
    if (box >= 0) return Collision(bullet->m_nId, 0, id, unsigned(box));
  }
  for (const Target& target : m_oVecTarget) {
    if (!IsWithin(tipOnField - target.place, target.reach) || target.bullet->GetFakeDead()) continue;
    if (target.bullet->CheckPtInBox(tip, grown * target.bullet->m_fModelScale))
      return Collision(bullet->m_nId, 0, target.bullet->m_nId, 0);
  }
}

// A thousand bullets may meet a thousand others: one list, and far ones cost a comparison.
void BattleCollision::GatherTargets() {
  m_oVecTarget.clear();
  if (Core().m_mapHeroBullet.empty()) return;
  for (const auto& [id, object] : Core().m_mapEnemyBullet) {
    auto* bullet = static_cast<CoreBullet*>(object);
    if (!bullet->GetModel() || bullet->GetFakeDead()) continue;
    const BarrageObj& barrage = *bullet->m_poBarrage;
    const engine::Size size = bullet->GetModel()->getContentSize();
    const float scale = bullet->m_fModelScale * std::max({barrage.m_fScaleX, barrage.m_fScaleY, 1.f});
    m_oVecTarget.push_back({Core().Drawn(barrage.m_oAttr.Position),
                            0.7f * std::max(size.width, size.height) * scale * scale, bullet});
  }
}

void BattleCollision::TakePickups(CoreHero* hero) {
  for (const auto& [id, pickup] : Core().m_mapSpecial) {
    if (!pickup->GetModel() || pickup->GetFakeDead() || dynamic_cast<CoreGhost*>(pickup)) continue;
    const engine::Vec2 way = hero->GetModel()->getPosition() - pickup->GetModel()->getPosition();
    const float reach = pickup->m_nConfigId == kCoinPickup ? 80 : 20;
    if (std::fabs(way.x) < reach && std::fabs(way.y) < reach) Collision(hero->m_nId, 0, id, 0);
  }
}

void BattleCollision::RamHero(CoreHero* hero) {
  engine::Vec2 point = hero->GetModel()->getPosition();
  if (auto* plane = dynamic_cast<Eff::PlaneNode*>(hero->GetModel())) point += plane->GetHitBonePos();
  point = Core().GetGameNode()->worldPoint(point);
  for (const auto& [id, object] : Core().m_mapEnemy) {
    auto* enemy = static_cast<CoreEnemy*>(object);
    if (!enemy->GetModel() || enemy->GetFakeDead() || !enemy->m_bAir) continue;
    const int box = enemy->CheckPtInBox(point, enemy->m_fModelScale);
    if (box < 0) continue;
    const auto level = static_cast<unsigned char>(enemy->m_nEntityLevel);
    if (BattleMonsterCtrl::GetCollisionDamage(enemy->m_nConfigId, level) != 0)
      return Collision(hero->m_nId, 0, id, unsigned(box));
  }
}

void BattleCollision::Collision(unsigned idA, unsigned extraA, unsigned idB, unsigned extraB) {
  CoreObject *a = nullptr, *b = nullptr;
  int kindA = Core().FindObject(idA, a), kindB = Core().FindObject(idB, b);
  if (!a || !b) return;
  if (kindA == kCorePickup) return a->HitOnBody();
  if (kindA > kindB) {
    std::swap(a, b);
    std::swap(kindA, kindB);
    extraA = extraB;
  }
  const auto is = [&](CoreObjType first, CoreObjType second) { return kindA == first && kindB == second; };
  if (is(kCoreHero, kCorePickup)) b->HitOnBody();
  if (is(kCoreHero, kCoreEnemyBullet))
    CollisionHeroWithEnemyBullet(static_cast<CoreHero*>(a), static_cast<CoreBullet*>(b), true);
  if (is(kCoreHero, kCoreEnemy) && b->GetUnit() && b->GetUnit()->m_bAir)
    _collisionHeroWithEnemy(static_cast<CoreHero*>(a), static_cast<CoreEnemy*>(b));
  if (is(kCoreEnemy, kCoreHeroBullet))
    _collisionHeroBulletWithEnemy(static_cast<CoreBullet*>(b), static_cast<CoreEnemy*>(a), int(extraA));
  if (is(kCoreHeroBullet, kCoreEnemyBullet))
    _collisionHeroBulletWithEnemyBullet(static_cast<CoreBullet*>(a), static_cast<CoreBullet*>(b));
}

// --- What a touch does ---

namespace {
struct SkillPower {  // of the skill that a bullet belongs to
  unsigned short skill = 0;
  unsigned char level = 0;
  float scale = 0, value = 0;
  SkillPower(unsigned dynamicId, unsigned short selector) {
    Core().ActiveSkill()->DoQuerySkill(dynamicId, skill, level);
    scale = BattleSkillCtrl::GetResultScale(selector, skill, level);
    value = BattleSkillCtrl::GetResultValue(selector, skill, level);
  }
};

void Report(const CoreBullet& bullet, const CoreObject& target, unsigned taken, int planned) {
  const BS_Vec2 at = bullet.m_poBarrage ? bullet.m_poBarrage->m_oAttr.Position : BS_Vec2{};
  Core().SendRESMsg({.wnSourceId = Core().CoreIDFromSkillID(bullet.m_nSkillDynamicId),
                     .wnTargetId = target.m_nId,
                     .wnSkillDynamicId = bullet.m_nSkillDynamicId,
                     .fDamage = float(taken),
                     .nValue = planned,
                     .fPosX = at.x,
                     .fPosY = at.y});
}

void EndIfSpent(CoreBullet* bullet) {
  const auto* row = g_oTblBattleBlt.Get(bullet->m_nConfigId);
  if (row && row->IsThrough == 1) bullet->HitOnBody();
}
}  // namespace

void BattleCollision::_collisionHeroWithEnemy(CoreHero* hero, CoreEnemy* enemy) {
  const auto* tower =
      dynamic_cast<CoreTowerBoss*>(enemy) ? g_oTblBattleTowerBoss.Get(enemy->m_nLevel) : nullptr;
  const auto level = static_cast<unsigned char>(enemy->m_nEntityLevel);
  const unsigned damage =
      tower ? tower->CollisionParam : BattleMonsterCtrl::GetCollisionDamage(enemy->m_nConfigId, level);
  hero->HitWithDamage(float(damage), 0);
}

bool BattleCollision::CanBeHurt(CoreObject* enemy) {
  const unsigned short monster = enemy->m_nConfigId;
  if (monster >= 60000 && monster != kOpponentMonster) return false;
  const auto* row = monster == kOpponentMonster ? nullptr : g_oTblBattleMonster.Get(monster);
  if (row && row->CanBeAttack == 1) return false;
  return !enemy->GetFakeDead() && enemy->m_poBarrage && enemy->m_poBarrage->m_bEntered;
}

void BattleCollision::_collisionHeroBulletWithEnemy(CoreBullet* bullet, CoreEnemy* enemy, int box) {
  const CoreHero* hero = Core().GetHero();
  if (!hero || !CanBeHurt(enemy)) return;
  SkillPower power(bullet->m_nSkillDynamicId, hero->m_oPlane.m_nQuality);
  const int weapon = GetWeaponType(power.skill);
  if (weapon == 1) power.scale *= 1 + hero->m_oAttr[kAttrShotBonus] / 10000;
  if (weapon == 3 || weapon == 4) power.scale *= 1 + hero->m_oAttr[kAttrPetBonus] / 10000;
  const float damage =
      (power.value + power.scale * _damageHeroSkillWithEnemy(power.skill, enemy)) * bullet->m_fDamageFactor;
  const unsigned taken = enemy->HitWithDamage(damage, box);
  Report(*bullet, *enemy, taken, ToInt(damage));
  if (const engine::Node* model = bullet->GetModel()) {
    const float above = model->getContentSize().height * 0.5f * bullet->m_fModelScale + 60;
    Core().GetEffMgr()->FlyDamageText(taken, model->getPosition() + engine::Vec2{0, above}, m_bCritical,
                                      false);
  }
  EndIfSpent(bullet);
}

float BattleCollision::_damageHeroSkillWithEnemy(unsigned short skill, const CoreObject* enemy) {
  const auto* body = dynamic_cast<const CoreEnemy*>(enemy);
  return _damageResult({.attacker = Core().GetHero()->m_oAttr,
                        .defender = enemy->m_oAttr,
                        .level = CGMPlayer::GetInstance()->m_nLevel,
                        .part = PartOfWeapon(GetWeaponType(skill)),
                        .boss = body && body->m_bBoss},
                       m_bCritical);
}

void BattleCollision::CollisionHeroWithEnemyBullet(CoreHero* hero, CoreBullet* bullet, bool endBullet) {
  static const CoreAttributes nobodys;
  CoreObject* owner = Core().FindObject(Core().CoreIDFromSkillID(bullet->m_nSkillDynamicId));
  const auto* enemy = dynamic_cast<CoreEnemy*>(owner);
  const SkillPower power(bullet->m_nSkillDynamicId, 100);
  const float base = _damageResult({.attacker = owner ? owner->m_oAttr : nobodys,
                                    .defender = hero->m_oAttr,
                                    .plain = true,
                                    .boss = enemy && enemy->m_bBoss},
                                   m_bCritical);
  float damage = (power.value + power.scale * base) * bullet->m_fDamageFactor;
  int planned = ToInt(damage);
  if (enemy)
    hero->m_nLastAttacker = static_cast<unsigned char>(BattleMonsterCtrl::GetMonsterType(enemy->m_nConfigId));
  const BattleData& battle = *BattleData::GetInstance();
  const bool tower = battle.getBossTowerFlag() && dynamic_cast<const CoreTowerBoss*>(enemy) &&
                     TowerBossDamage(7, hero->GetLimitBlood(), damage, planned);
  if (!tower &&
      (battle.getWarBattleFlag() || battle.getEliteBattleFlag() || battle.getMysteryWarBattleFlag()))
    damage = WarDamage(hero->GetLimitBlood(), hero->m_nLastAttacker >= 5, damage);
  const unsigned taken = hero->HitWithDamage(damage, 0);
  hero->m_nLastAttacker = 0;
  Report(*bullet, *hero, taken, planned);
  if (endBullet) EndIfSpent(bullet);
}

void BattleCollision::_collisionHeroBulletWithEnemyBullet(CoreBullet* bullet, CoreBullet* enemyBullet) {
  const auto* row = g_oTblBattleBlt.Get(enemyBullet->m_nConfigId);
  const CoreHero* hero = Core().GetHero();
  if (hero && !(row && row->CanBeAttack == 1)) {
    const SkillPower power(bullet->m_nSkillDynamicId, hero->m_oPlane.m_nQuality);
    const float damage = bullet->m_fDamageFactor * (power.value + power.scale * hero->m_oAttr[kAttrAttack]);
    enemyBullet->HitWithDamage(damage * PetFactor(power.skill), 0);
  }
  bullet->HitOnBody();
}

// --- Which of the hero's weapons a skill belongs to ---

// The skill itself, or one whose patterns fire the other.
static bool _isEqualSkill(unsigned short skill, unsigned char level, unsigned short other) {
  if (skill == other) return true;
  const auto* row = skill ? BattleSkillCtrl::GetItem(skill, level) : nullptr;
  if (!row || row->SkillPlan != 5) return false;
  for (const tagSTblBattlePara& para : row->ScriptParam)
    if (static_cast<unsigned short>(para.Value1) == other) return true;
  return false;
}

static int TypeOfSlot(const CoreHero::PlaneInf& plane, unsigned short skill) {
  for (size_t slot = 0; slot < plane.m_oVecSkill.size(); ++slot) {
    const auto level = static_cast<unsigned char>(plane.m_oVecSkillLevel[slot]);
    const int shots = slot == 0 ? 4 : level != 0 ? 1 : 0;  // the shot has a skill for each weapon level
    for (int i = 0; i < shots; ++i)
      if (_isEqualSkill(static_cast<unsigned short>(plane.m_oVecSkill[slot] + i), level, skill))
        return slot == 1 ? 5 : slot >= 3 ? 2 : 1;
  }
  return 0;
}

int BattleCollision::GetWeaponType(unsigned short skill) const {
  const CoreHero* hero = Core().GetHero();
  int type = hero ? TypeOfSlot(hero->m_oPlane, skill) : 0;
  if (type == 0 && hero && hero->m_nPetSkill != 0 && skill >= hero->m_nPetSkill) {
    const int offset = skill - hero->m_nPetSkill;
    type = offset <= 1 ? 3 : offset <= 3 ? 4 : 0;
  }
  if (skill != 0 && skill == Core().m_oPet.m_nSkill) type = 6;
  if (skill != 0 && skill == Core().m_oLittlePet.m_nSkill) type = 7;
  return type;
}

float BattleCollision::PetFactor(unsigned short skill) const {
  const int type = GetWeaponType(skill);
  return type == 6 ? Core().m_oPet.m_fDamageFactor : type == 7 ? Core().m_oLittlePet.m_fDamageFactor : 1;
}
