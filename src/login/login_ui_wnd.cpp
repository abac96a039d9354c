/*
 * Runs the login screen as three panels: account, loading, server choice. GoTo only notes the
 * panel and raises the model's dirty flag; the next update lowers the flag and lets ShowPanel
 * draw, and the panel's own Show method may call GoTo again to move on. A user name leads from
 * account to loading, and a list of servers leads from loading to the choice. A failed list goes
 * through RetryLater, which first repeats the request quietly and later falls back on the last
 * list or asks the player. The news pop-up lives beside this and can open over any panel.
 */
#include "login/login_ui_wnd.h"

#include "base/text.h"
#include "effects/primitives/spiner.h"
#include "engine/director.h"
#include "engine/layout.h"
#include "engine/settings.h"
#include "login/login_server_wnd.h"
#include "model/login_data.h"
#include "model/login_news.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "platform/screen_data.h"
#include "platform/sdk_manager.h"
#include "ui/common_wnd.h"
#include "ui/layout_helpers.h"
#include "ui/message_wnd.h"
#include "ui/shader_effects.h"

using namespace engine;

static constexpr int kPopUpZ = 20, kNewsZ = 999;

LoginUIWnd::LoginUIWnd() {
  KXNotification::GetInstance()->BindNotification(this, "NC_SERVER_NEWS", &LoginUIWnd::OnServerNewsCallback);
  SDKManager::ReportSDKEvent(kSDKEnterLoginView);
}

// Defined here because the header only forward-declares the classes that its RefPtr members hold.
LoginUIWnd::~LoginUIWnd() = default;

// --- Building ---

template <class Wnd>
static RefPtr<Wnd> makePopUp(Node* parent) {
  // Each pop-up is built once, ahead of time, and stays hidden; the buttons later just make it
  // visible.
  const auto wnd = make<Wnd>();
  wnd->init();
  wnd->InitWnd(nullptr);
  wnd->setPosition(0, 0);
  wnd->setVisible(false);
  parent->add(wnd, kPopUpZ);
  return wnd;
}

bool LoginUIWnd::init() {
  if (!UIBaseWnd::init()) return false;
  LoadJsonFile("Login.json");
  FindParts();
  DressUp();
  BindPages();
  BindTestPanel();
  NetCtrl* const connection = NetCtrl::GetInstance();
  connection->m_strDeviceID = SDKManager::getDeviceId();
  connection->m_strBoundleID = SDKManager::getBundleId();
  connection->m_strAdID.clear();
  m_poServerWnd = makePopUp<LoginServerWnd>(this);
  m_poAgeWnd = makePopUp<LoginAgeWnd>(this);
  LoginData* const login = LoginData::GetInstance();
  // Makes the first update draw the starting panel, even if the model has nothing new to tell.
  login->setLoginUIWndDirty(true);
  // ShowNews answers an empty text with a message, which belongs to a press of the button and not
  // to the opening of the screen. Hence the test before calling it.
  if (login->getServerNews().empty())
    m_oNewsButton.Hide();
  else
    ShowNews();
  setUpdating(true);
  return true;
}

// Both panels have a child called Button_Chuji, so the search has to be narrowed with Ui::In: one
// starts the login, the other enters the game.
void LoginUIWnd::FindParts() {
  FindWidgets({
      {"Panel_Login_Account", m_oAccount},
      {"Button_Chuji", m_oLogin, Ui::In{m_oAccount}, &LoginUIWnd::OnLoginClick},
      {"Button_Visitor", m_oGuest, Ui::In{m_oAccount}, &LoginUIWnd::OnGuestLoginClick},
      {"Panel_Login_Server", m_oServer},
      {"Label_Name", m_oServerName, Ui::In{m_oServer}},
      {"Button_Register_Return", Ui::In{m_oServer}, &LoginUIWnd::OnSelectServerClick},
      {"Button_Chuji", Ui::In{m_oServer}, &LoginUIWnd::OnGoClick},
      {"Button_Age", &LoginUIWnd::OnAgeBtnClick},
      {"Button_gonggao", m_oNewsButton, &LoginUIWnd::ShowNews},
      {"CheckBox_Privacy", m_oPrivacy},
  });
  m_oPrivacy.Select(settings().getBool("PRIVACY_PERMISSION"));
  if (auto* const box = m_oPrivacy.As<CheckBox>())
    box->onChange([](CheckBox*, bool accepted) {
      // Only a tick is stored. IsAccepted looks at the box itself, so the setting serves to preset
      // the box when the screen is built.
      if (accepted) settings().setBool("PRIVACY_PERMISSION", true);
    });

  const Size screen = director().getDesignSize();
  const auto version = make<Text>("", 22, "simhei.ttf");
  version->setAnchor(0, 0);
  // The window's origin is taken to be the middle of the screen. A design size of 1280 by 720 puts
  // the text at (-640, 335), the top left corner.
  version->setPosition(-screen.width / 2, screen.height / 2 - 25);
  version->setColor({127, 127, 127});
  add(version, 5);
  m_oVersion = version.get();

  const auto status = make<Text>("", 24, "simhei.ttf");
  const Ui place = m_oRoot["Image_Register_Bg"];
  // If the background image is missing, the status text hangs on the window itself and keeps its
  // default position.
  if (place) status->setPosition(place.Get()->getCenter());
  (place ? place.Get() : this)->add(status, 5);
  m_oStatus = status.get();
}

void LoginUIWnd::DressUp() {
  RunPartBoomEffect(m_oRoot["Image_Login_Bg"], 0.5f);
  RunLiuGuangEffect(m_oRoot["Image_Logo"], 45, 1.2f, 2, true, false);
  if (Node* const root = m_oRoot.Get())
    RunLiuGuangEffect(root->findByTag(281542), 30, 0.7f, 1.1f, true, false);
  if (const Ui panel = m_oRoot["Panel_Plane"]) {
    const auto plane = Spiner::createWithFile("uieffect/login/eff_feijidenglutexiao.json",
                                              "uieffect/login/eff_feijidenglutexiao.atlas", 1);
    plane->setPosition(panel.Get()->getCenter() - Vec2{10, 0});
    panel.Get()->add(plane, 1);
    if (plane->isLoaded()) plane->play("animation", 0);
  }
  const std::string channel = SDKManager::getOpId();
  const bool partner = channel == "1009" || channel == "1016" || channel == "1008";
  m_oRoot["Image_Login_fangchenmi"].Image(channel == "1010" ? "loginscene/text_fangchenmi_huawei.png"
                                          : partner         ? "loginscene/text_fangchenmi_dalvo.png"
                                                            : "loginscene/text_fangchenmi.png");
  m_oRoot["Button_hongmeng"].Hide();
}

void LoginUIWnd::BindPages() {
  static constexpr std::pair<const char*, std::string (*)()> pages[] = {
      {"Panel_Agreement", SDKManager::getAgreementUrl},
      {"Panel_Privacy", SDKManager::getPrivacyUrl},
      {"Panel_ThreeSDK", SDKManager::getThreeSDKUrl},
      {"Panel_BeiAnChaXun", SDKManager::getBeiAnUrl},
  };
  // The address is asked for at the tap, not while binding, so it is the one that holds at that
  // moment.
  for (const auto& [panel, url] : pages) m_oRoot[panel].Tap([url = url] { SDKManager::OpenUrl(url()); });
}

// --- For testers: four corners in their order open it ---

void LoginUIWnd::BindTestPanel() {
  Ui corners[4];
  FindWidgets({{"Panel_%d", corners, &LoginUIWnd::OnTestPanel}});
  for (const Ui& corner : corners) corner.Show();
  const Ui panel = m_oRoot["Panel_5"], field = panel["TextField_1"];
  panel.Hide();
  field.Text("&t=1");
  ReplaceTextFieldFunction(field.As<TextField>());
  // Confirming stores the typed text as the extra part of the request and fetches the server list
  // again with it.
  panel["Button_Tips_Confirm"].Tap([field] {
    const auto* const text = field.As<TextField>();
    LoginData::GetInstance()->setRequestExtra(text ? text->getString() : "");
    LoginData::GetInstance()->RequestServerList();
  });
  panel["Button_Tips_Cancel"].Tap([] {
    settings().setBool("DEBUG_UPDATE", true);
    settings().flush();
  });
}

void LoginUIWnd::OnTestPanel(int panel) {
  // The step is the number of corners done. Touching 0, 1, 2, 3 makes it 1, 2, 3, 4. Repeating an
  // earlier corner does no harm: at step 3 corner 1 gives max(3, 2) = 3. Jumping ahead, such as
  // corner 3 at step 1, resets it to 0, and corner 0 starts again at 1.
  m_nTestStep = panel == 0 ? 1 : panel <= m_nTestStep ? std::max(m_nTestStep, panel + 1) : 0;
  if (panel == 3 && m_nTestStep == 4) m_oRoot["Panel_5"].Show();
}

// --- The panels ---

void LoginUIWnd::GoTo(PanelType panel) {
  m_ePanel = panel;
  // Nothing is drawn here. Callers may therefore still change the model after GoTo, as
  // OnLoginClick does with the user name.
  LoginData::GetInstance()->setLoginUIWndDirty(true);
}

void LoginUIWnd::PlaceButtons() {
  if (!m_oAccount || !m_oLogin) return;
  const Size size = m_oAccount.Get()->getContentSize();
  const bool guest = SDKManager::isGuestLogin();
  m_oGuest.Show(guest);
  if (m_oGuest) m_oGuest.Get()->setPosition(size.width / 4, size.height / 2);
  // In a panel 800 wide the two buttons stand at 200 and 600; without guest login the remaining
  // one stands at 400.
  m_oLogin.Get()->setPosition(size.width * (guest ? 0.75f : 0.5f), size.height / 2);
}

void LoginUIWnd::update(float) {
  ScreenData::GetInstance()->onChangeScreenSize();
  LoginData* const login = LoginData::GetInstance();
  PlaceButtons();  // the platform may know its channel only now
  if (!login->getLoginUIWndDirty()) return;
  // Lowered before ShowPanel, since a GoTo in there raises it again for the next frame. Lowering
  // it afterwards would leave the screen stuck on the old panel.
  login->setLoginUIWndDirty(false);
  m_oVersion.Text(login->getDisplayVersion());
  if (login->getJumpToBigLogin()) m_ePanel = E_LOGIN;
  // The jump works once. If a user name is still set, ShowAccount moves on to loading all the
  // same.
  login->setJumpToBigLogin(false);
  ShowPanel();
}

void LoginUIWnd::ShowPanel() {
  // Indexed by PanelType, so the names must keep the order of that enum.
  static constexpr const char* names[] = {"E_LOGIN", "E_LOADING_SERVER", "E_SELECT_SERVER"};
  KXJniHelper::androidLog(std::string("PanelType == ") + names[m_ePanel]);
  m_oAccount.Show(m_ePanel == E_LOGIN);
  m_oServer.Show(m_ePanel == E_SELECT_SERVER);
  m_oStatus.Show(m_ePanel == E_LOADING_SERVER);
  if (m_ePanel == E_LOGIN)
    ShowAccount();
  else if (m_ePanel == E_LOADING_SERVER)
    ShowLoading();
  else
    ShowServer();
}

void LoginUIWnd::ShowAccount() {
  // Without a name the panel just stays until a button is pressed or the model raises the flag
  // again.
  if (!LoginData::GetInstance()->getUserName().empty()) GoTo(E_LOADING_SERVER);
}

void LoginUIWnd::ShowLoading() {
  LoginData& login = *LoginData::GetInstance();
  // A platform that knew its player all along has told nobody yet.
  if (login.getErrorCode() == LoginData::E_WAIT && !login.getIsRequesting()) login.RequestServerList();
  // Read after the request above, which may have changed the code.
  const LoginData::ErrorCode state = login.getErrorCode();
  const bool listed = !login.GetServerList().empty();
  // Success with an empty list isn't enough: it falls through to the status text and a retry.
  if (state == LoginData::E_SUCCESS && listed) return GoTo(E_SELECT_SERVER);
  // Indexed by the error code, so a new code needs its own entry here.
  static constexpr uint32_t texts[] = {1000087, 1000085, 1000086, 1000084, 1000084};
  m_oStatus.Text(GetStr(texts[state]));
  // While an answer is still awaited no retry is planned, or it would start a second request
  // beside the first.
  if (state != LoginData::E_WAIT) RetryLater();
}

void LoginUIWnd::ShowServer() {
  LoginData* const login = LoginData::GetInstance();
  m_oServerName.Text(login->GetSelectServerName());
  // Drops a change flagged while the name was read. The news request comes after it, so a flag
  // raised by that one is kept.
  login->setLoginUIWndDirty(false);
  if (login->getServerNews().empty()) login->RequestServerNews();
}

// --- Without a list of servers ---

void LoginUIWnd::RetryLater() {
  after(
      0.48f, [this] { Retry(); }, "DOWNLOAD_SERVER_LIST");
}

void LoginUIWnd::RequestAgain() {
  LoginData* const login = LoginData::GetInstance();
  // Stage 0 becomes 1 and later stages become 2. Retry repeats without asking only at stage 0, so
  // there is one silent repeat before the player is involved.
  login->m_nRequestStage = login->m_nRequestStage == 0 ? 1 : 2;
  login->RequestServerList();
  login->setLoginUIWndDirty(true);
}

// Takes the next step after a failure. At stage 0 it requests again at once. From stage 1 on it
// tries the last known list, and only when that can't be used does it show the message, whose
// button leads back to RequestAgain.
void LoginUIWnd::Retry() {
  LoginData* const login = LoginData::GetInstance();
  if (login->m_nRequestStage == 0) return RequestAgain();
  login->m_nRequestStage = 2;
  if (login->UseLastServerList()) return;
  CommonWnd::ShowMessage({.text = GetStr(1000082),
                          .type = CommonMessage::Yes,
                          .onConfirm = guarded(this, [this] { RequestAgain(); }),
                          .confirmCaption = GetStr(1000083)});
}

// --- What the player touches ---

bool LoginUIWnd::IsAccepted() {
  // A layout without the box counts as accepted, as there would be no way to tick it.
  if (!m_oPrivacy || m_oPrivacy.IsSelected()) return true;
  MessageWnd::CenterMessage(GetStr(1001517));
  return false;
}

void LoginUIWnd::OnLoginClick() {
  if (!IsAccepted()) return;
  const std::string user = SDKManager::getUserId();
  // With no user id the account panel stays and the platform's own login opens. With one, the name
  // is set below and loading begins.
  GoTo(user.empty() ? E_LOGIN : E_LOADING_SERVER);
  if (user.empty()) return SDKManager::login();
  LoginData::GetInstance()->setUserName(user);
}

void LoginUIWnd::OnGuestLoginClick() {
  LoginData* const login = LoginData::GetInstance();
  login->setUserName(SDKManager::getGuestAccount());
  // A ticket left from an earlier account must not go along with the guest.
  NetCtrl::GetInstance()->m_strTicket.clear();
  login->RequestServerList();
  GoTo(E_LOADING_SERVER);
}

void LoginUIWnd::OnSwitchUserClick() {
  // The name has to be emptied before the account panel is drawn, or ShowAccount would lead
  // straight back to loading.
  LoginData::GetInstance()->setUserName({});
  SDKManager::switchLogin();
  GoTo(E_LOGIN);
}

void LoginUIWnd::OnSelectServerClick() { m_poServerWnd->setVisible(true); }
void LoginUIWnd::OnAgeBtnClick() { m_poAgeWnd->setVisible(true); }

void LoginUIWnd::OnGoClick() {
  if (!IsAccepted()) return;
  // Guests and account holders have separate ids. If the one in question is empty, the player is
  // sent back to log in instead of connecting.
  if ((SDKManager::isGuestLogin() ? SDKManager::getGuestUserId() : SDKManager::getUserId()).empty()) {
    GoTo(E_LOGIN);
    return SDKManager::login();
  }
  LoginData* const login = LoginData::GetInstance();
  SDKManager::setServerId(login->getSelectServerID().c_str());
  login->m_bNewLogin = true;
  // The player object of an earlier session and its combat value are dropped before the new
  // connection starts.
  CGMPlayer::SafeDestroy();
  ClearCombatPointValue();
  login->ConnectToServer();
}

// --- Announcements ---

void LoginUIWnd::OnServerNewsCallback(const Notice& notice) {
  if (notice.value != 1) return;
  ShowNews();
  m_oNewsButton.Show(!LoginData::GetInstance()->getServerNews().empty());
}

void LoginUIWnd::ShowNews() {
  const std::string& text = LoginData::GetInstance()->getServerNews();
  if (text.empty()) return MessageWnd::CenterMessage(GetStr(4000262));
  // One pop-up at a time: while m_oNews is set, news stays empty and the method ends below. A text
  // that ReadNews can't use ends the same way.
  const auto news = m_oNews ? std::nullopt : ReadNews(text);
  const auto popUp = news ? loadLayout("Normal_Announcement_Tips_2.json") : nullptr;
  if (!popUp) return;
  m_oNews = popUp.get();
  popUp->setAnchor(0.5f, 0.5f);
  popUp->setPosition(0, 0);
  add(popUp, kNewsZ);
  m_oNews["Label_Announcement_Text"].Text(news->GetText());
  const Ui page = m_oNews["Button_Tips_Tiaozhuan"], close = m_oNews["Button_Tips_Close"];
  if (m_strNewsUrl.empty()) m_strNewsUrl = news->url;
  if (m_strNewsCaption.empty()) m_strNewsCaption = news->caption;
  page.Show(!m_strNewsUrl.empty()).Tap([url = m_strNewsUrl] { SDKManager::OpenUrl(url); });
  if (!m_strNewsCaption.empty()) page.Text(m_strNewsCaption);
  close.Tap(guarded(this, [this] {
    if (m_oNews) m_oNews.Get()->remove();
    // Clearing the handle is what lets ShowNews open the next pop-up.
    m_oNews = {};
  }));
}
