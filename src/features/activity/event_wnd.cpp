#include "features/activity/event_wnd.h"

#include "features/common/shortcuts.h"
#include "net/packets/activity.h"

EventWnd::EventWnd(EventKind kind) : m_nActivity(ActivityOfKind(kind)) {
  Listen(this, "RECEIVE_AMS_DATA", &EventWnd::onData);
}

void EventWnd::AskForData() {
  if (m_nActivity != 0) {
    SendAndWait(tagGMPKG_AMS_DATA_REQ{{m_nActivity}});
    return;
  }
  if (home().getVecMainCityActIds().empty()) Toast(2000836);
  Dismiss();  // so that the next opening looks again
}

void EventWnd::onData(const tagGMPKG_AMS_DATA_ACK& answer) {
  if (!ConcernsActivity(answer.m_nResult, answer.m_oAct.m_nActivity, m_nActivity, IsWaiting())) return;
  if (answer.m_nResult == 0) {
    ReceiveActInfo(answer);
  } else {
    Dismiss();
  }
}

void PrizeGridWnd::InitWnd(void*) {
  if (!beginInit()) return;
  LoadJsonFile("Normal_TimeTreasure_Preview.json");
  CloseOnTap(m_oRoot["Button_Tip_Close"]);
  m_oRows.Bind(m_oRoot["ScrollView_Gift_List"], m_oRoot["Panel_Gift_List1"]);
}

void ShowPrizeGrid(RowList& rows, const ItemCounts& prizes) {
  constexpr size_t kColumns = 5;
  rows.Clear();
  rows.Show((prizes.size() + kColumns - 1) / kColumns, [&prizes](const Ui& row, size_t index) {
    for (size_t i = index * kColumns; i < prizes.size() && i / kColumns == index; ++i)
      ShowItem(row[Format("Panel_Gift%d", i % kColumns + 1)], prizes[i].m_nItem, prizes[i].m_nCount);
  });
}
