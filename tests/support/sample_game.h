#pragma once
#include "battle/battle_data.h"
#include "host/samples/pack.h"
#include "host/samples/services.h"
#include "net/net_ctrl.h"
#include "support/game.h"

// The game as ./run plays it: the sample pack and its services, and no stand-ins.
struct SampleGame : GameTest {
  enum Start { kAtHome, kAtLogin, kAsNewcomer };

  explicit SampleGame(Start start = kAtHome) : GameTest({640, 1136}) {
    engine::setStandIns(false);
    useSamplePack();
    net::port().scene = [] { return SceneManager::GetInstance()->GetSceneType(); };
    services.emplace(start == kAsNewcomer ? 1 : SampleServer::kVeteran).PlayJava();
    SceneManager::GetInstance()->Forget();
    lines.clear();
    if (start != kAtLogin) {
      services->Enter();
      goHome();
    } else {
      LoginData::GetInstance()->m_bNewLogin = true;
      SceneManager::GetInstance()->StartUp();
    }
  }
  ~SampleGame() override {
    NetCtrl::GetInstance()->Disconnect();
    BattleData::GetInstance()->ResetBattleData();
  }

  bool reaches(int scene) {
    return until([scene] { return SceneManager::GetInstance()->GetSceneType() == scene; });
  }

  std::optional<SampleServices> services;
};
