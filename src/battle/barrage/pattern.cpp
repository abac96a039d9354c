/*
 * Turns a pattern row into a live object: builds it, attaches the row's handler, runs its setup
 * and last arms its timers.
 */
#include "battle/barrage/pattern.h"

#include "battle/barrage/object_ops.h"

void ArmTimers(BarrageObj* o, std::initializer_list<PatternTimer> timers) {
  for (const PatternTimer& timer : timers) {
    // kForever is -1, so it goes on as a count of 1 with the repeat flag set; a count of 3 goes on
    // as 3 without it.
    const bool forever = timer.times == PatternTimer::kForever;
    SetTimer(o, timer.slot, timer.ms, forever ? 1 : timer.times, forever);
  }
}

BarrageObj* StartPattern(const Pattern& pattern, const PatternStart& start) {
  if (pattern.body == PatternBody::Nothing) return nullptr;
  BarrageObj* o =
      InitSolution(pattern.row, pattern.body == PatternBody::Bullet, start.m_oPos, start.m_strSpec,
                   start.m_nOwner, start.m_oSub, start.m_oExtra, start.m_poParent);
  o->m_nAttrRow = pattern.row;
  if (pattern.on) SetTimerHandler(o, pattern.on);
  if (pattern.setup) pattern.setup(o, start);
  ArmTimers(o, pattern.timers);
  return o;
}
