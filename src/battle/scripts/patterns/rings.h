#pragma once
#include "battle/scripts/patterns/courses.h"

// Rings, stars and crosses.

// --- One ring ---
// In place of itself.
struct Burst {
  int pattern, shots, speed, first = 0, row = Shots::kShootersRow;
  void operator()(BarrageObj* o, int) const {
    Shots(o, pattern, 0, row).Ring(shots, speed, first);
    Die(o);
  }
};
// Slot 1 halts it before.
struct HaltAndBurst {
  int ms, pattern, shots, speed, first = 0, row = Shots::kShootersRow;
  void operator()(BarrageObj* o, int slot) const {
    slot == 1
        ? Halt(o, 0, ms)
        : Burst{.pattern = pattern, .shots = shots, .speed = speed, .first = first, .row = row}(o, slot);
  }
};
// Each shot is a little faster than the one before.
inline void SnailRing(Shots ring, int n, int speed, int first) {
  for (int i = 0; i < n; ++i) ring.Fire(speed + 10 * i, first + 360 / n * i);
}
// Its bullets brake, and come back.
template <int kPattern>
void BrakingRing(BarrageObj* o, int) {
  Shots ring(o, kPattern, 0, 300);
  for (int deg = 30; deg < 390; deg += 20) ring.Acc(-150, deg).Fire(300, deg);
}
// Twelve pairs all around, each bullet of a pair with its own first heading.
inline void PairedRing(Shots& shots, int first, int second) {
  for (int deg = 0; deg < 360; deg += 30) shots.Fire(300, first + deg).Fire(300, second + deg);
}
// Three abreast, the outer two with child 1; and two lanes, the slower bullets with child 3.
inline void RingOfThrees(BarrageObj* o, int pattern, int step) {
  Shots middle(o, pattern), sides(o, pattern, 1);
  for (int deg = 0; deg < 360; deg += step)
    middle.Fire(300, deg), sides.Fire(250, deg + 8).Fire(250, deg - 8);
}
inline void RingOfLanes(BarrageObj* o, int pattern, int step) {
  Shots fast(o, pattern, 2), slow(o, pattern, 3);
  for (int deg = 0; deg < 360; deg += step) {
    const BS_Vec2 side = Polar(30, deg + 90);
    fast.Fire(300, deg, side).Fire(300, deg, -side);
    slow.Fire(250, deg, side).Fire(250, deg, -side);
  }
}
// Brakes, blinks and bursts three times.
struct BlinkAndBurst {
  int pattern, step, brake, ms;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: SetSpeedAcc(o, {0, float(brake)}), Arm(o, 1, ms); break;
      case 1: StopAccelerating(o, slot), ChangeTransparency(o, 1, 0.5f, 50, 100), Arm(o, 2, 500); break;
      case 2: RingOfThrees(o, pattern, step), Arm(o, 3, 150); break;
      case 3: RingOfLanes(o, pattern, step), Arm(o, 4, 150); break;
      case 4: RingOfThrees(o, pattern, step), Die(o); break;
    }
  }
};
// One of a ring that folds over: its lower half rises, its upper half falls.
inline void FoldingShot(Shots& shots, int deg, float radius, BS_Vec2 centre = {}) {
  shots.Acc(300, 180 - deg).Fire(300, 180 - deg, centre + Polar(radius, deg));
}

// --- Several at once ---
// Three rings, the middle one turned by half a step. The two faster ones may have children of their own.
inline void TripleRing(BarrageObj* o, int middle = 0, int outer = 0) {
  Shots slow(o, 127), medium(o, 127, middle), fast(o, 127, outer);
  for (float deg = 0; deg < 360; deg += 15)
    slow.Fire(200, deg), medium.Fire(350, deg + 7.5f), fast.Fire(500, deg);
}
// Two emitters at once, the second with child 1.
template <int kFirst>
void TwoSpirals(BarrageObj* o, int) {
  Shots(o, kFirst, 0, 400).FireAsIs().Of(kFirst + 1).Child(1).FireAsIs();
}

// --- One after another ---
// Each turned a little further than the one before.
struct TurningRings {
  int pattern, shots, speed, turn, rings = 0, first = 0;
  void operator()(BarrageObj* o, int) const {
    const int n = Count(o, 0);
    Shots(o, pattern).Ring(shots, speed, first + turn * n);
    if (n + 1 == rings) Die(o);
  }
};
// Forty rings of eight.
template <int kX, int kY>
void EightWays(BarrageObj* o, int) {
  Shots(o, 1).Ring(8, 800, 0, {kX, kY});
  if (Last(o, 0, 40)) Die(o);
}
// Halts, then fires a few rings.
struct HaltAndRing {
  int pattern, shots, speed, first, ms, rings;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return Halt(o, 0, 10), Arm(o, 2, ms, rings - 1);
    Shots(o, pattern, 0, 200).Ring(shots, speed, first);
    if (Last(o, 1, rings)) Die(o);
  }
};
struct HaltAndThreeRings {
  int pattern, shots, speed, first, ms, row = Shots::kShootersRow;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return SetSpeed(o, {}), Arm(o, 0, ms, 3);
    Shots(o, pattern, 0, row).Ring(shots, speed, first);
    if (Last(o, 1, 3)) Die(o);
  }
};
// From the left and from the right in turn (As<KeepDraw{.sides = 30}>); the later two are of the next
// pattern.
struct RingsInTurn {
  int pattern, shots;
  bool twoChildren = false;
  void operator()(BarrageObj* o, int slot) const {
    Shots(o, pattern + slot / 2, twoChildren ? slot % 2 : 0)
        .Ring(shots, 800, IntVar(o, 0), {slot % 2 ? 100.f : -100.f, 0});
    slot == 3 ? Die(o) : Arm(o, slot + 1, 250);
  }
};
// Three series of turning rings, each with its own child. Slots 2 and 4 start the later ones.
struct TurningRingSeries {
  int pattern, shots, speed, turn, rings = 5;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2 || slot == 4) return Arm(o, slot - 1, 100, rings);
    const int n = Count(o, slot);
    Shots(o, pattern, (slot + 1) / 2).Ring(shots, speed, 180 / shots + turn * n);
    if (slot == 3 && n >= rings - 1) Die(o);
  }
};
// Two bursts of three rings each, which turn one way and then the other.
struct TurnAndTurnBack {
  int shots, speed, rounds = 0;
  void operator()(BarrageObj* o, int slot) const {
    const int turns[] = {0, -10, -20, 0, 10, 20};
    Shots(o, 10000, slot / 3).Ring(shots, speed, turns[slot]);
    if (slot < 5) return Arm(o, slot + 1, slot == 2 ? 200 : 25);
    if (rounds > 0 && Last(o, 0, rounds)) Die(o);
  }
};
// A ring, each shot of which is split in two by some degrees.
inline void SplitRing(Shots ring, int n, int first, int split) {
  for (int deg = first; deg < first + 360; deg += 360 / n) {
    ring.Fire(300, deg + split);
    if (split > 0) ring.Fire(300, deg - split);
  }
}
// A ring, then two that split it to both sides; the same again half a step on.
struct SplitRings {
  int pattern, shots;
  void operator()(BarrageObj* o, int slot) const {
    const int step = 360 / shots;
    SplitRing(Shots(o, pattern), shots, slot < 3 ? step / 2 : step, slot % 3 * 3);
    if (slot == 5) Die(o);
  }
};
// Rings that are pulled back and fall.
struct Fountain {
  int pattern, x, y, times;
  void operator()(BarrageObj* o, int) const {
    Shots shots(o, pattern);
    for (int deg = 30; deg <= 370; deg += 20)
      shots.Acc(Polar(-1000, deg) + BS_Vec2{0, -400}).Fire(600, deg, {float(x), float(y)});
    if (Last(o, 0, times)) Die(o);
  }
};
// Two swarms of sixes or eights from either side of the start (KeepTwoDraws): the first waits, the second
// flies between its bullets.
template <int kShots>
void KeepTwoDraws(BarrageObj* o, const PatternStart&) {
  IntVar(o, 3) = Rand(360 / kShots);
  IntVar(o, 4) = Rand(360 / kShots);
  Keep(o, 1, GetPos(o));
}
struct TwinSwarms {
  int pattern, count, speed, acc;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2) return Arm(o, 1, 30, 8);
    const int step = 360 / count;
    Shots shots(o, slot == 0 ? pattern : 1);
    shots.From(Kept(o, 1));
    for (int i = 0; i < count; ++i)
      for (int side : {0, 1}) {
        const int deg = IntVar(o, 3 + side) + step * i + (slot == 0 ? 0 : step / 2);
        if (slot == 1) shots.Acc(acc, deg);
        shots.Fire(speed, deg, {side == 0 ? -60.f : 60.f, 0});
      }
    if (slot == 1 && Last(o, 0, 8)) Die(o);
  }
};
// A circle of creeping bullets that closes in, `turns` in each place; then rings from its middle.
struct ClosingCircle {
  int pattern, turns, count, speed, rings;
  void operator()(BarrageObj* o, int slot) const {
    const BS_Vec2 middle{0, 150};
    if (slot == 2) return Arm(o, 1, 100, 8);
    if (slot == 1) {
      Shots(o, 1, 1).Ring(count, speed, 0, middle);
      if (Last(o, 0, rings)) Die(o);
      return;
    }
    Shots shots(o, pattern);
    for (int deg = 0; deg < 360 * turns; deg += 10) shots.Fire(1, deg + 180, middle + Polar(200, deg));
    if (Last(o, 1, 15)) Arm(o, 2, 1500);
  }
};

// --- Stars and crosses ---
// Two six-armed stars that turn against each other; slot 2 starts the second.
template <int kPattern>
void OpposedStars(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 100, 5);
  Shots(o, kPattern).Ring(6, 200, 30 + Count(o, slot, slot == 0 ? 10 : -10));
  if (slot == 1 && Last(o, 3, 5)) Die(o);
}
// Two heaps of bullets that know their way out; those of the next pattern go between them.
struct StarHeaps {
  int pattern, ways;
  void operator()(BarrageObj* o, int slot) const {
    Shots shots(o, pattern + slot);
    for (int i = 0; i < ways; ++i) shots.With(ExtraParam().SetInt(1, i)).Launch({-30, 0}).Launch({30, 0});
    slot == 0 ? Arm(o, 1, 50) : Die(o);
  }
};
inline void LaunchSidekicks(BarrageObj* o) {
  Shots(o, 10149, 1).Launch({-100, 0}).Of(10147).Launch({100, 0});
}
// Crosses or stars that turn a little from one to the next, forward and back by turns, and launchers at the
// sides.
struct TurningCrosses {
  int shots, speed, turn, times;
  void operator()(BarrageObj* o, int slot) const {
    const auto cross = [&](int first) { Shots(o, 10000, 0, 213).Ring(shots, speed, first); };
    switch (slot) {
      case 0:
      case 8: cross(45 - turn); break;
      case 1:
      case 7: cross(45); break;
      case 2:
      case 6: cross(45 + turn); break;
      case 3: Arm(o, 1, 80, times); break;
      case 4: Arm(o, 2, 80, times); break;
      case 5: Arm(o, 0, 80, times), Arm(o, 3, 100), Arm(o, 4, 200); break;
      case 9: Arm(o, 7, 80, times); break;
      case 10: Arm(o, 8, 80, times); break;
      case 11: Arm(o, 6, 80, times), Arm(o, 9, 100), Arm(o, 10, 200); break;
      case 12: Arm(o, 11, 1400, 3); break;
      case 13: LaunchSidekicks(o); break;
      case 14: Arm(o, 13, 500, 10); break;
    }
  }
};
// Crosses that turn: two series one way, two the other, three times over.
struct CounterTurningCrosses {
  int speed, ms, pause, crosses = 6;
  bool ownChildren = false;
  void operator()(BarrageObj* o, int slot) const {
    const auto start = [&](int series) { IntVar(o, series + 1) = 0, Arm(o, series, ms, crosses); };
    switch (slot) {
      case 4: return start(1);
      case 5: return start(0);
      case 6: return Arm(o, 7, 10), Arm(o, 8, pause);
      case 7: return start(2);
      case 8: return start(3);
      case 9:
        Arm(o, 5, 10), Arm(o, 4, 50);
        if (Last(o, 0, 3)) Die(o);
        return;
    }
    const int n = Count(o, slot + 1), turn = slot < 2 ? -5 : 5;
    Shots(o, 1, ownChildren ? slot : 0).Ring(4, speed, (slot % 2 ? 0 : 45) + turn * n);
    if (slot % 2 && n >= crosses - 1) Arm(o, slot == 1 ? 6 : 9, 100);
  }
};
// A star whose rays split in four steps; each wave is turned a little further.
template <int kWaves>
void KeepWaves(BarrageObj* o, const PatternStart&) {
  IntVar(o, 1) = kWaves;
}
inline void SplittingStar(BarrageObj* o, int slot) {
  if (slot == 4) return Arm(o, 0, 700, IntVar(o, 1));
  constexpr int bullets[] = {1, 40317, 40318, 40319};
  const int turn = 13 * IntVar(o, 0);
  Shots shots(o, bullets[slot]);
  const auto fire = [&](int deg) {
    if (slot > 0) shots.With(ExtraParam().SetInt(1, turn + deg));
    shots.Fire(325, turn + deg);
  };
  for (int ray = 12; ray < 12 + 7 * 26; ray += 26) {
    fire(ray - 2 * slot);
    if (slot > 0) fire(ray + 2 * slot);
    fire(-(ray - 2 * slot));
    if (slot > 0) fire(-(ray + 2 * slot));
  }
  if (slot == 3) Count(o, 0);
  if (slot < 3) Arm(o, slot + 1, 100);
}

// Six pairs of rings. Each pair but the last is turned on a little.
inline void SixPairsOfRings(BarrageObj* o, int slot) {
  const int second = slot % 2, turn = -5 * std::min(slot / 2, 4) - 10 * second;
  Shots(o, 10000, second).Ring(8, 300, turn);
  if (slot < 11) Arm(o, slot + 1, second ? 400 : 50);
}
