#include "features/feature.h"

#include "features/chat/chat_data.h"
#include "features/chat/chat_wnd.h"

Feature chatFeature() {
  static constexpr DialogWnd dialogs[] = {{kDialogChat, makeWnd<ChatWnd>}};
  return {.dialogs = dialogs, .forget = destroyModels<ChatData>};
}
