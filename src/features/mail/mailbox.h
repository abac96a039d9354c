#pragma once
#include <vector>

#include "base/base_data.h"
#include "base/ui_base_wnd.h"
#include "features/common/row_list.h"
#include "net/records/social.h"
#include "ui/item_got_view.h"

struct tagGMPKG_MAIL_READ_ACK;

// The mail that is being read. A copy: the player's list may change meanwhile.
class MailboxData : public client_base::Single<MailboxData> {
 public:
  tagGMDT_MAIL m_oMail;
};

// Unread ones first, the oldest at the top; then the others, the newest at the top.
void SortMails(std::vector<tagGMDT_MAIL>& mails);

class MailboxListWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;

 private:
  void Disconnect();
  void sendMailDataRequest();
  void updateLayout();

  LongList m_oList;
  std::vector<tagGMDT_MAIL> m_oVecShown;
  Ui m_oEmpty;
};

// Reading a mail takes its attachments, and the mail goes.
class MailboxContentWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;

 private:
  void showAttachments(const tagGMDT_MAIL& mail);
  void OnMailReadCallBack(const tagGMPKG_MAIL_READ_ACK& answer);
  void showItems();

  float m_fIconSide = 0;  // its model may lie in the list, and go with the first filling
  std::vector<ItemGotViewMessage> m_oVecGained;  // still to be shown
};
