#include "engine/clock.h"

#include <chrono>
#include <ctime>

namespace engine {
namespace {
template <class Source>
int64_t milliseconds() {
  return std::chrono::duration_cast<std::chrono::milliseconds>(Source::now().time_since_epoch()).count();
}
}  // namespace

Clock& clock() {
  static Clock clock;
  return clock;
}

int64_t Clock::wallMilliseconds() const {
  return manual_ ? wall_ : milliseconds<std::chrono::system_clock>();
}
int64_t Clock::steadyMilliseconds() const {
  return manual_ ? steady_ : milliseconds<std::chrono::steady_clock>();
}

int Clock::zoneSeconds(int64_t wallSeconds) const {
  if (manual_) return zone_;
  const time_t when = wallSeconds;
  tm local{};
  localtime_r(&when, &local);
  return int(local.tm_gmtoff);
}

void Clock::set(int64_t wallMilliseconds, int zoneSeconds) {
  if (!manual_) steady_ = milliseconds<std::chrono::steady_clock>();
  manual_ = true;
  wall_ = wallMilliseconds;
  zone_ = zoneSeconds;
}

void Clock::advance(int64_t milliseconds) {
  wall_ += milliseconds;
  steady_ += milliseconds;
}

void Clock::useSystem() { manual_ = false; }

}  // namespace engine
