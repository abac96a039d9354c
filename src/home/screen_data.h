#pragma once
#include "base/base_data.h"

class ScreenData : public client_base::Single<ScreenData> {
 public:
  unsigned getDefaultScreenHeight() const { return m_nDefaultScreenHeight; }
  void setDefaultScreenHeight(unsigned height) { m_nDefaultScreenHeight = height; }

  void onChangeScreenSize() {}  // when a folding screen has changed its size

 private:
  unsigned m_nDefaultScreenHeight = 960;  // of a screen 640 wide
};
