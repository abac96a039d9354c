#include "net/net_ctrl.h"

#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <iterator>

#include "engine/clock.h"
#include "engine/director.h"
#include "engine/log.h"
#include "net/dispatch.h"
#include "net/notification.h"
#include "net/packets/account.h"
#include "net/port.h"
#include "net/socket_thread.h"
#include "platform/settings/build_settings.h"

using engine::log;

namespace {
constexpr float kPingInterval = 5;
constexpr int kLostPings = 5;
constexpr int kFramesWithoutLink = 901;  // about 15 seconds
constexpr float kSilentRetryGap = 2, kRefusedRetryGap = 15;

bool IsPlaying(int scene) { return scene == kSceneHome || scene == kSceneBattle; }

bool IsJustWait(const NetCtrl::Answer& answer) {
  const auto* const function = answer.target<void (*)(void*)>();
  return function && *function == NetCtrl::JustWait;
}
}  // namespace

NetCtrl::NetCtrl() : m_pSend(new signed char[kBufferSize]), m_pReceive(new signed char[kBufferSize]) {
  m_oProto.Init(net::settings().cipherKey.data());
}

NetCtrl::~NetCtrl() { closeSocket(); }

NetCtrl* NetCtrl::GetInstance() {
  static NetCtrl connection;
  return &connection;
}

// --- Sending ---

// Whether it may change something of the player's.
static bool IsChange(Word requestId) {
  if (requestId == GMPKG_BIG_LOGIN_REQ || requestId == GMPKG_LOGOUT_REQ) return false;
  const auto answers = [requestId](const auto& pair) { return pair.second == requestId; };
  return !OnlyReads(requestId) && std::ranges::any_of(g_mapReqToAck, answers);
}

bool NetCtrl::Send(Word id, const void* record, Answer onAnswer) {
  if (!record || m_nSocket < 0) return false;
  // A server may pass over what comes before it has let the player in, and nobody would ever answer.
  if (!m_bIn && IsChange(id)) return false;
  const auto encode = [&] {
    return m_oProto.Encode(id, const_cast<void*>(record), &m_pSend[m_nQueued], kBufferSize - m_nQueued, true);
  };
  int length = encode();
  if (length < 0 && m_nQueued > 0 && Flush() && m_nSocket >= 0) length = encode();  // there was no room
  if (length < 0) {
    log("%s (%d) does not encode", PacketName(id) ? PacketName(id) : "unknown packet", id);
    return false;
  }
  Queue(id, length, std::move(onAnswer));
  return true;
}

// Its frame lies behind those that are queued.
void NetCtrl::Queue(Word id, int length, Answer onAnswer) {
  const auto* const frame = reinterpret_cast<const char*>(&m_pSend[m_nQueued]);
  if (OnlyReads(id)) m_oVecAsked.push_back({id, std::string(frame, size_t(length)), onAnswer});
  m_nQueued += length;
  m_setAwaited.insert(id);
  if (m_poChanges) m_poChanges->push_back(id);
  if (onAnswer) Await(id, std::move(onAnswer));
}

void NetCtrl::Await(Word id, Answer onAnswer) {
  if (!IsJustWait(onAnswer) || !m_mapAnswer.contains(id)) m_mapAnswer[id] = std::move(onAnswer);
  if (m_bQuiet) return;
  m_setShown.insert(id);
  net::port().showWaiting(net::kRequest);
}

void NetCtrl::AskQuietly(const std::function<void()>& call) {
  const bool outer = std::exchange(m_bQuiet, true);
  call();
  m_bQuiet = outer;
}

// --- Asking again ---

void NetCtrl::AskAgain() {
  for (Question& lost : std::exchange(m_oVecLost, {})) Repeat(lost);
}

static NetCtrl::Answer both(NetCtrl::Answer first, NetCtrl::Answer second) {
  if (!first || IsJustWait(first)) return second ? second : first;
  if (!second || IsJustWait(second)) return first;
  return [first = std::move(first), second = std::move(second)](void* record) {
    first(record);
    second(record);
  };
}

// If somebody has asked the same meanwhile, one answer serves both.
void NetCtrl::Repeat(Question& lost) {
  const auto same = std::ranges::find(m_oVecAsked, lost.frame, &Question::frame);
  if (same != m_oVecAsked.end()) {
    same->onAnswer = both(same->onAnswer, std::move(lost.onAnswer));
    if (same->onAnswer) Await(lost.id, same->onAnswer);
  } else if (m_nSocket >= 0 && m_nQueued + int(lost.frame.size()) <= kBufferSize) {
    std::ranges::copy(lost.frame, &m_pSend[m_nQueued]);
    Queue(lost.id, int(lost.frame.size()), std::move(lost.onAnswer));
  }
}

// --- What is awaited ---

bool NetCtrl::IsAwaited(Word requestId) const {
  const auto planned = m_mapPlanned.find(requestId);
  return m_setAwaited.contains(requestId) || (planned != m_mapPlanned.end() && !planned->second.expired());
}

bool NetCtrl::IsChanging() const { return std::ranges::any_of(m_setAwaited, IsChange); }

std::shared_ptr<void> NetCtrl::Plan(Word requestId) {
  if (m_poChanges) m_poChanges->push_back(requestId);
  std::weak_ptr<void>& planned = m_mapPlanned[requestId];
  std::shared_ptr<void> plan = planned.lock();
  if (!plan) planned = plan = std::make_shared<char>();
  return plan;
}

std::vector<Word> NetCtrl::ChangesAskedBy(const std::function<void()>& call) {
  std::vector<Word> changes;
  std::vector<Word>* const outer = std::exchange(m_poChanges, &changes);
  call();
  m_poChanges = outer;
  std::erase_if(changes, std::not_fn(IsChange));
  return changes;
}

void NetCtrl::SetAnswered(Word requestId) {
  m_setAwaited.erase(requestId);
  m_mapAnswered[requestId] = engine::clock().steadyMilliseconds();
  const auto asked = std::ranges::find(m_oVecAsked, requestId, &Question::id);
  if (asked != m_oVecAsked.end()) m_oVecAsked.erase(asked);
}

int64_t NetCtrl::GetMillisecondsSinceAnswer(Word requestId) const {
  const auto answered = m_mapAnswered.find(requestId);
  return answered == m_mapAnswered.end() ? INT64_MAX
                                         : engine::clock().steadyMilliseconds() - answered->second;
}

bool NetCtrl::hasError() const {
  const int error = errno;  // the log may change it
  log("HasError: %d...", error);
  return error != EAGAIN && error != EINPROGRESS && error != EINTR;
}

void NetCtrl::CountTraffic() const { engine::director().setTraffic(m_nReceived, m_nSent); }

bool NetCtrl::Flush() {
  if (m_nQueued < 1) return true;
  if (m_nSocket < 0) {
    log("flush failed, invaild socket");
    return false;
  }
  const ssize_t taken = ::send(m_nSocket, m_pSend.get(), size_t(m_nQueued), MSG_NOSIGNAL);
  if (taken > 0) {
    m_nSent += unsigned(taken);
    m_nQueued -= int(taken);
    std::memmove(m_pSend.get(), &m_pSend[taken], size_t(m_nQueued));
  } else if (hasError()) {
    HandleNetworkException(NetExceptionType::SendFailed);
    return false;
  }
  CountTraffic();
  return true;
}

NetCtrl::Answer NetCtrl::TakeAnswer(Word requestId) {
  m_setShown.erase(requestId);
  const auto node = m_mapAnswer.extract(requestId);
  return node ? std::move(node.mapped()) : Answer();
}

std::vector<Word> NetCtrl::GetWaitingRequests(size_t most) const {
  std::vector<Word> ids;
  for (auto entry = m_mapAnswer.begin(); entry != m_mapAnswer.end() && ids.size() < most; ++entry)
    ids.push_back(entry->first);
  return ids;
}

// --- The link ---

void NetCtrl::Login(int socket) {
  closeSocket();
  Reset();
  m_nSocket = socket;
  m_bLossAnnounced = false;
  m_bNeedReconnect = m_bIsReconnecting = m_bIsDisconnected = m_bIn = false;

  const net::LoginFacts facts = net::port().loginFacts();
  tagGMPKG_BIG_LOGIN_REQ login;
  login.m_nVersion = NetCtrl::kProtocolVersion;
  login.m_strResVer = facts.resourceVersion;
  login.m_strDeviceID = m_strDeviceID;
  if (facts.guest) {
    login.m_nKind = login.kGuest;
    login.m_oGuest = {m_strAccount, m_strBoundleID, m_strAdID, facts.serverId};
  } else {
    login.m_strAccount = m_strAccount;
    login.m_strPassword = net::settings().loginPassword;
    login.m_nKind = login.kPlatform;
    login.m_oPlatform = {m_strTicket, m_strBoundleID, m_strAdID, facts.serverId};
  }
  net::port().platformLog("NetCtrl::Login()");
  if (Send(login)) return;
  net::port().toast(net::port().text(1000109));
  net::port().stopWaiting();
}

// What was asked over this link before may have been passed over: AskAgain() repeats it, too.
void NetCtrl::SetIn() {
  m_bIn = true;
  m_nLostPingCount = 0;
  std::ranges::move(std::exchange(m_oVecAsked, {}), std::back_inserter(m_oVecLost));
}

// Not before: a server that lets the player in and hangs up must not be tried for ever.
void NetCtrl::SetSteady() {
  m_nLostPingCount = 0;
  m_bHasReconnected = false;
  m_fRetryWait = 0;
}

int NetCtrl::closeSocket() { return m_nSocket < 0 ? 0 : ::close(std::exchange(m_nSocket, -1)); }

void NetCtrl::Reset() {
  std::memset(m_pSend.get(), 0, kBufferSize);  // a login ticket may stand there
  m_nQueued = m_nRead = m_nWrite = 0;
  m_nLostPingCount = m_nFramesWithoutLink = 0;
  m_fPingTimer = 0;
  ++m_nResets;
  m_bChangeLost |= std::ranges::any_of(m_setAwaited, IsChange);
  m_setAwaited.clear();
  m_setShown.clear();
  m_mapAnswered.clear();
  std::ranges::move(std::exchange(m_oVecAsked, {}), std::back_inserter(m_oVecLost));
  std::exchange(m_mapAnswer, {});
}

void NetCtrl::Disconnect() {
  m_nFramesWithoutLink = 0;
  log("Disconnect...");
  if (SocketThread::GetInstance()->Cancel()) m_bIsReconnecting = false;
  if (m_bLossAnnounced && m_nSocket < 0) return;
  closeSocket();
  m_bLossAnnounced = true;
  KXNotification::GetInstance()->PostNotification("NETWORK_DISCONNECT");
  Reset();
}

void NetCtrl::HandleNetworkException(NetExceptionType type) {
  const int scene = net::port().scene();
  if (IsPlaying(scene)) net::port().toast("网络解析出错, 错误码" + std::to_string(int(type)));
  Reset();
  closeSocket();
  m_strRefusal.clear();
  m_bLossAnnounced = false;
  if (scene != kSceneLogin) net::port().stopWaiting();
  if (type == NetExceptionType::Receive && scene != kSceneCreateChar)
    return;  // the frames without a link bring the next attempt
  Disconnect();
  m_bIsReconnecting = false;
  if (type != NetExceptionType::CorruptStream) {
    m_bIsDisconnected = true;
    return;
  }
  m_bNeedReconnect = m_bIsDisconnected = m_bHasReconnected = false;
  if (!net::port().canShowDialog()) return net::port().logOut();
  net::port().showDisconnectDialog(net::port().logOut, net::port().text(1000043), net::port().text(1000108));
}

// --- The frame ---

void NetCtrl::Update(float dt) {
  if (IsPlaying(net::port().scene())) ++m_nFramesWithoutLink;
  m_fRetryWait = std::max(0.f, m_fRetryWait - dt);
  if (std::exchange(m_bNeedReconnect, false)) {
    if (m_bIsReconnecting || net::port().scene() == kSceneLogin) return;  // there the login model connects
    m_bIsDisconnected = false;
    Disconnect();
    return Reconnect();
  }
  if (m_bIsReconnecting) return;
  if (m_bIsDisconnected) {
    UpdateLost();
    if (m_bNeedReconnect) return;
  }
  if (m_nSocket >= 0) {
    UpdatePing(dt);
    if (!Flush()) return;
    m_nFramesWithoutLink = 0;
    if (!Receive()) HandleNetworkException(NetExceptionType::Receive);
  }
  if (m_nFramesWithoutLink >= kFramesWithoutLink) {
    m_nFramesWithoutLink = 0;
    m_bNeedReconnect = true;
  }
}

// The link is gone: comes back by itself where nothing is at stake, else asks the player.
void NetCtrl::UpdateLost() {
  const int scene = net::port().scene();
  if (scene == kSceneLogin) return;
  if (scene != kSceneBattle) {
    if (std::exchange(m_bHasReconnected, true)) return ShowLost();
    m_bIsDisconnected = false;
    m_bNeedReconnect = true;
    return;
  }
  const net::BattleLink battle = net::port().battle();
  const bool tried = battle.revives && std::exchange(m_bHasReconnected, true);  // once, as at home
  if (battle.holdsRequest || battle.resultSent || tried) return ShowLost();
  if (m_fRetryWait > 0) return;
  m_fRetryWait = kSilentRetryGap;
  Disconnect();
  m_bNeedReconnect = true;
  log("Lost Connection, Reconnecting...");
}

void NetCtrl::ShowLost() {
  if (net::port().isDialogShown()) return;
  Disconnect();
  log("ShowDisconnectDialog...");
  net::port().showDisconnectDialog({}, {}, m_strRefusal);
}

// In a battle without a result or a life at stake he is spared that for a while.
void NetCtrl::OfferRetry(const std::string& reason) {
  Disconnect();
  m_strRefusal = reason;
  m_bHasReconnected = m_bIsDisconnected = true;
  m_fRetryWait = kRefusedRetryGap;
}

void NetCtrl::Reconnect() {
  const int scene = net::port().scene();
  m_bIsReconnecting = true;
  const net::BattleLink battle = net::port().battle();
  const bool battleWaits =
      (battle.real && battle.holdsRequest) || (!battle.holdsRequest && battle.resultSent) || battle.revives;
  if (scene == kSceneBattle ? battleWaits : scene != kSceneLoading) net::port().showWaiting(net::kAtOnce);
  SocketThread::GetInstance()->Start();
}

void NetCtrl::UpdatePing(float dt) {
  if (m_fPingTimer > kPingInterval) {
    tagGMPKG_PING ping;
    ping.m_nClientTime = Dword(engine::clock().wallMilliseconds());
    Send(ping);
    m_fPingTimer = 0;
    if (m_nLostPingCount++ >= kLostPings) {
      log("KXDebug: lost connection, try to reconnect silently!");
      m_nLostPingCount = 0;
      if (!m_bIn) return OfferRetry();  // that was such an attempt
      m_bNeedReconnect = true;
    }
  }
  m_fPingTimer += dt;
}

// --- Receiving ---

bool NetCtrl::Receive() {
  if (m_nSocket < 0) return true;
  pollfd waiting{m_nSocket, POLLIN, 0};
  const int ready = ::poll(&waiting, 1, 0);
  if (ready < 0) return errno == EINTR;
  if (ready > 0) OnRecv();
  return true;
}

bool NetCtrl::recvFromSock() {
  if (m_nWrite == kBufferSize && m_nRead > 0) {
    m_nWrite -= m_nRead;
    std::memmove(m_pReceive.get(), &m_pReceive[m_nRead], size_t(m_nWrite));
    m_nRead = 0;
  }
  if (m_nWrite == kBufferSize || m_nSocket < 0) return false;
  const ssize_t count = ::recv(m_nSocket, &m_pReceive[m_nWrite], size_t(kBufferSize - m_nWrite), 0);
  if (count == 0 || (count < 0 && hasError())) {
    HandleNetworkException(NetExceptionType::Lost);
    return false;
  }
  if (count > 0) {
    m_nReceived += unsigned(count);
    m_nWrite += int(count);
  }
  CountTraffic();
  return true;
}

bool NetCtrl::OnRecv() {
  if (!recvFromSock()) return false;
  CutFrames();
  if (m_nRead == m_nWrite) m_nRead = m_nWrite = 0;
  return true;
}

void NetCtrl::CutFrames() {
  while (m_nWrite - m_nRead >= SNetHeader::kSize) {
    signed char* const frame = &m_pReceive[m_nRead];
    const SNetHeader header = SNetHeader::Read(frame);
    if (header.m_nFlag != SNetHeader::kPlain && header.m_nFlag != SNetHeader::kEnciphered) {
      log("invalid packet header flag");
      return HandleNetworkException(NetExceptionType::CorruptStream);
    }
    const Int64 length = header.GetFrameLength();
    if (length > m_nWrite - m_nRead) return;
    if (!m_oProto.FindDecodeFunc(header.m_nId)) {
      log("invalid msg: %d", header.m_nId);
    } else {
      const unsigned resets = m_nResets;
      const int result = m_oProto.Decode(header.m_nId, frame, int(length));
      if (resets != m_nResets) return;  // a handler has disconnected
      if (result < 0) {
        log("failed to decode...");
        return HandleNetworkException(NetExceptionType::CorruptStream);
      }
    }
    m_nRead += int(length);
  }
}
