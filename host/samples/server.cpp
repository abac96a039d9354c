#include "host/samples/server.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <utility>

#include "engine/clock.h"
#include "engine/director.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/packets/account.h"
#include "net/packets/player.h"
#include "net/port.h"
#include "platform/login_data.h"

#define SAMPLES_OF(add) void add(SampleServer& server);
#include "host/samples/samples.def"
#undef SAMPLES_OF

SampleServer::SampleServer() {
  proto_.Init(net::settings().cipherKey);
  On([](const tagGMPKG_PING& ping, tagGMPKG_PING& echo) { echo.m_nClientTime = ping.m_nClientTime; });
#define SAMPLES_OF(add) add(*this);
#include "host/samples/samples.def"
#undef SAMPLES_OF
  engine::director().onMainThread(engine::guarded(this, [this] { pump(); }));
}

SampleServer::~SampleServer() {
  for (const int open : {socket_, listener_}) {
    if (open >= 0) ::close(open);
  }
}

void SampleServer::Enter() {
  int ends[2];
  if (::socketpair(AF_UNIX, SOCK_STREAM | SOCK_NONBLOCK, 0, ends)) return;
  socket_ = ends[1];
  On([](const tagGMPKG_BIG_LOGIN_REQ&) {});
  NetCtrl::GetInstance()->Login(ends[0]);
  LoginData::GetInstance()->m_bNewLogin = false;  // which would ask for another player
  CGMPlayer::GetInstance()->SetServerTime(now());
  CGMPlayer::GetInstance()->UpdatePlayerDataByGMDT_PLAYER(account);
}

int SampleServer::Listen() {
  listener_ = ::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0);
  sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  auto* const any = reinterpret_cast<sockaddr*>(&address);
  socklen_t size = sizeof address;
  if (::bind(listener_, any, size) || ::listen(listener_, 4) || ::getsockname(listener_, any, &size))
    return 0;
  return ntohs(address.sin_port);
}

void SampleServer::SendAccount() {
  auto notice = Blank<tagGMPKG_ENTERGAME_NTF>();
  notice.m_oPlayer = account;
  Send(notice);
}

// --- The player's things ---

Int SampleServer::gold() { return CGMPlayer::GetInstance()->m_nGold; }
Int SampleServer::diamonds() { return CGMPlayer::GetInstance()->m_nDiamond; }
Dword SampleServer::now() { return Dword(engine::clock().wallSeconds()); }

void SampleServer::Give(Word item, Word count) {
  auto& items = account.m_oItemBag.m_oVecItems;
  items.push_back({.m_nSlot = Word(items.size()), .m_nItem = item, .m_nCount = count});
}

void SampleServer::Change(tagGMDT_ITEM_CHANGE& change, Word item, int by) {
  CGMPlayer& player = *CGMPlayer::GetInstance();
  tagGMDT_ITEM stack{.m_nItem = item};
  if (const tagGMDT_ITEM* const held = player.GetItemByID(item)) {
    stack = *held;
  } else {
    const auto taken = [&](const tagGMDT_ITEM& other) { return other.m_nSlot == stack.m_nSlot; };
    while (player.GetItemBySlot(stack.m_nSlot) || std::ranges::any_of(change.m_oVecItems, taken))
      ++stack.m_nSlot;
  }
  stack.m_nCount = Word(std::clamp(stack.m_nCount + by, 0, 0xFFFF));
  change.m_oVecItems.push_back(stack);
}

// --- The line ---

void SampleServer::send(Word id, void* record) {
  static std::vector<signed char> frame(1 << 20);
  const int length = proto_.Encode(id, record, frame.data(), int(frame.size()), false);
  if (length > 0) unsent_.append(frame.begin(), frame.begin() + length);
}

void SampleServer::pump() {
  engine::director().onMainThread(engine::guarded(this, [this] { pump(); }));
  if (const int caller = listener_ < 0 ? -1 : ::accept(listener_, nullptr, nullptr); caller >= 0) {
    if (socket_ >= 0) ::close(socket_);
    socket_ = caller;
    received_.clear(), unsent_.clear();
  }
  char bytes[4096];
  for (ssize_t count; (count = ::recv(socket_, bytes, sizeof bytes, MSG_DONTWAIT)) > 0;) {
    received_.append(bytes, size_t(count));
  }
  serve();
  const ssize_t sent = ::send(socket_, unsent_.data(), unsent_.size(), MSG_DONTWAIT | MSG_NOSIGNAL);
  if (sent > 0) unsent_.erase(0, size_t(sent));
}

void SampleServer::serve() {
  while (received_.size() >= SNetHeader::kSize) {
    auto* const frame = reinterpret_cast<signed char*>(received_.data());
    const SNetHeader header = SNetHeader::Read(frame);
    const size_t length = size_t(header.GetFrameLength());
    if (length > received_.size()) return;
    const auto answer = answers_.find(header.m_nId);
    answer != answers_.end() ? answer->second(frame, int(length)) : sendBlank(header.m_nId);
    received_.erase(0, length);
  }
}
