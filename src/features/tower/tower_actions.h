#pragma once
#include "base/ui.h"
#include "features/tower/tower.h"

// The buttons of both towers. Each tells the player why not, where it can't be done.
void AskForNextFloor(Tower& tower, Tower::Done done);
void AskForReset(Tower& tower, Tower::Done done);
bool IsSweepOpen(const Tower& tower);
void OpenSweep(const Tower& tower);

void ShowResets(const Tower& tower, const Ui& label, const Ui& redPoint, bool advisable = true);
std::string GetCampHint(Tower::Camp camp);
constexpr uint32_t kSearchingHint = 1000221, kFightingHint = 1000224;
