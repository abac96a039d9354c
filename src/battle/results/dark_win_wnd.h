#pragma once
#include <vector>

#include "battle/results/after_battle.h"
#include "features/common/row_list.h"
#include "net/records/item.h"

// What a won hunt has brought, and a row more for each further draw.
class DarkBattleWinWnd : public AfterBattle {
 public:
  void InitWnd(void*) override;
  void ReceiveData(void* endAnswer) override;

 private:
  void UpdateItem(const std::vector<tagGMDT_ITEM_COUNT>& items);
  void ShowPrice();
  void SendSaoDangDrawReq();

  RowList m_oList;
};
