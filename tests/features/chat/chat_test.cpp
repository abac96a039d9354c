#include "net/packets/chat.h"
#include "base/md5.h"
#include "engine/label.h"
#include "features/bulletin/bulletin_data.h"
#include "features/bulletin/global_banner.h"
#include "features/chat/chat_data.h"
#include "net/packets/activity.h"
#include "net/packets/notice.h"
#include "platform/settings/build_settings.h"
#include "support/played_windows.h"

namespace {
struct Chat : PlayedWindows {
  Chat() {
    texts({"1000264", "1000263", "1000258", "1000259 %d", "1000532", "22001", "1000246", "1000244", "1000257",
           "1000020"});
  }
  static ChatData& chat() { return *ChatData::GetInstance(); }
  void open(const std::string& partner = {}) {
    NormalSceneData::GetInstance()->getDialogLayer()->ShowChatWnd(true, partner, ChatData::kWorld);
    requests.take();
  }
  void hear(Byte channel, const std::string& speaker, const std::string& words) {
    serve(tagGMPKG_CHAT_NTF{
        .m_nChannel = channel, .m_strSpeakerName = speaker, .m_strMsg = words, .m_nSequence = ++sequence});
  }
  Ui input() {
    return top()[chat().getCurChannel() == ChatData::kPrivate ? "Panel_Chat_Content2"
                                                              : "Panel_Chat_Content1"];
  }
  void say(const std::string& words) {
    input()["TextField_Chat_Content"].Text(words);
    press(input()["Button_Send"]);
  }
  Ui tab(int number) { return top()["CheckBox_Common_Tab" + std::to_string(number)]; }
  bool marked(int number) { return seen(tab(number)["Image_Common_New_Information"]); }

  Dword sequence = 0;
};

TEST_F(Chat, TheWorldKeepsItsLatestTwenty) {
  open();
  for (int i = 1; i <= 20; ++i) hear(ChatData::kWorld, "ann", std::to_string(i));
  step(1);
  const engine::Node& inner = *top()["ScrollView_Chat_List"].As<engine::ScrollView>()->getInner();
  const float bottom = inner.getPosition().y;
  hear(ChatData::kWorld, "ann", "21");
  EXPECT_EQ(inner.getPosition().y, bottom);
  const auto shown = allTexts(top()["ScrollView_Chat_List"], "Label_Chat_Content");
  ASSERT_EQ(shown.size(), 20u);
  EXPECT_EQ(shown.front(), "2");
  EXPECT_EQ(shown.back(), "21");
  EXPECT_FALSE(marked(1));
}

TEST_F(Chat, OtherChannelsAreMarkedUnlessThePlayerSpokeHimself) {
  open();
  hear(ChatData::kGuild, "ann", "hello");
  EXPECT_TRUE(marked(2));
  hear(ChatData::kGuild, "me", "hello");
  EXPECT_FALSE(marked(2));
  EXPECT_THAT(all(top(), "Label_Chat_Content"), IsEmpty());
  press(tab(2));
  EXPECT_EQ(toast(), "22001");
  EXPECT_TRUE(tab(1).IsSelected());

  hear(ChatData::kPrivate, "bob", "psst");
  EXPECT_TRUE(marked(3));
  press(tab(3));
  EXPECT_FALSE(marked(3));
  EXPECT_EQ(chat().getPartner(), "");
}

TEST_F(Chat, WhatIsNotSentIsToldWhy) {
  open();
  const std::tuple<int, std::string, const char*> cases[] = {
      {1, std::string(128, 'x'), "1000263"}, {1, "", "1000258"}, {3, "", "1000264"}};
  for (const auto& [number, words, why] : cases) {
    press(tab(number));
    say(words);
    EXPECT_EQ(toast(), why);
  }
  chat().setPartner("me");
  say("hi");
  EXPECT_EQ(toast(), "1000532");
  player.m_nLevel = 9;
  say("hi");
  EXPECT_EQ(toast(), "1000259 10");
  EXPECT_THAT(requests.take(), IsEmpty());
}

TEST_F(Chat, AWhisperShowsOnceTheServerHasTakenItAndTheButtonRests) {
  hear(ChatData::kPrivate, "bob", "psst");
  open("ann");  // not bob, though he waits
  say("first");
  refuse<tagGMPKG_CHAT_ACK>();
  EXPECT_EQ(text(input()["TextField_Chat_Content"]), "first");
  EXPECT_EQ(text(input()["Button_Send"]), "1000246");
  step(1.25f);
  EXPECT_EQ(text(input()["Button_Send"]), "21000244");
  step(2.5f);
  say("second");
  requests.take();
  EXPECT_EQ(requests.last<tagGMPKG_CHAT_REQ>().m_strTargetName, "ann");
  serve(tagGMPKG_CHAT_ACK{});
  EXPECT_THAT(allTexts(top(), "Label_Chat_Content"), ElementsAre("psst", "second"));
  const auto replies = all(top(), "Button_Reply Message");
  EXPECT_FALSE(seen(replies.at(1)));
  press(replies[0]);
  EXPECT_EQ(text(top()["Label_Friend_Name"]), "bob");
}

TEST_F(Chat, WhatIsMeantForOneIsNotOfferedToAnother) {
  open("ann");
  input()["TextField_Chat_Content"].Text("dear ann");
  top().As<UIBaseWnd>()->UpdateWnd();  // a notice above it has closed
  EXPECT_EQ(text(input()["TextField_Chat_Content"]), "dear ann");
  open("bob");
  EXPECT_EQ(text(input()["TextField_Chat_Content"]), "");
}

TEST_F(Chat, TheBoardShowsTheMostImportantFirstAndOpensLinks) {
  std::string opened;
  java::methods()["openURL"] = [&](const auto& arguments) { return opened = arguments.at(0); };
  serve(tagGMPKG_NOTICE_ACK{{{.m_nOrder = 1, .m_strBody = "a|b\\nc"},
                             {.m_nKind = 3, .m_nOrder = 5, .m_strBody = "look|http://x"}}});
  EXPECT_THAT(allTexts(top(), "Label_Announcement_Text"), ElementsAre("look", "a|b\nc"));
  press(top()["Button_Tips_Confirm"]);
  EXPECT_EQ(opened, "http://x");
  requests.take();
  press(top()["Button_Tips_Close"]);
  EXPECT_THAT(requests.take(), testing::Contains(GMPKG_AMS_TYPE_ACTID_REQ));  // on to the limited reward
}

TEST_F(Chat, AnEmptyBoardThatThePlayerAskedForLeadsNowhere) {
  BulletinData::GetInstance()->setAskedByPlayer(true);
  serve(tagGMPKG_NOTICE_ACK{});
  EXPECT_EQ(toast(), "1000020");
  EXPECT_THAT(requests.take(), IsEmpty());
}

TEST_F(Chat, TheLimitedRewardIsOfferedOnceADay) {
  const auto offered = [this] {
    BulletinData::GetInstance()->ShowSigninWnd();
    serve(tagGMPKG_AMS_TYPE_ACTID_ACK{0, {{3, 1}}});
    const bool made = NormalSceneData::GetInstance()->GetDialogByType(kDialogLimitReward);
    NormalSceneData::GetInstance()->PopAllDialog();
    NormalSceneData::GetInstance()->getDialogLayer()->RemoveDialog(kDialogLimitReward);
    return made;
  };
  EXPECT_TRUE(offered());
  EXPECT_FALSE(offered());
  player.SetServerTime(kNow + 86400);
  EXPECT_TRUE(offered());
}

TEST_F(Chat, ThePartnerLinkIsSignedAndNoAccountAddsToIt) {
  const WebAddresses before =
      std::exchange(webAddresses(), {.partner = "https://p", .partnerCode = "C", .partnerKey = "K"});
  LoginData::GetInstance()->setUserName("a&b");
  const std::string server = LoginData::GetInstance()->getSelectServerID();
  EXPECT_EQ(BulletinData::GetYiYuanUrl(), "https://p/jump/?q=C&account=" + server +
                                              "_a%26b&dbb=0&time=1700000000&verify=" +
                                              Md5("account=" + server + "_a&b&dbb=0&time=1700000000K"));
  webAddresses() = before;
}

TEST_F(Chat, RunningNoticesCrossOnceEachAndOutlastAPurge) {
  GlobalBanner& banner = *GlobalLogicData::GetInstance()->getGlobalBanner();
  const auto crossing = [&]() -> std::string {
    if (!banner.isVisible()) return "";
    return dynamic_cast<engine::Label&>(*banner.getChildren().at(0)->getChildren().at(0)).getText();
  };
  const tagGMPKG_NOTICE_SCROLL_ACK notices{
      {{.m_nNotice = 1, .m_strBody = "one"}, {.m_nNotice = 2, .m_strBody = "two"}}};
  serve(notices);
  serve(notices);
  EXPECT_EQ(crossing(), "one");
  banner.PurgeWnd();
  step(16);
  EXPECT_EQ(crossing(), "two");
  step(1);
  EXPECT_EQ(crossing(), "");
}
}  // namespace
