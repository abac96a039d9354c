#include "engine/node.h"

#include <gtest/gtest.h>

#include "engine/action.h"
#include "engine/director.h"

using namespace engine;

namespace {
struct Counted : Node {
  std::vector<std::string>& log;
  explicit Counted(std::vector<std::string>& out, std::string name) : log(out) { setName(std::move(name)); }
  ~Counted() override { log.push_back(getName() + " gone"); }
  void onEnter() override { log.push_back(getName() + " in"); }
  void onExit() override { log.push_back(getName() + " out"); }
  void update(float) override { log.push_back(getName() + " step"); }
};

struct NodeTest : testing::Test {
  RefPtr<Scene> scene = make<Scene>();
  std::vector<std::string> log;
  void SetUp() override { director().run(scene); }
  void TearDown() override {
    scene = nullptr;
    director().reset();
  }
  void steps(int count, float dt = 0.1f) {
    while (count--) director().step(dt);
  }
};
}  // namespace

TEST_F(NodeTest, ChildrenStandByZThenByArrivalAndAreFoundDepthFirst) {
  const auto name = [&](int z, const char* text) {
    const RefPtr<Node> node = make<Node>();
    scene->add(node, z, text);
    return node;
  };
  const auto top = name(5, "top"), first = name(0, "first");
  name(0, "second");
  name(-1, "under");
  const RefPtr<Node> deep = make<Node>();
  first->add(deep, 0, "second");
  std::string order;
  for (const auto& child : scene->getChildren()) order += child->getName() + " ";
  EXPECT_EQ(order, "under first second top ");
  EXPECT_EQ(scene->find("second"), deep.get());
  EXPECT_NE(scene->child("second"), deep.get());
  top->setLocalZ(-2);
  EXPECT_EQ(scene->getChildren()[0], top);
}

TEST_F(NodeTest, WorldAndNodeCoordinatesAgree) {
  const auto parent = make<Node>(), child = make<Node>();
  scene->add(parent);
  parent->add(child);
  parent->setContentSize({100, 50});
  parent->setAnchor(0.5f, 0.5f);
  parent->setPosition(200, 100);
  parent->setRotation(90);  // clockwise: right points down
  child->setPosition(60, 25);
  const Vec2 at = child->worldPoint({});
  EXPECT_NEAR(at.x, 200, 1e-3);
  EXPECT_NEAR(at.y, 90, 1e-3);
  parent->setScale(2, 0.5f);
  parent->setSkew({20, 10});
  const Vec2 back = child->nodePoint(child->worldPoint({7, -3}));
  EXPECT_NEAR(back.x, 7, 1e-3);
  EXPECT_NEAR(back.y, -3, 1e-3);
}

TEST_F(NodeTest, ARemovedNodeLivesToTheEndOfTheFrame) {
  auto child = make<Counted>(log, "a");
  Node* const raw = child;
  scene->add(child);
  child = nullptr;
  raw->every(0, [&](float) {
    raw->remove();
    raw->remove();
    log.push_back(raw->getName() + " still here");
  });
  steps(1);
  EXPECT_EQ(log, (std::vector<std::string>{"a in", "a out", "a still here", "a gone"}));
}

TEST_F(NodeTest, ANodeThatChangesParentKeepsItsActions) {
  const auto from = make<Node>(), to = make<Node>(), child = make<Node>();
  scene->add(from);
  scene->add(to);
  from->add(child);
  child->run(moveBy(1, {10, 0}));
  steps(5);
  to->add(child);
  steps(6);
  EXPECT_TRUE(from->getChildren().empty());
  EXPECT_NEAR(child->getPosition().x, 10, 1e-4);
}

TEST_F(NodeTest, TimersFireOnTimeAndAreReplacedByKey) {
  int fast = 0, slow = 0, once = 0;
  scene->every(0.25f, [&](float) { ++fast; });
  scene->every(
      0.1f, [&](float) { slow += 100; }, "key");
  scene->every(
      0.5f, [&](float) { ++slow; }, "key");
  scene->after(0.3f, [&] { ++once; });
  steps(101, 0.01f);
  EXPECT_EQ(fast, 4);
  EXPECT_EQ(slow, 2);
  EXPECT_EQ(once, 1);
  EXPECT_TRUE(scene->isScheduled("key"));
  scene->cancelAll();
  steps(100, 0.01f);
  EXPECT_EQ(fast + slow, 6);
}

TEST_F(NodeTest, ActionsFollowEachOtherWithoutLosingTime) {
  const auto node = make<Node>();
  scene->add(node);
  std::string order;
  const auto note = [&](const char* text) { return call([&order, text] { order += text; }); };
  node->run(sequence({note("a"), wait(0.25f), moveTo(0.25f, {100, 0}), note("b"),
                      repeat(sequence({wait(0.1f), note("r")}), 3), note("c")}));
  steps(5);
  EXPECT_EQ(order, "ab");
  EXPECT_EQ(node->getPosition(), (Vec2{100, 0}));
  steps(4);
  EXPECT_EQ(order, "abrrrc");
  EXPECT_EQ(node->runningActions(), 0u);
}

TEST_F(NodeTest, AnActionToldToStopSaysSoOnce) {
  const auto node = make<Node>();
  scene->add(node);
  std::vector<bool> ends;
  const auto kept = withEnd(sequence({wait(0.15f), call([&] { node->stopAllActions(); }), wait(1)}),
                            [&](bool finished) { ends.push_back(finished); });
  node->run(kept, 7);
  steps(3);
  EXPECT_EQ(ends, std::vector<bool>{false});
  EXPECT_EQ(node->getAction(7), nullptr);
  node->run(kept);  // a kept action runs again
  node->remove();
  EXPECT_EQ(ends, (std::vector<bool>{false, false}));
}

TEST_F(NodeTest, AnActionMayRemoveItsNode) {
  scene->add(make<Counted>(log, "a"));
  scene->child("a")->run(
      together({fadeOut(0.1f), sequence({wait(0.1f), removeSelf(), call([&] { log.push_back("late"); })})}));
  steps(3);
  EXPECT_EQ(log, (std::vector<std::string>{"a in", "a out", "a gone"}));
}

TEST(Ease, EveryKindRunsFromZeroToOneAndRepeatsItsShape) {
  for (int kind = 0; kind <= int(Ease::ElasticInOut); ++kind) {
    EXPECT_EQ(eased(Ease(kind), 0), 0) << kind;
    EXPECT_EQ(eased(Ease(kind), 1), 1) << kind;
    EXPECT_NEAR(eased(Ease(kind), 0.001f), 0, 0.06) << kind;
    EXPECT_NEAR(eased(Ease(kind), 0.999f), 1, 0.06) << kind;
  }
  EXPECT_LT(eased(Ease::BackIn, 0.2f), 0);
  EXPECT_GT(eased(Ease::BackOut, 0.8f), 1);
}
