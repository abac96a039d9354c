#include "host/window.h"

#include <SDL.h>

#include <algorithm>

#include "engine/director.h"
#include "engine/events.h"
#include "engine/log.h"
#include "engine/renderer.h"
#include "engine/sound.h"
#include "engine/widget.h"
#include "host/app.h"

using namespace engine;

namespace {
constexpr int mouse = 0, firstFinger = 1;

Key keyOf(SDL_Keycode code) {
  switch (code) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK: return Key::Back;
    case SDLK_MENU:
    case SDLK_F1: return Key::Menu;
    case SDLK_RETURN: return Key::Enter;
    case SDLK_SPACE: return Key::Space;
    case SDLK_LEFT: return Key::Left;
    case SDLK_RIGHT: return Key::Right;
    case SDLK_UP: return Key::Up;
    case SDLK_DOWN: return Key::Down;
    default: return Key::Other;
  }
}

// x and y are shares of the window.
void touch(int id, TouchPhase phase, float x, float y, float force = 0) {
  const Size frame = director().getFrameSize();
  Touch touch{id, phase, director().fromFrame({x * frame.width, y * frame.height})};
  touch.force = force;
  events().touch(touch);
}

void mouseTouch(SDL_Window* window, TouchPhase phase, int x, int y) {
  int width = 1, height = 1;
  SDL_GetWindowSize(window, &width, &height);
  touch(mouse, phase, float(x) / float(width), float(y) / float(height));
}

void finger(const SDL_TouchFingerEvent& event) {
  const TouchPhase phase = event.type == SDL_FINGERDOWN ? TouchPhase::Began
                           : event.type == SDL_FINGERUP ? TouchPhase::Ended
                                                        : TouchPhase::Moved;
  touch(firstFinger + int(event.fingerId % 1000), phase, event.x, event.y, event.pressure);
}

// A text field with the focus takes the keys that edit it.
void key(const SDL_KeyboardEvent& event) {
  const bool down = event.type == SDL_KEYDOWN;
  const SDL_Keycode code = event.keysym.sym;
  if (TextField* field = TextField::focused()) {
    if (down && code == SDLK_BACKSPACE) field->erase();
    if (down && (code == SDLK_RETURN || code == SDLK_ESCAPE)) field->setFocus(false);
    return;
  }
  if (!event.repeat) events().key(keyOf(code), down);
}

void mixSound(void*, Uint8* out, int bytes) {
  sound().mix(reinterpret_cast<int16_t*>(out), size_t(bytes) / (2 * sizeof(int16_t)));
}
}  // namespace

Window::Window(int width, int height) {
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
  SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
  if (SDL_Init(SDL_INIT_VIDEO) == 0) open(width, height);
  if (!context_) {
    log("No window here: %s", SDL_GetError());
    return;
  }
  SDL_GL_SetSwapInterval(1);
  resized();
  renderer().contextCreated();
  startSound();
}

void Window::open(int width, int height) {
  SDL_Rect screen{0, 0, 1280, 1024};
  SDL_GetDisplayUsableBounds(0, &screen);
  if (!height) height = std::clamp(screen.h - 60, 480, 1136), width = height * 640 / 1136;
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
  if (context_) {
    renderer().contextLost();
    SDL_GL_DeleteContext(context_);
  }
  if (window_) SDL_DestroyWindow(window_);
  SDL_Quit();
}

void Window::resized() {
  int width = 1, height = 1;
  SDL_GL_GetDrawableSize(window_, &width, &height);
  director().setFrameSize({float(std::max(width, 1)), float(std::max(height, 1))});
}

void Window::startSound() {
  SDL_AudioSpec wanted{};
  wanted.freq = Sound::rate;
  wanted.format = AUDIO_S16SYS;
  wanted.channels = 2;
  wanted.samples = 1024;
  wanted.callback = mixSound;
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) sound_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  if (!sound_) return log("No sound here: %s", SDL_GetError());
  SDL_PauseAudioDevice(sound_, 0);
}

bool Window::handleEvents() {
  for (SDL_Event event; resting_ ? SDL_WaitEvent(&event) : SDL_PollEvent(&event);) {
    switch (event.type) {
      case SDL_QUIT: return false;
      case SDL_MOUSEBUTTONDOWN:
      case SDL_MOUSEBUTTONUP:
        if (event.button.button != SDL_BUTTON_LEFT) break;
        mouseTouch(window_, event.type == SDL_MOUSEBUTTONDOWN ? TouchPhase::Began : TouchPhase::Ended,
                   event.button.x, event.button.y);
        break;
      case SDL_MOUSEMOTION:
        if (event.motion.state & SDL_BUTTON_LMASK)
          mouseTouch(window_, TouchPhase::Moved, event.motion.x, event.motion.y);
        break;
      case SDL_FINGERDOWN:
      case SDL_FINGERUP:
      case SDL_FINGERMOTION: finger(event.tfinger); break;
      case SDL_KEYDOWN:
      case SDL_KEYUP: key(event.key); break;
      case SDL_TEXTINPUT:
        if (TextField* field = TextField::focused()) field->insert(event.text.text);
        break;
      case SDL_WINDOWEVENT: windowEvent(event.window.event); break;
    }
  }
  return true;
}

void Window::windowEvent(int kind) {
  if (kind == SDL_WINDOWEVENT_SIZE_CHANGED) resized();
  const bool hides = kind == SDL_WINDOWEVENT_MINIMIZED || kind == SDL_WINDOWEVENT_HIDDEN;
  const bool shows = kind == SDL_WINDOWEVENT_RESTORED || kind == SDL_WINDOWEVENT_SHOWN;
  if (!(hides && !resting_) && !(shows && resting_)) return;
  resting_ = hides;
  if (sound_) SDL_PauseAudioDevice(sound_, hides);
  hides ? appRests() : appWakes();
}

void Window::run(const std::function<bool(float dt)>& frame) {
  const double tick = 1 / double(SDL_GetPerformanceFrequency());
  for (Uint64 last = SDL_GetPerformanceCounter(); handleEvents();) {
    const Uint64 now = SDL_GetPerformanceCounter();
    const float interval = director().getFrameInterval(), passed = float(double(now - last) * tick);
    if (passed < interval * 0.9f) {  // where the display doesn't hold the frames back
      SDL_Delay(Uint32((interval - passed) * 1000));
      continue;
    }
    last = now;
    if (!frame(std::min(passed, 0.1f))) return;
    SDL_GL_SwapWindow(window_);
  }
}
