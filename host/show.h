#pragma once
#include <vector>

#include "engine/image.h"
#include "host/options.h"

// What both hosts do in each frame: opens what was asked for, plays the scripted touches, steps and draws the
// game, and keeps the pictures that were ordered.
class Show {
 public:
  explicit Show(const Options& options);
  bool frame(float dt);  // false: that was the last one. A counted run has a dt of its own.
  bool save();           // the ordered picture, if any

 private:
  void openNext();
  void touch();
  bool isMoment() const;

  const Options& options_;
  int frame_ = 0;
  size_t opened_ = 0;
  std::vector<engine::Image> pictures_;
};
