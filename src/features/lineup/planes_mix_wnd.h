#pragma once
#include "base/ui_base_wnd.h"
#include "features/lineup/support_slots.h"

// The line-up: which planes support the flown one. Every change is saved at once.
class PlanesMixWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override;
  void Enter(bool opened) override;
  void UpdateWnd() override;

 private:
  class PlaneList;
  class MixScience;

  void ShowPage(int page);
  void ShowArrows();
  void ShowSlots();
  void ShowSlot(const Ui& panel, int slot);
  void updateBottomProps();
  void TouchPreparedSlotLayout(int panel);
  void saveChuZhanBag();
  void AskForCombats();

  SupportSlots m_oSlots;
  int m_nPage = 0;
  OwnChoice m_oChoice{this, [this] { return m_nPage; }, [this](int page) { ShowPage(page); }};
  Ui m_oMain, m_oPanels[SupportSlots::kPage];
  PlaneList* m_poList = nullptr;  // made at first use: the tutorial waits for their layouts
  MixScience* m_poScience = nullptr;
};
