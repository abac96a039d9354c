#include "features/bag/item_bag_dialog.h"
#include "features/bag/item_multi_use.h"
#include "features/bag/item_rules.h"
#include "features/leader_equip/equip_data.h"
#include "net/packets/item.h"
#include "net/packets/leader.h"
#include "support/played_account.h"
#include "tables/shop_tables.h"
#include "ui/tip_wnd.h"

namespace {
constexpr Word kBox = 100, kChest = 101, kJunk = 102, kDear = 103, kPiece = 104, kGear = 105, kStray = 106;

struct ItemBag : PlayedAccount {
  ItemBag() {
    texts({"1000377", "1000379", "1000380", "2004069", "1000381", "1000130 %s", "1000131", "1000114",
           "1000115", "1000116", "1000494 %s", "2000012", "2000013", "2000015", "2000016", "2000017"});
    rows(g_oTblItemType, "TypeID BagTypeName IsAttr",
         {"1 1000379 1", "3 1000381 0", "4 nowhere 0", "9 1000379 1", "10 1000381 0", "50 1000381 0",
          "52 1000381 0"});
    rows(g_oTblItem, "ItemID Name Type Quality Level SellType SellPrice",
         {"100 box 50 300 1 0 0", "101 chest 52 300 1 0 0", "102 junk 3 100 1 1 25", "103 dear 3 100 2 3 25",
          "104 piece 3 100 1 1 0", "105 gear 9 400 1 1 100", "106 stray 4 0 0 0 0", "107 relic 1 0 0 0 0",
          "997 stone 10 0 0 0 0"});
    rows(g_oTblVipRight, "Vip BagSize", {"0 6"});
  }
  void tapItem(Word item) {
    if (topType() != kDialogBag) open(kDialogBag);
    for (ItemObject* const icon : icons(top())) {
      if (icon->getItemId() == item) return press(icon->getParent());
    }
    FAIL() << item;
  }
  static Ui shown(const char* name) {
    for (const Ui& widget : all(CommonWnd::Get(), name)) {
      if (seen(widget)) return widget;
    }
    return {};
  }
};

TEST_F(ItemBag, TabsHoldTheirItemsBestFirst) {
  for (Word item = kBox; item <= kStray; ++item) hold(item, 1);
  open(kDialogBag);
  EXPECT_THAT(items(top()), ElementsAre(kBox, kChest, kDear, kPiece, kJunk));
  EXPECT_EQ(listed(top()).size(), 5u);
  EXPECT_EQ(text(top()["Label_Bag_Total_Number"]), "[230,63,5]7[66,199,254]/6");
  press(top()["CheckBox_Bg_Equip"]);
  TipWnd::Get()->ShowTipNode(nullptr);
  TipWnd::Close();
  EXPECT_THAT(items(top()), ElementsAre(kGear));
  hold(kGear, 0);
  EXPECT_THAT(items(top()), IsEmpty());
  EXPECT_FALSE(listed(top())[0].Tagged(0).As<engine::Widget>()->isTouchEnabled());
}

TEST_F(ItemBag, BoxesAreOpenedOneByOneUntilTheTipCloses) {
  hold(kBox, 3);
  tapItem(kBox);
  EXPECT_EQ(text(shown("Button_Tips_Confirm")), "1000130 1000116");
  press(shown("Button_Tips_Cancel"));
  press(shown("Button_Tips_Cancel"));
  EXPECT_EQ(sent<tagGMPKG_ITEM_USE_REQ>().m_nCount, 1);
  serve(tagGMPKG_ITEM_USE_ACK{0, change(kBox, 1)});
  EXPECT_FALSE(shown("Button_Tips_Confirm"));
  press(shown("Button_Tips_Single"));
  EXPECT_EQ(sent<tagGMPKG_ITEM_USE_REQ>().m_nSlot, kBox);
  serve(tagGMPKG_ITEM_USE_ACK{0, change(kBox, 0), {{kJunk, 2}}});
  step(1);
  EXPECT_FALSE(CommonWnd::Get()->isEnabled());
  EXPECT_THAT(gained(), ElementsAre(kJunk));
}

TEST_F(ItemBag, WhatABoxLeavesInItsSlotIsNotOpenedWithIt) {
  hold(kBox, 1);
  tapItem(kBox);
  press(shown("Button_Tips_Single"));
  serve(tagGMPKG_ITEM_USE_ACK{0, {.m_oVecItems = {{kBox, kChest, 1, 1}}}, {{kChest, 1}}});
  step(1);
  EXPECT_FALSE(CommonWnd::Get()->isEnabled());
}

TEST_F(ItemBag, BoxesAreOpenedFiveAtATime) {
  hold(kBox, 7);
  tapItem(kBox);
  press(shown("Button_Tips_Confirm"));
  EXPECT_EQ(sent<tagGMPKG_ITEM_USE_REQ>().m_nCount, 5);
  serve(tagGMPKG_ITEM_USE_ACK{
      0, change(kBox, 2), {{kJunk, 2}, {kDear, 1}, {0, -1}, {0, -1}, {kPiece, 5}, {0, -1}}});
  step(1);
  EXPECT_THAT(allTexts(top(), "Label_Sweep_Text"),
              ElementsAre("1000494 1000114", "1000494 1000115", "1000494 1000116"));
  EXPECT_THAT(items(top()), ElementsAre(kJunk, kDear, kPiece));
  press(top()["Button_Use"]);
  EXPECT_EQ(sent<tagGMPKG_ITEM_USE_REQ>().m_nCount, 2);
  serve(tagGMPKG_ITEM_USE_ACK{0, change(kBox, 0), {{kDear, 1}}});
  step(1);
  EXPECT_THAT(items(top()), ElementsAre(kDear));
  EXPECT_FALSE(top()["Button_Use"].As<engine::Widget>()->isTouchEnabled());
}

TEST_F(ItemBag, ASaleOfSomeOfAStack) {
  hold(kJunk, 40);
  tapItem(kJunk);
  press(shown("Button_Tips_Cancel"));
  EXPECT_EQ(text(shown("Label_Sold_Income_Num")), "1000");
  for (const char* button : {"Button_Sold_Add", "Button_Sold_Minus"}) {
    press(shown(button));
    step(0.2f);
  }
  EXPECT_EQ(text(shown("Label_Sold_Income_Num")), "975");
  press(shown("Button_Tips_Confirm"));
  const auto sale = sent<tagGMPKG_ITEM_SELL_REQ>().m_oVecItems.at(0);
  EXPECT_EQ(std::pair(sale.m_nSlot, sale.m_nCount), std::pair(kJunk, Word(39)));
  serve(tagGMPKG_ITEM_SELL_ACK{975, change(kJunk, 1)});
  EXPECT_EQ(toast(), "2000017");
  EXPECT_EQ(player.m_nGold, 975);
  EXPECT_EQ(player.GetItemCountByID(kJunk), 1u);
}

TEST_F(ItemBag, AHeldButtonCountsOnUntilItIsLetGo) {
  hold(kJunk, 40);
  tapItem(kJunk);
  press(shown("Button_Tips_Cancel"));
  const auto count = [] { return std::stoi(text(shown("Label_Sold_Num"))); };
  touch(shown("Button_Sold_Minus"), engine::TouchPhase::Began);
  step(0.4f);
  EXPECT_EQ(count(), 40);
  for (int frame = 0; frame < 10; ++frame) step(0.1f);
  touch(shown("Button_Sold_Minus"), engine::TouchPhase::Cancelled);
  const int reached = count();
  EXPECT_LT(reached, 35);
  step(1);
  EXPECT_EQ(count(), reached);
}

TEST_F(ItemBag, ADearItemAsksFirstAndNoChangeMeansNoSale) {
  hold(kDear, 1);
  tapItem(kDear);
  press(shown("Button_Tips_Cancel"));
  press(shown("Button_Tips_Confirm"));
  EXPECT_EQ(timesSent<tagGMPKG_ITEM_SELL_REQ>(), 0);
  press(question()["Button_Tips_Confirm"]);
  sent<tagGMPKG_ITEM_SELL_REQ>();
  serve(tagGMPKG_ITEM_SELL_ACK{});
  EXPECT_EQ(toast(), "2000016");
  tapItem(kDear);
  press(shown("Button_Tips_Cancel"));
  press(shown("Button_Tips_Confirm"));
  press(question()["Button_Tips_Confirm"]);
  serve(tagGMPKG_ITEM_SELL_ACK{0, change(kDear, 0)});
  EXPECT_EQ(toast(), "2000017") << "sold for no gold";
  EXPECT_EQ(player.GetItemCountByID(kDear), 0u);
  EXPECT_EQ(GetSellPrice({.m_oEquip = {.m_nWorth = 300}}, *g_oTblItem.Get(kGear)), 400);
}

TEST_F(ItemBag, TheChoiceOfAChestLastsIntoItsCount) {
  rows(g_oTblChest, "ChestID Items", {"101 102;1|103;2|104;3"});
  hold(kChest, 12);
  tapItem(kChest);
  press(all(CommonWnd::Get(), "Panel_Item").at(2));
  press(shown("Button_Tips_Cancel"));
  for (int i = 0; i < 3; ++i) press(shown("Button_Sold_Add"));
  EXPECT_EQ(shown("Slider_Sold_Num").As<engine::Slider>()->getPercent(), 25);
  press(shown("Button_Tips_Confirm"));
  const auto use = sent<tagGMPKG_ITEM_USE_REQ>();
  EXPECT_EQ(std::tuple(use.m_nSlot, use.m_nCount, use.m_nMode), std::tuple(kChest, 3, 2));
}

TEST_F(ItemBag, PiecesAreComposedForGold) {
  rows(g_oTblHeCheng, "ItemID GoldCost", {"104 10"});
  hold(kPiece, 5);
  player.m_nGold = 9;
  tapItem(kPiece);
  press(shown("Button_Tips_Cancel"));
  EXPECT_EQ(timesSent<tagGMPKG_ITEM_HECHENG_REQ>(), 0);
  player.m_nGold = 10;
  tapItem(kPiece);
  press(shown("Button_Tips_Cancel"));
  EXPECT_EQ(sent<tagGMPKG_ITEM_HECHENG_REQ>().m_nSlot, kPiece);
}

TEST_F(ItemBag, TheLeadersEquipmentFromTheBag) {
  rows(g_oTblLeaderEquip, "EquipID Quality Part Prop",
       {"107 12 2 1;5|2;6|3;7", "201 12 1 -", "202 11 2 -", "202 12 2 -"});
  rows(g_oTblPropName, "PropID Name", {"1 a", "3 c"});
  hold(107, 1);
  hold(997, 1);
  tapItem(997);
  press(shown("Button_Tips_Confirm"));
  EXPECT_EQ(toast(), "2000013");
  for (const tagGMDT_LEADEREQUIP& piece : {tagGMDT_LEADEREQUIP{201, 12}, {202, 11}})
    player.UpdateLeaderEquipByGMDT_LEADEREQUIP(piece);
  for (int i = 0; i < 2; ++i) ShowItemTip(107);
  EXPECT_THAT(allTexts(CommonWnd::Get(), "Label_Item_Attribute1"), ElementsAre("5", "7"));
  press(shown("Button_Tips_Confirm"));
  EXPECT_EQ(toast(), "2000012");
  player.UpdateLeaderEquipByGMDT_LEADEREQUIP({202, 12});
  ShowItemTip(107);
  press(shown("Button_Tips_Confirm"));
  EXPECT_EQ(sent<tagGMPKG_LEADEREQUIP_PUTON_REQ>().m_nSlot, 107);
  tagGMPKG_LEADEREQUIP_PUTON_ACK worn;
  worn.m_oOk = {{202, 12}, {.m_nSlot = 107, .m_nItem = 107}};
  serve(worn);
  EXPECT_EQ(topType(), kDialogLeaderEquip);
  NormalSceneData::GetInstance()->PopTopDialog();
  step(1);
  EXPECT_TRUE(top().As<UIBaseWnd>()->isEnabled());
  tapItem(997);
  press(shown("Button_Tips_Confirm"));
  EXPECT_EQ(topType(), kDialogLeaderEquip);
  EXPECT_EQ(EquipData::GetInstance()->getCrtEquipPart(), 2);
}
}  // namespace
