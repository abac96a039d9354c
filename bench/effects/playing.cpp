// A frame's logic with 200 effects at once, each an armature, a picture and sparks; beside it bare particles.
#include <benchmark/benchmark.h>

#include <vector>

#include "effects/nodes/container.h"
#include "engine/director.h"
#include "engine/files.h"
#include "tables/port.h"

using namespace engine;

namespace {

constexpr int effects = 200, sparks = 40;
constexpr float frame = 1 / 60.f;

// Sets the director up with an empty scene and the sample files, and clears it again at the end,
// so that benchmarks do not inherit each other's nodes.
struct Stage {
  Stage() {
    files().setSearchPaths({SOURCE_DIR "/samples"});
    // A file that cannot be read arrives as empty text and not as an error.
    tables::port().readFile = [](const std::string& path) { return files().read(path).value_or(""); };
    director().run(scene);
    director().step(0);
  }
  // The body runs before the member is released, so the director lets go of the scene first.
  ~Stage() { director().reset(); }
  RefPtr<Scene> scene = make<Scene>();
};

// The returned reference is the effect's owner until the caller adds it to a scene.
RefPtr<EffContainer> play() {
  auto container = make<EffContainer>();
  container->UpdateEffContainer("battle", false);
  container->PlayAction(0);
  return container;
}

void StepPlayingEffects(benchmark::State& state) {
  Stage stage;
  for (int i = 0; i < effects; ++i) stage.scene->add(play());
  // One second is played untimed, so the frames measured are not those of the start.
  for (int i = 0; i < 60; ++i) director().step(frame);
  for (auto _ : state) director().step(frame);
  // One more effect is made after the timing, just to count its children.
  state.counters["items"] = double(effects * play()->getChildren().size());
}

void MoveAsManySparks(benchmark::State& state) {
  // The life is so large that no spark ends. At 1e9 a float cannot even register the loss of 1/60,
  // so the subtraction costs its time and changes nothing.
  struct Spark {
    float x = 0, y = 0, dx = 1, dy = 2, size = 3, growth = 1, turn = 0, spin = 1, color[4] = {},
          fading[4] = {}, life = 1e9f;
  };
  std::vector<Spark> all(size_t(effects) * sparks);
  for (auto _ : state) {
    for (Spark& spark : all) {
      spark.x += spark.dx * frame;
      spark.y += spark.dy * frame;
      spark.size += spark.growth * frame;
      spark.turn += spark.spin * frame;
      spark.life -= frame;
      for (int i = 0; i < 4; ++i) spark.color[i] += spark.fading[i] * frame;
    }
    benchmark::DoNotOptimize(all.data());
    benchmark::ClobberMemory();
  }
}

void StartAnEffect(benchmark::State& state) {
  Stage stage;
  for (auto _ : state) {
    const RefPtr<EffContainer> container = play();
    stage.scene->add(container);
    container->StopAction(true);
    // The frame between two starts is not timed. The local reference is dropped after the timing
    // resumes, so its release is.
    state.PauseTiming();
    director().step(frame);
    state.ResumeTiming();
  }
}

}  // namespace

BENCHMARK(StepPlayingEffects)->Unit(benchmark::kMicrosecond);
BENCHMARK(MoveAsManySparks)->Unit(benchmark::kMicrosecond);
BENCHMARK(StartAnEffect)->Unit(benchmark::kMicrosecond);
