#pragma once
#include <set>
#include <string>
#include <vector>

#include "base/base_data.h"
#include "net/records/account.h"

struct tagGMPKG_NOTICE_ACK;
struct tagGMPKG_NOTICE_SCROLL_ACK;

// The announcements, the notices that run across the screen, and the windows that greet the player after a
// login: the board, then the sign-in or the limited reward, then the app store's gift.
class BulletinData : public client_base::Single<BulletinData> {
 public:
  enum Kind : Byte { kWithLink = 3, kWithPartnerLink = 91 };

  void ShowBulletinWnd();  // asks for the notices; the answer opens the window
  void onDataNetCallBack(const tagGMPKG_NOTICE_ACK& answer);
  const std::vector<tagGMDT_NOTICE>& GetNotices() const { return m_oVecNotice; }  // the most important last
  static std::string GetYiYuanUrl();                                              // the partner's page
  // The player wants to read them: he is told when there are none, and no other window follows.
  bool getAskedByPlayer() const { return m_bAskedByPlayer; }
  void setAskedByPlayer(bool asked) { m_bAskedByPlayer = asked; }

  void ShowSigninWnd();

  void GetScrollMsg();
  void onScrollMsgCallBack(const tagGMPKG_NOTICE_SCROLL_ACK& answer);  // each one runs once

 private:
  void ShowVivoCenterWnd();

  std::vector<tagGMDT_NOTICE> m_oVecNotice;
  std::set<Dword> m_oScrolled;
  bool m_bAskedByPlayer = false, m_bAskedGameCenter = false;
};
