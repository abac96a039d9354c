#pragma once
#include <string>

#include "base/base_data.h"
#include "net/records/mine.h"

// The base's mine.
class MineData : public client_base::Single<MineData> {
 public:
  std::string GetBuildingMineTime() const { return {}; }  // what is left, 01:02:05; empty when idle

  tagGMDT_MINE m_oMine;  // the player's own
  bool m_bReportPending = false;  // the plunder report shows once what was gained
};
