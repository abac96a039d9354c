#include "features/feature.h"

#include "features/explore/galaxy_explore_data.h"
#include "features/explore/wnds.h"

Feature exploreFeature() {
  using normal_scene_ui::WidgetManager;
  static constexpr DialogWnd dialogs[] = {
      {kDialogGalaxyExplore, makeGalaxyExploreWnd},
      {kDialogGalaxyExploreSwitchArea, makeGalaxyExploreSwitchArea},
      {kDialogGalaxyExploreBuyStam, makeGalaxyExploreBuyStam},
      {kDialogGalaxyExploreBuyKey, makeGalaxyExploreBuyKey},
      {kDialogGalaxyExploreFindTreasure, makeGalaxyExploreFindTreasure},
      {kDialogGalaxyExploreOpenChestPreview, makeGalaxyExploreOpenChestPreviewWnd},
  };
  static constexpr normal_scene_ui::Page pages[] = {
      {WidgetManager::kExploreMain, makeGalaxyExploreMain},
      {WidgetManager::kExploreOpenChest, makeGalaxyExploreOpenChest},
  };
  return {dialogs, pages, destroyModels<GalaxyExploreData>};
}
