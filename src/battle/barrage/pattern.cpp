#include "battle/barrage/pattern.h"

#include "battle/barrage/object_ops.h"

BarrageObj* StartPattern(const Pattern& pattern, const PatternStart& start) {
  if (pattern.body == PatternBody::Nothing) return nullptr;
  BarrageObj* o =
      InitSolution(pattern.row, pattern.body == PatternBody::Bullet, start.m_oPos, start.m_strSpec,
                   start.m_nOwner, start.m_oSub, start.m_oExtra, start.m_poParent);
  if (pattern.on) SetTimerHandler(o, pattern.on);
  if (pattern.setup) pattern.setup(o, start);
  for (const PatternTimer& timer : pattern.timers) {
    if (timer.times == 0) break;
    SetTimer(o, timer.slot, timer.ms, timer.times, false);
  }
  return o;
}
