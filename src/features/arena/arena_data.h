#pragma once
#include <vector>

#include "base/base_data.h"
#include "net/records/arena.h"

// The player's place on the server's ladder, and what his last challenge has changed. Points and counters
// stand in the player's arena bag.
class ArenaData : public client_base::Single<ArenaData> {
 public:
  // Of the red point on the way to the rank store. Once seen, it stays off for the whole run.
  enum : Word { kNothingToBuy = 0, kSomethingToBuy = 1, kSeen = 2 };
  static inline Word s_rankStoreRpState = kNothingToBuy;

  void SetOpenData(const tagGMDT_ARENA_OPEN_OK& open);
  void RequestChallenge(Dword rank, bool withTicket);  // the answer starts the battle

  bool HasClimbed() const { return !m_oVecListBeforeBattle.empty() && m_nOldRank > m_nRank; }
  bool CanSweep(const tagGMDT_ARENA_MEMBER& opponent) const;
  bool HasRankStoreGoods() const;  // of the achievements, unlocked and affordable
  int GetFirstBreachPart() const;  // of the gift, when it is told in two parts

  static constexpr Dword kLastSweepingRank = 100;

  Dword m_nRank = 0;
  Dword m_nOldRank = 0;  // 0 before the first challenge
  // For a new best rank; the diamonds have come with the challenge.
  struct {
    bool m_bPending = false, m_bFirst = false;
    Int m_nDiamond = 0;
  } m_oBreach;
  std::vector<tagGMDT_ARENA_MEMBER> m_oVecListBeforeBattle;  // until the climb has been shown

 private:
  void TakeChallenge(const tagGMDT_ARENA_CHALLENGE_OK& fight);
};
inline ArenaData& arena() { return *ArenaData::GetInstance(); }

// The arena as it was last opened, with the ranks and rewards of the last seven days.
class ArenaRewardData : public client_base::Single<ArenaRewardData> {
 public:
  enum DayState : Byte { kWaiting = 0, kClaimed = 1, kNothing = 2 };

  void setGMDT_ARENA_OPEN_DATA(const tagGMDT_ARENA_OPEN_OK& open) { m_oOpen = open; }
  tagGMDT_ARENA_OPEN_OK& GetOpenData() { return m_oOpen; }
  std::vector<size_t> GetRewardDays() const;  // those that have something to show, from 0
  bool checkRewardAvailable() const { return !GetRewardDays().empty(); }
  bool checkRewardRedPoint() const;

 private:
  tagGMDT_ARENA_OPEN_OK m_oOpen;
};

// The server has decided the duel; the battle only plays it.
struct ArenaDuel {
  const tagGMDT_ARENA_OPPONENT_EQUIP& opponent;
  bool acrossServers, won;
  Int score;
  Dword oldRank, newRank;
};
void StartArenaBattle(const ArenaDuel& duel);
