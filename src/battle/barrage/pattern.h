#pragma once
#include <initializer_list>
#include <string>

#include "battle/barrage/extra_param.h"
#include "battle/barrage/sub_attr.h"
#include "battle/barrage/types.h"
#include "battle/barrage/vec2.h"

// Everything that a pattern was started with.
struct PatternStart {
  BS_Vec2 m_oPos;
  std::string m_strSpec;
  unsigned m_nOwner = 0;
  ObjSubAttr m_oSub;
  ExtraParam m_oExtra;
  float m_fValue = 0;
  BarrageObj* m_poParent = nullptr;
};

enum class PatternBody : unsigned char { Emitter, Bullet, Nothing };

struct PatternTimer {
  static constexpr int kForever = -1;
  int slot, ms, times = 1;
};

// One bullet pattern: what its number starts. A constant table holds it; the timers live as long as the row.
struct Pattern {
  int id;
  int row;  // of the bullet attributes
  PatternBody body = PatternBody::Emitter;
  void (*on)(BarrageObj*, int slot) = nullptr;
  std::initializer_list<PatternTimer> timers = {};
  void (*setup)(BarrageObj*, const PatternStart&) = nullptr;
};

BarrageObj* StartPattern(const Pattern& pattern, const PatternStart& start);
void ArmTimers(BarrageObj* o, std::initializer_list<PatternTimer> timers);
