// Skills that reach their targets without bullets, and what buffs do from time to time.
#include "battle/barrage/angles.h"
#include "battle/barrage/random.h"
#include "battle/battle_data.h"
#include "battle/core/buff_ctrl.h"
#include "battle/core/collision.h"
#include "battle/core/core_boss.h"
#include "battle/core_manager.h"
#include "battle/effects/effect_mgr.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"
#include "battle/shortcuts.h"
#include "model/player.h"

static bool IsHero(const CoreObject* object) { return object->m_eType == kCoreHero; }
static bool IsEnemy(const CoreObject* object) { return object->m_eType == kCoreEnemy; }
static bool IsBoss(const CoreObject* object) {
  const auto* enemy = dynamic_cast<const CoreEnemy*>(object);
  return enemy && enemy->m_bBoss;
}

static int Heal(const CoreObject* healer, CoreObject* healed, float value, float scale) {
  const float blood = value + scale * _treatResult(healer->m_oAttr, healed->m_oAttr);
  healed->AddBlood(ToInt(blood));
  return ToInt(blood);
}

// --- Skills ---

// Towers have an area skill that the hero may resist so many times.
static bool ResistsSkill(CoreHero* hero, unsigned short skill) {
  BattleData& battle = *BattleData::GetInstance();
  const bool tower = battle.getBossTowerFlag() || battle.getYuanLiTowerFlag();
  if (!tower || skill != battle.getAOESkillID() || battle.getAOEResistNum() == 0) return false;
  battle.setAOEResistNum(static_cast<Word>(battle.getAOEResistNum() - 1));
  hero->AoeResistEff(0);
  return true;
}

float BattleCollision::DamageBySkill(CoreObject* attacker, CoreObject* target, unsigned short skill,
                                     float value, float scale) {
  if (IsHero(attacker) && IsEnemy(target))
    return (value + scale * _damageHeroSkillWithEnemy(skill, target)) * PetFactor(skill);
  if (!IsEnemy(attacker) || !IsHero(target)) return 0;
  const float base = _damageResult({.attacker = attacker->m_oAttr,
                                    .defender = target->m_oAttr,
                                    .level = attacker->m_nLevel,
                                    .part = kManualPart,
                                    .plain = true,
                                    .boss = IsBoss(attacker)},
                                   m_bCritical);
  float damage = value + scale * base;
  int planned = 0;
  if (BattleData::GetInstance()->getBossTowerFlag() && dynamic_cast<CoreTowerBoss*>(attacker))
    TowerBossDamage(14, target->GetLimitBlood(), damage, planned);
  return ResistsSkill(static_cast<CoreHero*>(target), skill) ? 0 : damage;
}

// Somewhere on the target.
static void ShowHit(const CoreObject& target, unsigned short effect) {
  const engine::Size size = target.GetModelSize() * target.m_fModelScale;
  const float width = size.width * 0.8f < 2 ? 100 : size.width * 0.8f;
  const float height = size.height * 0.6f < 2 ? 100 : size.height * 0.6f;
  const int x = int(float(LooseRand() % int(width)) - width * 0.5f);
  const int y = int(float(LooseRand() % int(height)) - height * 0.5f);
  const engine::Vec2 place = Core().Drawn(target.GetSkyPosition()) + engine::Vec2{float(x), float(y)};
  Core().DeliverMessage({.m_oPos = place, .m_nEffID = effect});
}

void BattleCollision::SkillSettle(CoreObject* attacker, CoreObject* target, unsigned skillDynamicId,
                                  engine::Vec2 place) {
  if (!IsHero(target) && !CanBeHurt(target)) return;
  unsigned short skill = 0;
  unsigned char level = 0;
  if (!Core().ActiveSkill()->DoQuerySkill(skillDynamicId, skill, level)) return;
  const auto* row = BattleSkillCtrl::GetItem(skill, level);
  if (!row) return;
  const unsigned short selector = IsHero(attacker) ? static_cast<CoreHero*>(attacker)->m_oPlane.m_nQuality
                                                   : static_cast<unsigned short>(100);
  const float scale = BattleSkillCtrl::GetResultScale(selector, skill, level);
  const float value = BattleSkillCtrl::GetResultValue(selector, skill, level);
  SkillRESMsg result{.wnSourceId = attacker->m_nId,
                     .wnTargetId = target->m_nId,
                     .wnSkillDynamicId = skillDynamicId,
                     .fPosX = place.x,
                     .fPosY = place.y};
  if (row->SkillPlan == 2) {
    result.nValue = -Heal(attacker, target, value, scale);
    result.fDamage = float(result.nValue);
  } else if (row->SkillPlan == 1 || row->SkillPlan == 4) {
    const float damage = DamageBySkill(attacker, target, skill, value, scale);
    const unsigned taken = target->HitWithDamage(damage, -1);
    result.nValue = ToInt(damage);
    result.fDamage = float(taken);
    if (IsHero(attacker) && IsEnemy(target) && target->GetModel())
      Core().GetEffMgr()->FlyDamageText(taken, target->GetModel()->getPosition(), m_bCritical, true);
    BattleNuclearCrisisMode* nuclear = Core().GetScenario()->GetNuclearMode();
    constexpr unsigned short nuclearStrike = 401;
    if (skill == nuclearStrike && nuclear && BattleData::GetInstance()->getNuclearCrisisFlag())
      nuclear->m_nSkillDamage += taken;
  }
  Core().SendRESMsg(result);
  if (row->SkillPlan != 4 && row->HitEffect != 0) ShowHit(*target, row->HitEffect);
}

void BattleCollision::SkillSettleForEnemyBullet(CoreObject* hero, CoreObject* bullet, unsigned skillDynamicId,
                                                engine::Vec2) {
  unsigned short skill = 0;
  unsigned char level = 0;
  if (!IsHero(hero) || !Core().ActiveSkill()->DoQuerySkill(skillDynamicId, skill, level)) return;
  const unsigned short quality = static_cast<CoreHero*>(hero)->m_oPlane.m_nQuality;
  const float base = _damageResult({.attacker = hero->m_oAttr,
                                    .defender = bullet->m_oAttr,
                                    .level = CGMPlayer::GetInstance()->m_nLevel,
                                    .part = PartOfWeapon(GetWeaponType(skill))},
                                   m_bCritical);
  const engine::Vec2 place = Core().Drawn(bullet->GetSkyPosition());
  bullet->HitWithDamage(BattleSkillCtrl::GetResultValue(quality, skill, level) +
                            BattleSkillCtrl::GetResultScale(quality, skill, level) * base,
                        -1);
  const auto* row = BattleSkillCtrl::GetItem(skill, level);
  if (row && row->SkillPlan != 4 && row->HitEffect != 0)
    Core().DeliverMessage({.m_oPos = place, .m_nEffID = row->HitEffect});
}

// --- Buffs ---

float BattleCollision::DamageByBuff(CoreObject* source, CoreObject* target, float value, float scale) {
  const bool byHero = IsHero(source) && IsEnemy(target);
  if (!byHero && !(IsEnemy(source) && IsHero(target))) return 0;
  const float base = _damageResult({.attacker = source->m_oAttr,
                                    .defender = target->m_oAttr,
                                    .level = byHero ? CGMPlayer::GetInstance()->m_nLevel : source->m_nLevel,
                                    .part = byHero ? kMountPart : kCommonPart,
                                    .plain = byHero,
                                    .boss = IsBoss(byHero ? target : source)},
                                   m_bCritical);
  return value + scale * base;
}

void BattleCollision::BuffSettle(CoreObject* source, CoreObject* target, unsigned buffDynamicId) {
  unsigned short buff = 0;
  unsigned char level = 0;
  if (!Core().GetBuff()->DoQueryBuff(buffDynamicId, buff, level)) return;
  const auto* row = BattleBuffCtrl::GetItem(buff, level);
  if (!row) return;
  const float scale = BattleBuffCtrl::GetResultScale(buff, level);
  const float value = BattleBuffCtrl::GetResultValue(buff, level);
  BuffRESMsg message{.wnTargetId = target->m_nId};
  if (row->BuffType == 3) message.nTaken = message.nValue = -Heal(source, target, value, scale);
  if (row->BuffType == 2) {
    message.nValue = ToInt(DamageByBuff(source, target, value, scale));
    message.nTaken = int(target->HitWithDamage(float(message.nValue), -1));
  }
  Core().GetBuff()->DoSendBuffMsg(message);
}
