#pragma once
#include <vector>

#include "battle/barrage/types.h"
#include "battle/barrage/vec2.h"
#include "net/wire/fields.h"

struct _ArenaSeg {                     // a stretch of a duel for one side
  unsigned m_nStart, m_nEnd;           // frames
  float m_fShare;                      // of its whole life, lost meanwhile
  float m_fCritChance, m_fHintChance;  // of a word flying up from a hit
};

// A duel that the server has decided: both lose life by a plan that leads there. It leaves the player's
// arena record alone: putting back a copy at its end could only undo what the server has told meanwhile.
class BattleArenaMode {
 public:
  BattleArenaMode();
  void Update();
  void AttackFly(bool byHero, BS_Vec2 where);  // a bullet has reached its target
  void settle();                               // one frame of the plan
  void ArenaSkip();                            // to the end
  void segBloodVec(std::vector<_ArenaSeg>& schedule, float total) const;
  bool getStartAttack() const { return m_bStartAttack; }
  void setStartAttack(bool on) { m_bStartAttack = on; }
  BarrageObj* getOpponentObj() const;  // null before it comes and after its fall
  void setOpponentObj(const BarrageObj* opponent);

  struct Side {
    std::vector<_ArenaSeg> m_oVecPlan;
    int64_t m_nLife = 0;  // whole
    float m_fCarry = 0;   // lost by the plan, not yet taken
  };
  const Side& GetSide(bool hero) const { return hero ? m_oHero : m_oOpponent; }
  unsigned GetDuration() const { return m_nDuration; }

 private:
  void TakeLives();
  void Finish();
  void StrikeLoser();

  bool m_bStartAttack = false;
  unsigned m_nOpponent = 0;
  unsigned m_nDuration = 0, m_nTicks = 0;
  Side m_oHero, m_oOpponent;
  bool m_bLivesTaken = false, m_bFinished = false;
  int m_nStepCountdown = 0;
};
