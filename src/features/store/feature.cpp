#include "features/feature.h"

#include "features/store/ouqi_data.h"
#include "features/store/repo_data.h"
#include "features/store/windows.h"

Feature storeFeature() {
  using namespace normal_scene_ui;
  static constexpr DialogWnd dialogs[] = {
      {kDialogArenaRankStore, makeArenaRankStoreWnd},
      {kDialogMemberStore, makeMemberStoreWnd},
      {kDialogTowerStore, makeTowerStoreWnd},
      {kDialogMiBao, makeMiBaoWnd},
      {kDialogVIPStore, makeVIPStoreWnd},
      {kDialogZiZuanStore, makeZiZuanWnd},
      {kDialogNuclearStore, makeNuclearStoreWnd},
      {kDialogTowerFloorStore, makeTowerFloorStoreWnd},
      {kDialogDarkHuntingStore, makeDarkHuntingStore},
      {kDialogDevilStoreRoot, makeDevilStoreRootWnd},
      {kDialogNebulaMineStore, makeNebulaMineStoreWnd},
      {kDialogSkyLadderStore, makeSkyLadderStoreWnd},
      {kDialogFlyingChessHonorStore, makeFlyingChessHonorStoreWnd},
      {kDialogMysteryWarStore, makeMysteryWarStoreWnd},
      {kDialogMineStore, makeMineStoreWnd},
      {kDialogRepo, makeRepoWnd},
      {kDialogRepoBuy, makeRepoBuyWnd},
      {kDialogOuQi, makeOuQiWnd},
      {kDialogOuQiTreasurePreview, makeOuQiTreasurePreviewWnd},
      {kDialogCrossArenaStore, makeCrossArenaStoreDialog},
  };
  static constexpr Page pages[] = {{WidgetManager::kDevilStore, makeDevilStoreMainWidget}};
  return {.dialogs = dialogs, .pages = pages, .forget = destroyModels<OuqiData, RepoData>};
}
