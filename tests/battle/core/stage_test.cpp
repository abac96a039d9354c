// How a stage runs, frame by frame.
#include "stage.h"

using testing::ElementsAre;
using testing::IsEmpty;

// --- Groups ---

TEST_F(StageTest, AGroupComesWhenTheLastOneIsKilled) {
  build({"1500;(1,1);(2,1);800%;(3,1)", "(4,1)"}, "0,1");
  begin();
  frames(400);
  // 1500 ms are 90 frames; the wait of 0 is one frame, that of 800 ms isn't cut short.
  EXPECT_THAT(takeCame(), ElementsAre(testing::Pair(90, 1), testing::Pair(91, 2), testing::Pair(139, 3)));
  EXPECT_EQ(groupsKilled, 0);
  killAll();
  // Frame 401 counts the kill; the next group follows in frame 402, without the 3000 ms that a
  // group with no time of its own waits at the start.
  frames(1);
  EXPECT_EQ(groupsKilled, 1);
  frames(1);  // the field is empty: the usual wait falls away
  EXPECT_THAT(takeCame(), ElementsAre(testing::Pair(402, 4)));
  killAll();
  frames(500);
  EXPECT_EQ(groupsKilled, 2);  // the last one counts, too
  EXPECT_THAT(takeCame(), IsEmpty());
}

TEST_F(StageTest, MarksChangeWhatComesNext) {
  // The first wait of 3000 ms is 180 frames, and the 1000 ms named by the second group are 60
  // more, hence 240. The third group is there to show that it doesn't get its turn after the mark
  // on 1.
  build({"(1,1)", "1000;(2,1)", "(3,1)"}, "0#,1*,2");
  begin();
  frames(300);
  // 3000 ms at first; then a named wait, which an empty field doesn't shorten.
  EXPECT_THAT(takeCame(), ElementsAre(testing::Pair(180, 1), testing::Pair(240, 2)));
  for (int i = 0; i < 3; ++i) {
    killAll();
    // 100 frames leave room for the named wait of 60, and yet just one enemy comes, as the group
    // isn't repeated before its last enemy is dead.
    frames(100);
    EXPECT_EQ(came.size(), 1u);
    EXPECT_EQ(takeCame()[0].second, 2);  // again and again
  }
}

TEST_F(StageTest, ExtraTracksRunBetweenTheirConditions) {
  build({"(1,1)", "(2,1)", "(3,1)"}, "0");
  LoopGroupExtraDef& extra = map.loops[0].groupExtra;
  // The extra track starts once one group of the main track is killed and ends when three of its
  // own are. Its list holds two groups, so the third to come is the first one again.
  extra = {MapText::ToGroupList("1,2"), 1, 200, MapText::_strToExp("Groups=1"),
           MapText::_strToExp("GroupsExtra=3")};
  begin();
  frames(300);
  EXPECT_THAT(takeCame(), ElementsAre(testing::Pair(180, 1)));
  // 20 rounds of 20 frames are far more than three groups with short waits need; a track that
  // missed its end condition would show up as a fourth class.
  for (int i = 0; i < 20; ++i) {
    killAll();
    frames(20);
  }
  std::vector<int> classes;
  for (const auto& [when, id] : takeCame()) classes.push_back(id);
  EXPECT_THAT(classes, ElementsAre(2, 3, 2));  // in turn
  EXPECT_EQ(context.m_nGroupsKilled[1], 3u);
}

TEST_F(StageTest, TracksWithoutAnOrderDrawOnceEach) {
  build({"(1,1)", "(2,1)", "(3,1)"}, "0");
  map.loops[0].groupExtra.groups = map.loops[0].groupExtra3.groups = MapText::ToGroupList("0,1,2");
  map.loops[0].groupExtra2.groups = MapText::ToGroupList("0,1,2");
  map.loops[0].groupExtra2.type = 1;
  g_oRandom = 5;
  // Draws the two values beforehand, then puts the seed back so that begin meets the same
  // sequence. Tracks 1 and 3 take one value each, in this order; track 2 has type 1, starts at 0
  // and draws nothing. One draw more or less would shift everything random that follows.
  const unsigned first = RandValue(3), second = RandValue(3);
  const uint32_t after = g_oRandom;
  g_oRandom = 5;
  begin();
  EXPECT_EQ(g_oRandom, after);
  EXPECT_EQ(context.m_oTrack[1].m_nIndex, first);
  EXPECT_EQ(context.m_oTrack[2].m_nIndex, 0u);
  EXPECT_EQ(context.m_oTrack[3].m_nIndex, second);
}

TEST_F(StageTest, AMissingGroupIsPassedOver) {
  // Neither 7 nor -1 is an index into the single group. Both are counted as killed, or the track
  // would wait for enemies that don't exist.
  build({"(1,1)"}, "7,-1,0");
  begin();
  frames(400);
  EXPECT_EQ(came.size(), 1u);
  EXPECT_EQ(groupsKilled, 2);
}

TEST_F(StageTest, ADelayHoldsTheScheduleStill) {
  build({"(1,1)"}, "0");
  begin();
  for (int i = 0; i < 300; ++i) {
    ++frame;
    // Each frame is paid back by a delay of the same length, so after 300 frames the full wait of
    // 3000 ms is still ahead: 300 + 180 = 480. The delays are sums of fractions, hence the
    // tolerance of one frame.
    stage.Delay(1000.f / 60);
    stage._updateGroups();
  }
  EXPECT_THAT(came, IsEmpty());
  frames(200);
  EXPECT_NEAR(takeCame().at(0).first, 480, 1);
}

// --- The ground ---

TEST_F(StageTest, TilesFollowOneAnotherThroughTheLoops) {
  // At 1000 a frame and with tiles 1000 high, the ground moves by one whole tile each frame. Loop
  // 0 gives 0, 0, 1 once, loop 1 gives 1, 2 twice, and loop 2 repeats 2 for the rest.
  build({}, "0", 60000);  // 1000 a frame
  map.templates = {{640, 1000, "", {}, {}}, {640, 1000, "", {}, {}}, {640, 1000, "", {}, {}}};
  map.loops[0].mapTemplates = {0, 0, 1};
  map.loops[0].loopCount = 1;
  map.loops.push_back(map.loops[0]);
  map.loops[1].mapTemplates = {1, 2};
  map.loops[1].loopCount = 2;
  map.loops.push_back(map.loops[0]);
  map.loops[2].mapTemplates = {2};
  map.transitions = {{0, 1, "first"}, {1, 2, "second"}};
  begin();
  EXPECT_THAT(context.m_fTop, ElementsAre(1000, 2000, 3000));
  frames(12);
  EXPECT_THAT(tiles, ElementsAre(0, 0, 1, 1, 2, 1, 2, 2, 2, 2, 2, 2, 2, 2));
  EXPECT_THAT(told, ElementsAre("first", "second"));
  EXPECT_EQ(context.m_nLoop, 2u);  // the last one goes on
}

TEST_F(StageTest, ABreakThatComesTooLateLeavesTheNextLoopAlone) {
  build({}, "0", 6000);
  // The copies are made before loop 0 gets its count and its break, so the other two have no break
  // condition of their own.
  map.loops.resize(3, map.loops[0]);
  map.loops[0].loopCount = 3;
  map.loops[0].breakCondition = MapText::_strToExp("var1=1");
  begin();
  while (context.m_nNextLoop == 0) frames(1);
  // By now the ground has already chosen loop 1 as the next. The condition of loop 0 turning true
  // at this point must not push it on to loop 2.
  stage.m_mapVar["var1"] = 1;
  frames(100);
  EXPECT_EQ(context.m_nLoop, 1u);
}

TEST_F(StageTest, APassWaitsForTheRevive) {
  build({}, "0");
  map.loops[0].gamePass = MapText::_strToExp("var1=0");
  // Pass answers false while the hero is down, so the stage has to ask again in later frames. A
  // single "won" after two more frames shows that it stops asking once the answer was true.
  heroDown = true;
  begin();
  frames(2);
  heroDown = false;
  frames(2);
  EXPECT_THAT(told, ElementsAre("won"));
}

TEST_F(StageTest, SpeedAndScaleGlide) {
  build({}, "0", 120);
  begin();
  frames(1);
  EXPECT_EQ(context.m_fOffset, -2);
  // The speed glides for 2 s but GetSpeed names the target from the start. During the first second
  // it rises from 2 to 3 a frame, 2.5 on average, so 60 frames add about 150 to the offset of -2.
  // The scale has arrived by then, as its glide takes 1 s.
  stage.SetSpeed(240, 2, false);
  stage.SetScale(0.5f, 1);
  frames(60);
  EXPECT_NEAR(stage.GetScale(), 0.5f, 1e-5);
  EXPECT_EQ(stage.GetSpeed(), 240u);
  EXPECT_NEAR(context.m_fOffset, -2 - 60 * 2.5f, 1.1f);  // half-way
  stage.SetSpeed(600, 0, false);
  const float before = context.m_fOffset;
  frames(1);
  EXPECT_EQ(context.m_fOffset, before - 10);  // at once
}

TEST_F(StageTest, ARushKeepsItsSpeed) {
  build({}, "0", 120);
  begin();
  // 2000 ms are 120 frames. A speed set in the meantime doesn't touch the rush; it is kept and
  // takes over when the rush ends in frame 120.
  stage.StartRush(2000, 3000);
  frames(60);
  stage.SetSpeed(300, 0, false);
  frames(59);
  EXPECT_EQ(stage.GetSpeed(), 3000u);
  EXPECT_EQ(stops, 0);
  frames(1);
  EXPECT_EQ(stops, 1);
  EXPECT_EQ(stage.GetSpeed(), 300u);
  frames(10);
  EXPECT_EQ(stops, 2);  // once more, then it rests
  EXPECT_EQ(stage.m_nRushCount, -1);
}

TEST_F(StageTest, FixedMonstersComeWithTheirTile) {
  build({}, "0", 600);  // 10 a frame
  FixedMonster air{.classId = 5, .x = 100, .y = 1000, .layer = 1, .showUp = {0, -1}};
  FixedMonster ground{.classId = 6, .x = 200, .y = 1000, .layer = 2, .showUp = {0, 1}};
  map.templates[0].fixedMonsters = {air, ground};
  begin();
  frames(1);  // those of the first tile are on the screen; the second showing is at 2136
  EXPECT_THAT(takeCame(), ElementsAre(testing::Pair(1, 5)));
  frames(60);
  EXPECT_EQ(came.size(), 2u);  // 500 above the screen
  for (const Came& one : came) {
    const bool inAir = one.classId == 5;
    // The second tile starts at 1136, so its monsters stand at 2136 and come when the top of the
    // screen is 500 below them, after about 50 frames. In the air, y is about 1636 on the screen.
    // On the ground, y is about 500 and scroll about 1636, which together give 2136 again. The
    // tolerance covers one frame of 10.
    EXPECT_NEAR(inAir ? one.enemy.place.y - 1136 : one.enemy.place.y, 500, 11);
    EXPECT_EQ(one.enemy.scroll, inAir ? 0u : unsigned(1136 + one.frame * 10));
  }
}

// --- Events ---

TEST_F(StageTest, ConditionsAreReadFromLeftToRight) {
  build({}, "0");
  begin();
  context.m_fDistance = 100;
  // There is no precedence. The fourth case is (true or false) and false, thus false, though it
  // would be true if "and" were bound first. Position holds from its value onwards, a variable
  // without a value reads as 0, and two terms without a word between them, like an empty text,
  // give false.
  const std::pair<const char*, bool> cases[] = {{"Position=100", true},
                                                {"Position=101", false},
                                                {"var1=0", true},  // never written
                                                {"Position=0 or var1=1 and var1=1", false},
                                                {"var1=1 and var1=1 or Position=0", true},
                                                {"Position=0 var1=1", false},
                                                {"StoryDone=3", false},
                                                {"Kill=(0,x)", true},
                                                {"Kill=(1,x)", false},
                                                {"", false}};
  for (const auto& [text, wanted] : cases)
    EXPECT_EQ(stage._doCalculateExpression(MapText::_strToExp(text)), wanted) << text;
  stage.StoryEnded(3);
  EXPECT_TRUE(stage._doCalculateExpression(MapText::_strToExp("StoryDone=3")));
}

TEST_F(StageTest, KillsCountByTag) {
  build({"(1,1:boss);(2,1);(3,1:boss)"}, "0");
  map.loops[0].gamePass = MapText::_strToExp("Kill=(2,boss)");
  begin();
  frames(200);
  ASSERT_EQ(came.size(), 3u);
  kill(came[0].id);
  // This one has no tag, so the count for boss stays at 1 and the stage isn't won yet.
  kill(came[1].id);
  frames(1);
  EXPECT_THAT(told, IsEmpty());
  kill(came[2].id);
  frames(10);
  EXPECT_THAT(told, ElementsAre("won"));
}

TEST_F(StageTest, HintsWaitForOneAnotherAndHoldTheGroups) {
  build({"(1,1)"}, "0");
  const LGExpression now = MapText::_strToExp("var1=0");
  // "a" holds the screen for 4 s, frames 1 to 240, so "b" gets its turn in frame 241 and "c" 60
  // frames later. The clock runs on behind the hints: the 3000 ms of the group are long over when
  // they release it, and it comes at once.
  map.loops[0].hints = {{4, "a", now, 0}, {1, "b", now, 0}, {1, "c", now, 3}};
  begin();
  frames(240);
  EXPECT_THAT(told, ElementsAre("a"));
  EXPECT_THAT(came, IsEmpty());
  frames(1);
  EXPECT_THAT(told, ElementsAre("a", "b"));
  frames(60);
  EXPECT_THAT(told, ElementsAre("a", "b", "c"));
  frames(1);
  EXPECT_EQ(came.size(), 1u);
}

TEST_F(StageTest, TimersSetVariables) {
  build({}, "0");
  // The first timer starts in frame 1 and runs for 120 frames, so var1 is written in frame 121. A
  // timer of 0 s does nothing, and var2 stays 0.
  map.loops[0].timers = {{2, "var1", 5, MapText::_strToExp("Position=0")},
                         {0, "var2", 5, MapText::_strToExp("Position=0")}};
  map.loops[0].useSkills = {{0, MapText::_strToExp("var1=5")}};
  begin();
  frames(120);
  EXPECT_EQ(stage.GetSceneVar("var1"), 0);
  frames(1);
  EXPECT_EQ(stage.GetSceneVar("var1"), 5);
  frames(200);
  // The condition stays true for 200 frames, but the skills are switched just once.
  EXPECT_THAT(told, ElementsAre("no skills"));
  EXPECT_EQ(stage.GetSceneVar("var2"), 0);
}

TEST_F(StageTest, SceneEffectsEndByTimeOrCondition) {
  build({}, "0");
  const LGExpression now = MapText::_strToExp("Position=0");
  // The host numbers the effects in the order of this list. The first ends after its 1 s, the
  // second by its condition, and the third has neither and stays.
  map.loops[0].sceneEffs = {
      {"timed", 0, now, {}, 1}, {"ended", 1, now, MapText::_strToExp("var1=1"), 0}, {"stays", 2, now, {}, 0}};
  begin();
  frames(59);
  EXPECT_THAT(effects, ElementsAre(1, 2, 3));
  frames(1);
  EXPECT_THAT(effects, ElementsAre(2, 3));
  stage.m_mapVar["var1"] = 1;
  frames(1);
  EXPECT_THAT(effects, ElementsAre(3));
}
