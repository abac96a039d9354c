#include "features/feature.h"

#include "features/boss/full_boss_data.h"
#include "features/boss/wnds.h"

Feature bossFeature() {
  using normal_scene_ui::WidgetManager;
  static constexpr DialogWnd dialogs[] = {{kDialogFullBoss, makeFullBossWnd}};
  static constexpr normal_scene_ui::Page pages[] = {
      {WidgetManager::kFullBoss, makeFullBossMainWidget},
      {WidgetManager::kFullBossRank, makeFullBossRankWidget},
      {WidgetManager::kFullBossReward, makeFullBossRewardWidget},
  };
  return {dialogs, pages, destroyModels<FullBossData>};
}
