#pragma once
#include "base/ui_base_wnd.h"
#include "net/net_ctrl.h"

struct tagGMPKG_CAMP_RESULT_ACK;

// What all windows after a battle share: their frame, and the one way out.
class AfterBattle : public UIBaseWnd {
 public:
  enum Reason : uint8_t { Won = 0, Lost = 1, GivenUp = 2 };
  virtual void ReceiveMessage(tagGMPKG_CAMP_RESULT_ACK* answer);
  virtual void OutBattle(uint8_t reason);  // leaves, once

  // --- The ways out of a battle, with or without a window ---
  static void Leave(uint8_t reason);  // tells the server, and goes home
  static void GoHome();
  // A message that can't be put away: its cross leads on like its button.
  static void TellAndLeave(uint32_t text, const std::function<void()>& leave = GoHome);

 protected:
  // The layout over the darkened battle. Its rays, if it has any, turn once in so many seconds.
  void LoadOverBattle(const char* file, float turnSeconds = 0);
  void OnAnyTap(std::function<void()> call);  // with the blinking hint that asks for it
  void LetTouchesThrough(std::initializer_list<const char*> panels) const;
  void Close(uint8_t reason);

 private:
  Ui m_oDark;
  bool m_bLeft = false;
};

// A mode's request that ends its battle: the reason is all that it holds.
template <class Request>
void SendQuit(uint8_t reason) {
  NetCtrl::GetInstance()->Send(Request{reason});
}
