#include "battle/barrage/angles.h"

#include <gtest/gtest.h>

#include <cmath>

#include "battle/barrage/frames.h"
#include "battle/barrage/random.h"

TEST(Angles, FollowTheExactFunctions) {
  for (double x = -40; x < 40; x += 0.0137) {
    EXPECT_NEAR(Sine(x), std::sin(x), 1e-14) << x;
    EXPECT_NEAR(Cosine(x), std::cos(x), 1e-14) << x;
    EXPECT_NEAR(ArcTangent2(x, 3), std::atan2(x, 3), 1e-15) << x;
    EXPECT_NEAR(ArcTangent2(-3, x), std::atan2(-3, x), 1e-15) << x;
  }
  for (double x = -1; x <= 1; x += 0.00037) {
    EXPECT_NEAR(ArcCosine(x), std::acos(x), 1e-14) << x;
    EXPECT_NEAR(ArcCosine(float(x)), float(std::acos(float(x))), 3e-7) << x;
    EXPECT_NEAR(ArcSine(x), std::asin(x), 1e-14) << x;
  }
  EXPECT_NEAR(Sine(1e9), std::sin(1e9), 1e-6);
  EXPECT_EQ(Sine(HUGE_VAL), 0);
}

TEST(Angles, DirectionsRunClockwiseFromBelow) {
  const struct {
    BS_Vec2 v;
    float degrees;
  } cases[] = {{{0, -3}, 0},      {{0, 2}, 180},           {{-1, -1}, 44.99f},
               {{1, 0}, 266.67f}, {{-1, 0}, 93.33f},       {{0.5f, -0.5f}, 315.01f},
               {{3, 4}, 216.80f}, {{470.390625f, 0}, 270}, {{235.12f, 0}, 270}};
  for (const auto& c : cases) EXPECT_NEAR(AngleFromVector(c.v), c.degrees, 0.02) << c.v.x << ' ' << c.v.y;
  EXPECT_NEAR(SpeedTransfer(100, 90).x, -100, 1e-4);
  EXPECT_NEAR(SpeedTransfer(100, 0).y, -100, 1e-4);
  EXPECT_NEAR(ExactHeading({3, 0}), 270, 1e-4);
  EXPECT_EQ(ExactHeading({}), 0);
  EXPECT_EQ(WrapTurn(HUGE_VALF), 0);
}

TEST(Angles, WholeNumbersAreCutAlikeEverywhere) {
  EXPECT_EQ(ToInt(-3.7), -3);
  EXPECT_EQ(ToInt(1e300), INT32_MAX);
  EXPECT_EQ(ToInt(-1e300), INT32_MIN);
  EXPECT_EQ(ToInt(NAN), 0);
  EXPECT_EQ(ArcTangent2(INFINITY, INFINITY), 0);
  EXPECT_EQ(ArcSine(NAN), 0);
  EXPECT_EQ(FramesDouble(1000), 59);
  EXPECT_EQ(FramesSingle(1000), 60);
}

TEST(Random, DrawsAsTheServersDo) {  // rand_r's sequence
  g_oRandom = 1;
  unsigned seed = 1;
  for (int i = 0; i < 100; ++i) EXPECT_EQ(RandDraw(), unsigned(rand_r(&seed)));
  EXPECT_EQ(RandValue(0), 0u);
  EXPECT_EQ(g_oRandom, seed);
  EXPECT_EQ(RandValue(1), 0u);
  EXPECT_NE(g_oRandom, seed);
}
