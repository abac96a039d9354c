// What the manager counts down itself, and the head-up display's skill buttons.
#include <algorithm>

#include "base/format.h"
#include "battle/barrage/frames.h"
#include "battle/battle_data.h"
#include "battle/core/core_hero.h"
#include "battle/core/play_effect.h"
#include "battle/core_manager.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_ui_layer.h"
#include "effects/nodes/factory.h"
#include "engine/action.h"

using SkillButton = BattleSceneUILayer::SkillButton;

static constexpr int kFullEnergy = 10000;
static constexpr float kThunderMs = 60000;

// --- The buttons' countdowns ---

// Whole seconds, and tenths in the last one.
static std::string CountdownText(int ms) {
  if (ms > 999) return Format("%d", int(float(ms) / 1000 + 0.5f));
  return Format("0.%d", std::min(9, int(float(ms) / 100 + 0.5f)));
}

static void EnableButton(const SkillButton& button, bool on) {
  button.m_oButton.Enable(on);
  button.m_oIcon.Gray(!on);
}

static void StartButton(const SkillButton& button, int ms) {
  EnableButton(button, false);
  button.m_oProgress.Percent(100);
  button.m_oCountdown.Text(CountdownText(ms)).Show();
}

// False once it has run down.
static bool StepButton(const SkillButton& button, int& left, float whole) {
  left = std::max(0, int(float(left) - 1000 / kFrequency));
  button.m_oCountdown.Text(CountdownText(left));
  button.m_oProgress.Percent(whole > 0 ? float(left) / whole * 100 : 0);
  if (left > 0) return true;
  button.m_oCountdown.Hide();
  engine::Node* icon = button.m_oIcon.Get();
  PlayEffOnce(icon, 506, icon ? icon->getCenter() : engine::Vec2{}, 9999,
              [button] { EnableButton(button, true); });
  return false;
}

void CoreManager::selfUpdate() {
  StepManualCountdown();
  if (m_oThunder.m_bOn) m_oThunder.m_bOn = StepButton(Hud().m_oThunder, m_oThunder.m_nLeft, kThunderMs);
  StepFinalSkill();
  if (m_nInvincibleFrames > 0 && --m_nInvincibleFrames == 1 && std::exchange(m_bStoryShield, false) &&
      m_poHero)
    m_poHero->DecInvincibleCnt();
  StepSkillLock();
}

void CoreManager::StartCountingDown(unsigned ms) {
  if (m_oManual.m_bOn) return;
  m_oManual = {true, int(ms)};
  StartButton(Hud().m_oSkill, int(ms));
}

void CoreManager::StartThunderCountingDown(unsigned ms) {
  if (m_oThunder.m_bOn) return;
  m_oThunder = {true, int(ms)};
  StartButton(Hud().m_oThunder, int(ms));
}

// A story stops the manual skill's time.
void CoreManager::StepManualCountdown() {
  if (!m_oManual.m_bOn) return;
  const float whole = m_poHero ? m_poHero->m_fManualColdDown : 0;
  if (!IsStoryRunning())
    m_oManual.m_bOn = StepButton(Hud().m_oSkill, m_oManual.m_nLeft, whole);
  else if (m_poHero)
    m_poHero->m_fManualLastUse += 1000 / kFrequency;
}

void CoreManager::EnableFinalSkillIcon(bool on) { Hud().m_oFinalButton.Enable(on); }
void CoreManager::EnableSkillIcon(bool on) { EnableButton(Hud().m_oSkill, on); }
void CoreManager::EnableThunderIcon(bool on) { EnableButton(Hud().m_oThunder, on); }

// --- The final skill's energy ---

void CoreManager::ShowEnergy() { Hud().m_oEnergy.Percent(float(m_nEnergy) * 100 / kFullEnergy); }

void CoreManager::ResetEnergy() {
  const BattleData& data = *BattleData::GetInstance();
  const bool full = data.getBossTowerFlag() || data.getWarBattleFlag() || data.getMysteryWarBattleFlag();
  m_nEnergy = full ? kFullEnergy : 6666;
  ShowEnergy();
  EnableFinalSkillIcon(full);
}

static void ShowEnergyFull(engine::Node* button) {
  constexpr unsigned glow = 513;
  const engine::RefPtr<engine::Node> effect = button ? CreateEffNodeByID(glow) : nullptr;
  if (!effect) return;
  effect->setPosition(button->getCenter());
  button->add(effect);
  button->run(engine::sequence({engine::wait(3), engine::call([effect] { StopEffNodeByID(effect, glow); })}));
}

void CoreManager::MP_Increase(unsigned short amount) {
  const int before = m_nEnergy;
  m_nEnergy = std::min(kFullEnergy, m_nEnergy + amount);
  BattleSceneUILayer& hud = Hud();
  if (m_bReal && before < kFullEnergy && m_nEnergy == kFullEnergy) {
    EnableFinalSkillIcon(true);
    ShowEnergyFull(hud.m_oFinalButton.Get());
  }
  ShowEnergy();
  engine::Node* bar = hud.m_oEnergy.Get();
  if (!bar || m_bEnergyBlinks) return;
  m_bEnergyBlinks = true;
  bar->stopAllActions();
  bar->setOpacity(255);
  bar->run(engine::withEnd(engine::blink(0.5f, 2), [this](bool) { m_bEnergyBlinks = false; }));
}

void CoreManager::StepFinalSkill() {
  if (!m_bFinalState || !m_bCanUseSkill) return;
  m_nEnergy = int(float(m_nEnergy) - MP_CONSUME / kFrequency);
  if (m_nEnergy < 1) {
    m_nEnergy = 0;
    RollBackFinalState();
  }
  ShowEnergy();
}

// --- The lock of all skills ---

// Off: for eight seconds, unless something ends it before.
void CoreManager::LockSkills(bool usable) {
  m_bCanUseSkill = usable;
  if (!usable) m_nLockFrames = int(kFrequency * 8);
  if (m_poHero && m_bReal) m_poHero->TurnOnFireEffect(usable);
}

void CoreManager::SetCanUseSkill(unsigned char on, bool force) {
  if (!m_bRunning) return;
  if (!force) {
    m_poScenario->setCanUseSkill(on != 0);
    if (CheckInRush()) return;
  }
  LockSkills(on != 0);
}

void CoreManager::StepSkillLock() {
  if (m_bCanUseSkill || m_nLockFrames <= 0 || IsStoryRunning() || m_poScenario->getRushCount() > 0) return;
  if (--m_nLockFrames > 0) return;
  m_poScenario->setCanUseSkill(true);
  LockSkills(true);
}
