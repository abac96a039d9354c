#include <cstdio>

#include "app/door.h"
#include "host/app.h"
#include "host/headless.h"
#include "host/openers.h"
#include "host/samples/edit_box.h"
#include "host/show.h"
#include "host/window.h"

static bool playInWindow(Window& window, const Options& options) {
  Show show(options);
  if (!startGame(options, window.width(), window.height())) return false;
  playEditBox();
  window.run([&](float dt) { return show.frame(dt); });
  const bool saved = show.save();
  door::end();
  return saved;
}

static bool playInMemory(Options& options) {
  const int width = options.width ? options.width : 640, height = options.height ? options.height : 1136;
  const Headless screen(width, height);
  if (!screen) return false;
  if (!options.frames) options.frames = 180;
  if (options.picture.empty()) options.picture = "build/play.png";
  Show show(options);
  if (!startGame(options, width, height)) return false;
  int16_t unheard[door::kSoundRate / 60 * 2];
  while (show.frame(0)) {
    door::sound(unheard, door::kSoundRate / 60);
    screen.present();
  }
  const bool saved = show.save();
  door::end();
  if (saved)
    std::printf("%sDrew %d frames without a window: %s\n", options.headless ? "" : "There is no display. ",
                options.frames, options.picture.c_str());
  return saved;
}

static bool play(Options& options) {
  if (!options.headless)
    if (Window window(options.width, options.height); window) return playInWindow(window, options);
  return playInMemory(options);
}

int main(int count, char** arguments) {
  int result = 0;
  std::optional<Options> options = parseOptions(count, arguments, result);
  if (!options) return result;
  if (options->open.empty()) options->open.push_back(findOpener("scene", "start"));
  return play(*options) ? 0 : 1;
}
