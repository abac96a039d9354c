// What a hit does to the hero.
#include <algorithm>

#include "battle/barrage/angles.h"
#include "battle/barrage/mgr.h"
#include "battle/battle_data.h"
#include "battle/core/core_hero.h"
#include "battle/core/core_servo.h"
#include "battle/core_manager.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/scene/guider.h"
#include "battle/shortcuts.h"
#include "effects/models/plane.h"
#include "engine/action.h"
#include "engine/sound.h"
#include "tables/battle_tables.h"

// By the battle's mode.
float CoreHero::AdjustDamage(float damage, bool forced) const {
  const auto* most =
      Data().getStoryBattleFlag() && m_nLastAttacker != 0 ? g_oTblBattleParam.Get(m_nLastAttacker) : nullptr;
  if (most) damage = std::min(damage, float(most->Value * m_fLimitBlood));
  if (Data().getCorpsBattleFlag()) damage = m_fBlood + 1;
  damage *= Core().m_fSuppress2;
  if (Data().getFullBossFlag() && !forced) damage = m_fLimitBlood * 0.201f;
  const bool tower = Data().getBossTowerFlag() || Data().getYuanLiTowerFlag();
  return getInvincible() && !tower ? 0 : damage;
}

unsigned CoreHero::HitWithDamage(float damage, int kind) {
  const bool forced = kind == kForced, arena = Data().getArenaBattleFlag();
  if (damage == 0 || (m_bDamageLock && !forced) || Core().GetGameResult() != kNoResult) return 0;
  if (!m_bCanBeAttacked || GetFakeDead()) return 0;
  damage = AdjustDamage(damage, forced);
  if (damage > 0 && !arena) StartHitInvincibility();
  m_fBlood -= damage;
  if (forced && Data().getFullBossFlag()) {
    m_fBlood = damage = 1;
    Die(false);
  }
  if (m_fBlood <= 10 && Core().GetServo()->GetGuider().LockTheLastBlood()) m_fBlood = 10;
  if (m_fBlood <= 0) {
    Die(true);
    damage += m_fBlood;  // what it had
  }
  m_fBlood = std::max(m_fBlood, 0.f);
  if (damage != 0) ShowBlood();
  if (!m_bFlashing && !forced && damage != 0 && m_fBlood > 0 && !arena) Flash();
  const unsigned taken = unsigned(std::max(ToInt(damage), 0));
  BattleNuclearCrisisMode* nuclear = Core().GetScenario()->GetNuclearMode();
  if (Data().getNuclearCrisisFlag() && nuclear) nuclear->m_nHeroDamage += taken;
  return taken;
}

// For a second nothing else hits it.
void CoreHero::StartHitInvincibility() {
  m_fHitTime = BarrageMgr::Instance()->GetClock();
  setHeroBox(false);
  if (m_bHitInvincible) return;
  m_bHitInvincible = true;
  IncInvincibleCnt();
}

// Dead, and the battle lost, once its model has burst.
void CoreHero::Die(bool beaten) {
  StopMove();
  SetFakeDead(1);
  if (auto* barrage = dynamic_cast<BarrageObjHero*>(m_poBarrage)) barrage->m_bFakeDead = true;
  Core().m_oBodies.Remove(m_nId);
  const auto burst = [id = m_nId] {
    CoreHero* hero = Core().GetHero();
    if (!hero || hero->m_nId != id) return;
    hero->setDead(1);
    Core().GetScenario()->SetGameResult(kLost);
  };
  if (Eff::BaseModelNode* model = GetBaseModel())
    model->OnDead(burst);
  else
    burst();
  Core().ShakeTheScreen(15);
  if (beaten) Core().PumpToolsOnHeroDie();
  engine::sound().playEffect("audio/battle/effect/explode_elite.mp3");
  if (beaten && Data().getArenaBattleFlag()) Core().GetScenario()->BreakShieldOfAttacker();
  Core().m_oPet.m_bSummoned = Core().m_oLittlePet.m_bSummoned = false;
}

void CoreHero::ShowBlood() {
  const Ui& bar = Data().getArenaBattleFlag() ? Hud().m_oArenaHeroBlood : Hud().m_oHeroBlood;
  bar.Percent(m_fLimitBlood > 0 ? m_fBlood * 100 / m_fLimitBlood : 0);
}

void CoreHero::Flash() {
  Eff::BaseModelNode* model = GetBaseModel();
  if (!model) return;
  m_bFlashing = true;
  const auto* plane = dynamic_cast<Eff::PlaneNode*>(model);
  const engine::Weak<engine::Node> body(Core().m_bFinalState ? model->GetFinalModel()
                                                             : model->GetBindModel());
  const engine::Weak<engine::Node> fire(plane ? plane->GetFire() : nullptr);
  for (const auto& node : {body, fire}) {
    if (!node) continue;
    node->stopAllActions();
    node->setOpacity(255);
    node->run(engine::sequence({engine::fadeTo(0.25f, 50), engine::fadeTo(0.25f, 255),
                                engine::fadeTo(0.25f, 50), engine::fadeTo(0.25f, 255)}));
  }
  model->run(engine::withEnd(engine::wait(1), [id = m_nId](bool) {
    CoreHero* hero = Core().GetHero();
    if (hero && hero->m_nId == id) hero->m_bFlashing = false;
  }));
  Core().ShakeTheScreen(15);
  Hud().HeroHit();
}
