#pragma once
#include <string>
#include <vector>

#include "base/base_data.h"
#include "net/records/rewards.h"

// The treasure that is dug for time spent online.
class TimeTreasureData : public client_base::Single<TimeTreasureData> {
 public:
  static constexpr int kAllUsed = -60;
  int getTblOnlineTime() const { return kAllUsed; }  // seconds that the next dig needs
  std::string getOnlineTime() const { return {}; }   // what is left of them, 01:02:05; empty: none
  void Tick() {                                      // once a second; ends below 0
    if (m_nSecondsLeft >= 0) --m_nSecondsLeft;
  }

  Dword m_nSeconds = 0;  // online, as the server counts
  Int m_nDigsLeft = 0;
  Byte m_nClaimed = 0;
  std::vector<tagGMDT_TIME_TREASURE> m_oVecDigPos;
  Int64 m_nSecondsLeft = 0;
};
