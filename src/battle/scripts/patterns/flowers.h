#pragma once
#include "battle/scripts/words.h"

// Volleys all around in bundles: narrow fans, pairs and petals.

// Narrow fans, three times; the second time turned by 30 degrees.
struct ThreeRoundsOfFans {
  int fans, shots, speed, ms;
  void operator()(BarrageObj* o, int slot) const {
    const int first = slot == 1 ? -36 : -6;
    for (int deg = 0; deg < 360; deg += 360 / fans) Shots(o, 1).Fan(shots, speed, first + deg, 4);
    slot == 2 ? Die(o) : Arm(o, slot + 1, ms);
  }
};
// Six fans of five, then 200 ms later six more between them.
template <int kPattern>
void SixFans(BarrageObj* o, int slot) {
  const bool between = slot % 2;
  Shots shots(o, kPattern);
  for (int i = 0; i < 6; ++i) shots.Fan(5, 350, float(60 * i - (between ? 15 : 45)), 7.5f);
  if (!between) Arm(o, slot + 1, 200);
}
// Twelve petals, five bullets wide, then twelve between them.
template <int kSpeed>
void Flower(BarrageObj* o, int slot) {
  if (slot == 7) return Die(o);
  if (slot == 8) {
    constexpr int waits[] = {310, 340, 370, 570, 600, 630};
    for (int i = 0; i < 6; ++i) Arm(o, i, waits[i]);
    return;
  }
  const int middle = slot < 3 ? 15 : 30, side = slot % 3 * 3;
  Shots shots(o, 40140);
  for (int deg = middle; deg < middle + 360; deg += 30) {
    shots.Fire(kSpeed, deg + side);
    if (side) shots.Fire(kSpeed, deg - side);
  }
}
// Close pairs, then more between them. The bullets are told their wave and the middle of their pair.
struct PairedBursts {
  int left, right, pairs, half, baseSpeed;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2) return Arm(o, 1, 150, 3);
    const int wave = Count(o, slot), speed = baseSpeed + 100 * slot;
    Shots shots(o, left, wave);
    for (int i = 0; i < pairs; ++i) {
      const float middle = 360.f / pairs * (slot == 0 ? float(i) - 0.5f : float(i));
      shots.With(ExtraParam().SetInt(1, wave + 1).SetFloat(1, middle));
      shots.Of(left).Fire(speed, middle - half).Of(right).Fire(speed, middle + half);
    }
    if (slot == 1 && wave >= 2) Die(o);
  }
};
// Five close shots, each slower and pushed on harder than the one before; the bundle turns.
struct TurningBundle {
  int turn, times;
  void operator()(BarrageObj* o, int) const {
    const int n = Count(o, 0);
    Shots shots(o, 1);
    for (int i = 0; i < 5; ++i) {
      const int deg = turn * n - 45 + 2 * i;
      shots.Acc(100 * i, deg).Fire(600 - 50 * i, deg, {0, -50});
    }
    if (n >= times - 1) Die(o);
  }
};
