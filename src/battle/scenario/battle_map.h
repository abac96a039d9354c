#pragma once
#include <cstdint>
#include <string>
#include <vector>

// A stage as its map file tells it. A few fields change while the battle runs: counts are used up, timers and
// effects keep where they are, and a condition that has done its work is emptied.

// What must come about in the battle.
struct LGCondition {
  enum Kind : int {
    Kill,          // enemies of a tag
    Groups,        // cleared on the main track
    GroupsExtra,   // on the extra ones
    GroupsExtra2,  //
    GroupsExtra3,  //
    Position,      // distance scrolled in this loop
    Never,
    Var,  // a scene variable has a value
    StoryDone,
    InBossRoom,
    OutOfBossRoom,
    HardTriggered  // the extra waves
  };
  int kind = Never;
  std::string tag;
  int number = 0;  // the count, the variable's number or the story
  int value = 0;   // of the variable
  float distance = 0;
};
enum class CalculateType : int { And, Or };

// Strictly from left to right. Without conditions it never holds.
struct LGExpression {
  std::vector<LGCondition> conditions;
  std::vector<CalculateType> operators;
  bool empty() const { return conditions.empty(); }
};

struct IDandLevel {
  int id = 0, level = 0;
  bool operator==(const IDandLevel&) const = default;
};

struct LoopGroupDef {
  int groupId = 0;
  int mark = 0;  // 1 "#": the next group doesn't wait for the kill; 2 "*": the same group again and again
};

struct LoopGroupExtraDef {
  std::vector<LoopGroupDef> groups;
  uint8_t type = 0;  // 0 at random, 1 in turn
  int duration = 0;  // ms between two groups
  LGExpression beginCondition, endCondition;
};

struct GroupMonster {
  int classId = 0, level = 0;
  std::string tag;
  float x = 0, y = 0;
  int ai = 0;
};

struct GroupDef {
  std::vector<GroupMonster> monsters;
  int startInterval = 0;                   // ms; 0: the usual wait
  std::vector<int> intervals;              // ms after each monster
  std::vector<uint8_t> intervalIsPercent;  // 1: this wait isn't cut short when the field is empty
};

struct _lpTmp {  // when a fixed monster shows up
  uint32_t loopIndex = 0;
  int32_t occurrence = 0;  // of its tile in the loop, from 0; -1: each
};

struct FixedMonster {
  int classId = 0, level = 0, zOrder = 0;
  std::string tag;
  float x = 0, y = 0;
  int layer = 0;  // 1 sky, 2 ground
  int ai = 0;
  _lpTmp showUp;
};

struct TemplateMapItemDef {
  std::string image;
  float x = 0, y = 0;
  int zOrder = 0;
};

struct TemplateMap {
  int width = 0, height = 0;
  std::string bgFile;
  std::vector<TemplateMapItemDef> items;
  std::vector<FixedMonster> fixedMonsters;
};

struct TransitionDef {
  uint8_t fromLoop = 0, toLoop = 0;
  std::string effect;
};

// Durations below are in seconds.
struct ChangeSpeedDef {
  float targetSpeed = 0, duration = 0;
  LGExpression condition;
};
struct ChangeScaleDef {
  float targetScale = 0;
  int duration = 0;
  LGExpression condition;
};
struct UseSkillDef {
  uint8_t can = 0;
  LGExpression condition;
};
struct HintDef {
  int duration = 0;
  std::string effect;
  LGExpression condition;
  uint8_t bossRoomInOut = 0;  // 1 and 2 the boss comes, 3 out of its room
};
struct SceneEffDef {
  std::string effectName;
  int layer = 0;
  LGExpression beginCondition, endCondition;
  int duration = 0;  // frames once it plays; 0: no limit
  uint8_t effect = 0, finished = 0;
};
struct TimerDef {
  int duration = 0;  // frames once it is armed
  std::string varName;
  int varValue = 0;
  LGExpression condition;
  uint8_t armed = 0;
};
struct StoryEventDef {
  uint16_t storyId = 0;
  LGExpression condition;
};
struct SummonPetDef {
  uint16_t memberId0 = 0, memberId1 = 0;  // 0 and a skill script, or 6000 and a pet
  float settleScale = 0;
  LGExpression beginCondition, endCondition;
  uint8_t summoned = 0;
};

struct MapLoop {
  int speed = 0;  // a second
  float scale = 0;
  int loopCount = 0;  // passes that are left; 0: until the break
  std::vector<uint32_t> mapTemplates;
  std::vector<LoopGroupDef> groups;
  LoopGroupExtraDef groupExtra, groupExtra2, groupExtra3;
  uint8_t shadowOn = 0;
  LGExpression breakCondition;
  std::vector<ChangeSpeedDef> changeSpeeds;
  std::vector<ChangeScaleDef> changeScales;
  std::vector<UseSkillDef> useSkills;
  std::vector<HintDef> hints;
  std::vector<SceneEffDef> sceneEffs;
  LGExpression gamePass;
  std::vector<TimerDef> timers;
  std::vector<StoryEventDef> stories;
  std::vector<SummonPetDef> summonPets;

  LoopGroupExtraDef& extra(int track) {  // from 1
    return track == 1 ? groupExtra : track == 2 ? groupExtra2 : groupExtra3;
  }
};

struct BattleMap {
  std::vector<std::string> bgImages;
  float bgSpeed = 0, bgScale = 1;  // a frame
  std::vector<MapLoop> loops;
  std::vector<GroupDef> groups;
  std::vector<TemplateMap> templates;
  std::vector<TransitionDef> transitions;
  std::vector<IDandLevel> summons, dynamicSkills;
  void clear();
};

// Takes numbers that name no tile out of the loops. A loop that is left without any gets the first tile.
void DropUnknownTiles(BattleMap& map);
// What keeps a battle from running on this map; empty: nothing.
std::string FindMapFault(const BattleMap& map);
