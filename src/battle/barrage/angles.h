#pragma once
#include <bit>
#include <cmath>
#include <cstdint>

#include "battle/barrage/vec2.h"

// The engine's own sine, cosine and inverses: the same bits from every compiler, build and phone. Nothing in
// a battle's course may call the C library's. sqrt, fabs, floor, trunc and fmod are exact everywhere and may
// be used.
double Sine(double radians);
double Cosine(double radians);
double Tangent(double radians);
double ArcSine(double x);    // x is clamped to -1..1
double ArcCosine(double x);  // x is clamped to -1..1
double ArcTangent2(double y, double x);
inline float Sine(float radians) { return float(Sine(double(radians))); }
inline float Cosine(float radians) { return float(Cosine(double(radians))); }
float ArcCosine(float x);

// Each one step below the nearest float, as the battles were tuned with; the last is the nearest one.
inline constexpr float kPi = 3.1415925f, kTwoPi = 6.283185f, kHalfPi = 1.5707963f, kThreeHalfPi = 4.712389f;

// Truncates toward zero; what doesn't fit is clamped, NaN is 0, on every processor alike.
inline int ToInt(double value) {
  if (!(value > -2147483648.0)) return value == value ? INT32_MIN : 0;
  return value < 2147483647.0 ? int(value) : INT32_MAX;
}

// Lengths in distance tests and aiming are approximate, up to 0.18 % too long. Aims depend on the error.
inline float InverseRoot(float square) {
  const float guess = std::bit_cast<float>(0x5F3759DFu - (std::bit_cast<uint32_t>(square) >> 1));
  return guess * (1.5f - 0.5f * square * guess * guess);
}
inline float ApproxLength(BS_Vec2 v) { return 1 / InverseRoot(v.x * v.x + v.y * v.y); }
inline float ExactLength(BS_Vec2 v) { return std::sqrt(v.x * v.x + v.y * v.y); }
inline BS_Vec2 Normalised(BS_Vec2 v) {  // by the exact length; nearly nothing stays as it is
  const float length = ExactLength(v);
  return length < 1e-8f ? v : v / length;
}
BS_Vec2 Rotated(BS_Vec2 v, float radians);
float WrapTurn(float radians);     // into 0..2 pi
float WrapDegrees(float degrees);  // into 0..360
float SignedAngle(BS_Vec2 from, BS_Vec2 to);

// Directions in degrees: 0 down the screen, 90 left, 180 up, 270 right.
BS_Vec2 SpeedTransfer(float speed, float degrees);
float AngleFromVector(BS_Vec2 v);  // by the approximate length: up to 3.3 degrees off near the horizontal
float ExactHeading(BS_Vec2 v);     // by the exact one; 0 for nearly nothing
inline float ValueFromVector(BS_Vec2 v) { return ApproxLength(v); }
