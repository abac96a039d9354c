/*
 * Declares a scene on top of SceneBase with its own set-up.
 */
#pragma once
#include "base/scene_base.h"

class CreateCharScene : public SceneBase {
 public:
  void InitScene() override;
};
