#pragma once
#include "features/gear/equip_model.h"

// What the windows of the mysteries' equipment share; nearly all of it is in EquipModel.
class MysteryEquipData : public client_base::Single<MysteryEquipData, EquipModel> {
 public:
  const EquipKind& Kind() const override { return EquipKind::Mystery(); }
  void RefreshUnitPage() override;

  Word getSelectMystery() const { return m_nSelectUnit; }
  void setSelectMystery(Word mystery) { m_nSelectUnit = mystery; }

  bool HasEquipAdvanceRedPoint(Word mystery) const;  // a piece to put on, or a quality to raise
  bool HasRedPointAboutEquip() const;                // of any mystery
  static bool EquipComposeHasRP(int tab = 0);        // tabs count from 1; 0: any
};
inline MysteryEquipData& mysteryEquipment() { return *MysteryEquipData::GetInstance(); }
