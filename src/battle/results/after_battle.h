#pragma once
#include "base/ui_base_wnd.h"

struct tagGMPKG_CAMP_RESULT_ACK;

// What all windows after a battle share: the one way out of it.
class AfterBattle : public UIBaseWnd {
 public:
  enum Reason : uint8_t { Won = 0, Lost = 1, GivenUp = 2 };
  virtual void ReceiveMessage(tagGMPKG_CAMP_RESULT_ACK* answer);
  virtual void OutBattle(uint8_t reason);  // tells the server, and goes home

  // Ends the battle and the music and goes home.
  static void GoHome();
};
