#pragma once
#include <string>

#include "base/base_data.h"
#include "model/building_bag.h"

// The base's three stores, by their item numbers.
enum BuildingResType : Word { kResIron = 30, kResCopper = 31, kResOil = 32 };

// Empty for a number that names none.
const char* GetBuildingIconName(int type);
std::string GetBuildingName(int type);
const char* GetResIconName(int kind);

// Who may use the base, and the work that the speed-up window is opened for.
class BuildingData : public client_base::Single<BuildingData> {
 public:
  struct Selection {
    std::string m_strAccName;
    BuildingType m_eKind = kBaseBuild;  // of the work: a building's own upgrade, a mine, research, production
    BuildingType m_eDisplay = kBaseBuild;
    Word m_nTask = 0;  // the building, mine, technology or recipe
  };
  const Selection& getSelection() const { return m_oSelection; }
  void setSelection(Selection selection) { m_oSelection = std::move(selection); }

  // Characters made since May 2020 build from level 65 on.
  static bool isNewBuildUser();
  static bool isNewBuildUserLevelOk();
  static bool MayBuild() { return !isNewBuildUser() || isNewBuildUserLevelOk(); }
  static bool MayUseShenBing();  // which also takes a level of the command base
  // The same two, telling the player why not.
  static bool CheckBuildGate();
  static bool CheckShenBingGate();

 private:
  Selection m_oSelection;
};

inline bool IsBuilding(int type) { return type >= kBaseBuild && type <= kEquipBuild; }
