#pragma once
#include <string>

#include "features/arena/arena_frame.h"
#include "features/common/row_list.h"

struct tagGMDT_ARENA_REPORT;
struct tagGMDT_CROSS_ARENA_REPORT;

// A fight in one sentence.
std::string ReportText(const tagGMDT_ARENA_REPORT& report);
std::string ReportText(const tagGMDT_CROSS_ARENA_REPORT& report);

// The player's last fights, the latest at the top.
class BattleReportArenaLayout : public ArenaBaseLayout {
  void onLoadRes() override;
  void onUpdateData() override;
  RowList m_oRows;
};

class CrossArenaBattleReportLayout : public ArenaBaseLayout {
  void onLoadRes() override;
  void onUpdateData() override;
  RowList m_oRows;
};
