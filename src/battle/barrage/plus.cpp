/*
 * Runs units frame by frame on top of BarrageObj: deferred set-up, the base step, skills,
 * lift-off, bone, hover and muzzle aim, in that order. An air unit's position is in sky
 * coordinates, while a ground unit's goes through Scene() first. check_out notes when a unit has
 * entered the screen, and _autoSkill waits for that. The skills read m_nFrames as the unit's age
 * before it goes up, so the first frame counts as 0.
 */
#include "battle/barrage/plus.h"

#include <algorithm>
#include <utility>

#include "battle/barrage/battle_ops.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"
#include "tables/battle_tables.h"

BarrageObjPlus::BarrageObjPlus() : m_fLiftScale(0.6f * GetSceneScale()) {
  m_bNoOutCheck = Battle().IsSkillEditorOpen();
  // Start falls in 800 to 1039 and the period in 100 to 119, so _crazySkill never divides by zero.
  // LooseRand leaves the main stream's draws unshifted.
  m_nCrazyStart = 800 + unsigned(LooseRand()) % 240;
  m_nCrazyPeriod = 100 + unsigned(LooseRand()) % 20;
  m_oMuzzleAim.Init(this);
}

void BarrageObjPlus::update() {
  // The member is emptied before the call, so a function that sets a new m_fnDeferred has it run
  // in the next frame.
  if (m_fnDeferred) std::exchange(m_fnDeferred, nullptr)();
  BarrageObj::update();
  if (m_bAutoSkill) _autoSkill();
  _crazySkill();
  if (m_bLiftOff) StepLiftOff();
  if (m_nBoneFrames > 0) StepBone();
  if (m_nHoverPhase != 0) StepHover();
  ++m_nFrames;
  if (!m_oMuzzleAim.IsOver()) m_oMuzzleAim.Update();
}

void BarrageObjPlus::ResetState() {
  BarrageObj::ResetState();
  m_nHoverPhase = 0;
  m_bAutoSkill = false;
}

// --- Where it is ---

BS_Vec2 BarrageObjPlus::ConvertToSky() const {
  const BS_Vec2 at = m_oAttr.Position;
  return m_bAir ? at : Scene().GroundToSky({at.x, at.y + m_fSpawnScroll});
}

void BarrageObjPlus::SetSkyPosition(BS_Vec2 pos) {
  m_oAttr.Position = Scene().SkyToGround(pos);
  // ConvertToSky adds this to y for ground units; a value left over would move the unit off the
  // place just asked for.
  m_fSpawnScroll = 0;
}

bool BarrageObjPlus::isInScreen() {
  const BS_Vec2 at = ConvertToSky();
  return at.x >= -50 && at.x <= 690 && at.y >= -50 && at.y <= 1186;
}

void BarrageObjPlus::check_out() {
  // Must come first: the ground branch below clears m_bDead, and without this return it would
  // revive a unit that had died earlier.
  if (m_bDead) return;
  BarrageObj::check_out();
  if (!m_bAir) {  // only scrolling off the bottom ends a ground unit
    m_bDead = false;
    if (ConvertToSky().y < -250) SetDead();
  }
  if (!m_bEntered) m_bEntered = isInScreen();
}

// --- Skills ---

static const CTblBattleMonster::CItem* FindMonster(unsigned id) {
  return g_oTblBattleMonster.Get(static_cast<uint16_t>(id));
}

// Too strong a stage speeds its units up with their age, in two steps.
static int ShortenInterval(int interval, float age) {
  BattlePort& battle = Battle();
  const bool counts = battle.IsWar() || battle.IsElite() || battle.IsInfinite() || battle.IsMysteryWar();
  if (!counts || battle.GetSuppression() <= 1.2f) return interval;
  // Row 26 is tried before 24, so it decides when the age passes both. The row after each holds
  // the share to take off: 0.25 turns 1000 into 750.
  for (const uint16_t step : {26, 24}) {
    const auto* from = g_oTblBattleParam.Get(step);
    const auto* less = g_oTblBattleParam.Get(static_cast<uint16_t>(step + 1));
    if (from && less && age > from->Value) return ToInt(interval * (1 - less->Value));
  }
  return interval;
}

void BarrageObjPlus::_autoSkill() {
  if (!m_bEntered || !m_poCore || Battle().GetCoreType(m_poCore) == kCoreHero) return;
  const auto* monster = FindMonster(m_nRootId);
  if (!monster) return;
  const int now = ToInt(BarrageMgr::Instance()->GetClock());
  if (now - m_nLastSkillTime < ShortenInterval(monster->Frequency, float(m_nFrames) / kFrequency)) return;
  // Stamped before the count is checked, so a monster without skills also waits a full interval
  // before it asks again.
  m_nLastSkillTime = now;
  const int count = Battle().GetSkillCount(static_cast<unsigned short>(m_nRootId), m_nSpawnTag);
  if (count <= 0) return;
  if (monster->UseMode == 2) {
    DoUseSkill(this, DrawSkill(count), 0);
  } else if (monster->UseMode == 1) {
    DoUseSkill(this, m_nNextSkill, 0);
    // Skills count from 1 and go round: with three of them, 1, 2, 3 and then 3 % 3 + 1 = 1.
    m_nNextSkill = static_cast<unsigned char>(m_nNextSkill % count + 1);
  }
}

// By the skills' chances; one past the last when rounding leaves none.
int BarrageObjPlus::DrawSkill(int count) const {
  const auto rate = [this](int skill) {
    return Battle().GetSkillRate(static_cast<unsigned short>(m_nRootId), m_nSpawnTag, skill);
  };
  float total = 0, below = 0;
  for (int skill = 1; skill <= count; ++skill) total += rate(skill);
  // Chances 20, 30 and 50 give a total of 100; a draw of 250 becomes 25, which lies in 20 to 50
  // and picks skill 2. If all chances are zero, the result is count + 1.
  const float drawn = total * float(RandValue(1000)) / 1000;
  for (int skill = 1; skill <= count; ++skill) {
    const float chance = rate(skill);
    if (chance > 1e-7f && drawn >= below && drawn < below + chance) return skill;
    below += chance;
  }
  return count + 1;
}

void BarrageObjPlus::_crazySkill() {
  // The first test also keeps the unsigned subtraction from wrapping. With start 900 and period
  // 110, frames 900, 1010 and 1120 get through.
  if (m_nFrames < m_nCrazyStart || (m_nFrames - m_nCrazyStart) % m_nCrazyPeriod != 0) return;
  if (!Battle().IsInfinite() || Battle().GetSuppression() < 1.2f) return;
  if (!m_poCore || Battle().GetCoreType(m_poCore) != kCoreEnemy) return;
  const auto* monster = FindMonster(m_nRootId);
  if (monster && monster->MonsterType == 3 && monster->CrazySkill != 0)
    UseExtraSkill(this, monster->CrazySkill, 1, {"0"}, 0);
}

// --- Lift-off, bones, hover, turret ---

void BarrageObjPlus::StepLiftOff() {
  const float full = 1 / GetSceneScale();
  m_fLiftScale += 1 / 120.0f;
  if (m_fLiftScale <= full) return;
  m_fLiftScale = full;
  m_bLiftOff = false;
  m_bLifted = true;
  StopAiming();
}

void BarrageObjPlus::StepBone() {
  --m_nBoneFrames;
  m_fBoneAngle += m_fBoneAngleStep;
  RotateBone(this, "", m_strRotBone, m_fBoneAngle - m_oAttr.Angle * 180 / kPi);
}

// A bob: down and back, up and back. The upper half begins with its first frame done.
void BarrageObjPlus::StepHover() {
  // Starting at this speed and braking at 4 * speed / seconds, the unit stops after a quarter of
  // the time, one amplitude away, and is back at half time. 2000 ms and amplitude 10 give speed 40
  // and braking 80.
  const float seconds = float(m_nHoverTime) / 1000, speed = 8 * float(m_nHoverAmplitude) / seconds;
  const float half = seconds * 0.5f * 1000 / (1000 / kFrequency);
  const auto swing = [&](float up) {
    m_oAttr.Speed = {0, up * speed};
    m_oAttr.Speed_acc = {0, -up * 4 * speed / seconds};
    m_nHoverFrames = ToInt(half + up * 0.5f);
    m_nHoverPhase = up > 0 ? 2 : 1;
  };
  // Keep this order: swing(1) sets phase 2, so the next line counts the same frame, which is why
  // the upper half asks for one frame more.
  if (m_nHoverPhase == 1 && m_nHoverFrames-- < 1) swing(1);
  if (m_nHoverPhase == 2 && m_nHoverFrames-- < 1) swing(-1);
}

void BarrageObjPlus::StartMuzzleAim(const std::string& bone, float range) {
  m_oMuzzleAim.EnableWithParam(bone, range);
}

// --- The hero ---

bool BarrageObjHero::UpdatePosition() {
  CoreObject* const core = Battle().GetHero();
  if (!core || Battle().IsDead(core) || !m_bMovable) return false;
  // Taking the drags empties the queue even when the hero is not controlled, so old moves are
  // dropped and not applied later.
  const std::vector<engine::Vec2> drags = Battle().TakeHeroDrags();
  if (drags.empty() || !Battle().IsHeroControlled()) return true;
  constexpr float kEdge = 28;
  BS_Vec2& at = m_oAttr.Position;
  at += {drags[0].x, drags[0].y};
  at.x = std::clamp(at.x, kEdge, 640 - kEdge);
  at.y = std::clamp(at.y, kEdge, 1136 / Battle().GetHeightFactor() - kEdge);
  return true;
}
