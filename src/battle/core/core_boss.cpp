#include "battle/core/core_boss.h"

#include <algorithm>

#include "base/text.h"
#include "battle/barrage/battle_ops.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/random.h"
#include "battle/battle_data.h"
#include "battle/core/monster_ctrl.h"
#include "battle/core/play_effect.h"
#include "battle/core/skill_ctrl.h"
#include "battle/core_manager.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/shortcuts.h"
#include "effects/models/base_model.h"
#include "engine/sound.h"
#include "engine/widget.h"
#include "features/boss/full_boss_data.h"
#include "tables/campaign_tables.h"

static void Play(const char* sound) { engine::sound().playEffect(sound); }
static constexpr const char* kWarning = "audio/battle/effect/missile_come.mp3";

CoreEnemyBoss::CoreEnemyBoss(unsigned id, CoreObjType type, unsigned short monsterId, unsigned short level)
    : CoreEnemy(id, type, monsterId, level) {
  const BattleScenarioCtrl* scenario = Core().GetScenario();
  const bool keepsLevel =
      Data().getWarBattleFlag() || Data().getEliteBattleFlag() || Data().getMysteryWarBattleFlag();
  if (keepsLevel && scenario && scenario->GetHardPlus()) scenario->GetHardPlus()->setBossLevel(level);
}

bool CoreEnemyBoss::IsStrong() const {
  return m_nConfigId != kOpponentMonster && BattleMonsterCtrl::GetMonsterType(m_nConfigId) >= 5;
}

// --- The panel. Of n bars the last widget empties first. ---

unsigned CoreEnemyBoss::GetShownLevel() const {
  const BattleData& data = Data();
  if (data.getInfiniteBattleFlag() || data.getNuclearCrisisFlag()) return Core().GetLevelMonsterLv();
  if (data.getBossTowerFlag()) return data.getBT_MonsterLv();
  if (data.getYuanLiTowerFlag()) return data.getBT_YuanLiMonsterLv();
  if (data.getWarBattleFlag()) return data.getWarBattleLevel();
  if (data.getMysteryWarBattleFlag()) return data.getMysteryWarBattleLevel();
  if (data.getDarkBattleFlag()) return data.getDarkMonsterLv();
  if (m_nEntityLevel != 0) return m_nEntityLevel;
  const auto* stage = data.getStoryBattleFlag() ? g_oTblCampaign.Get(data.getCampaignID()) : nullptr;
  if (stage) return stage->DefaultMonsterLv;
  const auto* elite = data.getEliteBattleFlag() ? g_oTblHeroCampaign.Get(data.getHeroCampaignID()) : nullptr;
  return elite ? elite->DefaultMonsterLv : 1;
}

static void ShowBossName(const std::string& name) {
  const Ui& label = Hud().m_oBossName;
  if (auto* text = label.As<engine::Text>()) {
    engine::TextStyle style = text->getStyle();
    style.horizontal = engine::Align::Start;
    text->setStyle(style);
  }
  label.Text(name);
}

void CoreEnemyBoss::SetBloodCount(unsigned char count) {
  BattleSceneUILayer& hud = Hud();
  m_nBars = count;
  m_nUsedBars = 0;
  m_fBarLeft = m_fBarBlood = count ? m_fLimitBlood / count : 0;
  for (int i = 0; i < int(std::size(hud.m_oBossBar)); ++i) hud.m_oBossBar[i].Show(i < count).Percent(100);
  if (count == 0) return;
  hud.m_oBossBarCount.Text("x%d", int(count));
  const auto* row = g_oTblBattleMonster.Get(m_nConfigId);
  ShowBossName(row ? row->MonsterName : std::string());
  hud.m_oBossLevel.Text(GetStr(4000202, GetShownLevel()));
  hud.m_oBossPanel.Show();
}

void CoreEnemyBoss::SetBloodOfIndex(float percent, unsigned char used) {
  const int bar = int(m_nBars) - used - 1;
  if (bar >= 0 && bar < int(std::size(Hud().m_oBossBar))) Hud().m_oBossBar[bar].Percent(percent);
}

void CoreEnemyBoss::SwitchBlood(float overflow) {
  if (m_nUsedBars + 1 >= m_nBars) {
    Hud().m_oBossBarCount.Text("x0");
    return;
  }
  ++m_nUsedBars;
  m_fBarLeft = m_fBarBlood - overflow;
  Hud().m_oBossBarCount.Text("x%d", int(m_nBars) - m_nUsedBars);
}

// One hit switches one bar at most; the next hit catches up with the rest.
void CoreEnemyBoss::TakeFromBars(float taken) {
  if (m_nBars == 0) return;
  m_fBarLeft -= taken;
  if (m_fBarLeft > 0) return SetBloodOfIndex(m_fBarLeft * 100 / m_fBarBlood, m_nUsedBars);
  SetBloodOfIndex(0, m_nUsedBars);
  SwitchBlood(-m_fBarLeft);
}

void CoreEnemyBoss::HideBossInfo() { Hud().m_oBossPanel.Hide(); }

// --- Damage and death ---

unsigned CoreEnemyBoss::HitWithDamage(float damage, int box) {
  if (damage < 0 || m_fBlood <= 0) return 0;
  float hit = getInvincible() ? 0 : ScaleDamage(damage);
  if (IsStrong()) hit = std::min(hit, m_fLimitBlood * 0.15f);
  const float taken = _HitBox(box, hit);
  m_fBlood = std::max(0.f, m_fBlood - taken);
  if (Data().getFullBossFlag()) CountForServer(taken);
  TakeFromBars(taken);
  ShowHitOnBone();
  if (!Data().getInfiniteBattleFlag()) PlayHurtEffect();
  if (m_fBlood <= m_fLimitBlood * 0.01f) StartDeath();
  return unsigned(taken);
}

// The world boss takes a thousandth of each hit, mostly less than a whole point.
void CoreEnemyBoss::CountForServer(float taken) {
  m_fUncounted += taken;
  const auto whole = unsigned(m_fUncounted);
  FullBossData::GetInstance()->AddDamage(whole);
  m_fUncounted -= whole;
}

void CoreEnemyBoss::ShowHitOnBone() {
  const unsigned short effect = m_fBlood > 0 ? GetHitEffect() : 0;
  const auto* row = g_oTblBattleMonster.Get(m_nConfigId);
  if (effect == 0 || !row) return;
  m_nLastHitEffect = unsigned(BarrageMgr::Instance()->GetClock());
  Eff::BonesNode* model = GetBonesModel();
  if (row->HitBones.empty() || !model) return;
  engine::Vec2 place;
  const std::string& bone = row->HitBones[size_t(LooseRand()) % row->HitBones.size()];
  if (model->GetRealBindPosition(bone, place))
    Core().DeliverMessage({.m_oPos = Core().GetGameNode()->nodePoint(place), .m_nEffID = effect});
}

static void EndBoss(unsigned id) {
  auto* boss = dynamic_cast<CoreEnemyBoss*>(Core().FindObject(id));
  if (!boss) return;
  boss->setDead(1);
  boss->HideBossInfo();
}

void CoreEnemyBoss::StartDeath() {
  if (m_bDying) return;
  m_bDying = true;
  m_fBlood = 0;
  SetFakeDead(1);
  ShowDeath(false);
  if (Eff::BaseModelNode* model = GetBaseModel())
    model->OnDead([id = m_nId] { EndBoss(id); });
  else
    EndBoss(m_nId);
}

// --- The guild's boss ---

static void UseAreaSkill(unsigned id, unsigned short skill) {
  Core().ActiveSkill()->DoUseSkill(nullptr, id, -1, skill, 1, {"0"});
  Play("audio/battle/effect/explode_elite.mp3");
  Core().ShakeTheScreen(25);
}

unsigned CoreCorpsBoss::HitWithDamage(float, int) {
  if (m_fBlood <= 0) return 0;
  const float shown = Data().getCorpsDamage() / float(700 + LooseRand() % 100);
  TakeFromBars(0);
  ShowHitOnBone();
  PlayHurtEffect();
  doCheckDead();
  return unsigned(shown);
}

void CoreCorpsBoss::doCheckDead() {
  if (m_fBlood <= 10) StartDeath();
}

void CoreCorpsBoss::update() {
  CoreEnemy::update();
  if (GetFakeDead() || m_nCountdown < 1) return;
  if (!m_bCounting) {
    m_bCounting = Core().GetCanUseSkill();
    return;
  }
  if (m_nCountdown == 360) SetSceneValue("var10", 1);
  if (m_nCountdown == 60 && Data().getCorpsBossDead()) {
    m_fBlood = 0;
    doCheckDead();
    if (BarrageObjHero* hero = BarrageMgr::Instance()->m_poHero) StopHarmonic(hero);
  }
  if (--m_nCountdown == 0) Explode();
  Hud().m_oBossClock.Text((m_nCountdown + 59) / 60);
}

void CoreCorpsBoss::Explode() {
  SetSceneValue("var11", 1);
  IncInvincibleCnt();
  BarrageMgr::Instance()->eliminateAllBullets();
  Play(kWarning);
  UseAreaSkill(m_nId, 405);
}

// --- The towers' bosses ---

CoreTowerBoss::CoreTowerBoss(unsigned id, CoreObjType type, unsigned short monsterId, unsigned short level)
    : CoreEnemyBoss(id, type, monsterId, level) {
  if (Data().getBossTowerFlag())
    TakeTowerRow(Data().getBT_MonsterLv(), g_oTblBattleTowerBoss.Get(Data().getBT_MonsterLv()));
  else
    TakeTowerRow(Data().getBT_YuanLiMonsterLv(), g_oTblBattleYuanLiBoss.Get(Data().getBT_YuanLiMonsterLv()));
}

template <class Row>
void CoreTowerBoss::TakeTowerRow(unsigned short level, const Row* row) {
  if (!row) return;
  SetAttributes(level, row->Attribute, true);
  m_nAreaSkill = row->AoeHitSkill;
  m_oVecThreshold = row->AoeTiming;
}

unsigned CoreTowerBoss::HitWithDamage(float damage, int box) {
  if (m_fBlood <= 0) return 0;
  float hit = getInvincible() ? 0 : damage;
  if (IsStrong()) {  // never more in one frame, however many hits
    const float cap = m_fLimitBlood * 0.15f, room = std::max(0.f, cap - float(m_nFrameDamage));
    m_nFrameDamage = unsigned(std::min(hit + float(m_nFrameDamage), cap));
    hit = std::min(hit, room);
  }
  const float taken = _HitBox(box, hit);
  m_fBlood = std::max(0.f, m_fBlood - taken);
  TakeFromBars(taken);
  ShowHitOnBone();
  PlayHurtEffect();
  if (m_fBlood <= 10) StartDeath();
  return unsigned(taken);
}

void CoreTowerBoss::update() {
  CoreEnemy::update();
  if (!GetFakeDead() && m_nThreshold < m_oVecThreshold.size() &&
      m_fBlood / m_fLimitBlood <= m_oVecThreshold[m_nThreshold]) {
    ++m_nThreshold;
    Strike();
  }
  if (m_nInvincibleFrames > 0 && --m_nInvincibleFrames == 0) DecInvincibleCnt();
  m_nFrameDamage = 0;
}

// First a warning, then it falls on the hero.
void CoreTowerBoss::Strike() {
  if (m_nInvincibleFrames == 0) IncInvincibleCnt();
  m_nInvincibleFrames = 380;
  BarrageMgr::Instance()->eliminateAllBullets();
  Play(kWarning);
  Core().SetCanUseSkill(0, false);
  PlayEffOnce(Core().GetGameNode(), 650, {320, 500}, 9999, [id = m_nId, skill = m_nAreaSkill] {
    const CoreObject* boss = Core().FindObject(id);
    if (!boss || !boss->GetModel()) return Core().SetCanUseSkill(1, false);
    Play("audio/battle/effect/final_eff.mp3");
    Core().GetScenario()->MaskOnSkill(2000);
    const auto strike =
        PlayEffOnce(Core().GetGameNode(), 649, boss->GetModel()->getPosition(), 9999, [id, skill] {
          Core().SetCanUseSkill(1, false);
          if (Core().FindObject(id)) UseAreaSkill(id, skill);
        });
    if (strike) strike->setScale(2);
  });
}
