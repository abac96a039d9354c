/*
 * Builds the rows for patterns 40160 to 40169. 40162 and 40164 fire columns of 40163, a bullet
 * that starts to fade in and out after 200 ms. 40165 and 40168 launch swarms of 40166 and 40167,
 * which circle the point given to them in opposite directions. 40169 sets out a figure of bullets,
 * pair by pair.
 */
#include <span>

#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

template <int kSpeed>
void TwoVolleys(BarrageObj* o, int) {
  Shots(o, 1).Fire(kSpeed, 10).Fire(kSpeed, 0).Fire(kSpeed, 350);
  if (Last(o, 0, 2)) Die(o);
}
void pattern_timer_cb_40162(BarrageObj* o, int) {
  Shots(o, 40163).Fire(700, 0, {-50, 0}).Fire(700, 0, {50, 0});
  if (Last(o, 0, 12)) Die(o);
}
void pattern_timer_cb_40163(BarrageObj* o, int) { ChangeTransparency(o, 1, 0, 300, 10); }
void pattern_timer_cb_40164(BarrageObj* o, int) {
  Shots(o, 40163).Fire(900, 0, {-70, 0}).Fire(900, 0, {70, 0}).Fire(900, 0, {0, 100});
  if (Last(o, 0, 12)) Die(o);
}
// Swarms about a point below the emitter, one turning left, the other right.
struct Swarms {
  int columns, rows;
  void operator()(BarrageObj* o, int slot) const {
    Shots shots = AroundHub(o, slot == 0 ? 40166 : 40167);
    // A swarm is a circle of radius 30, repeated every 100 units downward. 360 / columns is a
    // whole division, so columns should divide 360: 4 gives steps of 90 degrees and, with 4 rows,
    // 16 bullets a slot; 6 gives steps of 60 and, with 5 rows, 30.
    for (int i = 0; i < columns; ++i)
      for (int j = 1; j <= rows; ++j)
        shots.Launch(BS_Vec2{0, -100.f * float(j)} + Polar(30, 360 / columns * i));
  }
};
template <int kDegreesPerSecond>
void CircleAndDie(BarrageObj* o, int slot) {
  // The rows let these bullets fly past the edges, so slot 1 has to end them, at 3000 ms. At 180
  // degrees a second that is about one and a half turns.
  if (slot == 1) return Die(o);
  Orbit(o, GivenPoint(o), kDegreesPerSecond);
}
// A chevron; the later a pair, the sooner it drops.
void pattern_timer_cb_40169(BarrageObj* o, int) {
  const int n = Count(o, 0);
  const float step = 20 * n;
  // Each run takes the next id, 40293 to 40297, so those five patterns have to stay in sequence.
  Shots shots(o, 40293 + n);
  // Built from the start kept in variable 1, so the figure holds its shape even if the emitter
  // moves between runs.
  shots.From(Kept(o, 1) - BS_Vec2{0, 200}).Fire(0, 0, {step, step});
  // At n = 0 both offsets are {0, 0} and a second bullet would lie on the first. Leaving it out
  // makes 1 + 4 * 2 = 9 bullets.
  if (n > 0) shots.Fire(0, 0, {-step, step});
  if (n >= 4) Die(o);
}

// clang-format off
constexpr Pattern kFrom40160[] = {
    {40160, 200, Emitter, TwoVolleys<700>, {{0, 400, 2}}},
    {40161, 200, Emitter, TwoVolleys<900>, {{0, 400, 4}}},
    {40162, 200, Emitter, pattern_timer_cb_40162, {{0, 200, 12}}},
    {40163, 200, Bullet, pattern_timer_cb_40163, {{0, 200, 1}}},
    {40164, 200, Emitter, pattern_timer_cb_40164, {{0, 200, 12}}},
    {40165, 213, Emitter, As<Swarms{.columns = 4, .rows = 4}>, {{0, 50, 1}, {1, 50, 1}}, KeepHeroAndHub},
    {40166, 213, Bullet, CircleAndDie<180>, {{0, 30, 1}, {1, 3000, 1}}, PastEdges},
    {40167, 213, Bullet, CircleAndDie<-180>, {{0, 30, 1}, {1, 3000, 1}}, PastEdges},
    {40168, 213, Emitter, As<Swarms{.columns = 6, .rows = 5}>, {{0, 50, 1}, {1, 50, 1}}, KeepHeroAndHub},
    {40169, 200, Emitter, pattern_timer_cb_40169, {{0, 100, 5}}, KeepStart<1>},
};

}  // namespace

std::span<const Pattern> Patterns40160To40169() { return kFrom40160; }
