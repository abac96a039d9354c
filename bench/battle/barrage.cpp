// Live bullets that wait, turn and change speed, beside the plainest loop for the same motion and screen test
// over objects of the same size.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <vector>

#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"

namespace {
// Each slot stands for one change of motion: slot 0 stops the bullet, slot 1 sends it off at 200
// in a random direction, slot 2 speeds it up by half its present velocity per second. The old
// acceleration is cleared first, or a bullet told to stop would drift off again. Slot 2 on a
// standing bullet halves zero and leaves it standing.
void OnPhase(BarrageObj* self, int slot) {
  SetSpeedAcc(self, BS_Vec2{});
  switch (slot) {
    case 0: return SetSpeed(self, BS_Vec2{});
    case 1: return SetSpeed(self, 200, float(RandValue(360)));
    case 2: return SetSpeedAcc(self, GetSpeed(self) * 0.5f);
  }
}

void AddBullet() {
  const float x = 20 + float(RandValue(600)), y = 20 + float(RandValue(1090));
  BarrageObj* o = InitSolution(213, 1, {x, y}, "1", 0, {}, {}, nullptr);
  SetSpeed(o, 150, float(RandValue(360)));
  SetTimerHandler(o, OnPhase);
  // The random part spreads the changes of motion over many frames, so that no single frame runs
  // every handler.
  for (int slot = 0; slot < 3; ++slot) SetTimer(o, slot, 1000 + int(RandValue(2000)), 0xFFFF, true);
  SetScreenCollision(o, 1 << 30);
}

// Padded to the size of a BarrageObj, so the plain loop strides through memory as widely as the
// engine's objects lie. The loop never touches the padding.
struct alignas(64) Plain {
  BS_Vec2 position, speed, acc;
  bool dead = false;
  char rest[sizeof(BarrageObj) - 3 * sizeof(BS_Vec2) - sizeof(bool)];
};
// alignas rounds the size up to a multiple of 64, so this also fails when BarrageObj's size is not
// such a multiple.
static_assert(sizeof(Plain) == sizeof(BarrageObj));

void StepPlain(std::vector<Plain>& all) {
  constexpr float dt = 1 / 60.f;
  for (Plain& o : all) {
    if (o.dead) continue;
    // Speed changes before position, so the new speed already counts in this frame.
    o.speed += dt * o.acc;
    o.position += dt * o.speed;
    const BS_Vec2 p = o.position;
    if (p.x < 20 || p.x > 620) o.speed.x = -o.speed.x;
    if (p.y < 20 || p.y > 1116) o.speed.y = -o.speed.y;
    // Death comes 120 beyond the walls tested above. Dead bullets stay in the vector and cost just
    // the test of the flag.
    if (p.x < -100 || p.x > 740 || p.y < -100 || p.y > 1236) o.dead = true;
  }
}

template <class Step>
double Seconds(Step step) {  // of a second's frames
  const auto start = std::chrono::steady_clock::now();
  for (int frame = 0; frame < 60; ++frame) step();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

void Bullets(benchmark::State& state) {
  BarrageMgr& mgr = *BarrageMgr::Instance();
  // Bullets left from an earlier run would shift the indices used below to copy the new ones.
  mgr.clearScenario();
  const int bullets = int(state.range(0));
  for (int i = 0; i < bullets; ++i) AddBullet();
  std::vector<Plain> plain(bullets);
  for (int i = 0; i < bullets; ++i) plain[i] = {GetPos(mgr.m_oVecBullet[i]), GetSpeed(mgr.m_oVecBullet[i])};

  double loop = 1e9, engine = 1e9;  // the best of each: other work on the machine hits both
  for (auto _ : state) {
    loop = std::min(loop, Seconds([&] { StepPlain(plain); }));
    const double took = Seconds([&] { mgr.update(); });
    engine = std::min(engine, took);
    state.SetIterationTime(took);
  }
  mgr.clearScenario();
  // Seconds() covers 60 frames: 0.018 s with 3000 bullets is 0.018 * 1e9 / 60 / 3000 = 100 ns.
  state.counters["ns_a_bullet"] = engine * 1e9 / 60 / bullets;
  state.counters["ns_plain"] = loop * 1e9 / 60 / bullets;
  state.counters["times_plain"] = engine / loop;
}
}  // namespace

BENCHMARK(Bullets)->Arg(3000)->Arg(10000)->Arg(100000)->UseManualTime()->Unit(benchmark::kMillisecond);
