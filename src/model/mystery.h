#pragma once
#include "model/lists.h"
#include "model/worn_equip.h"
#include "net/records/mystery.h"

// An artifact with equipment of its own.
class CGMMystery : public tagGMDT_MYSTERY, public PropSource<CGMMystery> {
 public:
  CGMMystery() = default;
  explicit CGMMystery(Word mystery) { InitWithID(mystery); }
  void InitWithID(Word mystery);  // as the player has it, or of level 1
  bool Init(Word mystery, Word level);
  void Reset() { Init(0, 0); }
  void Update(const tagGMDT_MYSTERY& mystery) { static_cast<tagGMDT_MYSTERY&>(*this) = mystery; }
  void UpdateEquipByGMDT_ITEM(const tagGMDT_ITEM& item) { ReplaceWornItem(m_oVecEquips, item); }

  void GetLevelProps(PropList& out) const;
  void GetPotentialProps(PropList& out) const;  // those that its level has opened
  void GetEquipProps(PropList& out) const;      // of the pieces that the player's own one wears
  void GetEquipTechProps(PropList& out) const;
  void GetProps(PropList& out) const;  // all four
  void GetLevelProps(PropMap& map) const;
  void GetPotentialProps(PropMap& map) const;
  void GetAllPotentialProps(PropMap& map) const;
  void GetProps(PropMap& map) const { GetPropsMap(map); }
  uint32_t GetEquipTechCombatPoint() const;
  void GetTechLevelPropsMap(PropMap& map) const;  // these three: only with a whole set of equipment
  void GetTechQualityPropsMap(PropMap& map) const;
  void GetTechStarPropsMap(PropMap& map) const;

 private:
  void AddPotentialProps(Word level, PropList& out) const;
  void AddTechProps(Byte type, Byte level, PropMap& map) const;
};

// One piece of a mystery's equipment.
class CGMMysteryEquip : public WornEquip, public PropSource<CGMMysteryEquip> {
 public:
  CGMMysteryEquip() = default;
  explicit CGMMysteryEquip(Word item);  // of level 1, worn by none
  CGMMysteryEquip(Word mystery, Word slot) { Init(mystery, slot); }
  void Init(Word mystery, Word slot);  // the piece that the player's mystery wears there
  void SetLevel(Word level);           // 1 when there is no such level
  void GetPropsVec(PropList& out) const;
  void GetProps(PropList& out) const { GetPropsVec(out); }
};

// The player's mysteries, by their numbers.
class CGMMysteryBag : public PropSource<CGMMysteryBag> {
 public:
  bool Init() { return true; }
  void Reset() { m_oMysteries.Clear(); }
  void UpdateBag(const tagGMDT_MYSTERY_BAG& bag);
  void UpdateMystery(const tagGMDT_MYSTERY& mystery);
  CGMMystery* GetMystery(Word mystery) const { return m_oMysteries.Find(mystery); }
  void GetProps(PropList& out) const;

  KeptBag<CGMMystery, &CGMMystery::m_nMystery> m_oMysteries;
};
