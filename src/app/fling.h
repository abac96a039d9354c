#pragma once

// What a finger has thrown: friction takes 1000 units a second from its speed every second.
class Fling {
 public:
  static constexpr float kFriction = 1000, kMost = 1000;

  void Start(float speed) { m_fSpeed = speed, m_fElapsed = 0; }  // below 0: the other way
  void Stop() { m_fSpeed = 0; }
  bool IsRunning() const { return m_fSpeed != 0; }
  // The way of this frame, and 0 once it rests.
  float Step(float dt) {
    const float speed = m_fSpeed < 0 ? -m_fSpeed : m_fSpeed;
    const float before = speed - kFriction * m_fElapsed, now = before - kFriction * dt;
    m_fElapsed += dt;
    if (now <= 0) Stop();
    return now <= 0 ? 0 : (before + now) / 2 * dt * (m_fSpeed < 0 ? -1.f : 1.f);
  }

 private:
  float m_fSpeed = 0, m_fElapsed = 0;
};
