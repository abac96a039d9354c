#pragma once
#include "model/properties.h"
#include "net/records/item.h"

// The mounts worn, one for each position.
class CGMMountBag : public PropSource<CGMMountBag> {
 public:
  void UpdateMountBag(const tagGMDT_GUAZAI_BAG& bag) { m_oVecGuaZais = bag.m_oVecGuaZais; }
  void UpdateMountItem(const tagGMDT_ITEM& item);  // takes its position's place
  static void GetPropsByItem(PropList& out, const tagGMDT_ITEM& item);
  static void GetPropsByItem(PropMap& map, const tagGMDT_ITEM& item);
  void GetProps(PropList& out) const;
  void GetPropsMapByPos(PropMap& map, Byte position) const;
  void GetStarupProps(PropMap& map, Word slot) const;
  void GetStrengthenProps(PropMap& map, Byte position) const;
  void GetRefineProps(PropMap& map, Byte position) const;
  void GetPropsAchieve(PropList& out) const;  // for several mounts of a quality

  std::vector<tagGMDT_ITEM> m_oVecGuaZais;

 private:
  const tagGMDT_ITEM* At(Byte position) const;
};
