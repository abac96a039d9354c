#pragma once
#include "base/base_data.h"
#include "net/packets/hero_campaign.h"
#include "tables/campaign_tables.h"

// The hero campaign: a ladder of monsters, bosses and chests, paid for with a stamina of its own.
class HeroCampaignData : public client_base::Single<HeroCampaignData> {
 public:
  enum StageType : Byte { kMonster = 1, kBoss = 2, kChest = 3 };
  // Of the MessageCenter. Those about a chest carry the server's answer.
  enum Message : Word { kChestOpened = 5, kPlaysBoughtForSweep = 6, kPlaysBought = 7, kChestShown = 8 };

  static constexpr const char* kChanged = "NC_HEROCAMP_CHANGED";  // a notice: several windows show the bag

  bool Init() override;
  bool Reset() override;
  void Disconnect(const Notice&) override;
  void Connect(const Notice&) override { RequestBag(); }

  // --- Requests ---
  void RequestBag();
  void RequestBattle(unsigned stage);
  void RequestDrawChest();  // of the selected stage, as the next
  void BuyBattleCount();    // asks the player first, or tells why not
  bool RequirePlay();       // false: stamina or plays are used up, and more are offered

  // --- What the server tells ---
  void UpdateCampResult(const tagGMPKG_HEROCAMP_END_ACK& answer);
  void UpdateCampQuickBattleResult(const tagGMPKG_HEROCAMP_SAODANG_ACK& answer);
  void UpdateCampBuy(const tagGMPKG_HEROCAMP_BUYCOUNT_ACK& answer);
  void UpdateCampBuySP(const tagGMPKG_HEROCAMP_BUYSP_ACK& answer);
  void UpdateCampSPNtf(const tagGMPKG_HEROCAMP_SPCHANGE_NTF& push) { m_oBag.m_nStamina = push.m_nStamina; }
  void UpdateCampActNtf(const tagGMPKG_HEROCAMP_ACTIVE_NTF& push) { m_oBag = push.m_oHeroCampBag; }
  void UpdateDayPassNtf();

  // --- Questions ---
  const tagGMDT_HEROCAMP_BAG& getBag() const { return m_oBag; }
  unsigned getLastPassedCamp() const { return m_oBag.m_nBestCamp; }
  Byte getSPBuyCount() const { return m_oBag.m_nBought; }
  static Word GetMostStamina();
  tagGMDT_HEROCAMP* getHeroCampInfoByID(unsigned stage, bool create = false);
  const CTblHeroCampaign::CItem* GetSelectRow() const {
    return g_oTblHeroCampaign.Get(Word(m_nSelectCampID));
  }

  // --- What the windows share ---
  bool getIsJump() const { return m_bIsJump; }  // another window has chosen the stage that the map opens on
  void setIsJump(bool jump) { m_bIsJump = jump; }
  unsigned getJumpToID() const { return m_nJumpToID; }
  void setJumpToID(unsigned stage) { m_nJumpToID = stage; }
  unsigned getSelectCampID() const { return m_nSelectCampID; }
  void setSelectCampID(unsigned stage) { m_nSelectCampID = stage; }
  Byte getSaoDangCount() const { return m_nSaoDangCount; }
  void setSaoDangCount(Byte count) { m_nSaoDangCount = count; }

 private:
  tagGMDT_HEROCAMP_BAG m_oBag;
  bool m_bIsJump = false;
  unsigned m_nJumpToID = 0, m_nSelectCampID = 0;
  Byte m_nSaoDangCount = 0;
};
inline HeroCampaignData& heroCampaign() { return *HeroCampaignData::GetInstance(); }
