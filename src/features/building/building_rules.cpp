#include "features/building/building_rules.h"

#include "model/player.h"
#include "tables/picks.h"
#include "tables/shop_tables.h"

CGMBuildingBag& Buildings() { return CGMPlayer::GetInstance()->m_oBuildingBag; }

const CTblBuild::CItem* BuildRowOf(int type, int levelsAhead) {
  const auto* const building = Buildings().GetBagByType(type);
  return building ? g_oTblBuild.Get(Word(type), Word(building->GetLevel() + levelsAhead)) : nullptr;
}

// --- Work ---

Dword GetFinishTime(BuildingType kind, Word task) {
  const auto endOf = [](const auto* queue) { return queue ? queue->m_nEndTime : Dword{0}; };
  const auto subQueue = [&](const auto& building) {
    return endOf(tables::firstOf(building.m_oVecSubQueue, &tagGMDT_QUEUE::m_nBuild, task));
  };
  CGMBuildingBag& bag = Buildings();
  if (kind == kResBuild) return subQueue(bag.m_oResBuild);
  if (kind == kTechBuild) return subQueue(bag.m_oTechBuild);
  if (kind == kEquipBuild) return endOf(bag.m_oEquipBuild.GetSubGMDT_EQUIPQUEUEByID(task));
  const auto* const building = bag.GetBagByType(task);
  return building && building->GetQueneID() ? endOf(bag.GetQueueByID(building->GetQueneID())) : 0;
}

int GetWorkPercent(int64_t secondsLeft, Dword seconds) {
  return secondsLeft > seconds ? 0 : int(100 - tables::percentOf(secondsLeft, seconds));
}

// --- Mines and technologies ---

Word GetSubLevel(const tagGMDT_BUILD* record) { return record ? record->m_nLevel : Word(1); }

static Word mineLevel(const CTblBuildRes::CItem& mine) {
  return GetSubLevel(Buildings().m_oResBuild.GetGMDT_BUILDByID(mine.ID));
}

const CTblBuildResLevel::CItem* MineLevelOf(const CTblBuildRes::CItem& mine) {
  return g_oTblBuildResLevel.Get(mine.Type, mineLevel(mine));
}

// Each level's row has what it adds.
uint32_t GetMineProduction(const CTblBuildRes::CItem& mine) {
  uint32_t production = 0;
  for (Word level = mineLevel(mine); level > 0; --level) {
    const auto* const row = g_oTblBuildResLevel.Get(mine.Type, level);
    if (!row) break;
    production += row->Production;
  }
  return production;
}

const CTblBuildRes::CItem* MineBefore(const CTblBuildRes::CItem& mine) {
  const auto* const before = g_oTblBuildRes.Get(Word(mine.ID - 1));
  return before && before->ResType == mine.ResType ? before : nullptr;
}

bool IsMineUnlocked(const CTblBuildRes::CItem& mine) {
  const CGMBuildingResourceBag& area = Buildings().m_oResBuild;
  const auto* const before = MineBefore(mine);
  if (!before) return area.GetGMDT_BUILDByID(mine.ID) || area.GetLevel() >= mine.LockLevel;
  const auto* const built = area.GetGMDT_BUILDByID(before->ID);
  return built && built->m_nLevel >= mine.LockLevel;
}

uint32_t GetVipProduction(uint32_t production) {
  const auto* const right = g_oTblVipRight.Get(CGMPlayer::GetInstance()->m_nVipLevel);
  return right ? uint32_t(uint64_t{production} * right->BuildProductUp / 10'000) : 0;
}

const CTblBuildTech::CItem* TechRowOf(Word tech) {
  return g_oTblBuildTech.Get(tech, GetSubLevel(Buildings().m_oTechBuild.GetSubGMDT_BUILDByID(tech)));
}
