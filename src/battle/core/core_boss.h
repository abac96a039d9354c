#pragma once
#include "battle/core/core_enemy.h"

// A monster with its life in several bars on the boss panel.
class CoreEnemyBoss : public CoreEnemy {
 public:
  CoreEnemyBoss(unsigned id, CoreObjType type, unsigned short monsterId, unsigned short level);
  void SetModel(engine::Node* model) override { CoreObject::SetModel(model); }
  unsigned HitWithDamage(float damage, int box) override;
  void SetBloodCount(unsigned char count);  // shows the panel; 0: only hides the bars
  void SetBloodOfIndex(float percent, unsigned char used);
  void SwitchBlood(float overflow);
  void HideBossInfo();

  unsigned char m_nBars = 0, m_nUsedBars = 0;
  float m_fBarBlood = 0, m_fBarLeft = 0;

 protected:
  void TakeFromBars(float taken);
  void ShowHitOnBone();
  void StartDeath();  // the model plays it, then the boss is dead
  bool IsStrong() const;

 private:
  unsigned GetShownLevel() const;
  void CountForServer(float taken);
  double m_fUncounted = 0;
};

// The guild's boss: hits don't wear it down, its time does.
class CoreCorpsBoss : public CoreEnemyBoss {
 public:
  using CoreEnemyBoss::CoreEnemyBoss;
  void update() override;
  unsigned HitWithDamage(float damage, int box) override;
  void doCheckDead();

 private:
  void Explode();
  int m_nCountdown = 600;
  bool m_bCounting = false;
};

// Of the boss tower and the YuanLi tower: strikes back whenever its life has fallen so far.
class CoreTowerBoss : public CoreEnemyBoss {
 public:
  CoreTowerBoss(unsigned id, CoreObjType type, unsigned short monsterId, unsigned short level);
  void update() override;
  unsigned HitWithDamage(float damage, int box) override;

 private:
  template <class Row>
  void TakeTowerRow(unsigned short level, const Row* row);
  void Strike();
  unsigned short m_nAreaSkill = 0;
  std::vector<double> m_oVecThreshold;
  size_t m_nThreshold = 0;  // the next one
  int m_nInvincibleFrames = 0;
  unsigned m_nFrameDamage = 0;
};
