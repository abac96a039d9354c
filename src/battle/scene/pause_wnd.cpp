/*
 * Runs the pause window, with its two ways out. Continuing folds the window up, counts down and
 * only then lets the battle run. Leaving depends on the mode: where points or damage count, the
 * battle is settled and its result sent; elsewhere it is given up, the server is told and the
 * player goes home.
 */
#include <utility>

#include "battle/battle_data.h"
#include "battle/core/core_hero.h"
#include "battle/core/core_servo.h"
#include "battle/core_manager.h"
#include "battle/results/after_battle.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_game_layer.h"
#include "battle/scene/countdown.h"
#include "battle/scene/guider.h"
#include "battle/scene/pause_wnds.h"
#include "battle/shortcuts.h"
#include "engine/director.h"
#include "net/packets/campaign.h"
#include "net/packets/tower.h"
#include "ui/ui_actions.h"

using namespace engine;

static bool CountsWhatWasAchieved() {
  return Data().getInfiniteBattleFlag() || Data().getNuclearCrisisFlag() || Data().getFullBossFlag();
}

void BattlePauseWnd::InitWnd(void*) {
  if (!beginInit()) return;
  LoadJsonFile(CountsWhatWasAchieved() ? "Normal_Checkpoint_Wujinzhengzhan_Pause.json"
                                       : "Battle_Game_Pause.json");
  Ui giveUp;
  FindWidgets({{"Button_GiveUp", giveUp, &BattlePauseWnd::QuitClick},
               {"Button_Continue", &BattlePauseWnd::ContinueClick}});
  const BattleCoreServo* const servo = Core().GetServo();
  // Giving up is not offered against the guild's boss, nor in a new stage from 1 to 4.
  const bool lesson = servo && Core().GetServo()->GetGuider().LockTheLastBlood();
  if (Data().getCorpsBattleFlag() || lesson) giveUp.Hide();
}

void BattlePauseWnd::UpdateWnd() {
  UIBaseWnd::UpdateWnd();
  RunPointToRectAction(this);
}

void BattlePauseWnd::QuitClick() {
  // Both buttons share this flag, so the first tap decides and later ones on either are ignored.
  if (std::exchange(m_bClosing, true)) return;
  if (!CountsWhatWasAchieved()) return GiveUp();
  RunRectToPointAction(this, [this](Node*) { Settle(); });
}

void BattlePauseWnd::Settle() {
  // Skills are locked and the hero made invulnerable first, so nothing more happens to him while
  // the result is on its way.
  Core().SetCanUseSkill(0, false);
  if (CoreHero* hero = Core().GetHero()) hero->IncInvincibleCnt();
  if (BattleScenarioCtrl* scenario = Core().GetScenario();
      scenario && scenario->GetGameResult() == kNoResult) {
    // Set before sending, and only if no result stands yet: a battle already decided keeps its own
    // and sends nothing here.
    scenario->SetGameResult(kLeaving);
    Data().SendResult(true);
  }
  director().pop(this);
  setEnabled(false);
}

void BattlePauseWnd::GiveUp() {
  // Each tower has a request of its own; any other mode uses the campaign's.
  if (Data().getBossTowerFlag())
    SendQuit<tagGMPKG_BOSSTOWER_QUITBATTLE_REQ>(AfterBattle::GivenUp);
  else if (Data().getYuanLiTowerFlag())
    SendQuit<tagGMPKG_YUANLITOWER_QUITBATTLE_REQ>(AfterBattle::GivenUp);
  else
    SendQuit<tagGMPKG_CAMP_QUIT_REQ>(AfterBattle::GivenUp);
  Core().QuitBattle();
  Data().ResetBattleData();
  director().pop(this);
  setEnabled(false);
  // Without a game layer the cast gives null, and the way home is skipped.
  if (auto* field = dynamic_cast<BattleSceneGameLayer*>(Data().GameLayer)) field->GoHome();
}

void BattlePauseWnd::ContinueClick() {
  if (std::exchange(m_bClosing, true)) return;
  RunRectToPointAction(this, [this](Node*) { Resume(); });
}

void BattlePauseWnd::Resume() {
  engine::Scene* const scene = director().getScene();
  const auto grow = []() -> RefPtr<Action> {
    return sequence({ease(Ease::BounceInOut, scaleTo(0.2f, 1.2f)), ease(Ease::BounceIn, scaleTo(1.2f, 1))});
  };
  // Run by the scene, as the window itself has already shrunk to a point. The core stays paused
  // through the 3.5 s of the countdown, and the flag is cleared last, after the scene has been
  // popped.
  scene->run(sequence({CountDown(scene, grow), call(guarded(this, [this] {
                         director().pop(this);
                         setEnabled(false);
                         Core().m_bPaused = false;
                       }))}));
}
