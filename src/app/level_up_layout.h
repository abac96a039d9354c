#pragma once
#include <functional>

#include "engine/widget.h"

// Announces a level-up, fades away and reports back.
class CommonLevelUpLayout : public engine::Layout {
 public:
  enum LevelUpType { Title = 0, WingMan = 1, WingMan2 = 2 };
  void InitLayout();
  void ShowCommonLevelUp(LevelUpType type, std::function<void()> done);
};
