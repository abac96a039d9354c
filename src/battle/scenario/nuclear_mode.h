#pragma once
#include <cstdint>
#include <set>
#include <vector>

#include "battle/barrage/vec2.h"
#include "battle/scenario/battle_map.h"

namespace engine {
class Value;
}
struct BattleMapContext;

// The nuclear crisis: boss after boss, and a launch that clears the field after every second one.
class BattleNuclearCrisisMode {
 public:
  BattleNuclearCrisisMode();
  void LoadMapData(const engine::Value& root);
  void SetContext(BattleMapContext* context) { m_poContext = context; }
  void update();
  void SendBossKillMsg(BS_Vec2 where);
  void EatCrystal(unsigned char kind);
  void doIncreaseScore(unsigned points);
  unsigned GetNuclearCrisisScore() const { return m_nScore; }
  unsigned short GetBossLevel() const { return m_nBossLevel; }  // also the monsters'

  unsigned m_nHeroBlood = 0;    // whole, and what it has lost
  unsigned m_nSkillDamage = 0;  // by skill 401
  unsigned m_nHeroDamage = 0;
  unsigned short m_nBossKilled = 0;

 private:
  enum Phase : uint8_t { NextBoss, Boss, AfterKill, Launching, AfterLaunch };
  bool IsOn() const;
  void doLoadBoss(const engine::Value& root);
  void doRandBoss();
  void StepNextBoss();
  void StepAfterKill();
  void BeginLaunch();
  void Launch();
  void EndLaunch();
  void SetTrack(std::vector<LoopGroupDef> groups);

  std::vector<std::vector<LoopGroupDef>> m_oVecBoss;
  BattleMapContext* m_poContext = nullptr;
  Phase m_ePhase = NextBoss;
  int m_nCountdown = 0;  // frames
  unsigned m_nKillsSinceLaunch = 0;
  std::set<uint16_t> m_setUsed;
  unsigned m_nScore = 0, m_nKillPoints = 0, m_nLaunchPoints = 0;
  unsigned short m_nBossLevel = 1, m_nKillLevels = 0, m_nLaunchLevels = 0;  // the latter are added
  unsigned m_nSceneSpeed = 0;
  bool m_bSpeedKnown = false;
  int m_nStartDelay = 120;
};
