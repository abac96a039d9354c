#include "dialogs/base_widget.h"
#include "engine/settings.h"
#include "features/arena/arena_data.h"
#include "features/nuclear/nuclear_crisis_data.h"
#include "features/store/customer.h"
#include "features/store/piece_compose_page.h"
#include "features/tower/boss_tower_data.h"
#include "net/packets/activity_kinds.h"
#include "net/packets/arena.h"
#include "net/packets/dark.h"
#include "net/packets/mode_stores.h"
#include "net/packets/plane_piece.h"
#include "net/packets/plane_weapon.h"
#include "net/packets/recharge.h"
#include "tables/plane_tables.h"
#include "tables/rival_tables.h"
#include "ui/tip_wnd.h"

namespace {
constexpr const char* kConfirm = "Button_Tips_Confirm";

struct StoreWindows : CustomerTest {
  StoreWindows() { rows(g_oTblItem, "ItemID Name UnitPrice", {"1001 Bolt 0.5", "1002 Nut 1"}); }
  // So that a long list makes all its rows.
  void unfold(const Ui& wnd) {
    wnd["KXScrollView"].Get()->setContentSize({640, 3000});
    step(1);
  }
  void hold(Word pieces, Word souls, Word soul = 45001) {
    player.m_oVecItems = {item(3, pieces), {.m_nSlot = 4, .m_nItem = soul, .m_nKind = 1, .m_nCount = souls}};
  }
};

TEST_F(StoreWindows, ComposeAsOftenAsPiecesAndMaterialAllow) {
  rows(g_oTblMemberCompose, "ItemID Number ComposeSoul HigherID", {"1001 10 2 1002;1"});
  rows(g_oTblMemberHighCom, "ItemID Number ComposeCost HigherID", {"1001 10 2 1002"});
  const struct {
    bool higher, withoutMaterial;
    Word pieces, souls, wanted, count;
  } cases[] = {{false, true, 25, 0, 10, 2},  {false, false, 25, 3, 10, 1},  {false, false, 130, 99, 10, 10},
               {false, false, 9, 99, 1, 0},  {false, false, 25, 1, 1, 0},   {true, false, 99, 99, 10, 0},
               {true, true, 100, 19, 10, 0}, {true, false, 100, 20, 10, 10}};
  for (const auto& c : cases) {
    hold(c.pieces, c.souls, c.higher ? 45004 : 45001);
    EXPECT_EQ(PieceRecipe::Of(kItem, c.higher)->CountFor(c.wanted, c.withoutMaterial), c.count) << &c - cases;
  }
}

TEST_F(StoreWindows, ThePlaneShopTipsOnceAndComposesOneAtATime) {
  rows(g_oTblMemberCompose, "ItemID Number ComposeSoul HigherID", {"1001 10 2 1002;1"});
  hold(50, 50);
  const Ui wnd = open(kDialogMemberStore, tagGMPKG_STORE_DATA_ACK{.m_nStore = 5, .m_nRefreshTime = 9999});
  press(wnd["CheckBox_Shop_Compose"]);
  const Ui button = wnd["Panel_Shop_Compose"]["Panel_Shop_List"]["Button_Compse"];
  press(button);
  press(prompt()[kConfirm]);
  press(button);
  EXPECT_EQ(sent<tagGMPKG_MEMBER_PIECE_COM_REQ>().m_nCount, 1);
  EXPECT_EQ(engine::settings().getInt("IgnoreMemberStoreComposeTip"), 1);
  answer(tagGMPKG_MEMBER_PIECE_COM_ACK());
  step(3);
  press(button);
  sent<tagGMPKG_MEMBER_PIECE_COM_REQ>();
}

TEST_F(StoreWindows, TooFewCrystalsLeadToBreakingPieces) {
  rows(g_oTblMemberPieceCrystal, "ItemID Crystal", {"1001 6"});
  const Ui wnd =
      open(kDialogMemberStore,
           tagGMPKG_STORE_DATA_ACK{
               .m_nStore = 5, .m_nRefreshTime = 9999, .m_oVecItems = {{kItem, 1, 5, 5, 1}}, .m_nCrystal = 4});
  press(all(wnd, kConfirm).at(0));
  press(prompt()[kConfirm]);
  sent<tagGMPKG_MEMBER_PIECE_DATA_REQ>();
  answer(tagGMPKG_MEMBER_PIECE_DATA_ACK{.m_nCrystal = 4, .m_oVecPiece = {{1002, 1}, {kItem, 7}}});
  ASSERT_EQ(all(wnd, "Button_Deongaree_Sml").size(), 1u);
  press(wnd["Button_Deongaree_Sml"]);
  const Ui sale = prompt("Normal_Plane_Resolve.json");
  press(sale["Button_Sold_Max"]);
  press(sale["Button_Sold_Add"]);
  EXPECT_EQ(text(sale["AtlasLabel_Sold_Income_Num"]), "42");
  press(sale[kConfirm]);
  press(prompt()[kConfirm]);
  EXPECT_EQ(sent<tagGMPKG_MEMBER_PIECE_BREAK_REQ>().m_nCount, 7);
  answer(tagGMPKG_MEMBER_PIECE_BREAK_ACK{.m_nCrystal = 46});
  EXPECT_EQ(player.m_nPieceCrystal, 46);
}

TEST_F(StoreWindows, WeaponPiecesBecomeHonor) {
  const Ui wnd = open(kDialogFlyingChessHonorStore,
                      tagGMPKG_STORE_DATA_ACK{.m_nStore = 11, .m_nRefreshTime = kNow + 99});
  press(wnd["CheckBox_1"]);
  answer(tagGMPKG_MEMBER_WEAPON_PIECE_DATA_ACK{.m_oVecMemberWeaponPiece = {{kItem, 5}}});
  step(0.5f);
  requests.take();
  press(all(wnd, kConfirm).at(0));
  press(prompt("Normal_FlashLudo_Shop_Piece.json")[kConfirm]);
  EXPECT_EQ(sent<tagGMPKG_MEMBER_WEAPON_PIECE_BREAK_REQ>().m_nCount, 1);
  answer(tagGMPKG_MEMBER_WEAPON_PIECE_BREAK_ACK{.m_nHonor = 30, .m_oItemChange = change(4)});
  EXPECT_EQ(player.m_oFlyingChessBag.m_nHonor, 30u);
  EXPECT_EQ(items(), 4);
}

TEST_F(StoreWindows, TheDarkStoreTellsWhatASaleBrought) {
  rows(g_oTblDarkStore, "ItemID BuyDarkPoint SellDarkPoint", {"1001 40 15"});
  texts({"2004000:%d"});
  tagGMDT_DARK_BAG& bag = player.m_oLeader.m_oDarkBag;
  bag = {.m_oVecDarkItems = {{1002, 3}, {kItem, 10}}, .m_nPoint = 200};
  const Ui wnd = open(kDialogDarkHuntingStore);
  press(wnd["CheckBox_Vip_Gift"]);
  ASSERT_THAT(allTexts(wnd, "AtlasLabel_Price_Num"), ElementsAre("15"));
  press(all(wnd, kConfirm)[0]);
  const Ui sale = prompt("Normal_Plane_Resolve.json");
  for (int i = 0; i < 3; ++i) press(sale["Button_Sold_Minus"]);
  press(sale[kConfirm]);
  EXPECT_EQ(sent<tagGMPKG_DARK_SELL_ITEM_REQ>().m_oVecItems.at(0).m_nCount, 7);
  tagGMPKG_DARK_SELL_ITEM_ACK sold;
  sold.m_oOk = {305, {{kItem, 3}}};
  answer(sold);
  EXPECT_EQ(toast(), "2004000:105");
  EXPECT_EQ(bag.m_nPoint, 305);
}

TEST_F(StoreWindows, TheDevilStoreRefusesWhatIsLockedOrBoughtAndPutsThatLast) {
  rows(g_oTblStoreDevil, "ID Tab Item Price_DisCount BossTowerLimit BuyLimit",
       {"1 1 1001;1 10 0 1", "2 1 1002;1 20 30 0"});
  texts({"4000123:%d", "4000146:bought"});
  const Ui wnd = open(kDialogDevilStoreRoot, tagGMPKG_DEVIL_STORE_DATA_ACK{.m_nPoint = 950});
  unfold(wnd);
  press(all(wnd, "Button_Tips_Buy").at(1));
  EXPECT_EQ(toast(), "4000123:30");
  press(all(wnd, "Button_Tips_Buy")[0]);
  EXPECT_EQ(sent<tagGMPKG_DEVIL_STORE_BUY_REQ>().m_nGoods, 1);
  answer(tagGMPKG_DEVIL_STORE_BUY_ACK{.m_nGoods = 1, .m_nBought = 1, .m_nPoint = 940});
  step(1);
  EXPECT_THAT(allTexts(wnd, "Label_Name_Text"), ElementsAre("Nut", "Bolt"));
  press(all(wnd, "Button_Tips_Buy").at(1));
  EXPECT_EQ(toast(), "4000146:bought");
}

TEST_F(StoreWindows, TheDevilStoreHasItsGoodsAlsoWhenItIsOpenedAsItLeaves) {
  const tagGMPKG_DEVIL_STORE_DATA_ACK goods;
  open(kDialogDevilStoreRoot, goods);
  NormalSceneData::GetInstance()->PopTopDialog();
  open(kDialogDevilStoreRoot, goods);
  using normal_scene_ui::WidgetManager;
  EXPECT_TRUE(WidgetManager::GetInstance()->GetWidget(WidgetManager::kDevilStore)->isVisible());
}

TEST_F(StoreWindows, TheNuclearStoreListsWhatIsUnlockedAndTheNextGoal) {
  rows(g_oTblNuclearStore, "ID Name Cond CostType Cost",
       {"1 a 100 2 101", "2 b 150 2 100", "3 c 200 0 0", "4 d 300 0 0"});
  NuclearCrisisData::GetInstance()->m_iFirstScore = 150;
  const Ui wnd = open(kDialogNuclearStore, tagGMPKG_NUCLEAR_STORE_DATA_ACK{.m_oVecID = {3}});
  EXPECT_THAT(allTexts(wnd, "Label_Gift_Name"), ElementsAre("a", "b", "c"));
  for (const Ui& button : all(wnd, kConfirm)) press(button);
  EXPECT_EQ(sent<tagGMPKG_NUCLEAR_STORE_BUY_REQ>().m_nGoods, 2);
  answer(tagGMPKG_NUCLEAR_STORE_BUY_ACK{.m_nDiamond = 7, .m_oVecIDS = {2, 3}});
  EXPECT_EQ(player.m_nDiamond, 7);
  EXPECT_EQ(all(wnd, "Image_Shop_Purchased").size(), 2u);
}

TEST_F(StoreWindows, WhatIsBoughtIsShownAlsoToWhoHasLeft) {
  answer(tagGMPKG_NUCLEAR_STORE_BUY_ACK{.m_oVecItemShow = {{kItem, 5}}});
  EXPECT_TRUE(ItemGotView::Get()->isEnabled());
  ItemGotView::Get()->setEnabled(false);
  tagGMPKG_DARK_BUY_ITEM_ACK bought;
  bought.m_oOk.m_nItem = kItem;
  answer(bought);
  EXPECT_TRUE(ItemGotView::Get()->isEnabled());
}

TEST_F(StoreWindows, TheRankStoreGoesByTheBestRankAndTheDaysPurchases) {
  rows(g_oTblRankStore, "StoreID ID Goods Price LevelLimit NeedRank PurchaseNum",
       {"1 1 1001;1 5;10 1 50 0;3|5;9", "0 2 1001;1 5;10 31 50 0;3", "0 3 1001;1 5;10 1 49 0;3",
        "2 4 1002;1 5;10 0 50 0;1"});
  texts({"4000025:%d", "4000026:%d"});
  ArenaData::GetInstance()->m_nRank = 80;
  player.m_oExtBag.m_nBestArenaRank = 50;  // from the login
  const Ui wnd = open(kDialogArenaRankStore,
                      tagGMPKG_RANK_STORE_DATA_ACK{.m_nStore = 1, .m_oVecItem = {{1, 3}, {1, 1}}});
  unfold(wnd);
  EXPECT_THAT(allTexts(wnd, "Label_Vip_Number"), ElementsAre("4000025:2", "4000026:49"));
  press(wnd["CheckBox_Rankstore_Achieve"]);
  answer(tagGMPKG_RANK_STORE_DATA_ACK{.m_nStore = 2, .m_oVecItem = {{4, 1}}});
  EXPECT_TRUE(wnd["Image_empty"].IsShown());
}

TEST_F(StoreWindows, AnUnknownRankUnlocksNothingAndIsAskedFor) {
  rows(g_oTblRankStore, "StoreID ID Goods Price LevelLimit NeedRank PurchaseNum",
       {"1 1 1001;1 5;10 1 50 0;3"});
  const Ui wnd = OpenDialog(kDialogArenaRankStore);
  EXPECT_THAT(asked(), ElementsAre(GMPKG_RANK_STORE_DATA_REQ, GMPKG_ARENA_OPEN_REQ));
  answer(tagGMPKG_RANK_STORE_DATA_ACK{.m_nStore = 1});
  unfold(wnd);
  const Ui button = all(wnd, kConfirm).at(0);
  EXPECT_FALSE(button.As<engine::Widget>()->isEnabled());
  answer(tagGMPKG_ARENA_OPEN_ACK{0, {.m_nRank = 50}});
  EXPECT_TRUE(button.As<engine::Widget>()->isEnabled());
}

TEST_F(StoreWindows, TheFloorStoreGetsDearerAndMovesOnWithTheTower) {
  rows(g_oTblTowerFloorStore, "CondFloor CostType Cost AddCost", {"5 2 60 40", "10 2 1 1"});
  const Ui wnd = open(
      kDialogTowerFloorStore,
      tagGMPKG_TOWER_FLOOR_STORE_DATA_ACK{.m_nFloor = 5, .m_nBought = 1, .m_oVecItem = {{0, kItem, 3, 1}}});
  EXPECT_EQ(text(wnd["Panel_Icon_Shape_Item1"]["AtlasLabel_Diamond_Number"]), "1");
  press(wnd[kConfirm]);
  sent<tagGMPKG_TOWER_FLOOR_STORE_BUY_REQ>();
  answer(tagGMPKG_TOWER_FLOOR_STORE_BUY_ACK{.m_nDiamond = 139, .m_nBought = 2});
  press(wnd[kConfirm]);
  BossTowerData::GetInstance()->m_oBag.m_nFloor = 9;
  press(wnd["Button_Tips_Cancel"]);
  EXPECT_TRUE(sentNothing());
  BossTowerData::GetInstance()->m_oBag.m_nFloor = 10;
  press(wnd["Button_Tips_Cancel"]);
  sent<tagGMPKG_TOWER_FLOOR_STORE_NEXT_REQ>();
}

TEST_F(StoreWindows, OffersTipUntilThePlayerSaysNoMore) {
  rows(g_oTblMiBaoStore, "BuyTimes Cost Rebate", {"1 100 20", "2 50 0"});
  CommonWnd::ShowLayout("Normal_Hidetreasure_Tips.json")["Button_Tips_Cancel"].Text("another's caption");
  CommonWnd::Get()->setEnabled(false);
  const Ui wnd = open(kDialogMiBao, tagGMPKG_MIBAO_STORE_DATA_ACK{.m_nOffer = 1, .m_nItem = kItem});
  press(wnd[kConfirm]);
  EXPECT_TRUE(sentNothing());
  const Ui tip = prompt("Normal_Hidetreasure_Tips.json");
  EXPECT_NE(text(tip["Button_Tips_Cancel"]), "another's caption");
  tip["CheckBox_Armycorps_Checked"].Select();
  press(tip["Button_Tips_Cancel"]);
  sent<tagGMPKG_MIBAO_STORE_BUY_REQ>();
  answer(tagGMPKG_MIBAO_STORE_BUY_ACK{.m_nDiamond = 50, .m_nOffer = 2});
  press(wnd[kConfirm]);
  sent<tagGMPKG_MIBAO_STORE_BUY_REQ>();
  answer(tagGMPKG_MIBAO_STORE_BUY_ACK{.m_nOffer = 3});
  EXPECT_TRUE(wnd["Image_Tips"].IsShown());
  requests.reconnect();
  step(0.1f);
  const tagGMPKG_MIBAO_STORE_DATA_ACK soldOut{.m_nResult = 1602, .m_nOffer = 3};
  answer(soldOut);
  EXPECT_EQ(topType(), kDialogMiBao);
  answer(tagGMPKG_RCG_ACK());
  answer(soldOut);
  EXPECT_EQ(topType(), kDialogMiBao);
}

TEST_F(StoreWindows, TheVipStoreAsksForItsLevel) {
  rows(g_oTblVIPStore, "BuyTimes VIPLevel Cost", {"1 2 100"});
  texts({"2000101:vip"});
  const Ui wnd = open(kDialogVIPStore,
                      tagGMPKG_VIP_STORE_DATA_ACK{.m_nResult = 1604, .m_nOffer = 1, .m_nSkipTipFlag = 1});
  player.m_nVipLevel = 1;
  press(wnd[kConfirm]);
  EXPECT_EQ(question(), "2000101:vip");
  player.m_nVipLevel = 2;
  press(wnd[kConfirm]);
  sent<tagGMPKG_VIP_STORE_BUY_REQ>();
  requests.reconnect();
  step(0.1f);
  answer(tagGMPKG_VIP_STORE_DATA_ACK{.m_nResult = 1604, .m_nOffer = 2});
  EXPECT_TRUE(wnd["Panel_Item_Sell_Finish"].IsShown()) << "it was the last, and its answer was lost";
}

TEST_F(StoreWindows, PurpleGiftsCostByTheirTiers) {
  rows(g_oTblZiZuanGiftLimit, "ID Limit Cost Items Level ShowType",
       {"1 4 1;10|3;20 1001;1 1 1", "2 4 1;10 1001;1 31 1", "3 4 1;10 1001;1 1 0"});
  texts({"1000212:short"});
  player.UpdatePlayerZiZuan(49);
  const Ui wnd = open(kDialogZiZuanStore, tagGMPKG_ZIZUAN_GIFT_DATA_ACK{.m_oVecGift = {{1, 1}}});
  ASSERT_EQ(all(wnd, kConfirm).size(), 1u);
  for (const int held : {49, 50}) {
    player.UpdatePlayerZiZuan(held);
    press(wnd[kConfirm]);
    const Ui choice = prompt("Normal_StoreDiamond_Buy.json");
    press(choice["Button_Sold_Max"]);
    EXPECT_EQ(text(choice["AtlasLabel_Diamond_Number"]), "50");
    press(choice[kConfirm]);
  }
  EXPECT_EQ(toast(), "1000212:short");
  EXPECT_EQ(sent<tagGMPKG_ZIZUAN_GIFT_BUY_REQ>().m_nCount, 3);
  answer(tagGMPKG_ZIZUAN_GIFT_BUY_ACK{.m_oVecGift = {{1, 4}}});
  EXPECT_THAT(all(wnd, kConfirm), IsEmpty());
}

TEST_F(StoreWindows, SuppliesAreBoughtInASecondWindow) {
  rows(g_oTblRepo, "System Max CostDiamod ShowOrder", {"1 9 30 2", "2 9 30 1"});
  texts({"1001304:%d/%d", "1001307:out", "1000400:poor"});
  const Ui wnd = open(kDialogRepo, tagGMPKG_REPO_DATA_ACK{.m_oVecRepo = {{1, 4}}});
  press(all(wnd, kConfirm).at(0));
  EXPECT_EQ(toast(), "1001307:out");
  press(all(wnd, kConfirm).at(1));
  const Ui choice = NormalSceneData::GetInstance()->GetTopDialog();
  press(choice["Button_Tips_Max"]);
  press(choice[kConfirm]);
  EXPECT_EQ(toast(), "1000400:poor");
  press(choice["Button_Sold_Minus"]);
  TipWnd::Get()->ShowTipNode(nullptr);
  TipWnd::Close();
  press(choice[kConfirm]);
  EXPECT_EQ(sent<tagGMPKG_REPO_REQ>().m_nCount, 3);
  answer(tagGMPKG_REPO_ACK{.m_oVecRepo = {{1, 1}}});
  EXPECT_EQ(topType(), kDialogRepo);
  EXPECT_THAT(allTexts(wnd, "Label_Action"), ElementsAre("1001304:0/9", "1001304:1/9"));

  press(all(wnd, kConfirm).at(1));
  for (const Int left : {1, 0}) {  // once the line was lost, and once a purchase with it
    requests.reconnect();
    step(0.1f);
    answer(tagGMPKG_REPO_DATA_ACK{.m_oVecRepo = {{1, left}}});
    EXPECT_EQ(topType(), left ? kDialogRepoBuy : kDialogRepo);
  }
}

TEST_F(StoreWindows, HonorExchangesThatAreUsedUpComeLast) {
  texts({"4000565:%s", "4000566:%s", "4000567:%d", "4000568:%d-%d", "4000270:broken"});
  tagGMPKG_AMS_RANK_REWARD_DATA_ACK data{.m_oAct = running(15), .m_oVecJoin = {{0, 5}, {1, 4}}};
  data.m_oAct.m_nJoinLimit = 5;
  data.m_oAct.m_oOp.m_oVecFenCfg = {{0, {{kItem, 1}}}, {0, {{kItem, 1}}}};
  data.m_oAct.m_oVecRuleCfg = {{{{71, ">=", 1}, {71, "<=", 1}}}, {{{70, ">=", 4}, {70, "<=", 10}}}};
  data.m_oAct.m_oVecCostCfg.resize(2);
  const Ui wnd = open(kDialogHonorExchange, data);
  EXPECT_THAT(allTexts(wnd, "Label_Condition"), ElementsAre("4000566:4000568:4-10", "4000565:4000567:1"));
  for (const Ui& button : all(wnd, "Button_Get")) press(button);
  EXPECT_EQ(sent<tagGMPKG_AMS_RANK_REWARD_REQ>().m_nIndex, 1);
  data.m_oAct.m_oVecRuleCfg.pop_back();
  answer(data);
  EXPECT_EQ(toast(), "4000270:broken");
}

TEST_F(StoreWindows, LuckIsClaimedAtItsGoalAndUntilTheEnd) {
  rows(g_oTblParam, "ParamID Value", {"325 500"});
  tagGMPKG_AMS_OUQI_DATA_ACK data{.m_oAct = running(11), .m_oOuQi = {499}};
  data.m_oAct.m_nEndTime = kNow + 6;
  const Ui wnd = open(kDialogOuQi, data);
  press(wnd["Button_BaoJi"]);
  EXPECT_TRUE(sentNothing());
  answer(tagGMPKG_AMS_OUQI_RCG_NTF{.m_oItemChange = change(9), .m_oOuQi = {500}});
  EXPECT_EQ(items(), 9);
  press(wnd["Button_BaoJi"]);
  sent<tagGMPKG_AMS_OUQI_REWARD_REQ>();
  step(8);
  EXPECT_TRUE(wnd["Button_QiangGou"].As<engine::Widget>()->isGray());
}
}  // namespace
