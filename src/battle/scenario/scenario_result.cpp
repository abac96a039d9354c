// How a battle ends, and the rush.
#include "battle/battle_data.h"
#include "battle/core/core_hero.h"
#include "battle/core/core_servo.h"
#include "battle/core/skill_ctrl.h"
#include "battle/core_manager.h"
#include "battle/scenario/arena_shields.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"
#include "battle/scenario/stage.h"
#include "battle/scene/battle_pause_layer.h"
#include "battle/scene/pause_wnds.h"
#include "battle/shortcuts.h"
#include "effects/primitives/spiner.h"
#include "engine/director.h"
#include "engine/sound.h"
#include "model/player.h"

// The first result stands: later calls are ignored until ResetGameResult clears it, so a hero that
// dies after the win can't turn it into a loss.
void BattleScenarioCtrl::SetGameResult(GameResult_t result) {
  if (m_eResult != kNoResult) return;
  m_eResult = result;
  // Without a field the result is only recorded; nothing is shown or sent.
  if (!m_poField) return;
  m_nPassFrames = 300;
  m_poStage->m_oContext.ClearHint();
  if (result == kWon) StartVictory();
  if (result == kLost) OfferRevive();
}

// --- Lost ---

static bool CanRevive() {
  // The listed modes rule a revive out. Elsewhere the count of offers must be 2 or less and the
  // diamonds must cover the price.
  const BattleData& data = Data();
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  const bool never = data.getArenaBattleFlag() || data.getBossTowerFlag() || data.getYuanLiTowerFlag() ||
                     data.getNuclearCrisisFlag() || data.getCorpsBattleFlag() || data.getFullBossFlag();
  return !never && data.ReviveOffers <= 2 && player.m_nDiamond >= BattleReviveWnd::GetPrice();
}

// Either the offer scene goes on top and the outcome waits for it, or the loss is final and is
// sent at once, provided there is a UI layer.
void BattleScenarioCtrl::OfferRevive() {
  const engine::RefPtr<engine::Scene> offer =
      CanRevive() ? BattlePauseLayer::scene(nullptr, true, false) : nullptr;
  if (offer) return engine::director().push(offer);
  Core().ClearHeroPointer();
  if (Data().UILayer) Data().SendResult(false);
}

// --- Won: a word of praise, then the hero flies out of the stage ---

void BattleScenarioCtrl::StartVictory() {
  m_poVictory = Spiner::createWithFile("battleeffect/eff_feijizhandoushengli.json",
                                       "battleeffect/eff_feijizhandoushengli.atlas", 1);
  const engine::Size window = engine::director().getDesignSize();
  m_poVictory->setPosition(window.width / 2, window.height / 2 * 1.2f);
  // Added now but kept hidden; StepVictory shows it halfway through the wait.
  m_poVictory->setVisible(false);
  Core().GetGameNode()->add(m_poVictory, 99999);
  Core().GetServo()->SetInBossRoom(false, false, 3);
  if (CoreHero* hero = Core().GetHero()) {
    // The battle runs on during the wait, so the hero is shielded from what is still flying about.
    hero->IncInvincibleCnt();
    hero->setHeroBox(false);
  }
}

void BattleScenarioCtrl::StepVictory() {
  if (m_poVictory) {
    // The count is tested before it is lowered. From 300, the praise starts on call 151, and call
    // 300 finds 1 and goes on to the exit.
    if (m_nPassFrames == 150) {
      m_poVictory->setVisible(true);
      m_poVictory->play(size_t(0), 1);
      engine::sound().stopMusic();
      engine::sound().playEffect("audio/battle/effect/game_pass.mp3");
    }
    if (m_nPassFrames-- > 1) return;
    m_poStage->Halt(120);
    m_poVictory = nullptr;
    m_eResult = kLeaving;
    // The call that sets this also takes the first frame off below, so LeaveStage runs 59 calls
    // later, on call 359 of the victory.
    m_nLeaveFrames = 60;
    Core().SetCanUseSkill(0, false);
  }
  if (m_eResult == kLeaving && m_nLeaveFrames > 0 && --m_nLeaveFrames == 0) LeaveStage();
}

// The hero tells the result itself, once it is out of sight.
void BattleScenarioCtrl::LeaveStage() {
  CoreHero* hero = Core().GetHero();
  // Nobody is left to fly out and report, so the win is sent from here.
  if (!hero || hero->getDead()) {
    Core().m_bHeroPresent = false;
    return Data().SendResult(true);
  }
  hero->m_poBarrage->StopHarmonic();  // a sway would hold it in its place
  // Speed is zeroed before the acceleration is set, so the exit starts from rest whatever the hero
  // was doing.
  hero->m_poBarrage->SetSpeed({0, 0});
  hero->m_poBarrage->m_oAttr.Speed_acc = {0, 3000};
  engine::sound().stopMusic();
  engine::sound().playEffect("audio/battle/effect/leave_battle.mp3");
  BreakShieldOfAttacker();
  Core().ActiveSkill()->DoUseSkill(nullptr, hero->m_nId, 0, 127, 1, {"0"});
}

// --- The rush ---

int BattleScenarioCtrl::getRushCount() const { return m_poStage->m_nRushCount; }
void BattleScenarioCtrl::setRushCount(int count) { m_poStage->m_nRushCount = count; }

// The nodes are held by reference until doStopRush hands each to its callback, so they outlive a
// removal from the scene during the rush.
void BattleScenarioCtrl::StartRush(unsigned ms, float speed, NodeDone onStop1, NodeDone onStop2,
                                   engine::Node* node1, engine::Node* node2) {
  m_poStage->StartRush(ms, speed);
  m_fnRushStop[0] = std::move(onStop1);
  m_fnRushStop[1] = std::move(onStop2);
  m_poRushNode[0] = node1;
  m_poRushNode[1] = node2;
}

void BattleScenarioCtrl::doStopRush() {
  m_poStage->EndRush();
  for (int i = 0; i < 2; ++i) {
    // Both slots are emptied before the callback runs, so a nested stop can't call it twice; the
    // local reference keeps the node alive meanwhile.
    const engine::RefPtr<engine::Node> node = std::exchange(m_poRushNode[i], nullptr);
    if (const NodeDone done = std::exchange(m_fnRushStop[i], {})) done(node);
  }
  Core().ActiveSkill()->DoStopSkill(m_nRushSkillId);
  if (m_poInfinite) m_poInfinite->NotifyRushStop();
}

// --- Shields in a duel ---

void BattleScenarioCtrl::EstablishShield() {
  // Shields exist only in an arena battle whose layer StageField has made. Otherwise m_poShields
  // stays null and both Break methods do nothing.
  if (Data().getArenaBattleFlag() && Core().m_poArenaLayer)
    m_poShields = std::make_unique<ArenaShields>(Core().m_poArenaLayer);
}
void BattleScenarioCtrl::BreakShieldOfAttacker() {
  if (m_poShields) m_poShields->Break(ArenaShields::Top);
}
void BattleScenarioCtrl::BreakShieldOfDefender() {
  if (m_poShields) m_poShields->Break(ArenaShields::Bottom);
}
