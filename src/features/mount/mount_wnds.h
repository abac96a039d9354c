#pragma once
#include "dialogs/base_widget.h"
#include "tables/companion_tables.h"

// --- What they share ---

class ItemObject;
struct tagGMDT_ITEM;

void ShowMountTitle(const Ui& label, const CTblGuaZai::CItem& mount);
ItemObject* ShowMountIcon(const Ui& panel, const tagGMDT_ITEM& mount, const CTblGuaZai::CItem& row);
void ShowMountStars(const Ui& model, int count, float gap);  // copies of it, in place of the last ones
int BottleExp(uint16_t bottle);
