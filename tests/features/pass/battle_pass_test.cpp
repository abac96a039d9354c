#include "net/packets/battle_pass.h"
#include "features/pass/zhan_ling_data.h"
#include "support/played_account.h"
#include "tables/shop_tables.h"
#include "ui/tip_wnd.h"

namespace {
struct BattlePassWindows : PlayedAccount {
  BattlePassWindows() {
    std::vector<std::string> levels, all;
    for (int level = 1; level <= 12; ++level)
      levels.push_back(Format("%d %d %d %d;1 21;1|22;1 23;1 %d", level == 1 ? 3 : 0, level,
                              50 * level * (level + 1), level, level <= 7 ? 100 : 200));
    for (int item = 1; item <= 23; ++item) all.push_back(std::to_string(item));
    rows(g_oTblZLReward, "Month Level Exp OrdinaryReward FlyReward TrumpReward BuyLeveDiamondlCost", levels);
    rows(g_oTblItem, "ItemID", all);
    rows(g_oTblZLTask, "ID Var WindowID", {"1 2000 167"});
    texts({"1000400", "1001360", "4000235"});
  }
  void openWith(tagGMDT_ZHANLING_BAG bag) {
    OpenDialog(kDialogZhanLingMain);
    sent<tagGMPKG_ZHANLING_DATA_REQ>();
    EXPECT_EQ(topType(), 0);
    serve(tagGMPKG_ZHANLING_DATA_ACK{0, bag});
    step(0.6f);
  }
  static std::string states(const Ui& row) {
    std::string found;
    for (int slot = 1; slot <= 5; ++slot) {
      const Ui panel = row[Format("Panel_Icon_Shape_Item%d", slot)];
      found += !seen(panel)                    ? '-'
               : seen(panel["Image_Lock"])     ? 'L'
               : seen(panel["Image_Received"]) ? 'T'
                                               : 'o';
    }
    return found;
  }

  ZhanLingData& pass = *ZhanLingData::GetInstance();
};

TEST_F(BattlePassWindows, ExperienceWithinALevel) {
  const std::tuple<Byte, Word, Dword, Dword, Dword> cases[] = {{3, 0, 50, 50, 100},
                                                               {3, 2, 350, 50, 300},
                                                               {3, 12, 7900, 100, 9999},
                                                               {3, 40, 7900, 100, 9999},
                                                               {9, 2, 5, 5, 9999}};
  for (const auto& [month, level, exp, within, needed] : cases) {
    pass.SetZhanLingData({month, level, exp});
    EXPECT_EQ(std::pair(pass.GetZhanLingCurExp(), pass.GetZhanLingLvExp()), std::pair(within, needed))
        << level;
  }
}

TEST_F(BattlePassWindows, NothingIsAskedWhileItIsClosed) {
  rows(g_oTblSystem, "SystemID OpenLevel OpenCond", {"103 31 1"});
  ZhanLingData::RequestZhanLingData();
  ZhanLingData::RequestRewardAll();
  EXPECT_THAT(requests.take(), IsEmpty());
}

TEST_F(BattlePassWindows, TiersOpenByLevelAndGrade) {
  openWith({3, 2, 300, 1, {1}});
  const auto levels = listed(top());
  EXPECT_THAT((std::vector{states(levels[0]), states(levels[1]), states(levels[2])}),
              ElementsAre("TooL-", "oooL-", "LLLL-"));
  EXPECT_EQ(text(top()["Image_Speical_Bg"]["Label_Index"]), "5");
  press(levels[1]["Panel_Icon_Shape_Item3"]["Image_Icon_Png"]);
  const auto claim = sent<tagGMPKG_ZHANLING_REWARD_REQ>();
  EXPECT_EQ(std::pair(claim.m_nLevel, claim.m_nKind), std::pair(Word(2), Byte(kFlyReward)));
  serve(tagGMPKG_ZHANLING_REWARD_ACK{0, {}, 2, 2});
  serve(tagGMPKG_ZHANLING_REWARD_ACK{0, {}, 0, 7});
  serve(tagGMPKG_ZHANLING_REWARD_ACK{0, {}, 13, 7});
  EXPECT_EQ(states(levels[1]), "oTTL-");
}

TEST_F(BattlePassWindows, ManyItemsShowTenAtATime) {
  openWith({3});
  tagGMPKG_ZHANLING_REWARD_ALL_ACK all;
  for (Word item = 1; item <= 23; ++item) all.m_oVecGetItem.push_back({item, 1});
  serve(all);
  for (const auto& [count, first] :
       {std::pair(10u, 23), {10u, 13}, {3u, 2}}) {  // of three, the first is in the middle
    step(2);
    ASSERT_EQ(gained().size(), count);
    EXPECT_EQ(gained().front(), first);
    ItemGotView::Get()->setEnabled(false);
  }
  EXPECT_FALSE(ItemGotView::Get()->isEnabled());
}

TEST_F(BattlePassWindows, TheWorldBossIsGoneToOnlyInItsHours) {
  constexpr Dword kMondayAtTen = 1'699'840'800;
  openWith({3});
  press(top()["CheckBox_Task"]);
  player.SetServerTime(kMondayAtTen);
  press(top()["Button_Goto"]);
  EXPECT_EQ(toast(), "1001360");
  player.SetServerTime(kMondayAtTen + 24 * 3600);
  press(top()["Button_Goto"]);
  EXPECT_NE(topType(), kDialogZhanLingMain);
}

TEST_F(BattlePassWindows, LevelsAreBoughtAsFarAsDiamondsGo) {
  pass.SetZhanLingData({3, 5});
  player.m_nDiamond = 450;
  open(kDialogZhanLingBuyLevel);
  press(top()["Button_Sold_Minus"]);
  for (int i = 0; i < 4; ++i) press(top()["Button_Sold_Add"]);
  TipWnd::Get()->ShowTipNode(nullptr);
  TipWnd::Close();
  EXPECT_EQ(text(top()["AtlasLabel_Diamond_Number"]), "400");
  player.m_nDiamond = 399;
  press(top()["Button_Tips_Confirm"]);
  EXPECT_EQ(toast(), "1000400");
  press(top()["Button_Tips_Max"]);
  press(top()["Button_Tips_Confirm"]);
  EXPECT_EQ(sent<tagGMPKG_ZHANLING_BUY_LEVEL_REQ>().m_nCount, 2);
}

// Opened again before the answer to the last purchase.
TEST_F(BattlePassWindows, TheNextLevelHasItsOwnPrice) {
  player.m_nDiamond = 1000;
  pass.SetZhanLingData({3, 6});
  open(kDialogZhanLingBuyLevel);
  press(top()["Button_Tips_Confirm"]);
  sent<tagGMPKG_ZHANLING_BUY_LEVEL_REQ>();
  open(kDialogZhanLingBuyLevel);
  EXPECT_EQ(text(top()["AtlasLabel_Diamond_Number"]), "100");
  serve(tagGMPKG_ZHANLING_BUY_LEVEL_ACK{0, {3, 7}});
  EXPECT_EQ(text(top()["AtlasLabel_Diamond_Number"]), "200");
}

TEST_F(BattlePassWindows, TheNextGradeIsSoldAndAllRewardsAreListed) {
  std::string paid;
  java::methods()["pay"] = [&](const auto& texts) { return paid = texts[0]; };
  rows(g_oTblRecharge, "ID Type MoneyCost", {"50 20 30.5", "51 21 68"});
  pass.SetZhanLingData({3, 0, 0, 1});
  open(kDialogZhanLingBuy);
  EXPECT_EQ(text(top()["AtlasLabel_Sold_Price_Num"]), "68");
  EXPECT_THAT(items(top()), ElementsAre(23));
  press(top()["Image_Preview_Bg"]);
  EXPECT_EQ(top()["ListView_All"].As<engine::ListView>()->getRowCount(), 3 + 3 + 1 + 1);
  press(top()["Button_Tip_Close"]);
  step(1);
  press(top()["Button_Tips_Confirm"]);
  EXPECT_EQ(paid, "51");
}
}  // namespace
