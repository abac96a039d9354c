#pragma once
#include <string>
#include <vector>

#include "base/base_data.h"
#include "net/records/rewards.h"

// Rewards for time spent online, step by step, and a field to dig in.
class TimeTreasureData : public client_base::Single<TimeTreasureData> {
 public:
  enum Status { kLater, kClaimable, kClaimed, kCounting };
  static constexpr int kAllUsed = -60;

  int getTblOnlineTime() const;       // seconds that the next step needs
  std::string getOnlineTime() const;  // what is left of them, 01:02:05; empty: none
  Status getStatus(Byte step) const;  // by the server's last count
  void updateTimeTreasure() {         // once a second; ends below 0
    if (m_nSecondsLeft >= 0) --m_nSecondsLeft;
  }

  Dword m_nSeconds = 0;  // online, as the server counts
  Int m_nDigsLeft = 0;
  Byte m_nClaimed = 0;
  std::vector<tagGMDT_TIME_TREASURE> m_oVecDigPos;
  Int64 m_nSecondsLeft = 0;
};
