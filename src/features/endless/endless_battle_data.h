#pragma once
#include <functional>

#include "base/base_data.h"
#include "net/records/endless.h"

struct tagGMPKG_ENDLESS_BAG_ACK;
struct tagGMPKG_ENDLESS_RANKUP_ACK;
struct tagGMPKG_ENDLESS_STARTBATTLE_ACK;

// The endless expedition.
class EndlessBattleData : public client_base::Single<EndlessBattleData> {
 public:
  static EndlessBattleData* GetInstence() { return GetInstance(); }
  void getBaseViewNeedReqWithCallBack(std::function<void()> then);
  void SaveEndlessBag(const tagGMPKG_ENDLESS_BAG_ACK& answer);
  void handlePromotionEvent(const tagGMPKG_ENDLESS_RANKUP_ACK& answer);
  void handleChallengeEvent(const tagGMPKG_ENDLESS_STARTBATTLE_ACK& answer);

  bool getRankUpDirty() const { return m_bRankUpDirty; }
  void setRankUpDirty(bool dirty) { m_bRankUpDirty = dirty; }

  tagGMDT_ENDLESS_BAG m_oBag;

  // Boxes picked up in the last battle.
  unsigned getAfterBattleBoxGotNum() const { return m_nAfterBattleBoxGotNum; }
  void setAfterBattleBoxGotNum(unsigned count) { m_nAfterBattleBoxGotNum = count; }

 private:
  unsigned m_nAfterBattleBoxGotNum = 0;
  std::function<void()> m_pfBaseView;  // when the answer is in
  bool m_bRankUpDirty = false;
};
