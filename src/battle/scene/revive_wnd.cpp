/*
 * Offers the player another life and carries out the choice. Data().ReviveOffers ties the steps
 * together: it sets the price, is raised when the window opens, and goes out with the request as
 * the number of the offer. Declining returns to the battle and reports a loss, while accepting
 * asks the server, whose answer either adds a hero or ends the battle. The two buttons share one
 * closing flag, so the first click decides.
 */
#include <utility>

#include "base/text.h"
#include "battle/battle_data.h"
#include "battle/battle_net_ctrl.h"
#include "battle/core_manager.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_pause_layer.h"
#include "battle/scene/pause_wnds.h"
#include "battle/shortcuts.h"
#include "engine/director.h"
#include "model/player.h"
#include "net/packets/campaign.h"
#include "ui/ui_actions.h"

using namespace engine;

// Free up to level 14, except in the three modes below. Otherwise offers 0, 1 and 2 cost 20, 40
// and 60.
int BattleReviveWnd::GetPrice() {
  const bool beginner = CGMPlayer::GetInstance()->m_nLevel <= 14;
  const bool alwaysPaid =
      Data().getInfiniteBattleFlag() || Data().getDarkBattleFlag() || Data().getFullBossFlag();
  return beginner && !alwaysPaid ? 0 : 20 * Data().ReviveOffers + 20;
}

void BattleReviveWnd::InitWnd(void*) {
  if (!beginInit()) return;
  // Must be read before the count goes up, or the first offer would cost 40 instead of 20.
  const int price = GetPrice();
  ++Data().ReviveOffers;
  LoadJsonFile("Battle_CheckPoint_Resurgence.json");
  Ui left, cost, free;
  FindWidgets({{"Label_Attribute1", left},
               {"AtlasLabel_Attribute2", cost},
               {"Label_Attribute3", free},
               {"Button_Tips_Cancel", &BattleReviveWnd::QuitClick},
               {"Button_Tips_Confirm", &BattleReviveWnd::ContinueClick}});
  // The count already includes this offer, so the first window shows 3, the second 2 and the third
  // 1.
  left.Text(4 - Data().ReviveOffers);
  cost.Text(price);
  if (price != 0) return;
  cost.Hide();
  m_oRoot["Image_Diamond"].Hide();
  free.Text(GetStr(1000490));
  if (free && left) free.Get()->setPositionX(left.Get()->getPosition().x);
}

void BattleReviveWnd::UpdateWnd() {
  UIBaseWnd::UpdateWnd();
  RunPointToRectAction(this);
}

// --- Back to the battle ---

void BattleReviveWnd::ReturnToBattle() {
  director().pop(this);
  BattlePauseLayer::ReturnWindows();
}

// The endless expedition's result may have to wait for the connection: until it is out, so does the battle.
void BattleReviveWnd::QuitClick() {
  if (std::exchange(m_bClosing, true)) return;
  Core().ClearHeroPointer();
  BattleNetCtrl* const net = Core().GetNet();
  // OnSent has to be set before SendResult below, or a result that goes out at once would find
  // nobody waiting.
  if (Data().getInfiniteBattleFlag() && Data().UILayer && net)
    net->OnSent = guarded(this, [this] { ReturnToBattle(); });
  else
    ReturnToBattle();
  if (Data().UILayer) Data().SendResult(false);
  setEnabled(false);
}

// --- One more life ---

void BattleReviveWnd::ContinueClick() {
  if (std::exchange(m_bClosing, true)) return;
  // The request waits for the end of the closing animation; m_bClosing keeps both buttons dead
  // meanwhile.
  RunRectToPointAction(this, [this](Node*) { Ask(); });
}

void BattleReviveWnd::Ask() {
  setEnabled(false);
  // Kept to be compared with the number the answer brings back.
  m_nOffer = Byte(Data().ReviveOffers);
  if (BattleNetCtrl* net = Core().GetNet())
    net->TrySend(tagGMPKG_CAMP_REVIVE_REQ{m_nOffer}, guarded(this, [this](void* answer) {
                   OnAnswer(*static_cast<const tagGMPKG_CAMP_REVIVE_ACK*>(answer));
                 }));
}

// The request may have gone out more than once.
void BattleReviveWnd::OnAnswer(const tagGMPKG_CAMP_REVIVE_ACK& answer) {
  BattleScenarioCtrl* const scenario = Core().GetScenario();
  // The exchange stands first, so the answer is marked as taken even when there is no scenario.
  if (std::exchange(m_bAnswered, true) || !scenario) return;
  Core().GetNet()->StopRevive();
  ReturnToBattle();
  scenario->ResetGameResult();
  // An answer for another offer counts as a refusal. The old result is reset above, before the
  // loss is set.
  if (answer.m_nResult != 0 || answer.m_nRevive != m_nOffer) {
    Data().ReviveOffers = 10;  // no more of them
    return scenario->SetGameResult(kLost);
  }
  // Counts lives granted, unlike ReviveOffers, which counts windows opened.
  ++Data().ReviveCount;
  Core().AddHero(0, {}, 0);
}
