// The manager's frame: lists, queues, clearing, the end of a battle.
#include "battle/barrage/crash_show.h"
#include "battle/barrage/plus.h"
#include "battle/barrage/registry.h"
#include "fixture.h"

namespace {
// Patterns of a series that nothing else uses. 7001 starts 7000 from its set-up, 7002 fires one each frame.
void Relay(BarrageObj* o, const PatternStart&) { CallSolution(7000, GetPos(o), o->m_strSpec, o->m_nOwner); }
void FireOne(BarrageObj* o, int) { CallSolution(7000, GetPos(o), o->m_strSpec, o->m_nOwner); }
const Pattern kPatterns[] = {{7000, 213, PatternBody::Bullet},
                             {7001, 213, PatternBody::Emitter, nullptr, {}, Relay},
                             {7002, 213, PatternBody::Emitter, FireOne, {{0, 0, 500}}}};
// The scripts below are functions without captures, so they report here what they were started
// with. Manager empties it before each test.
std::vector<int> started;
const HeroScript kHeroes[] = {{7, [](BS_Vec2, int value) { started.push_back(value); }}};
const SkillScript kSkills[] = {
    {7, [](BarrageObj*, const ExtraParam& extra) { started.push_back(extra.GetInt(3)); }}};
const UnitScript kUnits[] = {{7000, 208, {}, {[](BarrageObj* o) { started.push_back(int(o->m_nRootId)); }}}};

struct Manager : Barrage {
  Manager() {
    // The registry outlives the single test, so the scripts go in only once. exchange returns the
    // old value: false the first time, which adds them, and true from then on.
    if (static bool added = false; !std::exchange(added, true)) {
      ScriptRegistry::Instance().Add(kPatterns);
      ScriptRegistry::Instance().Add(kHeroes);
      ScriptRegistry::Instance().Add(kSkills);
      ScriptRegistry::Instance().Add(kUnits);
    }
    started.clear();
  }
  size_t Bullets() const { return mgr.m_oVecBullet.size(); }
};

// A battle whose skill 5 belongs to the hero and 6 to entity 66.
struct Owners : BattlePort {
  std::vector<unsigned short> active;
  std::vector<int> effects;
  unsigned FindSkillsOwner(unsigned skill) override {
    // Skill 7 belongs to nobody: 0. The hero is read only for skill 5, and then he must exist.
    return skill == 5 ? BarrageMgr::Instance()->m_poHero->m_oAttr.ID : skill == 6 ? 66 : 0;
  }
  void ClearActiveSkills() override { active.clear(); }
  void AddActiveSkill(unsigned short id) override { active.push_back(id); }
  void DeliverMessage(const EffMgr_MsgHead& msg) override { effects.push_back(msg.m_nEffID); }
};
// Six objects to clear: an emitter, then a bullet, for each of the skills 5, 6 and 7. The tests
// compare Living with lists in this order.
struct Clearing : Manager {
  Owners port;
  Clearing() {
    SetBarragePorts(&port, nullptr, nullptr);
    InitSolutionHero(0, {320, 100}, 1);
    for (unsigned owner : {5, 6, 7})
      for (int body : {0, 1})
        SetSpeed(InitSolution(213, body, {320, 600}, "1", owner, {}, {}, nullptr), BS_Vec2{});
  }
  using Left = std::vector<std::pair<unsigned, bool>>;  // owner, emitter
  // Killed objects can stay in the manager's list until a later step, so the dead are skipped and
  // a clearing can be judged at once.
  Left Living() {
    Left left;
    for (const BarrageObj* o : mgr.m_oVecBullet)
      if (!o->m_bDead) left.push_back({o->m_nOwner, o->m_bNoBody});
    return left;
  }
};
}  // namespace

TEST_F(Manager, UnknownNumbersAreLoggedAndStartNothing) {
  Logged log;
  for (int id : {0, 1500, 50000, -1}) CallSolution(id, {}, "1", 0);
  // CallSolution only queues; this frame takes the queue and writes the first four lines of the
  // log.
  Step(1);
  mgr.runSolutionPlus(40000, {}, 1, 0);
  mgr.runSolutionForHero(3000, {}, 0);
  mgr.MountSkillScript(-1, nullptr, {});
  EXPECT_EQ(log.lines,
            (std::vector<std::string>{
                "Barrage Solution 0 does not exist.", "Barrage Solution 1500 does not exist.",
                "Barrage Solution 50000 does not exist.", "Barrage Solution -1 does not exist.",
                "Barrage Solution-plus  40000 does not exist.", "Barrage Solution-hero 3000 does not exists.",
                "Barrage Solution-script -1 does not exists."}));
  EXPECT_EQ(Bullets(), 0u);
}

TEST_F(Manager, StartsScriptsByNumber) {
  mgr.runSolutionForHero(7, {}, 11);
  mgr.MountSkillScript(7, nullptr, ExtraParam().SetInt(3, 12));
  mgr.runSolutionPlus(7000, {}, 13, 0);
  EXPECT_EQ(started, (std::vector<int>{11, 12, 13}));
}

TEST_F(Manager, AStartQueuedByAStartRunsInTheSamePass) {
  CallSolution(7001, {320, 600}, "12(3)", 4);
  Step(1);
  // The emitter of 7001 and the bullet that its set-up asked for, in that order.
  ASSERT_EQ(Bullets(), 2u);
  const BarrageObj* bullet = mgr.m_oVecBullet[1];
  EXPECT_EQ(bullet->m_strSpec, "12(3)");
  EXPECT_EQ(bullet->m_nOwner, 4u);
  EXPECT_EQ(bullet->m_oAttr.Position, (BS_Vec2{320, 600}));  // steps from the next frame on
}

TEST_F(Manager, AnObjectKilledBeforeItsTurnIsLeftToTheBattleCore) {
  struct Drawing : BattlePort {
    bool DrawsBullets() override { return true; }
  } port;
  SetBarragePorts(&port, nullptr, nullptr);
  // Static, since the handler is a plain function and cannot capture.
  static BarrageObj* victim;
  BarrageObj* killer = Emitter();
  victim = Bullet({320, 600});
  // The killer was made first and has its turn first, so the victim dies before its own.
  SetTimerHandler(killer, [](BarrageObj*, int) { SetSelfMurder(victim, true); });
  SetTimer(killer, 0, 0, 1, false);
  Step(3);
  std::vector<BarrageObj*> died;
  // The dead one is still listed, so that TakeDied can hand it over; the step after that drops it.
  EXPECT_EQ(Bullets(), 2u);
  mgr.TakeDied(died);
  EXPECT_EQ(died, std::vector<BarrageObj*>{victim});
  EXPECT_TRUE(victim->m_bDead);  // readable until the next step
  Step(1);
  EXPECT_EQ(Bullets(), 1u);
}

TEST_F(Manager, NewBulletsAreListedOnceAndEmittersNever) {
  struct Drawing : BattlePort {
    bool DrawsBullets() override { return true; }
  } port;
  SetBarragePorts(&port, nullptr, nullptr);
  BarrageObj* bullet = Bullet({320, 600});
  Emitter();
  // Two frames, so that a bullet listed afresh in each of them would show up twice.
  Step(2);
  std::vector<BarrageObj*> fresh;
  mgr.TakeNew(fresh);
  EXPECT_EQ(fresh, std::vector<BarrageObj*>{bullet});
}

TEST_F(Manager, FindsObjectsByIdWhileTheyLast) {
  BarrageObj* a = Bullet({320, 600});
  BarrageObjPlus* unit = InitSolutionPlus(0, {320, 600}, 0, 60005, 0, LayerType::Default, 0);
  BarrageObj* b = Bullet({320, 600});
  const unsigned gone = GetObjID(a);
  SetSelfMurder(a, false);
  Step(1);
  EXPECT_EQ(mgr.FindObject(gone), nullptr);
  EXPECT_EQ(mgr.FindObject(GetObjID(b)), b);
  EXPECT_EQ(mgr.FindObject(GetObjID(unit)), unit);
  EXPECT_EQ(mgr.FindObject(0), nullptr);
}

TEST_F(Clearing, SparesEmittersAndTheHerosOwn) {
  mgr.eliminateAllBulletsOnce();
  EXPECT_EQ(Living(), (Left{{5, true}, {5, false}, {6, true}, {7, true}}));
  EXPECT_EQ(port.effects, (std::vector<int>{505, 505}));
}

TEST_F(Clearing, ByOwnerTakesEmittersOnlyWhenForced) {
  // 66 is an entity, not a skill; the port names it as the owner of skill 6, so the bullet of 6 is
  // hit.
  mgr.eliminateOwnersBullets({66}, false);
  EXPECT_EQ(Living(), (Left{{5, true}, {5, false}, {6, true}, {7, true}, {7, false}}));
  mgr.eliminateOwnersBullets({66}, true);
  EXPECT_EQ(Living(), (Left{{5, true}, {5, false}, {7, true}, {7, false}}));
}

TEST_F(Clearing, ADeadHeroLosesHisBullets) {
  mgr.m_poHero->SetDead();
  Step(1);
  // His death takes his emitter too, which eliminateAllBulletsOnce would have spared.
  EXPECT_EQ(Living(), (Left{{6, true}, {6, false}, {7, true}, {7, false}}));
}

TEST_F(Clearing, LastsThreeSeconds) {
  mgr.eliminateAllBullets();
  BarrageObj* o = InitSolution(213, 0, {320, 600}, "1", 7, {}, {}, nullptr);
  SetTimerHandler(o, FireOne);
  SetTimer(o, 0, 0, 500, false);
  // 180 frames are three seconds. The new emitter fires all the while, yet none of its shots
  // survives; in frame 181 one does, which makes the five living objects six.
  Step(180);
  EXPECT_EQ(Living(), (Left{{5, true}, {5, false}, {6, true}, {7, true}, {7, true}}));
  Step(1);
  EXPECT_EQ(Living().size(), 6u);
}

TEST_F(Clearing, SkillsWithBulletsInFlightAreActive) {
  Step(1);
  EXPECT_THAT(port.active, testing::UnorderedElementsAre(5, 6, 7));
  mgr.eliminateOwnersBullets({66}, true);
  Step(1);
  EXPECT_THAT(port.active, testing::UnorderedElementsAre(5, 7));
}

TEST_F(Manager, TheNextBattleStartsEmpty) {
  BarrageObj* o = Emitter();
  const unsigned last = GetObjID(o);
  AimAt(o, {1, 1}, 0, BarragePathType::Straight);
  CallSolution(7000, {}, "1", 0);
  mgr.m_oVecSummonMsg.push_back({});
  Step(0);
  mgr.clearScenario();
  EXPECT_EQ(mgr.GetClock(), 0);
  // Had the queued start outlived the clearing, this frame would make a bullet of it.
  Step(1);
  EXPECT_EQ(Bullets(), 0u);
  // Numbers go on rising from one battle to the next, so an id kept from the last one does not
  // name this new object.
  EXPECT_GT(GetObjID(Emitter()), last);
}

TEST_F(Manager, AWreckStopsAndTumbles) {
  const struct {
    int kind, frames;
    const char* end;
  } cases[] = {{1, 92, "turns"}, {4, 206, "stands"}, {5, 98, "stands"}};
  for (const auto& c : cases) {
    mgr.clearScenario();
    BarrageObjPlus* unit = InitSolutionPlus(0, {320, 600}, 0, 60010, 0, LayerType::Air, 0);
    Step(1);
    // A timer of the unit's own, which must not outlive the crash.
    SetTimer(unit, 9, 0, 9999, false);
    mgr.CrashDeposit(unit, static_cast<unsigned char>(c.kind));
    int frames = 0;
    for (; !unit->m_bDead && frames < 400; ++frames) {
      // Right after the crash just slots 0 and 1 run, mask 3. Later either may end, but no higher
      // slot may be set: slot 9 would show as 512.
      EXPECT_EQ(unit->m_nTimerMask, frames ? unit->m_nTimerMask & 3u : 3u);
      Step(1);
    }
    EXPECT_NEAR(frames, c.frames, 2) << c.kind;
    // Kind 1 must end smaller than full size, the other two must not.
    EXPECT_EQ(GetScale(unit) < 1, c.kind == 1) << c.end;
  }
}
