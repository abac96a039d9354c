#pragma once
#include "tables/records.h"
#include "tables/table.h"

struct CTblSignin : Table<CTblSignin, Pair<uint16_t, uint8_t>> {
  static constexpr tables::File file = "data/signin.tbl";
  struct CItem {
    COLUMN(uint16_t, Plan);
    COLUMN(uint8_t, Day);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    COLUMN(std::vector<tagSTblItemCount>, VIPReward);
    COLUMN(uint8_t, VIPLevel);
    COLUMN(std::vector<tagSTblItemCount>, HeapReward);
    COLUMN(uint32_t, GoldCost);
    COLUMN(std::string, Description);
  };
};
inline constinit CTblSignin g_oTblSignin;

struct CTblDailyVIP : Table<CTblDailyVIP, uint16_t> {
  static constexpr tables::File file = "data/dailyvip.tbl";
  struct CItem {
    COLUMN(uint16_t, Level);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    COLUMN(uint32_t, VIPExp);
    NOTE(Description);
  };
};
inline constinit CTblDailyVIP g_oTblDailyVIP;

// Gift packs whose price rises with the purchases made.
struct CTblFuLiGiftLimit : Table<CTblFuLiGiftLimit, uint16_t> {
  static constexpr tables::File file = "data/fuligiftlimit.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, Name);
    COLUMN(std::string, Desc);
    COLUMN(uint16_t, Icon);
    COLUMN(uint16_t, Limit);
    COLUMN(uint8_t, Type);
    COLUMN(std::vector<tagSTblFuLiGiftCost>, Cost);
    COLUMN(std::vector<tagSTblFuLiGiftCost>, Discount);
    COLUMN(std::vector<tagSTblFuLiGiftVIPLimit>, VIPLimit);
    COLUMN(tagSTblItemCount, Items);
    COLUMN(uint16_t, Level);
    COLUMN(uint8_t, ShowType);  // 1 gift list, 3 base building, 4 YuanLi store
    NOTE(Description);
  };
};
inline constinit CTblFuLiGiftLimit g_oTblFuLiGiftLimit;

struct CTblFuLiGiftVIP : Table<CTblFuLiGiftVIP, uint16_t> {
  static constexpr tables::File file = "data/fuligiftvip.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, Name);
    COLUMN(std::string, Desc);
    COLUMN(uint16_t, Icon);
    COLUMN(uint32_t, Cost);
    COLUMN(uint32_t, Price);
    COLUMN(uint8_t, Level);
    COLUMN(tagSTblItemCount, Items);
    NOTE(Description);
  };
};
inline constinit CTblFuLiGiftVIP g_oTblFuLiGiftVIP;

// By cycle and day, 1 to 7.
struct CTblFuLiSeven : Table<CTblFuLiSeven, Pair<uint8_t, uint8_t>> {
  static constexpr tables::File file = "data/fuliseven.tbl";
  struct CItem {
    COLUMN(uint8_t, Act);
    COLUMN(uint8_t, Day);
    COLUMN(std::vector<tagSTblItemCount>, All);
    COLUMN(std::vector<tagSTblFuLiSevenCZPackage>, CZ);
    COLUMN(std::vector<tagSTblItemCount>, BuyItem);
    COLUMN(uint32_t, Price);
    COLUMN(std::string, Name);
    COLUMN(std::vector<tagSTblFuLiSevenDare>, List);
    COLUMN(std::vector<std::string>, ConStr);
    NOTE(Description);
  };
};
inline constinit CTblFuLiSeven g_oTblFuLiSeven;

// Gifts for recharging; 99 is the one on top.
struct CTblFuLiCZ : Table<CTblFuLiCZ, uint8_t> {
  static constexpr tables::File file = "data/fulicz.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(std::string, Name);
    COLUMN(std::string, Desc);
    COLUMN(uint16_t, Icon);
    COLUMN(uint32_t, Cost);
    COLUMN(uint32_t, Price);
    COLUMN(std::vector<tagSTblItemCount>, Items);
    COLUMN(uint32_t, Condition);
    NOTE(Description);
  };
};
inline constinit CTblFuLiCZ g_oTblFuLiCZ;

// A wheel of prizes.
struct CTblXFile : Table<CTblXFile, uint8_t> {
  static constexpr tables::File file = "data/xfile.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint32_t, FileCost);
    COLUMN(std::vector<tagSTblItemProb>, Drop);
    COLUMN(tagSTblItemProb, Mystery);
    NOTE(Desc);
  };
};
inline constinit CTblXFile g_oTblXFile;

// By the wheel's progress.
struct CTblXFileReward : Table<CTblXFileReward, uint8_t> {
  static constexpr tables::File file = "data/xfilereward.tbl";
  struct CItem {
    COLUMN(uint8_t, Condition);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    NOTE(Desc);
  };
};
inline constinit CTblXFileReward g_oTblXFileReward;

struct CTblDaily : Table<CTblDaily, uint16_t> {
  static constexpr tables::File file = "data/daily.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint16_t, Name);
    COLUMN(uint16_t, Content);
    COLUMN(uint32_t, Var);
    COLUMN(uint16_t, Icon);
    COLUMN(uint16_t, StartTime);  // hour * 100 + minute, as EndTime; both 0: always
    COLUMN(uint16_t, EndTime);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    COLUMN(std::vector<tagSTblDailyLevelActive>, Active);
    COLUMN(uint8_t, Sort);
    COLUMN(uint16_t, Level);
    COLUMN(uint16_t, WindowID);
    NOTE(Description);
  };
};
inline constinit CTblDaily g_oTblDaily;
uint32_t ActivePointsOf(const CTblDaily::CItem& task, uint16_t level);  // the player's level

// Chests by the day's activity points.
struct CTblDailyActive : Table<CTblDailyActive, int32_t> {
  static constexpr tables::File file = "data/dailyactive.tbl";
  struct CItem {
    COLUMN(int32_t, Active);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    COLUMN(uint16_t, Level);
    NOTE(Description);
  };
};
inline constinit CTblDailyActive g_oTblDailyActive;

// Row n of a group is step n, from 0.
struct CTblAchieve : Table<CTblAchieve, Group<uint16_t>> {
  static constexpr tables::File file = "data/achieve.tbl";
  struct CItem {
    COLUMN(uint16_t, SID);
    COLUMN(uint16_t, ID);
    COLUMN(uint16_t, Icon);
    COLUMN(std::string, Name);
    COLUMN(uint32_t, Cond);
    COLUMN(uint32_t, Var);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    COLUMN(uint16_t, Level);
    COLUMN(uint8_t, System);
    NOTE(Description);
  };
};
inline constinit CTblAchieve g_oTblAchieve;

// By kind of goal.
struct CTblMainTask : Table<CTblMainTask, Group<uint8_t>> {
  static constexpr tables::File file = "data/maintask.tbl";
  struct CItem {
    COLUMN(uint8_t, Type);
    COLUMN(uint16_t, ID);
    COLUMN(uint32_t, Var);
    COLUMN(std::string, Name);
    COLUMN(uint16_t, Icon);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    COLUMN(uint16_t, WindowID);
    NOTE(Comment);
  };
};
inline constinit CTblMainTask g_oTblMainTask;

struct CTblMainTaskReward : Table<CTblMainTaskReward, uint8_t> {
  static constexpr tables::File file = "data/maintaskreward.tbl";
  struct CItem {
    COLUMN(uint8_t, Index);
    COLUMN(uint16_t, Progress);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    NOTE(Comment);
  };
};
inline constinit CTblMainTaskReward g_oTblMainTaskReward;

struct CTblNewTask : Table<CTblNewTask, uint16_t> {
  static constexpr tables::File file = "data/newtask.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint8_t, Type);
    COLUMN(uint32_t, Var);
    COLUMN(std::string, Name);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    COLUMN(uint16_t, WindowID);
    NOTE(Comment);
  };
};
inline constinit CTblNewTask g_oTblNewTask;

// Steps of a fund. The first row has its price.
struct CTblFund : Table<CTblFund, Group<uint8_t>> {
  static constexpr tables::File file = "data/fund.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(std::string, Name);
    COLUMN(uint32_t, BuyCond);
    COLUMN(uint32_t, Cost);
    COLUMN(uint8_t, GetType);  // 1 level, 2 combat power, 3 rank
    COLUMN(uint32_t, GetCond);
    COLUMN(uint32_t, Reward);
    COLUMN(std::string, Back);
    NOTE(Desc);
  };
};
inline constinit CTblFund g_oTblFund;

// By VIP level.
struct CTblVipBonus : Table<CTblVipBonus, uint8_t> {
  static constexpr tables::File file = "data/vipbonus.tbl";
  struct CItem {
    COLUMN(uint8_t, Vip);
    COLUMN(std::vector<tagSTblItemCount>, CZItem);
    COLUMN(std::vector<tagSTblItemCount>, BonusItem);
    NOTE(Comment);
  };
};
inline constinit CTblVipBonus g_oTblVipBonus;

// By VIP level; level 0 has none.
struct CTblFeedBack : Table<CTblFeedBack, Group<uint8_t>> {
  static constexpr tables::File file = "data/feedback.tbl";
  struct CItem {
    COLUMN(uint8_t, VIP);
    COLUMN(uint8_t, ID);
    COLUMN(uint32_t, CZ);
    COLUMN(uint16_t, PackageID);
    COLUMN(uint16_t, Prob);
    COLUMN(uint32_t, Value);
    COLUMN(std::string, Rate);
    COLUMN(uint32_t, Time);
    NOTE(Comment);
  };
};
inline constinit CTblFeedBack g_oTblFeedBack;

struct CTblFuLiMillion : Table<CTblFuLiMillion, uint16_t> {
  static constexpr tables::File file = "data/fulimillion.tbl";
  struct CItem {
    COLUMN(uint16_t, RewardID);
    COLUMN(uint8_t, Type);
    COLUMN(uint16_t, Dariy);
    COLUMN(uint8_t, Vip);
    COLUMN(std::vector<tagSTblItemCount>, Item);
    COLUMN(std::vector<tagSTblItemCount>, VIPItem);
    NOTE(Comment);
  };
};
inline constinit CTblFuLiMillion g_oTblFuLiMillion;

// Stages of the prize wheel, from 1 without gaps.
struct CTblZhuanPan : Table<CTblZhuanPan, uint8_t> {
  static constexpr tables::File file = "data/zhuanpan.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint16_t, PackageID);
    COLUMN(uint16_t, Times);
    COLUMN(int32_t, TodayCZ);
    NOTE(Comment);
  };
};
inline constinit CTblZhuanPan g_oTblZhuanPan;
const CTblZhuanPan::CItem* PrizeWheelAfter(uint32_t spins);  // null: no spin is left

// Chests by all spins made.
struct CTblZhuanPanLeJi : Table<CTblZhuanPanLeJi, uint8_t> {
  static constexpr tables::File file = "data/zhuanpanleji.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint16_t, LeJiTimes);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    NOTE(Comment);
  };
};
inline constinit CTblZhuanPanLeJi g_oTblZhuanPanLeJi;

// By day, from 1.
struct CTblAMSMonthFund : Table<CTblAMSMonthFund, uint8_t> {
  static constexpr tables::File file = "data/amsmonthfund.tbl";
  struct CItem {
    COLUMN(uint8_t, Day);
    COLUMN(uint8_t, VIP);
    NOTE(Comment);
  };
};
inline constinit CTblAMSMonthFund g_oTblAMSMonthFund;

// Treasures for time spent online, from 1 without gaps.
struct CTblTimeOnline : Table<CTblTimeOnline, uint8_t> {
  static constexpr tables::File file = "data/timeonline.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint32_t, OnlineTime);  // minutes after the one before
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    NOTE(Comment);
  };
};
inline constinit CTblTimeOnline g_oTblTimeOnline;

struct CTblFuLiForever : Table<CTblFuLiForever, uint8_t> {
  static constexpr tables::File file = "data/fuliforever.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(std::string, Name);
    COLUMN(std::string, Desc);
    COLUMN(uint8_t, VIP);
    COLUMN(uint16_t, RechargeID);
    COLUMN(uint32_t, Diamond);
    NOTE(Comment);
  };
};
inline constinit CTblFuLiForever g_oTblFuLiForever;

// By track and plan.
struct CTblFuLiNew : Table<CTblFuLiNew, Pair<uint8_t, uint8_t>> {
  static constexpr tables::File file = "data/fulinew.tbl";
  struct CItem {
    COLUMN(uint8_t, Type);
    COLUMN(uint8_t, Plan);
    COLUMN(std::string, Desc);
    COLUMN(std::string, OutputDesc);
    COLUMN(std::vector<tagSTblItemOutput>, Output);
    NOTE(Comment);
  };
};
inline constinit CTblFuLiNew g_oTblFuLiNew;

// By the player's level, from 1 without gaps.
struct CTblFuLiNewGold : Table<CTblFuLiNewGold, uint8_t> {
  static constexpr tables::File file = "data/fulinewgold.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint16_t, Level);
    COLUMN(uint16_t, EquipLevel);
    COLUMN(int32_t, Val);
    COLUMN(uint16_t, PackageID);
    COLUMN(int32_t, Show);
    NOTE(Comment);
  };
};
inline constinit CTblFuLiNewGold g_oTblFuLiNewGold;
const CTblFuLiNewGold::CItem* FuLiNewGoldOf(uint16_t level);  // the first row for all below

struct CTblFuLiNewGoldRcg : Table<CTblFuLiNewGoldRcg, uint8_t> {
  static constexpr tables::File file = "data/fulinewgoldrcg.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(int32_t, Gold);
    COLUMN(uint16_t, Level);
    COLUMN(uint16_t, RcgID);
    NOTE(Comment);
  };
};
inline constinit CTblFuLiNewGoldRcg g_oTblFuLiNewGoldRcg;

struct CTblFuLiNewTypeNew : Table<CTblFuLiNewTypeNew, uint8_t> {
  static constexpr tables::File file = "data/fulinewtypenew.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint8_t, Type);
    COLUMN(int32_t, CZ);
    COLUMN(std::vector<tagSTblIDProb>, DropProb);
    NOTE(Comment);
  };
};
inline constinit CTblFuLiNewTypeNew g_oTblFuLiNewTypeNew;

struct CTblFuLiNewTypeNewRcg : Table<CTblFuLiNewTypeNewRcg, uint16_t> {
  static constexpr tables::File file = "data/fulinewtypenewrcg.tbl";
  struct CItem {
    COLUMN(uint16_t, PackageID);
    COLUMN(std::string, Name);
    COLUMN(uint16_t, RcgID);
    COLUMN(uint16_t, Multiple);
    NOTE(Comment);
  };
};
inline constinit CTblFuLiNewTypeNewRcg g_oTblFuLiNewTypeNewRcg;

struct CTblFuLiNewType : Table<CTblFuLiNewType, uint8_t> {
  static constexpr tables::File file = "data/fulinewtype.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint8_t, Type);
    COLUMN(int32_t, CZ);
    COLUMN(int32_t, Val);
    COLUMN(std::vector<tagSTblIDProb>, RcgProb);
    NOTE(Comment);
  };
};
inline constinit CTblFuLiNewType g_oTblFuLiNewType;

struct CTblFuLiNewTypeRcg : Table<CTblFuLiNewTypeRcg, uint8_t> {
  static constexpr tables::File file = "data/fulinewtypercg.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint8_t, Type);
    COLUMN(uint16_t, Level);
    COLUMN(uint16_t, RcgID);
    COLUMN(uint16_t, PackageID);
    COLUMN(std::string, Name);
    COLUMN(uint16_t, Multiple);
    NOTE(Comment);
  };
};
inline constinit CTblFuLiNewTypeRcg g_oTblFuLiNewTypeRcg;

// The battle pass by month: row n of a group is level n, from 1.
struct CTblZLReward : Table<CTblZLReward, Group<uint8_t>> {
  static constexpr tables::File file = "data/zlreward.tbl";
  struct CItem {
    COLUMN(uint8_t, Month);
    COLUMN(uint16_t, Level);
    COLUMN(int32_t, Exp);
    COLUMN(std::vector<tagSTblItemCount>, OrdinaryReward);
    COLUMN(std::vector<tagSTblItemCount>, FlyReward);
    COLUMN(std::vector<tagSTblItemCount>, TrumpReward);
    COLUMN(int32_t, BuyLeveDiamondlCost);
    NOTE(Comment);
  };
};
inline constinit CTblZLReward g_oTblZLReward;
const CTblZLReward::CItem* PassLevelOf(uint8_t month, uint16_t level);

// Tasks of the battle pass.
struct CTblZLTask : Table<CTblZLTask, uint16_t> {
  static constexpr tables::File file = "data/zltask.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, Name);
    COLUMN(int32_t, Var);
    COLUMN(uint16_t, Exp);
    COLUMN(uint8_t, Time);
    COLUMN(uint16_t, WindowID);
    NOTE(Comment);
  };
};
inline constinit CTblZLTask g_oTblZLTask;
