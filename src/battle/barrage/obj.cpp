/*
 * Runs the parts of an object's life that scripts and the manager drive: allocation, death, reset,
 * arming timers and distance events, and the switch between linear and polar motion. Arming fills
 * a slot and then sets its bit in a mask, so disarming is a matter of clearing bits. The steering
 * and algorithm blocks are made on first use, so the code here tests for them before touching
 * them. Death is a mark here, not a deletion.
 */
#include "battle/barrage/obj.h"

#include <algorithm>
#include <new>

#include "battle/barrage/angles.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/random.h"

static constinit BlockPool g_oObjPool{sizeof(BarrageObj), 2000};
static constexpr std::align_val_t kAlignment{alignof(BarrageObj)};

// Neither is inlined: GCC would hold the one's inner call against the other, and warn.
[[gnu::noinline]] void* BarrageObj::operator new(size_t size) {
  // Derived classes inherit this operator and come with their own size, while the pool's blocks
  // fit a plain BarrageObj. The delete below must make the same test, or a block would go back to
  // the wrong place.
  if (size == sizeof(BarrageObj)) return g_oObjPool.Take();
  return ::operator new(size, kAlignment);
}

[[gnu::noinline]] void BarrageObj::operator delete(void* block, size_t size) {
  if (size == sizeof(BarrageObj)) return g_oObjPool.Give(block);
  ::operator delete(block, kAlignment);
}

BarrageObj::~BarrageObj() {
  if (m_poSteering) BSTimerSchedule::Instance()->deleteTimer(int(m_oAttr.ID));
}

BarrageAlgorithms& BarrageObj::Algorithms() {
  // This flag is part of what IsFlying() compares, so from here on the object no longer passes as
  // a plain flying bullet.
  m_bHasPrograms = true;
  if (!m_poAlgorithms) m_poAlgorithms.Make().Init(this);
  return *m_poAlgorithms.get();
}

void BarrageObj::SetDead() {
  // A second call must stop here, or the object would stand twice in m_oVecDied.
  if (m_bDead) return;
  m_bDead = true;
  if (m_nKind != kBulletKind || m_bNoBody) return;
  BarrageMgr::Instance()->m_oVecDied.push_back(this);
  m_bHeld = true;
}

void BarrageObj::ResetState() {
  DelAllTimer();
  DelAllDisEvt();
  BreakRouting();
  StopPolar();
  m_oAttr.Speed = m_oAttr.Speed_acc = {};
  m_bTurning = false;
  m_fFadeStep = 0;
  m_nStandbyPhase = 0;
  if (m_poAlgorithms) m_poAlgorithms->Disable();
  if (!m_poSteering) return;
  BSTimerSchedule::Instance()->deleteTimer(int(m_oAttr.ID));
  // The schedule has just dropped these timers by object id, so the stored ids are stale; -1
  // stands for none.
  m_poSteering->m_nMoveTimer = m_poSteering->m_nChaseTimer = -1;
  m_poSteering->m_nMissileTimer = m_poSteering->m_nFadeTimer = -1;
}

void BarrageObj::BoxDestroyNTF(int box) {
  if (m_fnBoxDestroyHandler) m_fnBoxDestroyHandler(this, box);
}

void BarrageObj::BoxDamageNTF(int box) {
  if (m_fnBoxDamageHandler) m_fnBoxDamageHandler(this, box);
}

// --- Timers and distance events ---

void BarrageObj::SetTimer(int slot, int ms, long count, bool forever) {
  const int due = ToInt(BarrageMgr::Instance()->GetClock() + float(ms));
  m_oTimers[slot] = {due, ms, static_cast<unsigned short>(count), forever};
  // With no slot armed the old m_fNextDue is stale and is replaced; otherwise the earlier one
  // wins. At clock 1000, 250 ms gives 1250.
  m_fNextDue = m_nTimerMask ? std::min(m_fNextDue, float(due)) : float(due);
  m_nTimerMask |= 1u << slot;
}

void BarrageObj::SetDisEvt(int index, BS_Vec2 point, float radius) {
  Steering().m_oDisEvts[index] = {point, radius};
  m_nEvtMask |= 1u << index;
}

void BarrageObj::SetRouteEvt(BS_Vec2 point) {
  Steering().m_oRouteEvt = {point, 0};
  m_nEvtMask |= kRouteBit;
}

// --- Motion ---

void BarrageObj::SetSpeed(float speed, float degrees) { SetSpeed(SpeedTransfer(speed, degrees)); }
void BarrageObj::SetSpeedAcc(float acc, float degrees) { m_oAttr.Speed_acc = SpeedTransfer(acc, degrees); }

void BarrageObj::SetActionType(int type) {
  if (type == 1) return StartPolar();
  StopPolar();
  m_oAttr.Actiontype = type;
}

void BarrageObj::StartPolar() {
  const BS_Vec2 d = m_oAttr.Position - m_oAttr.Ct_delta;
  m_oAttr.Actiontype = 1;
  m_bCurveMode = false;
  m_fPolarRadius = ExactLength(d);
  // The arc cosine can't tell up from down, so the sign comes from d.y: d = (3, -4) gives radius 5
  // and -ArcCosine(0.6). Below radius 1 the angle is 0, which also avoids dividing by zero.
  m_fPolarAngle = m_fPolarRadius < 1 ? 0 : ArcCosine(d.x / m_fPolarRadius);
  if (d.y < 0) m_fPolarAngle = -m_fPolarAngle;
}

void BarrageObj::StopPolar() {
  m_oAttr.Actiontype = 0;
  m_oAttr.Ct_speed = m_oAttr.Ct_speed_acc = {};
  m_bCurveMode = false;
}

float BarrageObj::CalcDistance(BS_Vec2 point) const { return ApproxLength(m_oAttr.Position - point); }

void BarrageObj::SetScreenCollision(int bounces) {
  m_bCurveMode = false;
  m_bBounce = bounces > 0;
  m_nBounceCount = bounces;
}

void BarrageObj::SetCircleCollision(int bounces) {
  m_bCentreBounce = bounces > 0;
  m_nCentreBounceCount = bounces;
}

void BarrageObj::RandPos(BS_Vec2 a, BS_Vec2 b) {
  const float x = RandUnit(), y = RandUnit();
  m_oAttr.Position = {a.x + (b.x - a.x) * x, a.y + (b.y - a.y) * y};
}

static void RandLength(BS_Vec2& v, float lo, float hi) {
  const float wanted = lo + (hi - lo) * RandUnit(), length = ApproxLength(v);
  // A vector near zero has no direction to keep, so the new length goes along x.
  if (length < 1e-7f)
    v.x = wanted;
  else
    v = v * (wanted / length);
}

void BarrageObj::RandSpeed(float lo, float hi) { RandLength(m_oAttr.Speed, lo, hi); }
void BarrageObj::RandAcc(float lo, float hi) { RandLength(m_oAttr.Speed_acc, lo, hi); }
void BarrageObj::RandAngSpeed(float lo, float hi) { m_oAttr.Omega = lo + (hi - lo) * RandUnit(); }
