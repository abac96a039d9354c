#pragma once
#include "base/scene_base.h"

class LoginPermissionWnd;
class UIBaseWnd;

// The first scene: the terms, then the update, then the login. One window at a time.
class LoginScene : public SceneBase {
 public:
  LoginScene();
  ~LoginScene() override;
  void InitScene() override;
  void PreRelease() override;

  void PlayUpdate();
  void PlayLogin();
  UIBaseWnd* GetCurrentWnd() const { return m_poCurrent; }

 private:
  void ChangeCurrentWnd(engine::RefPtr<UIBaseWnd> wnd);
  engine::RefPtr<UIBaseWnd> m_poCurrent;
  engine::RefPtr<LoginPermissionWnd> m_poPermission;
};
