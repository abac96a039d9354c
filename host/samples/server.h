#pragma once
#include <functional>
#include <map>
#include <string>

#include "engine/ref.h"
#include "net/records/player.h"
#include "net/wire/game_server_proto.h"

// A game server for looking around: it lives in the game's own frames and trusts what the game's models say.
// What no feature answers gets an answer that agrees and is empty.
class SampleServer : public engine::Ref {
 public:
  SampleServer();  // with what all features add
  ~SampleServer() override;

  void Enter();  // the player is in the game, without a login
  int Listen();  // for a login; the port on this machine

  // On([](const tagGMPKG_RANK_REQ& request, tagGMPKG_RANK_ACK& answer) { ... }): the answer comes with the
  // player's gold and diamonds in it and is sent afterwards. Without that parameter nothing is.
  template <class Then>
  void On(Then then) {
    add(then, &Then::operator());
  }
  template <class Packet>
  void Send(Packet packet) {
    send(Packet::kId, &packet);
  }
  void SendAccount();  // the end of a login

  template <class Answer>
  static Answer Blank() {
    Answer answer;
    putTotals(answer);
    return answer;
  }

  tagGMDT_PLAYER account;                // as it enters the game
  void Give(Word item, Word count = 1);  // into its bag
  // Of the running game: the change that adds so many to the bag, or takes them away.
  static void Change(tagGMDT_ITEM_CHANGE& change, Word item, int by);

 private:
  template <class Then, class Request, class... Answer>
  void add(Then then, void (Then::*)(const Request&, Answer&...) const) {
    answers_[Request::kId] = [this, then](signed char* frame, int length) {
      Request request;
      if (proto_.Decode(Request::kId, frame, length, &request, sizeof request) < 0) return;
      [&](Answer... answer) { then(request, answer...), (Send(answer), ...); }(Blank<Answer>()...);
    };
  }
  template <class Record>
  static void putTotals(Record& record) {
    if constexpr (requires { record.m_nGold = 1; }) record.m_nGold = gold();
    if constexpr (requires { record.m_nDiamond = 1; }) record.m_nDiamond = diamonds();
    if constexpr (requires { record.m_nServerTime = 1; }) record.m_nServerTime = now();
    if constexpr (requires { record.m_oOk; }) putTotals(record.m_oOk);
  }
  static Int gold();
  static Int diamonds();
  static Dword now();

  void send(Word id, void* record);
  void sendBlank(Word request);
  void pump();
  void serve();

  int listener_ = -1, socket_ = -1;
  std::string received_, unsent_;
  CGameServerProto proto_;
  std::map<Word, std::function<void(signed char*, int)>> answers_;
};
