#pragma once
#include "base/scene_base.h"

// The home screen itself, below its windows.
class NormalSceneMainUILayer : public UIBaseLayer {
 public:
  void updateInform() {}  // its red points and notices
  void updateTopData(float = 0) {}
  void updateRewardCenter() {}
  void ReloadPortrait() {}
};
