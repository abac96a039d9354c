/*
 * Checks which daily tasks and achievements DailyData lists, in what order, and how its requests
 * get back to their callers. A test fills the tables with rows, hands in statuses and a server
 * time, and then reads the lists. The task list is kept between reads, so a changed level or hour
 * shows up only after the dirty flag is set. Server answers are played by hand, which lets a test
 * refuse one or deliver it late.
 */
#include "model/daily_data.h"

#include "engine/settings.h"
#include "net/packets/daily.h"
#include "support/model.h"
#include "tables/base_tables.h"
#include "tables/welfare_tables.h"

namespace {
struct Daily : ModelTest {
  // The integer division drops the part of the day that has passed, so this is a midnight in UTC,
  // 1699920000.
  static constexpr Dword kDay = 1'700'000'000 / 86400 * 86400;
  DailyData& data = *DailyData::GetInstance();

  Daily() { player.m_nLevel = 27; }
  // Hour * 100 + minute, by the schedules' clock or the device's.
  void at(int time, int zone = 8) {
    // at(1200) is 43200 - 28800 = 14400 seconds after midnight UTC, which is noon at UTC+8. A zone
    // of -3 wraps in the unsigned cast, and the subtraction then adds the three hours.
    data.setServerTime(kDay + 86400 + Dword(time / 100 * 3600 + time % 100 * 60) - Dword(zone * 3600));
  }
  std::vector<Word> shown() {
    data.setDailyDataDirty(true);
    return data.GetDailyIDs();
  }
};

// 12, 8 and 5 have reached their Var of 1 and lead. 7 and 9 follow with Sort 3, then 4 with Sort
// 9. 11 is in state 2 and missing, though its Sort is the lowest. Param 281 lets tasks up to 27 +
// 3 = 30 appear, so 13 is last and 14 is left out.
TEST_F(Daily, WaitingRewardsComeFirstAndFutureTasksLast) {
  rows(g_oTblParam, "ParamID Value", {"281 3"});
  rows(g_oTblDaily, "ID Var Sort Level",
       {"4 1 9 1", "5 1 1 1", "7 1 3 1", "8 1 1 1", "9 1 3 1", "11 1 0 1", "12 1 1 1", "13 1 1 30",
        "14 1 1 31"});
  data.UpdateDailyStatus({{5, 1, 1}, {8, 1, 1}, {12, 1, 5}, {11, 2, 1}, {7, 1, 0}});
  EXPECT_THAT(data.GetDailyIDs(), IsEmpty());  // no server time yet
  EXPECT_TRUE(data.getDailyDataDirty());
  at(1200);
  EXPECT_THAT(data.GetDailyIDs(), ElementsAre(12, 8, 5, 7, 9, 4, 13));
  EXPECT_FALSE(data.getDailyDataDirty());
  player.m_nLevel = 26;
  // The old list of seven is returned because the flag is down; once it is raised, 26 + 3 = 29 no
  // longer reaches task 13.
  EXPECT_EQ(data.GetDailyIDs().size(), 7u);  // nobody has told of a change
  EXPECT_THAT(shown(), ElementsAre(12, 8, 5, 7, 9, 4));
}

TEST_F(Daily, SomeTasksHaveTheirHours) {
  rows(g_oTblDaily, "ID Var StartTime EndTime", {"8 1 800 1000"});
  const std::pair<int, int> cases[] = {{759, 0}, {800, 1}, {1000, 1}, {1001, 0}};
  // Without a server time the answer is -1, neither open nor closed, so this must come before the
  // first at().
  EXPECT_EQ(data.CheckTimeDrawCondition(8), -1);
  for (const auto& [time, open] : cases) {
    at(time);
    EXPECT_EQ(data.CheckTimeDrawCondition(8), open) << time;
    EXPECT_EQ(shown().size(), size_t(open));
  }
  EXPECT_EQ(data.CheckTimeDrawCondition(77), 0);
}

// Task 1 shows from 200 to 1400, both included. Task 2 shows after 1500, or earlier once task 1 is
// in state 2, as at 1200.
TEST_F(Daily, FreeStaminaWaitsAtNoonAndInTheEvening) {
  rows(g_oTblDaily, "ID Var EndTime", {"0 1 0", "1 1 1400", "2 1 2100", "3 1 0"});
  const struct {
    int time, noon, evening;  // states
    std::vector<Word> shown;
  } cases[] = {{159, 1, 1, {}},   {200, 1, 1, {1}}, {1400, 1, 1, {1}}, {1401, 1, 1, {}},
               {1200, 2, 1, {2}}, {1500, 1, 1, {}}, {1501, 1, 1, {2}}, {2100, 2, 2, {}}};
  for (const auto& [time, noon, evening, expected] : cases) {
    engine::clock().set(1'700'000'000'000, -3 * 3600);  // whatever the schedules' zone is
    at(time, -3);
    data.UpdateDailyStatus({{1, Byte(noon), 0}, {2, Byte(evening), 0}});
    EXPECT_EQ(shown(), expected) << time << noon << evening;
  }
}

// 10 needs a reward in the row of the VIP level, so it goes at level 3. 24 is hidden by state 2,
// and 27 waits for its own flag.
TEST_F(Daily, VipTasksFollowTheirFlags) {
  rows(g_oTblDaily, "ID Var", {"6 5", "10 5", "24 5", "27 5"});
  rows(g_oTblDailyVIP, "Level Reward", {"2 7;1", "3 -"});
  at(1200);
  player.m_nVipLevel = 2;
  data.UpdateDailyStatus({{6, 1, 0}, {24, 2, 0}});
  EXPECT_THAT(shown(), ElementsAre(10, 6));
  player.m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kDailyTask27] = 1;
  player.m_nVipLevel = 3;
  EXPECT_THAT(shown(), ElementsAre(6, 27));
}

// Series 1 has steps at 10 and 20; one is taken and 20 is reached, so its reward waits and it
// leads. Series 2 has taken its single step and goes last. 3 fails on level and 4 on system.
TEST_F(Daily, AchievementsClimbStepByStep) {
  rows(g_oTblAchieve, "SID Var Level System",
       {"1 10 1 1", "- 20 1 1", "2 10 1 1", "3 10 99 1", "4 10 1 2", "5 10 1 1", "44 1 1 1"});
  data.setAchieveStatus({{1, 1, 20}, {2, 1, 10}, {44, 0, 9}, {5, 0, 9}});
  EXPECT_THAT(data.GetAchievementIDs(), ElementsAre(1, 5, 44, 2));
  EXPECT_TRUE(data.getAchieveRedPoint());
  EXPECT_EQ(data.GetAchievementStateByID(44), nullptr);
  data.UpdateAchieveStatus({1, 2, 20});
  data.UpdateAchieveStatus({44, 0, 0});
  EXPECT_THAT(data.GetAchievementIDs(), ElementsAre(5, 44, 1, 2));
  EXPECT_FALSE(data.getAchieveRedPoint());
}

TEST_F(Daily, AnswersReachWhoAsked) {
  rows(g_oTblDailyActive, "Active", {"60", "20"});
  std::vector<int> got;
  const auto items = [&](const std::vector<tagGMDT_ITEM_COUNT>& list) { got.push_back(int(list.size())); };
  for (const int result : {3, 0}) {
    tagGMPKG_DAILY_REWARD_ACK reward;
    reward.m_nResult = result;
    reward.m_oVecItem.resize(2);
    data.RequestDailyDrawByID(5, items);
    requests.answer<tagGMPKG_DAILY_REWARD_REQ>(reward);
    data.RequestAllDailyDrawByID(5, [&](const auto& answer) { got.push_back(100 + answer.m_nResult); });
    requests.answer<tagGMPKG_DAILY_REWARD_REQ>(reward);
  }
  // The refusal 3 never reaches the caller who wants items, while the caller of the whole answer
  // gets it as 103.
  EXPECT_THAT(got, ElementsAre(103, 2, 100));
  // Chests are counted in order of Active, 20 then 60, so index 1 asks for 60. An index outside
  // the table is still sent, as -1.
  for (const auto& [index, chest] : {std::pair(1, 60), std::pair(2, -1), std::pair(-1, -1)}) {
    data.RequestDrawChestByIdx(index, items);
    requests.take();
    EXPECT_EQ(requests.last<tagGMPKG_DAILY_ACTIVE_REWARD_REQ>().m_nChest, chest);
  }

  data.setDailyMainDirty(false);
  data.RequestDaily();
  tagGMPKG_DAILY_DATA_ACK answer;
  answer.m_oVecDaily = {{5, 1, 33}};
  requests.serve(answer);
  EXPECT_EQ(data.GetDailyVarByID(5), 33);
  EXPECT_TRUE(data.getDailyMainDirty());
  data.RequestDataToShow([] { FAIL(); });
  // From here on the reference data must not be used. The callback above must stay silent although
  // its answer still arrives.
  DailyData::DestroyInstance();
  EXPECT_TRUE(requests.answer<tagGMPKG_DAILY_DATA_REQ>(answer));  // too late, and harmless
}

TEST_F(Daily, ANewDayStartsAfresh) {
  engine::settings().setInt("IgnoreMemberStoreComposeTip", 1);
  data.UpdateDailyStatus({{5, 1, 33}});
  data.UpdateDayPassNtf();
  EXPECT_EQ(data.GetDailyVarByID(5), -1);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_DAILY_DATA_REQ, GMPKG_ACHIEVE_DATA_REQ));
  EXPECT_EQ(engine::settings().getInt("IgnoreMemberStoreComposeTip"), 0);
}
}  // namespace
