#pragma once
#include "base/ui_base_wnd.h"

namespace normal_scene_ui {

// The frame of the guild's pages: the search for one who has no guild, else its main page and what lies
// behind that.
class GuildRootWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void RequestData(std::function<void()> ready) override;
  void UpdateWnd() override;
  void Enter(bool opened) override;
  void AskAgain() override;
  void Leave(bool closed) override;
  void setEnabled(bool enabled) override;
  void update(float dt) override;

 private:
  void OnJoined();
  void OnBackClicked();
  void OnMiddleClicked();
  void OnTopRightClicked();

  Ui m_oRank, m_oBossRank, m_oChatOrCreate;
};

}  // namespace normal_scene_ui
