#include "features/store/customer.h"
#include "net/packets/activity.h"
#include "net/packets/activity_kinds.h"
#include "net/packets/events.h"
#include "net/packets/item.h"
#include "net/packets/treasure.h"
#include "tables/welfare_tables.h"
#include "ui/tip_wnd.h"

namespace {
using LotteryDraws = CustomerTest;

TEST_F(LotteryDraws, GoldIsMinedAsOftenAsTheVipLevelAllows) {
  rows(g_oTblTreasureGoldVIP, "VIPLevel Times", {"0 2"});
  rows(g_oTblTreasureGold, "Times Diamond", {"1 5", "2 100", "9 777"});
  texts({"2000085:spent"});
  const Ui wnd = open(kDialogTreasure, tagGMPKG_TREASURE_DATA_ACK{.m_nDrawn = 1});
  EXPECT_EQ(text(wnd["Label_Treasure_Top"]), "100");
  press(wnd["Button_Kaicai"]);
  EXPECT_EQ(sent<tagGMPKG_TREASURE_MINING_REQ>().m_nKind, 1);
  answer(tagGMPKG_TREASURE_MINING_ACK{.m_nKind = 1, .m_nDrawn = 2});
  EXPECT_EQ(text(wnd["Label_Treasure_Top"]), "777");
  step(0.6f);
  press(wnd["Button_Kaicai"]);
  EXPECT_EQ(toast(), "2000085:spent");
}

TEST_F(LotteryDraws, TenDrawsGoOutOnceAndEndInTheGrid) {
  rows(g_oTblTreasure, "Type Cost CostItem", {"2 10 1001;6", "3 90 1001;5"});
  const Ui wnd = open(kDialogTreasureTenDrawRoot, tagGMPKG_TREASURE_DATA_ACK());
  press(wnd["Panel_Guazai_Compose_1"]["Button_Compose"]);
  EXPECT_EQ(text(prompt("Normal_Shilianchou_Tips.json")["Label_key_number"]), "10");
  for (const Int result : {5, 0}) {
    for (int taps = 0; taps < 2; ++taps) press(wnd["Panel_Guazai_Compose_2"]["Button_Compose"]);
    EXPECT_EQ(sent<tagGMPKG_TREASURE_MINING_REQ>().m_nKind, 3);
    tagGMPKG_TREASURE_MINING_ACK prizes{.m_nResult = result, .m_nKind = 3};
    prizes.m_oVecItem.assign(20, {502, 1});
    answer(prizes);
  }
  ASSERT_TRUE(until([] { return topType() == kDialogTreasureReward; }));
  const auto* const confirm =
      Ui(NormalSceneData::GetInstance()->GetTopDialog())["Button_Tips_Confirm"].As<engine::Widget>();
  step(2.95f);
  EXPECT_FALSE(confirm->isTouchEnabled());
  step(0.2f);
  EXPECT_TRUE(confirm->isTouchEnabled());
  TipWnd::Get()->ShowTipLayoutFromJsonFile("Normal_Vip_Upgrade.json");
  TipWnd::Close();
  EXPECT_TRUE(confirm->isTouchEnabled()) << "a notice above has closed, and the prizes come again";
}

TEST_F(LotteryDraws, RedPacketsNameTheirNextConditionAndLimitTheirExchanges) {
  rows(g_oTblItem, "ItemID", {"1001"});
  texts({"1000040:none", "1000375:all", "2001210:limit"});
  tagGMPKG_AMS_DATA_ACK data{.m_oAct = running(5), .m_oVecExchange = {{1, 5}}};
  data.m_oAct.m_strDesc = "a|b";
  data.m_oAct.m_oVecRuleCfg.resize(3);
  data.m_oAct.m_oOp.m_oVecExchangeCfg = {{77, 1, 5, 1}, {kItem, 1, 5, 1}};
  const Ui wnd = open(kDialogRedPacket, data);
  for (Int opened = 0; const char* condition : {"a", "b", "1000040:none", "1000375:all"}) {
    EXPECT_EQ(text(wnd["Label_Major_Hongbao_Tiaojian"]), condition);
    answer(tagGMPKG_AMS_HONGBAO_ACK{.m_oVecJoin = {{0, ++opened}}});
  }
  press(wnd["CheckBox_Jiangli"]);
  for (const Ui& button : all(wnd, "Button_Duihuan_Up")) press(button);
  EXPECT_EQ(toast(), "2001210:limit");
  EXPECT_TRUE(sentNothing());
}

TEST_F(LotteryDraws, ThePrizeBagHasRowsAfterAnEmptyShowing) {
  rows(g_oTblItem, "ItemID", {"1001"});
  const tagGMPKG_AMS_DATA_ACK data{.m_oAct = running(5)};
  const Dword start = data.m_oAct.m_nStartTime;
  open(kDialogRedPacket, data);
  const Ui tip(TipWnd::Get());
  answer(tagGMPKG_ITEM_REAL_ACK());
  EXPECT_TRUE(tip["Image_empty"].Get()->isVisible());
  TipWnd::Close();
  answer(tagGMPKG_ITEM_REAL_ACK{.m_oVecRealItem = {{kItem, 1, start}, {77, 1, start}, {kItem, 2, start}}});
  EXPECT_FALSE(tip["Image_empty"].Get()->isVisible());
  EXPECT_EQ(all(tip, "Panel_Duihuan_Icon").size(), 2u);
  TipWnd::Close();
}

TEST_F(LotteryDraws, TheVastTreasureCentresItsItemsAndCountsDraws) {
  texts({"4000231:%d", "4000239:none"});
  tagGMPKG_AMS_DATA_ACK data{.m_oAct = running(4), .m_nValue2 = 20, .m_nValue4 = 3, .m_nValue5 = 5};
  data.m_oAct.m_oOp.m_oVecItems = {{kItem, 1}, {kItem, 2}};
  data.m_oAct.m_oOp.m_oVecVastCfg = {{10, 1}, {20, 1}, {21, 1}};
  const Ui wnd = open(kDialogVastTreasure, data), sure = wnd["Panel_Item_Bide"];
  EXPECT_TRUE(sure["Panel_Item2"].IsShown() && sure["Panel_Item4"].IsShown() &&
              !sure["Panel_Item3"].IsShown());
  EXPECT_EQ(all(wnd, "Image_have_received").size(), 2u);
  EXPECT_EQ(text(wnd["Label_Score2"]), "4000231:2");
  answer(tagGMPKG_AMS_VAST_ACK{.m_nDrawn = 5, .m_nEarned = 5});
  press(wnd["Button_Tips_Confirm2"]);
  EXPECT_EQ(toast(), "4000239:none");
}

TEST_F(LotteryDraws, TheSecretGoldsRankingIsAPageOfItsOwn) {
  tagGMPKG_AMS_DATA_ACK data{.m_oAct = running(2)};
  data.m_oAct.m_strDesc = "score%d|level%d|vip%d";
  data.m_oAct.m_oOp.m_oRankLimit = {50, 0, 3};
  const Ui wnd = open(kDialogSecretGold, data);
  press(wnd["Button_Tips_Confirm2"]);
  EXPECT_EQ(sent<tagGMPKG_AMS_TREASURY_REQ>().m_nMode, 1);
  answer(tagGMPKG_AMS_RANK_ACK{.m_nActivity = data.m_oAct.m_nActivity,
                               .m_oVecMembers = {{1, 0, "Bob"}, {2, 0, "Ann"}}});
  EXPECT_THAT(allTexts(wnd, "Label_Rank_Tips"), ElementsAre("score50vip3"));
  EXPECT_EQ(all(wnd, "Image_Bg_my").size(), 1u);
  press(wnd["Button_Fanhui"]);
  EXPECT_EQ(topType(), kDialogSecretGold);
  press(wnd["Button_Fanhui"]);
  EXPECT_EQ(topType(), 0);
}

struct LotteryWheel : CustomerTest {
  LotteryWheel() {
    rows(g_oTblZhuanPan, "ID PackageID Times TodayCZ", {"1 1 5 0", "2 1 10 50", "3 1 4 100"});
    rows(g_oTblZhuanPanLeJi, "ID LeJiTimes", {"1 10", "2 30", "3 60"});
    rows(g_oTblDropPackage, "DropPackageID DropType DropGroup", {"1 1 1;100"});
    rows(g_oTblDropGroup, "DropGroupID DropItem", {"1 1001;1;1", "0 1001;2;1", "0 1001;3;1"});
    texts({"4000369:%d", "4000370:over", "4000371:%d", "4000372:%d/%d", "4000376:%d"});
  }
};

TEST_F(LotteryWheel, TellsItsStageAndProgress) {
  const Ui wnd = open(kDialogZhuanpan, tagGMPKG_ZHUANPAN_DATA_ACK());
  const struct {
    Word spins, total;
    Int recharged, unlocked;
    const char* tip;
    float percent;
  } cases[] = {{0, 5, 0, 149, "4000369:149", 15},   {2, 10, 0, 150, "4000371:3", 30},
               {5, 20, 49, 0, "4000372:49/50", 44}, {6, 45, 99, 0, "4000376:9", 79},
               {6, 60, 100, 0, "4000376:13", 100},  {19, 99, 0, 0, "4000370:over", 100}};
  for (const auto& c : cases) {
    answer(tagGMPKG_ZHUANPAN_DATA_ACK{0, c.spins, c.recharged, c.total, {}, c.unlocked});
    step(0.3f);
    EXPECT_EQ(text(wnd["Label_Tips"]), c.tip);
    ASSERT_TRUE(wnd["ProgressBar_Progress_Bar"].As<engine::LoadingBar>());
    EXPECT_NEAR(wnd["ProgressBar_Progress_Bar"].As<engine::LoadingBar>()->getPercent(), c.percent, 0.1)
        << c.tip;
  }
}

TEST_F(LotteryWheel, StopsWithThePrizeUnderThePointer) {
  const Ui wnd = open(kDialogZhuanpan, tagGMPKG_ZHUANPAN_DATA_ACK{.m_nUnlockValue = 150});
  press(wnd["Button_Loti"]);
  answer(tagGMPKG_ZHUANPAN_LOTT_ACK{.m_nDrawn = 1, .m_oVecItem = {{kItem, 3}}});
  requests.take();
  step(4.5f);
  press(wnd["Button_Loti"]);
  EXPECT_TRUE(sentNothing());
  EXPECT_NEAR(std::fmod(wnd["Image_Dial_Bg"].Get()->getRotation(), 360), 270, 0.1);
  step(0.6f);
  EXPECT_TRUE(prompt("Normal_ZhuanPan_Get_Item.json"));
}
}  // namespace
