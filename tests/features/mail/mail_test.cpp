#include "net/packets/mail.h"
#include "features/mail/mailbox.h"
#include "support/played_windows.h"

namespace {
struct Mail : PlayedWindows {
  void add(Dword time, bool read, int attachments = 0) {
    player.m_oVecMail.push_back(
        {.m_nMail = time, .m_strSubject = std::to_string(time), .m_nTime = time, .m_nReadFlag = read});
    player.m_oVecMail.back().m_oVecAttachments.resize(size_t(attachments), {1, 1});
  }
};

TEST_F(Mail, UnreadOnesComeFirstOldestAtTheTop) {
  for (const Dword time : {200u, 150u, 300u, 250u, 100u}) add(time, time % 100 != 0);
  OpenDialog(kDialogMailbox);
  step(0.2f);
  EXPECT_THAT(allTexts(top(), "Label_Mailbox_Title"), ElementsAre("100", "200", "300", "250", "150"));
  EXPECT_EQ(text(top()["Label_Mailbox_Time"]), "1970-01-01");
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_MAIL_GET_LIST_REQ));
}

TEST_F(Mail, ManyAttachmentsAreShownTenAtATimeAndThenTheMailHasGone) {
  add(100, false, 23);
  OpenDialog(kDialogMailbox);
  step(0.2f);
  press(top()["Panel_Mailbox_List"]);
  serve(tagGMPKG_MAIL_RECEIVE_NTF{{.m_nMail = 5, .m_strSubject = "new"}});
  press(top()["Button_Tips_Apply"]);
  serve(tagGMPKG_MAIL_READ_ACK{100, 0});
  for (int batch = 1; batch <= 3; ++batch) {
    EXPECT_TRUE(ItemGotView::Get()->isVisible()) << batch;
    EXPECT_EQ(topType(), batch < 3 ? kDialogMailboxContent : kDialogMailbox);
    ItemGotView::Get()->setEnabled(false);
  }
  step(0.2f);
  EXPECT_FALSE(ItemGotView::Get()->isVisible());
  EXPECT_THAT(allTexts(top(), "Label_Mailbox_Title"), ElementsAre("new"));
}

TEST_F(Mail, AMailThatRaisesTheLevelGoesWithThatNews) {
  add(100, false, 1);
  OpenDialog(kDialogMailbox);
  step(0.2f);
  press(top()["Panel_Mailbox_List"]);
  press(top()["Button_Tips_Apply"]);
  OpenDialog(kDialogLevelUp);  // comes before the answer
  serve(tagGMPKG_MAIL_READ_ACK{100, 0});
  EXPECT_EQ(topType(), kDialogLevelUp);
  NormalSceneData::GetInstance()->PopTopDialog();
  step(1);
  EXPECT_EQ(topType(), kDialogMailbox);
}

TEST_F(Mail, ARowWhoseMailHasGoneOpensNothing) {
  add(100, false);
  OpenDialog(kDialogMailbox);
  step(0.2f);
  serve(tagGMPKG_MAIL_DEL_NTF{{DInt64{100}}});
  press(top()["Panel_Mailbox_List"]);
  EXPECT_EQ(topType(), kDialogMailbox);
}
}  // namespace
