#include "features/building/building_shen_bing_data.h"
#include "features/common/shortcuts.h"
#include "net/packets/build.h"
#include "support/played_account.h"
#include "ui/tip_wnd.h"

namespace {
using Weapons = BuildingShenBingData;
constexpr Byte kStone = 71;

struct BuildingShenBing : PlayedAccount {
  BuildingShenBing() {
    rows(g_oTblShenBing, "ID ActiveCost Prop", {"1 700;2 1;100"});
    rows(g_oTblShenBingLevel, "ID Level Result UpCostItem UpCostZhjy Effect",
         {"1 1 1.5 701;1 5 1", "1 2 2 701;1 5 2", "1 3 2 0;0 0 2"});
    rows(g_oTblShenBingQuality, "ID Quality UpCost Prop", {"1 0 702;1 1;7", "1 1 - -"});
    rows(g_oTblYuanShi, "ID Name Pos Quality Prop",
         {"810 a 1 100 2;3", "811 b 1 400 2;9", "812 c 1 500 -", "820 d 2 100 -"});
    rows(g_oTblYuanShiCom, "ID Item SpecialItem FailProp", {"811 810;3 0;0 2500", "812 811;3 703;1 0"});
    rows(g_oTblItem, "ItemID Name", {"700 x", "701 y", "703 z", "810 a", "811 b", "812 c", "820 d"});
    texts({"1001006", "1001008", "1001009", "1001017", "1001020", "1001024"});
    player.m_oBuildingBag.m_oBaseBuild.m_nLevel = 2;
  }
  void place(Word stone) {
    for (ItemObject* const icon : icons(top()["ScrollView_Material_Select"])) {
      if (icon->getItemId() != stone) continue;
      press(Ui(icon)["Image_Icon_Png"]);
      return step(0.3f);
    }
    FAIL() << stone;
  }

  tagGMDT_BUILD_SHENBING& weapon = player.m_oBuildingBag.m_oBaseBuild.m_oShenBing;
};

TEST_F(BuildingShenBing, RedPoints) {
  struct Case {
    const char* what;
    tagGMDT_BUILD_SHENBING weapon;
    std::vector<std::pair<Word, Word>> held;
    bool shown;
  };
  const Case cases[] = {
      {"stones don't help one that isn't active", {}, {{700, 1}, {810, 1}}, false},
      {"activation", {}, {{700, 2}}, true},
      {"quality", {1, 1, 0}, {{702, 1}}, true},
      {"the last quality costs nothing", {1, 1, 1}, {}, false},
      {"level", {1, 1, 1}, {{701, 1}, {19701, 5}}, true},
      {"level, without experience", {1, 1, 1}, {{701, 1}, {19701, 4}}, false},
      {"as high as its building", {1, 2, 1}, {{701, 1}, {19701, 5}}, false},
      {"an empty socket", {1, 2, 1, {{2, 0}}}, {{820, 1}}, true},
      {"a better stone", {1, 2, 1, {{1, 810}}}, {{811, 1}}, true},
      {"no better one", {1, 2, 1, {{1, 811}}}, {{810, 1}, {811, 1}}, false},
  };
  for (const Case& c : cases) {
    weapon = c.weapon;
    player.m_oVecItems.clear();
    for (const auto& [item, count] : c.held) hold(item, count, item / 100 == 8 ? kStone : 1);
    EXPECT_EQ(Weapons::judgeCommonRedPoint(kBaseBuild), c.shown) << c.what;
  }
}

TEST_F(BuildingShenBing, OnlyItsOwnPropertiesGrowWithTheLevel) {
  weapon = {1, 1, 0, {{1, 810}, {2, 0}}};
  EXPECT_THAT(Weapons::GetProps(kBaseBuild), ElementsAre(std::pair(1, 157), std::pair(2, 3)));
}

TEST_F(BuildingShenBing, ActivatedAndLevelledUpToItsBuilding) {
  open(kDialogBuildingShenBing, kBaseBuild);
  press(top()["Button_active"]);
  EXPECT_EQ(toast(), "1001020");
  CommonWnd::Get()->setEnabled(false);
  hold(700, 2);
  hold(701, 9);
  hold(19701, 99);
  press(top()["Button_active"]);
  EXPECT_EQ(sent<tagGMPKG_BUILD_SHENBING_ACTIVE_REQ>().m_nBuild, kBaseBuild);
  serve(tagGMPKG_BUILD_SHENBING_ACTIVE_ACK{{0, 1, {1, 1}}});
  press(top()["Button_zuanyan"]);
  sent<tagGMPKG_BUILD_SHENBING_LEVELUP_REQ>();
  serve(tagGMPKG_BUILD_SHENBING_LEVELUP_ACK{{0, 1, {1, 2, 1}}});
  press(top()["Button_zuanyan"]);
  EXPECT_EQ(toast(), "1001006");
  EXPECT_FALSE(seen(top()["Label_Attriubete_Value_Next"]));
  EXPECT_TRUE(seen(top()["image_bestjie"]) && !seen(top()["Button_ShengJie"]));
}

TEST_F(BuildingShenBing, StonesGoInAndOut) {
  weapon = {1, 1};
  hold(810, 1, kStone);
  hold(811, 1, kStone);
  hold(820, 1, kStone);
  open(kDialogBuildingShenBing, kBaseBuild);
  press(top()["yuanshi_Item_0"]["touchPart"]);
  step(1);
  EXPECT_THAT(items(top()), ElementsAre(811, 810));
  press(top()["Button_UnEquip"]);
  EXPECT_EQ(toast(), "1001024");
  press(all(top(), "Button_Tips_Confirm").at(1));
  const auto put = sent<tagGMPKG_BUILD_SHENBING_YUANSHI_PUT_REQ>();
  EXPECT_EQ(std::tuple(put.m_nBuild, put.m_nPosition, put.m_nYuanShi), std::tuple(1, 1, 810));
  serve(tagGMPKG_BUILD_SHENBING_YUANSHI_PUT_ACK{{0, 1, {1, 1, 0, {{1, 810}}}}});
  step(1);
  press(top()["yuanshi_Item_0"]["Image_Icon_Png"]);
  EXPECT_TRUE(seen(top()["Button_Change"]["Image_Common_New_Information"]));
  press(top()["Button_Change"]);
  press(top()["Button_UnEquip"]);
  EXPECT_EQ(sent<tagGMPKG_BUILD_SHENBING_YUANSHI_PUT_REQ>().m_nYuanShi, 0);
}

TEST_F(BuildingShenBing, BackLeadsFromTheCompoundPageToWhereThePlayerCameFrom) {
  open(kDialogBuildingShenBing, kBaseBuild);
  press(top()["Button_YuanShi"]);
  press(top()["Button_Fanhui"]);
  EXPECT_TRUE(seen(top()["Button_active"]));
  press(top()["Button_Fanhui"]);
  step(1);
  open(kDialogBuildingShenBing, 10);
  EXPECT_TRUE(seen(top()["BtnCompound5"]) && !seen(top()["Button_YuanShi"]));
  press(top()["Button_Fanhui"]);
  EXPECT_EQ(topType(), 0);
}

TEST_F(BuildingShenBing, OpenedAgainItShowsWhatItWasOpenedFor) {
  open(kDialogBuildingShenBing, kBaseBuild);
  press(top()["Button_YuanShi"]);
  open(kDialogBag);
  home().PopTopDialog();
  step(1);
  TipWnd::Get()->ShowTipNode(nullptr);
  TipWnd::Get()->setEnabled(false);
  EXPECT_TRUE(seen(top()["BtnCompound5"])) << "only what lay above has closed";
  for (const int number : {10, int{kBaseBuild}}) {
    open(kDialogBuildingShenBing, number);
    EXPECT_EQ(seen(top()["Button_active"]), number == kBaseBuild);
    EXPECT_EQ(seen(top()["BtnCompound5"]), number != kBaseBuild);
  }
}

TEST_F(BuildingShenBing, ThreeOfAKindAreCombinedWhileTheyLast) {
  hold(810, 7, kStone);
  hold(820, 1, kStone);
  open(kDialogBuildingShenBing, 10);
  place(820);
  EXPECT_EQ(toast(), "1001017");
  place(810);
  place(820);
  EXPECT_EQ(toast(), "1001008");
  press(top()["Button_Tips_Confirm"]);
  EXPECT_EQ(toast(), "1001009");
  place(810);
  place(810);
  place(810);
  EXPECT_EQ(icons(top()["ScrollView_Material_Select"]).at(1)->getCount(), 4);
  EXPECT_THAT(text(top()["Label_Sucess_Rate"]), testing::EndsWith("]75%"));

  press(top()["BtnCompound5"]);
  press(top()["Button_Tips_Confirm"]);
  press(top()["Panel_Icon_Shape_Item1"]["Image_Icon_Png"]);
  EXPECT_THAT(items(top()["Panel_Icon_Shape_Item1"]), ElementsAre(810));
  for (const int left : {4, 1}) {
    step(0.5f);
    EXPECT_EQ(sent<tagGMPKG_BUILD_SHENBING_YUANSHI_COM_REQ>().m_nRecipe, 811);
    hold(810, Word(left), kStone);
    serve(tagGMPKG_BUILD_SHENBING_YUANSHI_COM_ACK{0, {{811, 1}}});
  }
  step(2);
  EXPECT_EQ(timesSent<tagGMPKG_BUILD_SHENBING_YUANSHI_COM_REQ>(), 0);
  EXPECT_THAT(items(top()["Panel_Artifact_Top"]), IsEmpty());
}

TEST_F(BuildingShenBing, ChosenStonesOutliveALostLineUnlessTheyWereCombined) {
  hold(810, 7, kStone);
  open(kDialogBuildingShenBing, 10);
  for (int i = 0; i < 3; ++i) place(810);
  for (const Word left : {7, 4}) {
    press(top()["Button_Tips_Confirm"]);
    requests.reconnect();
    hold(810, left, kStone);
    step(1);
    EXPECT_EQ(icons(top()["ScrollView_Material_Select"]).at(0)->getCount(), 4);
    EXPECT_EQ(items(top()["Panel_Icon_Shape_Item3"]).size(), left == 7);
  }
}

TEST_F(BuildingShenBing, FineStonesTakeAnExtraMaterial) {
  hold(811, 3, kStone);
  open(kDialogBuildingShenBing, 10);
  place(811);
  place(811);
  place(811);
  EXPECT_THAT(items(top()["Panel_Icon_YuanShiHe"]), ElementsAre(703));
  press(top()["Button_Tips_Confirm"]);
  EXPECT_EQ(toast(), "1001009");
  hold(703, 1);
  press(top()["Button_Tips_Confirm"]);
  EXPECT_EQ(sent<tagGMPKG_BUILD_SHENBING_YUANSHI_COM_REQ>().m_nRecipe, 812);
  press(top()["Button_Tips_Confirm"]);
  EXPECT_EQ(timesSent<tagGMPKG_BUILD_SHENBING_YUANSHI_COM_REQ>(), 0) << "before the answer";
}
}  // namespace
