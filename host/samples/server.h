#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/ref.h"
#include "net/packets/daily.h"
#include "net/records/player.h"
#include "net/wire/game_server_proto.h"

using SampleItems = std::vector<tagGMDT_ITEM_COUNT>;

// Money that one mode keeps for itself, by its item. The last ones have none.
enum ModeMoney : Word {
  kArenaPoints = 4,
  kPieceCrystals = 5,
  kDevilPoints = 8,
  kMysteryPoints = 33,
  kMysteryHonor = 49,
  kMineHonor = 50,
  kYuanLiScore = 529,
  kWarCrystals = 36500,
  kStarCoins = 60001,
  kCrossArenaPoints,
  kChessHonor,
  kDarkPoints
};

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
  // Charge([](const tagGMPKG_SP_BUY_REQ&) { return SampleItems{{kItemDiamond, 50}}; }): what the request
  // costs is taken before it is answered, and comes back if it is refused. Who hasn't so much is refused at
  // once.
  template <class PriceOf>
  void Charge(PriceOf priceOf) {
    addPrice(priceOf, &PriceOf::operator());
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

  // What products bring in place of their diamonds: each answers whether it has sold that one.
  std::vector<std::function<bool(Word recharge)>> offers;
  std::vector<std::function<void()>> chores;  // what comes with time; each frame does them
  tagGMDT_PLAYER account;
  tagGMPKG_DAILY_DATA_ACK today;
  void Give(Word item, Word count = 1);  // what the bag holds at first
  void Change(Word item, int64_t by);    // money of any kind, or the bag
  Int Held(Word item) const;
  void Keep(const tagGMDT_ITEM& item);  // into its slot; a count of 0 empties that
  void Book(const tagGMDT_ITEM& item);  // the same, where the answer tells it in a way of its own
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
        if ((refuses(answer) || ...)) giveBack();
        (Send(answer), ...);
      }(Answer()...);
    };
  }
  template <class PriceOf, class Request>
  void addPrice(PriceOf priceOf, SampleItems (PriceOf::*)(const Request&) const) {
    prices_[Request::kId] = [this, priceOf](signed char* frame, int length) {
      Request request;
      return proto_.Decode(Request::kId, frame, length, &request) < 0 ? SampleItems() : priceOf(request);
    };
  }
  static bool refuses(const auto& answer) {
    if constexpr (requires { answer.m_nResult; }) return answer.m_nResult != 0;
    return false;
  }
  template <class Record>
  void putTotals(Record& record) {
    if constexpr (requires { record.m_nGold = 1; }) record.m_nGold = toldGold_ = account.m_nGold;
    if constexpr (requires { record.m_nDiamond = 1; }) record.m_nDiamond = toldDiamonds_ = account.m_nDiamond;
    if constexpr (requires { record.m_oItemChange; }) std::swap(record.m_oItemChange, untold_);
    if constexpr (requires { record.m_nZiZuan = 1; }) record.m_nZiZuan = Held(10);
    if constexpr (requires { record.m_nArenaPoint = 1; }) {
      record.m_nArenaPoint = Held(kArenaPoints);
      record.m_nCrystal = Held(kPieceCrystals);
      record.m_nStarCoin = Held(kStarCoins);
    }
    if constexpr (requires { record.m_nServerTime = 1; }) record.m_nServerTime = Now();
    if constexpr (requires { record.m_oOk; }) putTotals(record.m_oOk);
  }

  void answer(Word request, signed char* frame, int length);
  Int take(const SampleItems& price);
  void giveBack();
  static std::map<Word, Int> startWith();
  void tellTotal(Word money, Int total);
  void sendUntold();
  void send(Word id, void* record);
  bool sendBlank(Word request, Int result = 0);
  void pumpEachFrame();
  void serve();

  int64_t ahead_;  // of the machine's clock
  Int toldGold_ = 0, toldDiamonds_ = 0;
  tagGMDT_ITEM_CHANGE untold_;
  SampleItems untoldResources_;  // the base's
  std::map<Word, Int> modeMoney_ = startWith();
  SampleItems taken_;  // for the request that is being answered
  int listener_ = -1, socket_ = -1;
  std::string received_, unsent_;
  CGameServerProto proto_;
  std::map<Word, std::function<void(signed char*, int)>> answers_;
  std::map<Word, std::function<SampleItems(signed char*, int)>> prices_;
};
