#pragma once

// Two floats in the 640 x 1136 field, y growing upward. Velocities are per second.
struct BS_Vec2 {
  float x = 0, y = 0;

  friend constexpr BS_Vec2 operator+(BS_Vec2 a, BS_Vec2 b) { return {a.x + b.x, a.y + b.y}; }
  friend constexpr BS_Vec2 operator-(BS_Vec2 a, BS_Vec2 b) { return {a.x - b.x, a.y - b.y}; }
  friend constexpr BS_Vec2 operator*(BS_Vec2 a, float k) { return {a.x * k, a.y * k}; }
  friend constexpr BS_Vec2 operator*(float k, BS_Vec2 a) { return {a.x * k, a.y * k}; }
  friend constexpr BS_Vec2 operator/(BS_Vec2 a, float k) { return {a.x / k, a.y / k}; }
  friend constexpr BS_Vec2 operator-(BS_Vec2 a) { return {-a.x, -a.y}; }
  constexpr BS_Vec2& operator+=(BS_Vec2 b) { return *this = *this + b; }
  constexpr BS_Vec2& operator-=(BS_Vec2 b) { return *this = *this - b; }
  friend constexpr bool operator==(BS_Vec2 a, BS_Vec2 b) = default;
};
