// Walks every handler that is registered: a new row is covered at once.
#include "handlers/handlers.h"

#include <set>

#include "handler_test.h"
#include "net/made_up.h"
#include "net/packets/registry.h"

namespace {
const PacketCodec* codecOf(Word id) {
  for (const auto block : PacketBlocks())
    for (const PacketCodec& codec : block())
      if (codec.id == id) return &codec;
  return nullptr;
}

TEST(PacketHandlers, AreOneForEachPacket) {
  std::set<Word> seen;
  for (const auto rows : allHandlers())
    for (const PacketHandler& row : rows) EXPECT_TRUE(seen.insert(row.id).second) << PacketName(row.id);
}

struct EveryHandler : HandlerTest {
  // The packet as a server might send it, and as one never should.
  void feed(const PacketCodec& codec, std::mt19937& random) {
    PacketSink() = [](Word, void*) {};
    const WireBody body = MakeUp(codec, random);
    PacketSink() = ProcGameServerProto;
    for (int round = 0; round < 8 && !body.empty(); ++round) {
      WireBody sent = body;
      for (int hits = round; hits > 0; --hits) sent[random() % sent.size()] = Byte(random());
      CNetData in;
      in.Prepare(sent.data(), int(sent.size()), 0);
      codec.decodeProc(&in);
    }
  }
  void feedAll(int scene, unsigned seed) {
    std::mt19937 random(seed);
    for (const auto rows : allHandlers()) {
      for (const PacketHandler& row : rows) {
        SCOPED_TRACE(PacketName(row.id));
        if (SceneManager::GetInstance()->GetSceneType() != scene)
          SceneManager::GetInstance()->DirectGotoScene(scene);
        feed(*codecOf(row.id), random);
        step(0.05f);
      }
    }
  }
};

// The sanitizers watch.
TEST_F(EveryHandler, TakesWhatTheServerSends) { feedAll(kSceneLogin, 1); }
TEST_F(EveryHandler, TakesItAtHome) { feedAll(kSceneHome, 2); }
}  // namespace
