#pragma once
#include <functional>
#include <string>
#include <vector>

#include "base/ui_base_wnd.h"
#include "net/records/item.h"
#include "tables/records.h"

// Shows what a reward will hold, up to three items. There is one for the whole run: callers fill it and show
// it.
class RewardItemWnd : public UIBaseWnd {
 public:
  bool init() override;
  void InitWnd(void* param) override;
  void PurgeWnd();  // the next home scene builds it again

  void setItemInfo(const std::vector<tagSTblItemCount>& items);
  void setItemInfo(const std::vector<tagGMDT_ITEM_COUNT>& items);
  void show();  // only at home

  Ui m_oBottom, m_oClaim, m_oClaimed, m_oTitle;
  std::function<void()> m_pfClaim, m_pfClose;
  std::string m_strMessage;  // why it can't be claimed yet; empty: nothing is said
  bool m_bCanClaim = false;

 private:
  static constexpr size_t kSlots = 3;
  void InitLayout();
  void showItem(size_t slot, Word item, int64_t count);
  void onClaim();
  void onClose();

  Ui m_oPanels[kSlots], m_oNames[kSlots];
};
