// A battle's result must not be lost with the connection.
#include <sys/socket.h>
#include <unistd.h>

#include "battle.h"
#include "battle/battle_net_ctrl.h"
#include "net/net_ctrl.h"
#include "net/packets/campaign.h"
#include "net/packets/ladder.h"
#include "net/wire/game_server_proto.h"

namespace {
struct Sending : BattleTest {
  NetCtrl& link = *NetCtrl::GetInstance();
  int server = -1;

  Sending() { start(); }
  ~Sending() override {
    link.Disconnect();
    link.Reset();
    if (server >= 0) ::close(server);
  }
  void connect() {
    int ends[2];
    ASSERT_EQ(::socketpair(AF_UNIX, SOCK_STREAM | SOCK_NONBLOCK, 0, ends), 0);
    server = ends[1];
    link.Login(ends[0]);
    received();
  }
  std::vector<Word> received() {
    link.Flush();
    std::vector<Word> ids;
    signed char bytes[4096];
    const ssize_t count = ::recv(server, bytes, sizeof bytes, MSG_DONTWAIT);
    for (ssize_t at = 0; at < count;) {
      const SNetHeader header = SNetHeader::Read(bytes + at);
      ids.push_back(header.m_nId);
      at += ssize_t(header.GetFrameLength());
    }
    return ids;
  }
  void pass(float seconds) {
    for (float t = 0; t < seconds; t += 0.1f) core.GetNet()->update(0.1f);
  }
};
}  // namespace

TEST_F(Sending, AResultWaitsForTheConnection) {
  BattleNetCtrl& net = *core.GetNet();
  int after = 0;
  net.OnSent = [&after] { ++after; };
  net.TrySend(tagGMPKG_MYSTERY_WAR_END_REQ{});
  net.TrySend(tagGMPKG_CAMP_RESULT_REQ{});  // one at a time
  pass(0.1f);
  EXPECT_TRUE(net.IsHolding());
  EXPECT_EQ(after, 0);
  connect();
  pass(0.1f);
  EXPECT_TRUE(received().empty()) << "the server has yet to let the player in";
  link.SetIn();
  pass(0.1f);
  EXPECT_EQ(received(), std::vector<Word>{GMPKG_MYSTERY_WAR_END_REQ});
  EXPECT_EQ(after, 1);
  EXPECT_FALSE(net.IsHolding());
  EXPECT_TRUE(net.ResultSent);
  net.TrySend(tagGMPKG_CAMP_RESULT_REQ{});
  EXPECT_EQ(received(), std::vector<Word>{GMPKG_CAMP_RESULT_REQ});
  EXPECT_EQ(after, 1) << "once";
}

TEST_F(Sending, RevivesAreAskedForAgain) {
  connect();
  link.SetIn();
  BattleNetCtrl& net = *core.GetNet();
  net.TrySend(tagGMPKG_CAMP_REVIVE_REQ{});
  EXPECT_EQ(received().size(), 1u);
  pass(1.9f);
  EXPECT_TRUE(received().empty());
  pass(1);
  EXPECT_EQ(received(), std::vector<Word>{GMPKG_CAMP_REVIVE_REQ});
  EXPECT_FALSE(net.ResultSent);
  link.Disconnect();
  ::close(server);
  pass(0.1f);
  connect();
  link.SetIn();
  pass(0.1f);
  EXPECT_EQ(received(), std::vector<Word>{GMPKG_CAMP_REVIVE_REQ}) << "at once";
  net.StopRevive();
  pass(9);
  EXPECT_TRUE(received().empty());
}
