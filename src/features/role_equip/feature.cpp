#include "features/feature.h"

#include "features/role_equip/gem_compose_page.h"
#include "features/role_equip/role_equip_pages.h"
#include "features/role_equip/role_equip_wnd.h"

Feature roleEquipFeature() {
  using namespace normal_scene_ui;
  static constexpr DialogWnd dialogs[] = {{kDialogRoleEquip, makeWnd<RoleEquipWnd>},
                                          {kDialogRoleEquipMaterial, makeWnd<RoleEquipMaterialWnd>}};
  static constexpr Page pages[] = {{WidgetManager::kRoleEquipMain, makePage<RoleEquipMainWidget>},
                                   {WidgetManager::kRoleEquipBag, makePage<RoleEquipBag>},
                                   {WidgetManager::kRoleEquipGem, makePage<RoleEquipGemWidget>},
                                   {WidgetManager::kRoleEquipGemCompose, makePage<RoleEquipGemCompose>}};
  return {dialogs, pages, destroyModels<RoleEquipData>};
}
