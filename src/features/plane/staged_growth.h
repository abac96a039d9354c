#pragma once
#include "net/records/plane.h"
#include "tables/records.h"

// Super weapons and specialities rise in stages: at the end of each, the quality must rise before the level.
struct StagedStep {
  enum Kind { kLevel, kQuality, kTop };

  explicit StagedStep(const tagGMDT_MEMBER_WEAPON& weapon);
  explicit StagedStep(const tagGMDT_SPECIAL& special);

  Kind kind = kTop;
  const tagSTblItemCount* cost = nullptr;  // null: free
  const tagSTblProp* gain = nullptr;       // the first of what it brings
};

int StageCapOf(const tagGMDT_MEMBER_WEAPON& weapon);  // the last level of its quality
