// Live bullets that wait, turn and change speed, beside the plainest loop for the same motion and screen test over
// objects of the same size. Prints nanoseconds per bullet and frame.
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <vector>

#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"

namespace {
// Four seconds of play at 60 frames a second.
constexpr int kFrames = 240;

// One timer drives the whole cycle, so the phase lives in the bullet's control variable 0 and
// grows by one per call. The cycle is stop, new direction, speed up. The third phase thus starts
// from the speed of 200 set by the second, and its acceleration is 100.
void OnPhase(BarrageObj* self, int) {
  const int phase = GetCtrlVarInt(self, 0);
  SetCtrlVarInt(self, 0, phase + 1);
  SetSpeedAcc(self, BS_Vec2{});
  switch (phase % 3) {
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
  // Random periods from 300 to 999 keep the handlers from firing together in one frame.
  SetTimer(o, 0, 300 + int(RandValue(700)), 0xFFFF, true);
  SetScreenCollision(o, 1 << 30);
}

// The unused tail makes the array as spread out in memory as real bullets, so both sides pay a
// like price for the cache.
struct alignas(64) Plain {
  BS_Vec2 position, speed, acc;
  bool dead = false;
  char rest[sizeof(BarrageObj) - 3 * sizeof(BS_Vec2) - sizeof(bool)];
};
static_assert(sizeof(Plain) == sizeof(BarrageObj));

// The acceleration stays at zero, as main fills in position and speed only, so these bullets fly
// straight between bounces and never run a handler.
void StepPlain(std::vector<Plain>& all) {
  constexpr float dt = 1 / 60.f;
  for (Plain& o : all) {
    if (o.dead) continue;
    o.speed += dt * o.acc;
    o.position += dt * o.speed;
    const BS_Vec2 p = o.position;
    if (p.x < 20 || p.x > 620) o.speed.x = -o.speed.x;
    if (p.y < 20 || p.y > 1116) o.speed.y = -o.speed.y;
    if (p.x < -100 || p.x > 740 || p.y < -100 || p.y > 1236) o.dead = true;
  }
}

// The motion goes on from run to run, with no reset between them. The quickest of five counts,
// being the least disturbed by other work. With 3000 bullets, 72 ms a run is 72e6 / 240 / 3000 =
// 100 ns. The count must not be zero.
template <class Step>
double BestOf(int bullets, Step step) {
  double best = 1e9;
  for (int run = 0; run < 5; ++run) {
    const auto start = std::chrono::steady_clock::now();
    for (int frame = 0; frame < kFrames; ++frame) step();
    const std::chrono::duration<double, std::nano> time = std::chrono::steady_clock::now() - start;
    best = std::min(best, time.count() / kFrames / bullets);
  }
  return best;
}
}  // namespace

int main() {
  BarrageMgr& mgr = *BarrageMgr::Instance();
  std::printf("%zu bytes an object\n%10s %10s %10s %8s\n", sizeof(BarrageObj), "bullets", "plain ns", "engine ns", "ratio");
  for (const int bullets : {3000, 10000, 100000}) {
    // Emptied for each size, so the count is exact and index i below means the bullet just added.
    mgr.clearScenario();
    for (int i = 0; i < bullets; ++i) AddBullet();
    std::vector<Plain> plain(bullets);
    // Copied before the first update, so both sides start from the same places and speeds.
    for (int i = 0; i < bullets; ++i) plain[i] = {GetPos(mgr.m_oVecBullet[i]), GetSpeed(mgr.m_oVecBullet[i])};
    const double loop = BestOf(bullets, [&] { StepPlain(plain); });
    const double engine = BestOf(bullets, [&] { mgr.update(); });
    std::printf("%10d %10.2f %10.2f %8.2f\n", bullets, loop, engine, engine / loop);
  }
}
