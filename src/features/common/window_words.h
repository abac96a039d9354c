#pragma once
#include "base/ui.h"
#include "features/common/growth.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"

// More words for windows, beside those of shortcuts.h. For source files only.

inline void CloseTopDialog() { home().PopTopDialog(); }

// As ShowItem; item 0 leaves the slot empty, but shown.
ItemObject* FillSlot(const Ui& slot, Word item, int64_t count = kNoCount);
void FillSlots(const Ui& parent, const ItemCounts& items, size_t slots);  // "Panel_Icon_Shape_Item%d"
