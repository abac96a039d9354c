/*
 * Follows the one finger that drags a list, from Begin through Moves to End, whose speed can start
 * a Fling that friction brings to rest.
 */
#include "ui/drag.h"

using namespace engine;

bool Drag::Begin(const Touch& touch, Widget* from, bool atOnce) {
  if (IsHeld() && !IsLost()) return false;
  m_nFinger = touch.id;
  m_poFrom = from;
  m_oBegan = m_oPlace = touch.position;
  m_fTime = 0;
  m_bMoving = atOnce;
  return true;
}

bool Drag::Moves(const Touch& touch) {
  if (touch.id != m_nFinger) return false;
  m_oPlace = touch.position;
  m_bMoving |= (touch.position - m_oBegan).length() > 5;
  return m_bMoving;
}

Vec2 Drag::End(Vec2 place) {
  m_nFinger = kNone;
  return m_bMoving && m_fTime > 0.0016f ? (place - m_oBegan) / m_fTime : Vec2();
}

float Fling::Step(float dt) {
  const float speed = std::abs(m_fSpeed), before = speed - kFriction * m_fElapsed,
              now = before - kFriction * dt;
  // The way is the mean speed times dt: from 1000 with dt 0.1, (1000 + 900) / 2 * 0.1 = 95.
  m_fElapsed += dt;
  if (now > 0) return std::copysign((before + now) / 2 * dt, m_fSpeed);
  Stop();
  return 0;
}
