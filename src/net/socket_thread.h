#pragma once
#include <string>

// Opens connections to the game server, each attempt on a thread of its own. Only the newest one counts.
class SocketThread {
 public:
  static SocketThread* GetInstance();

  void Start();
  bool TimeOut();  // the running attempt counts as failed; false when none runs
  bool Cancel();   // the running attempt comes to nothing; false when none runs

 private:
  // All that an attempt knows, and all that it finds out: nothing else is shared with its thread.
  struct Target {
    std::string host, addressV6, probeHost;
    int port;
    bool tryIPv6;
  };
  enum class Result { Connected, Failed, NoAddress, NoSocket };
  struct Outcome {
    Result result;
    int socket = -1;
    bool overIPv6 = false;
  };

  static Outcome Connect(const Target& target);
  void Finish(int attempt, Outcome outcome);

  int m_nAttempt = 0;
  bool m_bRunning = false, m_bMayUseIPv6 = false;
};
