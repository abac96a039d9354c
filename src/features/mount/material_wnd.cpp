/*
 * Works out how much experience the selected mount can still take, draws single rows of materials,
 * and closes or pages back. The sum is made once, in InitWnd, so it doesn't follow a later change
 * of the mount.
 */
#include "features/mount/material_wnd.h"

#include <algorithm>

#include "features/common/growth.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/mount/mount_data.h"
#include "features/mount/mount_wnds.h"

void MountStrengthenMaterial::InitWnd(void*) {
  using Wnd = MountStrengthenMaterial;
  LoadJsonFile("Normal_Guazai_Material.json");
  const Ui view = m_oRoot["ScrollView_EXP"];
  m_oRows.Bind(view, view["Panel_MinExp_Bg1"]);
  FindWidgets({{"Button_Tips_Close", &Wnd::handleCloseButtonTouched},
               {"Button_Confirm", &Wnd::handleCloseButtonTouched},
               {"Button_PrePage", &Wnd::jumpLastPage}});
  resetNeedExp();
}

void MountStrengthenMaterial::resetNeedExp() {
  const tagGMDT_ITEM* const mount = MountData::GetInstance()->getSelectMountData();
  const auto* const row = mount ? g_oTblGuaZai.Get(mount->m_nItem) : nullptr;
  // Cleared before the early return, so that without a mount the need is 0.
  m_nNeedExp = 0;
  if (!row) return;
  // Adds the rows of the mount's position from its current level up, that level counted in full.
  // At level 3, with rows up to 5 that need 10 each, the sum is 30.
  for (const auto& level : g_oTblGuaZaiLevel.Rows()) {
    if (level.Position == row->Position && level.Level >= mount->m_oMount.m_nLevel)
      m_nNeedExp += level.UpNeedEXP;
  }
}

bool MountStrengthenMaterial::checkSelectedIndex(uint16_t index) const {
  return std::ranges::count(m_oVecSelected, index) > 0;
}

void MountStrengthenMaterial::setItemLayoutData(const Ui& row, MOUNT_LEVEL_MATERIAL material, bool selected,
                                                uint16_t index) {
  KeepItem(row["Panel_Icon_Shape_Equip"], material);
  row["Label_Exp_Name"].Text(ItemName(material));
  row["Label_Exp_Tag"].Text(GetStr(4000135, BottleExp(material)));
  // The tag carries the row's index on the box itself.
  if (engine::Node* const box = row["CheckBox_Choose"].Select(selected).Get()) box->setTag(index);
}

void MountStrengthenMaterial::jumpLastPage() {
  // The page is unsigned, so going below 0 would wrap to 65535.
  if (m_nPage == 0) return;
  --m_nPage;
  UpdateWnd();
}

void MountStrengthenMaterial::handleCloseButtonTouched() {
  m_nPage = 0;
  // If this dialog wasn't popped, nothing else happens. After a pop the top dialog is the one that
  // lay below, and it is refreshed.
  if (!home().PopTopSpecifyDialog(getDialogType())) return;
  PlayEffectSound("click_close");
  if (UIBaseWnd* const below = home().GetTopDialog()) below->UpdateWnd();
}

engine::RefPtr<UIBaseWnd> makeMountStrengthenMaterial() { return engine::make<MountStrengthenMaterial>(); }
