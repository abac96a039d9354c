#pragma once
#include "battle/results/after_battle.h"

struct tagGMPKG_ENDLESS_ENDBATTLE_ACK;

// The windows after a battle don't show yet what it has brought: each is its layout, and a tap leaves.
class PlainResult : public AfterBattle {
 public:
  explicit PlainResult(const char* file, Reason reason = Won) : m_pFile(file), m_eReason(reason) {}
  void InitWnd(void* hud) override;

 private:
  void OnTap();
  const char* m_pFile;
  Reason m_eReason;
};

struct BattleWinWnd : PlainResult {
  BattleWinWnd() : PlainResult("Battle_Checkpoint_Win.json") {}
};
struct BattleLoseWnd : PlainResult {
  BattleLoseWnd() : PlainResult("Battle_Checkpoint_Lose.json", Lost) {}
};
struct ChooseCardWnd : PlainResult {
  ChooseCardWnd() : PlainResult("Battle_Checkpoint_Card.json") {}
};
struct InfiniteBattleWnd : PlainResult {
  InfiniteBattleWnd() : PlainResult("Normal_Checkpoint_Wujinzhengzhan_Jiesuan.json") {}
  using AfterBattle::ReceiveMessage;
  void ReceiveMessage(tagGMPKG_ENDLESS_ENDBATTLE_ACK*) { AfterBattle::ReceiveMessage(nullptr); }
};
struct ArenaBattleWinWnd : PlainResult {
  ArenaBattleWinWnd() : PlainResult("Normal_Arena_Clearing.json") {}
};
struct ArenaBattleLoseWnd : PlainResult {
  ArenaBattleLoseWnd() : PlainResult("Normal_Arena_Lose.json", Lost) {}
};
struct MineBattleWinWnd : PlainResult {
  MineBattleWinWnd() : PlainResult("Normal_Mine_Plunder_Win.json") {}
};
struct MineBattleLoseWnd : PlainResult {
  MineBattleLoseWnd() : PlainResult("Normal_Mine_Plunder_Lose.json", Lost) {}
};
struct NuclearBattleWnd : PlainResult {
  NuclearBattleWnd() : PlainResult("Normal_Crisis_Integral_Jiesuan.json") {}
  unsigned m_nScore = 0;
};
struct CorpsBattleWnd : PlainResult {
  CorpsBattleWnd() : PlainResult("Normal_ArmyCorps_Boss_Jiesuan.json") {}
};
struct DarkBattleWinWnd : PlainResult {
  DarkBattleWinWnd() : PlainResult("Normal_Hunting_Saodang.json") {}
};
