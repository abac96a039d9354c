#pragma once
#include <array>
#include <cstdint>
#include <string>

// What differs from build to build. Each begins with the value of a CMake variable (cmake/settings.cmake,
// told in docs/settings.md). Any floor may include this. No key, salt or password may reach a log.

using CipherKey = std::array<uint8_t, 16>;

const CipherKey& resourceKey();  // of enciphered game files

namespace net {
struct Settings {
  CipherKey cipherKey{};      // NetCtrl copies it once
  std::string loginPassword;  // the server wants one from platform accounts; it is no player's
  std::string probeHost;      // has an IPv6 address: tells whether the device can reach such
  std::string certificates;   // file of trusted authorities; empty: the system's
};
Settings& settings();
}  // namespace net

// Where the game's web services and pages are. An empty one is a service that isn't there.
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

struct HomeSettings {
  std::string switchService;  // tells which features a player is offered; empty: none is asked
  std::string debugUnlock;    // digest of the code that opens the debug commands; empty: none does
  std::string shareTexts[3];  // of the link to the game
};
HomeSettings& homeSettings();

// The server knows them, too: they close the texts whose digests go with a result.
struct BattleSalts {
  std::string nuclear, dark, worldBoss, endless;
};
BattleSalts& battleSalts();

// Types in the recharge table: of the battle pass's first paid grade, and of its second.
std::array<uint8_t, 2> passProductTypes();
