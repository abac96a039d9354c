#pragma once
#include "battle/scripts/words.h"

// Streams, sweeps and spirals: fired shot by shot.

// --- One stream ---
// It may turn from shot to shot. Slot 1 ends it.
struct Stream {
  int pattern, speed, first, step = 0;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return Die(o);
    Shots(o, pattern).Fire(speed, first + step * Count(o, 0));
  }
};
// A fan, shot by shot.
struct QuickFan {
  int pattern, shots, speed, first, step;
  void operator()(BarrageObj* o, int) const {
    const int n = Count(o, 0);
    Shots(o, pattern).Fire(speed, first + step * n);
    if (n >= shots - 1) Die(o);
  }
};
// Each shot a little further round. Slot 1 starts it again.
struct TurningShots {
  int shots, speed;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return Arm(o, 0, 100, shots);
    const int n = Count(o, 0);
    Shots(o, 1).Fire(speed, 8 * n);
    if (n >= shots - 1) Die(o);
  }
};
// Across in ten shots and back; the last shot of one sweep starts the next. Slot 2 ends them at the latest.
struct SweepToAndFro {
  int speed, first, turn, lastSlot = 1, below = 0;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2) return Die(o);
    const int n = Count(o, slot), step = slot == 1 ? 10 - n : n;
    Shots(o, 10000).Fire(speed, first + turn * step, {0, float(-below)});
    if (n >= 9) slot == lastSlot ? Die(o) : Arm(o, slot == 0 ? 1 : 3, 40, 10);
  }
};
// Goes straight for 20 shots, then opens to 5 degrees and swings to and fro. kFire is one shot of it.
template <void (*fire)(BarrageObj*, int deg)>
void SwingingStream(BarrageObj* o, int slot) {
  if (slot == 0) {
    fire(o, 0);
    if (Last(o, 0, 20)) Arm(o, 1, 80, 6);
  } else if (slot == 1) {
    const int n = Count(o, 1);
    fire(o, n);
    if (n >= 5) Stop(o, 1), Arm(o, 2, 80, 10);
  } else if (slot == 2) {
    const int n = Count(o, 1, -3);
    fire(o, n - 2);
    if (n <= -3) Stop(o, 2), Arm(o, 3, 80, 10);
  } else if (slot == 3) {
    const int n = Count(o, 1, 3);
    fire(o, n + 2);
    if (n >= 3) Stop(o, 3), Arm(o, 2, 80, 10);
    if (Last(o, 2, 60)) Die(o);
  }
}
// Halts, then sends two bullets down that burst on their way.
inline void HaltAndSendTwo(BarrageObj* o, int slot) {
  if (slot == 1) return SetSpeed(o, {}), Arm(o, 0, 1000, 2);
  Shots(o, 10100).Fire(200, 0);
  if (Last(o, 0, 2)) Die(o);
}
// Bursts of eight, each in a direction of its own near the top.
struct RandomBursts {
  int pattern, speed;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 0) {
      IntVar(o, 0) = 0;
      IntVar(o, 1) = 190 - Rand(20);
      Arm(o, 1, 30, 8);
      if (Last(o, 3, 20)) Die(o);
    } else {
      Shots(o, pattern).Fire(speed, IntVar(o, 1), {0, 100});
      if (Last(o, 0, 8)) Stop(o, 1), Arm(o, 0, 80);
    }
  }
};

// --- Two or three side by side ---
// From the start (KeepStart<0>), straight down.
struct TwoGuns {
  int pattern, speed, x, shots;
  void operator()(BarrageObj* o, int slot) const {
    Shots(o, pattern).From(Kept(o, 0)).FireY(-speed, {slot == 0 ? 1.f * x : -1.f * x, 0});
    if (slot == 0 && Last(o, 2, shots)) Die(o);
  }
};
// One up the screen, the other beside it. Slot 2 ends them.
struct TwinStream {
  int pattern, speed, second;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2) return Die(o);
    Shots(o, pattern).Fire(speed, slot == 0 ? 180 : second);
  }
};
// Slots 0, 2 and 3 fire a shot each, and turn with every firing. Slot 1 ends them.
struct TurningThree {
  int speed, heading, spread, turn, x = 0, y = 0;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return Die(o);
    const int first = heading + spread * std::max(0, slot - 1);
    Shots(o, 10000).Fire(speed, first + turn * Count(o, slot), {float(x), float(y)});
  }
};
// A stream from each side of the screen, mirrored; and with fans (slot 4).
inline void SideGuns(BarrageObj* o, int deg) { Shots(o, 1).Pair(800, deg, {-150, 0}); }
inline void SideGunsAndFans(BarrageObj* o, int slot) {
  if (slot != 4) return SwingingStream<SideGuns>(o, slot);
  Shots fans(o, 1, 1);
  for (int deg = -45; deg <= 45; deg += 30) fans.Twins(450, deg, {-150, 0});
}
// Straight down, then outward and back.
template <int kPattern>
void SwayingStreams(BarrageObj* o, int slot) {
  const bool left = slot < 2;
  const BS_Vec2 muzzle{left ? -70.f : 70.f, 0};
  const int n = Count(o, slot);
  if (slot % 2 == 0) {
    Shots(o, kPattern).Fire(200, 0, muzzle);
    if (n >= 7) Arm(o, slot + 1, 150, 11);
    return;
  }
  const int deg = 2 * std::min(n, 12 - n);
  Shots(o, kPattern).Fire(200, left ? deg : -deg, muzzle);
  if (slot == 1 && n >= 10) Die(o);
}
// Slot 0 fires a pair inward, slot 1 a pair of bullets that fly a zigzag.
template <int kDegrees>
void GunsAndZigzags(BarrageObj* o, int slot) {
  if (slot == 0) Shots(o, 1, 1).Pair(300, kDegrees, {-80, -125});
  if (slot == 1) Shots(o, 40339).Fire(300, -45, {-40, -130}).Of(40340).Fire(300, 45, {40, -130});
}
// Five shots from the left and then five from the right, slanting inward, each from further outside.
template <int kStep>
void ClosingRows(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 2, 30, 5);
  const int n = Count(o, slot), side = slot == 0 ? -1 : 1;
  Shots(o, 1).Fire(850, 20 * side, {float(side * (100 + kStep * n)), 0});
  if (n >= 4) slot == 0 ? Arm(o, 1, 100) : Die(o);
}

// --- Sweeps ---
// Across each other's line.
struct CrossingSweeps {
  int pattern, step, ms, armed, shots;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2) return Arm(o, 1, ms, armed);
    const int n = Count(o, slot), deg = step * n - 3 * step;
    Shots(o, pattern).Fire(500, slot == 0 ? deg : -deg, {slot == 0 ? -70.f : 70.f, -80});
    if (slot == 1 && n >= shots - 1) Die(o);
  }
};
// Outward from straight down, to both sides; two more follow them.
struct OutwardSweeps {
  int ms, shots, speed = 350, last = 0, step = 4;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2 || slot == 5) return Arm(o, slot - 1, ms, shots);
    const int n = Count(o, slot), deg = step * n;
    Shots(o, 1).Fire(speed, slot < 2 ? deg : 360 - deg);
    if (slot == 0 && n + 1 == last) Die(o);
  }
};
// Four pairs of streams, each sweeping outward and up. Slots 4 to 6 start the later ones.
struct MirroredSweeps {
  int pattern, speed;
  void operator()(BarrageObj* o, int slot) const {
    if (slot >= 4) return Arm(o, slot - 3, 50, 15);
    Shots(o, pattern).Pair(speed, 13 * Count(o, slot) - 10, {-100, 0});
  }
};
// Pairs that open as they turn outward from two muzzles, a single pair, and the sweep once more. Tuned.
struct SweepOutwardTwice {
  int key, steps, baseSpeed, turnStep, pauseMs;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 3) return Arm(o, 2, 50, steps);
    const int n = slot == 1 ? 1 : Count(o, slot);
    const float turn = float(n) * Tuned("angleturn", key, turnStep);
    Shots(o, 2).Pair(Tuned("speed", key, baseSpeed), turn, {-40, 0});
    if (slot == 1) return Arm(o, 3, 50);
    if (n >= steps - 1) slot == 0 ? Arm(o, 1, pauseMs) : Die(o);
  }
};
// Through each other's field and back, six shots wide, and a ring (slot 4).
template <int kSide>
void SweepingGuns(BarrageObj* o, int slot) {
  if (slot == 4) return void(Shots(o, 20069, 1).Ring(12, 250));
  constexpr int steps[] = {1, -3, 3, -3}, ends[] = {12, -2, 12, -15}, leads[] = {0, -2, 2, -2};
  const int sweep = Count(o, 0, steps[slot]) + leads[slot];
  Shots shots(o, 1);
  for (int i = 0; i < 6; ++i) {
    shots.Fire(900, 60 - 3 * sweep - 6 * i, {-kSide, 0});
    shots.Fire(900, 2 * sweep - 60 + 4 * i, {kSide, 0});
  }
  if (slot % 2 ? IntVar(o, 0) > ends[slot] : IntVar(o, 0) < ends[slot]) return;
  if (slot == 3) return Die(o);
  Stop(o, slot);
  Arm(o, slot + 1, 80, slot == 2 ? 30 : 12);
}
// Arcs to and fro, each slower than the one before.
struct SweepingArcs {
  int count, ms;
  bool mirrored;
  void operator()(BarrageObj* o, int slot) const {
    const int n = Count(o, slot), sweep = 210 / count * n - 110, deg = slot % 2 ? -sweep : sweep;
    Shots shots(o, 20069, slot);
    shots.Fire(400 - 50 * slot, deg, {0, 50});
    if (mirrored) shots.Fire(400 - 50 * slot, -deg, {0, 50});
    if (n < count - 1) return;
    slot == 3 ? Die(o) : Arm(o, slot + 1, ms, count);
  }
};
// Accelerating, from an arc about the emitter. The slots after the sweeps start the later ones.
struct SweepsFromArc {
  int pattern, sweeps, shots, step;
  void operator()(BarrageObj* o, int slot) const {
    if (slot >= sweeps) return Arm(o, slot - sweeps + 1, 10, shots);
    const int n = Count(o, slot), deg = step * n - 80;
    Shots(o, pattern).Acc(600, deg).Fire(300, deg, Polar(100, deg + 40));
    if (slot == sweeps - 1 && n >= shots - 1) Die(o);
  }
};
// Runs of shots one after another: the even slots are the runs, the odd ones start the next. kFire is one
// shot of a run, the n-th. The int variables from 14 on count them.
template <auto kFire>
struct Runs {
  int runs, shots, ms, pause;
  void operator()(BarrageObj* o, int slot) const {
    if (slot % 2) return Arm(o, slot + 1, ms, shots);
    const int run = slot / 2, n = Count(o, 14 + run);
    kFire(o, run, n);
    if (n < shots - 1) return;
    run == runs - 1 ? Die(o) : Arm(o, slot + 1, pause);
  }
};
