#pragma once
#include <string>
#include <vector>

#include "model/member.h"
#include "net/records/item.h"

// The player's account as the server last told it.
class CGMPlayer {
 public:
  static CGMPlayer* GetInstance();
  static void SafeDestroy();

  tagGMDT_ITEM* GetItemByID(unsigned id);
  tagGMDT_ITEM* GetItemBySlot(Word slot);
  uint32_t GetItemCountByID(Word id) const;  // over all slots
  uint32_t GetCombatPoint() const { return uint32_t(m_nCombat); }
  void SetCombatPointFromServer(int value) { m_nCombat = value; }
  void SetServerTime(int64_t seconds);
  int64_t GetCurServerTime() const;

  std::string m_strRoleName;
  Word m_nLevel = 0;
  Byte m_nVipLevel = 0;
  Int m_nGold = 0, m_nDiamond = 0, m_nZiZuan = 0;
  Word m_nStamina = 0;
  Int m_nBuildValue[3] = {};  // what the base has in store
  std::vector<tagGMDT_ITEM> m_oVecItems;
  CGMMemberBag m_oMemberBag;

 private:
  Int m_nCombat = 0;
  int64_t m_nServerTime = 0, m_nServerTimeAt = 0;
};
