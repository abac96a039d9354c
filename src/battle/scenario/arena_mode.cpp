/*
 * Plays out a duel whose winner is known beforehand. The constructor picks a random length and
 * cuts each side's loss of life into a plan of stretches. Once the attack has started, each Update
 * ends the bullets near their targets and lets settle take life by the plans; when a plan runs
 * out, the loser is struck down and the duel is finished. ArenaSkip reaches the same end at once.
 * Empty plans tell AttackFly, settle and ArenaSkip that nothing is left to do.
 */
#include "battle/scenario/arena_mode.h"

#include <algorithm>
#include <cmath>

#include "battle/barrage/battle_ops.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/random.h"
#include "battle/battle_data.h"
#include "battle/core/core_hero.h"
#include "battle/core_manager.h"
#include "battle/effects/effect_mgr.h"
#include "battle/shortcuts.h"
#include "engine/director.h"
#include "model/player.h"

static bool IsWon() { return BattleData::GetInstance()->getArenaBattleWin(); }
static CoreObject* Opponent() {
  return Core().m_mapEnemy.empty() ? nullptr : Core().m_mapEnemy.begin()->second;
}

// --- The plan ---

BattleArenaMode::BattleArenaMode() {
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  const unsigned own = player.GetCombatPoint(),
                 other = BattleData::GetInstance()->getArenaBattleCompatPoint();
  const float high = float(std::max(own, other)), low = float(std::min(own, other));
  // A gap of a fifth counts as uneven, as with 1000 against 800. The first test avoids dividing by
  // zero when both have no points.
  const bool uneven = high > 0 && (high - low) / high >= 0.2f;
  const float extra = float(LooseRand() % 500) / 100;
  // The extra is 0 to 4.99 seconds, so an uneven duel lasts 300 to 600 frames and an even one 600
  // to 899.
  m_nDuration = unsigned((uneven ? 10 - extra : 10 + extra) * 60);

  const bool favoured = IsWon() ? own >= other : own <= other;
  const float luck = float(LooseRand() % 30) / 100;
  // A clear favourite who wins keeps 0.75 to 0.9 of the life, the cap cutting off sums up to 1.04.
  // Any other winner keeps 0.03 to 0.29.
  const float kept = std::clamp((favoured && uneven ? 0.75f : 0.f) + luck, 0.03f, 0.9f);  // by the winner
  // If the winner keeps 0.8, the winner's plan takes 0.19 and the loser's 0.99. Neither plan takes
  // a whole life; the last blow is left to StrikeLoser.
  segBloodVec(m_oHero.m_oVecPlan, IsWon() ? 1 - kept - 0.01f : 0.99f);
  segBloodVec(m_oOpponent.m_oVecPlan, IsWon() ? 0.99f : 1 - kept - 0.01f);
}

void BattleArenaMode::segBloodVec(std::vector<_ArenaSeg>& schedule, float total) const {
  const unsigned count = unsigned(LooseRand() % 4) + 8, step = m_nDuration / count;
  for (unsigned i = 0; i < count; ++i) {
    const bool last = i + 1 == count;
    // The last stretch ends with the duel and takes up the frames lost in the whole division, so
    // both plans end on the same frame even with different counts.
    const unsigned start = step * i, end = last ? m_nDuration : step * (i + 1);
    float share = total / float(count - i);
    // An even part of what is left, varied by a factor of 0.7 to 1.29. The last stretch takes the
    // whole remainder, so the shares add up to the total.
    if (!last) share *= float(LooseRand() % 60) / 100 + 0.7f;
    const float time = float(end - start) / float(m_nDuration);
    // The lead is how far the share of life exceeds the share of time, or the other way round for
    // the second chance. A lead of 0.05 gives 0.003, none gives 0.001.
    const auto chance = [](float lead) { return std::clamp(lead * 0.04f + 0.001f, 0.00004f, 0.004f); };
    schedule.push_back({start, end, share, chance(share - time), chance(time - share)});
    total -= share;
  }
}

// --- The duel ---

BarrageObj* BattleArenaMode::getOpponentObj() const {
  return BarrageMgr::Instance()->FindObject(m_nOpponent);
}
void BattleArenaMode::setOpponentObj(const BarrageObj* opponent) { m_nOpponent = opponent->m_oAttr.ID; }

void BattleArenaMode::TakeLives() {
  // The whole lives are read once, because the plan's shares refer to them and not to what is left
  // later. A side that is absent then keeps 0, and its plan takes nothing.
  if (std::exchange(m_bLivesTaken, true)) return;
  if (Core().GetHero()) m_oHero.m_nLife = int64_t(Core().GetHero()->GetLimitBlood());
  if (Opponent()) m_oOpponent.m_nLife = int64_t(Opponent()->GetLimitBlood());
}

// Bullets end close to their target, each side's in its own coordinates.
static void EndBullets(BattleArenaMode& mode, const CoreManager::Objects& bullets, bool byHero) {
  for (const auto& [id, bullet] : bullets) {
    if (!bullet->GetModel() || !bullet->m_poBarrage) continue;
    // Drawn anew for each bullet on each frame, so one that passes the wider limit unharmed may
    // still end further in.
    const float limit = LooseRand() % 100 < 31 ? 120 : 220;
    // A copy, as the place is needed after HitOnBody.
    const BS_Vec2 place = bullet->m_poBarrage->m_oAttr.Position;
    if (std::hypot(place.x - 320, place.y - 920) > limit) continue;
    bullet->HitOnBody();
    mode.AttackFly(byHero, place);
  }
}

void BattleArenaMode::Update() {
  if (m_bFinished) return StrikeLoser();  // a shield may have taken the last blow
  if (!m_bStartAttack) return;
  TakeLives();
  EndBullets(*this, Core().m_mapHeroBullet, true);
  EndBullets(*this, Core().m_mapMarkedBullet, false);
  EndBullets(*this, Core().m_mapEnemyBullet, false);
  settle();
  ++m_nTicks;
}

void BattleArenaMode::AttackFly(bool byHero, BS_Vec2 where) {
  if (m_oHero.m_oVecPlan.empty() || m_oOpponent.m_oVecPlan.empty()) return;
  const float a = float(LooseRand() % 100) / 100;
  const float b = float(LooseRand() % 100) / 100;
  const engine::Size window = engine::director().getDesignSize();
  engine::Vec2 place{where.x, where.y + 70};
  // In a window of 640 by 1136, the place (300, 970) becomes (340, 166).
  if (byHero) place = {window.width - place.x, window.height - place.y};  // the opponent's side is turned
  const _ArenaSeg& now = GetSide(byHero).m_oVecPlan[0];
  if (a < now.m_fCritChance)
    Core().GetEffMgr()->FlyHintText(BattleEffMgr::kCritical, place);
  else if (b < now.m_fHintChance)
    Core().GetEffMgr()->FlyHintText(LooseRand() % 2 ? BattleEffMgr::kResist : BattleEffMgr::kMiss, place);
}

// Takes whole life points; what is less waits.
static void TakeLife(BattleArenaMode::Side& side, CoreObject* object) {
  const float loss = side.m_fCarry * float(side.m_nLife);
  if (object) object->HitWithDamage(loss, -1);
  // With 1000 life and a carry of 0.0125 the loss is 12.5; the half point goes back as 0.0005 and
  // counts in the next step. A life of 0 clears the carry instead of dividing by it.
  side.m_fCarry = side.m_nLife > 0 ? (loss - std::trunc(loss)) / float(side.m_nLife) : 0;
}

void BattleArenaMode::settle() {
  std::vector<_ArenaSeg>&own = m_oHero.m_oVecPlan, &other = m_oOpponent.m_oVecPlan;
  if (own.empty() || other.empty()) return;
  for (auto* plan : {&own, &other})
    if (m_nTicks >= plan->front().m_nEnd) plan->erase(plan->begin());
  if (own.empty() || other.empty()) {
    StrikeLoser();
    return Finish();
  }
  for (Side* side : {&m_oHero, &m_oOpponent}) {
    const _ArenaSeg& now = side->m_oVecPlan[0];
    // A share of 0.12 over 75 frames adds 0.0016 on each of them.
    side->m_fCarry += now.m_fShare / float(now.m_nEnd - now.m_nStart);
  }
  // Life is taken on every tenth call; the carry gathers the loss in between.
  if (m_nStepCountdown == 0) m_nStepCountdown = 10;
  if (--m_nStepCountdown > 0) return;
  TakeLife(m_oHero, Core().GetHero());
  TakeLife(m_oOpponent, Opponent());
}

void BattleArenaMode::StrikeLoser() {
  CoreObject* loser = IsWon() ? Opponent() : Core().GetHero();
  // The blow is a fifth larger than the blood left. The test for a fallen loser lets Update repeat
  // this on each frame after the end.
  if (loser && !loser->GetFakeDead()) loser->HitWithDamage(loser->GetBlood() * 1.2f, -1);
}

void BattleArenaMode::Finish() {
  SetUseSkill(0);
  const CoreHero* hero = Core().GetHero();
  if (hero && hero->m_poBarrage) hero->m_poBarrage->StopHarmonic();
  // From now on Update does nothing but StrikeLoser.
  m_bFinished = true;
}

void BattleArenaMode::ArenaSkip() {
  if (m_oHero.m_oVecPlan.empty() || m_oOpponent.m_oVecPlan.empty()) return;
  TakeLives();
  const bool won = IsWon();
  StrikeLoser();
  Side& winner = won ? m_oHero : m_oOpponent;
  CoreObject* object = won ? Core().GetHero() : Opponent();
  float rest = 0;
  // Counting starts after the present stretch. If the later shares sum to 0.1, a winner with 1000
  // life loses 100 in one blow.
  for (size_t i = 1; i < winner.m_oVecPlan.size(); ++i) rest += winner.m_oVecPlan[i].m_fShare;
  if (object) object->HitWithDamage(rest * float(winner.m_nLife), -1);
  // Cleared only after the winner's shares are summed; a second skip then returns at once.
  m_oHero.m_oVecPlan.clear();
  m_oOpponent.m_oVecPlan.clear();
  Finish();
}
