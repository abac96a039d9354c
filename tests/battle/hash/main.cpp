// Prints a hash of every pattern's course and of all kinds of motion. ./test compares the lines of several
// builds.
#include <cinttypes>
#include <cstdio>
#include <set>

#include "battle/barrage/battle_hash.h"
#include "engine/log.h"
#include "support/sample_tables.h"

#define PATTERN_FILE(function) std::span<const Pattern> function();
#include "battle/scripts/patterns/files.def"
#undef PATTERN_FILE

int main() {
  engine::setLogSink([](const std::string&) {});
  useSampleTables();
  ScriptRegistry& registry = ScriptRegistry::Instance();
#define PATTERN_FILE(function) registry.Add(function());
#include "battle/scripts/patterns/files.def"
#undef PATTERN_FILE
  std::printf("motion %016" PRIx64 "\n", BattleHash::OfMotion());
  std::set<int> ids;
  for (const auto& [id, pattern] : registry.GetPatterns()) ids.insert(id);
  for (const int id : ids) std::printf("%d %016" PRIx64 "\n", id, BattleHash::OfPattern(id));
}
