#include "ui/slide_panel.h"

#include "engine/widget.h"

using namespace engine;

SlidePanel::~SlidePanel() { events().unlisten(m_nListener); }

void SlidePanel::setTargetPanel(Node* panel, bool swallow, Direction axis) {
  if (!panel) return;
  m_poPanel = panel;
  m_bSwallow = swallow;
  m_nAxis = axis;
}

void SlidePanel::setTouchEnabled(bool on) {
  if (!m_poPanel) return;
  events().unlisten(std::exchange(m_nListener, 0));
  if (auto* widget = dynamic_cast<Widget*>(m_poPanel.get())) widget->setTouchEnabled(false);
  if (!on) return;
  const auto listener = make<TouchListener>();
  listener->swallows = m_bSwallow;
  listener->began = [self = Weak<SlidePanel>(this)](const Touch& touch) {
    return self && self->onTouchBegan(touch);
  };
  listener->moved = guarded(this, [this](const Touch& touch) { onTouchMoved(touch); });
  listener->ended = guarded(this, [this](const Touch& touch) { onTouchEnded(touch, false); });
  listener->cancelled = guarded(this, [this](const Touch& touch) { onTouchEnded(touch, true); });
  m_nListener = events().listenTouch(m_poPanel.get(), listener);
}

static bool isShown(const Node* node) {
  for (; node; node = node->getParent())
    if (!node->isVisible()) return false;
  return true;
}

bool SlidePanel::onTouchBegan(const Touch& touch) {
  const Size size = m_poPanel->getContentSize();
  const Vec2 point = m_poPanel->nodePoint(touch.position);
  if (!Rect{0, 0, size.width, size.height}.contains(point) || !isShown(m_poPanel.get())) return false;
  m_oStart = point;
  const auto began = m_oBeganCallback;
  return !began || began(point);
}

void SlidePanel::onTouchMoved(const Touch& touch) {
  const auto moved = m_oMovedCallback;
  if (moved && m_poPanel) moved(m_poPanel->nodePoint(touch.position) - m_oStart);
}

void SlidePanel::onTouchEnded(const Touch& touch, bool cancelled) {
  const auto ended = m_oEndedCallback;
  if (!ended || !m_poPanel) return;
  const Vec2 point = m_poPanel->nodePoint(touch.position);
  ended(point, cancelled ? kSlideNone : getDirection(point - m_oStart));
}

SLDirection SlidePanel::getDirection(Vec2 way) const {
  const float along = m_nAxis == Vertical ? way.y : way.x;
  if (std::abs(along) < m_fThreshold) return kSlideNone;
  if (m_nAxis == Vertical) return along < 0 ? kSlideDown : kSlideUp;
  return along < 0 ? kSlideLeft : kSlideRight;
}
