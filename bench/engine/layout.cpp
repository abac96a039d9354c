// A window of 300 widgets: parsed from its text, copied, and made by hand, the plainest way.
#include <benchmark/benchmark.h>

#include "engine/layout.h"

using namespace engine;

namespace {
constexpr int rows = 60;  // of five widgets each

// Builds one outer Layout with 60 rows, each a Layout with four children, which makes the 300
// widgets beside the window itself. The comma goes before every row but the first, since JSON
// allows none after the last.
std::string layoutText() {
  std::string text = R"({"type": "Layout", "size": [640, 960], "children": [)";
  for (int i = 0; i < rows; ++i) {
    if (i) text += ',';
    text += R"({"type": "Layout", "name": "Panel_Row", "size": [560, 80], "at": [10, 20], "children": [
      {"type": "Image", "name": "Image_Icon", "at": [40, 40], "size": [64, 64], "picture": "bench"},
      {"type": "Text", "name": "Label_Name", "at": [100, 40], "anchor": [0, 0.5], "text": "名字 Name", "font": 22},
      {"type": "Button", "name": "Button_Buy", "at": [480, 40], "size": [120, 50], "normal": "bench"},
      {"type": "LoadingBar", "name": "LoadingBar_Level", "at": [300, 20], "size": [200, 10], "picture": "bench"}]})";
  }
  return text + "]}";
}

// 8 by 8 pixels of four bytes are the 256 bytes. Each benchmark calls this for itself, as a filter
// may run one without the others.
void addPicture() { textures().add("bench", Image{8, 8, std::vector<uint8_t>(256, 255)}); }

void parse(benchmark::State& state) {
  addPicture();
  const std::string text = layoutText();
  // The text is made once outside the loop. The parsed window is released within the iteration, so
  // freeing it is timed, as it is in the other two.
  for (auto _ : state) benchmark::DoNotOptimize(parseLayout(text, "bench"));
}

void copy(benchmark::State& state) {
  addPicture();
  const RefPtr<Widget> window = parseLayout(layoutText(), "bench");
  // The original is parsed once and stays alive, so the loop times the clone and its release
  // alone.
  for (auto _ : state) benchmark::DoNotOptimize(window->clone());
}

// Gives the widget its name, place and size and hands it to the row, which keeps it after the
// parameter goes. An empty size is set like the others, as for the label.
template <class T>
void put(Layout& row, const char* name, Vec2 place, Size size, RefPtr<T> widget) {
  widget->setName(name);
  widget->setPosition(place);
  widget->setContentSize(size);
  row.add(widget);
}

void byHand(benchmark::State& state) {
  addPicture();
  // Names, places and sizes repeat those in layoutText, and a change there has to be made here
  // too, or the two no longer compare.
  for (auto _ : state) {
    const auto window = make<Layout>();
    for (int i = 0; i < rows; ++i) {
      const auto row = make<Layout>();
      row->setContentSize({560, 80});
      put(*row, "Image_Icon", {40, 40}, {64, 64}, make<ImageView>("bench"));
      put(*row, "Label_Name", {100, 40}, {}, make<Text>("名字 Name", 22));
      put(*row, "Button_Buy", {480, 40}, {120, 50}, make<Button>("bench"));
      put(*row, "LoadingBar_Level", {300, 20}, {200, 10}, make<LoadingBar>("bench"));
      window->add(row);
    }
    benchmark::DoNotOptimize(window);
  }
}

BENCHMARK(parse)->Name("layout of 300 widgets: parsed and built")->Unit(benchmark::kMicrosecond);
BENCHMARK(copy)->Name("layout of 300 widgets: copied")->Unit(benchmark::kMicrosecond);
BENCHMARK(byHand)->Name("300 widgets made by hand")->Unit(benchmark::kMicrosecond);
}  // namespace
