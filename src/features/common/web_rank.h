#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class Value;
}

// One player in a ranking of the web service.
struct RankItemData {
  std::string m_strServerId, m_strServerName, m_strHead, m_strRoleId, m_strRoleName, m_strLevel, m_strTitle,
      m_strCombat;
  std::string m_strValue;             // what a WebRank ranks by
  int m_nScore = 0, m_nDayScore = 0;  // in a festival
  int m_nRank = 0;                    // 0: not ranked

  bool IsWhole() const;  // it names its server and its player
};

const engine::Value& WebMemberOf(const engine::Value& object, std::string_view key);  // in any letter case
// Without a key for the value it is a festival's entry, in which a number doesn't pass for a text.
RankItemData ReadRankItem(const engine::Value& entry, const char* valueKey = "");

// A ranking across servers.
class WebRank {
 public:
  using RankItemData = ::RankItemData;
  enum OwnTexts { Always, OnlyRanked };

  // The answer's text comes as the notice of that name; a failure posts nothing.
  static void Request(const char* list, const std::string& notice);
  // False: there was no list, and the old one stays.
  bool Read(const char* json, const char* valueKey, OwnTexts ownTexts);

  RankItemData m_oOwn;
  std::vector<RankItemData> m_oVecRows;
};
