#pragma once
#include <string>
#include <vector>

#include "net/wire/fields.h"
#include "tables/companion_tables.h"

// One way to get a mystery; any one will do.
struct MysteryCondition {
  enum Kind { Item = 1, VipLevel = 2, MixLevel = 3 };
  int kind = 0;
  Word value = 0;
  bool IsMet() const;
};
std::vector<MysteryCondition> GetMysteryConditions(const CTblMystery::CItem& row);
bool CanActivateMystery(const CTblMystery::CItem& row);

// The next one in the table, or with -1 the one before, round and round. 0 without any.
Word StepMystery(Word mystery, int step);
std::string MysteryDescription(Word mystery);  // of its skill, at the player's level of it

bool IsRecipeReady(const CTblMysteryEquipHeCheng::CItem& recipe);
