// The empty answer to every request.
#include <string_view>

#include "host/samples/server.h"
#include "net/dispatch.h"
#include "net/packets/account.h"
#include "net/packets/activity.h"
#include "net/packets/activity_kinds.h"
#include "net/packets/arena.h"
#include "net/packets/battle_pass.h"
#include "net/packets/build.h"
#include "net/packets/campaign.h"
#include "net/packets/chat.h"
#include "net/packets/commander.h"
#include "net/packets/cross_arena.h"
#include "net/packets/daily.h"
#include "net/packets/dark.h"
#include "net/packets/endless.h"
#include "net/packets/events.h"
#include "net/packets/exploration.h"
#include "net/packets/flying_chess.h"
#include "net/packets/friend.h"
#include "net/packets/guild.h"
#include "net/packets/guild_boss.h"
#include "net/packets/hero_campaign.h"
#include "net/packets/honor.h"
#include "net/packets/item.h"
#include "net/packets/ladder.h"
#include "net/packets/leader.h"
#include "net/packets/mail.h"
#include "net/packets/mine.h"
#include "net/packets/mode_stores.h"
#include "net/packets/mount.h"
#include "net/packets/mystery.h"
#include "net/packets/nebula.h"
#include "net/packets/notice.h"
#include "net/packets/nuclear.h"
#include "net/packets/phone.h"
#include "net/packets/plane.h"
#include "net/packets/plane_equip.h"
#include "net/packets/plane_piece.h"
#include "net/packets/plane_weapon.h"
#include "net/packets/player.h"
#include "net/packets/rank.h"
#include "net/packets/recharge.h"
#include "net/packets/reward_center.h"
#include "net/packets/role_equip.h"
#include "net/packets/skin.h"
#include "net/packets/store.h"
#include "net/packets/task.h"
#include "net/packets/tower.h"
#include "net/packets/treasure.h"
#include "net/packets/welfare.h"
#include "net/packets/welfare_events.h"
#include "net/packets/world_boss.h"
#include "net/packets/yuanli.h"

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
