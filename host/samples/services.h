#pragma once
#include "host/samples/server.h"
#include "host/web_server.h"

// What a phone has around the game, played on this machine for as long as this lives: a game server, the web
// service and the app's Java side. The game is then started at its login, or entered without one.
class SampleServices {
 public:
  explicit SampleServices(Word level = SampleServer::kVeteran);
  ~SampleServices();

  void PlayJava();  // accounts and payment
  void Enter();     // the player is in the game; the caller picks the scene

  const engine::RefPtr<SampleServer> server;
  WebServer web;
};
