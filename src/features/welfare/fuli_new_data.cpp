/*
 * Brings the gold record and the plan records into one form for the window, keeps one record for
 * each kind of plan, and reckons when the day's chests renew.
 */
#include "features/welfare/fuli_new_data.h"

#include "engine/clock.h"
#include "features/common/prices.h"
#include "tables/base_tables.h"
#include "tables/picks.h"

FuLiNewData::Chest FuLiNewData::GetChest(int chest) const {
  constexpr Word kGoldScale = 324;
  if (chest == kGoldChest) {
    return {m_oGold.m_nOpenedFlag != 0,      m_oGold.m_nClaimedFlag != 0, m_oGold.m_nBoughtFlag != 0,
            {{kItemGold, m_oGold.m_nCount}}, m_oGold.m_nRecharge,         GetParamInt32(kGoldScale)};
  }
  const auto* const plan = tables::firstOf(m_oVecNewList, &tagGMDT_FULI_NEW::m_nKind, chest);
  // A plan without a record reads as a closed chest with no product to buy.
  if (!plan) return {};
  return {plan->m_nOpenedFlag == 1, plan->m_nClaimedFlag != 0, plan->m_nBoughtFlag != 0,
          plan->m_oVecItems,        plan->m_nRecharge,         plan->m_nScale};
}

void FuLiNewData::setFuliNewByType(const tagGMDT_FULI_NEW& plan) {
  std::erase_if(m_oVecNewList,
                [&plan](const tagGMDT_FULI_NEW& held) { return held.m_nKind == plan.m_nKind; });
  m_oVecNewList.push_back(plan);
}

int64_t FuLiNewData::NextRenewal(int64_t now) {
  constexpr int64_t kDay = 86400, kRenewal = 17400;
  // Counts the seconds since the last 04:50 and takes them off a full day. At 04:00 local time
  // 83400 have passed, so 3000 remain; at 04:50 sharp it is a whole day, never 0.
  return now + kDay - (now + engine::clock().zoneSeconds(now) + kDay - kRenewal) % kDay;
}
