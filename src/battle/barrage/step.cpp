// One frame of a battle object. All but the last lines of each function are for the thousands of plain
// bullets.
#include <algorithm>

#include "battle/barrage/angles.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/obj.h"
#include "battle/barrage/port.h"
#include "engine/log.h"

namespace {
// The seconds of one frame; speeds are per second.
constexpr float kStep = 1 / kFrequency;
constexpr float kWidth = 640, kHeight = 1136, kMargin = 100;
constexpr float kLeft = 20, kRight = 620, kBottom = 20, kTop = 1116;  // what bounces, bounces here

// Without branches: nearly every bullet is inside.
bool IsInside(BS_Vec2 p) { return (p.x >= kLeft) & (p.x <= kRight) & (p.y >= kBottom) & (p.y <= kTop); }
float ToShare(float alpha) {
  alpha = alpha > 0 ? alpha : 0;
  return alpha < 1 ? alpha : 1;
}
bool IsNearScreen(BS_Vec2 p) {
  // With the margin, x may run from -100 to 740 and y from -100 to 1236 before an object counts as
  // gone.
  return p.x >= -kMargin && p.x <= kWidth + kMargin && p.y >= -kMargin && p.y <= kHeight + kMargin;
}
bool IsCourse(BS_Vec2 v) { return v.x * v.x + v.y * v.y > 1.0000001f; }  // longer than 1: gives a heading
float Clock() { return BarrageMgr::Instance()->GetClock(); }
}  // namespace

void BarrageObj::update() {
  // First, while the velocity is still the one that the waiting heading belongs to; a timer
  // handler may change it.
  if (m_bAngleWaits) TakeAngle();
  if (m_fNextDue <= Clock()) schedule_time();
  if (m_nEvtMask) schedule_disEvt();
  selfUpdate();
  check_out();
  if (m_poAlgorithms) m_poAlgorithms->Update();
  if (m_nStandbyPhase) StepStandby();
}

// Most objects are bullets that fly on a straight line with nothing due. They get what update() would do, and
// no more.
inline bool BarrageObj::JustFlies(float clock) const {
  return IsFlying() && m_fNextDue > clock && m_oAttr.Actiontype == 0;
}

inline void BarrageObj::Fly() {
  ObjAttribute& a = m_oAttr;
  const BS_Vec2 speed = a.Speed + kStep * a.Speed_acc;
  // One test for both, or every bullet that rests among others that fly is mispredicted.
  const unsigned course = unsigned(m_bAngleWaits) << 1 | unsigned(IsCourse(speed));
  // 2 means that a heading is waiting but the new velocity is too short to give one. TakeAngle
  // reads a.Speed, which is why the new velocity is stored after it.
  if (course == 2) [[unlikely]]
    TakeAngle();  // comes to rest: the last heading stays
  else
    m_bAngleWaits = course != 0;
  a.Speed = speed;
  a.Position += kStep * speed;
  a.Alpha = ToShare(a.Alpha);
  if (m_bCoreMade) ShowBullet();
  // Inside the bounce edges check_out() would do no more than set this flag for a bullet, so the
  // call is saved.
  if (IsInside(a.Position))
    m_bEntered = true;
  else
    check_out();
}

// By position: handlers append while the list is walked, and what they append is stepped too.
void BarrageObj::StepBullets(std::vector<BarrageObj*>& bullets, std::vector<BarrageObj*>& gone) {
  // Counted in bullets. The object is fetched first, so that its due time is at hand when the
  // nearer look decides whether its timers are worth fetching.
  constexpr size_t ahead = 12, soon = 6;
  const float clock = Clock();
  for (size_t i = 0; i < bullets.size(); ++i) {
    if (i + ahead < bullets.size()) __builtin_prefetch(bullets[i + ahead], 1);
    if (i + soon < bullets.size() && bullets[i + soon]->m_fNextDue <= clock) {
      __builtin_prefetch(&bullets[i + soon]->m_nTimerMask, 1);
      __builtin_prefetch(bullets[i + soon]->m_oTimers, 1);
    }
    BarrageObj* bullet = bullets[i];
    // A dead bullet is gathered once nothing holds it; while held it is passed over.
    if (bullet->JustFlies(clock))
      bullet->Fly();
    else if (!bullet->m_bDead)
      bullet->update();
    else if (!bullet->m_bHeld)
      gone.push_back(bullet);
  }
}

// A slot fires at most once a frame. Its interval is added after the handler has run, so one that a handler
// re-arms waits twice as long: all patterns are paced by that.
void BarrageObj::schedule_time() {
  const float clock = Clock();
  for (int slot = 0; slot < kTimers && m_nTimerMask >> slot; ++slot) {
    ScriptTimer& timer = m_oTimers[slot];
    if (!(m_nTimerMask >> slot & 1) || float(timer.m_nDue) > clock) continue;
    if (!timer.m_bForever) --timer.m_nCount;
    // Before the handler, so that a handler which arms this slot again doesn't lose the new timer.
    if (timer.m_nCount == 0) DelTimer(slot);
    if (m_fnTimerHandler) m_fnTimerHandler(this, slot);
    // If the handler has set the slot due at 1200 with an interval of 200, it ends up due at 1400.
    // The sum is unsigned because signed overflow is undefined.
    timer.m_nDue = int(unsigned(timer.m_nDue) + unsigned(timer.m_nInterval));
  }
  // Found afresh, as handlers may have added or deleted timers. With none left, this huge value
  // keeps update() from coming here.
  m_fNextDue = 1e30f;
  // Clears the lowest set bit in turn: a mask of 1010 visits slots 1 and 3.
  for (unsigned mask = m_nTimerMask; mask; mask &= mask - 1)
    m_fNextDue = std::min(m_fNextDue, float(m_oTimers[std::countr_zero(mask)].m_nDue));
}

void BarrageObj::schedule_disEvt() {
  const auto reached = [this](const DisEvt& evt) {
    // The test is made once a frame, and an object at speed 900 covers 15 in that time, so a
    // smaller radius could be jumped over.
    return CalcDistance(evt.m_oPoint) < std::max(evt.m_fRadius, 15.f);
  };
  for (int index = 0; index < 10; ++index) {
    if (!(m_nEvtMask >> index & 1) || !reached(m_poSteering->m_oDisEvts[index])) continue;
    if (m_poSteering->m_fnDisEvtHandler) m_poSteering->m_fnDisEvtHandler(this, index);
    DelDisEvt(index);  // after the handler: re-arming the same index in it has no effect
  }
  if (HasRouteEvt() && reached(m_poSteering->m_oRouteEvt)) DisEvt_cb_routing();
}

void BarrageObj::selfUpdate() {
  if (!m_bListed) {
    m_bListed = true;
    if (m_nKind == kBulletKind && !m_bNoBody) BarrageMgr::Instance()->m_oVecNew.push_back(this);
  }
  // An object without a body that hangs on a bind takes its place from there; its speed, fade and
  // rotation aren't stepped.
  if (m_bNoBody && (m_bTrackBind || !m_strBindName.empty())) return FollowBind();
  if (m_bDead || !m_bMovable) return;

  if (m_oAttr.Actiontype == 0)
    MoveLinear();
  else if (m_oAttr.Actiontype == 1)
    MovePolar();
  if (m_bTurning) StepTurn();
  m_oAttr.Alpha = ToShare(m_oAttr.Alpha + m_fFadeStep);
  // A set rotation goes before the angle that follows the velocity.
  if (m_bAutoRotation)
    StepRotation();
  else if (m_bAutoAngle)
    StepAngle();
  if (m_nScaleFrames) StepScale();
  if (m_poSteering) StepAutoRoutePause();
  // Last, when position, alpha, angle and scale have their values for this frame.
  RefreshCoreObject();
}

void BarrageObj::FollowBind() {
  BarrageObj* parent = m_nParent ? BarrageMgr::Instance()->FindObject(m_nParent) : nullptr;
  // A bind that can't be found ends the object.
  if (Battle().FindSkillBind(parent, m_nOwner, m_strBindName, m_oAttr.Position)) return RefreshCoreObject();
  engine::log("Warning: No Bind %s Found.", m_strBindName.c_str());
  SetDead();
}

void BarrageObj::MoveLinear() {
  // The speed changes first and the move uses the new one: from rest with an acceleration of 600,
  // the first frame gives a speed of 10 and moves a sixth.
  m_oAttr.Speed += kStep * m_oAttr.Speed_acc;
  if (m_bCurveMode)
    MoveOnCurve();
  else
    m_oAttr.Position += kStep * m_oAttr.Speed;
}

void BarrageObj::MoveOnCurve() {
  BarrageSteering& s = Steering();
  s.m_fCurveTravelled += ApproxLength(kStep * m_oAttr.Speed);
  if (s.m_fCurveTravelled > s.m_fCurveLength) {
    m_bCurveMode = false;
    // Leaves the curve in the direction of its last step, at the present speed. The object doesn't
    // move in this frame.
    m_oAttr.Speed = s.m_oCurveVelocity * (ApproxLength(m_oAttr.Speed) / ApproxLength(s.m_oCurveVelocity));
    return;
  }
  const float t = s.m_fCurveTravelled / s.m_fCurveLength;
  const BS_Vec2* p = s.m_oCurve;
  // The cubic Bezier curve as a polynomial: t = 0 gives the first point, and at t = 1 the terms
  // add up to the last.
  const BS_Vec2 c1 = 3 * (p[1] - p[0]), c2 = 3 * (p[2] - p[1]) - c1, c3 = p[3] - p[0] - c1 - c2;
  const BS_Vec2 next = p[0] + t * c1 + t * t * c2 + t * t * t * c3;
  // The step of one frame as a speed per second. StepAngle needs it, since the object's own speed
  // doesn't follow the bends.
  s.m_oCurveVelocity = (next - m_oAttr.Position) * kFrequency;
  m_oAttr.Position = next;
}

void BarrageObj::MovePolar() {
  ObjAttribute& a = m_oAttr;
  const float r = m_fPolarRadius + kStep * a.Delta_r;
  const float angle = float(m_fPolarAngle + double(kStep) * (a.Omega * double(kPi) / 180));
  const BS_Vec2 out{r * Cosine(angle), r * Sine(angle)};
  const BS_Vec2 way = out + a.Ct_delta - a.Position;
  // The object is placed below, not moved by this; it serves heading and later flight. A radius of
  // 100 at 90 degrees a second goes round 628 in 4 seconds, so the length is 157.
  a.Speed = way * (r * kTwoPi / (360 / std::fabs(a.Omega)) / ApproxLength(way));
  UpdateCirecle();
  m_fPolarAngle = angle;
  m_fPolarRadius = r;
  // Uses the centre that UpdateCirecle has just moved.
  a.Position = out + a.Ct_delta;
  a.Omega += kStep * a.Omega_acc;
}

// The centre of polar motion, which may bounce off the edges.
void BarrageObj::UpdateCirecle() {
  ObjAttribute& a = m_oAttr;
  a.Ct_speed += kStep * a.Ct_speed_acc;
  a.Ct_delta += kStep * a.Ct_speed;
  if (!m_bCentreBounce || IsInside(a.Ct_delta) || !isInScreen()) return;
  const auto bounce = [this](float at, float low, float high, float& speed, float& acc) {
    if (at > low && at < high) return;
    // The sign is set to point inward rather than flipped, so a centre that is still outside in
    // the next frame isn't sent out again. A corner costs two bounces.
    speed = std::copysign(speed, at <= low ? 1.f : -1.f);
    acc = std::copysign(acc, at <= low ? 1.f : -1.f);
    --m_nCentreBounceCount;
  };
  bounce(a.Ct_delta.x, kLeft, kRight, a.Ct_speed.x, a.Ct_speed_acc.x);
  bounce(a.Ct_delta.y, kBottom, kTop, a.Ct_speed.y, a.Ct_speed_acc.y);
  if (m_nCentreBounceCount < 1) m_bCentreBounce = false;
}

// The drawn angle follows the velocity. A flying bullet's is taken only when asked for.
static float HeadingOf(BS_Vec2 v) {
  // 0 points straight down and the angle grows clockwise: left is a quarter turn, right three
  // quarters.
  const float heading = ArcCosine(-v.y / ExactLength(v));
  return WrapTurn(v.x > 0 ? -heading : heading);
}

void BarrageObj::TakeAngle() {
  // Too slow to give a heading, the object keeps its last one.
  if (IsCourse(m_oAttr.Speed)) m_fHeading = HeadingOf(m_oAttr.Speed);
  SetAngle(m_fHeading);
}

void BarrageObj::StepAngle() {
  const BS_Vec2 v = m_bCurveMode ? m_poSteering->m_oCurveVelocity : m_oAttr.Speed;
  const float heading = IsCourse(v) ? HeadingOf(v) : WrapTurn(m_fHeading);
  if (m_bTurnSlow && !m_bFirstTurn)
    TurnSlowTo(heading);
  else
    m_oAttr.Angle = heading;
  m_bFirstTurn = false;
  m_fHeading = m_oAttr.Angle;
}

void BarrageObj::TurnSlowTo(float heading) {  // a fifteenth of the gap each frame
  float& angle = m_oAttr.Angle;
  angle = WrapTurn(angle);
  // Both ways round are measured and the shorter is taken: from 350 to 10 degrees is 20 forward,
  // so the angle grows. Below 3 degrees it snaps to the heading.
  const float forward = WrapTurn(heading - angle), back = WrapTurn(angle - heading), least = kPi / kFrequency;
  if (std::min(forward, back) < least)
    angle = heading;
  else if (back <= forward)
    angle -= 4 * back * least / kPi;
  else
    angle += 4 * forward * least / kPi;
}

void BarrageObj::StepRotation() {
  // Tested before counting down, so the object still turns in the frame that finds 0. A negative
  // count doesn't meet the test and keeps turning.
  if (m_nAutoRotationFrames-- == 0) m_bAutoRotation = false;
  m_oAttr.Angle += m_fAutoRotationRate / kFrequency;
}

void BarrageObj::StepScale() {
  m_bScaling = --m_nScaleFrames != 0;
  m_fScaleX += m_fScaleStepX;
  m_fScaleY += m_fScaleStepY;
}

int BarrageObj::StartFrameTimer(int kind, int period, bool repeat) {
  // Answers the timer's id, which the steering fields keep for StopTimer.
  return BSTimerSchedule::Instance()->registerTimer(
      {0, kind, period, repeat, nullptr, this, int(m_oAttr.ID), -1});
}

// --- The screen ---

bool BarrageObj::isInScreen() { return IsNearScreen(m_oAttr.Position); }

void BarrageObj::check_out() {
  // The hero isn't removed for leaving the screen.
  if (m_nKind == kHeroKind) return;
  if (m_bNoBody) {
    // Life is counted in frames here, and the screen plays no part.
    if (--m_nLife <= 0) SetDead();
    return;
  }
  if (m_bDead) return;
  const bool isBullet = m_nKind == kBulletKind;
  const bool onScreen = isBullet ? IsNearScreen(m_oAttr.Position) : isInScreen();
  if (m_bBounce && onScreen && !IsInside(m_oAttr.Position)) return BounceOffEdges();
  // A unit that hasn't entered yet may stay outside, so it can come in from beyond the margin.
  // This line sets the flag for bullets only.
  if (onScreen)
    m_bEntered |= isBullet;
  else if (!m_bNoOutCheck && (m_nKind != kUnitKind || m_bEntered))
    SetDead();
}

void BarrageObj::BounceOffEdges() {
  const BS_Vec2 at = m_oAttr.Position;
  BS_Vec2& speed = m_oAttr.Speed;
  if (at.x < kLeft || at.x > kRight) {
    // The object isn't moved back, so the sign is set to lead inward whatever it was. When the
    // bounces are used up it flies on out.
    speed.x = std::copysign(speed.x, at.x < kLeft ? 1.f : -1.f);
    --m_nBounceCount;
  }
  if (at.y < kBottom || at.y > kTop) {
    speed.y = std::copysign(speed.y, at.y < kBottom ? 1.f : -1.f);
    --m_nBounceCount;
  }
  if (m_nBounceCount < 1) m_bBounce = false;
}

void BarrageObj::ShowBullet() {
  const float degrees = GetAngle() * 180 / kPi, k = Battle().GetEditorBulletScale(m_nOwner);
  const BS_Vec2 at = m_oAttr.Position;
  // Only the drawn y is stretched to the window; the object keeps its field coordinates.
  Battle().Draw(m_poCore, {.m_oPosition = {at.x, at.y * Battle().GetHeightFactor()},
                           .m_fRotation = degrees + 180,
                           .m_fScaleX = m_fScaleX * k,
                           .m_fScaleY = m_fScaleY * k,
                           .m_nOpacity = ToInt(m_oAttr.Alpha * 255),
                           .m_bTurnParticles = !m_bParticleFixed,
                           .m_fParticleRotation = 180 - degrees});
}
