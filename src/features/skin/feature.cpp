#include "features/feature.h"

#include "features/skin/member_skin_data.h"
#include "features/skin/skin_wnd.h"

Feature skinFeature() {
  static constexpr DialogWnd dialogs[] = {{kDialogMemberSkin, makeWnd<MemberSkinWnd>}};
  return {.dialogs = dialogs, .forget = destroyModels<MemberSkinData>};
}
