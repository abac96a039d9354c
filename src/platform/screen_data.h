#pragma once
#include <cstdint>

#include "base/base_data.h"
#include "engine/geometry.h"

// The screen's size, which changes when a folding phone is opened or closed.
class ScreenData : public client_base::Single<ScreenData> {
 public:
  ScreenData();
  bool Init() override { return Reset(); }
  void onChangeScreenSize();  // every frame: applies the last change that was told

  bool getNeedChangeScreen() const { return m_bNeedChangeScreen; }
  void setNeedChangeScreen(bool need) { m_bNeedChangeScreen = need; }
  uint16_t getScreenWidth() const { return m_nScreenWidth; }
  void setScreenWidth(uint16_t width) { m_nScreenWidth = width; }
  uint16_t getScreenHeight() const { return m_nScreenHeight; }
  void setScreenHeight(uint16_t height) { m_nScreenHeight = height; }
  unsigned getDefaultScreenHeight() const { return m_nDefaultScreenHeight; }
  void setDefaultScreenHeight(unsigned height) { m_nDefaultScreenHeight = height; }

 private:
  bool m_bNeedChangeScreen = false;
  uint16_t m_nScreenWidth = 0, m_nScreenHeight = 0;  // pixels
  unsigned m_nDefaultScreenHeight = 960;             // of a screen 640 wide
};

// The design area for a screen of that many pixels, 640 wide. A default height that is no longer the usual
// one stays.
struct DesignResolution {
  engine::Size size;
  unsigned defaultHeight;  // of a window
  bool fills;              // the screen, without bars
  bool tablet;
};
DesignResolution designResolution(engine::Size frame, unsigned defaultHeight = 960);
