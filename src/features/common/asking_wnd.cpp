#include "features/common/asking_wnd.h"

#include <utility>

#include "features/common/shortcuts.h"

void CloseOnTap(const Ui& button) {
  button.Tap([] { home().PopTopDialog(); });
}

// One that is shown must leave the stack, too, or its mask would shut the player in.
void DismissWnd(UIBaseWnd* wnd) {
  KXNotification::GetInstance()->RemoveAllNotifications(wnd);
  home().IsOpen(wnd) ? home().PopToDialogNext(wnd) : RemoveWnd(wnd);
}

// One whose answer was lost must not appear later on, with an answer to somebody else.
AskingWnd::AskingWnd() {
  setIsPreLoadWnd(true);
  KXNotification::GetInstance()->BindNotification(this, "NETWORK_RECONNECT", [this](const Notice&) {
    if (std::exchange(m_pfRequest, nullptr) && !home().IsOpen(this)) RemoveWnd(this);
  });
}

void AskingWnd::RequestData(std::function<void()> show) {
  m_pfRequest = std::move(show);
  AskForData();
}

void AskingWnd::AskAgainOnReconnect() {
  KXNotification::GetInstance()->BindNotification(this, "NETWORK_RECONNECT", [this](const Notice&) {
    if (isEnabled()) AskForData();
  });
}

void AskingWnd::ShowOnce() {
  if (const auto show = std::exchange(m_pfRequest, nullptr)) show();
}
