// The designers' editors, with the sample layouts and monsters.
#include "battle/core/scripts.h"
#include "battle/editor/formation_editor_data.h"
#include "battle/editor/skill_editor_data.h"
#include "fight.h"
#include "host/samples/pack.h"
#include "net/packets/campaign.h"

using namespace engine;

namespace {
// Drives an editor through its widgets, as a designer would. The editor's data is a singleton, so
// the destructor turns it off and drops its skills before the next test.
struct Editors : FightTest {
  SkillEditorData& editor = *SkillEditorData::GetInstance();

  Editors() {
    useSamplePack();
    // Empties the tables so that no rows filled in by hand stay in front of the pack's.
    g_oTblBattleMonster.Reset();
    g_oTblBattleSkill.Reset();
    g_oTblBattleBlt.Reset();
  }
  ~Editors() override {
    editor.setEnable(false);
    editor.ClearConfigSkill();
  }
  // Takes either editor, as both have setEnable(). The editor is turned on before the battle scene
  // is entered, so that the scene comes up with it.
  void begin(auto& which) {
    which.setEnable(true);
    SceneManager::GetInstance()->DirectGotoScene(kSceneBattle);
    step(1);
  }
  static Ui screen() { return director().getScene(); }
  static Ui row(const char* list, size_t index) {
    return screen()[list].As<ScrollView>()->getInner()->getChildren().at(index).get();
  }
  static void press(const Ui& widget) { widget.As<Widget>()->click(); }
  // Finds the new row by the count of rows added so far and returns the whole row, the parent of
  // its text field. Deleting a row doesn't lower the count, so rows are to be added before any is
  // deleted.
  Ui addSkill(const std::string& name) {
    press(screen()["Button_Add"]);
    return row("ScrollView_Skill_Edit_List", skills++)["TextField_Skill_Name"].Text(name).Get()->getParent();
  }
  void spawn(const std::string& unit) {
    screen()["TextField_PlayerID"].Text(unit);
    press(screen()["Button_Play"]);
    step(1.2f);
  }
  size_t skills = 0;
};

TEST_F(Editors, TheTargetFiresItsSkillsOnceForEachPress) {
  begin(editor);
  addSkill("201");
  // A number after # is a pattern: it is read as skill 1 with pattern 250.
  addSkill("#250");
  spawn("1");
  ASSERT_EQ(editor.getConfigSkill().size(), 2u);
  EXPECT_EQ(editor.getConfigSkill()[1].m_nSkill, 1);
  EXPECT_EQ(editor.getConfigSkill()[1].m_nPattern, 250);
  EXPECT_EQ(editor.GetBulletScaleBySkillID(201), 1);
  ASSERT_TRUE(editor.getCOMonster());
  // Spawning alone fires nothing; the bullets wait for the other button, and the play flag is down
  // again once they are out.
  EXPECT_TRUE(core.m_mapEnemyBullet.empty());
  press(screen()["Button_Play_4"]);
  step(0.8f);
  EXPECT_FALSE(core.m_mapEnemyBullet.empty());
  EXPECT_FALSE(editor.getPlay());
}

TEST_F(Editors, ABadRowKeepsTheSkillsBeforeItAndSpawnsNothing) {
  begin(editor);
  addSkill("201");
  // This isn't a number, so reading stops here: 201 stays in the list, but no monster comes.
  addSkill("10x2");
  spawn("1");
  EXPECT_EQ(editor.getConfigSkill().size(), 1u);
  EXPECT_FALSE(editor.getCOMonster());
}

TEST_F(Editors, APlaneGetsItsOwnBindPointAndCoolDowns) {
  begin(editor);
  addSkill("100");
  // Has to be ticked before the spawn, which then makes a plane instead of a monster.
  press(screen()["CheckBox_Checked_Player"]);
  spawn("1");
  ASSERT_EQ(editor.getConfigSkill().size(), 1u);
  EXPECT_THAT(editor.getConfigSkill()[0].m_oVecBind, ElementsAre("bangdian_zhanji_shouji_1"));
  EXPECT_EQ(editor.getConfigSkill()[0].m_nIntervalMs, 600);
  EXPECT_TRUE(editor.getCOHero());
}

TEST_F(Editors, TheFirstSliderOfANameTunesThePatterns) {
  begin(editor);
  const Ui panel = screen()["Panel_Skill_Common"];
  panel["TextField_Skill_Name"].Text("speed");
  panel["TextField_Skill_Value_Min"].Text("1");
  // Two sliders get the same name, with ranges 1 to 3 and 1 to 9. Each starts in the middle, so
  // the first gives 2, and once it is deleted the second gives 5.
  for (const char* most : {"3", "9"}) {
    panel["TextField_Skill_Value_Max"].Text(most);
    press(panel["Button_Add"]);
  }
  float value = -1;
  EXPECT_FALSE(editor.GetArgValueByName("speed1", value));
  EXPECT_TRUE(editor.GetArgValueByName("speed", value) && value == 2);
  press(panel["Button_Delete"]);
  EXPECT_TRUE(editor.GetArgValueByName("speed", value) && value == 5);
}

TEST_F(Editors, APickerWritesToItsRowAndOutlivesIt) {
  begin(editor);
  const Ui skill = addSkill("201");
  press(skill["Button_Bullet_Check"]);
  press(row("ScrollView_Bullet_List", 0)["CheckBox_Bullet"]);
  // Ticking the second bullet takes the place of the first, so the skill ends up with "2" alone.
  press(row("ScrollView_Bullet_List", 1)["CheckBox_Bullet"]);
  press(row("ScrollView_Bullet_List", 1)["Button_Preview"]);
  press(screen()["Button_Tips_Confirm"]);
  spawn("1");
  EXPECT_EQ(editor.GetBulletBySkillID(201), "2");
  press(skill["Button_Bullet_Check"]);
  // The row goes while its picker is open, and confirming afterwards must not write to it.
  press(skill["Button_Delete"]);
  step(0.5f);
  press(screen()["Button_Tips_Confirm"]);
  press(screen()["Button_Tips_Cancel"]);
  EXPECT_FALSE(editor.getEnable() || core.IsRunning());
}

TEST_F(Editors, TheListOfMonstersRunsOneAtATime) {
  // The entry given twice runs once. After monster 1 the list comes to monster 2, whose place is a
  // lone 5 and which logs no run, and then to monster 3, the second run.
  writeFile(folder + "monsterlist.txt",
            "  (1,1@10003|MAXWIDTH-60,900) (1,1@10003|MAXWIDTH-60,900) (2,1|5) (3,1|9,9)");
  begin(*FormationEditorData::GetInstance());
  const auto runs = [&] {
    return std::ranges::count_if(lines, [](auto& line) { return line.starts_with("run monsterID"); });
  };
  press(screen()["Button_Tips_Create"]);
  step(0.1f);
  EXPECT_THAT(lines, testing::Contains("run monsterID 1 , monsterAI 10003"));
  EXPECT_EQ(core.m_mapEnemy.size(), 1u);
  director().step(300);  // the one without a place
  EXPECT_EQ(runs(), 1);
  director().step(300);
  EXPECT_EQ(runs(), 2);
}

TEST_F(Editors, FormationsAreListedByTypeAndSent) {
  begin(*FormationEditorData::GetInstance());
  press(screen()["CheckBox_Insect"]);
  // Once filtered, the first row is formation 2: a row's index isn't the formation's number.
  EXPECT_EQ(row("ScrollView_List", 0)["Label_Text_Number"].As<Text>()->getString(), "2");
  press(row("ScrollView_List", 0)["Button_Play"]);
  step(1);
  EXPECT_EQ(core.m_mapEnemy.size(), 1u);
}
}  // namespace
