// The empty answer to every request.
#include <string_view>

#include "host/samples/server.h"
#include "net/dispatch.h"
#include "net/packets/all.h"

template <class Packet, bool kAnswers>
static bool sendIf(SampleServer& server, Int result) {
  if constexpr (kAnswers) {
    Packet answer{};
    if constexpr (requires { answer.m_nResult; }) {
      answer.m_nResult = decltype(answer.m_nResult)(result);
    } else if (result != 0) {
      return false;
    }
    server.Send(std::move(answer));
  }
  return kAnswers;
}

bool SampleServer::sendBlank(Word request, Int result) {
  static constexpr std::pair<Word, bool (*)(SampleServer&, Int)> blanks[] = {
#define PACKET_ID(name, id) {id, sendIf<tag##name, !std::string_view(#name).ends_with("_REQ")>},
#include "net/packets/ids.def"
#undef PACKET_ID
  };
  for (const auto& [id, send] : blanks) {
    const auto asker = g_mapReqToAck.find(id);
    if (asker != g_mapReqToAck.end() && asker->second == request) return send(*this, result);
  }
  return false;
}
