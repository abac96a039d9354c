#pragma once
#include <string>
#include <vector>

#include "battle/barrage/pool.h"
#include "battle/barrage/types.h"
#include "battle/barrage/vec2.h"

// Small state machines that take over an object's motion for a while. Stopping one leaves the object with the
// motion that it last had.
class BarrageAlgorithm {
 public:
  virtual ~BarrageAlgorithm() = default;
  virtual void Init(BarrageObj* obj) { m_poObj = obj; }
  virtual void Update() {}
  virtual void EnableWithParam() { m_bEnabled = true; }
  virtual void Disable() { m_bEnabled = false; }
  virtual bool IsOver() const { return !m_bEnabled; }

 protected:
  BarrageObj* m_poObj = nullptr;
  bool m_bEnabled = false;
};

class BarrageAlgHarmonic : public BarrageAlgorithm {  // a sway around a point
 public:
  using BarrageAlgorithm::EnableWithParam;
  void EnableWithParam(BS_Vec2 centre, float amplitude, unsigned periodMs, unsigned char mode);
  void Update() override;

 private:
  float m_fAmplitude = 0, m_fPhaseStep = 0, m_fRandomFactor = 0;
  BS_Vec2 m_oCentre;
  unsigned m_nFrame = 0;
  unsigned char m_nMode = 0;
  int m_nSignX = 1, m_nSignY = 1;
};

class BarrageAlgEnterBattleAsSin : public BarrageAlgorithm {
 public:
  using BarrageAlgorithm::EnableWithParam;
  void EnableWithParam(float targetY, unsigned speed, unsigned char halfWaves);
  void Update() override;

 private:
  float m_fTargetY = 0, m_fWaveLength = 0, m_fStartX = 0, m_fStartY = 0;
  unsigned m_nSpeed = 0;
};

class BarrageAlgShiftMove : public BarrageAlgorithm {  // to a point, with a spring-like stop
 public:
  using BarrageAlgorithm::EnableWithParam;
  void EnableWithParam(BS_Vec2 target, float speed);
  void Update() override;

 private:
  void Face(float gone);
  void Arrive();
  BS_Vec2 m_oStart, m_oTarget, m_oVelocity, m_oAcc, m_oFaceStart, m_oFaceMid;
  float m_fSpeed = 0, m_fDistance = 0;
  bool m_bPassed = false;
};

class BarrageAlgEnterBattleAsArc : public BarrageAlgorithm {  // a climb that ends in half a loop
 public:
  using BarrageAlgorithm::EnableWithParam;
  void EnableWithParam(unsigned turnY, float speed, unsigned char right);
  void Update() override;

 private:
  void StartArc();
  void Settle();
  unsigned m_nTurnY = 0;
  float m_fSpeed = 0, m_fDrift = 0, m_fStartScale = 0, m_fScaleRate = 0;
  bool m_bRight = false, m_bArcing = false;
  int m_nSettle = 0, m_nPhaseFrames = 0;
};

class BarrageAlgEnterBattleAsCircle : public BarrageAlgorithm {  // along a tangent, round, half a loop, stop
 public:
  using BarrageAlgorithm::EnableWithParam;
  void EnableWithParam(BS_Vec2 centre, unsigned radius, float speed);
  void Update() override;

 private:
  BS_Vec2 m_oCentre, m_oEntry;
  unsigned m_nRadius = 0;
  float m_fSpeed = 0, m_fArc = 0;
  int m_nPhaseFrames = 0, m_nSide = 1;
  unsigned char m_nPhase = 0;
};

class BarrageAlgArmHero : public BarrageAlgorithm {  // keeps turning toward the hero
 public:
  void EnableWithParam() override;
  void Update() override;
};

class BarrageAlgLeaveBattle : public BarrageAlgorithm {
 public:
  using BarrageAlgorithm::EnableWithParam;
  void EnableWithParam(BS_Vec2 target);
  void Update() override;

 private:
  BS_Vec2 m_oTarget;
  float m_fTurnStep = 0;
  int m_nTurnFrames = 0, m_nWaitFrames = 0;
};

class BarrageAlgRouting : public BarrageAlgorithm {  // patrols way points
 public:
  using Arrive = void (*)(BarrageObj*, unsigned holdMs);
  using BarrageAlgorithm::EnableWithParam;
  void EnableWithParam(const std::vector<BS_Vec2>& points, unsigned char mode, unsigned holdMs,
                       unsigned speed, Arrive arrive);
  void Update() override;
  void MyDisable() {}

 private:
  void StartLeg();
  bool HasArrived() const;
  std::vector<BS_Vec2> m_oVecPoints;
  unsigned char m_nMode = 0;
  unsigned m_nHoldMs = 0, m_nSpeed = 0;
  int m_nHoldFrames = 0, m_nIndex = 0;
  bool m_bHolding = false;
  Arrive m_fnArrive = nullptr;
};

class BarrageAlgTank : public BarrageAlgorithm {  // turns its base, then drives
 public:
  using BarrageAlgorithm::EnableWithParam;
  void EnableWithParam(std::string gunBone, std::string baseBone);
  void Move(BS_Vec2 target, int, unsigned speed, float finalAngle);
  void Update() override;
  bool IsMoveDone() const { return m_nState == kDone; }

 private:
  enum State : int { kDone, kTurning, kDriving, kFinalTurn };
  float GetBase() const;  // degrees, as all its headings
  void TurnTo(float heading);
  bool TurnBase(float heading);  // answers whether it stands there
  std::string m_strGunBone, m_strBaseBone;
  State m_nState = kDone;
  BS_Vec2 m_oTarget;
  float m_fTargetHeading = 0, m_fTurnStep = 0, m_fFinalAngle = -1;
  unsigned m_nSpeed = 0;
};

class BarrageAlgMuzzleAim : public BarrageAlgorithm {  // a turret that keeps aiming at the hero
 public:
  using BarrageAlgorithm::EnableWithParam;
  void EnableWithParam(const std::string& bone, float range);
  void Update() override;

 private:
  void Aim();
  std::string m_strBone;
  float m_fRange = 0;
  unsigned m_nCountdown = 0, m_nAimPeriod = 0;
};

// The nine that every object can run, stepped in this order. Made on first use: bullets have none.
struct BarrageAlgorithms : Pooled<BarrageAlgorithms, 100> {
  BarrageAlgHarmonic m_oHarmonic;
  BarrageAlgEnterBattleAsSin m_oEnterAsSin;
  BarrageAlgShiftMove m_oShiftMove;
  BarrageAlgEnterBattleAsArc m_oEnterAsArc;
  BarrageAlgEnterBattleAsCircle m_oEnterAsCircle;
  BarrageAlgArmHero m_oArmHero;
  BarrageAlgLeaveBattle m_oLeaveBattle;
  BarrageAlgRouting m_oRouting;
  BarrageAlgTank m_oTank;

  void Init(BarrageObj* obj);
  void Update();
  void Disable();
  bool IsDone() const;  // the sway, the three entries and the shift move
};
