#pragma once
#include "battle/results/after_battle.h"

struct tagGMPKG_ENDLESS_ENDBATTLE_ACK;

// --- Defeats, with three ways to grow stronger (defeats_and_duels.cpp) ---

class BattleLoseWnd : public AfterBattle {
 public:
  void InitWnd(void*) override;

 protected:
  void Load(const char* file);
};

struct ArenaBattleLoseWnd : BattleLoseWnd {
  void InitWnd(void*) override;
};

struct MineBattleLoseWnd : BattleLoseWnd {
  void InitWnd(void*) override;
};

// --- Duels that are won; the battle's data has all that they show ---

struct ArenaBattleWinWnd : AfterBattle {
  void InitWnd(void*) override;
};

struct MineBattleWinWnd : AfterBattle {
  void InitWnd(void*) override;
};

// --- Modes that count points (score_results.cpp) ---

class InfiniteBattleWnd : public AfterBattle {
 public:
  void InitWnd(void*) override;
  using AfterBattle::ReceiveMessage;
  void ReceiveMessage(tagGMPKG_ENDLESS_ENDBATTLE_ACK* answer);

 private:
  void ShowRecordStamp();
  void ShowBonus();
  void ShowNextRank(int progress);
};

struct NuclearBattleWnd : AfterBattle {
  void InitWnd(void*) override;
  unsigned m_nScore = 0;  // before InitWnd
};

struct CorpsBattleWnd : AfterBattle {
  void InitWnd(void*) override;
};
