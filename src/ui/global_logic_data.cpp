#include "ui/global_logic_data.h"

#include "battle/core_manager.h"
#include "dialogs/normal_scene_data.h"
#include "engine/log.h"
#include "features/bulletin/global_banner.h"
#include "model/login_data.h"
#include "net/net_ctrl.h"
#include "net/packets/account.h"
#include "platform/jni_helper.h"
#include "ui/common_wnd.h"
#include "ui/item_got_view.h"
#include "ui/message_wnd.h"
#include "ui/net_message_wnd.h"
#include "ui/reward_item_wnd.h"
#include "ui/scene_manager.h"
#include "ui/tip_wnd.h"

GlobalLogicData::GlobalLogicData() = default;
GlobalLogicData::~GlobalLogicData() {
  for (engine::Node* wnd : std::initializer_list<engine::Node*>{
           m_poMessageWnd, m_poCommonWnd, m_poNetMessageWnd, m_poTipWnd, m_poItemGotView, m_poRewardItemWnd,
           m_poGlobalBanner, m_oMask.GetWidget()}) {
    if (wnd) wnd->remove();
  }
}

bool GlobalLogicData::Init() {
  NormalSceneData::GetInstance()->Reset();
  StartUp();
  return true;
}

bool GlobalLogicData::Reset() { return NormalSceneData::GetInstance()->Reset(); }

template <class Wnd>
static void makeHidden(engine::RefPtr<Wnd>& member) {
  const auto wnd = engine::make<Wnd>();
  if (!wnd->init()) return;
  member = wnd;
  wnd->setEnabled(false);
}

void GlobalLogicData::StartUp() {
  makeHidden(m_poMessageWnd);
  makeHidden(m_poCommonWnd);
  makeHidden(m_poNetMessageWnd);
  makeHidden(m_poTipWnd);
  makeHidden(m_poItemGotView);
  makeHidden(m_poRewardItemWnd);
  makeHidden(m_poGlobalBanner);
}

void GlobalLogicData::MoveTo(engine::Node* layer, engine::Node* waitingLayer) {
  const auto place = [](engine::Widget* widget, engine::Node* parent, int z) {
    if (!widget) return;
    parent->add(widget, z);
    if (auto* wnd = dynamic_cast<UIBaseWnd*>(widget)) wnd->InitWnd(nullptr);
    widget->setEnabled(false);
  };
  place(m_poCommonWnd, layer, 100);
  place(m_poGlobalBanner, layer, 100);
  place(m_poTipWnd, layer, 101);
  place(m_poMessageWnd, layer, 102);
  place(m_poItemGotView, layer, 103);
  place(m_poNetMessageWnd, waitingLayer ? waitingLayer : layer, 110);
}

// Both may be: a payment tells of the new VIP level, and offers an exchange.
bool GlobalLogicData::IsQuestionOrTipShown() const {
  return (m_poCommonWnd && m_poCommonWnd->isEnabled()) || (m_poTipWnd && m_poTipWnd->isEnabled());
}

void GlobalLogicData::PurgeWnds() {
  if (m_poMessageWnd) m_poMessageWnd->PurgeWnd();
  if (m_poCommonWnd) m_poCommonWnd->PurgeWnd();
  if (m_poNetMessageWnd) m_poNetMessageWnd->PurgeWnd();
  if (m_poTipWnd) m_poTipWnd->PurgeWnd();
  if (m_poItemGotView) m_poItemGotView->purgeWnd();
  if (m_poRewardItemWnd) m_poRewardItemWnd->PurgeWnd();
  if (m_poGlobalBanner) m_poGlobalBanner->PurgeWnd();
}

void GlobalLogicData::setLogicConnected(bool connected) {
  m_bLogicConnected = connected;
  LoginData::GetInstance()->setServerNews({});
}

void GlobalLogicData::LogOut() {
  KXJniHelper::androidLog("GlobalLogicData::LogOut.............");
  engine::log("GlobalLogicData::LogOut");
  NetCtrl* const net = NetCtrl::GetInstance();
  if (net->Send(tagGMPKG_LOGOUT_REQ())) net->Flush();
  net->Disconnect();  // also voids an attempt that would log in again
  CoreManager::GetInstance()->QuitBattle();
  if (m_poNetMessageWnd) m_poNetMessageWnd->StopEff();
  Reset();
  NormalSceneData::GetInstance()->ResetAndQuitGame();
  SceneManager::GetInstance()->GotoScene(kSceneLogin);
}

// --- Shortages ---

static void showShortage(void (CommonWnd::*prompt)(std::function<void()>, std::function<void()>),
                         std::function<void()> onConfirm, std::function<void()> onCancel) {
  if (CommonWnd* const wnd = CommonWnd::Get()) (wnd->*prompt)(std::move(onConfirm), std::move(onCancel));
}

void SHOW_GOLD_MESSAGE(std::function<void()> onConfirm, std::function<void()> onCancel) {
  showShortage(&CommonWnd::ShowGoldMessage, std::move(onConfirm), std::move(onCancel));
}
void SHOW_DIAMOND_MESSAGE(std::function<void()> onConfirm, std::function<void()> onCancel) {
  showShortage(&CommonWnd::ShowDiamondMessage, std::move(onConfirm), std::move(onCancel));
}
void SHOW_VIP_MESSAGE(std::function<void()> onConfirm, std::function<void()> onCancel) {
  showShortage(&CommonWnd::ShowVipMessage, std::move(onConfirm), std::move(onCancel));
}
void SHOW_ZIZUAN_MESSAGE(std::function<void()> onConfirm, std::function<void()> onCancel) {
  showShortage(&CommonWnd::ShowZiZuanMessage, std::move(onConfirm), std::move(onCancel));
}
