#include "features/mail/mailbox.h"

#include <algorithm>

#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "net/packets/mail.h"
#include "tables/frame_tables.h"

using namespace engine;

static bool isRead(const tagGMDT_MAIL& mail) { return mail.m_nReadFlag == 1; }
static std::string dateOf(const tagGMDT_MAIL& mail) { return GetTimeString(mail.m_nTime, "%d-%02d-%02d"); }

static std::string senderOf(const tagGMDT_MAIL& mail) {
  const auto* const row = g_oTblSender.Get(Word(mail.m_nSender));
  return row ? row->Name : "";
}

void SortMails(std::vector<tagGMDT_MAIL>& mails) {
  std::ranges::stable_sort(mails, {}, [](const tagGMDT_MAIL& mail) {
    return std::pair(isRead(mail), isRead(mail) ? -int64_t{mail.m_nTime} : mail.m_nTime);
  });
}

// --- The list ---

static void openMail(DInt64 id) {
  const auto mail = std::ranges::find(player().m_oVecMail, id, &tagGMDT_MAIL::m_nMail);
  if (mail == player().m_oVecMail.end()) return;
  MailboxData::GetInstance()->m_oMail = *mail;
  OpenDialog(kDialogMailboxContent);
}

static void setItemLayoutData(const Ui& row, const tagGMDT_MAIL& mail) {
  row["Label_Mailbox_Title"].Text(mail.m_strSubject);
  row["Label_Mailbox_Addresser"].Text(senderOf(mail));
  row["Label_Mailbox_Time"].Text(dateOf(mail));
  row["Label_Mailbox_Time_Delete"].Hide();
  row["Image_Mailbox_Icon_Unread"].Image(
      Format("normalscene/mailbox/mailbox_icon_%s.png", isRead(mail) ? "markread" : "unread"));
  row["Image_Treasure_Chests"].Show(!mail.m_oVecAttachments.empty());
  row.Tap([id = mail.m_nMail] { openMail(id); });
}

void MailboxListWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  Listen(this, "NETWORK_DISCONNECT", &MailboxListWnd::Disconnect);
  LoadJsonFile("Normal_Mailbox_Main.json");
  if (!m_oRoot) return;
  BindCloseButton();
  const Ui list = m_oRoot["ScrollView_Mailbox_List"];
  m_oList.Bind(list, list["Panel_Mailbox_List"],
               [this](const Ui& row, size_t i) { setItemLayoutData(row, m_oVecShown[i]); });
  const auto empty = make<Text>(GetStr(2000026), 23, "simhei.ttf");
  const Size size = m_oRoot.Get()->getContentSize();
  empty->setColor({71, 166, 254});
  empty->setPosition(size.width / 2, size.height * 2 / 3);
  m_oRoot.Get()->add(empty, 10);
  m_oEmpty = empty.get();
}

void MailboxListWnd::UpdateWnd() {
  after(
      0.1f, [this] { sendMailDataRequest(); }, "request");
  updateLayout();
}

void MailboxListWnd::Disconnect() { player().m_oVecMail.clear(); }

void MailboxListWnd::sendMailDataRequest() {
  Ask(this, tagGMPKG_MAIL_GET_LIST_REQ{}, [this](const tagGMPKG_MAIL_GET_LIST_ACK& answer) {
    if (answer.m_nResult == 0) updateLayout();
  });
}

void MailboxListWnd::updateLayout() {
  SortMails(player().m_oVecMail);
  m_oVecShown = player().m_oVecMail;
  m_oEmpty.Show(m_oVecShown.empty());
  m_oList.Refill(m_oVecShown.size());
}

// --- The reader ---

void MailboxContentWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  Listen(this, "NC_MAIL_READ_ACK", &MailboxContentWnd::OnMailReadCallBack);
  LoadJsonFile("Normal_Mailbox_Arena.json");
  BindCloseButton();
  m_oRoot["Button_Tips_Apply"].Tap(
      [] { Send(tagGMPKG_MAIL_READ_REQ{MailboxData::GetInstance()->m_oMail.m_nMail}); });
}

void MailboxContentWnd::UpdateWnd() {
  const tagGMDT_MAIL& mail = MailboxData::GetInstance()->m_oMail;
  m_oRoot["Label_Arena_Title"].Text(mail.m_strSubject);
  m_oRoot["Label_Arena_Time"].Text(senderOf(mail) + dateOf(mail) + GetStr(1000581));
  const Ui notice = m_oRoot["ScrollView_Arena_Notice"];
  ShowScrollingText(notice, notice["Label_Arena_Notice"], mail.m_strContent);
  m_oRoot["Button_Tips_Apply"].Text(GetStr(mail.m_oVecAttachments.empty() ? 2000025 : 2000024));
  showAttachments(mail);
}

void MailboxContentWnd::showAttachments(const tagGMDT_MAIL& mail) {
  const Ui model = m_oRoot["Panel_Arena_Icon1"].Show(!mail.m_oVecAttachments.empty());
  if (model) m_fIconSide = model.Get()->getContentSize().height;
  if (const Ui list = m_oRoot["ScrollView_Arena_Icon"])
    ShowIconRow(list, ToItemCounts(mail.m_oVecAttachments), m_fIconSide,
                list.Get()->getContentSize().height + 8 - m_fIconSide);
}

void MailboxContentWnd::OnMailReadCallBack(const tagGMPKG_MAIL_READ_ACK& answer) {
  const tagGMDT_MAIL& mail = MailboxData::GetInstance()->m_oMail;
  player().EraseMailFromVector(answer.m_nMail);
  if (answer.m_nMail != mail.m_nMail || !home().IsOpen(this)) return;
  m_oVecGained.clear();
  for (const auto& [item, count] : mail.m_oVecAttachments) m_oVecGained.push_back({item, count});
  showItems();
}

// The pop-up holds ten; the last ones come first.
void MailboxContentWnd::showItems() {
  constexpr size_t kBatch = 10;
  if (m_oVecGained.size() > kBatch) {
    const std::vector<ItemGotViewMessage> batch(m_oVecGained.rbegin(), m_oVecGained.rbegin() + kBatch);
    m_oVecGained.resize(m_oVecGained.size() - kBatch);
    ItemGotView::Get()->OnClose(guarded(this, [this] { showItems(); }));
    return ItemGotView::ShowWithItems(batch, true);
  }
  ItemGotView::Get()->OnClose({});
  ItemGotView::ShowWithItems(std::exchange(m_oVecGained, {}), true);
  home().CloseDialog(kDialogMailboxContent);  // what it brought may have raised the level
  if (UIBaseWnd* const below = home().GetTopDialog()) below->UpdateWnd();
}

RefPtr<UIBaseWnd> makeMailboxListWnd() { return make<MailboxListWnd>(); }
RefPtr<UIBaseWnd> makeMailboxContentWnd() { return make<MailboxContentWnd>(); }
