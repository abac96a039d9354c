/*
 * Runs the endless battle as a cycle of three waves, monsters, a boss and crystals, until a devil
 * takes the crystals' place. Each update moves m_ePhase on: a fight waits until Remaining is 0, a
 * pause counts m_nCountdown down, and StepBreak starts what follows. The launchers put a block's
 * groups on track 0 and note in m_oVecWave[m_nWave] how many have to fall; NotifyKillGroup counts
 * them off. LoadMapData has to come first, since IsOn is false without monster blocks.
 */
#include "battle/scenario/endless_mode.h"

#include <algorithm>

#include "battle/barrage/battle_ops.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/random.h"
#include "battle/battle_data.h"
#include "battle/core/core_hero.h"
#include "battle/core/core_servo.h"
#include "battle/core_manager.h"
#include "battle/scenario/map_reader.h"
#include "battle/scenario/scenario.h"
#include "battle/scenario/stage.h"
#include "battle/scenario/stage_shows.h"
#include "battle/shortcuts.h"
#include "engine/value.h"
#include "model/player.h"
#include "tables/base_tables.h"
#include "tables/battle_tables.h"
#include "tables/campaign_tables.h"

BattleInfiniteMode::BattleInfiniteMode() { Data().setInfiniteTreasureBoxGet(0); }

bool BattleInfiniteMode::IsOn() const { return Data().getInfiniteBattleFlag() && !m_oVecMonster.empty(); }

// --- The map's blocks ---

static std::vector<BlockNode> ReadBlocks(const engine::Value& from, const char* name) {
  std::vector<BlockNode> blocks;
  // The size is the index of the block to come, so Diff0 belongs to the first list.
  for (std::vector<LoopGroupDef>& groups : ReadGroupLists(from, name))
    blocks.push_back({from["Diff" + std::to_string(blocks.size())].text(), std::move(groups)});
  return blocks;
}

void BattleInfiniteMode::LoadMapData(const engine::Value& root) {
  if (!Data().getInfiniteBattleFlag()) return;
  m_oVecMonster = ReadBlocks(root["Blocks"], "Block");
  m_oVecBoss = ReadBlocks(root["Boss"], "Boss");
  if (root["Boss"]) m_nDevilGroup = root["Devil"].integer();
  // This list is only added to, while the two above are replaced.
  for (auto& groups : ReadGroupLists(root["Funny"], "Crystal"))
    m_oVecFun.push_back({"crystal", std::move(groups)});
  for (auto& groups : ReadGroupLists(root["Funny"], "Box")) m_oVecFun.push_back({"box", std::move(groups)});
  DoParserStatus();
}

// --- Waves ---

// Beyond the list all is done: a rush skips waves.
uint8_t BattleInfiniteMode::Remaining() const {
  return m_nWave < m_oVecWave.size() ? m_oVecWave[m_nWave].remaining : 0;
}

void BattleInfiniteMode::SetWave(std::string name, size_t groups) {
  // Fills in waves that were skipped or cuts off later ones, so that the new entry lands exactly
  // at m_nWave.
  m_oVecWave.resize(m_nWave);
  // The count is a byte: a wave can have 255 counted groups at most.
  m_oVecWave.push_back({std::move(name), static_cast<uint8_t>(groups)});
}

void BattleInfiniteMode::Launch(const BlockNode& block, std::string name, float delay) {
  // Nobody tells of a group that the next one doesn't wait for.
  const auto told = std::ranges::count_if(block.groups, [](const auto& group) { return group.mark != 1; });
  // Marks of 0, 1 and 0 give 2.
  SetWave(std::move(name), size_t(told));
  m_poContext->m_oTrack[0].Start(block.groups, BarrageMgr::Instance()->GetClock() + delay);
}

template <class Match>
static std::vector<uint16_t> Choose(const std::vector<BlockNode>& blocks, Match match) {
  std::vector<uint16_t> found;
  for (uint16_t i = 0; i < blocks.size(); ++i)
    if (match(i)) found.push_back(i);
  return found;
}

// Each block of a difficulty comes once before one comes again. A map without that difficulty sends any.
void BattleInfiniteMode::LaunchFrom(const Blocks& blocks, std::set<uint16_t>& used, const std::string& name,
                                    float delay) {
  // A wave of 0 groups is over at the next step, so the cycle doesn't hang.
  if (blocks.empty()) return SetWave(name, 0);
  const auto isNew = [&](uint16_t i) { return blocks[i].name == name && !used.contains(i); };
  std::vector<uint16_t> candidates = Choose(blocks, isNew);
  if (candidates.empty()) {
    // One set serves all difficulties, so this forgets the used blocks of the others as well.
    used.clear();
    candidates = Choose(blocks, isNew);
  }
  if (candidates.empty()) candidates = Choose(blocks, [](uint16_t) { return true; });
  const uint16_t chosen = candidates[size_t(LooseRand()) % candidates.size()];
  used.insert(chosen);
  // The wave gets the block's own name, which isn't the one asked for if any block had to do.
  Launch(blocks[chosen], blocks[chosen].name, delay);
}

void BattleInfiniteMode::doRandMonsterGroups(const std::string& name) {
  LaunchFrom(m_oVecMonster, m_setUsedMonster, name, 500);
}
void BattleInfiniteMode::doRandBoss(const std::string& name) {
  LaunchFrom(m_oVecBoss, m_setUsedBoss, name, 0);
}

void BattleInfiniteMode::doRandCrystal() {
  // Goes on for 0 to 10, which is 11 in 100; otherwise the wave is empty and soon over.
  if (LooseRand() % 100 > 10 || m_oVecFun.empty()) return SetWave("", 0);
  const std::vector<uint16_t> crystals =
      Choose(m_oVecFun, [this](uint16_t i) { return m_oVecFun[i].name == "crystal"; });
  // Without crystals it's the first entry, which is then a box.
  const size_t chosen = crystals.empty() ? 0 : crystals[size_t(LooseRand()) % crystals.size()];
  Launch(m_oVecFun[chosen], "", 0);
}

// Its mark is 0, so there is one kill to wait for.
void BattleInfiniteMode::doLaunchTheDevil() { Launch({"", {{m_nDevilGroup, 0}}}, "hard", 0); }

std::string BattleInfiniteMode::getMonsterDiffByLv(unsigned short level) {
  const int lv = std::min<int>(level, 200);
  const auto chance = [](int percent) { return LooseRand() % 100 < percent; };
  // Whole percents: "middle" has 2 in 100 at level 11 and 12 at level 16. Up to 10 it's "easy"
  // alone.
  if (lv <= 16) return lv > 10 && chance((lv - 10) * 100 / 50) ? "middle" : "easy";
  // "hard" has 20 * 100 / 210 = 9 in 100 at level 60. From 17 to 40 it's "middle" alone.
  if (lv <= 60) return lv > 40 && chance((lv - 40) * 100 / 210) ? "hard" : "middle";
  return "hard";
}

// --- The cycle ---

void BattleInfiniteMode::update() {
  if (!IsOn()) return;
  // Read once, before StepCycle can change the speed: SetSpeed applies its factors to this value.
  if (!std::exchange(m_bSpeedKnown, true)) m_nSceneSpeed = GetSceneSpeed();
  StepCycle();
  StepStart();
}

void BattleInfiniteMode::StepCycle() {
  const bool done = Remaining() == 0;
  switch (m_ePhase) {
    case NextWave:
      m_eKind = MonsterWave;
      doRandMonsterGroups(getMonsterDiffByLv(static_cast<unsigned short>(CurrentFortified())));
      m_ePhase = Monsters;
      break;
    case Monsters:
      if (done) WarnOfBoss(BossComes);
      break;
    case Boss:
      if (done) EndBossWave();
      break;
    case Crystals:
      if (!done) break;
      // The index moves on when a wave ends, so during the pause it points past the list.
      ++m_nWave;
      Pause(AfterCrystals, 2000);
      break;
    // Nothing leads out of this phase.
    case Devil: break;
    default:
      if (--m_nCountdown <= 0) StepBreak(m_ePhase);
  }
}

// What follows a pause.
void BattleInfiniteMode::StepBreak(Phase phase) {
  switch (phase) {
    case BossComes:
      doRandBoss(getMonsterDiffByLv(static_cast<unsigned short>(CurrentFortified())));
      return StartFight(BossWave, Boss);
    case BeforeCrystals:
      doRandCrystal();
      m_ePhase = Crystals;
      m_eKind = CrystalWave;
      return;
    case AfterCrystals:
      MeasureStrength();
      m_ePhase = NextWave;
      m_eKind = NoWave;
      return;
    // The first pause only leads to the warning, which has a pause of its own.
    case BeforeDevil: return WarnOfBoss(DevilComes);
    default: doLaunchTheDevil(); return StartFight(DevilWave, Devil);
  }
}

void BattleInfiniteMode::Pause(Phase next, int ms) {
  m_ePhase = next;
  // Counts updates, 60 to a second: 3500 ms are 210.
  m_nCountdown = ms * 60 / 1000;
}

void BattleInfiniteMode::SetSpeed(float factor, unsigned ms) const {
  // The factor refers to the speed at the start, so 1 restores it. During a rush nothing is
  // changed.
  if (!Core().CheckInRush()) SetSceneSpeed(factor * float(m_nSceneSpeed), ms);
}

void BattleInfiniteMode::WarnOfBoss(Phase next) {
  ++m_nWave;
  Pause(next, 3500);
  ShowBossWarning(*m_poContext);
  // The boss room lasts until NotifyKillGroup, while SetUseSkill(0) holds until StartFight.
  Core().GetServo()->SetInBossRoom(true, false, 3.5f);
  SetUseSkill(0);
}

void BattleInfiniteMode::StartFight(WaveKind kind, Phase next) {
  m_ePhase = next;
  m_eKind = kind;
  SetUseSkill(1);
  SetSpeed(6.5f, 1500);
}

void BattleInfiniteMode::EndBossWave() {
  ++m_nWave;
  SetSpeed(1, 1000);
  // 0 means that no devil is due. Set to 3, the countdown ends with the third boss beaten from
  // then on.
  const bool devil = m_nDevilCountdown > 0 && --m_nDevilCountdown == 0;
  Pause(devil ? BeforeDevil : BeforeCrystals, 2000);
  SetUseSkill(1);
}

// The devil comes some cycles after the waves have outgrown the player.
void BattleInfiniteMode::MeasureStrength() {
  const auto* row = g_oTblBattleLevelMonster.Get(1, Core().GetLevelMonsterLv());
  const unsigned required = row ? unsigned(std::max(row->CombatPoint, 0)) : 0;
  if (!Core().CalcSuppressedCor(required, 2, m_nSuppressStep)) return;
  ++m_nSuppressStep;
  // A countdown that is running isn't set anew.
  if (m_nDevilCountdown > 0) return;
  const auto* cycles = g_oTblParam.Get(190);
  // The 0.1 keeps a value such as 2.99 from being cut to 2.
  m_nDevilCountdown = cycles ? int(std::clamp(cycles->Value + 0.1, 0.0, 65535.0)) : 3;
}

// Whole cycles that the player's rank lets the opening rush fly over.
static unsigned RushedCycles() {
  const auto* rank = g_oTblEndlessRank.Get(CGMPlayer::GetInstance()->m_nEndlessRank);
  // The division drops the rest: a RushRank of 5 gives 2.
  return rank ? rank->RushRank / 2 : 0;
}

// Once the hero is there: the rush and the pet that the player has bought.
void BattleInfiniteMode::StepStart() {
  const CoreHero* hero = Core().GetHero();
  if (!m_bRushStarted && hero && hero->m_bCanBeAttacked) {
    // There is one try only: with no cycles to skip, the flag goes off and no rush starts.
    m_bRushStarted = true;
    if (RushedCycles() == 0) Data().setInfiniteBeginRush(false);
    if (Data().getInfiniteBeginRush()) Core().StartRush(0, 3000, 6);
  }
  // 0 means done. The countdown reaches it once, so the pet comes once at most, and not at all if
  // none is set by then.
  if (m_nPetCountdown == 0 || --m_nPetCountdown > 0 || Data().getInfinitePet() == 0) return;
  Core().SummonLittlePet(Data().getInfinitePet(), 0.15f);
  Core().m_oLittlePet.m_bSummoned = true;
}

// --- What the battle tells ---

void BattleInfiniteMode::NotifyKillGroup() {
  if (!IsOn()) return;
  if (Remaining() > 0) --m_oVecWave[m_nWave].remaining;
  if (m_eKind == MonsterWave) {
    // A kill scores the present value, which then grows by 500 for the first 120 kills.
    doIncreaseScore(m_nKillScore);
    if (m_nKills++ <= 119) m_nKillScore += 500;
  }
  // SendBossKillMsg asks for the boss room, so for the same boss it has to come before this.
  if (Core().GetServo()->IsInBossRoom()) Core().GetServo()->SetInBossRoom(false, false, 3);
}

void BattleInfiniteMode::SendBossKillMsg(BS_Vec2 where) {
  if (!IsOn() || !Core().GetServo()->IsInBossRoom() || m_eKind == DevilWave) return;
  // The bonus is 5 * (m_nKillScore - 1500): 3500 brings 10000. The test keeps it from falling
  // below 0.
  if (m_eKind == BossWave && m_nKillScore > 1500) doIncreaseScore(5 * m_nKillScore - 7500);
  if (Data().getInfiniteBeginRush()) {
    // The rush stops before the flag is cleared, as NotifyRushStop does nothing without it.
    Core().GetScenario()->doStopRush();
    Data().setInfiniteBeginRush(false);
  }
  Data().setInfiniteBigRound(Data().getInfiniteBigRound() + 1);
  DropBox(where);
}

// The waves that the rush has flown over count as won.
void BattleInfiniteMode::NotifyRushStop() {
  if (!IsOn() || !Data().getInfiniteBeginRush()) return;
  Core().GetScenario()->setRushCount(-1);
  const unsigned n = RushedCycles();
  // With n = 0 the lines below would take 20000 off the score and wrap m_nWave.
  if (n == 0) return;
  // For n = 2 this adds 40000 + 25000 - 20000 = 45000. The wave becomes 5, the last of two cycles
  // of three, and the next kill is worth 6000.
  m_nScore += 20000 * n + 12500 * n * (n - 1) - 20000;
  m_nWave = 3 * n - 1;
  m_nKillScore = 2500 * n + 1000;
  if (m_oVecWave.size() <= m_nWave) m_oVecWave.resize(m_nWave + 1);
}
