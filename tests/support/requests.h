#pragma once
#include <sys/socket.h>
#include <unistd.h>

#include <map>
#include <string>
#include <vector>

#include "handlers/enter_game.h"
#include "net/dispatch.h"
#include "net/net_ctrl.h"
#include "support/socket.h"

// The server's end of the connection, without a thread: tells what the game has asked for, and answers by
// hand.
class Requests {
 public:
  Requests() {
    NetCtrl::GetInstance()->ForgetLost();  // the last test's
    connect();
  }
  ~Requests() { drop(); }

  // The line drops with all that is under way, and the player is let in again.
  void reconnect() {
    drop();
    connect();
    GoOnAfterLoss();
  }

  // The numbers of those sent since the last call.
  std::vector<Word> take() {
    NetCtrl::GetInstance()->Flush();
    std::vector<Word> ids;
    std::string bytes = receivedFrom(server_);
    while (bytes.size() >= SNetHeader::kSize) {
      const SNetHeader header = SNetHeader::Read(reinterpret_cast<signed char*>(bytes.data()));
      ids.push_back(header.m_nId);
      frames_[header.m_nId] = bytes.substr(0, size_t(header.GetFrameLength()));
      bytes.erase(0, size_t(header.GetFrameLength()));
    }
    return ids;
  }
  // The last one of its kind that take() has told.
  template <class Request>
  Request last() {
    Request request;
    std::string frame = frames_[Request::kId];
    reader_.Decode(Request::kId, reinterpret_cast<signed char*>(frame.data()), int(frame.size()), &request);
    return request;
  }
  // Whoever asked gets this answer. False when nobody waits for it.
  template <class Request, class Ack>
  bool answer(Ack ack) {
    NetCtrl::GetInstance()->SetAnswered(Request::kId);
    const NetCtrl::Answer then = NetCtrl::GetInstance()->TakeAnswer(Request::kId);
    if (then) then(&ack);
    return bool(then);
  }
  // Through the packet's handler, to whoever has asked.
  template <class Packet>
  static void serve(Packet packet) {
    ProcGameServerProto(Packet::kId, &packet);
  }
  template <class Request>
  bool isAwaited() const {
    for (const Word id : NetCtrl::GetInstance()->GetWaitingRequests(99)) {
      if (id == Request::kId) return true;
    }
    return false;
  }

 private:
  void connect() {
    int ends[2];
    if (::socketpair(AF_UNIX, SOCK_STREAM, 0, ends)) return;
    server_ = ends[1];
    reader_.Init(nullptr);
    NetCtrl::GetInstance()->Login(ends[0]);
    NetCtrl::GetInstance()->SetIn();
    NetCtrl::GetInstance()->SetSteady();
    take();
  }
  void drop() {
    NetCtrl::GetInstance()->Disconnect();
    ::close(server_);
  }

  int server_ = -1;
  CGameServerProto reader_;
  std::map<Word, std::string> frames_;
};
