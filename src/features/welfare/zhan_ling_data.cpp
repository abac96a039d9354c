#include "features/welfare/zhan_ling_data.h"

#include "net/notification.h"
#include "net/packets/battle_pass.h"

static void post(const char* name, void* data) {
  KXNotification::GetInstance()->PostNotification(name, data);
}

void ZhanLingData::SetZhanLingData(const tagGMDT_ZHANLING_BAG& bag) {
  m_oBag = bag;
  post("NC_ZHANLING_DATA_ACK", &m_oBag);
}

void ZhanLingData::GetZhanLingReward(tagGMPKG_ZHANLING_REWARD_ACK& answer) {
  const size_t index = answer.m_nLevel - size_t{1};  // level 0 is behind every list
  if (index < m_oBag.m_oVecRewards.size()) m_oBag.m_oVecRewards[index] = answer.m_nState;
  post("NC_ZHANLING_REWARD_ACK", &answer);
}

void ZhanLingData::UpdateZhanLingData(tagGMPKG_ZHANLING_REWARD_ALL_ACK& answer) {
  m_oBag.m_oVecRewards = answer.m_oVecRewards;
  post("NC_ZHANLING_REWARD_ALL_ACK", &answer);
}
