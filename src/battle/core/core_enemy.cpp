#include "battle/core/core_enemy.h"

#include <algorithm>
#include <cmath>

#include "base/ui.h"
#include "battle/barrage/mgr.h"
#include "battle/battle_data.h"
#include "battle/core/monster_ctrl.h"
#include "battle/core/pickups.h"
#include "battle/core_manager.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/shortcuts.h"
#include "effects/models/base_model.h"
#include "engine/action.h"
#include "engine/layout.h"

static const CTblBattleMonster::CItem* RowOf(const CoreEnemy& enemy) {
  return enemy.m_nConfigId == kOpponentMonster ? nullptr : g_oTblBattleMonster.Get(enemy.m_nConfigId);
}

CoreEnemy::CoreEnemy(unsigned id, CoreObjType type, unsigned short monsterId, unsigned short level)
    : CoreEntity(id, type, monsterId, level) {
  m_fModelScale = ModelScaleOf(monsterId);
  if (monsterId != kOpponentMonster) CoreEnemy::_initAttr();
  m_fBlood = m_fLimitBlood = monsterId == kOpponentMonster ? 10000 : float(BloodLimit());
}

void CoreEnemy::_initAttr() {
  const unsigned char level = static_cast<unsigned char>(m_nEntityLevel);
  SetAttributes(m_nEntityLevel, BattleMonsterCtrl::GetAttribute(m_nConfigId, level));
}

void CoreEnemy::SetAttributes(unsigned short level, const std::vector<tagSTblBattleAttrValue>& values,
                              bool scaled) {
  m_oAttr.SetDefaults();
  m_nLevel = level;
  const auto* row = RowOf(*this);
  if (!row) return;
  m_nElement = row->EleType;
  m_bSpecial = row->MonsterType == 7;
  for (const auto& value : values) m_oAttr.Set(value.AttrID, float(value.Value));
  if (row->LevelMonsterID == 0 && !scaled) return;
  for (const auto& share : row->Attribute)
    if (m_oAttr.Has(share.AttrID))
      m_oAttr.Set(share.AttrID, float(share.Value / 10000 * m_oAttr[share.AttrID]));
}

void CoreEnemy::SetModel(engine::Node* model) {
  CoreObject::SetModel(model);
  if (Eff::BaseModelNode* shown = GetBaseModel()) shown->setBlood(100);
}

// --- Damage ---

float CoreEnemy::ScaleDamage(float damage) const {
  const BattleData& data = *BattleData::GetInstance();
  damage /= Core().m_fSuppress;
  if (data.getInfiniteBattleFlag() && data.getInfiniteDamageGain()) damage *= 1.05f;
  if (data.getFullBossFlag()) damage *= 0.001f;
  return damage;
}

unsigned CoreEnemy::HitWithDamage(float damage, int box) {
  if (damage < 0 || SkillEditorData::GetInstance()->getEnable() || GetFakeDead()) return 0;
  const float taken = _HitBox(box, getInvincible() ? 0 : ScaleDamage(damage));
  if (taken > 0) {
    m_fBlood = std::max(0.f, m_fBlood - taken);
    ShowBlood();
  }
  if (m_fBlood > 0) ShowHitEffect();
  if (BattleMonsterCtrl::GetMonsterType(m_nConfigId) != 1 &&
      !BattleData::GetInstance()->getInfiniteBattleFlag())
    PlayHurtEffect();
  if (m_fBlood <= 0 && !m_bDying) Die();
  return unsigned(taken);
}

void CoreEnemy::ShowBlood() {
  const float percent = m_fBlood * 100 / std::max(1.f, std::trunc(m_fLimitBlood));
  if (BattleData::GetInstance()->getArenaBattleFlag())
    Hud().m_oArenaOpponentBlood.Percent(percent);
  else if (Eff::BaseModelNode* model = GetBaseModel())
    model->setBlood(percent);
}

unsigned short CoreEnemy::GetHitEffect() const {
  const auto* row = RowOf(*this);
  const float now = BarrageMgr::Instance()->GetClock();
  if (!row || now - float(m_nLastHitEffect) <= 300) return 0;
  return m_nShieldBuffs > 0 ? 503 : row->HitEffect;
}

void CoreEnemy::ShowHitEffect() {
  const unsigned short effect = GetHitEffect();
  if (effect == 0 || RowOf(*this)->HitBones.empty() || !m_poModel) return;
  m_nLastHitEffect = unsigned(BarrageMgr::Instance()->GetClock());
  Core().DeliverMessage({.m_oPos = m_poModel->getPosition(), .m_nLayer = m_bAir, .m_nEffID = effect});
}

void CoreEnemy::Die() {
  const bool arena = BattleData::GetInstance()->getArenaBattleFlag();
  m_bDying = true;
  setDead(1);
  ShowDeath(arena);
  if (BattleMonsterCtrl::GetMonsterType(m_nConfigId) != 1) Core().ShakeTheScreen(6);
  if (arena) Core().GetScenario()->BreakShieldOfDefender();
}

void CoreEnemy::ShowDeath(bool mirrored) {
  if (!m_poModel) return;
  const auto* row = RowOf(*this);
  const engine::Vec2 place = m_poModel->getPosition();
  EffMgr_MsgHead message{.m_oPos = mirrored ? engine::Vec2{640, 1136} - place : place,
                         .m_nLayer = m_bAir,
                         .m_nEffID = row ? row->DieEffect : static_cast<unsigned short>(703)};
  if (message.m_nEffID != 0) Core().DeliverMessage(message);
  if (m_bAir || !row || row->DieWreckage == 0) return;
  Core().DeliverMessage({.m_oPos = place,
                         .m_nLayer = 0,
                         .m_nEffID = row->DieWreckage,
                         .m_nKind = 2,
                         .m_fRotation = m_poBarrage ? ToDegrees(m_poBarrage->GetAngle()) : 0,
                         .m_nZOrder = m_poModel->getLocalZ(),
                         .m_fScale = m_fModelScale});
}

// An air unit falls out of the sky; that ends it.
void CoreEnemy::setDead(unsigned char dead) {
  m_bFakeDead = true;
  const auto* row = RowOf(*this);
  const int fall = row ? row->DiePerform : 5;
  BarrageObjPlus* unit = GetUnit();
  const bool falls = fall >= 1 && fall <= 5 && m_bAir && unit && !SkillEditorData::GetInstance()->getEnable();
  if (!falls) return CoreEntity::setDead(dead);
  if (dead && !getDead()) TellDeath();
  BarrageMgr::Instance()->CrashDeposit(unit, static_cast<unsigned char>(fall));
}

void CoreEnemy::update() { m_oRedFlash.Step(m_bHurtRequest, GetBaseModel()); }

// --- Animations ---

bool CoreEnemy::QueryAnimationExist(const std::string& name) const {
  Eff::BaseModelNode* model = GetBaseModel();
  return model && model->QueryAnimationExist(name);
}
void CoreEnemy::PlayActionCustom(const std::string& names, unsigned short count, const std::string& next) {
  if (Eff::BaseModelNode* model = GetBaseModel()) model->PlayAnimationWithNamesAndCount(names, count, next);
}
void CoreEnemy::PlayAction(const std::string& names) {
  if (Eff::BaseModelNode* model = GetBaseModel()) model->PlayAnimationWithNames(names);
}
void CoreEnemy::PlayAction(const std::string& names, const MovementCallback& callback,
                           const std::string& next) {
  if (Eff::BaseModelNode* model = GetBaseModel()) model->PlayAnimationWithNames(names, callback, next);
}
void CoreEnemy::PlayAction(const std::string& names, const MovementCallback& callback,
                           const std::string& next, float delay, const std::string& third,
                           const std::string& fourth) {
  if (Eff::BaseModelNode* model = GetBaseModel())
    model->PlayAnimationWithNames(names, callback, next, delay, third, fourth);
}
void CoreEnemy::PlayAction(int index) {
  if (Eff::BaseModelNode* model = GetBaseModel()) model->PlayEffContainerAction(index);
}
void CoreEnemy::PlayAction(int index, const MovementCallback& callback, int next) {
  if (Eff::BaseModelNode* model = GetBaseModel()) model->PlayEffContainerAction(index, callback, next);
}
float CoreEnemy::GetBoneRotation(const std::string& bone) const {
  Eff::BaseModelNode* model = GetBaseModel();
  return model ? model->GetBoneRotation(bone) : 0;
}
void CoreEnemy::RotateBone(const std::string& bone, float angle) {
  if (Eff::BaseModelNode* model = GetBaseModel()) model->RotateBone(bone, angle);
}

// --- Speech bubbles ---

void CoreEnemy::ShowPopMessage(const std::string& text, float seconds, engine::Vec2 place, float delay) {
  const engine::RefPtr<engine::Widget> bubble = engine::loadLayout("Common_BattleDialog.json");
  if (!bubble || !m_poModel) return;
  const Ui back = Ui(bubble)["Image_Battle_Bg"], words = back["Label_Get_Name"];
  words.Text(text);
  if (back && words) {
    const float width = words.Get()->getContentSize().width + 24;
    const engine::Size size = back.Get()->getContentSize();
    if (width > size.width) {
      back.Get()->setContentSize({width, size.height});
      words.Get()->setPositionX(width / 2);
    }
  }
  bubble->setPosition(place);
  bubble->setOpacity(0);
  m_poModel->add(bubble);
  bubble->run(engine::sequence(
      {engine::wait(delay), engine::fadeIn(0.48f), engine::wait(seconds), engine::removeSelf()}));
}

void CoreEnemy::ProcPopMessage() {
  const auto* row = RowOf(*this);
  const size_t count = row ? row->Consistence.size() : 0;
  if (count == 0 || row->Location.size() != count || row->Talktime.size() != count ||
      row->Sentence.size() != count)
    return;
  for (size_t i = 0; i < count; ++i)
    ShowPopMessage(row->Sentence[i], float(row->Consistence[i]) / 1000,
                   {float(row->Location[i].X), float(row->Location[i].Y)}, float(row->Talktime[i]) / 1000);
}
