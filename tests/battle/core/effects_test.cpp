// Effects at places of the battle field: the queue, the composite explosions, the flying numbers.
#include <cmath>
#include <cstdlib>

#include "battle.h"
#include "battle/barrage/random.h"
#include "battle/effects/effect_mgr.h"
#include "engine/label.h"
#include "engine/skeleton.h"
#include "engine/sprite.h"
#include "tables/effect_tables.h"

using namespace engine;

namespace {

// A node as it was when first seen, with the frame of that moment; later movement or fading
// doesn't change the values.
struct Shown {
  int frame;
  // Holds the node even after it has left the layer. Otherwise a new node could get the same
  // address and watch() would take it for one already seen.
  RefPtr<Node> node;
  Vec2 place;
  float scale, turn;
};

struct EffectsTest : BattleTest {
  BattleEffMgr& effects() { return *core.GetEffMgr(); }
  // Gives the same explosion to each listed id. An id that isn't listed, such as 11, has nothing
  // to show.
  static void fillEffects() {
    std::vector<TableRow> rows;
    for (const char* id : {"10",  "403", "615", "616", "620", "621", "622", "625", "626", "629", "630",
                           "631", "633", "652", "653", "654", "655", "656", "657", "658", "659"})
      rows.push_back({{"ID", id}, {"ClassType", "1"}, {"ResPath", "boom.plist"}, {"ActionParam", "500;0"}});
    fillRows(g_oTblEffNode, rows);
  }
  // Every node that comes onto the layer within so many frames of the scene.
  std::vector<Shown> watch(Node* layer, int frames) {
    std::vector<Shown> all;
    // Looks before it steps, so frame 0 holds what was there at once, and the last look comes
    // after the given number of steps.
    for (int frame = 0; frame <= frames; ++frame) {
      for (const RefPtr<Node>& node : layer->getChildren())
        if (std::none_of(all.begin(), all.end(), [&](const Shown& shown) { return shown.node == node; }))
          all.push_back({frame, node, node->getPosition(), node->getScale(), node->getRotation()});
      director().step(1 / 60.f);
    }
    return all;
  }
  // Sequence n is effect 700 + n, so 7 plays 707. Each gets a fresh layer, so nodes of two
  // sequences never mix, and 260 frames to finish. Sequence 6 alone may still be there at the end.
  std::vector<Shown> play(int sequence, Vec2 place = {}, int z = 0) {
    const auto layer = make<Node>();
    scene->add(layer);
    BattleEffMgr::DoPlayCustomerizedEff(layer, uint16_t(700 + sequence), place, z);
    auto shown = watch(layer, 260);
    EXPECT_TRUE(layer->getChildren().empty() || sequence == 6) << sequence << " leaves something behind";
    layer->remove();
    return shown;
  }
};

TEST_F(EffectsTest, SequencesShowAndDrawAsTheyShould) {
  struct Case {
    // How many nodes appear, how many times std::rand() is called, and how many times the battle's
    // own seeded generator is drawn from.
    int sequence, explosions, loose, seeded;
  };
  // Sequence 8 is left out, as it goes through its sets in turn and is checked in MarksFadeAndGo.
  // 0, 35 and 99 show nothing and draw nothing.
  static constexpr Case cases[] = {
      {0, 0, 0, 0},     {1, 1, 2, 0},    {2, 1, 2, 0},    {3, 6, 22, 0},    {4, 12, 46, 0},  {5, 1, 4, 0},
      {6, 1, 0, 0},     {7, 8, 0, 0},    {9, 1, 2, 0},    {10, 1, 2, 0},    {11, 1, 1, 0},   {12, 1, 1, 0},
      {13, 30, 120, 0}, {14, 15, 45, 0}, {15, 16, 32, 0}, {16, 6, 0, 0},    {17, 15, 60, 0}, {18, 5, 0, 0},
      {19, 6, 0, 0},    {20, 1, 0, 0},   {21, 6, 0, 0},   {22, 16, 16, 0},  {23, 4, 4, 0},   {24, 6, 6, 0},
      {25, 8, 8, 0},    {26, 12, 12, 0}, {27, 6, 6, 7},   {28, 6, 6, 7},    {29, 9, 9, 9},   {30, 12, 12, 12},
      {31, 4, 4, 5},    {32, 6, 6, 7},   {33, 9, 9, 9},   {34, 12, 12, 12}, {35, 0, 0, 0},   {99, 0, 0, 0},
  };
  start();
  for (const Case& c : cases) {
    // Filled anew for each case, because the second half of the loop empties the table.
    fillEffects();
    EXPECT_EQ(play(c.sequence).size(), size_t(c.explosions)) << c.sequence;
    g_oTblEffNode.Reset();  // what isn't there draws all the same
    std::srand(7);
    g_oRandom = 7;
    EXPECT_TRUE(play(c.sequence).empty());
    // The draws are counted by comparing generators. After the same seed and c.loose calls, the
    // next std::rand() has to match the one taken here: for sequence 3 that is the 23rd number.
    // For the seeded generator the state itself is compared.
    const int loose = std::rand();
    const uint32_t seeded = g_oRandom;
    std::srand(7);
    g_oRandom = 7;
    for (int i = 0; i < c.loose; ++i) std::rand();
    for (int i = 0; i < c.seeded; ++i) RandDraw();
    EXPECT_EQ(loose, std::rand()) << c.sequence;
    EXPECT_EQ(seeded, g_oRandom) << c.sequence;
  }
}

TEST_F(EffectsTest, ExplosionsComeInTheirPlacesAndMoments) {
  start();
  fillEffects();
  const auto beams = play(7, {50, 50});
  EXPECT_EQ(beams[1].place, (Vec2{1315, 450}));
  EXPECT_EQ(beams[1].turn, -90);
  EXPECT_EQ(beams[1].scale, 1.5f);
  // Three quarters of a second at 60 frames, give or take two frames.
  EXPECT_NEAR(beams[7].frame, 45, 2);

  const auto blasts = play(21, {300, 500});
  EXPECT_EQ(blasts[0].place, (Vec2{300, 400}));
  EXPECT_EQ(blasts[4].place, (Vec2{530, 200}));
  // The last blast returns to the place of the first, half a second later.
  EXPECT_EQ(blasts[5].place, (Vec2{300, 400}));
  EXPECT_NEAR(blasts[5].frame, 30, 2);

  g_oRandom = 5;
  const auto rows = play(33, {300, 500});
  // Seeding again lets the loop repeat the draws in the order in which the sequence made them, one
  // for each explosion.
  g_oRandom = 5;
  for (const Shown& shown : rows) {
    const auto aside = float(RandValue(50));
    const size_t i = size_t(&shown - rows.data());
    // Three columns 200 apart and three rows, each 300 below the last; one draw shifts both x and
    // y. Explosion 4 is in the middle: x is 295 and y 575, plus the shift.
    EXPECT_EQ(shown.place, (Vec2{95.f + 200 * float(i % 3) + aside, 875.f - 300 * float(i / 3) + aside}));
    EXPECT_NEAR(shown.scale, 2.4f + 0.5f * float(i / 3), 0.101f);
  }
  g_oRandom = 5;
  // Sequence 28 draws seven times for six explosions, and the first explosion takes the second
  // draw, so one is passed over here.
  RandValue(50);
  const auto second = float(RandValue(50));
  g_oRandom = 5;
  EXPECT_EQ(play(28)[0].place, (Vec2{155 + second, 675 + second}));

  for (const Shown& shown : play(13, {320, 500})) {
    // Sideways the blasts keep between 126, a third of 378, and 210 from the middle; up and down
    // they may go 378 and half as much again.
    const float side = std::abs(shown.place.x - 320);  // a third of 1136 is 378
    EXPECT_TRUE(side >= 126 && side <= 210) << shown.place.x;
    EXPECT_LE(std::abs(shown.place.y - 500), 378 + 189);
  }
}

TEST_F(EffectsTest, MarksFadeAndGo) {
  start();
  fillEffects();
  const auto layer = make<Node>();
  scene->add(layer);
  BattleEffMgr::DoPlayCustomerizedEff(layer, 706, {10, 20}, 9);
  ASSERT_EQ(layer->getChildren().size(), 1u);
  EXPECT_EQ(layer->getChildren()[0]->getLocalZ(), 9);
  EXPECT_EQ(layer->getChildren()[0]->getPosition(), (Vec2{10, 20}));

  std::vector<int> sets;  // told apart by where the large one comes
  for (int i = 0; i < 4; ++i) {
    const auto marks = play(8);
    ASSERT_EQ(marks.size(), 3u);
    const float x = marks[2].place.x;
    // Which set comes first depends on what was played before, so only the order is checked:
    // starting with set 2, the next are 0, 1 and 2 again.
    sets.push_back(x >= 400 ? 0 : x < 220 && marks[2].place.y < 700 ? 1 : 2);
  }
  EXPECT_EQ(sets[1], (sets[0] + 1) % 3);
  EXPECT_EQ(sets[2], (sets[1] + 1) % 3);
  EXPECT_EQ(sets[3], sets[0]);
}

TEST_F(EffectsTest, MessagesPlayInTheNextStepOnTheirLayer) {
  start();
  fillEffects();
  const auto sky = make<Node>(), ground = make<Node>();
  scene->add(sky);
  scene->add(ground);
  effects().SetSkyLayer(sky);
  effects().SetGroundLayer(ground);
  core.DeliverMessage({.m_oPos = {1, 2}, .m_nEffID = 10, .m_fRotation = 30, .m_nZOrder = 5});
  core.DeliverMessage({.m_nLayer = 0, .m_nEffID = 505});
  core.DeliverMessage({.m_nEffID = 10, .m_nKind = 2, .m_fRotation = 30, .m_nZOrder = 5});
  core.DeliverMessage({.m_nEffID = 706, .m_nKind = 2, .m_nZOrder = 10});
  core.DeliverMessage({.m_nEffID = 10, .m_nKind = 3});
  core.DeliverMessage({.m_nEffID = 11});
  EXPECT_TRUE(sky->getChildren().empty());
  effects().update();
  // The second update must add nothing, which shows that the first one emptied the queue.
  effects().update();

  ASSERT_EQ(sky->getChildren().size(), 1u);
  const Node& above = *sky->getChildren()[0];
  EXPECT_EQ(above.getPosition(), (Vec2{1, 2}));
  // A plain effect takes its place from the message but not its turn of 30 or its z of 5.
  EXPECT_EQ(above.getScale(), 5);
  EXPECT_EQ(above.getRotation(), 0);
  EXPECT_EQ(above.getLocalZ(), 100);
  ASSERT_EQ(ground->getChildren().size(), 3u);  // by z: the wreck, the mark, the hit
  // Messages of kind 2 go one below the z they ask for, 5 to 4 and 10 to 9, and keep their turn.
  EXPECT_EQ(ground->getChildren()[0]->getLocalZ(), 4);
  EXPECT_EQ(ground->getChildren()[0]->getRotation(), 30);
  EXPECT_EQ(ground->getChildren()[0]->getScale(), 1);
  EXPECT_EQ(ground->getChildren()[1]->getLocalZ(), 9);
  frames(120);
  EXPECT_TRUE(sky->getChildren().empty());
}

TEST_F(EffectsTest, DamageShowsNowAndThen) {
  start();
  const auto sky = make<Node>();
  scene->add(sky);
  effects().SetSkyLayer(sky);
  // So many hits at once that each coin has come up.
  const auto hit = [&](unsigned value, bool critical) {
    const size_t before = sky->getChildren().size();
    for (int i = 0; i < 64; ++i) effects().FlyDamageText(value, {100, 100}, critical, false);
    return sky->getChildren().size() - before;
  };
  frames(2);
  EXPECT_EQ(hit(5, true), 0u);
  frames(2);
  EXPECT_EQ(hit(5, true), 1u);
  frames(3);
  // The largest 32-bit value; read as a signed number it would show as -1.
  EXPECT_EQ(hit(4294967295, false), 1u);
  const auto* number = dynamic_cast<AtlasText*>(sky->getChildren().back().get());
  ASSERT_TRUE(number);
  EXPECT_EQ(number->getText(), "4294967295");
  EXPECT_EQ(number->getScale(), 1.2f);
  EXPECT_EQ(hit(5, true), 1u);  // a critical one only
  frames(7);
  // Seven frames after the last number a zero is still held back, though a 5 is not. Eight frames
  // let the zero through, as a sprite instead of digits.
  EXPECT_EQ(hit(0, false), 0u);
  EXPECT_EQ(hit(5, false), 1u);
  frames(8);
  EXPECT_EQ(hit(0, false), 1u);
  EXPECT_TRUE(dynamic_cast<Sprite*>(sky->getChildren().back().get()));
  frames(70);
  EXPECT_TRUE(sky->getChildren().empty());
}

TEST_F(EffectsTest, CriticalSkillsPopHuge) {
  start();
  const auto node = make<Node>();
  scene->add(node);
  BattleEffMgr::FlyFadeAction(
      node, [](Node* flown) { flown->remove(); }, true, true, false);
  EXPECT_EQ(node->getScale(), 0);
  float most = 0;
  for (int frame = 0; frame < 66; ++frame) {
    director().step(1 / 60.f);
    most = std::max(most, node->getScale());
  }
  // The node grows from nothing to two and a half times its final scale of 4.1 before it settles.
  EXPECT_NEAR(most, 10.25f, 0.5f);
  EXPECT_NEAR(node->getScale(), 4.1f, 0.01f);
  for (int frame = 0; frame < 40; ++frame) director().step(1 / 60.f);
  // The callback has taken the node off the scene; the pointer held here keeps it alive for this
  // question.
  EXPECT_FALSE(node->getParent());
}

TEST_F(EffectsTest, HintsStandUprightOnTheOpponentsHalf) {
  start();
  effects().FlyHintText(BattleEffMgr::kMiss, {});  // no arena
  const auto arena = make<Node>();
  scene->add(arena);
  core.m_poArenaLayer = arena;
  effects().FlyHintText(BattleEffMgr::kMiss, {30, 40});
  // There is no hint for 3, so the layer still has one child.
  effects().FlyHintText(3, {});
  ASSERT_EQ(arena->getChildren().size(), 1u);
  // The opponent's half is seen turned round, so half a turn makes the hint upright there.
  EXPECT_EQ(arena->getChildren()[0]->getRotation(), 180);
  frames(70);
  EXPECT_TRUE(arena->getChildren().empty());
}

}  // namespace
