#include "features/role_equip/role_equip_views.h"

#include "ui/item_object.h"
#include "ui/quality.h"

ItemObject* PutRoleEquipIcon(const Ui& panel, Word item) {
  ItemObject* const icon = ItemObject::PutInto(panel);
  if (!icon) return nullptr;
  icon->UpdateItemByItemId(item);
  icon->setTouchEnabled(false);  // its holder takes the tap
  return icon;
}

void ShowRoleEquipName(const Ui& label, Word equip) {
  const auto* piece = g_oTblRoleEquip.Get(equip);
  const auto* item = g_oTblItem.Get(equip);
  label.Text(piece ? piece->Name : "").Color(GetColorByColor(item ? item->Color : 0));
}

std::string RoleEquipPositionName(int position) {
  const auto* row = g_oTblRoleEquipPos.Get(Byte(position));
  return row ? row->Name : "";
}

void ShowPropCell(const Ui& cell, const std::string& name, const std::string& value) {
  cell["Label_Plane_Attribute_Name"].Text(name);
  cell["Label_Plane_Attribute_Value"].Text(value);
}

PropGrid PropGrid::In(const Ui& panel, const char* cell, size_t columns) {
  const Ui first = panel[Format(cell, 1)];
  const auto wayTo = [&](int number) {
    const Ui other = panel[Format(cell, number)].Hide();
    return first && other ? other.Get()->getPosition() - first.Get()->getPosition() : engine::Vec2();
  };
  return {first, {wayTo(2).x, wayTo(3).y}, columns};
}

void PropGrid::Show(const PropRows& rows) const {
  constexpr int kCopyTag = 198753;
  auto* const model = first.Show(!rows.empty()).As<engine::Widget>();
  if (!model) return;
  while (engine::Node* const old = model->getParent()->childByTag(kCopyTag)) old->remove();
  for (size_t i = 0; i < rows.size(); ++i) {
    const engine::RefPtr<engine::Widget> cell =
        i == 0 ? engine::RefPtr<engine::Widget>(model) : model->clone();
    ShowPropCell(cell.get(), rows[i].name, std::to_string(rows[i].value));
    if (i == 0) continue;
    model->getParent()->add(cell, model->getLocalZ(), kCopyTag);
    cell->setName("Panel_Attribute");
    cell->setPosition(model->getPosition() +
                      engine::Vec2{step.x * float(i % columns), step.y * float(i / columns)});
  }
}

void ShowRoleEquipRow(const Ui& row, const CTblRoleEquip::CItem& piece, const char* iconPanel,
                      const char* combatLabel) {
  PutRoleEquipIcon(row[iconPanel], piece.EquipID);
  ShowRoleEquipName(row["Label_Equip_Name"], piece.EquipID);
  row[combatLabel].Text(GetCombatPointByProp(piece.Prop));
  const PropGrid grid = PropGrid::In(row, "Panel_Equip_Attribute%d", 2);
  grid.first["Label_Plane_Attribute_Name"].Color({145, 230, 245});
  grid.Show(PropRowsOf(piece.Prop));
}
