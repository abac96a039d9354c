#pragma once
#include "base/ui_base_wnd.h"
#include "features/common/row_list.h"
#include "features/common/tabs.h"
#include "features/furnace/furnace_data.h"

// The furnace. Pieces are picked by the handful, planes and commanders one at a time.
class BattlePlaneSmelterWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void Enter(bool opened) override;
  void Leave(bool closed) override;

 private:
  // The half of the layout for pieces, or that for planes and commanders.
  struct Side {
    Ui panel, money, price, preview;
    LongList list;
  };

  SmelterPanelType panel() const { return SmelterPanelType(m_oTabs.Current()); }
  Side& side() { return FurnaceData::IsForUnits(panel()) ? m_oUnits : m_oPieces; }
  void BindTopWidget();
  void BindBodyWidget();
  void BindSide(Side& side, const char* name, const char* row, const char* money);
  void OnTab();
  void Restart();
  void ShowSlots();
  void FillRow(const Ui& row, size_t index);
  void ShowPreview(const FurnaceData::Items& returned);

  bool IsPicked(Word id) const;
  int64_t Price() const;
  void Toggle(Word id);
  void ToggleUnit(Word id);
  void AskForPreview();
  void OnConfirm();
  void Smelt();

  Tabs m_oTabs, m_oSlots;
  Side m_oPieces, m_oUnits;
  std::vector<FurnaceEntry> m_oVecEntry;
  std::vector<Word> m_oVecPicked;  // in the order of their picking
  Word m_nTouchedUnit = 0;         // ticked; the answer of its preview picks it
};
