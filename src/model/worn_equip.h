#pragma once
#include "model/properties.h"
#include "net/records/item.h"

// One equipment piece of a plane or a mystery, seen through its item. Worn items stand at the slots 1 to 6.
class WornEquip {
 public:
  void SetQuality(Word quality) { m_nQuality = quality; }
  void SetGMDT_ITEM(const tagGMDT_ITEM* item) { m_poItem = item; }

  const tagGMDT_ITEM* m_poItem = nullptr;  // not for longer than until the list of worn items changes
  Word m_nItem = 0, m_nLevel = 0, m_nQuality = 0;

 protected:
  void UseItem(Word item);
  // Finds the piece in that slot.
  const tagGMDT_ITEM* Bind(const std::vector<tagGMDT_ITEM>& worn, Word slot);
};

// The bonus for sets needs all six pieces, each of the colour 4 at least.
bool IsWholeEquipSet(const std::vector<tagGMDT_ITEM>& worn);
// Takes the place of the piece with the same item.
void ReplaceWornItem(std::vector<tagGMDT_ITEM>& worn, const tagGMDT_ITEM& item);

// The part of their properties that both kinds share; any row may be missing.
template <class Equip, class Level, class Star>
void GetWornEquipProps(const Equip* equip, const Level* level, const Star* star, PropList& out) {
  if (!equip) return;
  if (level) GetBasicPropValues(equip->Prop, out, level->PropCoe);
  GetBasicPropValues(equip->QualityProp, out);
  if (star) GetBasicPropValues(star->Prop, out);
}
