#pragma once
#include <functional>

#include "app/door.h"

struct SDL_Window;

// A window with a phone's shape. The mouse is a finger, Escape the back key.
class Window {
 public:
  Window(int width, int height);  // 0: what suits the screen
  ~Window();
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;
  explicit operator bool() const { return context_ != nullptr; }  // false without a display
  int width() const { return width_; }                            // in pixels
  int height() const { return height_; }
  void run(const std::function<bool(float dt)>& frame);  // until it answers false or the window closes

 private:
  void open(int width, int height);
  void measure();
  void mouseTouch(door::Touch phase, int x, int y) const;
  void startSound();
  bool handleEvents();
  void windowEvent(int kind);

  SDL_Window* window_ = nullptr;
  void* context_ = nullptr;
  int width_ = 0, height_ = 0;
  unsigned sound_ = 0;
  bool resting_ = false;
};
