#include "features/fund/twin_fund_wnd.h"

#include <algorithm>

#include "features/common/shortcuts.h"

int FundDaySince(Dword start) {
  constexpr Dword kDawn = 5 * 3600;
  const Dword now = player().GetCurServerTime() - kDawn, then = start - kDawn;
  return now <= then ? 1 : int(CGMPlayer::GetDayZeroTime(now) - CGMPlayer::GetDayZeroTime(then)) / 86400 + 1;
}

TwinFundWnd::TwinFundWnd(EventKind first, EventKind second) : m_eKinds{first, second} {
  Listen(this, "RECEIVE_AMS_DATA", &TwinFundWnd::OnData);
}

void TwinFundWnd::BindTabs() {
  m_oTabs.Bind(this, m_oRoot, "CheckBox_tab_%d", 2, [this](int) {
    PlayTabSound();
    if (Activity() == 0) {
      m_oTabs.Select(m_oTabs.Previous());
      return Toast(1001167);  // it isn't running
    }
    AskForFund();
    OnTab();
  });
}

void TwinFundWnd::AskForData() {
  if (Activity() == 0 && IsWaiting()) m_oTabs.Select(1);  // the second may run alone
  if (Activity() != 0) return AskForFund();
  if (!IsWaiting()) return;
  if (home().getVecMainCityActIds().empty()) Toast(2000836);
  Dismiss();
}

void TwinFundWnd::AskForFund() {
  Ask(this, tagGMPKG_AMS_DATA_REQ{{Activity()}},
      [this, fund = Activity()](const tagGMPKG_AMS_DATA_ACK& answer) {
        if (answer.m_nResult != 0 &&
            ConcernsActivity(answer.m_nResult, answer.m_oAct.m_nActivity, fund, true))
          Dismiss();
      });
}

void TwinFundWnd::OnData(const tagGMPKG_AMS_DATA_ACK& answer) {
  if (answer.m_nResult != 0 || answer.m_oAct.m_nActivity != Activity()) return;
  ShowOnce();
  m_oData = answer;
  Redraw();
}

bool TwinFundWnd::IsClaimed(size_t day) const {
  return std::ranges::any_of(m_oData.m_oVecJoin, [day](const tagGMDT_AMS_JOIN& claim) {
    return claim.m_nIndex == day && claim.m_nCount == 1;
  });
}
