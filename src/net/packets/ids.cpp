#include "net/packets/ids.h"

#include <algorithm>
#include <iterator>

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
