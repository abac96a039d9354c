#include "home/normal_scene.h"

#include "base/text.h"
#include "battle/core_manager.h"
#include "dialogs/dialog_ui_layer.h"
#include "dialogs/normal_scene_data.h"
#include "engine/events.h"
#include "engine/settings.h"
#include "engine/sound.h"
#include "features/leader_equip/equip_data.h"
#include "home/first_entry.h"
#include "home/main_ui_layer.h"
#include "home/side_layers.h"
#include "model/loading_data.h"
#include "model/login_data.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "net/packets/player.h"
#include "net/port.h"
#include "platform/sdk_manager.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/guide_data.h"
#include "ui/guide_layer.h"
#include "ui/item_got_view.h"
#include "ui/message_wnd.h"
#include "ui/net_message_wnd.h"
#include "ui/reward_item_wnd.h"
#include "ui/scene_manager.h"
#include "ui/tip_wnd.h"

using namespace engine;

// --- The layers ---

void NormalSceneTopLayer::InitLayer() {
  const GlobalLogicData& global = *GlobalLogicData::GetInstance();
  m_poCommonWnd = global.getCommonWnd();
  m_poMessageWnd = global.getMessageWnd();
  m_poNetMessageWnd = global.getNetMessageWnd();
  m_poTipWnd = global.getTipWnd();
}

NormalScene::~NormalScene() {
  KXNotification::GetInstance()->RemoveAllNotifications(this);
  GuideData::GetInstance()->ReleaseGuideLayer();
}

void NormalScene::InitScene() {
  SceneBase::InitScene();
  events().setDelayedTouches(true);
  GlobalLogicData* const global = GlobalLogicData::GetInstance();  // its first use empties the data below
  auto* const data = NormalSceneData::GetInstance();
  const auto game = make<NormalSceneGameLayer>();
  const auto city = make<NormalSceneMainUILayer>();
  const auto dialogs = make<NormalSceneDialogUILayer>();
  const auto top = make<NormalSceneTopLayer>();
  const auto container = make<Layout>();
  data->setGameLayer(game);
  data->setMainUILayer(city);
  data->setDialogLayer(dialogs);
  data->setTopLayer(top);
  data->setTopContainer(container);
  addLayer(m_poGameLayer, RefPtr<GameBaseLayer>(game), kGameZ);
  addLayer(m_poUILayer, RefPtr<UIBaseLayer>(city), kUIZ);
  addLayer(m_poDialogLayer, RefPtr<UIBaseLayer>(dialogs), kDialogZ);
  addLayer(m_poTopLayer, RefPtr<UIBaseLayer>(top), kTopZ);
  add(GuideData::GetInstance()->GetGuideLayer(), 5);
  add(container, 10);
  global->MoveTo(m_poTopLayer, container);
  RewardItemWnd* const reward = global->getRewardItemWnd();
  reward->remove();
  reward->InitWnd(nullptr);
  KXJniHelper::getInstance()->_pfKeyDownCallback = OnBackKey;
  KXNotification::GetInstance()->BindNotification(this, "NETWORK_RECONNECT",
                                                  [this](const Notice&) { sendRequests(); });
}

// Unlike a finger, the back key doesn't wait for the answer to what the window has asked: what lies below
// would go on showing what was before it.
static void refreshOnceAnswered() {
  static constexpr const char* kAnswered = "answered";
  NormalSceneData& home = *NormalSceneData::GetInstance();
  NormalSceneDialogUILayer* const layer = home.getDialogLayer();
  const auto refresh = [&home, layer, below = home.GetTopDialog()](float) {
    if (NetCtrl::GetInstance()->IsChanging()) return;
    layer->cancel(kAnswered);
    if (home.GetTopDialog() != below) return;
    if (below) return below->EnterAgain();
    if (auto* const city = home.getMainUILayer()) city->updateInform();
  };
  layer->every(0, refresh, kAnswered);
}

void OnBackKey() {
  if (SceneManager::GetInstance()->GetSceneType() != kSceneHome) return;
  const GlobalLogicData& global = *GlobalLogicData::GetInstance();
  // The gains lie above all: first they go, and not a prize's dialog below them, unseen.
  UIBaseWnd* const shown[] = {global.getItemGotView(), global.getCommonWnd(), global.getTipWnd(),
                              global.getMessageWnd()};
  for (UIBaseWnd* wnd : shown) {
    if (wnd->isEnabled()) return wnd->setEnabled(false);
  }
  if (!NormalSceneData::GetInstance()->PopTopDialog()) return KXJniHelper::showQuitConfirmDialog();
  if (NetCtrl::GetInstance()->IsChanging()) refreshOnceAnswered();
}

// --- Coming ---

void NormalScene::onEnter() {
  SceneBase::onEnter();
  SDKManager::ReportSDKEvent(kSDKOpenMainPage);
  sound().playMusic("audio/music/main_city.mp3");
  showLayoutErrors();
  GlobalLogicData::GetInstance()->getNetMessageWnd()->StopEff();
  const bool isFirst = LoginData::GetInstance()->m_bNewLogin;
  m_pfRequests = isFirst ? SendFirstEntryRequests : SendEntryRequests;
  sendRequests();
  if (!isFirst) NormalSceneData::GetInstance()->RestoreDialog();
  EquipData& equip = *EquipData::GetInstance();
  if (equip.getHasNewEquipOpend()) equip.ShowNewOpenEquipWnd();
  equip.setHasNewEquipOpend(false);
  LoginData::GetInstance()->m_bNewLogin = false;
  SDKManager::OpenFloatWindow();
  tagGMPKG_CLIENT_EVENT_RPT report;
  report.m_nKind = 2;
  NetCtrl::GetInstance()->Send(report);
  GuideData::GetInstance()->StartGuide();
  GuideData::GetInstance()->PrepareGuide();
  NormalSceneData::GetInstance()->optimizeDialog();
  if (NetCtrl::GetInstance()->IsEntering()) net::port().showWaiting(net::kAtOnce);
}

// Without a line they wait for it.
void NormalScene::sendRequests() {
  if (m_pfRequests && NetCtrl::GetInstance()->IsIn()) std::exchange(m_pfRequests, nullptr)();
}

void NormalScene::showLayoutErrors() {
  std::string all;
  for (const std::string& error : LoadingData::GetInstance()->GetErrorList()) all += error + ";";
  if (!all.empty()) MessageWnd::CenterMessage(all);
  LoadingData::GetInstance()->ClearErrorList();
}

// --- Every frame ---

void NormalScene::update(float dt) {
  SceneBase::update(dt);
  NormalSceneData::GetInstance()->UpdatePath();
  CoreManager::GetInstance()->update(dt);
  static const bool debug = settings().getBool("DEBUG_CHECK");
  if (debug) showServerClock(dt);
}

void NormalScene::showServerClock(float dt) {
  m_fClock += dt;
  if (m_fClock <= 1) return;
  m_fClock = 0;
  director().setStatisticsNote(
      GetTimeString(CGMPlayer::GetInstance()->GetCurServerTime(), "%d_%02d_%02d %02d:%02d:%02d"));
}

// --- Going ---

void NormalScene::PreRelease() {
  SceneBase::PreRelease();
  const GlobalLogicData& global = *GlobalLogicData::GetInstance();
  for (Node* wnd : std::initializer_list<Node*>{global.getCommonWnd(), global.getMessageWnd(),
                                                global.getTipWnd(), global.getNetMessageWnd(),
                                                global.getRewardItemWnd(), global.getItemGotView()})
    wnd->remove();
  CoreManager::GetInstance()->QuitBattle();
}

void NormalScene::ReleaseScene() {
  SceneBase::ReleaseScene();
  NormalSceneData::GetInstance()->Reset();
}
