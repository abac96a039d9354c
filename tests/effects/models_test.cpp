#include "effect_test.h"
#include "effects/models/areas.h"
#include "effects/models/enemies.h"
#include "effects/models/hits.h"
#include "effects/models/laser.h"
#include "effects/models/plane.h"
#include "effects/port.h"
#include "effects/primitives/particle_nodes.h"
#include "effects/primitives/spiner.h"
#include "engine/action.h"
#include "tables/table_files.h"

using namespace engine;

namespace {

struct ModelsTest : EffectTest {
  ModelsTest() {
    g_oTblEffNode.Reset();
    g_oTblEffNode.LoadFromString(
        utf16("notes\nID\tClassType\tResPath\tActionParam\tDesc\ntypes\n"
              "1\t2\twave.xml\tloop;1\t\n2\t5\tdot.png\t\t\n3\t2\twave.xml\tstart;0\t\n"));
    for (const char* const name : {"hero", "z_sun", "pet", "Tx_Mz", "fly_dragonbone", "eff_huo", "still"}) {
      if (!files().exists(std::string(name) + ".xml"))
        write(std::string(name) + ".xml", *files().read("wave.xml"));
      Armature::addFiles("", "", std::string(name) + ".xml");
    }
    Armature::addFiles("", "", "wave.xml");
    write("Monster_Lifebar.json", R"({"type": "Layout", "name": "root", "size": [50, 9], "children": [
      {"type": "LoadingBar", "name": "ProgressBar_Monster_Lifebar"}]})");
  }
  ~ModelsTest() override {
    g_oTblEffNode.Reset();
    Display::disposeAll();
    Eff::port() = {};
  }
  RefPtr<Eff::BossNode> boss(bool blood = false) {
    const auto model = Eff::BossNode::createBossWithArmture(3, "hero", blood, false, false);
    show(model, 50, 50);
    return model;
  }
};

TEST_F(ModelsTest, EffectsGoByTheirTags) {
  const auto model = boss();
  const size_t own = model->getChildren().size();
  EXPECT_EQ(model->PlayEffect(), Eff::noTag);
  EXPECT_EQ(model->AddChild(nullptr), Eff::noTag);
  EXPECT_EQ(model->AddChild(make<Node>()), 1u);
  Eff::EffParam* const param = model->GetEffParam();
  param->Active = 4;
  param->EffID = 2;
  EXPECT_EQ(model->PlayEffect(), 2u);
  EXPECT_EQ(model->PlayEffOnPos(99, {}), Eff::noTag);
  EXPECT_EQ(model->PlayEffOnBone(1, "hand"), 3u);
  EXPECT_EQ(model->PlayEffOnBone(1, "tail"), Eff::noTag);
  for (const uint32_t tag : {Eff::noTag, 0u, 99u}) model->StopEffectByIndex(tag);
  EXPECT_EQ(model->getChildren().size(), own + 3);
  for (const uint32_t tag : {1u, 2u, 3u, 3u}) model->StopEffectByIndex(tag);
  step(1);
  EXPECT_EQ(model->getChildren().size(), own);
}

TEST_F(ModelsTest, CompositeEffectsComeFromTheBattle) {
  Eff::port().playCustomized = [this](Node* layer, uint16_t id, Vec2, int32_t) {
    heard += std::to_string(id);
    layer->add(make<Node>());
  };
  const auto model = boss();
  const size_t own = model->getChildren().size();
  const uint32_t tag = model->PlayEffOnPos(750, {3, 4});
  EXPECT_EQ(heard, "750");
  model->StopPosEff(tag);
  EXPECT_EQ(model->getChildren().size(), own);
}

TEST_F(ModelsTest, ModelsWithoutASkeletonAnswerNeutrally) {
  const auto pet = show(Eff::PetNode::createPet("pet"), 50, 50);
  EXPECT_EQ(pet->GetBindModelPosition(), Vec2());
  Vec2 place;
  EXPECT_FALSE(pet->GetRealBindPosition("hand", place));
  EXPECT_FALSE(pet->QueryAnimationExist("start"));
  pet->PlayAnimationWithNames("a");
  pet->PlayAnimationWithNames("a", {}, "b", 10, "c", "d");
  pet->PlayEffContainerAction(1, {}, 2, 10, 3, 4);
  EXPECT_EQ(pet->PlayEffOnBone(1, "hand"), Eff::noTag);
  EXPECT_FALSE(pet->ChangeToGridNode(make<Node>()));
  pet->RecycleDragonbone();
  EXPECT_EQ(Eff::PetNode::createPet("nobody"), nullptr);
  EXPECT_EQ(Eff::BossNode::createBossWithArmture(1, "nobody", false, false, true), nullptr);
}

TEST_F(ModelsTest, LifeBarsDrainAndFillByFrames) {
  const auto model = boss(true);
  auto* const bar = model->find<LoadingBar>("ProgressBar_Monster_Lifebar");
  ASSERT_NE(bar, nullptr);
  const auto frames = [&](float percent) {
    const float before = bar->getPercent();
    model->setBlood(percent);
    int count = 0;
    for (; bar->getPercent() != percent && count < 200; ++count) director().step(0.01f);
    return before < percent ? count : -count;
  };
  EXPECT_FALSE(bar->getParent()->isVisible());
  EXPECT_EQ(frames(50), -25);
  EXPECT_TRUE(bar->getParent()->isVisible());
  EXPECT_EQ(frames(100), 50);
  frames(0);
  EXPECT_FALSE(bar->getParent()->isVisible());
  model->OnDead([this] { heard += "dead"; });
  EXPECT_EQ(heard, "dead");
}

TEST_F(ModelsTest, APetTrailsItsPlaneButNotInItsRage) {
  const auto plane = show(Eff::PlaneNode::createPlaneWithArmature("hero", "pet"), 20, 20);
  plane->DoSetPosition({30, 20});
  EXPECT_EQ(plane->getPosition(), (Vec2{30, 20}));
  EXPECT_EQ(plane->GetPet()->getPosition(), (Vec2{-10, 0}));
  for (int i = 0; i < 8; ++i) director().step(1 / 60.f);
  EXPECT_NEAR(plane->GetPet()->getPosition().x, 0, 1e-4);
  plane->PlayAction(22);
  plane->DoSetPosition({50, 20});
  EXPECT_NEAR(plane->GetPet()->getPosition().x, 0, 1e-4);
  Vec2 place;
  EXPECT_TRUE(plane->GetRealBindPosition("hand", place));
  EXPECT_EQ(place, (Vec2{50, 20}));
  plane->OnDead([this] { heard += "dead "; });
  EXPECT_FALSE(plane->GetPet()->isVisible());
  step(1);
  EXPECT_EQ(heard, "");
  step(0.2f);
  EXPECT_EQ(heard, "dead ");
}

TEST_F(ModelsTest, APooledDisplayStaysWithItsNewOwner) {
  Armature::addFiles("", "", "z_sun.xml");
  const auto first = show(Eff::PlaneNode::createPlaneWithArmature("z_sun_dragonbone", ""), 20, 20);
  Node* const display = first->GetBindModel();
  const auto second = show(Eff::PlaneNode::createPlaneWithArmature("z_sun_dragonbone", ""), 20, 20);
  EXPECT_EQ(second->GetBindModel(), display);
  first->RecycleDragonbone();
  EXPECT_EQ(display->getParent(), second);
  EXPECT_EQ(first->GetBindModel(), nullptr);
  first->PlayAction(22);
  first->RED();
  second->RecycleDragonbone();
  EXPECT_EQ(display->getParent(), nullptr);
}

TEST_F(ModelsTest, ALaserKeepsItsHitAtItsEnd) {
  EXPECT_EQ(Eff::Laser::createLaser(99), nullptr);
  const auto laser = show(Eff::Laser::createLaser(1), 50, 10);
  laser->setLength(30, 1, true);
  const size_t children = laser->getChildren().size();
  laser->setLength(40, 1, true);
  EXPECT_EQ(laser->getChildren().size(), children);
  EXPECT_EQ(laser->getChildren().back()->getPosition(), (Vec2{0, 40}));
  laser->setLength(40, 1, false);
  EXPECT_EQ(laser->getChildren().size(), children - 1);
  laser->setLength(40, 99, true);
  EXPECT_FALSE(laser->isHitShown());
  laser->setLength(40, 3, true);
  step(2);
  EXPECT_FALSE(laser->isHitShown()) << "its own effect has ended";
  laser->Stop();
  laser->Stop();
  laser->setLength(10, 1, false);
}

TEST_F(ModelsTest, HitsLeaveNothingBehind) {
  const auto layer = show(make<Node>(), 10, 10);
  for (int type = -1; type < 20; ++type) layer->run(FireHurt::create({30, 40}, {}, type));
  EXPECT_EQ(layer->getChildren().size(), 1u) << "only one kind has its files here";
  EXPECT_EQ(layer->getChildren()[0]->getPosition(), (Vec2{20, 30}));
  step(2);
  EXPECT_EQ(layer->getChildren().size(), 0u);
  EXPECT_EQ(layer->runningActions(), 0u);
}

TEST_F(ModelsTest, AreasAreMaskedAndStruck) {
  std::filesystem::create_directories(folder + "demo");
  savePng(filled(4, 4, {0, 255, 0}), folder + "demo/tb2.png");
  Node* const area = show(make<Node>(), 25, 25);
  area->setContentSize({20, 20});
  area->run(MaskEffect::create(1, {}));
  write("yun.xml", *files().read("wave.xml"));
  Armature::addFiles("", "", "yun.xml");
  Node* const layer = show(make<Node>(), 10, 10);
  layer->run(AoeAction::create({70, 70}, {}, 1));
  layer->run(AoeAction::create({70, 30}, {}, 9));  // of no kind
  step(0.2f);
  draw();
  EXPECT_EQ(at(33, 33), (Color{0, 255, 0}));
  EXPECT_EQ(at(37, 37), (Color{0, 0, 0}));
  EXPECT_EQ(at(70, 70), (Color{255, 0, 0}));
  EXPECT_EQ(layer->getChildren().size(), 1u);
}

TEST_F(ModelsTest, ACoverStaysUntilItIsStopped) {
  write("TX_BaoHuZhao.xml", R"({"bones": [{"name": "ring", "picture": "dot.png"}], "animations": [
    {"name": "BaoHuZhao_Start", "seconds": 0.2}, {"name": "BaoHuZhao", "seconds": 0.2},
    {"name": "BaoHuZhao_End", "seconds": 0.4}]})");
  Armature::addFiles("", "", "TX_BaoHuZhao.xml");
  const auto cover = Eff::ProtectiveCover::createProtectiveCover(1, 1);
  show(cover, 50, 50);
  cover->onEffectCallBack([this] { heard += "gone"; });
  cover->SetSize({});
  cover->Start();
  step(3);
  draw();
  EXPECT_EQ(at(70, 70), (Color{255, 0, 0}));
  cover->Stop();
  step(0.2f);
  EXPECT_EQ(heard, "");
  step(0.4f);
  EXPECT_EQ(heard, "gone");
  EXPECT_FALSE(cover->getParent());
}

TEST_F(ModelsTest, ParticlesPlayOneAfterTheOther) {
  std::filesystem::create_directories(folder + "demo");
  write("demo/Bong.plist", *files().read("burst.plist"));  // each lives half a second
  const auto node = Eff::EffParticleNode::createParticleNode();
  show(node, 50, 50);
  node->PushEffect(Eff::_EffParticleCase::Bong, moveBy(0.2f, {10, 0}), false);
  for (const bool withNext : {true, false}) node->PushEffect(Eff::_EffParticleCase::Bong, nullptr, withNext);
  node->OnAllParticleRunOver([this] { heard += "over"; });
  const auto shown = [&] { return std::ranges::count_if(node->getChildren(), &Node::isVisible); };
  node->StartAction();
  step(0.3f);
  EXPECT_EQ(shown(), 1);
  EXPECT_EQ(node->getPosition().x, 60);
  step(0.4f);
  EXPECT_EQ(shown(), 3);
  EXPECT_EQ(heard, "");
  step(0.5f);
  EXPECT_EQ(heard, "over");
  node->StopAllAction();
  EXPECT_EQ(shown(), 0);
}

TEST_F(ModelsTest, EffectActionsAddToOtherMotion) {
  const auto node = show(make<Node>(), 0, 0);
  node->run(EffectAction::create(1, {10, 0}));
  for (int i = 0; i < 5; ++i) {
    director().step(0.1f);
    node->setPosition(node->getPosition() + Vec2{0, 1});
  }
  EXPECT_NEAR(node->getPosition().x, 5, 1e-3);
  EXPECT_NEAR(node->getPosition().y, 5, 1e-3);
}

TEST_F(ModelsTest, EveryKindOfModelPlaysByName) {
  std::filesystem::create_directories(folder + "battlemodel/monster_spine");
  write("battlemodel/monster_spine/fly.json", *files().read("wave.json"));
  CTblEffContainer::CItem row;
  row.EffIndex = "wave";
  row.EffItemList = {item(1, 13, "wave")};
  g_oTblEffContainer._AddItem(row.EffIndex, &row);
  struct Case {
    const char* name;
    bool container, spine;
  };
  for (const auto& [name, container, spine] : {Case{"hero", false, false},
                                               {"z_sun_dragonbone", false, false},
                                               {"fly", false, true},
                                               {"wave", true, false}}) {
    const auto model = Eff::BossNode::createBossWithArmture(3, name, true, container, spine);
    ASSERT_NE(model, nullptr) << name;
    show(model, 50, 50);
    Vec2 place;
    EXPECT_TRUE(model->GetRealBindPosition("hand", place)) << name;
    EXPECT_EQ(place, (Vec2{50, 50})) << name;
    EXPECT_EQ(model->QueryAnimationExist("loop"), !container) << name;
    model->RED();
    model->UNRED();
    if (container) continue;
    heard.clear();
    model->PlayAnimationWithNames(
        "end", [this](auto...) { heard += "next "; }, "loop");
    auto* const skeleton = dynamic_cast<Skeleton*>(model->GetBindModel());
    step(0.2f);
    EXPECT_EQ(skeleton->getAnimation(), "end") << name;
    step(2.2f);
    EXPECT_EQ(skeleton->getAnimation(), "loop") << name;
    EXPECT_TRUE(heard.starts_with("next ")) << name;
    model->PlayAnimationWithNamesAndCount("start", 2, "end");
    step(3.5f);
    EXPECT_NE(skeleton->getAnimation(), "loop") << name;
    model->RecycleDragonbone();
  }
}

TEST_F(ModelsTest, ModelsWithoutPicturesKeepTheirLifeBarByKind) {
  for (const auto& [kind, y] : {std::pair{1, -45.f}, {2, -90.f}, {3, -125.f}, {7, -175.f}}) {
    const auto model = Eff::BossNode::createBossWithArmture(uint8_t(kind), "still", true, false, false);
    const Node* const bar = model->find("ProgressBar_Monster_Lifebar");
    EXPECT_EQ(bar->getParent()->getParent()->getPosition(), (Vec2{0, y})) << kind;
  }
}

TEST_F(ModelsTest, ShieldsFitTheirModel) {
  const auto model = boss();
  Eff::EffParam* const param = model->GetEffParam();
  param->Active = 4;
  param->EffID = 2;
  model->PlayEffect();
  EXPECT_EQ(dynamic_cast<Eff::MotionProtective*>(model->getChildren().back().get())->m_fRadius, 10);
}

TEST_F(ModelsTest, CodesPlayOnThePlaneAndItsPet) {
  struct Case {
    uint8_t code;
    const char *plane, *pet;
  };
  const auto plane = show(Eff::PlaneNode::createPlaneWithArmature("hero", "pet"), 20, 20);
  auto* const body = dynamic_cast<Armature*>(plane->GetBindModel());
  for (const auto& [code, onPlane, onPet] : {Case{1, "XiaoHuo", "xiaohuo"},
                                             {2, "start", "xiaohuo"},
                                             {3, "ZiZhongHuo", "xiaohuo"},
                                             {4, "DaHuo", "Normal"},
                                             {5, "Skill01", "Normal"},
                                             {22, "BaoZou", "BaoZou"},
                                             {23, "BaoZou", "BaoZou"},
                                             {24, "putong", "Normal"},
                                             {25, "putong", "xiaohuo"},
                                             {26, "ZiZhongHuo", "xiaohuo"},
                                             {50, "start", "Normal"}}) {
    body->play("start");
    for (Armature* const wing : {plane->GetPet()->GetLeftWing(), plane->GetPet()->GetRightWing()})
      wing->play("Normal");
    plane->PlayAction(code);
    step(1);
    EXPECT_EQ(body->getAnimation(), onPlane) << int(code);
    EXPECT_EQ(plane->GetPet()->GetLeftWing()->getAnimation(), onPet) << int(code);
    EXPECT_EQ(plane->GetPet()->GetRightWing()->getAnimation(), onPet) << int(code);
  }
  Eff::PlaneNode::createPlaneWithArmature("", "pet")->PlayAction(22);
}

TEST_F(ModelsTest, AnAuraIsNoEffectOfTheModel) {
  const auto plane = show(Eff::PlaneNode::createPlaneWithArmature("hero", ""), 20, 20);
  Eff::PlaneNode::createYuanLiArmature(plane, true, true, 1);
  Eff::PlaneNode::createYuanLiArmature(plane, true, false, 5);
  Eff::PlaneNode::createYuanLiArmature(plane, false, true, 5);
  EXPECT_EQ(plane->childByTag(101), nullptr);
  Eff::PlaneNode::createYuanLiArmature(plane, true, true, 9);
  const Node* const aura = plane->childByTag(101);
  ASSERT_NE(aura, nullptr);
  EXPECT_EQ(aura->getOpacity(), 127);
  for (int i = 0; i < 101; ++i) plane->AddChild(make<Node>());
  plane->StopEffectByIndex(101);
  EXPECT_EQ(plane->childByTag(101), aura);
  plane->OnDead({});
  EXPECT_FALSE(aura->isVisible());
}

TEST_F(ModelsTest, DisplaysComeBackWhole) {
  const auto first = show(Eff::PlaneNode::createPlaneWithArmature("z_sun_dragonbone", ""), 20, 20);
  const RefPtr<Node> display = first->GetBindModel();
  first->RED();
  first->OnDead({});
  first->ChangeToGridNode(make<Node>());
  first->RecycleDragonbone();
  EXPECT_EQ(display->getParent(), nullptr);
  const auto second = show(Eff::PlaneNode::createPlaneWithArmature("z_sun_dragonbone", ""), 20, 20);
  EXPECT_EQ(second->GetBindModel(), display);
  EXPECT_EQ(display->getOpacity(), 255);
  EXPECT_TRUE(display->isVisible());
}

TEST_F(ModelsTest, ASkeletonMayOutliveItsModel) {
  RefPtr<Eff::BossNode> model = Eff::BossNode::createBossWithArmture(3, "hero", false, false, false);
  const RefPtr<Node> skeleton = model->GetBindModel();
  model->PlayAnimationWithNamesAndCount("start", 9, "end");
  scene->add(skeleton);
  model = nullptr;
  step(3);
  EXPECT_EQ(skeleton->getParent(), scene);
}

TEST_F(ModelsTest, FinalModelsWaitHidden) {
  std::filesystem::create_directories(folder + "battlemodel/hero");
  write("battlemodel/hero/last.json", *files().read("wave.json"));
  for (const auto& [name, exists] : {std::pair{"z_sun_dragonbone", true},
                                     {"hero", true},
                                     {"last.spine", true},
                                     {"nobody_dragonbone", false},
                                     {"nobody", false},
                                     {"nobody.spine", false},
                                     {"", false}}) {
    const auto plane = Eff::PlaneNode::createPlaneWithArmature("hero", "");
    plane->CreateFinalModel(name);
    ASSERT_EQ(plane->GetFinalModel() != nullptr, exists) << name;
    if (!exists) continue;
    EXPECT_FALSE(plane->GetFinalModel()->isVisible()) << name;
    EXPECT_EQ(plane->GetFinalModel()->getParent(), plane) << name;
  }
}

TEST_F(ModelsTest, AMonsterIsDeadASecondAfterItsLongestBurst) {
  std::filesystem::create_directories(folder + "demo");
  write("demo/bang.plist", *files().read("burst.plist"));
  const auto monster = show(Eff::MonsterNode::createMonsterWithArmture("hero"), 50, 50);
  monster->onFight();
  monster->toNormal();
  monster->OnDead([this, monster] {
    heard += "dead";
    monster->remove();
  });
  step(1.1f);
  EXPECT_EQ(monster->GetBindModel()->getOpacity(), 0);
  EXPECT_EQ(heard, "");
  step(0.2f);
  EXPECT_EQ(heard, "dead");
}

}  // namespace
