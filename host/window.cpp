#include "host/window.h"

#include <SDL.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>

#include "app/door.h"
#include "host/samples/edit_box.h"

namespace {
constexpr int mouse = 0, firstFinger = 1;
constexpr float frameSeconds = 1 / 60.f;

// x and y are shares of the window.
void touchWindow(const Window& window, int finger, door::Touch phase, float x, float y, float force = 0) {
  door::touch(finger, phase, x * float(window.width()), y * float(window.height()), force);
}

void fingerTouch(const Window& window, const SDL_TouchFingerEvent& event) {
  const door::Touch phase = event.type == SDL_FINGERDOWN ? door::Touch::Began
                            : event.type == SDL_FINGERUP ? door::Touch::Ended
                                                         : door::Touch::Moved;
  touchWindow(window, firstFinger + int(event.fingerId % 1000), phase, event.x, event.y, event.pressure);
}

void keyDown(const SDL_KeyboardEvent& event) {
  const SDL_Keycode code = event.keysym.sym;
  if (code == SDLK_BACKSPACE) door::key(door::Key::Erase);
  if (event.repeat) return;
  if (code == SDLK_RETURN) door::key(door::Key::Enter);
  if (code == SDLK_ESCAPE || code == SDLK_AC_BACK) door::key(door::Key::Back);
}

void mixSound(void*, Uint8* out, int bytes) {
  door::sound(reinterpret_cast<int16_t*>(out), size_t(bytes) / (2 * sizeof(int16_t)));
}

// Left to itself, SDL ends up with a driver whose windows nobody sees.
const char* visibleDrivers() {
  if (const char* const chosen = std::getenv("SDL_VIDEODRIVER")) return chosen;
  return std::getenv("WAYLAND_DISPLAY") ? "x11,wayland" : "x11";
}
}  // namespace

Window::Window(int width, int height) {
  SDL_SetHint(SDL_HINT_VIDEODRIVER, visibleDrivers());
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
  SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
  if (SDL_Init(SDL_INIT_VIDEO) == 0) open(width, height);
  if (!context_) return;
  SDL_GL_SetSwapInterval(1);
  measure();
  startSound();
}

void Window::open(int width, int height) {
  SDL_Rect screen{0, 0, 1280, 1024};
  SDL_GetDisplayUsableBounds(0, &screen);
  if (!height) {
    height = std::clamp(screen.h - 60, 480, 1136);
    width = height * 640 / 1136;
  }
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
  window_ = SDL_CreateWindow("Game", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                             SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (window_) context_ = SDL_GL_CreateContext(window_);
}

Window::~Window() {
  if (sound_) SDL_CloseAudioDevice(sound_);
  if (context_) SDL_GL_DeleteContext(context_);
  if (window_) SDL_DestroyWindow(window_);
  SDL_Quit();
}

void Window::measure() { SDL_GL_GetDrawableSize(window_, &width_, &height_); }

void Window::mouseTouch(door::Touch phase, int x, int y) const {
  int width = 1, height = 1;
  SDL_GetWindowSize(window_, &width, &height);
  touchWindow(*this, mouse, phase, float(x) / float(width), float(y) / float(height));
}

void Window::startSound() {
  SDL_AudioSpec wanted{};
  wanted.freq = door::kSoundRate;
  wanted.format = AUDIO_S16SYS;
  wanted.channels = 2;
  wanted.samples = 1024;
  wanted.callback = mixSound;
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) sound_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  if (sound_)
    SDL_PauseAudioDevice(sound_, 0);
  else
    std::fprintf(stderr, "No sound here: %s\n", SDL_GetError());
}

bool Window::handleEvents() {
  for (SDL_Event event; resting_ ? SDL_WaitEvent(&event) : SDL_PollEvent(&event);) {
    switch (event.type) {
      case SDL_QUIT: return false;
      case SDL_MOUSEBUTTONDOWN:
      case SDL_MOUSEBUTTONUP:
        if (event.button.button != SDL_BUTTON_LEFT) break;
        if (event.type == SDL_MOUSEBUTTONDOWN && endTyping()) break;
        mouseTouch(event.type == SDL_MOUSEBUTTONDOWN ? door::Touch::Began : door::Touch::Ended,
                   event.button.x, event.button.y);
        break;
      case SDL_MOUSEMOTION:
        if (event.motion.state & SDL_BUTTON_LMASK)
          mouseTouch(door::Touch::Moved, event.motion.x, event.motion.y);
        break;
      case SDL_FINGERDOWN:
      case SDL_FINGERUP:
      case SDL_FINGERMOTION: fingerTouch(*this, event.tfinger); break;
      case SDL_KEYDOWN: keyDown(event.key); break;
      case SDL_TEXTINPUT: door::text(event.text.text); break;
      case SDL_WINDOWEVENT: windowEvent(event.window.event); break;
    }
  }
  return true;
}

void Window::windowEvent(int kind) {
  if (kind == SDL_WINDOWEVENT_SIZE_CHANGED) {
    measure();
    door::resize(width_, height_);
  }
  const bool hides = kind == SDL_WINDOWEVENT_MINIMIZED || kind == SDL_WINDOWEVENT_HIDDEN;
  const bool shows = kind == SDL_WINDOWEVENT_RESTORED || kind == SDL_WINDOWEVENT_SHOWN;
  if (!(hides && !resting_) && !(shows && resting_)) return;
  resting_ = hides;
  if (sound_) SDL_PauseAudioDevice(sound_, hides);
  if (hides) {
    door::background();
  } else {
    door::foreground();
  }
}

void Window::run(const std::function<bool(float dt)>& frame) {
  const double tick = 1 / double(SDL_GetPerformanceFrequency());
  for (Uint64 last = SDL_GetPerformanceCounter(); handleEvents();) {
    const Uint64 now = SDL_GetPerformanceCounter();
    const float passed = float(double(now - last) * tick);
    if (passed < frameSeconds * 0.9f) {  // where the display doesn't hold the frames back
      SDL_Delay(Uint32((frameSeconds - passed) * 1000));
      continue;
    }
    last = now;
    if (!frame(passed)) return;
    SDL_GL_SwapWindow(window_);
  }
}
