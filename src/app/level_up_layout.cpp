#include "app/level_up_layout.h"

void CommonLevelUpLayout::InitLayout() {}
void CommonLevelUpLayout::ShowCommonLevelUp(LevelUpType, std::function<void()> done) {
  if (done) done();
}
