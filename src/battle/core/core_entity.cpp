#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "battle/barrage/mgr.h"
#include "battle/core/buff_ctrl.h"
#include "battle/core/core_hero.h"
#include "battle/core/monster_ctrl.h"
#include "battle/core_manager.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/scenario/scenario.h"
#include "battle/shortcuts.h"
#include "effects/models/base_model.h"
#include "effects/nodes/factory.h"
#include "engine/action.h"

CoreEntity::CoreEntity(unsigned id, CoreObjType type, unsigned short configId, unsigned short level)
    : CoreObject(id, type, configId), m_nEntityLevel(level) {}
CoreEntity::~CoreEntity() { RemoveShadow(); }

// --- Death ---

void CoreEntity::setDead(unsigned char dead) {
  if (dead) {
    RemoveShadow();
    if (!getDead()) TellDeath();
  }
  CoreObject::setDead(dead);
}

void CoreEntity::SetFakeDead(unsigned char dead) {
  if (dead) RemoveShadow();
  CoreObject::SetFakeDead(dead);
}

void CoreEntity::TellDeath() {
  if (BattleBuffCtrl* buffs = Core().GetBuff())
    buffs->DoSendBuffMsg({.wnTargetId = m_nId, .byKind = BuffRESMsg::kDead});
  if (SkillEditorData::GetInstance()->getEnable() || m_eType != kCoreEnemy) return;
  const CoreHero* hero = Core().GetHero();
  const int type = BattleMonsterCtrl::GetMonsterType(m_nConfigId);
  if ((type >= 4 && type <= 6) || (hero && hero->m_bStrong))
    BarrageMgr::Instance()->eliminateOwnersBullets({m_nId}, true);
}

// --- Effects on the model ---

void CoreEntity::SkillFire(const std::string&, unsigned effId, unsigned, const EffNodeCallback& done) {
  const EffNodeCallback end = [effId, done](engine::Node* node) {
    StopEffNodeByID(node, effId);
    if (done) done(node);
  };
  const engine::RefPtr<engine::Node> effect = m_poModel ? CreateEffNodeByID(effId, end) : nullptr;
  if (effect)
    m_poModel->add(effect);
  else if (done)
    done(nullptr);  // whoever waits for its end goes on
}

void CoreEntity::SkillKeep(const std::string& bind, unsigned effId, unsigned ms) {
  BS_Vec2 place;
  if (!m_poModel || !Core().GetRealBindPosition(nullptr, this, bind, place)) return;
  const engine::RefPtr<engine::Node> effect = CreateEffNodeByID(effId);
  if (!effect) return;
  effect->setPosition(m_poModel->nodePoint(Core().FieldOf(this)->worldPoint(Core().Drawn(place))));
  m_poModel->add(effect);
  m_poModel->run(engine::sequence(
      {engine::wait(float(ms) / 1000), engine::call([effect, effId] { StopEffNodeByID(effect, effId); })}));
}

static Eff::EffParam* Fill(Eff::BaseModelNode* model, unsigned effId, unsigned ms) {
  Eff::EffParam* param = model->GetEffParam();
  param->EffID = static_cast<uint16_t>(effId);
  param->Active = 4;
  param->Duration = float(ms) / 1000;
  return param;
}

unsigned CoreEntity::SkillPath(const std::string& bind, unsigned effId, unsigned ms) {
  const auto* skill = BattleSkillCtrl::GetItem(static_cast<unsigned short>(m_nPathSkill),
                                               static_cast<unsigned char>(m_nPathSkillLevel));
  Eff::BaseModelNode* model = GetBaseModel();
  if (!skill || !model) return Eff::noTag;
  Eff::EffParam* param = Fill(model, effId, ms);
  param->BoneName = bind;
  param->Kind = skill->SkillPlan;
  if (skill->SkillPlan == 4) {
    param->SkillValue = float(std::atof(skill->BulletID.c_str()));
    param->LaserLength = 1136;
  }
  return model->PlayEffect();
}

unsigned CoreEntity::BuffEffect(unsigned effId, unsigned ms) {
  Eff::BaseModelNode* model = GetBaseModel();
  if (effId == 0 || !model) return Eff::noTag;
  Fill(model, effId, ms)->Kind = 0;
  return model->PlayEffect();
}

void CoreEntity::StopEffectByIndex(unsigned index) {
  Eff::BaseModelNode* model = GetBaseModel();
  if (index != Eff::noTag && model) model->StopEffectByIndex(index);
}

// --- Invincibility and buffs ---

void CoreEntity::IncInvincibleCnt() {
  ++m_nInvincible;
  setInvincible(true);
}

void CoreEntity::DecInvincibleCnt() {
  if (m_nInvincible-- == 1) setInvincible(false);
}

bool CoreEntity::AddBuffToMyself(unsigned short buff, unsigned char level, unsigned instance) {
  int others = 0;
  for (BuffEntityNode& node : m_oVecBuff) {
    if (node.m_bReplaced) continue;
    if (node.m_nBuff != buff) {
      ++others;
      continue;
    }
    if (level < node.m_nLevel) return false;
    node.m_bReplaced = true;
    break;
  }
  if (others >= 10) {
    const auto oldest = std::find_if(m_oVecBuff.begin(), m_oVecBuff.end(),
                                     [](const BuffEntityNode& node) { return !node.m_bReplaced; });
    oldest->m_bReplaced = true;
  }
  const auto* row = BattleBuffCtrl::GetItem(buff, level);
  const unsigned char kind = row ? row->BuffType : 0;
  m_oVecBuff.push_back({instance, buff, level, kind, false});
  if (kind == 6) IncInvincibleCnt();
  if (kind == 5) ++m_nShieldBuffs;
  return true;
}

void CoreEntity::KillBuff(unsigned instance) {
  const auto it = std::find_if(m_oVecBuff.begin(), m_oVecBuff.end(), [instance](const BuffEntityNode& node) {
    return node.m_nInstance == instance;
  });
  if (it == m_oVecBuff.end()) return;
  const BuffEntityNode gone = *it;
  m_oVecBuff.erase(it);
  if (gone.m_nKind == 5) --m_nShieldBuffs;
  if (gone.m_nKind == 6) DecInvincibleCnt();
  constexpr unsigned short heroShield = 100;
  if (m_eType == kCoreHero && gone.m_nBuff == heroShield && !gone.m_bReplaced)
    BarrageMgr::Instance()->eliminateAllBullets();
}

bool CoreEntity::IsBuffReplaced(unsigned instance) const {
  for (const BuffEntityNode& node : m_oVecBuff)
    if (node.m_nInstance == instance) return node.m_bReplaced;
  return false;
}

// --- Life ---

double CoreEntity::BloodLimit() const {
  return (double(m_oAttr[kAttrLife]) + double(m_nEntityLevel) * m_oAttr[kAttrLifePerLevel]) *
         (m_oAttr[kAttrLifeBonus] / 10000.0 + 1);
}

void CoreEntity::RefreshBloodLimit() {
  const float limit = float(std::trunc(BloodLimit()));
  const float gain = std::trunc(limit - m_fLimitBlood);
  m_fLimitBlood = limit;
  m_fBlood = gain > 0 ? m_fBlood + gain : std::min(m_fBlood, limit);
}

// --- Where it is, and its shadow ---

engine::Vec2 CoreEntity::GetScreenPosition() const {
  const BarrageObjPlus* unit = GetUnit();
  return unit ? Core().DrawnSky(*unit) : engine::Vec2{};
}

void CoreEntity::SetShadow(engine::RefPtr<engine::Sprite> shadow) {
  const engine::Size size = GetModelSize();
  const float smaller = std::min(size.width, size.height), width = shadow->getContentSize().width;
  m_fShadowScale = width > 0 ? (smaller < 0.1f ? 200 : smaller) / width * m_fModelScale : 1;
  m_poShadow = std::move(shadow);
  m_poShadow->setScale(m_fShadowScale);
}

void CoreEntity::RemoveShadow() {
  if (m_poShadow) m_poShadow->remove();
  m_poShadow = nullptr;
}

// The higher above the ground, the farther off, the smaller and the paler.
void CoreEntity::SetShadowPosition(engine::Vec2 place) {
  const BarrageObjPlus* unit = GetUnit();
  if (!m_poShadow || !unit || unit->queryType() == kPickupKind) return;
  const float s = Core().GetScenario()->GetSceneScale();
  float off = 10, scale = 1;
  if (m_bAir) {
    const float size = std::min(unit->m_fScaleX, unit->m_fScaleY);
    const float low = (1 - size) / (1 - std::min(0.6f * s, 0.8f));
    off = 5 * low + 80 / s * (1 - low);
    scale = size * s * 0.8f;
  } else if (unit->m_bLiftOff) {
    const float start = 0.6f * s * s, up = (unit->m_fLiftScale * s - start) / (1 - start);
    off = up * (80 / s - 10) + 10;
    scale = 1 - up + s * up * 0.8f;
  }
  m_poShadow->setPosition(place.x + off, place.y - off);
  m_poShadow->setScale(scale * m_fShadowScale);
  const float opacity = (1 - ((off - 10) / 70 * 0.4f + 0.2f)) * 255;
  m_poShadow->setOpacity(uint8_t(std::clamp(opacity, 30.f, 205.f)));
}

// --- Skill scripts on it ---

bool CoreEntity::AppendBind(const BarrageScript* script, const std::string& name, unsigned effect) {
  return m_mapBind[script].emplace(name, effect).second;
}

bool CoreEntity::DelBind(const BarrageScript* script, const std::string& name) {
  const auto binds = m_mapBind.find(script);
  if (binds == m_mapBind.end()) return false;
  binds->second.erase(name);
  return true;
}

void CoreEntity::DelBinds(const BarrageScript* script) { m_mapBind.erase(script); }

const unsigned* CoreEntity::FindBind(const BarrageScript* script, const std::string& name) const {
  const auto binds = m_mapBind.find(script);
  if (binds == m_mapBind.end()) return nullptr;
  const auto bind = binds->second.find(name);
  return bind == binds->second.end() ? nullptr : &bind->second;
}
