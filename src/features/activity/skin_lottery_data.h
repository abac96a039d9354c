#pragma once
#include "base/base_data.h"
#include "net/wire/fields.h"

struct tagGMPKG_AMS_SKIN_LOTTERY_ACK;
struct tagGMPKG_AMS_SKIN_REWARD_ACK;

// The lottery for a plane's skins.
class SkinLotteryData : public client_base::Single<SkinLotteryData> {
 public:
  Dword getActid() const { return m_nActid; }
  void setActid(Dword activity) { m_nActid = activity; }
  void RefreshSkinLotteryData(const tagGMPKG_AMS_SKIN_LOTTERY_ACK&) {}
  void RefreshBaoxiangState(const tagGMPKG_AMS_SKIN_REWARD_ACK&) {}

 private:
  Dword m_nActid = 0;
};
