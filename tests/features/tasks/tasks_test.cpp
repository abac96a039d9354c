#include "features/tasks/task_rules.h"
#include "features/tower/boss_tower_data.h"
#include "model/daily_data.h"
#include "net/packets/daily.h"
#include "support/played_account.h"

namespace {
struct TaskWindow : PlayedAccount {
  TaskWindow() {
    rows(g_oTblItem, "ItemID Name", {"1 gold", "2 gold", "3 gem", "14 zeal"});
    rows(
        g_oTblDaily, "ID Name Var Level Sort WindowID Reward Active",
        {"11 11 3 1 1 57 1;5 20;1|99;2", "12 12 1 1 2 0 2;5 -", "13 13 1 1 3 0 3;5 -", "14 14 1 31 4 0 - -"});
    rows(g_oTblDailyActive, "Active Level Reward", {"30 1 1;1", "50 40 3;1"});
    rows(g_oTblAchieve, "SID ID Name Var System Reward",
         {"23 1 a1 5 1 1;1", "- 2 a2 10 1 1;1", "24 1 b1 5 2 1;1", "25 1 c1 5 1 3;1"});
    rows(g_oTblMainTask, "Type ID Var Name WindowID",
         {"3 1 1 base1 126", "- 2 9 base2 131", "7 1 5 boom 0", "10 1 5 power 0", "99 1 0 odd 0"});
    rows(g_oTblMainTaskReward, "Index Progress Reward", {"1 2 3;1"});
    texts({"11", "12", "13", "14", "103 %d", "1000271", "1000272", "4000154 %d", "4000104", "4000164 %d",
           "2000021 %d"});
  }
  void openTab(int tab) {
    OpenDialogAt(kDialogDaily, tab);
    EXPECT_EQ(topType(), 0);
    serve(tasks);
    serve(main);
    step(1);
    requests.take();
  }
  static std::vector<std::string> names(const char* label = "Label_Task_Name") {
    std::vector<std::string> found;
    for (const Ui& row : listed(top())) found.push_back(text(row[label]));
    return found;
  }
  tagGMPKG_DAILY_REWARD_ACK paid(Word task, Word item) {
    for (tagGMDT_DAILY& state : tasks.m_oVecDaily) state.m_nState &= state.m_nTask != task;
    return {0, kNow, 30, tasks.m_oVecDaily, {}, {{item, 5}}};
  }

  tagGMPKG_DAILY_DATA_ACK tasks{0, kNow, 30, {}, {{11, 1, 2}, {12, 1, 1}, {13, 1, 4}}};
  tagGMPKG_MAINTASK_DATA_ACK main{0, 1, 1};
};

TEST_F(TaskWindow, TheTowerTaskGoesByTheBestFloor) {
  BossTowerData::GetInstance()->m_oBag = {.m_nBestFloor = 25, .m_nFloor = 1};
  EXPECT_EQ(GetMainTaskValue(8), 25);
}

TEST_F(TaskWindow, TheBarsQuartersAreTheChests) {
  for (const auto& [active, percent] :
       {std::pair(0, 0.), {30, 24.67}, {40, 37.33}, {50, 50}, {100, 74.67}, {150, 100}, {400, 100}})
    EXPECT_NEAR(GetActivePercent(active), percent, 0.01) << active;
}

TEST_F(TaskWindow, RowsClaimOrLeadOnAndWaitForTheirAnimation) {
  openTab(0);
  ASSERT_THAT(names(), ElementsAre("13", "12", "11", "14"));
  EXPECT_THAT(names("Label_Award_item"), ElementsAre("gem*5  ", "gold*54000104  ", "gold*5  zeal*2", ""));
  EXPECT_EQ(text(top()["guide_btn_14"]), "4000154 31");
  EXPECT_FALSE(top()["guide_btn_14"].As<engine::Widget>()->isTouchEnabled());
  EXPECT_EQ(text(listed(top())[2]["Label_Rate_Progress"]), "[230,63,5]2[220,245,255]/3");
  press(top()["guide_btn_12"]);
  EXPECT_EQ(sent<tagGMPKG_DAILY_REWARD_REQ>().m_nTask, 12);
  serve(paid(12, 2));
  step(3);
  EXPECT_THAT(gained(), ElementsAre(2));
  EXPECT_THAT(names(), ElementsAre("13", "11", "14"));
  press(top()["guide_btn_11"]);
  EXPECT_EQ(topType(), kDialogBag);
}

TEST_F(TaskWindow, CollectingAllAsksOneAtATimeAndPassesOverRefusals) {
  tasks.m_oVecDaily[0].m_nProgress = 3;
  openTab(0);
  press(top()["Button_Tips_One_Total"]);
  press(top()["Button_Tips_One_Total"]);
  EXPECT_EQ(sent<tagGMPKG_DAILY_REWARD_REQ>().m_nTask, 11);
  serve(paid(11, 1));
  EXPECT_EQ(sent<tagGMPKG_DAILY_REWARD_REQ>().m_nTask, 12);
  refuse<tagGMPKG_DAILY_REWARD_ACK>();
  EXPECT_EQ(sent<tagGMPKG_DAILY_REWARD_REQ>().m_nTask, 13);
  EXPECT_THAT(gained(), IsEmpty());
  serve(paid(13, 3));
  step(1);
  EXPECT_THAT(gained(), ElementsAre(1, 3));
  EXPECT_THAT(names(), ElementsAre("12", "14"));
}

TEST_F(TaskWindow, WithoutTasksItNamesWhatIsLeftToPlay) {
  rows(g_oTblDaily, "ID", {});
  rows(g_oTblSystem, "SystemID Name OpenLevel DailyShow",
       {"10 daily 1 0", "24 endless 1 1", "25 arena 99 1", "30 feats 40 0"});
  openTab(0);
  EXPECT_THAT(allTexts(top()["Panel_Task_Finish"], "Label_List_Name"), ElementsAre("endless"));
  press(top()["CheckBox_Achievement_Task_Tab"]);
  EXPECT_EQ(toast(), "103 40");
  EXPECT_TRUE(top()["CheckBox_Everyday_Task_Tab"].IsSelected() && seen(top()["Panel_Task_Finish"]));
}

TEST_F(TaskWindow, ActivityChests) {
  openTab(0);
  press(top()["Image_Task_Icon_Treasure2"]);
  press(top()["Button_Tips_Apply"]);
  EXPECT_EQ(toast(), "4000164 40");
  press(top()["Button_Tips_Close"]);
  step(1);
  EXPECT_EQ(timesSent<tagGMPKG_MAINTASK_DATA_REQ>(), 0);
  const Ui chest = top()["Image_Task_Icon_Treasure1"];
  EXPECT_EQ(chest.As<engine::ImageView>()->getTexturePath(),
            "normalscene/checkpoint/green_treasure_fill.png");
  press(chest);
  press(top()["Button_Tips_Apply"]);
  EXPECT_EQ(sent<tagGMPKG_DAILY_ACTIVE_REWARD_REQ>().m_nChest, 30);
  serve(tagGMPKG_DAILY_ACTIVE_REWARD_ACK{0, {30}});
  step(1);
  EXPECT_EQ(chest.As<engine::ImageView>()->getTexturePath(),
            "normalscene/checkpoint/green_treasure_open.png");
}

TEST_F(TaskWindow, AnOpenChestTellsWhatALostAnswerHasBrought) {
  const auto taken = [] { return seen(top()["Image_Text_Yilingqu"]); };
  const auto loseLine = [&] {
    EXPECT_FALSE(taken());
    requests.reconnect();
    step(0.1f);
  };
  openTab(0);
  press(top()["Image_Task_Icon_Treasure1"]);
  loseLine();
  tasks.m_oVecActiveReward = {30};
  serve(tasks);
  EXPECT_TRUE(taken());
  open(kDialogMainTaskReward);
  loseLine();
  main.m_nRewardStep = 2;  // there is none
  serve(main);
  EXPECT_TRUE(taken());
}

TEST_F(TaskWindow, AchievementsInBothWindows) {
  const tagGMPKG_ACHIEVE_DATA_ACK states{0, {{23, 2, 12}, {25, 0, 7}}};
  openTab(1);
  serve(states);
  EXPECT_THAT(names(), ElementsAre("c1", "a2"));
  open(kDialogFitAchieve);
  serve(states);
  EXPECT_THAT(allTexts(top(), "AtlasLabel_Progress_Percent"), ElementsAre("7/5", "0/5", "12/10"));
  step(1);
  press(top()["Button_Tips_Confirm"]);
  EXPECT_EQ(sent<tagGMPKG_ACHIEVE_REWARD_REQ>().m_nAchieve, 25);
  serve(tagGMPKG_ACHIEVE_REWARD_ACK{0, {25, 1, 7}});
  EXPECT_THAT(allTexts(top(), "Label_Task_Name"), ElementsAre("b1", "a2", "c1"));
}

TEST_F(TaskWindow, MainTasksShowEachTypesNextStepAndFillTheChest) {
  player.m_oBuildingBag.m_oBaseBuild.m_nLevel = 1;
  player.SetCombatPointFromServer(5000);
  openTab(2);
  ASSERT_THAT(names("Label_List_Name"), ElementsAre("power", "base1", "boom"));
  EXPECT_THAT(names("Label_List_Jindu_Number"), ElementsAre("1/1", "1/1", "0/5"));
  press(listed(top())[1]["Button_Add_0"]);
  const auto claim = sent<tagGMPKG_MAINTASK_GET_REQ>();
  EXPECT_EQ(std::pair(claim.m_nKind, claim.m_nStep), std::pair(Byte(3), Word(1)));
  serve(tagGMPKG_MAINTASK_GET_ACK{0, 2, {{3, 1}}});
  EXPECT_THAT(names("Label_List_Name"), ElementsAre("power", "base2", "boom"));
  press(top()["Image_Task_Achievement_Bg"]);
  press(top()["Button_Tips_Apply"]);
  sent<tagGMPKG_MAINTASK_REWARD_REQ>();
  serve(tagGMPKG_MAINTASK_REWARD_ACK{0, 2, 0});  // it was the last chest
  step(1);
  EXPECT_FALSE(seen(top()["Image_Task_Achievement_Bg"]["Image_Common_New_Information"]));
  press(listed(top()).at(1)["Button_Add_0"]);
  EXPECT_EQ(top().As<UIBaseWnd>()->getParamNumber(), kResBuild);
}

TEST_F(TaskWindow, TheNewPlayersTask) {
  rows(g_oTblNewTask, "ID Var Name Reward", {"4 2 fly 1;1|3;1"});
  player.m_oNewTaskBag = {4, 2};
  openTab(3);
  const Ui panel = top()["Panel_NewTask"];
  EXPECT_THAT(items(panel), ElementsAre(1, 3));
  press(panel["Button_Add_0"]);
  EXPECT_EQ(sent<tagGMPKG_NEW_TASK_GET_REWARD_REQ>().m_nTask, 4);
  serve(tagGMPKG_NEW_TASK_NTF{{5, 0}});
  EXPECT_TRUE(seen(panel["Image_Complete"]) && !seen(panel["Button_Add_0"]));
}
}  // namespace
