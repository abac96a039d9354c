#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/base_data.h"
#include "features/common/web_rank.h"
#include "net/packets/world_boss.h"

// The boss that all servers fight on three days of the week: sniped in the morning, attacked from 14:00.
class FullBossData : public client_base::Single<FullBossData> {
 public:
  using RankItemData = WebRank::RankItemData;
  enum Phase { Sniping, Attack, Gone };
  enum RewardState { Claimable, Locked, Taken };

  bool Init() override;

  // --- The schedule, on the server's clock ---
  bool IsOpen() const;
  static Phase GetPhase();
  static Dword GetSecondsLeft();  // until the boss comes, or until it goes

  void RequestBag();  // nothing while it is closed
  tagGMPKG_FULL_BOSS_DATA_ACK& GetData() { return m_oBag; }
  void UpdateBag(const tagGMPKG_FULL_BOSS_DATA_ACK& answer) { m_oBag = answer; }
  int GetRewardBonus() const;  // percent, from diamond strengthening

  // --- The attack that is being fought ---
  void StartBattle(const tagGMPKG_FULL_BOSS_ATTACK_START_ACK& answer);
  Dword getSeed() const { return m_nSeed; }
  Dword getStartTime() const { return m_nStartTime; }
  void ClearDamage() { m_nDamage = 0; }
  void AddDamage(unsigned damage) { m_nDamage += damage; }
  unsigned long long GetDamage() const { return m_nDamage; }
  std::vector<Byte> GetDamageBytes() const;  // eight, the lowest first

  // --- Rewards for the damage of all attacks ---
  bool IsGetReward(Word reward) const;
  RewardState GetRewardState(Byte reward) const;
  std::vector<Byte> GetRewards(RewardState state) const;

  // --- The ranking; the notice's name decides which page it opens ---
  void RequestRank(const std::string& notice) { WebRank::Request("fullBossList", notice); }
  void ParseJson(const char* body, const std::string& notice);
  const RankItemData& GetMyRankData() const { return m_oRank.m_oOwn; }
  const std::vector<RankItemData>& GetRankData() const { return m_oRank.m_oVecRows; }

 private:
  tagGMPKG_FULL_BOSS_DATA_ACK m_oBag;
  Dword m_nSeed = 0, m_nStartTime = 0;
  uint64_t m_nDamage = 0;
  WebRank m_oRank;
};
inline FullBossData& worldBoss() { return *FullBossData::GetInstance(); }
