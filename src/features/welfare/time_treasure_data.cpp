#include "features/welfare/time_treasure_data.h"

#include "features/common/countdown.h"
#include "tables/welfare_tables.h"

int TimeTreasureData::getTblOnlineTime() const {
  const auto* const next = m_nClaimed < UINT8_MAX ? g_oTblTimeOnline.Get(Byte(m_nClaimed + 1)) : nullptr;
  return next ? int(next->OnlineTime * 60) : kAllUsed;
}

std::string TimeTreasureData::getOnlineTime() const {
  return m_nSecondsLeft > 0 ? ClockText(m_nSecondsLeft) : "";
}

TimeTreasureData::Status TimeTreasureData::getStatus(Byte step) const {
  const int needed = getTblOnlineTime();
  if (step <= m_nClaimed || needed == kAllUsed) return kClaimed;
  if (step != m_nClaimed + 1) return kLater;
  return int64_t{m_nSeconds} < needed ? kCounting : kClaimable;
}
