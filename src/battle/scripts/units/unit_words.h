#pragma once
#include <initializer_list>
#include <span>
#include <string>

#include "battle/barrage/battle_ops.h"
#include "battle/barrage/unit_script.h"
#include "battle/scripts/words.h"

// The words that unit and boss scripts are written in, beside the patterns' (words.h: Arm, Stop, Die, Rand,
// the variables) and the script interface (object_ops.h, battle_ops.h). Times in ms, speeds in units per
// second.

inline BarrageObjPlus* Unit(BarrageObj* o) { return static_cast<BarrageObjPlus*>(o); }

// --- Flying ---
inline void Move(BarrageObj* o, BS_Vec2 speed) { SetSpeed(o, speed); }  // whatever accelerates it goes on
inline void Move(BarrageObj* o, BS_Vec2 speed, BS_Vec2 acc) { SetSpeed(o, speed), SetSpeedAcc(o, acc); }
inline void Halt(BarrageObj* o) { SetSpeed(o, BS_Vec2{}); }
inline void Rest(BarrageObj* o) { Move(o, {}, {}); }
inline void Cruise(BarrageObj* o, float speed) { RandSpeed(o, speed, speed + 1); }  // on, at about this speed
void Leave(BarrageObj* o, BS_Vec2 speed);                                           // without firing
void Leave(BarrageObj* o, BS_Vec2 speed, BS_Vec2 acc);
void Place(BarrageObj* o, BS_Vec2 point);  // at once
inline void Jump(BarrageObj* o, BS_Vec2 way) { Place(o, GetPos(o) + way); }

// Gliding to a point and coming to rest there, after passing it by so many units.
inline void Settle(BarrageObj* o, BS_Vec2 point, unsigned ms, unsigned short beyond = 40) {
  ShiftToStandby(o, point, ms, beyond);
}
inline void SettleBy(BarrageObj* o, BS_Vec2 way, unsigned ms, unsigned short beyond = 40) {
  ShiftToStandby(o, GetPos(o) + way, ms, beyond);
}

// Calls the handler once when the unit comes so near to the point.
void AwaitAt(BarrageObj* o, BS_Vec2 point, void (*arrive)(BarrageObj*, int), float radius = 15);

// Routes of up to ten legs. A leg is straight, bulges to one side (1) or the other (2), or is an S (3 and 4).
struct Leg {
  float x, y;
  int bend = 0;
};
using Legs = std::initializer_list<Leg>;
constexpr Leg Here(int bend = 0) { return {1e9f, 1e9f, bend}; }   // where the unit is when it sets out
void Route(BarrageObj* o, float speed, const Legs& legs);         // once, and on past the last point
void Patrol(BarrageObj* o, float speed, const Legs& legs);        // over and over
void Follow(BarrageObj* o, const Legs& legs, bool loop = false);  // at the speed that it has

void Circle(BarrageObj* o, BS_Vec2 centre, float degreesPerSecond);
inline void CircleBy(BarrageObj* o, BS_Vec2 way, float degreesPerSecond) {
  Circle(o, GetPos(o) + way, degreesPerSecond);
}
inline void EndCircle(BarrageObj* o) { SetActionType(o, 0); }

enum SwayMode : unsigned char { kSideways = 1, kUpAndDown, kAllRound };
inline void Sway(BarrageObj* o, float amplitude, unsigned period, SwayMode mode = kAllRound) {
  StartHarmonic(o, amplitude, period, mode);
}

// --- Looks ---
inline void Fade(BarrageObj* o, float from, float to, float ms, int times = 1) {  // to and fro
  ChangeTransparency(o, from, to, ms, times);
}
inline void FadeIn(BarrageObj* o, float ms) { Fade(o, 0, 1, ms); }
inline void FadeOut(BarrageObj* o, float ms) { Fade(o, 1, 0, ms); }
inline void FadeBack(BarrageObj* o, float ms) {  // in, from wherever it is, also from a fade that begins
  Fade(o, GetTransparency(o), 1, ms);
}

// --- Animations ---
template <class... Names>
bool Has(BarrageObj* o, const Names&... names) {
  return (QueryAnimationExist(o, names) && ...);
}
inline void Play(BarrageObj* o, const char* name, const char* next = "") { PlayAction(o, "", name, next); }
inline void PlayKnown(BarrageObj* o, const char* name) {
  if (Has(o, name)) Play(o, name);
}
inline void PlayKnown(BarrageObj* o, const char* name, const char* next) {
  if (Has(o, name, next)) Play(o, name, next);
}
inline void AllowSkills(BarrageObj*) { SetUseSkill(1); }  // for the dead that may have forbidden them
// "bianxing", then whatever the model idles with.
void Transform(BarrageObj* o);
inline void TransformToIdle(BarrageObj* o) {  // whether or not the model has "idle"
  if (Has(o, "bianxing")) Play(o, "bianxing", "idle");
}
void TransformTwice(BarrageObj* o);  // into each of the idles that it has
// "attack" so many times, then "start". Models are asked for one of them, for both or for neither.
enum Asked { kAskAttack, kAskBoth, kAskNothing };
void Attack(BarrageObj* o, unsigned short times = 1, Asked asked = kAskAttack);

// --- Fighting ---
inline void SkillsOn(BarrageObj* o) { TurnOnAutoSkill(o); }  // those of its monster, by themselves
inline void SkillsOff(BarrageObj* o) { TurnOffAutoSkill(o); }
inline void Skill(BarrageObj* o, int slot, float value = 0) { DoUseSkill(o, slot, value); }
inline void OpenBoxes(BarrageObj* o, unsigned char form = 0) { OpenAllBox(o, form); }  // it can be hit
template <class... Entries>
void Summon(BarrageObj* o, Entries... entries) {  // of the stage's list, to where the unit is
  (SummonMonster(GetSkyPosition(Unit(o)), unsigned(entries)), ...);
}
void Shield(BarrageObj* o);
void ShieldWith(BarrageObj* o, unsigned effect, const char* bone);

template <int kSlot>
void UseSkill(BarrageObj* o) {
  Skill(o, kSlot);
}

// What one member of a family does beyond the others.
using Deed = void (*)(BarrageObj*);
inline void None(BarrageObj*) {}

// --- Set-up. Any other deed will do, too. A new unit fires no skills by itself until SkillsOn ---
inline void Upright(BarrageObj* o) { EnableAutoAngle(o, false); }  // doesn't turn with its course
inline void Roaming(BarrageObj* o) { InvalidOutCheck(o, true); }   // may be off the field
inline void Shadowless(BarrageObj* o) { EnableShadow(Unit(o), false); }
template <int kX, int kY, int kMs, int kBeyond>
void Settling(BarrageObj* o) {
  SettleBy(o, {kX, kY}, kMs, kBeyond);
}
template <int kDegreesPerSecond>  // for good
void SpinningAt(BarrageObj* o) {
  Spin(o, kDegreesPerSecond * kPi / 180);
}
template <int kPercent>
void Scaled(BarrageObj* o) {
  SetScale(o, kPercent / 100.f);
}
template <int kDegrees>
void Turned(BarrageObj* o) {
  SetAngle(o, kDegrees * kPi / 180);
}
template <int kX, int kY>
void Moving(BarrageObj* o) {
  Move(o, {kX, kY});
}
template <int kX, int kY>
void Placed(BarrageObj* o) {
  Place(o, {kX, kY});
}
template <int kMs>
void FadingIn(BarrageObj* o) {
  FadeIn(o, kMs);
}
// What needs the unit's body waits for its first frame. There is one such action: the last one holds.
template <void (*kAction)(BarrageObj*)>
void FirstFrame(BarrageObj* o) {
  Unit(o)->m_fnDeferred = [o] { kAction(o); };
}
inline void Closed(BarrageObj* o) { FirstFrame<CloseAllBox>(o); }  // can't be hit until OpenBoxes
inline void Shielded(BarrageObj* o) { FirstFrame<Shield>(o); }
template <void (*kAction)(BarrageObj*)>
void OnDead(BarrageObj* o) {
  SetOnDeadHandler(o, kAction);
}
