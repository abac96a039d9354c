#pragma once
#include "base/scene_base.h"

// Where a new account gets its figure.
class CreateCharScene : public SceneBase {
 public:
  void InitScene() override;
  void PreRelease() override;
  void update(float dt) override;
};
