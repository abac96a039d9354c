#pragma once
#include <array>
#include <bit>
#include <cstdint>
#include <string>
#include <vector>

#include "battle/barrage/algorithms.h"
#include "battle/barrage/extra_param.h"
#include "battle/barrage/pool.h"
#include "battle/barrage/steering.h"
#include "battle/barrage/timer_schedule.h"
#include "battle/barrage/types.h"
#include "battle/barrage/vec2.h"

struct ScriptTimer {  // means nothing unless the slot is armed, by the object's m_nTimerMask
  int m_nDue, m_nInterval;
  unsigned short m_nCount;
  bool m_bForever;
};

// What scripts keep in their object.
struct ScriptVars : Pooled<ScriptVars> {
  bool m_bCtrlVar[20] = {};
  int m_nCtrlVar[20] = {};
  float m_fCtrlVar[20] = {};
  unsigned m_nVarHandler[50] = {};
};

// What decides how an object is stepped, in one block: a bullet that only flies is told by one comparison.
struct BarrageFlags {
  unsigned char m_nKind = kHeroKind;
  unsigned char m_nStandbyPhase = 0;  // 0 idle, 1 to 3
  bool m_bDead = false;
  bool m_bMovable = true;
  bool m_bNoBody = false;  // an emitter: not drawn, never hit
  bool m_bListed = false;
  bool m_bAutoAngle = true;  // the drawn angle follows the velocity
  bool m_bTurnSlow = false;
  bool m_bFirstTurn = true;
  bool m_bAutoRotation = false;
  bool m_bCurveMode = false;
  bool m_bTurning = false;
  unsigned short m_nEvtMask = 0;  // armed distance events; the last bit is the route's
  bool m_bScaling = false;
  bool m_bHasPrograms = false;  // has ever had a steering program or a movement algorithm

  static constexpr BarrageFlags Flying() {
    BarrageFlags flags;
    flags.m_nKind = kBulletKind;
    flags.m_bListed = true;
    flags.m_bFirstTurn = false;
    return flags;
  }
  bool IsFlying() const {
    using Words = std::array<uint64_t, 2>;
    constexpr BarrageFlags flying = Flying();
    const Words is = std::bit_cast<Words>(*this), want = std::bit_cast<Words>(flying);
    return ((is[0] ^ want[0]) | (is[1] ^ want[1])) == 0;
  }
};

// Everything that the bullet engine moves: bullets, the emitters that fire them and, derived from it, units,
// the hero object and skill scripts. Thousands are stepped each frame: what every step touches stands first
// and together, what few use is made on first use.
class alignas(64) BarrageObj : public BSTimerObserver, public BarrageFlags {
 public:
  struct ObjAttribute {
    BS_Vec2 Position, Speed, Speed_acc;
    float Alpha = 0;
    int Actiontype = 0;  // 0 linear, 1 polar; anything else stands still
    float Angle = 0;     // from outside the object's own step only through GetAngle()
    unsigned ID = 0;
    BS_Vec2 Ct_delta, Ct_speed, Ct_speed_acc;  // the centre of polar motion
    float Omega = 0, Omega_acc = 0, Delta_r = 0;
    bool Anchor = false;
  };
  using TimerHandler = void (*)(BarrageObj*, int slot);
  using BoxHandler = void (*)(BarrageObj*, int box);

  BarrageObj() = default;
  virtual ~BarrageObj();
  BarrageObj(const BarrageObj&) = delete;
  BarrageObj& operator=(const BarrageObj&) = delete;
  static void* operator new(size_t size);
  static void operator delete(void* block, size_t size);

  void onTimer(int kind, void* param) override;
  virtual void check_out();
  virtual void update();
  static void StepBullets(std::vector<BarrageObj*>& bullets, std::vector<BarrageObj*>& gone);
  virtual bool isInScreen();
  virtual void ResetState();

  void SetDead();
  int queryType() const { return m_nKind; }
  void RefreshCoreObject() {
    if (m_poCore && m_nKind == kBulletKind) ShowBullet();
  }
  void BoxDestroyNTF(int box);
  void BoxDamageNTF(int box);

  // script timers and distance events
  void SetTimer(int slot, int ms, long count, bool forever);
  void DelTimer(int slot) { m_nTimerMask &= ~(1u << slot); }
  void DelAllTimer() { m_nTimerMask = 0; }
  void SetDisEvt(int index, BS_Vec2 point, float radius);
  void DelDisEvt(int index) { m_nEvtMask &= ~(1u << index); }
  void DelAllDisEvt() { m_nEvtMask &= kRouteBit; }
  void SetRouteEvt(BS_Vec2 point);
  void DelRouteEvt() { m_nEvtMask &= ~kRouteBit; }
  bool HasRouteEvt() const { return m_nEvtMask & kRouteBit; }

  // motion
  float GetAngle() {
    if (m_bAngleWaits) TakeAngle();
    return m_oAttr.Angle;
  }
  void SetAngle(float radians) {
    m_oAttr.Angle = radians;
    m_bAngleWaits = false;
  }
  void SetSpeed(BS_Vec2 speed) {
    if (m_bAngleWaits) TakeAngle();
    m_oAttr.Speed = speed;
  }
  void SetSpeed(float speed, float degrees);
  void SetSpeedAcc(float acc, float degrees);
  void SetActionType(int type);
  void StartPolar();  // radius and angle from the position and the centre
  void StopPolar();   // linear from here on; ends a curved leg too
  float CalcDistance(BS_Vec2 point) const;
  void SetScreenCollision(int bounces);
  void SetCircleCollision(int bounces);
  void RandPos(BS_Vec2 a, BS_Vec2 b);
  void RandSpeed(float lo, float hi);
  void RandAngSpeed(float lo, float hi);
  void RandAcc(float lo, float hi);

  // steering programs
  void AimAt(BS_Vec2 target, float delay, BarragePathType type);
  void StartRouting(int n, const BS_Vec2* points, const BarragePathType* types, bool loop);
  void BreakRouting();
  void StartAutoRouting(BS_Vec2 min, BS_Vec2 max, unsigned timeMs, unsigned short speed,
                        void (*callback)(BarrageObj*, unsigned pauseMs));
  void ChaseHero(float intervalMs, float durationMs, float delay);
  void ChaseForMissile(BS_Vec2 target, float durationMs, float delay, float turn);
  void ChangeOrientation(BS_Vec2 dir, int ms);
  void ChangeTransparency(float from, float to, float ms, int count);
  void ShiftToStandby(BS_Vec2 target, unsigned ms, unsigned short overshoot);

  // movement algorithms
  void StartHarmonic(float amplitude, unsigned periodMs, unsigned char mode);
  void StopHarmonic();
  void StartEnterBattleAsSin(float targetY, unsigned speed, unsigned char halfWaves);
  void StartShiftMove(BS_Vec2 target, float speed);
  void EnterBattleAsArc(float speed, unsigned turnY, unsigned char right);
  void EnterBattleAsCircle(BS_Vec2 centre, unsigned radius, float speed);
  void StartArmHero();
  void StopArmHero();
  void LeaveBattle(BS_Vec2 target);
  void StartAlgRouting(const std::vector<BS_Vec2>& points, unsigned char mode, unsigned holdMs,
                       unsigned speed, void (*arrive)(BarrageObj*, unsigned));
  void StopAlgRouting();
  void SetAsTank(std::string gunBone, std::string baseBone);
  void TankMove(BS_Vec2 target, int, unsigned speed, float finalAngle);
  bool IsTankMoveDone() const { return !m_poAlgorithms || m_poAlgorithms->m_oTank.IsMoveDone(); }
  bool BattleAlgIsDone() const { return !m_poAlgorithms || m_poAlgorithms->IsDone(); }

  BarrageSteering& Steering() {
    if (m_bAngleWaits) TakeAngle();
    m_bHasPrograms = true;
    return m_poSteering.Make();
  }
  BarrageAlgorithms& Algorithms();
  ScriptVars& Vars() { return m_poVars.Make(); }

  // A flying bullet needs one cache line: the flags and this, up to the Actiontype. What its timers and the
  // longer way round need fills the next two.
  bool m_bEntered = false;     // has been on the screen
  bool m_bCoreMade = false;    // the battle core has made m_poCore
  bool m_bAngleWaits = false;  // the drawn angle is still to be taken from the velocity
  bool m_bBounce = false;      // off the edges, so many more times
  float m_fNextDue = 1e30f;    // no armed slot is due before this clock
  ObjAttribute m_oAttr;
  unsigned m_nTimerMask = 0;
  float m_fFadeStep = 0;
  TimerHandler m_fnTimerHandler = nullptr;
  CoreObject* m_poCore = nullptr;
  Lazy<BarrageSteering> m_poSteering;
  Lazy<BarrageAlgorithms> m_poAlgorithms;
  int m_nScaleFrames = 0;
  float m_fHeading = 0;
  static constexpr int kTimers = 30;
  ScriptTimer m_oTimers[kTimers];

  float m_fPolarAngle = 0, m_fPolarRadius = 0;
  float m_fScaleX = 1, m_fScaleY = 1, m_fScaleStepX = 0, m_fScaleStepY = 0;
  float m_fAutoRotationRate = 0;
  int m_nAutoRotationFrames = 0;
  int m_nBounceCount = 0, m_nCentreBounceCount = 0;
  bool m_bHeld = false;  // the battle core still needs the object: dead or not, it isn't deleted
  bool m_bNoOutCheck = false;
  bool m_bTrackBind = false;
  bool m_bCentreBounce = false;
  int m_nLife = 600;  // frames that an emitter lives
  int m_nHp = 0;
  bool m_bZorderPlusOne = false;  // drawn above the other bullets of its side
  bool m_bParticleFixed = false;
  bool m_bGround = false;  // started on the ground; a unit that has taken off is in the air as well
  bool m_bGone = false;    // found dead in the manager's walk; deleted at its end
  unsigned m_nParent = 0;  // id of the object that fired this one, 0 for queued starts
  unsigned m_nOwner = 0;   // the skill's dynamic id
  unsigned m_nRootId = 0;  // root bullet id; a unit's monster id
  int m_nAttrRow = 0;      // a pattern's row of the bullet attributes
  float m_fSpawnScroll = 0;
  ExtraParam m_oExtra;
  Lazy<ScriptVars> m_poVars;
  BoxHandler m_fnBoxDestroyHandler = nullptr, m_fnBoxDamageHandler = nullptr;
  std::string m_strSpec, m_strBindName;

 protected:
  void StopAiming();  // a leg that is still to start, and a hero chase
  static constexpr unsigned kRouteBit = 1u << 10;

 private:
  void schedule_time();
  void schedule_disEvt();
  void selfUpdate();
  void FollowBind();
  void MovePolar();
  void MoveLinear();
  void MoveOnCurve();
  void UpdateCirecle();
  bool JustFlies(float clock) const;
  void Fly();
  void TakeAngle();
  void StepAngle();
  void TurnSlowTo(float heading);
  void StepRotation();
  void StepScale();
  void BounceOffEdges();
  void ShowBullet();
  int StartFrameTimer(int kind, int period, bool repeat);  // answers its id

  // steering.cpp
  void StepStandby();
  void StepTurn();
  void StartLeg();
  void StartCurve(BS_Vec2 way);
  bool PauseAutoRoute();
  void StepAutoRoutePause();
  void StepChase();
  void StepMissile();
  void SteerMissile(BS_Vec2 way);
  void StepFade();
  void DisEvt_cb_routing();
  void doPrepareAutoRoutingData(BS_Vec2 min, BS_Vec2 max);
};
