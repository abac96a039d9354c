/*
 * Checks a timer schedule that counts passes, not time. The fixture is its own observer: Add
 * registers a timer, Pass runs the schedule and returns the kinds fired, in order, and a function
 * put in inside runs once, from within the next call.
 */
#include "battle/barrage/timer_schedule.h"

#include <gtest/gtest.h>

#include <functional>

namespace {
struct FrameTimers : testing::Test, BSTimerObserver {
  BSTimerSchedule timers;
  std::vector<int> fired;
  std::function<void()> inside;
  void onTimer(int kind, void*) override {
    fired.push_back(kind);
    // Emptied before the call, so it runs for one timer only.
    if (inside) std::exchange(inside, {})();
  }
  int Add(int kind, int period, bool repeat = false, int owner = 7) {
    return timers.registerTimer({0, kind, period, repeat, nullptr, this, owner, -1});
  }
  std::vector<int> Pass(int passes = 1) {
    fired.clear();
    while (passes-- > 0) timers.schedule();
    return fired;
  }
  using Kinds = std::vector<int>;
};
}  // namespace

TEST_F(FrameTimers, FireInThePassOfTheirPeriodCountingTheFirst) {
  Add(0, 0);
  Add(1, 1);
  Add(3, 3);
  Add(2, 2, true);
  EXPECT_EQ(Pass(), (Kinds{0, 1}));
  EXPECT_EQ(Pass(), (Kinds{2}));
  EXPECT_EQ(Pass(), (Kinds{3}));
  EXPECT_EQ(Pass(), (Kinds{2}));
}

TEST_F(FrameTimers, WhatAnObserverAsksForWaitsForTheNextPass) {
  const int later = Add(1, 1, true);
  int added = -1;
  inside = [&] {
    timers.unregisterTimer(later);
    // Period 0 is due at once, yet it waits for the next pass.
    added = Add(5, 0);
  };
  Add(2, 1);
  EXPECT_EQ(Pass(), (Kinds{1, 2}));
  EXPECT_GT(added, later);
  EXPECT_EQ(Pass(), (Kinds{5}));
}

TEST_F(FrameTimers, OnlyRunningTimersAreReached) {
  // Not yet through its first pass, this timer is missed by unregisterTimer and deleteAllTimer;
  // deleteTimer does remove the waiting one of owner 8.
  timers.unregisterTimer(Add(1, 0));
  Add(2, 0, false, 8);
  timers.deleteAllTimer();
  timers.deleteTimer(8);
  EXPECT_EQ(Pass(2), (Kinds{1}));
}

TEST_F(FrameTimers, IdsNeverRepeat) {
  Add(1, 5, true, 8);
  const int kept = Add(2, 1, true);
  timers.deleteTimer(8);
  EXPECT_GT(Add(3, 5), kept);
}

TEST_F(FrameTimers, AnOwnerMayGoWhileObserversAreCalled) {
  Add(1, 1);
  Add(2, 1, true);
  Add(3, 1, false, 8);
  // Kind 2 has owner 7 too, so it is gone before its turn in the same pass.
  inside = [&] { timers.deleteTimer(7); };
  EXPECT_EQ(Pass(2), (Kinds{1, 3}));
}
