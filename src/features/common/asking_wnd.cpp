#include "features/common/asking_wnd.h"

#include <utility>

#include "features/common/shortcuts.h"

void CloseOnTap(const Ui& button) {
  button.Tap([] { home().PopTopDialog(); });
}

// One that is shown must leave the stack, too, or its mask would shut the player in.
void DismissWnd(UIBaseWnd* wnd) {
  KXNotification::GetInstance()->RemoveAllNotifications(wnd);
  if (home().IsOpen(wnd)) {
    home().PopToDialogNext(wnd);
  } else {
    RemoveWnd(wnd);
  }
}

void AskingWnd::RequestData(std::function<void()> show) {
  m_pfRequest = std::move(show);
  AskForData();
}

// A lost purchase may have changed its data. One that still waits to be shown has its request repeated.
void AskingWnd::AskAgain() {
  if (!IsWaiting()) AskForData();
}

void AskingWnd::ShowOnce() {
  if (const auto show = std::exchange(m_pfRequest, nullptr)) show();
}
