#include "features/feature.h"

#include "features/rank/all_rank_wnd.h"

Feature rankFeature() {
  static constexpr DialogWnd dialogs[] = {{kDialogAllRank, makeWnd<AllRankWnd>}};
  return {.dialogs = dialogs};
}
