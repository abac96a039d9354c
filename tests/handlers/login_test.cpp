#include "base/text.h"
#include "engine/widget.h"
#include "net/dispatch.h"
#include "net/net_ctrl.h"
#include "net/packets/account.h"
#include "net/packets/player.h"
#include "support/game.h"
#include "tables/base_tables.h"
#include "ui/message_wnd.h"
#include "ui/net_message_wnd.h"

namespace {
struct LoginAnswers : GameTest {
  LoginData& login = *LoginData::GetInstance();
  template <class Packet>
  void receive(Packet packet) {
    ProcGameServerProto(Packet::kId, &packet);
  }
  static std::string toast() {
    auto* const messages = GlobalLogicData::GetInstance()->getMessageWnd();
    return messages->find<engine::Text>("Label_Wrong_Message_Hint")->getString();
  }
};

TEST_F(LoginAnswers, TellWhyNobodyGetsIn) {
  receive(tagGMPKG_LOGIN_ACK{1, 0, "no"});
  EXPECT_EQ(toast(), "no");
  receive(tagGMPKG_LOGIN_ACK{14, 0, "locked"});
  EXPECT_EQ(toast(), "locked, UNLOCK:1970-01-01 00:00:00");
  fill(g_oTblString, "ID\tReadme\tStringDesc\r\n-\r\n1000078\t-\tclosed\r\n1000098\t-\tin use");
  tagGMPKG_BIG_LOGIN_ACK answer;
  for (const auto& [code, text] : {std::pair{3, "closed"}, {8, "in use"}}) {
    answer.m_nResult = code;
    receive(answer);
    EXPECT_EQ(toast(), text);
  }
}

TEST_F(LoginAnswers, WhoIsTurnedAwayAfterALostLineMayTryAgain) {
  net::port().scene = [] { return SceneManager::GetInstance()->GetSceneType(); };
  const auto asks = [this](const std::string& reason) {
    step(0.1f);
    const NetMessageWnd& waiting = *GlobalLogicData::GetInstance()->getNetMessageWnd();
    return waiting.IsDialogShown() && waiting.find<engine::Text>("Label_Wangluo")->getString() == reason;
  };
  fill(g_oTblString, "ID\tReadme\tStringDesc\r\n-\r\n1000098\t-\tin use");
  tagGMPKG_BIG_LOGIN_ACK answer;
  answer.m_nResult = 8;
  for (const int scene : {kSceneCreateChar, kSceneHome}) {
    SceneManager::GetInstance()->DirectGotoScene(scene);
    step(0.5f);
    receive(answer);
    EXPECT_TRUE(asks("in use")) << scene;
  }
  receive(tagGMPKG_LOGIN_ACK{1, 0, "no"});
  EXPECT_TRUE(asks("no"));
  NetCtrl::GetInstance()->HandleNetworkException(NetExceptionType::Lost);
  EXPECT_TRUE(asks(GetStr(1000070))) << "the next attempt found no server";
}

TEST_F(LoginAnswers, ANewAccountMakesItsFigureAndGoesHome) {
  std::string reported;
  java::methods()["setGameData"] = [&](const auto& texts) {
    if (texts[0] == "SDK_RPT_COMBAT") reported = texts[1];
    return "";
  };
  tagGMPKG_BIG_LOGIN_ACK answer;
  answer.m_strToken = "sign";
  answer.m_nTime = 5;
  receive(answer);
  EXPECT_EQ(login.getReportToken(), "sign");
  receive(tagGMPKG_CREATE_ROLE_NTF{});
  EXPECT_EQ(SceneManager::GetInstance()->GetSceneType(), kSceneCreateChar);
  step(0.5f);

  login.m_bNewLogin = true;
  tagGMPKG_ENTERGAME_NTF notice;
  notice.m_nServerTime = 1'700'000'100;
  notice.m_oPlayer.m_strRoleName = "Lark";
  notice.m_oPlayer.m_nCombat = 2147483647;
  receive(notice);
  EXPECT_EQ(reported, "2147483");
  EXPECT_EQ(CGMPlayer::GetInstance()->m_strRoleName, "Lark");
  step(2);
  EXPECT_EQ(SceneManager::GetInstance()->GetSceneType(), kSceneHome);
  EXPECT_GE(CGMPlayer::GetInstance()->GetCurServerTime(), 1'700'000'100u);

  login.m_bNewLogin = false;
  notice.m_oPlayer.m_strRoleName = "Wren";
  receive(notice);
  EXPECT_EQ(SceneManager::GetInstance()->GetSceneType(), kSceneHome);
  EXPECT_EQ(CGMPlayer::GetInstance()->m_strRoleName, "Wren");
  receive(tagGMPKG_KICK_PLAYER_NTF{});
  EXPECT_EQ(SceneManager::GetInstance()->GetSceneType(), kSceneLogin);
}
}  // namespace
