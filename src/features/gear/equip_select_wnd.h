#pragma once
#include "features/common/row_list.h"
#include "features/gear/equip_wnd.h"

// The pieces for the selected slot, the worn one first: to take it off, or to put another one on.
class EquipSelectWnd : public EquipWnd {
 public:
  using EquipWnd::EquipWnd;
  void InitWnd(void* param) override;
  void UpdateWnd() override;

 private:
  void FillRow(const Ui& row, size_t index);
  void TakeOff();
  void Choose(Word bagSlot);

  LongList m_oList;
  std::vector<EquipPiece> m_oVecPiece;
  bool m_bWornFirst = false;
};

// The same pieces to tick, with the sum of what they are worth.
class EquipMultiSelectWnd : public EquipWnd {
 public:
  using EquipWnd::EquipWnd;
  void InitWnd(void* param) override;
  void UpdateWnd() override;
  const std::vector<Word>& GetSelection() const { return m_oVecSelection; }  // bag slots, as they were ticked

 private:
  void OnTick(const EquipPiece& piece, bool on);

  RowList m_oList;
  std::vector<Word> m_oVecSelection;
  int64_t m_nTotal = 0;
};
