/*
 * Lays out the exploration tables: patrol tasks and extra patrol purchases, the areas of the
 * galaxy with their gem draws and chests, and the cells, quiz and rewards of the flying chess
 * game. Each table pairs a file path with a row type and has one global object through which the
 * game reads it. The key type given to Table matches the type of the row's first column, so the
 * two must change together.
 */
#pragma once
#include "tables/records.h"
#include "tables/table.h"

struct CTblPatrolTask : Table<CTblPatrolTask, uint16_t> {
  static constexpr tables::File file = "data/patroltask.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint8_t, Star);
    COLUMN(std::string, Name);
    // Held in 16 bits, so 65535 minutes is the longest time a row can state.
    COLUMN(uint16_t, Time);  // minutes
    COLUMN(uint16_t, Exp);
    COLUMN(uint16_t, Prob);
    COLUMN(std::vector<tagSTblItemCount>, Award);
    // The only list in the row with the element type that PatrolFragmentsOf returns. A quality
    // without an entry is normal, so callers must be ready for null.
    COLUMN(std::vector<tagSTblPieceCount>, MoreFragment);
    COLUMN(uint32_t, ThreeBonus);
    COLUMN(std::vector<uint16_t>, ExtraPiece);
    // Takes a column although it declares no type. Counts of columns include it: CTblSender has
    // three COLUMN lines and one NOTE, and frameTables() enters it with 4.
    NOTE(Comment);
  };
};
// One object for the whole program, as the variable is inline. Being constinit, it exists before
// any start-up code runs, but it cannot have rows from the file by then.
inline constinit CTblPatrolTask g_oTblPatrolTask;
// Fragments for a plane of this quality; null: none.
const tagSTblPieceCount* PatrolFragmentsOf(const CTblPatrolTask::CItem& task, uint16_t quality);

// By the purchases already made.
struct CTblPatrolMemberSp : Table<CTblPatrolMemberSp, uint16_t> {
  static constexpr tables::File file = "data/patrolmembersp.tbl";
  struct CItem {
    // Counts the purchases behind the player, not the one about to be made. CTblExploreGemCost
    // counts the other way, with row 1 for the first draw.
    COLUMN(uint16_t, Times);
    COLUMN(uint16_t, GetSp);
    COLUMN(uint32_t, DiamondCost);
    NOTE(Comment);
  };
};
inline constinit CTblPatrolMemberSp g_oTblPatrolMemberSp;
// Pass 0 for the first purchase. If the last row were for 10, then 10, 11 and 500 would all get
// that row's price.
const CTblPatrolMemberSp::CItem* PatrolSpPrice(uint32_t made);  // past the last row it stays as it is

// Areas of the galaxy, without gaps.
struct CTblExplore : Table<CTblExplore, uint8_t> {
  static constexpr tables::File file = "data/explore.tbl";
  struct CItem {
    // A new area has to take the next number, because the areas run without gaps.
    COLUMN(uint8_t, AreaID);
    COLUMN(std::string, Name);
    COLUMN(uint16_t, CampaignID);
    COLUMN(uint16_t, RewardProgress);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    COLUMN(uint16_t, GoldExpProb);
    COLUMN(uint16_t, Exp);
    COLUMN(uint16_t, Gold);
    COLUMN(uint16_t, Prob2);
    COLUMN(uint16_t, Prob4);
    COLUMN(uint16_t, Prob8);
    COLUMN(uint16_t, PackageID);
    COLUMN(uint16_t, GemProb);
    COLUMN(uint16_t, GemPackageID);
    COLUMN(uint16_t, GemTime);
    NOTE(Comment);
  };
};
inline constinit CTblExplore g_oTblExplore;

// Row 1 is the first draw.
struct CTblExploreGemCost : Table<CTblExploreGemCost, uint16_t> {
  static constexpr tables::File file = "data/exploregemcost.tbl";
  struct CItem {
    COLUMN(uint16_t, Times);
    COLUMN(int32_t, Diamond);  // below 1: free
    NOTE(Comment);
  };
};
inline constinit CTblExploreGemCost g_oTblExploreGemCost;
uint16_t FreeGemDraws();

// Two ways to open each of three chests.
struct CTblExploreTreasure : Table<CTblExploreTreasure, uint8_t> {
  static constexpr tables::File file = "data/exploretreasure.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(std::vector<tagSTblItemCount>, CostItems);
    COLUMN(uint16_t, PackageID);
    NOTE(Comment);
  };
};
inline constinit CTblExploreTreasure g_oTblExploreTreasure;

// Cells with an event.
struct CTblFlyingChess : Table<CTblFlyingChess, uint16_t> {
  static constexpr tables::File file = "data/flyingchess.tbl";
  struct CItem {
    // A cell without an event has no row, so a lookup that finds nothing is an ordinary result
    // here.
    COLUMN(uint16_t, ID);
    COLUMN(uint8_t, ChestType);
    COLUMN(uint8_t, EventType);  // 1 battle, 2 quiz, 3 chests, 4 lottery
    COLUMN(uint32_t, Integration);
    COLUMN(uint32_t, Honor);
    COLUMN(uint16_t, SuccessRate);
    // Has the same type as the key of CTblFlyingChessPaper.
    COLUMN(uint16_t, PaperID);
    COLUMN(uint16_t, RefreshID);
    COLUMN(uint16_t, DropPackage);
    COLUMN(std::vector<tagSTblItemCount>, RewardDisplay);
    NOTE(Comment);
  };
};
inline constinit CTblFlyingChess g_oTblFlyingChess;

// Questions of the quiz.
struct CTblFlyingChessPaper : Table<CTblFlyingChessPaper, uint16_t> {
  static constexpr tables::File file = "data/flyingchesspaper.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, Question);
    COLUMN(std::string, OptionA);
    COLUMN(std::string, OptionB);
    COLUMN(std::string, OptionC);
    COLUMN(std::string, OptionD);
    // A number that stands for one of the four options, so moving their texts between columns
    // changes which one is right.
    COLUMN(uint8_t, Answer);
    NOTE(Comment);
  };
};
inline constinit CTblFlyingChessPaper g_oTblFlyingChessPaper;

struct CTblFlyingChessRankReward : Table<CTblFlyingChessRankReward, uint16_t> {
  static constexpr tables::File file = "data/flyingchessrankreward.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    // With both ends included, as the range functions in picks.h do it, a row for a single rank
    // has the same number in MinRank and MaxRank.
    COLUMN(uint32_t, MinRank);
    COLUMN(uint32_t, MaxRank);
    COLUMN(std::vector<tagSTblItemCount>, DayReward);
    NOTE(Comment);
  };
};
inline constinit CTblFlyingChessRankReward g_oTblFlyingChessRankReward;

struct CTblFlyingChessIntegrationReward : Table<CTblFlyingChessIntegrationReward, uint8_t> {
  static constexpr tables::File file = "data/flyingchessintegrationreward.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint16_t, Icon);
    COLUMN(std::string, Title);
    COLUMN(uint32_t, Condition);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    NOTE(Desc);
  };
};
inline constinit CTblFlyingChessIntegrationReward g_oTblFlyingChessIntegrationReward;
