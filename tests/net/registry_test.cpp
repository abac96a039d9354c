// Walks every registered packet type: a new one is covered as soon as its block lists it.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <random>
#include <string>
#include <vector>

#include "net/packets/ids.h"
#include "net/packets/registry.h"
#include "net/port.h"
#include "net/wire/net_data.h"

namespace {
using Body = std::vector<signed char>;

std::map<int, const PacketCodec*> All() {
  std::map<int, const PacketCodec*> all;
  for (auto block : PacketBlocks())
    for (const PacketCodec& codec : block())
      EXPECT_TRUE(all.emplace(codec.id, &codec).second) << PacketName(codec.id) << " is registered twice";
  return all;
}

// Decodes, and encodes the record again as it reaches the handlers.
struct Trip {
  Trip(const PacketCodec& codec, Body& body, int length) {
    net::port().ProcGameServerProto = [&](unsigned short id, void* record) {
      EXPECT_EQ(id, codec.id);
      back.resize(static_cast<size_t>(length));
      CNetData out;
      out.Prepare(back.data(), length, 0);
      encoded = codec.encode(record, &out);
      return 0;
    };
    CNetData in;
    in.Prepare(body.data(), length, 0);
    result = codec.decodeProc(&in);
    read = in.GetDataLen();
    net::port() = {};
  }
  int result = 0, read = 0, encoded = -1;
  Body back;
};

// A body with made-up values for every field. Where a made-up count or length is refused, the cursor stands
// right behind it: a small one takes its place.
Body MakeUp(const PacketCodec& codec, std::mt19937& random) {
  Body body(1 << 16);
  for (signed char& byte : body) byte = static_cast<signed char>(1 + random() % 127);
  if (random() % 2) std::fill_n(body.begin(), 4, 0);  // a result code of 0: the whole answer follows
  const Int few = 1 + static_cast<Int>(random() % 3);
  for (int tries = 0; tries < 5000; ++tries) {
    CNetData in;
    in.Prepare(body.data(), static_cast<int>(body.size()), 0);
    const int result = codec.decodeProc(&in);
    if (result == 1) return {body.begin(), body.begin() + in.GetDataLen()};
    if (in.GetDataLen() < 4) break;
    CNetData::Store(body.data() + in.GetDataLen() - 4, few);
  }
  ADD_FAILURE() << PacketName(codec.id) << " takes no made-up values";
  return {};
}
}  // namespace

TEST(Packets, EveryOneComesBackEqual) {
  std::mt19937 random(1);
  for (const auto& [id, codec] : All()) {
    for (int round = 0; round < 6; ++round) {
      Body body = MakeUp(*codec, random);
      const int length = static_cast<int>(body.size());
      const Trip trip(*codec, body, length);
      ASSERT_EQ(trip.result, 1) << PacketName(codec->id);
      ASSERT_EQ(trip.encoded, length) << PacketName(codec->id);
      ASSERT_EQ(trip.back, body) << PacketName(codec->id);
      EXPECT_EQ(Trip(*codec, body, length - 1).result, -1) << PacketName(codec->id) << " reads past its end";
    }
  }
}

// The sanitizers watch: nothing outside the body is read, and lists don't outgrow what arrived.
TEST(Packets, HostileBodiesAreRefusedOrHarmless) {
  std::mt19937 random(2);
  for (const auto& [id, codec] : All()) {
    const Body body = MakeUp(*codec, random);
    for (int round = 0; round < 40 && !body.empty(); ++round) {
      Body hostile(body.begin(), body.end() - static_cast<int>(random() % body.size()));
      for (unsigned hits = random() % 4; hits > 0; --hits)
        hostile[random() % hostile.size()] = static_cast<signed char>(random());
      Trip(*codec, hostile, static_cast<int>(hostile.size()));
    }
  }
}

TEST(Packets, EveryNumberHasItsCodec) {
  const auto all = All();
  int missing = 0;
  for (unsigned id = 0; id <= 0xFFFF; ++id) {
    const char* name = PacketName(static_cast<unsigned short>(id));
    const bool coded = all.contains(static_cast<int>(id));
    EXPECT_TRUE(name || !coded) << id << " belongs to no packet";
    missing += name && !coded;
  }
  if (missing > 0) GTEST_SKIP() << missing << " packet types have no codec yet";
}
