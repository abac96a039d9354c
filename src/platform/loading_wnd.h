#pragma once
#include "base/scene_base.h"

// Between two scenes: frees what the last one used and goes on to the target scene.
class LoadingWnd : public engine::Node {
 public:
  static engine::RefPtr<SceneBase> CreateScene();
  void update(float dt) override;
};
