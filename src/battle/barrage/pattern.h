#pragma once
#include <span>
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
  int slot, ms;
  long times;  // 0 ends the list
};

// One bullet pattern: what its number starts.
struct Pattern {
  int id;
  int row;  // of the bullet attributes
  PatternBody body = PatternBody::Emitter;
  void (*on)(BarrageObj*, int slot) = nullptr;
  PatternTimer timers[10] = {};
  void (*setup)(BarrageObj*, const PatternStart&) = nullptr;
};

BarrageObj* StartPattern(const Pattern& pattern, const PatternStart& start);
