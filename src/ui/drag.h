#pragma once
#include "engine/events.h"
#include "engine/widget.h"

// The one finger that moves a list. Its touches come from the list or from the widgets in it.
class Drag {
 public:
  bool IsHeld() const { return m_nFinger != kNone; }
  bool IsHeldBy(const engine::Touch& touch) const { return touch.id == m_nFinger; }
  // False while another finger holds the list. `from` is the widget that it came down on.
  bool Begin(const engine::Touch& touch, engine::Widget* from, bool atOnce);
  // Whether this touch moves the list: small moves are left to the widget, so that its taps are not lost.
  bool Moves(const engine::Touch& touch);
  // The speed that it leaves behind, in units a second.
  engine::Vec2 End(engine::Vec2 place);
  void Step(float dt) { m_fTime += dt; }
  // The widget under the finger has gone, and the rest of the touch with it.
  bool IsLost() const { return IsHeld() && !(m_poFrom && m_poFrom->isRunning()); }
  engine::Vec2 GetPlace() const { return m_oPlace; }

 private:
  static constexpr int kNone = -1;
  int m_nFinger = kNone;
  engine::Weak<engine::Widget> m_poFrom;
  engine::Vec2 m_oBegan, m_oPlace;
  float m_fTime = 0;
  bool m_bMoving = false;
};

// What a finger has thrown: every second friction takes 1000 units a second from its speed.
class Fling {
 public:
  static constexpr float kFriction = 1000, kMost = 1000;

  // below 0: the other way
  void Start(float speed) {
    m_fSpeed = speed;
    m_fElapsed = 0;
  }
  void Stop() { m_fSpeed = 0; }
  bool IsRunning() const { return m_fSpeed != 0; }
  float Step(float dt);  // the way of this frame, and 0 once it rests

 private:
  float m_fSpeed = 0, m_fElapsed = 0;
};
