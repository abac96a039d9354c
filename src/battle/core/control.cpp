// The player's hand.
#include "battle/barrage/mgr.h"
#include "battle/barrage/plus.h"
#include "battle/core/core_hero.h"
#include "battle/core/core_servo.h"
#include "battle/core_manager.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/scene/guider.h"

bool CoreManager::TouchBegin(engine::Vec2 point, float force) {
  if (m_bTouching) return IsStoryRunning();
  if (IsStoryRunning()) return true;
  m_bTouching = true;
  m_oLastTouch = point;
  CheckForceToManualSkill(force);
  return true;
}

void CoreManager::TouchMoved(engine::Vec2 point, float force) {
  if (!m_bTouching || IsStoryRunning() || !m_bRunning) return;
  BattleGuider& guider = m_poServo->GetGuider();
  if (guider.CanControlHero()) {
    controlHero(point - m_oLastTouch);
    CheckForceToManualSkill(force);
  }
  m_oLastTouch = point;
  guider.NotifyHeroMove();
}

void CoreManager::TouchEnd(engine::Vec2, float force) {
  const bool touched = std::exchange(m_bTouching, false);
  if (touched && !IsStoryRunning()) CheckForceToManualSkill(force);
}

// A hard press is the button.
void CoreManager::CheckForceToManualSkill(float force) {
  if (force > 6 && Hud().m_oSkill.m_oButton.IsShown()) ManualSkill();
}

// Drags wait in one sum until the hero's object takes them.
void CoreManager::controlHero(engine::Vec2 delta) {
  if (!m_poScenario || GetGameResult() == kLeaving || !m_poHero || m_poHero->getDead()) return;
  engine::Vec2 way{delta.x, delta.y / m_fScale};
  for (const engine::Vec2 waiting : std::exchange(m_poHero->m_oVecMove, {})) way += waiting;
  m_poHero->m_oVecMove = {way};
  if (BarrageObjHero* barrage = BarrageMgr::Instance()->m_poHero) barrage->UpdatePosition();
}
