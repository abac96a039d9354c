// What a skill does once it is released: it fires bullets, holds a beam or settles on its targets at once.
#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"
#include "battle/core/collision.h"
#include "battle/core/skill_ctrl.h"
#include "battle/core_manager.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/shortcuts.h"
#include "effects/models/base_model.h"
#include "effects/models/laser.h"
#include "engine/director.h"
#include "engine/log.h"

static int RangeOf(const CTblBattleSkill::CItem& row, size_t index) {
  return index < row.Range.size() ? row.Range[index] : 0;
}

// --- Bullets ---

std::string BattleSkillCtrl::GetBulletID(unsigned short skill, unsigned char level) {
  const SkillEditorData* editor = SkillEditorData::GetInstance();
  const std::string tried = editor->getEnable() ? editor->GetBulletBySkillID(skill) : std::string();
  const Row* row = GetItem(skill, level);
  return !tried.empty() || !row ? tried : row->BulletID;
}

static int PatternOf(const SkillNode& node, const CTblBattleSkill::CItem& row) {
  constexpr unsigned short editorsSkill = 1;
  const auto& tried = SkillEditorData::GetInstance()->getConfigSkill();
  return node.wnSkillId == editorsSkill && !tried.empty() ? tried[0].m_nPattern : row.BulletPlan;
}

void BattleSkillCtrl::_doMountSolutionForBullet(const SkillNode& node, const Row& row, CoreObject* owner) {
  const std::string bullet = GetBulletID(node.wnSkillId, node.byLevel);
  BarrageObj* parent = Barrage().FindObject(node.wnOwnerObj);
  const auto start = [&](BS_Vec2 place, std::string spec) {
    Barrage().runSolution(PatternOf(node, row), place, std::move(spec), node.wnDynamicId,
                          node.oUseData.fParam, parent, node.byLevel, row.ScriptParam);
  };
  BS_Vec2 place;
  if (_getFirePosition(row.Position, place)) {
    start(place, bullet);
  } else {
    for (const std::string& bind : node.vecBind) {
      if (!Core().GetRealBindPosition(parent, owner, bind, place))
        return engine::log("Warning: No Bind %s Found.", bind.c_str());
      start(place, bullet + ":" + bind);
    }
  }
  if (auto* entity = dynamic_cast<CoreEntity*>(owner)) _skillFire(entity, node, row, {});
}

// --- Lasers ---

// The beams come when the fire effect says so; each time that it does, all of them come anew.
void BattleSkillCtrl::_doMountLazerSkill(SkillNode& node, const Row& row, CoreObject* owner) {
  node.fLastSettle = m_fClock;
  if (auto* entity = dynamic_cast<CoreEntity*>(owner))
    _skillFire(entity, node, row, [id = node.wnDynamicId] {
      if (BattleSkillCtrl* skills = Core().ActiveSkill()) skills->ShowBeams(id);
    });
}

void BattleSkillCtrl::ShowBeams(unsigned dynamicId) {
  const auto it = m_mapNode.find(dynamicId);
  if (it == m_mapNode.end()) return;
  SkillNode& node = it->second;
  const Row* row = GetItem(node.wnSkillId, node.byLevel);
  auto* owner = dynamic_cast<CoreEntity*>(OwnerOf(node).object);
  for (size_t i = 0; row && owner && i < node.vecBind.size(); ++i) {
    owner->StopEffectByIndex(node.vecEffectIdx[i]);
    node.vecEffectIdx[i] = _skillPath(owner, node, *row, node.vecBind[i]);
  }
}

static void SetBeam(const CoreObject* owner, unsigned effect, float length, unsigned short hit, bool shown) {
  Eff::BaseModelNode* model = owner->GetBaseModel();
  if (auto* beam = model ? dynamic_cast<Eff::Laser*>(model->GetEffect(effect)) : nullptr)
    beam->setLength(length, hit, shown);
}

void BattleSkillCtrl::_doSettleForLazerSkill(SkillNode& node, const Row& row, CoreObject* owner,
                                             bool settle) {
  BarrageObj* script = Barrage().FindObject(node.wnOwnerObj);
  const int length = int(float(RangeOf(row, 1)) * Core().GetScale());
  for (size_t i = 0; i < node.vecBind.size() && !owner->getDead(); ++i) {
    LazerCollisionResult met;
    if (Core().IsReal())
      met = Core().LazerCollisionPoint(script, owner, node.vecBind[i],
                                       static_cast<unsigned short>(RangeOf(row, 0)), length);
    if (met.m_nKind == kNoCore) {
      const float far = engine::director().getDesignSize().height * 2;
      SetBeam(owner, node.vecEffectIdx[i], far, 0, false);
      continue;
    }
    CoreObject* target = Core().FindObject(met.m_nId);
    if (!target) continue;
    if (settle) {
      BattleCollision& collision = *Core().GetCollision();
      if (met.m_nKind == kCoreEnemyBullet)
        collision.SkillSettleForEnemyBullet(owner, target, node.wnDynamicId, met.m_oPoint);
      else
        collision.SkillSettle(owner, target, node.wnDynamicId, met.m_oPoint);
      node.fLastSettle = m_fClock;
    }
    SetBeam(owner, node.vecEffectIdx[i], met.m_nLength, row.HitEffect, true);
  }
}

// --- Targets ---

void BattleSkillCtrl::Settle(SkillNode& node, const Row& row, const Owner& owner) {
  if (row.TargetType == 2)
    _doSettleForEnemy(node, row, owner);
  else if (row.TargetType == 1 && row.TargetNum >= 2)
    _doSettleForPartner(node, row, owner);
  else if (row.TargetType == 1 && row.TargetNum == 1)
    _doSettleForSelf(node, owner.object);
}

static void SettleOn(const SkillNode& node, CoreObject* owner, CoreObject* target) {
  const BS_Vec2 at = target->m_poBarrage ? target->m_poBarrage->m_oAttr.Position : BS_Vec2{};
  Core().GetCollision()->SkillSettle(owner, target, node.wnDynamicId, {at.x, at.y});
}

static void SettleOnSome(const SkillNode& node, const CTblBattleSkill::CItem& row, CoreObject* owner,
                         int count) {
  BS_Vec2 place;
  const bool fixed = _getFirePosition(row.Position, place);
  const auto units = RandEnemy(owner->m_poBarrage, RangeOf(row, 0), count, fixed ? &place : nullptr);
  std::vector<unsigned> targets;  // one may end another
  for (const BarrageObjPlus* unit : units) targets.push_back(unit->m_oAttr.ID);
  for (const unsigned id : targets)
    if (CoreObject* target = Core().FindObject(id)) SettleOn(node, owner, target);
}

static bool IsHeroInReach(const CTblBattleSkill::CItem& row, const CoreObject* owner,
                          const CoreObject* hero) {
  const BS_Vec2 at = hero->m_poBarrage->m_oAttr.Position;
  BS_Vec2 place;
  const float distance =
      _getFirePosition(row.Position, place) ? ApproxLength(place - at) : owner->m_poBarrage->CalcDistance(at);
  return distance <= float(RangeOf(row, 0));
}

void BattleSkillCtrl::_doSettleForEnemy(SkillNode& node, const Row& row, const Owner& owner) {
  if (owner.kind == kCoreHero) {
    if (owner.object->getDead()) return;
    SettleOnSome(node, row, owner.object, row.TargetNum);
  } else if (owner.kind == kCoreEnemy) {
    CoreObject* hero = Core().GetHero();
    if (hero && !hero->GetFakeDead() && owner.object->m_poBarrage && IsHeroInReach(row, owner.object, hero))
      SettleOn(node, owner.object, hero);
  }
  node.fLastSettle = m_fClock;
}

void BattleSkillCtrl::_doSettleForPartner(SkillNode& node, const Row& row, const Owner& owner) {
  if (owner.kind == kCoreEnemy && !owner.object->getDead()) {
    _doSettleForSelf(node, owner.object);
    if (owner.object->m_poBarrage) SettleOnSome(node, row, owner.object, row.TargetNum - 1);
  }
  node.fLastSettle = m_fClock;
}

void BattleSkillCtrl::_doSettleForSelf(SkillNode& node, CoreObject* owner) {
  SettleOn(node, owner, owner);
  node.fLastSettle = m_fClock;
}
