/*
 * Gives tests the one shared manager, cleared before and after each test, with the random state
 * set back to 1 so that draws repeat. Bullet and Emitter start an object of row 213 and then
 * replace its speed; Step runs whole frames of the manager.
 */
#pragma once
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"
#include "battle/barrage/port.h"
#include "support/logged.h"

// A battle without a core, empty at its start and its end.
class Barrage : public testing::Test {
 protected:
  Barrage() {
    mgr.clearScenario();
    g_oRandom = 1;
  }
  ~Barrage() override {
    mgr.clearScenario();
    SetBarragePorts(nullptr, nullptr, nullptr);
  }

  BarrageObj* Bullet(BS_Vec2 pos, BS_Vec2 speed = {}, const std::string& spec = "1") {
    BarrageObj* o = InitSolution(213, 1, pos, spec, 0, {}, {}, nullptr);
    SetSpeed(o, speed);
    return o;
  }
  BarrageObj* Emitter(BS_Vec2 pos = {320, 600}, const std::string& spec = "1") {
    BarrageObj* o = InitSolution(213, 0, pos, spec, 0, {}, {}, nullptr);
    // Replaces row 213's own speed, (0, -300), so that the emitter stays where it is put.
    SetSpeed(o, BS_Vec2{});
    return o;
  }
  void Step(int frames) {
    while (frames-- > 0) mgr.update();
  }

  BarrageMgr& mgr = *BarrageMgr::Instance();
};
