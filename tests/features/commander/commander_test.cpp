#include "net/packets/commander.h"
#include "features/commander/commanders.h"
#include "features/plane/hangar_test.h"

namespace {

struct Commanders : HangarWindows {
  Commanders() {
    rows(g_oTblCommander, "ID Name Advance ActiveNeed LevelupType",
         {"1 Ada 3 700;2 1", "2 Bo 5 700;2 1", "3 Cy 5 700;2 1", "4 Di 1 700;2 1"});
    rows(g_oTblCommanderLevel, "Type Level Cost", {"1 1 700;40", "1 2 -"});
    rows(g_oTblCommanderPos, "ID LevelReq", {"1 1", "2 1", "3 10", "4 11"});
    rows(g_oTblCommanderAddtion, "ID Advance Num Description", {"1 5 2 A", "2 5 1 B", "3 1 3 C"});
    rows(g_oTblParam, "ParamID Value", {"341 4"});
    texts({4000044});
    bag.m_oVecCommander = {{2, 0, 1, 0}, {3, 0, 1, 0}, {4, 0, 1, 0}};
    bag.m_oVecBattleField = {{1, 4}, {2, 3}};
  }
  tagGMDT_COMMANDER_BAG& bag = player.m_oLeader.m_oCommanderBag;
};

TEST_F(Commanders, ThoseOnPositionsComeFirst) {
  EXPECT_THAT(commanders::Listed(), ElementsAre(4, 3, 2, 1));
  EXPECT_THAT(commanders::Candidates(2), ElementsAre(3, 2));
  EXPECT_FALSE(commanders::HasPositionToFill());
  bag.m_oVecBattleField.push_back({3, 0});
  EXPECT_TRUE(commanders::HasPositionToFill());
  player.m_oLeader.UpdateField({3, 4});
  EXPECT_EQ(player.m_oLeader.GetFieldByPos(1)->m_nCommander, 0);
}

TEST_F(Commanders, OneIsActivatedAndThenLevelledToTheTop) {
  bag = {};
  hold(700, 1);
  const Ui wnd = open(kDialogDriverRoot), go = wnd["Button_Wingman_Active"];
  click(go);
  EXPECT_TRUE(offersSources());
  closeQuestion();
  hold(700, 35);
  click(go);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_COMMANDER_ACTIVE_REQ));
  reply<tagGMPKG_COMMANDER_ACTIVE_REQ>(tagGMPKG_COMMANDER_ACTIVE_ACK{{0, {1, 0, 1, 0}}});
  click(go);
  const Ui level = wnd["Panel_PlaneAdvance_Upgrade1"];
  EXPECT_EQ(level["ProgressBar_Intensify"].As<engine::LoadingBar>()->getPercent(), 87);
  EXPECT_TRUE(wnd["Panel_PlaneAdvance_Star2"].IsShown());
  hold(700, 40);
  click(level["Button_Intensify"]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_COMMANDER_LEVELUP_REQ));
  reply<tagGMPKG_COMMANDER_LEVELUP_REQ>(tagGMPKG_COMMANDER_LEVELUP_ACK{{0, {1, 0, 2, 0}}});
  EXPECT_TRUE(wnd["Panel_PlaneAdvance_Upgrade2"].IsShown() && !level.IsShown());
}

TEST_F(Commanders, AfterABattleTheSameOneGrows) {
  hold(700, 40);
  click(open(kDialogDriverRoot)["Button_Wingman_Active"]);
  SceneManager::GetInstance()->GotoScene(kSceneBattle);
  step(1);
  goHome();
  step(1);
  const Ui page = NormalSceneData::GetInstance()->GetTopDialog();
  click(page["Panel_PlaneAdvance_Upgrade1"]["Button_Intensify"]);
  sent();
  EXPECT_EQ(requests.last<tagGMPKG_COMMANDER_LEVELUP_REQ>().m_nCommander, 4);
}

TEST_F(Commanders, PositionsAreLockedActivatedOrFilled) {
  const Ui wnd = open(kDialogDriverField);
  const auto bonuses = [&] {
    std::string order;
    for (const Ui& row : rowsWith(wnd, "Label_Active_tiaojian")) order += text(row["Label_Active_tiaojian"]);
    return order;
  };
  EXPECT_EQ(bonuses(), "CAB");
  EXPECT_FALSE(wnd["Panel_zhenwei5"].IsShown());
  click(wnd["Panel_zhenwei4"]);
  EXPECT_EQ(toast(), "4000044");
  click(wnd["Panel_zhenwei3"]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_COMMANDER_BATTLEFIELD_ACTIVE_REQ));

  click(wnd["Panel_zhenwei2"]);
  step(1);
  click(Ui(NormalSceneData::GetInstance()->GetTopDialog())["Button_Treasure_0"]);
  sent();
  const auto request = requests.last<tagGMPKG_COMMANDER_BATTLEFIELD_PUTON_REQ>();
  EXPECT_EQ(Format("%d %d", request.m_nPosition, request.m_nCommander), "2 0");
  reply<tagGMPKG_COMMANDER_BATTLEFIELD_PUTON_REQ>(tagGMPKG_COMMANDER_BATTLEFIELD_PUTON_ACK{0, 2, {2, 0}});
  EXPECT_EQ(bonuses(), "ABC");
}

}  // namespace
