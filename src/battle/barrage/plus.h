#pragma once
#include <functional>

#include "battle/barrage/obj.h"

// A unit: an enemy, a pickup or a companion.
class BarrageObjPlus : public BarrageObj {
 public:
  BarrageObjPlus();
  void onTimer(int kind, void* param) override { BarrageObj::onTimer(kind, param); }
  void check_out() override;
  void update() override;
  bool isInScreen() override;
  void ResetState() override;

  BS_Vec2 ConvertToSky() const;
  void SetSkyPosition(BS_Vec2 pos);
  void LiftOff() { m_bLiftOff = true; }
  void StartMuzzleAim(const std::string& bone, float range);
  void StopMuzzleAim() { m_oMuzzleAim.Disable(); }

  std::function<void()> m_fnDeferred;  // the rest of a script's set-up, run in the unit's first frame
  const void* m_poMember = nullptr;    // what its script family keeps of it
  bool m_bAir = false;                 // in sky coordinates; else on the ground that scrolls with the map
  float m_fLiftScale;                  // how large it is drawn on the ground
  bool m_bLiftOff = false, m_bLifted = false;
  unsigned char m_nSpawnTag = 0;  // a monster's level, a pick-up's kind
  int m_nRelativeZorder = 0;
  bool m_bShadow = true;
  std::string m_strRotBone;
  float m_fBoneAngle = 0, m_fBoneAngleStep = 0;  // degrees
  int m_nBoneFrames = 0;
  unsigned short m_nHoverTime = 0, m_nHoverAmplitude = 0;
  unsigned char m_nHoverPhase = 0;  // 0 off, 1 going down, 2 going up
  int m_nHoverFrames = 0;
  void (*m_fnOnDead)(BarrageObj*) = nullptr;  // called by the battle core
  bool m_bAutoSkill = false;
  unsigned char m_nNextSkill = 1;
  int m_nLastSkillTime = -10000000;
  BarrageAlgMuzzleAim m_oMuzzleAim;
  unsigned m_nFrames = 0, m_nCrazyStart, m_nCrazyPeriod;

 private:
  void _autoSkill();
  void _crazySkill();
  int DrawSkill(int count) const;
  void StepLiftOff();
  void StepBone();
  void StepHover();
};

// The player's plane.
class BarrageObjHero : public BarrageObjPlus {
 public:
  BarrageObjHero() { m_bAir = true; }
  void update() override { BarrageObjPlus::update(); }
  bool UpdatePosition();  // applies the player's drag

  bool m_bFakeDead = false;
};
