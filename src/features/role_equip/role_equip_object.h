#pragma once
#include "base/ui.h"
#include "engine/widget.h"

// A bare cell for a piece of the commanders' equipment: only its frame follows the piece.
class RoleEquipObject : public engine::Layout {
 public:
  void InitWithParams(engine::Size size = {});  // 0: the layout's own
  void UpdateItemByEquipId(uint16_t equip);
  void updateQuality(uint16_t quality);
};
