#pragma once
#include <functional>

#include "base/ui.h"
#include "engine/widget.h"

// Announces a level-up, fades away and reports back.
class CommonLevelUpLayout : public engine::Layout {
 public:
  enum LevelUpType { Title = 0, WingMan = 1, WingMan2 = 2 };  // only Title goes by itself
  void InitLayout();
  void ShowCommonLevelUp(LevelUpType type, std::function<void()> done);

 private:
  Ui load(LevelUpType type);
  void playTitle();
  void close();

  Ui m_oLayouts[3], m_oTitle;
  engine::Vec2 m_oTitlePlace;
  std::function<void()> m_pfDone;
};
