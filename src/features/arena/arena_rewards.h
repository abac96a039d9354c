#pragma once
#include <cstdint>
#include <string>

#include "base/ui_base_wnd.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"

// What the ranks of the last days have earned, to be claimed.
class ArenaRewardDialog : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;
  static std::string getDayStr(uint16_t day);  // from 0; empty beyond the week

 private:
  void updateItemLayout(const Ui& row, size_t day);
  void showItems(const Ui& panel, const ItemCounts& items) const;
  void claim(size_t day);

  RowList m_oDays;
  engine::Vec2 m_oFirstIcon;
  engine::Size m_oIconSize;
  float m_fIconStep = 0;
};

// The player's record, and the daily reward of every rank.
class ArenaRewardWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void Enter(bool opened) override;

 private:
  LongList m_oRanges;
};

// The record again, above the arena's achievements that aren't begun yet. It has no dialog type.
class ArenaAchieveWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;

 private:
  void updateLayoutBottom();

  RowList m_oAchievements;
};

// The season's reward of every rank across servers.
class CrossArenaRewardDialog : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void Enter(bool opened) override;

 private:
  LongList m_oRanges;
};
