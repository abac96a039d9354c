#include <cstdio>

#include "engine/director.h"
#include "engine/settings.h"
#include "engine/sound.h"
#include "host/app.h"
#include "host/headless.h"
#include "host/openers.h"
#include "host/show.h"
#include "host/window.h"

using namespace engine;

static bool playInWindow(Window& window, const Options& options) {
  Show show(options);
  appLaunched(options);
  window.run([&](float dt) { return show.frame(dt); });
  return show.save();
}

static bool playInMemory(Options& options) {
  const Headless screen(options.width ? options.width : 640, options.height ? options.height : 1136);
  if (!screen) return false;
  if (!options.frames) options.frames = 180;
  if (options.picture.empty()) options.picture = "build/play.png";
  Show show(options);
  appLaunched(options);
  int16_t unheard[Sound::rate / 60 * 2];
  while (show.frame(0)) {
    sound().mix(unheard, Sound::rate / 60);
    screen.present();
  }
  if (!show.save()) return false;
  std::printf("Drew %d frames without a window: %s\n", options.frames, options.picture.c_str());
  return true;
}

static bool play(Options& options) {
  if (!options.headless)
    if (Window window(options.width, options.height); window) return playInWindow(window, options);
  return playInMemory(options);
}

int main(int count, char** arguments) {
  appFound();
  int result = 0;
  std::optional<Options> options = parseOptions(count, arguments, result);
  if (!options) return result;
  if (options->open.empty()) options->open.push_back(findOpener("scene", "start"));
  const bool played = play(*options);
  director().reset();
  settings().flush();
  return played ? 0 : 1;
}
