// When the hero fires what, and its strong state.
#include <cmath>

#include "battle/core/buff_ctrl.h"
#include "battle/core/core_hero.h"
#include "battle/core_manager.h"
#include "battle/shortcuts.h"
#include "engine/sound.h"

static constexpr const char* kRageSound = "audio/battle/effect/baozou.mp3";

// --- The common shot ---

void CoreHero::_tryUseNormalSkill() {
  if (Core().m_bFinalState) return;
  const float now = Now();
  if (m_bFirstFrame) {
    m_bFirstFrame = false;
    SetPose(kNormal);
  }
  if (!Core().IsReal() && ShowWeapons(now)) return;
  if (m_oPlane.m_nPlane == 0 || m_oPlane.m_oVecSkill.empty()) return;
  const unsigned char weapon = m_bStrong ? static_cast<unsigned char>(4) : g_byWeaponLevel;
  const auto skill = static_cast<unsigned short>(m_oPlane.m_oVecSkill[0] + weapon - 1);
  const auto* row = BattleSkillCtrl::GetItem(skill, static_cast<unsigned char>(m_oPlane.m_oVecSkillLevel[0]));
  if (m_bStrong) {
    if (Core().IsReal()) RefreshStrong(now);
    if (!Core().GetCanUseSkill()) m_fStrongStart += 1000.f / 60;  // its time stands still
    if (now - m_fStrongStart > (m_bStrongByRage ? 5000 : 3500)) LeaveStrong();
  }
  if (!m_bStrong && (g_byWeaponLevel == 4 || g_byBigCrazy)) {
    EnterStrong(now);
    if (Core().IsReal()) {
      engine::sound().playEffect(kRageSound);
      if (g_byWeaponLevel == 4) g_byWeaponLevel = 3;
      m_bStrongByRage = g_byBigCrazy != 0;
      g_byBigCrazy = 0;
    }
  }
  Shoot(now, weapon, row ? float(row->ColdDown) : 0);
}

// A preview goes through the weapons, and ends with the final skill if there is one. True: that runs now.
bool CoreHero::ShowWeapons(float now) {
  const bool final = Core().m_oOutSide.m_nMystery != 0;
  bool due = Core().m_oOutSide.m_bShowFinal;
  if (!due && now - m_fWeaponCycle > 2000) {
    m_fWeaponCycle = now;
    g_byWeaponLevel = static_cast<unsigned char>(g_byWeaponLevel % 5 + 1);
    due = g_byWeaponLevel == 5;
    if (due && !final) g_byWeaponLevel = 1;
  }
  if (!due || !final) return false;
  Core().MP_Increase(10000);
  Core().FinalSkill();
  return true;
}

void CoreHero::Shoot(float now, unsigned char weapon, float coldDown) {
  const bool changed = std::exchange(m_nLastWeapon, weapon) != weapon;
  if (!changed && now - m_fLastShot <= coldDown) return;
  Core().UseSkill(m_nId, 0, 0);
  m_fLastShot = now;
  const int firing = m_bStrong ? 2 : 1;
  if (!Core().GetCanUseSkill() || m_nFiring == firing) return;
  m_nFiring = firing;
  PlayAction(m_bStrong ? 52 : 51);
}

// --- The strong state ---

// Another rage, or a further weapon level, makes it last longer.
void CoreHero::RefreshStrong(float now) {
  if (g_byWeaponLevel == 4) {
    g_byWeaponLevel = 3;
    m_fStrongStart = now;
  }
  if (!g_byBigCrazy) return;
  g_byBigCrazy = 0;
  m_fStrongStart = now;
  if (m_bStrongByRage) engine::sound().playEffect(kRageSound);
  m_bStrongByRage = true;
}

void CoreHero::EnterStrong(float now) {
  SetPose(kStrong);
  Core().GetBuff()->DoSendBuffMsg({.wnTargetId = m_nId, .byKind = BuffRESMsg::kCrazy});
  m_bStrong = true;
  m_fStrongStart = now;
}

void CoreHero::LeaveStrong() {
  m_bLastTouch = Core().IsTouching();
  SetPose(m_bLastTouch ? kTouched : kNormal);
  m_bStrong = m_bStrongByRage = false;
}

// --- The other skills ---

// One a frame: the ready one that is ready most rarely.
void CoreHero::_tryUseSubSkill() {
  if (m_oPlane.m_nPlane == 0) return;
  const float now = std::floor(Now());
  SkillCD* chosen = nullptr;
  for (SkillCD& skill : m_oVecSkillCD) {
    const bool ready = skill.m_bActive && now - skill.m_fLastUse >= skill.m_fColdDown &&
                       (!skill.m_bPublic || now - m_fLastPublic >= 2000);
    if (!ready) continue;
    if (skill.m_bBusy)
      skill.m_fLastUse = now;
    else if (!chosen || skill.m_fColdDown > chosen->m_fColdDown)
      chosen = &skill;
  }
  if (!chosen) return;
  chosen->m_fLastUse = now;
  if (chosen->m_bPublic) m_fLastPublic = now;
  Core().UseSkill(m_nId, static_cast<unsigned char>(chosen - m_oVecSkillCD.data() + 2), 0);
}

void CoreHero::_tryUseNormalPetSkill() {
  if (m_nPetSkill == 0) return;
  if (m_oPlane.m_nPlane == 0) {  // a pet alone is strong by turns
    if (m_bFirstFrame) {
      m_bFirstFrame = false;
      SetPose(kNormal);
    }
    const float since = Now() - m_fStrongStart;
    if (!m_bStrong && since > 3000) {
      EnterStrong(Now());
    } else if (m_bStrong && since > 5000) {
      LeaveStrong();
      m_fStrongStart = Now();
    }
  }
  const float now = std::floor(Now());
  if (now - m_fPetLastUse < (m_bStrong ? m_fPetStrongColdDown : m_fPetColdDown)) return;
  Core().UseSkill(m_nId, 20, 0);
  Core().UseSkill(m_nId, 21, 0);
  m_fPetLastUse = now;
}

void CoreHero::UseManualSkill() {
  if (GetFakeDead() || !Core().GetCanUseSkill()) return;
  if (std::floor(Now()) - m_fManualLastUse >= m_fManualColdDown) Core().UseSkill(m_nId, 1, 0);
}

void CoreHero::UsePassivitySkill() {
  const PlaneInf plane = m_oPlane;
  for (size_t slot = 2; plane.m_nPlane != 0 && slot < plane.m_oVecSkill.size(); ++slot) {
    const auto level = static_cast<unsigned char>(plane.m_oVecSkillLevel[slot]);
    const auto* row =
        plane.m_oVecSkill[slot] && level ? BattleSkillCtrl::GetItem(plane.m_oVecSkill[slot], level) : nullptr;
    if (row && row->SkillType == 2) Core().UseSkill(m_nId, static_cast<unsigned char>(slot), 0);
  }
}

void CoreHero::UsePetRuneSkill() {
  for (size_t i = 0; i < m_oVecRuneSkill.size(); ++i)
    Core().UseSkill(m_nId, static_cast<unsigned char>(30 + i), 0);
}
