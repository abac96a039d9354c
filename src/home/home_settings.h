#pragma once
#include <string>

// What differs from build to build.
struct HomeSettings {
  std::string switchService;  // tells which features a player is offered; empty: none is asked
  std::string debugUnlock;    // digest of the code that opens the debug commands; empty: none does
  std::string shareTexts[3];  // of the link to the game
};
HomeSettings& homeSettings();
