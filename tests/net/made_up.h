#pragma once
#include <gtest/gtest.h>

#include <algorithm>
#include <random>
#include <vector>

#include "net/dispatch.h"
#include "net/packets/ids.h"
#include "net/wire/net_data.h"
#include "net/wire/packet_codec.h"

using WireBody = std::vector<signed char>;

// Decodes, and encodes the record again as it reaches the handlers.
struct Trip {
  Trip(const PacketCodec& codec, WireBody& body, int length) {
    PacketSink() = [&](Word id, void* record) {
      EXPECT_EQ(id, codec.id);
      back.resize(static_cast<size_t>(length));
      CNetData out;
      out.Prepare(back.data(), length, 0);
      encoded = codec.encode(record, &out);
    };
    CNetData in;
    in.Prepare(body.data(), length, 0);
    result = codec.decodeProc(&in);
    read = in.GetDataLen();
    PacketSink() = ProcGameServerProto;
  }
  int result = 0, read = 0, encoded = -1;
  WireBody back;
};

// A body with made-up values for every field. Where a made-up count or length is refused, the cursor stands
// right behind it: a small one takes its place.
inline WireBody MakeUp(const PacketCodec& codec, std::mt19937& random) {
  WireBody body(1 << 16);
  for (signed char& byte : body) byte = static_cast<signed char>(1 + random() % 127);
  if (random() % 2) std::fill_n(body.begin(), 4, 0);  // a result code of 0: the whole answer follows
  const Int few = 1 + static_cast<Int>(random() % 3);
  for (int tries = 0; tries < 5000; ++tries) {
    CNetData in;
    in.Prepare(body.data(), static_cast<int>(body.size()), 0);
    const int result = codec.decodeProc(&in);
    if (result == 1) return {body.begin(), body.begin() + in.GetDataLen()};
    if (in.GetDataLen() < 4) break;
    signed char* count = body.data() + in.GetDataLen() - 4;
    CNetData::Store(count, CNetData::Load<Int>(count) == few ? 1 : few);
  }
  ADD_FAILURE() << PacketName(codec.id) << " takes no made-up values";
  return {};
}
