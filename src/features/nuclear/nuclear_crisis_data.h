#pragma once
#include <functional>
#include <string>
#include <vector>

#include "base/base_data.h"
#include "net/records/nuclear.h"

// The nuclear crisis: a battle for a score, a few times a day, and the honours that the score earns.
class NuclearCrisisData : public client_base::Single<NuclearCrisisData> {
 public:
  enum RewardStatus : Byte { Claimable = 0, Locked = 1, Claimed = 2 };
  struct Attempts {
    bool bought = false;  // the free ones are used up
    int left = 0, most = 0;
  };

  void UpdateBagFromSvr(std::function<void(bool accepted)> done);
  bool CheckBattleRedPoint() const;
  Attempts GetAttempts() const;

  void StartBattle();
  Dword getStartValue() const { return m_dwBattleMark; }  // goes into the result's digest
  void EndBattle(int score, std::string token, std::function<void()> done);
  void QuitBattle(Byte reason);

  RewardStatus getRewardItemStatus(Byte reward) const;
  std::vector<Byte> GetShownRewards() const;  // by their status; of the locked ones the next three
  void MarkClaimed(const std::vector<Byte>& rewards);

  Byte m_byFreeCount = 0;  // attempts used today
  Word m_wBuyCount = 0;
  Int m_iFirstScore = 0, m_iSecondScore = 0;
  Byte m_byRewardLevel = 0;            // the highest reward reached
  std::vector<Byte> m_oVecRewardDraw;  // a bit for each claimed one
  std::vector<tagGMDT_NUCLEAR_RANK_MEMBER> m_oVecRankMembers;

 private:
  void BeginBattle(const tagGMDT_NUCLEAR_START_BATTLE_OK& ok);
  void TakeScores(const tagGMDT_NUCLEAR_END_BATTLE_OK& ok);
  void OnResultRefused(Int result);

  Dword m_dwBattleMark = 0;
};
