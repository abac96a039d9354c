#pragma once
#include "base/ui.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"

// More words for windows, beside those of shortcuts.h. For source files only.

inline Ui RedPoint(const Ui& widget) { return widget["Image_Common_New_Information"]; }
inline void CloseTopDialog() { home().PopTopDialog(); }

// False: it is closed, and the player is told why.
inline bool RequireSystem(int system) {
  std::string reason;
  const bool open = CheckSystemOpen(system, &reason);
  if (!open) Toast(reason);
  return open;
}

// As ShowItem; item 0 leaves the slot empty, but shown.
ItemObject* FillSlot(const Ui& slot, Word item, int64_t count = 0);
void FillSlots(const Ui& parent, const ItemCounts& items, size_t slots);  // "Panel_Icon_Shape_Item%d"
