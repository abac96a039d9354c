/*
 * Gives one object its steering orders (legs, routes, chases, fades, turns, standby) and checks
 * where it goes and how fast. Each test places the object with Start, gives an order and runs
 * frames, often sampling through a callback. Speeds are in units per second and a frame is a
 * sixtieth of one, so 300 moves the object by 5. The first frame after an order still uses the old
 * speed, which shifts the expected values.
 */
#include <algorithm>
#include <set>
#include <vector>

#include "motion.h"

using Steering = Motion;

TEST_F(Steering, StraightLegKeepsItsSpeedAndPassesTheTarget) {
  Start({100, 100}, {0, -300});
  o->AimAt({400, 500}, 0, BarragePathType::Straight);
  Run(1);
  Run(120);
  // The first frame still moves at the old speed, to y 95. From there the way is 300,405 with
  // length 504, and 300 / 504 of it is 178.6,241.1.
  ExpectNear(Speed(), {178.5f, 241}, 1);
  ExpectNear(Pos(), {100 + 2 * 178.5f, 95 + 2 * 241}, 3);
}

TEST_F(Steering, DelaysAreDividedByTheFrequency) {
  Start({100, 100}, {0, 60});
  o->AimAt({1000, 100}, 300, BarragePathType::Straight);
  // 300 / 60 = 5: the delay ends in the fifth frame, not after 300 ms, which would be 18 frames.
  Run(4);
  EXPECT_EQ(Speed().x, 0);
  Run(1);
  EXPECT_GT(Speed().x, 59);
}

TEST_F(Steering, CurvedLegsSwingOutAndEndOnTheTarget) {
  struct Case {
    BarragePathType type;
    float early, late;  // to the left of the straight way
  };
  for (const Case c : {Case{BarragePathType::BothLeft, 1, 1},
                       {BarragePathType::BothRight, -1, -1},
                       {BarragePathType::LeftRight, 1, -1},
                       {BarragePathType::RightLeft, -1, 1}}) {
    SCOPED_TRACE(int(c.type));
    Start({100, 600}, {0, -300});
    o->AimAt({400, 600}, 0, c.type);
    Run(1);
    const float y = Pos().y;
    float early = 0, late = 0, nearest = 1e9f;
    Run(70, [&](int frame) {
      if (frame == 15) early = Pos().y - y;
      if (frame == 45) late = Pos().y - y;
      nearest = std::min(nearest, From({400, 600}));
    });
    // The way runs to the right, so its left is up; the sign in the case makes the expected swing
    // positive for either side.
    EXPECT_GT(early * c.early, 20);
    EXPECT_GT(late * c.late, 20);
    EXPECT_LT(nearest, 6);
    EXPECT_NEAR(ExactLength(Speed()), 300, 2);
  }
}

TEST_F(Steering, ACurvedLegShorterThanAFrameFliesOn) {
  Start({100, 600}, {300, 0});
  // The first frame ends at x 105, leaving 1 unit where a frame covers 5.
  o->AimAt({106, 600}, 0, BarragePathType::BothLeft);
  Run(10);
  EXPECT_NEAR(ExactLength(Speed()), 300, 2);
}

TEST_F(Steering, RoutesLoopOrEndWithTheLastLeg) {
  const BS_Vec2 points[] = {{300, 300}, {300, 500}, {100, 500}};
  const BarragePathType types[3] = {};
  for (bool loop : {false, true}) {
    Start({100, 300}, {400, 0});
    o->StartRouting(3, points, types, loop);
    std::vector<int> visits;
    Run(300, [&](int) {
      // A frame covers 6.7 units, so a circle of radius 12 isn't jumped over on the way through
      // its centre; staying inside counts as one visit.
      for (int i = 0; i < 3; ++i)
        if (From(points[i]) < 12 && (visits.empty() || visits.back() != i)) visits.push_back(i);
    });
    EXPECT_EQ(visits.size() > 6, loop);
    ASSERT_GE(visits.size(), 3u);
    EXPECT_EQ(visits[1], 1);
    EXPECT_EQ(visits[2], 2);
    // 300 frames cover 2000 units: without a loop the direction of the last leg carries the object
    // far to the left.
    EXPECT_EQ(Pos().x < -500, !loop);
  }
}

// Global because NotePause is a plain function and can't capture; hence the clear at the start of
// the test.
static std::vector<unsigned> g_oPauses;
static void NotePause(BarrageObj*, unsigned ms) { g_oPauses.push_back(ms); }

TEST_F(Steering, RandomRoutesStayInTheirRectangleForEver) {
  g_oPauses.clear();
  Start({300, 600}, {0, -1});
  o->StartAutoRouting({100, 500}, {500, 1000}, 400, 600, NotePause);
  Run(30);
  o->StartAutoRouting({100, 500}, {500, 1000}, 400, 600, NotePause);  // over a running route
  Run(60 * 60, [&](int) {
    // A failed ASSERT leaves only this callback, not the test.
    ASSERT_GT(Pos().x, 80);
    ASSERT_LT(Pos().x, 520);
    ASSERT_GT(Pos().y, 480);
    ASSERT_LT(Pos().y, 1020);
  });
  EXPECT_GT(g_oPauses.size(), 30u);
  const auto [least, most] = std::minmax_element(g_oPauses.begin(), g_oPauses.end());
  EXPECT_GE(*least, 300u);
  EXPECT_LT(*most, 500u);
}

TEST_F(Steering, FlatRectanglesAndNoPauseAreHarmless) {
  Start({300, 600}, {0, -1});
  o->StartAutoRouting({100, 700}, {500, 700}, 3, 600, nullptr);
  float left = 1e9f, right = 0;
  Run(60 * 20, [&](int frame) {
    // Leaves out the first second, in which the object has to get from y 600 to the line at 700.
    if (frame < 60) return;
    ASSERT_NEAR(Pos().y, 700, 20);
    left = std::min(left, Pos().x);
    right = std::max(right, Pos().x);
  });
  EXPECT_GT(right - left, 200);
  EXPECT_GT(left, 80);
  EXPECT_LT(right, 520);
}

TEST_F(Steering, ChaseReaimsEveryIntervalAtItsFirstSpeed) {
  Start({100, 100}, {0, 120});
  o->m_oAttr.Speed_acc = {0, 30};
  o->ChaseHero(200, 1000, 0);
  std::vector<int> turns;
  BS_Vec2 before = Speed();
  Run(120, [&](int frame) {
    // Acceleration changes the speed by at most 0.5 a frame, so a change above 1 is a new aim. The
    // hero keeps moving so that each aim differs from the last.
    if (std::fabs(Speed().x - before.x) > 1) turns.push_back(frame);
    before = Speed();
    Hero({500, float(100 + frame * 10)});
  });
  // 200 ms are 12 frames, and the 60 frames of the chase hold five aims.
  EXPECT_EQ(turns, (std::vector<int>{13, 25, 37, 49, 61}));
  EXPECT_NEAR(ExactLength(o->m_oAttr.Speed_acc), 30, 1);
}

TEST_F(Steering, MissilesHomeInAndRestingOnesStay) {
  Start({100, 1000}, {0, -300});
  o->ChaseForMissile({450.9f, 300}, 3000, 0, 20);
  float nearest = 1e9f;
  Run(200, [&](int) { nearest = std::min(nearest, From({450, 300})); });
  EXPECT_LT(nearest, 25);
  Start({100, 1000});
  o->ChaseForMissile({450, 300}, 3000, 0, 20);
  Run(60);
  EXPECT_EQ(Pos(), (BS_Vec2{100, 1000}));
}

TEST_F(Steering, FadesRunThereAndBack) {
  Start({100, 100});
  o->ChangeTransparency(1, 0, 500, 2);
  Run(15);
  // 500 ms are 30 frames for one way; the count of 2 covers the way there and the way back, after
  // which the value stays.
  EXPECT_NEAR(o->m_oAttr.Alpha, 0.5f, 1e-4);
  Run(15);
  EXPECT_NEAR(o->m_oAttr.Alpha, 0, 1e-4);
  Run(30);
  EXPECT_NEAR(o->m_oAttr.Alpha, 1, 1e-4);
  Run(60);
  EXPECT_NEAR(o->m_oAttr.Alpha, 1, 1e-4);

  // Its first turn would be due in frame 30, which is 20 frames into the fade that replaces it.
  o->ChangeTransparency(1, 0, 500, 3);
  Run(10);
  o->ChangeTransparency(1, 0, 1000, 1);  // the first fade's timer must not turn this one back
  Run(100);
  EXPECT_NEAR(o->m_oAttr.Alpha, 0, 1e-4);
  o->ChangeTransparency(1, 0, 100, 1);  // nor one of the same frame
  o->ChangeTransparency(0, 1, 1000, 1);
  Run(100);
  EXPECT_NEAR(o->m_oAttr.Alpha, 1, 1e-4);
  o->ChangeTransparency(0, 0, 0, 1);
  Run(2);
  EXPECT_EQ(o->m_oAttr.Alpha, 0);
}

TEST_F(Steering, OrientationTurnsAtASteadySpeed) {
  Start({300, 600}, {0, -200});
  // Only the direction of 5,0 counts: the speed stays near 200 all through the turn.
  o->ChangeOrientation({5, 0}, 1000);
  Run(62, [&](int) { ASSERT_NEAR(ExactLength(Speed()), 200, 20); });
  EXPECT_GT(Speed().x, 100);
  Run(5);
  EXPECT_EQ(o->m_oAttr.Speed_acc, BS_Vec2{});
  // Its own direction and no time: neither zero may spoil the speed.
  o->ChangeOrientation(Speed(), 0);
  Run(5);
  EXPECT_NEAR(ExactLength(Speed()), 200, 20);
}

TEST_F(Steering, StandbyOvershootsAndComesBack) {
  Start({300, 1000});
  o->ShiftToStandby({300, 700}, 1000, 20);
  float lowest = 1e9f;
  Run(120, [&](int) { lowest = std::min(lowest, Pos().y); });
  EXPECT_EQ(o->m_nStandbyPhase, 0);
  EXPECT_NEAR(lowest, 680, 1);
  EXPECT_NEAR(Pos().y, 693, 1);  // short of coming back all the way
  EXPECT_EQ(Speed(), BS_Vec2{});
  const BS_Vec2 rest = Pos();
  // A way of 5 units is too short to set the object moving, so the place stays exactly the same.
  o->ShiftToStandby(rest + BS_Vec2{5, 0}, 1000, 20);
  Run(5);
  EXPECT_EQ(Pos(), rest);
  o->ShiftToStandby({300, 500}, 0, 20);
  Run(30);
  EXPECT_NEAR(Pos().y, 500, 40);
}
