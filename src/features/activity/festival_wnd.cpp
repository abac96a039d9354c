#include "features/activity/festival_wnd.h"

#include <algorithm>

#include "features/common/countdown.h"
#include "features/common/shortcuts.h"
#include "platform/sdk_manager.h"
#include "tables/text.h"

static std::string nameImage() {
  const std::string channel = SDKManager::getOpId();
  const char* const store = channel == "1008"   ? "_oppo"
                            : channel == "1016" ? "_vivo"
                            : channel == "1010" ? "_huawei"
                                                : "";
  return Format("normalscene/activity/text_activity_festival%s.png", store);
}

void FestivalActivity::InitWnd(void*) {
  if (!beginInit()) return;
  initLayout("Activity_Festival.json");
  m_oCountdown = m_oRoot["Label_Countdown"];
  m_oRoot["Image_Name"].Image(nameImage());
  m_oRoot["Button_AllRank"].Hide().Tap([] { OpenDialog(kDialogFestivalAllRank); });
  m_oRoot["Button_PtRank"].Hide().Tap([] { OpenDialog(kDialogFestivalPTRank); });
  m_oRoot["Button_Rank"].Tap([] { OpenDialog(kDialogFestivalRank); });
  Listen(this, "NC_RECEIVE_AMS_RANK_NTF", &FestivalActivity::OnReceiveAmsActNTF);
  setUpdating(true);
}

void FestivalActivity::AskForData() {
  m_nFestival = ActivityOfKind(EventKind::Festival);
  SendAndWait(tagGMPKG_AMS_DATA_REQ{{m_nFestival}});
}

void FestivalActivity::AskAgain() {
  if (IsWaiting()) return;
  m_nFestival = ActivityOfKind(EventKind::Festival);
  if (m_nFestival == 0) {
    Dismiss();
  } else {
    askForList(m_nFestival);
  }
}

void FestivalActivity::ReceiveData(void* festival) {
  const auto& answer = *static_cast<const tagGMPKG_AMS_DATA_ACK*>(festival);
  if (answer.m_nResult != 0) return Dismiss();
  if (!IsWaiting()) return;
  m_oFestival = answer;
  showHeader();
  askForList(m_nFestival);
  ShowOnce();
}

void FestivalActivity::onList(const tagGMPKG_AMS_LIST_ACK& list) {
  if (list.m_nResult == 0) updateTop(list);
}

void FestivalActivity::OnReceiveAmsActNTF(const tagGMPKG_AMS_INTEGRAL_NTF& notice) {
  if (notice.m_nActivity != m_nFestival) return;
  m_oFestival.m_nValue1 = notice.m_nPoint;
  m_oFestival.m_nTodayPoint = notice.m_nTodayPoint;
}

Word FestivalActivity::getItemIconID() const {
  constexpr Word kRose = 46100;
  const auto& items = m_oFestival.m_oAct.m_oOp.m_oVecItems;
  return items.empty() ? kRose : items[0].m_nItem;
}

// The description may go on with the store channels that have a ranking of their own.
void FestivalActivity::showHeader() {
  const tagGMDT_ACT_OP_CFG& operation = m_oFestival.m_oAct.m_oOp;
  m_oRoot["Button_AllRank"].Show(!operation.m_oVecAllDayRankCfg.empty() ||
                                 !operation.m_oVecAllRankCfg.empty());
  std::vector<std::string> parts = DescriptionParts(m_oFestival.m_oAct), channels;
  parts.resize(2);
  showDescription(parts[0]);
  SplitString(parts[1].c_str(), ',', channels);
  m_oRoot["Button_PtRank"].Show(std::ranges::count(channels, SDKManager::getOpId()) > 0);
  showPoints();
}

void FestivalActivity::showPoints() {
  const Ui total = m_oRoot["Label_total"], today = m_oRoot["Label_today"];
  total["Label_total_num"].Text(Dword(m_oFestival.m_nValue1));
  today["Label_today_num"].Text(Dword(m_oFestival.m_nTodayPoint));
  for (const Ui& label : {total, today})
    label["Image_meigui"].Image(Format("dailyicon/%u.png", getItemIconID()));
}

void FestivalActivity::updateAct() {
  ActivityWnd::updateAct();
  showPoints();
}

void FestivalActivity::update(float) {
  const int64_t left = SecondsUntil(m_oFestival.m_oAct.m_nEndTime);
  m_oCountdown.Text(left > 0 ? GetStr(2003585) + ": " + EventTimeText(left) : GetStr(4000274));
}

engine::RefPtr<UIBaseWnd> makeFestivalActivity() { return engine::make<FestivalActivity>(); }
