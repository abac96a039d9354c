#pragma once
#include <map>
#include <string>
#include <vector>

#include "base/base_data.h"
#include "features/common/web_rank.h"

struct ServiceRanking {
  RankItemData m_oOwn{.m_nRank = -1};  // rank -1: the answer had none
  std::vector<RankItemData> m_oVecRank;
};

// The festival's lists from the web service that ranks all servers. Holds the last answer for each, and then
// posts "NC_FESTIVAL_RANK_UPDATE" with the list's name.
class AMSWndData : public client_base::Single<AMSWndData> {
 public:
  ~AMSWndData() override;
  bool Init() override;

  // "alist": all servers, "clist": the store channel, "tlist": today, "ytlist": yesterday.
  void RequestRankList(const std::string& list, const std::string& activity);
  void _parseJsonString(std::string list, const std::string& body);

  std::map<std::string, ServiceRanking> m_mapRanking;
};
