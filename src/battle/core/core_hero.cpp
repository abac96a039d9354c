#include "battle/core/core_hero.h"

#include "battle/battle_data.h"
#include "battle/core/play_effect.h"
#include "battle/core_manager.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/shortcuts.h"
#include "effects/models/plane.h"
#include "effects/nodes/container.h"
#include "engine/action.h"

unsigned char g_byWeaponLevel = 1, g_byBigCrazy = 0;
float MP_CONSUME = 2000;

CoreHero::CoreHero(unsigned id, CoreObjType type) : CoreEntity(id, type, 0, 0) { Reset(); }

void CoreHero::Reset() {
  m_bStrong = m_bStrongByRage = false;
  m_bFirstFrame = m_bPassiveDue = true;
  m_nLastWeapon = 0;
  m_fLastShot = m_fStrongStart = m_fWeaponCycle = Now();
  g_byWeaponLevel = 1;
  g_byBigCrazy = 0;
  m_fModelScale = 1;
  m_eBone = kUnset;
  m_nFiring = 0;
  m_bLastTouch = m_bFlashing = false;
  m_bHeroBox = true;
  m_oPlane = {};
  m_oVecSkillCD.clear();
  CoreHero::_initAttr();
  if (Core().IsReal()) {
    _loadPlaneConfig();
  } else {
    _loadPlaneConfigForOutside();
  }
  m_nEntityLevel = m_oPlane.m_nLevel;
  m_fBlood = m_fLimitBlood = m_oAttr[kAttrLife] + 5 * m_oAttr[kAttrDefence];
  Hud().m_oHeroBlood.Percent(100);
  m_oVecMove.clear();
  m_bFakeDead = m_bKillHandled = false;
  m_bCanBeAttacked = m_bCanBeControlled = m_bDamageLock = false;
  BattleScenarioCtrl* scenario = Core().GetScenario();
  if (BattleData::GetInstance()->getNuclearCrisisFlag() && scenario && scenario->GetNuclearMode())
    scenario->GetNuclearMode()->m_nHeroBlood = unsigned(m_fLimitBlood);
}

void CoreHero::_initAttr() {
  m_nLevel = 65535;
  m_nElement = 255;
  m_bSpecial = false;
  m_oAttr.Clear();
  const std::vector<tagGMDT_PROP> props = BattleData::GetInstance()->GetPropBag();
  for (const tagGMDT_PROP& prop : props) m_oAttr.Set(prop.m_nProp, float(prop.m_nValue));
  if (!props.empty()) return;
  m_oAttr.Set(kAttrLife, 1000);
  m_oAttr.Set(kAttrAttack, 100);
}

// --- The frame ---

void CoreHero::update() {
  if (GetFakeDead()) return;
  CoreEntity::update();
  if (!m_oVecMove.empty()) m_oVecMove.erase(m_oVecMove.begin());
  UpdateHurtEffect();
  if (m_bPassiveDue && Core().MayUseSkills()) {
    m_bPassiveDue = false;
    UsePassivitySkill();
    UsePetRuneSkill();
  }
  const SkillEditorData* editor = SkillEditorData::GetInstance();
  if (!editor->getEnable() || editor->getAI()) {
    _tryUseNormalSkill();
    _tryUseSubSkill();
    _tryUseNormalPetSkill();
  }
  FollowTouch();
  if (!Core().GetCanUseSkill() && m_nFiring != 0) {
    m_nFiring = 0;
    PlayAction(50);
  }
  if (m_bHitInvincible && Now() - m_fHitTime >= 1000) {
    m_bHitInvincible = false;
    DecInvincibleCnt();
    setHeroBox(true);
  }
  LeaveWhenWon();
}

void CoreHero::UpdateHurtEffect() {
  m_oRedFlash.Step(m_bHurtRequest, dynamic_cast<Eff::PlaneNode*>(GetModel()));
}

void CoreHero::FollowTouch() {
  if (Core().IsTouching() == m_bLastTouch) return;
  m_bLastTouch = Core().IsTouching();
  if (!m_bStrong) SetPose(m_bLastTouch ? kTouched : kNormal);
}

// The plane of the winner flies out at the top.
void CoreHero::LeaveWhenWon() {
  constexpr float above = 1236;
  if (m_bResultSent || !m_poBarrage || m_poBarrage->m_oAttr.Position.y <= above) return;
  if (Core().GetGameResult() != kLeaving) return;
  m_bResultSent = true;
  BattleData::GetInstance()->SendResult(true);
  Core().m_bHeroPresent = false;
}

// --- Its looks ---

void CoreHero::PlayAction(unsigned char action) {
  if (Eff::BonesNode* model = GetBonesModel()) model->PlayAction(action);
}

void CoreHero::SetPose(BoneState next) {
  unsigned char action = 0;
  if (next == kStrong && (m_eBone == kNormal || m_eBone == kTouched)) action = 22;
  if (next == kTouched) action = m_eBone == kStrong ? 25 : m_eBone == kNormal ? 2 : 0;
  if (next == kNormal && m_eBone == kStrong) action = 24;
  PlayAction(action);
  m_eBone = next;
}

void CoreHero::SetEnableTail(bool on) {
  if (!GetModel()) return;
  engine::Node* tail = GetModel()->child("Tail");
  if (tail && !on) tail->remove();
  if (tail || !on) return;
  const auto flame = engine::make<EffContainer>();
  flame->UpdateEffContainer("missile_huoyan", false);
  flame->PlayAction(0);
  GetModel()->add(flame, -100, "Tail");
}

void CoreHero::TurnOnFireEffect(bool on) {
  auto* plane = dynamic_cast<Eff::PlaneNode*>(GetModel());
  if (plane && plane->GetFire()) plane->GetFire()->setVisible(on);
}

void CoreHero::AoeResistEff(unsigned ms) {
  engine::Node* model = GetModel();
  if (!model) return;
  model->run(engine::sequence({engine::wait(float(ms) / 1000), engine::call([model] {
                                 const auto effect = PlayEffOnce(model, 640, {}, 1000);
                                 if (auto* armature = dynamic_cast<engine::Armature*>(effect.get()))
                                   armature->setBlend(engine::additiveBlend);
                               })}));
}
