/*
 * Checks the geometry that a battle rests on: touching circles, rays, crossing segments, beams and
 * bind points. The first tests use CircleWorld and segcross on their own or in a bare scene, with
 * numbers that can be followed by hand. The Lasers tests start a battle and ask its core where a
 * beam ends and where a bind point lies.
 */
#include "base/scene_physic.h"
#include "battle.h"
#include "battle/core/segments.h"
#include "engine/circle_world.h"

TEST(CircleWorld, TellsEachTouchOnceAndTheNearestOfARay) {
  const auto a = engine::make<engine::Node>(), b = engine::make<engine::Node>(),
             c = engine::make<engine::Node>();
  engine::CircleWorld world;
  world.Add({.m_nId = 1, .m_poNode = a, .m_fRadius = 8, .m_nCategory = 4, .m_nContact = 1});
  world.Add({.m_nId = 2, .m_poNode = b, .m_fRadius = 10, .m_nCategory = 1});
  world.Add({.m_nId = 3, .m_poNode = c, .m_fRadius = 10, .m_nCategory = 2});  // not in the mask
  b->setPosition(30, 0);
  std::vector<unsigned> met;
  const auto step = [&] { world.Step([&](unsigned, unsigned other) { met.push_back(other); }); };
  step();
  EXPECT_TRUE(met.empty());
  // The radii 8 and 10 add up to 18, and touching at the very edge counts.
  b->setPosition(18, 0);
  step();
  step();
  EXPECT_EQ(met, std::vector{2u});
  // A step has to see them apart; only then is the next touch a new one.
  b->setPosition(50, 0);
  step();
  b->setPosition(10, 0);
  step();
  EXPECT_EQ(met.size(), 2u) << "anew";

  b->setPosition(100, 0);
  c->setPosition(60, 5);
  std::map<unsigned, float> hits;
  // The mask for contacts plays no part here: both circles are found. The one at 100 begins at 90,
  // which is 70 of the ray's 200. Returning true lets the ray go on past a hit.
  world.RayCast({20, 0}, {220, 0}, [&](const engine::CircleWorld::Hit& hit) {
    hits[hit.m_nId] = hit.m_fFraction;
    return true;
  });
  EXPECT_EQ(hits.size(), 2u);
  EXPECT_NEAR(hits[2], 70 / 200.f, 1e-4);
  EXPECT_LT(hits[3], hits[2]);
}

using PhysicScene = GameTest;
TEST_F(PhysicScene, TellsOfContactsInItsFrames) {
  struct Counting : ScenePhysic {
    int contacts = 0;
    void OnContactBegin(unsigned, unsigned) override { ++contacts; }
  };
  const auto scene = engine::make<Counting>();
  EXPECT_FALSE(scene->getPhysicsWorld());
  ASSERT_TRUE(scene->InitWithPhysic());
  // Both circles sit on the scene itself and so overlap from the first update on, which is told
  // once in three.
  for (const unsigned id : {1, 2})
    scene->getPhysicsWorld()->Add(
        {.m_nId = id, .m_poNode = scene, .m_fRadius = 5, .m_nCategory = 1, .m_nContact = 1});
  for (int i = 0; i < 3; ++i) scene->update(1 / 60.f);
  EXPECT_EQ(scene->contacts, 1);
  // The circles refer to the scene's own node, so they are taken out before it goes.
  scene->getPhysicsWorld()->Clear();
}

TEST(Segments, CrossTouchOrMiss) {
  engine::Vec2 point;
  // 1 is a crossing, with its point filled in; 2 is two segments of one line that meet at an end;
  // 0 is no contact, here for parallels.
  EXPECT_EQ(segcross({0, 0}, {10, 0}, {5, -5}, {5, 5}, point), 1);
  EXPECT_EQ(point, (engine::Vec2{5, 0}));
  EXPECT_EQ(segcross({0, 0}, {10, 0}, {10, 0}, {20, 0}, point), 2);
  EXPECT_EQ(segcross({0, 0}, {10, 0}, {0, 1}, {10, 1}, point), 0);
}

struct Lasers : BattleTest {
  using BattleTest::BattleTest;
};

TEST_F(Lasers, MeetTheNearestEnemy) {
  start();
  hero({320, 200});
  const BarrageObj *far = unit(2, {320, 900}), *near = unit(2, {320, 600});
  unit(2, {100, 400});
  frames(2);
  CoreHero* shooter = core.GetHero();
  ASSERT_TRUE(shooter);
  // Bind points are looked up on the model, so a shooter without one gets a plain node at its
  // place.
  if (!shooter->GetModel()) {
    const auto model = engine::make<engine::Node>();
    field->add(model);
    model->setPosition(320, 200);
    shooter->SetModel(model);
  }
  LazerCollisionResult hit = core.LazerCollisionPoint(nullptr, shooter, "0", 0, 1000);
  EXPECT_EQ(hit.m_nId, near->m_oAttr.ID);
  EXPECT_EQ(hit.m_nKind, kCoreEnemy);
  EXPECT_GT(hit.m_nLength, 300);
  EXPECT_LT(hit.m_nLength, 400);
  hit = core.RazerCollisionPoint(nullptr, shooter, "0", 40, false);
  EXPECT_EQ(hit.m_nId, near->m_oAttr.ID);
  // 200 + 360 is 560, or 40 below the enemy's middle at 600.
  EXPECT_EQ(hit.m_nLength, 360) << "to the outline's lower edge";
  find<CoreObject>(near)->setDead(1);
  frames(2);
  EXPECT_EQ(core.LazerCollisionPoint(nullptr, shooter, "0", 0, 1000).m_nId, far->m_oAttr.ID);
  // Nothing lies within 50, so the beam keeps its full length.
  hit = core.LazerCollisionPoint(nullptr, shooter, "0", 0, 50);
  EXPECT_EQ(hit.m_nKind, kNoCore);
  EXPECT_EQ(hit.m_nLength, 50);
}

// Bind points are places of the field, wherever it stands on the screen.
TEST_F(Lasers, BindPointsInATallWindow) {
  start();
  field->setPosition(0, 125);
  const BarrageObj* one = unit(2, {200, 700});
  frames(1);
  BS_Vec2 place;
  ASSERT_TRUE(core.GetRealBindPosition(nullptr, find<CoreObject>(one), "5", place));
  EXPECT_NEAR(place.x, 200, 0.01);
  // 110 below the unit's 700; the field's shift of 125 must not show up.
  EXPECT_NEAR(place.y, 590, 0.01);
  EXPECT_FALSE(core.GetRealBindPosition(nullptr, find<CoreObject>(one), "nobody", place));
}
