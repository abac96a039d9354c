#pragma once
#include <functional>
#include <map>
#include <span>

#include "net/wire/fields.h"

// From an answer's number to that of the request whose callback it completes.
extern std::map<Word, Word> g_mapReqToAck;  // mind: from the answer's id to its request's
void InitACK2REQMap();

// What happens to a packet before the request's own callback: it updates the models and tells who listens.
struct PacketHandler {
  Word id;
  void (*handle)(void* record);
};
void AddPacketHandlers(std::span<const PacketHandler> rows);

// Where decoded packets go: ProcGameServerProto, unless a test listens.
std::function<void(Word id, void* record)>& PacketSink();

// The end of the receive path: handler, callback, home screen, tutorial.
void ProcGameServerProto(Word id, void* record);
void UpdateNetCtrlAckCallback(const std::function<void(void*)>& onAnswer, void* record);
