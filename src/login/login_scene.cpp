/*
 * Sets up the login scene and switches its current window between update and login. InitScene
 * applies the sound settings, takes in the shared windows and then either starts the update or
 * first asks for the terms. PlayUpdate and PlayLogin both swap windows through ChangeCurrentWnd,
 * so at most one of them is current.
 */
#include "login/login_scene.h"

#include "engine/events.h"
#include "engine/settings.h"
#include "engine/sound.h"
#include "login/login_permission_wnd.h"
#include "login/login_ui_wnd.h"
#include "login/update_wnd.h"
#include "model/login_data.h"
#include "platform/sdk_manager.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/layout_helpers.h"
#include "ui/message_wnd.h"
#include "ui/net_message_wnd.h"

using namespace engine;

// A setting never stored reads as -1 and counts as on; only a stored 0 is off.
static bool isOn(const char* setting) { return settings().getInt(setting, -1) != 0; }

LoginScene::LoginScene() {
  // Writes the default down: unset or any other value but 0 becomes 1.
  if (isOn("EFFECT_SWITCHER")) settings().setInt("EFFECT_SWITCHER", 1);
}

LoginScene::~LoginScene() = default;

void LoginScene::InitScene() {
  SceneBase::InitScene();
  ShowSidePanel();
  sound().setMusicVolume(isOn("SoundSwitch") ? 1 : 0);
  sound().setEffectVolume(isOn("EffectSwitch") ? 1 : 0);
  if (isOn("SoundSwitch")) sound().playMusic("audio/music/logon.mp3");
  addLayer(m_poUILayer, make<UIBaseLayer>(), kUIZ);
  addLayer(m_poTopLayer, make<UIBaseLayer>(), kTopZ);
  LoginData::GetInstance()->SetSceneManager(this);

  auto* const global = GlobalLogicData::GetInstance();
  global->MoveTo(m_poUILayer);
  if (MessageWnd* const messages = global->getMessageWnd()) messages->PurgeWnd();
  Node* const mask = global->GetDrawNodeWidgetAboveWnd();
  m_poUILayer->add(mask);
  mask->setPosition(m_poUILayer->getCenter());
  HideModalWnd();
  events().setDelayedTouches(true);

  // With the permission stored, the update starts at once. Otherwise it waits until the terms are
  // confirmed.
  if (settings().getBool("PRIVACY_PERMISSION")) return PlayUpdate();
  m_poPermission = make<LoginPermissionWnd>();
  m_poPermission->init();
  m_poPermission->InitWnd(nullptr);
  m_poUILayer->add(m_poPermission, 3);
}

void LoginScene::ChangeCurrentWnd(RefPtr<UIBaseWnd> wnd) {
  // The new window is in place before the old one is taken down. The local reference keeps the old
  // one alive until remove has returned; the first time it is null and nothing happens.
  if (const auto last = std::exchange(m_poCurrent, std::move(wnd))) {
    last->cancelAll();
    last->setVisible(false);
    last->remove();
  }
}

void LoginScene::PlayUpdate() {
  KXJniHelper::androidLog("LoginScene::PlayUpdate()");
  const auto wnd = make<UpdateWnd>();
  // Checked before the change, so a window that fails to start leaves the current one standing.
  if (!wnd->init()) return;
  ChangeCurrentWnd(wnd);
  m_poUILayer->add(wnd);
}

void LoginScene::PlayLogin() {
  // Confirming the terms has only hidden this window.
  if (m_poPermission) m_poPermission->remove();
  const auto wnd = make<LoginUIWnd>();
  if (!wnd->init()) return;
  ChangeCurrentWnd(wnd);
  m_poUILayer->add(wnd);
  NetMessageWnd* const waiting = GlobalLogicData::GetInstance()->getNetMessageWnd();
  // Covers the time until the SDK is ready; if it already is, no waiting effect is shown.
  if (waiting && !LoginData::GetInstance()->getSdkInited()) waiting->ShowEff(NetMessageWnd::kAtOnce);
  KXJniHelper::androidLog("LoginScene::PlayLogin");
  KXJniHelper::spInit();
}

// The next scene takes them over.
void LoginScene::PreRelease() {
  auto* const global = GlobalLogicData::GetInstance();
  for (Node* wnd : std::initializer_list<Node*>{global->getCommonWnd(), global->getMessageWnd(),
                                                global->getNetMessageWnd()})
    if (wnd) wnd->remove();
}
