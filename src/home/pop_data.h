#pragma once
#include <string>
#include <vector>

#include "base/base_data.h"
#include "net/records/guild.h"
#include "net/records/social.h"

// One message that the player answers or takes note of.
struct GMDT_POP_DATA {
  enum : Dword { kFriendReq = 0, kFriendAccept = 1 };
  Dword m_nKind = 0;
  std::string m_strText;  // the other player's name, or the notice
  Dword m_nValue = 0;     // the largest comes first
};

// Requests and notices of friends and of the guild, for the message box.
class PopData : public client_base::Single<PopData> {
 public:
  void UpdateFriendPopData(const std::vector<tagGMDT_FRIEND_REQ>&) {}
  void UpdateGuildPopData(const std::vector<tagGMDT_GUILD_BUBBLE>&) {}
  void PushFriendReqData(const std::vector<tagGMDT_FRIEND_REQ>&) {}
  void PushBubbleData(const GMDT_POP_DATA&) {}
  const std::vector<GMDT_POP_DATA>& GetQueue() const { return m_oVecQueue; }

 private:
  std::vector<GMDT_POP_DATA> m_oVecQueue;
};
