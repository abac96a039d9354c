#pragma once
#include <map>

#include "base/dialog_type.h"
#include "base/scene_base.h"

class UIBaseWnd;

// Makes the home scene's windows by their dialog types and keeps them.
class NormalSceneDialogUILayer : public UIBaseLayer {
 public:
  void InitLayer() override;
  // The window, on top of the stack; with `preload` only made. Null when its feature is closed, which the
  // player is told, or when there is no such type.
  UIBaseWnd* ShowDialog(Dialog_Type type, bool preload = false, void* param = nullptr);
  UIBaseWnd* GetDialog(Dialog_Type type) const;
  void InsertDialog(UIBaseWnd* wnd);
  void RemoveDialog(UIBaseWnd* wnd);
  bool CheckCondition(int system);
  void ShowRechargeDialog(bool, int tip);

 private:
  UIBaseWnd* make(Dialog_Type type);
  std::map<Dialog_Type, engine::RefPtr<UIBaseWnd>> m_mapWnd;
};

// Outside of the home scene both do nothing.
UIBaseWnd* OpenDialog(Dialog_Type type, void* param = nullptr);
void OpenRechargeDialog();
