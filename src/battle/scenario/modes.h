#pragma once
#include "battle/barrage/types.h"
#include "battle/barrage/vec2.h"

// The modes act only in battles of their kind.

class BattleInfiniteMode {  // the endless expedition
 public:
  unsigned short getBombUsed() const { return m_nBombUsed; }
  void setBombUsed(unsigned short count) { m_nBombUsed = count; }
  unsigned CurrentFortified() const { return 0; }
  unsigned GetInfiniteScore() const { return 0; }
  void EatCrystal(unsigned char) {}

 private:
  unsigned short m_nBombUsed = 0;
};

class BattleNuclearCrisisMode {
 public:
  unsigned GetNuclearCrisisScore() const { return 0; }
  unsigned short GetBossLevel() const { return 0; }
  void EatCrystal(unsigned char) {}

  unsigned m_nSkillDamage = 0;  // by skill 401
  unsigned m_nHeroBlood = 0, m_nHeroDamage = 0;
};

class BattleHardPlus {  // extra waves for whoever is too weak for the stage
 public:
  unsigned short getBossLevel() { return m_nBossLevel; }
  void setBossLevel(unsigned short level) { m_nBossLevel = level; }
  void SetInOutBossroom(bool) {}

 private:
  unsigned short m_nBossLevel = 0;
};

class BattleArenaMode {  // a duel that the server has decided
 public:
  void Update() {}
  void ArenaSkip() {}
  bool getStartAttack() const { return m_bStartAttack; }
  void setStartAttack(bool on) { m_bStartAttack = on; }
  BarrageObj* getOpponentObj() const { return m_poOpponent; }
  void setOpponentObj(BarrageObj* opponent) { m_poOpponent = opponent; }

 private:
  bool m_bStartAttack = false;
  BarrageObj* m_poOpponent = nullptr;
};
