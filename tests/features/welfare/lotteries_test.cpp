// The daily lottery and the secret files.
#include "features/activity/event_test.h"
#include "net/packets/daily.h"
#include "net/packets/events.h"
#include "net/packets/treasure.h"
#include "tables/shop_tables.h"
#include "tables/welfare_tables.h"
#include "ui/reward_item_wnd.h"

namespace {
struct WelfareLottery : EventTest {
  WelfareLottery() {
    texts({"1000211", "1000212"});
    rows(g_oTblLotteryCost, "Cg Type Cost", {"2 2 20", "3 1 900"});
    rows(g_oTblDropGroup, "DropGroupID DropItem", {"5 2;5;1", "0 11;1;1", "0 11;2;1"});
    open(kDialogLottery);
  }
  void board(Byte used, Int active, Dword seconds = 3725) {
    open(kDialogLottery);
    arrive(tagGMPKG_LOTTERY_DATA_ACK{0, 5, used, active, 100 + seconds, 100});
    requests.take();
  }
  bool canDraw() { return ui("Button_Lottery_Multi").As<engine::Widget>()->isTouchEnabled(); }
};

TEST_F(WelfareLottery, ThreeDrawsAreFreeForTheActive) {
  const struct {
    Byte used;
    Int active, diamonds;
    bool drawn;
  } cases[] = {{3, 100, 19, false}, {2, 99, 19, false}, {3, 100, 20, true}, {2, 100, 0, true}};
  for (const auto& c : cases) {
    close();
    board(c.used, c.active);
    player.m_nDiamond = c.diamonds;
    click(ui("Button_Lottery_Once"));
    EXPECT_EQ(sent<tagGMPKG_LOTTERY_REQ>(), c.drawn) << &c - cases;
  }
  EXPECT_EQ(text(ui("Label_Lottery_Number")), "1/3");
  EXPECT_EQ(text(ui("Label_Lottery_Count_Down")), "01: 02: 05");
  EXPECT_EQ(text(ui("Panel_Lottery_Prize_Bg1")["Label_Icon_Shape_Text"]), "50000");
}

TEST_F(WelfareLottery, TheLightStopsOnThePrizeOrGivesUp) {
  board(0, 100);
  for (const Int count : {2, 9}) {
    click(ui("Button_Lottery_Once"));
    requests.take();
    arrive(tagGMPKG_LOTTERY_ACK{620});
    EXPECT_TRUE(sent<tagGMPKG_LOTTERY_REQ>());
    arrive(tagGMPKG_LOTTERY_ACK{.m_oVecItem = {{11, count}}});
    EXPECT_FALSE(canDraw());
    step(1.2f);
    EXPECT_TRUE(canDraw());
    EXPECT_TRUE(gainsShown());
    EXPECT_EQ(ui("Panel_Lottery_Prize_Bg3")["Image_Prize_Bg_Selected"].IsShown(), count == 2);
  }
}

TEST_F(WelfareLottery, AsksForTheNextBoardAndSurvivesALostAnswer) {
  board(0, 0, 2);
  player.m_nGold = 900;
  click(ui("Button_Lottery_Multi"));
  EXPECT_FALSE(canDraw());
  requests.reconnect();
  step(0.1f);
  EXPECT_TRUE(canDraw());
  step(2.1f);
  EXPECT_TRUE(sent<tagGMPKG_LOTTERY_DATA_REQ>());
}

struct WelfareXFile : EventTest {
  WelfareXFile() {
    texts({"2000100", "1000497:%s:%s:%d", "2000020"});
    rows(g_oTblXFile, "ID Mystery Drop", {"1 20;1;1 11;1;1|12;1;1|13;1;1|12;2;1"});
    rows(g_oTblXFileReward, "Condition Reward", {"10 11;1", "20 12;1", "40 13;1", "80 14;1"});
    open(kDialogXFile);
    arrive(tagGMPKG_XFILE_DATA_ACK{0, 1, 25, {10}, {{"Al", 3, 500}}});
  }
};

TEST_F(WelfareXFile, EverySpinStopsOnItsPrize) {
  for (const auto& [item, angle] : {std::pair{11, 324}, {12, 216}, {20, 0}, {13, 252}, {29, 0}}) {
    click(ui("Panel_Tech_Touch"));
    EXPECT_TRUE(sent<tagGMPKG_XFILE_DECRYPTION_REQ>());
    arrive(
        tagGMPKG_XFILE_DECRYPTION_ACK{.m_nFile = 1, .m_nDecrypted = item, .m_oVecItem = {{Word(item), 1}}});
    click(ui("Panel_Tech_Touch"));
    EXPECT_FALSE(sent<tagGMPKG_XFILE_DECRYPTION_REQ>());
    step(5.2f);
    EXPECT_EQ(std::lround(ui("Image_Dial_Bg").Get()->getRotation()) % 360, angle);
    EXPECT_EQ(text(ui("Label_Research_Num")), std::to_string(item));
    EXPECT_EQ(text(Ui(CommonWnd::Get())["Label_Item_Name"]), Format("item%d", item));
  }
}

TEST_F(WelfareXFile, AChestIsClaimedOnceItIsReached) {
  step(0.3f);
  EXPECT_EQ(ui("ProgressBar_Progress_Bar").As<engine::LoadingBar>()->getPercent(), 62);
  EXPECT_EQ(text(ui("Label_Message1")), "1000497:Al:255,222,153:500");
  EXPECT_FALSE(ui("Label_Message2").IsShown());
  EXPECT_THAT(picture(ui("Image_Treasure_Chests1")), testing::EndsWith("silver_treasure_open.png"));
  const auto claim = [this](int chest) {
    click(ui(Format("Image_Treasure_Chests%d", chest)));
    click(GlobalLogicData::GetInstance()->getRewardItemWnd()->m_oClaim);
    step(0.5f);
  };
  claim(3);
  EXPECT_EQ(toast(), "2000100");
  claim(2);
  EXPECT_EQ(asked<tagGMPKG_XFILE_REWARD_REQ>().m_nTarget, 20);
  arrive(tagGMPKG_XFILE_REWARD_ACK{0, 1, 25, {10, 20}});
  EXPECT_FALSE(ui("Image_Treasure_Chests2")["Image_Common_New_Information"].IsShown());
}

TEST_F(WelfareXFile, TheVipGiftIsADailyTask) {
  rows(g_oTblDailyVIP, "Level Reward", {"0 11;1|12;1"});
  click(ui("Image_Vipfuli"));
  const Ui gift = CommonWnd::Get()->GetLayoutByJsonName("Normal_Vip_Award.json");
  EXPECT_THAT(itemsIn(gift, 3), ElementsAre(11, 12, 0));
  EXPECT_TRUE(gray(gift["Button_Tips_Confirm"]));
  DailyData::GetInstance()->UpdateDailyStatus({{10, 1}});
  click(ui("Image_Vipfuli"));
  click(gift["Button_Tips_Confirm"]);
  EXPECT_EQ(asked<tagGMPKG_DAILY_REWARD_REQ>().m_nTask, 10);
  arrive(tagGMPKG_DAILY_REWARD_ACK{.m_oVecItem = {{11, 1}}});
  EXPECT_TRUE(gainsShown());
}
}  // namespace
