#pragma once
#include "battle/results/after_battle.h"
#include "features/dark/dark_draw_list.h"

// What a won hunt has brought, and a row more for each further draw.
class DarkBattleWinWnd : public AfterBattle {
 public:
  void InitWnd(void*) override;
  void ReceiveData(void* endAnswer) override;

 private:
  void SendSaoDangDrawReq();

  DarkDrawList m_oList;
};
