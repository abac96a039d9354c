// The base, costumes, the board game and the guild's medals.
#include "net/packets/build.h"
#include "support/model.h"
#include "tables/build_tables.h"
#include "tables/explore_tables.h"
#include "tables/guild_tables.h"
#include "tables/plane_tables.h"

namespace {
struct Bags : ModelTest {};

TEST_F(Bags, BuildingsFollowTheirQueues) {
  CGMBuildingBag& base = player.m_oBuildingBag;
  // The steps act on one base in turn. An end of 0 removes a listed queue and raises the building
  // to its level, here 5. The unknown type 77 gets a queue but touches no building.
  const struct {
    tagGMDT_QUEUE queue;
    size_t queues;
    int level, running;
  } steps[] = {{{1, kTechBuild, 5, 900}, 1, 0, 1},
               {{2, kBaseBuild, 7, 900}, 2, 0, 1},
               {{1, kTechBuild, 5, 0}, 1, 5, 0},
               {{1, kTechBuild, 4, 0}, 2, 5, 0},  // not listed: appended, and lower than the building is
               {{3, 77, 4, 900}, 3, 5, 0}};
  for (const auto& [queue, queues, level, running] : steps) {
    base.UpdateQueueByGMDT_QUEUE(queue);
    EXPECT_EQ(base.m_oVecMainQueue.size(), queues);
    EXPECT_EQ(base.GetBagByType(kTechBuild)->GetLevel(), level);
    EXPECT_EQ(base.GetBagByType(kTechBuild)->GetQueneID(), running);
  }
  // 258 is 256 + 2. Cut down to a byte it would find queue 2, which is listed.
  EXPECT_EQ(base.GetQueueByID(258), nullptr);
  EXPECT_EQ(base.GetBagByType(5), nullptr);
}

TEST_F(Bags, BuildingsTellTheTimeThatIsLeft) {
  CGMBuildingBag& base = player.m_oBuildingBag;
  player.SetServerTime(1000);
  // The time left is end minus server time: 3725 seconds are 1 hour, 2 minutes and 5 seconds. An
  // end that is reached shows zeros, a past one nothing, and hours go beyond 99 without wrapping.
  const struct {
    Dword end;
    const char* text;
  } cases[] = {{1000 + 3725, "01:02:05"}, {1000, "00:00:00"}, {999, ""}, {1000 + 360000, "100:00:00"}};
  for (const auto& [end, text] : cases) {
    base.UpdateQueueByGMDT_QUEUE({4, kBaseBuild, 2, end});
    EXPECT_EQ(base.GetBuildingTimeByType(kBaseBuild), text);
  }
  // This building has no main queue here, so the time comes from its sub queue: 1061 - 1000 = 61
  // seconds.
  base.m_oResBuild.m_oVecSubQueue = {{9, 2, 1, 1061}};
  EXPECT_EQ(base.GetBuildingTimeByType(kResBuild), "00:01:01");
  EXPECT_EQ(base.GetBuildingTimeByType(kTechBuild), "");
  EXPECT_EQ(base.GetBuildingTimeByType(0), "");
  base.RequestBag();
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_BUILD_BAG_REQ));
  EXPECT_TRUE(requests.isAwaited<tagGMPKG_BUILD_BAG_REQ>());
}

TEST_F(Bags, TheFactoryUsesTheRewardsOfItsHighestLevel) {
  // A dash repeats the value above, so level 3 has rewards 1 and 2. Level 5 falls back to level 3
  // and needs both, level 2 falls back to level 1 and needs one. Level 0 has no row, so even four
  // taken rewards don't count as all.
  rows(g_oTblBuildEquipReward, "Level ID", {"1 1", "3 1", "- 2"});
  CGMBuildingEquipBag& factory = player.m_oBuildingBag.m_oEquipBuild;
  const struct {
    int level, taken;
    bool all;
  } cases[] = {{5, 2, true}, {5, 1, false}, {2, 1, true}, {0, 4, false}};
  for (const auto& [level, taken, all] : cases) {
    factory.m_nLevel = Word(level);
    factory.m_oVecReward.assign(size_t(taken), Byte(1));
    EXPECT_EQ(factory.IsGetAllReward(), all) << level;
  }
  EXPECT_TRUE(factory.IsExistedReward(1));
  player.m_oBuildingBag.UpdateDayPassNtf();
  EXPECT_FALSE(factory.IsExistedReward(1));
}

TEST_F(Bags, CostumesHelpTheirOwnPlane) {
  rows(g_oTblDress, "ID PlaneID GetProp Type", {"51 2001 1;1 9", "52 2001 1;10 9"});
  rows(g_oTblDressType, "Type Level CollectProp Prop", {"9 2 2;1 3;1", "9 3 2;5 3;5"});
  CGMDressBag& bag = player.m_oDressBag;
  bag.UpdateBag({{{52, 7}, {51, 2}}});
  CGMDress* const dress = bag.GetDress(51);
  const auto props = [&](int plane, int worn) {
    PropList list;
    bag.GetProps(list, Word(plane), Word(worn));
    return values(list);
  };
  // Property 3 comes only from the worn costume, property 2 from owning it at level 2. Costume 52
  // adds its 10 unworn, but has no row for its level 7.
  EXPECT_THAT(props(2001, 51), ElementsAre(Prop(1, 1), Prop(2, 1), Prop(3, 1), Prop(1, 10)));
  EXPECT_THAT(props(2001, 0), ElementsAre(Prop(1, 1), Prop(2, 1), Prop(1, 10)));
  EXPECT_THAT(props(2002, 51), IsEmpty());
  // Neither the empty list nor the one without 52 removes a costume. The pointer to 51 stays valid
  // while its level rises to 3, which lifts property 2 to 5.
  bag.UpdateBag({});
  bag.UpdateBag({{{51, 3}}});
  EXPECT_EQ(bag.GetDress(51), dress);
  EXPECT_THAT(props(2001, 0), ElementsAre(Prop(1, 1), Prop(2, 5), Prop(1, 10)));
}

TEST_F(Bags, PointsOfTheBoardGameBringRewards) {
  rows(g_oTblFlyingChessIntegrationReward, "ID Condition", {"1 10", "2 20"});
  // A reward waits if its points are reached and it isn't taken: 20 points with reward 1 taken
  // leave reward 2.
  const struct {
    Dword points;
    std::vector<Byte> taken;
    bool waits;
  } cases[] = {{9, {}, false}, {10, {}, true}, {19, {1}, false}, {20, {1}, true}, {99, {1, 2}, false}};
  for (const auto& [points, taken, waits] : cases) {
    player.m_oFlyingChessBag.UpdateFlyingChessBag({.m_oVecExchangedReward = taken, .m_nPoint = points});
    EXPECT_EQ(player.m_oFlyingChessBag.HasIntegrationRP(), waits) << points;
  }
}

TEST_F(Bags, MedalsCountUpToTheFirstUnknownOne) {
  rows(g_oTblGuildHonorLevel, "ID Level Prop", {"1 1 1;1", "3 1 1;4"});
  // Medal 2 has no row, which ends the sum there. Medal 3 is known, but its 4 is not added.
  player.m_oGuildBag.UpdateGuildBag(
      {.m_nGuild = 5, .m_nState = 1, .m_oVecGuildMedals = {{1, 1}, {2, 1}, {3, 1}}});
  PropList props;
  player.m_oGuildBag.GetProps(props);
  EXPECT_THAT(values(props), ElementsAre(Prop(1, 1)));
  // Clears the state but keeps the guild's number.
  player.m_oGuildBag.Reset();
  EXPECT_EQ(player.m_oGuildBag.m_nState, 0);
  EXPECT_EQ(player.m_oGuildBag.m_nGuild, 5u);
}
}  // namespace
