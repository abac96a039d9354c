#pragma once
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "net/wire/fields.h"
#include "tables/companion_tables.h"

class CGMMystery;
struct Notice;

// The frame around the page of the mysteries.
class MysteryWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void Enter(bool opened) override;
  void Leave(bool closed) override;
};

// One mystery at a time, on the plane that is flown. Which one is the model's selection.
class MySteryWidgetMain : public normal_scene_ui::BaseWidget {
 public:
  bool init() override;
  void Enter(bool opened) override;
  void Enter() override;
  void Leave() override;
  void UpdateWidget() override;

 private:
  using Level = CTblMysteryLevel::CItem;

  void BindTopWidget();
  void BindBodyWidget();
  void Browse(int way);
  void Select(Word mystery);
  void PlaneFly();
  void ShiftPlane(float offset) const;
  void OnSelectClick();
  void OnEquipTechClick();
  void OnLevelupClick();
  void OnPotentialClick();
  void OnEquipBgClick(int index);
  void OnSelectCallback();
  void OnLevelupCallback(const Notice& notice);

  // --- mystery_page_view.cpp ---
  void Redraw();
  void ShowOwned(const Level* level);
  void ShowConditions(const CTblMystery::CItem& row);
  void ShowMaterial(const tagSTblItemCount* cost);
  void ShowLevels(const CGMMystery& mystery, bool atEnd);
  void ShowEquipment(bool shown);

  Ui m_oPlanePanel, m_oAdvance, m_oMaterialName, m_oSlots[6];
};
