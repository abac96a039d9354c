#pragma once
#include <functional>
#include <vector>

#include "features/common/popup.h"
#include "features/common/row_list.h"
#include "features/common/tabs.h"
#include "tables/campaign_tables.h"

// The main window's list: the task, the next rank, the strengthening, and the states to buy.
class ScrollViewPartEndless : public engine::Node {
 public:
  ScrollViewPartEndless(const Ui& view, std::function<void()> onTask, std::function<void()> onBlessed);
  void updateView();
  void ShowTask() const;
  void SlideIn() const;

 private:
  void Arrange() const;
  void ShowPromotion();
  void showTaskFinishedTip();
  void handlePromotionButtonTouched() const;
  void ShowStrength();
  void OnStrengthen();
  void OnStrengthened();
  void setEndlessStateItem(const Ui& row, const CTblEndlessStatus::CItem& status);
  void OnBuy(const Ui& row, uint8_t status) const;

  Ui m_oView, m_oTask, m_oPromotion, m_oStrength;
  std::vector<std::pair<uint8_t, Ui>> m_oVecStatus;
  std::function<void()> m_pfBlessed;
  int m_nShownPercent = 0;
};

// The timed task: take one for tickets, change it for diamonds, claim its reward.
class TaskPartEndless : public Popup {
 public:
  TaskPartEndless();
  void Open() override;
  void UpdateWnd();
  void update(float) override;

 private:
  void ShowRewards();
  void ShowTickets() const;
  void handleTaskGetTouched();
  void OnClaim();
  void handleRefreshButtonTouched();

  int m_nShownState = -1;
};

// All military ranks, tier by tier, and the achievement for them.
class TipPartEndless : public Popup {
 public:
  TipPartEndless();
  void Open() override;

 private:
  void AddTabs();
  void BindSlide();
  void changeViewWithRankID(int from);
  void updateViewData(const Ui& row, size_t index) const;
  void updateAchieveLayout();
  void OnClaim();

  std::vector<std::vector<uint8_t>> m_oVecTier;  // their ranks
  Tabs m_oTabs;
  LongList m_oRanks;
};

std::string GetTaskTimeText();
void PlayBlessing(const Ui& parent, engine::Vec2 place);
