#pragma once
#include <sys/socket.h>
#include <unistd.h>

#include <deque>
#include <map>
#include <string>
#include <vector>

#include "base/format.h"
#include "engine/clock.h"
#include "host/samples/server.h"
#include "net/net_ctrl.h"
#include "net/packets/account.h"
#include "platform/settings/build_settings.h"
#include "support/socket.h"

// Lies between the game and the sample server: tells what the game has asked for and what it paid, and can
// hold the answers back.
class WatchedLine {
 public:
  struct Request {
    Word id;
    std::string content, paid;
  };

  explicit WatchedLine(SampleServer& server)
      : server_(server), toServer_(::dup(NetCtrl::GetInstance()->getSocket())) {
    cipher_.init(net::settings().cipherKey.data(), 4, false);
    server.On([this](const tagGMPKG_BIG_LOGIN_REQ&) {
      server_.Send(tagGMPKG_BIG_LOGIN_ACK{});
      server_.SendAccount();
    });
    connect();
  }
  ~WatchedLine() {
    ::close(toGame_);
    ::close(toServer_);
  }

  std::vector<Request> requests;  // without those of the line itself
  int delay = 0;                  // of the answers, in milliseconds

  // The player comes in again, as after a loss.
  void connect() {
    if (toGame_ >= 0) ::close(toGame_);
    answers_.clear();
    int ends[2];
    if (::socketpair(AF_UNIX, SOCK_STREAM | SOCK_NONBLOCK, 0, ends)) return;
    toGame_ = ends[1];
    NetCtrl::GetInstance()->Login(ends[0]);
    NetCtrl::GetInstance()->SetIn();
  }
  void frame() {
    NetCtrl::GetInstance()->Flush();
    std::string bytes = receivedFrom(toGame_);
    while (!bytes.empty()) {
      const size_t length = size_t(headerOf(bytes).GetFrameLength());
      pass(bytes.substr(0, length));
      bytes.erase(0, length);
    }
    takeAnswers(0);
    for (; !answers_.empty() && answers_.front().due <= now(); answers_.pop_front())
      ::send(toGame_, answers_.front().bytes.data(), answers_.front().bytes.size(), MSG_NOSIGNAL);
  }
  // What another process has left on the way.
  void clear() {
    receivedFrom(toGame_);
    receivedFrom(toServer_);
    receivedFrom(NetCtrl::GetInstance()->getSocket());
  }

 private:
  static int64_t now() { return engine::clock().steadyMilliseconds(); }
  static SNetHeader headerOf(std::string& frame) {
    return SNetHeader::Read(reinterpret_cast<signed char*>(frame.data()));
  }
  void takeAnswers(int wait) {
    server_.Pump();
    if (std::string bytes = receivedFrom(toServer_); !bytes.empty())
      answers_.push_back({now() + wait, std::move(bytes)});
  }
  void pass(std::string frame) {
    const auto before = purse();
    const Word id = headerOf(frame).m_nId;
    const std::string content = plain(frame);
    ::send(toServer_, frame.data(), frame.size(), MSG_NOSIGNAL);
    takeAnswers(delay);
    if (id == GMPKG_PING || id == GMPKG_BIG_LOGIN_REQ || id == GMPKG_CLIENT_EVENT_RPT) return;
    requests.push_back({id, content, paidSince(before)});
  }
  // In hexadecimal digits.
  std::string plain(std::string frame) const {
    const SNetHeader header = headerOf(frame);
    auto* const body = reinterpret_cast<unsigned char*>(frame.data()) + SNetHeader::kSize;
    const int length = int(frame.size()) - SNetHeader::kSize;
    if (header.m_nFlag == SNetHeader::kEnciphered) cipher_.decrypt(body, body, length);
    std::string digits;
    for (Dword byte = 0; byte < header.m_nLength; ++byte) digits += Format("%02x", int(body[byte]));
    return digits;
  }

  using Purse = std::map<std::string, int64_t>;
  Purse purse() const {
    const tagGMDT_PLAYER& account = server_.account;
    Purse all{{"gold", account.m_nGold},
              {"diamonds", account.m_nDiamond},
              {"stamina", account.m_oStaminaBag.m_nStamina}};
    for (const tagGMDT_ITEM& item : account.m_oItemBag.m_oVecItems)
      all[Format("of item %d", item.m_nItem)] += item.m_nCount;
    return all;
  }
  std::string paidSince(const Purse& before) const {
    Purse now = purse();
    std::string told;
    for (const auto& [what, count] : before) {
      if (now[what] < count) told += Format(", %lld %s", count - now[what], what);
    }
    return told.empty() ? told : told.substr(2);
  }

  struct Answers {
    int64_t due;
    std::string bytes;
  };
  SampleServer& server_;
  CNetTea cipher_;
  int toServer_, toGame_ = -1;
  std::deque<Answers> answers_;
};
