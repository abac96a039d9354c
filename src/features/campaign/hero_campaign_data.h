#pragma once
#include "base/base_data.h"

struct tagGMPKG_HEROCAMP_END_ACK;
struct tagGMPKG_HEROCAMP_SAODANG_ACK;
struct tagGMPKG_HEROCAMP_BUYCOUNT_ACK;
struct tagGMPKG_HEROCAMP_BUYSP_ACK;
struct tagGMPKG_HEROCAMP_SPCHANGE_NTF;
struct tagGMPKG_HEROCAMP_ACTIVE_NTF;

// The hero campaign, and the stage that its windows open on.
class HeroCampaignData : public client_base::Single<HeroCampaignData> {
 public:
  void RequestBag() {}
  void UpdateCampResult(const tagGMPKG_HEROCAMP_END_ACK&) {}
  void UpdateCampQuickBattleResult(const tagGMPKG_HEROCAMP_SAODANG_ACK&) {}
  void UpdateCampBuy(const tagGMPKG_HEROCAMP_BUYCOUNT_ACK&) {}
  void UpdateCampBuySP(const tagGMPKG_HEROCAMP_BUYSP_ACK&) {}
  void UpdateCampSPNtf(const tagGMPKG_HEROCAMP_SPCHANGE_NTF&) {}
  void UpdateCampActNtf(const tagGMPKG_HEROCAMP_ACTIVE_NTF&) {}
  void UpdateDayPassNtf() {}
  unsigned getLastPassedCamp() const { return 0; }  // 0 until the server has told it
  bool getIsJump() const { return m_bIsJump; }
  void setIsJump(bool jump) { m_bIsJump = jump; }
  unsigned getJumpToID() const { return m_nJumpToID; }
  void setJumpToID(unsigned stage) { m_nJumpToID = stage; }
  unsigned getSelectCampID() const { return m_nSelectCampID; }
  void setSelectCampID(unsigned stage) { m_nSelectCampID = stage; }

 private:
  bool m_bIsJump = false;
  unsigned m_nJumpToID = 0, m_nSelectCampID = 0;
};
