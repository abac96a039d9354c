/*
 * Steers battle objects along legs, routes, chases, homing paths, turns and standby moves, and
 * runs their fades. A start function stores its plan in the object's BarrageSteering; frame timers
 * that come back through onTimer, or step functions called from the object's update, then carry it
 * on. Nearly all of them set speed and acceleration and leave the moving to the frame step. They
 * share that one velocity, so programs that run together overwrite each other. Polar motion places
 * the object by itself, which is why legs, chases, homing and turns stop it.
 */
#include "battle/barrage/steering.h"

#include <algorithm>

#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"
#include "battle/barrage/plus.h"

namespace {
enum FrameTimer : int { kLeg, kChase, kMissile, kFade };

// Start delays are milliseconds by name only; scripts are tuned to 300 being 5 ticks.
int DelayTicks(float delay) { return ToInt(delay) / int(kFrequency); }

// Takes the field itself and leaves -1 in it, so stopping twice is harmless.
void StopTimer(int& id) {
  if (id != -1) BSTimerSchedule::Instance()->unregisterTimer(id);
  id = -1;
}

float Length(BS_Vec2 v) { return v == BS_Vec2{} ? 0 : ApproxLength(v); }
// The direction must not be zero, as it is divided by its own length. A length of 0 gives the zero
// vector.
BS_Vec2 Toward(BS_Vec2 d, float length) { return d * length / ApproxLength(d); }
}  // namespace

// The kind is the one that was given to StartFrameTimer, and picks the program to carry on.
void BarrageObj::onTimer(int kind, void*) {
  switch (kind) {
    case kLeg: return StartLeg();
    case kChase: return StepChase();
    case kMissile: return StepMissile();
    case kFade: return StepFade();
  }
}

// --- Legs ---

void BarrageObj::AimAt(BS_Vec2 target, float delay, BarragePathType type) {
  BarrageSteering& s = Steering();
  // There is one target for each object: a second call before the first leg starts makes both
  // pending legs head for the newer target.
  s.m_oAimTarget = target;
  s.m_nPathType = type;
  s.m_nMoveTimer = StartFrameTimer(kLeg, DelayTicks(delay), false);
}

void BarrageObj::StopAiming() {
  if (!m_poSteering) return;
  // A pending leg and the hero chase go together, as both set the velocity. Missile homing has its
  // own timer and isn't touched.
  StopTimer(m_poSteering->m_nMoveTimer);
  StopTimer(m_poSteering->m_nChaseTimer);
  m_poSteering->m_bChasing = false;
}

// A straight leg passes its target and flies on.
void BarrageObj::StartLeg() {
  BarrageSteering& s = Steering();
  s.m_nMoveTimer = -1;  // another leg may be pending: it starts all the same
  StopAiming();
  StopPolar();
  const BS_Vec2 way = s.m_oAimTarget - m_oAttr.Position;
  // Speed and acceleration turn but keep their lengths: a speed of (0, 200) with the target
  // straight to the right becomes (200, 0).
  m_oAttr.Speed_acc = Toward(way, Length(m_oAttr.Speed_acc));
  m_oAttr.Speed = Toward(way, Length(m_oAttr.Speed));
  if (s.m_nPathType != BarragePathType::Straight) StartCurve(way);
}

void BarrageObj::StartCurve(BS_Vec2 way) {
  // How far the two inner control points lie beside the straight way. Equal signs bend the path to
  // one side, opposite signs make an S.
  static constexpr float sides[][2] = {{150, 150}, {-150, -150}, {150, -150}, {-150, 150}};
  BarrageSteering& s = Steering();
  const int type = int(s.m_nPathType) - 1;
  if (type < 0 || type > 3) return;
  const float length = ApproxLength(way), steep = ArcCosine(way.x / length);
  // The arc cosine covers just the upper half turn, so a way that leads down is taken from the
  // full turn: (0, -300) gives a quarter turn, then three quarters.
  const float angle = way.y < 0 ? kTwoPi - steep : steep;
  const BS_Vec2 from = m_oAttr.Position;
  s.m_oCurve[0] = from;
  // For a way of (300, 0) and the first curved type, the inner points lie at (100, 150) and (200,
  // 150) from the start.
  s.m_oCurve[1] = from + Rotated({length / 3, sides[type][0]}, angle);
  s.m_oCurve[2] = from + Rotated({2 * length / 3, sides[type][1]}, angle);
  s.m_oCurve[3] = s.m_oAimTarget;
  // Progress is measured against the straight distance, not the longer arc. At a steady speed of
  // 300, a curved leg over 300 takes one second, like a straight one.
  s.m_fCurveLength = length;
  s.m_fCurveTravelled = 0;
  s.m_oCurveVelocity = m_oAttr.Speed;  // for a leg that ends within its first frame
  m_bCurveMode = true;
}

// --- Way points ---

void BarrageObj::StartRouting(int n, const BS_Vec2* points, const BarragePathType* types, bool loop) {
  BarrageSteering& s = Steering();
  // Points beyond the tenth are dropped, as the steering has room for ten. With none, the present
  // route stays as it is.
  n = std::min(n, int(std::size(s.m_oRoutePoints)));
  if (n < 1) return;
  std::copy_n(points, n, s.m_oRoutePoints);
  std::copy_n(types, n, s.m_nRouteTypes);
  s.m_nRouteCount = n;
  s.m_nRouteIndex = 0;
  s.m_bRouteLoop = loop;
  // Reaching this point calls DisEvt_cb_routing, which arms the next point and aims at it.
  SetRouteEvt(points[0]);
  AimAt(points[0], 0, types[0]);
}

void BarrageObj::BreakRouting() {
  // The armed event is the sign of a running route. Breaking it doesn't halt the object, which
  // keeps its velocity.
  if (!HasRouteEvt()) return;
  DelRouteEvt();
  StopPolar();
  Steering().m_bAutoRouting = false;
}

void BarrageObj::DisEvt_cb_routing() {
  BarrageSteering& s = Steering();
  if (++s.m_nRouteIndex == s.m_nRouteCount) {
    if (s.m_bAutoRouting) {
      doPrepareAutoRoutingData(s.m_oAutoRouteMin, s.m_oAutoRouteMax);
      // Preparing the new points has cleared this flag through BreakRouting and set the index back
      // to 0. Without setting it again, the random route would end after these ten points.
      s.m_bAutoRouting = true;
    } else if (s.m_bRouteLoop) {
      s.m_nRouteIndex = 0;
    } else {
      return DelRouteEvt();
    }
  }
  SetRouteEvt(s.m_oRoutePoints[s.m_nRouteIndex]);
  // During a pause the aim is left to StepAutoRoutePause.
  if (!s.m_bAutoRouting || !PauseAutoRoute())
    AimAt(s.m_oRoutePoints[s.m_nRouteIndex], 0, s.m_nRouteTypes[s.m_nRouteIndex]);
}

// Between two random legs the object almost stands. Answers false when there is no pause.
bool BarrageObj::PauseAutoRoute() {
  BarrageSteering& s = Steering();
  const unsigned quarter = s.m_nAutoRouteTime / 4;
  // A time of 1000 gives a quarter of 250 and a pause from 750 to 1249. A time below 4 gives no
  // pause, and the test keeps the remainder from dividing by zero.
  const unsigned pause = quarter ? unsigned(LooseRand()) % (2 * quarter) + 3 * quarter : 0;
  // Told before the test below, so the callback also hears of a pause of 0.
  if (s.m_fnAutoRouteCallback) s.m_fnAutoRouteCallback(this, pause);
  s.m_nAutoRouteFrames = FramesSingle(pause);
  if (s.m_nAutoRouteFrames == 0) return false;
  // A speed of 1 rather than 0, so that the heading can still be read from the velocity when the
  // pause ends.
  SetSpeed(1, ExactHeading(m_oAttr.Speed));
  return true;
}

void BarrageObj::StepAutoRoutePause() {
  BarrageSteering& s = *m_poSteering.get();
  // 0 frames means that no pause is running; the work below is done once, in the frame that counts
  // down to 0.
  if (!s.m_bAutoRouting || s.m_nAutoRouteFrames == 0 || --s.m_nAutoRouteFrames != 0) return;
  // Before AimAt, because a leg keeps the length of the speed that it finds.
  SetSpeed(s.m_nAutoRouteSpeed, ExactHeading(m_oAttr.Speed));
  AimAt(s.m_oRoutePoints[s.m_nRouteIndex], 0, s.m_nRouteTypes[s.m_nRouteIndex]);
}

void BarrageObj::StartAutoRouting(BS_Vec2 min, BS_Vec2 max, unsigned timeMs, unsigned short speed,
                                  void (*callback)(BarrageObj*, unsigned pauseMs)) {
  BarrageSteering& s = Steering();
  s.m_oAutoRouteMin = min;
  s.m_oAutoRouteMax = max;
  s.m_nAutoRouteTime = timeMs;
  s.m_nAutoRouteSpeed = speed;
  s.m_fnAutoRouteCallback = callback;
  // Drops a pause left over from an earlier random route.
  s.m_nAutoRouteFrames = 0;
  SetSpeed(speed, ExactHeading(m_oAttr.Speed));
  doPrepareAutoRoutingData(min, max);
  s.m_bAutoRouting = true;  // last: preparing ends the route before
}

static float RandomBetween(float min, float max) {
  // Bounds of 100 and 300 give 100 plus a remainder below 200. An empty range answers min and
  // avoids a remainder by zero.
  const int range = ToInt(max - min);
  return float(ToInt(min + float(range > 0 ? LooseRand() % range : 0) + 0.5f));
}

// A coordinate too near to the one before is mirrored, so that no leg is short.
static float KeepApart(float at, float before, float min, float max) {
  // Between 0 and 300, a 40 that follows 60 is closer than 100 and becomes 260.
  return std::fabs(at - before) < (max - min) / 3 ? float(ToInt(min + (max - at))) : at;
}

void BarrageObj::doPrepareAutoRoutingData(BS_Vec2 min, BS_Vec2 max) {
  BreakRouting();
  BS_Vec2 points[10];
  for (int i = 0; i < 10; ++i) {
    const float x = RandomBetween(min.x, max.x), y = RandomBetween(min.y, max.y);
    points[i] = {x, y};
    if (i == 0) continue;
    // Compared with the finished point before, which may itself have been mirrored.
    points[i].x = KeepApart(x, points[i - 1].x, min.x, max.x);
    points[i].y = KeepApart(y, points[i - 1].y, min.y, max.y);
  }
  static constexpr BarragePathType straight[10] = {};
  // Not looped: when the tenth point is reached, a random route draws ten new ones.
  StartRouting(10, points, straight, false);
}

// --- Hero chase ---

void BarrageObj::ChaseHero(float intervalMs, float durationMs, float delay) {
  BarrageSteering& s = Steering();
  StopTimer(s.m_nChaseTimer);
  // A single shot that serves as the start delay; StepChase replaces it with the repeating timer.
  s.m_nChaseTimer = StartFrameTimer(kChase, DelayTicks(delay), false);
  s.m_fChaseInterval = intervalMs;
  s.m_fChaseDuration = durationMs;
  s.m_bChasing = false;
}

// A stopped object chases at the speed of its last chase.
static void KeepLength(float& length, BS_Vec2 v) {
  if (v != BS_Vec2{}) length = ApproxLength(v);
}

void BarrageObj::StepChase() {
  BarrageSteering& s = Steering();
  if (!s.m_bChasing) {
    StopTimer(s.m_nChaseTimer);
    s.m_nChaseTimer = StartFrameTimer(kChase, FramesSingle(ToInt(s.m_fChaseInterval)), true);
    // The number of corrections: 1000 ms at intervals of 250 ms gives 4.
    s.m_nChaseCount = ToInt(s.m_fChaseDuration / s.m_fChaseInterval + 0.5f);
    s.m_bChasing = true;
  } else {
    // The hero's position is read anew at this step; until the next one the object isn't steered
    // toward him.
    const BS_Vec2 way = GetHeroPosition() - m_oAttr.Position;
    m_oAttr.Speed = Toward(way, s.Speed_len);
    m_oAttr.Speed_acc = Toward(way, s.Speed_acc_len);
    StopPolar();
    if (--s.m_nChaseCount < 1) {
      StopTimer(s.m_nChaseTimer);
      s.m_bChasing = false;
    }
  }
  // Also reached by the first call, which steers nothing but records the lengths that later steps
  // restore.
  KeepLength(s.Speed_len, m_oAttr.Speed);
  KeepLength(s.Speed_acc_len, m_oAttr.Speed_acc);
}

// --- Missile homing ---

void BarrageObj::ChaseForMissile(BS_Vec2 target, float durationMs, float delay, float turn) {
  // Homing divides by the speed's length, so an object at rest gets none.
  if (ApproxLength(m_oAttr.Speed) < 1e-7f) return;
  BarrageSteering& s = Steering();
  StopTimer(s.m_nMissileTimer);
  s.m_nMissileTimer = StartFrameTimer(kMissile, DelayTicks(delay), false);
  s.m_fMissileDuration = durationMs;
  s.m_fMissileTurn = turn;
  // The target is fixed here and doesn't follow anything that moves.
  s.m_nMissileTargetX = ToInt(target.x);
  s.m_nMissileTargetY = ToInt(target.y);
  // The milliseconds of one frame, which is how often homing steers.
  s.m_fMissileInterval = 1000 / kFrequency;
  s.m_fMissileAcc = Length(m_oAttr.Speed_acc);
  s.m_bMissileOn = s.m_bMissileAligned = false;
}

void BarrageObj::StepMissile() {
  BarrageSteering& s = Steering();
  if (!s.m_bMissileOn) {
    StopTimer(s.m_nMissileTimer);
    s.m_nMissileTimer = StartFrameTimer(kMissile, 0, true);
    s.m_nMissileCount = ToInt(s.m_fMissileDuration / s.m_fMissileInterval + 0.5f);
    s.m_bMissileOn = true;
    return;
  }
  const BS_Vec2 target{float(s.m_nMissileTargetX), float(s.m_nMissileTargetY)};
  // Ends when the steps are used up or the target is nearer than 20. This last step still steers
  // below, and the acceleration it sets stays on the object.
  if (s.m_nMissileCount < 1 || CalcDistance(target) < 20) {
    StopTimer(s.m_nMissileTimer);
    s.m_bMissileOn = false;
  }
  StopPolar();
  --s.m_nMissileCount;
  SteerMissile(target - m_oAttr.Position);
}

// The unit vector square to a velocity, on the side of a direction.
static BS_Vec2 SideToward(BS_Vec2 speed, BS_Vec2 way) {
  const float steep = ArcCosine(speed.x / ApproxLength(speed));
  float side = speed.y < 0 ? kTwoPi - steep : steep;
  // The sign of the cross product tells the side: for a speed of (1, 0) and a way of (0, 1) it is
  // 1, which adds a quarter turn and answers (0, 1).
  side += speed.x * way.y - speed.y * way.x > 0 ? kHalfPi : -kHalfPi;
  return Toward({Cosine(side), Sine(side)}, 1);
}

void BarrageObj::SteerMissile(BS_Vec2 way) {
  constexpr double kNear = 0.3490658336215549;  // 20 degrees
  BarrageSteering& s = Steering();
  const BS_Vec2 speed = m_oAttr.Speed;
  const float cosine = (speed.x * way.x + speed.y * way.y) / (ApproxLength(speed) * ApproxLength(way));
  // After the first correction, a missile that points within 20 degrees of its target keeps the
  // acceleration it has.
  if (s.m_bMissileAligned && ArcCosine(cosine) <= kNear) return;
  s.m_bMissileAligned = true;
  // The sideways part turns the missile and the forward part keeps its own acceleration: a turn of
  // 2 pulls sideways with 100.
  m_oAttr.Speed_acc = SideToward(speed, way) * (s.m_fMissileTurn * 50) + Toward(speed, s.m_fMissileAcc);
}

// --- Fade ---

void BarrageObj::ChangeTransparency(float from, float to, float ms, int count) {
  BarrageSteering& s = Steering();
  if (s.m_nFadeTimer != -1) BSTimerSchedule::Instance()->withdrawTimer(s.m_nFadeTimer);  // of this frame
  StopTimer(s.m_nFadeTimer);
  s.m_nFadeTimer = StartFrameTimer(kFade, FramesSingle(ToInt(ms)), true);
  // Counts the fades, one for each ms: 3 goes to the second value, back, and to it again. A count
  // that starts at 0 is already past the test in StepFade, so the fading goes on.
  s.m_nFadeCount = count;
  m_oAttr.Alpha = from;
  const double frame = 1.0 / kFrequency;
  // The change for one frame: from 0 to 1 in 500 ms is a thirtieth at 60 frames a second. A time
  // shorter than a frame counts as one frame, which also rules out dividing by zero.
  m_fFadeStep = float((to - from) / std::max<double>(ms, frame * 1000) * frame * 1000);
}

void BarrageObj::StepFade() {
  BarrageSteering& s = Steering();
  m_fFadeStep = -m_fFadeStep;
  if (--s.m_nFadeCount != 0) return;
  StopTimer(s.m_nFadeTimer);
  m_fFadeStep = 0;
}

// --- Turn toward a direction ---

void BarrageObj::ChangeOrientation(BS_Vec2 dir, int ms) {
  constexpr float kFourPiSquared = 39.478413f;
  BarrageSteering& s = Steering();
  const BS_Vec2 speed = m_oAttr.Speed;
  const float length = ApproxLength(dir), dot = dir.x * speed.x + dir.y * speed.y;
  s.m_oTurnDir = dir / length;
  // Remembered because the sideways pull would lengthen the velocity; StepTurn puts this length
  // back.
  s.m_fTurnSpeed = ApproxLength(speed);
  const float span = float(ms) / 1000 * ArcCosine(dot / length / s.m_fTurnSpeed);
  // No time, or a direction already met, makes the span 0 and gives no pull instead of dividing by
  // it.
  s.m_fTurnAcc = span > 0 ? s.m_fTurnSpeed * kFourPiSquared / span : 0;
  s.m_nTurnEnd = ToInt(float(ms) + BarrageMgr::Instance()->GetClock());
  StopPolar();
  m_oAttr.Speed_acc = {};
  m_bTurning = true;
}

void BarrageObj::StepTurn() {
  const BarrageSteering& s = Steering();
  const BS_Vec2 speed = m_oAttr.Speed, u = Toward(speed, 1), off = u - s.m_oTurnDir;
  // The turn ends when the direction is met or when its time is over, even if it isn't met by
  // then.
  if ((std::fabs(off.x) < 1e-7f && std::fabs(off.y) < 1e-7f) ||
      BarrageMgr::Instance()->GetClock() > float(s.m_nTurnEnd)) {
    m_bTurning = false;
    m_oAttr.Speed_acc = {};
    return;
  }
  m_oAttr.Speed = u * s.m_fTurnSpeed;
  // Set after this frame's move, so it bends the velocity from the next frame on.
  m_oAttr.Speed_acc = SideToward(speed, s.m_oTurnDir) * s.m_fTurnAcc;
}

// --- Standby: speed up, brake past the point, come back ---

void BarrageObj::ShiftToStandby(BS_Vec2 target, unsigned ms, unsigned short overshoot) {
  constexpr unsigned kLeast = 34;  // two frames; in less the first step would leave the field
  BarrageSteering& s = Steering();
  const BS_Vec2 way = target - m_oAttr.Position;
  s.m_fStandbyDistance = ExactLength(way);
  if (s.m_fStandbyDistance < 10) return;
  s.m_nStandbyTime = std::max(ms, kLeast);
  s.m_nStandbyOvershoot = overshoot;
  const float time = float(s.m_nStandbyTime);
  // Speeding up for half the time and braking for the other half covers a quarter of acceleration
  // times time squared, and the time is in milliseconds. A distance of 280 with an overshoot of 20
  // in 1000 ms needs 1200: 150 are covered in either half, with a peak speed of 600.
  s.m_fStandbyAcc = (overshoot + s.m_fStandbyDistance) * 4000000 / time / time;
  s.m_fStandbyAngle = ExactHeading(way);
  s.m_nStandbyFrames = FramesSingle(s.m_nStandbyTime * 0.5);
  m_oAttr.Speed = {};
  SetSpeedAcc(s.m_fStandbyAcc, s.m_fStandbyAngle);
  m_nStandbyPhase = 1;
  if (auto* unit = dynamic_cast<BarrageObjPlus*>(this)) unit->m_nHoverPhase = 0;
}

void BarrageObj::StepStandby() {
  BarrageSteering& s = Steering();
  // A loop, so that a phase with no frames passes on to the next one within the same frame.
  while (m_nStandbyPhase != 0 && s.m_nStandbyFrames-- <= 1) {
    if (m_nStandbyPhase == 1) {
      SetSpeedAcc(s.m_fStandbyAcc, s.m_fStandbyAngle + 180);
      s.m_nStandbyFrames = FramesSingle(s.m_nStandbyTime * 0.5);
      m_nStandbyPhase = 2;
    } else if (m_nStandbyPhase == 2) {
      // At the far point the object rests for an instant, and the braking pull, left on, draws it
      // back. The root of twice the overshoot over the acceleration is the time for that: 20 at
      // 1200 takes about 0.18 seconds.
      const float seconds = 1 / InverseRoot(2 * s.m_nStandbyOvershoot / s.m_fStandbyAcc);
      s.m_nStandbyFrames = FramesSingle(seconds * 1000);
      m_nStandbyPhase = 3;
    } else {
      m_nStandbyPhase = 0;
      // The object stops where it is; it isn't set onto the target.
      m_oAttr.Speed = m_oAttr.Speed_acc = {};
    }
  }
}

// --- Movement algorithms ---

void BarrageObj::StartHarmonic(float amplitude, unsigned periodMs, unsigned char mode) {
  // The algorithms are updated after the object's own step, so what they set in a frame comes last
  // but for the standby move.
  Algorithms().m_oHarmonic.EnableWithParam(m_oAttr.Position, amplitude, periodMs, mode);
}
void BarrageObj::StartEnterBattleAsSin(float targetY, unsigned speed, unsigned char halfWaves) {
  Algorithms().m_oEnterAsSin.EnableWithParam(targetY, speed, halfWaves);
}
void BarrageObj::StartShiftMove(BS_Vec2 target, float speed) {
  Algorithms().m_oShiftMove.EnableWithParam(target, speed);
}
void BarrageObj::EnterBattleAsArc(float speed, unsigned turnY, unsigned char right) {
  // The turning height goes before the speed here, unlike in this function's own parameters.
  Algorithms().m_oEnterAsArc.EnableWithParam(turnY, speed, right);
}
void BarrageObj::EnterBattleAsCircle(BS_Vec2 centre, unsigned radius, float speed) {
  Algorithms().m_oEnterAsCircle.EnableWithParam(centre, radius, speed);
}
void BarrageObj::StartArmHero() { Algorithms().m_oArmHero.EnableWithParam(); }
void BarrageObj::LeaveBattle(BS_Vec2 target) { Algorithms().m_oLeaveBattle.EnableWithParam(target); }
void BarrageObj::StartAlgRouting(const std::vector<BS_Vec2>& points, unsigned char mode, unsigned holdMs,
                                 unsigned speed, void (*arrive)(BarrageObj*, unsigned)) {
  Algorithms().m_oRouting.EnableWithParam(points, mode, holdMs, speed, arrive);
}
void BarrageObj::SetAsTank(std::string gunBone, std::string baseBone) {
  Algorithms().m_oTank.EnableWithParam(std::move(gunBone), std::move(baseBone));
}
void BarrageObj::TankMove(BS_Vec2 target, int, unsigned speed, float finalAngle) {
  Algorithms().m_oTank.Move(target, 0, speed, finalAngle);
}

void BarrageObj::StopHarmonic() {
  // Stopping must work on an object that has no algorithms at all.
  if (m_poAlgorithms) m_poAlgorithms->m_oHarmonic.Disable();
}
void BarrageObj::StopArmHero() {
  if (m_poAlgorithms) m_poAlgorithms->m_oArmHero.Disable();
}
void BarrageObj::StopAlgRouting() {
  if (!m_poAlgorithms) return;
  m_poAlgorithms->m_oRouting.Disable();
  m_poAlgorithms->m_oRouting.MyDisable();
}
