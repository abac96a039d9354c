/*
 * Runs a small game server inside the test process. One thread accepts a player, gathers the
 * bytes, cuts them into frames and passes each to the handler registered for its id. Handlers
 * answer through send, which the test may also call from its own thread. The lock therefore guards
 * the player's socket and the encoding side, while decoding stays on the server's thread. The
 * atomic switches let a test make the server slow, mute or unwilling while it runs.
 */
#pragma once
#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <functional>
#include <map>
#include <mutex>
#include <random>
#include <string>
#include <thread>

#include "net/packets/account.h"
#include "net/wire/game_server_proto.h"

// A game server on the loopback address that speaks the protocol with the project's own codecs, one player at
// a time. It answers ping and login; a test adds what else it needs with on<Request>(...) before it connects.
class GameServer {
 public:
  std::atomic<int> chunk{0};          // writes at most so many bytes at once; 0: all
  std::atomic<bool> silent{false};    // reads and never answers
  std::atomic<bool> refusing{false};  // closes every connection at once
  // Counted on the server's thread and read by the test; a refused connection counts as a player
  // too.
  std::atomic<int> logins{0}, players{0};

  explicit GameServer(int family = AF_INET) {
    proto_.Init(nullptr);
    reader_.Init(nullptr);
    on<tagGMPKG_PING>([this](tagGMPKG_PING ping) {
      ping.m_nServerTime = 1700000000;
      send(ping);
    });
    on<tagGMPKG_BIG_LOGIN_REQ>([this](const tagGMPKG_BIG_LOGIN_REQ&) {
      ++logins;
      send(tagGMPKG_BIG_LOGIN_ACK{});
    });
    // The handlers and the listener must be in place before the thread starts, because it uses
    // both without a lock.
    listen(family);
    thread_ = std::thread([this] { serve(); });
  }
  ~GameServer() {
    // The loop sees this after at most one wait of 5 ms or the work at hand. Joining comes before
    // the closing, so the thread never polls a closed listener.
    ending_ = true;
    thread_.join();
    drop();
    ::close(listener_);
  }
  int port() const { return port_; }
  bool isOpen() const { return listener_ >= 0 && port_ > 0; }

  template <class Request>
  void on(std::function<void(const Request&)> answer) {
    // Replaces an earlier handler for the same id. The map has no lock, hence the rule to register
    // before connecting. A frame that can't be decoded is dropped without an answer.
    answers_[Request::kId] = [this, answer](signed char* frame, int length) {
      Request request;
      if (reader_.Decode(Request::kId, frame, length, &request) >= 0) answer(request);
    };
  }
  template <class Packet>
  std::string encode(Packet packet, bool encipher = true) {
    // The scratch memory and the writing proto are shared by all senders, so the bytes are copied
    // out before the lock is released. A refused packet gives an empty string.
    std::lock_guard lock(mutex_);
    const int length = proto_.Encode(Packet::kId, &packet, scratch_.data(), int(scratch_.size()), encipher);
    return std::string(reinterpret_cast<char*>(scratch_.data()), size_t(std::max(length, 0)));
  }
  template <class Packet>
  void send(const Packet& packet, bool encipher = true) {
    // The lock is taken twice, so frames of two threads may change places, but each frame goes out
    // in one piece.
    sendRaw(encode(packet, encipher));
  }
  void sendRaw(const std::string& bytes) {
    std::lock_guard lock(mutex_);
    write(bytes);
  }
  void drop() {
    std::lock_guard lock(mutex_);
    // Sets the player to -1 along with the closing, so a second call does nothing.
    if (player_ >= 0) ::close(std::exchange(player_, -1));
  }

 private:
  void listen(int family) {
    listener_ = ::socket(family, SOCK_STREAM, 0);
    sockaddr_in v4{};
    sockaddr_in6 v6{};
    v4.sin_family = AF_INET;
    v4.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    v6.sin6_family = AF_INET6;
    v6.sin6_addr = in6addr_loopback;
    auto* address = family == AF_INET ? reinterpret_cast<sockaddr*>(&v4) : reinterpret_cast<sockaddr*>(&v6);
    socklen_t size = family == AF_INET ? sizeof v4 : sizeof v6;
    // The port was left at 0, so the system picks a free one and getsockname tells which. On a
    // failure port_ stays 0 and isOpen says no.
    if (::bind(listener_, address, size) || ::listen(listener_, 8) ||
        ::getsockname(listener_, address, &size))
      return;
    port_ = ntohs(family == AF_INET ? v4.sin_port : v6.sin6_port);
  }

  void serve() {
    std::string received;
    while (!ending_) {
      int player;
      {
        // Only the copy is made under the lock; waiting with it held would block senders for the
        // whole poll. Without a player the descriptor is -1, which poll ignores.
        std::lock_guard lock(mutex_);
        player = player_;
      }
      pollfd waiting[] = {{listener_, POLLIN, 0}, {player, POLLIN, 0}};
      if (::poll(waiting, 2, 5) <= 0) continue;
      if (waiting[0].revents) {
        // A new connection takes the place of the old one. The half frame the former player may
        // have left must go too, or it would be glued to the new one's first bytes.
        drop();
        received.clear();
        std::lock_guard lock(mutex_);
        player_ = ::accept(listener_, nullptr, nullptr);
        ++players;
        if (refusing) ::close(std::exchange(player_, -1));
      } else if (waiting[1].revents) {
        char bytes[4096];
        // Never waits, so the thread can't hang here if the socket has nothing to give after all.
        const ssize_t count = ::recv(player, bytes, sizeof bytes, MSG_DONTWAIT);
        if (count <= 0) {
          drop();
          continue;
        }
        received.append(bytes, size_t(count));
        // While the server is silent the bytes still gather; they are cut when more arrive after
        // the switch is turned off.
        if (!silent) cut(received);
      }
    }
  }

  // A stream keeps no frame borders, so one read may bring several frames or part of one. With 30
  // bytes and a frame of 24, the frame is handled and the other 6 wait, being less than a header.
  // Frames without a handler are skipped by their length.
  void cut(std::string& received) {
    while (received.size() >= SNetHeader::kSize) {
      auto* const frame = reinterpret_cast<signed char*>(received.data());
      const SNetHeader header = SNetHeader::Read(frame);
      const size_t length = size_t(header.GetFrameLength());
      if (length > received.size()) return;
      if (const auto answer = answers_.find(header.m_nId); answer != answers_.end())
        answer->second(frame, int(length));
      received.erase(0, length);
    }
  }

  void write(const std::string& bytes) {  // under the lock
    for (size_t at = 0; at < bytes.size() && player_ >= 0;) {
      // With a chunk of 3 each call sends 1 to 3 bytes, which makes the client put its frames
      // together from pieces.
      const size_t most = chunk > 0 ? 1 + random_() % size_t(chunk) : bytes.size();
      // Without this flag, writing to a player who has left could raise SIGPIPE and end the test
      // program.
      const ssize_t sent = ::send(player_, &bytes[at], std::min(most, bytes.size() - at), MSG_NOSIGNAL);
      if (sent <= 0) return;
      at += size_t(sent);
    }
  }

  int listener_ = -1, player_ = -1, port_ = 0;
  std::atomic<bool> ending_{false};
  std::recursive_mutex mutex_;
  // One MiB, the upper limit for an encoded frame.
  std::vector<signed char> scratch_ = std::vector<signed char>(1 << 20);
  std::minstd_rand random_{7};
  std::map<Word, std::function<void(signed char*, int)>> answers_;
  CGameServerProto proto_, reader_;  // one writes from any thread, one reads on the server's
  std::thread thread_;
};
