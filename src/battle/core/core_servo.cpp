#include "battle/core/core_servo.h"

#include <algorithm>
#include <cmath>

#include "battle/barrage/mgr.h"
#include "battle/barrage/random.h"
#include "battle/battle_data.h"
#include "battle/core/core_object.h"
#include "battle/core/monster_ctrl.h"
#include "battle/core/pickups.h"
#include "battle/core_manager.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/scene/guider.h"
#include "battle/shortcuts.h"
#include "engine/sound.h"

static constexpr float kFrame = 1000.f / 60;

// --- When what drops next ---

struct Interval {
  float ms, spread;
};
static constexpr Interval kIntervals[] = {{14000, 3000},  {28000, 5000}, {39000, 7000},
                                          {43000, 10000}, {36000, 6000}, {4000, 3000}};
static constexpr Interval kFirstWeapons{5000, 2000};

static int Percent() { return LooseRand() % 100; }
static float Centred(Interval of) {
  const float r = float(Percent());
  return std::max(of.ms + of.spread * (r - 50) / 50, 3000.f);
}
static float Later(Interval of) {
  const float r = float(Percent());
  return of.ms + of.spread * 0.5f * (100 - r) / 100;
}

BattleCoreServo::BattleCoreServo() : m_poGuider(std::make_unique<BattleGuider>()) {
  std::fill(std::begin(m_fNextDrop), std::end(m_fNextDrop), 1e6f);
}
BattleCoreServo::~BattleCoreServo() = default;

void BattleCoreServo::doInit() {
  m_nWeaponDrops = 0;
  m_fNextDrop[kWeapon] = Later(kFirstWeapons) * 2 / 3;
  for (const Drop drop : {kRage, kShield, kCure, kEnergy}) m_fNextDrop[drop] = Later(kIntervals[drop]) + 3000;
  m_fNextDrop[kSpirit] = Later(kIntervals[kSpirit]);
  m_bInBossRoom = false;
}

void BattleCoreServo::Restart(Drop drop, float now) { m_fNextDrop[drop] = now + Centred(kIntervals[drop]); }

// --- The frame ---

void BattleCoreServo::update() {
  if (!m_bInitialised) {
    m_bInitialised = true;
    doInit();
  }
  if (Core().IsStoryRunning() || !m_poGuider->CanFlushMonster()) {  // time stands still
    if (m_bInBossRoom)
      m_fNextBossRoomDrop += kFrame;
    else
      for (float& next : m_fNextDrop) next += kFrame;
  }
  if (m_bInBossRoom && Core().GetGameResult() == kNoResult) StepBossRoom(std::floor(Barrage().GetClock()));
  m_poGuider->update();
}

void BattleCoreServo::StepBossRoom(float now) {
  if (now >= m_fNextBossRoomDrop) {
    m_fNextBossRoomDrop = now + Centred({12000, 10});
    const float x = 320 + float(LooseRand() % 290) - 145.45454f;
    Barrage().runSolutionPlus(6, {x, 1066}, kWeaponPickup, 0);
  }
  if (m_nMusicDelay != 0 && --m_nMusicDelay == 0)
    engine::sound().playMusic("audio/battle/music/Boss_Room.mp3", true);
}

void BattleCoreServo::SetInBossRoom(bool in, bool, float musicDelay) {
  if (in == m_bInBossRoom) return;
  if (in) {
    m_fNextBossRoomDrop = std::floor(Barrage().GetClock()) + Centred({12000, 10});
    engine::sound().stopMusic();
    m_nMusicDelay = int(musicDelay * 60);
  } else {
    Core().DoRollbackMusic();
  }
  m_bInBossRoom = in;
  BattleScenarioCtrl* scenario = Core().GetScenario();
  if (scenario && scenario->GetHardPlus()) scenario->GetHardPlus()->SetInOutBossroom(in);
}

// --- Kills ---

static void PlayExplosion(int type) {
  static constexpr const char* sounds[] = {"", "small", "small", "captain", "elite", "boss", "boss"};
  if (type < 1 || type > 6) return;
  engine::sound().playEffect(std::string("audio/battle/effect/explode_") + sounds[type] + ".mp3");
}

void BattleCoreServo::Kill(CoreObject* entity) {
  const bool beaten = entity->GetBlood() <= 0;
  if (beaten) {
    ++m_nKills;
    TryDropItemOnEnemyKilled(entity);
    CountKill(std::floor(Barrage().GetClock()));
  }
  if (entity->m_nConfigId > 59999) return;
  const int type = BattleMonsterCtrl::GetMonsterType(entity->m_nConfigId);
  if (beaten) PlayExplosion(type);
  if (type >= 5 && type <= 6 && (Data().getInfiniteBattleFlag() || Data().getNuclearCrisisFlag()))
    Core().GetScenario()->SendBossKillMsg(entity->GetSkyPosition());
}

// Kills in quick succession, and eleven almost at once.
void BattleCoreServo::CountKill(float now) {
  m_mapKillTime.emplace(m_nKills, now);
  m_nStreak = now - m_fLastKill <= 3000 ? m_nStreak + 1 : 1;
  if (m_nStreak >= 10) Hud().KillHint(m_nStreak);
  m_fLastKill = now;
  const auto tenBefore = m_mapKillTime.find(m_nKills - 10);
  if (tenBefore == m_mapKillTime.end() || now - tenBefore->second > 1300) return;
  Hud().KillInstant();
  m_mapKillTime.clear();
}

// --- Drops ---

void BattleCoreServo::TryDropItemOnEnemyKilled(CoreObject* enemy) {
  if (Core().GetGameResult() != kNoResult) return;
  const float now = std::floor(Barrage().GetClock());
  const int type = BattleMonsterCtrl::GetMonsterType(enemy->m_nConfigId);
  if (type > 4 || m_bInBossRoom) {
    for (int drop = kWeapon; drop < kDrops; ++drop) Restart(Drop(drop), now);
    if (type > 4) DropOfBoss(enemy->GetSkyPosition());
  } else if (type < 4) {
    DropOfOthers(enemy->GetSkyPosition(), now);
  }
}

static void Start(const std::vector<unsigned short>& pickups, BS_Vec2 place, BattleGuider& guider) {
  for (const unsigned short pickup : pickups) {
    guider.NotifyMonsterDrop();
    Barrage().runSolutionPlus(6, place, pickup, 0);
  }
}

void BattleCoreServo::DropOfBoss(BS_Vec2 place) {
  std::vector<unsigned short> pickups;
  if (Data().getInfiniteBattleFlag()) {
    if (Percent() >= 70 && Core().m_fSuppress < 1.1f) pickups.push_back(kCurePickup);
    if (Percent() >= 50 && m_bFinalSkill) pickups.push_back(kEnergyPickup);
  } else if (Data().getNuclearCrisisFlag()) {
    if (Percent() <= 43) pickups.push_back(kEnergyPickup);
    if (Percent() <= 30) pickups.push_back(kRagePickup);
    if (Percent() <= 58) pickups.push_back(kWeaponPickup);
  }
  Start(pickups, place, *m_poGuider);
}

void BattleCoreServo::DropOfOthers(BS_Vec2 place, float now) {
  const bool tower = Data().getBossTowerFlag();
  const bool cures = !tower && !Data().getInfiniteBattleFlag() && !Data().getNuclearCrisisFlag();
  std::vector<unsigned short> pickups;
  const auto drop = [&](Drop kind, unsigned short pickup, bool may) {
    if (!may || !IsDue(kind, now)) return;
    pickups.push_back(pickup);
    Restart(kind, now);
  };
  if (IsDue(kWeapon, now)) {
    pickups.push_back(kWeaponPickup);
    m_fNextDrop[kWeapon] = now + Centred(++m_nWeaponDrops < 3 ? kFirstWeapons : kIntervals[kWeapon]);
  }
  drop(kRage, kRagePickup, true);
  drop(kShield, kShieldPickup, !tower);
  drop(kCure, kCurePickup, cures);
  drop(kEnergy, kEnergyPickup, m_bFinalSkill);
  if (m_bFinalSkill && IsDue(kSpirit, now)) {
    Barrage().runSolutionPlus(20, place, kSpiritPickup, 0);
    Restart(kSpirit, now);
  }
  if (m_nKills == 1 && !m_poGuider->IsNeedGuide() && Percent() <= 30 && !tower)
    pickups.insert(pickups.end(), {kWeaponPickup, kRagePickup, kShieldPickup});
  Start(pickups, place, *m_poGuider);
}
