#include "dialogs/dialog_path.h"

#include <algorithm>
#include <tuple>

#include "dialogs/base_widget.h"
#include "dialogs/dialog_ui_layer.h"
#include "dialogs/normal_scene_data.h"
#include "engine/clock.h"
#include "net/net_ctrl.h"

using normal_scene_ui::BaseWidget;
using normal_scene_ui::WidgetManager;

DialogState DialogState::Of(const UIBaseWnd& wnd) {
  const WidgetManager& manager = *WidgetManager::GetInstance();
  DialogState state{wnd.getParam(), wnd.GetChosen(), {}};
  for (const int type : manager.GetPages(wnd.getDialogType())) {
    const BaseWidget* const page = manager.GetWidget(type);
    state.pages.push_back({type, page ? page->GetChosen() : std::vector<int>()});
  }
  return state;
}

void DialogState::GiveBackTo(UIBaseWnd& wnd) const {
  WidgetManager& manager = *WidgetManager::GetInstance();
  wnd.ChooseAgain(chosen);
  for (const Page& page : pages) {
    if (std::ranges::count(manager.GetPages(wnd.getDialogType()), page.type) == 0)
      manager.Push(wnd.getDialogType(), page.type);
    if (BaseWidget* const made = manager.GetWidget(page.type)) made->ChooseAgain(page.chosen);
  }
}

// Also what has still to be reopened: it belongs to the player who leaves.
void DialogPath::Clear() {
  m_oVecType.clear();
  m_oVecState.clear();
  m_oVecRest.clear();
  m_nAsking = 0;
  m_bReopening = false;
}

void DialogPath::Drop(size_t place) {
  if (place < m_oVecType.size()) m_oVecType.erase(m_oVecType.begin() + ptrdiff_t(place));
}

// Not what another window has handed its data.
static bool comesBack(Dialog_Type type) {
  static constexpr Dialog_Type filled[] = {kDialogPlaneUp,        kDialogCaptainBookBuy, kDialogViewPlayer,
                                           kDialogViewPlayerProp, kDialogGuildApplyInfo, kDialogReward,
                                           kDialogLevelUp};
  return std::ranges::find(filled, type) == std::end(filled);
}

void DialogPath::Reopen() {
  m_oVecState.resize(m_oVecType.size());
  decltype(m_oVecRest) rest;
  for (size_t i = 0; i < m_oVecType.size(); ++i) {
    if (comesBack(m_oVecType[i])) rest.emplace_back(m_oVecType[i], m_oVecState[i]);
  }
  Clear();
  m_oVecRest = std::move(rest);
  m_bReopening = true;
}

bool DialogPath::Update() {
  if (!m_bReopening) return false;
  if (!NetCtrl::GetInstance()->IsIn()) {  // what they ask for comes only then
    m_nAskedAt = engine::clock().steadyMilliseconds();
    return false;
  }
  while (SettleLast()) {
    if (OpenNext()) continue;
    m_bReopening = false;
    return true;
  }
  return false;
}

// False: there is none left. One whose feature has closed meanwhile is passed over.
bool DialogPath::OpenNext() {
  if (m_oVecRest.empty()) return false;
  std::tie(m_nAsking, m_oAsking) = std::move(m_oVecRest.front());
  m_oVecRest.erase(m_oVecRest.begin());
  m_nAskedAt = engine::clock().steadyMilliseconds();
  if (auto* const layer = NormalSceneData::GetInstance()->getDialogLayer())
    layer->ShowDialog(m_nAsking, false, m_oAsking.param);
  return true;
}

// False: it still waits for its data. Else it has its state back, or doesn't come.
bool DialogPath::SettleLast() {
  constexpr int64_t kPatience = 10'000;  // milliseconds
  if (m_nAsking == 0) return true;
  const NormalSceneData& home = *NormalSceneData::GetInstance();
  UIBaseWnd* const wnd = home.GetDialogByType(m_nAsking);
  const bool shown = wnd && home.IsOpen(wnd);
  const bool asks =
      NetCtrl::GetInstance()->IsReading() && engine::clock().steadyMilliseconds() - m_nAskedAt < kPatience;
  if (wnd && !shown && asks) return false;
  if (shown) {
    m_oAsking.GiveBackTo(*wnd);
    wnd->update(0);  // the next one may cover it at once
  }
  m_nAsking = 0;
  return true;
}
