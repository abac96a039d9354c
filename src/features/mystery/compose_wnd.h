#pragma once
#include <vector>

#include "base/ui_base_wnd.h"
#include "features/common/row_list.h"
#include "features/common/tabs.h"
#include "tables/companion_tables.h"

struct tagGMPKG_MYSTERY_EQUIP_HECHENG_ACK;

// Makes pieces of the mysteries' equipment from materials.
class MysteryEquipComposeWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void Enter(bool opened) override;

 private:
  using Recipe = CTblMysteryEquipHeCheng::CItem;

  void Redraw();
  void FillRow(const Ui& row, const Recipe& recipe);
  void OnHeChengSuccessCallback(const tagGMPKG_MYSTERY_EQUIP_HECHENG_ACK& answer);

  Tabs m_oTabs;
  LongList m_oList;
  std::vector<Recipe> m_oVecRecipe;
};
