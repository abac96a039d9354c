// What a frame of a busy screen costs without its drawing, and opening a large window.
#include <benchmark/benchmark.h>

#include <vector>

#include "engine/action.h"
#include "engine/director.h"
#include "engine/files.h"
#include "engine/layout.h"

using namespace engine;

static void stepNodesWithActions(benchmark::State& state) {
  const auto scene = make<Scene>();
  for (int i = 0; i < 2000; ++i) {
    const auto node = make<Node>();
    node->run(
        repeat(sequence({moveBy(0.5f, {50, 0}), together({moveBy(0.5f, {-50, 0}), rotateBy(0.5f, 90)})})));
    scene->add(node);
  }
  director().run(scene);
  for (auto _ : state) director().step(1 / 60.f);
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
      m.time = m.time < 1 ? m.time + 1 / 60.f : 0;
      m.x = m.time < 0.5f ? m.time * 100 : 100 - m.time * 100;
      m.angle = m.time * 90;
    }
    benchmark::DoNotOptimize(movers.data());
    benchmark::ClobberMemory();
  }
}
BENCHMARK(stepPlainStructs)->Unit(benchmark::kMillisecond);

static std::string largeLayout() {
  std::string json = R"({"type": "Layout", "size": [640, 960], "children": [)";
  for (int i = 0; i < 75; ++i)
    json += std::string(i ? "," : "") + R"({"type": "Layout", "name": "Row", "size": [600, 80], "children": [
      {"type": "Image", "picture": "ui/row.png", "patch": [12, 12, 24, 24], "size": [600, 80], "at": [300, 40]},
      {"type": "Text", "text": "Name 名字", "at": [20, 40], "font": {"size": 20}},
      {"type": "Button", "normal": "ui/button.png", "title": "OK", "at": [500, 40]}]})";
  return json + "]}";
}

static void openWindowOf300Widgets(benchmark::State& state) {
  const bool copied = state.range(0);
  Files::setWritablePath("/tmp/game-bench");
  writeFile(Files::writablePath() + "large.json", largeLayout());
  files().setSearchPaths({SOURCE_DIR "/samples", Files::writablePath()});
  for (auto _ : state) {
    if (!copied) purgeLayouts();
    benchmark::DoNotOptimize(loadLayout("large.json"));
  }
  state.SetLabel(copied ? "copied" : "built from its file");
}
BENCHMARK(openWindowOf300Widgets)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);
