#pragma once
#include <cstdint>
#include <string>

// Seconds as a player reads them. Below 0 counts as 0.
struct TimeSpan {
  explicit TimeSpan(int64_t total);
  int64_t allHours() const { return 24 * days + hours; }
  int64_t days = 0;
  int hours = 0, minutes = 0, seconds = 0;
};

std::string ClockText(int64_t seconds);        // 26:03:09
std::string SpacedClockText(int64_t seconds);  // 26: 03: 09
int64_t SecondsUntil(int64_t serverTime);      // 0 once it has passed
