#pragma once
#include "base/base_data.h"

struct tagGMPKG_MYSTERY_EQUIP_TECH_NTF;

// What the windows of the mysteries' equipment share.
class MysteryEquipData : public client_base::Single<MysteryEquipData> {
 public:
  // --- After an answer's handler: its own lists, and the function that the asking window has left ---
  void HandleEquipPut(bool /*on*/, void*) {}
  void HandleEquipQualityUp(void*) {}
  void HandleEquipLevelup(void*) {}
  void HandleEquipStarUp(void*) {}
  void HandleEquipRebirth(void*) {}
  void HandleSplitEquip(void*) {}
  void HandleEquipTechNotify(const tagGMPKG_MYSTERY_EQUIP_TECH_NTF&) {}
};
