/*
 * Runs the nuclear crisis as a cycle of phases, moved on by one update per frame. A random boss is
 * sent out on track 0, and the Boss phase lasts until SendBossKillMsg reports its death. After a
 * pause comes either the next boss or, after the second kill, a launch. LoadMapData has to fill
 * the boss lists and SetContext has to be called before the cycle can start a track. NextBoss and
 * AfterKill take a countdown of 0 as their first frame, so whatever leads into them must leave it
 * at 0.
 */
#include "battle/scenario/nuclear_mode.h"

#include <utility>

#include "battle/barrage/battle_ops.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/random.h"
#include "battle/battle_data.h"
#include "battle/core/core_servo.h"
#include "battle/core_manager.h"
#include "battle/scenario/endless_mode.h"
#include "battle/scenario/map_reader.h"
#include "battle/scenario/scenario.h"
#include "battle/scenario/stage.h"
#include "battle/scenario/stage_shows.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/shortcuts.h"
#include "engine/director.h"
#include "engine/sound.h"
#include "engine/value.h"
#include "model/player.h"
#include "tables/campaign_tables.h"

BattleNuclearCrisisMode::BattleNuclearCrisisMode() {
  const auto* row = g_oTblNuclear.Get(CGMPlayer::GetInstance()->m_nVipLevel);
  // Without a row for this level the defaults stay: boss level 1, and nothing added per kill or
  // launch.
  if (!row) return;
  m_nKillPoints = row->SinglePoint;
  m_nLaunchPoints = row->SingleAoePoint;
  m_nBossLevel = row->BossStartLevel;
  m_nKillLevels = row->BossLevelAdd1;
  m_nLaunchLevels = row->BossLevelAdd2;
}

bool BattleNuclearCrisisMode::IsOn() const {
  // The check for an empty list also protects doRandBoss, which divides by the number of
  // candidates.
  return BattleData::GetInstance()->getNuclearCrisisFlag() && !m_oVecBoss.empty();
}

void BattleNuclearCrisisMode::LoadMapData(const engine::Value& root) {
  if (BattleData::GetInstance()->getNuclearCrisisFlag()) doLoadBoss(root);
}

void BattleNuclearCrisisMode::doLoadBoss(const engine::Value& root) {
  m_oVecBoss = ReadGroupLists(root["Boss"], "Boss");
}

void BattleNuclearCrisisMode::SetTrack(std::vector<LoopGroupDef> groups) {
  m_poContext->m_oTrack[0].Start(std::move(groups), BarrageMgr::Instance()->GetClock());
}

// Each boss once before one comes again.
void BattleNuclearCrisisMode::doRandBoss() {
  // Starting a new round here means there is a candidate whenever the list isn't empty. The last
  // boss of one round can be the first of the next.
  if (m_setUsed.size() >= m_oVecBoss.size()) m_setUsed.clear();
  std::vector<uint16_t> candidates;
  for (uint16_t i = 0; i < m_oVecBoss.size(); ++i)
    if (!m_setUsed.contains(i)) candidates.push_back(i);
  const uint16_t chosen = candidates[size_t(LooseRand()) % candidates.size()];
  m_setUsed.insert(chosen);
  SetTrack(m_oVecBoss[chosen]);
}

// --- The cycle ---

void BattleNuclearCrisisMode::update() {
  // The first call only notes the scene's speed, which BeginLaunch and EndLaunch later set again.
  if (!std::exchange(m_bSpeedKnown, true)) {
    m_nSceneSpeed = GetSceneSpeed();
    return;
  }
  if (!IsOn()) return;
  if (m_nStartDelay > 0) {
    --m_nStartDelay;
    return;
  }
  switch (m_ePhase) {
    case NextBoss: return StepNextBoss();
    case Boss: return;
    case AfterKill: return StepAfterKill();
    case Launching:
      if (--m_nCountdown == 0) Launch();
      return;
    case AfterLaunch:
      if (--m_nCountdown == 0) EndLaunch();
      return;
  }
}

void BattleNuclearCrisisMode::StepNextBoss() {
  // The first frame sets the countdown and enters the boss room. The boss comes 36 frames later,
  // and skills are allowed again with it.
  if (m_nCountdown == 0) {
    m_nCountdown = 36;
    Core().GetServo()->SetInBossRoom(true, false, 0.6f);
  } else if (--m_nCountdown == 0) {
    doRandBoss();
    m_ePhase = Boss;
    SetUseSkill(1);
  }
}

void BattleNuclearCrisisMode::StepAfterKill() {
  if (m_nCountdown == 0) {
    // Counted in the phase's first frame only. Then 210 frames pass before the choice between a
    // launch and the next boss.
    ++m_nKillsSinceLaunch;
    m_nCountdown = 210;
  } else if (--m_nCountdown == 0) {
    if (m_nKillsSinceLaunch > 1) return BeginLaunch();
    m_ePhase = NextBoss;
    // Reached after a first kill only. After the second, EndLaunch raises the level by its own
    // amount instead.
    m_nBossLevel = static_cast<unsigned short>(m_nBossLevel + m_nKillLevels);
  }
}

void BattleNuclearCrisisMode::BeginLaunch() {
  m_ePhase = Launching;
  // Must be above 0, since update counts down before it compares.
  m_nCountdown = 180;
  SetSceneSpeed(float(m_nSceneSpeed), 1000);
  SetUseSkill(0);
  engine::sound().playEffect("audio/battle/effect/nuclearLaunch.mp3");
  const engine::Size window = engine::director().getDesignSize();
  ShowStageEffect(651, {window.width / 2, window.height / 2});
}

void BattleNuclearCrisisMode::Launch() {
  m_ePhase = AfterLaunch;
  m_nCountdown = 120;
  SetUseSkill(1);
  // Puts a list with just group 0 in place of the boss's groups.
  SetTrack({{0, 0}});
  Core().GetScenario()->MaskOnSkill(1800);
}

void BattleNuclearCrisisMode::EndLaunch() {
  m_ePhase = NextBoss;
  // Without this reset each later kill would bring a launch. The countdown has just reached 0, as
  // StepNextBoss needs.
  m_nKillsSinceLaunch = 0;
  doIncreaseScore(m_nLaunchPoints);
  m_nBossLevel = static_cast<unsigned short>(m_nBossLevel + m_nLaunchLevels);
  SetSceneSpeed(float(m_nSceneSpeed), 500);
}

// --- What the battle tells ---

void BattleNuclearCrisisMode::SendBossKillMsg(BS_Vec2) {
  if (!IsOn()) return;
  // Only the first message of a Boss phase scores, because it ends the phase. The boss room below
  // is left whatever the phase.
  if (m_ePhase == Boss) {
    m_ePhase = AfterKill;
    m_nCountdown = 0;
    doIncreaseScore(m_nKillPoints);
    Hud().m_oKillCount.Text(++m_nBossKilled);
  }
  if (Core().GetServo()->IsInBossRoom()) Core().GetServo()->SetInBossRoom(false, false, 3);
}

void BattleNuclearCrisisMode::doIncreaseScore(unsigned points) {
  if (!IsOn()) return;
  m_nScore += points;
  Hud().m_oScore.Text(m_nScore);
}

void BattleNuclearCrisisMode::EatCrystal(unsigned char kind) {
  doIncreaseScore(BattleInfiniteMode::CrystalScore(kind));
}
