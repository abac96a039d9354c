#pragma once
#include "model/worn_equip.h"
#include "tables/plane_tables.h"

// One piece of a plane's equipment.
class CGMMemberEquip : public WornEquip, public PropSource<CGMMemberEquip> {
 public:
  CGMMemberEquip() = default;
  explicit CGMMemberEquip(Word item);  // of level 1, worn by nobody
  CGMMemberEquip(Word plane, Word slot) { Init(plane, slot); }
  void Init(Word plane, Word slot);  // the piece that the player's plane wears there
  void SetLevel(Word level);         // 1 when there is no such level
  void GetPropsVec(PropList& out) const;
  void GetProps(PropList& out) const { GetPropsVec(out); }
  void GetRefinePropValues(const CTblMemberEquipRefine::CItem& refine, PropList& out) const;
};
