/*
 * Supplies the table rows for patterns 76 to 123, each joining a number to a kind, an optional
 * timer callback, its first timers and an optional setup. A setup gives an object its first motion
 * or arms its timers. Callbacks then run by timer slot: they launch other patterns by number, arm
 * further slots and often finish with Die. Progress between ticks is kept in counters and
 * variables of the object, so a slot number and its counter together say how far a pattern has
 * got.
 */
#include <span>

#include "battle/barrage/mgr.h"
#include "battle/barrage/plus.h"
#include "battle/barrage/port.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/missiles.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

void Eject(BarrageObj* o, BS_Vec2 speed, BS_Vec2 brake) {
  SetSpeed(o, speed);
  SetSpeedAcc(o, brake);
  HoldSprite(o);
}
void setup_77(BarrageObj* o, const PatternStart&) { Eject(o, {-565.6f, -565.6f}, {1060.5f, 1060.5f}); }
void setup_78(BarrageObj* o, const PatternStart&) { Eject(o, {-207.04f, -772.72f}, {388.2f, 1448.85f}); }
void setup_79(BarrageObj* o, const PatternStart&) { Eject(o, {207.04f, -772.72f}, {-388.2f, 1448.85f}); }
void setup_80(BarrageObj* o, const PatternStart&) { Eject(o, {565.6f, -565.6f}, {-1060.5f, 1060.5f}); }

void pattern_timer_cb_81(BarrageObj* o, int) {
  Shots shots(o, 77);
  for (int missile = 77; missile <= 80; ++missile) shots.Of(missile).Launch();
  Die(o);
}

// One to four pairs side by side, each with a bullet of its own.
constexpr float kWidths[] = {26, 18, 12, 6};
// The slot number picks both bullet and width: slot 2 launches bullet 84 at x 12 and -12. Slot 4
// must be the last timer to run, because it ends the emitter. In row 89 the outer pair comes first
// at 20 ms, then the innermost at 80, then 12 and 18.
void pattern_timer_cb_86(BarrageObj* o, int slot) {
  if (slot == 4) return Die(o);
  Shots(o, 82 + slot, slot).Launch({kWidths[slot], 0}).Launch({-kWidths[slot], 0});
}
void pattern_timer_cb_90(BarrageObj* o, int slot) {
  if (slot == 4) return Die(o);
  // The fourth argument, 300 + slot, equals the second column of rows 82 to 85.
  Shots shots(o, 82 + slot, slot, 300 + slot);
  shots.PairY(shots.sub.Speed.y * 4, {kWidths[slot], 0});
}

void setup_93(BarrageObj* o, const PatternStart&) {
  // The shots leave during setup, so the row needs no timer. Headings are 177, 179, 181 and 183,
  // evenly spread about 180, which is straight up.
  Shots(o, 94).Fan(4, 1300, 177, 2);
  Die(o);
}
// Four shots up the screen, each turned by a degree.
struct TurningStream {
  int speed, turn;
  void operator()(BarrageObj* o, int slot) const {
    // Slot 1 has to fall after the fourth shot. Shots every 80 ms finish at 320, so the end is set
    // at 350; shots every 50 ms finish at 200, so it is 210.
    if (slot == 1) return Die(o);
    Shots(o, 94).Fire(speed, 180 + Count(o, 1, turn));
  }
};
void pattern_timer_cb_99(BarrageObj* o, int) {
  const int n = Count(o, 1);
  Shots(o, 94).Fire(Tuned("speed", 99, 1300), n * Tuned("angleturn", 99, 5));
}
// The number of shots is looked up at run time, so this timer cannot stand in the constexpr table.
void setup_99(BarrageObj* o, const PatternStart&) { Arm(o, 0, 80, ToInt(Tuned("base_bullet_num", 4))); }

void setup_100(BarrageObj*, const PatternStart& start) {
  BarrageMgr* mgr = BarrageMgr::Instance();
  // Fires nothing itself but mounts a skill script on the hero, and does nothing when the manager
  // has no hero.
  if (mgr->m_poHero) mgr->MountSkillScript(1, mgr->m_poHero, start.m_oExtra);
}

void pattern_timer_cb_101(BarrageObj* o, int slot) {
  const int deg = 8 - Rand(16);
  Shots(o, 102).Fire(500, deg);
  // Both slots fire six times, but slot 1 ticks at half the rate and finishes at 600 ms, when slot
  // 0 has long been done.
  if (slot == 1 && Last(o, 0, 6)) Die(o);
}

// Two sweeps that cross.
void pattern_timer_cb_103(BarrageObj* o, int slot) {
  // Each slot has its own count, so both sweeps start at n = 0. Slot 0 goes from -45 to 60 degrees
  // and slot 1 mirrors it, from 45 to -60.
  const int n = Count(o, slot), deg = 15 * n - 45;
  if (slot == 0) Shots(o, 104).Fire(500, deg, {-70, -80});
  if (slot == 1) Shots(o, 104).Fire(500, -deg, {70, -80});
  if (slot == 1 && n >= 7) Die(o);
}
void setup_105(BarrageObj* o, const PatternStart&) {
  SetPosY(o, GetPosY(o) - 50);
  Spin(o, -4 * kPi);
  SetSpeed(o, BS_Vec2{0, -400});
}

// A mine that drifts, stops and bursts into a ring, then into two more, turned a little each way.
void pattern_timer_cb_106(BarrageObj* o, int slot) {
  // The slots run 3, 0, then 1 and 2: stop, burst after a second, then the two turned rings.
  if (slot == 3) {
    SetSpeed(o, BS_Vec2{});
    Arm(o, 0, 1000);
  } else if (slot == 0) {
    // Eight shots stand 45 degrees apart, so a random turn within 45 covers every way the ring can
    // lie. It is stored because the later rings turn from the same angle.
    IntVar(o, 1) = Rand(45);
    Shots(o, 107).Ring(8, 300, IntVar(o, 1));
    Arm(o, 1, 100);
    Arm(o, 2, 100);
  } else {
    Shots(o, 107, 1).Ring(8, 300, IntVar(o, 1) + (slot == 1 ? 10 : -10));
    if (slot == 2) Die(o);
  }
}
void setup_106(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, BS_Vec2{0, -150});
  Spin(o, 3 * kPi);
  ChangeTransparency(o, 1, 0.4f, 1000, 100);
  Arm(o, 3, 2000 + Rand(2000));
}

void pattern_timer_cb_108(BarrageObj* o, int) {
  const int n = Count(o, 0);
  // Three shots, at headings 10, 2 and -6.
  Shots(o, 109).Acc({20, -100}).Fire(300, 10 - 8 * n);
  if (n >= 2) Die(o);
}
void pattern_timer_cb_109(BarrageObj* o, int slot) {
  if (slot == 1) return StopAccelerating(o, slot);
  // Replaces the downward acceleration that 108 gave at launch. By now the bullet falls at about
  // 450, and two seconds at 600 turn that into a climb of about 750, which slot 1 then holds.
  SetSpeedAcc(o, BS_Vec2{-20, 600});
  Arm(o, 1, 2000);
}

void pattern_timer_cb_111(BarrageObj* o, int) {
  const BS_Vec2 centre = GivenPoint(o);
  // The drift is aimed from the centre and not from the bullet, so bullets that share a centre
  // move off together and their ring keeps its shape.
  Orbit(o, centre, 360, Polar(300, AimFrom(centre)));
}
void pattern_timer_cb_112(BarrageObj* o, int slot) {
  Shots(o, 113).With(PointBlock(GetPos(o))).LaunchRing(12, 40);
  if (slot == 1) return Die(o);
  Arm(o, 1, 500);
}

// Three rings, each with a ring of pairs close behind.
void pattern_timer_cb_114(BarrageObj* o, int slot) {
  // The slots run from 0 to 5, with even ones firing rings and odd ones pairs. The middle ring and
  // its pairs are turned by 15 degrees, half the spacing, so they pass through the gaps of the
  // others.
  const int turn = slot == 2 || slot == 3 ? -15 : 0;
  if (slot % 2 == 0) {
    Shots(o, 115).Ring(12, 300, 15 + turn);
  } else {
    Shots pairs(o, 115, 1);
    // Both bounds move with the turn, which keeps it at twelve pairs. Each pair straddles a ring
    // shot: 10 and 20 lie about 15.
    for (int deg = 10 + turn; deg < 370 + turn; deg += 30) pairs.Fire(300, deg + 10).Fire(300, deg);
  }
  if (slot == 5) return Die(o);
  Arm(o, slot + 1, slot % 2 == 0 ? 50 : 500);
}

// Bullets that fly out, stop and throw out two turns of eight.
void pattern_timer_cb_116(BarrageObj* o, int slot) {
  if (slot == 1) {
    Shots(o, 118).Fan(4, 250, -45, 30);
  } else {
    // The fan of five covers -60 to 60, and the four shots that follow, at -45, -15, 15 and 45,
    // fill its gaps.
    Shots(o, 117).Fan(5, 250, -60, 30);
    Arm(o, 1, 500);
  }
}
void pattern_timer_cb_117(BarrageObj* o, int slot) {
  // The slots run 0, 2, 1: stop, wait half a second, then fire sixteen shots 45 degrees apart.
  // Bullets of 118 leave 500 ms after those of 117 but stop after 1500 ms and not 2500, so they
  // open fire first.
  if (slot == 0) {
    SetSpeed(o, BS_Vec2{});
    Arm(o, 2, 500);
  } else if (slot == 2) {
    Arm(o, 1, 50, 16);
  } else {
    const int n = Count(o, 1);
    Shots(o, 119).Fire(100, 45 * n - 90);
    if (n >= 15) Die(o);
  }
}
void setup_119(BarrageObj* o, const PatternStart&) {
  // Pushes along the bullet's own heading, so it gains speed without turning.
  SetSpeedAcc(o, 100, Heading(o));
  ChangeTransparency(o, 1, 0.5f, 1000, 1);
}

// Fans of three and of four in turn.
void pattern_timer_cb_120(BarrageObj* o, int slot) {
  // The slots run 0, 1, 3, 4, a second apart. Slot 4 fires the last fan of four and arms nothing;
  // slot 2, set at 5000 ms in the table, ends the emitter after that.
  if (slot == 2) return Die(o);
  if (slot == 0 || slot == 3)
    Shots(o, 121).Fan(3, 200, -30, 30);
  else
    Shots(o, 121).Fan(4, 200, -45, 30);
  if (slot == 0) Arm(o, 1, 1000);
  if (slot == 1) Arm(o, 3, 1000);
  if (slot == 3) Arm(o, 4, 1000);
}
void setup_122(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, BS_Vec2{0, 400});
  AimAt(o, GetHeroPosition(), 0, BarragePathType::Straight);
}
void setup_123(BarrageObj* o, const PatternStart&) { SetSpeed(o, BS_Vec2{0, Tuned("speed", 123, 800)}); }

// clang-format off
constexpr Pattern kFrom76[] = {
    {76, 0, Nothing},
    {77, 101, Bullet, Missile<-1>, {{0, 30, 9999}}, setup_77},
    {78, 101, Bullet, Missile<-1>, {{0, 30, 9999}}, setup_78},
    {79, 101, Bullet, Missile<1>, {{0, 30, 9999}}, setup_79},
    {80, 101, Bullet, Missile<1>, {{0, 30, 9999}}, setup_80},
    {81, 101, Emitter, pattern_timer_cb_81, {{0, 30, 1}}},
    {82, 300, Bullet},
    {83, 301, Bullet},
    {84, 302, Bullet},
    {85, 303, Bullet},
    {86, 301, Emitter, pattern_timer_cb_86, {{0, 20, 1}, {4, 150, 1}}},
    {87, 301, Emitter, pattern_timer_cb_86, {{0, 20, 1}, {1, 120, 1}, {4, 150, 1}}},
    {88, 301, Emitter, pattern_timer_cb_86, {{0, 20, 1}, {1, 120, 1}, {2, 100, 1}, {4, 150, 1}}},
    {89, 301, Emitter, pattern_timer_cb_86, {{0, 20, 1}, {1, 120, 1}, {2, 100, 1}, {3, 80, 1}, {4, 150, 1}}},
    {90, 301, Emitter, pattern_timer_cb_90, {{0, 20, 1}, {1, 120, 1}, {2, 100, 1}, {3, 80, 1}, {4, 150, 1}}},
    {91, 308, Bullet},
    {92, 309, Bullet},
    {93, 213, Emitter, nullptr, {}, setup_93},
    {94, 213, Bullet},
    {95, 213, Emitter, As<TurningStream{.speed = 1300, .turn = 1}>, {{0, 80, 4}, {1, 350, 1}}},
    {96, 213, Emitter, As<TurningStream{.speed = 1300, .turn = -1}>, {{0, 80, 4}, {1, 350, 1}}},
    {97, 213, Emitter, As<TurningStream{.speed = 2000, .turn = -1}>, {{0, 50, 4}, {1, 210, 1}}},
    {98, 213, Emitter, As<TurningStream{.speed = 2000, .turn = 1}>, {{0, 50, 4}, {1, 210, 1}}},
    {99, 213, Emitter, pattern_timer_cb_99, {}, setup_99},
    {100, 213, Emitter, nullptr, {}, setup_100},
    {101, 213, Emitter, pattern_timer_cb_101, {{0, 50, 6}, {1, 100, 6}}},
    {102, 213, Bullet, nullptr, {}, Spinning<-4>},
    {103, 213, Emitter, pattern_timer_cb_103, {{0, 200, 8}, {1, 200, 8}}},
    {104, 213, Bullet, nullptr, {}, Spinning<-4>},
    {105, 213, Bullet, nullptr, {}, setup_105},
    {106, 213, Bullet, pattern_timer_cb_106, {}, setup_106},
    {107, 213, Bullet},
    {108, 213, Emitter, pattern_timer_cb_108, {{0, 200, 3}}},
    {109, 213, Bullet, pattern_timer_cb_109, {{0, 1500, 1}}, Spinning<-4>},
    {110, 213, Emitter, As<CirclingRing{.pattern = 111, .shots = 8, .radius = 50}>, {{0, 50, 1}}},
    {111, 213, Bullet, pattern_timer_cb_111, {{0, 1000, 1}}},
    {112, 213, Emitter, pattern_timer_cb_112, {{0, 50, 1}}},
    {113, 213, Bullet, WhirlDown<1500>, {{0, 1000, 1}}},
    {114, 213, Emitter, pattern_timer_cb_114, {{0, 50, 1}}},
    {115, 213, Bullet},
    {116, 213, Emitter, pattern_timer_cb_116, {{0, 50, 1}}},
    {117, 213, Bullet, pattern_timer_cb_117, {{0, 2500, 1}}, Spinning<4>},
    {118, 213, Bullet, pattern_timer_cb_117, {{0, 1500, 1}}, Spinning<4>},
    {119, 213, Bullet, DieInTime, {{0, 2000, 1}}, setup_119},
    {120, 213, Emitter, pattern_timer_cb_120, {{0, 50, 1}, {2, 5000, 1}}},
    {121, 213, Bullet, StopAccelerating, {{0, 500, 1}}, SpeedingUp<500>},
    {122, 213, Bullet, nullptr, {}, setup_122},
    {123, 213, Bullet, nullptr, {}, setup_123},
};

}  // namespace

// The span points into a constexpr table with static storage, so it stays valid as long as the
// program runs.
std::span<const Pattern> Patterns76To123() { return kFrom76; }
