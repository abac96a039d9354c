// Walks every registered packet type: a new one is covered as soon as its block lists it.
#include <gtest/gtest.h>

#include <map>
#include <random>
#include <vector>

#include "net/made_up.h"
#include "net/packets/ids.h"
#include "net/packets/registry.h"

namespace {
// Keys the codecs by id, so the tests visit them in ascending order. A repeated id fails here, but
// the first codec stays in the map and the walk goes on. The map keeps pointers, so the blocks
// must hand out codecs that outlive the call.
std::map<int, const PacketCodec*> All() {
  std::map<int, const PacketCodec*> all;
  for (auto block : PacketBlocks())
    for (const PacketCodec& codec : block())
      EXPECT_TRUE(all.emplace(codec.id, &codec).second) << PacketName(codec.id) << " is registered twice";
  return all;
}
}  // namespace

TEST(Packets, EveryOneComesBackEqual) {
  // The fixed seed makes a failing body come back on the next run.
  std::mt19937 random(1);
  for (const auto& [id, codec] : All()) {
    for (int round = 0; round < 6; ++round) {
      WireBody body = MakeUp(*codec, random);
      const int length = static_cast<int>(body.size());
      const Trip trip(*codec, body, length);
      ASSERT_EQ(trip.result, 1) << PacketName(codec->id);
      ASSERT_EQ(trip.encoded, length) << PacketName(codec->id);
      ASSERT_EQ(trip.back, body) << PacketName(codec->id);
      // The same body announced one byte shorter must be refused, which shows that the codec needs
      // its last byte.
      EXPECT_EQ(Trip(*codec, body, length - 1).result, -1) << PacketName(codec->id) << " reads past its end";
    }
  }
}

// The sanitizers watch: nothing outside the body is read, and lists don't outgrow what arrived.
TEST(Packets, HostileBodiesAreRefusedOrHarmless) {
  std::mt19937 random(2);
  for (const auto& [id, codec] : All()) {
    const WireBody body = MakeUp(*codec, random);
    for (int round = 0; round < 40 && !body.empty(); ++round) {
      // Cuts off between 0 and size - 1 bytes, so at least one stays and the modulo below never
      // divides by zero.
      WireBody hostile(body.begin(), body.end() - static_cast<int>(random() % body.size()));
      for (unsigned hits = random() % 4; hits > 0; --hits)
        hostile[random() % hostile.size()] = static_cast<signed char>(random());
      // The result is dropped on purpose: with no cut and no hits the body is still good, so
      // either answer is right.
      Trip(*codec, hostile, static_cast<int>(hostile.size()));
    }
  }
}

TEST(Packets, EveryNumberHasItsCodec) {
  const auto all = All();
  // The counter is wider than an id, since an unsigned short would wrap from 0xFFFF to 0 and never
  // end the loop.
  for (unsigned id = 0; id <= 0xFFFF; ++id) {
    const char* name = PacketName(static_cast<unsigned short>(id));
    const bool coded = all.contains(static_cast<int>(id));
    EXPECT_EQ(name != nullptr, coded) << id << ": " << (name ? name : "belongs to no packet");
  }
}
