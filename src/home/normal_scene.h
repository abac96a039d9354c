#pragma once
#include "base/scene_base.h"

// The home screen.
class NormalScene : public SceneBase {
 public:
  ~NormalScene() override;
  void InitScene() override;
  void PreRelease() override;
  void onEnter() override;
};
