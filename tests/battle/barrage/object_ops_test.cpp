// What scripts do with objects.
#include "battle/barrage/plus.h"
#include "battle/barrage/tree_spec.h"
#include "fixture.h"

TEST_F(Barrage, AnOverrideReplacesTheRowsMotion) {
  ObjSubAttr sub;
  ASSERT_TRUE(GetSubAttr(213, sub));
  EXPECT_EQ(sub.Speed, (BS_Vec2{0, -300}));
  sub.Speed = {7, 8};
  sub.Alpha = 0.5f;
  sub.m_bZorderPlusOne = true;
  const BarrageObj* o = InitSolution(213, 1, {1, 2}, "77", 3, sub, {}, nullptr);
  EXPECT_EQ(o->m_oAttr.Speed, (BS_Vec2{7, 8}));
  EXPECT_EQ(o->m_oAttr.Alpha, 0.5f);
  EXPECT_EQ(o->m_oAttr.Position, (BS_Vec2{1, 2}));
  EXPECT_TRUE(o->m_bZorderPlusOne);
  // Marked invalid, the whole override is ignored: the row's speed comes back although sub still
  // holds (7, 8).
  sub.m_bValid = false;
  EXPECT_EQ(InitSolution(213, 1, {}, "77", 3, sub, {}, nullptr)->m_oAttr.Speed, (BS_Vec2{0, -300}));
}

TEST_F(Barrage, ABlockIsSharedUntilItIsWritten) {
  ExtraParam block = ExtraParam().SetInt(1, 5).SetFloat(9, 2.5f).SetLevel(3);
  BarrageObj* o = InitSolution(213, 1, {}, "1", 0, {}, block, nullptr);
  // Written after the object was made: the object keeps 5 and only this copy gets 6.
  block.SetInt(1, 6);
  EXPECT_EQ(GetIntParam(o, 1), 5);
  EXPECT_EQ(GetFloatParam(o, 9), 2.5f);
  EXPECT_EQ(block.GetInt(1), 6);
  EXPECT_EQ(block.GetLevel(), 3);
  EXPECT_EQ(ExtraParam().GetInt(12), 0);
}

TEST_F(Barrage, PickupsAreAnchoredAndInTheAir) {
  const struct {
    int monster;
    ObjKind kind;
    bool air;
  } cases[] = {{60005, kPickupKind, true}, {60010, kUnitKind, true}, {12, kUnitKind, false}};
  for (const auto& c : cases) {
    const BarrageObjPlus* unit = InitSolutionPlus(0, {5, 6}, 40, c.monster, 0x102, LayerType::Default, 3);
    EXPECT_EQ(unit->m_nKind, c.kind);
    EXPECT_EQ(unit->m_bAir, c.air);
    // A unit in the air starts with 0 although a scroll of 40 is passed in; the one on the ground
    // keeps the 40.
    EXPECT_EQ(unit->m_fSpawnScroll, c.air ? 0 : 40);
    EXPECT_EQ(unit->m_nSpawnTag, 2);
    EXPECT_EQ(unit->m_oAttr.Position, (BS_Vec2{5, 6}));
    EXPECT_EQ(mgr.GetLastPlusAllocatedID(), unit->m_oAttr.ID);
  }
}

TEST_F(Barrage, TheHeroIsFarAwayUntilHeIsThere) {
  EXPECT_EQ(GetHeroPosition(), (BS_Vec2{320, -10000}));
  BarrageObjHero* hero = InitSolutionHero(0, {100, 100}, 1);
  Step(1);
  EXPECT_EQ(GetHeroPosition(), (BS_Vec2{100, 100}));
  BarrageObj* o = Bullet({320, 600}, {0, -1});
  // The side depends on the flight direction: neither hero nor bullet moves before the next check,
  // only the speed turns round, and the answer flips.
  EXPECT_FALSE(GetHeroSide(o));
  SetSpeed(o, BS_Vec2{0, 1});
  EXPECT_TRUE(GetHeroSide(o));
  hero->m_bFakeDead = true;
  EXPECT_EQ(GetHeroPosition(), (BS_Vec2{320, -10000}));
  SetTimer(hero, 0, 0, 9, false);
  // Starting a hero again reuses the object, so pointers to him hold, but it revives him and stops
  // his timers.
  EXPECT_EQ(InitSolutionHero(0, {200, 100}, 1), hero);
  EXPECT_FALSE(hero->m_bFakeDead);
  EXPECT_EQ(hero->m_nTimerMask, 0u);
}

TEST_F(Barrage, PicksRandomTargets) {
  int body;
  for (int i = 0; i < 5; ++i) {
    BarrageObjPlus* unit = InitSolutionPlus(0, {100.f + 100.f * i, 600}, 0, 60010, 0, LayerType::Air, 0);
    unit->m_poCore = reinterpret_cast<CoreObject*>(&body);
    unit->m_bEntered = true;
  }
  BarrageObj* o = Bullet({100, 600});
  EXPECT_EQ(RandEnemy(o, 2000, 9, nullptr).size(), 5u);
  // The units stand at x 100 to 500 in steps of 100, so 210 reaches those 0, 100 and 200 away.
  EXPECT_EQ(RandEnemy(o, 210, 9, nullptr).size(), 3u);
  mgr.m_oVecPlus[0]->m_bEntered = false;
  mgr.m_oVecPlus[1]->SetDead();
  // The two nearest drop out, one not entered and one dead, which leaves the unit at x 300.
  EXPECT_EQ(RandEnemy(o, 210, 9, nullptr), std::vector{mgr.m_oVecPlus[2]});
  for (int i = 0; i < 20; ++i) {  // the draws may repeat: never fewer than asked for
    const auto found = RandEnemy(o, 2000, 1, nullptr);
    EXPECT_GE(found.size(), 1u);
    EXPECT_LT(found.size(), 3u);
  }
}

TEST_F(Barrage, RandomValuesAreDrawnInOrder) {
  BarrageObj* o = Bullet({});
  // The declarators run left to right, so x gets the first draw. From the same start value RandPos
  // must draw in that order too, or the axes would be swapped.
  const float x = float(RandValue(1000)) / 1000, y = float(RandValue(1000)) / 1000;
  g_oRandom = 1;
  RandPos(o, {100, 200}, {200, 400});
  EXPECT_FLOAT_EQ(GetPosX(o), 100 + 100 * x);
  EXPECT_FLOAT_EQ(GetPosY(o), 200 + 200 * y);
  RandSpeed(o, 50, 50);
  // A bullet at rest has no direction to keep and gets +x.
  EXPECT_EQ(GetSpeed(o), (BS_Vec2{50, 0}));
  SetSpeed(o, BS_Vec2{0, -3});
  RandSpeed(o, 60, 60);
  EXPECT_NEAR(GetSpeed(o).y, -60, 0.2);
}

// The same whether a bullet's step was the short one or not, and whenever it is asked.
TEST_F(Barrage, TheAngleFollowsTheLastRealVelocity) {
  BarrageObj* o = Bullet({320, 600}, {-100, 0});
  Step(3);
  SetSpeed(o, BS_Vec2{0, 100});
  // The angle still belongs to the flight along -x; 0 would be along -y and M_PI along +y.
  EXPECT_NEAR(GetAngle(o), M_PI / 2, 1e-6);  // until the next step
  Step(1);
  EXPECT_NEAR(GetAngle(o), M_PI, 1e-6);
  SetSpeedAcc(o, BS_Vec2{0, -1000});
  // The brake takes 1000 / 60 off in each frame, so after six the 100 are used up. At rest the
  // angle stays as it was; the seventh frame turns the bullet round.
  Step(6);
  EXPECT_NEAR(GetSpeed(o).y, 0, 1e-3);
  EXPECT_NEAR(GetAngle(o), M_PI, 1e-6);
  Step(1);
  EXPECT_NEAR(GetAngle(o), 0, 1e-6);
}
