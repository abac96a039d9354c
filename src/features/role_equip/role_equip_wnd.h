#pragma once
#include "base/ui_base_wnd.h"
#include "features/common/row_list.h"

// The frame around the pages of the commanders' equipment. Its two buttons follow the page.
class RoleEquipWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void Enter(bool opened) override;
  void Leave(bool closed) override;
  void OnWidgetChanged(int now, int before) override;

 private:
  void ShowButtons();
  void OnBottomButton();

  Ui m_oBagButton, m_oJingtongButton;
  int m_nPage = 0;
};

// The materials in the bag, of which pieces are made.
class RoleEquipMaterialWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;
  void Enter(bool) override { UpdateWnd(); }

 private:
  void FillRow(const Ui& row, uint16_t material);
  void handleComposeButtonTouched(uint16_t material);

  RowList m_oList;
};
