#pragma once
#include <cstdint>

namespace engine {

// The one clock that everything reads. Tests set it by hand; it then moves only by advance().
class Clock {
 public:
  int64_t wallMilliseconds() const;    // since 1970, UTC
  int64_t steadyMilliseconds() const;  // never jumps
  int64_t wallSeconds() const { return wallMilliseconds() / 1000; }
  int zoneSeconds() const { return zoneSeconds(wallSeconds()); }  // local time minus UTC
  int zoneSeconds(int64_t wallSeconds) const;                     // on another day

  void set(int64_t wallMilliseconds, int zoneSeconds = 0);
  void advance(int64_t milliseconds);
  void useSystem();

 private:
  bool manual_ = false;
  int64_t wall_ = 0, steady_ = 0;
  int zone_ = 0;
};

Clock& clock();

}  // namespace engine
