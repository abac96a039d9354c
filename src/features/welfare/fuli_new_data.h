#pragma once
#include <vector>

#include "base/base_data.h"
#include "net/records/rewards.h"

// Four chests a day: the first holds gold, the others follow the plans 1 to 3. Each is opened, claimed for
// free, and may be bought many times as large.
class FuLiNewData : public client_base::Single<FuLiNewData> {
 public:
  struct Chest {
    bool open = false, claimed = false, bought = false;
    std::vector<tagGMDT_ITEM_COUNT> items;
    Word recharge = 0;
    int scale = 0;  // of what is bought
  };
  static constexpr int kGoldChest = 0;

  Chest GetChest(int chest) const;
  void setFuliNewByType(const tagGMDT_FULI_NEW& plan);
  bool IsNewPlayer() const { return m_nStage < 8; }
  static int64_t NextRenewal(int64_t now);  // at 04:50 by the device's zone

  tagGMDT_FULI_NEW_GOLD m_oGold;
  std::vector<tagGMDT_FULI_NEW> m_oVecNewList;
  Dword m_nStage = 0;
};
