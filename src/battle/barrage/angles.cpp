/*
 * Computes trigonometry and direction angles from plain arithmetic. Sine, cosine and tangent share
 * SineFrom, which folds an angle to within about pi/4 of a quarter turn and sums a short series
 * there. The double inverses go through ArcTangent2 and its table, while the float ArcCosine is a
 * separate fit. On top of these sit the vector helpers, which turn a heading in degrees into a
 * vector and back. Reordering terms can change the last bits of a result, so the grouping of the
 * sums is part of the behaviour.
 */
#include "battle/barrage/angles.h"

#include <algorithm>

// Only additions, multiplications, divisions and roots, in a fixed order: exact by the rules of IEEE 754,
// hence the same everywhere. Good to some 1e-16, far below a float's last digit.
namespace {
constexpr double kExactPi = 3.14159265358979323846, kExactHalfPi = kExactPi / 2;

// Taylor series up to x^15, accurate only for the small rests that SineFrom passes in.
double SineNearZero(double x) {
  const double s = x * x;
  constexpr double c3 = -1.0 / 6, c5 = 1.0 / 120, c7 = -1.0 / 5040, c9 = 1.0 / 362880, c11 = -1.0 / 39916800,
                   c13 = 1.0 / 6227020800, c15 = -1.0 / 1307674368000;
  return x + x * s * (c3 + s * (c5 + s * (c7 + s * (c9 + s * (c11 + s * (c13 + s * c15))))));
}

double CosineNearZero(double x) {
  const double s = x * x;
  constexpr double c4 = 1.0 / 24, c6 = -1.0 / 720, c8 = 1.0 / 40320, c10 = -1.0 / 3628800,
                   c12 = 1.0 / 479001600, c14 = -1.0 / 87178291200, c16 = 1.0 / 20922789888000;
  return 1 - s / 2 + s * s * (c4 + s * (c6 + s * (c8 + s * (c10 + s * (c12 + s * (c14 + s * c16))))));
}

// The sine of x + quarters * pi/2.
double SineFrom(double x, int quarters) {
  // Written with a negation so that NaN lands here too. A huge finite angle is first cut to less
  // than one turn; infinity and NaN fail x - x == 0 and become 0, so their sine is 0 and their
  // cosine 1.
  if (!(std::fabs(x) < 1e6)) x = x - x == 0 ? std::fmod(x, 2 * kExactPi) : 0;
  const double turns = std::floor(x / kExactHalfPi + 0.5);
  // pi/2 is split so that high has few enough bits for turns * high to be exact below the 1e6
  // limit. Subtracting the two parts one after the other keeps digits that a single rounded pi/2
  // would lose.
  constexpr double high = 1.57079632673412561417, low = 6.07710050650619224932e-11;  // high + low = pi/2
  const double rest = (x - turns * high) - turns * low;
  // The quarter turn picks the series and its sign, and & 3 works for negative counts as well. For
  // x = -pi/2, turns is -1, which gives case 3 with a rest near 0: -cos(0) = -1.
  switch ((int64_t(turns) + quarters) & 3) {
    case 0: return SineNearZero(rest);
    case 1: return CosineNearZero(rest);
    case 2: return -SineNearZero(rest);
    default: return -CosineNearZero(rest);
  }
}

// known[i] is the arc tangent of i/8. The nearest entry is taken and only the remainder goes
// through the series, by atan(x) = atan(from) + atan((x - from) / (1 + x * from)), so r stays
// within 1/16. For x = 0.3, nearest is 2, from is 0.25 and r is about 0.047; x = 1 reaches the
// last entry, 8.
double ArcTangentToOne(double x) {  // 0 <= x <= 1
  static constexpr double known[] = {0.0,
                                     0.12435499454676144,
                                     0.24497866312686414,
                                     0.35877067027057225,
                                     0.4636476090008061,
                                     0.5585993153435624,
                                     0.6435011087932844,
                                     0.7188299996216245,
                                     0.7853981633974483};
  const int nearest = int(x * 8 + 0.5);
  const double from = nearest / 8.0, r = (x - from) / (1 + x * from), s = r * r;
  return known[nearest] +
         (r + r * s * (-1.0 / 3 + s * (1.0 / 5 + s * (-1.0 / 7 + s * (1.0 / 9 + s * (-1.0 / 11 + s / 13))))));
}
}  // namespace

double Sine(double radians) { return SineFrom(radians, 0); }
double Cosine(double radians) { return SineFrom(radians, 1); }
double Tangent(double radians) { return Sine(radians) / Cosine(radians); }

double ArcTangent2(double y, double x) {
  const double ax = std::fabs(x), ay = std::fabs(y);
  // The smaller side is divided by the larger, which keeps the quotient in the 0..1 that
  // ArcTangentToOne needs. For y = 1, x = -1 it is 1, giving pi/4, and the negative x then makes
  // it 3 pi/4.
  const double quotient = ay <= ax ? ay / ax : ax / ay;
  if (std::isnan(quotient)) return 0;  // both 0, both infinite, or no number
  double angle = ay <= ax ? ArcTangentToOne(quotient) : kExactHalfPi - ArcTangentToOne(quotient);
  if (x < 0) angle = kExactPi - angle;
  return y < 0 ? -angle : angle;
}

double ArcSine(double x) {
  x = std::clamp(x, -1.0, 1.0);
  // (1 - x) * (1 + x) instead of 1 - x * x keeps its digits when x is close to 1 or -1.
  return ArcTangent2(x, std::sqrt((1 - x) * (1 + x)));
}

double ArcCosine(double x) {
  x = std::clamp(x, -1.0, 1.0);
  return ArcTangent2(std::sqrt((1 - x) * (1 + x)), x);
}

// Every flying bullet asks once a frame: a polynomial, good to 1e-11, its terms paired so that they overlap.
float ArcCosine(float x) {
  // Near 1 the arc cosine falls like the square root of 2u, which no polynomial follows. So the
  // root is taken out and the polynomial fits only the smooth rest, whose first coefficient is
  // about the root of 2. The min keeps u from going negative when |x| is slightly above 1.
  const double u = 1 - std::min(std::fabs(double(x)), 1.0), u2 = u * u, u4 = u2 * u2;
  const double low =
      (1.4142135623642274 + u * 0.11785113269365735) + u2 * (0.026516388445430805 + u * 0.007893912799359581);
  const double middle = (0.002665936577661121 + u * 0.0010946002624940832) +
                        u2 * (2.2541958543342844e-05 + u * 0.0009511412892493354);
  const double high = (-0.0010811336476308497 + u * 0.0010691058705560863) +
                      u2 * (-0.0005427931209851522 + u * 0.0001419312902726233);
  const double angle = std::sqrt(u) * (low + u4 * (middle + u4 * high));
  return float(x < 0 ? kExactPi - angle : angle);
}

// A positive angle turns the x axis toward the y axis: (1, 0) by pi/2 becomes about (0, 1).
BS_Vec2 Rotated(BS_Vec2 v, float radians) {
  const float c = Cosine(radians), s = Sine(radians);
  return {v.x * c - v.y * s, v.x * s + v.y * c};
}

static float Wrap(float angle, float turn) {
  // Both ends are kept, so 360 stays 360 instead of becoming 0. Outside, fmod keeps the sign of
  // its input: 370 gives 10, and -90 is lifted to 270. Infinity and NaN give 0.
  if (angle >= 0 && angle <= turn) return angle;
  if (!(angle - angle == 0)) return 0;
  const float rest = std::fmod(angle, turn);
  return rest < 0 ? rest + turn : rest;
}
float WrapTurn(float radians) { return Wrap(radians, kTwoPi); }
float WrapDegrees(float degrees) { return Wrap(degrees, 360); }

float SignedAngle(BS_Vec2 from, BS_Vec2 to) {
  // Cross product over dot product: the result lies in -pi..pi and is positive when to lies in the
  // direction in which Rotated turns from. If either vector is zero the result is 0.
  return float(ArcTangent2(from.x * to.y - from.y * to.x, from.x * to.x + from.y * to.y));
}

BS_Vec2 SpeedTransfer(float speed, float degrees) {
  // Heading 0 becomes -pi/2, that is (0, -speed), and 90 becomes -pi, that is (-speed, 0): y grows
  // upward.
  const float radians = -degrees * kPi / 180 - kHalfPi;
  return {speed * Cosine(radians), speed * Sine(radians)};
}

float AngleFromVector(BS_Vec2 v) {
  // Nearly vertical vectors are answered directly, which also spares the zero vector a division by
  // its length; that one yields 0.
  if (v.x > -1e-7f && v.x < 1e-7f) return v.y > 0 ? 180 : 0;
  // steep is the angle from the right-hand side, 0 to 180, and the sign of y tells which half is
  // meant. For (1, -1) it is near 45, so degrees is about -45 and wraps to about 315, down and to
  // the right.
  const float steep = ArcCosine(v.x / ApproxLength(v)) * 57.295784f;
  const float degrees = v.y >= 0 ? 270 - steep : steep - 90;
  return WrapTurn(degrees * kPi / 180) * 180 / kPi;
}

float ExactHeading(BS_Vec2 v) {
  const float length = ExactLength(v);
  if (length < 1e-7f) return 0;
  const float rise = float(ArcSine(v.y / length));
  // x chooses the half because the arc sine alone can't tell left from right. Straight down has x
  // = 0 and a rise of -pi/2, so it comes out as about 360 here, where AngleFromVector gives 0.
  return (kThreeHalfPi - (v.x >= 0 ? rise : kPi - rise)) * 180 / kPi;
}
