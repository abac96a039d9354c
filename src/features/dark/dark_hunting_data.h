#pragma once
#include <vector>

#include "base/base_data.h"
#include "net/records/item.h"

// Dark hunting, whose items have a bag of their own.
class DarkHuntingData : public client_base::Single<DarkHuntingData> {
 public:
  void RequestBag() {}
  Byte m_nDrawState = 0;  // whether a draw waits after the last fight
  void UpdateDarkBagItems(const std::vector<tagGMDT_ITEM_COUNT>& items);  // a count of 0 takes one out
};
