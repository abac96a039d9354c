/*
 * Lays out the tables for items: what an item is, what it is made from, and what drops. A drop
 * package lists groups with their chances, and its type tells which table those groups belong to.
 * A drop group is several rows under one id, one candidate each, whereas the items, recipes and
 * packages have one row per id.
 */
#pragma once
#include "tables/records.h"
#include "tables/table.h"

struct CTblItem : Table<CTblItem, uint16_t> {
  static constexpr tables::File file = "data/item.tbl";
  struct CItem {
    COLUMN(uint16_t, ItemID);
    COLUMN(std::string, Name);
    // Has the type of the key of CTblItemType, where the names for a kind of item are kept.
    COLUMN(uint8_t, Type);
    COLUMN(uint16_t, Quality);
    COLUMN(uint8_t, Color);
    COLUMN(uint8_t, Bound);
    COLUMN(uint8_t, EquipType);
    COLUMN(uint16_t, Level);
    COLUMN(uint16_t, LevelReq);
    COLUMN(uint16_t, Overlap);
    COLUMN(uint16_t, OwnLimit);
    COLUMN(uint8_t, LifeType);
    COLUMN(int32_t, Life);
    COLUMN(int32_t, Result);
    COLUMN(std::string, UseEffect);
    COLUMN(std::string, Audio);
    COLUMN(uint8_t, SellType);
    COLUMN(int32_t, SellPrice);
    // A double, so unlike SellPrice it can hold a fraction.
    COLUMN(double, UnitPrice);
    COLUMN(uint16_t, Icon);
    COLUMN(std::vector<uint16_t>, Output);
    COLUMN(std::vector<tagSTblItemOutput>, ItemOutput);
    COLUMN(std::string, ItemDesc);
  };
};
inline constinit CTblItem g_oTblItem;

struct CTblItemType : Table<CTblItemType, uint8_t> {
  static constexpr tables::File file = "data/itemtype.tbl";
  struct CItem {
    COLUMN(uint8_t, TypeID);
    COLUMN(std::string, TypeName);
    COLUMN(std::string, BtnName);
    COLUMN(uint8_t, IsAttr);
    COLUMN(uint8_t, IsFightScore);
    COLUMN(std::string, TipsTypeName);
    COLUMN(std::string, BagTypeName);
    COLUMN(std::string, IconTypeName);
  };
};
inline constinit CTblItemType g_oTblItemType;

// Items to choose from, by the item that is opened.
struct CTblChest : Table<CTblChest, uint16_t> {
  static constexpr tables::File file = "data/chest.tbl";
  struct CItem {
    // The id of the opened item itself, so a chest needs no further number to find its choices.
    COLUMN(uint16_t, ChestID);
    COLUMN(std::vector<tagSTblItemCount>, Items);
  };
};
inline constinit CTblChest g_oTblChest;

struct CTblCompose : Table<CTblCompose, uint16_t> {
  static constexpr tables::File file = "data/compose.tbl";
  struct CItem {
    COLUMN(uint16_t, ItemID);
    COLUMN(uint8_t, Type);
    COLUMN(std::vector<tagSTblItemCount>, Material);
    // Stands beside two separate price columns, Gold and Diamond.
    COLUMN(uint8_t, MoneyType);
    COLUMN(int32_t, Gold);
    COLUMN(int32_t, Diamond);
  };
};
inline constinit CTblCompose g_oTblCompose;

// What one missing unit of a material costs.
struct CTblComposeBuy : Table<CTblComposeBuy, uint16_t> {
  static constexpr tables::File file = "data/composebuy.tbl";
  struct CItem {
    COLUMN(uint16_t, MaterialID);
    // The price is for one unit: with 20 here, 3 missing units cost 3 * 20 = 60.
    COLUMN(int32_t, Diamond);
    NOTE(Comment);
  };
};
inline constinit CTblComposeBuy g_oTblComposeBuy;

// Pieces that make an item.
struct CTblHeCheng : Table<CTblHeCheng, uint16_t> {
  static constexpr tables::File file = "data/hecheng.tbl";
  struct CItem {
    COLUMN(uint16_t, ItemID);
    COLUMN(int32_t, Count);
    COLUMN(uint16_t, PackageID);
    COLUMN(int32_t, GoldCost);
    COLUMN(int32_t, DiamondCost);
    NOTE(Comment);
  };
};
inline constinit CTblHeCheng g_oTblHeCheng;

// Groups that drop by chance, each on its own.
struct CTblDropPackage : Table<CTblDropPackage, uint16_t> {
  static constexpr tables::File file = "data/droppackage.tbl";
  struct CItem {
    COLUMN(uint16_t, DropPackageID);
    COLUMN(uint8_t, DropType);  // 1 items, 2 groups of CTblDropTag
    // The chances are independent and need not add up to a whole. Two groups at one half each both
    // drop in a quarter of cases, and in another quarter neither does.
    COLUMN(std::vector<tagSTblDropGroup>, DropGroup);
    NOTE(Comment);
  };
};
inline constinit CTblDropPackage g_oTblDropPackage;

// Candidates of one draw. The first row has the numbers that hold for the group.
struct CTblDropGroup : Table<CTblDropGroup, Group<uint16_t>> {
  static constexpr tables::File file = "data/dropgroup.tbl";
  struct CItem {
    // Shared by all candidates of the group, so one id gives several rows and their order matters.
    COLUMN(uint16_t, DropGroupID);
    COLUMN(uint8_t, DropType);
    // Counts for the whole group only in its first row. If that row has 1 and the second has 3,
    // the 3 changes nothing; a row put in front brings its own numbers into force.
    COLUMN(uint8_t, MinNum);
    COLUMN(uint8_t, MaxNum);
    COLUMN(tagSTblItemProb, DropItem);
    COLUMN(uint8_t, IsRepeat);  // an item may come more than once
    NOTE(Comment);
  };
};
inline constinit CTblDropGroup g_oTblDropGroup;

struct CTblMustDrop : Table<CTblMustDrop, uint16_t> {
  static constexpr tables::File file = "data/mustdrop.tbl";
  struct CItem {
    COLUMN(uint16_t, MustDropID);
    COLUMN(uint16_t, ItemID);
    // One item with a list of counts, not a list of items.
    COLUMN(std::vector<int32_t>, Count);
    NOTE(Comment);
  };
};
inline constinit CTblMustDrop g_oTblMustDrop;

// Items that a drop package of type 2 shows.
struct CTblDropTag : Table<CTblDropTag, Group<uint16_t>> {
  static constexpr tables::File file = "data/droptag.tbl";
  struct CItem {
    // These ids are separate from those of CTblDropGroup: 5 here and 5 there are different groups,
    // and DropType 2 in the package points to this one.
    COLUMN(uint16_t, DropGroupID);
    COLUMN(uint8_t, MinNum);
    COLUMN(uint8_t, MaxNum);
    COLUMN(tagSTblItemProb, DropItem);
    COLUMN(uint8_t, IsRepeat);
    NOTE(Comment);
  };
};
inline constinit CTblDropTag g_oTblDropTag;
