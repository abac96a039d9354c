#pragma once
#include <algorithm>

#include "battle/scripts/units/unit_families.h"

// The words of bosses, beside the units'. A boss fights in phases, each with a timer handler of its own.

// The name of an animation, as a template's argument.
struct Name {
  template <size_t kSize>
  constexpr Name(const char (&text)[kSize]) {
    std::copy_n(text, kSize, m_szText);
  }
  char m_szText[16] = {};
};

// --- Set-up ---
template <int kX, int kY, int kMs, int kBeyond = 40>
void Entering(BarrageObj* o) {  // glides to its post
  Settle(o, {kX, kY}, kMs, kBeyond);
}
inline void Unseen(BarrageObj* o) { SetTransparency(o, 0); }
template <int kOrder>
void Prop(BarrageObj* o) {  // can't be hit, casts no shadow
  Unit(o)->m_fnDeferred = [o] {
    CloseAllBox(o), EnableShadow(Unit(o), false), InitRelativeZorder(Unit(o), kOrder);
  };
}
template <int kBars, Name kPose = "">
void Bars(BarrageObj* o) {  // of blood; it can't be hit until OpenBoxes
  Unit(o)->m_fnDeferred = [o] {
    SetBloodCount(o, kBars), CloseAllBox(o);
    if (*kPose.m_szText) Play(o, kPose.m_szText);
  };
}

// --- Phases ---
// Nothing of the phase goes on, and the player's skills are off until the next one allows them.
inline void EndPhase(BarrageObj* o) {
  DelAllTimer(o), StopHarmonic(o), StopAlgRouting(o);
  SetUseSkill(0);
}
inline void StartPhase(BarrageObj* o, void (*handler)(BarrageObj*, int), int ms = 500) {
  SetTimerHandler(o, handler), Settle(o, {320, 800}, 500), Arm(o, 0, ms);
}
// The first form ends with its first box. The boxes of later forms only close.
template <void (*kHandler)(BarrageObj*, int)>
void FirstFormBefore(BarrageObj* o) {
  SetBoxDestroyHandler(o, [](BarrageObj* unit, int box) {
    CloseBoxById(unit, static_cast<unsigned char>(box));
    if (GetCurrentForm(unit) == 0) EndPhase(unit), StartPhase(unit, kHandler, 600);
  });
}

// A patrol: at its first three points it fires these, at the fourth it leaves for slot 3.
template <int... kSkills>
void FireAtPoint(BarrageObj* o, unsigned) {
  static constexpr int kSlots[] = {kSkills...};
  const size_t n = size_t(Count(o, 0) % 4);
  if (n < std::size(kSlots))
    Skill(o, kSlots[n]);
  else
    Arm(o, 3, 200), StopAlgRouting(o);
}
