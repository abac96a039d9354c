#pragma once
#include "base/ui_base_wnd.h"

struct Refinement;

// Refines the selected piece of the selected plane, for as long as its button is held.
class EquipRefineWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void Enter(bool) override { Redraw(); }

 private:
  static void handleRefineBtnTouch();
  void OnRefined();
  void OnClose();
  void Redraw();
  void ShowLevelUp(const Refinement& refinement);
  void ShowPrices(const Refinement& refinement);
};
