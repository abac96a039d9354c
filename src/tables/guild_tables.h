/*
 * Lays out the guild tables: levels, medals and donations, the guild boss with its rewards and
 * extra attempts, and red envelopes. Most are found by one number, while medal levels need the
 * medal and the level together. Rewards by rank are found by range instead, for guilds through
 * GuildRankRewardOf. A column added or removed here also changes the count in guildTables().
 */
#pragma once
#include "tables/records.h"
#include "tables/table.h"

struct CTblGuildLevel : Table<CTblGuildLevel, uint16_t> {
  static constexpr tables::File file = "data/guildlevel.tbl";
  struct CItem {
    COLUMN(uint16_t, Level);
    COLUMN(uint32_t, NeedExp);
    COLUMN(uint8_t, Capacity);
    // Stands between typed columns and is counted like them: five COLUMN lines and this one make
    // the 6 in guildTables().
    NOTE(Description);
    COLUMN(uint32_t, IconID);
    COLUMN(uint32_t, DailyMaxExp);
  };
};
inline constinit CTblGuildLevel g_oTblGuildLevel;

// Medals.
struct CTblGuildHonor : Table<CTblGuildHonor, uint16_t> {
  static constexpr tables::File file = "data/guildhonor.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, Name);
    COLUMN(uint16_t, IconID);
    COLUMN(uint8_t, OpenType);  // 1 at once, 2 by level, 3 by contribution
    COLUMN(uint16_t, Ucat1);
    NOTE(Description);
    COLUMN(std::string, Tip);
  };
};
inline constinit CTblGuildHonor g_oTblGuildHonor;

// Items to donate.
struct CTblGuildHonorItem : Table<CTblGuildHonorItem, uint16_t> {
  static constexpr tables::File file = "data/guildhonoritem.tbl";
  struct CItem {
    COLUMN(uint16_t, ItemID);
    COLUMN(uint32_t, ContributionValue);
    COLUMN(uint32_t, GuildExp);
  };
};
inline constinit CTblGuildHonorItem g_oTblGuildHonorItem;

// By medal and level, from 1.
struct CTblGuildHonorLevel : Table<CTblGuildHonorLevel, Pair<uint16_t, uint16_t>> {
  // Both numbers are needed, the medal first: (2, 3) is medal 2 at level 3. Levels start at 1, so
  // a medal at level 0 has no row.
  static constexpr tables::File file = "data/guildhonorlevel.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint16_t, Level);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(uint8_t, LevelUpCost);
    COLUMN(uint32_t, Gold);
    COLUMN(uint32_t, Diamond);
    COLUMN(uint32_t, Contribution);
    COLUMN(uint32_t, Combat);
    NOTE(Description);
  };
};
inline constinit CTblGuildHonorLevel g_oTblGuildHonorLevel;

struct CTblGuildBoss : Table<CTblGuildBoss, uint8_t> {
  static constexpr tables::File file = "data/guildboss.tbl";
  struct CItem {
    COLUMN(uint8_t, BossID);
    COLUMN(std::string, BossName);
    // A double goes past the 4294967295 that a uint32_t can hold, and is still exact for whole
    // numbers up to 2 to the power of 53.
    COLUMN(double, BossHP);
    COLUMN(std::vector<tagSTblItemCount>, KillReward);
    COLUMN(uint16_t, IconID);
    COLUMN(uint16_t, CampaignID);
    NOTE(Desc);
  };
};
inline constinit CTblGuildBoss g_oTblGuildBoss;

// Steps of damage that the guild reaches, from 1.
struct CTblGuildBossReward : Table<CTblGuildBossReward, uint8_t> {
  static constexpr tables::File file = "data/guildbossreward.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint16_t, Icon);
    COLUMN(std::string, Title);
    // The same type as BossHP, so damage and hit points compare without a conversion.
    COLUMN(double, DamageReq);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    NOTE(Desc);
  };
};
inline constinit CTblGuildBossReward g_oTblGuildBossReward;

struct CTblGuildBossPlayerRank : Table<CTblGuildBossPlayerRank, uint8_t> {
  static constexpr tables::File file = "data/guildbossplayerrank.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    // Same layout as CTblGuildBossGuildRank, but a separate table: GuildRankRewardOf does not look
    // here.
    COLUMN(uint32_t, MinRank);
    COLUMN(uint32_t, MaxRank);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
  };
};
inline constinit CTblGuildBossPlayerRank g_oTblGuildBossPlayerRank;

struct CTblGuildBossGuildRank : Table<CTblGuildBossGuildRank, uint8_t> {
  static constexpr tables::File file = "data/guildbossguildrank.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    // Both ends belong to the range. A gap between the MaxRank of one row and the MinRank of the
    // next leaves those ranks without a reward.
    COLUMN(uint32_t, MinRank);
    COLUMN(uint32_t, MaxRank);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
  };
};
inline constinit CTblGuildBossGuildRank g_oTblGuildBossGuildRank;
// The result points into the table's own rows, so the caller must not delete it.
const CTblGuildBossGuildRank::CItem* GuildRankRewardOf(uint32_t rank);

// Row 1 is the first attempt beyond the free ones.
struct CTblGuildBossBuy : Table<CTblGuildBossBuy, uint8_t> {
  static constexpr tables::File file = "data/guildbossbuy.tbl";
  struct CItem {
    // Free attempts have to be taken off first: if 3 were free, the fourth attempt would be row 4
    // - 3 = 1. Eight bits end the count at 255.
    COLUMN(uint8_t, Times);
    COLUMN(uint32_t, DiamondCost);
  };
};
inline constinit CTblGuildBossBuy g_oTblGuildBossBuy;

// Row 1 is the first red envelope.
struct CTblGuildRedBag : Table<CTblGuildRedBag, uint8_t> {
  static constexpr tables::File file = "data/guildredbag.tbl";
  struct CItem {
    // Also eight bits wide, so the table cannot price more than 255 envelopes by number.
    COLUMN(uint8_t, Times);
    COLUMN(uint32_t, Price);
    COLUMN(std::vector<tagSTblItemCount>, Item);
    COLUMN(uint16_t, PackageID);
    NOTE(Comment);
  };
};
inline constinit CTblGuildRedBag g_oTblGuildRedBag;
