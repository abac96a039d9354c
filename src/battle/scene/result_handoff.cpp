// From the end of a battle to its result window.
#include "base/format.h"
#include "base/md5.h"
#include "battle/battle_data.h"
#include "battle/battle_net_ctrl.h"
#include "battle/battle_scene.h"
#include "battle/core/battle_result.h"
#include "battle/core_manager.h"
#include "battle/results/choose_card_wnd.h"
#include "battle/results/result_wnds.h"
#include "battle/results/win_wnd.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/shortcuts.h"
#include "engine/log.h"
#include "features/boss/full_boss_win_wnd.h"
#include "features/dark/dark_win_wnd.h"
#include "features/endless/endless_battle_data.h"
#include "features/mine/mine_data.h"
#include "net/packets/campaign.h"
#include "net/packets/dark.h"
#include "net/packets/endless.h"
#include "net/packets/hero_campaign.h"
#include "net/packets/ladder.h"
#include "net/packets/world_boss.h"
#include "platform/settings/build_settings.h"

using namespace engine;

// --- Windows: made once, then children of the scene ---

template <class Wnd, class Prepare>
Wnd* BattleSceneUILayer::MakeResult(Weak<Wnd>& slot, const Prepare& prepare) {
  auto* const scene = dynamic_cast<BattleScene*>(Data().Scene);
  // An existing window is returned as it is, so a second call neither builds another nor runs
  // prepare again. Without a battle or a battle scene the slot is empty and the caller gets null.
  if (slot || !IsOfBattle() || !scene) return slot.get();
  const auto wnd = make<Wnd>();
  if (!wnd->init()) return nullptr;
  // Runs between init and InitWnd, so that InitWnd already finds the values a caller puts into the
  // window.
  prepare(*wnd);
  wnd->InitWnd(this);
  wnd->setDisplayKind(1);
  scene->AddResult(wnd);
  // The slot is a Weak and does not keep the window alive; the scene has to hold it before the
  // local owner goes out of scope.
  slot = wnd.get();
  return wnd;
}

// Makes the window on first use, even for show == false, in which case it is left disabled and
// gets no UpdateWnd.
template <class Wnd>
Wnd* BattleSceneUILayer::ShowResult(Weak<Wnd>& slot, bool show) {
  Wnd* const wnd = MakeResult(slot, [](Wnd&) {});
  if (!wnd) return nullptr;
  wnd->setEnabled(show);
  if (show) wnd->UpdateWnd();
  return wnd;
}

void BattleSceneUILayer::ShowAfterBattleDialog(bool show, bool won) {
  if (won)
    ShowResult(m_oWin, show);
  else
    ShowResult(m_oLose, show);
}
void BattleSceneUILayer::ShowInfiniteBattleDialog(bool show) { ShowResult(m_oInfinite, show); }
ChooseCardWnd* BattleSceneUILayer::ShowChooseCardDialog(bool show) { return ShowResult(m_oChooseCard, show); }
void BattleSceneUILayer::ShowCorpsBattleWnd() { ShowResult(m_oCorps); }

void BattleSceneUILayer::ShowArenaBattleWnd(bool won) {
  // Without the plunder flag this is a plain arena fight, which must return here so that the
  // mine's data stays untouched.
  if (!Data().getMinePlunderFlag()) {
    if (won)
      ShowResult(m_oArenaWin);
    else
      ShowResult(m_oArenaLose);
    return;
  }
  if (won)
    ShowResult(m_oMineWin);
  else
    ShowResult(m_oMineLose);
  // Set even if no window could be made.
  MineData::GetInstance()->m_bBattleShown = true;
}

void BattleSceneUILayer::ShowNuclearBattleWnd(unsigned score) {
  // The score has to be in place before InitWnd, so the window is made here first. ShowResult then
  // finds the slot filled and merely enables and updates it.
  MakeResult(m_oNuclear, [score](NuclearBattleWnd& wnd) { wnd.m_nScore = score; });
  ShowResult(m_oNuclear);
}

// Follows the steps of ShowResult by hand, because Enter has to come between enabling the window
// and its first update.
void BattleSceneUILayer::ShowDarkBattleWinWnd() {
  DarkBattleWinWnd* const wnd = MakeResult(m_oDark, [](DarkBattleWinWnd&) {});
  if (!wnd) return;
  wnd->setEnabled(true);
  wnd->Enter(true);
  wnd->UpdateWnd();
}

void BattleSceneUILayer::OnFullBossEndCallback(const tagGMPKG_FULL_BOSS_ATTACK_END_ACK& answer) {
  // An answer that comes again finds the window there and is dropped, so the first one stays on
  // display.
  if (m_oFullBoss) return;
  if (auto* wnd = MakeResult(m_oFullBoss, [](normal_scene_ui::FullBossWinWnd&) {}))
    wnd->UpdateByEndAck(answer);
}

// --- Requests whose answers open the window of a victory ---

static bool Succeeded(Int result) {
  if (result != 0) log("Battle Over Net Callback Not Success .Error Code is : %d", result);
  return result == 0;
}

// False: it is refused, and the player is on the way home.
static bool VictoryCounts(Int result) {
  if (!Succeeded(result)) AfterBattle::Leave(AfterBattle::Lost);
  return result == 0;
}

// Sends a request and hands its answer, which arrives as a bare pointer, to then. The cast is
// unchecked: Ack must be the record that answers this Request. Ack stands first because callers
// name it, while the other two types are deduced. Without a net controller nothing is sent and
// then is never called.
template <class Ack, class Request, class Then>
static void Ask(const Request& request, Then then) {
  if (BattleNetCtrl* net = CoreManager::GetInstance()->GetNet())
    net->TrySend(request,
                 [then = std::move(then)](void* answer) mutable { then(*static_cast<Ack*>(answer)); });
}

// Order matters: ShowAfterBattleDialog is what fills m_oWin, so the window can take the message
// only afterwards. The second test covers a window that could not be made.
void BattleSceneUILayer::ShowVictory(tagGMPKG_CAMP_RESULT_ACK& answer) {
  if (!IsOfBattle()) return;
  ShowAfterBattleDialog(!m_oWin || !m_oWin->isEnabled(), true);
  if (m_oWin) m_oWin->ReceiveMessage(&answer);
}

// The other modes' answers tell the same in records of their own.
void BattleSceneUILayer::ShowVictory(const tagGMDT_CAMP_RESULT_WIN& win) {
  // Wraps the rewards in a campaign answer so that one win window serves these modes too. The
  // stars are set after the copy, so a number already in win is overwritten by 3.
  tagGMPKG_CAMP_RESULT_ACK answer;
  answer.m_oOk.m_oWin = win;
  answer.m_oOk.m_oWin.m_nStar = 3;
  ShowVictory(answer);
}

void BattleSceneUILayer::InvokeResultPanel(tagGMPKG_CAMP_RESULT_REQ& request) {
  Ask<tagGMPKG_CAMP_RESULT_ACK>(request, guarded(this, [this](tagGMPKG_CAMP_RESULT_ACK& answer) {
                                  // A refused result has already started the way home, so no
                                  // window may open after it.
                                  if (!VictoryCounts(answer.m_nResult)) return;
                                  log("result code is %d", int(answer.m_oOk.m_nOutcome));
                                  ShowVictory(answer);
                                }));
}

void BattleSceneUILayer::InvokeHeroResultPanel() {
  Ask<tagGMPKG_HEROCAMP_END_ACK>(tagGMPKG_HEROCAMP_END_REQ{1},
                                 guarded(this, [this](const tagGMPKG_HEROCAMP_END_ACK& answer) {
                                   if (!VictoryCounts(answer.m_nResult)) return;
                                   const tagGMDT_HEROCAMP_WIN& won = answer.m_oOk.m_oWin;
                                   // The hero record has a layout of its own, so its fields are
                                   // carried over one by one. The first-time reward moves from a
                                   // flat list into the nested m_oFirstReward.
                                   tagGMDT_CAMP_RESULT_WIN win;
                                   win.m_nGainGold = won.m_nGainGold;
                                   win.m_oVecRewardItem = won.m_oVecRewardItem;
                                   win.m_nFirstFlag = won.m_nFirstFlag;
                                   win.m_oFirstReward.m_oVecRewardItem = won.m_oVecFirstRewardItem;
                                   ShowVictory(win);
                                 }));
}

// Both kinds of war differ in the request alone; they share the answer record, of which the reward
// items are passed on.
template <class Request>
void BattleSceneUILayer::InvokeLadderResult() {
  Ask<tagGMPKG_WAR_END_ACK>(Request(), guarded(this, [this](const tagGMPKG_WAR_END_ACK& answer) {
                              if (!VictoryCounts(answer.m_nResult)) return;
                              tagGMDT_CAMP_RESULT_WIN win;
                              win.m_oVecRewardItem = answer.m_oVecRewardItem;
                              ShowVictory(win);
                            }));
}
void BattleSceneUILayer::InvokeWarResultPanel() { InvokeLadderResult<tagGMPKG_WAR_END_REQ>(); }
void BattleSceneUILayer::InvokeMysteryWarResultPanel() { InvokeLadderResult<tagGMPKG_MYSTERY_WAR_END_REQ>(); }

// --- Results that go with a digest. The player isn't kept in a battle whose result the server refuses, even
// if the display is gone by then. ---

template <class Quit>
static void Leave() {
  // The quit request goes out before the way home begins. In an endless battle the box count is
  // cleared as well, since sendInfiniteBattleQuitReq stores it before the server has agreed.
  SendQuit<Quit>(AfterBattle::GivenUp);
  if (Data().getInfiniteBattleFlag()) EndlessBattleData::GetInstance()->setAfterBattleBoxGotNum(0);
  AfterBattle::GoHome();
}

// True: the result counts.
template <class Quit>
static bool IsAccepted(Int result) {
  // This code gets a message first, with Leave handed over as its follow-up, and is not logged.
  // Other failures are logged by Succeeded and leave at once.
  constexpr Int refused = 400;
  if (result == refused)
    AfterBattle::TellAndLeave(1000563, Leave<Quit>);
  else if (!Succeeded(result))
    Leave<Quit>();
  return result == 0;
}

void BattleSceneUILayer::sendDarkBattleQuitReq() {
  tagGMPKG_DARK_END_BATTLE_REQ request;
  request.m_nOutcome = 1;
  request.m_strToken = GetDarkToken();
  // The layer is held weakly instead of through guarded, and IsAccepted stands before the test of
  // hud: a refusal must lead home even without a layer. The window is tested again because making
  // it can fail.
  Ask<tagGMPKG_DARK_END_BATTLE_ACK>(request, [hud = Weak(this)](tagGMPKG_DARK_END_BATTLE_ACK& answer) {
    if (!IsAccepted<tagGMPKG_DARK_QUIT_BATTLE_REQ>(answer.m_nResult) || !hud) return;
    hud->ShowDarkBattleWinWnd();
    if (hud->m_oDark) hud->m_oDark->ReceiveData(&answer);
  });
}

static tagGMPKG_ENDLESS_ENDBATTLE_REQ GetEndlessResult() {
  const BattleData& data = Data();
  const BattleScenarioCtrl* const scenario = CoreManager::GetInstance()->GetScenario();
  const BattleInfiniteMode* const mode = scenario ? scenario->GetInfiniteMode() : nullptr;
  tagGMPKG_ENDLESS_ENDBATTLE_REQ result;
  // Without a scenario or an endless mode the score counts as 0. It is set before the digest,
  // which reads it back from result.
  result.m_nScore = mode ? Int(mode->GetInfiniteScore()) : 0;
  result.m_nBigRound = data.getInfiniteBigRound();
  result.m_nBoxCount = Byte(data.getInfiniteTreasureBoxGet());
  // The digest covers seed, blessing, lives bought, score and boxes, in this order and parted by
  // colons, with the salt appended. Seed 7, blessing 2, one revival, score 900 and 3 boxes give
  // "7:2:1:900:3" before the salt. A change of order or format gives another token.
  result.m_strToken = Md5(Format("%u:%u:%u:%d:%u", data.getSeed(), data.getInfiniteBlessID(),
                                 data.ReviveCount, result.m_nScore, data.getInfiniteTreasureBoxGet()) +
                          battleSalts().endless);
  return result;
}

void BattleSceneUILayer::sendInfiniteBattleQuitReq() {
  const Dword boxes = Data().getInfiniteTreasureBoxGet();
  Ask<tagGMPKG_ENDLESS_ENDBATTLE_ACK>(
      GetEndlessResult(), [hud = Weak(this)](tagGMPKG_ENDLESS_ENDBATTLE_ACK& answer) {
        if (!IsAccepted<tagGMPKG_ENDLESS_QUITBATTLE_REQ>(answer.m_nResult) || !hud) return;
        hud->ShowInfiniteBattleDialog(true);
        if (hud->m_oInfinite) hud->m_oInfinite->ReceiveMessage(&answer);
      });
  // Stored without waiting for the answer; Leave sets it back to 0 if the result is turned down.
  EndlessBattleData::GetInstance()->setAfterBattleBoxGotNum(boxes);
}
