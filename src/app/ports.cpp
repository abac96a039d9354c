// What the lower floors ask for.
#include "battle/core/ports.h"
#include "app/app.h"
#include "base/scene_base.h"
#include "base/screen.h"
#include "base/text.h"
#include "battle/battle_data.h"
#include "dialogs/base_widget.h"
#include "dialogs/dialog_ui_layer.h"
#include "dialogs/normal_scene_data.h"
#include "effects/port.h"
#include "engine/files.h"
#include "engine/layout.h"
#include "features/lineup/plane_up_wnd.h"
#include "home/first_entry.h"
#include "home/main_ui_layer.h"
#include "model/loading_data.h"
#include "model/login_data.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "net/port.h"
#include "platform/jni_helper.h"
#include "platform/sdk_manager.h"
#include "tables/base_tables.h"
#include "tables/envelope.h"
#include "tables/port.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/guide_data.h"
#include "ui/message_wnd.h"
#include "ui/net_message_wnd.h"
#include "ui/scene_manager.h"
#include "ui/tip_wnd.h"
#include "ui/ui_actions.h"

static NetMessageWnd& waitingWnd() { return *GlobalLogicData::GetInstance()->getNetMessageWnd(); }

static void closeDelayMessage() {
  CommonWnd* const wnd = CommonWnd::Get();
  if (!wnd || !wnd->getShowNetDelayMsg()) return;
  wnd->setEnabled(false);
  wnd->setShowNetDelayMsg(false);
}

static void startStage(uint16_t campaign) {
  if (!SceneManager::GetInstance()->GotoBattle()) return;
  BattleData::GetInstance()->setStoryBattleFlag(true);
  BattleData::GetInstance()->setCampaignID(campaign);
}

static void prepareLogin() {
  if (CommonWnd* const dialog = CommonWnd::Get()) dialog->setEnabled(false);
  SceneManager::GetInstance()->RestartScheduleUpdate();
}

static void showMixLevelUp(uint8_t from, uint8_t to) {
  const TipWnd* const tip = TipWnd::Get();
  if (tip && tip->isEnabled()) return;
  NormalSceneData& home = *NormalSceneData::GetInstance();
  auto* const layer = home.getDialogLayer();
  // First the plane that has raised it, whose answer may still be to come.
  if (layer && (home.IsOpen(layer->GetDialog(kDialogPlaneUp)) || NetCtrl::GetInstance()->IsChanging()))
    return layer->after(0.5f, [=] { showMixLevelUp(from, to); });
  home.setPlaneUpWndType(normal_scene_ui::PlaneUpWnd::kMixLevel);
  home.setPlaneUpWndFromLevel(from);
  home.setPlaneUpWndToLevel(to);
  OpenDialog(kDialogPlaneUp);
}

static void bindScreen() {
  static const auto home = [] { return NormalSceneData::GetInstance(); };
  screen::Port& port = screen::port();
  port.scene = [] { return SceneManager::GetInstance()->GetSceneType(); };
  port.gotoScene = [](int type) { SceneManager::GetInstance()->GotoScene(type); };
  port.startStage = startStage;
  port.prepareLogin = prepareLogin;
  port.toast = MessageWnd::CenterMessage;

  port.open = [](Dialog_Type type) { OpenDialog(type); };
  port.openRecharge = OpenRechargeDialog;
  port.closeTop = [] { home()->PopTopDialog(); };
  port.refresh = [](Dialog_Type type) {
    if (UIBaseWnd* const wnd = home()->GetDialogByType(type)) wnd->UpdateWnd();
  };
  port.refreshPage = [](Dialog_Type type) {
    auto* const page = normal_scene_ui::WidgetManager::GetInstance()->GetTopBaseWidget(type);
    if (page) page->UpdateWidget();
  };
  port.bindBars = BindPageBars;
  port.showWaysTo = [](uint16_t item) { home()->ShowItemGetwayWnd(item); };

  port.showGold = [](int gold) { home()->NotifyGoldChanged(gold); };
  port.showDiamonds = [](int diamonds) { home()->NotifyDiamondChanged(diamonds); };
  port.showStamina = [] { home()->NotifyActionChanged(); };
  port.showLevel = [](uint16_t level) {
    if (auto* const screen = home()->getMainUILayer()) screen->updateInform();
    home()->NotifyLevelChanged(level);
  };
  port.showVipLevel = [](uint8_t level) { home()->NotifyVipLevelChanged(level); };
  port.showItems = [] { home()->NotifyItemChanged(); };
  port.levelUp = [](const tagGMDT_LEVELUP& levelUp) { home()->ShowLevelUp(levelUp); };
  port.askForOpened = RequestOpenedFeatures;
  port.mixLevelUp = showMixLevelUp;
}

static void bindNet() {
  net::Port& port = net::port();
  port.scene = screen::port().scene;
  port.loginFacts = [] {
    LoginData& login = *LoginData::GetInstance();
    return net::LoginFacts{SDKManager::isGuestLogin(), login.getVersion(), login.getSelectServerID()};
  };
  port.text = [](int id) { return GetStr(static_cast<uint32_t>(id)); };
  port.platformLog = [](const std::string& line) { KXJniHelper::androidLog(line); };
  port.toast = screen::port().toast;
  port.showWaiting = [](net::_DelayWndType type) { waitingWnd().ShowEff(type); };
  port.stopWaiting = [] { waitingWnd().StopEff(); };
  port.canShowDialog = [] { return waitingWnd().getParent() != nullptr; };
  port.isDialogShown = [] { return waitingWnd().IsDialogShown(); };
  port.showDisconnectDialog = [](std::function<void()> confirm, const std::string& caption,
                                 const std::string& text) {
    waitingWnd().ShowDisconnectDialog(std::move(confirm), caption, text);
  };
  port.connectRefused = [] { LoginData::GetInstance()->NotifyServerError(0, 0); };
  port.logOut = [] {
    GlobalLogicData::GetInstance()->setLogicConnected(false);
    GlobalLogicData::GetInstance()->LogOut();
  };
  port.closeDelayMessage = closeDelayMessage;
  port.refreshHome = [] {
    if (auto* home = NormalSceneData::GetInstance()->getMainUILayer()) home->updateTopData();
  };
  port.tellTutorial = [](unsigned short packet) { GuideData::GetInstance()->HandleNetCallback(packet); };
  port.setServerTime = [](int64_t seconds) { CGMPlayer::GetInstance()->SetServerTime(seconds); };
}

static engine::Node* touchLayer() {
  const SceneManager& manager = *SceneManager::GetInstance();
  const bool silent = manager.GetSceneType() == kSceneBattle || manager.GetSceneType() == kSceneLoading;
  return manager.GetScene() && !silent ? manager.GetScene()->getTopLayer() : nullptr;
}

static void runMotion(engine::Node* node, int motion) {
  static constexpr void (*motions[])(engine::Node*, NodeCall) = {
      RunUpToCenterAction,   RunCenterToUpAction,    RunLeftToCenterAction, RunCenterToRightAction,
      RunCenterToLeftAction, RunRightToCenterAction, RunPointToRectAction,  RunRectToPointAction,
      RunLineToRectAction,   RunRectToLineAction,    RunDisapperAction};
  if (motion >= 1 && size_t(motion) <= std::size(motions)) motions[motion - 1](node, {});
}

static void bindEffects() {
  Eff::Port& port = Eff::port();
  port.touchLayer = touchLayer;
  port.runMotion = runMotion;
  port.yuanLiLevel = [] {
    const tagGMDT_YUANLI_BAG& yuanLi = CGMPlayer::GetInstance()->m_oLeader.m_oYuanLiBag;
    return static_cast<uint8_t>(yuanLi.m_nEffectFlag == 1 ? yuanLi.m_nLevel : 0);
  };
  port.shader = [](const char* path, bool force) {
    return LoadingData::GetInstance()->GetFshFromCache(path, force);
  };
}

void BindPorts() {
  engine::Files::setHook(
      [](std::string bytes) { return CryTool::getInstance().deCryData(std::move(bytes)); });
  tables::port().readFile = [](const std::string& path) {
    return engine::workerFiles().read(path).value_or(std::string());
  };
  engine::setLayoutTextHook([](const std::string& text) { return getStrByStringId(text.c_str()); });
  engine::setLayoutBuiltHook([](const std::string& path) {
    std::string file = path;
    KXNotification::GetInstance()->PostNotification("NC_GUIDE_OPEN_JSON", file.data());
  });
  bindScreen();
  bindNet();
  bindEffects();
  BindBattleServices();
}
