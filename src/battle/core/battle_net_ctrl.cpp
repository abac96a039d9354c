#include "battle/battle_net_ctrl.h"

#include <utility>

#include "battle/results/after_battle.h"
#include "net/net_ctrl.h"
#include "net/packets/ids.h"
#include "ui/global_logic_data.h"
#include "ui/net_message_wnd.h"

static NetMessageWnd& Waiting() { return *GlobalLogicData::GetInstance()->getNetMessageWnd(); }

// All that passes here is a mode's result, but for these.
static bool IsResult(Word id) { return id != GMPKG_CAMP_REVIVE_REQ && id != GMPKG_CAMP_DRAWREWARD_REQ; }

void BattleNetCtrl::Try(Word id, std::shared_ptr<const void> body, Answer onAnswer) {
  if (IsHolding()) return;
  const Request request{id, std::move(body), std::move(onAnswer)};
  if (id == GMPKG_CAMP_REVIVE_REQ) m_oRevive = request;
  if (NetCtrl::GetInstance()->IsIn()) return SendOut(request);
  m_oHeld = request;
  Waiting().ShowEff(NetMessageWnd::kAtOnce);
}

void BattleNetCtrl::SendOut(const Request& request) {
  const bool sent = NetCtrl::GetInstance()->Send(request.m_nId, request.m_poBody.get(), request.m_fnAnswer);
  ResultSent |= sent && IsResult(request.m_nId);
  m_fReviveClock = 0;
  if (const auto then = std::exchange(OnSent, {})) then();  // last: it may end the battle
}

void BattleNetCtrl::update(float dt) {
  StepRevive(dt);
  if (!IsHolding() || !NetCtrl::GetInstance()->IsIn()) return;
  Waiting().StopEff();
  SendOut(std::exchange(m_oHeld, {}));
}

// Until its answer comes: every two seconds, or as soon as the player is in again.
void BattleNetCtrl::StepRevive(float dt) {
  constexpr float kGap = 2;
  m_fReviveClock = NetCtrl::GetInstance()->IsIn() ? m_fReviveClock + dt : kGap;
  if (!IsReviving() || IsHolding() || m_fReviveClock <= kGap) return;
  if (Waiting().IsWaiting() || Waiting().IsDialogShown()) return;
  m_fReviveClock = 0;
  NetCtrl::GetInstance()->Send(m_oRevive.m_nId, m_oRevive.m_poBody.get(), m_oRevive.m_fnAnswer);
}

void BattleNetCtrl::StopRevive() {
  m_oRevive = {};
  if (m_oHeld.m_nId == GMPKG_CAMP_REVIVE_REQ) m_oHeld = {};
}

bool BattleNetCtrl::IsSettled() const { return ResultShown || (IsHolding() && IsResult(m_oHeld.m_nId)); }

bool BattleNetCtrl::EnterGameNtf() {
  if (!ResultSent || ResultShown) return false;
  Waiting().StopEff();
  AfterBattle::TellAndLeave(2004017);
  return true;
}
