#pragma once
#include "battle/scripts/words.h"

// Figures made of bullets that keep their places, or wait for each other in them.

// --- Rows and lines ---
// How far aside a line at 30 degrees leads over this height.
inline float Aslant(int height) { return float(height) * float(Tangent(0.52359873)); }
// A V of falling bullets and a falling launcher, from the start (KeepStart<0>).
struct FallingV {
  int speed, spacing;
  void operator()(BarrageObj* o, int slot) const {
    const float step = Aslant(spacing);
    Shots shots(o, 10000, 0, 300);
    shots.From(Kept(o, 0));
    switch (slot) {
      case 0: shots.FireY(-speed); break;
      case 1:
      case 3: shots.PairY(-speed, {step, 0}); break;
      case 2: shots.PairY(-speed, {2 * step, 0}).FireY(-speed); break;
      case 4: shots.Of(10039).Child(1).FireY(-speed); break;
    }
  }
};
// A diamond of falling shots, from the start (KeepStart<0>).
struct FallingDiamond {
  int pattern, speed, step;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 7) return Die(o);
    Shots shots(o, pattern);
    shots.From(Kept(o, 0));
    const int height = step * std::min(slot, 6 - slot);
    height == 0 ? shots.FireY(speed) : shots.PairY(speed, {Aslant(height), 0});
  }
};
// Three in a row from one side, slanting inward.
inline void SlantedThree(BarrageObj* o, float speed, int side) {
  Shots shots(o, 1);
  for (int x : {100, 80, 60}) shots.Fire(speed, 20 * side, {float(side * x), -100});
}
// A slanted line of bullets that turn after the hero, from a point beside the emitter across to the other
// side.
inline void SlantedLine(BarrageObj* o, int n, int side, int x) {
  Shots shots(o, 40028);
  for (int i = 0; i < n; ++i) shots.Launch({float(side * (x - 30 * i)), float(-20 - 12 * i)});
}
// A row of darts on the left and then one on the right, from outside inward.
struct DartRows {
  int pattern, step, darts;
  void operator()(BarrageObj* o, int slot) const {
    if (slot % 2) return Arm(o, slot - 1, 20, darts);
    const int n = Count(o, slot), x = 150 - step * n;
    Shots(o, pattern).Launch({float(slot == 0 ? -x : x), -100});
    if (slot == 2 && n >= darts - 1) Die(o);
  }
};
struct SineColumn {
  int pattern, rise;
  void operator()(BarrageObj* o, int) const {
    Shots shots(o, pattern);
    for (int i = 0; i < 13; ++i) shots.Fire({0, -400}, {80 * Sine(0.5235987f * float(i)), float(rise * i)});
  }
};

// --- Groups in flight ---
// A small ring of six, with one ahead of it and one behind.
inline void Cluster(Shots& shots, float speed, int deg) {
  shots.Fire(speed, deg, Polar(43.3f, deg)).Fire(speed, deg, Polar(43.3f, deg + 180));
  for (int i = 0; i < 6; ++i) shots.Fire(speed, deg, Polar(25, deg + 30 + 60 * i));
}
// Ten bullets.
inline void Formation(Shots shots, int slot) {
  if (slot == 0) {
    for (BS_Vec2 place : {BS_Vec2{0, -100}, {0, -60}, {20, -20}, {-20, -20}, {70, 100}, {-70, 100}})
      shots.FireAsIs(place);
    return;
  }
  const float side = slot == 1 ? -1 : 1;
  shots.Of(slot == 1 ? 40051 : 40050).FireAsIs({80 * side, -30}).FireAsIs({120 * side, 30});
}
// Spinners: three, then two between them.
inline void ThreeThenTwo(BarrageObj* o, int) {
  const int n = Count(o, 0);
  Shots shots(o, 36);
  shots.With(ExtraParam().SetInt(0, n));
  if (n == 0) return void(shots.Fan(3, 250, -30, 30));
  shots.Fire(250, -22).Fire(250, 23);
  Die(o);
}

// --- They wait for each other ---
// A V, bullet by bullet, each of which knows its number.
struct GatheringV {
  int pattern, half, step, below;
  void operator()(BarrageObj* o, int) const {
    const int n = Count(o, 0), aside = n - half;
    Shots(o, pattern)
        .With(ExtraParam().SetInt(0, n + 1))
        .Launch({float(step * aside), float(10 * std::abs(aside) - below)});
  }
};
// Pairs that fade in further and further outside.
template <int kPattern>
void FadingPairs(BarrageObj* o, int) {
  const int n = Count(o, 0) + 1;
  const BS_Vec2 right{50.f * n + 120, -10.f * n};
  Shots shots(o, kPattern);
  shots.With(ExtraParam().SetInt(0, n)).Launch(-right);
  shots.With(ExtraParam().SetInt(0, n).SetInt(1, 1)).Launch(right);
}
// Bullets that park on an arc around the point where their emitter was started and leave together in a fan.
// The emitter hands each its number.
inline void KeepGivenStart(BarrageObj* o, const PatternStart& start) {
  FloatVar(o, 0) = start.m_oPos.x;
  FloatVar(o, 1) = start.m_oPos.y;
}
struct ParkBullets {
  int bullet, atOnce = 1;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return Die(o);
    Shots shots(o, bullet);
    shots.From({FloatVar(o, 0), FloatVar(o, 1)});
    for (int i = 0; i < atOnce; ++i) shots.With(ExtraParam().SetInt(0, Count(o, 0))).Launch();
  }
};
struct ParkOnArc {
  int first, step, spinPis;
  void operator()(BarrageObj* o, const PatternStart& start) const {
    const int n = IntVar(o, 0) = start.m_oExtra.GetInt(0);
    o->m_oAttr.Position = start.m_oPos;
    o->ShiftToStandby(start.m_oPos + Polar(150, first + step * n), 300, 40);
    Arm(o, 0, (6 - n) * 80 + 450);
    Spin(o, spinPis * kPi);
  }
};
struct LeavePark {
  int first, step;
  void operator()(BarrageObj* o, int) const { SetSpeed(o, 1500, first + step * IntVar(o, 0)); }
};

// --- A yin and yang ---
// Its bullets stand where they are started: the circle with child 0, the wave through it with child 1, the
// two eyes with child 2.
inline void YinYang(Shots& shots, float radius, int wave) {
  const float half = radius / 2, step = 180.f / float(wave - 1);
  const BS_Vec2 up{0, half}, down{0, -half};
  shots.Child(0).LaunchRing(12, radius);
  shots.Child(1);
  for (int i = 0; i < wave; ++i)
    shots.Launch(up + Polar(half, step * i)).Launch(down + Polar(half, step * i + 180));
  shots.Child(2).Launch(up).Launch(down);
}
// It falls and leaves echoes, and rings fly apart from where it comes to rest (KeepStart<1>). They are of the
// three patterns from `figure` on: figure, ring, echo.
struct FallingYinYang {
  int figure, fall;
  void operator()(BarrageObj* o, int slot) const {
    const BS_Vec2 centre = Kept(o, 1), rest = centre - BS_Vec2{0, float(fall)};
    if (slot == 0 || slot == 3) {
      Shots shots(o, slot == 0 ? figure : figure + 2);
      YinYang(shots.From(centre).With(PointBlock(centre)), 80, 7);
      if (slot == 0) Arm(o, 3, 80, 5);
    } else if (slot == 2) {
      Arm(o, 1, 80, 3);
    } else if (slot == 1) {
      Shots shots(o, figure + 1, 3);
      shots.From(rest);
      for (int way = 0; way < 360; way += 45) {
        shots.With(ExtraParam().SetInt(3, way).SetInt(4, ToInt(rest.x)).SetInt(5, ToInt(rest.y)));
        shots.LaunchRing(8, 50);
      }
      if (Last(o, 0, 3)) Die(o);
    }
  }
};

inline void LaunchWings(BarrageObj* o, int) {
  Shots shots(o, 40028);
  for (int i = 0; i < 9; ++i) {
    const float x = 50 + 30 * i, y = -20 - 15 * i;
    shots.Launch({x, y}).Launch({-x, y});
  }
}
