#pragma once
#include <ctime>

#include "base/ui_base_wnd.h"

// The overview of the week's activities. All that it shows stands in its layouts.
class ActivitiesWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override;

  // The timetable writes clock times as hour * 100 + minute. Both ends are inside.
  static bool checkIfInTime(uint16_t start, uint16_t end, const std::tm& now);
  static std::string getWeekTimeString(uint8_t day);  // 1 to 7

 private:
  void handleAllActivitiesTouched();
  void buildWeek();

  Ui m_oTop, m_oWeek, m_oCheckAll;
};
