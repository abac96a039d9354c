#pragma once
#include <bit>
#include <cstdint>
#include <cstdlib>

#include "battle/barrage/battle_ops.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"
#include "battle/barrage/registry.h"

// A number for the course of a battle: positions, motion and counters of every object, and the random state.
// Two builds that differ in one bit differ here.
class BattleHash {
 public:
  // The pattern alone with the hero, for so many frames.
  static uint64_t OfPattern(int id, int frames = 480) {
    BattleHash hash;
    const Pattern* pattern = ScriptRegistry::Instance().FindPattern(id);
    PatternStart start{{320, 800}, "1", 0, {}, {}, 0.5f, nullptr};
    if (pattern && pattern->body == PatternBody::Emitter) {  // stays where it is
      GetSubAttr(unsigned(pattern->row), start.m_oSub);
      start.m_oSub.Speed = start.m_oSub.Speed_acc = {};
    }
    hash.mgr.runSolution(id, start);
    return hash.Run(frames);
  }

  // Everything that moves by itself: legs, chases, turns, fades, routes and the algorithms of units.
  static uint64_t OfMotion(int frames = 900) {
    BattleHash hash;
    for (int i = 0; i < 14; ++i) StartMotion(hash.AddBullet(i), i);
    for (int i = 0; i < 9; ++i) StartMotion(hash.AddUnit(i), 14 + i);
    return hash.Run(frames);
  }

 private:
  BattleHash() {
    mgr.clearScenario();
    g_oRandom = 1;
    std::srand(1);
    SetSpeed(InitSolutionHero(0, {320, 150}, 0), BS_Vec2{});
  }
  ~BattleHash() { mgr.clearScenario(); }

  uint64_t Run(int frames) {
    for (int frame = 1; frame <= frames; ++frame) {
      mgr.update();
      if (frame % 8) continue;
      Add(g_oRandom);
      for (BarrageObj* o : mgr.m_oVecBullet) Add(o);
      for (BarrageObj* o : mgr.m_oVecPlus) Add(o);
    }
    return m_nHash;
  }

  void Add(uint32_t word) {
    for (int shift = 0; shift < 32; shift += 8) m_nHash = (m_nHash ^ (word >> shift & 0xFF)) * 1099511628211u;
  }
  void Add(float value) { Add(std::bit_cast<uint32_t>(value)); }
  void Add(BS_Vec2 v) {
    Add(v.x);
    Add(v.y);
  }
  void Add(BarrageObj* o) {
    Add(o->m_oAttr.Position);
    Add(o->m_oAttr.Speed);
    Add(o->m_oAttr.Speed_acc);
    Add(o->m_oAttr.Ct_delta);
    for (float value : {o->GetAngle(), o->m_oAttr.Alpha, o->m_oAttr.Omega, o->m_fScaleX, o->m_fScaleY})
      Add(value);
    Add(o->m_nTimerMask);
    Add(uint32_t(o->m_nLife));
    Add(uint32_t(o->m_nBounceCount));
    Add(uint32_t(o->m_bDead));
    for (int i = 0; i < 20; ++i) Add(uint32_t(GetCtrlVarInt(o, i)));
  }

  BarrageObj* AddBullet(int i) {
    BarrageObj* o = InitSolution(213, 1, {40.f + 40 * i, 700}, "1", 0, {}, {}, nullptr);
    SetSpeed(o, 200, 25.f * i);
    SetScreenCollision(o, 99);
    return o;
  }
  BarrageObj* AddUnit(int i) {
    BarrageObj* o = InitSolutionPlus(0, {60.f + 60 * i, 500}, 0, 60010, 0, LayerType::Air, 0);
    SetSpeed(o, BS_Vec2{});
    return o;
  }

  static void StartMotion(BarrageObj* o, int i) {
    const BS_Vec2 to{333, 777}, points[] = {{100, 300}, {500, 900}, {320, 400}};
    const BarragePathType curves[] = {BarragePathType(1), BarragePathType(0), BarragePathType(4)};
    switch (i) {
      case 0:
      case 1:
      case 2:
      case 3:
      case 4: return AimAt(o, to, 300, BarragePathType(i));
      case 5: return ChaseHero(o, 200, 3000, 0);
      case 6: return ChaseForMissile(o, to, 3000, 100, 20);
      case 7: return ChangeOrientation(o, {0.6f, 0.8f}, 900);
      case 8: return ChangeTransparency(o, 1, 0, 500, 5);
      case 9: return StartRouting(o, 3, points, curves, true);
      case 10: return StartAutoRouting(o, {100, 300}, {500, 900}, 800, 200, nullptr);
      case 11: return StartAutoRotation(o, 3, 2000);
      case 12:
        SetCtDelta(o, to);
        SetAngleSpeed(o, 77);
        SetRDelta(o, 9);
        return SetActionType(o, 1);
      case 13: return BarrageScaleTo(o, 3, 2000);
      case 14: return StartHarmonic(o, 40, 2500, 3);
      case 15: return EnterBattleAsSin(o, 200, 90, 5);
      case 16: return StartShiftMove(o, to, 300);
      case 17: return EnterBattleAsArc(o, 900, 400, 1);
      case 18: return EnterBattleAsCircle(o, to, 90, 300);
      case 19: return StartArmHero(o);
      case 20: return LeaveBattle(o, to);
      case 21: return StartAlgRouting(o, {points, points + 3}, 1, 500, 300, nullptr);
      case 22: return ShiftToStandby(o, to, 1000, 30);
    }
  }

  BarrageMgr& mgr = *BarrageMgr::Instance();
  uint64_t m_nHash = 14695981039346656037u;
};
