#pragma once
#include "features/activity/activity_state.h"
#include "features/common/paged_wnd.h"
#include "features/common/rewards.h"
#include "net/packets/activity.h"

// What the secret gold and the vast treasure share.

// Up to five, in the middle of the slots "Panel_Item%d"; the others are hidden.
void ShowCentredItems(const Ui& panel, const ItemCounts& items);
void ShowDrawLimit(const Ui& caption, const Ui& count, int64_t drawn);  // below a VIP level

// The page with what a draw brings for sure and by chance.
class TreasuryPage : public LayoutPage {
 public:
  virtual void UpdateActInfo(const tagGMPKG_AMS_DATA_ACK& data);

 protected:
  Dword m_nActivity = 0, m_nDeadline = 0;
};

// Shows such a page once the activity's data has come.
class TreasuryWnd : public PagedWnd {
 public:
  TreasuryWnd(EventKind kind, int page, uint32_t noActivityText);
  void InitWnd(void*) override { LoadPagedLayout("Normal_SecretGold_Root.json"); }
  const tagGMDT_ACT& GetActivity() const { return m_oAct; }

 protected:
  void AskForData() override;

 private:
  void ReceiveActInfo(const tagGMPKG_AMS_DATA_ACK& answer);

  const Dword m_nActivity;
  const int m_nPage;
  const uint32_t m_nNoActivityText;
  tagGMDT_ACT m_oAct;
};
