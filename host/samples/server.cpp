#include "host/samples/server.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <set>
#include <utility>

#include "engine/clock.h"
#include "engine/director.h"
#include "features/building/building_data.h"
#include "features/common/prices.h"
#include "handlers/enter_game.h"
#include "model/lists.h"
#include "model/login_data.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/packets/account.h"
#include "net/packets/build.h"
#include "net/packets/item.h"
#include "net/packets/player.h"
#include "platform/settings/build_settings.h"
#include "tables/item_tables.h"
#include "tables/picks.h"

#define SAMPLES_OF(add) void add(SampleServer& server);
#include "host/samples/samples.def"
#undef SAMPLES_OF

static SampleServer* current;

static int64_t lastTuesdayAtThree(int64_t time) {
  constexpr int64_t kOne = 1'699'945'200, kWeek = 7 * 86400;
  return time - (time - kOne) % kWeek;
}

SampleServer& SampleServer::Get() { return *current; }
Dword SampleServer::Now() const { return Dword(engine::clock().wallSeconds() + ahead_); }

SampleServer::SampleServer(Word level) {
  account.m_nLevel = level;
  current = this;
  ahead_ = lastTuesdayAtThree(engine::clock().wallSeconds()) - engine::clock().wallSeconds();
  proto_.Init(net::settings().cipherKey.data());
  On([](const tagGMPKG_PING& ping, tagGMPKG_PING& echo) { echo.m_nClientTime = ping.m_nClientTime; });
#define SAMPLES_OF(add) add(*this);
#include "host/samples/samples.def"
#undef SAMPLES_OF
  for (const auto& [money, total] : modeMoney_) tellTotal(money, total);
  pumpEachFrame();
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
  NetCtrl::GetInstance()->SetIn();
  LoginData::GetInstance()->m_bNewLogin = false;  // which would ask for another player
  Alone();
}

void SampleServer::Alone() {
  CGMPlayer::GetInstance()->SetServerTime(Now());
  TakePlayer(account);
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
  tagGMPKG_ENTERGAME_NTF notice;
  notice.m_oPlayer = account;
  Send(notice);
}

// --- The player's things ---

void SampleServer::Give(Word item, Word count) {
  auto* const held = tables::firstOf(account.m_oItemBag.m_oVecItems, &tagGMDT_ITEM::m_nItem, item);
  const auto* const row = g_oTblItem.Get(item);
  if (!held)
    Book({.m_nSlot = FreeSlot(), .m_nItem = item, .m_nKind = Byte(row ? row->Type : 0), .m_nCount = count});
}

void SampleServer::Change(Word item, int64_t by) {
  constexpr int kMoney = 1;
  const auto add = [](Int& total, int64_t more) {
    return total = Int(std::clamp<int64_t>(total + more, 0, INT32_MAX));
  };
  if (item == kItemGold || item == kItemGoldMyriad) {
    add(account.m_nGold, item == kItemGold ? by : by * 10'000);
    return;
  }
  if (item == kItemDiamond) {
    add(account.m_nDiamond, by);
    return;
  }
  if (modeMoney_.contains(item)) return tellTotal(item, add(modeMoney_[item], by));
  if (item >= kResIron && item <= kResOil) {
    untoldResources_.push_back({item, Int(by)});
    return;
  }
  const auto* const row = g_oTblItem.Get(item);
  if (!row || row->Type == kMoney) return;
  tagGMDT_ITEM stack{.m_nSlot = FreeSlot(), .m_nItem = item, .m_nKind = Byte(row->Type)};
  const bool grows = stack.m_nKind == tagGMDT_ITEM::kEquip || stack.m_nKind == tagGMDT_ITEM::kMount ||
                     stack.m_nKind == tagGMDT_ITEM::kMystery;
  if (grows && by > 0) {  // so each has a slot of its own
    stack.m_nCount = stack.m_oEquip.m_nLevel = stack.m_oMount.m_nLevel = stack.m_oMystery.m_nLevel = 1;
    Keep(stack);
    if (by > 1) Change(item, by - 1);
    return;
  }
  const auto* const held = tables::firstOf(account.m_oItemBag.m_oVecItems, &tagGMDT_ITEM::m_nItem, item);
  if (held) stack = *held;
  stack.m_nCount = Word(std::clamp<int64_t>(stack.m_nCount + by, 0, UINT16_MAX));
  if (held || stack.m_nCount) Keep(stack);
}

Int SampleServer::Held(Word item) const {
  if (item == kItemGold) return account.m_nGold;
  if (item == kItemGoldMyriad) return account.m_nGold / 10'000;
  if (item == kItemDiamond) return account.m_nDiamond;
  const auto money = modeMoney_.find(item);
  if (money != modeMoney_.end()) return money->second;
  const auto* const held = tables::firstOf(account.m_oItemBag.m_oVecItems, &tagGMDT_ITEM::m_nItem, item);
  return held ? held->m_nCount : 0;
}

void SampleServer::Keep(const tagGMDT_ITEM& item) {
  Book(item);
  PutRecord(untold_.m_oVecItems, &tagGMDT_ITEM::m_nSlot, item);
}

void SampleServer::Book(const tagGMDT_ITEM& item) {
  auto& items = account.m_oItemBag.m_oVecItems;
  if (item.m_nCount) {
    PutRecord(items, &tagGMDT_ITEM::m_nSlot, item);
  } else {
    DropRecord(items, &tagGMDT_ITEM::m_nSlot, item.m_nSlot);
  }
}

tagGMDT_ITEM SampleServer::InSlot(Word slot) const {
  const auto* const item = tables::firstOf(account.m_oItemBag.m_oVecItems, &tagGMDT_ITEM::m_nSlot, slot);
  return item ? *item : tagGMDT_ITEM();
}

Word SampleServer::FreeSlot() const {
  Word slot = 0;
  while (InSlot(slot).m_nCount) ++slot;
  return slot;
}

void SampleServer::sendUntold() {
  if (toldGold_ != account.m_nGold) Send(tagGMPKG_GOLD_CHANGE_NTF{account.m_nGold - toldGold_});
  if (toldDiamonds_ != account.m_nDiamond)
    Send(tagGMPKG_DIAMOND_CHANGE_NTF{account.m_nDiamond - toldDiamonds_});
  if (!untold_.m_oVecItems.empty()) Send(tagGMPKG_BAG_ITEM_CHANGE_NTF{.m_nApplyFlag = 1});
  if (untoldResources_.empty()) return;
  tagGMDT_BUILD_VALUE base = CGMPlayer::GetInstance()->m_oBuildingBag.m_oValue;
  for (const auto& [item, count] : std::exchange(untoldResources_, {}))
    (item == kResIron ? base.m_nIron : item == kResCopper ? base.m_nCopper : base.m_nCrystal) += count;
  Send(tagGMPKG_BUILD_VALUE_NTF{base});
}

// --- What things cost ---

// Answers what is short, as the code of a refusal; 0 for nothing.
Int SampleServer::take(const SampleItems& price) {
  constexpr Int kTooFewDiamonds = 63, kTooLittleGold = 64, kTooLittle = 1;
  for (const auto& [item, count] : price) {
    if (Held(item) < count)
      return item == kItemDiamond ? kTooFewDiamonds : item == kItemGold ? kTooLittleGold : kTooLittle;
  }
  for (const auto& [item, count] : taken_ = price) Change(item, -count);
  return 0;
}

void SampleServer::giveBack() {
  for (const auto& [item, count] : std::exchange(taken_, {})) Change(item, count);
}

// --- The line ---

void SampleServer::send(Word id, void* record) {
  static std::vector<signed char> frame(1 << 20);
  const int length = proto_.Encode(id, record, frame.data(), int(frame.size()), false);
  if (length > 0) unsent_.append(frame.begin(), frame.begin() + length);
}

void SampleServer::pumpEachFrame() {
  engine::director().onMainThread(engine::guarded(this, [this] {
    pumpEachFrame();
    Pump();
  }));
}

void SampleServer::Pump() {
  if (const int caller = listener_ < 0 ? -1 : ::accept(listener_, nullptr, nullptr); caller >= 0) {
    if (socket_ >= 0) ::close(socket_);
    socket_ = caller;
    received_.clear();
    unsent_.clear();
  }
  char bytes[4096];
  for (ssize_t count; (count = ::recv(socket_, bytes, sizeof bytes, MSG_DONTWAIT)) > 0;) {
    received_.append(bytes, size_t(count));
  }
  serve();
  if (socket_ >= 0) {
    for (const auto& chore : chores) chore();
  }
  const ssize_t sent = ::send(socket_, unsent_.data(), unsent_.size(), MSG_DONTWAIT | MSG_NOSIGNAL);
  if (sent > 0) unsent_.erase(0, size_t(sent));
}

// The same request again waits for the next frame, when the game knows the first one's answer.
void SampleServer::serve() {
  std::set<Word> answered;
  while (received_.size() >= SNetHeader::kSize) {
    auto* const frame = reinterpret_cast<signed char*>(received_.data());
    const SNetHeader header = SNetHeader::Read(frame);
    const size_t length = size_t(header.GetFrameLength());
    if (length > received_.size() || !answered.insert(header.m_nId).second) return;
    if (onRequest) onRequest(header.m_nId);
    answer(header.m_nId, frame, int(length));
    received_.erase(0, length);
  }
}

void SampleServer::answer(Word request, signed char* frame, int length) {
  const auto price = prices_.find(request);
  const Int lack = take(price == prices_.end() ? SampleItems() : price->second(frame, length));
  const auto answer = answers_.find(request);
  if (lack || answer == answers_.end()) {
    sendBlank(request, lack);
  } else {
    answer->second(frame, length);
  }
}
