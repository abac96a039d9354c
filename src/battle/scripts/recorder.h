#pragma once
#include <vector>

#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"
#include "battle/barrage/plus.h"
#include "battle/barrage/port.h"
#include "battle/barrage/registry.h"
#include "battle/scripts/scripts.h"

// For tests and the pattern viewer: what a pattern and its children fire, when and where, in a battle without
// a core.
struct RecordedShot {
  int m_nFrame;  // from 1
  int m_nId;
  PatternStart m_oStart;
};

class PatternRecorder : BattlePort {
 public:
  // An emitter stands still, as on the unit that a skill binds it to. A bullet moves as its row says, or
  // falls at another speed.
  explicit PatternRecorder(int pattern, BS_Vec2 at = {320, 800}, const std::string& spec = "1",
                           float bulletSpeed = 0) {
    AddScripts();
    SetBarragePorts(this, nullptr, nullptr);
    mgr.clearScenario();
    g_oRandom = 1;
    PlaceHero({320, 150});
    mgr.runSolution(pattern, {at, spec, 0, Motion(pattern, bulletSpeed), {}, 0, nullptr});
    m_oShots.clear();  // the pattern itself
  }
  ~PatternRecorder() override {
    mgr.clearScenario();
    SetBarragePorts(nullptr, nullptr, nullptr);
  }
  void Step() {
    ++m_nFrame;
    mgr.update();
  }
  // Until the field is empty, for so many frames at most.
  bool Run(int frames) {
    while (!mgr.m_oVecBullet.empty() && m_nFrame < frames) Step();
    return mgr.m_oVecBullet.empty();
  }

  BarrageMgr& mgr = *BarrageMgr::Instance();
  std::vector<RecordedShot> m_oShots;
  int m_nFrame = 0;

 private:
  void PlaceHero(BS_Vec2 pos) {
    BarrageObj* hero = InitSolutionHero(0, pos, 0);
    SetPosX(hero, pos.x), SetPosY(hero, pos.y);
    SetSpeed(hero, BS_Vec2{});
    mgr.m_oHeroPos = pos;
  }
  static ObjSubAttr Motion(int id, float bulletSpeed) {
    ObjSubAttr sub;
    const Pattern* pattern = ScriptRegistry::Instance().FindPattern(id);
    const bool emitter = pattern && pattern->body == PatternBody::Emitter;
    if (!pattern || (!emitter && bulletSpeed == 0)) return sub;
    GetSubAttr(unsigned(pattern->row), sub);
    sub.Speed = {0, emitter ? 0 : -bulletSpeed};
    sub.Speed_acc = {};
    return sub;
  }
  void NotePatternStart(int id, const PatternStart& start) override {
    m_oShots.push_back({m_nFrame, id, start});
  }
};
