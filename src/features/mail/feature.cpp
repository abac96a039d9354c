#include "features/feature.h"

#include "features/mail/mailbox.h"

Feature mailFeature() {
  static constexpr DialogWnd dialogs[] = {{kDialogMailbox, makeWnd<MailboxListWnd>},
                                          {kDialogMailboxContent, makeWnd<MailboxContentWnd>}};
  return {.dialogs = dialogs, .forget = destroyModels<MailboxData>};
}
