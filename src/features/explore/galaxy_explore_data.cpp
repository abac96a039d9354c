#include "features/explore/galaxy_explore_data.h"

#include <algorithm>
#include <cmath>

#include "features/common/countdown.h"
#include "features/common/shortcuts.h"
#include "model/campaign_data.h"
#include "net/packets/exploration.h"
#include "net/packets/item.h"
#include "tables/item_tables.h"
#include "tables/picks.h"
#include "tables/shop_tables.h"
#include "tables/welfare_tables.h"

template <class Answer, class Apply>
void GalaxyExploreData::Follow(const char* notice, Apply take) {
  KXNotification::GetInstance()->BindNotification(
      this, notice, [take](const Notice& posted) { take(posted.As<Answer>()); });
}

// The windows ask for the model before they listen themselves, so they find it up to date. The bag and the
// count of draws hold also when they come with a refusal.
bool GalaxyExploreData::Init() {
  const auto takeBag = [this](const auto& answer) { m_oBag = answer.m_oExploreBag; };
  Follow<tagGMPKG_EXPLORE_DATA_ACK>("RECEIVE_GALAXY_EXPLORE_DATA", takeBag);
  Follow<tagGMPKG_EXPLORE_SELECT_AREA_ACK>("RECEIVE_GALAXY_EXPLORE_SEL_AREA", takeBag);
  Follow<tagGMPKG_EXPLORE_ACK>("RECEIVE_GALAXY_EXPLORE", [takeBag](const auto& answer) {
    if (answer.m_nResult == 0) takeBag(answer);
  });
  Follow<tagGMPKG_EXPLORE_REWARD_ACK>("RECEIVE_GALAXY_EXPLORE_REWARD", [this](const auto& answer) {
    m_oBag.m_nProgress = answer.m_nProgress;
  });
  Follow<tagGMPKG_EXPLORE_GEM_ACK>("RECEIVE_GALAXY_EXPLORE_GEM", [this](const auto& answer) {
    m_oBag.m_nGemSearched = answer.m_nGemSearched;
  });
  Follow<tagGMPKG_EXPLORE_OPEN_ACK>("RECEIVE_GALAXY_EXPLORE_CHEST",
                                    [this](const auto& answer) { m_oBag.m_oVecChest = answer.m_oVecChest; });
  Follow<tagGMPKG_EXPLORE_CHEST_NTF>("NC_RECEIVE_GALAXY_CHEST_NTF",
                                     [this](const auto& notice) { m_oBag.m_oVecChest = notice.m_oVecChest; });
  return true;
}

void GalaxyExploreData::RequestData() {
  if (CheckSystemOpen(kSystemExploration)) SendAndWait(tagGMPKG_EXPLORE_DATA_REQ{});
}

bool GalaxyExploreData::HasGalaxyExploreRedPoint() const {
  return CheckSystemOpen(kSystemExploration) &&
         (player().m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kExplore] != 0 ||
          (GetNextDraw() && GetHuntSecondsLeft() > 0));
}

bool GalaxyExploreData::HasOpenChestRP() const {
  for (int kind = 0; kind < kChestKinds; ++kind) {
    if (GetChestCount(kind) > 1 && GetKeyCount(kind) > 1) return CheckSystemOpen(kSystemExploration);
  }
  return false;
}

bool GalaxyExploreData::HasNewAreaRP() const {
  const auto* const next = g_oTblExplore.Get(Byte(m_oBag.m_nArea + 1));
  CampaignData& campaign = *CampaignData::GetInstance();
  return next && campaign.GetLastCampaign(1) >= next->CampaignID &&
         campaign.CheckCampaignIsPassed(next->CampaignID);
}

// --- Steps ---

const CTblExplore::CItem* GalaxyExploreData::GetNextArea() const {
  const auto areas = g_oTblExplore.Rows();
  const auto next = std::ranges::upper_bound(areas, m_oBag.m_nArea, {}, &CTblExplore::CItem::AreaID);
  return next == areas.end() ? nullptr : &*next;
}

bool GalaxyExploreData::IsRewardDue() const {
  return GetArea() && m_oBag.m_nProgress >= GetArea()->RewardProgress;
}

Word GalaxyExploreData::GetStaminaItem() {
  const auto* const gift = g_oTblFuLiGiftLimit.Get(kStaminaGift);
  return gift ? gift->Items.ItemID : Word(0);
}

int GalaxyExploreData::GetStaminaLimit() {
  const auto* const rights = g_oTblVipRight.Get(player().m_nVipLevel);
  return rights ? rights->ExploreNaiLiMax : 0;
}

int GalaxyExploreData::GetStaminaPurchaseLimit() {
  const auto* const gift = g_oTblFuLiGiftLimit.Get(kStaminaGift);
  if (!gift || gift->VIPLimit.empty()) return 0;
  return gift->VIPLimit[std::min<size_t>(player().m_nVipLevel, gift->VIPLimit.size() - 1)].Count;
}

int64_t GalaxyExploreData::GetStaminaCost(int bought, int count) {
  const auto* const gift = g_oTblFuLiGiftLimit.Get(kStaminaGift);
  if (!gift || gift->Cost.empty()) return 0;
  int64_t cost = 0;
  for (int purchase = bought + 1; purchase <= bought + count; ++purchase) {
    const auto* const step = tables::lastReached(gift->Cost, &tagSTblFuLiGiftCost::Times, purchase);
    cost += (step ? *step : gift->Cost.front()).Cost;
  }
  return cost;
}

void GalaxyExploreData::UseStaminaItems(uint32_t count) {
  const tagGMDT_ITEM* const stack = player().GetItemByID(GetStaminaItem());
  if (!stack) return;
  SendAndWait(tagGMPKG_ITEM_USE_REQ{stack->m_nSlot, Word(std::min<uint32_t>(count, UINT16_MAX))});
}

// --- Treasure hunts ---

Dword GalaxyExploreData::GetHuntSecondsLeft() const { return Dword(SecondsUntil(m_oBag.m_nGemEndTime)); }

const CTblExploreGemCost::CItem* GalaxyExploreData::GetNextDraw() const {
  return g_oTblExploreGemCost.Get(Word(m_oBag.m_nGemSearched + 1));
}

// --- Chests ---

Int GalaxyExploreData::GetCount(int item) const {
  Int count = 0;
  for (const tagGMDT_EXPLORE_CHEST& held : m_oBag.m_oVecChest) {
    if (held.m_nItem == item) count = held.m_nCount;
  }
  return count;
}

// Without a price there is no opening.
GalaxyExploreData::Shortage GalaxyExploreData::GetShortage(int kind, bool tenTimes) const {
  const auto* const row = g_oTblExploreTreasure.Get(GetOpening(kind, tenTimes));
  if (!row || row->CostItems.size() < 2) return {};
  const auto lack = [](const tagSTblItemCount& cost, Int held) {
    return tagGMDT_ITEM_COUNT{cost.ItemID,
                              Int(std::clamp<int64_t>(int64_t{cost.Count} - held, 0, INT32_MAX))};
  };
  return {row->ID, lack(row->CostItems[1], GetChestCount(kind)), lack(row->CostItems[0], GetKeyCount(kind))};
}

int64_t GalaxyExploreData::Shortage::GetPrice() const {
  const auto unitPrice = [](Word item) {
    const auto* const row = g_oTblItem.Get(item);
    return row ? row->UnitPrice : 0;
  };
  return int64_t(std::trunc(unitPrice(chests.m_nItem)) * chests.m_nCount +
                 unitPrice(keys.m_nItem) * keys.m_nCount);
}
