#include "features/patrol/interstellar_patrol_data.h"
#include "net/packets/exploration.h"
#include "support/mode_test.h"
#include "tables/explore_tables.h"
#include "tables/plane_tables.h"

namespace {
struct Patrol : ModeTest {
  Patrol() {
    texts({"4000040", "4000465", "4000162", "4000150 %d", "4000125 %d", "4000126 %d"});
    rows(g_oTblParam, "ParamID Value", {"269 2", "270 6"});
    rows(g_oTblPatrolTask, "ID Star Name Time", {"1 1 a 10", "2 2 b 10", "3 4 c 10"});
    rows(g_oTblMember, "MemberID Name", {"7 seven", "8 eight", "9 nine"});
    for (const Word plane : {7, 8, 9})
      player.m_oMemberBag.AddNewMemberByGMDT_MEMBER({.m_nPlane = plane, .m_nQuality = plane});
  }
  void open(std::vector<tagGMDT_PATROL_TASK> tasks) {
    OpenDialog(kDialogInterstellarPatrol);
    serve(tagGMPKG_PATROL_DATA_ACK{0, {0, 0, tasks}});
    step(1);
    requests.take();
  }
  void chooseFirstPlaneFor(size_t row) {
    press(all(top(), "Button_Plane_Click").at(row));
    press(all(top(), "Button_Tips_Confirm").at(0));
    step(1);
  }
  static Ui go(size_t row) { return all(top(), "Button_Tips_Confirm").at(row); }
  InterstellarPatrolData& patrol = *InterstellarPatrolData::GetInstance();
};

TEST_F(Patrol, TimesAndTheirPrices) {
  const std::tuple<Dword, const char*, int> cases[] = {{0, "", 2},
                                                       {60, "4000150 1", 2},
                                                       {59, "4000126 59", 2},
                                                       {121, "4000125 24000126 1", 6},
                                                       {66000, "4000150 1100", 2200}};
  for (const auto& [seconds, time, price] : cases) {
    EXPECT_EQ(patrol.GetTaskTime(seconds), time);
    EXPECT_EQ(patrol.GetSpeedUpPrice(seconds), price);
  }
}

TEST_F(Patrol, TheButtonCollectsStartsOrSpeedsUp) {
  open({{1, 7, kNow + 300}, {2, 0, 0}, {3, 8, kNow - 1}});
  EXPECT_THAT(allTexts(top(), "Label_Text"), ElementsAre("c", "b", "a"));
  EXPECT_THAT(patrol.GetFreePlanes(), ElementsAre(9));
  press(go(0));
  EXPECT_THAT(sent<tagGMPKG_PATROL_END_REQ>(), testing::FieldsAre(3, 1));
  press(go(1));
  EXPECT_EQ(toast(), "4000040");
  press(go(2));
  EXPECT_EQ(sent<tagGMPKG_PATROL_SPEEDUP_REQ>().m_nTask, 1);
  serve(tagGMPKG_PATROL_SPEEDUP_ACK{0, {0, 0, {{1, 7, kNow}}}});
  EXPECT_TRUE(seen(all(top(), "Panel_Type3").at(2)));
}

TEST_F(Patrol, APlaneIsChosenForOneTaskAtATime) {
  open({{1}, {2}});
  chooseFirstPlaneFor(0);
  chooseFirstPlaneFor(1);
  press(go(0));
  press(go(1));
  EXPECT_THAT(sent<tagGMPKG_PATROL_START_REQ>(), testing::FieldsAre(2, 9));
}

TEST_F(Patrol, ADoubleTapOnStartBuysNoSpeedUp) {
  open({{1}});
  chooseFirstPlaneFor(0);
  press(go(0));
  sent<tagGMPKG_PATROL_START_REQ>();
  serve(tagGMPKG_PATROL_START_ACK{.m_oPatrolBag = {0, 0, {{1, 9, kNow + 300}}}});
  press(go(0));
  asked({});
}

TEST_F(Patrol, ANewBagReplacesTheShownTasksButNotTheChosenPlanes) {
  open({{1}, {2}});
  press(all(top(), "Button_Plane_Click").at(1));
  serve(tagGMPKG_PATROL_DATA_ACK{0, {0, 0, {{2}, {3}}}});  // on a new day
  press(all(top(), "Button_Tips_Confirm").at(0));
  step(1);
  EXPECT_THAT(allTexts(top(), "Label_Text"), ElementsAre("b", "c"));
  serve(tagGMPKG_PATROL_DATA_ACK{0, {0, 1, {{2}, {3}}}});
  press(go(0));
  EXPECT_THAT(sent<tagGMPKG_PATROL_START_REQ>(), testing::FieldsAre(2, 9));
}

TEST_F(Patrol, ARareTaskIsNotGivenUpUnasked) {
  open({{3}});
  press(top()["Button_Tips_Refresh"]);
  asked({});
  press(question()["Button_Tips_Confirm"]);
  asked({GMPKG_PATROL_REFRESH_REQ});
}

TEST_F(Patrol, StaminaIsSoldUpToTheVipLimit) {
  rows(g_oTblPatrolMemberSp, "Times DiamondCost", {"0 10", "1 20"});
  rows(g_oTblVipRight, "Vip PatrolBuy", {"0 1"});
  player.m_nDiamond = 99;
  OpenDialogAt(kDialogPatrolBuySp, 8);
  press(top()["Button_Tips_Confirm"]);
  EXPECT_EQ(sent<tagGMPKG_PATROL_BUYSP_REQ>().m_nPlane, 8);
  serve(tagGMPKG_PATROL_BUYSP_ACK{0, 89, 8, {5}, 1});
  EXPECT_EQ(text(top()["Panel_Buy2"]["AtlasLabel_Diamond_Number"]), "20");
  step(0.6f);
  press(top()["Button_Tips_Confirm"]);
  EXPECT_EQ(text(question()["Label_Wangluo"]), "4000162");
}
}  // namespace
