#include "features/fund/twin_fund_wnd.h"
#include "features/store/customer.h"
#include "net/packets/activity_kinds.h"
#include "net/packets/recharge.h"
#include "net/packets/reward_center.h"
#include "tables/welfare_tables.h"

namespace {
using FundTest = CustomerTest;
constexpr Dword kFundDay = 86400;

TEST_F(FundTest, DaysBeginAtFiveInTheMorning) {
  const Dword dawn = CGMPlayer::GetDayZeroTime(kNow) + 5 * 3600;
  player.SetServerTime(dawn);
  EXPECT_EQ(FundDaySince(dawn), 1);
  EXPECT_EQ(FundDaySince(dawn - 60), 2);
  player.SetServerTime(dawn + kFundDay - 1);
  EXPECT_EQ(FundDaySince(dawn), 1);
}

TEST_F(FundTest, AGrowthFundPaysTheStepsThatAreReached) {
  rows(g_oTblFund, "ID GetType GetCond", {"1 1 10", "0 1 30", "0 1 31", "0 7 0"});
  const Ui wnd = open(kDialogFund, tagGMPKG_FUND_DATA_ACK{.m_oVecFundList = {{1, 1, {0}}}});
  const Ui redPoint = wnd["CheckBox_Level_Fund"]["Image_Common_New_Information"];
  EXPECT_TRUE(redPoint.IsShown());
  for (const Ui& button : all(wnd, "Button_Tips_Confirm")) press(button);
  EXPECT_EQ(sent<tagGMPKG_FUND_GET_REQ>().m_nIndex, 1);
  answer(tagGMPKG_FUND_GET_ACK{.m_oVecRewardFlag = {0, 1}, .m_nDiamond = 600});
  EXPECT_EQ(player.m_nDiamond, 600);
  EXPECT_EQ(all(wnd, "Image_Received").size(), 2u);
  EXPECT_FALSE(redPoint.IsShown());
}

TEST_F(FundTest, TheMonthsDaysAreClaimedInOrderAndThenMadeUp) {
  rows(g_oTblRefresh, "Type Times Cost1", {"13 0 3;0", "13 1 3;101"});
  texts({"1001165:poor"});
  tagGMPKG_AMS_DATA_ACK data{
      .m_oAct = running(9), .m_oVecJoin = {{0, 1}}, .m_nValue1 = Int(kNow - 4 * kFundDay), .m_nValue5 = 2};
  data.m_oAct.m_oOp.m_oVecItems.assign(30, {kItem, 1});
  const Ui wnd = open(kDialogAmsMonthFund, tagGMPKG_RCG_BAG_ACK(), data), button = wnd["Button_BuQian"];
  EXPECT_EQ(all(wnd, "Image_buqian").size(), 3u);
  press(button);
  EXPECT_EQ(sent<tagGMPKG_AMS_MONTHFUND_REWARD_REQ>().m_nDay, 2);
  player.SetServerTime(kNow + kFundDay);
  answer(tagGMPKG_AMS_MONTHFUND_REWARD_ACK{.m_oVecJoin = {{0, 1}, {1, 1}}});
  EXPECT_EQ(all(wnd, "Image_buqian").size(), 3u) << "the day that has just begun isn't missed";
  press(button);
  answer(tagGMPKG_RCG_BAG_ACK());
  data.m_oVecJoin = {{0, 1}, {1, 1}};
  data.m_nValue5 = 3;
  answer(data);
  requests.take();
  press(button);
  EXPECT_EQ(sent<tagGMPKG_AMS_MONTHFUND_REWARD_REQ>().m_nDay, 3) << "but free";
  answer(tagGMPKG_AMS_MONTHFUND_REWARD_ACK{.m_oVecJoin = {{0, 1}, {1, 1}, {2, 1}}});
  press(button);
  sent<tagGMPKG_AMS_MONTHFUND_ADD_REQ>();
  answer(tagGMPKG_AMS_MONTHFUND_ADD_ACK{.m_nDays = 2, .m_nAddCount = 7, .m_nDiamond = 100});
  press(button);
  EXPECT_EQ(toast(), "1001165:poor");
}

TEST_F(FundTest, AMakeUpIsPaidInTheFundThatShows) {
  tagGMPKG_AMS_DATA_ACK data{.m_oAct = running(9), .m_nValue1 = Int(kNow - 4 * kFundDay)};
  data.m_oAct.m_oOp.m_oVecItems.assign(30, {kItem, 1});
  const Ui wnd = open(kDialogAmsMonthFund, tagGMPKG_RCG_BAG_ACK(), data);
  press(wnd["CheckBox_tab_2"]);
  EXPECT_TRUE(wnd["CheckBox_tab_1"].IsSelected()) << "the second doesn't run";
  NormalSceneData::GetInstance()->setVecMainCityActIds({{9, 42}, {10, 43}});
  press(wnd["CheckBox_tab_2"]);
  EXPECT_EQ(sent<tagGMPKG_AMS_DATA_REQ>().m_nActivity, 43u);
  press(wnd["Button_BuQian"]);  // before the second's data has come
  EXPECT_EQ(sent<tagGMPKG_AMS_MONTHFUND_ADD_REQ>().m_nActivity, 42u);
  requests.reconnect();
  step(0.1f);
  answer(tagGMPKG_RCG_BAG_ACK());
  requests.take();
  EXPECT_EQ(requests.last<tagGMPKG_AMS_DATA_REQ>().m_nActivity, 43u);
}

TEST_F(FundTest, TheWeeksClaimSurvivesARefusalAndOtherActivities) {
  tagGMPKG_AMS_DATA_ACK data{.m_oAct = running(7), .m_oVecJoin = {{0, 1}, {1, 1}}, .m_nValue2 = 9};
  data.m_oAct.m_strDesc = "a|1|2|3";
  data.m_oAct.m_nStartTime = kNow - 2 * kFundDay;
  data.m_oAct.m_oOp.m_nRecharge = 9;
  const Ui claim = open(kDialogAmsWeekFund, data)["Button_2"];
  answer(tagGMPKG_AMS_DATA_ACK{.m_oAct = {.m_nActivity = 5}});
  EXPECT_TRUE(claim.IsShown());
  for (const Int result : {5, 0}) {
    press(claim);
    press(claim);
    EXPECT_EQ(sent<tagGMPKG_AMS_WEEKFUND_REQ>().m_nDay, 3);
    answer(tagGMPKG_AMS_WEEKFUND_ACK{.m_nResult = result, .m_oVecJoin = {{0, 1}, {1, 1}, {2, 1}}});
  }
  EXPECT_FALSE(claim.As<engine::Widget>()->isTouchEnabled());
}
}  // namespace
