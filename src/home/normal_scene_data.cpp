#include "home/normal_scene_data.h"

#include <algorithm>

#include "app/common_wnd.h"
#include "app/global_logic_data.h"
#include "app/layout_helpers.h"
#include "app/message_wnd.h"
#include "app/tip_wnd.h"
#include "engine/sound.h"
#include "home/base_widget.h"
#include "home/dialog_ui_layer.h"
#include "home/ui_actions.h"
#include "model/player.h"
#include "net/notification.h"

bool NormalSceneData::Reset() {
  if (auto* global = GlobalLogicData::GetInstNoNew()) {
    for (UIBaseWnd* wnd :
         {static_cast<UIBaseWnd*>(global->getCommonWnd()), static_cast<UIBaseWnd*>(global->getTipWnd()),
          static_cast<UIBaseWnd*>(global->getMessageWnd())}) {
      if (wnd && wnd->isEnabled()) wnd->setEnabled(false);
    }
  }
  m_poDialogLayer = nullptr;
  m_oVecWnd.clear();
  m_oVecSP.clear(), m_oVecGold.clear(), m_oVecDiamond.clear();
  normal_scene_ui::WidgetManager::GetInstance()->Clear();
  return true;
}

void NormalSceneData::ResetAndQuitGame() {
  Reset();
  ClearDialogPath();
}

// --- The dialog stack ---

void NormalSceneData::PushDialog(UIBaseWnd* wnd) {
  engine::sound().playEffect("audio/effect/button_click.mp3");
  UIBaseWnd* const below = GetTopDialog();
  const int z = below ? below->getLocalZ() + 2 : 2;
  wnd->setLocalZ(z);
  ShowModalWnd(wnd, z - 1);
  if (below) below->Leave(false);
  m_oVecWnd.push_back(wnd);
  m_oVecType.push_back(wnd->getDialogType());
  wnd->Enter(true);
  wnd->setEnabled(true);
  optimizeDialog();
}

static bool isGlobalWndOpen() {
  const auto* global = GlobalLogicData::GetInstNoNew();
  if (!global || !global->getCommonWnd() || !global->getTipWnd()) return false;
  return global->getCommonWnd()->isEnabled() || global->getTipWnd()->isEnabled();
}

void NormalSceneData::optimizeDialog() {
  engine::Size cover;
  for (auto wnd = m_oVecWnd.rbegin(); wnd != m_oVecWnd.rend(); ++wnd) {
    const auto [width, height] = (*wnd)->getContentSize();
    const bool wide = width >= cover.width, high = height >= cover.height;
    (*wnd)->setVisible(wide || high);
    if (wide && high) cover = {width, height};
  }
  if (!m_oVecWnd.empty()) return;
  if (isGlobalWndOpen()) return;
  char name[] = "ZhuChengYinDaoChuFa";
  KXNotification::GetInstance()->PostNotification("NC_GUIDE_OPEN_JSON", name);
}

void NormalSceneData::DoModalWnd() {
  if (m_oVecWnd.empty()) return HideModalWnd();
  const size_t count = m_oVecWnd.size();
  ShowModalWnd(nullptr, count == 1 ? 1 : m_oVecWnd[count - 2]->getLocalZ() + 1);
  GetTopDialog()->Enter(false);
}

bool NormalSceneData::PopTopDialog() {
  engine::sound().playEffect("audio/effect/click_close.mp3");
  const engine::RefPtr<UIBaseWnd> wnd = GetTopDialog();
  return wnd && PopTopSpecifyDialog(wnd->getDialogType());
}

bool NormalSceneData::PopTopSpecifyDialog(Dialog_Type type) {
  const engine::RefPtr<UIBaseWnd> wnd = GetTopDialog();
  if (!wnd || wnd->getDialogType() != type) return false;
  wnd->Leave(true);
  const auto leave = wnd->getDisplayKind() == 1 ? RunLeaveLayoutAction : RunRectToPointAction;
  leave(wnd, [this](engine::Node* node) {
    auto* const left = static_cast<UIBaseWnd*>(node);
    if (IsOpen(left)) return;  // again, meanwhile
    left->setEnabled(false);
    if (m_poDialogLayer) m_poDialogLayer->RemoveDialog(left);
    DoModalWnd();
  });
  std::erase(m_oVecWnd, wnd);
  if (!m_oVecType.empty()) m_oVecType.pop_back();
  optimizeDialog();
  return true;
}

void NormalSceneData::closeTop() {
  const engine::RefPtr<UIBaseWnd> wnd = GetTopDialog();
  m_oVecWnd.pop_back();
  if (!m_oVecType.empty()) m_oVecType.pop_back();
  wnd->Leave(true);
  wnd->setEnabled(false);
  if (m_poDialogLayer) m_poDialogLayer->RemoveDialog(wnd);
}

void NormalSceneData::afterClosing() {
  DoModalWnd();
  optimizeDialog();
}

void NormalSceneData::PopTopDialogWithNoAnimation() {
  if (GetTopDialog()) closeTop();
  afterClosing();
}

void NormalSceneData::PopToDialog(UIBaseWnd* wnd) {
  while (GetTopDialog() && GetTopDialog() != wnd) closeTop();
  afterClosing();
}

void NormalSceneData::PopToDialog(Dialog_Type type) {
  while (GetTopDialog() && GetTopDialog()->getDialogType() != type) closeTop();
  afterClosing();
}

void NormalSceneData::PopAllDialog() { PopToDialog(nullptr); }

bool NormalSceneData::IsOpen(const UIBaseWnd* wnd) const {
  return std::ranges::find(m_oVecWnd, wnd) != m_oVecWnd.end();
}

int NormalSceneData::GetHighestZ() const {
  int highest = 0;
  for (const auto& wnd : m_oVecWnd) highest = std::max(highest, wnd->getLocalZ());
  return highest;
}

UIBaseWnd* NormalSceneData::GetDialogByType(Dialog_Type type) const {
  return m_poDialogLayer ? m_poDialogLayer->GetDialog(type) : nullptr;
}

void NormalSceneData::RestoreDialog() {
  const std::vector<Dialog_Type> path = std::exchange(m_oVecType, {});
  m_oVecWnd.clear();
  for (const Dialog_Type type : path) {
    if (m_poDialogLayer) m_poDialogLayer->ShowDialog(type);
  }
}

void NormalSceneData::ShowItemGetwayWnd(uint16_t) { CommonWnd::ShowLayout("Normal_Item_Getway.json"); }

// --- Labels ---

std::string FormatNumberStrByNumber(int64_t number) {
  return number < 1'000'000 ? std::to_string(number) : std::to_string(number / 10'000) + ":;";
}

void NormalSceneData::drop(Labels& labels, engine::Widget* label) {
  const auto found = std::ranges::find(labels, label, &Ui::As<engine::Widget>);
  if (found != labels.end()) labels.erase(found);
}

static void show(const std::vector<Ui>& labels, const std::string& text) {
  for (const Ui& label : labels) label.Text(text);
}

void NormalSceneData::RegisterCombatContext(engine::Widget* label) {
  add(m_oVecCombat, label);
  Ui(label).Text(FormatNumberStrByNumber(CGMPlayer::GetInstance()->GetCombatPoint()));
}

void NormalSceneData::NotifyActionChanged() {
  show(m_oVecSP, std::to_string(CGMPlayer::GetInstance()->m_oStaminaBag.m_nStamina));
}
void NormalSceneData::NotifyGoldChanged(int gold) { show(m_oVecGold, FormatNumberStrByNumber(gold)); }
void NormalSceneData::NotifyDiamondChanged(int diamonds) {
  show(m_oVecDiamond, FormatNumberStrByNumber(diamonds));
}

void NormalSceneData::NotifyItemChanged() {
  if (UIBaseWnd* top = GetTopDialog()) top->UpdateItemWnd();
}
