#pragma once
#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "base/base_data.h"
#include "net/records/cross_arena.h"

struct tagGMPKG_CROSS_ARENA_CHALLENGE_ACK;
struct tagGMPKG_CROSS_ARENA_CHALLENGE_COUNT_BUY_ACK;
struct tagGMPKG_CROSS_ARENA_LIKE_ACK;
struct tagGMPKG_CROSS_ARENA_OPEN_ACK;
struct tagGMPKG_CROSS_ARENA_POINTS_CHANGE_NTF;
struct tagGMPKG_CROSS_ARENA_RANK_TOP_LIST_ACK;
struct tagGMPKG_CROSS_ARENA_REFRESH_ACK;
struct tagGMPKG_CROSS_ARENA_YJ_CHALLENGE_ACK;
struct tagSTblItemCount;

// The arena between servers, played in seasons. The player's own record keeps a summary of it.
class CrossArenaData : public client_base::Single<CrossArenaData> {
 public:
  static constexpr Word kTicket = 217;
  static constexpr int kRankSeconds = 300;  // for which a top list counts as fresh

  bool Init() override;
  void Connect(const Notice&) override;
  void RegisterReConnectHandler(std::function<void()> handler) { m_fnReConnectHandler = std::move(handler); }
  void UnRegisterReConnectHandler() { m_fnReConnectHandler = nullptr; }

  // --- Requests ---
  // Unless forced, a bag that is still good comes at once: to the function, or else as the usual notice.
  void RequestBag(bool force, std::function<void(void* bag)> onData = {});
  void RequestRefresh();
  void RequestRank();
  void RequestLike(Dword server, DInt64 role);
  void RequestChallenge(Dword server, Dword rank);
  void RequestFastChallenge();
  void RequestBuyChallengeTicket(Word count);

  // --- Answers; each is told to the windows ---
  void SetBag(const tagGMPKG_CROSS_ARENA_OPEN_ACK& answer);
  void SetRefresh(const tagGMPKG_CROSS_ARENA_REFRESH_ACK& answer);
  void SetRank(const tagGMPKG_CROSS_ARENA_RANK_TOP_LIST_ACK& answer);
  void SetLike(tagGMPKG_CROSS_ARENA_LIKE_ACK& answer);
  void SetChallenge(tagGMPKG_CROSS_ARENA_CHALLENGE_ACK& answer);
  void SetFastChallenge(const tagGMPKG_CROSS_ARENA_YJ_CHALLENGE_ACK& answer);
  void SetChallengeTicket(const tagGMPKG_CROSS_ARENA_CHALLENGE_COUNT_BUY_ACK& answer);
  void SetPoint(const tagGMPKG_CROSS_ARENA_POINTS_CHANGE_NTF& notice);

  // --- The season ---
  bool IsCrossArenaOpen() const { return m_bOpen; }
  bool NeedUpdateCrossArenaBag() const;  // it has begun or ended since the server last told
  Dword GetCrossArenaStartTime() const;  // of the next one, once this one is over
  Dword GetCrossArenaEndTime() const { return m_nEndTime; }
  std::string GetCrossArenaOpenTime() const;  // how long until it ends or begins
  bool HasCrossArenaRedPoint() const;

  // --- The player's standing ---
  // Opponents, best first; between seasons the last one's leaders.
  const std::vector<tagGMDT_CROSS_ARENA_MEMBER>& GetCrossArenaList() const { return m_oBag.m_oVecArenaList; }
  const tagGMDT_CROSS_ARENA_RANK_TOP_LIST_OK& GetTopList() const { return m_oTopList; }
  Dword GetMyRanking() const { return m_oBag.m_nRank; }  // 0: none
  Dword GetMyHighestRanking() const { return m_oBag.m_nBestRank; }
  Int GetPoint() const { return m_oBag.m_nPoint; }
  Word GetChallengeCount() const { return m_oBag.m_nUsed; }
  Word GetChallengeBuyCount() const { return m_oBag.m_nBought; }
  int GetFreeChallenges() const;                      // left today
  int GetTicketsForSale() const;                      // left today
  const tagSTblItemCount* GetNextTicketCost() const;  // null: no more today
  int GetTicketPrice(Dword count) const;

  // --- The last challenge ---
  Int GetPointReward() const { return m_nPointReward; }
  void SetPointReward(Int points) { m_nPointReward = points; }
  Dword GetOldRanking() const { return m_nOldRank; }
  Dword GetNewRanking() const { return m_nNewRank; }
  bool HasCrossArenaBreachGift() const { return m_bBreachGift; }  // for a new best rank
  bool GetCrossArenaBreachGift() { return std::exchange(m_bBreachGift, false); }

 private:
  void StartBattle(const tagGMPKG_CROSS_ARENA_CHALLENGE_ACK& answer);
  void TakeBag(const tagGMDT_CROSS_ARENA_OPEN_OK& bag);
  void Mirror() const;

  std::function<void()> m_fnReConnectHandler;
  tagGMDT_CROSS_ARENA_OPEN_OK m_oBag;
  tagGMDT_CROSS_ARENA_RANK_TOP_LIST_OK m_oTopList;
  Dword m_nStartTime = 0, m_nEndTime = 0, m_nOldRank = 0, m_nNewRank = 0;
  Int m_nPointReward = 0;
  bool m_bBagLoaded = false, m_bOpen = false, m_bBreachGift = false;
};
inline CrossArenaData& crossArena() { return *CrossArenaData::GetInstance(); }

bool IsOwnEntry(const tagGMDT_CROSS_MEMBER& entry);
