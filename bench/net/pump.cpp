// A frame's share of the network when nothing arrives.
#include <benchmark/benchmark.h>

#include "engine/director.h"
#include "engine/log.h"
#include "net/net_ctrl.h"
#include "net/socket_thread.h"
#include "tests/support/game_server.h"

// Logs in to a test server in the same process, then times updates that find nothing to do. The
// waiting loop has no time limit: it ends when the server has seen a login.
static void BM_IdlePump(benchmark::State& state) {
  engine::setLogSink([](const std::string&) {});
  GameServer server;
  NetCtrl& net = *NetCtrl::GetInstance();
  net.m_strHost = "127.0.0.1";
  net.m_nPort = server.port();
  SocketThread::GetInstance()->Start();
  while (!server.logins) {
    engine::director().step(0);
    net.Update(0);
  }
  // The step is so short that a million updates add up to one second, so timers hardly advance.
  for (auto _ : state) net.Update(1e-6f);
  net.Disconnect();
}
BENCHMARK(BM_IdlePump);
