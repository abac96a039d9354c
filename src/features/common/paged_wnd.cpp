#include "features/common/paged_wnd.h"

#include "dialogs/normal_scene_data.h"
#include "engine/layout.h"
#include "ui/common_wnd.h"

using normal_scene_ui::WidgetManager;

void PagedWnd::LoadPagedLayout(const std::string& file) {
  LoadJsonFile(file);
  m_oPages = m_oRoot["Panel_Root_Edit"];
  BindExtraLayout();
  m_oRoot["Button_Fanhui"].Tap(engine::guarded(this, [this] {
    if (WidgetManager::GetInstance()->GetTopDialog() != this) return;
    WidgetManager::GetInstance()->Pop(getDialogType(),
                                      [] { NormalSceneData::GetInstance()->PopTopDialog(); });
  }));
}

void PagedWnd::PushPage(int type) {
  WidgetManager& pages = *WidgetManager::GetInstance();
  if (pages.GetTopDialog() == this) pages.Push(getDialogType(), type);
}

bool LayoutPage::LoadJsonFile(const std::string& file) {
  const auto root = engine::loadLayout(file);
  m_oRoot = root.get();
  if (!root) return false;
  root->setAnchor(0, 0);
  root->setPosition(0, 0);
  add(root);
  return true;
}

bool LayoutPage::IsCovered() const {
  const UIBaseWnd* const top = NormalSceneData::GetInstance()->GetTopDialog();
  return !top || top->getPageContainer() != getParent() || CommonWnd::Get()->isVisible();
}

void LayoutPage::Appear() {
  stopAllActions();
  setPosition(0, 0);
  setVisible(true);
  setUpdating(true);
}

void LayoutPage::Vanish() {
  setVisible(false);
  setUpdating(false);
}
