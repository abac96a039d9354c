#include "base/systems.h"
#include "base/text.h"
#include "battle/battle_data.h"
#include "battle/battle_net_ctrl.h"
#include "battle/core_manager.h"
#include "battle/scene/battle_ui_layer.h"
#include "features/endless/endless_battle_data.h"
#include "handler_test.h"
#include "model/login_data.h"
#include "net/net_ctrl.h"
#include "net/packets/account.h"
#include "net/packets/build.h"
#include "net/packets/campaign.h"
#include "net/packets/guild.h"
#include "net/packets/hero_campaign.h"
#include "net/packets/item.h"
#include "net/packets/mail.h"
#include "net/packets/player.h"
#include "platform/java.h"
#include "tables/base_tables.h"
#include "ui/common_wnd.h"
#include "ui/net_message_wnd.h"

using testing::Contains;
using testing::Not;

namespace {
struct EnterGame : HandlerTest {
  EnterGame() {
    LoginData::GetInstance()->m_bNewLogin = false;
    listen("NETWORK_RECONNECT");
    java::methods()["setGameData"] = [this](const std::vector<std::string>& pair) {
      told[pair.at(0)] = pair.at(1);
      return "";
    };
  }
  ~EnterGame() override {
    java::methods().clear();
    LoginData::DestroyInstance();
    EndlessBattleData::DestroyInstance();
  }
  void go(int scene) {
    SceneManager::GetInstance()->DirectGotoScene(scene);
    step(1);
    requests.take();
  }
  static int scene() { return SceneManager::GetInstance()->GetSceneType(); }
  void enter(Byte heldBattle, Int combat = 5) {
    tagGMPKG_ENTERGAME_NTF packet;
    packet.m_nServerTime = 1'000;
    packet.m_oPlayer.m_nGold = 77;
    packet.m_oPlayer.m_nCombat = combat;
    packet.m_oPlayer.m_nBattleMode = heldBattle;
    ProcGameServerProto(packet.kId, &packet);
  }
  std::map<std::string, std::string> told;
};

TEST_F(EnterGame, AReconnectAtHomeOnlyRefillsTheModels) {
  go(kSceneHome);
  GlobalLogicData::GetInstance()->setLogicConnected(true);
  enter(0, INT32_MAX);
  EXPECT_EQ(player.m_nGold, 77);
  EXPECT_EQ(heard, "NETWORK_RECONNECT ");
  EXPECT_EQ(scene(), kSceneHome);
  EXPECT_EQ(told["SDK_RPT_COMBAT"], "2147483");
  EXPECT_EQ(told["SDK_RPT_GUILD_ROLE_NAME"], "无");
}

TEST_F(EnterGame, WhatTheServerTellsWhileALoginLoadsStays) {
  LoginData::GetInstance()->m_bNewLogin = true;
  enter(0);
  EXPECT_EQ(scene(), kSceneLoading);
  EXPECT_TRUE(GlobalLogicData::GetInstance()->IsLogicConnected());
  EXPECT_EQ(player.m_nGold, 77);
  arrive<tagGMPKG_GOLD_CHANGE_NTF>([](auto& r) { r.m_nGold = 99; });
  step(3);
  EXPECT_EQ(scene(), kSceneHome);
  EXPECT_EQ(player.m_nGold, 99);
}

TEST_F(EnterGame, ABattleThatTheServerStillHoldsIsGivenUp) {
  go(kSceneCreateChar);
  enter(7);
  EXPECT_THAT(requests.take(), Contains(GMPKG_HEROCAMP_QUIT_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_HEROCAMP_QUIT_REQ>().m_nMode, 1);
  EXPECT_EQ(scene(), kSceneLoading);
}

TEST_F(EnterGame, AfterABattleThePlayerLeavesItsSceneHimself) {
  go(kSceneBattle);
  CoreManager::GetInstance()->QuitBattle();
  enter(2);
  EXPECT_THAT(requests.take(), Contains(GMPKG_CAMP_QUIT_REQ));
  EXPECT_EQ(scene(), kSceneBattle);
  EXPECT_TRUE(CommonWnd::Get()->isEnabled());
}

// A duel is decided by the answer that starts it.
TEST_F(EnterGame, ADuelGoesOnWhileItLoads) {
  go(kSceneHome);
  SceneManager::GetInstance()->GotoScene(kSceneBattle);
  BattleData::GetInstance()->setArenaBattleFlag(true);
  enter(0);
  EXPECT_EQ(SceneManager::GetInstance()->GetTargetType(), kSceneBattle);
  BattleData::GetInstance()->ResetBattleData();
}

TEST_F(EnterGame, ABattleLeftWithoutALineIsGivenUpOnTheWayHome) {
  go(kSceneCreateChar);
  SceneManager::GetInstance()->GotoScene(kSceneHome);
  const SceneBase* const loading = SceneManager::GetInstance()->GetScene();
  requests.take();
  enter(2);
  EXPECT_THAT(requests.take(), Contains(GMPKG_CAMP_QUIT_REQ));
  EXPECT_EQ(SceneManager::GetInstance()->GetScene(), loading) << "it would begin anew";
}

TEST_F(EnterGame, ABattleGivenUpAtHomeLeavesThePlaneThere) {
  go(kSceneHome);
  const auto field = engine::make<engine::Node>();
  CoreManager::GetInstance()->StartBattle(SceneManager::GetInstance()->GetScene(), field, false);
  enter(7);
  EXPECT_THAT(requests.take(), Contains(GMPKG_HEROCAMP_QUIT_REQ));
  EXPECT_TRUE(CoreManager::GetInstance()->IsRunning());
}

TEST_F(EnterGame, ABattleIsBrokenOffIfNothingElseEndsIt) {
  using Net = BattleNetCtrl;
  static constexpr struct {
    const char* what;
    Byte held;
    void (*prepare)(Net&);
    bool isBrokenOff;
  } cases[] = {
      {"a fight", 2, [](Net&) {}, false},
      {"one that the server has forgotten", 0, [](Net&) {}, true},
      {"a result without an answer", 2, [](Net& net) { net.ResultSent = true; }, true},
      {"a result that waits", 0, [](Net& net) { net.TrySend(tagGMPKG_CAMP_RESULT_REQ{}); }, false},
      {"a defeat", 0, [](Net&) { Hud().ShowAfterBattleDialog(true, false); }, false},
      {"the world boss", 0, [](Net&) { BattleData::GetInstance()->setFullBossFlag(true); }, false},
      {"its result without an answer", 0,
       [](Net& net) {
         BattleData::GetInstance()->setFullBossFlag(true);
         net.ResultSent = true;
       },
       true},
  };
  NetCtrl::GetInstance()->Disconnect();
  for (const auto& row : cases) {
    CoreManager::GetInstance()->QuitBattle();
    go(kSceneBattle);
    row.prepare(*CoreManager::GetInstance()->GetNet());
    enter(row.held);
    EXPECT_EQ(CommonWnd::Get()->isEnabled(), row.isBrokenOff) << row.what;
  }
}

TEST_F(EnterGame, ABrokenBattleIsGivenUp) {
  go(kSceneBattle);
  CoreManager::GetInstance()->GetNet()->ResultSent = true;
  enter(7);
  EXPECT_THAT(requests.take(), Contains(GMPKG_HEROCAMP_QUIT_REQ));
  EXPECT_EQ(scene(), kSceneBattle) << "the player is told first";
}

TEST_F(EnterGame, NobodyPaysForALifeInABrokenBattle) {
  go(kSceneBattle);
  CoreManager::GetInstance()->GetNet()->TrySend(tagGMPKG_CAMP_REVIVE_REQ{});
  requests.take();
  enter(0);
  step(3);
  EXPECT_THAT(requests.take(), Not(Contains(GMPKG_CAMP_REVIVE_REQ)));
}

TEST_F(EnterGame, WhoPaysForALifeHearsThatTheLineIsLost) {
  go(kSceneBattle);
  net::port().scene = scene;
  CoreManager::GetInstance()->GetNet()->TrySend(tagGMPKG_CAMP_REVIVE_REQ{});
  for (const bool asked : {false, true}) {  // the first time it may be back at once
    NetCtrl::GetInstance()->setNeedReconnect(false);
    NetCtrl::GetInstance()->HandleNetworkException(NetExceptionType::Lost);
    step(1 / 60.f);  // in the next frame a real attempt begins, which ends when it likes
    EXPECT_EQ(GlobalLogicData::GetInstance()->getNetMessageWnd()->IsDialogShown(), asked);
  }
}

TEST_F(EnterGame, ANewPlayerWaitsForTheNotice) {
  go(kSceneCreateChar);
  const auto make = [](tagGMPKG_CREATE_ROLE_ACK&) {};
  arrive<tagGMPKG_CREATE_ROLE_ACK>(make);
  EXPECT_TRUE(NetCtrl::GetInstance()->IsEntering());
  enter(0);
  arrive<tagGMPKG_CREATE_ROLE_ACK>(make);
  EXPECT_FALSE(NetCtrl::GetInstance()->IsEntering()) << "the notice came first";
}

TEST_F(EnterGame, HomeWaitsForTheNotice) {
  NetCtrl::GetInstance()->AwaitEntry();
  SceneManager::GetInstance()->GotoScene(kSceneHome);
  step(3);
  EXPECT_TRUE(GlobalLogicData::GetInstance()->getNetMessageWnd()->IsWaiting());
}

TEST_F(EnterGame, ALineThatReturnsInABattleTakesNoTouches) {
  go(kSceneBattle);
  KXNotification::GetInstance()->BindNotification(listener.get(), "NETWORK_RECONNECT", [](const Notice&) {
    NetCtrl::GetInstance()->Send(tagGMPKG_MAIL_GET_LIST_REQ{}, NetCtrl::JustWait);
  });
  GlobalLogicData::GetInstance()->getNetMessageWnd()->ShowEff(net::kAtOnce);  // over a result
  enter(2);
  EXPECT_GT(NetCtrl::GetInstance()->GetWaitingCount(), 0u);
  EXPECT_FALSE(GlobalLogicData::GetInstance()->getNetMessageWnd()->IsWaiting());
}

TEST_F(EnterGame, WhatANoticeAsksInABattleTakesNoTouches) {
  rows(g_oTblSystem, "SystemID OpenLevel", {std::to_string(kSystemBuilding) + " 1"});
  go(kSceneBattle);
  tagGMPKG_GUILD_ACCEPT_NTF accepted;
  tagGMPKG_BUILD_TASK_NTF claimable{1};
  ProcGameServerProto(accepted.kId, &accepted);
  ProcGameServerProto(claimable.kId, &claimable);
  EXPECT_THAT(requests.take(), testing::ElementsAre(GMPKG_GUILD_INFO_REQ, GMPKG_BUILD_TASK_DATA_REQ));
  EXPECT_FALSE(GlobalLogicData::GetInstance()->getNetMessageWnd()->IsWaiting());
}

TEST_F(EnterGame, HomeAsksForItsDataOnceTheLineIsBack) {
  LoginData::GetInstance()->m_bNewLogin = true;
  NetCtrl::GetInstance()->Disconnect();
  go(kSceneHome);
  requests.reconnect();
  EXPECT_THAT(requests.take(), Contains(GMPKG_MAIL_GET_LIST_REQ));
}

TEST_F(EnterGame, WhatWasAskedTooEarlyIsAskedAgain) {
  go(kSceneHome);
  NetCtrl::GetInstance()->Send(tagGMPKG_MAIL_GET_LIST_REQ{}, NetCtrl::JustWait);
  requests.take();
  enter(0);
  EXPECT_THAT(requests.take(), Contains(GMPKG_MAIL_GET_LIST_REQ));
}

TEST_F(EnterGame, ABoxClosesWhenTheAnswerToADeedIsLost) {
  go(kSceneHome);
  for (const bool deed : {false, true}) {
    CommonWnd::Get()->ShowCommonLayoutFromJsonFile("Common_Window.json");
    if (deed) NetCtrl::GetInstance()->Send(tagGMPKG_ITEM_SELL_REQ{});
    requests.reconnect();
    step(1);
    EXPECT_EQ(CommonWnd::Get()->isEnabled(), !deed);
  }
}

TEST_F(EnterGame, TheDayChangesEverywhere) {
  tagGMPKG_DAY_PASS_NTF packet;
  packet.m_nServerTime = 5'000;
  for (const int place : {kSceneLoading, kSceneBattle, kSceneHome}) {
    go(place);
    player.SetServerTime(1'000);
    packet.m_oPlayer.m_nGold = 80 + place;
    EndlessBattleData::GetInstence()->m_oBag.m_nPowerBought = 3;
    ProcGameServerProto(packet.kId, &packet);
    EXPECT_EQ(player.GetCurServerTime(), 5'000u) << place;
    EXPECT_EQ(player.m_nGold, 80 + place);
    EXPECT_EQ(EndlessBattleData::GetInstence()->m_oBag.m_nPowerBought, 0) << place;
  }
}

TEST_F(EnterGame, OnlySomeRefusalsEndTheConnection) {
  arrive<tagGMPKG_BIG_LOGIN_ACK>([](auto& r) {
    r.m_nResult = 8;
    r.m_nServerTime = 9'000;
  });
  EXPECT_EQ(player.GetCurServerTime(), 9'000u);
  EXPECT_TRUE(NetCtrl::GetInstance()->IsLinkUp());
  arrive<tagGMPKG_LOGIN_ACK>([](auto& r) {
    r.m_nResult = 1;
    r.m_strMsg = "100%s";
  });
  EXPECT_EQ(toast(), "100%s");
  EXPECT_FALSE(NetCtrl::GetInstance()->IsLinkUp());
}
}  // namespace
