#include "platform/screen_data.h"

#include "base/format.h"
#include "engine/director.h"
#include "platform/jni_helper.h"
#include "platform/sdk_manager.h"

using namespace engine;

DesignResolution designResolution(Size frame, unsigned defaultHeight) {
  constexpr float width = 640;
  const double shape = frame.height / frame.width;
  const bool tablet = shape < 1.2;
  const unsigned usual = defaultHeight != 960 ? defaultHeight
                         : tablet             ? 1386
                         : shape > 2          ? static_cast<unsigned>(width * shape)
                                              : 960;
  const float scaleX = frame.width / width, scaleY = frame.height / float(usual);
  if (scaleX > scaleY) return {{width, float(usual)}, usual, false, tablet};
  return {{width, float(usual) * scaleY / scaleX}, usual, true, false};
}

ScreenData::ScreenData() {
  KXJniHelper::androidLog("KX_SIZE_1");
  SDKManager::setZheDieChangeCallback([](int width, int height) {
    KXJniHelper::androidLog(Format("KX_SIZE_%d_%d,", width, height));
    if (width <= 0 || height <= 0) return;
    GetInstance()->setScreenWidth(uint16_t(width));
    GetInstance()->setScreenHeight(uint16_t(height));
    GetInstance()->setNeedChangeScreen(true);
  });
}

void ScreenData::onChangeScreenSize() {
  if (!m_bNeedChangeScreen) return;
  m_bNeedChangeScreen = false;
  const Size frame{float(m_nScreenWidth), float(m_nScreenHeight)};
  director().setFrameSize(frame);
  director().setTablet(m_nScreenHeight / m_nScreenWidth <= 1);  // in whole numbers: less than twice as high
  for (const std::string& line :
       {std::string("mysize"), Format("%f", frame.width), Format("%f", frame.height)})
    KXJniHelper::androidLog(line);
  const DesignResolution fit = designResolution(frame, m_nDefaultScreenHeight);
  m_nDefaultScreenHeight = fit.defaultHeight;
  KXJniHelper::androidLog(Format("KX_SIZE1_%d,", m_nDefaultScreenHeight));
  director().setDesignSize(fit.size, fit.fills ? Fit::FillScreen : Fit::ShowAll);
}
