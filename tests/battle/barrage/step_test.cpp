// The frame step of one object: timers, events, motion, the screen.
#include "battle/barrage/frames.h"
#include "fixture.h"

using Frames = std::vector<int>;

namespace {
// The frames, from 1, in which a slot fires, as the object's handler notes them.
struct Timers : Barrage {
  // Static because the handlers are plain functions without captures. The list outlives a test, so
  // the constructor clears it.
  static inline std::vector<std::pair<int, int>> fired;
  static inline int frame;
  static void Note(BarrageObj*, int slot) { fired.push_back({frame, slot}); }
  Timers() { fired.clear(); }
  // Numbers the frames from 1 on each call but keeps earlier notes, so a test that runs it
  // repeatedly has to clear fired itself.
  Frames Run(int frames, int slot = 0) {
    for (frame = 1; frame <= frames; ++frame) mgr.update();
    Frames at;
    for (auto [when, which] : fired)
      if (which == slot) at.push_back(when);
    return at;
  }
};
}  // namespace

TEST_F(Timers, CountAndForever) {
  // A wait of 10 or 16 ms first ends in frame 2, so 61 frames give 60 firings. A count of 0 goes
  // on without end, but together with forever it fires once. Only the low 16 bits of the count
  // matter: 65536 + 2 is 2.
  const struct {
    int ms;
    long count;
    bool forever;
    size_t times;
  } cases[] = {{100, 1, false, 1}, {100, 3, false, 3}, {50, 0, true, 1},         {10, 0xFFFF, true, 60},
               {5, 9, false, 9},   {16, 0, false, 60}, {16, 65536 + 2, false, 2}};
  for (const auto& c : cases) {
    // Removes the emitter of the last case, whose timers could go on noting.
    mgr.clearScenario();
    fired.clear();
    BarrageObj* o = Emitter();
    SetTimerHandler(o, Note);
    SetTimer(o, 0, c.ms, c.count, c.forever);
    EXPECT_EQ(Run(61).size(), c.times) << c.ms << " x " << c.count;
  }
}

TEST_F(Timers, ASlotReArmedByItsHandlerWaitsTwice) {
  BarrageObj* o = Emitter();
  SetTimerHandler(o, [](BarrageObj* self, int slot) {
    Note(self, slot);
    SetTimer(self, slot, 10, 1, false);
  });
  SetTimer(o, 0, 10, 1, false);
  // Each new wait of 10 ms takes two frames again, where a repeating timer fires in every frame
  // from 2 on.
  EXPECT_EQ(Run(8), (Frames{2, 4, 6, 8}));
}

TEST_F(Timers, HigherSlotsStillFireAfterTheEnd) {
  BarrageObj* o = Emitter();
  SetTimerHandler(o, [](BarrageObj* self, int slot) {
    Note(self, slot);
    if (slot != 1) return;
    SetSelfMurder(self, false);
    SetTimer(self, 5, 0, 1, false);
    SetTimer(self, 0, 0, 1, false);
  });
  // Slots are served upward within a frame: after slot 1 ends the object, 2 and the new 5 still
  // get their turn, while 0 is already past and gets no next frame.
  for (int slot : {1, 2}) SetTimer(o, slot, 0, 1, false);
  Run(3);
  EXPECT_EQ(fired, (std::vector<std::pair<int, int>>{{1, 1}, {1, 2}, {1, 5}}));
}

TEST_F(Timers, WithoutAHandlerNothingHappens) {
  BarrageObj* o = Emitter();
  SetTimer(o, 0, 0, 1, false);
  // The object stands on the place of the event, so it is met at once; both masks clear although
  // nobody is called.
  SetDisEvt(o, 0, GetPos(o), 5);
  Step(2);
  EXPECT_EQ(o->m_nTimerMask, 0u);
  EXPECT_EQ(o->m_nEvtMask, 0u);
}

TEST_F(Timers, ADistanceEventFiresOnceWithinFifteenUnits) {
  BarrageObj* o = Bullet({100, 600}, {60, 0});
  SetDisEvtHandler(o, [](BarrageObj* self, int index) {
    Note(self, index);
    SetDisEvt(self, index, GetPos(self), 5);
  });
  SetDisEvt(o, 3, {130, 600}, 5);
  // At 1 unit a frame the bullet is at 116 when frame 17 checks, 14 away; in frame 16 it was
  // exactly 15, which isn't near enough. The event that the handler sets again doesn't fire.
  EXPECT_EQ(Run(60, 3), (Frames{17}));
}

TEST_F(Barrage, MovesInSixtiethsOfASecond) {
  BarrageObj* o = Bullet({100, 600}, {60, 0});
  SetSpeedAcc(o, BS_Vec2{0, -60});
  Step(60);
  EXPECT_NEAR(GetPosX(o), 160, 0.01);
  // Each frame changes the speed before the place: 1/60 + 2/60 + ... + 60/60 = 30.5, not 30.
  EXPECT_NEAR(GetPosY(o), 600 - 30.5, 0.01);
  EXPECT_NEAR(GetAngle(o), 2 * M_PI - M_PI / 4, 1e-4);  // down and to the right
  SetActionType(o, 7);
  const BS_Vec2 stays = GetPos(o);
  Step(1);
  EXPECT_EQ(GetPos(o), stays);
}

TEST_F(Barrage, CirclesItsCentre) {
  BarrageObj* o = Bullet({420, 600});
  SetCtDelta(o, {320, 600});
  SetAngleSpeed(o, 90);
  SetActionType(o, 1);
  Step(60);
  // 90 degrees in a second at radius 100: from the right of the centre to above it, at 100 * pi /
  // 2 = 157 units a second.
  EXPECT_NEAR(GetPosX(o), 320, 0.01);
  EXPECT_NEAR(GetPosY(o), 700, 0.01);
  EXPECT_NEAR(ExactLength(GetSpeed(o)), 100 * M_PI / 2, 0.5);
  SetActionType(o, 0);  // flies on along the tangent
  Step(1);
  // 157 / 60 = 2.6 to the left of 320.
  EXPECT_LT(GetPosX(o), 318);
}

TEST_F(Barrage, APointAtItsOwnCentreStaysFinite) {
  BarrageObj* o = Bullet({320, 600});
  SetCtDelta(o, {320, 600});
  SetActionType(o, 1);
  Step(3);
  EXPECT_EQ(GetPosX(o), 320);
  // With radius 0 there is no direction; a NaN speed would fail this comparison.
  EXPECT_EQ(ValueFromVector(GetSpeed(o)) < 1, true);
}

TEST_F(Barrage, SpinsOneFrameLongerThanCounted) {
  BarrageObj* o = Bullet({320, 600}, {0, -10});
  // 60 a second is 1 a frame, and 90 ms hold 5 whole frames.
  StartAutoRotation(o, 60, 90);  // 5 frames
  Step(5);
  EXPECT_FLOAT_EQ(GetAngle(o), 5);
  Step(1);
  EXPECT_FLOAT_EQ(GetAngle(o), 6);
  Step(1);
  EXPECT_EQ(GetAngle(o), 0);  // follows the velocity again
}

TEST_F(Barrage, ScalesEachAxisToItsTarget) {
  BarrageObj* o = Bullet({320, 600});
  BarrageScaleToX(o, 2, 250);
  BarrageScaleToY(o, 0.5f, 250);
  Step(20);
  EXPECT_NEAR(o->m_fScaleX, 2, 1e-5);
  EXPECT_NEAR(o->m_fScaleY, 0.5, 1e-5);
  BarrageScaleToX(o, 5, 10);  // less than a frame
  BarrageScaleToY(o, 0.5f, 250);
  Step(20);
  EXPECT_NEAR(o->m_fScaleX, 2, 1e-5);
}

TEST_F(Barrage, LeavesTheScreenAndDies) {
  Bullet({320, 1200}, {0, 60});
  // At 1 unit a frame this ends at y 1236, where the bullet still lives; two frames later it is
  // gone.
  Step(36);
  EXPECT_EQ(mgr.m_oVecBullet.size(), 1u);
  Step(2);
  EXPECT_EQ(mgr.m_oVecBullet.size(), 0u);
  BarrageObj* kept = Bullet({320, 2000});
  InvalidOutCheck(kept, true);
  Step(5);
  EXPECT_EQ(mgr.m_oVecBullet.size(), 1u);
}

TEST_F(Barrage, BouncesAsOftenAsTold) {
  BarrageObj* o = Bullet({320, 600}, {1200, 0});
  SetScreenCollision(o, 2);
  int turns = 0;
  // The list is asked first, because o may only be read while the bullet is still in it.
  for (float last = 1200; !mgr.m_oVecBullet.empty() && !o->m_bDead; Step(1)) {
    turns += GetSpeed(o).x != last;
    last = GetSpeed(o).x;
  }
  EXPECT_EQ(turns, 2);
}

TEST_F(Barrage, AnEmitterLivesTenSeconds) {
  BarrageObj* o = Emitter();
  Step(599);
  EXPECT_FALSE(o->m_bDead);
  Step(1);
  EXPECT_TRUE(o->m_bDead);
}

TEST_F(Barrage, AnEmitterWithoutItsBindPointDies) {
  Logged log;
  // The text is cut at the colon: before it stands the spec, whose leading number is the root id,
  // after it the bind point.
  BarrageObj* o = Emitter({320, 600}, "1205(1206,*):5");
  EXPECT_EQ(o->m_strSpec, "1205(1206,*)");
  EXPECT_EQ(o->m_nRootId, 1205u);
  Step(1);
  EXPECT_TRUE(o->m_bDead);
  EXPECT_TRUE(log.has("Warning: No Bind 5 Found."));
}

TEST_F(Barrage, AnEmitterFollowsItsBindPointWhenItsParentIsGone) {
  struct Port : BattlePort {
    std::vector<BarrageObj*> parents;
    bool FindSkillBind(BarrageObj* parent, unsigned, const std::string&, BS_Vec2& out) override {
      parents.push_back(parent);
      out = {5, 6};
      return true;
    }
  } port;
  SetBarragePorts(&port, nullptr, nullptr);
  BarrageObj* parent = Emitter();
  BarrageObj* child = InitSolution(213, 0, {}, "1:5", 0, {}, {}, parent);
  Step(1);
  SetSelfMurder(parent, false);
  Step(2);
  EXPECT_EQ(GetPos(child), (BS_Vec2{5, 6}));
  // One question a step: the first step after the parent's end still names it, the next passes
  // null, and the child keeps its place by the answer.
  EXPECT_EQ(port.parents, (std::vector<BarrageObj*>{parent, parent, nullptr}));
}

TEST_F(Barrage, ShowsABulletToTheBattle) {
  struct Port : BattlePort {
    DrawnBullet drawn{};
    void Draw(CoreObject*, const DrawnBullet& bullet) override { drawn = bullet; }
    float GetHeightFactor() override { return 0.5f; }
  } port;
  SetBarragePorts(&port, nullptr, nullptr);
  BarrageObj* o = Bullet({100, 600}, {-600, 0});
  o->m_poCore = reinterpret_cast<CoreObject*>(&port);
  SetTransparency(o, 0.5f);
  Step(1);
  EXPECT_FLOAT_EQ(port.drawn.m_oPosition.x, 90);
  EXPECT_FLOAT_EQ(port.drawn.m_oPosition.y, 300);
  EXPECT_NEAR(port.drawn.m_fRotation, 270, 1e-3);
  // 0.5 * 255 = 127.5, cut down to a whole number.
  EXPECT_EQ(port.drawn.m_nOpacity, 127);
}
