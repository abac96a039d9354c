#include "net/packets/ids.h"

#include <algorithm>
#include <iterator>
#include <string_view>

namespace {
struct Name {
  unsigned short id;
  const char* text;
};

constexpr Name kNames[] = {
#define PACKET_ID(name, id) {id, #name},
#include "net/packets/ids.def"
#undef PACKET_ID
};

constexpr bool Before(const Name& a, const Name& b) { return a.id < b.id; }
static_assert(std::size(kNames) == 1042);
static_assert(std::adjacent_find(std::begin(kNames), std::end(kNames), [](const Name& a, const Name& b) {
                return !Before(a, b);
              }) == std::end(kNames));
}  // namespace

const char* PacketName(unsigned short id) {
  const Name* found = std::lower_bound(std::begin(kNames), std::end(kNames), Name{id, nullptr}, Before);
  return found != std::end(kNames) && found->id == id ? found->text : nullptr;
}

// By its name. Other _OPEN_REQ open chests.
bool OnlyReads(unsigned short id) {
  static constexpr std::string_view kEndings[] = {
      "_DATA_REQ",      "_BAG_REQ",      "_LIST_REQ",      "_INFO_REQ",     "_RANK_REQ",
      "_RANKING_REQ",   "_RANKLIST_REQ", "_REPORT_REQ",    "_PANEL_REQ",    "_CENTER_REQ",
      "_ACTID_REQ",     "_REQS_REQ",     "_NEWS_REQ",      "_SEARCH_REQ",   "_NOTICE_REQ",
      "_RECOMMEND_REQ", "_LIST_RAN_REQ", "ARENA_OPEN_REQ", "CHAT_OPEN_REQ", "VIEW_PLAYER_REQ",
      "PLAYER_PROP_REQ"};
  const char* const text = PacketName(id);
  if (!text) return false;
  return std::ranges::any_of(kEndings,
                             [name = std::string_view(text)](auto ending) { return name.ends_with(ending); });
}
