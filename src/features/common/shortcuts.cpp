#include "features/common/shortcuts.h"

#include "home/main_ui_layer.h"
#include "ui/common_wnd.h"
#include "ui/message_wnd.h"
#include "ui/scene_manager.h"

void Toast(const std::string& text) { MessageWnd::CenterMessage(text); }

void Confirm(const std::string& question, std::function<void()> onYes) {
  CommonWnd::ShowMessage({.text = question, .onConfirm = std::move(onYes)});
}

bool IsHome() { return SceneManager::GetInstance()->GetSceneType() == kSceneHome; }

void RefreshHomeMarks() {
  if (auto* const screen = home().getMainUILayer()) screen->updateInform();
}

void RemoveWnd(UIBaseWnd* wnd) {
  if (auto* const layer = home().getDialogLayer()) layer->RemoveDialog(wnd);
}
