/*
 * Moves and turns barrage objects frame by frame: sway, entries into the battle, patrol, leaving,
 * and aiming at the hero. EnableWithParam stores the parameters and prepares the object, then
 * Update advances it, mostly by setting speed, angle or position in the object's shared
 * attributes. Some algorithms disable themselves at the end, others run until they are stopped.
 * BarrageAlgorithms drives nine of them together; the turret's aiming isn't among these. Patrol
 * moves nothing itself but starts shift moves, standby moves and sway on the object.
 */
#include "battle/barrage/algorithms.h"

#include <algorithm>
#include <array>

#include "battle/barrage/battle_ops.h"
#include "battle/barrage/object_ops.h"

namespace {
// Updates run in this order, so where two algorithms write the same attribute, the later one wins.
std::array<BarrageAlgorithm*, 9> All(BarrageAlgorithms& a) {
  return {&a.m_oHarmonic, &a.m_oEnterAsSin,  &a.m_oShiftMove, &a.m_oEnterAsArc, &a.m_oEnterAsCircle,
          &a.m_oArmHero,  &a.m_oLeaveBattle, &a.m_oRouting,   &a.m_oTank};
}

void Rest(BarrageObj* o) { o->m_oAttr.Speed = o->m_oAttr.Speed_acc = {}; }

void StartCircling(BarrageObj* o, BS_Vec2 centre, float degreesPerSecond) {
  o->m_oAttr.Ct_delta = centre;
  o->m_oAttr.Delta_r = 0;
  o->m_oAttr.Omega = degreesPerSecond;
  o->StartPolar();
}

float Radians(float degrees) { return degrees * kPi / 180; }
float Degrees(float radians) { return radians * 180 / kPi; }
}  // namespace

void BarrageAlgorithms::Init(BarrageObj* obj) {
  for (BarrageAlgorithm* algorithm : All(*this)) algorithm->Init(obj);
}
void BarrageAlgorithms::Update() {
  for (BarrageAlgorithm* algorithm : All(*this))
    if (!algorithm->IsOver()) algorithm->Update();
}
void BarrageAlgorithms::Disable() {
  for (BarrageAlgorithm* algorithm : All(*this)) algorithm->Disable();
}
// Only sway, shift move and the three entries count; patrol, aiming, leaving and tank driving may
// still be running.
bool BarrageAlgorithms::IsDone() const {
  return m_oHarmonic.IsOver() && m_oEnterAsSin.IsOver() && m_oEnterAsArc.IsOver() && m_oShiftMove.IsOver() &&
         m_oEnterAsCircle.IsOver();
}

// --- Sway ---

void BarrageAlgHarmonic::EnableWithParam(BS_Vec2 centre, float amplitude, unsigned periodMs,
                                         unsigned char mode) {
  m_bEnabled = true;
  m_fAmplitude = amplitude;
  m_oCentre = centre;
  m_nMode = mode;
  m_nFrame = 0;
  // The phase gained per frame, in radians: 6280 is about 2000 pi, so a period of 3000 ms gives
  // some 2.09 a second.
  m_fPhaseStep = float(6280.0 / periodMs / kFrequency);
  const unsigned slower = RandValue(100), signs = RandValue(100);
  m_fRandomFactor = float(slower) / 100;
  // One draw sets both signs: 0 to 24 leaves both positive, 25 to 49 turns x, 50 to 74 turns y,
  // and 75 to 99 turns both.
  m_nSignX = signs / 25 % 2 ? -1 : 1;
  m_nSignY = signs < 50 ? 1 : -1;
  Rest(m_poObj);
}

void BarrageAlgHarmonic::Update() {
  const float frame = float(m_nFrame++);
  BS_Vec2 at = m_oCentre;
  // Mode 1 sways in x only, mode 2 in y only, and others in both, with y at least 1.5 times
  // slower. The position is worked out from the centre each time, so no error adds up.
  if (m_nMode != 2) at.x += m_fAmplitude * Sine(m_fPhaseStep * frame * float(m_nSignX));
  if (m_nMode == 2)
    at.y += m_fAmplitude * Sine(m_fPhaseStep * frame * float(m_nSignY));
  else if (m_nMode != 1)
    at.y = float(m_fAmplitude * Sine(m_fPhaseStep / (m_fRandomFactor + 1.5) * frame * m_nSignY) + at.y);
  m_poObj->m_oAttr.Position = at;
}

// --- Entry along a sine ---

void BarrageAlgEnterBattleAsSin::EnableWithParam(float targetY, unsigned speed, unsigned char halfWaves) {
  m_fTargetY = targetY;
  m_nSpeed = speed;
  m_fStartX = m_poObj->m_oAttr.Position.x;
  m_fStartY = m_poObj->m_oAttr.Position.y;
  // The height to sink, divided by the number of full waves: from 800 to 400 with 2 half waves
  // gives one wave of 400.
  m_fWaveLength = (m_fStartY - targetY) / (float(halfWaves) * 0.5f);
  m_bEnabled = speed != 0 && m_fStartY != targetY;
  Rest(m_poObj);
}

void BarrageAlgEnterBattleAsSin::Update() {
  BS_Vec2& at = m_poObj->m_oAttr.Position;
  at.y -= float(m_nSpeed) / kFrequency;
  // Swings up to 100 to either side of the starting x, by the height already lost. Whole half
  // waves bring it back to about that x at the target.
  at.x = 100 * Sine((m_fStartY - at.y) * kTwoPi / m_fWaveLength) + m_fStartX;
  if (at.y <= m_fTargetY) Disable();
}

// --- Shift move ---

void BarrageAlgShiftMove::EnableWithParam(BS_Vec2 target, float speed) {
  BarrageObj* const o = m_poObj;
  const BS_Vec2 way = target - o->m_oAttr.Position, up{0, 1};
  m_oStart = o->m_oAttr.Position;
  m_oTarget = target;
  m_fSpeed = speed;
  m_fDistance = ExactLength(way);
  m_bPassed = false;
  o->m_bAutoAngle = false;
  // Less than a frame's way, or no speed, ends it where it stands; this also keeps zero out of the
  // divisions below.
  if (m_fDistance <= speed / kFrequency || speed <= 0) return Arrive();
  const BS_Vec2 dir = Normalised(way);
  // Speed falls evenly to 30 percent at the target, so the average is 0.65 of it. For 650 at speed
  // 100 that takes 10 seconds, with a braking of 7 per second.
  const float seconds = m_fDistance / (speed * 1.3f * 0.5f);
  m_oVelocity = dir * speed;
  m_oAcc = m_oVelocity * -0.7f / seconds;
  m_oFaceStart = up;
  // On the way down, up weighs twice as much. Straight down, an even mix would cancel out to zero,
  // while this one still leaves a third of up.
  m_oFaceMid = Normalised(dir.y < 0 ? dir / 3 + up * 2 / 3 : (dir + up) * 0.5f);
  o->m_oAttr.Speed = m_oVelocity;
  o->m_oAttr.Speed_acc = m_oAcc;
  o->m_oAttr.Angle = 0;
  m_bEnabled = true;
}

void BarrageAlgShiftMove::Arrive() {
  Rest(m_poObj);
  m_poObj->m_oAttr.Angle = 0;
  Disable();
}

// It passes the target by a few percent, brakes twice as hard and comes back. A short move turns back before
// it gets there, and ends then.
void BarrageAlgShiftMove::Update() {
  BarrageObj::ObjAttribute& a = m_poObj->m_oAttr;
  const float gone = ExactLength(a.Position - m_oStart);
  Face(gone);
  if (!m_bPassed && gone > m_fDistance) {
    m_bPassed = true;
    // In the example of 650 at speed 100 it passes with 30 left; braking at 14, it gets about 32
    // further before it turns back.
    a.Speed_acc = 2 * m_oAcc;
  } else if (m_bPassed ? gone <= m_fDistance : a.Speed.x * m_oVelocity.x + a.Speed.y * m_oVelocity.y < 0) {
    Arrive();
  }
}

// Leans toward the way in the first third and upright again in the last.
void BarrageAlgShiftMove::Face(float gone) {
  const float third = m_fDistance / 3;
  // The middle third keeps the last angle. For a way of 300, the lean is 0.5 at 50 and again at
  // 250; beyond the target it turns slightly negative.
  if (gone >= third && gone < 2 * third) return;
  const float lean = gone < third ? gone / third : 1 - (gone - 2 * third) / third;
  // Heading 180 points up, which is angle 0 for the object.
  m_poObj->m_oAttr.Angle = Radians(ExactHeading(m_oFaceStart * (1 - lean) + m_oFaceMid * lean) - 180);
}

// --- Entry along an arc ---

void BarrageAlgEnterBattleAsArc::EnableWithParam(unsigned turnY, float speed, unsigned char right) {
  BarrageObj* const o = m_poObj;
  const float climb = float(turnY) - o->m_oAttr.Position.y;
  m_nTurnY = turnY;
  m_fSpeed = speed;
  m_bRight = right;
  m_bArcing = false;
  m_nSettle = 0;
  m_fStartScale = 0.2f;
  o->StopPolar();
  o->m_bTurnSlow = false;
  Rest(o);
  m_bEnabled = climb > 0 && speed > 0;
  // If there is nothing to climb, the object must not stay small.
  SetScale(o, m_bEnabled ? m_fStartScale : 1);
  if (!m_bEnabled) return;
  constexpr double kLean = 0.20943952;  // 12 degrees
  // The sideways way of a climb 12 degrees off the vertical: 500 up gives about 106.
  m_fDrift = float(climb * Tangent(kLean));
  // 0.2079117 is the sine of 12 degrees, so drift divided by it is the length of the climb. The
  // scale thus reaches 1 at about the turning height.
  m_fScaleRate = (1 - m_fStartScale) / (m_fDrift / 0.2079117f / speed);
  // 180 is straight up, 12 degrees to one side or the other.
  o->SetSpeed(speed, right ? 192 : 168);
}

void BarrageAlgEnterBattleAsArc::Update() {
  // This must come before the arc's check: m_bArcing stays set while settling, and Settle would
  // start over each frame.
  if (m_nSettle > 0) {
    if (--m_nSettle > 0) return;
    m_poObj->m_oAttr.Speed = {};
    return Disable();
  }
  if (m_bArcing) {
    if (m_nPhaseFrames-- <= 0) Settle();
    return;
  }
  SetScale(m_poObj, std::min(GetScale(m_poObj) + m_fScaleRate / kFrequency, 1.0f));
  if (m_poObj->m_oAttr.Position.y >= float(m_nTurnY)) StartArc();
}

void BarrageAlgEnterBattleAsArc::StartArc() {
  // The circle's radius is half the drift and the speed along it stays the same: 200 on a radius
  // of 50 is 4 radians, or 229 degrees, a second, and half a turn takes 0.79 seconds.
  const float side = m_bRight ? 1 : -1, rate = Degrees(m_fSpeed) / m_fDrift * 2;
  StartCircling(m_poObj, {m_poObj->m_oAttr.Position.x - side * m_fDrift / 2, float(m_nTurnY)}, side * rate);
  m_nPhaseFrames = ToInt(180 / rate * kFrequency + 0.5f);
  m_bArcing = true;
}

void BarrageAlgEnterBattleAsArc::Settle() {
  m_nSettle = 3;
  m_poObj->StopPolar();
  m_poObj->m_oAttr.Speed = {0, -5};
  m_poObj->m_oAttr.Speed_acc = {};
  if (m_poObj->m_bAutoAngle) m_poObj->m_oAttr.Angle = 0;
}

// --- Entry round a circle ---

void BarrageAlgEnterBattleAsCircle::EnableWithParam(BS_Vec2 centre, unsigned radius, float speed) {
  BarrageObj* const o = m_poObj;
  m_oCentre = centre;
  m_nRadius = radius;
  m_fSpeed = speed;
  o->m_bTurnSlow = false;
  Rest(o);
  m_bEnabled = radius > 0 && speed > 0;
  if (!m_bEnabled) return;

  const BS_Vec2 at = o->m_oAttr.Position, way = centre - at, up{0, 1};
  m_nSide = at.x < centre.x ? -1 : 1;
  const float side = float(m_nSide), distance = ExactLength(way);
  // The angle between the line to the centre and the tangent to the circle: radius 100 at distance
  // 200 gives 30 degrees.
  const float alpha = float(ArcSine(float(radius) / distance));  // within the circle: a right angle
  const BS_Vec2 square = Rotated(way * side, kThreeHalfPi);
  const float beta = m_nSide > 0 ? SignedAngle(square, up) : SignedAngle(up, square);
  // The point where the tangent touches the circle. The object flies straight there, for distance
  // times the cosine of alpha: 173 in the example.
  m_oEntry = centre + float(radius) * Normalised(Rotated(way * side, kThreeHalfPi - alpha * side));
  m_fArc = float(alpha + beta + 4.712388753890991);
  m_nPhaseFrames = ToInt(distance * Cosine(alpha) / speed * kFrequency + 0.5f);
  m_nPhase = 1;
  o->SetSpeed(speed, ExactHeading(m_oEntry - at));
}

void BarrageAlgEnterBattleAsCircle::Update() {
  if (--m_nPhaseFrames > 0) return;
  const float radius = float(m_nRadius), side = float(m_nSide), rate = m_fSpeed / radius;
  // Phase 1 was the straight flight; then follow the large arc, the half circle, a short sinking
  // and the stop.
  switch (++m_nPhase) {
    case 2:
      StartCircling(m_poObj, m_oCentre, Degrees(rate * side));
      m_nPhaseFrames = ToInt(m_fArc / rate * kFrequency + 0.5f);
      break;
    case 3:  // half a turn on a circle of half the size
      // This circle reaches from the large one's side to its centre, so half a turn leads there.
      // Half the radius at twice the rate keeps the speed.
      StartCircling(m_poObj, {m_oCentre.x + side * radius * 0.5f - 0.5f, m_oCentre.y},
                    Degrees(2 * rate * side));
      m_nPhaseFrames = ToInt(kPi / (2 * rate) * kFrequency + 0.5f);
      break;
    case 4:
      m_poObj->StopPolar();
      m_poObj->m_oAttr.Speed = {0, -2};
      m_nPhaseFrames = 2;
      break;
    default: m_poObj->m_oAttr.Speed = {}; Disable();
  }
}

// --- Turning to the hero ---

void BarrageAlgArmHero::EnableWithParam() {
  BarrageAlgorithm::EnableWithParam();
  m_poObj->m_bAutoAngle = false;
}

void BarrageAlgArmHero::Update() {
  constexpr double kStep = 0.015;
  BarrageObj::ObjAttribute& a = m_poObj->m_oAttr;
  const float target = WrapTurn(Radians(ExactHeading(GetHeroPosition() - a.Position)));
  const float current = WrapTurn(a.Angle), gap = target - current;
  // Within one step of the target it holds still, as a further step could make it tremble.
  if (std::fabs(double(target) - current) <= kStep) return;
  // Takes the shorter way across zero: from 0.1 to 6.2 the gap is 6.1, more than half a turn, so
  // it turns backward.
  const bool forward = gap > 0 ? gap < kPi : -gap >= kPi;
  a.Angle = float(current + (forward ? kStep : -kStep));
}

// --- Leaving the battle: sinks, turning, waits, and is off ---

void BarrageAlgLeaveBattle::EnableWithParam(BS_Vec2 target) {
  BarrageObj::ObjAttribute& a = m_poObj->m_oAttr;
  m_bEnabled = true;
  m_oTarget = target;
  m_poObj->m_bAutoAngle = false;
  // Aims from 120 below the present place: sinking at 150 for 48 frames comes to that at 60 frames
  // a second.
  const float way = WrapTurn(Radians(ExactHeading(target - a.Position + BS_Vec2{0, 120})));
  m_nTurnFrames = 48;
  // A target to the left is reached by growing angles, others by falling ones; both lead toward
  // the same heading.
  m_fTurnStep = (target.x < a.Position.x ? way : way - kTwoPi) / float(m_nTurnFrames);
  a.Angle = 0;
  a.Speed = {0, -150};
  a.Speed_acc = {};
}

void BarrageAlgLeaveBattle::Update() {
  BarrageObj::ObjAttribute& a = m_poObj->m_oAttr;
  // 47 updates turn it, the 48th stops the sinking, and the 30th after that sends it off. Then
  // both counters are 0 and nothing more changes, though it stays enabled.
  if (m_nTurnFrames > 1) {
    --m_nTurnFrames;
    a.Angle += m_fTurnStep;
  } else if (m_nTurnFrames == 1) {
    m_nTurnFrames = 0;
    m_nWaitFrames = 30;
    a.Speed = {};
  } else if (m_nWaitFrames > 0 && --m_nWaitFrames == 0) {
    a.Speed = a.Speed_acc = Normalised(m_oTarget - a.Position) * 800;
  }
}

// --- Patrol ---

void BarrageAlgRouting::EnableWithParam(const std::vector<BS_Vec2>& points, unsigned char mode,
                                        unsigned holdMs, unsigned speed, Arrive arrive) {
  m_bEnabled = !points.empty();
  m_oVecPoints = points;
  m_nMode = mode;
  m_nHoldMs = holdMs;
  m_nSpeed = speed;
  m_fnArrive = arrive;
  m_nIndex = 0;
  m_bHolding = false;
  if (m_bEnabled) StartLeg();
}

void BarrageAlgRouting::StartLeg() {
  const BS_Vec2 point = m_oVecPoints[size_t(m_nIndex)];
  const float speed = float(m_nSpeed);
  // Modes other than 0 and 1 start no move and never count as arrived. Standby takes its time in
  // milliseconds: 300 at speed 150 gives 2000.
  if (m_nMode == 1) m_poObj->StartShiftMove(point, speed);
  if (m_nMode == 0)
    m_poObj->ShiftToStandby(
        point, unsigned(ToInt(ExactLength(m_poObj->m_oAttr.Position - point) / speed * 1000)), 30);
}

bool BarrageAlgRouting::HasArrived() const {
  return m_nMode == 1 ? m_poObj->BattleAlgIsDone() : m_nMode == 0 && m_poObj->m_nStandbyPhase == 0;
}

void BarrageAlgRouting::Update() {
  if (!m_bHolding) {
    if (!HasArrived()) return;
    m_bHolding = true;
    m_poObj->StartHarmonic(20, 3000, 3);
    m_nHoldFrames = FramesSingle(m_nHoldMs);
    if (m_fnArrive) m_fnArrive(m_poObj, m_nHoldMs);
    if (!m_bHolding || !m_bEnabled) return;  // it may have started or stopped a route
  }
  if (--m_nHoldFrames > 0) return;
  m_bHolding = false;
  // Sway sets the position outright around its centre, so it has to end before the next leg.
  m_poObj->StopHarmonic();
  // After the last point comes the first again; the route doesn't end by itself.
  m_nIndex = (m_nIndex + 1) % int(m_oVecPoints.size());
  StartLeg();
}

// --- Tank ---

void BarrageAlgTank::EnableWithParam(std::string gunBone, std::string baseBone) {
  m_bEnabled = true;
  m_strGunBone = std::move(gunBone);
  m_strBaseBone = std::move(baseBone);
  // Idle until Move gives it a target.
  m_nState = kDone;
  m_poObj->m_bAutoAngle = false;
}

void BarrageAlgTank::Move(BS_Vec2 target, int, unsigned speed, float finalAngle) {
  m_oTarget = target;
  m_nSpeed = speed;
  // Negative means that no final turn is wanted; other angles are wrapped, so they can't be
  // mistaken for that.
  m_fFinalAngle = finalAngle < 0 ? -1 : WrapDegrees(finalAngle);
  m_fTargetHeading = WrapDegrees(ExactHeading(target - m_poObj->m_oAttr.Position));
  m_poObj->m_oAttr.Angle = 0;
  Rest(m_poObj);
  m_nState = kTurning;
  TurnTo(m_fTargetHeading);
}

float BarrageAlgTank::GetBase() const { return WrapDegrees(GetBoneRotation(m_poObj, "", m_strBaseBone)); }

void BarrageAlgTank::TurnTo(float heading) {  // the shorter way
  const float gap = heading - GetBase();
  // From 350 to 10 the gap is -340, so the base turns forward through zero, 1.5 degrees a frame.
  m_fTurnStep = (gap > 0 ? gap < 180 : -gap >= 180) ? 1.5f : -1.5f;
}

bool BarrageAlgTank::TurnBase(float heading) {
  const float base = GetBase();
  // The tolerance must stay wider than the step of 1.5, or the base could jump over the heading
  // and go round again.
  if (std::fabs(base - heading) < 2) return true;
  RotateBone(m_poObj, "", m_strBaseBone, WrapDegrees(base + m_fTurnStep));
  return false;
}

void BarrageAlgTank::Update() {
  // TurnBase turns the bone while it tests, so the state has to be checked first.
  if (m_nState == kTurning && TurnBase(m_fTargetHeading)) {
    // Removes the rest that the tolerance left, so that the base points exactly where the tank
    // drives.
    RotateBone(m_poObj, "", m_strBaseBone, m_fTargetHeading);
    m_poObj->m_oAttr.Speed = SpeedTransfer(float(m_nSpeed), m_fTargetHeading);
    m_nState = kDriving;
  } else if (m_nState == kDriving && m_poObj->CalcDistance(m_oTarget) < 20) {
    m_poObj->m_oAttr.Speed = {};
    m_nState = m_fFinalAngle < 0 ? kDone : kFinalTurn;
    if (m_nState == kFinalTurn) TurnTo(m_fFinalAngle);
  } else if (m_nState == kFinalTurn && TurnBase(m_fFinalAngle)) {
    m_nState = kDone;
  }
}

// --- Turret ---

void BarrageAlgMuzzleAim::EnableWithParam(const std::string& bone, float range) {
  m_bEnabled = true;
  m_strBone = bone;
  m_fRange = range;
  m_nAimPeriod = m_nCountdown = 15;
  Aim();
}

void BarrageAlgMuzzleAim::Update() {
  if (--m_nCountdown != 0) return;
  m_nCountdown = m_nAimPeriod;
  Aim();
}

void BarrageAlgMuzzleAim::Aim() {
  // The cast is unchecked: this algorithm may only be given to a BarrageObjPlus.
  auto* const unit = static_cast<BarrageObjPlus*>(m_poObj);
  const BS_Vec2 way = GetHeroPosition() - GetSkyPosition(unit);
  const float bone = GetBoneABRotation(unit, "", m_strBone), gap = std::fabs(bone - ExactHeading(way));
  // Across zero the gap is taken the short way: 350 against 10 is 20. With a range of 90 it holds
  // still below 23.7 degrees and otherwise turns by 22.5, so a step never passes the hero's
  // direction.
  if ((gap > 180 ? 360 - gap : gap) < m_fRange / 3.8f) return;
  const BS_Vec2 u = SpeedTransfer(1, bone);
  const float step = m_fRange * 0.25f;
  // The sign of the cross product tells on which side of the barrel the hero is.
  RotateBoneToAngle(unit, "", m_strBone, way.y * u.x - way.x * u.y > 0 ? bone - step : bone + step, 250);
}
