#pragma once
#include "base/scene_base.h"

// The tutorial of the first stages.
class BattleGuider {
 public:
  void update() {}
  bool IsNeedGuide() const { return false; }
  bool CanControlHero() const { return true; }
  void NotifyHeroMove() {}
  bool CanFlushMonster() const { return true; }
  void NotifyMonsterDrop() {}
  void NotifyGroupKill() {}
  void NotifyMonsterSkill() {}
  bool LockTheLastBlood() const { return false; }
};

// Shows a lesson over the battle.
class BattleGuideLayer : public UIBaseLayer {};
