#pragma once
#include <string>

#include "base/ui_base_wnd.h"
#include "features/common/row_list.h"

struct GMDT_POP_DATA;
struct tagGMDT_PLAYER_INFO_DATA;

// The requests and notices that wait in PopData.
class MessageBoxWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;

 private:
  void updateItemLayoutData(const Ui& row, const GMDT_POP_DATA& entry);
  void showSender(const tagGMDT_PLAYER_INFO_DATA& card);
  void answer(const std::string& name, bool accept, std::function<void()> then);
  void answerAll(bool accept);
  void answerNext();
  void onRefuseAll();

  RowList m_oRows;
  bool m_bAccepting = true;
};
