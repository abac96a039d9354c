#pragma once
#include <optional>
#include <vector>

#include "net/packets/welfare.h"
#include "tables/welfare_tables.h"

using BoughtGifts = std::vector<tagGMDT_FULI_GIFT>;
enum GiftKind : Byte { kLimitedGifts = 1, kVipGifts = 2 };

int64_t GiftStepOf(const std::vector<tagSTblFuLiGiftCost>& steps, int purchase);  // its price or discount
int TimesBought(const BoughtGifts& gifts, Word gift);                             // today
bool CanBeOrdered(int gift);  // requests have one byte for it; cut off, it would buy another
std::optional<tagGMPKG_FULI_GIFT_BUY_REQ> GiftOrder(GiftKind kind, int gift, int count);

// A limited gift pack as it stands for the player today. Its price rises with each purchase.
struct GiftOffer {
  GiftOffer(Word gift, int bought);

  int64_t Price(int count) const;       // of so many more
  int Affordable(int64_t money) const;  // of those left
  double Discount() const;              // of the next one, in tenths of the full price; 0: none

  CTblFuLiGiftLimit::CItem row;  // an empty one for a pack that the table lacks
  int bought = 0, left = 0;
  int listed = 0;  // left, as the list tells it: there alone VIP level 0 may have extra purchases
};
