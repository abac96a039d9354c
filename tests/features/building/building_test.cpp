#include "features/building/building_data.h"
#include "features/building/building_rules.h"
#include "features/building/building_task_data.h"
#include "features/building/building_widgets.h"
#include "features/common/shortcuts.h"
#include "net/packets/build.h"
#include "net/packets/item.h"
#include "net/packets/rank.h"
#include "net/packets/welfare.h"
#include "support/played_account.h"
#include "tables/shop_tables.h"
#include "tables/welfare_tables.h"

namespace {
using engine::TouchPhase;

struct BuildingPages : PlayedAccount {
  BuildingPages() {
    rows(g_oTblBuild, "ID Level BaseLevel Prop Boom Cost BuildTime",
         {"1 2 0 1;10 7 30;100|31;50 100", "1 3 0 - 0 - 0", "2 1 3 - 0 30;1 60", "2 2 0 - 0 - 0",
          "3 1 1 - 0 30;1 60", "3 2 0 - 0 - 0", "4 1 1 - 0 - 0"});
    rows(g_oTblParam, "ParamID Value", {"274 10", "316 3", "362 3"});
    rows(g_oTblItem, "ItemID Name",
         {"30 iron", "31 copper", "500 hour", "501 pack", "600 sword", "601 paper"});
    rows(g_oTblFuLiGiftLimit, "ID Name Items ShowType Limit Cost VIPLimit",
         {"23 hour 500;1 3 5 0;10|2;30 1;2", "25 day 502;1 0 0 - -", "50 pack 501;1 0 0 - -"});
    texts({"2000051", "2000049", "4000065 %d", "4000202 %d", "4000569 %d", "4000053 %d", "4000054 %d",
           "4000152 %d", "4000151 %d", "4000055 %d", "4000061", "2003995", "1001027 %d", "4000489 %d",
           "2003717", "2003754"});
    base.m_oValue = {100, 50, 0, 1000, 77};
    base.m_oBaseBuild.m_nLevel = 2;
    base.m_oResBuild.m_nLevel = base.m_oTechBuild.m_nLevel = base.m_oEquipBuild.m_nLevel = 1;
  }
  void openTab(BuildingType building, const char* tab) {
    open(kDialogBuilding, building);
    press(top()[tab]);
    step(1);
  }
  Dword now() { return player.GetCurServerTime(); }

  CGMBuildingBag& base = player.m_oBuildingBag;
};

TEST_F(BuildingPages, NewCharactersBuildFromLevel65) {
  for (const auto& [made, level, may] :
       {std::tuple(1589248799u, 1, true), {1589248800u, 64, false}, {1589248800u, 65, true}}) {
    player.m_oExtBag.m_nFirstTime = made;
    player.m_nLevel = Word(level);
    EXPECT_EQ(BuildingData::CheckBuildGate(), may);
  }
  EXPECT_EQ(toast(), "4000489 65");
  open(kDialogBuildingResource);
  press(top()["Button_ShenBing"]);
  EXPECT_EQ(toast(), "1001027 3");
  base.m_oBaseBuild.m_nLevel = 3;
  rows(g_oTblShenBing, "ID", {"2"});
  press(top()["Button_ShenBing"]);
  EXPECT_EQ(topType(), kDialogBuildingShenBing);
  EXPECT_EQ(top().As<UIBaseWnd>()->getParamNumber(), kResBuild);
}

TEST_F(BuildingPages, TheBaseRisesWhenCostsAndLevelAllowAndCountsDown) {
  base.m_oValue.m_nCopper = 49;
  player.m_nLevel = 20;
  open(kDialogBuilding, kBaseBuild);
  const Ui levelUp = top()["Button_Tips_Level_UP"];
  EXPECT_TRUE(seen(top()["Panel_Build_Resource_List1"]["Image_right"]));
  EXPECT_TRUE(seen(top()["Panel_Build_Resource_List2"]["Button_Tips_Tianjia"]));
  EXPECT_FALSE(seen(top()["Panel_Build_Resource_List3"]["Label_build_Resource"]));
  press(levelUp);
  EXPECT_EQ(toast(), "2000051");
  base.m_oValue.m_nCopper = 50;
  press(levelUp);
  EXPECT_EQ(toast(), "2000049");
  player.m_nLevel = 21;
  press(levelUp);
  EXPECT_EQ(sent<tagGMPKG_BUILD_UPGRADE_REQ>().m_nBuild, kBaseBuild);

  serve(tagGMPKG_BUILD_UPGRADE_ACK{0, {}, {1, kBaseBuild, 3, now() + 3}});
  const Ui clock = top()["Button_Tips_Jiasu"].Get()->getParent();
  EXPECT_FALSE(seen(levelUp));
  EXPECT_EQ(text(clock["Label_Time"]), "00:00:03");
  EXPECT_EQ(clock["ProgressBar_Intensify"].As<engine::LoadingBar>()->getPercent(), 97);
  step(4);
  EXPECT_GE(timesSent<tagGMPKG_BUILD_BAG_REQ>(), 1);
  tagGMPKG_BUILD_NTF early;  // the server's clock isn't there yet
  early.m_oBuildBag.m_oBaseBuild = base.m_oBaseBuild;
  early.m_oBuildBag.m_oVecMainQueue = base.m_oVecMainQueue;
  serve(early);
  step(0.5f);
  EXPECT_EQ(timesSent<tagGMPKG_BUILD_BAG_REQ>(), 0);
  tagGMPKG_BUILD_NTF done;
  done.m_oBuildBag.m_oBaseBuild.m_nLevel = 3;
  serve(done);
  EXPECT_TRUE(seen(top()["Image_Information_Max"]));
}

TEST_F(BuildingPages, AWindowShowsOneBuildingThoughAnotherWindowShowsItToo) {
  const auto shown = [] {
    return std::ranges::count_if(all(top(), "Button_Tips_Level_UP"), [](const Ui& ui) { return seen(ui); });
  };
  open(kDialogBuilding, kBaseBuild);
  open(kDialogBuilding, kResBuild);  // an item's source leads there
  EXPECT_EQ(shown(), 1);
  open(kDialogBuildingResource);
  home().PopTopDialog();
  step(1);
  ASSERT_EQ(topType(), kDialogBuilding);
  EXPECT_EQ(shown(), 1);
  EXPECT_EQ(text(top()["Label_Boom_number"]), "77");
}

TEST_F(BuildingPages, OtherBuildingsAreRaisedFromTheConstructionTab) {
  openTab(kBaseBuild, "CheckBox_Buid");
  EXPECT_TRUE(seen(top()["Panel_List4"]["Image_Max"]));
  press(top()["Panel_List2"]["Button_Lock"]);
  EXPECT_EQ(toast(), "4000065 3");
  press(top()["Panel_List3"]["Button_Lock"]);
  ASSERT_EQ(topType(), kDialogBuildingLevelUp);
  press(top()["Button_Tips_Level_UP"]);
  EXPECT_EQ(sent<tagGMPKG_BUILD_UPGRADE_REQ>().m_nBuild, kTechBuild);
  serve(tagGMPKG_BUILD_UPGRADE_ACK{0, {}, {2, kTechBuild, 2, now() + 60}});
  press(top()["Panel_List3"]["Button_Canel"]);
  press(question()["Button_Tips_Confirm"]);
  EXPECT_EQ(sent<tagGMPKG_BUILD_CANCEL_REQ>().m_nBuild, kTechBuild);
}

TEST_F(BuildingPages, TheShopAsksOnceAndTheRankingEachTime) {
  player.m_nVipLevel = 1;
  openTab(kBaseBuild, "CheckBox_Shop");
  sent<tagGMPKG_FULI_GIFT_DATA_REQ>();
  serve(tagGMPKG_FULI_GIFT_DATA_ACK{0, 1, {{23, 1}}});
  ASSERT_EQ(listed(top()).size(), 1u);
  EXPECT_EQ(text(listed(top())[0]["Label_price"]), "30");
  EXPECT_EQ(text(listed(top())[0]["Label_build_shoplimit"]), "6");
  press(top()["CheckBox_Rank"]);
  EXPECT_EQ(sent<tagGMPKG_RANK_REQ>().m_nKind, 6);
  serve(tagGMPKG_RANK_ACK{0, {6, {.m_nRank = 3}, {{.m_nRank = 2, .m_nProsperity = 90}, {.m_nRank = 3}}}});
  const auto ranks = listed(top());
  ASSERT_EQ(ranks.size(), 2u);
  EXPECT_EQ(text(ranks[0]["Label_boom_number"]), "90");
  EXPECT_TRUE(seen(ranks[0]["Image_RankNumber"]) && !seen(ranks[0]["Image_Shop_Bg_Mine"]));
  EXPECT_TRUE(seen(ranks[1]["AtlasLabel_Diamond_Number"]) && seen(ranks[1]["Image_Shop_Bg_Mine"]));
  press(top()["CheckBox_Shop"]);
  EXPECT_EQ(timesSent<tagGMPKG_FULI_GIFT_DATA_REQ>(), 0);
}

TEST_F(BuildingPages, SpeedingUpByHeldItemsAndByDiamonds) {
  base.UpdateQueueByGMDT_QUEUE({1, kBaseBuild, 3, now() + 150});
  hold(500, 9);
  open(kDialogBuilding, kBaseBuild);
  press(top()["Button_Tips_Jiasu"]);
  step(1);
  const auto buttons = all(top(), "Button_Buy");
  ASSERT_EQ(buttons.size(), 2u);
  touch(buttons[0], TouchPhase::Began);
  step(0.4f);
  EXPECT_EQ(sent<tagGMPKG_BUILD_SPEEDUP_REQ>().m_nItem, 500);
  step(0.2f);
  EXPECT_GT(timesSent<tagGMPKG_BUILD_SPEEDUP_REQ>(), 3);
  touch(buttons[0], TouchPhase::Ended);
  step(0.2f);
  EXPECT_EQ(timesSent<tagGMPKG_BUILD_SPEEDUP_REQ>(), 0);

  press(top()["Button_jiasu_Diamond"]);
  EXPECT_EQ(text(question()["Label_Wangluo"]), "4000569 3");
  press(question()["Button_Tips_Cancel"]);
  serve(tagGMPKG_BUILD_SPEEDUP_ACK{0, {}, {1, kBaseBuild, 3, now() + 100}});
  press(top()["Button_jiasu_Diamond"]);
  const auto request = sent<tagGMPKG_BUILD_SPEEDUP_REQ>();
  EXPECT_EQ(std::pair(request.m_nWork, request.m_nItem), std::pair(Word(kBaseBuild), Word(0)));
  serve(tagGMPKG_BUILD_SPEEDUP_ACK{0, {}, {1, kBaseBuild, 3, 0}});
  EXPECT_EQ(topType(), kDialogBuilding);
}

TEST_F(BuildingPages, AfterALostLineTheSpeedUpTellsWhatIsLeft) {
  const auto leave = [&](Dword seconds, Word packs) {
    base.m_oTechBuild.m_oVecSubQueue = {{1, 5, 1, now() + seconds}};
    hold(500, packs);
  };
  leave(7230, 3);
  OpenSpeedUp({"", kTechBuild, kTechBuild, 5});
  step(1);
  leave(3630, 2);
  requests.reconnect();
  step(0.1f);
  EXPECT_EQ(text(top()["Label_price"]), "61");
  EXPECT_EQ(text(top()["Label_Have_Number"]), "2");
}

TEST_F(BuildingPages, PacksOfAResourceAreUsedAndTheirYieldIsMerged) {
  hold(501, 4);
  open(kDialogBuildingBuyResource, 1);
  EXPECT_EQ(text(top()["Label_Item_Name"]), "copper");
  press(top()["Button_Buy"]);
  press(hosted("Normal_Arena_Purchase.json")["Button_Sold_Max"]);
  press(hosted("Normal_Arena_Purchase.json")["Button_Tips_Confirm"]);
  EXPECT_EQ(sent<tagGMPKG_ITEM_USE_REQ>().m_nCount, 4);
  serve(tagGMPKG_ITEM_USE_ACK{0, change(501, 0), {{31, 5}, {0, -1}, {31, 6}}});
  step(1);
  ASSERT_THAT(gained(), ElementsAre(31));
  EXPECT_EQ(icons(ItemGotView::Get())[0]->getCount(), 11);
  EXPECT_EQ(text(top()["Label_Have_Number"]), "0");
}

TEST_F(BuildingPages, AMineWaitsForTheOneBeforeItAndForTheArea) {
  rows(g_oTblBuildRes, "ID ResType Name Type LockLevel", {"1 1 a 1 1", "2 1 b 1 3", "3 2 c 1 2"});
  rows(g_oTblBuildResLevel, "Type Level Production Cost", {"1 1 10 -", "1 2 20 30;1", "1 3 30 -"});
  openTab(kResBuild, "CheckBox_Shop");
  press(listed(top()).at(0)["Button_Lock"]);
  EXPECT_EQ(toast(), "4000053 2");
  press(top()["CheckBox_Buid"]);
  press(listed(top()).at(1)["Button_Lock"]);
  EXPECT_EQ(toast(), "4000054 3");
  press(listed(top()).at(0)["Button_Lock"]);
  EXPECT_EQ(sent<tagGMPKG_BUILD_RES_UNLOCK_REQ>().m_nSubBuild, 1);

  tagGMPKG_BUILD_RES_UNLOCK_ACK built;
  built.m_oValue.m_nIron = 1;
  built.m_oResBuild = {.m_nLevel = 2, .m_oVecSubBuild = {{1, 2}}};
  serve(built);
  EXPECT_EQ(text(listed(top()).at(0)["Label_build_Hour"]), "4000055 30");
  press(listed(top()).at(0)["Button_Lock"]);
  EXPECT_EQ(toast(), "4000152 3");
  base.m_oResBuild.m_nLevel = 3;
  press(listed(top()).at(0)["Button_Lock"]);
  press(top()["Button_Tips_Level_UP"]);
  EXPECT_EQ(sent<tagGMPKG_BUILD_RES_UPGRADE_REQ>().m_nSubBuild, 1);

  step(1);  // an answer that comes after the window has closed
  serve(tagGMPKG_BUILD_RES_UPGRADE_ACK{
      0, {}, {.m_nLevel = 3, .m_oVecSubBuild = {{1, 2, 1}}, .m_oVecSubQueue = {{1, 1, 3, now() + 50}}}});
  press(listed(top()).at(0)["Button_Lock"]);
  step(0.1f);
  press(top()["Button_jiasu_Diamond"]);
  EXPECT_EQ(sent<tagGMPKG_BUILD_RES_SPEEDUP_REQ>().m_nWork, 1);
}

TEST_F(BuildingPages, ResearchStaysBelowTheCentre) {
  rows(g_oTblBuildTech, "ID Level Prop", {"1 1 1;5", "3 1 2;5"});
  openTab(kTechBuild, "CheckBox_Buid");
  ASSERT_EQ(listed(top()).size(), 3u);
  press(listed(top())[2]["Button_Lock"]);
  EXPECT_EQ(toast(), "4000151 2");
  base.m_oTechBuild.m_nLevel = 2;
  press(listed(top())[1]["Button_Lock"]);
  EXPECT_EQ(topType(), kDialogBuilding);
  press(listed(top())[2]["Button_Lock"]);
  press(top()["Button_Tips_Level_UP"]);
  EXPECT_EQ(sent<tagGMPKG_BUILD_TECH_UPGRADE_REQ>().m_nSubBuild, 3);
}

TEST_F(BuildingPages, AProductIsMadeWaitedForAndCollected) {
  rows(g_oTblBuildEquip, "ID Type ItemID OpenLevel Paper Cost CostTime",
       {"7 2 600 1 601;1 31;60 2", "8 2 600 2 601;1 - 2"});
  hold(601, 1);
  BuildingTaskData::m_EquipType = 2;
  open(kDialogBuilding, kEquipBuild);
  EXPECT_EQ(BuildingTaskData::m_EquipType, 0);
  press(listed(top()).at(1)["Button_Lock"]);
  EXPECT_EQ(toast(), "4000061");
  press(listed(top()).at(0)["Button_Lock"]);
  EXPECT_EQ(text(top()["Label_Item_Name"]), "copper");
  press(top()["Button_Tips_Close"]);
  step(1);
  base.m_oValue.m_nCopper = 60;
  const Ui row = listed(top()).at(0);
  press(row["Button_Lock"]);
  EXPECT_EQ(sent<tagGMPKG_BUILD_EQUIP_MAKE_REQ>().m_nProduct, 7);
  serve(tagGMPKG_BUILD_EQUIP_MAKE_ACK{0, {}, {.m_nLevel = 1, .m_oVecSubQueue = {{7, now() + 2}}}});
  EXPECT_TRUE(seen(row["Label_Time"]) && !seen(row["Button_Lingqu"]));
  step(3);
  press(row["Button_Lingqu"]);
  EXPECT_THAT(requests.take(), testing::Contains(GMPKG_BUILD_EQUIP_GET_REQ));
}

TEST_F(BuildingPages, TheFactorysRewardsAndTheirReset) {
  rows(g_oTblBuildEquipReward, "Level ID Title Item",
       {"1 1 first 30;1", "- 2 second 31;1", "- 3 third 31;2"});
  rows(g_oTblVipRight, "Vip BuildEquipTimes", {"0 1"});
  base.m_oEquipBuild.m_oVecReward = {2};
  openTab(kEquipBuild, "CheckBox_Rank_Reward");
  const Ui mark = top()["CheckBox_Rank_Reward"]["Image_new_information"];
  EXPECT_TRUE(seen(mark));
  ASSERT_EQ(all(top(), "Button_Lingqu_0").size(), 1u);
  press(top()["Button_Lingqu_0"]);
  EXPECT_EQ(sent<tagGMPKG_BUILD_EQUIP_REWARD_GET_REQ>().m_nReward, 3);
  press(top()["Button_Tips_chongzhi"]);
  press(question()["Button_Tips_Cancel"]);
  serve(tagGMPKG_BUILD_EQUIP_REWARD_GET_ACK{0, {1, 2, 3}});
  EXPECT_FALSE(seen(mark));
  press(top()["Button_Tips_chongzhi"]);
  sent<tagGMPKG_BUILD_EQUIP_REWARD_RESET_REQ>();
  serve(tagGMPKG_BUILD_EQUIP_REWARD_RESET_ACK{0, {}, 1});
  press(top()["Button_Tips_chongzhi"]);
  EXPECT_EQ(toast(), "2003995");
}

TEST_F(BuildingPages, TaskChainsOpenEachOtherAndClaimableOnesLead) {
  rows(g_oTblBuildTask, "Type ID ShowVar Name Condition OpenVar WindowID",
       {"1 1 0 a 5 0 0", "2 1 0 b 5 7 0", "14 1 7 c 5 0 126"});
  OpenDialog(kDialogBuildingTask);
  EXPECT_EQ(topType(), 0);
  serve(tagGMPKG_BUILD_TASK_DATA_ACK{0, {{2, 0, 5}}});
  const auto names = [&] {
    std::string found;
    for (const Ui& row : listed(top())) found += text(row["Label_Rank_Name"]);
    return found;
  };
  EXPECT_EQ(names(), "ba");
  EXPECT_EQ(text(top()["Button_Tips_Get"]), "2003717");
  press(top()["Button_Tips_Get"]);
  EXPECT_EQ(sent<tagGMPKG_BUILD_TASK_REWARD_REQ>().m_nTask, 2);
  serve(tagGMPKG_BUILD_TASK_REWARD_ACK{0, {2, 1, 0}});
  EXPECT_EQ(names(), "ac");
  EXPECT_EQ(text(top()["Button_Tips_Get"]), "2003754");
  press(listed(top()).at(1));
  press(top()["Button_Tips_Get"]);
  EXPECT_EQ(topType(), kDialogBuilding);
  EXPECT_EQ(top().As<UIBaseWnd>()->getParamNumber(), kResBuild);
}

TEST_F(BuildingPages, Arithmetic) {
  EXPECT_EQ(GetSpeedUpPrice(59), 1);
  EXPECT_EQ(GetSpeedUpPrice(60), 2);
  EXPECT_EQ(GetWorkPercent(101, 100), 0);
  EXPECT_EQ(GetWorkPercent(0, 0), 100);
  rows(g_oTblVipRight, "Vip BuildProductUp", {"0 1500"});
  EXPECT_EQ(GetVipProduction(1001), 150u);
}
}  // namespace
