#include "net/packets/guild.h"
#include "battle/battle_data.h"
#include "features/endless/endless_battle_data.h"
#include "features/guild/guild_common.h"
#include "net/packets/guild_boss.h"
#include "support/played_windows.h"
#include "tables/guild_tables.h"
#include "tables/item_tables.h"
#include "tables/shop_tables.h"
#include "ui/tip_wnd.h"

namespace {
using testing::Contains;

struct GuildWindows : PlayedWindows {
  GuildWindows() {
    rows(g_oTblGuildLevel, "Level NeedExp Capacity", {"1 100 20"});
    rows(g_oTblParam, "ParamID Value", {"37 5", "160 100", "161 3", "162 0", "163 86400", "164 2"});
    texts({"1000339", "1000370", "1000371", "1000372", "1000340", "1000341", "1000350", "1000359", "1000376",
           "1000524 %d", "1000525", "1000545 %d", "2000103", "1000324 %d", "1000325", "1000326 %d",
           "1000327 %d", "1000331"});
  }
  void openAs(GuildData::EGuildRole position) {
    player.m_oGuildBag.m_nState = 1;
    player.m_oGuildBag.m_nPosition = position;
    serve(info);
    OpenDialog(kDialogGuild);
    serve(info);
    step(1);
    requests.take();
  }
  void openTab(int number) { press(top()["CheckBox_Common_Tab" + std::to_string(number)]); }
  void openMembers(GuildData::EGuildRole position) {
    openAs(position);
    openTab(2);
    serve(members);
    step(1);
    requests.take();
  }
  Ui memberDialog(size_t index) {
    press(all(top(), "Label_List_Name").at(index).Get()->getParent());
    return hosted("Normal_ArmyCorps_People_Promotion.json");
  }
  void openBoss(tagGMDT_GUILD_BOSS_BAG state) {
    rows(g_oTblGuildBoss, "BossID BossHP CampaignID", {"1 1000 77"});
    openAs(GuildData::kMember);
    press(top()["Button_Boss"]);
    serve(tagGMPKG_GUILD_BOSS_BAG_ACK{0, state});
    requests.take();
  }

  tagGMPKG_GUILD_INFO_ACK info{0, {.m_strGuildName = "ours", .m_nLevel = 1, .m_nLimitLevel = 20}, 50, "old"};
  tagGMPKG_GUILD_MEMBER_LIST_ACK members{0, {{"boss", 1}, {"second", 2}, {"plain", 3}}};
};

TEST_F(GuildWindows, TheSearchPassesOverHighGuildsAndAppliesToTheRightOne) {
  OpenDialog(kDialogGuild);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_GUILD_LIST_REQ));
  serve(tagGMPKG_GUILD_LIST_ACK{0,
                                1,
                                3,
                                {{.m_nGuild = 1, .m_nLevel = 11},
                                 {.m_nGuild = 2, .m_nLevel = 1, .m_strAnnouncement = "a一二三四五六"}}});
  step(1);
  EXPECT_THAT(allTexts(top(), "Label_ArmyCorps_People_Text"), ElementsAre("a一二三四"));
  EXPECT_FALSE(top()["Button_Page_Up"].As<engine::Widget>()->isTouchEnabled());
  top()["TextField_ArmyCorps_Search"].Text("  ");
  press(top()["Button_Search"]);
  EXPECT_EQ(toast(), "1000339");
  press(top()["Button_Apply"]);
  press(top()["Button_Tips_Apply"]);
  requests.take();
  EXPECT_EQ(requests.last<tagGMPKG_GUILD_APPLY_REQ>().m_nGuild, 2u);

  serve(tagGMPKG_GUILD_APPLY_ACK{2, 978});  // a member at once
  serve(info);
  EXPECT_EQ(text(top()["Label_ArmyCorps_Name"]), "ours");
  EXPECT_THAT(all(top(), "Button_Search"), IsEmpty());
}

TEST_F(GuildWindows, ANewGuildNeedsItsPriceAndANameOfTheRightWidth) {
  OpenDialog(kDialogGuild);
  press(top()["Button_Compound"]);
  player.m_nDiamond = 100;
  const std::pair<const char*, const char*> refused[] = {
      {"", "1000370"}, {"1234567", "1000372"}, {"12345678901234567", "1000371"}};
  for (const auto& [name, why] : refused) {
    top()["TextField_Creation_Name"].Text(name);
    press(top()["Button_Creation"]);
    EXPECT_EQ(toast(), why);
  }
  top()["TextField_Creation_Name"].Text("12345678");
  press(top()["Button_Creation"]);
  press(hosted("Normal_ArmyCorps_Creation.json")["Button_Tips_Confirm"]);
  serve(tagGMPKG_GUILD_CREATE_ACK{});
  EXPECT_EQ(topType(), kDialogGuild);
  EXPECT_TRUE(seen(top()["Button_Red_Packet"]));
}

TEST_F(GuildWindows, HoldingContributesAgainAndAgainUntilTheServerRefuses) {
  rows(g_oTblGuildHonorItem, "ItemID", {"501", "502"});
  rows(g_oTblItem, "ItemID", {"501", "502"});
  openAs(GuildData::kMember);
  const engine::Node* const button = top()["Panel_Contribution_List2"]["Button_Contribution"].Get();
  const engine::Vec2 place = button->worldPoint(button->getCenter());
  stopWaiting();
  engine::events().touch({1, engine::TouchPhase::Began, place, place, place});
  step(0.4f);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_GUILD_CONTRIBUTE_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_GUILD_CONTRIBUTE_REQ>().m_nItem, 502);
  step(0.2f);
  EXPECT_GT(requests.take().size(), 3u);
  refuse<tagGMPKG_GUILD_CONTRIBUTE_ACK>();
  EXPECT_THAT(requests.take(), IsEmpty());
}

TEST_F(GuildWindows, TheAnnouncementIsWhatTheServerMakesOfIt) {
  openAs(GuildData::kOfficer);
  const Ui notice = top()["ScrollView_ArmyCorps_Notice_Text"];
  type(notice, "old");
  EXPECT_THAT(requests.take(), IsEmpty());
  type(notice, "rude");
  EXPECT_EQ(text(notice["Label_ArmyCorps_Notice_Text"]), "old");
  serve(tagGMPKG_GUILD_EDIT_ANNOUNCEMENT_ACK{0, "****"});
  EXPECT_EQ(text(notice["Label_ArmyCorps_Notice_Text"]), "****");
}

TEST_F(GuildWindows, WhatOneMayDoToAMemberGoesByBothPositions) {
  const std::tuple<GuildData::EGuildRole, size_t, bool, bool> cases[] = {
      {GuildData::kCaptain, 1, true, true},
      {GuildData::kOfficer, 2, false, true},
      {GuildData::kOfficer, 1, false, false},
      {GuildData::kMember, 2, false, false}};
  openMembers(GuildData::kCaptain);
  for (const auto& [own, index, promotes, expels] : cases) {
    player.m_oGuildBag.m_nPosition = own;
    const Ui dialog = memberDialog(index);
    EXPECT_EQ(seen(dialog["Button_Tips_Confirm"]), promotes);
    EXPECT_EQ(seen(dialog["Button_Tips_Cancel_0"]), promotes);
    EXPECT_EQ(seen(dialog["Button_Tips_Cancel"]), expels);
  }
  requests.take();
  press(top()["CheckBox_Common_Tab2"]);  // once more
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_GUILD_MEMBER_LIST_REQ));
  serve(members);
  EXPECT_TRUE(top()["CheckBox_Common_Tab2"].IsSelected());
  EXPECT_FALSE(top()["CheckBox_Common_Tab4"].As<engine::Widget>()->isTouchEnabled());
}

TEST_F(GuildWindows, TheCaptaincyGoesToWhomItWasMeantThoughTheListHasChanged) {
  openMembers(GuildData::kCaptain);
  press(memberDialog(2)["Button_Tips_Cancel_0"]);
  members.m_oVecGuildMembers[2].m_nOnlineFlag = 1;
  serve(members);
  press(question()["Button_Tips_Confirm"]);
  requests.take();
  EXPECT_EQ(requests.last<tagGMPKG_GUILD_TRANSFER_CAPTAIN_REQ>().m_strRolename, "plain");
  serve(tagGMPKG_GUILD_TRANSFER_CAPTAIN_ACK{});
  EXPECT_EQ(guild().getGuildMemberList()[0].m_nPosition, GuildData::kCaptain);
}

TEST_F(GuildWindows, ExpellingAsksUntilThePlayerHasHadEnoughOfIt) {
  openMembers(GuildData::kCaptain);
  press(memberDialog(2)["Button_Tips_Cancel"]);
  EXPECT_THAT(requests.take(), IsEmpty());
  press(hosted("Normal_ArmyCorps_People_Expel.json")["CheckBox_Armycorps_Checked"]);
  press(memberDialog(1)["Button_Tips_Cancel"]);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_GUILD_FIRE_REQ));
}

TEST_F(GuildWindows, OnlyACaptainWhoIsAloneDissolvesAndThenSeesTheSearch) {
  openMembers(GuildData::kCaptain);
  const auto dissolve = [this] {
    press(top()["Button_ArmyCorps_Jiesan"]);
    press(hosted("Normal_ArmyCorps_Dissolve.json")["Button_Tips_Confirm"]);
  };
  dissolve();
  EXPECT_EQ(toast(), "1000350");
  members.m_oVecGuildMembers.resize(1);
  serve(members);
  dissolve();
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_GUILD_DISMISS_REQ));
  serve(tagGMPKG_GUILD_DISMISS_ACK{});
  EXPECT_EQ(all(top(), "Button_Search").size(), 1u);
  press(top()["Button_Fanhui"]);
  EXPECT_EQ(topType(), 0);
}

TEST_F(GuildWindows, WhoIsExpelledSeesTheSearchAndThenHisNextGuildAsAPlainMember) {
  openAs(GuildData::kCaptain);
  serve(tagGMPKG_GUILD_FIRE_NTF{});
  EXPECT_TRUE(seen(top()["Button_Search"]));
  EXPECT_EQ(player.m_oGuildBag.m_nPosition, GuildData::kNoRole);
  serve(tagGMPKG_GUILD_ACCEPT_NTF{});
  serve(info);
  step(1);
  EXPECT_TRUE(seen(top()["CheckBox_Common_Tab2"]));
  EXPECT_EQ(player.m_oGuildBag.m_nPosition, GuildData::kMember);

  player.m_oGuildBag.m_nState = 2;  // he has left, and the answer was lost
  requests.reconnect();
  step(1);
  EXPECT_TRUE(seen(top()["Button_Search"]));
  serve(tagGMPKG_GUILD_ACCEPT_NTF{});
  serve(info);
  step(1);
  EXPECT_TRUE(seen(top()["CheckBox_Common_Tab2"]));
}

TEST_F(GuildWindows, WhoIsTakenInAsHeLeavesKeepsHisOtherWindow) {
  OpenDialog(kDialogBag);
  OpenDialog(kDialogGuild);
  press(top()["Button_Fanhui"]);
  serve(tagGMPKG_GUILD_ACCEPT_NTF{});
  serve(info);
  EXPECT_EQ(topType(), kDialogBag);
}

TEST_F(GuildWindows, BehindTheRankingThatAnotherWindowOpensTheChatIsThere) {
  openAs(GuildData::kMember);
  guild().setJumpToRank(true);
  OpenDialog(kDialogGuild);
  serve(info);
  EXPECT_FALSE(seen(top()["Button_Compound"]));
  press(top()["Button_Fanhui"]);
  EXPECT_TRUE(seen(top()["Button_Compound"]));
}

TEST_F(GuildWindows, ANoticeThatClosesLeavesThePageWhereItIs) {
  openAs(GuildData::kMember);
  press(top()["Button_Rank"]);
  TipWnd::Get()->ShowTipNode(nullptr);
  TipWnd::Close();
  step(1);
  EXPECT_TRUE(seen(top()["Panel_ArmyCorps_Rank_Top"]));
}

TEST_F(GuildWindows, TheJoinLimitIsTheCaptainsAndHasItsRange) {
  openAs(GuildData::kCaptain);
  openTab(4);
  requests.take();
  const Ui level = top()["TextField_Advance_Grade"], limit = top()["CheckBox_Audit_Switch"];
  for (const char* typed : {"", "20", "-30", "100", "9"}) {
    type(level, typed);
    EXPECT_EQ(text(level), "20");
  }
  EXPECT_EQ(toast(), "1000524 10");
  EXPECT_THAT(requests.take(), IsEmpty());
  type(level, "35");
  EXPECT_THAT(requests.take(), Contains(GMPKG_GUILD_SETLIMIT_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_GUILD_SETLIMIT_REQ>().m_nLimitLevel, 35);
  player.m_oGuildBag.m_nPosition = GuildData::kOfficer;
  press(limit);
  EXPECT_EQ(toast(), "1000341");
  EXPECT_FALSE(limit.IsSelected());
}

TEST_F(GuildWindows, TheAuditWindowSendsItsSwitchWhenItCloses) {
  openAs(GuildData::kCaptain);
  for (const auto& [toggled, backKey] : {std::pair{false, false}, {true, false}, {true, true}}) {
    OpenDialog(kDialogGuildAudit);
    step(0.5f);
    if (toggled) press(top()["CheckBox_Audit_Switch"]);
    if (backKey) {
      NormalSceneData::GetInstance()->PopTopDialog();
    } else {
      press(top()["Button_Tips_Close"]);
    }
    EXPECT_EQ(std::ranges::count(requests.take(), GMPKG_GUILD_SETLIMIT_REQ), toggled);
    step(0.5f);
  }
  OpenDialog(kDialogGuildAudit);
  step(0.5f);
  press(top()["CheckBox_Audit_Switch"]);
  player.m_oGuildBag.m_nPosition = GuildData::kMember;
  NormalSceneData::GetInstance()->PopTopDialog();
  EXPECT_EQ(std::ranges::count(requests.take(), GMPKG_GUILD_SETLIMIT_REQ), 0) << "a captain no more";
}

TEST_F(GuildWindows, AMedalIsActivatedForExactlyItsPrice) {
  rows(g_oTblGuildHonor, "ID OpenType Ucat1", {"1 2 30", "2 2 31"});
  rows(g_oTblGuildHonorLevel, "ID Level Gold Contribution", {"1 1 10 5", "2 1 10 5"});
  GuildData::DestroyInstance();
  player.m_nGold = 10;
  player.m_oGuildBag.m_nContribution = 4;
  openAs(GuildData::kMember);
  openTab(3);
  const auto medals = all(top(), "Panel_Medal1");
  EXPECT_TRUE(seen(medals.at(1)["Panel_Medal_Unactive"]));
  press(medals[0]["Button_Active"]);
  EXPECT_EQ(toast(), "1000359");
  player.m_oGuildBag.m_nContribution = 5;
  press(medals[0]["Button_Active"]);
  serve(tagGMPKG_GUILD_ACTIVE_MEDAL_ACK{{0, {1, 1}}});
  EXPECT_TRUE(seen(top()["Panel_Medal1"]["Panel_Medal_Max"]));
}

TEST_F(GuildWindows, LikesNeedOneLeftAndRoomForTheBox) {
  openAs(GuildData::kMember);
  press(top()["Button_Rank"]);
  serve(tagGMPKG_GUILD_ENDLESS_RANKING_ACK{
      {0, {.m_oVecGuildMembers = {{.m_strRoleName = "me"}, {.m_strRoleName = "she", .m_nLikes = 4}}}}});
  const auto buttons = all(top(), "Button_Agree");
  EXPECT_FALSE(seen(buttons.at(0)));
  press(buttons.at(1));
  serve(tagGMPKG_GUILD_ENDLESS_RANKING_LIKE_ACK{0, 1, 5});
  EXPECT_EQ(allTexts(top(), "Label_Agree_Num")[1], "5");
  requests.take();
  press(buttons[1]);
  EXPECT_TRUE(seen(question()));
  player.m_oGuildBag.m_nLiked = 3;
  press(buttons[1]);
  EXPECT_EQ(toast(), "1000545 3");
  EXPECT_THAT(requests.take(), IsEmpty());
}

TEST_F(GuildWindows, TheBossCostsDiamondsBeyondTheFreeChallengesAndItsPageComesBackAfterTheBattle) {
  rows(g_oTblGuildBossBuy, "Times DiamondCost", {"1 50"});
  rows(g_oTblVipRight, "Vip GuildBossBuyCount", {"0 0", "1 1"});
  const tagGMDT_GUILD_BOSS_BAG state{.m_nUsed = 2, .m_nBoss = 1, .m_nDamage = 250};
  openBoss(state);
  EXPECT_EQ(text(top()["Label_ArmyCorps_Progress"]), "75.00%");
  EXPECT_EQ(text(top()["Panel_Cost_Item"]["AtlasLabel_Diamond_Number"]), "50");
  press(top()["Button_Chuji"]);
  EXPECT_EQ(toast(), "2000103");
  player.m_nVipLevel = 1;
  player.m_nDiamond = 50;
  press(top()["Button_Chuji"]);
  tagGMPKG_GUILD_BOSS_CHANLLEGE_ACK fought{{0, {1, 0, 750, 0, state}}};
  ProcGameServerProto(fought.kId, &fought);
  EXPECT_TRUE(BattleData::GetInstance()->getCorpsBossDead());
  EXPECT_FLOAT_EQ(BattleData::GetInstance()->getCorpsDamagePercent(), 75);
  EXPECT_EQ(player.m_nDiamond, 0);

  step(1);
  goHome();
  serve(info);
  serve(tagGMPKG_GUILD_BOSS_BAG_ACK{0, state});
  EXPECT_EQ(all(top(), "Button_Chuji").size(), 1u);
  press(top()["Button_Fanhui"]);
  EXPECT_EQ(guild().m_nGuildBossPage, 0);
}

TEST_F(GuildWindows, TheBossPageComesBackAfterASecondVisitToo) {
  openBoss({.m_nBoss = 1});
  step(1);
  press(top()["Button_Fanhui"]);
  step(1);
  ASSERT_EQ(guild().m_nGuildBossPage, 0);
  press(top()["Button_Boss"]);
  serve(tagGMPKG_GUILD_BOSS_BAG_ACK{0, {.m_nBoss = 1}});
  EXPECT_EQ(guild().m_nGuildBossPage, 1);
}

TEST_F(GuildWindows, AChallengeWhoseAnswerIsLostCounts) {
  rows(g_oTblGuildBossBuy, "Times DiamondCost", {"1 50"});
  openBoss({.m_nUsed = 1, .m_nBoss = 1});
  EXPECT_TRUE(seen(top()["Panel_Cost_Free"]));
  requests.reconnect();
  step(0.1f);
  serve(tagGMPKG_GUILD_BOSS_BAG_ACK{0, {.m_nUsed = 2, .m_nBoss = 1}});
  EXPECT_EQ(text(top()["Panel_Cost_Item"]["AtlasLabel_Diamond_Number"]), "50");
  EXPECT_FALSE(seen(top()["Panel_Cost_Free"]));
}

TEST_F(GuildWindows, BossRewardsToTakeComeFirstThenThreeGoalsThenThoseTaken) {
  rows(g_oTblGuildBossReward, "ID DamageReq", {"1 10", "2 20", "3 30", "4 40", "5 50", "6 60", "7 70"});
  openBoss({.m_nBoss = 1, .m_nBestReward = 3, .m_oVecRewardDraw = {Byte{0b011}}});
  EXPECT_THAT(ListBossRewards(), ElementsAre(3, 4, 5, 6, 1, 2));
  press(top()["Panel_Main_Root_Bottom"]["Button_Active"]);
  serve(tagGMPKG_GUILD_BOSS_PLAYER_RANK_ACK{{0, {1, 900, {{.m_strRoleName = "me"}}}}});
  serve(tagGMPKG_GUILD_BOSS_GUILD_RANK_ACK{{0, {.m_oOwn = {.m_nDamage = 800}}}});
  const Ui page = Ui(top()["Panel_ArmyCorps_Top"].Get()->getParent());
  EXPECT_THAT(allTexts(page, "Label_Name_Text"), ElementsAre("me"));
  press(page["CheckBox_Common_Tab3"]);
  EXPECT_EQ(text(page["Label_My_Contribution_Percent"]), "100.0%");
  press(page["Button_17"]);
  requests.take();
  EXPECT_THAT(requests.last<tagGMPKG_GUILD_BOSS_GET_REWARD_REQ>().m_oVecID, ElementsAre(3));
  serve(tagGMPKG_GUILD_BOSS_GET_REWARD_ACK{{0, {.m_oVecID = {Byte{3}}}}});
  EXPECT_THAT(ListBossRewards(), ElementsAre(4, 5, 6, 1, 2, 3));
}

TEST_F(GuildWindows, RedPacketsOpenOneAtATime) {
  rows(g_oTblGuildRedBag, "Times Price", {"1 0", "2 30"});
  player.m_nDiamond = 30;
  OpenDialog(kDialogGuildRedPocket);
  const Ui packet = top()["Panel_Red_Packte"];
  press(packet);
  requests.reconnect();
  press(packet);
  serve(tagGMPKG_GUILD_LUCKY_DRAW_ACK{0, 1, 30});
  press(packet);  // while it opens
  EXPECT_FALSE(seen(question()));
  step(1.3f);
  press(packet);
  press(question()["Button_Tips_Confirm"]);
  serve(tagGMPKG_GUILD_LUCKY_DRAW_ACK{0, 2, 0});
  EXPECT_EQ(std::ranges::count(requests.take(), GMPKG_GUILD_LUCKY_DRAW_REQ), 2);
  step(1.3f);
  press(packet);
  EXPECT_EQ(toast(), "1000376");
}

TEST_F(GuildWindows, AbsenceIsToldInItsLargestUnit) {
  const std::pair<Dword, const char*> cases[] = {
      {1800, "1000327 30"}, {7200, "1000326 2"}, {45 * 86400, "1000324 30"}, {400 * 86400, "1000325"}};
  for (const auto& [away, told] : cases) EXPECT_EQ(LastSeenText({.m_nLastOnlineTime = kNow - away}), told);
  EXPECT_EQ(LastSeenText({.m_nOnlineFlag = 1}), "1000331");
}
}  // namespace
