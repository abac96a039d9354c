#include "net/packets/nebula.h"
#include "features/nebula/nebula_mine_data.h"
#include "support/mode_test.h"
#include "tables/rival_tables.h"
#include "tables/shop_tables.h"

namespace {
struct Nebula : ModeTest {
  Nebula() {
    texts({"1000041", "2002454", "4000321", "1000319", "1000229", "2000097 %d", "1000209 %d"});
    rows(g_oTblNebulaMine, "ID ItemsReq", {"1 11;1|12;1|13;1|14;1"});
    rows(g_oTblParam, "ParamID Value", {"253 2"});
    rows(g_oTblSpVip, "Vip NebulaEnergyBuyTimes NebulaEnergyLimit", {"0 0 30", "1 0 30", "2 1 40"});
    OpenDialog(kDialogNebulaMine);
    serve(tagGMPKG_NEBULA_BAG_ACK{{9, 0}});
    requests.take();
  }
  void openList() {
    press(top()["Panel_Icon_Shape_Item2"]);
    EXPECT_EQ(sent<tagGMPKG_NEBULA_ROB_LIST_REQ>().m_nKind, 2);
    serve(tagGMPKG_NEBULA_ROB_LIST_ACK{{0, {{2, {{0, 2, "hard"}, {0, 1, "easy"}}}}}});
    step(2);
  }
  NebulaMineData& nebula = *NebulaMineData::GetInstance();
};

TEST_F(Nebula, ARobotsFaceFollowsItsCombatPoint) {
  EXPECT_EQ(nebula.GetPortrait({.m_nRobotFlag = 1, .m_nCombat = 19, .m_nHead = 5}), 40030);
  EXPECT_EQ(nebula.GetPortrait({.m_nCombat = 19, .m_nHead = 5}), 5);
}

TEST_F(Nebula, ActivatingTakesOneSetOfResources) {
  press(top()["Button_Tips_Confirm_0"]);
  EXPECT_EQ(toast(), "1000041");
  for (const Word item : {11, 12, 13, 14}) player.m_oVecItems.push_back({.m_nItem = item, .m_nCount = 1});
  press(top()["Button_Tips_Confirm_0"]);
  EXPECT_EQ(sent<tagGMPKG_NEBULA_MINE_REQ>().m_nMultiple, 5);
}

TEST_F(Nebula, RobbingTakesEnergyAndBringsANewList) {
  openList();
  press(all(top(), "Button_Add_Friend_0").at(1));
  EXPECT_EQ(text(question()["Label_Wangluo"]), "1000319");
  press(all(top(), "Button_Add_Friend").at(1));
  EXPECT_THAT(sent<tagGMPKG_NEBULA_ROB_REQ>(), testing::FieldsAre(2, 1, 1));
  serve(tagGMPKG_NEBULA_ROB_ACK{{0, {1, 12, 1, {}, {2, {{0, 2, "next"}}}, 7}}});
  EXPECT_TRUE(gainsShown());
  EXPECT_EQ(text(top()["Label_Item_Num"]), "7/30");
  EXPECT_THAT(allTexts(top(), "Label_Friend_Name"), ElementsAre("next"));
  step(2);
  press(all(top(), "Button_Add_Friend").at(0));
  serve(tagGMPKG_NEBULA_ROB_ACK{{0, {.m_nOutcome = 2, .m_nEnergy = 5}}});
  EXPECT_EQ(toast(), "2002454");
  EXPECT_THAT(allTexts(top(), "Label_Friend_Name"), ElementsAre("next"));
}

TEST_F(Nebula, AListWithAnEasyTargetIsNotGivenUpUnasked) {
  openList();
  press(top()["Button_Tips_Cancel"]);
  asked({});
  press(question()["Button_Tips_Confirm"]);
  EXPECT_EQ(sent<tagGMPKG_NEBULA_ROB_LIST_REFRESH_REQ>().m_nKind, 2);
}

TEST_F(Nebula, EnergyIsSoldFromAVipLevelOn) {
  rows(g_oTblSpBuy, "Times EnergyDiamondCost", {"1 20"});
  openList();
  press(top()["Button_Add"]);
  EXPECT_EQ(text(top()["Label_Haikeyigoumai_Text"]), "2000097 2");
  press(top()["Button_Tips_Confirm"]);
  EXPECT_EQ(toast(), "1000229");
  player.m_nVipLevel = 2;
  player.m_nDiamond = 20;
  requests.reconnect();
  step(0.1f);
  serve(tagGMPKG_NEBULA_BAG_ACK{});
  EXPECT_EQ(text(top()["Label_Haikeyigoumai_Text"]), "1000209 1");
  press(top()["Button_Tips_Confirm"]);
  serve(tagGMPKG_NEBULA_BUYENERGY_ACK{{0, {19, 1, 0}}});
  step(1);
  EXPECT_EQ(text(top()["Label_Item_Num"]), "19/40");
}
}  // namespace
