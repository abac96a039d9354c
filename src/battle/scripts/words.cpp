/*
 * Helpers for bullet patterns: counters and points in the object's variables, tuning values,
 * orbits, and the Shots builder. Shots copies the shooter's position and reads an attribute row
 * when it is made. Its firing methods then change the velocity in sub and pass through Queue,
 * which hands each shot to CallSolution at once, so settings such as Acc or From must come before
 * the shots they are meant for.
 */
#include "battle/scripts/words.h"

#include "battle/barrage/port.h"

BS_Vec2 PolarFromRight(float length, float deg) {
  const float radians = deg * kPi / 180;
  return {length * Cosine(radians), length * Sine(radians)};
}

int Count(BarrageObj* o, int var, int by) {
  int& value = IntVar(o, var);
  const int old = value;
  value += by;
  return old;
}
int Cycle(BarrageObj* o, int var, int length) {
  const int n = Count(o, var);
  // With length 3 the answers are 0, 1, 2: the variable is reset in the call that answers 2, so
  // the next gives 0 again.
  if (n >= length - 1) IntVar(o, var) = 0;
  return n;
}
// With firings 3 the old values are 0, 1, 2, so the third call is true. Nothing resets the
// counter, so later calls are true as well.
bool Last(BarrageObj* o, int var, int firings) { return Count(o, var) >= firings - 1; }

void Keep(BarrageObj* o, int var, BS_Vec2 point) {
  IntVar(o, var) = ToInt(point.x);
  IntVar(o, var + 1) = ToInt(point.y);
}
BS_Vec2 Kept(BarrageObj* o, int var) { return {float(IntVar(o, var)), float(IntVar(o, var + 1))}; }
ExtraParam PointBlock(BS_Vec2 point) {
  ExtraParam block;
  // Slots 1 and 2 are where GivenPoint looks by default.
  block.SetInt(1, ToInt(point.x)).SetInt(2, ToInt(point.y));
  return block;
}
BS_Vec2 GivenPoint(BarrageObj* o, int slot) {
  return {float(GetIntParam(o, slot)), float(GetIntParam(o, slot + 1))};
}

float Tuned(const char* key, float builtIn) {
  float value = builtIn;
  return Battle().IsSkillEditorOpen() && Battle().GetArgValueByName(key, value) ? value : builtIn;
}
float Tuned(const char* name, int pattern, float builtIn) {
  // Returns before the key is built, so play costs no string work.
  if (!Battle().IsSkillEditorOpen()) return builtIn;
  return Tuned(("base_" + std::string(name) + "_" + std::to_string(pattern)).c_str(), builtIn);
}

void Orbit(BarrageObj* o, BS_Vec2 centre, float degreesPerSecond, BS_Vec2 drift) {
  SetCtDelta(o, centre);
  SetCtSpeed(o, drift);
  SetAngleSpeed(o, degreesPerSecond);
  SetActionType(o, 1);
}
void LeaveOrbit(BarrageObj* o) {
  // The velocity is read while the object still orbits and set again after the mode has changed,
  // so it flies off the way it was going.
  const BS_Vec2 tangent = GetSpeed(o);
  SetActionType(o, 0);
  SetSpeed(o, tangent);
}
void LeaveOrbit(BarrageObj* o, float speed) {
  const float heading = Heading(o);
  SetActionType(o, 0);
  SetSpeed(o, speed, heading);
}
void HoldSprite(BarrageObj* o, float radians) {
  EnableAutoAngle(o, false);
  SetAngle(o, radians);
}

Shots::Shots(BarrageObj* o, int pattern, int child, int row)
    : m_poObj(o), m_nPattern(pattern), m_oFrom(GetPos(o)), m_strSpec(getChild(o->m_strSpec, child)) {
  GetSubAttr(unsigned(row == kShootersRow ? o->m_nAttrRow : row), sub);
}

Shots& Shots::Queue(BS_Vec2 offset, const ObjSubAttr& attr) {
  CallSolution(m_nPattern, m_oFrom + offset, m_strSpec, m_poObj->m_nOwner, attr, m_oBlock);
  return *this;
}
Shots& Shots::Launch(BS_Vec2 offset) { return Queue(offset, {}); }
Shots& Shots::Fire(BS_Vec2 velocity, BS_Vec2 offset) {
  // The velocity stays in sub: a later FireY keeps this x, and FireAsIs repeats the whole
  // velocity.
  sub.Speed = velocity;
  return Queue(offset, sub);
}
Shots& Shots::FireY(float speed, BS_Vec2 offset) {
  sub.Speed.y = speed;
  return Queue(offset, sub);
}
Shots& Shots::Pair(float speed, float deg, BS_Vec2 offset) {
  return Fire(speed, deg, offset).Fire(speed, -deg, {-offset.x, offset.y});
}
Shots& Shots::Twins(float speed, float deg, BS_Vec2 offset) {
  return Fire(speed, deg, offset).Fire(speed, deg, {-offset.x, offset.y});
}
Shots& Shots::PairY(float speed, BS_Vec2 offset) {
  return FireY(speed, offset).FireY(speed, {-offset.x, offset.y});
}
Shots& Shots::Fan(int n, float speed, float first, float step, BS_Vec2 offset) {
  for (int i = 0; i < n; ++i) Fire(speed, first + step * float(i), offset);
  return *this;
}
Shots& Shots::Ring(int n, float speed, float first, BS_Vec2 offset) {
  // Ring(4, speed, 45) fires at 45, 135, 225 and 315 degrees. With n = 0 the loop in Fan doesn't
  // run.
  return Fan(n, speed, first, 360 / float(n), offset);
}
Shots& Shots::LaunchRing(int n, float radius, float first, BS_Vec2 offset) {
  for (int i = 0; i < n; ++i) Launch(offset + Polar(radius, first + 360 * float(i) / float(n)));
  return *this;
}
