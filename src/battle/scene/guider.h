#pragma once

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
