#pragma once
#include <functional>
#include <string>
#include <vector>

#include "base/base_data.h"
#include "net/records/endless.h"
#include "tables/campaign_tables.h"
#include "tables/shop_tables.h"

struct tagGMPKG_ENDLESS_BAG_ACK;
struct tagGMPKG_ENDLESS_RANKUP_ACK;
struct tagGMPKG_ENDLESS_STARTBATTLE_ACK;

std::string EndlessChestPicture(int tier);

// The endless expedition: power points that pay for runs, military ranks, states bought for the next run,
// and a timed task.
class EndlessBattleData : public client_base::Single<EndlessBattleData> {
 public:
  using Done = std::function<void()>;
  using Rank = CTblEndlessRank::CItem;
  enum Status : Byte { kBlessing = 1, kBomb = 5 };
  enum TaskState { kNoTask, kTaskRunning, kTaskDone, kTaskExpired };

  static EndlessBattleData* GetInstence() { return GetInstance(); }

  // --- Requests; `done` runs unless the server refuses ---
  void getBaseViewNeedReqWithCallBack(Done then);  // called for every bag from now on
  void getEndlessStateBuy(Byte status, Done done);
  void getBlessBuy(Done done);

  // --- What the server tells ---
  void SaveEndlessBag(const tagGMPKG_ENDLESS_BAG_ACK& answer);
  void handlePromotionEvent(const tagGMPKG_ENDLESS_RANKUP_ACK& answer);
  void handleChallengeEvent(const tagGMPKG_ENDLESS_STARTBATTLE_ACK& answer);

  // --- Power points and states ---
  static const CTblVipRight::CItem* getVipRightDataNow();
  static int GetMostPower();
  bool IsPowerFull() const { return m_oBag.m_nPower >= GetMostPower(); }
  int64_t GetSecondsToPower() const;
  Word GetStatusCount(Byte status) const;

  // --- Ranks ---
  const Rank* GetRank() const { return g_oTblEndlessRank.Get(m_oBag.m_nEndlessRank); }
  const Rank* GetNextRank() const;  // null at the top; without a rank the player counts as of the lowest
  bool IsAssessed() const;          // has fought well enough for the next
  bool HasLevelForNextRank() const;
  int GetStrengthPercent() const;
  std::vector<tagSTblProp> GetStrengthOf(const Rank& rank) const;  // what its strengthening has added

  // --- The task ---
  TaskState GetTaskState() const;
  int64_t GetTaskSeconds() const;            // below 0 once they are over
  static tagSTblItemCount GetTaskTickets();  // item 0: the tables don't say
  bool HasTaskRedPoint() const;

  bool getRankUpDirty() const { return m_bRankUpDirty; }  // the main window is behind
  void setRankUpDirty(bool dirty) { m_bRankUpDirty = dirty; }
  unsigned getAfterBattleBoxGotNum() const { return m_nAfterBattleBoxGotNum; }  // in the last battle
  void setAfterBattleBoxGotNum(unsigned count) { m_nAfterBattleBoxGotNum = count; }

  tagGMDT_ENDLESS_BAG m_oBag;

 private:
  void BeginBattle(const tagGMDT_ENDLESS_STARTBATTLE_OK& start) const;

  unsigned m_nAfterBattleBoxGotNum = 0;
  Done m_pfBaseView;
  bool m_bRankUpDirty = false;
};
inline EndlessBattleData& endless() { return *EndlessBattleData::GetInstance(); }
inline const tagGMDT_ENDLESS_BAG& endlessBag() { return endless().m_oBag; }
