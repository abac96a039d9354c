#include "features/plane/staged_growth.h"

#include "features/common/growth.h"
#include "tables/plane_tables.h"

static void findStep(StagedStep& step, auto& levels, auto& qualities, Word id, Word level, Word quality) {
  const auto *const now = levels.Get(id, level), *const next = levels.Get(id, Word(level + 1));
  if (!next) return;
  const auto firstProp = [](const auto* row) {
    return row && !row->Prop.empty() ? &row->Prop.front() : nullptr;
  };
  if (next->QualityID == quality) {
    step.kind = StagedStep::kLevel;
    step.cost = now ? FirstCost(now->Cost) : nullptr;
    step.gain = firstProp(next);
  } else {
    const auto* const stage = qualities.Get(now ? now->QualityID : quality);
    step.kind = StagedStep::kQuality;
    step.cost = stage ? FirstCost(stage->UPCost) : nullptr;
    step.gain = firstProp(qualities.Get(next->QualityID));
  }
}

StagedStep::StagedStep(const tagGMDT_MEMBER_WEAPON& weapon) {
  findStep(*this, g_oTblMemberWeaponLevel, g_oTblMemberWeaponQuality, weapon.m_nWeapon, weapon.m_nLevel,
           weapon.m_nQuality);
}

StagedStep::StagedStep(const tagGMDT_SPECIAL& special) {
  findStep(*this, g_oTblSpecialLevel, g_oTblSpecialQuality, special.m_nSpecial, special.m_nLevel,
           special.m_nQuality);
}

int StageCapOf(const tagGMDT_MEMBER_WEAPON& weapon) {
  int cap = 0;
  for (const auto& row : g_oTblMemberWeaponLevel.Rows()) {
    if (row.ID == weapon.m_nWeapon && row.QualityID <= weapon.m_nQuality) cap = row.Level;
  }
  return cap;
}
