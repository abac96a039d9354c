#pragma once
#include <vector>

#include "battle/scenario/battle_map.h"

namespace engine {
class Value;
}

// Adds what the map's root dictionary holds.
void ReadBattleMap(const engine::Value& root, BattleMap& map);
// "Name0", "Name1" ... of a dictionary: lists of monster groups, up to the first gap.
std::vector<std::vector<LoopGroupDef>> ReadGroupLists(const engine::Value& from, const char* name);
