/*
 * Takes the player out of a battle and builds the frame of the windows shown after it. OutBattle
 * acts once per window, stops its touches and calls Leave, which tells the server by the request
 * of the current mode and then goes home; the static ways out work without a window. A derived
 * window calls LoadOverBattle first, since OnAnyTap uses the widgets it creates.
 */
#include "battle/results/after_battle.h"

#include <utility>

#include "base/text.h"
#include "battle/battle_data.h"
#include "battle/battle_net_ctrl.h"
#include "battle/core_manager.h"
#include "engine/director.h"
#include "net/packets/campaign.h"
#include "net/packets/dark.h"
#include "net/packets/endless.h"
#include "net/packets/hero_campaign.h"
#include "net/packets/ladder.h"
#include "net/packets/tower.h"
#include "ui/common_wnd.h"
#include "ui/motions.h"
#include "ui/scene_manager.h"

void AfterBattle::ReceiveMessage(tagGMPKG_CAMP_RESULT_ACK*) {
  if (BattleNetCtrl* net = CoreManager::GetInstance()->GetNet()) net->ResultShown = true;
}

// The first flag that is set decides, so the order matters if two are set at once. A null `send`
// ends the search without a message, unlike a mode that is not listed, which falls through to the
// campaign's request.
static constexpr struct {
  bool (BattleData::*flag)() const;
  void (*send)(uint8_t reason);
} kQuits[] = {
    {&BattleData::getInfiniteBattleFlag, SendQuit<tagGMPKG_ENDLESS_QUITBATTLE_REQ>},
    {&BattleData::getBossTowerFlag, SendQuit<tagGMPKG_BOSSTOWER_QUITBATTLE_REQ>},
    {&BattleData::getYuanLiTowerFlag, SendQuit<tagGMPKG_YUANLITOWER_QUITBATTLE_REQ>},
    {&BattleData::getArenaBattleFlag, nullptr},
    {&BattleData::getEliteBattleFlag, SendQuit<tagGMPKG_HEROCAMP_QUIT_REQ>},
    {&BattleData::getWarBattleFlag, SendQuit<tagGMPKG_WAR_QUIT_REQ>},
    {&BattleData::getMysteryWarBattleFlag, SendQuit<tagGMPKG_MYSTERY_WAR_QUIT_REQ>},
    {&BattleData::getDarkBattleFlag, SendQuit<tagGMPKG_DARK_QUIT_BATTLE_REQ>},
    {&BattleData::getFullBossFlag, nullptr},
};

static void TellServer(uint8_t reason) {
  const BattleData* const data = BattleData::GetInstance();
  for (const auto& mode : kQuits) {
    if (!(data->*mode.flag)()) continue;
    if (mode.send) mode.send(reason);
    return;
  }
  SendQuit<tagGMPKG_CAMP_QUIT_REQ>(reason);
}

void AfterBattle::OutBattle(uint8_t reason) {
  // A second tap or a late timer finds the flag set and sends nothing.
  if (std::exchange(m_bLeft, true)) return;
  m_oRoot.Touchable(false);
  Leave(reason);
}

void AfterBattle::Leave(uint8_t reason) {
  // The server has to be told first: the request is chosen by BattleData's flags, and GoHome
  // resets that data.
  TellServer(reason);
  GoHome();
}

static bool IsHomeNext() {
  const SceneManager& scenes = *SceneManager::GetInstance();
  const int scene = scenes.GetSceneType();
  // A loading scene on its way home counts as home, so a second call starts no new change of
  // scene.
  return scene == kSceneHome || (scene == kSceneLoading && scenes.GetTargetType() == kSceneHome);
}

// The music ends with the scene. At home, the plane there would end, too.
void AfterBattle::GoHome() {
  if (IsHomeNext()) return;
  CoreManager::GetInstance()->QuitBattle();
  BattleData::GetInstance()->ResetBattleData();
  SceneManager::GetInstance()->GotoScene(kSceneHome);
}

void AfterBattle::TellAndLeave(uint32_t text, const std::function<void()>& leave) {
  CommonWnd::ShowMessage(
      {.text = GetStr(text), .type = CommonMessage::Yes, .onConfirm = leave, .onClose = leave});
}

// --- The frame ---

void AfterBattle::LoadOverBattle(const char* file, float turnSeconds) {
  const engine::Size screen = engine::director().getDesignSize();
  const auto dark = engine::make<engine::Layout>();
  dark->setBackground({0, 0, 0, 200});
  dark->setContentSize(screen);
  dark->setPosition(-screen.width / 2, -screen.height / 2);
  dark->setTouchEnabled(true);
  add(dark);
  m_oDark = dark.get();
  LoadJsonFile(file);
  if (turnSeconds > 0) TurnForever(m_oRoot["Image_Frame_Bg"], turnSeconds);
}

void AfterBattle::OnAnyTap(std::function<void()> call) {
  const Ui hint = m_oRoot["Image_Text_Click"];
  // The hint and the layout lie over the dark sheet, so a tap on any of the three has to do the
  // same.
  for (const Ui& widget : {m_oDark, m_oRoot, hint}) widget.Tap(engine::guarded(this, call));
  BlinkForever(hint.Show(), 0.5f);
}

void AfterBattle::LetTouchesThrough(std::initializer_list<const char*> panels) const {
  for (const char* name : panels) m_oRoot[name].Touchable(false);
}

void AfterBattle::Close(uint8_t reason) {
  setEnabled(false);
  OutBattle(reason);
}
