#pragma once
#include <vector>

#include "battle/barrage/pool.h"
#include "battle/barrage/types.h"
#include "battle/barrage/vec2.h"

struct DisEvt {
  BS_Vec2 m_oPoint;
  float m_fRadius = 0;
};

// The state of an object's steering programs and distance events; few bullets ever have one.
struct BarrageSteering : Pooled<BarrageSteering> {
  // distance events; which are armed stands in the object's m_nEvtMask
  DisEvt m_oDisEvts[10], m_oRouteEvt;
  void (*m_fnDisEvtHandler)(BarrageObj*, int index) = nullptr;

  // the leg that starts next, and the curved one being flown
  BS_Vec2 m_oAimTarget;
  BarragePathType m_nPathType = BarragePathType::Straight;
  BS_Vec2 m_oCurve[4], m_oCurveVelocity;
  float m_fCurveLength = 0, m_fCurveTravelled = 0;

  // way points
  int m_nRouteCount = 0, m_nRouteIndex = 0;
  bool m_bRouteLoop = false;
  BS_Vec2 m_oRoutePoints[10];
  BarragePathType m_nRouteTypes[10] = {};

  // random way points
  bool m_bAutoRouting = false;
  BS_Vec2 m_oAutoRouteMin, m_oAutoRouteMax;
  unsigned m_nAutoRouteTime = 0;
  unsigned short m_nAutoRouteSpeed = 0;
  int m_nAutoRouteFrames = 0;
  void (*m_fnAutoRouteCallback)(BarrageObj*, unsigned pauseMs) = nullptr;

  // hero chase
  float m_fChaseInterval = 0, m_fChaseDuration = 0;
  float Speed_len = 0, Speed_acc_len = 0;
  int m_nChaseCount = 0;
  bool m_bChasing = false;

  // missile homing
  float m_fMissileInterval = 0, m_fMissileDuration = 0, m_fMissileTurn = 0, m_fMissileAcc = 0;
  int m_nMissileCount = 0, m_nMissileTargetX = 0, m_nMissileTargetY = 0;
  bool m_bMissileOn = false, m_bMissileAligned = false;

  int m_nFadeCount = 0;

  // turn toward a direction
  BS_Vec2 m_oTurnDir;
  float m_fTurnAcc = 0, m_fTurnSpeed = 0;
  int m_nTurnEnd = 0;

  // standby move
  int m_nStandbyFrames = 0;
  float m_fStandbyAcc = 0, m_fStandbyAngle = 0, m_fStandbyDistance = 0;
  unsigned m_nStandbyTime = 0;
  unsigned short m_nStandbyOvershoot = 0;

  // the frame timers of kinds 0 to 3; -1 when none
  int m_nMoveTimer = -1, m_nChaseTimer = -1, m_nMissileTimer = -1, m_nFadeTimer = -1;
};
