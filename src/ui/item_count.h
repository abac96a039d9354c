#pragma once
#include <vector>

#include "net/records/item.h"
#include "tables/records.h"

// How much of an item the player has, money included: 1 gold, 2 gold in ten thousands, 3 diamonds, 10 purple
// diamonds, 30 to 32 the base's stores.
uint32_t GetItemCountById(uint16_t item);
tagGMDT_ITEM* GetGMDT_ITEMById(uint16_t item);
tagGMDT_ITEM* GetGMDT_ITEMBySlot(uint16_t slot);

// Whether the player can pay for the next refresh; `cost` is the price to show.
bool GetStoreRefreshCost(uint16_t storeType, uint16_t times, std::vector<tagSTblItemCount>& cost);
bool GetRefreshCost(uint16_t refresh, uint16_t times, std::vector<tagSTblItemCount>& cost);
