#pragma once
#include "base/base_data.h"
#include "net/records/rewards.h"

struct tagGMPKG_ZHANLING_REWARD_ACK;
struct tagGMPKG_ZHANLING_REWARD_ALL_ACK;

// The battle pass.
class ZhanLingData : public client_base::Single<ZhanLingData> {
 public:
  const tagGMDT_ZHANLING_BAG& GetBag() const { return m_oBag; }
  // Each tells its window.
  void SetZhanLingData(const tagGMDT_ZHANLING_BAG& bag);
  void GetZhanLingReward(tagGMPKG_ZHANLING_REWARD_ACK& answer);
  void UpdateZhanLingData(tagGMPKG_ZHANLING_REWARD_ALL_ACK& answer);

 private:
  tagGMDT_ZHANLING_BAG m_oBag;
};
