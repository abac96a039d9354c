#pragma once
#include <string>
#include <vector>

struct BattleMap;
struct BattleMapContext;

// Extra waves in the boss room for whoever is too weak for the stage. Also knows the level of the stage's
// boss, which elite battles take for all their monsters.
class BattleHardPlus {
 public:
  void SetContext(BattleMap* map, BattleMapContext* context);
  static int doGenHardGroups(BattleMap* map);  // adds all groups; answers how many belong to the first wave
  void update();
  void SetInOutBossroom(bool inside);
  void doTriggerExtraHardGroup(unsigned char wave);
  bool IsHardTriggered() const;
  unsigned short getBossLevel();
  void setBossLevel(unsigned short level);

 private:
  static std::vector<std::string> doloadHardData(int& firstWaveCount);
  void TakeDefaultLevel();
  unsigned short m_nBossLevel = 0;  // 0: not known yet
  bool m_bInBossRoom = false;
  BattleMap* m_poMap = nullptr;
  BattleMapContext* m_poContext = nullptr;
  unsigned m_nRoomFrames = 0;
  unsigned m_nFirstHardGroup = 0, m_nSecondWaveGroup = 0;
};
