// Every registered unit script, and the courses of those whose timing is tricky.
#include <cmath>
#include <map>
#include <set>

#include "battle/barrage/battle_ops.h"
#include "battle/scripts/unit_recorder.h"
#include "fixture.h"

namespace {
constexpr int kUnitLimit = 60 * 120;

// What a wave can't wait for: units that are neither gone nor in reach after two minutes, with the reason.
const std::set<int> kStaysOut = {
#define STAYS_OUT(id) id,
#include "battle/barrage/unit_excuses.def"
};

bool IsInReach(const BarrageObjPlus* unit) {
  const BS_Vec2 at = unit->ConvertToSky();
  return at.x > -35 && at.x < 675 && at.y > -35 && at.y < 1171;
}

void CheckUnit(int id, BS_Vec2 from) {
  UnitRecorder run(id, from);
  ASSERT_TRUE(run.GetUnit()) << "unit script " << id << " makes no unit";
  int seen = 0;
  while (run.IsAlive() && run.m_nFrame < kUnitLimit) {
    run.Step();
    const BarrageObjPlus* unit = run.GetUnit();
    if (!unit) break;
    const BarrageObj::ObjAttribute& a = unit->m_oAttr;
    ASSERT_TRUE(std::isfinite(a.Position.x + a.Position.y + a.Speed.x + a.Speed.y + a.Angle + a.Alpha))
        << "unit script " << id << ": the unit got lost in frame " << run.m_nFrame;
    if (IsInReach(unit)) seen = run.m_nFrame;
  }
  EXPECT_TRUE(!run.IsAlive() || seen > kUnitLimit - 600 || kStaysOut.contains(id))
      << "unit script " << id << " from " << from.x << " " << from.y << " stays out of reach since frame "
      << seen;
}
}  // namespace

// One test for each side that a unit comes from, so that they run side by side.
class UnitScripts : public testing::TestWithParam<std::pair<float, float>> {};
INSTANTIATE_TEST_SUITE_P(From, UnitScripts,
                         testing::Values(std::pair(320, 1130), std::pair(-10, 900), std::pair(650, 900),
                                         std::pair(320, 700)));

TEST_P(UnitScripts, EveryOneLeavesOrStaysInReach) {
  Logged log;
  AddScripts();
  const auto& units = ScriptRegistry::Instance().GetUnits();
  for (const auto& [id, entry] : std::map<int, UnitEntry>(units.begin(), units.end()))
    if (entry.m_poScript->row != UnitScript::kNoUnit && !entry.m_poScript->when)
      CheckUnit(id, {GetParam().first, GetParam().second});
  EXPECT_FALSE(log.has("registered twice"));
}

namespace {
// What a script has done so many ms after its start, and where its unit is then.
struct UnitCourse {
  int id;
  BS_Vec2 from;
  int ms;
  BS_Vec2 at;  // kGone: no more
  std::map<std::string, int> events = {};
};
constexpr BS_Vec2 kGone{-1000, -1000}, kSomewhere{-2000, -2000};
}  // namespace

TEST(UnitCourses, KeepTheirTime) {
  const UnitCourse courses[] = {
      {12, {320, 1150}, 10000, kSomewhere, {{"skill 1", 1}, {"skill 3", 1}, {"skill 2", 1}}},
      {13, {0, 0}, 4200, {320, 896}, {{"skill", 0}}},  // blinked to its post
      {95, {-40, 900}, 2500, {431, 600}},              // after half a circle
      {114, {-40, 1000}, 2300, {536, 401}},            // after a quarter
      {143, {220, -100}, 11500, kSomewhere, {{"opens form 0", 1}, {"skills on", 1}}},
      {205, {400, 600}, 20000, {214, 786}, {{"opens form 0", 1}, {"skill 1", 5}}},
      {305, {320, 800}, 60000, kGone, {{"summons 0", 50}}},
      {308, {320, 800}, 60000, kGone, {{"summons 3", 100}}},
      {10095, {320, 1200}, 3000, {320, 605}},  // braked to a halt
      {10095, {320, 1200}, 4500, {200, 605}},  // and shifted
      {10101, {320, 1200}, 4000, {320, 605}, {{"skills on", 1}, {"plays attack", 1}}},
      {10105, {-40, 900}, 15000, kGone},       // its hover ends before it leaves
      {10221, {320, 1150}, 25000, kGone},      // so does its sway
      {10146, {320, 1150}, 8000, {342, 450}},  // halted by the end of its glide
      {10017, {320, 1150}, 13000, kSomewhere, {{"plays attack 3 times, then start", 3}}},  // 5 seconds apart
      {10209,
       {320, 1000},
       40000,
       kSomewhere,
       {{"var10 = 1", 1}, {"var11 = 1", 0}, {"plays bianxing, then idle", 1}}},
      {10264, {320, 1100}, 2000, kSomewhere, {{"summons 2", 4}}},
      {10282, {100, 1000}, 2000, kSomewhere, {{"summons 3 at 500 600", 1}}},
      {10213, {400, 700}, 70000, kSomewhere, {{"skill 1", 23}}},
      {10298, {320, 1150}, 2000, {164, 701}},  // the arc takes it on before its first settle ends
      {10298, {320, 1150}, 50700 * 2, kSomewhere, {{"opens form 0", 2}, {"skill 13", 2}}},
      {10290, {320, 1100}, 29000, kSomewhere, {{"plays bianxing_2, then idle_2", 0}, {"skill 3", 4}}},
      {10290, {320, 1100}, 33000, kSomewhere, {{"plays bianxing_2, then idle_2", 1}, {"skill 9", 1}}},
      {10299, {320, 800}, 16500, kSomewhere, {{"var19 = 1", 1}, {"skill 2", 2}, {"skill 1", 1}}},
      {10314, {320, 800}, 6000, kGone, {{"summons 3", 6}}},
      {20020, {320, 1150}, 64000, kGone, {{"boss bar hidden", 1}}},
      {20024, {320, 886}, 80000, kSomewhere, {{"summons 0", 5}, {"summons 1", 5}}},
      {30016, {320, 800}, 4000, kGone, {{"summons 1", 5}}},
      {30027, {0, 0}, 11600, kGone, {{"skill 1", 5}}},
  };
  Logged log;
  for (const UnitCourse& course : courses) {
    UnitRecorder run(course.id, course.from);
    while (run.m_nFrame * 1000 / 60 < course.ms) run.Step();
    EXPECT_EQ(run.IsAlive(), !(course.at == kGone)) << "unit script " << course.id;
    EXPECT_TRUE(course.at.x < 0 || ExactLength(run.m_oLast - course.at) < 6)
        << "unit script " << course.id << " is at " << run.m_oLast.x << " " << run.m_oLast.y;
    for (const auto& [what, times] : course.events)
      EXPECT_EQ(run.Count(what), times) << "unit script " << course.id << ": " << what;
  }
}

TEST(UnitCourses, TellTheStageOfTheirDeath) {
  UnitRecorder run(10213, {400, 700});
  run.Step();
  run.GetUnit()->SetDead();
  run.Step();
  run.Step();
  EXPECT_EQ(run.Count("summons 6") + run.Count("summons 7"), 2);
}

TEST(UnitCourses, ChaseAndBurstOnlyNearTheHero) {
  UnitRecorder run(10327, {320, 1100});
  while (run.IsAlive() && run.m_nFrame < 1200) run.Step();
  EXPECT_NEAR(GetHeroPosition().y + 100, run.m_oLast.y, 40);
}

TEST(UnitCourses, WaitForTheStage) {
  UnitRecorder run(160, {320, 500});
  for (int i = 0; i < 120; ++i) run.Step();
  EXPECT_FALSE(run.m_bCanBeHit);
  SetSceneValue("var0", 1);
  for (int i = 0; i < 600; ++i) run.Step();
  EXPECT_TRUE(run.m_bCanBeHit);
  EXPECT_NEAR(run.m_oLast.y, 800, 130);
}

TEST(UnitCourses, CallNoMoreThanFour) {
  UnitRecorder run(42, {320, 890});
  run.m_bStageAnswers = false;
  for (int i = 0; i < 60 * 20; ++i) run.Step();
  EXPECT_EQ(GetSceneValue("var11"), 1111);
  EXPECT_EQ(GetSceneValue("var12"), 4);
  EXPECT_EQ(run.Count("summons 0"), 4);
}

TEST(UnitCourses, GoThroughThreePhases) {
  UnitRecorder run(153, {320, 700});
  SetSceneValue("var0", 1);
  while (run.m_nFrame < 60 * 75) run.Step();
  EXPECT_EQ(run.Count("summons 4"), 1);
  EXPECT_GT(run.Count("summons 5"), 4);         // in the first phase
  EXPECT_GE(run.Count("summons 7 at 320"), 1);  // each time that it vanishes in the second
  EXPECT_EQ(run.Count("var11 = 1"), 1);         // the third begins
  EXPECT_GE(run.Count("skill 8"), 1);
}

// Its first form may break while it circles.
TEST(UnitCourses, ComeBackFromACircle) {
  UnitRecorder run(58, {320, 1150});
  while (run.Count("skill 4") == 0) run.Step();
  run.GetUnit()->BoxDestroyNTF(0);
  for (int i = 0; i < 60 * 4; ++i) run.Step();
  ASSERT_TRUE(run.IsAlive());
  EXPECT_LT(ExactLength(run.m_oLast - BS_Vec2{320, 800}), 60);
}

// Two of them, of which the first dies first.
TEST(UnitCourses, GiveBackWhatTheyHeld) {
  const auto pair = [](UnitRecorder& run, int script) {
    for (int i = 0; i < 2; ++i) run.mgr.runSolutionPlus(script, {320, 800}, 0, 1, 0, LayerType::Air, 0);
    for (BarrageObjPlus* unit : run.mgr.m_oVecPlus) unit->m_fnOnDead(unit);
  };
  UnitRecorder run(11);  // makes no unit
  for (const unsigned rush : {0u, 3000u}) {
    run.m_nMapSpeed = 120;
    run.m_nRushSpeed = rush;
    pair(run, 152);
    EXPECT_EQ(run.m_nMapSpeed, 120u) << "rush " << rush;
    run.mgr.clearScenario();
  }
  SetSceneValue("var11", 101);
  SetSceneValue("var12", 2);
  pair(run, 285);
  EXPECT_EQ(GetSceneValue("var11"), 1);
}

// Whenever its blood falls, also while it hides.
TEST(UnitCourses, FightTheirLastPhaseInSight) {
  Logged log;
  for (const int id : {13, 153})
    for (int frame = 900; frame < 4000; frame += 61) {
      UnitRecorder run(id, {320, 700});
      run.m_fBloodPerFrame = 0.5f / float(frame);
      SetSceneValue("var0", 1);
      while (run.m_nFrame < frame + 900) run.Step();
      ASSERT_GT(GetTransparency(run.GetUnit()), 0.95f)
          << "unit script " << id << ", half dead in frame " << frame;
    }
}

TEST(UnitCourses, HideNoMoreInTheirLastStand) {
  UnitRecorder run(14);
  const auto step = [&](float blood) {
    run.m_fBloodPerFrame = (1 - blood) / float(run.m_nFrame + 1);
    run.Step();
  };
  while (run.m_nFrame < 600) step(0.6f);
  while (run.m_nFrame < 6000 && (run.m_bCanBeHit || run.Count("plays bianxing_3") == 0)) step(0.4f);
  for (int i = 0; i < 60; ++i) step(0.1f);
  EXPECT_TRUE(run.m_bCanBeHit);
  EXPECT_GT(GetTransparency(run.GetUnit()), 0.95f);
}
