/*
 * Checks the guild model: the member list, medals, boss rewards, red points and the requests a
 * member can send. Most tests write straight into the player's guild bag or into GuildData, then
 * compare the state worked out from it. The request tests look at which packets went out, answer
 * them by hand and count the callbacks. The sorted order of the member list matters beyond
 * display, because a transfer names its target by index.
 */
#include "model/guild_data.h"

#include "net/packets/endless.h"
#include "net/packets/guild.h"
#include "net/packets/guild_boss.h"
#include "support/model.h"
#include "tables/base_tables.h"
#include "tables/guild_tables.h"

namespace {
struct Guild : ModelTest {
  // The own name decides which entry of the member list is the player, so a list with "Ann" in it
  // contains oneself.
  Guild() { player.m_strRoleName = "Ann"; }
  GuildData& data() { return *GuildData::GetInstance(); }
  static tagGMDT_GUILD_LIST_MEMBER member(const char* name, int post, int week = 0, int online = 1) {
    return {.m_strRoleName = name,
            .m_nPosition = Byte(post),
            .m_nWeekContribution = week,
            .m_nOnlineFlag = Byte(online)};
  }
  std::string names() {
    std::string names;
    for (const auto& member : data().getGuildMemberList()) names += member.m_strRoleName;
    return names;
  }
};

// Those online come first, then the lower post, then the higher weekly contribution. So "a" is
// last in spite of post 1 and 9 points, and b with 5 stands behind c and e with 7.
TEST_F(Guild, MembersAreSorted) {
  data().setGuildMainDirty(false);
  data().setGuildMemberList(
      {member("a", 1, 9, 0), member("b", 3, 5), member("c", 3, 7), member("d", 2), member("e", 3, 7)});
  EXPECT_EQ(names(), "dceba");
  EXPECT_TRUE(data().getGuildMainDirty());
}

TEST_F(Guild, ThereIsOneCaptain) {
  data().setGuildMemberList({member("Bob", 1), member("Ann", 3)});
  // The player's entry is raised and the old captain's lowered in place. The list is not sorted
  // again, so Ann is still at index 1.
  data().TriggerTansferNotify(true);
  EXPECT_EQ(data().getGuildMemberList()[0].m_nPosition, GuildData::kMember);
  EXPECT_EQ(data().getGuildMemberList()[1].m_nPosition, GuildData::kCaptain);
}

// Nothing is sent for a name that is not in the list, for oneself (index 0), for an index outside
// the list, or for a medal whose state is not known.
TEST_F(Guild, RequestsNameWhoIsInTheList) {
  data().setGuildMemberList({member("Ann", 1), member("Bob", 3)});
  int results = 0;
  data().RequestFireMember("Eve", [&](bool) { results += 100; });
  data().RequestTransfer(0, {});
  data().RequestTransfer(2, {});
  data().RequestTransfer(-1, {});
  data().RequestActiveMetal(1, {});
  EXPECT_THAT(requests.take(), IsEmpty());

  data().RequestFireMember("Bob", [&](bool done) { results += done ? 10 : 1; });
  data().RequestTransfer(1, {});
  // The page is cut to 16 bits: 65537 - 65536 = 1.
  data().RequestGuildList(65537);
  EXPECT_THAT(requests.take(),
              ElementsAre(GMPKG_GUILD_FIRE_REQ, GMPKG_GUILD_TRANSFER_CAPTAIN_REQ, GMPKG_GUILD_LIST_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_GUILD_FIRE_REQ>().m_strCandidateRoleName, "Bob");
  EXPECT_EQ(requests.last<tagGMPKG_GUILD_LIST_REQ>().m_nPage, 1);
  // The transfer is sent without waiting for an answer.
  EXPECT_FALSE(requests.isAwaited<tagGMPKG_GUILD_TRANSFER_CAPTAIN_REQ>());
  requests.answer<tagGMPKG_GUILD_FIRE_REQ>(tagGMPKG_GUILD_FIRE_ACK{{.m_nResult = 4}});
  // The refusal calls back with false and adds 1. A total of 1 also shows that the callback for
  // "Eve" never ran, as it would have added 100.
  EXPECT_EQ(results, 1);
}

TEST_F(Guild, AFoundedGuildIsLookedAt) {
  int done = 0;
  for (const int result : {9, 0}) {
    data().RequestCreateGuild("Aces", [&] { ++done; });
    // Emptying the list before the answer means that what is left after the loop was sent because
    // of the successful answer.
    requests.take();
    requests.answer<tagGMPKG_GUILD_CREATE_REQ>(tagGMPKG_GUILD_CREATE_ACK{.m_nResult = result});
    EXPECT_EQ(done, result == 0);
  }
  EXPECT_THAT(requests.take(),
              ElementsAre(GMPKG_GUILD_INFO_REQ, GMPKG_ENDLESS_BAG_REQ, GMPKG_GUILD_ENDLESS_RANKING_REQ));
}

// Medals in the bag come first in bag order, even 9, which has no row. Then come those that can be
// opened: 1 at level 30, and 2, which asks for nothing. An unmet condition gives its OpenType as
// the state: 4 wants level 31, and 3 wants 500 against 499.
TEST_F(Guild, MedalsOpenByLevelAndContribution) {
  rows(g_oTblGuildHonor, "ID OpenType Ucat1", {"1 2 30", "2 1 0", "3 3 500", "4 2 31", "5 1 0"});
  rows(g_oTblGuildHonorLevel, "ID Level Contribution", {"5 1 100", "5 2 200", "2 1 150", "2 2 1", "1 1 1"});
  player.m_nLevel = 30;
  player.m_oGuildBag.m_oVecGuildMedals = {{5, 1}, {9, 1}};
  player.m_oGuildBag.m_nTotalContribution = 499;
  data().UpdateAllActiveType();
  std::vector<std::pair<int, int>> states;
  for (const auto& [medal, state] : data().GetAllMedalActiveType()) states.emplace_back(medal, state);
  EXPECT_THAT(states, ElementsAre(Prop(5, -1), Prop(9, -1), Prop(1, 0), Prop(2, 0), Prop(4, 2), Prop(3, 3)));
  // The row of the present level holds the price of the next one, so medal 5 at level 1 needs 100.
  // Medal 1 would cost just 1, but it stands behind 9 and is not reached.
  player.m_oGuildBag.m_nContribution = 99;
  EXPECT_FALSE(data().GetMetalRPState());
  player.m_oGuildBag.m_nContribution = 100;
  EXPECT_TRUE(data().GetMetalRPState());
  player.m_oGuildBag.m_oVecGuildMedals[0].m_nLevel =
      2;  // the highest: 9, which no table knows, ends the search
  player.m_oGuildBag.m_nContribution = 9999;
  EXPECT_FALSE(data().GetMetalRPState());

  player.m_oGuildBag.m_oVecGuildMedals.push_back({1, 1});  // the answer to its activation was lost
  // The states are worked out afresh from the bag, so a medal found there is owned whatever its
  // state was before.
  data().UpdateAllActiveType();
  EXPECT_EQ(data().GetMedalActTypeByID(1)->m_eState, GuildData::kOwned);
}

TEST_F(Guild, BossRewardsAreTakenTierByTier) {
  data().m_oGuildBossBag.m_nBestReward = 3;
  // The drawn tiers are bits: 5 is binary 101, so tiers 0 and 2 are taken and give 0. Tiers 1 and
  // 3 give 2, and tier 4 lies above the best reward and gives 1.
  data().m_oGuildBossBag.m_oVecRewardDraw = {5};
  const int expected[] = {0, 2, 0, 2, 1};
  for (int tier = 0; tier < 5; ++tier)
    EXPECT_EQ(data().getRewardItemStatus(Byte(tier)), expected[tier]) << tier;
  rows(g_oTblGuildBossReward, "ID", {"1", "3", "4"});
  EXPECT_FALSE(data().CheckRewardRedPointWithGuildBossBagData());
  data().m_oGuildBossBag.m_oVecRewardDraw.clear();
  EXPECT_TRUE(data().CheckRewardRedPointWithGuildBossBagData());
}

// State 0 silences everything else. An undrawn red packet or a waiting reward lights the point at
// any hour. An open challenge does so only from 10:00 (36000) up to, but not including, 20:00
// (72000).
TEST_F(Guild, RedPointsOfAMember) {
  rows(g_oTblParam, "ParamID Value", {"162 36000", "163 72000"});
  // Two hours after midnight UTC is ten o'clock at UTC+8.
  constexpr int kTenOClock = 2 * 3600;  // by the schedules' clock
  const struct {
    int state, drawn, challenge, reward, time;
    bool on;
  } cases[] = {{0, 0, 1, 1, kTenOClock, false},     {1, 0, 0, 0, 0, true},
               {1, 1, 0, 0, kTenOClock, false},     {1, 1, 1, 0, kTenOClock, true},
               {1, 1, 1, 0, kTenOClock - 1, false}, {1, 1, 1, 0, 12 * 3600, false},
               {1, 1, 1, 0, 12 * 3600 - 1, true},   {1, 1, 0, 1, 0, true}};
  for (const auto& [state, drawn, challenge, reward, time, on] : cases) {
    player.m_oGuildBag.m_nState = Byte(state);
    player.m_oGuildBag.m_nRedPacketDrawn = Byte(drawn);
    player.m_oStatFlags.m_nFlag[26] = Byte(challenge);
    player.m_oStatFlags.m_nFlag[25] = Byte(reward);
    player.SetServerTime(86400 + time);
    EXPECT_EQ(data().HasRedPoint(), on) << state << drawn << challenge << reward << " " << time;
  }
  EXPECT_FALSE(data().CheckRewardRedPoint());  // the feature is closed
}

// The guild ranking is asked for only when the player ranking has been answered, and the callback
// runs once, after both. Calling it after the first answer would show half of the data.
TEST_F(Guild, BossRankingsComeOneAfterTheOther) {
  int done = 0;
  data().RequestGuildBossPlayerRank([&] { ++done; });
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_GUILD_BOSS_PLAYER_RANK_REQ));
  requests.answer<tagGMPKG_GUILD_BOSS_PLAYER_RANK_REQ>(tagGMPKG_GUILD_BOSS_PLAYER_RANK_ACK{});
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_GUILD_BOSS_GUILD_RANK_REQ));
  EXPECT_EQ(done, 0);
  requests.answer<tagGMPKG_GUILD_BOSS_GUILD_RANK_REQ>(tagGMPKG_GUILD_BOSS_GUILD_RANK_ACK{});
  EXPECT_EQ(done, 1);
}
}  // namespace
