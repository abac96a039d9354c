// Scripts, models, stages and modes together, with the real thing on both sides.
#include <fstream>

#include "battle/scenario/stage.h"
#include "battle/scripts/words.h"
#include "effects/models/plane.h"
#include "engine/skeleton.h"
#include "fight.h"
#include "net/packets/campaign.h"
#include "tables/base_tables.h"
#include "tables/campaign_tables.h"

namespace {
// Fixture that writes the stage, model and table data of a test itself and lets the real loaders
// read them. On the way out the battle is quit before its data is reset, and the armatures are
// removed so that the next test doesn't find them.
struct Seams : FightTest {
  using Entries = std::vector<std::pair<std::string, std::string>>;
  static constexpr Word kStage = 70;
  Requests requests;

  Seams() {
    data.ResetBattleData();
    // Ties stage 70 to the configuration 70, which is the Map_70.plist that writeMap() writes.
    rows(g_oTblCampaign, "CampaignID ConfigFile", {"70 70"});
  }
  ~Seams() override {
    core.QuitBattle();
    data.ResetBattleData();
    engine::Armature::removeFiles();
  }

  // Builds a plist dictionary. A value that begins with an angle bracket is taken as finished
  // markup, which is how dictionaries are nested; any other value becomes a string and isn't
  // escaped.
  static std::string dict(const Entries& entries) {
    std::string text = "<dict>";
    for (const auto& [key, value] : entries)
      text += "<key>" + key + "</key>" + (value[0] == '<' ? value : "<string>" + value + "</string>");
    return text + "</dict>";
  }
  // Adds what every loop here needs. MapTemplates 0 points to Template0, the tile that writeMap()
  // puts into the file.
  static std::string loop(Entries entries) {
    entries.insert(entries.end(), {{"Scale", "1"}, {"MapTemplates", "0"}});
    return dict(entries);
  }
  void writeMap(const Entries& loops, const Entries& groups) {
    std::filesystem::create_directories(folder + "battlescene/Maps");
    const std::string tile = dict({{"Width", "640"}, {"Height", "600"}});
    std::ofstream(folder + "battlescene/Maps/Map_70.plist")
        << "<plist>" << dict({{"Map", dict(loops)}, {"Monster", dict(groups)}, {"Template0", tile}})
        << "</plist>";
  }
  void openScene() {
    data.setCampaignID(kStage);
    SceneManager::GetInstance()->DirectGotoScene(kSceneBattle);
  }
  // Looks before each frame and returns as soon as the condition holds, so what follows starts in
  // that same frame.
  template <class Holds>
  bool within(int seconds, Holds holds) {
    for (int i = 0; i < seconds * 60; ++i) {
      if (holds()) return true;
      step(1 / 60.f);
    }
    return false;
  }
  // Taking the requests empties the list, so others that came along are lost and the same one
  // can't be asked for twice.
  bool isAsked(Word request) { return std::ranges::count(requests.take(), request) > 0; }
  void press(const char* name) {
    auto* button = engine::director().getScene()->find<engine::Widget>(name);
    // A failed assertion leaves this helper but not the test that called it.
    ASSERT_TRUE(button) << name;
    button->click();
    step(0.5f);
  }
};
}  // namespace

TEST_F(Seams, AShotLeavesTheMuzzleOfATurnedBarrel) {
  // The muzzle hangs 50 away from the barrel's bone, and the barrel is drawn with a turn of 30
  // degrees. A shot has to inherit both.
  std::ofstream(folder + "gun.xml") << R"({"bones": [{"name": "paoguan", "rotation": 30},
      {"name": "bd_fire_1", "parent": "paoguan", "at": [0, -50]}]})";
  ASSERT_TRUE(engine::Armature::addFiles("", "", folder + "gun.xml"));
  rows(g_oTblBattleMonster,
       "MonsterID MonsterType Classname Model ModelSize Attribute MonsterSkill SkillBind",
       {"9 3 elite gun 1 1;1000 50;1 bd_fire_1"});
  rows(g_oTblBattleSkill, "SkillID SkillLv SkillType SkillPlan FireType BulletID BulletPlan Position",
       {"50 1;1 1 3 1 1 71 -1"});
  rows(g_oTblBattleBltCfg, "ID Anchor Alpha", {"213 1 1"});
  const BS_Vec2 pivot{120, 800};
  for (const int script : {210, 212, 203}) {  // turns it by 45 degrees; leaves it as it is drawn; aims
    enter();
    const float wanted = script == 210 ? 45 : script == 212 ? 30 : AimFrom(pivot);
    const unsigned id = core.PushEnemy(pivot, 9, 1, LayerType::Air, unsigned(script), 0);
    still(barrage.FindObject(id), pivot);
    // Finds the first bullet that has a body, or null while there is none.
    const auto shot = [&]() -> BarrageObj* {
      const auto found = std::ranges::find(barrage.m_oVecBullet, false, &BarrageObj::m_bNoBody);
      return found == barrage.m_oVecBullet.end() ? nullptr : *found;
    };
    // Stops in the very frame in which the shot appears. A few frames later it would have flown
    // on, and its distance from the barrel would say nothing.
    for (int i = 0; i < 600 && !shot(); ++i) frames(1);
    ASSERT_TRUE(shot()) << script;
    // Headings are compared as unit vectors, so 359 and 1 degree count as close; 0.05 is about 3
    // degrees. The aiming barrel turns backwards from 30: for a wanted 200 that means towards
    // -160, with the middle at (200 - 360 + 30) / 2 = -65.
    const float turn = ExactHeading(GetSpeed(shot()));
    // One that aims fires when it has turned half of the way.
    EXPECT_LT(ExactLength(Polar(1, turn) - Polar(1, script == 203 ? (wanted - 360 + 30) / 2 : wanted)), 0.05f)
        << script << " fires at " << turn;
    EXPECT_LT(ExactLength(GetPos(shot()) - pivot - Polar(50, turn)), 3) << script;
    core.QuitBattle();
  }
}

TEST_F(Seams, AStageOfStoriesABreakAndAReviveIsWon) {
  rows(g_oTblBattleStory, "StoryID Section StoryType StoryContent",
       {"1 1 2 One", "2 1 2 Two", "3 1 2 Three"});
  rows(g_oTblBattleMonster, "MonsterID MonsterType Classname Model ModelSize Attribute AISolution IsAir",
       {"1 1 nonsense m.png 1 1;1000 8 2", "2 1 - m.png 1 1;1000 8 2"});
  const auto story = [](const char* id, const char* when) {
    return dict({{"StoryID", id}, {"Condition", when}});
  };
  // The break waits for all three stories and for the first group. The second loop is passed by
  // killing the one monster marked as boss.
  writeMap({{"Loop0", loop({{"Speed", "600"},
                            {"Group", "0"},
                            {"Story0", story("1", "Position=0")},
                            {"Story1", story("2", "StoryDone=1")},
                            {"Story2", story("3", "Position=0")},
                            {"Break", "StoryDone=1 and StoryDone=2 and StoryDone=3 and Groups=1"}})},
            {"Loop1", loop({{"Speed", "600"}, {"Group", "1"}, {"GamePass", "Kill=(1,boss)"}})}},
           {{"Group0", "100;(1,1|320,900);(1,1|320,900)"}, {"Group1", "100;(2,1:boss|320,900)"}});
  openScene();
  int told = 0;
  // Counts the stories as they come. The limits of nine stories and three taps each keep a story
  // that doesn't end from hanging the test.
  for (; told < 9 && within(1, [&] { return core.IsStoryRunning(); }); ++told) {
    step(0.5f);
    EXPECT_TRUE(core.GetHero()->getInvincible()) << "story " << told;
    for (int i = 0; i < 3 && core.IsStoryRunning(); ++i) tap({320, 500});
  }
  EXPECT_EQ(told, 3);
  EXPECT_FALSE(core.GetHero()->getInvincible());

  // Monsters of an unknown class don't join the fight, so the first enemy to appear is already the
  // boss of loop 1.
  ASSERT_TRUE(within(20, [&] { return !core.m_mapEnemy.empty(); })) << "nobody can kill the first wave";
  EXPECT_EQ(core.GetScenario()->GetMapContext()->m_nLoop, 1u);
  // The group holds two such monsters, but the log names the kind once.
  EXPECT_EQ(std::ranges::count(lines, "Monster 1 is of no known class."), 1);
  core.GetHero()->HitWithDamage(1e6f, 0);
  // The revive offer is a scene of its own, so a changed top scene shows that it has opened.
  ASSERT_TRUE(within(5, [&] { return engine::director().getScene() != data.Scene; }));
  step(0.5f);
  press("Button_Tips_Confirm");
  tagGMPKG_CAMP_REVIVE_ACK revived;
  revived.m_nRevive = 1;
  ASSERT_TRUE((requests.answer<tagGMPKG_CAMP_REVIVE_REQ>(revived)));
  step(3);
  ASSERT_FALSE(core.GetHero()->GetFakeDead());
  core.m_mapEnemy.begin()->second->HitWithDamage(1e6f, 0);
  EXPECT_TRUE(within(15, [&] { return isAsked(GMPKG_CAMP_RESULT_REQ); }));
  EXPECT_EQ(core.GetGameResult(), kLeaving);
}

TEST_F(Seams, ADuelEndsHoweverItIsSkippedOrShielded) {
  // The row names the pet.
  rows(g_oTblGuaZai, "ID Position SkillID Model", {"5 4 200 1"});  // a pet, which outlives its plane
  const std::string late = dict({{"Duration", "3"}, {"VarChange", "var1=1"}, {"Condition", "Groups=1"}});
  writeMap({{"Loop0", loop({{"Speed", "100"}, {"Group", "0"}, {"Timer0", late}, {"GamePass", "var1=1"}})}},
           {{"Group0", "1;(60010,1|320,900)"}});
  // The shield ends after 21 seconds at 60 frames each, later than any of the skips, so each skip
  // also meets a loser that can't be hurt.
  constexpr int never = -1, shieldEnds = 21 * 60;
  for (const bool won : {true, false})
    for (const bool shielded : {false, true})
      for (const int skip : {never, 0, 100, 195, 400}) {
        SCOPED_TRACE(testing::Message() << "won " << won << ", shielded " << shielded << ", skip " << skip);
        data.setCampaignID(kStage);
        data.setArenaBattleFlag(true);
        data.setArenaBattleWin(won);
        data.setArenaBattleMemberID(1);
        data.setArenaBattleMount({5});
        start();
        // The loop below begins at frame 10, so a skip before the first frame has to be made here.
        if (skip == 0) core.GetArena()->ArenaSkip();
        frames(10);
        ASSERT_EQ(core.m_mapEnemy.size(), 1u);
        // The outcome is fixed beforehand: the loser is the opponent in a won duel and the hero in
        // a lost one. The shield goes to the one who has to fall.
        auto* const loser = static_cast<CoreEntity*>(won ? core.m_mapEnemy.begin()->second : core.GetHero());
        if (shielded) loser->IncInvincibleCnt();
        // A won duel is over when the hero has flown out, a lost one when the result is set.
        const auto isOver = [&] { return won ? !core.m_bHeroPresent : core.GetGameResult() == kLost; };
        for (int frame = 10; frame < 40 * 60 && !isOver(); ++frame) {
          if (frame == skip) core.GetArena()->ArenaSkip();
          if (frame == shieldEnds && shielded) loser->DecInvincibleCnt();
          frames(1);
        }
        EXPECT_TRUE(isOver());
        EXPECT_EQ(core.GetArena()->getOpponentObj() == nullptr, won);
        core.QuitBattle();
      }
}

TEST_F(Seams, AStageWithoutItsMapLeadsHome) {
  for (const bool duel : {false, true}) {
    core.QuitBattle();  // the plane that the home screen shows
    data.setArenaBattleFlag(duel);
    openScene();
    step(1);
    // Without a map the battle doesn't get as far as a hero, and the message is the way out.
    EXPECT_FALSE(core.GetHero());
    press("Button_Tips_Confirm");
    // A campaign battle has to be given back to the server; a duel has no such request.
    EXPECT_EQ(isAsked(GMPKG_CAMP_QUIT_REQ), !duel);
    step(2);
    EXPECT_EQ(SceneManager::GetInstance()->GetSceneType(), kSceneHome);
  }
}

TEST_F(Seams, AShakeMovesWhatIsSeenAndNothingThatFights) {
  // Notes where it is really drawn. The shake is part of the drawn transform, while worldPoint(),
  // which the fight relies on, leaves it out.
  struct Wreck : engine::Node {
    engine::Vec2 seen;
    void draw(engine::Renderer&) override { seen = drawnTransform() * engine::Vec2{}; }
  };
  // The map stands still at speed 0, so any movement that is seen comes from the shake.
  writeMap({{"Loop0", loop({{"Speed", "0"}})}}, {});
  data.setCampaignID(kStage);
  enter();
  const auto wreck = engine::make<Wreck>();
  core.GetScenario()->GetMapLayer()->add(wreck);
  const engine::Vec2 rest = wreck->worldPoint({});
  core.ShakeTheScreen(20);
  float furthest = 0;
  for (int i = 0; i < 30; ++i) {
    frames(1);
    // The place is noted while drawing, so without this call it would never change.
    engine::director().draw();
    furthest = std::max(furthest, (wreck->seen - rest).length());
    EXPECT_EQ(wreck->worldPoint({}), rest);
  }
  EXPECT_GT(furthest, 20);
  // After the 30 frames the shake must have died away completely, without a remainder.
  EXPECT_EQ(wreck->seen, rest);
}

TEST_F(Seams, TheHeroWearsItsOwnAura) {
  // Enters a new battle for each look, because the plane is dressed when it is built. The answer
  // is read before the battle, and the plane with it, is gone.
  const auto wearsOne = [&] {
    const bool worn = enter()->GetModel()->childByTag(101);
    core.QuitBattle();
    return worn;
  };
  tagGMDT_YUANLI_BAG& own = player.m_oLeader.m_oYuanLiBag;
  own.m_nLevel = 2;
  EXPECT_FALSE(wearsOne());
  own.m_nEffectFlag = 1;
  // These settings hold for the next plane alone: the battle after this shows no aura, and the one
  // after that shows the hero's own again.
  core.SetYuanLiConfig(true, false, 0);  // another player's plane is looked at
  EXPECT_FALSE(wearsOne());
  EXPECT_TRUE(wearsOne());
}
