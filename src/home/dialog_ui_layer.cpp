/*
 * Opens the windows of the home scene by their types. A request runs from OpenDialog to
 * ShowDialog, which takes the window from the map or has make() build it from the table in
 * dialogs.cpp, and then to InsertDialog, which puts it on the stack of NormalSceneData and starts
 * its entry action. RemoveDialog is the way back and drops the window from the map, unless its
 * table entry has it kept.
 */
#include "home/dialog_ui_layer.h"

#include "app/error_warning.h"
#include "app/global_logic_data.h"
#include "app/message_wnd.h"
#include "base/ui_base_wnd.h"
#include "home/base_widget.h"
#include "home/dialogs.h"
#include "home/normal_scene_data.h"
#include "home/ui_actions.h"

void NormalSceneDialogUILayer::InitLayer() {
  engine::Node* const mask = GlobalLogicData::GetInstance()->GetDrawNodeWidgetAboveWnd();
  add(mask);
  mask->setPosition(getCenter());
}

UIBaseWnd* NormalSceneDialogUILayer::GetDialog(Dialog_Type type) const {
  const auto found = m_mapWnd.find(type);
  return found == m_mapWnd.end() ? nullptr : found->second.get();
}

bool NormalSceneDialogUILayer::CheckCondition(int system) {
  std::string reason;
  if (CheckSystemOpen(system, &reason)) return true;
  MessageWnd::CenterMessage(reason);
  return false;
}

// A window enters the map only after its init() has succeeded, so a type that was closed or failed
// is tried anew at the next request.
UIBaseWnd* NormalSceneDialogUILayer::make(Dialog_Type type) {
  const Dialog* const dialog = findDialog(type);
  if (!dialog) {
    MessageWnd::CenterMessage(Format("create dialog encounter an unknown type:%d", type));
    return nullptr;
  }
  if (dialog->system && !CheckCondition(dialog->system)) return nullptr;
  const engine::RefPtr<UIBaseWnd> wnd = dialog->make();
  if (!wnd || !wnd->init()) return nullptr;
  wnd->setDisplayKind(dialog->kind);
  AddWidgetCustomized(wnd);
  wnd->InitWnd(this);
  wnd->setDialogType(type);
  wnd->setEnabled(false);
  m_mapWnd[type] = wnd;
  return wnd;
}

UIBaseWnd* NormalSceneDialogUILayer::ShowDialog(Dialog_Type type, bool preload, void* param) {
  UIBaseWnd* wnd = GetDialog(type);
  if (!wnd) wnd = make(type);
  if (!wnd) return nullptr;
  wnd->setParam(param);
  if (preload) {
    wnd->Preload();
  } else if (wnd->getIsPreLoadWnd()) {
    // InsertDialog waits for the data here, so the window that ShowDialog returns need not be on
    // the stack yet.
    wnd->RequestData(engine::guarded(wnd, [this, wnd] { InsertDialog(wnd); }));
  } else {
    InsertDialog(wnd);
  }
  return wnd;
}

void NormalSceneDialogUILayer::InsertDialog(UIBaseWnd* wnd) {
  auto* const data = NormalSceneData::GetInstance();
  // An open window is brought back with PopToDialog and never pushed a second time.
  if (data->IsOpen(wnd)) {
    data->PopToDialog(wnd);
  } else {
    wnd->stopAllActions();  // it may still be leaving
    data->PushDialog(wnd);
  }
  wnd->UpdateWnd();
  (wnd->getDisplayKind() == Dialog::Page ? RunEnterLayoutAction : RunPointToRectAction)(wnd, {});
}

void NormalSceneDialogUILayer::RemoveDialog(UIBaseWnd* wnd) {
  const Dialog_Type type = wnd->getDialogType();
  const Dialog* const dialog = findDialog(type);
  // A kept window stays in the map for the next ShowDialog. The second test stops a window that is
  // not the stored one from erasing the entry of its type.
  if ((dialog && dialog->kept) || GetDialog(type) != wnd) return;
  normal_scene_ui::WidgetManager::GetInstance()->PopAllWidgetByDialogType(type);
  wnd->remove();
  // Erased last, because the map may hold the final reference and remove() still needs the window.
  m_mapWnd.erase(type);
}

void NormalSceneDialogUILayer::ShowRechargeDialog(bool, int) { ShowDialog(kDialogRecharge); }

UIBaseWnd* OpenDialog(Dialog_Type type, void* param) {
  auto* const layer = NormalSceneData::GetInstance()->getDialogLayer();
  return layer ? layer->ShowDialog(type, false, param) : nullptr;
}

void OpenRechargeDialog() {
  if (auto* layer = NormalSceneData::GetInstance()->getDialogLayer()) layer->ShowRechargeDialog(true, 0);
}
