#pragma once
#include <string>
#include <vector>

#include "battle/core/core_object.h"
#include "battle/core/red_flash.h"

struct STC_MOUNT_INFO;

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
  static constexpr int kForced = 999;  // a hit that nothing keeps off

  CoreHero(unsigned id, CoreObjType type);
  void Reset();  // at the start, and when it comes back
  void update() override;
  void _initAttr() override;
  unsigned HitWithDamage(float damage, int kind) override;
  virtual bool getHeroBox() const { return m_bHeroBox; }
  virtual void setHeroBox(bool on) { m_bHeroBox = on; }

  void UseManualSkill();
  void SetSkillBusy(unsigned char slot, bool busy);  // slots that have no cool-down are ignored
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
  // hero_config.cpp
  void _loadPlaneConfig();
  void _loadPlaneConfigForOutside();
  void AddSlot(unsigned short skill, unsigned short level, std::vector<std::string> binds, bool automatic);
  void AddEmptySlot(std::vector<std::string> binds = {"3"}) { AddSlot(0, 0, std::move(binds), false); }
  void AddColdDown(unsigned short skill, unsigned short level);
  void LoadManualSkill();
  void LoadMystery(unsigned short mystery);
  void LoadMount();
  void LoadPet();

  // hero_fire.cpp
  void _tryUseNormalSkill();
  void _tryUseSubSkill();
  void _tryUseNormalPetSkill();
  void UsePassivitySkill();
  void UsePetRuneSkill();
  bool ShowWeapons(float now);
  void RefreshStrong(float now);
  void EnterStrong(float now);
  void LeaveStrong();
  void Shoot(float now, unsigned char weapon, float coldDown);
  void SetPose(BoneState next);
  void PlayAction(unsigned char action);

  // hero_damage.cpp
  float AdjustDamage(float damage, bool forced) const;
  void StartHitInvincibility();
  void Die(bool beaten);  // or out of time
  void Flash();
  void ShowBlood();

  void UpdateHurtEffect();
  void FollowTouch();
  void LeaveWhenWon();

  BoneState m_eBone = kUnset;
  int m_nFiring = 0;          // 1 the common shot's animation runs, 2 the strong one's
  bool m_bPassiveDue = true;  // its passive and rune skills haven't started yet
  bool m_bLastTouch = false, m_bFirstFrame = true, m_bFlashing = false, m_bHeroBox = true;
  unsigned char m_nLastWeapon = 0;
  float m_fLastShot = 0, m_fStrongStart = 0, m_fWeaponCycle = 0, m_fLastPublic = -2000;
  float m_fPetColdDown = 0, m_fPetStrongColdDown = 0, m_fPetLastUse = 0;
  bool m_bHurtRequest = false;
  RedFlash m_oRedFlash;
  bool m_bHitInvincible = false, m_bResultSent = false;
  float m_fHitTime = 0;
};

// What the plane in this battle carries on a part: the player's mount, or that of a preview's list.
STC_MOUNT_INFO GetBattleMount(int part);
