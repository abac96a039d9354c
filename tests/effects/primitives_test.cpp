#include <cmath>

#include "battle/barrage/random.h"
#include "effect_test.h"
#include "effects/primitives/motion.h"
#include "effects/primitives/position_changer.h"
#include "effects/primitives/ripple.h"
#include "effects/primitives/shader_sprites.h"
#include "effects/primitives/sprite3d.h"
#include "effects/primitives/sprite_effects.h"

using namespace engine;

namespace {

CTblEffConf::CItem rowOf(std::initializer_list<float> values) {
  CTblEffConf::CItem row;
  for (const float value : values) row.ConfItemList.push_back({"", std::to_string(value)});
  return row;
}

// Seconds, and how far it moves to the right in each frame.
void addStep(CTblEffConf::CItem& row, float seconds, float move) {
  std::vector<float> cells(25);
  cells[0] = seconds;
  cells[1] = cells[2] = 0.5f;
  cells[4 + 5 * 3] = 1;
  cells[5 + 5 * 3] = cells[6 + 5 * 3] = move;
  for (const float value : cells) row.ConfItemList.push_back({"", std::to_string(value)});
}

TEST_F(EffectTest, ActionSpritesPlayTheirSteps) {
  CTblEffConf::CItem row;
  addStep(row, 0.2f, 1);
  addStep(row, 0.1f, 10);
  addStep(row, 0, 100);
  addStep(row, 1, 100);
  const auto sprite = show(ActionEffect::create("dot.png"), 0, 0);
  sprite->setUpdating(true);
  sprite->setLoop(false);
  EXPECT_TRUE(sprite->UpdateActionParamList(&row));
  EXPECT_EQ(row.ConfItemList.size(), 50u) << "cut where a step has no duration";
  step(1);
  EXPECT_EQ(sprite->getPosition().x, 12);
  EXPECT_TRUE(sprite->isFinished());
  row.ConfItemList.pop_back();
  row.ConfItemList.erase(row.ConfItemList.begin(), row.ConfItemList.begin() + 25);
  EXPECT_FALSE(sprite->UpdateActionParamList(&row));
  EXPECT_EQ(ActionEffect::create("none.png"), nullptr);
}

// The battle's course must not depend on which pictures a phone has.
TEST_F(EffectTest, FakeParticlesDrawAlikeWithoutTheirPicture) {
  CTblEffConf::CItem steps;
  addStep(steps, 0.3f, 0);
  CTblEffConf::CItem set = rowOf({100, 0, 20, 6, 1, 1.5f, 0.5f, 0.5f, 0, -5, 5, 10, 50, 3, 80, 20, 4, 0});
  uint32_t after[2];
  for (const int missing : {0, 1}) {
    g_oRandom = 5;
    const auto system = show(FakeParticleSystem::create(missing ? "none.png" : "dot.png"), 50, 50);
    system->UpdateActionParamList(&steps);
    system->UpdateFakeParticleParamList(&set);
    step(1);
    after[missing] = g_oRandom;
    EXPECT_GT(system->getChildren().size(), 0u);
    for (const auto& particle : system->getChildren())
      EXPECT_EQ(particle->getRotation(), 5) << "never from below 0 up";
    system->remove();
  }
  EXPECT_EQ(after[0], after[1]);
  EXPECT_NE(after[0], 5u);
}

TEST_F(EffectTest, BeamsRepeatTheirPicture) {
  const auto beam = show(LaserEffect::create("dot.png"), 50, 10);
  for (const auto& [length, top] : {std::pair{25.f, 39}, {30.f, 39}, {31.f, 49}, {-5.f, 19}}) {
    beam->SetLength(length);
    draw();
    EXPECT_EQ(at(50, top), (Color{255, 0, 0})) << length;
    EXPECT_EQ(at(50, top + 2), (Color{0, 0, 0})) << length;
  }
}

TEST_F(EffectTest, ShaderPassesLieUnderAndOverTheSprite) {
  std::filesystem::create_directories(folder + "Shaders2D");
  write("Shaders2D/EffectMovingY.fsh", "void main() { gl_FragColor = vec4(0.0, 0.0, 1.0, 1.0); }");
  const auto sprite = show(EffectSprite2D::create("dot.png"), 50, 50);
  sprite->addEffect(createEffect<EffectMovingY>(), -1);
  sprite->addEffect(nullptr, 1);
  draw();
  EXPECT_EQ(at(50, 50), (Color{255, 0, 0}));
  sprite->addEffect(createEffect<EffectMovingY>(), 5);
  draw();
  EXPECT_EQ(at(50, 50), (Color{0, 0, 255}));
}

TEST_F(EffectTest, RipplesSpreadInsideTheBorder) {
  savePng(quarters(64), folder + "pond.png");
  const auto pond =
      show(Eff::EffRrippleSprite::createRippleSprite("pond.png", -1, {32, 32, 0, 0}, 900, 20, 0.1f), 50, 50);
  ASSERT_NE(pond, nullptr);
  draw();
  const Image before = picture;
  step(0.5f);
  draw();
  EXPECT_NE(picture.pixels, before.pixels);
  EXPECT_EQ(at(19, 81), (Color{255, 0, 0})) << "the corner stands still";
  EXPECT_EQ(Eff::EffRrippleSprite::createRippleSprite("none.png", 8, {}, 1, 1, 1), nullptr);
}

TEST_F(EffectTest, RibbonsStayWhereTheirOwnerWas) {
  const auto owner = show(make<Node>(), 20, 50);
  const auto ribbon = Eff::EffMotion::create(1, 2, 10, {255, 255, 0}, "dot.png", owner);
  owner->add(ribbon);
  for (int x = 20; x <= 80; x += 10) {
    owner->setPosition(float(x), 50);
    draw();
    director().step(0.01f);
  }
  draw();
  EXPECT_GT(at(40, 50).r, 200);
  EXPECT_EQ(ribbon->getPosition(), (Vec2{80, 50}));
  owner->setPosition(20, 90);
  draw();
  EXPECT_GT(at(40, 50).r, 200);
  EXPECT_EQ(Eff::EffMotion::create(1, 2, 10, {}, "none.png", owner), nullptr);
}

TEST_F(EffectTest, ModelsPlayByTheOrderOfTheirNames) {
  write("cube.c3b", R"({"corners": [[0, 0, 0], [9, 0, 0], [0, 9, 0]], "faces": [[0, 1, 2]]})");
  write("cube.xml",
        R"(<m><arm name="cube"><ani name="b" from="0" to="30"/><ani name="a" from="30" to="60" s="2"/>
                       <ani name="a" from="0" to="1"/><ani name="c" from="1"/></arm></m>)");
  auto* const manager = Spriter3DDataManager::GetInstance();
  manager->AsyLoadAllMessage("cube.c3b", "dot.png", "cube.xml");
  EXPECT_EQ(manager->GetAllAnimationsNameBySpriterName("cube"), (std::vector<std::string>{"a", "b"}));
  const auto cube = show(EffectSprite3D::createWithSprite3dName("cube"), 50, 50);
  ASSERT_NE(cube, nullptr);
  cube->m_bListenAnimation = true;
  cube->OnListenToAnimation([this](const std::string& name, EffS3DMovementType type) {
    heard += name + std::to_string(int(type)) + " ";
  });
  cube->PlayAnimationWithIndex(0, 0);
  cube->PlayAnimationWithIndex(5, -1);
  step(0.6f);
  EXPECT_EQ(heard, "a0 a1 ") << "half a second at double speed";
  cube->addEffect(Effect3DOutline::create(), -1);
  draw();
  EXPECT_EQ(EffectSprite3D::createWithSprite3dName("nobody"), nullptr);
}

TEST(PositionChanger, TakesItsStepsThenHoldsTheEnd) {
  const auto node = make<Node>();
  const auto changer = Eff::PositionChangeData::createWithTarget(node);
  changer->SetMovementData({0, 0}, {8, 4}, 4);
  for (const float x : {2.f, 4.f, 6.f, 8.f, 8.f}) {
    changer->UpdataTimes();
    EXPECT_EQ(node->getPosition().x, x);
  }
  changer->SetMovementData({1, 1}, {3, 3}, 0);
  EXPECT_EQ(node->getPosition(), (Vec2{3, 3}));
  node->setPosition(9, 9);
  changer->UpdataTimes();
  EXPECT_EQ(node->getPosition(), (Vec2{9, 9}));
}

}  // namespace
