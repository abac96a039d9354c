#pragma once
#include <string>
#include <vector>

// A ranking across servers, as the web service tells it: all but the rank are texts.
class WebRank {
 public:
  struct RankItemData {
    std::string m_strServer, m_strServerName, m_strIcon, m_strRole, m_strRoleName, m_strLevel, m_strCombat;
    std::string m_strValue;  // what the players are ranked by
    int m_nRank = 0;         // 0: not ranked
  };
  enum OwnTexts { Always, OnlyRanked };

  // The answer's text comes as the notice of that name; a failure posts nothing.
  static void Request(const char* list, const std::string& notice);
  // False: there was no list, and the old one stays.
  bool Read(const char* json, const char* valueKey, OwnTexts ownTexts);

  RankItemData m_oOwn;
  std::vector<RankItemData> m_oVecRows;
};
