// Effects that code makes by hand: lightning, ribbons, broken pictures, lights and growing lines.
#include <tinyxml2.h>

#include <cmath>
#include <cstdlib>

#include "battle/barrage/random.h"
#include "effect_test.h"
#include "effects/primitives/crack.h"
#include "effects/primitives/grow_liner_files.h"
#include "effects/primitives/light_sprites.h"
#include "effects/primitives/lightning_actions.h"
#include "effects/primitives/movement_table.h"
#include "effects/primitives/ripple.h"
#include "effects/primitives/shatter.h"
#include "effects/primitives/splash.h"
#include "effects/primitives/tail.h"
#include "effects/primitives/unifo_program.h"
#include "support/sample_tables.h"

using namespace engine;
using namespace Eff;

namespace {

struct AuthoredTest : EffectTest {
  AuthoredTest() {
    // A fixed seed keeps everything that draws from rand the same in each run.
    std::srand(7);
    savePng(filled(8, 8, {255, 255, 255}), folder + "lightingSeg.png");
    // What the tests write by a bare name lands in the folder they read from.
    Files::setWritablePath(folder);
  }
};

// --- Uniforms by hand ---

TEST_F(AuthoredTest, UniformsReachTheProgramInUse) {
  write("all.fsh", R"(
    uniform float f; uniform vec3 v; uniform vec2 two[2]; uniform mat3 m; uniform ivec2 i;
    void main() { gl_FragColor = vec4(f + v.x + two[1].y + m[2].z, v.y + float(i.y), v.z, 1.0); })");
  const auto program = GLProgramWithUnifos::load("all.fsh", "", {"f", "v", "two", "m", "i"});
  const auto sprite = show(make<Sprite>("dot.png"), 50, 50);
  sprite->setMaterial(make<UnifoMaterial>(program, [](GLProgramWithUnifos& used) {
    // Red is the sum of four uniforms of 0.1 each, so 0.4 * 255 = 102, and a single one that fails
    // to arrive takes about 26 from it. Green is v.y + i.y = 1.
    used.passUnifoValue1f("f", 0.1f);
    used.passUnifoValueNfv("v", {0.1f, 0, 1});
    // Five values fit no vec3, so this call must change nothing. Had it been taken, v.x would be 1
    // and red 255.
    used.passUnifoValueNfv("v", std::vector<float>(5, 1.f));
    const float pair[] = {0, 0, 0, 0.1f};
    used.passUnifoValueNfvN("two", pair, 2, 2);
    used.passUnifoValueMatrixNfv("m", {0, 0, 0, 0, 0, 0, 0, 0, 0.1f});
    used.passUnifoValueNiv("i", {0, 1});
  }));
  draw();
  EXPECT_EQ(at(50, 50), (Color{102, 255, 255}));
  // A lost context takes the program and its uniform locations with it.
  host.loseContext();
  draw();
  EXPECT_EQ(at(50, 50), (Color{102, 255, 255})) << "their places are looked up anew";
  EXPECT_EQ(GLProgramWithUnifos::load("none.fsh"), nullptr);
}

// --- Lightning ---

// Every piece is told of by the one before it, and the main line leads from end to end.
void expectWhole(const LightingTree& tree, Vec2 start, Vec2 end) {
  std::set<const LightingLineSeg*> known;
  for (const auto& seg : tree.getSegs()) known.insert(seg.get());
  size_t roots = 0;
  Vec2 last;
  for (const auto& seg : tree.getSegs()) {
    if (!seg->parent) ++roots;
    // A piece of level 0 without a child of level 0 is the tip of the main line; branches have
    // higher levels and may end anywhere.
    if (seg->level == 0 && std::ranges::none_of(seg->children, [](auto* c) { return c->level == 0; }))
      last = seg->end;
    for (const LightingLineSeg* child : seg->children) {
      ASSERT_TRUE(known.contains(child));
      EXPECT_EQ(child->parent, seg.get());
      // A child starts where its parent ends, up to rounding, so there are no gaps in the drawn
      // line.
      EXPECT_LT((child->start - seg->end).length(), 0.01f);
    }
  }
  EXPECT_EQ(roots, 1u);
  EXPECT_LT((tree.getSegs()[0]->start - start).length(), 0.01f);
  EXPECT_LT((last - end).length(), 0.01f);
}

TEST_F(AuthoredTest, BoltsGrowTrembleAndFollowTheirEnds) {
  const auto bolt = show(LightingSprite::createLightingSprite("dot.png"), 0, 0);
  bolt->SetPoint({0, 0}, {100, 0});
  EXPECT_TRUE(bolt->getSegs().empty());
  EXPECT_EQ(bolt->getGenerationCount(), 4);
  bolt->GenSeges();
  const auto line = [&] {
    return std::ranges::count_if(bolt->getSegs(), [](const auto& seg) { return seg->level == 0; });
  };
  // Each generation halves the pieces, so four of them give 2^4 = 16 on the main line. Branches
  // come on top.
  EXPECT_EQ(line(), 16);
  EXPECT_GT(bolt->getSegs().size(), 16u);
  expectWhole(*bolt, {0, 0}, {100, 0});
  // With a chance of 0, trembling moves pieces without adding or removing one. With a higher
  // chance branches may be grown anew, which changes the total but must leave the main line at 16
  // pieces and joined.
  for (const float chance : {0.f, 0.5f, 1.f}) {
    const size_t before = bolt->getSegs().size();
    bolt->setRegenerationChance(chance);
    for (int i = 0; i < 10; ++i) bolt->DoJitter();
    EXPECT_TRUE(chance > 0 || bolt->getSegs().size() == before);
    EXPECT_EQ(line(), 16);
    expectWhole(*bolt, {0, 0}, {100, 0});
  }
  bolt->SetPoint({10, 10}, {10, 60});
  EXPECT_EQ(line(), 16) << "it grows no further";
  // The count follows the distance between the ends: 4 for a length of 100, 3 for 50. Pieces that
  // exist already are stretched to the new ends and not split again.
  EXPECT_EQ(bolt->getGenerationCount(), 3);
  expectWhole(*bolt, {10, 10}, {10, 60});
  const auto clone = bolt->CloneLighting();
  EXPECT_EQ(clone->getSegs().size(), bolt->getSegs().size());
  clone->SetPoint({0, 0}, {30, 40});
  expectWhole(*clone, {0, 0}, {30, 40});
  bolt->RotateLighting(90, {0, 0});
  bolt->MoveLighting({5, 0});
  bolt->TransformWork();
  // The turn and the move are used up by the first call, and the second changes nothing. The turn
  // goes round the start, so the end at (10, 60) comes to (-40, 10), and the move by 5 gives -35
  // and 15.
  bolt->TransformWork();
  expectWhole(*bolt, {15, 10}, {-35, 10});
  // Without a length there is nothing to halve, and one piece remains.
  bolt->SetPoint({10, 10}, {10, 10});
  bolt->GenSeges();
  EXPECT_EQ(bolt->getSegs().size(), 1u);
  EXPECT_EQ(LightingSprite::createLightingSprite("none.png"), nullptr);
}

TEST_F(AuthoredTest, NothingGrowsWithoutAGeneration) {
  const auto piece = [] { return LightingLineSeg::createSeg({0, 0}, {50, 0}); };
  const auto sprite = LightingSprite::createLightingSprite("dot.png");
  EXPECT_TRUE(sprite->GenSegesFromBranchSeg(piece(), 2).empty()) << "the bolt has no length yet";
  sprite->SetPoint({0, 0}, {100, 0});
  // With no generations left LightingSprite hands back the piece itself, while LightingBoltSprite
  // below returns nothing and adds an entry to lines.
  EXPECT_EQ(sprite->GenSegesFromBranchSeg(piece(), 0).size(), 1u);
  const auto bolt = make<LightingBoltSprite>();
  lines.clear();
  // Two generations make at least 2^2 = 4 pieces; branches may add more.
  EXPECT_GE(bolt->genSegesFromBranchSeg(piece(), 2).size(), 4u);
  EXPECT_TRUE(bolt->genSegesFromBranchSeg(piece(), 0).empty());
  EXPECT_EQ(lines.size(), 1u);
}

TEST_F(AuthoredTest, LightningLivesAsLongAsItsAction) {
  const auto target = show(make<Node>(), 0, 50);
  RefPtr<LightingCtrl> actions[] = {LightingCtrl::create(1, 0.3f, {10, 0}, {90, 0}),
                                    LightingRange::create(1, 0.3f, {10, 0, 5, 5}, {90, 0, 5, 5}),
                                    LightingMoveTo::create(1, 0.3f, {10, 0}, {90, 0}),
                                    LightingRangeMoveTo::create(1, 0.3f, {10, 0}, {80, 0, 5, 5}),
                                    LightingRay::create(1, 0.3f, {10, 0}, {90, 0})};
  // Taken by reference, so that the last holder of the action can be let go at the end of the
  // round.
  for (auto& action : actions) {
    // A reversed copy runs next to the action itself. Each brings a node of its own, hence two
    // children at 0.5 s.
    target->run(action->reverse()->copy());
    target->run(action);
    const LightingBoltSprite* const bolt = action->getNode()->getFirst();
    step(0.5f);
    EXPECT_EQ(target->getChildren().size(), 2u);
    EXPECT_GT(bolt->getSegs().size(), 1u);
    draw();
    EXPECT_NE(picture.pixels, std::vector<uint8_t>(picture.pixels.size()));
    step(0.6f);
    // After 1.1 s both are over. The ends differ between the kinds, from a fixed 90 to a range
    // around 80, and the wide tolerance covers them all.
    EXPECT_NEAR(bolt->getEnd().x, 90, 10.1f);
    EXPECT_EQ(target->getChildren().size(), 1u) << "the caller still holds one";
    // The node belongs to the action and not to the target: the copy's went when it finished, and
    // this one goes with its last reference.
    action = nullptr;
    EXPECT_EQ(target->getChildren().size(), 0u);
  }
}

TEST_F(AuthoredTest, MovesOfOneEndAddUp) {
  const auto bolt = show(make<LightingBoltSprite>(), 0, 0);
  bolt->setStartAndEnd({0, 0}, {10, 0});
  // The last argument picks the end, 1 for the far one and 0 for the start. The first two run at
  // the same time on one end, so each may add just its own share: (10, 0) + (20, 0) + (0, 30) =
  // (30, 30). Setting a position outright would lose one of them.
  bolt->run(LightingPointMoveBy::create(0.5f, {20, 0}, 1));
  bolt->run(LightingPointMoveBy::create(0.5f, {0, 30}, 1));
  bolt->run(LightingPointMoveTo::create(0.5f, {-5, -5}, 0));
  step(0.6f);
  EXPECT_LT((bolt->getEnd() - Vec2{30, 30}).length(), 0.01f);
  EXPECT_LT((bolt->getStart() - Vec2{-5, -5}).length(), 0.01f);
}

TEST_F(AuthoredTest, FlashesEndWithTheirTime) {
  const auto node = show(make<LightingNode>(Vec2{10, 0}, Vec2{90, 0}), 0, 50);
  // A negative time means without end, so the flash is still running after 5 s and has to be
  // stopped by its tag. That must also stop what it started on the two bolts inside.
  node->run(FlashAction::create(-1, 0.4f), 1);
  step(5);
  EXPECT_GT(node->getFirst()->runningActions(), 0u);
  node->stopByTag(1);
  EXPECT_EQ(node->getFirst()->runningActions(), 0u);
  node->run(FlashAction::create(0.5f, 0.4f)->reverse());
  step(0.6f);
  EXPECT_EQ(node->getFirst()->runningActions() + node->getSecond()->runningActions(), 0u);
}

// --- Ribbons ---

std::vector<EffFootPrint> path(std::initializer_list<Vec2> points) {
  std::vector<EffFootPrint> prints;
  for (const Vec2 point : points) prints.push_back({point, 1});
  return prints;
}

// The point 200 away from the given one, in a direction counted in degrees from the x axis.
Vec2 after(Vec2 from, float degrees) {
  return from + Vec2{std::cos(radians(degrees)), std::sin(radians(degrees))} * 200;
}

TEST(Tail, RibbonsRoundTheirTurns) {
  const Vec2 corner{200, 0};
  const struct {
    std::vector<EffFootPrint> points;
    // The expected number of quads. A straight run has two for each of its legs, while a single
    // point or two equal points have no direction and give nothing. A bend of 40 degrees needs two
    // more, and one of 100 degrees far more, to get round the corner. Left and right turns must
    // cost the same.
    size_t quads;
  } cases[] = {
      {path({{5, 5}}), 0},
      {path({{0, 0}, {0, 0}}), 0},
      {path({{0, 0}, corner, {300, 0}, {500, 0}}), 6},
      {path({{0, 0}, corner, after(corner, 40)}), 4 + 2},
      {path({{0, 0}, corner, after(corner, -40)}), 4 + 2},
      {path({{0, 0}, corner, after(corner, 100)}), 4 + 4 + 9},
      {path({{0, 0}, corner, after(corner, -100)}), 4 + 4 + 9},
  };
  for (const auto& [points, quads] : cases) {
    const auto mesh = generateMesh(points);
    EXPECT_EQ(mesh->triangles.size(), quads * 2);
    EXPECT_EQ(mesh->positions.size(), quads * 4);
    for (const V2 uv : mesh->texCoords) EXPECT_TRUE(uv.x >= 0 && uv.x <= 1 && uv.y >= 0 && uv.y <= 1);
    for (const V4 color : mesh->colors) EXPECT_EQ(color.a, 1);
  }
  const auto straight = generateMesh(cases[2].points);
  // The edge lies 35 from the path, which runs along y = 0 here.
  EXPECT_EQ(straight->positions[0].y, 35);
  EXPECT_EQ(straight->positions.back().x, 500);
  EXPECT_EQ(straight->texCoords.back().x, 1);
}

TEST_F(AuthoredTest, RibbonsLieBehindTheirHead) {
  // The tail is moved in small steps, as it is built from the places it has passed. Older places
  // are dimmer, so 30 is darker than 75, and nothing is drawn before the start at 20.
  const auto tail = show(EffTailNode::createTailNode(1, "dot.png"), 20, 50);
  for (int x = 20; x <= 80; x += 4) {
    tail->setPosition(float(x), 50);
    director().step(0.01f);
  }
  draw();
  EXPECT_GT(at(75, 50).r, 150);
  EXPECT_GT(at(30, 50).r, 50);
  EXPECT_LT(at(30, 50).r, at(75, 50).r);
  EXPECT_EQ(at(5, 50).r, 0);
  EXPECT_EQ(tail->getPosition(), (Vec2{80, 50}));
  // Standing still for half a second is enough for the whole ribbon to fade.
  for (int i = 0; i < 50; ++i) director().step(0.01f);
  draw();
  EXPECT_EQ(at(50, 50).r, 0) << "it has faded";
  // Unlike the other nodes made here, a tail is created even if its picture can't be found.
  EXPECT_NE(EffTailNode::createTailNode(1, "none.png"), nullptr);
}

// --- Broken pictures ---

TEST(Crack, CoversTheBoxWithoutHoles) {
  std::srand(3);
  const std::vector<Triangle> pieces = crackBox({100, 100}, {30, 60}, 20, 2);
  EXPECT_GT(pieces.size(), 100u);
  // Samples the box on a grid. The offset of 0.5 and the step of 3.1 keep the points off most
  // regular edges.
  for (float x = 0.5f; x < 100; x += 3.1f)
    for (float y = 0.5f; y < 100; y += 3.1f) {
      const auto inside = [&](const Triangle& piece) {
        const auto side = [&](int i) {
          const Vec2 a = piece.corners[i], way = piece.corners[(i + 1) % 3] - a, to = Vec2{x, y} - a;
          // The cross product is positive when the point lies to the left of the edge. Three of
          // them inside the small tolerance mean that it is in the triangle, provided the corners
          // run counterclockwise, so a piece wound the other way would leave a hole here.
          return way.x * to.y - way.y * to.x;
        };
        return side(0) >= -1e-3f && side(1) >= -1e-3f && side(2) >= -1e-3f;
      };
      EXPECT_TRUE(std::ranges::any_of(pieces, inside)) << x << ", " << y;
    }
  // A huge box with tiny steps must not produce pieces without limit: 10922 is the most that
  // passes.
  EXPECT_LT(crackBox({9000, 9000}, {1, 1}, 1e-3f, 1e-9f).size() * 6, 65536u);
}

TEST(Crack, TrianglesShrinkToTheirMiddle) {
  // Each side moves inwards by 5. The legs give the corner (5, 5), and the long side 4x + 3y = 120
  // becomes 4x + 3y = 95, which meets y = 5 at x = 20.
  const auto small = makeTriangleSmaller({0, 0}, {30, 0}, {0, 40}, 5);
  EXPECT_LT((small[0] - Vec2{5, 5}).length(), 0.001f);
  EXPECT_LT((small[1] - Vec2{20, 5}).length(), 0.001f);
  // The sides are 30, 40 and 50, so the inscribed circle has the radius 1200 / 120 = 10 and its
  // middle at (10, 10). From 10 on all corners meet there and must not cross over.
  for (const float by : {10.f, 50.f})
    for (const Vec2 corner : makeTriangleSmaller({0, 0}, {30, 0}, {0, 40}, by))
      EXPECT_LT((corner - Vec2{10, 10}).length(), 0.001f);
  // A triangle without an extent has a perimeter of 0, and a division by it would give NaN, which
  // equals nothing.
  EXPECT_EQ(makeTriangleSmaller({1, 1}, {1, 1}, {1, 1}, 1)[2], (Vec2{1, 1}));
}

TEST_F(AuthoredTest, PiecesFallAfterTheirDelay) {
  files().addSearchPath(SOURCE_DIR "/samples");  // for the shader
  savePng(filled(60, 60, {255, 0, 0}), folder + "pane.png");
  const auto pane = show(BreakSprite::create("pane.png", 15, 3), 50, 50);
  pane->doCrack({50, 50});
  pane->generateDelayTimeForTris(0, 1);
  // The delays are spread so that both bounds are really reached, not just approached.
  const auto [first, last] = std::ranges::minmax(pane->getPieces(), {}, &Tri::delay);
  EXPECT_EQ(first.delay, 0);
  EXPECT_EQ(last.delay, 1);
  draw();
  // The pane is 60 wide around 50 and thus starts at 20.
  EXPECT_EQ(at(15, 50), (Color{0, 0, 0})) << "nothing beyond the picture";
  // Without delays all pieces start falling together, so the first one can stand for the rest.
  pane->generateDelayTimeForTris(0, 0);
  const float height = pane->getPieces()[0].corners[0].y;
  pane->run(FallOffAction::create(2));
  for (int i = 0; i < 121; ++i) director().step(1 / 60.f);
  EXPECT_NEAR(height - pane->getPieces()[0].corners[0].y, 1210, 5);
  // Puts the fallen pieces back, so the middle is red again.
  pane->reSet();
  draw();
  EXPECT_EQ(at(50, 50), (Color{255, 0, 0}));
  EXPECT_EQ(BreakSprite::create("none.png"), nullptr);
}

// --- Lights ---

TEST_F(AuthoredTest, LightsTellTheirShaderHowBrightTheyAre) {
  write("light.fsh",
        "uniform float u_opacity; void main() { gl_FragColor = vec4(u_opacity / 2.0, 0.0, 0.0, 1.0); }");
  const auto effect = make<Effect>();
  EXPECT_TRUE(effect->initGLProgramState(std::string("light.fsh")));
  const auto light = show(BreathLightSprite::create("dot.png"), 50, 50);
  light->setEffect(effect);
  step(0.5f);
  EXPECT_NEAR(light->getOpacityValue(), 1.1f, 0.01f);
  draw();
  EXPECT_NEAR(at(50, 50).r, 140, 2);
  g_oRandom = 11;
  BreathLightSprite::create(textures().load("dot.png"));
  // Making a light draws from the battle's generator, so even a light that nobody shows moves the
  // sequence on.
  EXPECT_NE(g_oRandom, 11u);
  const auto beam = show(AimLightingSprite::create("dot.png"), 50, 90);
  step(0.2f);
  EXPECT_NEAR(beam->getScaleY(), 41, 0.1f);
  EXPECT_EQ(AimLightingSprite::create("none.png"), nullptr);
}

TEST_F(AuthoredTest, BlurMixesNeighbours) {
  savePng(quarters(32), folder + "quarters.png");
  const auto sprite = show(EffectSprite::create("quarters.png"), 50, 50);
  // With a single sample there is nothing to mix, and a point close to the border between red and
  // green stays pure.
  const auto blur = make<EffectBlur>(4, 1);
  sprite->setEffect(blur);
  draw();
  EXPECT_EQ(at(47, 60), (Color{255, 0, 0}));
  blur->setBlurSampleNum(4);
  draw();
  EXPECT_EQ(at(47, 60), (Color{255, 0, 0})) << "not before it is bound again";
  // Binding the effect again hands the new number of samples to the shader. Then green reaches
  // over the border at 50 to 48, but not as far as 40.
  blur->setTarget(sprite);
  draw();
  EXPECT_GT(at(48, 60).g, 20);
  EXPECT_EQ(at(40, 60), (Color{255, 0, 0}));
}

TEST_F(AuthoredTest, SplashesFadeOnceTheirSpotsAreOut) {
  std::filesystem::create_directories(folder + "image");
  for (const char* name : {"image/splashSpot1.png", "image/splashSpot2.png"})
    savePng(filled(8, 8, {255, 255, 255}), folder + name);
  const auto splash = show(make<SplashNode>(), 0, 0);
  draw();
  EXPECT_EQ(at(50, 50).r, 0);
  splash->OnStart({50, 50});
  EXPECT_EQ(splash->getLayer()->spots().size(), 30u);
  draw();
  EXPECT_EQ(at(50, 50).r, 255);
  // Four seconds are enough for the spots to shrink to nothing and for the highlight to fade after
  // them. Starting again must bring the highlight back to 1, or the second splash would be
  // invisible.
  for (int i = 0; i < 240; ++i) director().step(1 / 60.f);
  EXPECT_EQ(splash->getLayer()->spots()[0].radius, 0);
  EXPECT_LT(splash->getLayer()->getMetaBall()->getHighlight(), 0.001f);
  splash->OnStart({50, 50});
  EXPECT_EQ(splash->getLayer()->getMetaBall()->getHighlight(), 1);
  splash->OnEnd();
  draw();
  EXPECT_EQ(at(50, 50).r, 0);
}

// --- Water ---

TEST_F(AuthoredTest, WavesPassThroughTheSurface) {
  savePng(filled(40, 40, {255, 0, 0}), folder + "sea.png");
  const auto water = show(EffRippleH::create("sea.png"), 50, 50);
  // The picture is 40 wide around 50, so it covers 30 to 70, and both presses fall one beyond its
  // edges.
  water->pressAtX(29, 10, 10);
  water->pressAtX(71, 10, 10);
  director().step(0.01f);
  draw();
  EXPECT_EQ(at(50, 68), (Color{255, 0, 0})) << "beside the water nothing is pressed";
  water->pressAtX(50, 20, 12);
  director().step(0.01f);
  director().step(0.01f);
  draw();
  // The surface lies at 70. After the press it has sunk below 68 near the middle, while the water
  // at 35 is still there.
  EXPECT_EQ(at(52, 68), (Color{0, 0, 0}));
  EXPECT_EQ(at(52, 35), (Color{255, 0, 0}));
  EXPECT_EQ(EffRippleH::create("none.png"), nullptr);
}

// --- Growing lines ---

TEST_F(AuthoredTest, LinesGrowAndHide) {
  const auto liner = show(make<GrowLiner>(), 0, 0);
  liner->createInitLineDataAndMap(3, 2, {255, 0, 0});
  liner->SetTargetPosition({50, 10});
  GrowLineMovementDataSt tree{.kind = GrowLineMovementDataSt::Sequence};
  tree.PushMovementData(0.4f, 3, {}, {}, {}, {0, 80});
  tree.PushMovementData(0.4f, 99, {}, {}, {}, {});
  tree.PushHideData(0.2f, 3);
  liner->SaveGrowLinerMovmentDataCtrlStWithName("grow", tree);
  // A group without any movements has to be run without harm, too.
  liner->SaveGrowLinerMovmentDataCtrlStWithName("none", {.kind = GrowLineMovementDataSt::Spawn});
  liner->RunGroupMovmentByKey("none", 0);
  liner->RunGroupMovmentByKey("grow", 0);
  step(0.2f);
  // Half of the 0.4 s has passed, so the end is half-way to 80.
  EXPECT_NEAR(liner->getEndPointByLineID(3)->position.y, 40, 0.01f);
  draw();
  EXPECT_EQ(at(50, 40), (Color{255, 0, 0}));
  EXPECT_EQ(at(50, 60), (Color{0, 0, 0}));
  step(0.6f);
  // The line is hidden through its points, which stay in the liner and can still be asked for.
  EXPECT_FALSE(liner->getStartPointByLineID(3)->visible);
  EXPECT_EQ(liner->createHideMovementByLineID(1, 4), nullptr);
  EXPECT_EQ(liner->getEndPointByLineID(4), nullptr);
}

TEST_F(AuthoredTest, LineFilesComeBackWhole) {
  write("lines.xml", R"(<growliner version="1.0">
    <group name="loop"><l type="loop" count="3"><p name="4" lw="2" r="1" a="1"/><p name="9"/></l></group>
    <group name="loop"><l type="base"><p name="8"/></l></group>
    <group name="base"><l type="base"><p name="2" lw="1" g="1" a="0.5"/><p name="7"/></l>
      <point><p name="a" x="1" y="2"/><p name="b" x="30" y="40"/><p name="a" x="9"/></point>
      <movement name="go"><ctrl type="sq"><ctrl type="grow" target="2" sb="a" so="a" eb="a" eo="b" dr="0.5"/>
        <ctrl type="hide" target="7" dr="0.1"/></ctrl></movement></group></growliner>)");
  GrowLinerDataHelper helper;
  const auto liner = make<GrowLiner>();
  helper.CookGrowLinerByFilePath("lines.xml", "loop", liner);
  // The loop takes its first line, 4, as a pattern and makes three with rising ids: 4, 5 and 6.
  // The second entry, 9, is left out, and nothing is made for the ids around them.
  for (const int id : {3, 4, 6, 7, 9}) EXPECT_EQ(liner->getLineByID(id) != nullptr, id == 4 || id == 6) << id;
  EXPECT_EQ(liner->getLineByID(5)->color, (Color{255, 0, 0}));
  ASSERT_TRUE(helper.WriteXMLBYGroupData(helper.ReadXMLByFilePath("lines.xml").at("base"), "copy.xml"));
  // Cooks the file and its written copy in the same way, so whatever the writer drops shows up as
  // a difference.
  for (const char* file : {"lines.xml", "copy.xml"}) {
    const auto shown = show(make<GrowLiner>(), 0, 0);
    helper.CookGrowLinerByFilePath(file, "base", shown);
    ASSERT_NE(shown->getLineByID(7), nullptr) << file;
    // An alpha of 0.5 comes out as 128.
    EXPECT_EQ(shown->getLineByID(2)->color, (Color{0, 255, 0, 128}));
    shown->RunGroupMovmentByKey("go", 0);
    step(0.5f);
    // The growth takes 0.5 s and ends on the point b, at (30, 40).
    EXPECT_LT((shown->getEndPointByLineID(2)->position - Vec2{30, 40}).length(), 0.01f) << file;
  }
  EXPECT_TRUE(helper.MakeGrowLinerGroupData());
  EXPECT_EQ(helper.ReadXMLByFilePath("Test.xml").at("bl").movements.at("grow").children.size(), 1u);
  EXPECT_TRUE(helper.ReadXMLByFilePath("none.xml").empty());
  // Nobody can create files under this path, so the writer has to report the failure.
  Files::setWritablePath("/proc/nowhere/");
  EXPECT_FALSE(helper.MakeGrowLinerGroupData());
}

TEST_F(AuthoredTest, FlatMovementsGrowOrHideAndSurviveAFile) {
  tinyxml2::XMLDocument flat;
  flat.Parse(R"(<m><e type="grow" target="2" dr="0.5" sb="a" so="b" eb="c" eo="d"/><x type="grow"/>
                   <e type="sq" target="7" dr="0.25"><e type="grow"/></e></m>)");
  GrowLinerDataHelper helper;
  GrowLinerGroup group{"flat"};
  GrowLinerMovementCtrl& top = group.movements["go"];
  top.kind = GrowLinerTotalTypeEnum::Sequence;
  top.children.push_back(std::make_unique<GrowLinerMovementCtrl>());
  // Takes the first sibling and goes on from there. The element named x is passed over although
  // its type is known, since its name isn't e.
  helper.setElementMovmenetData(flat.RootElement()->FirstChildElement(), top.children[0].get());
  ASSERT_TRUE(helper.WriteXMLBYGroupData(group, "flat.xml"));
  EXPECT_NE(readFile(folder + "flat.xml")->find(R"(<movement name="go" type="sq">)"), std::string::npos);
  const GrowLinerMovementCtrl& read = helper.ReadXMLByFilePath("flat.xml").at("flat").movements.at("go");
  // The entries are found through two nested children of the movement once they have gone through
  // the file.
  const auto& list = read.children.at(0)->children.at(0)->children;
  ASSERT_EQ(list.size(), 2u);
  EXPECT_EQ(list[0]->kind, GrowLinerTotalTypeEnum::Grow);
  EXPECT_EQ(list[0]->sb + list[0]->so + list[0]->eb + list[0]->eo, "abcd");
  // An entry that isn't of the type grow is read as hiding, here "sq", and what is nested in it
  // isn't added to the list.
  EXPECT_EQ(list[1]->kind, GrowLinerTotalTypeEnum::Hide);
  EXPECT_EQ(list[1]->target, 7);
  EXPECT_EQ(list[1]->duration, 0.25f);
}

TEST_F(AuthoredTest, ContainersAreListed) {
  // The port and the container table are shared by the whole program, so both are put back before
  // the first check can end the test.
  const auto port = tables::port();
  useSampleTables();
  g_oTblEffContainer.Reset();
  // Adds a row of its own to the sample tables; it must show up in the list like the rows that
  // were loaded.
  container({item(1, 2, "dot")});
  scene->removeAllChildren();
  MovementWirteManager manager;
  manager.GetTblToData();
  EXPECT_TRUE(manager.BeginWrite());
  tables::port() = port;
  g_oTblEffContainer.Reset();
  const std::string text = *readFile(folder + "MovementTBL.xml");
  EXPECT_NE(text.find(R"(<p name="star" path="effect/star"/>)"), std::string::npos);
  EXPECT_NE(text.find(R"(<p name="dot1" path="dot"/>)"), std::string::npos) << "a row that came later";
  EXPECT_LT(text.find("\"arrival\""), text.find("\"streak\""));
}

}  // namespace
