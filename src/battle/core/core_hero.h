#pragma once
#include <string>
#include <vector>

#include "battle/core/core_object.h"

extern unsigned char g_byWeaponLevel;  // 1 to 5, of the common shot
extern unsigned char g_byBigCrazy;     // a rage waits to make the hero strong
extern float MP_CONSUME;               // energy that the final skill takes a second

// The player's plane.
class CoreHero : public CoreEntity {
 public:
  enum BoneState : int { kUnset = -1, kNormal = 0, kTouched = 1, kStrong = 2 };
  struct PlaneInf {  // by skill slot: 0 shot, 1 manual, 2 mystery, 3 mount
    unsigned m_nPlane = 0;
    std::string m_strModel, m_strFinalModel, m_strPetModel;
    unsigned short m_nLevel = 0, m_nQuality = 0;
    std::vector<unsigned short> m_oVecSkill, m_oVecSkillLevel;
    std::vector<std::vector<std::string>> m_oVecBind;
    std::vector<unsigned char> m_oVecAuto;
  };
  struct SkillCD {  // of slot 2 and on
    bool m_bActive = false;
    float m_fColdDown = -1;
    bool m_bPublic = false;
    float m_fLastUse = 0;
    bool m_bBusy = false;
  };

  CoreHero(unsigned id, CoreObjType type);
  void Reset();  // at the start, and when it comes back
  void update() override;
  void _initAttr() override;
  unsigned HitWithDamage(float damage, int kind) override;  // kind 999: forced
  virtual bool getHeroBox() const { return m_bHeroBox; }
  virtual void setHeroBox(bool on) { m_bHeroBox = on; }

  void UseManualSkill();
  void UsePassivitySkill();
  void UsePetRuneSkill();
  void PlayHurtEffect() { m_bHurtRequest = true; }
  void SetEnableTail(bool on);
  void TurnOnFireEffect(bool on);
  void AoeResistEff(unsigned ms);

  bool m_bStrong = false, m_bStrongByRage = false;
  bool m_bCanBeAttacked = false, m_bCanBeControlled = false, m_bDamageLock = false;
  unsigned char m_nLastAttacker = 0;     // its monster type
  std::vector<engine::Vec2> m_oVecMove;  // drags that wait to be applied
  PlaneInf m_oPlane;
  std::vector<SkillCD> m_oVecSkillCD;
  float m_fManualColdDown = 0, m_fManualLastUse = 0;
  unsigned short m_nPetSkill = 0;  // and the side weapons' first skill
  unsigned char m_nPetSkillLevel = 0;
  std::vector<unsigned short> m_oVecRuneSkill;
  std::vector<unsigned char> m_oVecRuneLevel;

 private:
  bool m_bHeroBox = true, m_bHurtRequest = false;
};
