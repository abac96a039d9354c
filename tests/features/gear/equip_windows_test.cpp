#include "features/gear/equip_select_wnd.h"
#include "features/gear/gear_test.h"
#include "net/packets/mystery.h"
#include "net/packets/plane_equip.h"

namespace {

struct EquipWindows : GearOfBothKinds {
  EquipWindows() {
    engine::files().addSearchPath(SOURCE_DIR "/samples/layout/");
    engine::purgeLayouts();
    texts(
        {1000185, 1000186, 1000188, 1000194, 1000195, 1000206, 1000410, 1000538, 4000070, 4000106, 4000137});
    worn() = {piece(1, kFine, 5)};
    setMoney(1000);
  }
  Ui openDetail() { return open(model.Kind().facts.detailDialog); }
  // How many requests a finger on the button brings.
  size_t press(const Ui& button, float seconds, engine::TouchPhase end = engine::TouchPhase::Ended) {
    touch(button, engine::TouchPhase::Began);
    step(seconds);
    touch(button, end);
    step(0.5f);
    return sent().size();
  }
  static void touch(const Ui& button, engine::TouchPhase phase) {
    const engine::Vec2 at = button.Get()->worldPoint(button.Get()->getCenter());
    engine::events().touch({1, phase, at, at, at});
  }
  void levelled(const tagGMDT_ITEM& now, Int result = 0) {
    if (GetParam())
      return reply<tagGMPKG_MYSTERY_EQUIP_LEVELUP_REQ>(
          tagGMPKG_MYSTERY_EQUIP_LEVELUP_ACK{result, kUnit, 1, now, 1000});
    reply<tagGMPKG_MEMBER_EQUIP_LEVELUP_REQ>(
        tagGMPKG_MEMBER_EQUIP_LEVELUP_ACK{result, {kUnit, 1, now, 1000}});
  }
  Word lastLevelledSlot() {
    return GetParam() ? requests.last<tagGMPKG_MYSTERY_EQUIP_LEVELUP_REQ>().m_nPosition
                      : requests.last<tagGMPKG_MEMBER_EQUIP_LEVELUP_REQ>().m_nPosition;
  }
  int lastStarPrice() {
    return GetParam() ? requests.last<tagGMPKG_MYSTERY_EQUIP_STARUP_REQ>().m_nMode
                      : requests.last<tagGMPKG_MEMBER_EQUIP_STARUP_REQ>().m_nMode;
  }
};
INSTANTIATE_TEST_SUITE_P(PlaneAndMystery, EquipWindows, testing::Bool());

TEST_P(EquipWindows, ATapLevelsOnceAndAHoldRepeats) {
  const Ui wnd = openDetail();
  const Ui button = wnd["Panel_Equip_Upgrade"]["Button_Tips_Confirm"];
  EXPECT_EQ(text(wnd["Label_Attribute1"]), "1000");
  const auto answered = [&](size_t count) {
    levelled(piece(1, kFine, 6));
    return count;
  };
  EXPECT_EQ(answered(press(button, 0.3f)), 1u);
  step(2);
  EXPECT_EQ(text(wnd["Label_Attribute1"]), "1200");
  EXPECT_EQ(answered(press(button, 0.55f)), 0u);
  EXPECT_EQ(answered(press(button, 0.3f, engine::TouchPhase::Cancelled)), 0u);
  EXPECT_EQ(answered(press(button, 1.05f)), 3u);
  worn() = {piece(1, kFine, 20)};
  EXPECT_EQ(press(button, 1), 0u);
  EXPECT_EQ(toast(), "1000188");
}

TEST_P(EquipWindows, WithoutASlotItShowsTheFirstPieceThatTheFlownUnitWears) {
  player.m_oChuZhanBag.m_oLineUp = {.m_nPlane = kUnit, .m_nMystery = kUnit};
  open(kDialogSetting);
  for (const bool wears : {true, false}) {
    if (!wears) worn().clear();
    model.Reset();
    model.setSelectEquipPos(0);
    const Ui wnd = openDetail();
    EXPECT_EQ(topType(), wears ? model.Kind().facts.detailDialog : kDialogSetting);
    if (!wears) continue;
    EXPECT_EQ(text(wnd["Label_Name"]), "Fine +2");
    NormalSceneData::GetInstance()->PopTopDialog();
    step(1);
  }
  EXPECT_EQ(toast(), "1000186");
}

TEST_P(EquipWindows, AnAnswerMayComeAfterTheWindowHasGone) {
  click(openDetail()["Panel_Equip_Upgrade"]["Button_Tips_Confirm"]);
  NormalSceneData::GetInstance()->PopAllDialog();
  step(1);
  levelled(piece(1, kFine, 6));
  EXPECT_EQ(model.GetSelected()->Level(), 6);
}

TEST_P(EquipWindows, AQualityUpTakesTheBestSpares) {
  const Ui wnd = openDetail(), button = wnd["Panel_Equip_Intensify_Main"]["Button_Tips_Confirm"];
  click(wnd["CheckBox_Equip_Intensify"]);
  player.m_oVecItems = {piece(50, kPlain)};
  click(button);
  EXPECT_EQ(toast(), "1000194");
  player.m_oVecItems = {piece(50, kPlain), piece(51, kPlain, 3), piece(52, kPlain, 2)};
  click(button);
  EXPECT_EQ(toast(), GetParam() ? "1000538" : "1000195");
  hold(kStarDust, 1);
  setMoney(499);
  click(button);
  EXPECT_THAT(sent(), IsEmpty());
  setMoney(500);
  click(button);
  EXPECT_THAT(sent(), ElementsAre(either(255, 2014)));
  EXPECT_THAT(GetParam() ? requests.last<tagGMPKG_MYSTERY_EQUIP_QUALITYUP_REQ>().m_oVecSrcPos
                         : requests.last<tagGMPKG_MEMBER_EQUIP_QUALITYUP_REQ>().m_oVecSrcPos,
              ElementsAre(51, 52));
  model.HandleEquipQualityUp(kUnit, piece(1, kRefinable, 5));
  step(0.1f);
  EXPECT_EQ(text(wnd["Label_Name"]), "Rare +3");
  EXPECT_TRUE(wnd["Panel_Equip_Intensify_Main"]["Panel_Equip_Intensify_Max"].IsShown());
  EXPECT_EQ(wnd["Button_Jinglian_Enter"].IsShown(), !GetParam());
}

TEST_P(EquipWindows, StarsArePaidAsChosen) {
  const Ui wnd = openDetail(), button = wnd["Button_Tips_Confirm_1"];
  click(wnd["CheckBox_Equip_Fumo"]);
  ASSERT_TRUE(wnd["Panel_Equip_UP"].IsShown());
  player.m_nDiamond = 50;
  click(button);
  EXPECT_THAT(sent(), IsEmpty());  // no dust
  click(wnd["Image_Equip_Diamonds"]);
  click(button);
  EXPECT_THAT(sent(), ElementsAre(either(262, 2018)));
  EXPECT_EQ(lastStarPrice(), 2);
  worn() = {piece(1, kFine, 5, 21)};
  click(button);
  EXPECT_EQ(toast(), "4000070");
}

TEST_P(EquipWindows, AHeldStarButtonDoesNotTurnToDiamonds) {
  for (tables::TableBase* table : {static_cast<tables::TableBase*>(&g_oTblMemberEquipStar),
                                   static_cast<tables::TableBase*>(&g_oTblMysteryEquipStar)})
    rows(*table, "ID StarLevel NeedExp Prop StarUp1 StarUp2",
         {"1 0 100 2;5 700;1 3;5", "1 1 100 2;6 - 3;5", "1 2 100 2;7 700;1 3;5", "1 3 0 2;8 - -"});
  hold(kStarDust, 99);
  player.m_nDiamond = 99;
  const Ui wnd = openDetail(), button = wnd["Button_Tips_Confirm_1"];
  click(wnd["CheckBox_Equip_Fumo"]);
  touch(button, engine::TouchPhase::Began);
  step(0.6f);
  EXPECT_FALSE(sent().empty());
  model.HandleEquipStarUp(kUnit, piece(1, kFine, 5, 1), false);
  step(0.05f);
  sent();
  step(0.5f);
  touch(button, engine::TouchPhase::Ended);
  EXPECT_THAT(sent(), IsEmpty());
  model.HandleEquipStarUp(kUnit, piece(1, kFine, 5, 2), false);
  step(0.05f);
  click(button);
  EXPECT_EQ(sent().size(), 1u);
  EXPECT_EQ(lastStarPrice(), 1);
}

TEST_P(EquipWindows, PlainPiecesHaveNoStarsAndNoHigherTechs) {
  rows(g_oTblItem, "ItemID Quality Color", {"8101 299 3"});
  const Ui detail = openDetail();
  click(detail["CheckBox_Equip_Fumo"]);
  EXPECT_EQ(toast(), "4000106");
  EXPECT_TRUE(detail["CheckBox_Equip_Upgrade"].IsSelected() && detail["Panel_Equip_Upgrade"].IsShown());
  const Ui tech = open(either(kDialogBattlePlaneEquipTech, kDialogMysteryEquipTech));
  click(tech["CheckBox_Tech_Jinjie"]);
  EXPECT_EQ(toast(), "1000410");
  EXPECT_TRUE(tech["CheckBox_Tech_Upgrade"].IsSelected());
}

TEST_P(EquipWindows, TheListPutsOnByBagSlotAndTakesOff) {
  player.m_oVecItems = {piece(50, kPlain, 30), piece(51, kRefinable)};
  const Ui detail = openDetail();
  const auto listed = [&] {
    click(detail["Button_Equip_Change"]);
    step(1);
    return rowsWith(NormalSceneData::GetInstance()->GetTopDialog(), "Label_Equiped_Prompt");
  };
  std::vector<Ui> list = listed();
  ASSERT_GE(list.size(), 2u);
  EXPECT_TRUE(list[0]["Label_Equiped_Prompt"].IsShown());
  EXPECT_EQ(text(list[1]["Label_Equip_Name"]), "Rare +3");
  click(list[1]["Button_Tips_Confirm"]);
  EXPECT_THAT(sent(), ElementsAre(either(251, 2010)));
  EXPECT_EQ(GetParam() ? requests.last<tagGMPKG_MYSTERY_EQUIP_PUTON_REQ>().m_nSlot
                       : requests.last<tagGMPKG_MEMBER_EQUIP_PUTON_REQ>().m_nSlot,
            51);
  model.HandleEquipPutOn(kUnit, piece(1, kRefinable), piece(51, kFine));
  EXPECT_EQ(toast(), "1000185");
  step(1);
  click(listed()[0]["Button_Tips_Confirm"]);
  EXPECT_THAT(sent(), ElementsAre(either(253, 2012)));
  model.HandleEquipPutOff(kUnit, 1, piece(52, kRefinable));
  EXPECT_EQ(topType(), 0);
}

TEST_P(EquipWindows, TheChainLevelsTheLowestPieceEachTime) {
  rows(g_oTblParam, "ParamID Value", {"276 0"});
  worn() = {piece(1, kFine, 5), piece(2, 8200, 4), piece(3, 8300, 20)};
  const Ui wnd = open(either(kDialogBattlePlaneFastLevelUp, kDialogMysteryEquipFastLevelUp));
  EXPECT_EQ(text(wnd["Label_Item_Num"]), "35");  // 1.5 times 10, and 20; the third is at its cap
  EXPECT_FALSE(wnd["Panel_Fate4"].IsShown());
  click(wnd["Button_Up_Five"]);
  std::vector<Word> slots;
  while (!sent().empty()) {
    const EquipPiece lowest = *model.GetWorn(kUnit, slots.emplace_back(lastLevelledSlot()));
    levelled(piece(lowest.Slot(), lowest.Item(), Word(lowest.Level() + 1)));
  }
  ASSERT_EQ(slots.size(), either(3, 15));
  EXPECT_THAT(std::vector(slots.begin(), slots.begin() + 3), ElementsAre(2, 1, 2));
  click(wnd["Button_Up_Five"]);
  sent();
  levelled({}, 1);  // a refusal ends it
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_P(EquipWindows, ASeventhPieceFromTheServerGetsNoRow) {
  worn().clear();
  for (Word slot = 1; slot <= kEquipSlots; ++slot) worn().push_back(piece(slot, kFine));
  model.HandleEquipPutOn(kUnit, piece(7, kFine), {});
  const Ui wnd = open(either(kDialogBattlePlaneFastLevelUp, kDialogMysteryEquipFastLevelUp));
  EXPECT_TRUE(wnd["Panel_Fate6"].IsShown());
}

using EquipPickers = GearEquipTest;

TEST_F(EquipPickers, TickedPiecesAddUp) {
  player.m_oVecItems = {piece(50, kFine), piece(51, kPlain)};
  player.m_oVecItems[0].m_oEquip.m_nWorth = 100;
  player.m_oVecItems[1].m_oEquip.m_nWorth = 250;
  const Ui wnd = open(kDialogBattlePlaneMuitlSelectEquip);
  const std::vector<Ui> list = rowsWith(wnd, "CheckBox_Extract_Selection");
  ASSERT_EQ(list.size(), 2u);
  for (const size_t row : {1, 0}) click(list[row]["CheckBox_Extract_Selection"]);
  EXPECT_THAT(wnd.As<EquipMultiSelectWnd>()->GetSelection(), ElementsAre(51, 50));
  click(list[0]["CheckBox_Extract_Selection"]);
  EXPECT_EQ(text(wnd["AtlasLabel_Money_Number"]), "250");
}

TEST_F(EquipPickers, OnlyABottleThatIsHeldCanBeChosen) {
  hold(503, 1);
  const Ui wnd = open(kDialogBattlePlaneExpSelect);
  EXPECT_FALSE(wnd["Panel_Exp2"]["Button_Tips_Confirm"].As<engine::Widget>()->isEnabled());
  click(wnd["Panel_Exp3"]["Button_Tips_Confirm"]);
  EXPECT_EQ(BattlePlaneData::GetInstance()->getExpBottleType(), 503);
  EXPECT_EQ(topType(), 0);
}

}  // namespace
