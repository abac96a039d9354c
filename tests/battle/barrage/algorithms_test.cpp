// Where the movement algorithms take an object, and that each of them ends.
#include <algorithm>
#include <string>
#include <vector>

#include "battle/barrage/battle_ops.h"
#include "motion.h"

namespace {
struct Algorithms : Motion {
  struct Mark {
    int frame;
    BS_Vec2 at;
  };
  // Steps until the algorithms are done; answers the frame, or 0.
  int RunToEnd(const std::vector<Mark>& track, int most = 1200) {
    size_t next = 0;
    for (int frame = 1; frame <= most; ++frame) {
      mgr.update();
      if (next < track.size() && track[next].frame == frame) {
        SCOPED_TRACE(frame);
        ExpectNear(Pos(), track[next++].at, 0.5f);
      }
      if (!(std::fabs(Pos().x) < 1e5f && std::fabs(Pos().y) < 1e5f)) return -frame;
      if (o->BattleAlgIsDone()) return frame;
    }
    return 0;
  }
};
}  // namespace

TEST_F(Algorithms, SwayAroundAPoint) {
  for (const int mode : {1, 2, 3}) {
    SCOPED_TRACE(mode);
    Start({300, 600});
    o->StartHarmonic(20, 3000, static_cast<unsigned char>(mode));
    BS_Vec2 low{1e9f, 1e9f}, high{0, 0};
    std::vector<int> crossings;
    float before = 300;
    Run(1800, [&](int frame) {
      low = {std::min(low.x, Pos().x), std::min(low.y, Pos().y)};
      high = {std::max(high.x, Pos().x), std::max(high.y, Pos().y)};
      if ((before - 300) * (Pos().x - 300) < 0) crossings.push_back(frame);
      before = Pos().x;
    });
    ExpectNear(high - low, {mode == 2 ? 0.f : 40.f, mode == 1 ? 0.f : 40.f}, 0.2f);
    if (mode != 2) { EXPECT_NEAR(crossings[10] - crossings[0], 900, 1); }
    EXPECT_FALSE(o->BattleAlgIsDone());
  }
}

TEST_F(Algorithms, EntriesAndShiftMovesFlyTheirTracks) {
  Start({300, 1300});
  o->StartEnterBattleAsSin(800, 200, 4);
  EXPECT_EQ(RunToEnd({{20, {399.5f, 1233.3f}}, {60, {204.9f, 1100}}, {100, {386.6f, 966.7f}}}), 150);
  ExpectNear(Pos(), {300, 800}, 4);

  Start({300, 1000});
  o->StartShiftMove({300, 700}, 600);
  EXPECT_EQ(RunToEnd({{10, {300, 908.3f}}, {30, {300, 770.5f}}, {60, {300, 689.4f}}}), 66);
  ExpectNear(Pos(), {300, 700}, 3);

  Start({300, 100});
  EnterBattleAsArc(o, 700.9f, 300.9f, 1);
  EXPECT_EQ(RunToEnd({{60, {362.4f, 393.4f}}, {120, {424.7f, 686.9f}}, {140, {377.6f, 762.3f}}}), 167);
  EXPECT_EQ(GetScale(o), 1);

  Start({100, 1236});
  o->EnterBattleAsCircle({320, 700}, 150, 500);
  EXPECT_EQ(RunToEnd({{60, {403.1f, 838.4f}}, {100, {378.1f, 561.7f}}, {150, {248.1f, 774.5f}}}), 165);

  Start({500, 1236});
  o->EnterBattleAsCircle({320, 700}, 150, 500);
  EXPECT_EQ(RunToEnd({{60, {220.8f, 821.2f}}, {100, {284, 554.3f}}, {150, {367.9f, 770.8f}}}), 162);
  EXPECT_EQ(Speed(), BS_Vec2{});
}

TEST_F(Algorithms, EndNearTheFieldFromAnywhere) {
  using Begin = void (*)(BarrageObj*);
  const Begin begins[] = {
      [](BarrageObj* o) {
        o->StartShiftMove({300, 600}, 600);
      },  // where it stands
      [](BarrageObj* o) {
        o->StartShiftMove({300, 601}, 600);
      },
      [](BarrageObj* o) {
        o->StartShiftMove({300, 612}, 600);
      },
      [](BarrageObj* o) {
        o->StartShiftMove({330, 570}, 600);
      },
      [](BarrageObj* o) {
        o->StartShiftMove({300, 700}, 0);
      },
      [](BarrageObj* o) { o->StartEnterBattleAsSin(600, 200, 4); },
      [](BarrageObj* o) { o->StartEnterBattleAsSin(500, 200, 0); },
      [](BarrageObj* o) { o->EnterBattleAsArc(300, 600, 1); },
      [](BarrageObj* o) { o->EnterBattleAsArc(300, 602, 0); },
      [](BarrageObj* o) {
        o->EnterBattleAsCircle({300, 600}, 150, 300);
      },
      [](BarrageObj* o) {
        o->EnterBattleAsCircle({350, 600}, 150, 300);
      },  // from inside
      [](BarrageObj* o) {
        o->EnterBattleAsCircle({350, 600}, 0, 300);
      },
  };
  for (const Begin begin : begins) {
    SCOPED_TRACE(&begin - begins);
    Start({300, 600});
    begin(o);
    EXPECT_GT(RunToEnd({}), 0);
    EXPECT_LT(From({300, 600}), 320);
    EXPECT_EQ(Speed(), BS_Vec2{});
  }
}

TEST_F(Algorithms, TurnsToTheHeroTheShorterWay) {
  Start({300, 600});
  SetAngle(o, 6);
  o->StartArmHero();
  Run(30, [&](int) { Hero({200, 600}); });  // to the left: a quarter turn
  EXPECT_NEAR(WrapTurn(GetAngle(o)), 6 + 30 * 0.015 - 2 * kPi, 0.02);
  Run(200, [&](int) { Hero({200, 600}); });
  EXPECT_NEAR(WrapTurn(GetAngle(o)), kPi / 2, 0.016);
}

TEST_F(Algorithms, LeavesTurnedTowardItsWayOut) {
  Start({300, 600});
  o->LeaveBattle({-500, 480});
  Run(47);
  EXPECT_NEAR(GetAngle(o), kPi / 2, 0.05);
  Run(1);
  EXPECT_EQ(Speed(), BS_Vec2{});
  const float y = Pos().y;
  Run(29);
  EXPECT_EQ(Pos().y, y);
  Run(1);
  ExpectNear(Speed(), {-800, 0}, 1);
}

TEST_F(Algorithms, PatrolsAndHoldsAtEachPoint) {
  static std::vector<std::pair<BS_Vec2, unsigned>> stops;
  for (const int mode : {0, 1}) {
    SCOPED_TRACE(mode);
    stops.clear();
    Start({300, 600});
    const std::vector<BS_Vec2> points{{300, 900}, {500, 900}, {301, 600}};
    o->StartAlgRouting(points, static_cast<unsigned char>(mode), 500, 300, [](BarrageObj* o, unsigned ms) {
      stops.push_back({GetPos(o), ms});
    });
    Run(60 * 12);
    ASSERT_GE(stops.size(), 4u);
    for (size_t i = 0; i < stops.size(); ++i) {
      ExpectNear(stops[i].first, points[i % 3], mode == 0 ? 32 : 16);
      EXPECT_EQ(stops[i].second, 500u);
    }
    o->StopAlgRouting();
    const size_t before = stops.size();
    Run(60 * 5);
    EXPECT_EQ(stops.size(), before);
  }
}

namespace {
struct Bones : Algorithms, BodyPort {
  float radians = 0;
  float GetBoneRotation(CoreObject*, const std::string&) override { return radians; }
  void RotateBone(CoreObject*, const std::string&, float to) override { radians = to; }
  float Degrees() const { return WrapDegrees(radians * 180 / kPi); }
  void StartUnit(BS_Vec2 at) {
    mgr.clearScenario();
    SetBarragePorts(nullptr, nullptr, this);
    o = InitSolutionPlus(0, at, 0, 60010, 0, LayerType::Air, 0);
    SetSpeed(o, BS_Vec2{});
    o->m_poCore = reinterpret_cast<CoreObject*>(this);  // only handed back
  }
};
}  // namespace

TEST_F(Bones, TankTurnsDrivesAndTurnsAgain) {
  StartUnit({300, 600});
  o->SetAsTank("gun", "base");
  o->TankMove({100, 600}, 0, 120, 350);
  Run(50);
  EXPECT_EQ(Pos(), (BS_Vec2{300, 600}));
  EXPECT_FALSE(o->IsTankMoveDone());
  Run(110);
  EXPECT_LT(From({100, 600}), 100);
  Run(120);
  EXPECT_LT(From({100, 600}), 21);
  EXPECT_TRUE(o->IsTankMoveDone());
  EXPECT_NEAR(Degrees(), 350, 2);
  o->TankMove({Pos().x, 300}, 0, 120, -1);
  Run(200);
  EXPECT_TRUE(o->IsTankMoveDone());
  EXPECT_NEAR(Degrees(), 0, 0.1);
}

TEST_F(Bones, TurretFollowsTheHero) {
  StartUnit({300, 600});
  Hero({100, 600});
  static_cast<BarrageObjPlus*>(o)->StartMuzzleAim("gun", 40);
  Run(240, [&](int) { Hero({100, 600}); });
  EXPECT_NEAR(Degrees(), 90, 40 / 3.8 + 0.5);
  const float aimed = radians;
  Run(60, [&](int) { Hero({100, 590}); });
  EXPECT_EQ(radians, aimed);
}
