#include "dialogs/normal_scene_data.h"

#include <algorithm>

#include "battle/battle_data.h"
#include "dialogs/base_widget.h"
#include "dialogs/dialog_ui_layer.h"
#include "dialogs/dialogs.h"
#include "engine/sound.h"
#include "engine/value.h"
#include "home/main_ui_layer.h"
#include "model/campaign_data.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/layout_helpers.h"
#include "ui/message_wnd.h"
#include "ui/tip_wnd.h"
#include "ui/ui_actions.h"

NormalSceneData::NormalSceneData() {
  KXNotification::GetInstance()->BindNotification(this, "NC_HTTP_MINE_BINDPHONE",
                                                  &NormalSceneData::OnRequestRank);
}

bool NormalSceneData::Reset() {
  if (auto* global = GlobalLogicData::GetInstNoNew()) {
    for (UIBaseWnd* wnd :
         {static_cast<UIBaseWnd*>(global->getCommonWnd()), static_cast<UIBaseWnd*>(global->getTipWnd()),
          static_cast<UIBaseWnd*>(global->getMessageWnd())}) {
      if (wnd && wnd->isEnabled()) wnd->setEnabled(false);
    }
  }
  m_oPath.Remember(m_oVecWnd);
  m_poMainUILayer = nullptr;
  m_poDialogLayer = nullptr;
  m_poTopLayer = nullptr;
  m_poGameLayer = nullptr;
  m_poTopContainer = nullptr;
  m_oVecWnd.clear();
  for (Labels* labels :
       {&m_oVecSP, &m_oVecGold, &m_oVecDiamond, &m_oVecLevel, &m_oVecVipLevel, &m_oVecExpBar})
    labels->clear();
  normal_scene_ui::WidgetManager::GetInstance()->Clear();
  m_nPlaneUpWndType = 0;
  m_nPlaneUpWndFromLevel = m_nPlaneUpWndToLevel = m_nPlaneUpWndMember = 0;
  m_nSelectPet = m_nPetQuality = m_nSelectTechBaseID = 0;
  m_nRankType = 1;
  return true;
}

void NormalSceneData::ResetAndQuitGame() {
  Reset();
  ClearDialogPath();
  CampaignData::GetInstance()->Reset();
}

// --- The dialog stack ---

// A question or a tip keeps the mask when a window opens or closes below it.
static void KeepMaskAbove() {
  GlobalLogicData& global = *GlobalLogicData::GetInstance();
  if (global.IsQuestionOrTipShown()) global.getMask().OpenAboveDialogs();
}

void NormalSceneData::PushDialog(UIBaseWnd* wnd) {
  engine::sound().playEffect("audio/effect/button_click.mp3");
  UIBaseWnd* const below = GetTopDialog();
  const int z = below ? below->getLocalZ() + 2 : 2;
  wnd->setLocalZ(z);
  ShowModalWnd(wnd, z - 1);
  if (below) below->Leave(false);
  m_oVecWnd.push_back(wnd);
  m_oPath.Push(wnd->getDialogType());
  wnd->Enter(true);
  wnd->setEnabled(true);
  KeepMaskAbove();
  optimizeDialog();
}

void NormalSceneData::optimizeDialog() {
  engine::Size cover;
  for (auto wnd = m_oVecWnd.rbegin(); wnd != m_oVecWnd.rend(); ++wnd) {
    const auto [width, height] = (*wnd)->getContentSize();
    const bool wide = width >= cover.width, high = height >= cover.height;
    (*wnd)->setVisible(wide || high);
    if (wide && high) cover = {width, height};
  }
  if (m_poMainUILayer)
    m_poMainUILayer->setVisible(std::ranges::none_of(
        m_oVecWnd, [](const auto& wnd) { return wnd->getDisplayKind() == Dialog::Page; }));
  if (!m_oVecWnd.empty()) return;
  if (m_poMainUILayer) m_poMainUILayer->ShowCenterPlane();
  const auto* const global = GlobalLogicData::GetInstNoNew();
  if (global && global->IsQuestionOrTipShown()) return;
  char name[] = "ZhuChengYinDaoChuFa";
  KXNotification::GetInstance()->PostNotification("NC_GUIDE_OPEN_JSON", name);
}

void NormalSceneData::DoModalWnd() {
  if (m_oVecWnd.empty()) {
    HideModalWnd();
    KeepMaskAbove();
    if (m_poMainUILayer) m_poMainUILayer->updateInform();
    return;
  }
  const size_t count = m_oVecWnd.size();
  ShowModalWnd(nullptr, count == 1 ? 1 : m_oVecWnd[count - 2]->getLocalZ() + 1);
  KeepMaskAbove();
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
  const auto leave = wnd->getDisplayKind() == Dialog::Page ? RunLeaveLayoutAction : RunRectToPointAction;
  leave(wnd, [this](engine::Node* node) {
    auto* const left = static_cast<UIBaseWnd*>(node);
    if (IsOpen(left)) return;  // again, meanwhile
    left->setEnabled(false);
    if (m_poDialogLayer) m_poDialogLayer->RemoveDialog(left);
    DoModalWnd();
  });
  std::erase(m_oVecWnd, wnd);
  m_oPath.Drop(m_oVecWnd.size());
  optimizeDialog();
  return true;
}

void NormalSceneData::CloseDialog(Dialog_Type type) {
  if (PopTopSpecifyDialog(type)) return;
  const auto found = std::ranges::find(m_oVecWnd, type, [](const auto& wnd) { return wnd->getDialogType(); });
  if (found == m_oVecWnd.end()) return;
  closeAt(size_t(found - m_oVecWnd.begin()));
  optimizeDialog();
}

void NormalSceneData::closeAt(size_t place) {
  const engine::RefPtr<UIBaseWnd> wnd = m_oVecWnd[place];
  m_oVecWnd.erase(m_oVecWnd.begin() + ptrdiff_t(place));
  m_oPath.Drop(place);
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

void NormalSceneData::PopToDialogNext(UIBaseWnd* wnd) {
  while (GetTopDialog() && GetTopDialog() != wnd) closeTop();
  if (GetTopDialog()) closeTop();
  afterClosing();
}

void NormalSceneData::PopToDialogNext(Dialog_Type type) {
  while (GetTopDialog() && GetTopDialog()->getDialogType() != type) closeTop();
  if (GetTopDialog()) closeTop();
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

void NormalSceneData::PreloadDialog(Dialog_Type type) {
  if (m_poDialogLayer) m_poDialogLayer->ShowDialog(type, true);
}

void NormalSceneData::NotifyItemChanged() {
  if (UIBaseWnd* top = GetTopDialog()) top->UpdateItemWnd();
}

void NormalSceneData::EnterAgain() {
  // What lies above the windows isn't drawn anew: its prices and counts may be old.
  if (NetCtrl::GetInstance()->TakeChangeLost()) CommonWnd::Get()->CloseHosted();
  for (const engine::RefPtr<UIBaseWnd>& wnd : std::vector(m_oVecWnd)) {
    if (IsOpen(wnd)) wnd->AskAgain();
  }
  if (const engine::RefPtr<UIBaseWnd> top = GetTopDialog()) top->EnterAgain();
}

// --- The dialog path ---

void NormalSceneData::RestoreDialog() {
  m_oVecWnd.clear();
  m_oPath.Reopen();
  UpdatePath();
}

void NormalSceneData::UpdatePath() {
  if (m_oPath.Update()) applyLevelUp();
}

void NormalSceneData::applyLevelUp() {
  BattleData* const battle = BattleData::GetInstance();
  if (!battle->getGMDTLvUpDt().m_bPending) return;
  tagGMDT_LEVELUP levelUp = battle->getGMDTLvUpDt().m_oLevelUp;
  battle->setGMDTLvUpDt({});
  // Its totals are old by now, and after a reconnection the player has the new level already.
  CGMPlayer& player = *CGMPlayer::GetInstance();
  levelUp.m_nNewLevel = std::max(levelUp.m_nNewLevel, player.m_nLevel);
  levelUp.m_nStamina = player.m_oStaminaBag.m_nStamina;
  levelUp.m_nDiamond = player.m_nDiamond;
  levelUp.m_nGold = player.m_nGold;
  player.m_nLevel = levelUp.m_nOldLevel;
  player.UpdateLevelUpInfo(levelUp);
  NotifyExpChanged(player.m_nExp);
}

// --- What the switch service allows ---

void NormalSceneData::OnRequestRank(const Notice& notice) {
  m_bSwitchAnswered = true;
  if (notice.data) ParseJson(static_cast<const char*>(notice.data), "bind_phone");
}

void NormalSceneData::ParseJson(const std::string& text, const std::string& key) {
  const engine::Value answer = engine::parseJson(text, "switches");
  if (answer["ret"].integer(-1) != -1) m_bBindPhone = answer[key].integer(-1) == 1;
}
