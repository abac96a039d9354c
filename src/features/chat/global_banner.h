#pragma once
#include <string>

#include "engine/widget.h"

// The notice that runs across every scene.
class GlobalBanner : public engine::Layout {
 public:
  void PushMsg(const std::string& /*text*/) {}
};
