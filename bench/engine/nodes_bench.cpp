// What a frame of a busy screen costs without its drawing.
#include <benchmark/benchmark.h>

#include <vector>

#include "engine/action.h"
#include "engine/director.h"

using namespace engine;

static void stepNodesWithActions(benchmark::State& state) {
  const auto scene = make<Scene>();
  for (int i = 0; i < 2000; ++i) {
    const auto node = make<Node>();
    // A cycle of one second: 50 to the right in the first half, 50 back in the second while
    // turning by 90 degrees. The place repeats, and the angle grows with each cycle.
    node->run(
        repeat(sequence({moveBy(0.5f, {50, 0}), together({moveBy(0.5f, {-50, 0}), rotateBy(0.5f, 90)})})));
    scene->add(node);
  }
  director().run(scene);
  for (auto _ : state) director().step(1 / 60.f);
  // Lets go of the scene, so the nodes do not run on in a later benchmark.
  director().reset();
}
BENCHMARK(stepNodesWithActions)->Unit(benchmark::kMillisecond);

static void stepPlainStructs(benchmark::State& state) {
  struct Mover {
    float x = 0, angle = 0, time = 0;
  };
  std::vector<Mover> movers(2000);
  for (auto _ : state) {
    for (Mover& m : movers) {
      // The place follows from the time alone: 0.25 gives x 25, 0.5 gives 50, 0.75 gives 25 again.
      m.time = m.time < 1 ? m.time + 1 / 60.f : 0;
      m.x = m.time < 0.5f ? m.time * 100 : 100 - m.time * 100;
      m.angle = m.time * 90;
    }
    benchmark::DoNotOptimize(movers.data());
    benchmark::ClobberMemory();
  }
}
BENCHMARK(stepPlainStructs)->Unit(benchmark::kMillisecond);
