#pragma once
#include "base/ui_base_wnd.h"
#include "features/common/row_list.h"

// The board of announcements.
class BulletinWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;

 private:
  RowList m_oNotices;
};
