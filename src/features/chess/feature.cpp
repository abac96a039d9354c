#include "features/feature.h"

#include "features/chess/wnds.h"

Feature chessFeature() {
  using normal_scene_ui::WidgetManager;
  static constexpr DialogWnd dialogs[] = {
      {kDialogFlyingChess, makeFlyingChessWnd},
      {kDialogFlyingChessIntegration, makeFlyingChessIntegrationWnd},
  };
  static constexpr normal_scene_ui::Page pages[] = {
      {WidgetManager::kFlyingChess, makeFlyingChessMain},
      {WidgetManager::kFlyingChessRank, makeFlyingChessRank},
      {WidgetManager::kFlyingChessRankReward, makeFlyingChessRankReward},
  };
  return {dialogs, pages};
}
