#include "battle/core/core_bullet.h"

#include <algorithm>
#include <cmath>

#include "battle/barrage/mgr.h"
#include "battle/barrage/random.h"
#include "battle/battle_data.h"
#include "battle/core/collision.h"
#include "battle/core/skill_ctrl.h"
#include "battle/core_manager.h"
#include "battle/shortcuts.h"

CoreBullet::CoreBullet(unsigned id, CoreObjType type, unsigned short bulletId, unsigned skillDynamicId)
    : CoreObject(id, type, bulletId), m_nSkillDynamicId(skillDynamicId) {
  if (const auto* row = g_oTblBattleBlt.Get(bulletId)) {
    m_fBlood = m_fLimitBlood = float(row->MonsterHP);
    m_fDamageFactor = float(row->InheritPercent);
    m_fModelScale = float(row->ModelSize);
    m_oBoxSize = {float(row->BoxSize.Width), float(row->BoxSize.Height)};
    m_bByContact = row->IsCollide == 1;
  }
  CoreBullet::_initAttr();
}

void CoreBullet::_initAttr() {
  m_oAttr.SetDefaults();
  m_nLevel = 100;
  m_nElement = 1;
}

unsigned CoreBullet::HitWithDamage(float damage, int) {
  if (!m_poBarrage) return 0;
  m_poBarrage->m_nHp = int(float(m_poBarrage->m_nHp) - damage);
  if (m_poBarrage->m_nHp < 1) HitOnBody();
  return unsigned(std::max(0.f, damage));
}

void CoreBullet::HitOnBody() {
  _sendHitEffMsg();
  setDead(1);
}

bool CoreBullet::CheckPtInBox(engine::Vec2 world, float scale) const {
  if (!m_poModel) return false;
  const engine::Vec2 point = m_poModel->nodePoint(world) - GetMiddle();
  const engine::Size size = m_poModel->getContentSize() * scale;
  return std::fabs(point.x) < size.width / 2.2f && std::fabs(point.y) < size.height / 2.1f;
}

// In the model's coordinates: a picture's origin is its corner.
engine::Vec2 CoreBullet::GetMiddle() const {
  return m_eModel == kSpriteModel ? m_poModel->getCenter() : engine::Vec2{};
}

engine::Size CoreBullet::GetBoxSize() const {
  return m_eModel == kSpriteModel ? m_poModel->getContentSize() : m_oBoxSize;
}

// --- The effect where it strikes ---

// Some weapons hit so often that not every hit is shown.
bool CoreBullet::IsHitEffectDue() {
  const int weapon =
      Core().GetCollision()->GetWeaponType(Core().ActiveSkill()->GetSkillIDByDynamicID(m_nSkillDynamicId));
  if (weapon != 1 && weapon != 3 && weapon != 4) return true;
  unsigned& last = Core().m_nHitEffectTime[weapon];
  const float now = BarrageMgr::Instance()->GetClock();
  if (now - float(last) <= (weapon == 1 ? 30 : 80)) return false;
  last = unsigned(now);
  return true;
}

static bool IsOpponents(const BarrageObj& bullet) {
  if (!BattleData::GetInstance()->getArenaBattleFlag()) return false;
  const CoreObject* owner = Core().FindObject(Core().CoreIDFromSkillID(bullet.m_nOwner));
  return owner && owner->m_eType == kCoreOpponent;
}

// From its middle to its tip.
engine::Vec2 CoreBullet::TipOffset() const {
  const BS_Vec2 speed = m_poBarrage->m_oAttr.Speed;
  const float length = std::hypot(speed.x, speed.y);
  if (length == 0) return {};
  const float half = m_poModel->getContentSize().height * 0.5f * m_fModelScale *
                     std::min(m_poBarrage->m_fScaleX, m_poBarrage->m_fScaleY);
  return engine::Vec2{speed.x, speed.y} * (half / length);
}

void CoreBullet::_sendHitEffMsg() {
  if (!m_poModel || !m_poBarrage || !IsHitEffectDue()) return;
  engine::Vec2 place = m_poModel->getPosition();
  if (IsOpponents(*m_poBarrage)) {
    if (LooseRand() % 100 <= 90) return;
    place = engine::Vec2{640, 1136} - place - TipOffset();
  } else if (m_eType == kCoreHeroBullet) {
    place += TipOffset();
  } else {
    return;
  }
  unsigned short skill = 0;
  unsigned char level = 0;
  if (!Core().ActiveSkill()->DoQuerySkill(m_nSkillDynamicId, skill, level)) return;
  const auto* row = BattleSkillCtrl::GetItem(skill, level);
  if (row && row->HitEffect != 0) Core().DeliverMessage({.m_oPos = place, .m_nEffID = row->HitEffect});
}
