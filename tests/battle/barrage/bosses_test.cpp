// What ends the phases of bosses.
#include "battle/scripts/unit_recorder.h"
#include "fixture.h"

namespace {
struct BossRun : UnitRecorder {
  using UnitRecorder::UnitRecorder;
  void Play(int seconds) {
    // Sixty steps make a second. A unit that dies ends the run early, so counts read afterwards
    // may cover less time than asked for.
    for (int i = 0; i < seconds * 60 && IsAlive(); ++i) Step();
  }
  void BreakBox() { GetUnit()->m_fnBoxDestroyHandler(GetUnit(), 0); }
};
}  // namespace

TEST(BossUnits, LeaveTheirFirstFormWithItsBox) {
  const std::pair<int, const char*> bosses[] = {
      {20001, "plays bianxing_1"}, {20026, "plays start_2"}, {30002, "opens form 1"}};
  for (const auto& [id, change] : bosses) {
    BossRun run(id);
    run.Play(5);
    EXPECT_EQ(run.Count(change), 0) << id;
    run.BreakBox();
    run.Play(3);
    EXPECT_EQ(run.Count(change), 1) << id;
    // Counts add up over the whole run, so 1 after this second break means that the change was not
    // played again.
    run.BreakBox();
    run.Play(3);  // one of the second form
    EXPECT_EQ(run.Count(change), 1) << id;
  }
}

TEST(BossUnits, ChangeAtTheirBlood) {
  struct Change {
    int id;
    float blood;
    const char* change;
  };
  for (const Change& boss : {Change{20000, 0.5f, "plays bianxing"}, Change{30031, 0.9f, "plays idle_2"},
                             Change{30023, 0.8f, "plays bs_1"}}) {
    BossRun run(boss.id);
    run.m_fBloodPerFrame = 0;
    run.Play(8);
    EXPECT_EQ(run.Count(boss.change), 0) << boss.id;
    // Rate times frames already run comes out just past the threshold: 0.501 / 480 for boss 20000
    // after its full eight seconds.
    run.m_fBloodPerFrame = (1 - boss.blood + 0.001f) / float(run.m_nFrame);
    run.Play(4);
    EXPECT_EQ(run.Count(boss.change), 1) << boss.id;
  }
}

TEST(BossUnits, GoThroughFourPhases) {
  BossRun run(30002);
  // Full blood would last 150 seconds. After 5 + 135 of them about 7 percent is left, and skill 30
  // must still be to come.
  run.m_fBloodPerFrame = 1 / (60 * 150.f);
  run.Play(5);
  run.BreakBox();
  run.Play(135);
  for (const char* skill : {"skill 21", "skill 11", "skill 28"}) EXPECT_GE(run.Count(skill), 1) << skill;
  EXPECT_EQ(run.Count("skill 30"), 0);
  run.Play(10);
  EXPECT_EQ(run.Count("skill 30"), 1);
  EXPECT_FALSE(run.m_bCanBeHit);
  run.Play(10);
  EXPECT_TRUE(run.m_bCanBeHit);
  EXPECT_NEAR(GetTransparency(run.GetUnit()), 1, 0.02);
}

TEST(BossUnits, RageWhenHurtEnough) {
  // One point apart, on both sides of a limit that must be exceeded, not just reached.
  for (const auto& [damage, rages] : {std::pair(5000000, 0), std::pair(5000001, 2)}) {
    BossRun run(30033);
    run.Play(10);
    run.m_nFullBossDamage = unsigned(damage);
    EXPECT_EQ(run.Count("effect 1202"), 0);  // not before the attack is over
    run.Play(7);
    EXPECT_EQ(run.Count("effect 1202"), rages);
    run.Play(73);
    EXPECT_EQ(run.Count("strikes the hero down"), 0);
    // By now 90 seconds have gone by. The strike falls within the next 15, whether the boss raged
    // or not.
    run.Play(15);
    EXPECT_EQ(run.Count("strikes the hero down"), 1);
  }
}
