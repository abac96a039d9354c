#include "features/feature.h"

#include "features/chat/bulletin_data.h"
#include "features/chat/bulletin_wnd.h"
#include "features/chat/chat_data.h"
#include "features/chat/chat_wnd.h"

Feature chatFeature() {
  static constexpr DialogWnd dialogs[] = {{kDialogBulletin, makeWnd<BulletinWnd>},
                                          {kDialogChat, makeWnd<ChatWnd>}};
  return {.dialogs = dialogs, .forget = destroyModels<BulletinData, ChatData>};
}
