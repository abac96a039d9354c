#pragma once
#include <vector>

#include "battle/results/after_battle.h"
#include "net/records/item.h"

struct tagGMPKG_CAMP_DRAWREWARD_ACK;

// Six cards after a victory. The server says what a picked one holds; the others then show what is left.
class ChooseCardWnd : public AfterBattle {
 public:
  void InitWnd(void*) override;
  void SetDrawGift(std::vector<tagGMDT_ITEM_COUNT> pool) { m_oVecPool = std::move(pool); }
  void SetFirstReward(bool extraPick);

 private:
  static constexpr int kCards = 6;
  void OnTouchOfCard(int card);
  void PickAny();
  void ChooseCallBack(int card, const tagGMPKG_CAMP_DRAWREWARD_ACK& answer);
  void ShowPicksLeft();
  void Reveal(int card, const tagGMDT_ITEM_COUNT& item, bool picked);
  void RevealRest();
  void SureClick();

  Ui m_oCards[kCards], m_oBacks[kCards], m_oConfirm, m_oPicksLeft;
  bool m_bTurned[kCards] = {};
  std::vector<tagGMDT_ITEM_COUNT> m_oVecPool;
  int m_nPicks = 1, m_nLeft = 1;
  bool m_bAsking = false;
};
