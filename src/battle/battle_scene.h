#pragma once
#include "base/scene_base.h"

class BattleScene : public SceneBase {
 public:
  static engine::RefPtr<SceneBase> createScene();
  void InitScene() override;
};
