#include "battle/results/after_battle.h"

#include "app/scene_manager.h"
#include "battle/battle_data.h"
#include "battle/battle_net_ctrl.h"
#include "battle/core_manager.h"
#include "engine/sound.h"
#include "net/net_ctrl.h"
#include "net/packets/campaign.h"
#include "net/packets/dark.h"
#include "net/packets/endless.h"
#include "net/packets/hero_campaign.h"
#include "net/packets/ladder.h"
#include "net/packets/tower.h"

void AfterBattle::ReceiveMessage(tagGMPKG_CAMP_RESULT_ACK*) {
  if (BattleNetCtrl* net = CoreManager::GetInstance()->GetNet()) net->ResultShown = true;
}

template <class Request>
static void SendQuit(uint8_t reason) {
  NetCtrl::GetInstance()->Send(Request{reason});
}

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
  for (const auto& mode : kQuits)
    if ((data->*mode.flag)()) return mode.send ? mode.send(reason) : void();
  SendQuit<tagGMPKG_CAMP_QUIT_REQ>(reason);
}

void AfterBattle::OutBattle(uint8_t reason) {
  TellServer(reason);
  m_oRoot.Touchable(false);
  GoHome();
}

void AfterBattle::GoHome() {
  engine::sound().stopMusic();
  CoreManager::GetInstance()->QuitBattle();
  BattleData::GetInstance()->ResetBattleData();
  SceneManager::GetInstance()->GotoScene(kSceneHome);
}
