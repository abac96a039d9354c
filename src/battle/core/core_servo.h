#pragma once
#include <map>
#include <memory>

#include "battle/barrage/vec2.h"

class BattleGuider;
class CoreObject;

// What happens around kills: drops, streaks, the boss room.
class BattleCoreServo {
 public:
  BattleCoreServo();
  ~BattleCoreServo();
  void update();
  void Kill(CoreObject* entity);
  void TryDropItemOnEnemyKilled(CoreObject* enemy);
  void SetInBossRoom(bool in, bool flag, float musicDelay);
  bool IsInBossRoom() const { return m_bInBossRoom; }
  BattleGuider& GetGuider() const { return *m_poGuider; }

  bool m_bFinalSkill = false;  // the plane has one: energy and spirits may drop

 private:
  enum Drop { kWeapon, kRage, kShield, kCure, kEnergy, kSpirit, kDrops };
  void doInit();
  void Restart(Drop drop, float now);
  bool IsDue(Drop drop, float now) const { return now >= m_fNextDrop[drop]; }
  void DropOfBoss(BS_Vec2 place);
  void DropOfOthers(BS_Vec2 place, float now);
  void CountKill(float now);
  void StepBossRoom(float now);

  unsigned m_nKills = 0, m_nStreak = 0, m_nWeaponDrops = 0;
  std::map<unsigned, float> m_mapKillTime;  // of the kills by their number
  float m_fLastKill = 0;
  float m_fNextDrop[kDrops];
  float m_fNextBossRoomDrop = 0;
  bool m_bInitialised = false, m_bInBossRoom = false;
  int m_nMusicDelay = 0;  // frames; 0: none waits
  std::unique_ptr<BattleGuider> m_poGuider;
};

void BattleAudioResourcePreload();
void BattleAudioResourceUnload();
