#include "features/feature.h"

#include "features/friends/friends_data.h"
#include "features/friends/friends_wnd.h"
#include "features/friends/message_box_wnd.h"

Feature friendsFeature() {
  static constexpr DialogWnd dialogs[] = {{kDialogMessageBox, makeWnd<MessageBoxWnd>},
                                          {kDialogFriends, makeWnd<FriendsWnd>}};
  return {.dialogs = dialogs, .forget = destroyModels<FriendsData>};
}
