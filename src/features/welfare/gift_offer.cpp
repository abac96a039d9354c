/*
 * Works out what a limited pack costs and how many the player may still buy, from the table's
 * steps and the purchases made so far. A GiftOffer takes its limits once, when built, so a new one
 * is needed after each purchase.
 */
#include "features/welfare/gift_offer.h"

#include <algorithm>

#include "engine/log.h"
#include "features/common/shortcuts.h"
#include "tables/picks.h"

int64_t GiftStepOf(const std::vector<tagSTblFuLiGiftCost>& steps, int purchase) {
  const auto* const step = tables::lastReached(steps, &tagSTblFuLiGiftCost::Times, purchase);
  return step ? step->Cost : 0;
}

int TimesBought(const BoughtGifts& gifts, Word gift) {
  const auto* const record = tables::firstOf(gifts, &tagGMDT_FULI_GIFT::m_nGift, gift);
  return record ? record->m_nBought : 0;
}

bool CanBeOrdered(int gift) {
  if (gift > UINT8_MAX) engine::log("gift %d can't be ordered: its number doesn't fit the request", gift);
  return gift <= UINT8_MAX;
}

std::optional<tagGMPKG_FULI_GIFT_BUY_REQ> GiftOrder(GiftKind kind, int gift, int count) {
  if (!CanBeOrdered(gift)) return {};
  return tagGMPKG_FULI_GIFT_BUY_REQ{kind, Byte(gift), Byte(count)};
}

GiftOffer::GiftOffer(Word gift, int bought) : row(), bought(bought) {
  if (const auto* const found = g_oTblFuLiGiftLimit.Get(gift)) row = *found;
  const Byte vip = player().m_nVipLevel;
  const auto* const extra = tables::firstOf(row.VIPLimit, &tagSTblFuLiGiftVIPLimit::VIP, vip);
  // Never below 0 when more was bought than the limit, nor above 255, since GiftOrder sends the
  // count as one byte.
  listed = std::clamp(row.Limit + (extra ? extra->Count : 0) - bought, 0, UINT8_MAX);
  left = vip ? listed : std::clamp(row.Limit - bought, 0, UINT8_MAX);
}

int64_t GiftOffer::Price(int count) const {
  int64_t total = 0;
  // Each purchase has its own step: after 2 bought, a count of 2 adds up the 3rd and 4th.
  for (int more = 1; more <= count; ++more) total += GiftStepOf(row.Cost, bought + more);
  return total;
}

// With prices 10, 20 and 30, money of 45 pays for two: 35, then 15, and the third would go below
// 0.
int GiftOffer::Affordable(int64_t money) const {
  int count = 0;
  while (count < left && (money -= GiftStepOf(row.Cost, bought + count + 1)) >= 0) ++count;
  return count;
}

double GiftOffer::Discount() const { return double(GiftStepOf(row.Discount, bought + 1)) / 10; }
