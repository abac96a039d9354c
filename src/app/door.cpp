#include "app/door.h"

#include <algorithm>
#include <atomic>
#include <filesystem>

#include "app/app.h"
#include "app/native_interface.h"
#include "engine/director.h"
#include "engine/events.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/renderer.h"
#include "engine/settings.h"
#include "engine/sound.h"
#include "engine/widget.h"
#include "model/loading_data.h"
#include "platform/settings/build_settings.h"

namespace door {
namespace {
using engine::director;
using engine::log;

static_assert(kSoundRate == engine::Sound::rate);
static_assert(int(Touch::Cancelled) == int(engine::TouchPhase::Cancelled));

constexpr float kLongestStep = 0.1f;  // after a hitch the game goes on where it was

enum class State { Waiting, Running, Ended };
std::atomic<State> state{State::Waiting};

bool runs(const char* call) {
  if (state == State::Running) return true;
  log("door: %s %s", call, state == State::Waiting ? "before the start" : "after the end");
  return false;
}

bool isSurface(int width, int height) {
  if (width > 0 && height > 0) return true;
  log("door: %d x %d is no size of a surface", width, height);
  return false;
}

bool useFiles(const Start& start) {
  std::vector<std::string> folders;
  for (const std::string& assets : start.assets) {
    std::string fault;
    folders.push_back(engine::Files::openAssets(assets, fault));
    if (!folders.back().empty()) continue;
    log("door: no assets in %s: %s", assets.c_str(), fault.c_str());
    return false;
  }
  std::error_code error;
  std::filesystem::create_directories(start.writable, error);
  if (error) {
    log("door: no writable folder %s: %s", start.writable.c_str(), error.message().c_str());
    return false;
  }
  engine::Files::setWritablePath(start.writable);
  engine::files().setSearchPaths(folders);
  engine::workerFiles().setSearchPaths(folders);
  return true;
}
}  // namespace

bool start(const Start& start) {
  if (state != State::Waiting) {
    log("door: a second start; the game starts once in a process");
    return false;
  }
  if (!isSurface(start.width, start.height) || !useFiles(start)) return false;
  if (net::settings().cipherKey == CipherKey{})
    log("Warning: this library was built without GAME_CIPHER_KEY; no real game server will understand it");
  director().setFrameSize({float(start.width), float(start.height)});
  engine::renderer().contextCreated();
  if (start.opening) {
    App::SetUp();
    start.opening();
  } else {
    App::Launched();
  }
  state = State::Running;
  return true;
}

// Needs no context: the surface may be gone already. The connection ends with the process.
void end() {
  if (!runs("end")) return;
  state = State::Ended;
  engine::renderer().contextLost();
  LoadingData::GetInstance()->Stop();
  director().reset();
  engine::settings().flush();
}

// The windows are laid out already: in another shape they are shown whole, between bars.
void resize(int width, int height) {
  if (!runs("resize") || !isSurface(width, height)) return;
  director().setFrameSize({float(width), float(height)});
  director().setDesignSize(director().getDesignSize(), engine::Fit::ShowAll);
}

void contextLost() {
  if (runs("contextLost")) engine::renderer().contextCreated();
}

bool frame(float seconds) {
  if (!runs("frame")) return false;
  director().step(seconds > 0 ? std::min(seconds, kLongestStep) : 0);
  director().draw();
  return !director().hasEnded();
}

void touch(int finger, Touch phase, float x, float y, float force) {
  if (!runs("touch")) return;
  if (phase < Touch::Began || phase > Touch::Cancelled)
    return log("door: a touch has no phase %d", int(phase));
  engine::events().touch({.id = finger,
                          .phase = engine::TouchPhase(phase),
                          .position = director().fromFrame({x, y}),
                          .force = force});
}

// A text field with the focus takes them all.
void key(Key key) {
  if (!runs("key")) return;
  if (key < Key::Back || key > Key::Erase) return log("door: there is no key %d", int(key));
  if (engine::TextField* const field = engine::TextField::focused())
    return key == Key::Erase ? field->erase() : field->setFocus(false);
  if (key == Key::Back) NativeInterface::OnKeyDown();
}

void text(const std::string& typed) {
  if (runs("text") && engine::TextField::focused()) engine::TextField::focused()->insert(typed);
}

void background() {
  if (runs("background")) App::EnterBackground();
}

void foreground() {
  if (runs("foreground")) App::EnterForeground();
}

void sound(int16_t* stereo, size_t frames) {
  if (state == State::Running)
    engine::sound().mix(stereo, frames);
  else
    std::fill_n(stereo, 2 * frames, 0);
}

}  // namespace door
