#pragma once
#include "model/properties.h"
#include "net/records/item.h"

// What a worn mount brings into a battle.
struct STC_MOUNT_INFO {
  Word m_nSkill = 0;  // 0: the part is empty
  Byte m_nLevel = 1;
  std::vector<std::string> m_oVecBind{"3"};
  Byte m_nAuto = 1;
  std::string m_strModel;
};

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
  void GetPropsAchieve(PropList& out) const;                   // for several mounts of a quality
  void CheckMountAchieve(std::map<Word, Byte>& counts) const;  // adds the mounts, by their quality
  STC_MOUNT_INFO GetMountInfoByMountPart(int part) const;      // from 1

  std::vector<tagGMDT_ITEM> m_oVecGuaZais;

 private:
  const tagGMDT_ITEM* At(Byte position) const;
};
