#pragma once
#include "features/common/tabs.h"
#include "features/gear/equip_wnd.h"

// The three techs of the selected unit's set, and how far each piece has come towards their next levels.
class EquipTechWnd : public EquipWnd {
 public:
  using EquipWnd::EquipWnd;
  void InitWnd(void* param) override;
  void Enter(bool opened) override;

 private:
  void OnTab(int tab);
  void Redraw();
  void ShowPiece(const Ui& part, EquipTech tech, const EquipPiece& piece);
  void ShowLevels(EquipTech tech);

  Ui m_oBody;
  Tabs m_oTabs;
};

// A piece's way to the tech's next level.
struct EquipTechProgress {
  float percent = 0;
  int value = 0, goal = 0;
  std::string tip;
};
EquipTechProgress GetEquipTechProgress(const EquipPiece& piece, EquipTech tech, int techLevel);
