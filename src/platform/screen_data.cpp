#include "platform/screen_data.h"

#include "app/app.h"
#include "base/format.h"
#include "engine/director.h"
#include "platform/jni_helper.h"
#include "platform/sdk_manager.h"

using namespace engine;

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
  director().setTablet(m_nScreenHeight / m_nScreenWidth <= 1);
  for (const std::string& line :
       {std::string("mysize"), Format("%f", frame.width), Format("%f", frame.height)})
    KXJniHelper::androidLog(line);
  const DesignResolution fit = designResolution(frame, m_nDefaultScreenHeight);
  m_nDefaultScreenHeight = fit.defaultHeight;
  KXJniHelper::androidLog(Format("KX_SIZE1_%d,", m_nDefaultScreenHeight));
  director().setDesignSize(fit.size, fit.fills ? Fit::FillScreen : Fit::ShowAll);
}
