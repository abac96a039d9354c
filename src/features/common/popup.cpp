#include "features/common/popup.h"

#include "engine/director.h"
#include "engine/layout.h"
#include "ui/motions.h"
#include "ui/ui_actions.h"

using namespace engine;

static constexpr float kDimmed = 204;

Popup::Popup(const std::string& file) {
  setVisible(false);
  const auto dimmer = make<Layout>();
  dimmer->setContentSize(director().getDesignSize());
  dimmer->setAnchor(0.5f, 0.5f);
  dimmer->setBackground({0, 0, 0, 0});
  dimmer->setTouchEnabled(true);
  add(dimmer);
  m_oDimmer = dimmer.get();
  if (const RefPtr<Widget> root = loadLayout(file)) {
    root->setAnchor(0.5f, 0.5f);
    root->setPosition(0, 0);
    add(root);
    m_oRoot = root.get();
  }
}

void Popup::Dim(float from, float to) {
  const auto set = [dimmer = m_oDimmer.As<Layout>()](float opacity) {
    dimmer->setBackgroundOpacity(uint8_t(opacity));
  };
  Run(Still(m_oDimmer), floatOver(0.2f, from, to, set));
}

void Popup::Open() {
  if (!m_oRoot) return;
  m_bOpen = true;
  setVisible(true);
  Dim(0, kDimmed);
  RunPointToRectAction(Still(m_oRoot).Get());
}

void Popup::Close() {
  if (!std::exchange(m_bOpen, false)) return;
  Dim(kDimmed, 0);
  RunRectToPointAction(Still(m_oRoot).Get(), guarded(this, [this](Node*) {
                         if (m_bOpen) return;
                         setVisible(false);
                         if (m_pfClosed) m_pfClosed();
                       }));
}
