#include "features/store/store_shelf.h"

#include "features/store/customer.h"
#include "tables/companion_tables.h"

namespace {
struct StoreShelfTest : CustomerTest {
  StoreShelfTest() {
    rows(g_oTblItem, "ItemID Name", {"1001 Bolt"});
    rows(g_oTblStoreLevel, "Type MinLevel MaxLevel RefreshType", {"10 1 99 7"});
    rows(g_oTblRefresh, "Type Times Cost1", {"7 0 3;100", "7 1 1001;900"});
    texts({"1000198:%s/%s/%d", "1000204:changed", "1000143:poor", "2000001:diamonds"});
  }
  static tagGMPKG_STORE_DATA_ACK stock(StoreType type, int count, Dword seconds = 3725) {
    tagGMPKG_STORE_DATA_ACK ack{.m_nStore = type, .m_nRefreshTime = kNow + seconds, .m_nServerTime = kNow};
    for (int i = 0; i < count; ++i) ack.m_oVecItems.push_back({kItem, 2, 2, 10 + i, Byte(i != 1)});
    return ack;
  }
  static std::vector<Ui> cells(const Ui& wnd) { return all(wnd, "Panel_Shop_Goods_Bg"); }
};

TEST_F(StoreShelfTest, ShowsAsManyGoodsAsHaveComeAndFit) {
  const Ui wnd = open(kDialogSkyLadderStore, stock(kStoreSkyLadder, 7));
  ASSERT_EQ(cells(wnd).size(), 6u);
  EXPECT_EQ(text(cells(wnd)[5]["AtlasLabel_Money_Number"]), "15");
  EXPECT_FALSE(cells(wnd)[1]["Button_Tips_Confirm"].IsShown());
  EXPECT_TRUE(cells(wnd)[1]["Image_Shop_Purchased"].IsShown());
  answer(stock(kStoreSkyLadder, 3));
  EXPECT_EQ(cells(wnd).size(), 3u);
}

TEST_F(StoreShelfTest, NeverOpensWhenRefused) {
  const Ui wnd = open(kDialogMineStore, tagGMPKG_STORE_DATA_ACK{.m_nResult = 5});
  EXPECT_EQ(topType(), 0);
  EXPECT_FALSE(wnd);
}

TEST_F(StoreShelfTest, AsksOnceAtTheDeadline) {
  const Ui wnd = open(kDialogMysteryWarStore, stock(kStoreMysteryWar, 2, 90061));
  EXPECT_EQ(text(wnd["Label_Time"]), "01:01:01");
  answer(stock(kStoreMysteryWar, 2, 2));
  step(5);
  EXPECT_EQ(sent<tagGMPKG_STORE_DATA_REQ>().m_nStore, kStoreMysteryWar);
  answer(tagGMPKG_STORE_DATA_ACK{.m_nResult = 5});  // not yet, by the server's clock
  step(5);
  EXPECT_TRUE(sentNothing());
  step(6);
  sent<tagGMPKG_STORE_DATA_REQ>();
  answer(stock(kStoreMysteryWar, 4));
  EXPECT_EQ(cells(wnd).size(), 4u);
}

TEST_F(StoreShelfTest, StampsWhatIsBoughtAndReloadsGoodsThatHaveChanged) {
  const Ui wnd = open(kDialogSkyLadderStore, stock(kStoreSkyLadder, 4));
  press(cells(wnd)[3]["Button_Tips_Confirm"]);
  const auto request = sent<tagGMPKG_STORE_BUY_REQ>();
  EXPECT_EQ(request.m_nIndex, 3);
  EXPECT_EQ(request.m_nRefreshTime, kNow + 3725);
  answer(tagGMPKG_STORE_BUY_ACK{.m_nIndex = 3});
  EXPECT_THAT(toast(), testing::EndsWith("/Bolt/2"));
  EXPECT_TRUE(cells(wnd)[3]["Image_Shop_Purchased"].IsShown());

  press(cells(wnd)[0]["Button_Tips_Confirm"]);
  requests.take();
  answer(tagGMPKG_STORE_BUY_ACK{.m_nResult = 602});
  EXPECT_EQ(toast(), "1000204:changed");
  sent<tagGMPKG_STORE_DATA_REQ>();
}

TEST_F(StoreShelfTest, RefreshesOnceAtATimeAndBringsTheCellsHome) {
  const Ui wnd = open(kDialogSkyLadderStore, stock(kStoreSkyLadder, 5)), button = wnd["Button_Search"];
  const engine::Vec2 home = cells(wnd)[4].Get()->getPosition();
  press(button);
  answer(tagGMPKG_STORE_REFRESH_ACK{.m_nResult = 5});
  requests.take();
  press(button);
  press(button);
  sent<tagGMPKG_STORE_REFRESH_REQ>();
  answer(tagGMPKG_STORE_REFRESH_ACK{
      .m_nStore = kStoreSkyLadder, .m_nRefreshed = 1, .m_oVecItems = stock(kStoreSkyLadder, 6).m_oVecItems});
  press(cells(wnd)[0]["Button_Tips_Confirm"]);  // it still shows the old goods
  step(1);
  press(button);
  EXPECT_TRUE(sentNothing());
  ASSERT_EQ(cells(wnd).size(), 6u);
  EXPECT_EQ(cells(wnd)[4].Get()->getPosition().x, home.x);
  EXPECT_EQ(text(wnd["AtlasLabel_Treasure_Quantity"]), "5/900");
  step(1);
  press(button);
  EXPECT_EQ(question(), "2000001:diamonds");
}

TEST_F(StoreShelfTest, TheTowerChecksDiamondsAndTakesTheAnswersCoins) {
  player.m_nDiamond = 12;
  const Ui wnd = open(kDialogTowerStore, stock(kStoreTower, 8));
  EXPECT_EQ(text(wnd["Label_Time_Left"]), "01: 02: 05");
  press(cells(wnd).at(3)["Button_Tips_Confirm"]);
  EXPECT_EQ(question(), "2000001:diamonds");
  press(cells(wnd)[2]["Button_Tips_Confirm"]);
  sent<tagGMPKG_STORE_BUY_REQ>();
  answer(tagGMPKG_STORE_BUY_ACK{.m_nIndex = 2, .m_nStarCoin = 77});
  EXPECT_EQ(text(wnd["Panel_Arena_Shop_Top"]["Label_Coin_Number"]), "77");
}

TEST_F(StoreShelfTest, TheNebulaMarksFinePiecesOnceEnoughAreHeld) {
  rows(g_oTblItem, "ItemID Color Icon", {"1001 5 8"});
  rows(g_oTblGuaZai, "ID Position Color", {"7 2 4", "8 2 5"});
  player.m_oMountBag.m_oVecGuaZais = {{.m_nItem = 7}};
  const Ui wnd = open(kDialogNebulaMineStore, stock(kStoreNebula, 1));
  for (const Word held : {19, 20}) {
    player.m_oVecItems = {item(3, held)};
    answer(stock(kStoreNebula, 1));
    EXPECT_EQ(cells(wnd).at(0)["Image_Shop_Free"].IsShown(), held == 20);
  }
}

TEST_F(StoreShelfTest, TheCrossArenaKeepsItsRefreshedGoods) {
  const Ui wnd = open(kDialogCrossArenaStore, stock(kStoreCrossArena, 2));
  listen("NC_CROSSARENA_CHANGE_REFRESH_ITEM_NTF");
  press(wnd["Button_Search"]);
  answer(tagGMPKG_STORE_REFRESH_ACK{.m_nStore = kStoreCrossArena,
                                    .m_oVecItems = stock(kStoreCrossArena, 8).m_oVecItems});
  step(1);
  EXPECT_EQ(all(wnd, "Panel_Goods_Bg").size(), 8u);
  EXPECT_NE(heard, "");
}

TEST_F(StoreShelfTest, TheArenasPageSellsForPoints) {
  player.setIfJumpToArenaStore(true);
  const Ui arena = open(kDialogArena);
  auto goods = stock(kStoreArena, 8, 3661);
  goods.m_nArenaPoint = 12;
  answer(goods);
  requests.take();
  const Ui root = all(arena, "Normal_Arena_Shop").at(0);
  EXPECT_EQ(text(root["Label_Time"]), "01:01:01");
  press(cells(root).at(3)["Button_Tips_Confirm"]);
  EXPECT_EQ(toast(), "1000143:poor");
  press(cells(root)[2]["Button_Tips_Confirm"]);
  sent<tagGMPKG_STORE_BUY_REQ>();
  answer(tagGMPKG_STORE_BUY_ACK{.m_nIndex = 2, .m_nArenaPoint = 1});
  step(0.5f);
  EXPECT_EQ(text(root["Label_Integral_Number"]), "1");
  EXPECT_FALSE(cells(root)[2]["Button_Tips_Confirm"].IsShown());
}
}  // namespace
