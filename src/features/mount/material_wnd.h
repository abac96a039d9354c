#pragma once
#include <cstdint>
#include <vector>

#include "base/ui_base_wnd.h"
#include "features/common/row_list.h"

using MOUNT_LEVEL_MATERIAL = uint16_t;  // an item that gives experience

// The frame of a picker of experience materials for the selected mount. No window opens it, its list stays
// empty, and confirming only closes it: mounts are fed on their own page.
class MountStrengthenMaterial : public UIBaseWnd {
 public:
  void InitWnd(void*) override;

  uint32_t getNeedExp() const { return m_nNeedExp; }  // to the mount's highest level
  bool checkSelectedIndex(uint16_t index) const;
  static void setItemLayoutData(const Ui& row, MOUNT_LEVEL_MATERIAL material, bool selected, uint16_t index);

 private:
  void resetNeedExp();
  void jumpLastPage();
  void handleCloseButtonTouched();

  RowList m_oRows;
  std::vector<uint16_t> m_oVecSelected;
  uint16_t m_nPage = 0;
  uint32_t m_nNeedExp = 0;
};
