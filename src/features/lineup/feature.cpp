#include "features/feature.h"

#include "features/lineup/plane_up_wnd.h"
#include "features/lineup/planes_mix_wnd.h"

Feature lineupFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogPlanesMix, makeWnd<PlanesMixWnd>},
      {kDialogPlaneUp, makeWnd<normal_scene_ui::PlaneUpWnd>},
  };
  return {.dialogs = dialogs};
}
