/*
 * Runs a real Stage against a host that merely writes down what it is told. A test fills the map
 * with build, starts the ground with begin and then advances with frames; the stage calls back
 * into the host, which appends to came, told, tiles and effects for the test to compare. Time is
 * the frame counter alone, at 60 frames a second, so results are exact. Enemies stay in alive
 * until kill or killAll removes them, and an empty alive is what the stage sees as a field without
 * monsters.
 */
#pragma once
#include <gmock/gmock.h>

#include <string>
#include <vector>

#include "battle/barrage/random.h"
#include "battle/scenario/map_text.h"
#include "battle/scenario/stage.h"

// A stage without a battle: enemies are noted as they come and die when the test says so.
struct StageTest : testing::Test, StageHost {
  struct Came {
    int frame, classId;
    unsigned id;
    StageEnemy enemy;
  };
  Stage stage{*this};
  BattleMap& map = stage.m_oMap;
  BattleMapContext& context = stage.m_oContext;
  std::vector<Came> came;
  std::vector<unsigned> tiles, alive;
  std::vector<std::string> told;
  std::vector<uint8_t> effects;
  int frame = 0, groupsKilled = 0, stops = 0, room = 0;
  bool hard = false, heroDown = false;

  StageTest() { g_oRandom = 1; }
  float GetClock() override { return float(frame) * 1000 / 60; }
  bool IsNoMonster() override { return alive.empty(); }
  unsigned PushEnemy(const StageEnemy& enemy) override {
    // Ids are counted from came, so after takeCame they start at 1 again, even if older enemies
    // are still alive.
    const unsigned id = unsigned(came.size()) + 1;
    came.push_back({frame, enemy.classId, id, enemy});
    alive.push_back(id);
    return id;
  }
  void GroupKilled() override { ++groupsKilled; }
  void StopRush() override {
    ++stops;
    stage.EndRush();
  }
  void AddTile(unsigned tile, float) override { tiles.push_back(tile); }
  void ShowTransition(const std::string& file, float) override { told.push_back(file); }
  int IsInBossRoom() override { return room; }
  bool IsHardTriggered() override { return hard; }
  void AllowSkills(bool on) override { told.push_back(on ? "skills" : "no skills"); }
  void ShowHint(const HintDef& hint) override {
    told.push_back(hint.effect);
    // A hint with bossRoomInOut 3 is noted but leaves no node, so it doesn't hold the groups in
    // frames.
    if (hint.bossRoomInOut != 3) context.ShowHint(engine::make<engine::Node>(), hint.duration * 60);
  }
  uint8_t PlayEffect(int, const std::string&) override {
    effects.push_back(uint8_t(effects.size() + 1));
    return effects.back();
  }
  bool StopEffect(uint8_t id) override { return std::erase(effects, id) > 0; }
  bool Pass() override {
    if (!heroDown) told.push_back("won");
    return !heroDown;
  }
  void BeginStory(uint16_t story) override { told.push_back("story " + std::to_string(story)); }

  // One loop of a tile, and groups that each line tells.
  void build(const std::vector<std::string>& groups, const std::string& track, int speed = 0) {
    map.templates = {{640, 1136, "", {}, {}}};
    map.loops.resize(1);
    map.loops[0].mapTemplates = {0};
    map.loops[0].speed = speed;
    map.loops[0].scale = 1;
    map.loops[0].groups = MapText::ToGroupList(track);
    for (const std::string& group : groups) map.groups.push_back(MapText::ToGroup(group));
  }
  void begin() { stage._initGroundMap(); }
  // As the scenario does it, in a battle without a result.
  void frames(int count) {
    while (count-- > 0) {
      ++frame;
      stage._updateGroundMap();
      if (!context.m_poHint) stage._updateGroups();
      stage._checkExpressions();
      stage._updateFixedMons();
    }
  }
  void kill(unsigned id) {
    // The enemy leaves alive before the stage hears of it, so IsNoMonster already answers for the
    // field without it.
    std::erase(alive, id);
    stage.NotifyKill(id);
  }
  void killAll() {
    // Goes over a copy, since kill erases from alive during the loop.
    for (const unsigned id : std::vector(alive)) kill(id);
  }
  std::vector<std::pair<int, int>> takeCame() {  // frames and classes
    std::vector<std::pair<int, int>> taken;
    for (const Came& one : came) taken.emplace_back(one.frame, one.classId);
    came.clear();
    return taken;
  }
};
