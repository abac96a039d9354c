#pragma once
#include "engine/director.h"

// The scene over a paused or lost battle. It doesn't stand yet: nobody is offered a revive.
class BattlePauseLayer {
 public:
  static engine::RefPtr<engine::Scene> scene(engine::Texture* /*background*/, bool /*revive*/, bool) {
    return nullptr;
  }
};
