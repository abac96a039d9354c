#include "ui/net_message_wnd.h"

#include "base/text.h"
#include "effects/primitives/spiner.h"
#include "engine/director.h"
#include "engine/events.h"
#include "engine/layout.h"
#include "net/net_ctrl.h"
#include "net/packets/player.h"
#include "net/socket_thread.h"
#include "ui/global_logic_data.h"

using namespace engine;

namespace {
constexpr const char *kLate = "late", *kLongWait = "long wait", *kConnect = "connect";
constexpr float kPatience = 10, kUnnoticed = 0.048f;
constexpr int kGaveUpWaiting = 4;  // for the server's statistics
}  // namespace

NetMessageWnd::NetMessageWnd() = default;
NetMessageWnd::~NetMessageWnd() = default;

bool NetMessageWnd::init() {
  if (!UIBaseWnd::init()) return false;
  setName("I am DelayWnd");
  InitWnd(nullptr);
  return true;
}

RefPtr<Layout> NetMessageWnd::makeLayer(uint8_t opacity) {
  const auto layer = make<Layout>();
  layer->setAnchor(0.5f, 0.5f);
  layer->setContentSize(director().getDesignSize());
  layer->setBackground({0, 0, 0, opacity});
  layer->setTouchEnabled(true);
  layer->setVisible(false);
  add(layer);
  return layer;
}

void NetMessageWnd::InitWnd(void*) {
  if (!beginInit()) return;
  m_oRoot = makeLayer(0).get();
  m_poDim = makeLayer(205);
}

void NetMessageWnd::setEnabled(bool enabled) {
  Widget::setEnabled(enabled);
  setVisible(enabled);
}

void NetMessageWnd::PurgeWnd() {
  if (const auto loading = std::exchange(m_poLoading, nullptr)) loading->remove();
  if (Node* const dialog = m_oDialog.Get()) dialog->remove();
  m_oDialog = {};
}

// --- Waiting ---

void NetMessageWnd::startTimer(const char* key, float seconds, void (NetMessageWnd::*then)()) {
  after(
      seconds, [this, then] { (this->*then)(); }, key);
}

void NetMessageWnd::stopTimers() {
  for (const char* key : {kLate, kLongWait, kConnect}) cancel(key);
}

// Takes all touches from now on, also of those fingers that are down already.
void NetMessageWnd::ShowEff(net::_DelayWndType type) {
  setEnabled(true);
  m_bShowing = true;
  stopTimers();
  m_poDim->setVisible(false);
  m_oRoot.Show();
  events().endWithoutTaps();
  if (type == kRequest) return startTimer(kLate, kUnnoticed, &NetMessageWnd::showLate);
  if (type == kConnecting) startTimer(kConnect, kPatience, &NetMessageWnd::onNoConnection);
  if (type == kWaitOn || type == kWaitOn2) startTimer(kLongWait, kPatience, &NetMessageWnd::onLongWait);
  showAnimation();
}

void NetMessageWnd::showLate() {
  showAnimation();
  startTimer(kLongWait, kPatience, &NetMessageWnd::onLongWait);
}

void NetMessageWnd::showAnimation() {
  if (!m_poLoading) {
    const std::string name = "uieffect/loading/eff_feijizairutexiao1";
    m_poLoading = Spiner::createWithFile(name + ".json", name + ".atlas", 1);
    m_poLoading->setPosition(m_oRoot.Get()->getCenter());
    m_poLoading->setScale(0.7f);
    m_oRoot.Get()->add(m_poLoading, 1);
  }
  m_poLoading->setVisible(true);
  m_poLoading->play("animation");
}

void NetMessageWnd::StopEff() {
  m_bShowing = false;
  stopTimers();
  m_poDim->setVisible(false);
  m_oRoot.Hide();
  if (m_poLoading) m_poLoading->setVisible(false);
  setEnabled(false);
}

void NetMessageWnd::onLongWait() {
  StopEff();
  ShowWaitingDialog();
}

void NetMessageWnd::onNoConnection() {
  StopEff();
  if (!SocketThread::GetInstance()->TimeOut()) NetCtrl::GetInstance()->Disconnect();
}

// --- Dialogs ---

bool NetMessageWnd::IsDialogShown() const { return isEnabled() && m_poDim->isVisible(); }

void NetMessageWnd::loadDialog() {
  if (m_oDialog) return;
  const auto dialog = loadLayout<Layout>("Common_Window.json");
  if (!dialog) return;
  dialog->setAnchor(0.5f, 0.5f);
  dialog->setPosition(m_poDim->getCenter());
  m_poDim->add(dialog);
  m_oDialog = dialog.get();
  m_oDialog.Find(this, {
                           {"Button_Tips_Confirm", m_oConfirm, &NetMessageWnd::onTouchConfirmClick},
                           {"Button_Tips_Cancel", &NetMessageWnd::onTouchCancelClick},
                           {"Button_Tips_Close", Ui::Hidden},
                           {"CheckBox_Extra_Option", Ui::Hidden},
                           {"Label_Wangluo", m_oText},
                       });
  if (auto* text = m_oText.As<engine::Text>()) text->setWrapWidth(400);
  m_oConfirm.Text(GetStr(1000063));
  m_oDialog["Button_Tips_Cancel"].Text(GetStr(1000064));
}

bool NetMessageWnd::openDialog(DialogKind kind, const std::string& text) {
  if (IsDialogShown() && m_eDialog == kind) return false;
  loadDialog();
  m_eDialog = kind;
  StopEff();
  if (!m_oDialog) return false;  // or the player would be shut in
  setEnabled(true);
  m_poDim->setVisible(true);
  m_oText.Text(text);
  return true;
}

void NetMessageWnd::ShowWaitingDialog() { openDialog(Waiting, GetStr(1000530)); }

void NetMessageWnd::ShowDisconnectDialog(std::function<void()> onConfirm, const std::string& caption,
                                         const std::string& text) {
  if (!openDialog(Disconnected, text.empty() ? GetStr(1000070) : text)) return;
  m_pfConfirm = std::move(onConfirm);
  m_oConfirm.Text(caption.empty() ? GetStr(1000063) : caption);
}

void NetMessageWnd::onTouchConfirmClick() {
  NetCtrl* const net = NetCtrl::GetInstance();
  if (m_eDialog == Disconnected) {
    if (const auto call = m_pfConfirm) return call();
    return net->setNeedReconnect(true);
  }
  const std::vector<Word> waiting = net->GetWaitingRequests(3);
  if (waiting.empty()) return net->IsEntering() ? ShowEff(kAtOnce) : StopEff();
  ShowEff(kWaitOn);
  tagGMPKG_CLIENT_EVENT_RPT report;
  report.m_nKind = kGaveUpWaiting;
  std::copy(waiting.begin(), waiting.end(), report.m_nRequest);
  net->Send(report);
}

void NetMessageWnd::onTouchCancelClick() {
  GlobalLogicData::GetInstance()->setLogicConnected(false);
  GlobalLogicData::GetInstance()->LogOut();
}
