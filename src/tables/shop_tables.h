/*
 * Describes the records of the shop tables, one struct each, and declares the lookups built on
 * them. Each struct names its file, its key form and its columns, and a global object beside it
 * gives access to the loaded rows. The key column, or both of a Pair, stands first in CItem, since
 * the loader takes keys from the first columns. A plain key or a Pair may occur once; under a
 * Group several rows share one key, and a key of 0 continues the group above. Loaded rows are in
 * ascending order of key, whatever their order in the file.
 */
#pragma once
#include "tables/records.h"
#include "tables/table.h"

struct CTblRecharge : Table<CTblRecharge, uint16_t> {
  static constexpr tables::File file = "data/recharge.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint8_t, Type);
    COLUMN(std::string, Title);
    COLUMN(std::string, Tip);
    COLUMN(uint8_t, Label);
    COLUMN(uint32_t, Diamond);
    COLUMN(uint32_t, FirstDiamond);
    COLUMN(uint32_t, GiftDiamond);
    COLUMN(uint32_t, DayCount);
    COLUMN(double, MoneyCost);
    COLUMN(uint32_t, VipExp);
    COLUMN(uint32_t, Effect);
    COLUMN(uint16_t, IconID);
    // Counts as a column too: 13 COLUMN lines and this one make the 14 that shopTables lists for
    // this table.
    NOTE(Desc);
  };
};
inline constinit CTblRecharge g_oTblRecharge;

// Rebate lines: row n of a group is step n, from 0.
struct CTblHuiKui : Table<CTblHuiKui, Group<uint8_t>> {
  static constexpr tables::File file = "data/huikui.tbl";
  struct CItem {
    // Cells 4, 0, 0 form group 4 with steps 0, 1 and 2. The loader copies the 4 into the later two
    // rows, so each can name its group.
    COLUMN(uint8_t, HuiKuiID);
    COLUMN(uint32_t, Target);
    COLUMN(uint8_t, ReplaceType);
    COLUMN(std::string, Title);
    COLUMN(std::vector<tagSTblItemCount>, RewardItem);
    COLUMN(uint16_t, IconID);
    COLUMN(uint8_t, ProgressType);
    NOTE(Desc);
  };
};
inline constinit CTblHuiKui g_oTblHuiKui;

// One row for each VIP level that the file lists. HighestVip takes the last one, which relies on
// the ascending order of the keys.
struct CTblVipRight : Table<CTblVipRight, uint8_t> {
  static constexpr tables::File file = "data/vipright.tbl";
  struct CItem {
    COLUMN(uint8_t, Vip);
    COLUMN(uint32_t, Recharge);
    COLUMN(std::vector<tagSTblItemCount>, Item);
    COLUMN(uint32_t, EndlessPowerPointInterval);
    COLUMN(uint8_t, EndlessBuyPowerPoint);
    COLUMN(uint16_t, ArenaFreeChallengeCount);
    COLUMN(uint16_t, ArenaChallengeCountLimit);
    COLUMN(uint16_t, BagSize);
    COLUMN(uint8_t, BossTowerReset);
    COLUMN(uint8_t, HeroSpBuy);
    COLUMN(uint16_t, HeroSpMax);
    COLUMN(uint16_t, ComposeBuyTimes);
    COLUMN(uint8_t, GuildBossBuyCount);
    COLUMN(uint8_t, DarkDraw);
    COLUMN(uint8_t, HeroPosition);
    COLUMN(uint8_t, PatrolBuy);
    COLUMN(uint16_t, ExploreNaiLiMax);
    COLUMN(uint16_t, BuildQueue);
    COLUMN(uint16_t, BuildProductUp);
    COLUMN(uint16_t, BuildEquipTimes);
    COLUMN(uint8_t, FlyingChessStep);
    COLUMN(uint16_t, FullBossDiamondQHTimes);
    COLUMN(uint16_t, FullBossAttackReward);
    COLUMN(uint16_t, MemberEquipRefineCrit);
    COLUMN(uint8_t, YuanLiTowerReset);
    COLUMN(std::vector<std::string>, Right);
    NOTE(Desc);
  };
};
inline constinit CTblVipRight g_oTblVipRight;
// Gives 0 for an empty table as well as for one that ends at level 0.
uint8_t HighestVip();

// By type of store.
struct CTblStoreLevel : Table<CTblStoreLevel, Group<uint8_t>> {
  static constexpr tables::File file = "data/storelevel.tbl";
  struct CItem {
    COLUMN(uint8_t, Type);
    COLUMN(uint16_t, MinLevel);
    COLUMN(uint16_t, MaxLevel);
    COLUMN(uint16_t, PackageID);
    // The kind to pass to RefreshPrice and RefreshSteps. StoreRefreshType also gives 0 when it
    // finds no row for the store and level, so 0 can't serve as a kind here.
    COLUMN(uint16_t, RefreshType);
    COLUMN(std::string, Description);
  };
};
inline constinit CTblStoreLevel g_oTblStoreLevel;
uint16_t StoreRefreshType(uint8_t store, uint16_t level);  // first key of the refresh prices; 0: no price

// Type fills the upper half of the key and ItemID the lower: 2 and 5 give 2 * 2^32 + 5 =
// 8589934597. An item may thus stand under several types, but once in each.
struct CTblStoreCost : Table<CTblStoreCost, Pair<uint8_t, uint16_t>> {
  static constexpr tables::File file = "data/storecost.tbl";
  struct CItem {
    COLUMN(uint8_t, Type);
    COLUMN(uint16_t, ItemID);
    COLUMN(tagSTblStoreCost, Cost);
    COLUMN(std::string, Description);
  };
};
inline constinit CTblStoreCost g_oTblStoreCost;

struct CTblStore : Table<CTblStore, Pair<uint8_t, uint16_t>> {
  static constexpr tables::File file = "data/store.tbl";
  struct CItem {
    COLUMN(uint8_t, Type);
    COLUMN(uint16_t, Index);
    COLUMN(tagSTblItemCount, Item);
    COLUMN(std::vector<tagSTblItemCount>, Cost);
    COLUMN(std::string, Desc);
    NOTE(Comment);
  };
};
inline constinit CTblStore g_oTblStore;

// By purchase number.
struct CTblVIPStore : Table<CTblVIPStore, Group<uint8_t>> {
  static constexpr tables::File file = "data/vipstore.tbl";
  struct CItem {
    // Several rows may belong to one purchase, told apart by the columns below. As a group's key
    // it can't be 0, because that continues the row above.
    COLUMN(uint8_t, BuyTimes);
    COLUMN(uint16_t, MinLevel);
    COLUMN(uint16_t, MaxLevel);
    COLUMN(uint16_t, PackageID);
    COLUMN(uint8_t, VIPLevel);
    COLUMN(uint32_t, Cost);
    COLUMN(uint32_t, Price);
    COLUMN(uint32_t, Rebate);
    NOTE(Desc);
  };
};
inline constinit CTblVIPStore g_oTblVIPStore;

// By purchase number.
struct CTblMiBaoStore : Table<CTblMiBaoStore, Group<uint8_t>> {
  static constexpr tables::File file = "data/mibaostore.tbl";
  struct CItem {
    COLUMN(uint8_t, BuyTimes);
    COLUMN(uint16_t, MinLevel);
    COLUMN(uint16_t, MaxLevel);
    COLUMN(uint16_t, PackageID);
    COLUMN(uint32_t, Cost);
    COLUMN(uint32_t, Price);
    COLUMN(uint32_t, Rebate);
    NOTE(Desc);
  };
};
inline constinit CTblMiBaoStore g_oTblMiBaoStore;

// Draws of gold that a VIP level may make.
struct CTblTreasureGoldVIP : Table<CTblTreasureGoldVIP, uint8_t> {
  static constexpr tables::File file = "data/treasuregoldvip.tbl";
  struct CItem {
    COLUMN(uint8_t, VIPLevel);
    COLUMN(uint16_t, Times);
    COLUMN(std::string, Description);
  };
};
inline constinit CTblTreasureGoldVIP g_oTblTreasureGoldVIP;

// Row 1 is the first draw of the day.
struct CTblTreasureGold : Table<CTblTreasureGold, uint16_t> {
  static constexpr tables::File file = "data/treasuregold.tbl";
  struct CItem {
    // With n draws made today, the next one's row is n + 1: after 4 draws it is row 5.
    COLUMN(uint16_t, Times);
    COLUMN(uint32_t, Diamond);
    COLUMN(uint16_t, PackageID);
    COLUMN(std::string, Tip);
    COLUMN(std::vector<tagSTblTreasureCritProb>, CritProb);
    COLUMN(uint32_t, LuckyPoint);
    COLUMN(std::string, Description);
  };
};
inline constinit CTblTreasureGold g_oTblTreasureGold;

// By kind of draw.
struct CTblTreasure : Table<CTblTreasure, uint8_t> {
  static constexpr tables::File file = "data/treasure.tbl";
  struct CItem {
    COLUMN(uint8_t, Type);
    COLUMN(uint8_t, CostType);
    COLUMN(uint32_t, Cost);
    COLUMN(std::vector<tagSTblItemCount>, CostItem);
    COLUMN(uint16_t, Icon);
    COLUMN(uint32_t, FirstCount);
    COLUMN(uint16_t, FirstPackageID);
    COLUMN(std::vector<uint16_t>, PackageID);
    COLUMN(std::string, Description);
  };
};
inline constinit CTblTreasure g_oTblTreasure;

// Row 2 is the single draw, row 3 the draw of ten.
struct CTblLotteryCost : Table<CTblLotteryCost, uint8_t> {
  static constexpr tables::File file = "data/lotterycost.tbl";
  struct CItem {
    COLUMN(uint8_t, Cg);
    COLUMN(uint8_t, Type);  // 2 diamonds, else gold
    COLUMN(uint32_t, Cost);
    COLUMN(tagSTblItemCount, Item);
    COLUMN(std::string, Description);
  };
};
inline constinit CTblLotteryCost g_oTblLotteryCost;

// One row holds a whole class: its packages are a list in a single cell, not rows of a group.
struct CTblLottery : Table<CTblLottery, uint8_t> {
  static constexpr tables::File file = "data/lottery.tbl";
  struct CItem {
    COLUMN(uint8_t, ClassID);
    COLUMN(std::vector<tagSTblLotteryPackage>, PackageClass);
    COLUMN(uint16_t, DropWeight);
    NOTE(Comment);
  };
};
inline constinit CTblLottery g_oTblLottery;

// Energies by VIP level.
struct CTblSpVip : Table<CTblSpVip, uint8_t> {
  static constexpr tables::File file = "data/spvip.tbl";
  struct CItem {
    COLUMN(uint8_t, Vip);
    COLUMN(uint8_t, BuySpTimes);
    COLUMN(uint16_t, SpLimit);
    COLUMN(uint16_t, SpGetBack);
    COLUMN(uint8_t, NebulaEnergyBuyTimes);
    COLUMN(uint16_t, NebulaEnergyLimit);
    NOTE(Desc);
  };
};
inline constinit CTblSpVip g_oTblSpVip;

// By the player's current stamina.
struct CTblSpGetBack : Table<CTblSpGetBack, uint16_t> {
  static constexpr tables::File file = "data/spgetback.tbl";
  struct CItem {
    // The key, so each amount of stamina has at most one row, with the terms for gold and for
    // diamonds side by side.
    COLUMN(uint16_t, Sp);
    COLUMN(uint16_t, GoldGet);
    COLUMN(uint32_t, GoldCost);
    COLUMN(uint16_t, DiamondGet);
    COLUMN(uint32_t, DiamondCost);
    NOTE(Desc);
  };
};
inline constinit CTblSpGetBack g_oTblSpGetBack;

// Purchases of energies and dice: row 1 is the first.
struct CTblSpBuy : Table<CTblSpBuy, uint8_t> {
  static constexpr tables::File file = "data/spbuy.tbl";
  struct CItem {
    // SpBuyTotal counts rows with Times above the purchases made, so a row 0 would never add to a
    // total. The key's type ends the table at purchase 255.
    COLUMN(uint8_t, Times);
    COLUMN(uint16_t, GetSp);
    // This and the other three diamond prices share the type uint32_t, because SpBuyTotal takes a
    // pointer to whichever member is wanted. Purchases past the last row add nothing, so the total
    // alone doesn't tell whether each purchase has a row.
    COLUMN(uint32_t, DiamondCost);
    COLUMN(uint16_t, GetNebulaEnergy);
    COLUMN(uint32_t, EnergyDiamondCost);
    COLUMN(uint16_t, GetDice);
    COLUMN(uint32_t, BuyDiceDiamondCost);
    COLUMN(uint16_t, GetRemoteDice);
    COLUMN(uint32_t, BuyRemoteDiceDiamondCost);
    NOTE(Desc);
  };
};
inline constinit CTblSpBuy g_oTblSpBuy;
// What several purchases cost together, after those made: SpBuyTotal(&CTblSpBuy::CItem::DiamondCost, 2, 3).
int64_t SpBuyTotal(uint32_t CTblSpBuy::CItem::*price, uint32_t made, uint32_t count);

// Gift packs for purple diamonds.
struct CTblZiZuanGiftLimit : Table<CTblZiZuanGiftLimit, uint16_t> {
  // The file is named unlike the table, so search for this path rather than for the struct's name.
  static constexpr tables::File file = "data/reddiamondlimit.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, Name);
    COLUMN(std::string, Desc);
    COLUMN(uint16_t, Icon);
    COLUMN(uint16_t, Limit);
    COLUMN(uint8_t, Type);
    COLUMN(std::vector<tagSTblFuLiGiftCost>, Cost);
    COLUMN(std::vector<tagSTblFuLiGiftVIPLimit>, VIPLimit);
    COLUMN(tagSTblItemCount, Items);
    COLUMN(uint16_t, Level);
    COLUMN(uint8_t, ShowType);
    NOTE(Description);
  };
};
inline constinit CTblZiZuanGiftLimit g_oTblZiZuanGiftLimit;

struct CTblNuclearStore : Table<CTblNuclearStore, uint16_t> {
  static constexpr tables::File file = "data/nuclearstore.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(tagSTblItemCount, Item);
    COLUMN(std::string, Name);
    COLUMN(std::string, Desc);
    COLUMN(uint32_t, Cond);
    COLUMN(uint8_t, CostType);  // 1 gold, 2 diamonds, 3 purple diamonds
    COLUMN(uint32_t, Cost);
    NOTE(Description);
  };
};
inline constinit CTblNuclearStore g_oTblNuclearStore;

// By floor of the boss tower.
struct CTblTowerFloorStore : Table<CTblTowerFloorStore, uint16_t> {
  static constexpr tables::File file = "data/towerfloorstore.tbl";
  struct CItem {
    COLUMN(uint16_t, CondFloor);
    COLUMN(std::vector<uint16_t>, DropPackages);
    COLUMN(uint8_t, CostType);  // 1 gold, 2 diamonds, 3 purple diamonds
    COLUMN(uint32_t, Cost);
    COLUMN(uint32_t, AddCost);
    NOTE(Description);
  };
};
inline constinit CTblTowerFloorStore g_oTblTowerFloorStore;

// By tab.
struct CTblRankStore : Table<CTblRankStore, Group<uint16_t>> {
  static constexpr tables::File file = "data/rankstore.tbl";
  struct CItem {
    // The tab, and the key that its rows share. The loader keeps 16 bits of a group's key, so a
    // wider type here would lose the rest.
    COLUMN(uint16_t, StoreID);
    // Not part of the key: the loader accepts the same ID twice in a tab.
    COLUMN(uint16_t, ID);
    COLUMN(std::vector<tagSTblItemCount>, Goods);
    COLUMN(std::vector<tagSTblItemCount>, Price);
    COLUMN(uint16_t, LevelLimit);
    COLUMN(uint16_t, NeedRank);
    COLUMN(std::vector<tagSTblVIPLimit>, PurchaseNum);
    NOTE(Comment);
  };
};
inline constinit CTblRankStore g_oTblRankStore;

struct CTblStoreDevil : Table<CTblStoreDevil, uint16_t> {
  static constexpr tables::File file = "data/storedevil.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    // Not a key, unlike the tab in CTblRankStore: the goods of one tab are found by going through
    // the rows.
    COLUMN(uint8_t, Tab);
    COLUMN(std::vector<tagSTblItemCount>, Item);
    COLUMN(uint8_t, Price_Type);
    COLUMN(uint32_t, Price);
    COLUMN(uint32_t, Price_DisCount);
    COLUMN(uint16_t, BossTowerLimit);
    COLUMN(uint8_t, BuyLimit);
    NOTE(Comment);
  };
};
inline constinit CTblStoreDevil g_oTblStoreDevil;

// Prices of all that can be bought or refreshed again and again, by kind and step, most from 0.
struct CTblRefresh : Table<CTblRefresh, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/refresh.tbl";
  struct CItem {
    COLUMN(uint16_t, Type);
    // The step. With steps 0, 1 and 3, RefreshPrice gives row 1 for step 2 and row 3 for step 5,
    // while RefreshSteps counts 2 from 0, 1 from 3 and none from 2. A kind that starts at 1 has no
    // price at step 0 and needs first = 1 for its steps to be counted.
    COLUMN(uint16_t, Times);
    COLUMN(std::vector<tagSTblItemCount>, Cost1);
    COLUMN(std::vector<tagSTblItemCount>, Cost2);
    NOTE(Comment);
  };
};
inline constinit CTblRefresh g_oTblRefresh;
// Past a missing step the one before it holds. Null: no price, so nothing to buy.
const CTblRefresh::CItem* RefreshPrice(uint16_t kind, uint16_t step);
// Steps in a row from the first on, up to a gap.
uint32_t RefreshSteps(uint16_t kind, uint16_t first = 0);

// Row 1 is the first reset.
struct CTblBossTowerReset : Table<CTblBossTowerReset, uint16_t> {
  static constexpr tables::File file = "data/bosstowerreset.tbl";
  struct CItem {
    // Counted from 1, unlike most kinds in CTblRefresh: after 2 resets the next price is in row 3.
    COLUMN(uint16_t, Times);
    COLUMN(uint32_t, Price);
    NOTE(Comment);
  };
};
inline constinit CTblBossTowerReset g_oTblBossTowerReset;

// Chests by draws of gold.
struct CTblTreasureGoldReward : Table<CTblTreasureGoldReward, uint8_t> {
  static constexpr tables::File file = "data/treasuregoldreward.tbl";
  struct CItem {
    COLUMN(uint8_t, Times);
    COLUMN(tagSTblItemCount, Item);
    NOTE(Comment);
  };
};
inline constinit CTblTreasureGoldReward g_oTblTreasureGoldReward;

// Supplies, by the system that they belong to.
struct CTblRepo : Table<CTblRepo, uint16_t> {
  static constexpr tables::File file = "data/repo.tbl";
  struct CItem {
    // Both the key here and the key into g_oTblSystem, whose OpenLevel OpenSupplies compares with
    // the player's level. A system can have just one supply.
    COLUMN(uint16_t, System);
    COLUMN(std::string, Name);
    COLUMN(std::string, Desc);
    COLUMN(uint32_t, Max);
    COLUMN(uint32_t, CostDiamod);
    // Needn't be unique: supplies with the same value stay in ascending order of System, because
    // OpenSupplies sorts stably. The pointers it returns lead into this table's rows, so they
    // mustn't outlive them.
    COLUMN(uint16_t, ShowOrder);
    NOTE(Comment);
  };
};
inline constinit CTblRepo g_oTblRepo;
// What a player of this level sees, in the order of the list.
std::vector<const CTblRepo::CItem*> OpenSupplies(uint16_t level);
