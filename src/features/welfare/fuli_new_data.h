#pragma once
#include <vector>

#include "base/base_data.h"
#include "net/records/rewards.h"

// The welfare plans for new players.
class FuLiNewData : public client_base::Single<FuLiNewData> {
 public:
  tagGMDT_FULI_NEW_GOLD m_oGold;
  std::vector<tagGMDT_FULI_NEW> m_oVecNewList;
  Dword m_nPlan = 0;
};
