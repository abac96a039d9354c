#pragma once
#include "base/base_data.h"

// The hero campaign, and the stage that its windows open on.
class HeroCampaignData : public client_base::Single<HeroCampaignData> {
 public:
  void RequestBag() {}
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
