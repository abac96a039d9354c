// The modes and a whole stage, in a battle.
#include "battle/scenario/modes.h"
#include "battle/scenario/battle_loading.h"
#include "battle/scenario/battle_story.h"
#include "battle/scenario/stage.h"
#include "battle/scripts/scripts.h"
#include "engine/value.h"
#include "features/endless/endless_battle_data.h"
#include "fight.h"
#include "tables/base_tables.h"
#include "tables/campaign_tables.h"

namespace {
struct ModesTest : FightTest {
  ModesTest() {
    engine::files().setSearchPaths({folder, SOURCE_DIR "/samples/"});
    static constexpr UnitScript still[] = {{900, 0}};
    if (!ScriptRegistry::Instance().FindUnit(900)) ScriptRegistry::Instance().Add(still);
    rows(g_oTblBattleMonster, "MonsterID MonsterType Classname Model ModelSize Attribute AISolution IsAir",
         {"1 1 - m.png 1 1;1000 900 1", "2 1 - m.png 1 1;1000 900 1", "3 3 - m.png 1 1;1000 900 1",
          "4 5 boss m.png 1 1;1000 900 1", "5 1 - m.png 1 1;1000 900 1"});
    rows(g_oTblCampaign, "CampaignID ConfigFile", {"1 1", "2 2"});
  }
  void stage(int campaign) {
    data.setCampaignID(Word(campaign));
    start();
  }
  void killAll() {
    for (const auto& [id, enemy] : CoreManager::Objects(core.m_mapEnemy)) {
      enemy->m_poBarrage->m_bEntered = true;
      enemy->HitWithDamage(1e6f, 0);
      enemy->m_poBarrage->SetDead();
    }
  }
  // Until something holds, at most so many seconds; answers the frames.
  template <class Holds>
  int until(Holds holds, int seconds = 60) {
    int count = 0;
    for (; !holds() && count < seconds * 60; ++count) frames(1);
    EXPECT_LT(count, seconds * 60);
    return count;
  }
  BattleScenarioCtrl& scenario() { return *core.GetScenario(); }
};
}  // namespace

// --- A stage, from its first wave to the word of praise ---

TEST_F(ModesTest, ASampleStageCanBeWon) {
  stage(1);
  EXPECT_EQ(scenario().GetSpeed(), 120u);
  std::set<int> met;
  until(
      [&] {
        for (const auto& [id, enemy] : core.m_mapEnemy) met.insert(enemy->m_nConfigId);
        if (core.m_mapEnemy.size() > 1 || met.contains(4)) killAll();
        return core.GetGameResult() != kNoResult;
      },
      180);
  EXPECT_THAT(met, ElementsAre(1, 2, 3, 4, 5));
  EXPECT_EQ(core.GetGameResult(), kWon);
  EXPECT_EQ(until([&] { return core.GetGameResult() == kLeaving; }), 299);
}

TEST_F(ModesTest, TheGroundAndTheSkyAgree) {
  stage(1);
  frames(100);
  scenario().SetScale(0.5f, 0);
  frames(1);
  const BS_Vec2 sky = scenario().GroundToSky({420, 1000});
  EXPECT_FLOAT_EQ(sky.x, 370);
  EXPECT_FLOAT_EQ(sky.y, (1000 + scenario().GetScrollOffset()) / 2);
  const BS_Vec2 ground = scenario().SkyToGround(sky);
  EXPECT_FLOAT_EQ(ground.x, 420);
  EXPECT_NEAR(ground.y, 1000, 1e-3);
}

// One that stands on a tile: its glide begins while its place still counts from there, and leaves the field.
TEST_F(ModesTest, ABossThatTakesOffHighUpStays) {
  AddScripts();
  stage(1);
  frames(100);
  const auto scroll = unsigned(1136 - scenario().GetScrollOffset());
  const unsigned id = core.PushEnemy({}, scroll, 4, 1, LayerType::Ground, 160, 0);
  still(barrage.FindObject(id), {320, -136});
  frames(30);
  scenario().SetSceneVar("var0", 1);
  frames(900);
  const CoreObject* const boss = core.FindObject(id);
  ASSERT_TRUE(boss && !boss->getDead());
  EXPECT_NEAR(boss->GetSkyPosition().y, 800, 130);
}

TEST_F(ModesTest, ALostBattleTellsItsResultOnce) {
  stage(1);
  scenario().SetGameResult(kLost);
  scenario().SetGameResult(kWon);
  EXPECT_EQ(core.GetGameResult(), kLost);
}

// --- The endless expedition ---

TEST_F(ModesTest, DifficultiesFollowTheLevel) {
  const auto share = [](unsigned short level, const std::string& name) {
    int count = 0;
    for (int i = 0; i < 20000; ++i) count += BattleInfiniteMode::getMonsterDiffByLv(level) == name;
    return double(count) / 20000;
  };
  EXPECT_EQ(share(10, "easy"), 1);
  EXPECT_NEAR(share(16, "middle"), 0.12, 0.01);
  EXPECT_EQ(share(40, "middle"), 1);
  EXPECT_NEAR(share(50, "hard"), 0.04, 0.01);
  EXPECT_EQ(share(61, "hard"), 1);
}

TEST_F(ModesTest, TheEndlessCycleGoesOn) {
  data.setInfiniteBattleFlag(true);
  stage(2);
  BattleInfiniteMode& mode = *scenario().GetInfiniteMode();
  const GroupContext& track = scenario().GetMapContext()->m_oTrack[0];
  const auto wave = [&] {  // kills until the next boss comes or has gone
    const bool in = core.GetServo()->IsInBossRoom();
    until(
        [&] {
          killAll();
          return core.GetServo()->IsInBossRoom() != in;
        },
        120);
  };
  frames(1);
  const auto groups = unsigned(
      std::ranges::count_if(track.m_oVecGroup, [](const LoopGroupDef& group) { return group.mark != 1; }));
  wave();
  EXPECT_EQ(mode.GetInfiniteScore(), 1000 * groups + 500 * groups * (groups - 1) / 2);
  EXPECT_FALSE(core.GetCanUseSkill());
  const unsigned before = mode.GetInfiniteScore();
  wave();  // the boss
  EXPECT_EQ(mode.GetInfiniteScore() - before, 5 * (1000 + 500 * groups) - 7500);
  EXPECT_EQ(data.getInfiniteBigRound(), 1);
  EXPECT_EQ(mode.CurrentFortified(), 2u);
  wave();
  EXPECT_EQ(mode.CurrentFortified(), 4u);  // every three waves, crystals among them
}

TEST_F(ModesTest, ARushCountsTheWavesThatItSkips) {
  data.setInfiniteBattleFlag(true);
  data.setInfiniteStatus({2, 10});
  rows(g_oTblEndlessRank, "RankID DuanWei RushRank", {"3 1 6"});
  player.m_nEndlessRank = 3;
  stage(2);
  EXPECT_TRUE(data.getInfiniteBeginRush());
  EXPECT_EQ(data.getInfiniteScoreAdd(), 10);
  until([&] { return core.CheckInRush(); });
  EXPECT_EQ(scenario().GetSpeed(), 3000u);
  scenario().doStopRush();
  EXPECT_FALSE(core.CheckInRush());
  EXPECT_EQ(scenario().GetInfiniteMode()->GetInfiniteScore(), 20000u * 3 + 12500 * 3 * 2 - 20000);
  EXPECT_EQ(scenario().GetInfiniteMode()->CurrentFortified(), 6u);
  frames(600);
}

TEST_F(ModesTest, TheLowestRanksDoNotRush) {
  data.setInfiniteBattleFlag(true);
  data.setInfiniteStatus({2});
  rows(g_oTblEndlessRank, "RankID DuanWei RushRank", {"3 1 1"});
  player.m_nEndlessRank = 3;
  stage(2);
  until([&] { return !data.getInfiniteBeginRush(); }, 5);
  EXPECT_FALSE(core.CheckInRush());
}

// --- The nuclear crisis ---

TEST_F(ModesTest, EverySecondBossBringsALaunch) {
  rows(g_oTblNuclear, "VipLevel SinglePoint SingleAoePoint BossStartLevel BossLevelAdd1 BossLevelAdd2",
       {"0 100 30 10 2 5"});
  data.setNuclearCrisisFlag(true);
  stage(2);
  const BattleNuclearCrisisMode& mode = *scenario().GetNuclearMode();
  until([&] { return core.GetServo()->IsInBossRoom(); });
  const auto beat = [&](unsigned short boss) {
    until([&] {
      killAll();
      return mode.m_nBossKilled == boss;
    });
  };
  beat(1);
  EXPECT_EQ(mode.GetNuclearCrisisScore(), 100u);
  EXPECT_EQ(mode.GetBossLevel(), 10);
  beat(2);
  EXPECT_EQ(mode.GetBossLevel(), 12);
  beat(3);
  EXPECT_EQ(mode.GetNuclearCrisisScore(), 330u);
  EXPECT_EQ(mode.GetBossLevel(), 17);
}

// --- Extra waves ---

TEST_F(ModesTest, WhoIsTooWeakMeetsMoreInTheBossRoom) {
  rows(g_oTblBattleHadrPlus, "ID LevelHardID GroupDef", {"1 1 (1,1)", "2 1 (2,1)", "3 2 (3,1)", "5 2 (3,1)"});
  rows(g_oTblBattleParam, "ParamID Value", {"28 1", "29 2", "30 100"});
  data.setEliteBattleFlag(true);
  core.m_fSuppress = 1.1f;
  BattleMap map;
  map.loops.resize(1);
  map.groups.resize(12);
  BattleMapContext context;
  BattleHardPlus plus;
  plus.SetContext(&map, &context);
  ASSERT_EQ(map.groups.size(), 15u);
  const auto groups = [&] {
    std::vector<int> ids;
    for (const LoopGroupDef& group : context.m_oTrack[3].m_oVecGroup) ids.push_back(group.groupId);
    return ids;
  };
  plus.SetInOutBossroom(true);
  EXPECT_THAT(groups(), ElementsAre(12, 13));
  for (int i = 0; i < 59; ++i) plus.update();
  EXPECT_FALSE(plus.IsHardTriggered());
  plus.update();
  EXPECT_TRUE(plus.IsHardTriggered());
  for (int i = 0; i < 61; ++i) plus.update();
  EXPECT_THAT(groups(), ElementsAre(14));
  core.m_fSuppress = 1;
}

// --- Duels ---

TEST_F(ModesTest, DuelsEndAsTheServerSaid) {
  for (const bool won : {true, false})
    for (const auto& [own, other] : {std::pair(1000, 1000), {2000, 1000}, {0, 0}}) {
      player.SetCombatPointFromServer(own);
      data.setArenaBattleCompatPoint(Dword(other));
      data.setArenaBattleWin(won);
      const bool uneven = own != other;
      for (int i = 0; i < 50; ++i) {
        const BattleArenaMode mode;
        EXPECT_GE(mode.GetDuration(), uneven ? 300u : 600u);
        EXPECT_LE(mode.GetDuration(), uneven ? 600u : 899u);
        for (const bool hero : {true, false}) {
          float lost = 0;
          unsigned end = 0;
          for (const _ArenaSeg& part : mode.GetSide(hero).m_oVecPlan) {
            EXPECT_EQ(part.m_nStart, end);
            end = part.m_nEnd;
            lost += part.m_fShare;
          }
          EXPECT_EQ(end, mode.GetDuration());
          if (hero != won)
            EXPECT_NEAR(lost, 0.99, 1e-4);
          else
            EXPECT_TRUE(lost > (uneven && won ? 0.08f : 0.69f) && lost < (uneven && won ? 0.25f : 0.97f))
                << lost;
        }
      }
    }
}

// --- What a battle loads ---

TEST_F(ModesTest, SkillsBringWhatTheyChainTo) {
  rows(g_oTblBattleMonster, "MonsterID Model MonsterSkill SkillScript", {"1 boss.png|M_1|fx.def 10;1 5|10"});
  rows(g_oTblBattleSkill,
       "SkillID SkillLv BulletID StrSkill StrSkillLv StrSkillRate StrBuffID StrBuffLv StrBuffRate",
       {"10 1;1 12;34|5 10;0 1 5 7 2 100", "11 3;3 3;0;3 0;0 0 0 0 0 0"});
  rows(g_oTblBattleBuff, "BuffID BuffLv StrRate StrEvent", {"7 2;2 1 1;11;3"});
  rows(g_oTblBattleBlt, "BulletID Model", {"3 fire", "5 fire.png"});
  rows(g_oTblMember, "MemberID SkillCommon MemberModel", {"1 200 plane", "2001 100 other"});
  const std::vector<ResLoadProtocol> files = BattleLoading::Load(1);  // of a plane that isn't the player's
  const BattleLoading& loading = *BattleLoading::GetInstance();
  EXPECT_EQ(loading.GetMonsters().back(), (IDandLevel{40012, 1}));
  EXPECT_THAT(loading.GetSkills(), ElementsAre(IDandLevel{100, 1}, IDandLevel{101, 1}, IDandLevel{102, 1},
                                               IDandLevel{103, 1}, IDandLevel{10, 1}, IDandLevel{11, 3}));
  EXPECT_THAT(loading.GetBuffs(), ElementsAre(IDandLevel{7, 2}));
  EXPECT_THAT(loading.GetBullets(), ElementsAre(12, 34, 5, 3));
  const auto count = [&](const std::string& file) {
    return std::ranges::count(files, file, &ResLoadProtocol::file);
  };
  EXPECT_EQ(count("battlescene/Maps/Textures/night.png"), 3);
  EXPECT_EQ(count("boss.png"), 1);
  EXPECT_EQ(count("battlemodel/monster/M_1.png"), 1);
  EXPECT_EQ(count("battleeffect/hui0.png"), 2);
  EXPECT_EQ(count("battlemodel/bullet/fire.png"), 1);
  EXPECT_EQ(count("battlemodel/bullet/fire.png.png"), 0);
  EXPECT_EQ(count("battlemodel/hero/plane.png"), 1);
  EXPECT_EQ(BattleLoading::Load(1).size(), files.size());
  BattleLoading::ReleaseResources();
  EXPECT_EQ(BattleLoading::LoadOutSideResources().size(), 96u);
  BattleLoading::ReleaseResources();
}

// --- Stories ---

TEST_F(ModesTest, AStoryIsSteppedByTouches) {
  player.m_strRoleName = "Ann";
  rows(g_oTblBattleStory, "StoryID Section StoryType RoleName RoleId PlayPos StoryContent",
       {"4 1 1 #me# 1 1 Hi,#me#", "0 2 1 Bob 2 1 Oh", "0 3 1 Bob 2 0 No", "5 1 2 - 0 0 Once\\nmore"});
  const auto scene = engine::make<SceneBase>();
  engine::director().run(scene);
  engine::director().step(0);
  int done = 0;
  const auto count = [&](BattleStory*) { ++done; };
  const auto shown = [&](const char* name) {
    const auto* text = scene->find<engine::Text>(name);
    return text ? text->getString() : "";
  };
  {
    BattleStory story(scene, 4, count);
    story.Show();
    story.TouchNext();  // busy: it still opens
    step(1);
    EXPECT_EQ(shown("topname") + shown("toptext"), "AnnHi,Ann");
    EXPECT_FALSE(scene->find("toptip"));
    story.TouchNext();
    EXPECT_TRUE(scene->find("toptip"));
    story.TouchNext();
    step(0.3f);
    EXPECT_EQ(shown("toptext"), "");  // the last speaker leaves first
    step(2);
    EXPECT_EQ(shown("toptext"), "Oh");
    EXPECT_TRUE(scene->find("toptip"));  // typed to its end
    tap({320, 500});
    step(2);
    EXPECT_EQ(shown("toptext") + shown("bottomtext"), "OhNo");
    EXPECT_FALSE(scene->find("toptip"));
    EXPECT_EQ(done, 0);
    tap({320, 500});
    EXPECT_EQ(done, 1);
  }
  EXPECT_TRUE(scene->getChildren().empty());
  BattleStory described(scene, 5, count);
  described.Show();
  described.TouchNext();
  EXPECT_EQ(done, 1);
  described.TouchNext();
  EXPECT_EQ(done, 2);
  BattleStory none(scene, 6, count);
  EXPECT_EQ(done, 3);
}
