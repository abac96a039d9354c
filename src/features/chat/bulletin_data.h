#pragma once
#include "base/base_data.h"

struct tagGMPKG_NOTICE_SCROLL_ACK;

// The announcements, and the notices that run across the screen.
class BulletinData : public client_base::Single<BulletinData> {
 public:
  void GetScrollMsg() {}
  void onDataNetCallBack(void* /*answer*/) {}
  void onScrollMsgCallBack(tagGMPKG_NOTICE_SCROLL_ACK* /*answer*/) {}
  void ShowBulletinWnd() {}  // asks for them; the answer opens the window
  void ShowSigninWnd() {}
  // The player wants to read them: he is told when there are none.
  bool getAskedByPlayer() const { return m_bAskedByPlayer; }
  void setAskedByPlayer(bool asked) { m_bAskedByPlayer = asked; }

 private:
  bool m_bAskedByPlayer = false;
};
