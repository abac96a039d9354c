#pragma once
#include <string>
#include <vector>

#include "base/base_data.h"
#include "base/ui.h"
#include "net/records/guild.h"
#include "net/records/social.h"

struct tagGMPKG_GUILD_ACCEPT_NTF;

// One message that the player answers or takes note of.
struct GMDT_POP_DATA {
  enum : Dword { kFriendReq = 0, kFriendAccept = 1, kFriendOther = 2, kGuildNotice = 3, kGuildReq = 5 };
  Dword m_nKind = 0;
  std::string m_strText;  // the other player's name, or the notice
  Dword m_nValue = 0;     // the largest comes first
};

// Requests and notices of friends and of the guild, for the message box. They last for one login.
class PopData : public client_base::Single<PopData> {
 public:
  // --- Whole lists: they take the place of the last one, unless they are empty ---
  void UpdateFriendPopData(const std::vector<tagGMDT_FRIEND_REQ>& requests);
  void UpdateGuildPopData(const std::vector<tagGMDT_GUILD_BUBBLE>& notices);
  void UpdateGuildReqsData(const std::vector<tagGMDT_GUILD_LIST_REQ>& requests);

  // --- Single ones ---
  void PushFriendReqData(const std::vector<tagGMDT_FRIEND_REQ>& requests);  // one for each name
  void PushGuildBubbleData(const tagGMPKG_GUILD_ACCEPT_NTF* notice);
  void PushBubbleData(const GMDT_POP_DATA& notice);  // in place of the friends' messages of that name

  void ErasePopData(Dword kind, const std::string& text);  // the first of them
  void EraseNoticeData();                                  // requests stay
  void clearData();

  // Pointers live until the next change.
  const std::vector<GMDT_POP_DATA>& GetQueue() const { return m_oVecQueue; }
  const GMDT_POP_DATA* GetOneFriendReq() const { return first(GMDT_POP_DATA::kFriendReq); }
  const GMDT_POP_DATA* GetOneGuildReq() const { return first(GMDT_POP_DATA::kGuildReq); }
  void ShowPopWnd();

  bool getPopStatus() const { return m_bPopStatus; }  // something is there
  void setPopStatus(bool status) { m_bPopStatus = status; }
  void setPopStatusByData() { m_bPopStatus = !m_oVecQueue.empty(); }

  // A small layout that asks about one request.
  void handleFriendReqTipLayout(const Ui& layout, const GMDT_POP_DATA* request);

 private:
  template <class List, class Make>
  void replace(Dword kind, const List& list, Make make);
  const GMDT_POP_DATA* first(Dword kind) const;
  template <class Request, class Ack>
  void answer(const std::string& name, uint32_t text);

  std::vector<GMDT_POP_DATA> m_oVecQueue;
  bool m_bPopStatus = false;
};
