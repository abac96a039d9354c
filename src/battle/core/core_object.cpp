#include "battle/core/core_object.h"

#include <algorithm>

#include "battle/core_manager.h"
#include "effects/models/base_model.h"
#include "tables/battle_tables.h"

CoreObject::CoreObject(unsigned id, CoreObjType type, unsigned short configId)
    : m_nId(id), m_eType(type), m_nConfigId(configId) {}

CoreObject::~CoreObject() {
  CoreManager::GetInstance()->m_oBodies.Remove(m_nId);
  Unlink();
}

void CoreObject::setDead(unsigned char) {
  if (m_poBarrage) m_poBarrage->SetDead();
  m_bFakeDead = true;
}

void CoreObject::AddBlood(int blood) { m_fBlood = std::min(m_fBlood + float(blood), m_fLimitBlood); }
void CoreObject::IncreaseBlood(float blood) { m_fBlood = std::min(m_fBlood + blood, m_fLimitBlood); }

bool CoreObject::GetFakeDead() { return m_bFakeDead = m_bFakeDead || getDead(); }

void CoreObject::StopMove() {
  if (m_poBarrage) m_poBarrage->m_bMovable = false;
}

Eff::BaseModelNode* CoreObject::GetBaseModel() const {
  return dynamic_cast<Eff::BaseModelNode*>(m_poModel.get());
}
Eff::BonesNode* CoreObject::GetBonesModel() const { return dynamic_cast<Eff::BonesNode*>(m_poModel.get()); }
BarrageObjPlus* CoreObject::GetUnit() const { return dynamic_cast<BarrageObjPlus*>(m_poBarrage); }

engine::Size CoreObject::GetModelSize() const {
  if (!m_poModel) return {};
  const engine::Size own = m_poModel->getContentSize();
  Eff::BaseModelNode* const model = own.width > 0 ? nullptr : GetBaseModel();
  return model ? model->GetBindModelContentSize() : own;  // some have only one of them
}

BS_Vec2 CoreObject::GetSkyPosition() const {
  if (const BarrageObjPlus* unit = GetUnit()) return unit->ConvertToSky();
  return m_poBarrage ? m_poBarrage->m_oAttr.Position : BS_Vec2{};
}

bool CoreObject::AppendBodyLines(std::vector<body_line>& out) const {
  const auto* bullet = m_eType >= 2 ? g_oTblBattleBlt.Get(m_nConfigId) : nullptr;
  if ((bullet && bullet->CanBeAttack == 1) || getDead() || !m_poModel) return false;
  const bool small = m_eType == kCoreHeroBullet || m_eType == kCoreEnemyBullet;
  const float x = small ? 15 : 50, y = small ? 20 : 40;
  body_line line{m_nId, m_eType, {{x, y}, {-x, y}, {-x, -y}, {x, -y}}};
  for (engine::Vec2& point : line.m_oVecPoint) point = m_poModel->worldPoint(point);
  out.push_back(std::move(line));
  return true;
}

// --- Its object in the bullet engine, and its model ---

void CoreObject::Link(BarrageObj* barrage) {
  m_poBarrage = barrage;
  barrage->m_poCore = this;
  barrage->m_bCoreMade = true;
  if (barrage->queryType() != kBulletKind) barrage->m_bHeld = true;
}

void CoreObject::Unlink() {
  if (!m_poBarrage) return;
  m_poBarrage->m_poCore = nullptr;
  m_poBarrage->m_bCoreMade = false;
  if (m_poBarrage->queryType() != kBulletKind) m_poBarrage->m_bHeld = false;
  m_poBarrage = nullptr;
}

void CoreObject::TakeModelAway() {
  CoreManager::GetInstance()->m_oBodies.Remove(m_nId);
  if (m_poModel) m_poModel->remove();
  m_poModel = nullptr;
}
