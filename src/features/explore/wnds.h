#pragma once
#include <cstdint>
#include <string>

#include "dialogs/base_widget.h"

engine::RefPtr<UIBaseWnd> makeGalaxyExploreWnd();  // opened at 1, it begins with the chests
engine::RefPtr<normal_scene_ui::BaseWidget> makeGalaxyExploreMain();
engine::RefPtr<normal_scene_ui::BaseWidget> makeGalaxyExploreOpenChest();
engine::RefPtr<UIBaseWnd> makeGalaxyExploreOpenChestPreviewWnd();  // opened at a kind of chest
engine::RefPtr<UIBaseWnd> makeGalaxyExploreBuyKey();  // opened at twice the kind, and one more for ten
engine::RefPtr<UIBaseWnd> makeGalaxyExploreBuyStam();
engine::RefPtr<UIBaseWnd> makeGalaxyExploreSwitchArea();
engine::RefPtr<UIBaseWnd> makeGalaxyExploreFindTreasure();

inline std::string SpacedClockText(int64_t seconds) {
  return Format("%02d: %02d: %02d", seconds / 3600, seconds / 60 % 60, seconds % 60);
}
