#include "features/feature.h"

#include "features/player/player_info_data.h"
#include "features/player/player_info_wnd.h"
#include "features/player/title_wnd.h"
#include "features/player/view_player_wnd.h"

Feature playerFeature() {
  static constexpr DialogWnd dialogs[] = {{kDialogViewPlayer, makeWnd<ViewPlayerWnd>},
                                          {kDialogViewPlayerProp, makeWnd<ViewPlayerPropWnd>},
                                          {kDialogPlayerInfo, makeWnd<PlayerInfoWnd>},
                                          {kDialogChengHao, makeWnd<ChengHaoWnd>}};
  return {.dialogs = dialogs, .forget = destroyModels<PlayerInfoData, ViewPlayerData>};
}
