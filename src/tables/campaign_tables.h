/*
 * Describes the campaign side of the game as typed tables: chapters, stages, towers, endless runs,
 * wars, world bosses and prices. Each table struct passes itself and its key type to Table, names
 * its data file and lays out one row in CItem. One global object per table gives access to the
 * rows; it is constant-initialized, so reading the files is a later step that has to come before
 * the lookups. The functions declared beside the structs choose among rows or join two tables.
 * WarStage holds copies, while TowerBuff and the returned row pointers refer to data that the
 * tables own.
 */
#pragma once
#include <optional>
#include <span>

#include "tables/records.h"
#include "tables/table.h"

// By chapter type: 1 normal, 2 elite, 10 difficult. Row n of a group is chapter n.
struct CTblChapter : Table<CTblChapter, Group<uint8_t>> {
  static constexpr tables::File file = "data/chapter.tbl";
  struct CItem {
    COLUMN(uint8_t, TypeID);
    COLUMN(uint8_t, ChapterID);
    COLUMN(std::string, ChapterName);
    // The integer reader casts to the column's width without a range check: 65536 would become 0
    // here and 70000 would become 4464.
    COLUMN(uint16_t, OpenLv);
    // Elements are split at '|', so "1|3|5" gives three numbers, and an empty cell gives an empty
    // list.
    COLUMN(std::vector<uint8_t>, OpenDay);
    // For a list of records the cell "0" means an empty list, the same as an empty cell.
    COLUMN(std::vector<tagSTblChapterReward>, Reward);
    // For a list of plain numbers "0" is an element: the list then holds one campaign 0 instead of
    // none. Only an empty cell stands for no campaigns.
    COLUMN(std::vector<uint16_t>, Campaigns);
    COLUMN(uint16_t, BackgroundPic);
    COLUMN(std::vector<tagSTblItemCount>, Chest1);
    COLUMN(std::vector<tagSTblItemCount>, Chest2);
    COLUMN(std::vector<tagSTblItemCount>, Chest3);
    COLUMN(std::string, Description);
  };
};
// With inline, the sources that include this header share one object. With constinit, the compiler
// rejects an initializer that would have to run at startup, so static constructors elsewhere
// cannot meet a table that is not yet constructed.
inline constinit CTblChapter g_oTblChapter;

// The widest table here: its entry in campaignTables carries 42, which has to follow when a column
// is added or removed.
struct CTblCampaign : Table<CTblCampaign, uint16_t> {
  static constexpr tables::File file = "data/campaign.tbl";
  struct CItem {
    COLUMN(uint16_t, CampaignID);
    COLUMN(std::string, CampaignName);
    COLUMN(uint8_t, TypeID);
    COLUMN(uint8_t, ChapterID);
    COLUMN(uint16_t, Priority);
    COLUMN(uint16_t, IconID);
    COLUMN(uint16_t, BossID);
    COLUMN(uint16_t, JuQingID);
    COLUMN(uint16_t, OpenLv);
    COLUMN(uint8_t, MemberLimit);
    COLUMN(std::vector<uint8_t>, CamOpenDay);
    COLUMN(std::string, ConfigFile);
    COLUMN(uint16_t, DefaultMonsterLv);
    COLUMN(std::string, BkMusic);
    COLUMN(tagSTblBattlePara, VerifyInfo);
    COLUMN(uint32_t, Fighting);
    COLUMN(uint32_t, FightingLeast);
    COLUMN(uint16_t, SPCost);
    COLUMN(uint32_t, GoldCost);
    // If the third record of such a list has the wrong number of fields, the reader drops that
    // record, keeps the first two and reports failure. A list that is not empty is therefore no
    // proof that the whole cell was read.
    COLUMN(std::vector<tagSTblCampaignVipLimit>, DailyLimit);
    COLUMN(std::vector<tagSTblCampaignVipLimit>, DailyBuyLimit);
    COLUMN(std::vector<uint16_t>, ItemCost);
    COLUMN(uint16_t, SaoDangTicket);
    COLUMN(uint32_t, RewardExp);
    COLUMN(uint32_t, MemberExp);
    COLUMN(uint32_t, RewardGold);
    COLUMN(uint32_t, RewardDiamond);
    COLUMN(uint16_t, RewardPackage);
    COLUMN(uint16_t, RewardMustDrop);
    COLUMN(std::vector<uint16_t>, RewardDiaplay);
    COLUMN(uint32_t, FirstRewardExp);
    COLUMN(uint32_t, FirstRewardGold);
    COLUMN(uint32_t, FirstRewardDiamond);
    COLUMN(uint16_t, FirstRewardPackage);
    COLUMN(std::vector<uint16_t>, FirstRewardDiaplay);
    COLUMN(uint16_t, DrawReward);
    COLUMN(std::vector<tagSTblCampaignVipLimit>, DrawTimes);
    COLUMN(std::vector<tagSTblCampaignDrawCost>, DrawCost);
    COLUMN(std::vector<tagSTblCampaignPassTime>, PassTime);
    COLUMN(std::vector<tagSTblCampaignDieTime>, DieTimes);
    COLUMN(uint32_t, Score);
    COLUMN(std::string, Description);
  };
};
inline constinit CTblCampaign g_oTblCampaign;

// Prices of extra plays of a stage: row 1 is the first purchase of the day.
struct CTblCampBuy : Table<CTblCampBuy, uint8_t> {
  static constexpr tables::File file = "data/campbuy.tbl";
  struct CItem {
    // The key has 8 bits, so rows can go up to purchase 255; a 256 in the file would read as 0.
    COLUMN(uint8_t, BuyCount);
    COLUMN(uint32_t, Diamond);
  };
};
inline constinit CTblCampBuy g_oTblCampBuy;

// By floor, from 1 without gaps.
struct CTblBossTower : Table<CTblBossTower, uint16_t> {
  static constexpr tables::File file = "data/bosstower.tbl";
  struct CItem {
    COLUMN(uint16_t, FloorID);
    COLUMN(std::vector<uint16_t>, DirectDropProb);
    COLUMN(std::vector<uint16_t>, RewardPackage);
    COLUMN(uint16_t, BossLevel);
    COLUMN(uint16_t, UnlockItemID);
    COLUMN(uint32_t, UnlockItemCount);
    COLUMN(uint32_t, CombatPointReq);
    COLUMN(std::vector<uint16_t>, MiniCampaign);
    COLUMN(std::vector<uint16_t>, BossCampaign);
    // The buffs have six numbered columns because '|' already separates the attributes within one
    // cell. buffOf maps buff 1 to 6 to BuffAttr1 to BuffAttr6 and reads the same names from
    // CTblYuanLiTower, so a rename has to be made in both structs and in that template.
    COLUMN(std::vector<tagSTblBattleAttrValue>, BuffAttr1);
    COLUMN(std::vector<tagSTblBattleAttrValue>, BuffAttr2);
    COLUMN(std::vector<tagSTblBattleAttrValue>, BuffAttr3);
    COLUMN(std::vector<tagSTblBattleAttrValue>, BuffAttr4);
    COLUMN(std::vector<tagSTblBattleAttrValue>, BuffAttr5);
    COLUMN(std::vector<tagSTblBattleAttrValue>, BuffAttr6);
    // Entry n - 1 belongs to buff n. A missing entry and a written 0 give the same result, no
    // resistance.
    COLUMN(std::vector<uint8_t>, BuffAOEResist);
    COLUMN(std::vector<uint16_t>, BuffProb);
    // An empty element ends the list, so the texts cannot have a gap: "slow||burn" keeps only
    // "slow", and buff 3 is left without text. A '|' inside a description would split it in two.
    COLUMN(std::vector<std::string>, BuffDesc);
    COLUMN(std::vector<uint16_t>, BuffCost);
    COLUMN(uint8_t, SaoDangTicket);
    COLUMN(uint16_t, BuyPackage);
    COLUMN(uint32_t, ValueOfBuyPackage);
  };
};
inline constinit CTblBossTower g_oTblBossTower;

// By VIP level.
struct CTblNuclear : Table<CTblNuclear, uint8_t> {
  static constexpr tables::File file = "data/nuclear.tbl";
  struct CItem {
    COLUMN(uint8_t, VipLevel);
    COLUMN(uint8_t, FreeCount);
    COLUMN(uint16_t, BuyCount);
    COLUMN(uint32_t, CostDiamond);
    COLUMN(uint32_t, SinglePoint);
    COLUMN(uint32_t, SingleAoePoint);
    COLUMN(uint16_t, BossStartLevel);
    COLUMN(uint16_t, BossLevelAdd1);
    COLUMN(uint16_t, BossLevelAdd2);
    // Counts like a column: the 9 COLUMN lines and this one make the 10 that campaignTables
    // states.
    NOTE(Desc);
  };
};
inline constinit CTblNuclear g_oTblNuclear;

struct CTblNuclearReward : Table<CTblNuclearReward, uint8_t> {
  static constexpr tables::File file = "data/nuclearreward.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint16_t, Icon);
    COLUMN(std::string, Title);
    COLUMN(uint32_t, Condition);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    NOTE(Desc);
  };
};
inline constinit CTblNuclearReward g_oTblNuclearReward;

// The ladder of ranks.
struct CTblEndlessRank : Table<CTblEndlessRank, uint8_t> {
  static constexpr tables::File file = "data/endlessrank.tbl";
  struct CItem {
    COLUMN(uint8_t, RankID);
    // The same range that EndlessDropRate accepts as its tier; 0 or 9 would get a rate of 0 there.
    COLUMN(uint8_t, DuanWei);  // tier, 1 to 8
    COLUMN(std::string, DuanWeiName);
    COLUMN(std::string, RankName);
    COLUMN(uint16_t, Icon);
    COLUMN(uint32_t, ScoreReq);
    COLUMN(uint8_t, ScoreCount);
    COLUMN(uint16_t, LevelReq);
    COLUMN(uint8_t, RushRank);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(uint32_t, CombatPoint);
    COLUMN(uint16_t, RewardItem);
    COLUMN(uint32_t, UpNeedExp);
    // A lone record has no size to test. After the cell "0" its fields simply keep their initial
    // values.
    COLUMN(tagSTblItemCount, SingleCost);
    COLUMN(std::vector<tagSTblProp>, LevelUpProp);
    NOTE(Comment);
  };
};
inline constinit CTblEndlessRank g_oTblEndlessRank;

// Chances of a treasure box, by stronghold.
struct CTblEndlessDrop : Table<CTblEndlessDrop, uint16_t> {
  static constexpr tables::File file = "data/endlessdrop.tbl";
  struct CItem {
    COLUMN(uint16_t, JuDianID);
    // The columns count from 0 but the tiers from 1, so this is the rate of tier 1.
    // EndlessDropRate hands the number on as it was read, without scaling.
    COLUMN(double, DropRate0);
    COLUMN(double, DropRate1);
    COLUMN(double, DropRate2);
    COLUMN(double, DropRate3);
    COLUMN(double, DropRate4);
    COLUMN(double, DropRate5);
    COLUMN(double, DropRate6);
    COLUMN(double, DropRate7);
  };
};
inline constinit CTblEndlessDrop g_oTblEndlessDrop;
// Gives 0 for an unknown stronghold, for a tier outside 1 to 8 and for a rate that really is 0;
// the caller cannot tell these apart.
double EndlessDropRate(uint16_t stronghold, uint8_t tier);

// States to buy before a run.
struct CTblEndlessStatus : Table<CTblEndlessStatus, uint8_t> {
  static constexpr tables::File file = "data/endlessstatus.tbl";
  struct CItem {
    COLUMN(uint8_t, StatusID);
    COLUMN(std::string, StatusName);
    COLUMN(tagSTblMoneyCost, Cost);
    COLUMN(uint16_t, BlessProb);
    COLUMN(uint8_t, AutoUse);
    COLUMN(uint8_t, Icon);
    COLUMN(std::string, Desc);
    NOTE(Comment);
  };
};
inline constinit CTblEndlessStatus g_oTblEndlessStatus;

// Prices of power points: row 1 is the first purchase.
struct CTblEndlessBuyPpt : Table<CTblEndlessBuyPpt, uint8_t> {
  static constexpr tables::File file = "data/endlessbuyppt.tbl";
  struct CItem {
    COLUMN(uint8_t, Count);
    COLUMN(uint32_t, DiamondCost);
  };
};
inline constinit CTblEndlessBuyPpt g_oTblEndlessBuyPpt;

struct CTblEndlessChanllege : Table<CTblEndlessChanllege, uint8_t> {
  static constexpr tables::File file = "data/endlesschanllege.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    COLUMN(std::vector<tagSTblItemCount>, FirstReward);
    COLUMN(uint16_t, Prob);
  };
};
inline constinit CTblEndlessChanllege g_oTblEndlessChanllege;

struct CTblEndlessChanllegeScore : Table<CTblEndlessChanllegeScore, uint8_t> {
  static constexpr tables::File file = "data/endlesschanllegescore.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(std::vector<tagSTblCountProb>, Prob);
  };
};
inline constinit CTblEndlessChanllegeScore g_oTblEndlessChanllegeScore;

// Steps in ascending order of their counts.
struct CTblEndlessDropUp : Table<CTblEndlessDropUp, uint16_t> {
  static constexpr tables::File file = "data/endlessdropup.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    // The upper end of a step, itself included. With Counts of 10 and 20, a count of 10 falls in
    // the first step and 11 in the second. A step whose Count is not above the one before it would
    // never be chosen.
    COLUMN(uint16_t, Count);
    COLUMN(double, DropUp);
  };
};
inline constinit CTblEndlessDropUp g_oTblEndlessDropUp;
// Gives 0 once count is above the last step, so the value drops away there instead of staying at
// its top. Since the column has 16 bits, no step can reach beyond 65535.
double EndlessDropUp(uint32_t count);

// A ladder of stages, from 1 without gaps.
struct CTblHeroCampaign : Table<CTblHeroCampaign, uint16_t> {
  static constexpr tables::File file = "data/herocampaign.tbl";
  struct CItem {
    COLUMN(uint16_t, HeroCampaignID);
    COLUMN(std::string, Name);
    COLUMN(uint8_t, Type);  // 1 monsters, 2 boss, 3 chest
    COLUMN(uint16_t, HeroChestID);
    COLUMN(uint16_t, HeroSP);
    COLUMN(uint16_t, IconID);
    COLUMN(uint16_t, BossID);
    COLUMN(uint16_t, LevelReq);
    COLUMN(uint32_t, CombatReq);
    COLUMN(uint32_t, CombatRecommend);
    COLUMN(std::string, ConfigFile);
    COLUMN(uint16_t, DefaultMonsterLv);
    COLUMN(std::string, BkMusic);
    // A single number here, whereas CTblCampaign has a list by VIP under the same name, so code
    // written for one does not fit the other.
    COLUMN(uint8_t, DailyLimit);
    COLUMN(std::vector<tagSTblCampaignVipLimit>, DailyBuyLimit);
    COLUMN(uint16_t, SaoDangTicket);
    COLUMN(uint32_t, RewardGold);
    COLUMN(uint16_t, RewardPackage);
    COLUMN(uint16_t, RewardMustDrop);
    COLUMN(std::vector<uint16_t>, RewardDiaplay);
    COLUMN(uint16_t, FirstRewardPackage);
    COLUMN(std::vector<uint16_t>, FirstRewardDiaplay);
    NOTE(Desc);
  };
};
inline constinit CTblHeroCampaign g_oTblHeroCampaign;

struct CTblHeroChest : Table<CTblHeroChest, uint16_t> {
  static constexpr tables::File file = "data/herochest.tbl";
  struct CItem {
    COLUMN(uint16_t, ChestID);
    COLUMN(uint16_t, IconID);
    COLUMN(uint16_t, CostItemID);
    COLUMN(uint32_t, CostItemCount);
    COLUMN(uint16_t, Package);
    COLUMN(std::vector<tagSTblItemCount>, PackageDiaplay);
    COLUMN(std::string, Desc);
  };
};
inline constinit CTblHeroChest g_oTblHeroChest;

// Prices of extra attempts at a stage: row 1 is the first of the day.
struct CTblHeroCampBuy : Table<CTblHeroCampBuy, uint8_t> {
  static constexpr tables::File file = "data/herocampbuy.tbl";
  struct CItem {
    COLUMN(uint8_t, BuyCount);
    COLUMN(uint32_t, Diamond);
  };
};
inline constinit CTblHeroCampBuy g_oTblHeroCampBuy;

// Row 1 is the first purchase of the day.
struct CTblHeroSpBuy : Table<CTblHeroSpBuy, uint8_t> {
  static constexpr tables::File file = "data/herospbuy.tbl";
  struct CItem {
    COLUMN(uint8_t, Times);
    COLUMN(uint16_t, GetSp);
    COLUMN(uint32_t, DiamondCost);
    NOTE(Desc);
  };
};
inline constinit CTblHeroSpBuy g_oTblHeroSpBuy;

// Stages of the sky ladder.
struct CTblWarCampaign : Table<CTblWarCampaign, uint16_t> {
  static constexpr tables::File file = "data/warcampaign.tbl";
  struct CItem {
    COLUMN(uint16_t, WarCampaignID);
    COLUMN(std::string, WarCampaignName);
    COLUMN(std::string, ConfigFile);
    COLUMN(uint16_t, IconID);
    COLUMN(uint16_t, BossID);
    COLUMN(std::string, BkMusic);
    COLUMN(uint16_t, SaoDangDiamond);
    NOTE(Desc);
  };
};
inline constinit CTblWarCampaign g_oTblWarCampaign;

// What chapters of one kind have in common. Several rows of CTblWarChapter can name the same row
// here; they then share its campaigns and chests but keep their own levels and combat
// requirements.
struct CTblWarChapterType : Table<CTblWarChapterType, uint16_t> {
  static constexpr tables::File file = "data/warchaptertype.tbl";
  struct CItem {
    // CTblWarChapter::WarChapterType refers to this key. If no row has it, WarStageAt finds no
    // stage at any position of that chapter.
    COLUMN(uint16_t, WarChapterTpyeID);
    COLUMN(std::vector<tagSTblItemCount>, Chest1);
    COLUMN(std::vector<tagSTblItemCount>, Chest2);
    COLUMN(std::vector<tagSTblItemCount>, Chest3);
    // The order is the order of play positions: position 0 is the first element. Adding a campaign
    // here alone adds no stage, because the lists of the chapter have to grow with it.
    COLUMN(std::vector<uint16_t>, Campaigns);
    COLUMN(uint16_t, RewardPackage);
    COLUMN(std::vector<tagSTblItemCount>, RewardDiaplay);
    COLUMN(uint16_t, BuyPackage);
    COLUMN(uint32_t, BuyPrice);
    NOTE(Desc);
  };
};
inline constinit CTblWarChapterType g_oTblWarChapterType;

// Floors of the sky ladder. Entry n of the lists is for stage n of the chapter type.
struct CTblWarChapter : Table<CTblWarChapter, uint8_t> {
  static constexpr tables::File file = "data/warchapter.tbl";
  struct CItem {
    COLUMN(uint8_t, WarChapterID);
    COLUMN(std::string, WarChapterName);
    // Needed for a stage to exist, like CombatReqRecommend and CampaignsLevel. If one of them is a
    // single entry short, the last stage disappears even though its campaign is listed.
    COLUMN(std::vector<uint32_t>, CombatReq);
    COLUMN(std::vector<uint32_t>, CombatReqRecommend);
    // May be shorter than the other lists without removing stages: with two entries, positions 0
    // and 1 have a combatSkip and position 2 has none. A written 0 is a present value of 0, not a
    // missing one.
    COLUMN(std::vector<uint32_t>, CombatReqSkip);
    COLUMN(uint16_t, WarChapterType);
    COLUMN(uint16_t, LevelReq);
    COLUMN(std::vector<uint16_t>, CampaignsLevel);
    COLUMN(uint16_t, BackgroundPic);
    NOTE(Desc);
  };
};
inline constinit CTblWarChapter g_oTblWarChapter;

// One stage joined from two rows: campaign comes from the chapter type, the other members from the
// chapter. They are copies, so the result does not depend on the tables after the call.
struct WarStage {
  uint16_t campaign, level;
  uint32_t combatReq, combatRecommend;
  std::optional<uint32_t> combatSkip;  // no sweep without it
};
// Nothing when one of the two chapter tables lacks an entry for it.
std::optional<WarStage> WarStageAt(uint8_t floor, size_t position);

// By kind of battle (1 campaign, 2 endless, 3 hero campaign, 4 sky ladder and mystery war) and step, from 1.
struct CTblBattleSuppress : Table<CTblBattleSuppress, Pair<uint8_t, uint16_t>> {
  static constexpr tables::File file = "data/battlesuppress.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    // Unique only together with ID, since the key is the pair: each kind of battle has its own run
    // of steps.
    COLUMN(uint16_t, Index);
    // The upper end of the step, in the same unit as the lack passed to BattleSuppressOf. It has
    // to rise with Index within one kind, as the first step that is large enough wins.
    COLUMN(double, Percent);
    COLUMN(double, Suppress);
    COLUMN(double, Suppress2);
  };
};
inline constinit CTblBattleSuppress g_oTblBattleSuppress;
// For a player who lacks this share of the combat power that a battle of this kind asks for. Not for kind 2.
const CTblBattleSuppress::CItem* BattleSuppressOf(uint8_t kind, float lack);

// Groups of enemies that hard battles add, from 1 without gaps.
struct CTblBattleHadrPlus : Table<CTblBattleHadrPlus, uint8_t> {
  static constexpr tables::File file = "data/battlehardplus.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint8_t, LevelHardID);
    // Kept as plain text: separators inside it are not split when the cell is read.
    COLUMN(std::string, GroupDef);
    NOTE(Description);
  };
};
inline constinit CTblBattleHadrPlus g_oTblBattleHadrPlus;

// The world boss of each weekday.
struct CTblFullBoss : Table<CTblFullBoss, uint8_t> {
  static constexpr tables::File file = "data/fullboss.tbl";
  struct CItem {
    COLUMN(uint8_t, WDay);
    COLUMN(std::string, BossName);
    // A double takes totals above 4294967295, where a uint32_t would wrap, and holds whole numbers
    // exactly up to 2^53.
    COLUMN(double, BossHP);
    COLUMN(std::vector<tagSTblItemCount>, KillReward);
    COLUMN(uint16_t, IconID);
    COLUMN(uint16_t, CampaignID);
    NOTE(Desc);
  };
};
inline constinit CTblFullBoss g_oTblFullBoss;

struct CTblFullBossReward : Table<CTblFullBossReward, uint8_t> {
  static constexpr tables::File file = "data/fullbossreward.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint16_t, Icon);
    COLUMN(std::string, Title);
    // Has the same type as BossHP, so a threshold can be as large as the boss's whole health.
    COLUMN(double, DamageReq);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    NOTE(Desc);
  };
};
inline constinit CTblFullBossReward g_oTblFullBossReward;

// Rewards by bands of ranks. The first band that holds the rank is taken, so where bands overlap
// the earlier row wins, and ranks in a gap between bands get no row.
struct CTblFullBossPlayerRank : Table<CTblFullBossPlayerRank, uint8_t> {
  static constexpr tables::File file = "data/fullbossplayerrank.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint32_t, MinRank);
    COLUMN(uint32_t, MaxRank);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
  };
};
inline constinit CTblFullBossPlayerRank g_oTblFullBossPlayerRank;
// Null when no band holds the rank, so test the result before reading Reward. The pointer refers
// to the table's row, not to a copy.
const CTblFullBossPlayerRank::CItem* FullBossRewardOf(uint32_t rank);

// Column for column like CTblWarCampaign, but a separate table with its own file: the same
// WarCampaignID can mean different stages in the two.
struct CTblMysteryWarCampaign : Table<CTblMysteryWarCampaign, uint16_t> {
  static constexpr tables::File file = "data/mysterywarcampaign.tbl";
  struct CItem {
    COLUMN(uint16_t, WarCampaignID);
    COLUMN(std::string, WarCampaignName);
    COLUMN(std::string, ConfigFile);
    COLUMN(uint16_t, IconID);
    COLUMN(uint16_t, BossID);
    COLUMN(std::string, BkMusic);
    COLUMN(uint16_t, SaoDangDiamond);
    NOTE(Desc);
  };
};
inline constinit CTblMysteryWarCampaign g_oTblMysteryWarCampaign;

// stageAt is compiled for this struct and for CTblWarChapterType, so Campaigns has to keep the
// same name and element type in both.
struct CTblMysteryWarChapterType : Table<CTblMysteryWarChapterType, uint16_t> {
  static constexpr tables::File file = "data/mysterywarchaptertype.tbl";
  struct CItem {
    COLUMN(uint16_t, WarChapterTpyeID);
    COLUMN(std::vector<tagSTblItemCount>, Chest1);
    COLUMN(std::vector<tagSTblItemCount>, Chest2);
    COLUMN(std::vector<tagSTblItemCount>, Chest3);
    COLUMN(std::vector<uint16_t>, Campaigns);
    COLUMN(uint16_t, RewardPackage);
    COLUMN(std::vector<tagSTblItemCount>, RewardDiaplay);
    COLUMN(uint16_t, BuyPackage);
    // Signed here but unsigned in CTblWarChapterType. The text "-1" stays -1 in this column and
    // would read as 4294967295 in the other, so take care when code handles both.
    COLUMN(int32_t, BuyPrice);
    NOTE(Desc);
  };
};
inline constinit CTblMysteryWarChapterType g_oTblMysteryWarChapterType;

// Floors of the mystery war, as those of the sky ladder.
struct CTblMysteryWarChapter : Table<CTblMysteryWarChapter, uint8_t> {
  static constexpr tables::File file = "data/mysterywarchapter.tbl";
  struct CItem {
    COLUMN(uint8_t, WarChapterID);
    COLUMN(std::string, WarChapterName);
    // This list, CombatReqRecommend, CombatReqSkip, CampaignsLevel and WarChapterType are read by
    // the template that also serves CTblWarChapter; renaming one in a single struct stops the
    // build.
    COLUMN(std::vector<uint32_t>, CombatReq);
    COLUMN(std::vector<uint32_t>, CombatReqRecommend);
    COLUMN(std::vector<uint32_t>, CombatReqSkip);
    COLUMN(uint16_t, WarChapterType);
    COLUMN(uint16_t, LevelReq);
    COLUMN(std::vector<uint16_t>, CampaignsLevel);
    COLUMN(uint16_t, BackgroundPic);
    NOTE(Desc);
  };
};
inline constinit CTblMysteryWarChapter g_oTblMysteryWarChapter;
// Follows the rules of WarStageAt: position counts from 0, and the result is empty for an unknown
// floor, an unknown chapter type or a position past the shortest required list.
std::optional<WarStage> MysteryWarStageAt(uint8_t floor, size_t position);

// By floor, from 1 without gaps.
struct CTblYuanLiTower : Table<CTblYuanLiTower, uint16_t> {
  static constexpr tables::File file = "data/yuanlitower.tbl";
  struct CItem {
    COLUMN(uint16_t, FloorID);
    COLUMN(std::vector<uint16_t>, DirectDropProb);
    COLUMN(std::vector<uint16_t>, RewardPackage);
    COLUMN(uint16_t, BossLevel);
    COLUMN(uint16_t, UnlockItemID);
    COLUMN(int32_t, UnlockItemCount);
    COLUMN(int32_t, CombatPointReq);
    // This column and the next two have no counterpart in CTblBossTower, which is why the entries
    // in campaignTables say 25 for this tower and 22 for that one.
    COLUMN(int32_t, YuanLiReq);
    COLUMN(int32_t, YuanLiAttack);
    COLUMN(int32_t, YuanLiDefense);
    COLUMN(std::vector<uint16_t>, MiniCampaign);
    COLUMN(std::vector<uint16_t>, BossCampaign);
    COLUMN(std::vector<tagSTblBattleAttrValue>, BuffAttr1);
    COLUMN(std::vector<tagSTblBattleAttrValue>, BuffAttr2);
    COLUMN(std::vector<tagSTblBattleAttrValue>, BuffAttr3);
    COLUMN(std::vector<tagSTblBattleAttrValue>, BuffAttr4);
    COLUMN(std::vector<tagSTblBattleAttrValue>, BuffAttr5);
    COLUMN(std::vector<tagSTblBattleAttrValue>, BuffAttr6);
    COLUMN(std::vector<uint8_t>, BuffAOEResist);
    COLUMN(std::vector<uint16_t>, BuffProb);
    COLUMN(std::vector<std::string>, BuffDesc);
    COLUMN(std::vector<uint16_t>, BuffCost);
    COLUMN(uint8_t, SaoDangTicket);
    COLUMN(uint16_t, BuyPackage);
    COLUMN(int32_t, ValueOfBuyPackage);
  };
};
inline constinit CTblYuanLiTower g_oTblYuanLiTower;

// What one of the six buffs of a tower's floor gives in the battle; nothing for another number.
struct TowerBuff {
  // Views the list inside the floor's row. The row must outlive the result, so do not pass a
  // temporary floor or keep the buff after the row is gone.
  std::span<const tagSTblBattleAttrValue> attributes;
  // Stays 0 when BuffAOEResist has no entry for the buff.
  uint8_t aoeResist{};
  // Views the row's string under the same lifetime rule, and is empty when BuffDesc is too short.
  std::string_view text;
};
// The two towers have unrelated row types, hence two overloads. Both run the same template, so
// buff 2 reads BuffAttr2, the second resistance and the second text of either tower.
TowerBuff TowerBuffOf(const CTblBossTower::CItem& floor, int buff);
TowerBuff TowerBuffOf(const CTblYuanLiTower::CItem& floor, int buff);

// Row 1 is the first reset.
struct CTblYuanLiTowerReset : Table<CTblYuanLiTowerReset, uint16_t> {
  static constexpr tables::File file = "data/yuanlitowerreset.tbl";
  struct CItem {
    COLUMN(uint16_t, Times);
    COLUMN(int32_t, Price);
    NOTE(Comment);
  };
};
inline constinit CTblYuanLiTowerReset g_oTblYuanLiTowerReset;

// By the tower's monster level.
struct CTblBattleYuanLiBoss : Table<CTblBattleYuanLiBoss, uint16_t> {
  static constexpr tables::File file = "data/battleyuanliboss.tbl";
  struct CItem {
    COLUMN(uint16_t, Level);
    COLUMN(std::vector<tagSTblBattleAttrValue>, Attribute);
    COLUMN(int32_t, CollisionParam);
    COLUMN(uint16_t, AoeHitSkill);
    // Read as decimals; an element that is not finite becomes 0 and does not make the cell fail.
    COLUMN(std::vector<double>, AoeTiming);
  };
};
inline constinit CTblBattleYuanLiBoss g_oTblBattleYuanLiBoss;
