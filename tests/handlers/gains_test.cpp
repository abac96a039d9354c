// Walks every packet that is registered: what one carries of items and totals reaches the player, although
// nobody has asked and no window is open.
#include <concepts>
#include <map>
#include <string_view>

#include "handler_test.h"
#include "net/packets/all.h"
#include "net/packets/registry.h"

// A number without a packet stays an incomplete type.
#define PACKET_ID(name, id) struct tag##name;
#include "net/packets/ids.def"
#undef PACKET_ID

namespace {
enum Grant { kBagItems = 1, kDarkItems = 2, kGoldTotal = 4, kDiamondTotal = 8, kZiZuanTotal = 16 };
constexpr int kGranted = 77;
constexpr Word kGrantedItem = 4242;

// Goes through a record by its field list. The result is 0, and every other number the same small one, which
// picks among the parts that depend on a kind or a flag.
struct Granting {
  int number = 0, carried = 0;
  const void* result = nullptr;

  bool operator()(auto&... fields) {
    (fill(fields), ...);
    return true;
  }
  void fill(auto&) {}  // texts and lists stay empty
  void fill(std::integral auto& field) {
    field = static_cast<std::decay_t<decltype(field)>>(&field == result ? 0 : number);
  }
  void fill(tagGMDT_PLAYER&) {}         // the whole account has tests of its own
  void fill(tagGMDT_ROLEEQUIP_BAG&) {}  // may be another player's
  void fill(tagGMDT_ITEM_CHANGE& change) {
    change.m_oVecItems = {{.m_nSlot = 9, .m_nItem = kGrantedItem, .m_nKind = 1, .m_nCount = kGranted}};
    carried |= kBagItems;
  }
  template <class Record>
  requires requires(Record& r, Granting& c) { Record::Wire(r, c); }
  void fill(Record& r) {
    if constexpr (requires { r.m_nResult; }) result = &r.m_nResult;
    Record::Wire(r, *this);
    if constexpr (requires { r.m_nGold; }) grant(r.m_nGold, kGoldTotal);
    if constexpr (requires { r.m_nDiamond; }) grant(r.m_nDiamond, kDiamondTotal);
    if constexpr (requires { r.m_nZiZuan; }) grant(r.m_nZiZuan, kZiZuanTotal);
    if constexpr (requires { r.m_oVecItemChange; }) {
      r.m_oVecItemChange = {{kGrantedItem, kGranted}};
      carried |= kDarkItems;
    }
  }
  void grant(auto& total, Grant kind) {
    total = kGranted;
    carried |= kind;
  }
};

// Lets the packet arrive if it carries anything, and tells what.
using Granter = int (*)(int number);

template <class Packet, bool kRequest>
Granter granterOf() {
  if constexpr (!requires { sizeof(Packet); }) {
    return nullptr;
  } else if constexpr (kRequest) {
    return [](int) { return 0; };
  } else {
    return [](int number) {
      Packet packet;
      Granting granting{number};
      granting.fill(packet);
      if (granting.carried) ProcGameServerProto(Packet::kId, &packet);
      return granting.carried;
    };
  }
}

struct EveryGrant : HandlerTest {
  int held() const {
    const auto& dark = player.m_oLeader.m_oDarkBag.m_oVecDarkItems;
    return (player.GetItemCountByID(kGrantedItem) == kGranted ? kBagItems : 0) |
           (dark.empty() ? 0 : kDarkItems) | (player.m_nGold == kGranted ? kGoldTotal : 0) |
           (player.m_nDiamond == kGranted ? kDiamondTotal : 0) |
           (player.m_oLeader.m_oRoleEquipBag.m_nZiZuan == kGranted ? kZiZuanTotal : 0);
  }
  void loseAll() {
    player.m_oVecItems.clear();
    player.m_oLeader.m_oDarkBag.m_oVecDarkItems.clear();
    player.m_nGold = player.m_nDiamond = player.m_oLeader.m_oRoleEquipBag.m_nZiZuan = 0;
  }
};

TEST_F(EveryGrant, ReachesThePlayerWithoutAWindow) {
  const std::map<Word, Granter> granters = {
#define PACKET_ID(name, id) {id, granterOf<tag##name, std::string_view(#name).ends_with("_REQ")>()},
#include "net/packets/ids.def"
#undef PACKET_ID
  };
  int carriers = 0;
  for (const auto block : PacketBlocks()) {
    for (const PacketCodec& codec : block()) {
      const Granter arrive = granters.at(codec.id);
      ASSERT_TRUE(arrive) << "include the header of " << PacketName(codec.id);
      int carried = 0, taken = 0;
      for (const int number : {0, 1, 2}) {
        loseAll();
        carried |= arrive(number);
        taken |= held();
      }
      carriers += carried != 0;
      EXPECT_EQ(carried & ~taken, 0) << PacketName(codec.id) << " (" << codec.id << ")";
      requests.take();
    }
  }
  EXPECT_GT(carriers, 200) << "the walk has lost its way";
}
}  // namespace
