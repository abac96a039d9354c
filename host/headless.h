#pragma once
#include <string>

// A graphics context without a display: Mesa's software renderer draws into memory.
class Headless {
 public:
  Headless(int width, int height);  // also the director's frame size
  ~Headless();
  Headless(const Headless&) = delete;
  Headless& operator=(const Headless&) = delete;
  explicit operator bool() const { return context_ != nullptr; }  // false where the machine can't do it
  // Everything in graphics memory is gone and a new context takes its place, as happens on phones.
  void loseContext();
  // Ends a frame, as a window does: without it the driver heaps up what it has yet to draw.
  void present() const;
  bool save(const std::string& path) const;  // the last frame as a PNG

 private:
  void create();
  void destroy();
  int width_, height_;
  void* display_ = nullptr;
  void* context_ = nullptr;
};
