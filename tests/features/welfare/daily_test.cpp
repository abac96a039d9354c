// What the player comes back for, day by day.
#include "net/packets/daily.h"
#include "features/activity/event_test.h"
#include "features/welfare/fuli_new_data.h"
#include "features/welfare/time_treasure_data.h"
#include "features/welfare/vivo_center_data.h"
#include "net/packets/phone.h"
#include "net/packets/reward_center.h"
#include "net/packets/welfare.h"
#include "net/packets/welfare_events.h"
#include "tables/shop_tables.h"
#include "tables/welfare_tables.h"

using testing::EndsWith;

namespace {
struct WelfareSignIn : EventTest {
  WelfareSignIn() {
    texts({"1000465:%d,%d", "1000466", "1000467:%d", "2000020"});
    rows(g_oTblSignin, "Plan Day Reward VIPReward HeapReward",
         {"300 1 11;1|12;1 12;1 3;10", "300 2 11;1 - 3;5|4;9|3;15", "300 5 - - 3;30", "2 1 - - 3;77"});
    open(kDialogSignIn);
  }
  // Which of its three panels each day shows.
  std::string days() {
    std::string shown;
    for (const Ui& row : rowsOf(ui("ScrollView_Sign_List"))) {
      for (int panel = 1; panel <= 3; ++panel)
        shown += row[Format("Panel_Sign_Button%d", panel)].IsShown() ? std::to_string(panel) : "";
    }
    return shown;
  }
};

TEST_F(WelfareSignIn, MissedDaysAndTodayCanBeSignedAndChestsOpen) {
  arrive(tagGMPKG_SIGNIN_DATA_ACK{0, 3, 300, {3, 0, 1, 0, 0, 0, 0}});
  EXPECT_EQ(days(), "1213111");
  EXPECT_EQ(text(ui("Label_Day_Text1")), "2000020");
  EXPECT_EQ(text(ui("Label_Day_Text2")), "1000465:2,20");
  EXPECT_THAT(picture(ui("Image_Sign_Chests2")), EndsWith("gold_treasure_open_fill.png"));
  EXPECT_THAT(picture(ui("Image_Sign_Chests3")), EndsWith("diamond_treasure.png"));
  step(0.3f);
  EXPECT_NEAR(ui("ProgressBar_Sign_ProgressBar").As<engine::LoadingBar>()->getPercent(), 200 / 7.0, 0.01);
  click(ui("Image_Sign_Chests2"));
  EXPECT_EQ(asked<tagGMPKG_SIGNIN_HEAP_REQ>().m_nDay, 2);
  click(rowsOf(ui("ScrollView_Sign_List"))[1]["Panel_Sign_Button2"]["Button_Sign_List_Bg"]);
  EXPECT_EQ(asked<tagGMPKG_SIGNIN_REQ>().m_nDay, 2);
  arrive(tagGMPKG_SIGNIN_ACK{.m_nGold = 4});
  EXPECT_EQ(player.m_nGold, 4);
  EXPECT_TRUE(sent<tagGMPKG_SIGNIN_DATA_REQ>());
}

TEST_F(WelfareSignIn, ANewCycleBeginsWithItsOwnPlansChests) {
  arrive(tagGMPKG_SIGNIN_DATA_ACK{0, 0, 300, {0, 0, 0, 0, 0, 0, 0}});
  arrive(tagGMPKG_SIGNIN_DATA_ACK{0, 7, 2, {3, 1, 1, 1, 1, 1, 1}});
  EXPECT_EQ(days(), "3111111");
  EXPECT_EQ(text(ui("Label_Day_Text")), "1000466");
  EXPECT_EQ(text(ui("Label_Day_Text1")), "1000465:1,77");
  click(ui("Image_Sign_Chests3"));
  EXPECT_FALSE(sent<tagGMPKG_SIGNIN_HEAP_REQ>());
}

TEST_F(WelfareSignIn, LeadsToTheLimitedRewardOnceADay) {
  for (const auto& [level, offered] : {std::pair{19, false}, {20, true}, {20, false}}) {
    player.m_nLevel = Word(level);
    open(kDialogSignIn);
    arrive(tagGMPKG_SIGNIN_DATA_ACK());
    click(ui("Button_Tips_Close"));
    step(1);  // the home screen asks the same meanwhile
    arrive(tagGMPKG_AMS_TYPE_ACTID_ACK{0, {{3, 30}}});
    EXPECT_EQ(sent<tagGMPKG_AMS_DATA_REQ>(), offered);
    step(0.5f);
  }
}

struct WelfareDaily : EventTest {
  WelfareDaily() {
    rows(g_oTblParam, "ParamID Value", {"320 1", "324 10", "328 1"});
    rows(g_oTblDropPackage, "DropPackageID DropType DropGroup", {"1 1 5;1", "2 1 6;1"});
    rows(g_oTblDropGroup, "DropGroupID DropItem",
         {"5 12;1;1", "0 20;2;1", "0 12;3;1", "0 11;1;1", "6 21;1;1"});
    rows(g_oTblTimeOnline, "ID OnlineTime", {"1 5", "2 10", "3 20"});
  }
  TimeTreasureData& treasure = *TimeTreasureData::GetInstance();
};

TEST_F(WelfareDaily, OnlineStepsAreClaimedOneAfterTheOther) {
  const struct {
    Byte claimed;
    Dword seconds;
    const char *states, *left;
  } cases[] = {
      {0, 0, "300", "00:05:00"}, {1, 599, "230", "00:00:01"}, {1, 600, "210", ""}, {3, 0, "222", ""}};
  for (const auto& c : cases) {
    arrive(tagGMPKG_TIME_TREASURE_DATA_ACK{.m_nSeconds = c.seconds, .m_nClaimed = c.claimed});
    EXPECT_EQ(
        Format("%d%d%d", int(treasure.getStatus(1)), int(treasure.getStatus(2)), int(treasure.getStatus(3))),
        c.states);
    EXPECT_EQ(treasure.getOnlineTime(), c.left);
  }
  EXPECT_EQ(treasure.getTblOnlineTime(), TimeTreasureData::kAllUsed);
}

TEST_F(WelfareDaily, TheNextOnlineStepOpensByItself) {
  texts({"4000468:%d"});
  open(kDialogTimeTreasure);
  arrive(tagGMPKG_TIME_TREASURE_DATA_ACK{.m_nSeconds = 598, .m_nClaimed = 1});
  const auto steps = rowsOf(ui("ScrollView_Reward_List"));
  ASSERT_THAT(column(steps, "Label_Time"), ElementsAre("4000468:5", "4000468:15", "4000468:35"));
  EXPECT_FALSE(steps[1]["Button_Get"].IsShown());
  step(2.5f);
  click(steps[1]["Button_Get"]);
  EXPECT_TRUE(sent<tagGMPKG_TIME_TREASURE_OL_REQ>());
  arrive(tagGMPKG_TIME_TREASURE_OL_ACK());
  EXPECT_TRUE(sent<tagGMPKG_TIME_TREASURE_DATA_REQ>());
}

TEST_F(WelfareDaily, OneDigAtATime) {
  texts({"4000469"});
  open(kDialogTimeTreasure);
  arrive(tagGMPKG_TIME_TREASURE_DATA_ACK{.m_nDigsLeft = 1});
  click(ui("Panel_Treasure_Item4"));
  click(ui("Button_Dig"));
  step(2);
  EXPECT_EQ(asked<tagGMPKG_TIME_TREASURE_DIG_REQ>().m_nPosition, 4);
  arrive(tagGMPKG_TIME_TREASURE_DIG_ACK{5});
  click(ui("Button_Dig"));
  EXPECT_EQ(asked<tagGMPKG_TIME_TREASURE_DIG_REQ>().m_nPosition, -1);
  arrive(tagGMPKG_TIME_TREASURE_DIG_ACK{0, 0, {{9, 11, 1}, {200, 11, 1}}, 9, {{11, 1}}});
  step(2);
  EXPECT_TRUE(gainsShown());
  EXPECT_TRUE(iconIn(ui("Panel_Treasure_Item9")["Panel_Item_Container"]));
  click(ui("Button_Dig"));
  EXPECT_EQ(toast(), "4000469");
  open(kDialogTimeTreasurePreview);
  EXPECT_THAT(itemsIn(ui("ScrollView_Gift_List"), 4, "Panel_Gift%d"), ElementsAre(20, 12, 11, 0));
}

TEST_F(WelfareDaily, ChestsAreRenewedAtTenToFive) {
  constexpr int64_t kMidnight = 19'000 * 86400 - 8 * 3600, kRenewal = kMidnight + 17400;
  engine::clock().set(0, 8 * 3600);
  EXPECT_EQ(FuLiNewData::NextRenewal(kMidnight + 3 * 3600), kRenewal);
  EXPECT_EQ(FuLiNewData::NextRenewal(kRenewal), kRenewal + 86400);
}

TEST_F(WelfareDaily, AChestIsOpenedClaimedAndBought) {
  rows(g_oTblFuLiNew, "Type Plan Desc Output", {"9 1 gold:%d -", "2 0 new 5;0;0", "2 1 old -"});
  rows(g_oTblFuLiNewGold, "ID Level Show", {"1 1 100", "2 20 200", "3 40 300"});
  rows(g_oTblRecharge, "ID MoneyCost", {"8 6"});
  texts({"1000499:%d", "4000235"});
  player.m_nLevel = 30;
  open(kDialogFuLiNew);
  arrive(tagGMPKG_FULI_NEW_DATA_ACK{.m_nStage = 7});
  EXPECT_EQ(text(ui("Label_Reward_Desc")), "gold:200");
  click(ui("CheckBox_2"));
  EXPECT_EQ(text(ui("Label_Reward_Desc")), "new");
  click(ui("Button_BaoXiangOpen"));
  EXPECT_EQ(asked<tagGMPKG_FULI_NEW_OPEN_REQ>().m_nKind, 2);
  tagGMDT_FULI_NEW plan{2, 1, 0, 0, {{11, 2}, {12, 3}, {13, 4}}, 8};
  arrive(tagGMPKG_FULI_NEW_OPEN_ACK{0, plan});
  EXPECT_EQ(text(ui("Label_Reward_Desc")), "item11*2\nitem12*3");
  click(ui("Button_Get"));
  plan.m_nClaimedFlag = 1;
  arrive(tagGMPKG_FULI_NEW_GET_ACK{0, plan});
  EXPECT_FALSE(ui("Button_Get").IsShown());
  EXPECT_TRUE(ui("Label_Time").IsShown());
  click(ui("Button_ScaleGet"));
  EXPECT_EQ(paid, "8");
  arrive(tagGMPKG_FULI_NEW_GOLD_RCG_NTF{0, {1, 0, 1, 500}});  // its buttons must not act on the other chest
  EXPECT_EQ(text(ui("Label_Reward_Desc")), "1000499:500");
  click(ui("Button_Get"));
  EXPECT_TRUE(sent<tagGMPKG_FULI_NEW_GOLD_GET_REQ>());
  player.SetServerTime(kNow + 86405);
  step(1.1f);
  EXPECT_TRUE(sent<tagGMPKG_FULI_NEW_DATA_REQ>());
}

TEST_F(WelfareDaily, TheGameCentresRewardIsForThoseWhoComeFromThere) {
  bool jumped = false;
  java::methods()["JumpVivoGameCenter"] = [&](const auto&) {
    jumped = true;
    return "";
  };
  open(kDialogVivoCenterReward);
  EXPECT_FALSE(ui("Button_get").IsShown());
  click(ui("Button_VivoCenter"));
  EXPECT_TRUE(jumped);
  java::methods()["isLauncherFromVivoGameCenter"] = [](const auto&) { return "1"; };
  open(kDialogVivoCenterReward);
  click(ui("Button_get"));
  arrive(tagGMPKG_FULI_CHANNEL_DAYREWARD_ACK{0, 1});
  EXPECT_TRUE(gray(ui("Button_get")));
  VivoCenterData::GetInstance()->reqGetFlag([] { ADD_FAILURE(); });
  arrive(tagGMPKG_FULI_CHANNEL_DATA_ACK{5, 0});
  EXPECT_EQ(VivoCenterData::GetInstance()->m_nClaimedFlag, 1);
}

TEST_F(WelfareDaily, TheRewardCentreShowsEightAndForgetsWhatIsClaimed) {
  texts({"1000477:%d", "4000553:%d"});
  tagGMPKG_REWARD_CENTER_NTF waiting{{{1, 4, 0, 7}, {15, 4, 0, 8}, {16, 5}}};
  waiting.m_oVecReward.resize(9, {0, 6});
  open(kDialogRewardCenter);
  arrive(waiting);
  const auto list = [this] { return rowsOf(ui("ScrollView_Bonous_List")); };
  ASSERT_EQ(list().size(), 8u);
  EXPECT_EQ(text(list()[1]["Panel_Reward_Center"]["Label_Title_Rank"]), "4000553:8");
  click(list()[0]["Button_Sign_List_Bg"]);
  EXPECT_EQ(asked<tagGMPKG_REWARD_CENTER_GETREWARD_REQ>().m_nReward, 4);
  arrive(tagGMPKG_REWARD_CENTER_GETREWARD_ACK{{0, {4}}});
  EXPECT_EQ(list().size(), 7u);
  EXPECT_EQ(player.m_nRewardCenterFlag, 1);
  arrive(tagGMPKG_REWARD_CENTER_ALLREWARD_ACK());
  EXPECT_THAT(list(), IsEmpty());
  EXPECT_EQ(player.m_nRewardCenterFlag, 0);
}

TEST_F(WelfareDaily, APhoneIsBoundWithACodeThatCanBeAskedForOnceAMinute) {
  const auto confirm = [this](const std::string& typed) {
    ui("TextField_Phone").Text(typed);
    click(ui("Button_Tips_Confirm"));
  };
  open(kDialogPhoneBind);
  for (const char* wrong : {"12345678901", "1345678901", "+8613456789", "1345678901x"}) confirm(wrong);
  EXPECT_FALSE(sent<tagGMPKG_BIND_PHONE_RANDCODE_REQ>());
  confirm("13456789012");
  EXPECT_EQ(asked<tagGMPKG_BIND_PHONE_RANDCODE_REQ>().m_strPhone, "13456789012");
  arrive(tagGMPKG_BIND_PHONE_RANDCODE_ACK());
  close();
  open(kDialogPhoneBind);
  EXPECT_FALSE(ui("Button_VCode_Get").IsShown());
  player.SetServerTime(kNow + 61);
  step(1.1f);
  click(ui("Button_VCode_Get"));
  EXPECT_TRUE(sent<tagGMPKG_BIND_PHONE_RANDCODE_REQ>());
  for (const char* wrong : {"123", "12345"}) confirm(wrong);
  EXPECT_FALSE(sent<tagGMPKG_BIND_PHONE_REQ>());
  confirm("0123");
  EXPECT_EQ(asked<tagGMPKG_BIND_PHONE_REQ>().m_strRandCode, "0123");
  arrive(tagGMPKG_BIND_PHONE_ACK{0, "13456789012"});
  EXPECT_EQ(player.m_strPhone, "13456789012");
  EXPECT_EQ(topType(), 0);
}

TEST_F(WelfareDaily, MillionRewardsWithNothingLeftToClaimComeLast) {
  texts({"4000175:%d", "2000020", "2000024"});
  rows(g_oTblFuLiMillion, "RewardID Type Dariy Vip", {"1 1 1 5", "2 1 2 5", "3 2 3 5"});
  player.m_nVipLevel = 3;
  open(kDialogWelfareMillion);
  arrive(tagGMPKG_FULI_MILLION_DATA_ACK{0, 0, {1}});
  EXPECT_EQ(text(longRows()[0]["Label_Title"]), "4000175:2");
  click(longRows()[0]["Button_Tip_free"]);
  EXPECT_EQ(asked<tagGMPKG_FULI_MILLION_GET_REQ>().m_nReward, 2);
  player.m_nVipLevel = 5;
  arrive(tagGMPKG_FULI_MILLION_GET_ACK{0, {1, 2}});
  click(longRows()[0]["Button_Tip_free"]);
  EXPECT_EQ(toast(), "2000020");
  click(longRows()[0]["Button_Tip_lingqu"]);
  const auto request = asked<tagGMPKG_FULI_MILLION_GET_REQ>();
  EXPECT_EQ(request.m_nReward, 1);
  EXPECT_EQ(request.m_nVipFlag, 1);
}

struct WelfareSevenDays : WelfareDaily {
  WelfareSevenDays() {
    texts({"2000098"});
    std::vector<std::string> days;
    for (int day = 1; day <= 7; ++day) days.push_back(Format("1 %d 60;1|90;2 11;1|12;2 0;8;25", day));
    rows(g_oTblFuLiSeven, "Act Day CZ BuyItem List", days);
    open(kDialogSevenDays);
  }
  tagGMPKG_FULI_SEVEN_DATA_ACK state{.m_nEvent = 1, .m_nEndTime = kNow + 90061, .m_nDay = 7};
};

TEST_F(WelfareSevenDays, LaterDaysAreLockedAndARechargeAtItsTargetIsClaimed) {
  state.m_nDay = 3;
  state.m_nRecharged = 60;
  state.m_oVecDayFlag = {0, 1};
  arrive(state);
  EXPECT_EQ(text(ui("Label_Time_Name_number")), "1天01:01:01");
  EXPECT_EQ(text(ui("AtlasLabel_Diamond_Number_0")), "5");
  EXPECT_TRUE(ui("Panel_Welfare_Day2")["Image_Common_New_Information"].IsShown());
  EXPECT_TRUE(ui("Panel_Welfare_Day4")["Image_Welfare_Tab_Lock"].IsShown());
  click(ui("Panel_Welfare_Day4"));
  EXPECT_EQ(toast(), "2000098");
  click(ui("Panel_Welfare_Day3"));
  EXPECT_EQ(asked<tagGMPKG_FULI_SEVEN_DATA_REQ>().m_nDay, 3);
  click(ui("Button_Recharge_Claim"));
  EXPECT_EQ(asked<tagGMPKG_FULI_SEVEN_CZ_REQ>().m_nDay, 3);
  arrive(tagGMPKG_FULI_SEVEN_CZ_ACK{.m_nDiamond = 6});
  EXPECT_EQ(player.m_nDiamond, 6);
  EXPECT_TRUE(sent<tagGMPKG_FULI_SEVEN_DATA_REQ>());
}

TEST_F(WelfareSevenDays, DaresAreMeasuredByTheServerOrByTheClient) {
  player.SetCombatPointFromServer(8);
  player.m_nEndlessRank = 7;
  arrive(state);
  const Ui claim = ui("Panel_Welfare_Icon_Bg_1")["Button_Tips_Confirm"];
  const struct {
    int day, measure;
    bool met;
  } cases[] = {{1, 0, false}, {2, 0, true}, {4, 0, false}, {5, 0, false},
               {5, 9, false}, {5, 8, true}, {6, 7, false}, {6, 9, true}};
  for (const auto& c : cases) {
    click(ui(Format("Panel_Welfare_Day%d", c.day)));
    state.m_nProgress = c.measure;
    arrive(state);
    EXPECT_EQ(claim.IsShown(), c.met) << c.day << " " << c.measure;
  }
  requests.take();
  click(claim);
  click(claim);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_FULI_SEVEN_DARE_REQ));
}
}  // namespace
