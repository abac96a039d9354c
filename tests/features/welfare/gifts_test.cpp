// Gift packs, the shop and what is bought or claimed for recharging.
#include "features/activity/event_test.h"
#include "features/welfare/gift_chooser.h"
#include "net/packets/recharge.h"
#include "net/packets/welfare.h"
#include "net/packets/welfare_events.h"
#include "tables/shop_tables.h"

namespace {
struct WelfareGifts : EventTest {
  WelfareGifts() {
    texts({"1000400", "2000001", "2000101", "4000141:%.1f", "4000142:%.0f", "1000182:%s:%d", "4000522",
           "4000160", "1000204"});
    rows(g_oTblFuLiGiftLimit, "ID Name Limit Cost Discount VIPLimit Items Level ShowType",
         {"1 pack 5 1;10|3;20|5;50 3;80 2;1|3;2 11;2 0 1", "2 late 5 1;1 - - 11;1 50 1",
          "3 other 1 1;7 - - 11;1 0 4"});
    rows(g_oTblFuLiGiftVIP, "ID Name Cost Price Level Items",
         {"1 zero 75 100 0 11;1", "2 two 80 100 2 11;1", "3 three 1 1 3 11;1"});
  }
  void show(int page, Byte kind, BoughtGifts bought = {}) {
    open(kDialogWelfareStore, page);
    arrive(tagGMPKG_FULI_GIFT_DATA_ACK{0, kind, bought});
  }
  std::vector<Ui> gifts() { return rowsOf(ui("ScrollView_Gift_List")); }
};

TEST_F(WelfareGifts, PricesRiseWithEachPurchase) {
  const GiftOffer offer(1, 2);
  EXPECT_EQ(offer.left, 3);
  EXPECT_EQ(offer.Price(2), 40);
  EXPECT_EQ(offer.Discount(), 8);
  for (const auto& [money, count] : {std::pair{19, 0}, {40, 2}, {89, 2}, {90, 3}, {1000, 3}})
    EXPECT_EQ(offer.Affordable(money), count);
  player.m_nVipLevel = 3;
  EXPECT_EQ(GiftOffer(1, 0).left, 7);
  EXPECT_EQ(GiftOffer(1, 8).left, 0);
  EXPECT_EQ(TimesBought({{1, 2}}, 257), 0);
}

TEST_F(WelfareGifts, TheChooserStopsAtWhatThePlayerCanPay) {
  player.m_nDiamond = 19;
  show(2, kLimitedGifts, {{1, 2}});
  ASSERT_THAT(column(gifts(), "AtlasLabel_Special_Price_Num"), ElementsAre("20"));
  click(gifts()[0]["Button_Tips_Confirm"]);
  EXPECT_EQ(questionText(), "2000001");
  player.m_nDiamond = 50;
  home().getDialogLayer()->ShowChooseBuyCountView(11, 0, 0);  // has bound the same layout its own way
  click(gifts()[0]["Button_Tips_Confirm"]);
  const Ui chooser = CommonWnd::Get()->GetLayoutByJsonName(kGiftChooserFile);
  EXPECT_FALSE(chooser["Panel_Icon_Shape_Item"]["Panel_Touch"].IsShown()) << "its tip would take this place";
  click(chooser["Button_Sold_Max"]);
  EXPECT_EQ(text(chooser["AtlasLabel_Diamond_Number"]), "40");
  EXPECT_NE(toast(), "1000400");
  click(chooser["Button_Sold_Add"]);
  EXPECT_EQ(toast(), "1000400");
  click(chooser["Button_Tips_Confirm"]);
  EXPECT_EQ(asked<tagGMPKG_FULI_GIFT_BUY_REQ>().m_nCount, 2);
  arrive(tagGMPKG_FULI_GIFT_BUY_ACK{.m_oVecGift = {{1, 5}}, .m_oVecItem = {{2, 3}}});
  EXPECT_EQ(toast(), "1000182:255,222,153:30000");
  EXPECT_FALSE(gifts()[0]["Button_Tips_Confirm"].IsShown());
}

TEST_F(WelfareGifts, ExtraPurchasesOfVipLevelZeroAreListedButNotSold) {
  texts({"2000095:%d", "4000174"});
  rows(g_oTblFuLiGiftLimit, "ID Limit Cost VIPLimit Items ShowType", {"1 1 1;10 0;2 11;1 1"});
  player.m_nDiamond = 50;
  show(2, kLimitedGifts, {{1, 1}});
  ASSERT_THAT(column(gifts(), "Label_Vip_Number"), ElementsAre("2000095:2"));
  click(gifts()[0]["Button_Tips_Confirm"]);
  click(Ui(CommonWnd::Get()->GetLayoutByJsonName(kGiftChooserFile))["Button_Tips_Confirm"]);
  EXPECT_EQ(toast(), "4000174");
  EXPECT_FALSE(sent<tagGMPKG_FULI_GIFT_BUY_REQ>());
}

TEST_F(WelfareGifts, VipPacksAreListedTwoLevelsAheadUntilTheyAreBought) {
  player.m_nDiamond = 75;
  show(3, kLimitedGifts);
  EXPECT_EQ(topType(), 0);
  arrive(tagGMPKG_FULI_GIFT_DATA_ACK{0, kVipGifts});
  ASSERT_THAT(column(gifts(), "Label_Shop_Discount_Text"), ElementsAre("4000141:7.5", "4000142:8"));
  click(gifts()[1]["Button_Tips_Confirm"]);
  EXPECT_EQ(questionText(), "2000101");
  click(gifts()[0]["Button_Tips_Confirm"]);
  EXPECT_EQ(asked<tagGMPKG_FULI_GIFT_BUY_REQ>().m_nKind, kVipGifts);
  arrive(tagGMPKG_FULI_GIFT_BUY_ACK{.m_oVecGift = {{1, 1}}});
  EXPECT_THAT(column(gifts(), "Label_Gift_Name"), ElementsAre("two"));
  arrive(tagGMPKG_FULI_GIFT_DATA_ACK{5});  // nor does its mask stay
  EXPECT_EQ(topType(), 0);
}

TEST_F(WelfareGifts, ANoticeThatClosesAboveLeavesTheListOfThisPage) {
  show(2, kLimitedGifts, {{1, 2}});
  home().GetTopDialog()->UpdateWnd();
  EXPECT_EQ(gifts().size(), 1u);
  click(ui("CheckBox_ShopList"));
  home().GetTopDialog()->UpdateWnd();
  EXPECT_TRUE(gifts().empty()) << "what was bought of the other page tells nothing here";
}

TEST_F(WelfareGifts, APackOfItsOwnWindowIsPaidInItsOwnMoney) {
  player.m_nDiamond = 50;
  player.m_oLeader.m_oYuanLiBag = {.m_nYuanLi = 99, .m_nScore = 6};
  open(kDialogWelfareBuyItem, 3);
  arrive(tagGMPKG_FULI_GIFT_DATA_ACK{0, kLimitedGifts});
  click(ui("Button_Tips_Confirm"));
  EXPECT_EQ(toast(), "4000522");
  close();
  open(kDialogWelfareBuyItem, 1);
  arrive(tagGMPKG_FULI_GIFT_DATA_ACK{0, kLimitedGifts, {{1, 2}}});
  EXPECT_TRUE(ui("Panel_Icon_Shape_Item")["Panel_Touch"].IsShown());  // tells what it is
  for (const auto& [button, price] :
       {std::pair{"Minus", "20"}, {"Max", "40"}, {"Add", "90"}, {"Add", "90"}, {"Minus", "40"}}) {
    click(ui(Format("Button_Sold_%s", button)));
    EXPECT_EQ(text(ui("AtlasLabel_Diamond_Number")), price);
  }
  click(ui("Button_Tips_Confirm"));
  EXPECT_EQ(asked<tagGMPKG_FULI_GIFT_BUY_REQ>().m_nCount, 2);
  EXPECT_EQ(topType(), 0);
}

TEST_F(WelfareGifts, ANumberBeyondTheRequestsByteBuysNoOtherPack) {
  rows(g_oTblFuLiGiftLimit, "ID Limit Cost Items ShowType", {"300 1 1;10 11;1 1"});
  rows(g_oTblFuLiGiftVIP, "ID Cost Items", {"300 10 11;1"});
  player.m_nDiamond = 50;
  show(3, kVipGifts);
  click(gifts().at(0)["Button_Tips_Confirm"]);
  EXPECT_FALSE(sent<tagGMPKG_FULI_GIFT_BUY_REQ>());
  close();
  open(kDialogWelfareBuyItem, 300);
  arrive(tagGMPKG_FULI_GIFT_DATA_ACK{0, kLimitedGifts});
  click(ui("Button_Tips_Confirm"));
  EXPECT_FALSE(sent<tagGMPKG_FULI_GIFT_BUY_REQ>());
  home().getDialogLayer()->ShowChooseBuyCountView(11, 0, 0);
  click(Ui(CommonWnd::Get())["Button_Tips_Confirm"]);
  EXPECT_FALSE(sent<tagGMPKG_FULI_GIFT_BUY_REQ>());
}

struct WelfareShopPage : WelfareGifts {
  WelfareShopPage() {
    rows(g_oTblStoreLevel, "Type MinLevel MaxLevel RefreshType", {"1 0 99 4"});
    rows(g_oTblRefresh, "Type Times Cost1", {"4 0 3;50"});
    player.m_nDiamond = 50;
    show(0, kLimitedGifts);
    arrive(goods({11, 12, 13}, 1003));
    requests.take();
  }
  static tagGMPKG_STORE_DATA_ACK goods(const std::vector<Word>& items, Dword until) {
    tagGMPKG_STORE_DATA_ACK answer{.m_nStore = 1, .m_nRefreshTime = until, .m_nServerTime = 1000};
    for (const Word item : items) answer.m_oVecItems.push_back({item, 1, 2, item == 12 ? 51 : 50, 1});
    return answer;
  }
  std::vector<Ui> panels() {
    std::vector<Ui> found;
    for (const auto& row : ui("Panel_Shop_Container").Get()->getChildren()) {
      for (const auto& panel : row->getChildren()) found.push_back(panel.get());
    }
    return found;
  }
};

TEST_F(WelfareShopPage, SellsEachOfItsGoodsOnce) {
  ASSERT_THAT(column(panels(), "Label_Goods_Name"), ElementsAre("item11", "item12", "item13"));
  click(panels()[1]["Button_Tips_Confirm"]);
  EXPECT_EQ(questionText(), "2000001");
  click(panels()[2]["Button_Tips_Confirm"]);
  EXPECT_EQ(asked<tagGMPKG_STORE_BUY_REQ>().m_nRefreshTime, 1003u);
  arrive(tagGMPKG_STORE_BUY_ACK{0, 2});
  EXPECT_FALSE(panels()[2]["Button_Tips_Confirm"].IsShown());
  arrive(tagGMPKG_FULI_GIFT_DATA_ACK{0, kLimitedGifts});  // as on a new day
  EXPECT_TRUE(ui("Panel_Shop_Container").IsShown());
}

TEST_F(WelfareShopPage, ShowsTheNewGoodsWhenItsTimeIsUpAndAfterALostLine) {
  EXPECT_EQ(text(ui("Label_Time")), "00: 00: 03");
  step(3);
  EXPECT_TRUE(sent<tagGMPKG_STORE_DATA_REQ>());
  arrive(goods({14}, 9000));
  EXPECT_THAT(column(panels(), "Label_Goods_Name"), ElementsAre("item14"));
  requests.reconnect();
  step(0.1f);
  EXPECT_TRUE(sent<tagGMPKG_STORE_DATA_REQ>());
  arrive(tagGMPKG_STORE_DATA_ACK{.m_nStore = kStoreTower});  // its window lies below
  arrive(goods({15}, 9000));
  EXPECT_THAT(column(panels(), "Label_Goods_Name"), ElementsAre("item15"));
}

TEST_F(WelfareShopPage, CanBeRefreshedAgainAfterARefusal) {
  for (const Int result : {5, 0}) {
    click(ui("Button_Search"));
    EXPECT_TRUE(sent<tagGMPKG_STORE_REFRESH_REQ>());
    arrive(tagGMPKG_STORE_REFRESH_ACK{
        .m_nResult = result, .m_nStore = 1, .m_nDiamond = 50, .m_oVecItems = {{15, 1}}});
  }
  click(ui("Button_Search"));
  EXPECT_FALSE(sent<tagGMPKG_STORE_REFRESH_REQ>());
  step(0.5f);
  EXPECT_THAT(column(panels(), "Label_Goods_Name"), ElementsAre("item15"));
}

struct WelfareRecharge : EventTest {
  WelfareRecharge() {
    rows(g_oTblDropPackage, "DropPackageID DropType DropGroup", {"1 2 5;1"});
    rows(g_oTblDropGroup, "DropGroupID DropItem", {"5 6;1;1"});
    rows(g_oTblDropTag, "DropGroupID DropItem", {"6 11;4;1"});
    rows(g_oTblRecharge, "ID MoneyCost Diamond", {"200 30 300", "456 60 600"});
  }
};

TEST_F(WelfareRecharge, BundlesNeedARechargeAndThoseBoughtComeLast) {
  texts({"1000473", "1000474", "2000001"});
  rows(g_oTblFuLiCZ, "ID Name Cost Condition Items",
       {"1 a 10 60 11;1", "2 b 10 0 -", "3 c 10 0 11;1", "99 first 0 0 12;1"});
  open(kDialogFirstRecharge);
  arrive(tagGMPKG_FULI_CZ_DATA_ACK{0, 0, {2}});
  const auto list = [this] { return rowsOf(ui("ScrollView_Gift_List")); };
  ASSERT_THAT(column(list(), "Label_Gift_Name"), ElementsAre("a", "c", "b"));
  for (const auto& [recharged, refusal] : {std::pair{0, "1000473"}, {59, "1000474"}, {60, "2000001"}}) {
    player.m_nRechargeDiamond = recharged;
    click(list()[0]["Button_Tips_Confirm"]);
    EXPECT_EQ(questionText(), refusal);
  }
  player.m_nDiamond = 10;
  click(list()[0]["Button_Tips_Confirm"]);
  EXPECT_EQ(asked<tagGMPKG_FULI_CZ_BUY_REQ>().m_nGift, 1);
  arrive(tagGMPKG_FULI_CZ_BUY_ACK{.m_oVecDaily = {1, 2}});
  EXPECT_EQ(player.m_nDiamond, 0);
  EXPECT_THAT(column(list(), "Label_Gift_Name"), ElementsAre("c", "a", "b"));
  const Ui claim = ui("Panel_Welfare_Up")["Button_Tips_Confirm"];
  click(claim);
  arrive(tagGMPKG_FULI_CZ_ACK());
  EXPECT_TRUE(gray(claim));
}

TEST_F(WelfareRecharge, TheSuperRebateIsClaimedFromThirtyOn) {
  texts({"2000063", "3000130"});
  rows(g_oTblFeedBack, "VIP ID CZ PackageID", {"1 1 10 1", "0 2 10 0"});
  open(kDialogSuperFeedback);
  arrive(tagGMPKG_FEEDBACK_DATA_ACK{0, {1, 1, 0, 29, kNow + 2}});
  EXPECT_EQ(text(ui("Button_Tips_Confirm")), "2000063");
  EXPECT_THAT(column(longRows(), "Label_Icon_Name"), ElementsAre("item11"));
  requests.take();
  step(2);
  EXPECT_TRUE(sent<tagGMPKG_FEEDBACK_DATA_REQ>());
  arrive(tagGMPKG_FEEDBACK_DATA_ACK{0, {1, 1, 0, 30, kNow}});
  click(ui("Button_Tips_Confirm"));
  EXPECT_TRUE(sent<tagGMPKG_FEEDBACK_GET_REQ>());
  arrive(tagGMPKG_FEEDBACK_GET_ACK{.m_oFeedBack = {1, 2}, .m_nGold = 8});
  EXPECT_EQ(player.m_nGold, 8);
  EXPECT_TRUE(ui("Image_Yiquanbu_Lingqu").IsShown());
  EXPECT_FALSE(ui("Button_Tips_Confirm").IsShown());
}

TEST_F(WelfareRecharge, TheVipBonusTellsWhatTheNextLevelNeeds) {
  texts({"4000166:%d"});
  rows(g_oTblVipBonus, "Vip CZItem BonusItem", {"0 11;1|12;1 13;1", "1 - 14;1"});
  rows(g_oTblVipRight, "Vip Recharge", {"0 0", "1 60"});
  open(kDialogLuxuryWelfare);
  arrive(tagGMPKG_RCG_BAG_ACK{{.m_nVipExp = 25}});
  arrive(tagGMPKG_FULI_VIPBONUS_DATA_ACK{0, 1, 0, 1});
  const Ui first = ui("Panel_One_Day_Welfare1"), next = ui("Panel_One_Day_Welfare3");
  EXPECT_THAT(itemsIn(first, 3), ElementsAre(11, 12, 0));
  EXPECT_EQ(text(next["Label_Time_Name"]), "4000166:35");
  EXPECT_FALSE(first["Button_Recharge"].IsShown());
  click(first["Button_Tips_Confirm"]);
  player.m_nVipLevel = 1;
  arrive(tagGMPKG_FULI_VIPBONUS_CZ_ACK());
  EXPECT_FALSE(first["Button_Tips_Confirm"].IsShown());
  EXPECT_FALSE(next.IsShown());
}

TEST_F(WelfareRecharge, TheLimitedRewardComputesItsDiscountUnlessItIsTold) {
  texts({"4000183:%d", "4000235"});
  running(3, 30);
  tagGMPKG_AMS_DATA_ACK answer{.m_oAct = {.m_nActivity = 30, .m_nEndTime = kNow + 26 * 3600}};
  answer.m_oAct.m_oOp.m_oVecItems.assign(5, {11, 1, 60});
  const struct {
    const char* description;
    Word offer;
    const char *discount, *paid;
  } cases[] = {{"a", 255, "0:", ""},
               {"a", 200, "100:", "200"},
               {"a|75", 200, "75:", "200"},
               {"a|75", 456, "75:", "456"}};
  for (const auto& c : cases) {
    player.SetServerTime(kNow);
    answer.m_oAct.m_strDesc = c.description;
    answer.m_oAct.m_oOp.m_nRecharge = c.offer;
    open(kDialogLimitReward);
    arrive(answer);
    EXPECT_EQ(text(ui("AtlasLabel_Special_Price_Num")), c.discount);
    EXPECT_EQ(text(ui("AtlasLabel_Daojishi")), "4000183:26:00:00");
    click(ui("Button_Tips_Confirm"));
    arrive(tagGMPKG_AMS_RCG_ACK());
    EXPECT_EQ(paid, c.paid);
    close();
  }
}

TEST_F(WelfareRecharge, ThreePermanentCardsOpenTheChest) {
  texts({"1001256", "1001259:%d"});
  rows(g_oTblFuLiForever, "ID VIP RechargeID Diamond", {"1 0 200 10", "2 0 200 20", "3 4 200 30"});
  open(kDialogFuliForever);
  const Ui cards = wnd;
  arrive(tagGMPKG_FULI_FOREVER_DATA_ACK{0, {{1, 1, 1}, {2, 1, 0}}});
  EXPECT_FALSE(ui("Card1")["Button_LingQu"].IsShown());
  EXPECT_FALSE(ui("Card3")["Button_active"].IsShown());
  EXPECT_EQ(text(ui("Label_Vip_Tip")), "1001259:4");
  click(ui("Card2")["Button_LingQu"]);
  EXPECT_EQ(asked<tagGMPKG_FULI_FOREVER_DIAMOND_REQ>().m_nCard, 2);
  const auto take = [&] {
    wnd = cards;
    click(ui("Button_BaoXiang"));
    wnd = home().GetTopDialog();
    click(ui("Button_Tips_Confirm"));
  };
  take();
  EXPECT_EQ(toast(), "1001256");
  close();
  arrive(tagGMPKG_FULI_FOREVER_DATA_ACK{0, {{1}, {2}, {3}}});
  take();
  arrive(tagGMPKG_FULI_FOREVER_REWARD_ACK{.m_oVecItem = {{11, 1}}});
  EXPECT_EQ(topType(), kDialogFuliForever);
  EXPECT_TRUE(gainsShown());
}
}  // namespace
