/*
 * Fires dense rings, stars, fans and sweeps from emitters, nearly all with plain shots. Rows start
 * several timers at once or let slots arm one another, and counters turn each volley a little
 * further than the one before. Templates and small structs hold the shapes that several rows
 * share, mirrored by a sign or varied by size. The emitter dies in the slot that finishes last, so
 * a change to the delays may call for another slot to end it.
 */
#include <span>

#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Arms of five bullets, each slower and a little further round than the one before it.
struct Pinwheel {
  int bend, radius;
  void operator()(BarrageObj* o, int) const {
    Shots shots(o, 1);
    for (int arm = 0; arm < 25; ++arm)
      for (int i = 0; i < 5; ++i) {
        const int deg = 15 * arm + bend * i;
        // With a bend of 5 the bullet i = 4 flies at 300 and sits 20 degrees further round than i
        // = 0 at 400, which curves the arm.
        shots.Child(i).Fire(400 - 25 * i, deg, Polar(radius, deg));
      }
  }
};
// Two crosses that turn together, and rings now and then.
void pattern_timer_cb_40380(BarrageObj* o, int slot) {
  if (slot == 4) return Arm(o, 3, 800, 2);
  // Each slot counts for itself from 1. The crosses turn 9 degrees every 100 ms, with slot 0
  // staying 5 degrees ahead. Slot 1 ends the emitter at 2000 ms, after the rings of slot 3 at 1000
  // and 1800.
  const int n = Count(o, slot) + 1;
  if (slot == 0) Shots(o, 1).Ring(4, 350, 9 * n + 5);
  if (slot == 1) Shots(o, 1, 1).Ring(4, 300, 9 * n);
  if (slot == 1 && n >= 20) Die(o);
  if (slot == 2) Shots(o, 1, 2).Fan(25, 350, 8, 15);
  if (slot == 3) Shots(o, 1, 2).Fan(25, 350, 8 * n + 8, 15);
}
// Stars that turn one way, then the other. Their bullets halt and fly on together.
void pattern_timer_cb_40381(BarrageObj* o, int slot) {
  // n runs from 0 to 9 in slot 0 and from 2 to 10 in slot 1.
  const int n = Count(o, slot) + 2 * slot, turn = slot == 0 ? -6 * n : 6 * n;
  Shots shots(o, 40382);
  shots.With(slot == 0 ? ExtraParam().SetInt(1, n) : ExtraParam().SetInt(1, 8).SetInt(2, n));
  for (int deg = 0; deg <= 360; deg += 60)
    for (int child = 0; child < 3; ++child)
      shots.Child(child).Fire(400 - 100 * child, child == 1 ? deg - turn : deg + turn, {0, -150});
  if (slot == 0 && n == 9) Arm(o, 1, 50, 9);
  if (slot == 1 && n == 10) Die(o);
}
void pattern_timer_cb_40382(BarrageObj* o, int slot) {
  if (slot == 0) {
    // Stored first, because the halt wipes out the speed it is read from.
    FloatVar(o, 0) = Heading(o);
    SetSpeed(o, {});
    // The parameters make up for the launch times. The first star has 0 and is fired at 50 ms, the
    // last has 8 and 10 and is fired at 950; both can leave from 2650 ms on, and the random part
    // then spreads the bullets.
    return Arm(o, 1, 1800 + Rand(2000) - 50 * GetIntParam(o, 1) - 50 * GetIntParam(o, 2));
  }
  SetSpeed(o, 200 + Rand(200), FloatVar(o, 0));
  BarrageScaleTo(o, 0.8f, 200);
}
// Single rings, then double ones about the same lines.
void pattern_timer_cb_40383(BarrageObj* o, int slot) {
  // Three slots share a child. The limit is for slot 9, where slot / 3 would be 3.
  Shots shots(o, 1, std::min(slot / 3, 2));
  const auto ring = [&](int n, int step, std::initializer_list<int> first) {
    for (int i = 0; i < n; ++i)
      for (int deg : first) shots.Fire(350, deg + step * i);
  };
  switch (slot) {
    case 0: ring(11, 32, {198}); break;
    case 1: ring(11, 32, {206, 190}); break;
    case 2: ring(22, 16, {198}); break;
    case 3: ring(10, 36, {18}); break;
    case 4: ring(10, 36, {10, -10}); break;
    case 5: ring(20, 18, {0}); break;
    case 6: ring(9, 40, {36}); break;
    case 7: ring(9, 40, {43, 29}); break;
    case 8: ring(9, 40, {36, 50, 22}); break;
    case 9: ring(9, 40, {16}), Die(o); break;
  }
}
void pattern_timer_cb_40384(BarrageObj* o, int) {
  // One set of lines turns each way by 10 degrees a volley, starting 20 apart from the spokes.
  const int n = Count(o, 0), turn = 10 * n + 20;
  Shots shots(o, 1);
  for (int deg = 0; deg <= 360; deg += 45)
    shots.Child(0).Fire(300, deg + turn).Child(1).Fire(300, deg - turn);
  if (n >= 39) Die(o);
}
// An arrowhead.
void pattern_timer_cb_40385(BarrageObj* o, int) {
  Shots shots(o, 1);
  shots.Fire(400, 0).Fire(400, 0, {0, -90});
  for (int side : {1, -1})
    shots.Fire(400, -10 * side, {30.f * float(side), 0}).Fire(400, -5 * side, {15.f * float(side), -45});
  Die(o);
}
// Two rings of each child, the second one turned a little.
template <int kShots>
void TwiceTwoRings(BarrageObj* o, int slot) {
  // There is no wait for slot 3, so the check below also keeps the index in range. The chain takes
  // 250 ms and is over before slot 0 comes round again after 450 or 600.
  constexpr int first[] = {0, -10, 0, 10}, waits[] = {25, 200, 25};
  Shots(o, 10000, slot / 2).Ring(kShots, 600, first[slot], {0, -50});
  if (slot < 3) Arm(o, slot + 1, waits[slot]);
}
// Three fans from where it started.
struct ThreeFans {
  int shots, step, faster;
  void operator()(BarrageObj* o, int) const {
    const int n = Count(o, 0);
    // The sign of step picks the side to start from: seven shots at 17 run from -45 to 57, at -17
    // from 45 to -57. With faster at 100 the fans fly at 400, 500 and 600, so the later ones catch
    // up.
    Shots(o, 2).From(Kept(o, 1)).Fan(shots, 400 + faster * n, step > 0 ? -45 : 45, step);
    if (n >= 2) Die(o);
  }
};
// Three sweeps from where it started, one behind the other; every second shot has another ahead of it.
template <int kSide>
void ThreeSweeps(BarrageObj* o, int slot) {
  // Odd slots only start the next even one. In 40392 the sweeps begin at 50, 120 and 190 ms.
  if (slot % 2) return Arm(o, slot + 1, 50, 7);
  // Slots 0, 2 and 4 count in 3, 4 and 0, which keeps the counters off index 1, where the start is
  // kept.
  const int n = Count(o, slot == 4 ? 0 : 3 + slot / 2);
  Shots shots(o, 1);
  shots.From(Kept(o, 1));
  // The extra shot goes exactly the opposite way: n = 0 gives -60 here and 120 below.
  if (n % 2 == 0) shots.Fire(400, kSide * (10 * n - 60));
  shots.Fire(400, kSide * (10 * n + 120));
  // Slot 4 starts last and takes as long as the others, so it alone may end the emitter.
  if (slot == 4 && n >= 6) Die(o);
}

// clang-format off
constexpr Pattern kFrom40378[] = {
    {40378, 213, Emitter, As<Pinwheel{.bend = -5, .radius = 100}>, {{0, 0, 1}}},
    {40379, 213, Emitter, As<Pinwheel{.bend = 5, .radius = 0}>, {{0, 0, 1}}},
    {40380, 213, Emitter, pattern_timer_cb_40380, {{0, 100, 20}, {1, 100, 20}, {2, 200, 1}, {4, 200, 1}}},
    {40381, 213, Emitter, pattern_timer_cb_40381, {{0, 50, 10}}},
    {40382, 213, Bullet, pattern_timer_cb_40382, {{0, 800, 1}}},
    {40383, 213, Emitter, pattern_timer_cb_40383,
    {{0, 0, 1}, {1, 70, 1}, {2, 140, 1}, {3, 300, 1}, {4, 370, 1}, {5, 440, 1}, {6, 600, 1}, {7, 670, 1}, {8, 740, 1}, {9, 830, 1}}},
    {40384, 213, Emitter, pattern_timer_cb_40384, {{0, 120, 40}}},
    {40385, 213, Emitter, pattern_timer_cb_40385, {{0, 10, 1}}},
    {40386, 400, Emitter, TwiceTwoRings<8>, {{0, 600, 3}}},
    {40387, 400, Emitter, TwiceTwoRings<10>, {{0, 450, 4}}},
    {40388, 213, Emitter, As<ThreeFans{.shots = 7, .step = 17, .faster = 0}>, {{0, 80, 3}}, KeepStart<1>},
    {40389, 213, Emitter, As<ThreeFans{.shots = 7, .step = -17, .faster = 0}>, {{0, 80, 3}}, KeepStart<1>},
    {40390, 213, Emitter, As<ThreeFans{.shots = 9, .step = 13, .faster = 100}>, {{0, 60, 3}}, KeepStart<1>},
    {40391, 213, Emitter, As<ThreeFans{.shots = 9, .step = -13, .faster = 100}>, {{0, 60, 3}}, KeepStart<1>},
    {40392, 213, Emitter, ThreeSweeps<1>, {{0, 50, 7}, {1, 70, 1}, {3, 140, 1}}, KeepStart<1>},
    {40393, 213, Emitter, ThreeSweeps<-1>, {{0, 50, 7}, {1, 50, 1}, {3, 100, 1}}, KeepStart<1>},
    {40394, 213, Emitter, As<DoubleTap{.turn = 5, .volleys = 6, .ms = 666}>, {{0, 10, 1}}},
    {40395, 213, Emitter, As<DoubleTap{.turn = -5, .volleys = 6, .ms = 666}>, {{0, 10, 1}}},
    {40396, 213, Emitter, As<DoubleTap{.turn = 5, .volleys = 10, .ms = 400}>, {{0, 10, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40378To40396() { return kFrom40378; }
