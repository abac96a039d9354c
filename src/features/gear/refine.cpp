#include "features/gear/refine.h"

#include <algorithm>

#include "features/common/growth.h"

Refinement::Refinement(const EquipPiece& piece)
    : row(g_oTblMemberEquipRefine.Get(Byte(piece.Slot()), piece.Record().m_oEquip.m_nRefineLevel)),
      nextRow(row ? g_oTblMemberEquipRefine.Get(row->EquipPos, Word(row->Level + 1)) : nullptr),
      progress(piece.Record().m_oEquip.m_nRefined),
      mostLevel(piece.Quality() % 100) {}

int Refinement::StepsLeft() const { return row ? std::max(row->RefineMax - progress, 0) : 0; }
int64_t Refinement::Value() const { return row ? int64_t{row->SingleProp.Value} * progress : 0; }
int64_t Refinement::FullValue() const { return row ? int64_t{row->SingleProp.Value} * row->RefineMax : 0; }

Refinement::Outcome Refinement::Next() const {
  if (!row) return kAtLastLevel;
  const auto lacks = [](const auto& costs, size_t i) { return i < costs.size() && !HoldsCost(costs[i]); };
  if (StepsLeft() > 0)
    return lacks(row->RefineCost, 0) ? kNoGold : lacks(row->RefineCost, 1) ? kNoMaterial : kStep;
  if (row->Level >= mostLevel) return nextRow ? kQualityTooLow : kAtLastLevel;
  return lacks(row->LevelUpCost, 0) ? kNoLevelUpMaterial : kLevelUp;
}

std::vector<Word> PlanRefineSteps(const std::vector<EquipPiece>& worn, int steps) {
  std::vector<Word> slots;
  for (int round = 0; round < steps; ++round) {
    for (const EquipPiece& piece : worn) {
      if (piece.IsRefinable() && Refinement(piece).StepsLeft() > round) slots.push_back(piece.Slot());
    }
  }
  return slots;
}
