#pragma once
#include "features/gear/equip_wnd.h"

// Announces the selected piece's new star. A touch anywhere closes it.
class EquipStarResultWnd : public EquipWnd {
 public:
  using EquipWnd::EquipWnd;
  void InitWnd(void* param) override;
  void UpdateWnd() override;

 private:
  struct StarRow {
    void Bind(const Ui& star, size_t most);
    void Show(int count) const;  // around the middle

    std::vector<Ui> stars;
    float middle = 0;
  };

  StarRow m_oBefore, m_oNow;
};
