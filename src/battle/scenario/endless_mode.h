#pragma once
#include <cstdint>
#include <set>
#include <string>
#include <vector>

#include "battle/barrage/vec2.h"
#include "battle/scenario/battle_map.h"

namespace engine {
class Value;
}
struct BattleMapContext;

struct BlockNode {   // groups that come as one wave
  std::string name;  // its difficulty, or what it holds
  std::vector<LoopGroupDef> groups;
};

// The endless expedition: a wave of monsters, a boss, now and then crystals, at last the devil; ever
// stronger.
class BattleInfiniteMode {
 public:
  struct FortifiedContext {  // a wave
    std::string name;
    uint8_t remaining = 0;  // groups; one too many may be told
  };
  BattleInfiniteMode();
  void LoadMapData(const engine::Value& root);
  void SetContext(BattleMapContext* context) { m_poContext = context; }
  void update();

  void NotifyKillGroup();
  void NotifyRushStop();
  void SendBossKillMsg(BS_Vec2 where);
  void EatCrystal(unsigned char kind);
  void doIncreaseScore(unsigned points);
  unsigned GetInfiniteScore() const { return m_nScore; }
  unsigned CurrentFortified() const { return m_nWave / 3 * 2 + 2; }  // also the monsters' level
  unsigned short getBombUsed() const { return m_nBombUsed; }
  void setBombUsed(unsigned short count) { m_nBombUsed = count; }

  static std::string getMonsterDiffByLv(unsigned short level);
  static unsigned CrystalScore(unsigned char kind);
  void doRandMonsterGroups(const std::string& name);
  void doRandBoss(const std::string& name);
  void doRandCrystal();
  void doLaunchTheDevil();

 private:
  using Blocks = std::vector<BlockNode>;
  enum Phase : uint8_t {
    NextWave,
    Monsters,
    BossComes,
    Boss,
    BeforeCrystals,
    Crystals,
    AfterCrystals,
    BeforeDevil,
    DevilComes,
    Devil
  };
  enum WaveKind : uint8_t { NoWave, MonsterWave, BossWave, CrystalWave, DevilWave };
  static void DoParserStatus();
  bool IsOn() const;
  void StepCycle();
  void StepBreak(Phase phase);
  void StepStart();
  void WarnOfBoss(Phase next);
  void StartFight(WaveKind kind, Phase next);
  void EndBossWave();
  void MeasureStrength();
  void Pause(Phase next, int ms);
  void SetWave(std::string name, size_t groups);
  void Launch(const BlockNode& block, std::string name, float delay);
  void LaunchFrom(const Blocks& blocks, std::set<uint16_t>& used, const std::string& name, float delay);
  void SetSpeed(float factor, unsigned ms) const;
  void DropBox(BS_Vec2 where);
  void ShowScore();
  uint8_t Remaining() const;

  Blocks m_oVecMonster, m_oVecBoss, m_oVecFun;
  int m_nDevilGroup = 0;
  BattleMapContext* m_poContext = nullptr;
  Phase m_ePhase = NextWave;
  int m_nCountdown = 0;  // frames
  std::set<uint16_t> m_setUsedMonster, m_setUsedBoss;
  unsigned m_nWave = 0;
  std::vector<FortifiedContext> m_oVecWave;
  unsigned m_nScore = 0;
  WaveKind m_eKind = NoWave;
  unsigned m_nKillScore = 1000;  // of one group
  unsigned m_nKills = 0;
  bool m_bRushStarted = false;
  int m_nPetCountdown = 120;
  unsigned m_nSceneSpeed = 0;  // as the battle began
  bool m_bSpeedKnown = false;
  unsigned char m_nSuppressStep = 1;
  unsigned short m_nBombUsed = 0;
  bool m_bBestShown = false, m_bRankShown = false;
  int m_nDevilCountdown = 0;  // cycles; 0: not armed
};
