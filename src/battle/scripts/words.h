#pragma once
#include "battle/barrage/object_ops.h"
#include "battle/barrage/pattern.h"
#include "battle/barrage/tree_spec.h"

// The words that bullet patterns are written in, beside the script interface of object_ops.h. Headings are in
// degrees: 0 down the screen, 90 left, 180 up, 270 right.

using enum PatternBody;

// A handler or a set-up that takes values is a struct, so that its row names them: As<Burst{.shots = 12,
// ...}>.
template <auto kCourse>
void As(BarrageObj* o, int slot) {
  kCourse(o, slot);
}
template <auto kSetUp>
void As(BarrageObj* o, const PatternStart& start) {
  kSetUp(o, start);
}

// --- Directions ---
inline BS_Vec2 Polar(float length, float deg) { return SpeedTransfer(length, deg); }
BS_Vec2 PolarFromRight(float length, float deg);  // degrees as in a textbook: 0 right, 90 up
inline float Degrees(float radians) { return radians * 57.295784f; }
inline float Heading(BarrageObj* o) { return AngleFromVector(GetSpeed(o)); }
inline float AimFrom(BS_Vec2 point) { return AngleFromVector(GetHeroPosition() - point); }
inline float Aim(BarrageObj* o) { return AimFrom(GetPos(o)); }

// --- Timers ---
inline void Arm(BarrageObj* o, int slot, int ms, int times = 1) { o->SetTimer(slot, ms, times, false); }
inline void Stop(BarrageObj* o, int slot) { o->DelTimer(slot); }
inline void Die(BarrageObj* o) { SetSelfMurder(o, false); }  // slots due in this frame are still served
inline void Vanish(BarrageObj* o) { SetSelfMurder(o, true); }

// --- Variables; all are 0 at first ---
inline int& IntVar(BarrageObj* o, int i) { return o->Vars().m_nCtrlVar[i]; }
inline float& FloatVar(BarrageObj* o, int i) { return o->Vars().m_fCtrlVar[i]; }
int Count(BarrageObj* o, int var, int by = 1);   // steps the variable and answers its old value
int Cycle(BarrageObj* o, int var, int length);   // 0, 1, ... length - 1, and over again
bool Last(BarrageObj* o, int var, int firings);  // counts this firing: is it the last of so many?

// --- Points, kept as whole numbers ---
void Keep(BarrageObj* o, int var, BS_Vec2 point);  // in int variables var and var + 1
BS_Vec2 Kept(BarrageObj* o, int var);
ExtraParam PointBlock(BS_Vec2 point);  // a fresh parameter block with the point, for the shots to read
BS_Vec2 GivenPoint(BarrageObj* o, int slot = 1);  // a point of the block that the object was started with

// --- The dice, and the designers' skill editor ---
inline int Rand(int n) { return int(RandValue(unsigned(n))); }  // 0 to n - 1, from the battle's one stream
float Tuned(const char* key, float builtIn);
float Tuned(const char* name, int pattern, float builtIn);  // key base_<name>_<pattern>

// --- The object's own motion ---
inline void Go(BarrageObj* o, float speed) { SetSpeed(o, speed, Heading(o)); }  // on, at another speed
void Orbit(BarrageObj* o, BS_Vec2 centre, float degreesPerSecond, BS_Vec2 drift = {});
void LeaveOrbit(BarrageObj* o);               // along the tangent
void LeaveOrbit(BarrageObj* o, float speed);  // likewise, at another speed
inline void Spin(BarrageObj* o, float radPerSecond) { StartAutoRotation(o, radPerSecond, ~0u); }  // for good
void HoldSprite(BarrageObj* o, float radians = kPi);  // its sprite no longer follows its course

// What an object fires in one firing of a slot: one pattern, with one child of the object's specification,
// from where the object stands. All can be changed between shots. Each shot is queued at once.
class Shots {
 public:
  static constexpr int kShootersRow = -1;  // the attribute row that the firing object has itself
  Shots(BarrageObj* o, int pattern, int child = 0, int row = kShootersRow);

  Shots& Of(int pattern) { return m_nPattern = pattern, *this; }
  Shots& Child(int child) { return Spec(getChild(m_poObj->m_strSpec, child)); }
  Shots& Spec(std::string spec) { return m_strSpec = std::move(spec), *this; }
  Shots& From(BS_Vec2 point) { return m_oFrom = point, *this; }  // offsets count from here
  Shots& With(const ExtraParam& block) { return m_oBlock = block, *this; }
  Shots& Acc(BS_Vec2 acc) { return sub.Speed_acc = acc, *this; }
  Shots& Acc(float acc, float deg) { return Acc(Polar(acc, deg)); }

  Shots& Fire(float speed, float deg, BS_Vec2 offset = {}) { return Fire(Polar(speed, deg), offset); }
  Shots& Fire(BS_Vec2 velocity, BS_Vec2 offset = {});
  Shots& FireY(float speed, BS_Vec2 offset = {});            // x stays as the row has it
  Shots& Pair(float speed, float deg, BS_Vec2 offset = {});  // the shot, then its mirror image
  Shots& Twins(float speed, float deg, BS_Vec2 offset);      // side by side, both at this heading
  Shots& PairY(float speed, BS_Vec2 offset);
  Shots& Fan(int n, float speed, float first, float step, BS_Vec2 offset = {});
  Shots& Ring(int n, float speed, float first = 0, BS_Vec2 offset = {});
  Shots& FireAsIs(BS_Vec2 offset = {}) { return Queue(offset, sub); }  // at the row's velocity
  Shots& Launch(BS_Vec2 offset = {});  // as its own row has it: nothing here but the block matters
  Shots& LaunchRing(int n, float radius, float first = 0, BS_Vec2 offset = {});

  ObjSubAttr sub;  // the motion values that the shots start with; a shot changes only the velocity

 private:
  Shots& Queue(BS_Vec2 offset, const ObjSubAttr& attr);
  BarrageObj* m_poObj;
  int m_nPattern;
  BS_Vec2 m_oFrom;
  std::string m_strSpec;
  ExtraParam m_oBlock;
};
