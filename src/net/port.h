#pragma once
#include <cstdint>
#include <functional>
#include <string>

enum SceneType { kSceneLogin = 0, kSceneCreateChar = 1, kSceneHome = 2, kSceneBattle = 3, kSceneLoading = 4 };

namespace net {

// How the player is told that the game waits.
enum _DelayWndType {
  kAtOnce = 0,      // no time limit
  kConnecting = 1,  // gives up after 10 s
  kWaitOn = 2,      // asks after 10 s whether to wait on
  kWaitOn2 = 3,
  kRequest = 4,  // as kWaitOn, and shows nothing for the first moment
};

struct LoginFacts {
  bool guest = false;
  std::string resourceVersion, serverId;
};

// What a lost connection means to the battle that runs.
struct BattleLink {
  bool real = false;          // not a preview
  bool holdsRequest = false;  // one waits to be sent again
  bool resultSent = false;
  bool revives = false;  // a life is being paid for
};

// What this floor asks of the floors above, which fill it in at start-up.
struct Port {
  std::function<int()> scene = [] { return int(kSceneLogin); };  // the SceneType that runs
  std::function<BattleLink()> battle = [] { return BattleLink{}; };
  std::function<LoginFacts()> loginFacts = [] { return LoginFacts{}; };
  std::function<std::string(int id)> text = [](int) { return std::string(); };
  std::function<void(const std::string& line)> platformLog = [](const std::string&) {};

  // --- What the player sees ---
  std::function<void(const std::string& text)> toast = [](const std::string&) {};
  std::function<void(_DelayWndType type)> showWaiting = [](_DelayWndType) {};
  std::function<void()> stopWaiting = [] {};
  std::function<bool()> canShowDialog = [] { return false; };  // the waiting window is on the scene
  std::function<bool()> isDialogShown = [] { return false; };
  // Without a function its button asks for a reconnect; empty texts are the dialog's own.
  std::function<void(std::function<void()> confirm, const std::string& caption, const std::string& text)>
      showDisconnectDialog = [](std::function<void()>, const std::string&, const std::string&) {};
  std::function<void()> connectRefused = [] {};  // in the login scene
  std::function<void()> logOut = [] {};

  // --- After each packet ---
  std::function<void()> closeDelayMessage = [] {};
  std::function<void()> refreshHome = [] {};
  std::function<void(unsigned short id)> tellTutorial = [](unsigned short) {};
  std::function<void(int64_t seconds)> setServerTime = [](int64_t) {};
};

Port& port();

}  // namespace net
