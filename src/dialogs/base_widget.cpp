/*
 * Manages the pages shown inside dialogs. Each dialog has a stack of page types, while the page
 * objects are kept in one map by type, shared by all dialogs and filled by Get on first use. Push
 * adds a page to the container of the top dialog and hides the one below; popping takes the page
 * out of the stack, the map and the scene. Pages attach to whichever dialog is on top, so the
 * dialog passed in should be that one. The plain pointers handed out are borrowed from the map.
 */
#include "dialogs/base_widget.h"

#include "base/ui_base_wnd.h"
#include "dialogs/normal_scene_data.h"
#include "engine/director.h"
#include "net/notification.h"
#include "ui/ui_actions.h"

#define PAGE(name, type, make) engine::RefPtr<normal_scene_ui::BaseWidget> make();
#include "dialogs/page_types.def"
#undef PAGE

namespace normal_scene_ui {

// --- A page ---

BaseWidget::~BaseWidget() { KXNotification::GetInstance()->RemoveAllNotifications(this); }

bool BaseWidget::init() { return true; }

void BaseWidget::Enter() {
  m_oRoot.Enable();
  // Ends a slide that Leave may have begun, so that two don't move the page at once.
  stopAllActions();
  RunRightToCenterAction(this);
  setVisible(true);
  setUpdating(true);
}

void BaseWidget::Leave() {
  m_oRoot.Enable(false);
  setUpdating(false);
  stopAllActions();
  RunCenterToLeftAction(this);
  setVisible(false);
}

// --- All of them ---

WidgetManager* WidgetManager::GetInstance() {
  static WidgetManager* const manager = [] {
    auto* const made = new WidgetManager;  // for good: pages may not outlive the platform layer
// The page list is included a second time: above it declared the makers, here it becomes rows of
// type and maker.
#define PAGE(name, type, make) {type, ::make},
    static constexpr Page pages[] = {
#include "dialogs/page_types.def"
    };
#undef PAGE
    made->AddPages(pages);
    return made;
  }();
  return manager;
}

void WidgetManager::AddPages(std::span<const Page> pages) {
  for (const Page& page : pages) m_mapMaker[page.type] = page.make;
}

BaseWidget* WidgetManager::Get(Type type) {
  if (BaseWidget* const page = GetWidget(type)) return page;
  const auto maker = m_mapMaker.find(type);
  if (maker == m_mapMaker.end()) return nullptr;
  const engine::RefPtr<BaseWidget> page = maker->second();
  // A page that fails init is not stored, so the next Get makes a new one.
  if (!page || !page->init()) return nullptr;
  m_mapPage[type] = page;
  return page;
}

BaseWidget* WidgetManager::GetWidget(Type type) const {
  const auto found = m_mapPage.find(type);
  return found == m_mapPage.end() ? nullptr : found->second.get();
}

const WidgetManager::Stack& WidgetManager::stackOf(Dialog_Type dialog) const {
  // A dialog without a stack gets this shared empty one, so asking adds nothing to the map.
  static const Stack none;
  const auto found = m_mapStack.find(dialog);
  return found == m_mapStack.end() ? none : found->second;
}

UIBaseWnd* WidgetManager::GetTopDialog() const {
  const auto* const data = NormalSceneData::GetInstNoNew();
  return data ? data->GetTopDialog() : nullptr;
}

engine::Node* WidgetManager::container() const {
  const UIBaseWnd* const wnd = GetTopDialog();
  return wnd ? wnd->getPageContainer() : nullptr;
}

BaseWidget* WidgetManager::GetTopBaseWidget(Dialog_Type dialog) {
  if (!IsExistedWidgetForDialog(dialog)) return nullptr;
  BaseWidget* const page = Get(stackOf(dialog).back());
  if (page && !page->getParent() && container()) container()->add(page);
  return page;
}

bool WidgetManager::IsExistedWidgetForDialog(Dialog_Type dialog) const { return !stackOf(dialog).empty(); }

bool WidgetManager::AddToTopDialog(Dialog_Type, Type, BaseWidget* page) {
  engine::Node* const pages = container();
  // False also for a page that is already in the container. Push then stops, so a type lower in
  // the stack can't be pushed again: with 3 and 5 stacked, page 3 is only hidden and still has its
  // parent.
  if (!page || !pages || page->getParent() == pages) return false;
  pages->add(page);
  RunRightToCenterAction(page);
  return true;
}

void WidgetManager::Push(Dialog_Type dialog, Type type) {
  // 0 stands for no page, so no real page may have type 0.
  const Type old = IsExistedWidgetForDialog(dialog) ? stackOf(dialog).back() : 0;
  if (old == type) return;
  const engine::RefPtr<BaseWidget> page = Get(type);
  // Must come before any change to the stack: if the page can't be shown, the old one stays on
  // top.
  if (!AddToTopDialog(dialog, type, page)) return;
  if (BaseWidget* const left = old ? Get(old) : nullptr) left->Leave();
  m_mapStack[dialog].push_back(type);
  GetTopDialog()->OnWidgetChanged(type, old);
  page->Enter(true);
  page->UpdateWidget();
}

// The page goes; the next time it is made anew.
WidgetManager::Type WidgetManager::dropTop(Dialog_Type dialog) {
  // The stack must not be empty; callers check this first.
  const Type type = stackOf(dialog).back();
  m_mapStack[dialog].pop_back();
  // This reference keeps the page alive once the map has let go of it.
  const engine::RefPtr<BaseWidget> page = GetWidget(type);
  m_mapPage.erase(type);
  if (!page) return type;
  engine::director().keep(page);  // it may be its own button that closes it
  page->Leave();
  page->remove();
  return type;
}

WidgetManager::Type WidgetManager::PopTop(Dialog_Type dialog) {
  if (!IsExistedWidgetForDialog(dialog)) return 0;
  const Type popped = dropTop(dialog);
  const Type now = IsExistedWidgetForDialog(dialog) ? stackOf(dialog).back() : 0;
  if (UIBaseWnd* const wnd = GetTopDialog()) wnd->OnWidgetChanged(now, popped);
  return popped;
}

// The type is ignored: whatever is on top goes, and the page below is entered with false, where
// Push passes true.
void WidgetManager::remove(Dialog_Type dialog, Type) {
  PopTop(dialog);
  BaseWidget* const page = container() ? GetTopBaseWidget(dialog) : nullptr;
  if (!page) return;
  page->Enter(false);
  page->UpdateWidget();
}

void WidgetManager::Pop(Dialog_Type dialog, const std::function<void()>& then) {
  if (!container()) return;
  if (IsExistedWidgetForDialog(dialog)) return PopWithoutQuit(dialog, then);
  if (const auto call = then) call();
}

void WidgetManager::PopWithoutQuit(Dialog_Type dialog, const std::function<void()>& then) {
  const size_t count = stackOf(dialog).size();
  if (!container() || count == 0) return;
  // With more than one page, only the top one goes and the callback is not called. It runs when
  // the last page is popped.
  if (count > 1) return remove(dialog, stackOf(dialog).back());
  // A copy, because the callback may belong to the page that PopTop is about to release.
  const auto call = then;
  PopTop(dialog);
  if (call) call();
}

void WidgetManager::PopAllWithoutQuit(Dialog_Type dialog, const std::function<void()>& then) {
  // Copied for the same reason. The window gets no OnWidgetChanged for these pages, and no
  // container is needed.
  const auto call = then;
  while (IsExistedWidgetForDialog(dialog)) dropTop(dialog);
  if (call) call();
}

void WidgetManager::Recovery(Dialog_Type dialog) {
  BaseWidget* const page = container() ? GetTopBaseWidget(dialog) : nullptr;
  // GetTopBaseWidget attaches only a page without a parent; this handles one that hangs elsewhere.
  if (page && page->getParent() != container()) container()->add(page);
}

void WidgetManager::closeWindowCallback(engine::Node*) {
  const engine::Size screen = engine::director().getDesignSize();
  if (UIBaseWnd* const wnd = GetTopDialog()) wnd->setPosition(screen.width / 2, screen.height / 2);
  NormalSceneData::GetInstance()->PopTopDialog();
}

void WidgetManager::Clear() {
  // Pages get no Leave here; the manager just drops its references.
  m_mapStack.clear();
  m_mapPage.clear();
}

}  // namespace normal_scene_ui
