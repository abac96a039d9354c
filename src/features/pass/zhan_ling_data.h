#pragma once
#include <span>
#include <vector>

#include "base/base_data.h"
#include "net/records/rewards.h"
#include "tables/welfare_tables.h"

struct tagGMPKG_ZHANLING_REWARD_ACK;
struct tagGMPKG_ZHANLING_REWARD_ALL_ACK;

// The tiers of a level's rewards. A pass's grade is the highest tier that it opens.
enum ZhanLingType : Byte { kOrdinaryReward = 0, kFlyReward = 1, kTrumpReward = 2 };

// The battle pass: a season of levels, as the server last told it.
class ZhanLingData : public client_base::Single<ZhanLingData> {
 public:
  using Level = CTblZLReward::CItem;

  // --- Requests; none leaves while the feature is closed ---
  static void RequestZhanLingData();
  static void RequestZhanLingReward(Word level, ZhanLingType tier);
  static void RequestRewardAll();
  static void RequestZhanLingBuyLevel(Word count);

  // --- Answers; each tells the window ---
  void SetZhanLingData(const tagGMDT_ZHANLING_BAG& bag);
  void GetZhanLingReward(tagGMPKG_ZHANLING_REWARD_ACK& answer);
  void UpdateZhanLingData(tagGMPKG_ZHANLING_REWARD_ALL_ACK& answer);

  const tagGMDT_ZHANLING_BAG& GetZhanLingData() const { return m_oBag; }
  const tagGMDT_ZHANLING_TASK* GetZLTaskById(Word task) const;

  // --- Levels ---
  const Level* GetLevelRow(Word level) const { return PassLevelOf(m_oBag.m_nMonth, level); }
  std::span<const Level> GetSeason() const { return g_oTblZLReward.Get(m_oBag.m_nMonth); }  // from level 1
  Word GetZhanLingLevel() const { return m_oBag.m_nLevel; }
  std::span<const Level> GetLevelsAhead() const;
  Dword GetZhanLingCurExp() const;                  // within the level
  Dword GetZhanLingLvExp() const;                   // what the level takes
  uint64_t calculateTotalCost(size_t count) const;  // of the next ones; 0 stands for all
  Word GetAffordableLevels() const;

  // --- Rewards ---
  static const std::vector<tagSTblItemCount>& GetRewards(const Level& level, ZhanLingType tier);
  bool IsOpen(Word level, ZhanLingType tier) const;
  bool IsTaken(Word level, ZhanLingType tier) const;
  std::vector<Word> GetPreviewListByType(ZhanLingType tier) const;  // the season's items, each once

 private:
  Dword GetExpOfLevel() const;

  tagGMDT_ZHANLING_BAG m_oBag;
};
inline ZhanLingData& battlePass() { return *ZhanLingData::GetInstance(); }
