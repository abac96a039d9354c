#pragma once
#include <vector>

#include "battle/barrage/frames.h"

class BSTimerObserver {
 public:
  virtual void onTimer(int kind, void* param) = 0;

 protected:
  ~BSTimerObserver() = default;
};

// Timers counted in frames, for the steering programs of the battle objects.
class BSTimerSchedule {
 public:
  static constexpr float FREQ = kFrequency;
  struct bstimer {
    int m_nRemain = 0, m_nType = 0, m_nPeriod = 0, m_bRepeat = 0;
    void* m_pParam = nullptr;
    BSTimerObserver* m_poObserver = nullptr;
    int m_nOwnerId = 0, m_nId = -1;
  };

  static BSTimerSchedule* Instance();
  int registerTimer(bstimer timer);  // takes effect in the next schedule()
  void unregisterTimer(int id);      // likewise, and reaches only timers that run by then
  void withdrawTimer(int id);        // one that has yet to take effect
  void deleteTimer(int ownerId);     // at once; not from inside onTimer
  void deleteAllTimer();             // the running ones, at once
  void schedule();
  int _registerTimer(bstimer timer);
  void _unregisterTimer(int id);

 private:
  template <class Match>
  void Remove(Match match);
  void Activate();
  int m_nSerial = 0;
  bool m_bCalling = false;
  std::vector<bstimer> m_oVecTimer, m_oVecPending;
  std::vector<int> m_oVecRemove;
};
