#include "features/activity/timetable_wnd.h"

#include "base/text.h"
#include "engine/layout.h"
#include "features/common/asking_wnd.h"

using namespace engine;

static Vec2 placeOf(const Ui& widget) { return widget ? widget.Get()->getPosition() : Vec2(); }

void ActivitiesWnd::InitWnd(void*) {
  if (!beginInit()) return;
  LoadJsonFile("Major_Activity.json");
  CloseOnTap(m_oRoot["Button_Tips_Close"]);
  FindWidgets({{"Panel_Activity_Top", m_oTop},
               {"Image_Activity_Icon_1", Ui::Hidden, Ui::In{m_oTop}},
               {"Image_Activity_Icon_2", Ui::Hidden, Ui::In{m_oTop}},
               {"Button_Check_All", m_oCheckAll, &ActivitiesWnd::handleAllActivitiesTouched}});
  if (auto* const list = m_oRoot["ScrollView_Activity_List"].As<ScrollView>()) list->setFlow(Flow::Vertical);
}

void ActivitiesWnd::handleAllActivitiesTouched() {
  const bool unfold = !m_oWeek.IsShown();
  if (!m_oWeek) buildWeek();
  m_oWeek.Show(unfold);
  m_oCheckAll.Face(Format("normalscene/activity/activity_%s.png", unfold ? "unfold" : "normal"));
}

// The layout's two rows tell where the seven go.
void ActivitiesWnd::buildWeek() {
  const RefPtr<Widget> week = loadLayout("Normal_Activity_Week.json");
  if (!week || !m_oTop) return;
  m_oWeek = week.get();
  week->setPosition(placeOf(m_oTop["Panel_Activity_Week"]));
  m_oTop.Get()->add(week);
  const Vec2 first = placeOf(m_oWeek["Panel_Activity_Week1"].Hide());
  const float step = placeOf(m_oWeek["Panel_Activity_Week2"].Hide()).y - first.y;
  for (int day = 0; day < 7; ++day) {
    const RefPtr<Widget> row = loadLayout("Common_Buy_Activity_List.json");
    if (!row) return;
    row->setPosition(first.x, first.y + float(day) * step);
    week->add(row);
  }
}

bool ActivitiesWnd::checkIfInTime(uint16_t start, uint16_t end, const std::tm& now) {
  const int time = now.tm_hour * 100 + now.tm_min;
  return start <= time && time <= end;
}

std::string ActivitiesWnd::getWeekTimeString(uint8_t day) {
  constexpr uint32_t kWeek = 1000113;
  return GetStr(kWeek) + (day >= 1 && day <= 7 ? GetStr(kWeek + day) : "") + " : ";
}

RefPtr<UIBaseWnd> makeActivitiesWnd() { return make<ActivitiesWnd>(); }
