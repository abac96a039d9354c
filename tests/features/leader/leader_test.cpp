#include "net/packets/leader.h"
#include "features/leader/command.h"
#include "features/leader/leader_info_wnd.h"
#include "net/packets/honor.h"
#include "net/packets/item.h"
#include "net/packets/player.h"
#include "support/played_account.h"

namespace {
using testing::EndsWith;

struct LeaderProfile : PlayedAccount {
  LeaderProfile() {
    rows(g_oTblTongShuai, "Tid Level CostItem Prop", {"1 0 900;5 1;0", "- 1 900;8 1;10", "2 0 900;2 2;0"});
    rows(g_oTblItem, "ItemID Name UnitPrice", {"900 book 2.5", "1 gold 0", "3 diamond 0", "15 stamina 0"});
    rows(g_oTblHonor, "RankID RankName UpNeedExp", {"1 low 200", "2 top 0"});
    rows(g_oTblHonorGiven, "ID Honor", {"1 10", "2 20", "3 30"});
    texts({"4000006", "4000218", "4000120 %d", "2002852", "3000114", "1000169", "1000170 %d"});
    honor.m_nHonorRank = 1;
    honor.m_oVecTongShuai = {{1, 0}, {2, 0}};
  }
  void openProfile(tagGMPKG_PLAYER_PROP_ACK props = {}) {
    OpenDialog(kDialogLeaderInfo);
    sent<tagGMPKG_PLAYER_PROP_REQ>();
    EXPECT_TRUE(GlobalLogicData::GetInstance()->getNetMessageWnd()->isEnabled()) << "or he taps on";
    EXPECT_EQ(topType(), 0);
    serve(props);
  }

  tagGMDT_HONOR_BAG& honor = player.m_oHonorBag;
};

TEST_F(LeaderProfile, PropertiesComeWithTheAnswer) {
  tagGMPKG_PLAYER_PROP_ACK props;
  props.m_oPropBag.m_oVecProps = {{3, 1}, {99, 5}, {3, 42}};
  openProfile(props);
  press(top()["CheckBox_Attribute"]);
  EXPECT_THAT(text(top()["Panel_Soul_Jichu"]["Label_Soul_Attribute2"]), EndsWith("]42"));
  EXPECT_THAT(text(top()["Panel_Soul_Gaoji"]["Label_Soul_Attribute2"]), EndsWith("]0"));
}

TEST_F(LeaderProfile, ALineOfCommandBuysTheBooksThatAreShortFirst) {
  hold(900, 2);
  openProfile();
  press(top()["CheckBox_tongshuai"]);
  const Ui attack = top()["Panel_Soul_Attack"];
  EXPECT_EQ(text(attack["AtlasLabel_17"]), "6");
  serve(tagGMPKG_ITEM_BUY_ACK{});  // somebody else's
  press(attack["Button_Soul_Up"]);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_ITEM_BUY_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_ITEM_BUY_REQ>().m_oVecItem.at(0).m_nCount, 3);
  serve(tagGMPKG_ITEM_BUY_ACK{0, 94, change(900, 5)});
  EXPECT_EQ(player.m_nDiamond, 94);
  EXPECT_EQ(sent<tagGMPKG_HONOR_TUP_REQ>().m_nPost, 1);
  serve(tagGMPKG_HONOR_TUP_ACK{0, 1, 1, change(900, 9)});
  EXPECT_EQ(text(attack["AtlasLabel_17"]), "8");
  press(top()["Panel_Soul_Denfence"]["Button_Soul_Up"]);
  EXPECT_EQ(sent<tagGMPKG_HONOR_TUP_REQ>().m_nPost, 2);
  player.m_nLevel = 1;
  press(attack["Button_Soul_Up"]);
  EXPECT_EQ(toast(), "4000006");
}

TEST_F(LeaderProfile, BooksInAllSlotsCount) {
  player.m_oVecItems = {{1, 900, 1, 1}, {2, 900, 1, 99}};
  EXPECT_TRUE(NormalSceneData::GetInstance()->HasTongShuaiRedPoint());
  openProfile();
  press(top()["CheckBox_tongshuai"]);
  press(top()["Panel_Soul_Attack"]["Button_Soul_Up"]);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_HONOR_TUP_REQ));
}

TEST_F(LeaderProfile, TheBookWindowClosesOnceItsLineHasRisen) {
  open(kDialogCaptainBookBuy);
  top().As<CaptainBookBuy>()->SetBuyInfo(2, 900, 3);
  EXPECT_EQ(text(top()["Label_Nature"]), "7");
  press(top()["Button_Sure"]);
  serve(tagGMPKG_ITEM_BUY_ACK{});
  EXPECT_EQ(sent<tagGMPKG_HONOR_TUP_REQ>().m_nPost, 2);
  serve(tagGMPKG_HONOR_TUP_ACK{0, 2, 1});
  EXPECT_EQ(topType(), 0);
}

TEST_F(LeaderProfile, ANewNameTakesACard) {
  openProfile();
  const auto rename = [&] {
    press(top()["Button_gaiming"]);
    hosted("Major_gaiming.json")["TextField_newname"].Text("ann");
    press(hosted("Major_gaiming.json")["Button_Tips_Confirm"]);
  };
  rename();
  EXPECT_EQ(toast(), "4000218");
  hold(5500, 1);
  rename();
  EXPECT_EQ(sent<tagGMPKG_ROLE_RENAME_REQ>().m_strRoleName, "ann");
}

TEST_F(LeaderProfile, HonourIsBoughtAndSpentOnRanks) {
  honor.m_nHonor = 5;
  open(kDialogLeaderPromote);
  const Ui promotion = top(), bar = top()["ProgressBar_Sign_ProgressBar_0"];
  press(top()["Button_Add"]);
  press(top()["Panel_Major_Shouxun1"]["Button_Shouxun"]);
  EXPECT_EQ(sent<tagGMPKG_HONOR_GIVEN_REQ>().m_nOffer, 3);
  serve(tagGMPKG_HONOR_GIVEN_ACK{0, 35, {3}});
  EXPECT_EQ(toast(), "4000120 30");
  EXPECT_FALSE(top()["Panel_Major_Shouxun1"]["Button_Shouxun"].As<engine::Widget>()->isEnabled());
  EXPECT_EQ(text(promotion["Label_Nature_0"]), "35");
  press(top()["Button_Tips_Close"]);
  step(1);
  serve(tagGMPKG_HONOR_RANKUP_ACK{0, 20, 1, 50, {{5, 9}}});
  step(0.5f);
  EXPECT_EQ(bar.As<engine::LoadingBar>()->getPercent(), 25);
  EXPECT_FALSE(seen(top()["Panel_Attribute2"]));
  serve(tagGMPKG_HONOR_RANKUP_ACK{0, 5, 2, 0});
  EXPECT_FALSE(seen(bar));
  EXPECT_EQ(text(top()["Label_Corps"]), "2002852");
}

TEST_F(LeaderProfile, ALevelUpTellsWhatOpensAndStaysASecond) {
  rows(g_oTblSystem, "SystemID Name OpenLevel LevelUpShow GuideStepID",
       {"1 old 10 1 0", "2 first 13 1 0", "3 last 12 1 5", "4 unlisted 14 0 0", "5 next 20 1 0",
        "6 tie 20 1 0"});
  open(kDialogHonorBuy);
  tagGMDT_LEVELUP levelUp{10, 13, 20, 0, 0, 0, 500};
  OpenDialog(kDialogLevelUp, &levelUp);
  step(0.8f);
  EXPECT_THAT(allTexts(top(), "Label_List_Name"), ElementsAre("last", "next"));
  EXPECT_THAT(allTexts(top(), "Label_Form"), ElementsAre("1000169", "1000170 20"));
  EXPECT_THAT(items(top()), ElementsAre(15, 1));
  const Ui root = top().As<UIBaseWnd>()->getRoot();
  press(root);
  EXPECT_EQ(topType(), kDialogLevelUp);
  step(0.3f);
  press(root);
  EXPECT_EQ(topType(), 0);  // all are closed, for the tutorial
}

TEST_F(LeaderProfile, ALevelThatComesWhileAnotherIsToldIsToldWithIt) {
  for (Word level = 10; level < 12; ++level) {
    tagGMDT_LEVELUP levelUp{.m_nOldLevel = level, .m_nNewLevel = Word(level + 1), .m_nGainGold = 500};
    OpenDialog(kDialogLevelUp, &levelUp);
    step(0.5f);
  }
  EXPECT_EQ(text(top()["AtlasLabel_Lv_Number1"]), "10");
  EXPECT_EQ(text(top()["AtlasLabel_Lv_Number2"]), "12");
  EXPECT_EQ(text(top()["Panel_Gold"]["Label_Item_Number"]), "1000");
}

TEST_F(LeaderProfile, TheSecondProfileListsPropertiesAndHeads) {
  rows(g_oTblLeaderProp, "PropID Display", {"1 1", "2 1", "3 1", "4 0"});
  rows(g_oTblPropName, "PropID Name", {"1 a", "3 c", "4 d"});
  rows(g_oTblLeaderIcon, "ID Type IconResID UnlockVip", {"1 1 11 0", "2 1 12 0", "3 2 13 5"});
  player.SetGMDT_PROP_BAG({{{1, 10}, {2, 20}, {3, 30}, {4, 40}, {5, 50}}});
  player.m_oLeader.m_nHead = 11;
  const auto wnd = engine::make<LeaderInfoWnd>();
  NormalSceneData::GetInstance()->getDialogLayer()->add(wnd);
  wnd->InitWnd(nullptr);
  wnd->UpdateWnd();
  EXPECT_THAT(allTexts(wnd.get(), "Label_Nature"), ElementsAre("10", "", "30"));
  wnd->ShowIconPage(true);
  const auto cells = all(wnd.get(), "Panel_Icon_Shape_People1");
  ASSERT_EQ(cells.size(), 3u);
  EXPECT_FALSE(cells[2].As<engine::Widget>()->isTouchEnabled());
  press(cells[0]);
  press(cells[1]);
  EXPECT_EQ(sent<tagGMPKG_LEADER_SEL_ICON_REQ>().m_nHead, 2);
}
}  // namespace
