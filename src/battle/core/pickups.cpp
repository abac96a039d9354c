#include "battle/core/pickups.h"

#include <algorithm>
#include <cmath>

#include "battle/barrage/angles.h"
#include "battle/battle_data.h"
#include "battle/core/buff_ctrl.h"
#include "battle/core/core_hero.h"
#include "battle/core/play_effect.h"
#include "battle/core_manager.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/shortcuts.h"
#include "effects/models/plane.h"
#include "effects/nodes/container.h"
#include "engine/director.h"
#include "engine/particles.h"
#include "engine/sound.h"
#include "engine/sprite.h"

static void PlayPickupSound(const std::string& name) {
  engine::sound().playEffect("audio/battle/effect/" + name + ".mp3");
}

// --- Making them ---

float ModelScaleOf(unsigned short configId) {
  if (configId == kMissilePickup) return 0.7f;
  if (configId == kSpiritPickup) return 1.5f;
  const auto* row = configId < kCoinPickup ? g_oTblBattleMonster.Get(configId) : nullptr;
  return row ? float(row->ModelSize) : 1;
}

CoreStub::CoreStub(unsigned id, CoreObjType type, unsigned short configId, unsigned char kind)
    : CoreObject(id, type, configId), m_nKind(kind) {
  m_nLevel = kind;
  m_fModelScale = ModelScaleOf(configId);
}

template <class Pickup>
static CoreStub* Make(const BarrageObjPlus& unit) {
  return new Pickup(unit.m_oAttr.ID, kCorePickup, static_cast<unsigned short>(unit.m_nRootId),
                    static_cast<unsigned char>(unit.m_nSpawnTag));
}

static void MakeAdditive(engine::Node* model) {
  if (auto* sprite = dynamic_cast<engine::Sprite*>(model)) sprite->setBlend(engine::additiveBlend);
  if (auto* armature = dynamic_cast<engine::Skeleton*>(model)) armature->setBlend(engine::additiveBlend);
  if (auto* particles = dynamic_cast<engine::Particles*>(model)) particles->setBlend(engine::additiveBlend);
}

static void MakeGlow(const std::string& kind, engine::Node* model) {
  if (kind == "coins" && Core().m_bFinalState) MakeAdditive(model);
  if (kind == "ghost") MakeAdditive(dynamic_cast<engine::Particles*>(model));
  auto* container = dynamic_cast<EffContainer*>(model);
  if (container && kind != "missile" && kind != "treasurebox")
    MakeAdditive(container->GetEffItemByName("flashdb-82"));
}

CoreObject* CoreSpecialFactory::createSpecial(const std::string& kind, const std::string& modelFile,
                                              BarrageObjPlus* unit) {
  static constexpr struct {
    const char* name;
    CoreStub* (*make)(const BarrageObjPlus&);
  } kinds[] = {{"coins", Make<CoreCoins>},           {"weaponup", Make<CoreWeaponUp>},
               {"mpinc", Make<CoreMPInc>},           {"cure", Make<CoreCure>},
               {"protective", Make<CoreProtective>}, {"ghost", Make<CoreGhost>},
               {"missile", Make<CoreMissile>},       {"treasurebox", Make<CoreTreasureBox>}};
  const auto* row =
      std::find_if(std::begin(kinds), std::end(kinds), [&](const auto& k) { return kind == k.name; });
  if (row == std::end(kinds)) return nullptr;
  const engine::RefPtr<engine::Node> model = Core().DoCreateModel(modelFile, false, false, nullptr);
  MakeGlow(kind, model);
  CoreStub* pickup = row->make(*unit);
  pickup->SetModel(model);
  model->setRotation(ToDegrees(unit->GetAngle()));
  model->setOpacity(uint8_t(std::clamp(unit->m_oAttr.Alpha, 0.f, 1.f) * 255));
  model->setPosition(Core().Drawn(unit->m_oAttr.Position));
  Core().GetGameNode()->add(model, 7);
  pickup->Link(unit);
  pickup->CreateBox();
  return pickup;
}

// --- Taking them ---

void CoreStub::ShowTaken(unsigned effId, const char* sound) const {
  if (GetModel()) PlayEffOnce(Core().GetGameNode(), effId, GetModel()->getPosition(), 9999);
  CoreHero* hero = Core().GetHero();
  if (auto* plane = hero ? dynamic_cast<Eff::PlaneNode*>(hero->GetModel()) : nullptr) plane->PlayEatEff();
  if (hero) hero->PlayHurtEffect();
  if (sound) PlayPickupSound(sound);
}

CoreCoins::CoreCoins(unsigned id, CoreObjType type, unsigned short configId, unsigned char kind)
    : CoreStub(id, type, configId, kind) {
  if (kind >= 4 && kind <= 6) ++BattleData::GetInstance()->CrystalsDropped[kind - 4];
}

void CoreCoins::HitOnBody() {
  setDead(1);
  if (m_nKind >= 1) ++BattleData::GetInstance()->CrystalsEaten[(m_nKind - 1) % 3];
  const BattleScenarioCtrl& scenario = *Core().GetScenario();
  if (scenario.GetInfiniteMode()) scenario.GetInfiniteMode()->EatCrystal(m_nKind);
  if (scenario.GetNuclearMode()) scenario.GetNuclearMode()->EatCrystal(m_nKind);
  PlayPickupSound("gold_bing");
}

void CoreWeaponUp::HitOnBody() {
  setDead(1);
  if (m_nConfigId == kRagePickup) {
    g_byBigCrazy = 1;
    return ShowTaken(501, nullptr);
  }
  const bool raised = g_byWeaponLevel <= 3;
  if (raised) ++g_byWeaponLevel;
  ShowTaken(505, raised ? "weapon_up" : nullptr);
}

void CoreMPInc::HitOnBody() {
  setDead(1);
  Core().MP_Increase(5000);
  ShowTaken(502, nullptr);
}

void CoreCure::HitOnBody() {
  setDead(1);
  Core().HP_Increas();
  ShowTaken(504, "blood_cure");
}

void CoreProtective::HitOnBody() {
  setDead(1);
  if (const CoreHero* hero = Core().GetHero()) Core().GetBuff()->DoTriggerBuff(0, hero->m_nId, 100, 1);
  ShowTaken(503, "protective_cover");
}

void CoreGhost::HitOnBody() {
  setDead(1);
  Core().MP_Increase(800);
}

void CoreTreasureBox::HitOnBody() {
  setDead(1);
  BattleData& battle = *BattleData::GetInstance();
  battle.setInfiniteTreasureBoxGet(battle.getInfiniteTreasureBoxGet() + 1);
  Hud().m_oBoxCount.Text(int64_t(battle.getInfiniteTreasureBoxGet()));
  ShowTaken(515, "blood_cure");
}

// --- The missile ---

CoreMissile::CoreMissile(unsigned id, CoreObjType type, unsigned short configId, unsigned char kind)
    : CoreStub(id, type, configId, kind) {
  PlayPickupSound("missile_come");
  const engine::RefPtr<engine::Armature> warning = engine::Armature::create("yujingquan");
  if (!warning) return;
  warning->setVisible(false);
  warning->play("start", 0);
  Core().GetGameNode()->add(warning, 10000);
  m_poWarning = warning;
}

CoreMissile::~CoreMissile() { StopAlert(); }

void CoreMissile::StopAlert() {
  if (m_poWarning) m_poWarning->remove();
  m_poWarning = nullptr;
}

bool PlaceMissileWarning(bool diagonal, float angle, BS_Vec2 at, engine::Size window, float scale,
                         engine::Vec2& out) {
  constexpr float inset = 70, slope = 0.5633803f;  // of the field's diagonal
  const float left = inset, right = window.width - inset;
  const auto is = [angle](float other) {
    const float off = WrapTurn(angle - other);
    return off < 1e-3f || off > kTwoPi - 1e-3f;
  };
  if (!diagonal) {
    if (is(0)) {
      out = {at.x, window.height - inset};
      return true;
    }
    if (is(kHalfPi)) {
      out = {right, scale * at.y};
      return true;
    }
    if (is(kPi)) {
      out = {at.x, inset};
      return true;
    }
    if (is(kThreeHalfPi)) {
      out = {left, scale * at.y};
      return true;
    }
    return false;
  }
  const float lean = float(ArcTangent2(slope, 1));
  if (is(-lean)) {
    out = {left, scale * (at.y - (left - at.x) / slope)};
    return true;
  }
  if (is(lean + kPi)) {
    out = {left, scale * (at.y + (left - at.x) / slope)};
    return true;
  }
  if (is(lean)) {
    out = {right, scale * (at.y - (at.x - right) / slope)};
    return true;
  }
  if (is(kPi - lean)) {
    out = {right, scale * (at.y + (at.x - right) / slope)};
    return true;
  }
  return false;
}

void CoreMissile::update() {
  if (!m_poWarning || !m_poBarrage) return;
  const float angle = m_poBarrage->GetAngle();
  m_poWarning->setVisible(true);
  m_poWarning->setRotation(ToDegrees(angle));
  const bool diagonal = m_nKind == 7;
  if (m_nKind < 1 || m_nKind > 7 || (diagonal && m_bPlaced)) return;
  m_bPlaced = true;
  engine::Vec2 place;
  if (PlaceMissileWarning(diagonal, angle, m_poBarrage->m_oAttr.Position, engine::director().getDesignSize(),
                          Core().GetScale(), place))
    m_poWarning->setPosition(place);
}

void CoreMissile::HitOnBody() {
  setDead(1);
  CoreHero* hero = Core().GetHero();
  if (!hero) return;
  const float limit = float(int(hero->GetLimitBlood()));
  const float damage = std::max(std::trunc(limit * 0.4f / Core().m_fCombatRatio), limit * 0.3f);
  hero->HitWithDamage(std::trunc(damage), -1);
}
