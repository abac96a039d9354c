#include "host/show.h"

#include <algorithm>

#include "app/door.h"
#include "engine/clock.h"
#include "engine/renderer.h"
#include "host/openers.h"
#include "model/loading_data.h"
#include "net/http.h"

using namespace engine;

namespace {
constexpr int moments = 6, columns = 3, dragFrames = 12;

// Half the size: a sheet is for an overview.
void place(Image& sheet, const Image& picture, int left, int top) {
  for (int y = 0; y < picture.height / 2; ++y)
    for (int x = 0; x < picture.width / 2 * 4; ++x) {
      const size_t row = size_t(picture.width) * 4, at = size_t(y) * 2 * row + size_t(x / 4 * 8 + x % 4);
      const auto& from = picture.pixels;
      const int sum = from[at] + from[at + 4] + from[at + row] + from[at + row + 4];
      sheet.pixels[(size_t(top + y) * size_t(sheet.width) + size_t(left)) * 4 + size_t(x)] = uint8_t(sum / 4);
    }
}

Image sheetOf(const std::vector<Image>& pictures) {
  const int width = pictures[0].width / 2, height = pictures[0].height / 2, gap = 4;
  const int rows = (int(pictures.size()) + columns - 1) / columns;
  Image sheet{columns * (width + gap) - gap, rows * (height + gap) - gap, {}};
  sheet.pixels.assign(size_t(sheet.width) * size_t(sheet.height) * 4, 255);
  for (int i = 0; i < int(pictures.size()); ++i)
    if (pictures[size_t(i)].width / 2 == width && pictures[size_t(i)].height / 2 == height)
      place(sheet, pictures[size_t(i)], i % columns * (width + gap), i / columns * (height + gap));
  return sheet;
}
}  // namespace

// However long the loading screen's thread or the web service takes, it is ready with the same frame.
static void waitForWorkers() {
  LoadingData::GetInstance()->Wait();
  net::HttpRequest::WaitForAll();
}

// Counted runs are for comparing: the same clock and the same steps each time.
Show::Show(const Options& options) : options_(options) {
  if (!options_.frames) return;
  Clock& clock = engine::clock();
  clock.set(0);
  clock.advance(1'000'000 - clock.steadyMilliseconds());
  clock.set(1'700'000'000'000);
}

// One in each frame, so that each finds the scene of the one before.
void Show::openNext() {
  if (opened_ < options_.open.size()) options_.open[opened_++]->open();
}

void Show::touch() {
  int id = 100;
  for (const auto& [from, to, start] : options_.touches) {
    const int last = from == to ? 2 : dragFrames, now = frame_ - start;
    ++id;
    if (now < 0 || now > last) continue;
    const auto phase = now == 0 ? door::Touch::Began : now == last ? door::Touch::Ended : door::Touch::Moved;
    const Vec2 place = from + (to - from) * (float(now) / float(last));
    door::touch(id, phase, place.x, place.y);
  }
}

// The frames are cut into as many equal spans as there are moments; each span's last one counts.
bool Show::isMoment() const {
  if (options_.picture.empty()) return false;
  if (!options_.sheet || options_.frames < moments) return frame_ == options_.frames;
  return frame_ * moments / options_.frames != (frame_ - 1) * moments / options_.frames;
}

bool Show::frame(float dt) {
  openNext();
  touch();
  ++frame_;
  if (options_.frames) {
    engine::clock().advance(frame_ % 3 ? 17 : 16);
    waitForWorkers();
    dt = 1 / 60.f;
  }
  const bool last = !door::frame(dt) || frame_ == options_.frames;
  if (isMoment() || (last && pictures_.empty() && !options_.picture.empty()))
    pictures_.push_back(renderer().screenshot());
  return !last;
}

bool Show::save() {
  if (options_.picture.empty()) return true;
  if (pictures_.empty()) pictures_.push_back(renderer().screenshot());
  return pictures_[0] && savePng(options_.sheet ? sheetOf(pictures_) : pictures_[0], options_.picture);
}
