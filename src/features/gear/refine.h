#pragma once
#include <vector>

#include "features/gear/equip_piece.h"
#include "tables/plane_tables.h"

constexpr Word kRefineItem = 5700;

// How far a plane's worn piece is refined: steps fill a level, and a full one is raised to the next.
struct Refinement {
  explicit Refinement(const EquipPiece& piece);
  int StepsLeft() const;
  int64_t Value() const;  // of the level's property
  int64_t FullValue() const;

  // What a press of the refine button does, or the number of the text that says why not.
  enum Outcome : uint32_t {
    kStep,
    kLevelUp,
    kNoGold = 1000211,
    kNoMaterial = 4000354,
    kNoLevelUpMaterial = 4000353,
    kQualityTooLow = 4000352,
    kAtLastLevel = 1001185
  };
  Outcome Next() const;

  const CTblMemberEquipRefine::CItem *row, *nextRow;  // may be null
  int progress, mostLevel;
};

// The slots to refine, round by round, so many steps each at most.
std::vector<Word> PlanRefineSteps(const std::vector<EquipPiece>& worn, int steps);
