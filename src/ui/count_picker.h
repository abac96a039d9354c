#pragma once
#include <functional>
#include <vector>

#include "ui/common_wnd.h"

// A count from 1 to a maximum.
class PickedCount {
 public:
  void Reset(uint32_t most) {
    m_nCount = 1;
    m_nMost = most;
  }
  uint32_t Get() const { return m_nCount; }
  uint32_t GetMost() const { return m_nMost; }
  bool Step(int by);  // false at the end of the range
  void SetToMost() { m_nCount = m_nMost; }
  int GetPercent() const { return m_nMost ? int(uint64_t(m_nCount) * 100 / m_nMost) : 0; }
  void SetPercent(int percent);

 private:
  uint32_t m_nCount = 1, m_nMost = 1;
};

// How often the player can pay the costs, up to `most`. One that can't be paid once sets it back to `most`:
// the server then says what is short.
uint32_t GetExchangeLimit(uint32_t most, const std::vector<tagGMDT_ACT_ITEM>& costs);

// The count that the player chooses in the purchase and exchange dialogs.
class CountPicker : public engine::Ref {
 public:
  explicit CountPicker(CommonWnd& dialog) : m_oDialog(dialog) {}
  void Open(CommonWnd::Purchase purchase);
  void Open(uint16_t product, uint32_t most, std::vector<tagGMDT_ACT_ITEM> costs,
            std::function<void(uint32_t)> onConfirm, std::function<void()> onCancel);

 private:
  bool show(const char* file, uint32_t most);
  void showKind(CommonWnd::Purchase::Kind kind);
  void showCosts();
  void bindButtons();
  void bindStep(const char* button, int by);
  void showItem(const char* panel, const char* label, uint16_t item);
  void step(int by);
  void setToMost();
  void slide(int percent);
  void showCount();
  void showTotal(bool withUnit);
  void showCostCounts();
  void finish(const std::function<void()>& call);

  CommonWnd& m_oDialog;
  PickedCount m_oCount;
  Ui m_oLayout;
  CommonWnd::Purchase m_oPurchase;  // of an exchange only its two functions
  std::vector<tagGMDT_ACT_ITEM> m_oVecCost;
  Ui m_oCaptionOwner;
  std::string m_strCaption;  // the layout's own
  bool m_bPriced = false, m_bOpen = false;
};
