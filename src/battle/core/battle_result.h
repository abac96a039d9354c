#pragma once
#include <string>

// The server knows them, too: they close the texts whose digests go with a result. Settings of the build.
struct BattleSalts {
  std::string nuclear = std::string(14, '0'), dark = nuclear, worldBoss = nuclear, endless = nuclear;
};
BattleSalts& battleSalts();

std::string GetDarkToken();  // of the dark hunt that has just ended, won or lost
