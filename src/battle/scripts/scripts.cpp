/*
 * Hands the tables of patterns and units to the one script registry. Each files.def is expanded
 * twice, first to declare its functions and then to call them, so a new table needs an entry there
 * and no change here.
 */
#include "battle/scripts/scripts.h"

#include <span>

#include "battle/barrage/registry.h"

#define PATTERN_FILE(function) std::span<const Pattern> function();
#include "battle/scripts/patterns/files.def"
#undef PATTERN_FILE
#define UNIT_FILE(function) std::span<const UnitScript> function();
#include "battle/scripts/units/files.def"
#undef UNIT_FILE

static void AddPatterns() {
  ScriptRegistry& registry = ScriptRegistry::Instance();
#define PATTERN_FILE(function) registry.Add(function());
#include "battle/scripts/patterns/files.def"
#undef PATTERN_FILE
}

static void AddUnits() {
  ScriptRegistry& registry = ScriptRegistry::Instance();
#define UNIT_FILE(function) registry.Add(function());
#include "battle/scripts/units/files.def"
#undef UNIT_FILE
}

void AddScripts() {
  static bool added = false;
  if (std::exchange(added, true)) return;
  AddPatterns();
  AddUnits();
}
