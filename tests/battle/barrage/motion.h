/*
 * Follows a single bullet through an empty battle. Start clears the battle and makes the bullet,
 * so it has to come before Pos, Speed and From, which read through the same pointer. Run calls
 * back after each update, so a callback sees the finished frame.
 */
#pragma once
#include <cstdlib>
#include <functional>

#include "battle/barrage/plus.h"
#include "fixture.h"

// One object in an empty battle, watched frame by frame.
struct Motion : Barrage {
  BarrageObj* o = nullptr;

  void Start(BS_Vec2 at, BS_Vec2 speed = {}) {
    mgr.clearScenario();
    std::srand(1);
    o = Bullet(at, speed);
    o->m_bNoOutCheck = true;
  }
  void Run(int frames, const std::function<void(int frame)>& each = {}) {
    for (int frame = 1; frame <= frames; ++frame) {
      mgr.update();
      if (each) each(frame);
    }
  }
  void Hero(BS_Vec2 at) {
    if (!mgr.m_poHero) mgr.m_poHero = new BarrageObjHero;
    // The manager keeps the position a second time, so both are set together.
    mgr.m_poHero->m_oAttr.Position = mgr.m_oHeroPos = at;
  }
  BS_Vec2 Pos() const { return o->m_oAttr.Position; }
  BS_Vec2 Speed() const { return o->m_oAttr.Speed; }
  float From(BS_Vec2 point) const { return ExactLength(Pos() - point); }
  static void ExpectNear(BS_Vec2 is, BS_Vec2 wanted, float off) {
    EXPECT_NEAR(is.x, wanted.x, off);
    EXPECT_NEAR(is.y, wanted.y, off);
  }
};
