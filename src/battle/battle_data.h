#pragma once
#include "base/base_data.h"
#include "net/wire/fields.h"

// What the battle that begins next is about.
class BattleData : public client_base::Single<BattleData> {
 public:
  bool getStoryBattleFlag() const { return m_bStoryBattleFlag; }
  void setStoryBattleFlag(bool story) { m_bStoryBattleFlag = story; }
  Word getCampaignID() const { return m_nCampaignID; }
  void setCampaignID(Word campaign) { m_nCampaignID = campaign; }

 private:
  bool m_bStoryBattleFlag = false;
  Word m_nCampaignID = 0;
};
