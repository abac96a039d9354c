#pragma once
#include "base/ui.h"
#include "dialogs/base_widget.h"
#include "features/common/paged_wnd.h"
#include "features/common/prop_rows.h"
#include "features/role_equip/role_equip_data.h"

class ItemObject;

// What the pages and pop-ups of the commanders' equipment say alike.

ItemObject* PutRoleEquipIcon(const Ui& panel, Word item);  // null without the panel
void ShowRoleEquipName(const Ui& label, Word equip);
std::string RoleEquipPositionName(int position);

// One property in a cell of two labels.
void ShowPropCell(const Ui& cell, const std::string& name, const std::string& value);

// Cells in a grid that grows from a first one. The layout's second and third cell only tell its steps.
struct PropGrid {
  static PropGrid In(const Ui& panel, const char* cell, size_t columns);  // the cells' numbered name
  void Show(const PropRows& rows) const;

  Ui first;
  engine::Vec2 step;
  size_t columns = 1;
};

// Name, icon and properties, as both lists of pieces have them.
void ShowRoleEquipRow(const Ui& row, const CTblRoleEquip::CItem& piece, const char* iconPanel,
                      const char* combatLabel);

// --- Pop-ups; `onChange` hears when the worn pieces or their strength have changed ---
void showEquipInfoTip(int position, const std::function<void()>& onChange);
void handleSelectEquipLayout(int position, const std::function<void()>& onChange);
