#pragma once
#include <vector>

#include "base/base_data.h"
#include "net/packets/world_boss.h"

// The boss that the whole server fights.
class FullBossData : public client_base::Single<FullBossData> {
 public:
  void RequestBag() {}
  bool IsOpen() const { return false; }
  tagGMPKG_FULL_BOSS_DATA_ACK& GetData() { return m_oBag; }
  void UpdateBag(const tagGMPKG_FULL_BOSS_DATA_ACK& answer) { m_oBag = answer; }
  void UpdateStartAck(const tagGMPKG_FULL_BOSS_ATTACK_START_ACK& answer) {
    m_nSeed = answer.m_nSeed;
    m_nStartTime = answer.m_nStartTime;
  }
  Dword getSeed() const { return m_nSeed; }
  Dword getStartTime() const { return m_nStartTime; }
  unsigned long long GetDamage() const { return 0; }  // of this fight
  std::vector<Byte> GetDamageBytes() const { return {}; }

 private:
  tagGMPKG_FULL_BOSS_DATA_ACK m_oBag;
  Dword m_nSeed = 0, m_nStartTime = 0;
};
