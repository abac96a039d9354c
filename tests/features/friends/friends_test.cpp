#include "dialogs/pop_data.h"
#include "features/friends/friends_data.h"
#include "net/packets/chat.h"
#include "net/packets/friend.h"
#include "support/played_windows.h"

namespace {
struct Friends : PlayedWindows {
  Friends() { texts({"4000330 %d", "4000283", "4000326"}); }
  static FriendsData& friends() { return *FriendsData::GetInstance(); }
  void open() {
    OpenDialog(kDialogFriends);
    serve(list);
    requests.take();
  }
  static tagGMDT_PLAYER_LESSINFO other(DInt64 role, const char* name, Int combat, bool online) {
    return {.m_nRole = role, .m_strRoleName = name, .m_nCombat = combat, .m_nOnlineFlag = online};
  }

  tagGMPKG_FRIEND_LIST_ACK list{0,
                                {other(1, "given", 900, true), other(2, "weak", -1, false),
                                 other(3, "strong", 0, false), other(4, "online", -5, true)},
                                {.m_oVecGiveSps = {{1, 0}}}};
};

TEST_F(Friends, ThoseWhoCanHaveAGiftComeFirstAndOnlyTheyGetOne) {
  open();
  const Ui rows = top()["KXScrollView"];
  EXPECT_THAT(allTexts(rows, "Label_Name"), ElementsAre("online", "strong", "weak", "given"));
  EXPECT_EQ(allTexts(rows, "Button_Tips_Cancel").back(), "4000326");
  press(top()["Button_Tips_One_Total"]);
  EXPECT_EQ(requests.take().size(), 3u);
  EXPECT_EQ(requests.last<tagGMPKG_FRIEND_GIVESP_REQ>().m_strRoleName, "weak");
}

TEST_F(Friends, ARefusedListClosesTheWindowWhetherShownOrNot) {
  OpenDialog(kDialogFriends);
  refuse<tagGMPKG_FRIEND_LIST_ACK>();
  EXPECT_FALSE(NormalSceneData::GetInstance()->GetDialogByType(kDialogFriends));
  open();
  refuse<tagGMPKG_FRIEND_LIST_ACK>();
  EXPECT_EQ(topType(), 0);
}

TEST_F(Friends, GiftsMarkUntilTheDaysLimitIsReached) {
  rows(g_oTblParam, "ParamID Value", {"291 2"});
  serve(tagGMPKG_FRIEND_RECESP_LIST_ACK{0, {{.m_nRole = 1, .m_nTime = 10}, {.m_nRole = 1, .m_nTime = 11}}});
  serve(tagGMPKG_FRIEND_RECESP_ACK{0, 1, 11, 1});
  ASSERT_EQ(friends().m_oVecReceSps.size(), 1u);
  EXPECT_EQ(friends().m_oVecReceSps[0].m_nTime, 10u);
  EXPECT_TRUE(friends().HasRedPoint());
  serve(tagGMPKG_FRIEND_RECESP_ACK{0, 9, 9, 2});
  EXPECT_FALSE(friends().HasRedPoint());
}

TEST_F(Friends, ARequestAnsweredHereLeavesTheMessageBoxToo) {
  const tagGMPKG_FRIEND_REQS_ACK asking{0, {{.m_strPlayerName = "new"}}};
  open();
  press(top()["CheckBox_Friend_Tab3"]);
  serve(asking);
  EXPECT_TRUE(PopData::GetInstance()->GetOneFriendReq());
  press(top()["Button_Agree"]);
  serve(tagGMPKG_FRIEND_ACCEPT_ACK{});
  EXPECT_FALSE(PopData::GetInstance()->GetOneFriendReq());
}

TEST_F(Friends, ABanIsLiftedFromItsRow) {
  friends().m_oVecBanLists = {other(9, "rude", 0, false)};
  open();
  press(top()["CheckBox_Friend_Tab4"]);
  press(top()["KXScrollView"]["Button_Tips_Cancel"]);
  serve(tagGMPKG_CHAT_BAN_ACK{});
  serve(tagGMPKG_CHAT_BAN_LIST_ACK{});
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_CHAT_BAN_REQ, GMPKG_CHAT_BAN_LIST_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_CHAT_BAN_REQ>().m_nBanFlag, 0);
  EXPECT_EQ(text(top()["Label_Black_Number"]), "0/50");
}

TEST_F(Friends, RecommendationsAreRenewedEveryTenSecondsAtMost) {
  open();
  press(top()["Panel_Friend"]["Button_Tips_Confirm"]);
  serve(tagGMPKG_FRIEND_RECOMMEND_ACK{0, {other(5, "new", 0, true)}});
  const Ui dialog = hosted("Normal_Friend_Tuijian.json");
  press(dialog["ScrollView_Wanjia"]["Button_Tips_Cancel"]);
  EXPECT_THAT(all(dialog, "Label_Name"), IsEmpty());
  player.SetServerTime(kNow + 4);
  press(dialog.Child("Button_Tips_Cancel"));
  EXPECT_EQ(toast(), "4000330 6");
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_FRIEND_RECOMMEND_REQ, GMPKG_FRIEND_ADD_REQ));
}

TEST_F(Friends, TheMessageBoxAnswersOneRequestAfterTheOther) {
  PopData& queue = *PopData::GetInstance();
  queue.PushFriendReqData({{.m_strPlayerName = "a"}, {.m_strPlayerName = "b"}, {.m_strPlayerName = "c"}});
  queue.PushBubbleData({GMDT_POP_DATA::kGuildNotice, "notice"});
  queue.ShowPopWnd();
  press(top()["Button_All_Delete"]);
  EXPECT_THAT(requests.take(), IsEmpty());
  press(question()["Button_Tips_Confirm"]);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_FRIEND_REFUSE_REQ));
  serve(tagGMPKG_FRIEND_REFUSE_ACK{});
  refuse<tagGMPKG_FRIEND_REFUSE_ACK>();
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_FRIEND_REFUSE_REQ));
  EXPECT_THAT(allTexts(top(), "Label_Message_Player_Name"), ElementsAre("b", "c"));
  for (int taps = 0; taps < 2; ++taps) press(top()["Button_All_Agree"]);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_FRIEND_ACCEPT_REQ));
}

TEST_F(Friends, AcceptingAllOutlastsARedrawAndLeavesNamesakesAlone) {
  PopData& queue = *PopData::GetInstance();
  queue.UpdateGuildReqsData({{.m_strRoleName = "a"}});
  queue.UpdateFriendPopData({{.m_strPlayerName = "a"}, {.m_strPlayerName = "b"}});
  queue.ShowPopWnd();
  press(top()["Button_All_Agree"]);
  for (const char* name : {"a", "b"}) {
    requests.take();
    EXPECT_EQ(requests.last<tagGMPKG_FRIEND_ACCEPT_REQ>().m_strRoleName, name);
    top().As<UIBaseWnd>()->UpdateWnd();
    serve(tagGMPKG_FRIEND_ACCEPT_ACK{});
  }
  EXPECT_TRUE(queue.GetOneGuildReq() && !queue.GetOneFriendReq());
}
}  // namespace
