#pragma once
#include "base/ui.h"

// The tutorial of the first two stages: it holds the first back until the player has moved, and stops the
// battle for each lesson.
class BattleGuider {
 public:
  enum Step { kNone, kSwipe, kHitLesson, kToolsLesson, kSkillLesson };

  BattleGuider();
  void update();  // once a frame

  bool IsNeedGuide() const { return m_nStage != 0; }
  bool CanControlHero() const { return m_nStage != 1 || m_bHeroMoved; }
  bool CanFlushMonster() const { return CanControlHero(); }
  bool LockTheLastBlood() const;  // nobody loses the first stages at the first try

  void NotifyHeroMove();
  void NotifyMonsterSkill();
  void NotifyMonsterDrop();
  void NotifyGroupKill();

  Step GetStep() const { return m_eStep; }
  void EndLesson() { m_eStep = kNone; }

 private:
  void Announce(Step lesson, int frames);
  void ShowSwipeHint();

  int m_nStage = 0;  // whose tutorial runs
  Step m_eStep = kNone;
  int m_nDelay = 0;  // frames, in which nothing else happens
  int m_nDrops = 0;
  bool m_bHeroMoved = false;
  bool m_bShown[kSkillLesson + 1] = {};
  Ui m_oSwipeHint;
};
