#include "features/feature.h"

#include "features/bulletin/bulletin_data.h"
#include "features/bulletin/bulletin_wnd.h"

Feature bulletinFeature() {
  static constexpr DialogWnd dialogs[] = {{kDialogBulletin, makeWnd<BulletinWnd>}};
  return {.dialogs = dialogs, .forget = destroyModels<BulletinData>};
}
