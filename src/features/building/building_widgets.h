#pragma once
#include <string>

#include "base/ui.h"
#include "features/building/building_data.h"
#include "features/common/styles.h"
#include "tables/build_tables.h"

// What the base's pages and dialogs show alike.

// The rows of a level-up, numbered from 1: what it gives, and three of what it takes.
void ShowEffect(const Ui& panel, int number, const std::string& name, int64_t value);
void ClearEffect(const Ui& panel, int number);
int ShowBuildingEffects(const Ui& panel, int type);  // up to three properties; answers the next free row
void ShowCosts(const Ui& panel, Costs costs, bool inUnits);
bool CheckBuildCosts(Costs costs);  // tells the player when something is short

// --- Work ---

// The bar and the time left. Once that is over, the server is asked for the outcome.
void ShowWorkClock(const Ui& panel, BuildingType kind, Word task, Dword seconds);
// The same now and every second, for a row of a list.
void RunWorkClock(const Ui& row, BuildingType kind, Word task, Dword seconds);
// A row's buttons and times, while its work runs and before.
void ShowWorkRow(const Ui& row, bool running, Dword seconds);
void ShowWorkButton(const Ui& row, const char* picture);
void ShineWorkButton(const Ui& row, bool reverse, float angle = 0);

void OpenSpeedUp(BuildingData::Selection work);
void OpenUpgradeSpeedUp(BuildingType building, BuildingType display);
void ConfirmCancel(BuildingType kind, Word task);

// A gift pack in a list, with a button that uses one or, without any, buys one.
void ShowPackRow(const Ui& row, Word gift);

// --- Divine weapons ---

// The steps of a raw stone above its quality, as "+2" in its colour; hidden where there are none.
void ShowStoneQuality(const Ui& label, const CTblYuanShi::CItem* stone);
