#pragma once
#include "features/activity/activity_state.h"
#include "features/common/asking_wnd.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"

struct tagGMPKG_AMS_DATA_ACK;

// The window of the one running activity of a kind.
class EventWnd : public AskingWnd {
 protected:
  explicit EventWnd(EventKind kind);
  void AskForData() override;
  virtual void ReceiveActInfo(const tagGMPKG_AMS_DATA_ACK& answer) = 0;  // never a refusal

  const Dword m_nActivity;

 private:
  void onData(const tagGMPKG_AMS_DATA_ACK& answer);
};

// All that a draw can bring, five to a row.
void ShowPrizeGrid(RowList& rows, const ItemCounts& prizes);

class PrizeGridWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override;

 protected:
  void showPrizes(const ItemCounts& prizes) { ShowPrizeGrid(m_oRows, prizes); }

 private:
  RowList m_oRows;
};
