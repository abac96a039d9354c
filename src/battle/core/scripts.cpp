#include "battle/core/scripts.h"

#include "battle/core/skill_scripts.h"

void addCoreScripts() {
  ScriptRegistry& registry = ScriptRegistry::Instance();
  registry.Add(heroScripts());
  registry.Add(petScripts());
  registry.Add(strikeScripts());
  registry.Add(trailScripts());
  registry.Add(duelScripts());
}
