#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Eight streams around the start point, four turning each way. The odd slots start them.
void pattern_timer_cb_227(BarrageObj* o, int slot) {
  if (slot % 2) return Arm(o, slot + 1, 10, 25);
  const int turn = 12 * Count(o, 3 + slot / 2);
  Shots shots(o, 1);
  shots.From(Kept(o, 1));
  if (slot < 10)
    shots.Fire(400, 120 + slot / 2 + turn, Polar(100, 180 + turn));
  else
    shots.Fire(400, 245 - slot / 2 - turn, Polar(100, 180 - turn));
}

// A fan that grows from four shots to six and to eight, and four shots of another kind.
void pattern_timer_cb_228(BarrageObj* o, int slot) {
  Shots shots(o, 1, slot == 5 ? 1 : 0);
  switch (slot) {
    case 0:
    case 5: shots.Fan(4, 450, -22.5f, 15); break;
    case 1: Arm(o, 2, 200, 4); break;
    case 2: shots.Pair(450, -37.5f); break;
    case 3: Arm(o, 4, 200, 5); break;
    case 4:
      shots.Pair(450, -52.5f);
      if (Last(o, 0, 5)) Die(o);
      break;
  }
}

void pattern_timer_cb_229(BarrageObj* o, int slot) {
  if (slot == 0) Shots(o, 3).Ring(9, 400);
  if (slot == 1) Shots(o, 3, 1).Fan(6, 400, -60, 20);
  if (slot == 2) Shots(o, 3, 1).Fan(6, 400, 60, -20), Die(o);
}

void pattern_timer_cb_230(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 0, 200, 3);
  Shots(o, 3).Fire(400, 0).Twins(400, 0, {-40, 0});
  if (Last(o, 0, 12)) Die(o);
}

// Three quick fans, a ring, and the fans again.
void pattern_timer_cb_232(BarrageObj* o, int slot) {
  if (slot == 3) return Arm(o, 2, 60, 3);
  if (slot == 0) return void(Shots(o, 1).Ring(9, 500));
  Shots(o, 1, 1).Fan(4, 500, -45, 30);
  if (slot == 2 && Last(o, 0, 3)) Die(o);
}

// Two arms that turn, and three of another kind that turn twice as far each time.
template <int kWay>
void TurningArms(BarrageObj* o, int slot) {
  const int n = Count(o, slot), below = -100;
  if (slot == 1) return void(Shots(o, 1, 1).Fan(3, 400, 20 * kWay * n - 60, 120, {0, below}));
  Shots(o, 1).Fan(2, 400, 10 * kWay * n - 90, 180, {0, below});
  if (n >= 35) Die(o);
}

// Two fast rings of pairs, and shots at where the hero was.
void pattern_timer_cb_236(BarrageObj* o, int slot) {
  if (slot == 2) return void(Shots(o, 1, 1).Fire(400, AngleFromVector(Kept(o, 1) - GetPos(o))));
  const int first = slot == 0 ? 13 : -2;
  Shots shots(o, 1);
  for (int deg = first; deg < first + 360; deg += 30) shots.Fire(600, deg + 4).Fire(600, deg);
}

// Two equal fans side by side, then two that open outward.
void pattern_timer_cb_237(BarrageObj* o, int slot) {
  Shots shots(o, 1);
  const BS_Vec2 left{-100, 0}, right{100, 0};
  for (int deg = -40; deg <= 40; deg += 20) {
    if (slot == 0) shots.Twins(400, deg, left);
    if (slot == 1) shots.Fire(400, deg + 20, left).Fire(400, deg - 20, right);
  }
}

// Rings in the middle of the screen, each further down or up.
struct FoldingRings {
  int first, step;
  void operator()(BarrageObj* o, int) const {
    const int n = Count(o, 0);
    Shots shots(o, 1);
    shots.From({320, first + 1.f * step * n});
    for (int deg = 0; deg < 360; deg += 10) FoldingShot(shots, deg, 120);
    if (n >= 4) Die(o);
  }
};

// A ring that falls and slowly closes up.
void pattern_timer_cb_240(BarrageObj* o, int) {
  Shots shots(o, 1);
  for (int deg = 10; deg <= 360; deg += 10) shots.Fire(400, deg <= 180 ? -1 : 1, Polar(80, deg));
  Die(o);
}

void pattern_timer_cb_244(BarrageObj* o, int) {
  Shots shots(o, 245);
  for (const int bullet : {245, 246, 247}) shots.Of(bullet).Launch({0, -50});
}

// clang-format off
constexpr Pattern kFrom227[] = {
    {227, 213, Emitter, pattern_timer_cb_227,
     {{0, 10, 25}, {1, 150, 1}, {3, 300, 1}, {5, 450, 1}, {9, 400, 1}, {11, 550, 1}, {13, 700, 1}, {15, 850, 1}},
     KeepStart<1>},
    {228, 213, Emitter, pattern_timer_cb_228, {{0, 200, 3}, {1, 200, 1}, {3, 400, 1}, {5, 450, 3}}},
    {229, 213, Emitter, pattern_timer_cb_229, {{1, 10, 1}, {0, 200, 1}, {2, 400, 1}}},
    {230, 213, Emitter, pattern_timer_cb_230, {{1, 1800, 4}}},
    {231, 213, Emitter, As<QuickFan{.pattern = 1, .shots = 10, .speed = 500, .first = -40, .step = 10}>, {{0, 30, 10}}},
    {232, 213, Emitter, pattern_timer_cb_232, {{1, 60, 3}, {0, 300, 1}, {3, 360, 1}}},
    {233, 213, Emitter, TwoColouredSpiral<1>, {{0, 50, 24}, {2, 100, 1}}},
    {234, 213, Emitter, TurningArms<1>, {{0, 100, 36}, {1, 200, 18}}},
    {235, 213, Emitter, TurningArms<-1>, {{0, 100, 36}, {1, 200, 18}}},
    {236, 213, Emitter, pattern_timer_cb_236, {{0, 10, 1}, {1, 100, 1}, {2, 120, 6}}, KeepHero},
    {237, 213, Emitter, pattern_timer_cb_237, {{0, 10, 1}, {1, 210, 1}}},
    {238, 213, Emitter, As<FoldingRings{.first = 736, .step = -20}>, {{0, 40, 5}}},
    {239, 213, Emitter, As<FoldingRings{.first = 636, .step = 30}>, {{0, 150, 5}}},
    {240, 213, Emitter, pattern_timer_cb_240, {{0, 10, 1}}},
    {241, 213, Emitter, As<WideAndNarrowFans{.shots = 7, .step = 15}>, {{0, 80, 2}, {2, 400, 1}}},
    {242, 213, Emitter, As<MirroredSweeps{.pattern = 1, .speed = 400}>,
     {{0, 50, 15}, {4, 100, 1}, {5, 200, 1}, {6, 300, 1}}},
    {243, 213, Emitter, SideGunsAndFans, {{0, 80, 20}, {4, 1500, 10}}},
    {244, 213, Emitter, pattern_timer_cb_244, {{0, 200, 24}}},
    {245, 213, Bullet, TurnDown<1000>, {{0, 300, 1}}},
    {246, 213, Bullet, TurnDown<1000>, {{0, 400, 1}}},
    {247, 213, Bullet, TurnDown<1000>, {{0, 500, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns227To247() { return kFrom227; }
