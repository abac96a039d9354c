#pragma once
#include <span>

#include "model/building_bag.h"
#include "tables/build_tables.h"

// What the base's pages ask of the tables and the player's buildings.

CGMBuildingBag& Buildings();
const CTblBuild::CItem* BuildRowOf(int type, int levelsAhead = 0);

// --- Work: an upgrade, a research or a production ---

// When it ends, in the server's time; 0 when none runs. The kind tells what the number stands for: a
// building, a mine, a technology or a recipe.
Dword GetFinishTime(BuildingType kind, Word task);
int GetWorkPercent(int64_t secondsLeft, Dword seconds);
inline int64_t GetSpeedUpPrice(int64_t secondsLeft) { return secondsLeft / 60 + 1; }  // in diamonds

// --- Mines and technologies; one that isn't begun counts as of level 1 ---

Word GetSubLevel(const tagGMDT_BUILD* record);
const CTblBuildResLevel::CItem* MineLevelOf(const CTblBuildRes::CItem& mine);
uint32_t GetMineProduction(const CTblBuildRes::CItem& mine);  // an hour
// The mine before it, on whose level it waits; null for the first of its resource, which waits for the area.
const CTblBuildRes::CItem* MineBefore(const CTblBuildRes::CItem& mine);
bool IsMineUnlocked(const CTblBuildRes::CItem& mine);
uint32_t GetVipProduction(uint32_t production);  // what the player's VIP level adds
const CTblBuildTech::CItem* TechRowOf(Word tech);
