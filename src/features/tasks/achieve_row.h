#pragma once
#include <functional>

#include "base/ui.h"
#include "features/tasks/task_rules.h"

// Fills a copy of "Common_Fit_Achievement.json". Its button claims the reward and shows it.
void ShowAchieveRow(const Ui& row, const AchieveStep& step, std::function<void()> onClaimed);
