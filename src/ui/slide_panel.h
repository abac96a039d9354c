#pragma once
#include <functional>

#include "engine/events.h"
#include "engine/node.h"

enum SLDirection { kSlideNone = 0, kSlideLeft = 1, kSlideRight = 2, kSlideUp = 3, kSlideDown = 4 };

// Tells which way a finger has slid over a panel.
class SlidePanel : public engine::Node {
 public:
  enum Direction { Vertical = 0, Horizontal = 1 };
  ~SlidePanel() override;

  void setTargetPanel(engine::Node* panel, bool swallow, Direction axis);
  // Takes the place of the panel's own touches, also when switched off.
  void setTouchEnabled(bool on);
  void setThreshold(float units) { m_fThreshold = units; }

  // In the panel's coordinates.
  std::function<bool(engine::Vec2 point)> m_oBeganCallback;  // false: leaves this touch alone
  std::function<void(engine::Vec2 offset)> m_oMovedCallback;
  std::function<void(engine::Vec2 point, SLDirection)> m_oEndedCallback;

 private:
  bool onTouchBegan(const engine::Touch& touch);
  void onTouchMoved(const engine::Touch& touch);
  void onTouchEnded(const engine::Touch& touch, bool cancelled);
  SLDirection getDirection(engine::Vec2 way) const;

  engine::Weak<engine::Node> m_poPanel;
  engine::Events::Handle m_nListener = 0;
  engine::Vec2 m_oStart;
  float m_fThreshold = 5;
  bool m_bSwallow = true;
  Direction m_nAxis = Horizontal;
};
