#include "effects/primitives/movement.h"

#include "effect_test.h"
#include "effects/primitives/chain_line.h"

using namespace engine;

namespace {

struct MovementTest : EffectTest {
  RefPtr<Movement> told(float seconds, const std::string& name = "") {
    return Movement::createMovement(seconds, [this, name](MovementProtocol*, float& progress, float) {
      heard += name + std::to_string(int(std::lround(progress * 100))) + " ";
    });
  }
  void frames(int count, float dt) {
    for (int i = 0; i < count; ++i) director().step(dt);
  }
  Noder* node = show(Noder::createNoder(), 0, 0);
};

TEST_F(MovementTest, OneAfterTheOtherOrTogether) {
  node->RunMovement(SequenceMovement::createSequenseMovement({told(1, "a"), told(1, "b")}));
  frames(5, 0.5f);
  EXPECT_EQ(heard, "a50 a100 b50 b100 ");
  heard.clear();
  node->RunMovement(SpawnMovement::createSpawnMovement({told(1, "a"), told(2, "b")}));
  frames(4, 1);
  EXPECT_EQ(heard, "a100 b50 b100 ");
  heard.clear();
  node->RunMovement(RepeatMovement::createRepeatMovement(told(1), 3));
  frames(6, 1);
  EXPECT_EQ(heard, "100 100 100 ");
  heard.clear();
  node->RunMovement(told(0));
  EXPECT_EQ(heard, "100 ") << "without a duration it acts at once";
}

TEST_F(MovementTest, MayStopItselfAndRunElsewhereAgain) {
  RefPtr<Movement> movement;
  movement = Movement::createMovement(5, [&](MovementProtocol* target, float&, float) {
    heard += "run ";
    target->StopMovment(movement);
  });
  node->RunMovement(movement);
  node->RunMovement(movement);
  frames(3, 0.1f);
  EXPECT_EQ(heard, "run ");
  node->StopMovment(told(1));
  heard.clear();
  node->remove();
  scene->add(node);
  node->RunMovement(told(1));
  frames(1, 1);
  EXPECT_EQ(heard, "100 ") << "also after its node has left the scene and come back";
}

TEST_F(MovementTest, AReplayedGroupCountsItsEarlierRun) {
  const auto group = told(1);
  group->SetTarget(node);
  node->SaveGroupMovment({{"a", group}});
  node->RunGroupMovmentByKey("a", 2);
  frames(5, 1);
  EXPECT_EQ(heard, "100 100 ");
  heard.clear();
  node->RunGroupMovmentByKey("a", 2);
  frames(5, 1);
  EXPECT_EQ(heard, "100 ");
  node->RunGroupMovmentByKey("b", 2);
}

TEST_F(MovementTest, ChainLinesRunFromPointToPoint) {
  savePng(filled(10, 20, {}), folder + "link.png");
  const struct {
    Vec2 end, head;
    size_t links;
  } cases[] = {{{0, 50}, {0, 40}, 2}, {{0, -50}, {0, -40}, 2}, {{50, 0}, {40, 0}, 2}, {{0, 19}, {0, 0}, 0}};
  for (const auto& c : cases) {
    const auto line = GrowChainLiner::createWithFilePath("link.png");
    const Vec2 head = line->createAndGetQuadFromSeq({}, c.end)->getHeadPointOfVert();
    EXPECT_NEAR((head - c.head).length(), 0, 1e-3) << c.end.x << " " << c.end.y;
    EXPECT_EQ(line->getLinks().size(), 0u);
    line->endLine();
    EXPECT_EQ(line->getLinks().size(), c.links);
  }
  EXPECT_EQ(GrowChainLiner::createWithFilePath("none.png"), nullptr);
  const auto line = show(GrowChainLiner::createWithFilePath("link.png"), 50, 50);
  line->setStartPointAndEndPoint({0, 0}, {0, 50});
  line->SetLineColor({0, 192, 255, 255});
  draw();
  EXPECT_EQ(at(45, 70), (Color{0, 192, 255}));
}

}  // namespace
