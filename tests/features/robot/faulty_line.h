#pragma once
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <deque>
#include <functional>
#include <random>
#include <string>
#include <utility>

#include "base/format.h"
#include "host/samples/server.h"
#include "net/net_ctrl.h"
#include "net/packets/account.h"
#include "net/socket_thread.h"
#include "support/socket.h"

// Lies between the game and the sample server, which it has entered. While it is faulty, answers come late,
// requests are refused, and the connection breaks or falls silent. It counts time in frames and uses no
// thread.
class FaultyLine {
 public:
  FaultyLine(SampleServer& server, unsigned seed)
      : server_(server), toServer_(::dup(NetCtrl::GetInstance()->getSocket())), random_(seed) {
    server.On([this](const tagGMPKG_BIG_LOGIN_REQ&) { admit(); });
    connect();
  }
  ~FaultyLine() {
    hangUp();
    ::close(toServer_);
  }

  bool faulty = false;
  std::function<void(const std::string&)> note = [](const std::string&) {};
  struct {
    int requests, late, refused, broken, kicked;
  } counts{};

  bool isQuiet() const { return admitted_ && !silent_ && answers_.empty(); }

  void connect() {
    hangUp();
    int ends[2];
    if (::socketpair(AF_UNIX, SOCK_STREAM | SOCK_NONBLOCK, 0, ends)) return;
    toGame_ = ends[1];
    note("connected");
    NetCtrl::GetInstance()->Login(ends[0]);
  }

  void frame() {
    ++now_;
    answerAttempt();
    if (faulty && oneIn(3000)) breakDown();
    if (faulty && oneIn(20'000)) kick();
    if (silent_ && !faulty) hangUp();
    if (entersAt_ == now_) letIn();
    passRequests();
    takeAnswers();
    for (; !silent_ && !answers_.empty() && (answers_.front().due <= now_ || !faulty); answers_.pop_front())
      ::send(toGame_, answers_.front().bytes.data(), answers_.front().bytes.size(), MSG_NOSIGNAL);
  }

 private:
  bool oneIn(unsigned cases) { return random_() % cases == 0; }

  // --- The connection ---

  void hangUp() {
    if (toGame_ >= 0) ::close(std::exchange(toGame_, -1));
    answers_.clear();
    admitted_ = silent_ = false;
    entersAt_ = 0;
  }
  void breakDown() {
    ++counts.broken;
    downUntil_ = now_ + (oneIn(3) ? int(random_() % 600) : 0);
    silent_ = oneIn(8);
    note(silent_ ? "the line falls silent" : "the line breaks");
    if (!silent_) hangUp();
  }
  void kick() {
    ++counts.kicked;
    note("kicked");
    server_.Send(tagGMPKG_KICK_PLAYER_NTF{});
  }
  // In place of the game's own thread, which would end when it likes.
  void answerAttempt() {
    if (SocketThread::GetInstance()->Cancel()) attemptEnds_ = now_ + 1 + int(random_() % 40);
    if (attemptEnds_ != now_ || !NetCtrl::GetInstance()->getIsReconnecting()) return;
    if (faulty && now_ < downUntil_)
      return NetCtrl::GetInstance()->HandleNetworkException(NetExceptionType::Lost);
    connect();
  }
  // Until the player is in, a moment after his login, what he asks is passed over.
  void admit() {
    if (faulty && oneIn(6)) return turnAway();
    server_.Send(tagGMPKG_BIG_LOGIN_ACK{});
    entersAt_ = now_ + 1 + (faulty ? int(random_() % 90) : 0);
  }
  void turnAway() {
    static constexpr Int kReasons[] = {3, 8, 51, 99};
    note("turned away");
    server_.Send(tagGMPKG_BIG_LOGIN_ACK{.m_nResult = kReasons[random_() % std::size(kReasons)]});
  }
  // Mostly the server still holds the battle.
  void letIn() {
    if (faulty && oneIn(4)) server_.account.m_nBattleMode = 0;
    server_.SendAccount();
    admitted_ = true;
  }

  // --- Requests and answers ---

  void passRequests() {
    std::string bytes = receivedFrom(toGame_);
    while (toGame_ >= 0 && !silent_ && !bytes.empty()) {
      const SNetHeader header = SNetHeader::Read(reinterpret_cast<signed char*>(bytes.data()));
      pass(header.m_nId, bytes.substr(0, size_t(header.GetFrameLength())));
      bytes.erase(0, size_t(header.GetFrameLength()));
    }
  }
  void pass(Word id, const std::string& frame) {
    const bool routine = id == GMPKG_PING || id == GMPKG_BIG_LOGIN_REQ || id == GMPKG_CLIENT_EVENT_RPT;
    if (!routine) ++counts.requests;
    if (!routine) note(PacketName(id));
    if (!routine && !admitted_) return;
    const unsigned rarity = server_.account.m_nBattleMode ? 7 : 25;  // a battle has few requests
    const bool hit = faulty && !routine;
    const bool refusable = id != GMPKG_ITEM_SELL_REQ;  // whose answer has the gold in the result's place
    if (hit && refusable && oneIn(rarity) && server_.Refuse(id, oneIn(3) ? kNotBelieved : 1)) {
      ++counts.refused;
      return note("refused");
    }
    if (hit && oneIn(2 * rarity)) return breakDown();  // before the server has it
    ::send(toServer_, frame.data(), frame.size(), MSG_NOSIGNAL);
    server_.Pump();
    followBattle(id);
    if (!hit || !oneIn(2 * rarity)) return;
    takeAnswers();
    breakDown();
  }
  void takeAnswers() {
    server_.Pump();
    std::string bytes = receivedFrom(toServer_);
    if (bytes.empty() || toGame_ < 0) return;
    const int delay = !faulty || oneIn(2) ? 0 : 1 + int(random_() % (oneIn(20) ? 800 : oneIn(4) ? 200 : 30));
    counts.late += delay > 0;
    answers_.push_back({now_ + delay, std::move(bytes)});
  }
  void followBattle(Word request) {
    static constexpr struct {
      Byte mode;
      Word start, quit;
    } kBattles[] = {{1, GMPKG_CAMP_BEGIN_REQ, GMPKG_CAMP_QUIT_REQ},
                    {4, GMPKG_ENDLESS_STARTBATTLE_REQ, GMPKG_ENDLESS_QUITBATTLE_REQ},
                    {5, GMPKG_BOSSTOWER_START_BATTLE_REQ, GMPKG_BOSSTOWER_QUITBATTLE_REQ},
                    {6, GMPKG_NUCLEAR_START_BATTLE_REQ, GMPKG_NUCLEAR_QUIT_BATTLE_REQ},
                    {7, GMPKG_HEROCAMP_BEGIN_REQ, GMPKG_HEROCAMP_QUIT_REQ},
                    {8, GMPKG_WAR_START_REQ, GMPKG_WAR_QUIT_REQ},
                    {9, GMPKG_DARK_START_BATTLE_REQ, GMPKG_DARK_QUIT_BATTLE_REQ},
                    {12, GMPKG_MYSTERY_WAR_START_REQ, GMPKG_MYSTERY_WAR_QUIT_REQ},
                    {13, GMPKG_YUANLITOWER_START_BATTLE_REQ, GMPKG_YUANLITOWER_QUITBATTLE_REQ}};
    for (const auto& [mode, start, quit] : kBattles) {
      if (request == start) server_.account.m_nBattleMode = mode;
      if (request == quit) server_.account.m_nBattleMode = 0;
    }
  }

  static constexpr Int kNotBelieved = 400;
  struct Answers {
    int due;
    std::string bytes;
  };
  SampleServer& server_;
  int toServer_, toGame_ = -1;
  std::mt19937 random_;
  std::deque<Answers> answers_;
  int now_ = 0, downUntil_ = 0, attemptEnds_ = 0, entersAt_ = 0;
  bool admitted_ = false, silent_ = false;
};
