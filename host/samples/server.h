#pragma once
#include <functional>
#include <map>
#include <string>

#include "engine/ref.h"
#include "net/records/player.h"
#include "net/wire/game_server_proto.h"

// A game server for looking around; there is one at a time. It keeps the account's money, stamina and bag,
// and for the rest trusts what the game's models say. What no feature answers gets an answer that agrees and
// is empty.
class SampleServer : public engine::Ref {
 public:
  static constexpr Word kVeteran = 80;
  explicit SampleServer(Word level = kVeteran);  // of the account; at 1 the tutorial runs
  ~SampleServer() override;
  static SampleServer& Get();

  void Enter();  // the player is in the game, without a login
  int Listen();  // for a login; the port on this machine
  void Alone();  // in a process without the game: the models there are the server's own
  void Pump();   // reads and answers; the director's frames call it

  std::function<void(Word id)> onRequest;  // hears of each before it is answered

  // On([](const tagGMPKG_RANK_REQ& request, tagGMPKG_RANK_ACK& answer) { ... }): the answer is sent
  // afterwards. Without that parameter nothing is.
  template <class Then>
  void On(Then then) {
    add(then, &Then::operator());
  }
  // With the totals and the bag's changes; what the packet has no room for goes ahead in notices.
  template <class Packet>
  void Send(Packet packet) {
    putTotals(packet);
    sendUntold();
    send(Packet::kId, &packet);
  }
  void SendAccount();                                                           // the end of a login
  bool Refuse(Word request, Int result) { return sendBlank(request, result); }  // false: its answer can't

  // Its clock starts on a Tuesday afternoon, when every mode is open.
  Dword Now() const;

  tagGMDT_PLAYER account;
  void Give(Word item, Word count = 1);  // what the bag holds at first
  void Change(Word item, int64_t by);    // gold, diamonds or the bag; the modes' own points are left alone
  void Keep(const tagGMDT_ITEM& item);   // into its slot; a count of 0 empties that
  void Book(const tagGMDT_ITEM& item);   // the same, where the answer tells it in a way of its own
  tagGMDT_ITEM InSlot(Word slot) const;
  Word FreeSlot() const;

 private:
  template <class Then, class Request, class... Answer>
  void add(Then then, void (Then::*)(const Request&, Answer&...) const) {
    answers_[Request::kId] = [this, then](signed char* frame, int length) {
      Request request;
      if (proto_.Decode(Request::kId, frame, length, &request) < 0) return;
      [&](Answer... answer) {
        then(request, answer...);
        (Send(answer), ...);
      }(Answer()...);
    };
  }
  template <class Record>
  void putTotals(Record& record) {
    if constexpr (requires { record.m_nGold = 1; }) record.m_nGold = toldGold_ = account.m_nGold;
    if constexpr (requires { record.m_nDiamond = 1; }) record.m_nDiamond = toldDiamonds_ = account.m_nDiamond;
    if constexpr (requires { record.m_oItemChange; }) std::swap(record.m_oItemChange, untold_);
    if constexpr (requires { record.m_nServerTime = 1; }) record.m_nServerTime = Now();
    if constexpr (requires { record.m_oOk; }) putTotals(record.m_oOk);
  }

  void sendUntold();
  void send(Word id, void* record);
  bool sendBlank(Word request, Int result = 0);
  void pumpEachFrame();
  void serve();

  int64_t ahead_;  // of the machine's clock
  Int toldGold_ = 0, toldDiamonds_ = 0;
  tagGMDT_ITEM_CHANGE untold_;
  int listener_ = -1, socket_ = -1;
  std::string received_, unsent_;
  CGameServerProto proto_;
  std::map<Word, std::function<void(signed char*, int)>> answers_;
};
