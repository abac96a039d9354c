#include <gtest/gtest.h>

#include <chrono>

#include "engine/director.h"
#include "net/dispatch.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "net/packets/daily.h"
#include "net/packets/item.h"
#include "net/port.h"
#include "net/socket_thread.h"
#include "platform/settings/build_settings.h"
#include "support/game_server.h"
#include "support/logged.h"

namespace {

struct Connection : testing::Test {
  GameServer server;
  Logged log;
  NetCtrl* net = NetCtrl::GetInstance();
  int scene = 2;
  std::vector<std::string> toasts;
  int dialogs = 0, waiting = 0, logouts = 0, refusals = 0, disconnects = 0;
  std::function<void()> confirm;
  engine::Events::Handle listener = 0;

  void SetUp() override {
    InitACK2REQMap();
    auto& port = net::port();
    port.scene = [this] { return scene; };
    port.toast = [this](const std::string& text) { toasts.push_back(text); };
    port.text = [](int id) { return std::to_string(id); };
    port.showWaiting = [this](int) { ++waiting; };
    port.stopWaiting = [this] { waiting = 0; };
    port.canShowDialog = [] { return true; };
    port.isDialogShown = [this] { return dialogs > 0; };
    port.showDisconnectDialog = [this](std::function<void()> call, const std::string&, const std::string&) {
      ++dialogs;
      confirm = std::move(call);
    };
    port.logOut = [this] { ++logouts; };
    port.connectRefused = [this] { ++refusals; };
    listener = engine::events().listen("NETWORK_DISCONNECT", [this](void*, int) { ++disconnects; });
    net->m_strHost = "127.0.0.1";
    net->m_strHostV6 = net->m_strDeviceID = "";
    net->m_nPort = server.port();
    net->m_bIPv6 = true;
  }
  void TearDown() override {
    net->HandleNetworkException(NetExceptionType::CorruptStream);  // clears all flags
    net::port() = {};
    engine::director().reset();
  }
  // Frames until it holds; fails after many seconds.
  template <class Condition>
  void until(const Condition& condition, float dt = 1 / 60.f) {
    const auto start = std::chrono::steady_clock::now();
    while (!condition()) {
      ASSERT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(60));
      frame(dt);
      std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
  }
  void frame(float dt = 1 / 60.f) {
    engine::director().step(dt);
    net->Update(dt);
  }
  void frames(int count) {
    while (count--) frame();
  }
  void connect() {
    const int before = server.logins;
    net->setNeedReconnect(true);
    until([&] { return server.logins > before; });
    net->SetIn();
    net->SetSteady();
    waiting = 0;
  }
};

}  // namespace

TEST_F(Connection, LogsInAndPings) {
  int64_t time = 0;
  net::port().setServerTime = [&](int64_t seconds) { time = seconds; };
  connect();
  EXPECT_TRUE(net->IsLinkUp());
  frame(5.01f);  // one ping is due
  until([&] { return time != 0; }, 0);
  EXPECT_EQ(time, 1700000000);
  EXPECT_EQ(net->getLostPingCount(), 0);
}

TEST_F(Connection, AnAnswerReachesItsRequestOnceAndMaySendItAgain) {
  server.on<tagGMPKG_LOGOUT_REQ>([&](const tagGMPKG_LOGOUT_REQ& request) {
    tagGMPKG_LOGOUT_ACK answer;
    answer.m_nResult = request.m_nUnused;
    server.send(answer);
  });
  connect();
  std::vector<int> answers;
  std::function<void(void*)> onAnswer = [&](void* record) {
    answers.push_back(static_cast<tagGMPKG_LOGOUT_ACK*>(record)->m_nResult);
    tagGMPKG_LOGOUT_REQ again;
    again.m_nUnused = Byte(answers.size() + 1);
    if (answers.size() < 3) net->Send(again, onAnswer);
  };
  tagGMPKG_LOGOUT_REQ request;
  request.m_nUnused = 1;
  EXPECT_TRUE(net->Send(request, onAnswer));
  EXPECT_EQ(waiting, 1);
  until([&] { return answers.size() == 3 && net->GetWaitingCount() == 0; });
  EXPECT_EQ(answers, (std::vector<int>{1, 2, 3}));
  EXPECT_EQ(waiting, 0);
}

TEST_F(Connection, ARequestIsAwaitedUntilItEndsInAnyWay) {
  const tagGMPKG_DAILY_DATA_REQ request;
  EXPECT_FALSE(net->Send(request));
  EXPECT_FALSE(net->IsAwaited(request.kId));
  connect();
  int answers = 0;
  net->Send(request, [&](void*) { ++answers; });
  net->Send(request, NetCtrl::JustWait);
  EXPECT_TRUE(net->IsAwaited(request.kId));
  tagGMPKG_DAILY_DATA_ACK refusal{1};
  ProcGameServerProto(refusal.kId, &refusal);
  EXPECT_EQ(answers, 1) << "mere waiting displaces nobody";
  EXPECT_FALSE(net->IsAwaited(request.kId));
  net->Send(request);
  EXPECT_TRUE(net->IsAwaited(request.kId));
  net->HandleNetworkException(NetExceptionType::Receive);
  EXPECT_FALSE(net->IsAwaited(request.kId));
}

TEST_F(Connection, ACallbackMayDisconnect) {
  server.on<tagGMPKG_LOGOUT_REQ>([&](const tagGMPKG_LOGOUT_REQ&) {
    server.send(tagGMPKG_LOGOUT_ACK{});
    server.send(tagGMPKG_LOGOUT_ACK{});
  });
  connect();
  int answers = 0;
  net->Send(tagGMPKG_LOGOUT_REQ{}, [&, keep = std::string(100, 'x')](void*) {
    net->Disconnect();
    answers += int(keep.size()) / 100;
  });
  until([&] { return answers > 0; });
  frames(10);
  EXPECT_EQ(answers, 1);
  EXPECT_FALSE(net->IsLinkUp());
  EXPECT_EQ(disconnects, 1);
}

TEST_F(Connection, SteadyTrafficInAnyCutLosesNothing) {
  static int next, wrong;
  next = wrong = 0;
  static constexpr PacketHandler rows[] = {
      {GMPKG_KICK_PLAYER_NTF, [](void* record) {
         const auto& notice = *static_cast<tagGMPKG_KICK_PLAYER_NTF*>(record);
         wrong += notice.m_nKind != next || notice.m_strMsg.size() != size_t(next % 99);
         ++next;
       }}};
  AddPacketHandlers(rows);
  connect();
  server.chunk = 5000;
  const int total = 100000;
  std::thread feeder([&] {
    std::string stream;
    for (int i = 0; i < total; ++i) {
      tagGMPKG_KICK_PLAYER_NTF notice;
      notice.m_nKind = i;
      notice.m_strMsg = std::string(size_t(i % 99), 'm');
      stream += server.encode(notice, i % 2 == 0);
      if (stream.size() > 100000 || i + 1 == total) server.sendRaw(std::exchange(stream, {}));
    }
  });
  until([&] { return next == total; });
  feeder.join();
  EXPECT_EQ(wrong, 0);
  EXPECT_EQ(disconnects, 0);
}

TEST_F(Connection, ComesBackByItselfOnceThenAsks) {
  for (const int where : {1, 2, 4}) {
    scene = where;
    dialogs = 0;
    connect();
    const int before = server.logins;
    server.drop();
    until([&] { return server.logins > before; });
    EXPECT_EQ(dialogs, 0) << where;
    server.refusing = true;
    server.drop();
    until([&] { return dialogs > 0; });
    EXPECT_FALSE(net->IsLinkUp()) << where;
    server.refusing = false;
  }
}

TEST_F(Connection, ABattleReconnectsSilentlyUnlessItsResultIsAtStake) {
  scene = 3;
  connect();
  const int before = server.logins;
  server.drop();
  until([&] { return server.logins > before; });
  EXPECT_EQ(dialogs, 0);

  net->m_nPort = 1;  // nobody there
  server.drop();
  until([&] { return net->getIsDisconnected(); });
  const int toastsBefore = int(toasts.size());
  for (int i = 0; i < 300; ++i) frame();  // five seconds of frames: at most three attempts
  until([&] { return !net->getIsReconnecting(); });
  EXPECT_LE(int(toasts.size()) - toastsBefore, 4);
  EXPECT_EQ(dialogs, 0);

  net::port().battle = [] { return net::BattleLink{true, false, true}; };
  until([&] { return dialogs > 0; });
}

TEST_F(Connection, ASilentServerIsLeftAfterSixPings) {
  connect();
  server.silent = true;
  int pings = 0;
  while (!net->getNeedReconnect() && ++pings < 20) frame(5.01f);
  EXPECT_EQ(pings, 7);
  EXPECT_TRUE(log.has("lost connection, try to reconnect silently!"));

  const int before = server.players;
  until([&] { return server.players > before && net->IsLinkUp(); });
  until([&] { return dialogs > 0; }, 5.01f);  // nor does it let the player in again
}

TEST_F(Connection, AServerThatLetsNobodyInIsLeftToo) {
  const int before = server.logins;
  net->setNeedReconnect(true);
  until([&] { return server.logins > before; });
  EXPECT_FALSE(net->Send(tagGMPKG_ITEM_SELL_REQ{}, NetCtrl::JustWait)) << "nobody would answer";
  EXPECT_EQ(net->GetWaitingCount(), 0u);
  for (int i = 0; i < 4000 && dialogs == 0; ++i) {
    frame(0.5f);
    std::this_thread::sleep_for(std::chrono::microseconds(300));
  }
  EXPECT_GT(dialogs, 0);
}

TEST_F(Connection, AServerThatHangsUpAfterTheLoginIsNotTriedForEver) {
  server.on<tagGMPKG_BIG_LOGIN_REQ>([this](const tagGMPKG_BIG_LOGIN_REQ&) {
    server.send(tagGMPKG_BIG_LOGIN_ACK{});
    server.drop();
  });
  for (const bool letsIn : {false, true}) {
    dialogs = 0;
    net->setNeedReconnect(true);
    until([&] {
      if (letsIn && net->IsLinkUp()) net->SetIn();
      return dialogs > 0;
    });
  }
}

TEST_F(Connection, AQuietRequestProlongsNoWaiting) {
  server.on<tagGMPKG_LOGOUT_REQ>([&](const tagGMPKG_LOGOUT_REQ&) { server.send(tagGMPKG_LOGOUT_ACK{}); });
  connect();
  net->AskQuietly([&] { net->Send(tagGMPKG_DAILY_DATA_REQ{}, NetCtrl::JustWait); });
  net->Send(tagGMPKG_LOGOUT_REQ{}, NetCtrl::JustWait);
  EXPECT_EQ(waiting, 1);
  until([&] { return waiting == 0; });
  EXPECT_TRUE(net->IsAwaited(GMPKG_DAILY_DATA_REQ));
}

TEST_F(Connection, ACorruptStreamOffersTheWayOut) {
  const std::string claims =
      std::string("\xB0\x00\x00\x01\xFF\xFF\xFF\xF9", 8);  // four thousand million bytes
  connect();
  server.sendRaw(claims);
  frames(50);
  EXPECT_EQ(dialogs, 0);  // waits for the rest, as for any long frame
  connect();
  server.sendRaw(std::string(8, '\0'));
  until([&] { return dialogs > 0; });
  confirm();
  EXPECT_EQ(logouts, 1);
  EXPECT_TRUE(log.has("invalid packet header flag"));
}

TEST_F(Connection, UnknownPacketsArePassedOver) {
  connect();
  server.sendRaw(std::string("\xB0\x00\xFF\xF0\x00\x00\x00\x03", 8) + "abc");
  int64_t time = 0;
  net::port().setServerTime = [&](int64_t seconds) { time = seconds; };
  server.send(tagGMPKG_PING{0, 0, 5});
  until([&] { return time == 5; });
  EXPECT_TRUE(log.has("invalid msg: 65520"));
}

TEST_F(Connection, NothingIsSentWithoutALinkOrWithATextTooLong) {
  int answers = 0;
  EXPECT_FALSE(net->Send(tagGMPKG_LOGOUT_REQ{}, [&](void*) { ++answers; }));
  EXPECT_EQ(waiting, 0);
  net->m_strDeviceID = std::string(200, 'x');
  const int before = server.players;
  net->setNeedReconnect(true);
  until([&] { return server.players > before && net->IsLinkUp(); });
  EXPECT_EQ(toasts, std::vector<std::string>{"1000109"});
  EXPECT_TRUE(log.has("GMPKG_BIG_LOGIN_REQ (23) does not encode"));
  EXPECT_FALSE(log.has(net->m_strDeviceID));
}

TEST_F(Connection, ALineThatTakesNothingMoreForNowIsNotLost) {
  int ends[2];
  ASSERT_EQ(::socketpair(AF_UNIX, SOCK_STREAM | SOCK_NONBLOCK, 0, ends), 0);
  while (::send(ends[0], "full", 4, 0) > 0) {}
  engine::setLogSink([](const std::string&) { errno = EIO; });  // whoever writes the log elsewhere may
  net->Login(ends[0]);
  EXPECT_TRUE(net->Flush());
  ::close(ends[1]);
}

TEST_F(Connection, OnlyTheNewestAttemptCounts) {
  GameServer earlier;
  scene = 0;
  net->m_nPort = earlier.port();
  SocketThread::GetInstance()->Start();
  net->m_nPort = server.port();
  SocketThread::GetInstance()->Start();
  until([&] { return server.logins > 0; });
  EXPECT_EQ(earlier.logins, 0);
  SocketThread::GetInstance()->Start();
  net->Disconnect();  // as a logout does
  std::this_thread::sleep_for(std::chrono::milliseconds(50));
  frames(10);
  EXPECT_FALSE(net->IsLinkUp());
  EXPECT_EQ(server.logins, 1);
}

TEST_F(Connection, AnotherNetworkDoesNotEndALogin) {
  scene = 0;
  SocketThread::GetInstance()->Start();
  net->setNeedReconnect(true);  // as the phone tells it
  until([&] { return server.logins == 1; });
}

TEST_F(Connection, GoesOverIPv6AndFallsBack) {
  GameServer v6(AF_INET6);
  if (!v6.isOpen()) GTEST_SKIP() << "this machine has no IPv6";
  scene = 0;
  net::settings().probeHost = "::1";
  net->m_strHostV6 = "::1";
  net->m_nPort = v6.port();
  SocketThread::GetInstance()->Start();
  until([&] { return v6.logins == 1; });
  EXPECT_TRUE(net->m_bIPv6);
  net->m_strHostV6 = "nowhere";
  net->m_nPort = server.port();
  SocketThread::GetInstance()->Start();
  until([&] { return server.logins == 1; });
  EXPECT_FALSE(net->m_bIPv6);
  net::settings().probeHost.clear();
}

TEST_F(Connection, AnAttemptThatTimesOutGoesOnOverIPv4AndThenIsRefused) {
  scene = 0;
  net::settings().probeHost = "::1";
  net->m_strHostV6 = "::1";
  SocketThread& attempts = *SocketThread::GetInstance();
  attempts.Start();
  EXPECT_TRUE(attempts.TimeOut());
  EXPECT_FALSE(net->m_bIPv6);
  EXPECT_EQ(std::pair(waiting, refusals), std::pair(1, 0));
  EXPECT_TRUE(attempts.TimeOut());
  EXPECT_EQ(refusals, 1);
  EXPECT_FALSE(attempts.TimeOut());
  net::settings().probeHost.clear();
}

TEST_F(Connection, AnUnreachableServerIsRefusedInTheLoginScene) {
  scene = 0;
  net->m_nPort = 1;
  SocketThread::GetInstance()->Start();
  until([&] { return refusals == 1; });
  EXPECT_TRUE(toasts.empty());
}

TEST(AnswerMap, FollowsTheNamesWithThreeExceptions) {
  InitACK2REQMap();
  EXPECT_EQ(g_mapReqToAck.size(), 455u);
  EXPECT_EQ(g_mapReqToAck.at(GMPKG_GUILD_INFO_ACK), GMPKG_GUILD_INFO_REQ);
  EXPECT_EQ(g_mapReqToAck.at(GMPKG_BUILD_NTF), 2545);
  EXPECT_EQ(g_mapReqToAck.at(3303), 3302);
  EXPECT_EQ(g_mapReqToAck.at(3306), 3302);
  for (const int id : {22, 120, 726, 1172, 1352, 1460, 2958, 3172, 3252})
    EXPECT_FALSE(g_mapReqToAck.contains(Word(id))) << id;
}
