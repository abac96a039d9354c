#include "features/campaign/screen_test.h"
#include "features/yuanli/skill_tree.h"
#include "features/yuanli/yuan_li_data.h"
#include "net/packets/welfare.h"
#include "net/packets/yuanli.h"
#include "tables/welfare_tables.h"

namespace {

// A trunk of five units. The first has the branch 2, the second (3) the branch 4 with 5 on it.
struct YuanLiTree : ModeScreenTest {
  tagGMDT_YUANLI_BAG& record = YuanLiData::GetRecord();

  YuanLiTree() {
    rows(g_oTblYuanLi, "Part UnitId Trunk PreUnitId Star ActiveItems Prop",
         {"1 1 1 0 1 1001;5 7;10|22;3", "- 2 0 1 1 1001;6 7;1", "- 3 1 1 3 1001;5|1002;1 8;5",
          "- 4 0 3 3 - -", "- 5 0 4 3 - -", "- 6 1 3 4 - -", "- 7 1 6 4 - -", "- 8 1 7 5 - -"});
  }
};

TEST_F(YuanLiTree, AUnitNeedsItsPredecessorAndItsPrice) {
  EXPECT_TRUE(YuanLiData::CanActive(1));
  EXPECT_FALSE(YuanLiData::CanActive(2) || YuanLiData::CanActive(257));
  EXPECT_FALSE(YuanLiData::IsUnitCanActive(1, 3, false));
  record.m_oVecParts = {{1, {1}}};
  EXPECT_FALSE(YuanLiData::IsUnitCanActive(1, 1, false)) << "it is active";
  EXPECT_TRUE(YuanLiData::IsUnitCanActive(1, 2, false));
  EXPECT_FALSE(YuanLiData::IsUnitCanActive(1, 2, true));
  EXPECT_FALSE(YuanLiData::CanActive(1)) << "the red point asks for all of a unit's price";
  record.m_oVecParts = {{1, {1, 2}}};
  EXPECT_FALSE(YuanLiData::IsNextTrunkActive(1, 1));
  EXPECT_EQ(YuanLiData::getActiveTrunkCount(1), 1);
}

TEST_F(YuanLiTree, ARowHasTwoUnitsOfTheTrunkAndTheirBranches) {
  const auto units = [](size_t index) {
    const BigSkillTreeItem row(1, index);
    std::string text;
    for (const auto* unit :
         {row.trunk[0], row.branch[0], row.branch[1], row.trunk[1], row.branch[2], row.branch[3]})
      text += unit ? std::to_string(unit->UnitId) : ".";
    return text;
  };
  ASSERT_EQ(BigSkillTreeItem::CountOf(1), 3u);
  EXPECT_THAT((std::vector{units(0), units(1), units(2)}), ElementsAre("1..345", "6..7..", "8....."));
}

TEST_F(YuanLiTree, TotalsCountActiveUnitsAndTheServersValue) {
  EXPECT_THAT(GetYuanLiTotals(), ElementsAre(Prop(7, 0), Prop(8, 0), Prop(22, 0)));
  record.m_oVecParts = {{1, {1, 2, 99}}};
  EXPECT_THAT(GetYuanLiTotals(), ElementsAre(Prop(7, 11)));
  record.m_nYuanLi = 350;
  EXPECT_THAT(GetYuanLiTotals(), ElementsAre(Prop(7, 11), Prop(22, 350)));
}

TEST_F(YuanLiTree, AnActivationMayRaiseTheMasterLevel) {
  rows(g_oTblYuanLiMaster, "Star YuanLi", {"1 40", "2 100"});
  record.m_nLevel = 1;
  const Ui wnd = open(kDialogYuanLiRoot);
  press(wnd["Panel_Part1"]["Panel_item"], 1);
  press(wnd["Panel_big_skill_0"]);
  press(wnd["Button_active"]);
  ASSERT_TRUE(wasSent<tagGMPKG_YUANLI_ACTIVE_REQ>());
  reply(tagGMPKG_YUANLI_ACTIVE_ACK{{0, {1, 1, 2}}}, 1);
  EXPECT_TRUE(YuanLiData::getActiveState(1, 1));
  ASSERT_EQ(topType(), kDialogYuanLiMasterUp);
  EXPECT_THAT(text(Ui(FindWnd(topType()))["Label_Result_Attribute2"]), testing::EndsWith("+60"));

  home().PopTopDialogWithNoAnimation();
  press(wnd["Button_Fanhui"], 1);
  EXPECT_EQ(topType(), kDialogYuanLiRoot) << "back on the first page";
  press(wnd["Button_Fanhui"], 1);
  EXPECT_EQ(topType(), 0);
}

TEST_F(YuanLiTree, TheStoreShowsTheScoreAndWhatIsLeftToday) {
  rows(g_oTblFuLiGiftLimit, "ID Limit VIPLimit Items ShowType", {"1 9 - 1001;1 1", "2 3 0;7|1;2 1001;1 4"});
  texts("4000025:%d");
  player.m_nVipLevel = 1;
  reply(tagGMPKG_YUANLI_SCORE_CHANGE_NTF{0, 77});
  EXPECT_EQ(YuanLiData::GetValue(), 0) << "the score is not the strength";
  const Ui store = open(kDialogYuanLiStore);
  reply(tagGMPKG_FULI_GIFT_DATA_ACK{0, 1, {{2, 1}}});
  EXPECT_EQ(text(store["Label_Jifen"]), "[220,245,255]77");
  EXPECT_EQ(text(store["Label_buycount_today"]), "4000025:4");
}

TEST_F(YuanLiTree, ItsPlaneFliesAlsoWhenTheWindowIsOpenedAsItLeaves) {
  open(kDialogYuanLiRoot);
  NormalSceneData::GetInstance()->PopTopDialog();
  const Ui wnd = open(kDialogYuanLiRoot);
  EXPECT_FALSE(wnd["Panel_Plane"].Get()->getChildren().empty());
}

}  // namespace
