#pragma once
#include "features/activity/activity_state.h"
#include "features/common/asking_wnd.h"
#include "features/common/tabs.h"
#include "net/packets/activity.h"

// From 1; a fund's days begin at 5 in the morning.
int FundDaySince(Dword start);

// Two funds that run as activities, on two tabs.
class TwinFundWnd : public AskingWnd {
 protected:
  TwinFundWnd(EventKind first, EventKind second);
  void BindTabs();
  void AskForData() override;
  virtual void OnTab() {}
  virtual void Redraw() = 0;
  Dword Shown() const { return m_oData.m_oAct.m_nActivity; }  // whose buttons they are
  Dword Activity() const { return LastActivityOfKind(m_eKinds[m_oTabs.Current()]); }
  bool IsClaimed(size_t day) const;  // from 0

  tagGMPKG_AMS_DATA_ACK m_oData;

 private:
  void AskForFund();
  void OnData(const tagGMPKG_AMS_DATA_ACK& answer);

  EventKind m_eKinds[2];
  Tabs m_oTabs;
};
