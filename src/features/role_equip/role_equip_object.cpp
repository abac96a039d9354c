/*
 * Fills a cell from the shared item layout, whose frame picture is then chosen by the piece's
 * quality.
 */
#include "features/role_equip/role_equip_object.h"

#include "engine/layout.h"
#include "tables/leader_tables.h"

void RoleEquipObject::InitWithParams(engine::Size size) {
  if (const auto layout = engine::loadLayout("Common_Icon_Shape_Item.json")) copyFrom(*layout);
  // Width alone sets the scale: 60 asked of a layout 120 wide gives 0.5.
  if (size.width > 0 && getContentSize().width > 0) setScale(size.width / getContentSize().width);
}

void RoleEquipObject::UpdateItemByEquipId(uint16_t equip) {
  if (const auto* row = g_oTblRoleEquip.Get(equip)) updateQuality(row->Quality);
}

void RoleEquipObject::updateQuality(uint16_t quality) {
  Ui(this)["Image_Icon_Frame"].Image(Format("normalscene/common/common_icon_b_%d.png", quality));
}
