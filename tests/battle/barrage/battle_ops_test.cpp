// What scripts do with the battle around them, and skill scripts.
#include "battle/barrage/battle_ops.h"

#include "battle/barrage/editor_scene.h"
#include "battle/barrage/shows.h"
#include "battle/barrage/skill_ops.h"
#include "fixture.h"

namespace {
// A battle in which every object with a body has an entity, known by the object itself.
struct Port : BattlePort, BodyPort, ScenePort {
  std::vector<std::string> calls;
  bool canUseSkill = true, fakeDead = false;
  float angle = 0;
  int held = 0;
  engine::RefPtr<engine::Node> layer = engine::make<engine::Node>();
  std::vector<EffDone> reports, stops;

  CoreObject* FindObject(unsigned id) override {
    BarrageObj* o = BarrageMgr::Instance()->FindObject(id);
    return o ? o->m_poCore : nullptr;
  }
  BarrageObj* GetBarrageObj(CoreObject* core) override { return reinterpret_cast<BarrageObj*>(core); }
  unsigned GetCoreID(CoreObject* core) override { return GetObjID(GetBarrageObj(core)); }
  std::pair<float, float> GetBlood(CoreObject*) override { return {5, 0}; }
  bool IsFakeDead(CoreObject*) override { return fakeDead; }
  void HoldObject(unsigned) override { ++held; }
  void DoPutEnemyNode(unsigned) override { --held; }
  bool GetCanUseSkill() override { return canUseSkill; }
  unsigned DoUseSkill(BarrageObj*, unsigned, int, unsigned short skill, unsigned short,
                      const std::vector<std::string>&, const USESKILLData&, unsigned) override {
    calls.push_back("skill " + std::to_string(skill));
    return 1;
  }
  engine::RefPtr<engine::Node> CreateEffNodeByID(unsigned, EffDone done) override {
    reports.push_back(done);
    return engine::make<engine::Node>();
  }
  void StopEffNodeByID(engine::Node*, unsigned, EffDone done, bool) override { stops.push_back(done); }
  engine::Node* GetEffectLayer(bool) override { return layer; }
  void ShowMissileAlert(const MissileAlert& alert) override {
    PlaceMissileAlert(layer, engine::make<engine::Node>(), alert);
  }
  float GetHeightFactor() override { return 0.5f; }
  float GetBoneRotation(CoreObject*, const std::string&) override { return angle / 180 * kPi; }
  std::pair<int, int> GetSummonMonsterByIndex(unsigned index) override {
    return index == 0 ? std::pair{70000, 258} : std::pair{-1, 0};
  }
  float GetScrollOffset() override { return 30; }
};

struct BattleOps : Barrage {
  Port port;
  BarrageObjPlus* unit = InitSolutionPlus(0, {320, 600}, 0, 60010, 0, LayerType::Air, 0);
  BattleOps() {
    SetBarragePorts(&port, &port, &port);
    unit->m_poCore = reinterpret_cast<CoreObject*>(static_cast<BarrageObj*>(unit));
  }
  ~BattleOps() override { mgr.clearScenario(); }
};
}  // namespace

TEST_F(BattleOps, BonesTurnTheShorterWay) {
  const struct {
    float from, to, step;
    int frames;
  } cases[] = {{350, 10, 20 / 14.f, 14}, {10, 350, -20 / 14.f, 14}, {90, 91, 0, 0}, {0, 90, 90 / 14.f, 14}};
  for (const auto& c : cases) {
    port.angle = c.from;
    unit->m_nBoneFrames = 0;
    unit->m_fBoneAngleStep = 0;
    RotateBoneToAngle(unit, "", "gun", c.to, 250);
    EXPECT_NEAR(unit->m_fBoneAngleStep, c.step, 1e-3) << c.from;
    EXPECT_EQ(unit->m_nBoneFrames, c.frames);
  }
}

TEST_F(BattleOps, SummonsAndDropsAreQueued) {
  SummonMonster({1, 2}, 0);
  SummonMonster({1, 2}, 7);
  DropGoldItem(unit, 0);
  ASSERT_EQ(mgr.m_oVecSummonMsg.size(), 1u);
  EXPECT_EQ(mgr.m_oVecSummonMsg[0].m_nMonsterId, 70000 & 0xFFFF);
  EXPECT_EQ(mgr.m_oVecSummonMsg[0].m_nTag, 2);
  EXPECT_EQ(mgr.m_oVecSummonMsg[0].m_fScroll, -30);
  DropGoldItem(unit, 10);
  ASSERT_EQ(mgr.m_oVecSummonMsg.size(), 11u);
  for (size_t i = 1; i < 11; ++i) {
    EXPECT_EQ(mgr.m_oVecSummonMsg[i].m_nMonsterId, 60000);
    EXPECT_TRUE(mgr.m_oVecSummonMsg[i].m_nTag >= 1 && mgr.m_oVecSummonMsg[i].m_nTag <= 3);
  }
}

TEST_F(BattleOps, ExtraSkillsNeedLeave) {
  port.canUseSkill = false;
  UseExtraSkill(unit, 7, 1, {"0"}, 0);
  port.canUseSkill = true;
  UseExtraSkill(unit, 8, 1, {"0"}, 0);
  EXPECT_EQ(port.calls, std::vector<std::string>{"skill 8"});
  EXPECT_EQ(GetBloodPercent(unit), 0);  // of a maximum of 0
}

TEST_F(BattleOps, AnObjectWithoutABodyAnswersNeutrally) {
  BarrageObj* o = Bullet({320, 600});
  PlayAction(o, "", "a");
  RotateBone(o, "", "a", 90);
  RotateBoneToAngle(o, "", "a", 90, 250);
  LiftOff(o);
  EXPECT_EQ(GetBoneRotation(o, "", "a"), 0);
  EXPECT_EQ(GetBonePosition(o, "", "a"), BS_Vec2{});
  EXPECT_EQ(GetBloodPercent(o), 0);
  EXPECT_EQ(GetTotalBoxCount(o), 0);
  EXPECT_EQ(GetMAXHeight(o), 1136u);
}

TEST_F(BattleOps, AMissileIsAnnouncedAtItsEdge) {
  PlayMissileAlert(1, 500, 2000);
  ASSERT_EQ(port.layer->getChildren().size(), 1u);
  const engine::Node* marker = port.layer->getChildren()[0];
  EXPECT_EQ(marker->getPosition(), (engine::Vec2{640 - 70, 250}));
  EXPECT_EQ(marker->getRotation(), 90);
}

TEST_F(BattleOps, ASkillScriptPlaysAndStopsEffects) {
  BarrageScript* script = InitSkillScript(unit, ExtraParam().SetInt(0, 4));
  EXPECT_EQ(Script_GetExtraParams(script).GetInt(0), 4);
  EXPECT_EQ(Script_OwnersPos(script), (BS_Vec2{320, 600}));
  port.fakeDead = true;
  EXPECT_EQ(Script_OwnersPos(script), (BS_Vec2{320, 568}));

  static std::vector<std::pair<unsigned, EffCBType>> heard;
  heard.clear();
  Script_RegisterEffCB(script, [](BarrageScript*, unsigned key, EffCBType type) {
    heard.push_back({key, type});
  });
  EXPECT_EQ(Script_PlayEffect(script, 509, true, 1), 100u);
  EXPECT_EQ(Script_PlayEffect(script, 750, true, 1), 101u);
  Script_SetEffPosition(script, 100, {10, 20}, true);
  BS_Vec2 at;
  EXPECT_TRUE(Script_GetEffPosition(script, 100, at));
  EXPECT_EQ(Script_EFFNode(script, 100)->getPosition().y, 10);
  EXPECT_EQ(at, (BS_Vec2{10, 20}));
  EXPECT_FALSE(Script_GetEffPosition(script, 99, at));

  port.reports[0](nullptr);
  Script_StopEffect(script, 100);
  Script_StopEffect(script, 100);  // already stopping
  ASSERT_EQ(port.stops.size(), 1u);
  port.stops[0](nullptr);
  Script_StopEffect(script, 101);  // composite ones end with their layer
  EXPECT_EQ(heard, (std::vector<std::pair<unsigned, EffCBType>>{
                       {100, EffCBType::Reported}, {100, EffCBType::Stopped}, {101, EffCBType::Stopped}}));
  EXPECT_TRUE(script->m_mapEff.empty());
}

TEST_F(BattleOps, EffectsMayOutliveTheirScript) {
  BarrageScript* script = InitSkillScript(unit, {});
  Script_RegisterEffCB(script, [](BarrageScript*, unsigned, EffCBType) { FAIL(); });
  Script_StopEffect(script, Script_PlayEffect(script, 509, true, 1));
  EXPECT_EQ(port.held, 1);
  DeMountSkillScript(script);
  Step(2);
  EXPECT_EQ(port.held, 0);
  port.reports[0](nullptr);
  port.stops[0](nullptr);
}

TEST_F(BattleOps, TheTestSceneSweepsItsHero) {
  Logged log;
  auto scene = BarrageEditorScene::create();
  EXPECT_TRUE(log.has("Barrage Solution 0 does not exist."));
  const engine::Node* hero = scene->getChildren()[0];
  float least = 1e9f, most = 0;
  for (int frame = 0; frame < 600; ++frame) {
    scene->update(1 / 60.f);
    least = std::min(least, hero->getPosition().x);
    most = std::max(most, hero->getPosition().x);
  }
  EXPECT_LE(least, 4);
  EXPECT_GE(most, 636);
}
