// Units and the hero: layers, lift-off, hover, skills, drag.
#include "battle/barrage/plus.h"

#include <map>
#include <vector>

#include "battle/barrage/battle_ops.h"
#include "fixture.h"
#include "support/sample_tables.h"
#include "tables/battle_tables.h"
#include "tables/define.h"
#include "tables/port.h"
#include "tables/table_files.h"

namespace {
// Plays both ports at once: a test sets fields such as scroll or endless and reads back what its
// units did. UseSkill fills skills, DoUseSkill fills extra.
struct Units : Barrage, BattlePort, ScenePort {
  std::vector<int> skills;
  std::vector<unsigned short> extra;
  // Skill numbers start at 1: skill 1 has rate 0, skills 2 and 3 have 0.5 each, and the length is
  // the skill count.
  std::vector<float> rates{0, 0.5f, 0.5f};
  std::vector<engine::Vec2> drags;
  float scroll = 0, suppression = 1, age = 0;
  bool endless = false;

  int GetCoreType(CoreObject*) override { return kCoreEnemy; }
  int GetSkillCount(unsigned short, unsigned char) override { return int(rates.size()); }
  float GetSkillRate(unsigned short, unsigned char, int skill) override { return rates[size_t(skill - 1)]; }
  void UseSkill(unsigned, unsigned char skill, float) override { skills.push_back(skill); }
  unsigned DoUseSkill(BarrageObj*, unsigned, int, unsigned short skill, unsigned short,
                      const std::vector<std::string>&, const USESKILLData&, unsigned) override {
    extra.push_back(skill);
    return 0;
  }
  bool IsInfinite() override { return endless; }
  float GetSuppression() override { return suppression; }
  CoreObject* GetHero() override { return Core(); }
  bool IsHeroControlled() override { return true; }
  std::vector<engine::Vec2> TakeHeroDrags() override { return std::exchange(drags, {}); }
  // Ground and sky differ in y alone, and the two calls undo each other: with scroll at 1000,
  // ground y 900 is sky y -100.
  BS_Vec2 GroundToSky(BS_Vec2 pos) override { return {pos.x, pos.y - scroll}; }
  BS_Vec2 SkyToGround(BS_Vec2 pos) override { return {pos.x, pos.y + scroll}; }

  CoreObject* Core() { return reinterpret_cast<CoreObject*>(&skills); }  // only handed back

  Units() {
    SetBarragePorts(this, this, nullptr);
    // The capture copies the present reader before the new one replaces it, so paths other than
    // these two still reach it.
    tables::port().readFile = [others = tables::port().readFile](const std::string& path) {
      if (path == "data/battleparam.tbl") return Text(g_oTblBattleParam, kParams);
      if (path == "data/battlemonster.tbl") return Text(g_oTblBattleMonster, kMonsters);
      return others(path);
    };
    // Reset once the new reader is in place, so that the next look-up takes these rows and not
    // ones loaded before.
    g_oTblBattleMonster.Reset();
    g_oTblBattleParam.Reset();
  }
  ~Units() override {
    // The sample reader has to be back before the resets, or a later test could load the rows of
    // this one again.
    useSampleTables();
    g_oTblBattleMonster.Reset();
    g_oTblBattleParam.Reset();
  }

  using Row = std::map<std::string, std::string>;
  static inline const std::vector<Row> kMonsters{
      {{"MonsterID", "1"}, {"UseMode", "1"}, {"Frequency", "1000"}},
      {{"MonsterID", "2"}, {"UseMode", "2"}, {"Frequency", "16"}},
      {{"MonsterID", "3"}, {"MonsterType", "3"}, {"CrazySkill", "77"}}};
  static inline const std::vector<Row> kParams{{{"ParamID", "24"}, {"Value", "5"}},
                                               {{"ParamID", "25"}, {"Value", "0.5"}},
                                               {{"ParamID", "26"}, {"Value", "10"}},
                                               {{"ParamID", "27"}, {"Value", "0.75"}}};
  // Writes each column of the table's type in its own order, so a row names just the cells a test
  // needs; the others stay empty.
  static std::string Text(const tables::TableBase& table, const std::vector<Row>& rows) {
    std::string text = "\nnotes\n";
    const auto line = [&](auto cell) {
      for (const auto& column : table.type().columns) text += cell(std::string(column.name)) + "\t";
      text.back() = '\n';
    };
    line([](const std::string& name) { return name; });
    text += "types\n";
    for (const Row& row : rows)
      line([&](const std::string& name) { return row.contains(name) ? row.at(name) : ""; });
    return utf16(text);
  }

  // The speed is zeroed so that the unit rests where the test puts it.
  BarrageObjPlus* Unit(int monster, LayerType layer = LayerType::Air, BS_Vec2 at = {300, 600}) {
    BarrageObjPlus* unit = InitSolutionPlus(0, at, 0, monster, 0, layer, 0);
    ::SetSpeed(unit, BS_Vec2{});
    unit->m_poCore = Core();
    return unit;
  }
};
}  // namespace

TEST_F(Units, UseTheirSkillsInTurn) {
  BarrageObjPlus* unit = Unit(1, LayerType::Air, {300, 1300});
  TurnOnAutoSkill(unit);
  Step(60);
  EXPECT_TRUE(skills.empty());  // not on the screen yet
  unit->m_oAttr.Position.y = 900;
  Step(60 * 5);
  // Five seconds at one skill per 1000 ms. Taking turns ignores the rates, so skill 1 comes up in
  // spite of its 0.
  EXPECT_EQ(skills, (std::vector<int>{1, 2, 3, 1, 2}));
  // Two more seconds would add two skills if the reset left the auto skill on.
  unit->ResetState();
  Step(120);
  EXPECT_EQ(skills.size(), 5u);
}

TEST_F(Units, DrawTheirSkillsByChance) {
  TurnOnAutoSkill(Unit(2));
  Step(600);
  EXPECT_EQ(std::count(skills.begin(), skills.end(), 1), 0);
  // About 600 draws at even odds scatter by some 0.02, so 0.08 leaves four times that.
  EXPECT_NEAR(double(std::count(skills.begin(), skills.end(), 2)) / double(skills.size()), 0.5, 0.08);
  EXPECT_GT(skills.size(), 590u);
}

TEST_F(Units, WithoutARowUseNoSkill) {
  TurnOnAutoSkill(Unit(9));
  Step(60);
  EXPECT_TRUE(skills.empty());
}

TEST_F(Units, HurryWithAgeInStagesTooStrong) {
  endless = true;
  suppression = 1.5f;
  TurnOnAutoSkill(Unit(1));
  Step(60 * 4);
  EXPECT_EQ(skills.size(), 4u);
  Step(60 * 5);
  // Second 5 adds one skill, then the wait falls from 1000 to 500 ms, and 4 seconds give 8.
  EXPECT_NEAR(double(skills.size()), 4 + 1 + 8, 1);
  skills.clear();
  Step(60 * 4);
  // One more second at 500 ms gives 2, then three at 250 ms give 12.
  EXPECT_NEAR(double(skills.size()), 14, 3);
}

TEST_F(Units, FrenzyInEndlessBattles) {
  endless = true;
  suppression = 1.2f;
  const BarrageObjPlus* unit = Unit(3);
  // Needs no TurnOnAutoSkill: nothing happens for m_nCrazyStart frames, then CrazySkill is used
  // once per period.
  Step(int(unit->m_nCrazyStart));
  EXPECT_TRUE(extra.empty());
  Step(int(unit->m_nCrazyPeriod) * 3);
  EXPECT_EQ(extra, (std::vector<unsigned short>{77, 77, 77}));
}

TEST_F(Units, GroundUnitsEndOnlyAtTheBottom) {
  scroll = 1000;
  BarrageObjPlus* unit = Unit(1, LayerType::Ground, {-400, 900});
  Step(2);
  EXPECT_FALSE(unit->m_bDead);  // 100 below the screen, and beside it
  EXPECT_EQ(unit->ConvertToSky(), (BS_Vec2{-400, -100}));
  // Sky y 500 at scroll 1000 is ground y 1500, so scroll 1800 further down puts the unit at sky y
  // -300.
  unit->SetSkyPosition({300, 500});
  Step(1);
  EXPECT_TRUE(unit->m_bEntered);
  scroll = 1800;
  Step(1);
  EXPECT_TRUE(unit->m_bDead);
}

TEST_F(Units, LiftOffGrowsAndStopsTheChase) {
  BarrageObjPlus* unit = Unit(1, LayerType::Ground);
  // 5000 ms are 300 frames, so after 49 only the lift-off can have ended the chase.
  unit->ChaseHero(100, 5000, 0);
  LiftOff(unit);
  int frames = 0;
  for (; !unit->m_bLifted && frames < 100; ++frames) Step(1);
  EXPECT_EQ(frames, 49);
  EXPECT_EQ(unit->m_fLiftScale, 1);
  EXPECT_EQ(unit->Steering().m_nChaseTimer, -1);
}

TEST_F(Units, HoverLikeABreath) {
  BarrageObjPlus* unit = Unit(1);
  HoverLikeBreathe(unit, 20, 2000);
  float low = 1e9f, high = 0;
  for (int frame = 0; frame < 60 * 20; ++frame) {
    Step(1);
    low = std::min(low, GetPosY(unit));
    high = std::max(high, GetPosY(unit));
  }
  EXPECT_NEAR(low, 580, 8);
  EXPECT_NEAR(high, 620, 8);
  unit->ShiftToStandby({100, 600}, 1000, 0);
  EXPECT_EQ(unit->m_nHoverPhase, 0);
}

TEST_F(Units, RunTheRestOfTheirSetUpOnce) {
  BarrageObjPlus* unit = Unit(1);
  int runs = 0;
  unit->m_fnDeferred = [&] { ++runs; };
  Step(3);
  EXPECT_EQ(runs, 1);
}

TEST_F(Units, TheHeroFollowsTheFirstDragAndStaysInside) {
  BarrageObjHero* hero = InitSolutionHero(0, {320, 300}, 0);
  // Only the first drag moves the hero, from 320,300 to 330,320; the second is dropped, not kept
  // for the next call.
  drags = {{10, 20}, {100, 100}};
  EXPECT_TRUE(hero->UpdatePosition());
  EXPECT_EQ(hero->m_oAttr.Position, (BS_Vec2{330, 320}));
  EXPECT_TRUE(drags.empty());
  // This would lead to 1230,-580; each axis is held at its own limit.
  drags = {{900, -900}};
  hero->UpdatePosition();
  EXPECT_EQ(hero->m_oAttr.Position, (BS_Vec2{612, 28}));
  hero->m_bMovable = false;
  EXPECT_FALSE(hero->UpdatePosition());
}
