#include "battle/barrage/timer_schedule.h"

#include <algorithm>

BSTimerSchedule* BSTimerSchedule::Instance() {
  static BSTimerSchedule* const instance = new BSTimerSchedule;
  return instance;
}

int BSTimerSchedule::registerTimer(bstimer timer) {
  timer.m_nId = m_nSerial++;
  m_oVecPending.push_back(timer);
  return timer.m_nId;
}

int BSTimerSchedule::_registerTimer(bstimer timer) {
  ++m_nSerial;
  timer.m_nRemain = timer.m_nPeriod;
  m_oVecTimer.push_back(timer);
  return timer.m_nId;
}

void BSTimerSchedule::unregisterTimer(int id) { m_oVecRemove.push_back(id); }

void BSTimerSchedule::withdrawTimer(int id) {
  std::erase_if(m_oVecPending, [id](const bstimer& timer) { return timer.m_nId == id; });
}

// While observers are being called a record only loses its observer; the pass drops it at its end.
template <class Match>
void BSTimerSchedule::Remove(Match match) {
  if (!m_bCalling) {
    std::erase_if(m_oVecTimer, match);
    return;
  }
  for (bstimer& timer : m_oVecTimer)
    if (match(timer)) timer.m_poObserver = nullptr;
}

void BSTimerSchedule::_unregisterTimer(int id) {
  Remove([id](const bstimer& timer) { return timer.m_nId == id; });
}

void BSTimerSchedule::deleteTimer(int ownerId) {
  const auto owned = [ownerId](const bstimer& timer) { return timer.m_nOwnerId == ownerId; };
  Remove(owned);
  std::erase_if(m_oVecPending, owned);
}

void BSTimerSchedule::deleteAllTimer() {
  Remove([](const bstimer&) { return true; });
}

void BSTimerSchedule::Activate() {
  if (!m_oVecRemove.empty())
    std::erase_if(m_oVecTimer, [this](const bstimer& timer) {
      return std::find(m_oVecRemove.begin(), m_oVecRemove.end(), timer.m_nId) != m_oVecRemove.end();
    });
  m_oVecRemove.clear();
  for (bstimer& timer : m_oVecPending) {
    timer.m_nRemain = timer.m_nPeriod;
    m_oVecTimer.push_back(timer);
  }
  m_oVecPending.clear();
}

void BSTimerSchedule::schedule() {
  Activate();
  m_bCalling = true;
  for (size_t i = 0; i < m_oVecTimer.size(); ++i) {
    bstimer& timer = m_oVecTimer[i];
    if (!timer.m_poObserver || (timer.m_nRemain > 0 && --timer.m_nRemain > 0)) continue;
    timer.m_poObserver->onTimer(timer.m_nType, timer.m_pParam);
    bstimer& fired = m_oVecTimer[i];  // the list may have grown
    fired.m_nRemain = fired.m_nPeriod;
    if (!fired.m_bRepeat) fired.m_poObserver = nullptr;
  }
  m_bCalling = false;
  std::erase_if(m_oVecTimer, [](const bstimer& timer) { return !timer.m_poObserver; });
}
