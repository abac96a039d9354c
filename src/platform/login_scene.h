#pragma once
#include "base/scene_base.h"

class LoginScene : public SceneBase {
 public:
  void InitScene() override;
};
