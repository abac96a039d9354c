#pragma once
#include <string>

// Where the game's web services and pages are: settings of the build. An empty one is a service that isn't
// there.
struct WebAddresses {
  std::string servers;      // list of servers, news, reports
  std::string updates;      // version check and package list
  std::string packages[2];  // folders with the packages; the second one for when the first fails
  std::string privacy, agreement, filing, personalInfo;
  std::string site, title;                       // what a player shares: the game's page, and its name
  std::string partner, partnerCode, partnerKey;  // the page that announcements lead to; links are signed
  std::string ranks;                             // rankings across servers
};
WebAddresses& webAddresses();
