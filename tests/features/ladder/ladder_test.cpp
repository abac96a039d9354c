#include "net/packets/ladder.h"
#include "features/ladder/ladder_data.h"
#include "net/packets/rank.h"
#include "support/mode_test.h"
#include "tables/shop_tables.h"
#include "ui/reward_item_wnd.h"

namespace {
std::string nine(const std::string& value) {
  std::string list = value;
  for (int i = 1; i < 9; ++i) list += "|" + value;
  return list;
}

struct Ladder : ModeTest {
  Ladder() {
    texts({"1000321 %d", "1000262 %d %d", "1000388", "1000387", "1000320 %d", "1000392", "1000322", "1000391",
           "23021", "2004043 %d-%d"});
    const std::string floor = " F " + nine("50") + " " + nine("100") + " " + nine("200") + " 1 " + nine("8");
    const auto fillTables = [&](auto& chapters, auto& types, auto& stages) {
      rows(chapters,
           "WarChapterID WarChapterName CombatReq CombatReqRecommend CombatReqSkip WarChapterType "
           "CampaignsLevel",
           {"1" + floor, "2" + floor});
      rows(types, "WarChapterTpyeID Campaigns", {"1 " + nine("30")});
      rows(stages, "WarCampaignID WarCampaignName SaoDangDiamond", {"30 Gate 10"});
    };
    fillTables(g_oTblWarChapter, g_oTblWarChapterType, g_oTblWarCampaign);
    fillTables(g_oTblMysteryWarChapter, g_oTblMysteryWarChapterType, g_oTblMysteryWarCampaign);
    player.SetCombatPointFromServer(200);
    player.m_nDiamond = 10;
  }
  void openSky(Byte position) {
    OpenDialog(kDialogSkyLadder);
    serve(tagGMPKG_WAR_BAG_ACK{0, 1, position, 1, 2});
    requests.take();
  }
  static Ui checkPoint(int position) { return all(top(), "", 198751 + position).back(); }
  SkyLadderData& sky = *SkyLadderData::GetInstance();
};

TEST_F(Ladder, WhoMaySweep) {
  const struct {
    int combat;
    Byte position;
    const char* refusal;
  } cases[] = {{200, 5, nullptr}, {100, 1, nullptr}, {199, 2, "1000388"}, {99, 1, "1000262 99 100"}};
  openSky(1);
  for (const auto& [combat, position, refusal] : cases) {
    player.SetCombatPointFromServer(combat);
    sky.setCurPos(position);
    sky.RequestJumpBattle();
    EXPECT_EQ(requests.take().empty(), refusal != nullptr) << combat;
    EXPECT_EQ(refusal ? toast() : "", refusal ? refusal : "");
  }
  player.SetCombatPointFromServer(200);
  player.m_nDiamond = 9;
  sky.RequestJumpBattle();
  asked({});
}

TEST_F(Ladder, AWeakPlayerIsAskedBeforeTheBattle) {
  player.SetCombatPointFromServer(49);
  openSky(1);
  press(checkPoint(2));
  EXPECT_EQ(toast(), "1000387");
  sky.RequestBattle();
  EXPECT_EQ(toast(), "1000321 50");
  player.SetCombatPointFromServer(50);
  press(checkPoint(1));
  EXPECT_EQ(text(top()["Label_My_Power_Battle_1"]), "1000320 50");
  press(top()["Button_Chuji"]);
  asked({});
  press(hosted("Battle_CheckPoint_Compel_Combat.json")["Button_Tips_Cancel"]);
  EXPECT_EQ(sent<tagGMPKG_WAR_START_REQ>().m_nPosition, 1);
  EXPECT_EQ(topType(), kDialogSkyLadder);
  serve(tagGMPKG_WAR_START_ACK{});
  EXPECT_TRUE(goesToBattle() && battle().getWarBattleFlag());
  EXPECT_EQ(std::tuple(battle().getWarCampaignID(), battle().getWarBattleLevel()), std::tuple(30, 8));
}

TEST_F(Ladder, SweepingABossLeadsToItsChestsForSale) {
  rows(g_oTblParam, "ParamID Value", {"282 4"});
  rows(g_oTblRefresh, "Type Times Cost1", {"4 0 3;10", "4 1 3;20", "4 2 3;40"});
  openSky(2);
  press(checkPoint(2));
  press(top()["Button_Checkpoint_Button_Saodang"]);
  serve(tagGMPKG_WAR_SAODANG_ACK{0, 3});
  EXPECT_EQ(text(top()["Label_Star_Number"]), "3/9");
  serve(tagGMPKG_WAR_BAG_ACK{0, 1, 3, 1, 3, 1});
  ASSERT_EQ(topType(), kDialogSkyLadderBossPosChest);
  EXPECT_EQ(text(top()["Label_Cost_Item_Num_1"]), "20");
  EXPECT_EQ(std::tuple(sky.GetChestsLeft(), sky.GetChestsCost(2)), std::tuple(2u, 60));
  serve(tagGMPKG_WAR_BUY_ACK{0, 5});
  EXPECT_EQ(text(top()["Label_Cost_Item_Num_1"]), "40");
  requests.reconnect();
  serve(tagGMPKG_WAR_BAG_ACK{0, 1, 3, 1, 3, 0});
  EXPECT_EQ(text(top()["Label_Cost_Item_Num_1"]), "10");
  sky.m_nBought = 5;
  EXPECT_EQ(sky.GetChestsLeft(), 0u);
}

TEST_F(Ladder, AChestIsClaimedOnceItsBossIsPassed) {
  openSky(4);
  EXPECT_TRUE(sky.HasRedPoint());
  press(top()["Image_Treasure_Chests2"]);
  press(top()["Button_Tips_Apply"]);
  EXPECT_EQ(toast(), "23021");
  step(1);
  press(top()["Image_Treasure_Chests1"]);
  press(top()["Button_Tips_Apply"]);
  EXPECT_EQ(sent<tagGMPKG_WAR_REWARD_REQ>().m_nChest, 0);
  serve(tagGMPKG_WAR_REWARD_ACK{0, 1, 4, 1, 4, {0}});
  EXPECT_EQ(picture(top()["Image_Treasure_Chests1"]), "normalscene/checkpoint/silver_treasure_open.png");
  EXPECT_FALSE(sky.HasRedPoint());
}

TEST_F(Ladder, TheMysteryWarsRankingReturnsToThePreparationWhichClosesAtTheTop) {
  OpenDialog(kDialogMysteryWar);
  serve(tagGMPKG_MYSTERY_WAR_BAG_ACK{0, 2, 8});
  press(top()["Button_Open_Door"]);
  step(1);
  EXPECT_EQ(text(top()["Label_Boss_Name"]), "2004043 2-9 Gate");
  press(top()["Button_Ranking"]);
  serve(tagGMPKG_RANK_ACK{0, {10, {}, {{.m_nLadderFloor = 7, .m_nMysteryFloor = 3}}}});
  EXPECT_THAT(allTexts(top(), "Label_Hell_Level"), ElementsAre("2004043 3-1"));
  press(top()["Button_Fanhui"]);
  requests.take();
  press(top()["Button_Checkpoint_Button_Saodang"]);
  EXPECT_EQ(sent<tagGMPKG_MYSTERY_WAR_SAODANG_REQ>().m_nPosition, 8);
  serve(tagGMPKG_MYSTERY_WAR_SAODANG_ACK{{0, 9}});
  step(2);
  EXPECT_FALSE(seen(top()["Button_Checkpoint_Chuji"]));
  EXPECT_TRUE(seen(top()["Image_Completed"]));
}
}  // namespace
