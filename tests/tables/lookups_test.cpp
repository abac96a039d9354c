/*
 * Runs the lookup helpers on the game's global tables, filled with a few rows chosen to overlap,
 * leave gaps or end early. A test calls fill for each table it needs, which stores the text,
 * resets the table and loads it at once, so the same table can be filled again within a test. The
 * expected values fix which row wins and what comes back when none fits. Since the tables outlive
 * the test, the fixture empties them and restores the port at the end.
 */
#include <gtest/gtest.h>

#include <map>

#include "table_files.h"
#include "tables/base_tables.h"
#include "tables/build_tables.h"
#include "tables/campaign_tables.h"
#include "tables/companion_tables.h"
#include "tables/explore_tables.h"
#include "tables/guild_tables.h"
#include "tables/leader_tables.h"
#include "tables/plane_tables.h"
#include "tables/rival_tables.h"
#include "tables/shop_tables.h"
#include "tables/welfare_tables.h"

namespace {

// The game's own tables, filled from short texts: columns by blanks, rows by line breaks.
class Lookups : public ::testing::Test {
 protected:
  // Each blank becomes a tab, so no cell can hold a blank and two blanks in a row make an empty
  // cell. The assertion at the end only leaves this function: after a failed load the test itself
  // goes on.
  void fill(tables::TableBase& table, const std::string& path, const std::string& header,
            const std::string& rows) {
    std::string text = "notes\n" + header + "\ntypes\n" + rows + "\n";
    std::replace(text.begin(), text.end(), ' ', '\t');
    files_["data/" + path] = text;
    table.Reset();
    filled_.push_back(&table);
    // A path that was never filled reads as an empty text, because operator[] adds an empty entry.
    // The lambda points into this fixture, so the port must be cleared before files_ is gone.
    tables::port().readFile = [this](const std::string& asked) { return utf16(files_[asked]); };
    ASSERT_TRUE(table.LoadFromFile()) << path;
  }
  ~Lookups() override {
    for (tables::TableBase* table : filled_) table->Reset();
    tables::port() = {};
  }

 private:
  std::map<std::string, std::string> files_;
  std::vector<tables::TableBase*> filled_;
};

// No row is shown as 0, so the rows compared this way need an ID other than 0.
template <class Row>
int idOf(const Row* row) {
  return row ? row->ID : 0;
}

}  // namespace

TEST_F(Lookups, OverlappingRanges) {
  fill(g_oTblArenaReward, "arenareward.tbl", "ID MinRank MaxRank DayReward ExcRank",
       "1 1 10 0 0\n2 5 70000 0 0");
  fill(g_oTblGuildBossGuildRank, "guildbossguildrank.tbl", "ID MinRank MaxRank Reward",
       "1 1 10 1;1\n2 5 20 1;1");
  fill(g_oTblMemberTech, "membertech.tbl", "ID MinQuality MaxQuality MaxTotalProp NonnegativeLimit Desc",
       "1 1 10 0 0 x\n2 5 20 0 0 x");
  fill(g_oTblStoreLevel, "storelevel.tbl", "Type MinLevel MaxLevel PackageID RefreshType Description",
       "2 1 50 0 3 x\n0 40 60 0 4 x");
  // Both rows hold rank 5: the arena takes the first one, the guild ranking and the member tech
  // take the last. Both ends of a range belong to it, as 1, 10 and 20 show.
  const struct {
    uint16_t at;
    int arena, guild, plane;
  } cases[] = {{0, 0, 0, 0}, {1, 1, 1, 1}, {5, 1, 2, 2}, {10, 1, 2, 2}, {20, 2, 2, 2}, {21, 2, 0, 0}};
  for (const auto& c : cases) {
    EXPECT_EQ(idOf(ArenaRewardOf(c.at)), c.arena) << c.at;
    EXPECT_EQ(idOf(GuildRankRewardOf(c.at)), c.guild) << c.at;
    EXPECT_EQ(idOf(MemberTechOf(c.at)), c.plane) << c.at;
  }
  // Asked apart from the cases above, whose uint16_t cannot hold 70000.
  EXPECT_EQ(idOf(ArenaRewardOf(70000)), 2);
  fill(g_oTblFullBossPlayerRank, "fullbossplayerrank.tbl", "ID MinRank MaxRank Reward", "1 1 10 0\n2 5 20 0");
  fill(g_oTblCrossArenaReward, "crossarenareward.tbl", "ID MinRank MaxRank Reward", "1 1 10 0\n2 5 20 0");
  fill(g_oTblMineRank, "minerank.tbl", "ID MinRank MaxRank Reward", "1 1 10 0\n2 5 20 0");
  // Rank 7 lies in both rows of each table; the first two lookups take the first row and the mine
  // takes the last.
  EXPECT_EQ(idOf(FullBossRewardOf(7)), 1);
  EXPECT_EQ(idOf(CrossArenaRewardOf(7)), 1);
  EXPECT_EQ(idOf(MineRankRewardOf(7)), 2);
  EXPECT_EQ(StoreRefreshType(2, 39), 3);
  // The row with Type 0 continues type 2, and at level 45 both ranges fit, so the later row's 4
  // wins.
  EXPECT_EQ(StoreRefreshType(2, 45), 4);
  EXPECT_EQ(StoreRefreshType(2, 61), 0);
  EXPECT_EQ(StoreRefreshType(3, 45), 0);
}

TEST_F(Lookups, StepsEndAtTheFirstNumberWithoutARow) {
  fill(g_oTblEndlessDropUp, "endlessdropup.tbl", "ID Count DropUp", "1 10 0.1\n2 20 0.2\n4 40 0.4");
  // A step holds up to and including its Count: 10 still gives 0.1 and 11 gives 0.2. For 21 the
  // walk needs row 3, finds none and gives 0, although row 4 would reach it.
  EXPECT_EQ(EndlessDropUp(0), 0.1);
  EXPECT_EQ(EndlessDropUp(10), 0.1);
  EXPECT_EQ(EndlessDropUp(11), 0.2);
  EXPECT_EQ(EndlessDropUp(21), 0);
  fill(g_oTblBattleSuppress, "battlesuppress.tbl", "ID Index Percent Suppress Suppress2",
       "1 1 0.1 1.1 1\n1 2 0.3 1.2 1\n1 3 0.5 1.3 1\n1 5 1 1.5 1\n3 1 1 2 1");
  EXPECT_EQ(BattleSuppressOf(1, 0.05f)->Suppress, 1.1);
  EXPECT_EQ(BattleSuppressOf(1, 300 / 1000.f)->Suppress, 1.3) << "0.3 in single precision lies above 0.3";
  // Index 4 has no row, so the walk ends there and never gets to index 5, which reaches up to 1.
  EXPECT_EQ(BattleSuppressOf(1, 0.6f), nullptr);
  EXPECT_EQ(BattleSuppressOf(2, 0), nullptr);
}

TEST_F(Lookups, SkyLadderStagesNeedAnEntryInEveryList) {
  const std::string type =
      "WarChapterTpyeID Chest1 Chest2 Chest3 Campaigns RewardPackage RewardDiaplay BuyPackage BuyPrice Desc";
  fill(g_oTblWarChapterType, "warchaptertype.tbl", type, "7 0 0 0 501|502|503|504 0 0 0 0 x");
  fill(g_oTblWarChapter, "warchapter.tbl",
       "WarChapterID WarChapterName CombatReq CombatReqRecommend CombatReqSkip WarChapterType LevelReq "
       "CampaignsLevel BackgroundPic Desc",
       "1 a 10|20|30 11|21|31 12|22 7 0 5|6|7|8 0 x\n2 b 10 11 12 8 0 5 0 x");
  // Stages count from 0, so stage 1 takes the second entry of each list.
  const auto second = WarStageAt(1, 1);
  ASSERT_TRUE(second);
  EXPECT_EQ(second->campaign, 502);
  EXPECT_EQ(second->level, 6);
  EXPECT_EQ(second->combatReq, 20u);
  EXPECT_EQ(second->combatRecommend, 21u);
  EXPECT_EQ(second->combatSkip, 22u);
  // The skip list has only two entries, which merely leaves combatSkip empty for stage 2. Stage 3
  // does not exist at all, because the lists of required and recommended power end after three
  // entries, though a fourth campaign and level are there.
  ASSERT_TRUE(WarStageAt(1, 2));
  EXPECT_FALSE(WarStageAt(1, 2)->combatSkip);
  EXPECT_FALSE(WarStageAt(1, 3));
  EXPECT_FALSE(WarStageAt(2, 0)) << "its chapter type has no row";
  EXPECT_FALSE(WarStageAt(3, 0));
  EXPECT_FALSE(MysteryWarStageAt(1, 1)) << "it has tables of its own";
}

TEST_F(Lookups, DarkMonstersByWeightedCombatPower) {
  fill(g_oTblDarkCombat, "darkcombat.tbl", "Level CombatMin CombatMax",
       "1 0 7\n2 8 20\n3 15 30\n9 2147483000 2147483647");
  CTblDarkBoss::CItem boss;
  boss.CombatCoe = 0.5;
  // The power is weighted first: 15 * 0.5 = 7.5 counts as 7 and fits level 1. 32 gives 16, which
  // levels 2 and 3 both hold, and the later one wins; 100 gives 50, which none holds.
  EXPECT_EQ(DarkMonsterLevel(boss, 15), 1);
  EXPECT_EQ(DarkMonsterLevel(boss, 32), 3);
  EXPECT_EQ(DarkMonsterLevel(boss, 100), 0);
  boss.CombatCoe = 10;
  // 4000000000 * 10 is far above the range of an int, and the result is held at 2147483647, the
  // top of level 9.
  EXPECT_EQ(DarkMonsterLevel(boss, 4000000000u), 9);
}

TEST_F(Lookups, RobotsAlwaysHaveANameIfThereIsOne) {
  fill(g_oTblRobotName, "robotname.tbl", "ID RobotName", "");
  EXPECT_EQ(RobotNameOf(5), "");
  fill(g_oTblRobotName, "robotname.tbl", "ID RobotName", "1 Ann\n2 Bob");
  // The names fit the remainder by the number of rows: 5 % 2 = 1 is Ann's ID, while 4 % 2 = 0 has
  // no row here and still yields a name. With IDs 0 and 1 below, the same 5 gives Bob.
  EXPECT_EQ(RobotNameOf(4), "Ann");
  EXPECT_EQ(RobotNameOf(5), "Ann");
  fill(g_oTblRobotName, "robotname.tbl", "ID RobotName", "0 Ann\n1 Bob");
  EXPECT_EQ(RobotNameOf(5), "Bob");
}

TEST_F(Lookups, PurchasesAddUpTheRowsThatThereAre) {
  fill(g_oTblSpBuy, "spbuy.tbl",
       "Times GetSp DiamondCost GetNebulaEnergy EnergyDiamondCost GetDice BuyDiceDiamondCost GetRemoteDice "
       "BuyRemoteDiceDiamondCost Desc",
       "1 0 10 0 0 0 1 0 0 x\n5 0 50 0 0 0 4000000000 0 0 x\n6 0 60 0 0 0 4000000000 0 0 x");
  // Counting starts after the purchases already made: 4 and 3 ask for Times 5, 6 and 7, of which
  // two have rows. Their sum, 8000000000, does not fit in 32 bits. In the next line Times 1 to 5
  // give 10 + 50 = 60.
  EXPECT_EQ(SpBuyTotal(&CTblSpBuy::CItem::BuyDiceDiamondCost, 4, 3), 8000000000);
  EXPECT_EQ(SpBuyTotal(&CTblSpBuy::CItem::DiamondCost, 0, 5), 60);
  // Were 256 cut to a byte it would be 0, and the answer 60 as above.
  EXPECT_EQ(SpBuyTotal(&CTblSpBuy::CItem::DiamondCost, 256, 5), 0);
}

TEST_F(Lookups, LeaderEquipmentGoesOnAtTheNextHundred) {
  fill(g_oTblLeaderEquip, "leaderequip.tbl",
       "EquipID Name Quality Part Colour Suffix Rarity Module1 Module2 Module3 Module4 Module5 Module6 Prop "
       "CombatPoint EquipResID",
       "9 a 100 1 1 0 0 0 0 0 0 0 0 0 0 0\n9 b 101 1 1 0 0 0 0 0 0 0 0 0 0 0\n9 c 200 1 1 0 0 0 0 0 0 0 0 0 "
       "0 0");
  // The next quality is tried first and then the next full hundred: 100 goes to 101, and 101 goes
  // to 200 because 102 has no row. After 200 neither 201 nor 300 exists.
  EXPECT_EQ(g_oTblLeaderEquip.Next(9, 100)->Name, "b");
  EXPECT_EQ(g_oTblLeaderEquip.Next(9, 101)->Name, "c");
  EXPECT_EQ(g_oTblLeaderEquip.Next(9, 200), nullptr);
}

TEST_F(Lookups, EntriesByNumber) {
  fill(g_oTblEndlessDrop, "endlessdrop.tbl",
       "JuDianID DropRate0 DropRate1 DropRate2 DropRate3 DropRate4 DropRate5 DropRate6 DropRate7",
       "3 0.1 0.2 0.3 0.4 0.5 0.6 0.7 0.8");
  EXPECT_EQ(EndlessDropRate(3, 0), 0);
  // Rates are asked for from 1 on, so number 1 is DropRate0 and number 8 is DropRate7; numbers
  // outside give 0.
  EXPECT_EQ(EndlessDropRate(3, 1), 0.1);
  EXPECT_EQ(EndlessDropRate(3, 8), 0.8);
  EXPECT_EQ(EndlessDropRate(3, 9), 0);
  EXPECT_EQ(EndlessDropRate(4, 1), 0);

  CTblBossTower::CItem floor;
  floor.BuffAttr6 = {{.AttrID = 4, .Value = 2}};
  floor.BuffAOEResist = {1, 2, 3, 4, 5, 6};
  // Only one text for six buffs: buff 6 keeps its attributes and resistance and gets an empty
  // text.
  floor.BuffDesc = {"a"};
  EXPECT_EQ(TowerBuffOf(floor, 6).attributes.front().AttrID, 4);
  EXPECT_EQ(TowerBuffOf(floor, 6).aoeResist, 6);
  EXPECT_EQ(TowerBuffOf(floor, 6).text, "");
  EXPECT_EQ(TowerBuffOf(floor, 1).text, "a");
  for (const int buff : {-1, 0, 7}) {
    EXPECT_TRUE(TowerBuffOf(floor, buff).attributes.empty());
    EXPECT_EQ(TowerBuffOf(floor, buff).aoeResist, 0);
  }

  CTblDaily::CItem task;
  // The first number of an entry is the highest one it serves: 20 still gives 5 points, 21 gives
  // 8, and 41 is past the last entry.
  task.Active = {{20, 5}, {40, 8}};
  EXPECT_EQ(ActivePointsOf(task, 20), 5u);
  EXPECT_EQ(ActivePointsOf(task, 21), 8u);
  EXPECT_EQ(ActivePointsOf(task, 41), 0u);

  EXPECT_EQ(HighestVip(), 0);
}

TEST_F(Lookups, RefreshPrices) {
  fill(g_oTblRefresh, "refresh.tbl", "Type Times Cost1 Cost2 Comment",
       "2 0 0 0 x\n2 1 3;5 0 x\n2 3 3;9 0 x\n7 1 3;1 0 x");
  // The price is that of the last step reached, so 2 falls back to Times 1 and 65535 to Times 3.
  // Type 7 starts at 1 and has nothing for 0.
  EXPECT_EQ(RefreshPrice(2, 2)->Times, 1);
  EXPECT_EQ(RefreshPrice(2, 65535)->Times, 3);
  EXPECT_EQ(RefreshPrice(7, 0), nullptr);
  EXPECT_EQ(RefreshPrice(3, 9), nullptr);
  // Counts rows without a gap, from 0 or from the second argument: type 2 has 0 and 1 but no 2, so
  // its row 3 is not counted.
  EXPECT_EQ(RefreshSteps(2), 2u);
  EXPECT_EQ(RefreshSteps(7), 0u);
  EXPECT_EQ(RefreshSteps(7, 1), 1u);
}

TEST_F(Lookups, Explorations) {
  fill(g_oTblPatrolMemberSp, "patrolmembersp.tbl", "Times GetSp DiamondCost Comment",
       "0 1 10 x\n1 1 20 x\n2 1 30 x");
  EXPECT_EQ(PatrolSpPrice(1)->DiamondCost, 20u);
  // Past the end the last row holds. Cut to 16 bits, 65537 would be 1 and cost 20.
  EXPECT_EQ(PatrolSpPrice(65537)->DiamondCost, 30u);
  // Free draws are counted from the first up to the first one with a price, so the free fourth row
  // adds nothing. A negative price counts as free.
  const struct {
    const char* rows;
    int free;
  } costs[] = {{"1 0 x\n2 0 x\n3 10 x\n4 0 x", 2}, {"1 5 x", 0}, {"1 0 x\n2 -1 x", 2}, {"", 0}};
  for (const auto& c : costs) {
    fill(g_oTblExploreGemCost, "exploregemcost.tbl", "Times Diamond Comment", c.rows);
    EXPECT_EQ(FreeGemDraws(), c.free) << c.rows;
  }
  CTblPatrolTask::CItem task;
  task.MoreFragment = {{5, 30}, {3, 20}, {1, 10}};
  // The last entry in list order whose number is at least the one asked for wins, so the order
  // matters: falling numbers give 20 for 3, and rising ones, below, give 30.
  EXPECT_EQ(PatrolFragmentsOf(task, 3)->Count, 20u);
  EXPECT_EQ(PatrolFragmentsOf(task, 6), nullptr);
  task.MoreFragment = {{1, 10}, {3, 20}, {5, 30}};
  EXPECT_EQ(PatrolFragmentsOf(task, 3)->Count, 30u);
}

TEST_F(Lookups, FactoryRewardsHoldUpToTheNextGroup) {
  fill(g_oTblBuildEquipReward, "buildequipreward.tbl", "Level ID Title Item CostDiamond Comment",
       "2 1 a 0 0 x\n5 2 b 0 0 x\n0 3 c 0 0 x");
  // The row with level 0 joins the group of level 5. Level 4 still gets group 2, level 7 gets both
  // rows of group 5, and levels below the first group get none.
  EXPECT_TRUE(BuildEquipRewardsOf(0).empty());
  EXPECT_TRUE(BuildEquipRewardsOf(1).empty());
  EXPECT_EQ(BuildEquipRewardsOf(4).size(), 1u);
  EXPECT_EQ(BuildEquipRewardsOf(7).size(), 2u);
}

TEST_F(Lookups, StarsGoOnAtTheNextStar) {
  fill(g_oTblMemberStar, "memberstar.tbl", "StarID StarLevel Item1 Item2 Prop PropMore Comment",
       "1 0 0 0 0 0 x\n1 1 0 0 0 0 x\n2 0 0 0 0 0 x");
  // The next level of the same star comes first; as star 1 has no level 2, the step after level 1
  // leads to star 2 at level 0.
  EXPECT_EQ(g_oTblMemberStar.Next(1, 0)->StarLevel, 1);
  EXPECT_EQ(g_oTblMemberStar.Next(1, 1)->StarID, 2);
  EXPECT_EQ(g_oTblMemberStar.Next(2, 0), nullptr);
}

TEST_F(Lookups, ConditionsWithoutAValueDoNotCount) {
  CTblMystery::CItem mystery;
  // Three kinds but two values: the entries are paired by position, and the third kind is left
  // out.
  mystery.ActType = {2, 1, 3};
  mystery.TypeValue = {5, 900};
  const auto conditions = ConditionsOf(mystery);
  ASSERT_EQ(conditions.size(), 2u);
  EXPECT_EQ(conditions[1].kind, 1);
  EXPECT_EQ(conditions[1].value, 900);
}

TEST_F(Lookups, TheEdgesOfALadderHold) {
  fill(g_oTblMineEnergy, "mineenergy.tbl", "ID Min Max CostEnergy Comment",
       "1 0 5 10 x\n2 6 20 20 x\n3 21 99 30 x");
  EXPECT_EQ(idOf(MineEnergyOf(6)), 2);
  // 150 is above every range and takes the last row; below, level 5 is under every level and takes
  // the first.
  EXPECT_EQ(idOf(MineEnergyOf(150)), 3);
  fill(g_oTblFuLiNewGold, "fulinewgold.tbl", "ID Level EquipLevel Val PackageID Show Comment",
       "1 10 0 0 0 0 x\n2 20 0 0 0 0 x");
  EXPECT_EQ(idOf(FuLiNewGoldOf(5)), 1);
  EXPECT_EQ(idOf(FuLiNewGoldOf(20)), 2);
  fill(g_oTblZhuanPan, "zhuanpan.tbl", "ID PackageID Times TodayCZ Comment",
       "1 0 10 0 x\n2 0 20 0 x\n3 0 30 0 x");
  // The Times add up, so the stages end after 10, 30 and 60 spins: 59 is the last spin of stage 3,
  // and at 60 no stage is left.
  const struct {
    uint32_t spins;
    int stage;
  } wheel[] = {{0, 1}, {9, 1}, {10, 2}, {15, 2}, {59, 3}, {60, 0}};
  for (const auto& c : wheel) EXPECT_EQ(idOf(PrizeWheelAfter(c.spins)), c.stage) << c.spins;
  fill(g_oTblZLReward, "zlreward.tbl",
       "Month Level Exp OrdinaryReward FlyReward TrumpReward BuyLeveDiamondlCost Comment",
       "3 1 0 0 0 0 0 x\n0 2 0 0 0 0 0 x");
  EXPECT_EQ(PassLevelOf(3, 0), nullptr);
  EXPECT_EQ(PassLevelOf(3, 2)->Level, 2);
  EXPECT_EQ(PassLevelOf(3, 3), nullptr);
  EXPECT_EQ(PassLevelOf(4, 1), nullptr);
}

TEST_F(Lookups, UnitsAreFoundByTheirNumber) {
  fill(g_oTblYuanLi, "yuanli.tbl",
       "Part PartName PartIcon UnitId UnitName UnitIcon Trunk PreUnitId Star Quality ActiveItems YuanLi Prop "
       "Skill "
       "Comment",
       "1 a 0 2 b 0 0 0 0 0 0 0 0 0 x\n0 a 0 5 c 0 0 0 0 0 0 0 0 0 x");
  EXPECT_EQ(YuanLiUnitOf(1, 5)->UnitName, "c");
  // The second unit of part 1 has the number 5, so a position such as 1 finds nothing.
  EXPECT_EQ(YuanLiUnitOf(1, 1), nullptr);
  EXPECT_EQ(YuanLiUnitOf(2, 5), nullptr);
  fill(g_oTblYuanLiTrick, "yuanlitrick.tbl", "Part PartName TrickID TrickName Desc Comment",
       "1 a 3 b first x\n0 a 3 b second x\n2 a 4 b other x");
  // Two rows carry trick 3, and the first one counts.
  EXPECT_EQ(YuanLiTrickOf(1, 3)->Desc, "first");
  EXPECT_EQ(YuanLiTrickOf(1, 4), nullptr);
}

TEST_F(Lookups, DivineWeapons) {
  fill(g_oTblShenBingLevel, "shenbinglevel.tbl",
       "ID Level Result UpCostItem UpCostZhjy Effect EffectDesc Comment",
       "1 1 1 0 0 5 a x\n1 2 1 0 0 5 a x\n1 3 1 0 0 6 a x\n1 5 1 0 0 9 a x");
  // Level 2 has the same Effect as level 1, so the walk passes it and stops at level 3, where 5
  // becomes 6.
  EXPECT_EQ(NextShenBingEffect(1, 1)->Level, 3);
  EXPECT_EQ(NextShenBingEffect(1, 3), nullptr) << "the next level has no row";
  EXPECT_EQ(NextShenBingEffect(1, 4), nullptr);
  fill(g_oTblYuanShiCom, "yuanshicom.tbl", "ID Item SpecialItem FailProp FailCost Comment",
       "7 4;3 0 0 0 x\n5 4;3 0 0 0 x");
  // Both rows need item 4. Rows are held in the order of their keys, so 5 is met before 7 although
  // it stands later in the text.
  EXPECT_EQ(idOf(YuanShiComOf(4)), 5);
  EXPECT_EQ(YuanShiComOf(5), nullptr);
}

TEST_F(Lookups, SuppliesEndAtAnUnknownSystem) {
  fill(
      g_oTblSystem, "system.tbl",
      "SystemID Name OpenLevel OpenVIP OpenCond LevelUpShow Icon TipsStringID LevelUpStringID DailyShow Desc "
      "GuideStepID",
      "1 a 10 0 0 0 0 0 0 0 x 0\n2 a 20 0 0 0 0 0 0 0 x 0\n3 a 5 0 0 0 0 0 0 0 x 0\n9 a 1 0 0 0 0 0 0 0 x 0");
  fill(g_oTblRepo, "repo.tbl", "System Name Desc Max CostDiamod ShowOrder Comment",
       "1 a b 0 0 3 x\n2 a b 0 0 1 x\n3 a b 0 0 2 x\n4 a b 0 0 0 x\n9 a b 0 0 0 x");
  // At level 10, systems 1 and 3 are open and 2 is not. System 4 has no row, which ends the search
  // before 9, although that one is open too. The result is ordered by ShowOrder, so 3 comes before
  // 1.
  const auto shown = OpenSupplies(10);
  ASSERT_EQ(shown.size(), 2u);
  EXPECT_EQ(shown[0]->System, 3);
  EXPECT_EQ(shown[1]->System, 1);
}
