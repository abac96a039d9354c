#pragma once
#include "base/ui_base_wnd.h"

void CloseOnTap(const Ui& button);
void DismissWnd(UIBaseWnd* wnd);  // at once, shown or not; the next opening makes a new one

// A window that asks the server first, and shows once its data has come.
class AskingWnd : public UIBaseWnd {
 public:
  AskingWnd() { setIsPreLoadWnd(true); }
  void RequestData(std::function<void()> show) override;
  void AskAgain() override;

 protected:
  virtual void AskForData() = 0;
  bool IsWaiting() const { return bool(m_pfRequest); }
  void ShowOnce();
  void Dismiss() { DismissWnd(this); }

  // For the answer with its data: shows the window, or dismisses it on a refusal and answers false.
  bool Opens(const auto& answer) {
    answer.m_nResult == 0 ? ShowOnce() : Dismiss();
    return answer.m_nResult == 0;
  }
};
