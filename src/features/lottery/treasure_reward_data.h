#pragma once
#include "base/base_data.h"
#include "features/common/rewards.h"

// What a draw has brought, on its way to the window that shows it.
class TreasureRewardData : public client_base::Single<TreasureRewardData> {
 public:
  ItemCounts m_oVecItem;
  bool m_bGrid = false;  // of ten draws
};
