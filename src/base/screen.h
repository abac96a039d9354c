#pragma once
#include <cstdint>
#include <functional>
#include <string>

#include "base/dialog_type.h"
#include "base/ui.h"
#include "net/port.h"

struct tagGMDT_LEVELUP;

namespace screen {

// What the floors below the windows ask of what the player sees; filled in at start-up. Outside of the home
// scene its windows stay away.
struct Port {
  std::function<int()> scene = [] { return -1; };  // the SceneType that runs
  std::function<void(int type)> gotoScene = [](int) {};
  std::function<void(uint16_t campaign)> startStage = [](uint16_t) {};
  std::function<void()> prepareLogin = [] {};  // no dialog hides the attempt
  std::function<void(const std::string& text)> toast = [](const std::string&) {};

  // --- Windows ---
  std::function<void(Dialog_Type type)> open = [](Dialog_Type) {};
  std::function<void()> openRecharge = [] {};
  std::function<void()> closeTop = [] {};
  std::function<void(Dialog_Type type)> refresh = [](Dialog_Type) {};      // if there is one
  std::function<void(Dialog_Type type)> refreshPage = [](Dialog_Type) {};  // its top tab page
  std::function<void(const Ui& page, bool ownCombatPoint)> bindBars = [](const Ui&, bool) {};
  std::function<void(uint16_t item)> showWaysTo = [](uint16_t) {};

  // --- The player. Gold and diamonds roll: tell before the model has the new value. ---
  std::function<void(int gold)> showGold = [](int) {};
  std::function<void(int diamonds)> showDiamonds = [](int) {};
  std::function<void()> showStamina = [] {};
  std::function<void(uint16_t level)> showLevel = [](uint16_t) {};
  std::function<void(uint8_t level)> showVipLevel = [](uint8_t) {};
  std::function<void()> showItems = [] {};
  std::function<void(const tagGMDT_LEVELUP& levelUp)> levelUp = [](const tagGMDT_LEVELUP&) {};
  std::function<void()> askForOpened = [] {};  // the data of what the new level may have opened
  std::function<void(uint8_t from, uint8_t to)> mixLevelUp = [](uint8_t, uint8_t) {};
};
Port& port();

}  // namespace screen
