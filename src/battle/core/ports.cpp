// What the bullet engine, effects and the connection ask of the battle.
#include "battle/core/ports.h"

#include <utility>

#include "battle/barrage/shows.h"
#include "battle/battle_data.h"
#include "battle/battle_net_ctrl.h"
#include "battle/core/buff_ctrl.h"
#include "battle/core/core_boss.h"
#include "battle/core/core_hero.h"
#include "battle/core/monster_ctrl.h"
#include "battle/core/pickups.h"
#include "battle/core/scripts.h"
#include "battle/core_manager.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/effects/effect_mgr.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/scripts/scripts.h"
#include "battle/shortcuts.h"
#include "effects/models/base_model.h"
#include "effects/models/enemies.h"
#include "effects/nodes/factory.h"
#include "effects/port.h"
#include "engine/director.h"
#include "engine/particles.h"
#include "engine/skeleton.h"
#include "engine/sound.h"
#include "features/boss/full_boss_data.h"
#include "model/player.h"
#include "net/port.h"
#include "tables/campaign_tables.h"

static CoreHero* Hero() { return Core().GetHero(); }

template <class T>
static T* As(CoreObject* object) {
  return dynamic_cast<T*>(object);
}

namespace {

struct CoreBattlePort : BattlePort {
  bool DrawsBullets() override { return true; }
  void Draw(CoreObject* bullet, const DrawnBullet& drawn) override {
    engine::Node* model = bullet->GetModel();
    if (!model) return;
    model->setPosition(drawn.m_oPosition);
    model->setRotation(drawn.m_fRotation);
    const float own = bullet->m_fModelScale;
    model->setScale(own * drawn.m_fScaleX, own * drawn.m_fScaleY);
    model->setOpacity(uint8_t(drawn.m_nOpacity));
    if (!drawn.m_bTurnParticles || model->getChildren().empty()) return;
    for (const auto& child : model->getChildren())
      if (dynamic_cast<engine::Particles*>(child.get())) child->setRotation(drawn.m_fParticleRotation);
  }
  float GetHeightFactor() override { return Core().GetScale(); }
  engine::Size GetWindowSize() override { return engine::director().getDesignSize(); }
  void DeliverMessage(const EffMgr_MsgHead& message) override { Core().DeliverMessage(message); }

  CoreObject* FindObject(unsigned id) override { return Core().FindObject(id); }
  BarrageObj* GetBarrageObj(CoreObject* object) override { return object->m_poBarrage; }
  unsigned GetCoreID(CoreObject* object) override { return object->m_nId; }
  int GetCoreType(CoreObject* object) override { return object->m_eType; }
  bool IsDead(CoreObject* object) override { return object->getDead(); }
  bool IsFakeDead(CoreObject* object) override { return object->GetFakeDead(); }
  std::pair<float, float> GetBlood(CoreObject* object) override {
    return {object->GetBlood(), object->GetLimitBlood()};
  }
  bool GetScreenPosition(CoreObject* object, engine::Vec2& out) override {
    const auto* entity = As<CoreEntity>(object);
    if (entity) out = entity->GetScreenPosition();
    return entity;
  }
  void HoldObject(unsigned id) override { Core().HoldObject(id); }
  void DoPutEnemyNode(unsigned id) override { Core().DoPutEnemyNode(id); }
  int PushEnemy(BS_Vec2 pos, unsigned scroll, unsigned short monster, unsigned short level, LayerType layer,
                unsigned script, int zorder) override {
    return int(Core().PushEnemy(pos, scroll, monster, level, layer, script, zorder));
  }

  void ClearActiveSkills() override { Core().ActiveSkill()->m_setLiveBullet.clear(); }
  void AddActiveSkill(unsigned short skill) override { Core().ActiveSkill()->m_setLiveBullet.insert(skill); }
  unsigned FindSkillsOwner(unsigned skill) override { return Core().FindSkillsOwner(skill); }
  unsigned CoreIDFromSkillID(unsigned skill) override { return Core().CoreIDFromSkillID(skill); }
  bool FindSkillBind(BarrageObj* script, unsigned skill, const std::string& bind, BS_Vec2& out) override {
    return Core().ActiveSkill()->GetRealBindPosition(script, skill, bind, out);
  }
  bool FindBodyBind(BarrageObj* script, CoreObject* object, const std::string& bind, BS_Vec2& out) override {
    return Core().GetRealBindPosition(script, object, bind, out);
  }
  void UseSkill(unsigned owner, unsigned char slot, float value) override {
    Core().UseSkill(owner, slot, value);
  }
  unsigned DoUseSkill(BarrageObj* script, unsigned owner, int action, unsigned short skill,
                      unsigned short level, const std::vector<std::string>& binds, const USESKILLData& data,
                      unsigned second) override {
    return Core().ActiveSkill()->DoUseSkill(script, owner, action, skill, level, binds, data, second);
  }
  void DoTriggerBuff(unsigned holder, unsigned buff, unsigned char level) override {
    Core().GetBuff()->DoTriggerBuff(0, holder, static_cast<unsigned short>(buff), level);
  }
  int GetSkillCount(unsigned short monster, unsigned char level) override {
    return BattleMonsterCtrl::GetSkillCount(monster, level);
  }
  float GetSkillRate(unsigned short monster, unsigned char level, int skill) override {
    return BattleMonsterCtrl::GetSkillRate(monster, level, skill);
  }
  bool GetCanUseSkill() override { return Core().GetCanUseSkill(); }
  void SetCanUseSkill(unsigned char on, bool force) override { Core().SetCanUseSkill(on, force); }

  float GetSuppression() override { return Core().m_fSuppress; }
  bool IsWar() override { return Data().getWarBattleFlag(); }
  bool IsArena() override { return Data().getArenaBattleFlag(); }
  bool IsElite() override { return Data().getEliteBattleFlag(); }
  bool IsInfinite() override { return Data().getInfiniteBattleFlag(); }
  bool IsMysteryWar() override { return Data().getMysteryWarBattleFlag(); }
  unsigned short GetInfiniteTreasureBox() override { return Data().getInfiniteTreasureBox(); }
  void SetInfiniteTreasureBox(unsigned short count) override { Data().setInfiniteTreasureBox(count); }
  int GetEndlessBoxKind() override {
    const auto* rank = g_oTblEndlessRank.Get(CGMPlayer::GetInstance()->m_nEndlessRank);
    return rank ? rank->DuanWei : -1;
  }
  int TakeBurstCoin() override { return Core().TakeBurstCoin(); }
  void Collect(CoreObject* pickup) override { pickup->HitOnBody(); }
  void DropTreasureBox(BS_Vec2 pos, unsigned char kind) override { Core().DropTreasureBox(pos, kind); }
  void ShakeTheScreen(int amplitude) override { Core().ShakeTheScreen(amplitude); }
  void ShowBossBlood(bool show) override { Hud().m_oBossPanel.Show(show); }

  void PlaySound(const std::string& path) override { engine::sound().playEffect(path); }
  void ShowMissileAlert(const MissileAlert& alert) override;
  void LoadArmature(const std::string& picture, const std::string& sheet, const std::string& bones) override {
    engine::Armature::addFiles(picture, sheet, bones);
  }
  void LoadSkeleton(const std::string& data, const std::string& sheet) override {
    engine::Skeleton::load(data, sheet);
  }

  CoreObject* GetHero() override { return Hero(); }
  bool CheckInRush() override { return Core().CheckInRush(); }
  bool HeroIsInCrazy() override { return Hero() && Hero()->m_bStrong; }
  bool IsHeroControlled() override { return Hero() && Hero()->m_bCanBeControlled; }
  std::vector<engine::Vec2> TakeHeroDrags() override {
    return Hero() ? std::exchange(Hero()->m_oVecMove, {}) : std::vector<engine::Vec2>();
  }
  void StrikeHeroDown() override {
    if (Hero() && !Hero()->getDead()) Hero()->HitWithDamage(1, 999);
  }
  unsigned long long GetFullBossDamage() override { return FullBossData::GetInstance()->GetDamage(); }
  void SetFullBossLeftTime(int seconds) override { Data().setFullBossLeftTime(seconds); }
  void SetHeroCanBeHit(bool on) override {
    if (Hero()) Hero()->m_bCanBeAttacked = on;
  }
  void SetHeroCanBeControlled(bool on) override {
    if (Hero()) Hero()->m_bCanBeControlled = on;
  }
  void SetEnableTail(bool on) override {
    if (Hero()) Hero()->SetEnableTail(on);
  }
  bool ShowsHeroActions() override { return Hero() && Hero()->GetModel(); }

  bool IsSkillEditorOpen() override { return SkillEditorData::GetInstance()->getEnable(); }
  float GetEditorBulletScale(unsigned skill) override {
    const SkillEditorData& editor = *SkillEditorData::GetInstance();
    return editor.getEnable()
               ? editor.GetBulletScaleBySkillID(Core().ActiveSkill()->GetSkillIDByDynamicID(skill))
               : 1;
  }
  bool GetArgValueByName(const std::string& name, float& value) override {
    return SkillEditorData::GetInstance()->GetArgValueByName(name, value);
  }
  int64_t GetServerTime() override { return CGMPlayer::GetInstance()->GetCurServerTime(); }

  engine::RefPtr<engine::Node> CreateEffNodeByID(unsigned id, EffDone done) override {
    return ::CreateEffNodeByID(id, done);
  }
  void StopEffNodeByID(engine::Node* node, unsigned id, EffDone done, bool remove) override {
    ::StopEffNodeByID(node, id, done, remove);
  }
  void DoPlayCustomerizedEff(engine::Node* node, unsigned short id, engine::Vec2 place, int extra) override {
    Eff::port().playCustomized(node, id, place, extra);
  }
  engine::Node* GetEffectLayer(bool opponent) override {
    return opponent && Core().m_poArenaLayer ? Core().m_poArenaLayer : Core().GetGameNode();
  }
  bool AppendBind(unsigned id, BarrageScript* script, const std::string& name, unsigned effect) override {
    auto* entity = As<CoreEntity>(Core().FindObject(id));
    return entity && entity->AppendBind(script, name, effect);
  }
  bool DelBind(unsigned id, BarrageScript* script, const std::string& name) override {
    auto* entity = As<CoreEntity>(Core().FindObject(id));
    return entity && entity->DelBind(script, name);
  }
  void DelBinds(unsigned id, BarrageScript* script) override {
    if (auto* entity = As<CoreEntity>(Core().FindObject(id))) entity->DelBinds(script);
  }
};

void CoreBattlePort::ShowMissileAlert(const MissileAlert& alert) {
  const engine::RefPtr<engine::Armature> marker = engine::Armature::create("yujingquan");
  if (!marker) return;
  marker->play("start", 0);
  PlaceMissileAlert(Core().GetGameNode(), marker, alert);
}

struct CoreScenePort : ScenePort {
  static BattleScenarioCtrl& Scenario() { return *Core().GetScenario(); }
  static bool Stands() { return Core().GetScenario(); }  // not while it is built
  BS_Vec2 GroundToSky(BS_Vec2 pos) override { return Stands() ? Scenario().GroundToSky(pos) : pos; }
  BS_Vec2 SkyToGround(BS_Vec2 pos) override { return Stands() ? Scenario().SkyToGround(pos) : pos; }
  void PlayEffect(BattleSceneEffectLayer layer, const std::string& name) override {
    Scenario().PlayEffect(layer, name);
  }
  void SetSpeed(float speed, unsigned seconds, bool force) override {
    Scenario().SetSpeed(speed, seconds, force);
  }
  unsigned GetSpeed() override { return Scenario().GetSpeed(); }
  unsigned GetAskedSpeed() override { return Scenario().GetAskedSpeed(); }
  void SetScale(float scale, unsigned seconds) override { Scenario().SetScale(scale, seconds); }
  float GetScale() override { return Stands() ? Scenario().GetSceneScale() : 1; }
  int GetSceneVar(const std::string& name) override { return Scenario().GetSceneVar(name); }
  void SetSceneVar(const std::string& name, int value) override { Scenario().SetSceneVar(name, value); }
  void SetGMstData(unsigned id, const GMstData& data) override { Scenario().SetGMstData(id, data); }
  GMstData GetGMstData(unsigned id) override { return Scenario().GetGMstData(id); }
  std::pair<int, int> GetSummonMonsterByIndex(unsigned index) override {
    return Scenario().GetSummonMonsterByIndex(index);
  }
  float GetScrollOffset() override { return Scenario().GetScrollOffset(); }
  void SetVisualMask(bool on, float a, float b) override { Scenario().SetVisualMask(on, a, b); }
  void SetCanBeControl(unsigned char on) override { Scenario().setCanBeControl(on); }
  int GetRushCount() override { return Scenario().getRushCount(); }
  engine::Node* GetEffectNode() override { return Scenario().GetMapLayer(); }
};

struct CoreBodyPort : BodyPort {
  template <class Call>
  static void Tell(CoreObject* object, Call call) {
    if (auto* enemy = As<CoreEnemy>(object)) call(*enemy);
  }
  static Eff::BonesNode* Bones(CoreObject* object) { return object->GetBonesModel(); }
  static Eff::MonsterNode* BossModel(CoreObject* object) {
    return As<CoreEnemyBoss>(object) ? dynamic_cast<Eff::MonsterNode*>(object->GetModel()) : nullptr;
  }

  bool QueryAnimationExist(CoreObject* object, const std::string& name) override {
    Eff::BaseModelNode* model = object->GetBaseModel();
    return model && model->QueryAnimationExist(name);
  }
  void PlayAction(CoreObject* object, const std::string& names, const std::string& next) override {
    Eff::BaseModelNode* model = object->GetBaseModel();
    if (!model) return;
    if (next.empty()) {
      model->PlayAnimationWithNames(names);
    } else {
      model->PlayAnimationWithNames(names, {}, next);
    }
  }
  void PlayAction(CoreObject* object, int index, int next) override {
    Eff::BaseModelNode* model = object->GetBaseModel();
    if (!model) return;
    if (next == 0) {
      model->PlayEffContainerAction(index);
    } else {
      model->PlayEffContainerAction(index, {}, next);
    }
  }
  void PlayActionCustom(CoreObject* object, const std::string& names, unsigned short count,
                        const std::string& next) override {
    if (Eff::BaseModelNode* model = object->GetBaseModel())
      model->PlayAnimationWithNamesAndCount(names, count, next);
  }
  float GetBoneRotation(CoreObject* object, const std::string& bone) override {
    Eff::BaseModelNode* model = object->GetBaseModel();
    return model ? model->GetBoneRotation(bone) : 0;
  }
  void RotateBone(CoreObject* object, const std::string& bone, float angle) override {
    if (Eff::BaseModelNode* model = object->GetBaseModel()) model->RotateBone(bone, angle);
  }
  void ShowParticles(CoreObject* object, const ParticleShow& show) override {
    if (object->GetModel()) ShowParticlesOn(object->GetModel(), show);
  }
  unsigned PlayEffOnBone(CoreObject* object, unsigned effId, const std::string& bone) override {
    return Bones(object) ? Bones(object)->PlayEffOnBone(effId, bone) : 0;
  }
  void StopBoneEff(CoreObject* object, unsigned handle) override {
    if (Bones(object)) Bones(object)->StopBoneEff(handle);
  }
  unsigned PlayEffOnPos(CoreObject* object, unsigned effId, engine::Vec2 place) override {
    return Bones(object) ? Bones(object)->PlayEffOnPos(effId, place) : 0;
  }
  void StopPosEff(CoreObject* object, unsigned handle) override {
    if (Bones(object)) Bones(object)->StopPosEff(handle);
  }
  void StopAlert(CoreObject* object) override {
    if (auto* missile = As<CoreMissile>(object)) missile->StopAlert();
  }
  void ShowPopMessage(CoreObject* object, const std::string& text, engine::Vec2 place,
                      float seconds) override {
    Tell(object, [&](CoreEnemy& enemy) { enemy.ShowPopMessage(text, seconds, place, 0); });
  }
  void BossFight(CoreObject* object) override {
    if (Eff::MonsterNode* model = BossModel(object)) model->onFight();
  }
  void BossNormal(CoreObject* object) override {
    if (Eff::MonsterNode* model = BossModel(object)) model->toNormal();
  }

  void OpenAllBoxOfForm(CoreObject* object, unsigned char form) override {
    Tell(object, [=](CoreEnemy& enemy) { enemy.OpenAllBoxOfForm(form); });
  }
  void CloseAllBox(CoreObject* object) override {
    Tell(object, [](CoreEnemy& enemy) { enemy.CloseAllBox(); });
  }
  void OpenBoxById(CoreObject* object, unsigned char id) override {
    Tell(object, [=](CoreEnemy& enemy) { enemy.OpenBoxById(id); });
  }
  void CloseBoxById(CoreObject* object, unsigned char id) override {
    Tell(object, [=](CoreEnemy& enemy) { enemy.CloseBoxById(id); });
  }
  int GetTotalBoxCount(CoreObject* object) override {
    const auto* enemy = As<CoreEnemy>(object);
    return enemy ? enemy->GetTotalBoxCount() : 0;
  }
  int GetActiveBoxCount(CoreObject* object) override {
    const auto* enemy = As<CoreEnemy>(object);
    return enemy ? int(enemy->GetActiveBoxCount()) : -1;
  }
  void SetBoxInfo(CoreObject* object, const std::vector<std::vector<int>>& boxes) override {
    Tell(object, [&](CoreEnemy& enemy) { enemy.SetBoxInfo(boxes); });
  }
  void SetBoxDamageInfo(CoreObject* object, unsigned char form, unsigned char box, unsigned value) override {
    Tell(object, [=](CoreEnemy& enemy) { enemy.SetBoxDamageInfo(form, box, value); });
  }
  void SetBloodCount(CoreObject* object, unsigned char count) override {
    if (auto* boss = As<CoreEnemyBoss>(object)) boss->SetBloodCount(count);
  }
  unsigned char GetCurrentForm(CoreObject* object) override {
    const auto* enemy = As<CoreEnemy>(object);
    return enemy ? enemy->GetCurrentForm() : 0;
  }
};

}  // namespace

void BindBattlePorts() {
  if (static bool added = false; !std::exchange(added, true)) {
    AddScripts();
    addCoreScripts();
  }
  static CoreBattlePort battle;
  static CoreScenePort scene;
  static CoreBodyPort body;
  SetBarragePorts(&battle, &scene, &body);
}

void UnbindBattlePorts() { SetBarragePorts(nullptr, nullptr, nullptr); }

void BindBattleServices() {
  Eff::port().playCustomized = BattleEffMgr::DoPlayCustomerizedEff;
  Eff::port().previewField = [] {
    return Core().IsRunning() && !Core().IsReal() ? Core().GetGameNode() : nullptr;
  };
  net::port().battle = [] {
    const BattleNetCtrl* net = Core().GetNet();
    if (!net) return net::BattleLink{};
    return net::BattleLink{Core().IsReal(), net->IsHolding(), net->ResultSent, net->IsReviving()};
  };
}
