#pragma once
#include <map>
#include <string>
#include <vector>

#include "base/systems.h"
#include "model/building_bag.h"
#include "model/dress_bag.h"
#include "model/leader.h"
#include "model/line_up.h"
#include "model/member.h"
#include "model/mount_bag.h"
#include "model/mystery.h"
#include "model/small_bags.h"
#include "net/packets/store.h"
#include "net/records/arena.h"
#include "net/records/player.h"
#include "net/records/player_view.h"
#include "net/records/recharge.h"

struct tagGMPKG_ITEM_COMPOSE_ACK;
struct tagGMPKG_LEADEREQUIP_EMBED_ACK;
struct tagGMPKG_LEADEREQUIP_SHENGJI_ACK;

// The player's account as the server last told it. Its members have the names that they have in the records.
class CGMPlayer {
 public:
  static CGMPlayer* GetInstance();
  static CGMPlayer* GetInstNoNew();
  static void SafeDestroy();  // before another account logs in

  CGMPlayer();
  CGMPlayer(const CGMPlayer&) = delete;
  void Reset();  // before the whole record comes again
  void UpdatePlayerDataByGMDT_PLAYER(const tagGMDT_PLAYER& player);
  void UpdateStatFlags(const tagGMDT_STAT_FLAGS& flags) { m_oStatFlags = flags; }
  void UpdateRoleName(const std::string& name) { m_strRoleName = name; }
  void UpdateProps() {}

  // --- Items. A pointer into the bag lives until its next change. ---
  void UpdateItemBagByGMDT_ITEM_CHANGE(const tagGMDT_ITEM_CHANGE& change);
  void UpdateItem(const tagGMDT_ITEM& item);  // in its slot, if that is in use
  tagGMDT_ITEM* GetItemBySlot(Word slot);
  tagGMDT_ITEM* GetItemByID(unsigned item);
  tagGMDT_ITEM* GetItemByType(Word item) { return GetItemByID(item); }
  uint32_t GetItemCountByID(Word item) const;  // over all slots
  bool UseItemByID(Word item, Word count);     // from the largest stacks; all or nothing
  static bool CheckBagRedPoint(const std::vector<tagGMDT_ITEM*>& items);
  static bool CheckBagRedPoint(const std::vector<tagGMDT_ITEM>& items);

  // --- Totals after a change, and the displays that follow them ---
  void UpdatePlayerSp(int stamina);
  void UpdatePlayerGold(int gold);
  void UpdatePlayerDiamond(int diamond);
  void UpdatePlayerDiamondCZ(int diamond) { m_nRechargeDiamond = diamond; }
  void UpdatePlayerZiZuan(int count) { m_oLeader.UpdateZiZuan(count); }
  void UpdateVipLevel(Byte level);
  void UpdatePetMechaBought();
  void UpdateLevelUpInfo(const tagGMDT_LEVELUP& levelUp);

  // --- Strength. The total is the server's. ---
  uint32_t GetCombatPoint() const { return uint32_t(m_nCombat); }
  void SetCombatPointFromServer(int value) { m_nCombat = value; }
  void SetGMDT_PROP_BAG(const tagGMDT_PROP_BAG& bag) { m_oPropBag = bag; }
  const tagGMDT_PROP_BAG& GetGMDT_PROP_BAG() const { return m_oPropBag; }
  void _GetLevelProps(PropList& out) const;

  // --- The leader ---
  void UpdateLeaderIcon(Word icon);
  void UpdateLeaderEquipByGMDT_LEADEREQUIP(const tagGMDT_LEADEREQUIP& equip);
  void UpdateLeaderEquipPutOn(const tagGMDT_LEADEREQUIP& equip, const tagGMDT_ITEM& item);
  void UpdateLeaderEmbedded(const tagGMPKG_LEADEREQUIP_EMBED_ACK& answer);
  // Nothing in the game calls these two: the packets' handlers apply the answers already.
  void UpdateLeaderEquipUpgrade(const tagGMPKG_LEADEREQUIP_SHENGJI_ACK& answer);
  void UpdateEquipComposed(const tagGMPKG_ITEM_COMPOSE_ACK& answer);

  void PushMailToVector(const tagGMDT_MAIL& mail) { m_oVecMail.push_back(mail); }
  void EraseMailFromVector(DInt64 mail);
  void EraseMailsFromVector(std::vector<DInt64>& mails);  // leaves the numbers that no mail has

  // --- The server's clock, in seconds ---
  void SetServerTime(int64_t seconds);
  Dword GetCurServerTime() const;
  Dword GetLeftDayWithExpireTime(Dword expire) const;  // whole days, which begin at 5 in the morning
  static Dword GetDayZeroTime(Dword time);             // the midnight before, by the device's zone
  static int DayPass(Dword later, Dword earlier);      // midnights between them
  void UpdateDayPassNtf() { m_oStaminaBag.m_nBought = 0; }

  // --- Stores and recharging ---
  void UpdateStoreBag(const tagGMPKG_STORE_DATA_ACK& answer);
  Dword& StoreClock(Byte store);  // by its type
  void UpdateRechargeData(const std::vector<tagGMDT_RCG_RECORD>& records) { m_oVecRcgRecord = records; }
  void UpdateRechargeData(const tagGMDT_RCG_RECORD& record);
  void UpdateRewardBagMyself(const tagGMDT_RCG_HUIKUI& rebate);

  bool getIfJumpToArenaStore() const { return m_bIfJumpToArenaStore; }
  void setIfJumpToArenaStore(bool jump) { m_bIfJumpToArenaStore = jump; }
  const std::vector<tagGMDT_STORE_RANK_ITEM>& getGoodsNetData() const { return m_oVecGoods; }
  void setGoodsNetData(std::vector<tagGMDT_STORE_RANK_ITEM> goods) { m_oVecGoods.swap(goods); }
  const std::vector<tagGMDT_STORE_RANK_ITEM>& getAchieveNetData() const { return m_oVecAchieveGoods; }
  void setAchieveNetData(std::vector<tagGMDT_STORE_RANK_ITEM> goods) { m_oVecAchieveGoods.swap(goods); }
  unsigned getWarCrystalCount() const { return m_nWarCrystalCount; }
  void setWarCrystalCount(unsigned count) { m_nWarCrystalCount = count; }

  // --- From the player's record ---
  DInt64 m_nRole = 0;
  std::string m_strRoleName;
  Word m_nHead = 0;
  Byte m_nValue1 = 0, m_nVipLevel = 0;
  Dword m_nVipExp = 0;
  Word m_nLevel = 0;
  Dword m_nExp = 0;
  Int m_nDiamond = 0, m_nRechargeDiamond = 0, m_nGold = 0;
  Byte m_nBattleMode = 0;
  Dword m_nCreateTime = 0;
  Byte m_nEndlessRank = 0;
  std::string m_strPhone;  // bound to the account
  tagGMDT_STAT_FLAGS m_oStatFlags;
  tagGMDT_SPBAG m_oStaminaBag;
  CGMLeader m_oLeader;
  CGMMemberBag m_oMemberBag;
  CGMChuZhanBag m_oChuZhanBag;
  CGMGuildBag m_oGuildBag;
  CGMMountBag m_oMountBag;
  CGMDressBag m_oDressBag;
  CGMMysteryBag m_oMysteryBag;
  CGMBuildingBag m_oBuildingBag;
  CGMFlyingChessBag m_oFlyingChessBag;
  Word m_nItemBagValue = 0;
  std::vector<tagGMDT_ITEM> m_oVecItems;
  tagGMDT_ARENA_BAG m_oArenaBag;
  tagGMDT_EXT_BAG m_oExtBag;
  tagGMDT_HONOR_BAG m_oHonorBag;
  tagGMDT_NEW_TASK_BAG m_oNewTaskBag;
  tagGMDT_MYSTERY_WAR_BAG m_oMysteryWarBag;
  tagGMDT_MINE_BAG m_oMineBag;
  tagGMDT_TITLE_BAG m_oTitleBag;
  tagGMDT_CROSS_ARENA_BAG m_oCrossArenaBag;
  Byte m_nHonorExchangeFlag = 0;

  // --- Told apart from it ---
  std::vector<tagGMDT_MAIL> m_oVecMail;
  std::map<Byte, tagGMPKG_STORE_DATA_ACK> m_mapStore;  // by the store's type; empty until it was asked for
  Dword m_nStoreTime = 0, m_nArenaStoreTime = 0, m_nCrossArenaStoreTime = 0;  // the stores' clocks
  std::vector<tagGMDT_RCG_RECORD> m_oVecRcgRecord;
  Int m_nVoucher = 0;
  Int m_nPieceCrystal = 0;                         // for pieces of planes
  std::map<Byte, tagGMDT_RCG_HUIKUI> m_mapRebate;  // one for each group of the table
  tagGMDT_PLAYER_VIEW_DATA m_oViewData;            // the player last looked at
  Byte m_nRewardCenterFlag = 0;

 private:
  void FillBags(const tagGMDT_PLAYER& player);
  void FillValues(const tagGMDT_PLAYER& player);

  Int m_nCombat = 0;
  tagGMDT_PROP_BAG m_oPropBag;
  int64_t m_nServerTime = 0, m_nServerTimeAt = 0;  // the latter by the device's clock
  bool m_bIfJumpToArenaStore = false;
  std::vector<tagGMDT_STORE_RANK_ITEM> m_oVecGoods, m_oVecAchieveGoods;
  unsigned m_nWarCrystalCount = 0;
};

// The combat point that the player was last shown.
extern int32_t g_snCombatPoint;
void ClearCombatPointValue();

constexpr Word kNeverOpens = 999;  // as the level that a table asks for

// Whether a feature is open to the player; else the reason, if asked for.
bool CheckSystemOpen(int system, std::string* reason = nullptr);
