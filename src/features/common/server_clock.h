#pragma once
#include <cstdint>

#include "model/player.h"

// The time of day where the servers stand, UTC+8, whatever the device's zone.
struct ServerClock {
  static constexpr int kHour = 3600, kDay = 24 * kHour;
  int64_t local = int64_t{CGMPlayer::GetInstance()->GetCurServerTime()} + 8 * kHour;

  int GetWeekday() const { return int((local / kDay + 4) % 7); }  // 0 is Sunday
  int GetSecondOfDay() const { return int(local % kDay); }
  int GetHour() const { return GetSecondOfDay() / kHour; }
  int GetMinute() const { return GetSecondOfDay() / 60 % 60; }
};
