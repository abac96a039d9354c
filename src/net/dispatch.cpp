#include "net/dispatch.h"

#include <string_view>
#include <utility>
#include <vector>

#include "engine/clock.h"
#include "engine/director.h"
#include "net/net_ctrl.h"
#include "net/packets/account.h"
#include "net/port.h"

std::map<Word, Word> g_mapReqToAck;

void InitACK2REQMap() {
  for (int id = 2; id < 0xFFFF; ++id) {
    const char* answer = PacketName(Word(id));
    const char* request = answer ? PacketName(Word(id - 1)) : nullptr;
    if (request && std::string_view(answer).ends_with("_ACK") && std::string_view(request).ends_with("_REQ"))
      g_mapReqToAck[Word(id)] = Word(id - 1);
  }
  for (const Word id : kUnaskedAnswers) g_mapReqToAck.erase(id);
  for (const auto& [notice, request] : kAnsweringNotices) g_mapReqToAck[notice] = request;
}

std::function<void(Word id, void* record)>& PacketSink() {
  static std::function<void(Word, void*)> sink = ProcGameServerProto;
  return sink;
}

namespace {

void ProcGMPKG_PING(void* record) {
  const auto& ping = *static_cast<tagGMPKG_PING*>(record);
  net::port().setServerTime(ping.m_nServerTime);
  NetCtrl& link = *NetCtrl::GetInstance();
  if (link.IsIn()) link.SetSteady();  // a server that lets nobody in is left like a silent one
  // The echo holds the low 32 bits of the sending time; the difference of those is the round trip.
  engine::director().setPing(Dword(engine::clock().wallMilliseconds()) - ping.m_nClientTime);
}

std::vector<void (*)(void*)>& Handlers() {
  static std::vector<void (*)(void*)> byId(1 << 12);
  return byId;
}

constexpr PacketHandler kOwn[] = {{GMPKG_PING, ProcGMPKG_PING}};

}  // namespace

void AddPacketHandlers(std::span<const PacketHandler> rows) {
  for (const PacketHandler& row : rows) {
    if (row.id >= Handlers().size()) Handlers().resize(row.id + size_t{1});
    Handlers()[row.id] = row.handle;
  }
}

// After a login's answer the player waits for the notice that lets him in.
static bool EndsWaiting(Word id, bool answers, const void* record) {
  if (id == GMPKG_BIG_LOGIN_ACK) return static_cast<const tagGMPKG_BIG_LOGIN_ACK*>(record)->m_nResult != 0;
  return answers || id == GMPKG_CREATE_ROLE_NTF;
}

void ProcGameServerProto(Word id, void* record) {
  if (static bool added = false; !std::exchange(added, true)) AddPacketHandlers(kOwn);
  NetCtrl& link = *NetCtrl::GetInstance();
  const auto request = g_mapReqToAck.find(id);
  const bool answers = request != g_mapReqToAck.end();
  // Taken out before anything runs: the handler, too, may send the same request again, or disconnect.
  const NetCtrl::Answer onAnswer = answers ? link.TakeAnswer(request->second) : NetCtrl::Answer();
  if (answers) link.SetAnswered(request->second);
  if (id == GMPKG_REWARD_CENTER_NTF) link.SetAnswered(GMPKG_REWARD_CENTER_REQ);
  const unsigned resets = link.GetResets();
  if (id < Handlers().size() && Handlers()[id]) Handlers()[id](record);
  if (EndsWaiting(id, answers, record))
    UpdateNetCtrlAckCallback(resets == link.GetResets() ? onAnswer : nullptr, record);
  if (net::port().scene() == kSceneHome) net::port().refreshHome();
  if (id != GMPKG_PING) net::port().tellTutorial(id);
}

void UpdateNetCtrlAckCallback(const std::function<void(void*)>& onAnswer, void* record) {
  if (onAnswer) {
    net::port().closeDelayMessage();
    onAnswer(record);
  }
  const bool waits = NetCtrl::GetInstance()->ShowsWaiting();
  if (!waits && net::port().scene() != kSceneLogin) net::port().stopWaiting();
}
