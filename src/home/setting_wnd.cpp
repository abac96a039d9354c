#include "home/setting_wnd.h"

#include "base/md5.h"
#include "base/text.h"
#include "dialogs/dialog_ui_layer.h"
#include "engine/director.h"
#include "engine/settings.h"
#include "engine/sound.h"
#include "features/bulletin/bulletin_data.h"
#include "model/login_data.h"
#include "net/net_ctrl.h"
#include "net/packets/events.h"
#include "net/packets/notice.h"
#include "platform/sdk_manager.h"
#include "platform/settings/build_settings.h"
#include "tables/text.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/item_got_view.h"
#include "ui/layout_helpers.h"
#include "ui/message_wnd.h"

using namespace engine;

static constexpr const char *kDebug = "DEBUG_CHECK", *kDebugServer = "DEBUG_SERVER",
                            *kDebugUpdate = "DEBUG_UPDATE";

void SettingWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Setting_Root.json");
  if (m_oRoot) initLayout();
}

void SettingWnd::initLayout() {
  BindCloseButton();
  m_oRoot["Panel_Setting_Message"].Touchable(false);
  FindWidgets({
      {"Button_Enter", &SettingWnd::onCode},
      {"Button_Logout", &SettingWnd::onLogout, Ui::Hidden},
      {"Button_Privacy", &SettingWnd::onPrivacy},
      {"Label_PersonalInfoList", &SettingWnd::onPersonalInfo},
      {"Button_Help", &SettingWnd::onHelp},
      {"Button_Bangding", m_oBind, &SettingWnd::onBind},
      {"Label_accounts", m_oAccount},
      {"TextField_CDkey", m_oCode},
      {"CheckBox_GM", Ui::Hidden},
  });
  m_oRoot["Button_Logout"].Show(KXJniHelper::getOpId() == "1011");
  m_oBind.Show(SDKManager::isGuestLogin());
  m_oRoot["Label_Versions"].Text(LoginData::GetInstance()->getVersion());
  m_oAccount.Text(LoginData::GetInstance()->getUserName());
  if (auto* const field = m_oCode.As<TextField>()) ReplaceTextFieldFunction(field);
  bindSwitches();
  CheckGM();
}

void SettingWnd::UpdateWnd() {
  m_oAccount.Text(SDKManager::isGuestLogin() ? GetStr(2000070) : LoginData::GetInstance()->getUserName());
}

// --- Switches ---

static void bindSwitch(const Ui& widget, const char* key, int otherwise, void (*apply)(bool)) {
  widget.Select(settings().getInt(key, otherwise) != 0);
  auto* const box = widget.As<CheckBox>();
  if (!box) return;
  box->onChange([key, apply](CheckBox*, bool on) {
    apply(on);
    settings().setInt(key, on);
    settings().flush();
  });
}

void SettingWnd::bindSwitches() {
  bindSwitch(m_oRoot["CheckBox_Sound_Switch"], "SoundSwitch", -1, [](bool on) {
    sound().setMusicVolume(on ? 0.7f : 0);
    if (on) sound().resumeMusic();  // it stays paused when the app comes back without music
  });
  bindSwitch(m_oRoot["CheckBox_Sound_Adjust"], "EffectSwitch", -1,
             [](bool on) { sound().setEffectVolume(on ? 1 : 0); });
  bindSwitch(m_oRoot["CheckBox_Sound_Switch_0"], "EFFECT_SWITCHER", 0,
             [](bool) { MessageWnd::CenterMessage(GetStr(4000100)); });
}

// --- Gift codes ---

void SettingWnd::onCode() {
  const auto* const field = m_oCode.As<TextField>();
  const std::string code = field ? field->getString() : "";
  if (code.empty()) return MessageWnd::CenterMessage(GetStr(2000071));
  if (CheckCodeIsGM(code)) return;
  tagGMPKG_GIFT_CARD_REQ request;
  if (code.size() >= decltype(request.m_strCode)::kLimit) return MessageWnd::CenterMessage(GetStr(1000263));
  request.m_strCode = code;
  NetCtrl::GetInstance()->Ask<tagGMPKG_GIFT_CARD_ACK>(
      request, guarded(this, [this](const tagGMPKG_GIFT_CARD_ACK& answer) { onCodeAnswer(answer); }));
}

void SettingWnd::onCodeAnswer(const tagGMPKG_GIFT_CARD_ACK& answer) {
  if (answer.m_nResult != 0) return;
  const int outcome = answer.m_oOk.m_nOutcome;
  if (outcome == 0) return ItemGotView::ShowWithItems(answer.m_oOk.m_oVecRewardItem);
  const uint32_t text = outcome >= 1 && outcome <= 7 ? 2000071 + uint32_t(outcome)
                        : outcome == 11              ? 2000079
                        : outcome == 12              ? 2000080
                        : outcome == 16              ? 2000081
                                                     : 0;
  if (text != 0) MessageWnd::CenterMessage(GetStr(text));
}

// --- The account ---

void SettingWnd::sendLogoutRequest() {
  GlobalLogicData::GetInstance()->setLogicConnected(false);
  GlobalLogicData::GetInstance()->LogOut();
}

// The rest follows from the platform's answer.
void SettingWnd::onLogout() {
  CommonWnd::Get()->ShowCommonLayoutFromJsonFile("Normal_Setting_Logout.json", [] {
    if (!SDKManager::isGuestLogin()) SDKManager::logout();
  });
}

void SettingWnd::onBind() {
  if (SDKManager::getOpId() != "1018" || !SDKManager::isGuestLogin()) return;
  KXJniHelper::touristsLogin(guarded(this, [this] {
    const bool guest = SDKManager::isGuestLogin();
    m_oBind.Show(guest);
    UpdateWnd();
    MessageWnd::CenterMessage(GetStr(guest ? 2000004 : 2000005));
  }));
}

void SettingWnd::onPrivacy() { OpenDialog(kDialogPrivacy); }
void SettingWnd::onPersonalInfo() { SDKManager::OpenUrl(SDKManager::getPersonalInfoListUrl()); }
void SettingWnd::onHelp() {
  BulletinData::GetInstance()->setAskedByPlayer(true);
  BulletinData::GetInstance()->ShowBulletinWnd();
}

// --- Debug commands ---

static void sendCommand(const std::string& text) {
  tagGMPKG_GMCMD_REQ request;
  std::vector<std::string> words;
  SplitString(text.c_str(), ' ', words);
  for (const std::string& word : words) request.m_oVecParams.push_back({word});
  NetCtrl::GetInstance()->Send(request);
}

// True: it is no gift code.
bool SettingWnd::CheckCodeIsGM(const std::string& code) {
  const std::string& unlock = homeSettings().debugUnlock;
  if (settings().getBool(kDebug)) {
    if (code.starts_with('/')) sendCommand(code.substr(1));
  } else if (!unlock.empty() && Md5(code) == unlock) {
    settings().setBool(kDebug, true);
    settings().flush();
    CheckGM();
    return true;
  }
  return code.starts_with('/');
}

void SettingWnd::CheckGM() {
  if (!settings().getBool(kDebug) || m_oServer) return;
  const float width = m_oRoot.Get()->getContentSize().width;
  const auto add = [this](Ui& member, const char* title, float x, std::function<void()> toggle) {
    const auto button = make<Button>();
    button->setTitle(title);
    TextStyle style;
    style.font = "simhei.ttf";
    style.size = 20;
    button->getTitleText()->setStyle(style);
    button->setPosition(x, 0);
    m_oRoot.Get()->add(button);
    member = button.get();
    member.Tap(guarded(this, [this, toggle] {
      toggle();
      ShowGMStatus();
    }));
  };
  const auto flip = [](const char* key) {
    return [key] {
      settings().setBool(key, !settings().getBool(key));
      settings().flush();
    };
  };
  add(m_oServer, "SERVER", 80, flip(kDebugServer));
  add(m_oUpdate, "UPDATE", width / 2, flip(kDebugUpdate));
  add(m_oInfo, "INFO", width - 80, [] {
    const bool on = !director().showsStatistics();
    director().setStatistics(on);
    director().setStatisticsAllowed(on);
  });
  ShowGMStatus();
}

void SettingWnd::ShowGMStatus() {
  const auto show = [](const Ui& button, bool on) {
    button.Face(on ? "common/common_button_cyan.png" : "common/common_button_big_yellow.png");
  };
  show(m_oServer, settings().getBool(kDebugServer));
  show(m_oUpdate, settings().getBool(kDebugUpdate));
  show(m_oInfo, director().showsStatistics());
}

RefPtr<UIBaseWnd> makeSettingWnd() { return make<SettingWnd>(); }
