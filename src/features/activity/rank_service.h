#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "base/base_data.h"

namespace engine {
class Value;
}

// The web service that ranks the players of all servers. Its answers are JSON, with keys in any letter case.
const std::string& RankServiceUrl();  // empty: there is none
const engine::Value& RankMember(const engine::Value& object, std::string_view key);
std::string RankString(const engine::Value& object, std::string_view key, const char* otherwise = "unknown");
int RankNumber(const engine::Value& object, std::string_view key, int otherwise = 0);
const engine::Value& RankData(const engine::Value& answer);  // with "my" and "list"; empty when it failed

struct RankItemData {
  std::string m_strServerId, m_strServerName, m_strHead, m_strRoleId, m_strRoleName, m_strLevel, m_strTitle,
      m_strCombat;
  int m_nScore = 0, m_nDayScore = 0, m_nRank = -1;
};

// The festival's lists from that service. Holds the last answer, whichever list it was, and then posts
// "NC_FESTIVAL_RANK_UPDATE".
class AMSWndData : public client_base::Single<AMSWndData> {
 public:
  ~AMSWndData() override;
  bool Init() override;

  // "alist": all servers, "clist": the store channel, "tlist": today, "ytlist": yesterday.
  void RequestRankList(const std::string& list, const std::string& activity);
  void _parseJsonString(const std::string& body);

  RankItemData m_oOwn;  // rank -1: the answer had none
  std::vector<RankItemData> m_oVecRank;
};
