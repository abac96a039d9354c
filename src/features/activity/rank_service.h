#pragma once
#include <string>
#include <vector>

#include "base/base_data.h"

struct RankItemData {
  std::string m_strServerId, m_strServerName, m_strHead, m_strRoleId, m_strRoleName, m_strLevel, m_strTitle,
      m_strCombat;
  int m_nScore = 0, m_nDayScore = 0, m_nRank = -1;
};

// The festival's lists from the web service that ranks all servers. Holds the last answer, whichever list it
// was, and then posts "NC_FESTIVAL_RANK_UPDATE".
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
