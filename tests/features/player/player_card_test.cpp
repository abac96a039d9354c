#include "features/common/rank_rows.h"
#include "features/friends/friends_data.h"
#include "net/packets/chat.h"
#include "net/packets/friend.h"
#include "net/packets/honor.h"
#include "net/packets/player.h"
#include "support/played_windows.h"
#include "tables/campaign_tables.h"
#include "tables/companion_tables.h"
#include "tables/leader_tables.h"
#include "tables/plane_tables.h"
#include "ui/item_object.h"

namespace {
struct PlayerCard : PlayedWindows {
  PlayerCard() {
    texts({"4000485", "2004001", "4000482", "4000173", "4000325", "4000343", "4000483", "4000484", "1001022",
           "1001184"});
    card.m_nRole = 8;
    card.m_strRoleName = "ann";
    card.m_nLevel = 9;
  }
  void open() {
    ShowPlayerCard(card.m_strRoleName);
    serve(tagGMPKG_PLAYER_INFO_PANEL_ACK{0, card});
    requests.take();
  }
  static std::vector<float> stars(const Ui& panel) {
    std::vector<float> places;
    for (const Ui& star : all(panel, "DrawnStar")) places.push_back(star.Get()->getPosition().x);
    return places;
  }
  static FriendsData& friends() { return *FriendsData::GetInstance(); }

  tagGMDT_PLAYER_INFO_DATA card;
};

TEST_F(PlayerCard, NobodyBansOrWhispersToHimself) {
  card.m_nRole = player.m_nRole;
  card.m_strRoleName = "me";
  open();
  press(top()["Button_Add_Black"]);
  EXPECT_EQ(toast(), "4000485");
  press(top()["Button_Private_Chat"]);
  EXPECT_EQ(toast(), "2004001");
  EXPECT_THAT(requests.take(), IsEmpty());
}

TEST_F(PlayerCard, ForOneWhoHasAskedTheButtonsDeclineAndAccept) {
  friends().m_oVecFriendReqs = {{.m_strPlayerName = "ann"}};
  open();
  press(top()["Button_Add_Friend"]);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_FRIEND_DEL_REQ));
  press(top()["Button_Private_Chat"]);
  EXPECT_EQ(requests.take().at(0), GMPKG_FRIEND_ACCEPT_REQ);
  EXPECT_EQ(topType(), 0);
}

TEST_F(PlayerCard, WhoIsRemovedOnHisCardIsNoFriendAnyMore) {
  texts({"2002444", "4000334", "4000340"});
  friends().m_oVecFriends = {{.m_strRoleName = "ann"}};
  open();
  EXPECT_EQ(text(top()["Button_Add_Friend"]), "4000340");
  press(top()["Button_Add_Friend"]);
  serve(tagGMPKG_FRIEND_DEL_ACK{});
  EXPECT_EQ(toast(), "4000334");
  serve(tagGMPKG_FRIEND_LIST_ACK{});
  serve(tagGMPKG_FRIEND_REQS_ACK{});
  EXPECT_EQ(text(top()["Button_Add_Friend"]), "2002444");
}

TEST_F(PlayerCard, AFullBlackListTakesNobodyButLetsGo) {
  friends().m_oVecBanLists.resize(50);
  open();
  press(top()["Button_Add_Black"]);
  EXPECT_EQ(toast(), "4000482");
  friends().m_oVecBanLists[0].m_nRole = card.m_nRole;
  open();
  EXPECT_EQ(text(top()["Button_Add_Black"]), "4000484");
  press(top()["Button_Add_Black"]);
  serve(tagGMPKG_CHAT_BAN_ACK{});
  serve(tagGMPKG_CHAT_BAN_LIST_ACK{});
  EXPECT_EQ(text(top()["Button_Add_Black"]), "4000483");
}

TEST_F(PlayerCard, SlotsShowThePlanesThatHisLevelLetsHimFly) {
  rows(g_oTblMix, "ID LevelReq", {"1 1", "2 999", "3 9", "4 10"});
  card.m_oLineUpBag.m_oLineUp = {101, 0, {102, 103, 104, 105}};
  for (Word plane = 101; plane <= 105; ++plane)
    card.m_oPlaneBag.m_oVecMembers.push_back(
        {.m_nPlane = plane, .m_nLevel = plane, .m_nStar = Word(plane == 101 ? 1003 : 2)});
  open();
  press(top()["CheckBox_Shenqi"]);
  press(top()["CheckBox_Plane"]);  // filled a second time
  EXPECT_THAT(stars(top()["Panel_Fit_Plane1"]), ElementsAre(39, 55, 71));
  EXPECT_THAT(stars(top()["otherPlane0"]), ElementsAre(43, 59));
  EXPECT_THAT(all(top(), "otherPlane1"), IsEmpty());
  EXPECT_TRUE(seen(top()["otherPlane3"]["Image_Icon_Bg_Weijihuo"]));
  press(top()["otherPlane2"]["Image_Icon_Png"]);
  EXPECT_EQ(text(top()["Panel_Message_Plane"]["AtlasLabel_Level_Number"]), "104");
  OpenDialog(kDialogHonorBuy);
  NormalSceneData::GetInstance()->PopTopDialog();
  step(1);
  EXPECT_TRUE(seen(top()["otherPlane2"]["Image_Checked_Bg"]));
  EXPECT_FALSE(seen(top()["Panel_Fit_Plane1"]["Image_Checked_Bg"]));
}

TEST_F(PlayerCard, ItsPageStaysUntilAnotherPlayersCardComes) {
  open();
  press(top()["CheckBox_Shenqi"]);
  requests.reconnect();
  step(0.1f);
  EXPECT_TRUE(seen(top()["Panel_Message_Shenqi"]));
  card.m_strRoleName = "bob";
  open();
  EXPECT_TRUE(seen(top()["Panel_Message_Plane"]));
}

TEST_F(PlayerCard, WhoHasNoEndlessRankDoesNotShowTheLastPlayers) {
  rows(g_oTblEndlessRank, "RankID RankName", {"1 I"});
  card.m_nEndlessRank = 1;
  open();
  EXPECT_TRUE(seen(top()["Label_Rank_Level"]));
  card.m_strRoleName = "bob";
  card.m_nEndlessRank = 0;
  open();
  EXPECT_FALSE(seen(top()["Label_Rank_Level"]));
}

TEST_F(PlayerCard, PagesThatHaveNothingToShowSaySo) {
  open();
  press(top()["CheckBox_Commander"]);
  EXPECT_EQ(toast(), "4000173");
  EXPECT_FALSE(seen(top()["Panel_Message_Commander"]));
  press(top()["CheckBox_Mras"]);
  EXPECT_EQ(toast(), "4000325");
  MessageWnd::CenterMessage("another");
  requests.reconnect();
  step(0.1f);
  EXPECT_EQ(toast(), "another") << "it was said when the page was chosen";
  card.m_oMysteryBag.m_oVecMystery = {{2, 5}};
  open();
  press(top()["CheckBox_Plane"]);
  press(top()["CheckBox_Mras"]);
  EXPECT_EQ(toast(), "4000343");
}

TEST_F(PlayerCard, HisOwnMysteriesComeFirst) {
  rows(g_oTblMystery, "ID", {"1", "2", "3", "4"});
  card.m_oMysteryBag.m_oVecMystery = {{2, 20}, {3, 30}};
  card.m_oLineUpBag.m_oLineUp.m_nMystery = 2;
  open();
  press(top()["CheckBox_Mras"]);
  std::vector<std::string> levels;
  for (const Ui& row : all(top(), "Panel_Item_List1"))
    levels.push_back((seen(row["Image_Checked_Bg"]) ? "*" : "") + allTexts(row, "Label_Number").back());
  EXPECT_THAT(levels, ElementsAre("*30", "20", "0", "0"));
}

TEST_F(PlayerCard, TheEquipmentViewLooksForAStrangerAndItsTipLeavesTheStack) {
  NormalSceneData::GetInstance()->getDialogLayer()->ShowViewPlayerDialog(true, "ann", nullptr, false);
  tagGMPKG_VIEW_PLAYER_ACK view;
  view.m_oView.m_oLeaderEquipBag.m_oVecEquips.resize(6);
  serve(view);
  serve(tagGMPKG_FRIEND_SEARCH_ACK{0, {.m_strRoleName = "ann"}});
  EXPECT_EQ(text(top()["Label_Chat_Equip_Name"]), "ann");
  const Ui last = all(top(), "Panel_Icon_Shape_Item1").back();
  EXPECT_EQ(last.Get()->getPosition(), (engine::Vec2{114, 10}));
  press(last);
  EXPECT_EQ(topType(), kDialogViewPlayerProp);
  press(top()["Button_Tips_Close"]);
  EXPECT_EQ(topType(), kDialogViewPlayer);
}

TEST_F(PlayerCard, ATitleIsActivatedWornAndTakenOff) {
  rows(g_oTblTitle, "TitleID Reward", {"1 -", "2 1;5|3;5"});
  OpenDialog(kDialogChengHao);
  serve(tagGMPKG_TITLE_DATA_ACK{0, {{1, 0}, {2, 1}}});
  const Ui second = all(top(), "Item_ChengHao").at(1), wear = top()["Button_Equip"];
  EXPECT_TRUE(seen(second["common_new_information"]));
  press(second);
  EXPECT_EQ(top()["Item_Wgt0"].Get()->getPosition().x, 70);
  press(top()["Button_Confirm"]);
  serve(tagGMPKG_TITLE_ACTIVATE_ACK{0, 2, 0, {Word{2}}});
  EXPECT_FALSE(seen(second["common_new_information"]));
  for (const Word sent : {Word{2}, Word{0}}) {
    EXPECT_EQ(text(wear), sent ? "1001184" : "1001022");
    step(0.6f);
    press(wear);
    requests.take();
    EXPECT_EQ(requests.last<tagGMPKG_TITLE_DRESS_REQ>().m_nTitle, sent);
    serve(tagGMPKG_TITLE_DRESS_ACK{0, sent});
  }
}
}  // namespace
