#pragma once
#include <vector>

#include "battle/results/after_battle.h"
#include "net/records/campaign.h"

// The victory in the campaign and the modes like it: stars, money, the planes' experience and the rewards.
class BattleWinWnd : public AfterBattle {
 public:
  using Items = std::vector<tagGMDT_ITEM_COUNT>;
  void InitWnd(void*) override;
  void ReceiveMessage(tagGMPKG_CAMP_RESULT_ACK* answer) override;
  static Items mergeSameRewards(const Items& items);  // by their numbers

 private:
  void ShowStars(int stars);
  void ShowGains(const tagGMDT_CAMP_RESULT_WIN& win);
  void ShowPlanes(const std::vector<tagGMDT_MEMBER_EXP_REWARD>& planes);
  void ShowRewards(const tagGMDT_CAMP_RESULT_WIN& win, engine::Vec2 shift);
  void NextStep();

  Ui m_oStars[3], m_oTop, m_oBottom, m_oEliteMoney;
  Ui m_oPlane, m_oReward;  // the first of each; the others are its copies
  float m_fPlaneStep = 0;
  engine::Vec2 m_oRewardStep;
  Items m_oVecCards;
  bool m_bThreeStars = false;
};
