#pragma once
#include "base/ui.h"
#include "features/welfare/gift_offer.h"

// The layout in which the player chooses how many of a limited gift pack to buy.
constexpr const char* kGiftChooserFile = "Normal_Welfare_Purchase.json";
void ShowGiftOffer(const Ui& layout, const GiftOffer& offer);
void ShowGiftCount(const Ui& layout, const GiftOffer& offer, int count, int most);
void ShowGiftGain(const std::vector<tagGMDT_ITEM_COUNT>& items);  // gold is only told
