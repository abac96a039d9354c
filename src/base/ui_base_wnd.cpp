/*
 * Gives windows their shared behaviour: centring, loading the layout, and finding the close
 * button. The layout's root is held weakly in m_oRoot, through which the other methods reach it;
 * without a root they find nothing.
 */
#include "base/ui_base_wnd.h"

#include "base/screen.h"
#include "engine/director.h"
#include "engine/layout.h"
#include "engine/log.h"
#include "net/notification.h"

using namespace engine;

// Notifications must not reach a window that is gone.
UIBaseWnd::~UIBaseWnd() { KXNotification::GetInstance()->RemoveAllNotifications(this); }

bool UIBaseWnd::init() {
  const Size screen = director().getDesignSize();
  setAnchor(0.5f, 0.5f);
  setPosition(screen.width / 2, screen.height / 2);
  setLocalZ(2);
  return true;
}

void UIBaseWnd::InitWnd(void*) { m_bInitState = true; }

void UIBaseWnd::Enter(bool opened) {
  if (!opened) UpdateWnd();
  screen::port().refreshPage(m_nDialogType);
}

void UIBaseWnd::EnterAgain() {
  // Neither closed nor opened: with false, Enter draws the window anew through UpdateWnd.
  Leave(false);
  Enter(false);
}

void UIBaseWnd::RequestData(std::function<void()>) {
  log("BaseWnd::RequestData has been called, this is a problem");
}

void UIBaseWnd::LoadJsonFile(const std::string& file) {
  const auto root = loadLayout(file);
  // This doesn't keep the root alive; adding it to the window below does.
  m_oRoot = root.get();
  if (!root) return;
  root->setAnchor(0.5f, 0.5f);
  root->setPosition(0, 0);
  add(root);
}

void UIBaseWnd::setEnabled(bool enabled) {
  if (enabled) m_oRoot.Touchable();
  Layout::setEnabled(enabled);
  setVisible(enabled);
}

Size UIBaseWnd::getContentSize() const {
  const Size own = Layout::getContentSize();
  // A window without a size of its own, in either direction, takes that of its layout.
  if (own.width != 0 && own.height != 0) return own;
  const Node* const root = m_oRoot.Get();
  return root ? root->getContentSize() : Size();
}

float UIBaseWnd::GetBgWidth() const {
  const Node* const root = m_oRoot.Get();
  return root ? root->getContentSize().width : 0;
}

void UIBaseWnd::BindCloseButton() {
  // Only the first name found, in this order, is bound.
  for (const char* name : {"Button_Tips_Close", "Button_Tip_Close", "Button_Tips_Cancel", "Button_Fanhui"}) {
    if (const Ui button = m_oRoot[name]) {
      button.Tap([] { screen::port().closeTop(); });
      return;
    }
  }
}

void UIBaseWnd::BindExtraLayout(bool ownCombatPoint) { screen::port().bindBars(m_oRoot, ownCombatPoint); }
