#include "net/socket_thread.h"

#include <fcntl.h>
#include <netdb.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <csignal>
#include <cstring>
#include <memory>
#include <optional>
#include <thread>

#include "engine/director.h"
#include "engine/log.h"
#include "net/net_ctrl.h"
#include "net/port.h"
#include "platform/settings/build_settings.h"

namespace {

constexpr int kConnectMilliseconds = 10000;

struct Address {
  sockaddr_storage storage{};
  socklen_t length = 0;
};

std::optional<Address> Resolve(const std::string& host, int port, int family, int flags = 0) {
  addrinfo wanted{};
  wanted.ai_family = family;
  wanted.ai_socktype = SOCK_STREAM;
  wanted.ai_flags = flags;
  addrinfo* found = nullptr;
  if (host.empty() || ::getaddrinfo(host.c_str(), std::to_string(port).c_str(), &wanted, &found) != 0)
    return {};
  const std::unique_ptr<addrinfo, decltype(&::freeaddrinfo)> owner(found, ::freeaddrinfo);
  Address address;
  std::memcpy(&address.storage, found->ai_addr, found->ai_addrlen);
  address.length = found->ai_addrlen;
  return address;
}

bool IsWritable(int socket) {
  pollfd waiting{socket, POLLOUT, 0};
  int ready;
  do { ready = ::poll(&waiting, 1, kConnectMilliseconds); } while (ready < 0 && errno == EINTR);
  int error = 0;
  socklen_t size = sizeof error;
  return ready > 0 && ::getsockopt(socket, SOL_SOCKET, SO_ERROR, &error, &size) == 0 && error == 0;
}

bool ConnectTo(int socket, const Address& address) {
  const int on = 1;
  if (address.storage.ss_family == AF_INET) ::setsockopt(socket, SOL_SOCKET, SO_KEEPALIVE, &on, sizeof on);
  ::fcntl(socket, F_SETFL, ::fcntl(socket, F_GETFL) | O_NONBLOCK);
  if (::connect(socket, reinterpret_cast<const sockaddr*>(&address.storage), address.length) == 0)
    return true;
  return errno == EINPROGRESS && IsWritable(socket);
}

// A Java machine has a handler of its own for them, and objects to losing it.
void SurviveBrokenPipes() {
  struct sigaction action {};
  ::sigaction(SIGPIPE, nullptr, &action);
  if (action.sa_handler == SIG_DFL) std::signal(SIGPIPE, SIG_IGN);
}

}  // namespace

SocketThread* SocketThread::GetInstance() {
  static SocketThread thread;
  return &thread;
}

void SocketThread::Start() {
  const NetCtrl& connection = *NetCtrl::GetInstance();
  Target target{connection.m_strHost, connection.m_strHostV6, net::settings().probeHost, connection.m_nPort,
                connection.m_bIPv6};
  SurviveBrokenPipes();
  m_bRunning = true;
  m_bMayUseIPv6 = target.tryIPv6 && !target.addressV6.empty() && !target.probeHost.empty();
  std::thread([this, attempt = ++m_nAttempt, target = std::move(target)] {
    const Outcome outcome = Connect(target);
    engine::director().onMainThread([this, attempt, outcome] { Finish(attempt, outcome); });
  }).detach();
}

bool SocketThread::Cancel() {
  ++m_nAttempt;
  return std::exchange(m_bRunning, false);
}

bool SocketThread::TimeOut() {
  if (!Cancel()) return false;
  Finish(m_nAttempt, {Result::Failed, -1, m_bMayUseIPv6});
  return true;
}

SocketThread::Outcome SocketThread::Connect(const Target& target) {
  const bool overIPv6 =
      target.tryIPv6 && !target.addressV6.empty() && Resolve(target.probeHost, target.port, AF_INET6);
  const int socket = ::socket(overIPv6 ? AF_INET6 : AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  if (socket < 0) return {Result::NoSocket, -1, overIPv6};
  const auto address = overIPv6 ? Resolve(target.addressV6, target.port, AF_INET6, AI_NUMERICHOST)
                                : Resolve(target.host, target.port, AF_INET);
  if (address && ConnectTo(socket, *address)) return {Result::Connected, socket, overIPv6};
  ::close(socket);
  return {address || overIPv6 ? Result::Failed : Result::NoAddress, -1, overIPv6};
}

void SocketThread::Finish(int attempt, Outcome outcome) {
  if (attempt != m_nAttempt) {
    if (outcome.socket >= 0) ::close(outcome.socket);
    return;
  }
  m_bRunning = false;
  NetCtrl* const connection = NetCtrl::GetInstance();
  if (!outcome.overIPv6) connection->m_bIPv6 = false;
  if (outcome.result == Result::Connected) {
    engine::log("KXDebug: Connect To Server Successfully");
    return connection->Login(outcome.socket);
  }
  const net::Port& port = net::port();
  if (port.scene() != kSceneLogin) return connection->HandleNetworkException(NetExceptionType::Lost);
  if (outcome.result != Result::Failed) {
    port.stopWaiting();
    return port.toast(port.text(outcome.result == Result::NoAddress ? 1000092 : 1000110));
  }
  if (!connection->m_bIPv6) return port.connectRefused();
  connection->m_bIPv6 = false;
  port.showWaiting(net::kConnecting);  // this attempt has its own ten seconds
  Start();
}
