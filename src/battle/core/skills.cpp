// Skills by slots, and the hero's special ones.
#include "base/format.h"
#include "battle/barrage/mgr.h"
#include "battle/battle_data.h"
#include "battle/core/buff_ctrl.h"
#include "battle/core/core_hero.h"
#include "battle/core/monster_ctrl.h"
#include "battle/core_manager.h"
#include "battle/effects/effect_mgr.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/shortcuts.h"
#include "effects/models/base_model.h"
#include "effects/nodes/animation.h"
#include "effects/nodes/factory.h"
#include "effects/primitives/spiner.h"
#include "net/net_ctrl.h"
#include "net/packets/endless.h"

// --- By slot ---

bool CoreManager::MayUseSkills() const { return m_bCanUseSkill && Barrage().GetClock() >= 1000; }

void CoreManager::UseSkill(unsigned ownerId, unsigned char slot, float value) {
  if (!MayUseSkills()) return;
  const int result = GetGameResult();
  if (m_poHero && ownerId == m_poHero->m_nId) {
    if (result != kLeaving) UseHeroSkill(slot, value);
  } else if (CoreObject* monster = FindObject(ownerId); monster && result != kWon && result != kLeaving) {
    UseMonsterSkill(*monster, slot, value);
  }
}

void CoreManager::UseMonsterSkill(const CoreObject& monster, unsigned char slot, float value) {
  const BarrageObjPlus* unit = monster.GetUnit();
  if (!unit) return;
  const auto id = static_cast<unsigned short>(unit->m_nRootId);
  const unsigned short skill = BattleMonsterCtrl::GetSkillID(id, unit->m_nSpawnTag, slot);
  const unsigned char level = BattleMonsterCtrl::GetSkillLv(id, unit->m_nSpawnTag, slot);
  if (skill == 0 || level == 0) return;
  m_poSkill->DoUseSkill(nullptr, monster.m_nId, slot, skill, level,
                        BattleMonsterCtrl::GetSkillBind(id, unit->m_nSpawnTag, slot), {0, value});
}

void CoreManager::UseHeroSkill(unsigned char slot, float value) {
  const CoreHero::PlaneInf& plane = m_poHero->m_oPlane;
  if (slot >= 30) {
    const size_t rune = slot - 30u;
    if (rune < m_poHero->m_oVecRuneSkill.size())
      m_poSkill->DoUseRuneSkill(m_poHero->m_oVecRuneSkill[rune], m_poHero->m_oVecRuneLevel[rune]);
    return;
  }
  if (slot == 20 || slot == 21) return UseSideWeapon(slot, value);
  if (slot > 4 || slot >= plane.m_oVecSkill.size()) return;
  const unsigned short skill = plane.m_oVecSkill[slot], level = plane.m_oVecSkillLevel[slot];
  const auto use = [&](int action, unsigned short id, unsigned char from) {
    m_poSkill->DoUseSkill(nullptr, m_poHero->m_nId, action, id, level, plane.m_oVecBind[slot],
                          {0, value, from});
  };
  const auto* row = BattleSkillCtrl::GetItem(skill, static_cast<unsigned char>(level));
  if (slot == 0) {
    const int step = m_poHero->m_bStrong ? 3 : g_byWeaponLevel - 1;
    use(0, static_cast<unsigned short>(skill + step), 0);
  } else if (slot == 1) {
    m_poHero->m_fManualLastUse = Barrage().GetClock();
    use(-1, skill, 0);
    Barrage().eliminateAllBullets();
    StartCountingDown(unsigned(m_poHero->m_fManualColdDown));
    if (row) m_poScenario->MaskOnSkill(2u * row->Delay + unsigned(row->HoldTime));
  } else if (slot == 2) {
    if (m_bFinalState) use(2, skill, 2);
  } else if (row && row->SkillType == 2) {
    m_poSkill->DoUsePassivitySKill(m_poHero->m_nId, skill, static_cast<unsigned char>(level));
  } else if (row && row->SkillType == 1) {
    use(slot, skill, slot);
  }
}

void CoreManager::UseSideWeapon(unsigned char slot, float value) {
  const int step = (slot == 20 ? 0 : 2) + m_poHero->m_bStrong;
  m_poSkill->DoUseSkill(nullptr, m_poHero->m_nId, -1,
                        static_cast<unsigned short>(m_poHero->m_nPetSkill + step), m_poHero->m_nPetSkillLevel,
                        {Format("%d", int(slot))}, {0, value});
}

// --- The player's buttons ---

void CoreManager::ManualSkill() {
  if (m_poHero && !m_poHero->getDead()) m_poHero->UseManualSkill();
}

// Plays on a model of any of the three kinds; without one it has ended at once.
static void PlayFinal(engine::Node* model, const std::string& first, const std::string& next,
                      const std::function<void()>& done) {
  const MovementCallback callback = [done](engine::Skeleton*, engine::MovementEvent, const std::string&) {
    if (done) done();
  };
  if (auto* spiner = dynamic_cast<Spiner*>(model)) {
    Eff::PlaySpineAnimationMixWithNames(spiner, first, callback, "loop", true);
  } else if (auto* display = dynamic_cast<engine::Display*>(model)) {
    if (next.empty()) {
      Eff::PlayDragonboneOnceWithName(display, first, callback, true);
    } else {
      Eff::PlayDragonboneMixWithNames1(display, first, "attack", callback, true);
    }
  } else if (auto* armature = dynamic_cast<engine::Armature*>(model)) {
    if (next.empty()) {
      Eff::PlayAnimationOnceWithName(armature, first, callback, true);
    } else {
      Eff::PlayAnimationMixWithNames1(armature, first, next, callback, true);
    }
  } else if (done) {
    done();
  }
}

static void ShowFinalModel(CoreHero* hero, bool on) {
  const Eff::BaseModelNode* model = hero ? hero->GetBaseModel() : nullptr;
  if (!model || !model->GetFinalModel()) return;
  if (model->GetBindModel()) model->GetBindModel()->setVisible(!on);
  model->GetFinalModel()->setVisible(on);
}

void CoreManager::FinalSkill() {
  if (m_bFinalState || !m_poHero || m_poHero->GetFakeDead() || (m_bReal && m_nEnergy < 10000)) return;
  EnableFinalSkillIcon(false);
  if (m_bReal) {
    m_poScenario->EnterFinalStatus(true);
    return Barrage().eliminateAllBullets();
  }
  m_bFinalState = true;
  ShowFinalModel(m_poHero, true);
  if (const Eff::BaseModelNode* model = m_poHero->GetBaseModel())
    PlayFinal(model->GetFinalModel(), "start", "loop", {});
}

void CoreManager::RollBackFinalState() {
  if (!m_bFinalState) return;
  EnableFinalSkillIcon(false);
  m_bFinalState = false;
  const Eff::BaseModelNode* model = m_poHero ? m_poHero->GetBaseModel() : nullptr;
  PlayFinal(model ? model->GetFinalModel() : nullptr, "end", "", [this] {
    if (!m_bRunning || m_bFinalState) return;
    ShowFinalModel(m_poHero, false);
    if (m_bReal) m_poScenario->EnterFinalStatus(false);
  });
}

void CoreManager::ThunderSkill() {
  if (!m_poHero || m_poHero->GetFakeDead() || !m_bCanUseSkill || !m_poScenario->GetInfiniteMode()) return;
  BattleInfiniteMode& mode = *m_poScenario->GetInfiniteMode();
  const int allowed = BattleData::GetInstance()->getInfiniteBomb(), left = allowed - mode.getBombUsed() - 1;
  if (left < 0) return;
  mode.setBombUsed(static_cast<unsigned short>(allowed - left));
  TriggerSkillScript(11);
  Barrage().eliminateAllBullets();
  if (left == 0) {
    EnableThunderIcon(false);
    Hud().m_oThunder.m_oButton.Gray();
  } else {
    StartThunderCountingDown(60000);
  }
  Hud().m_oBombCount.Text("%d", left);
  tagGMPKG_ENDLESS_USESTATUS_REQ request;
  request.m_nStatus = 5;
  NetCtrl::GetInstance()->Send(request);
}

void CoreManager::HP_Increas() {
  if (!m_poHero || m_poHero->getDead()) return;
  const float limit = m_poHero->GetLimitBlood();
  m_poHero->IncreaseBlood(float(int64_t(limit) * 3000 / 10000));
  if (limit > 0) Hud().m_oHeroBlood.Percent(m_poHero->GetBlood() * 100 / limit);
}

void CoreManager::TriggerSkillScript(unsigned script) {
  if (BarrageObjHero* hero = Barrage().m_poHero) Barrage().MountSkillScript(int(script), hero, {});
}

// --- The rush ---

bool CoreManager::CheckInRush() const { return m_poScenario && m_poScenario->getRushCount() > 0; }

static engine::RefPtr<engine::Node> AddRushEffect(CoreHero* hero, unsigned effId, int z) {
  Eff::BaseModelNode* model = hero->GetBaseModel();
  engine::RefPtr<engine::Node> effect = model ? CreateEffNodeByID(effId) : nullptr;
  if (!effect) return nullptr;
  effect->setRotation(180);
  model->AddChild(effect, z);
  return effect;
}

static void StopRushEffect(engine::Node* effect, unsigned effId) {
  if (effect) StopEffNodeByID(effect, effId);
}

void CoreManager::StartRush(unsigned ms, float speed, unsigned short group) {
  if (!m_poHero || CheckInRush()) return;
  m_poHero->IncInvincibleCnt();
  const engine::RefPtr<engine::Node> front = AddRushEffect(m_poHero, 648, 0);
  if (front) {
    front->setScale(1.2f);
    front->setPosition(GetHitBone() + engine::Vec2{0, 50});
    if (auto* armature = dynamic_cast<engine::Skeleton*>(front.get()))
      armature->setBlend(engine::additiveBlend);
  }
  const engine::RefPtr<engine::Node> tail = AddRushEffect(m_poHero, 647, -10);
  m_poScenario->setRushGroup(group);
  m_poScenario->setRushSkillID(m_poSkill->DoUseSkill(nullptr, m_poHero->m_nId, 0, 121, 1, {"0"}));
  LockSkills(false);
  m_poScenario->StartRush(
      group ? 999999 : ms, speed,
      [this](engine::Node* effect) {
        StopRushEffect(effect, 648);
        if (m_poHero) m_poHero->DecInvincibleCnt();
        LockSkills(m_poScenario->getCanUseSkill());
      },
      [](engine::Node* effect) { StopRushEffect(effect, 647); }, front, tail);
}

// --- Passed on ---

void CoreManager::SendRESMsg(const SkillRESMsg& message) {
  if (m_poSkill) m_poSkill->SendRESMsg(message);
}
void CoreManager::DeliverMessage(const EffMgr_MsgHead& message) {
  if (m_poEffMgr) m_poEffMgr->DeliverMessage(message);
}
