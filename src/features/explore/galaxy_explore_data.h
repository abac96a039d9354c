#pragma once
#include <cstdint>

#include "base/base_data.h"
#include "net/records/exploration.h"
#include "tables/explore_tables.h"

// The exploration of the galaxy: steps for stamina, treasure hunts, and chests with their keys.
class GalaxyExploreData : public client_base::Single<GalaxyExploreData> {
 public:
  static constexpr int kChestKinds = 3;  // counted from 0
  static constexpr Word kStaminaGift = 22;
  // What is missing for an opening.
  struct Shortage {
    Byte opening = 0;
    tagGMDT_ITEM_COUNT chests, keys;
    bool IsNone() const { return chests.m_nCount == 0 && keys.m_nCount == 0; }
    int64_t GetPrice() const;
  };

  bool Init() override;
  void RequestData();
  bool HasGalaxyExploreRedPoint() const;
  bool HasOpenChestRP() const;
  bool HasNewAreaRP() const;

  const CTblExplore::CItem* GetArea() const { return g_oTblExplore.Get(m_oBag.m_nArea); }
  const CTblExplore::CItem* GetNextArea() const;
  bool IsRewardDue() const;
  static Word GetStaminaItem();
  static int GetStaminaLimit();
  static int GetStaminaPurchaseLimit();                  // of items, a day
  static int64_t GetStaminaCost(int bought, int count);  // in diamonds
  static void UseStaminaItems(uint32_t count);

  Dword GetHuntSecondsLeft() const;
  const CTblExploreGemCost::CItem* GetNextDraw() const;  // null: the hunt has no more

  static Byte GetOpening(int kind, bool tenTimes) { return Byte(2 * kind + 1 + tenTimes); }
  Int GetChestCount(int kind) const { return GetCount(kFirstChest + 2 * kind); }
  Int GetKeyCount(int kind) const { return GetCount(kFirstChest + 2 * kind + 1); }
  Shortage GetShortage(int kind, bool tenTimes) const;

  tagGMDT_EXPLORE_BAG m_oBag;

 private:
  static constexpr int kFirstChest = 41002;  // each chest's item is followed by its key's
  template <class Answer, class Apply>
  void Follow(const char* notice, Apply take);
  Int GetCount(int item) const;
};
inline GalaxyExploreData& galaxy() { return *GalaxyExploreData::GetInstance(); }
