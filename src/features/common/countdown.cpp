#include "features/common/countdown.h"

#include <algorithm>

#include "base/format.h"
#include "model/player.h"

TimeSpan::TimeSpan(int64_t total) {
  if (total <= 0) return;
  days = total / 86400;
  hours = int(total / 3600 % 24);
  minutes = int(total / 60 % 60);
  seconds = int(total % 60);
}

std::string ClockText(int64_t seconds) {
  const TimeSpan span(seconds);
  return Format("%02d:%02d:%02d", span.allHours(), span.minutes, span.seconds);
}

std::string SpacedClockText(int64_t seconds) {
  const TimeSpan span(seconds);
  return Format("%02d: %02d: %02d", span.allHours(), span.minutes, span.seconds);
}

int64_t SecondsUntil(int64_t serverTime) {
  return std::max<int64_t>(0, serverTime - CGMPlayer::GetInstance()->GetCurServerTime());
}
