#pragma once
#include <optional>
#include <string>

#include "net/wire/fields.h"
#include "tables/companion_tables.h"

enum MysteryConditionKind { kByItem = 1, kByVipLevel = 2, kByMixLevel = 3 };
bool CanActivateMystery(const CTblMystery::CItem& row);
// The item that its first condition asks for.
std::optional<tagSTblItemCount> MysteryActivationItem(const CTblMystery::CItem& row);

// The next one in the table, or with -1 the one before, round and round. 0 without any.
Word StepMystery(Word mystery, int step);
std::string MysteryDescription(Word mystery);  // of its skill, at the player's level of it

bool IsRecipeReady(const CTblMysteryEquipHeCheng::CItem& recipe);
