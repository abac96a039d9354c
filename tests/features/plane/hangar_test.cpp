#include "features/plane/hangar_test.h"

#include "dialogs/base_widget.h"
#include "features/plane/hangar.h"
#include "features/plane/staged_growth.h"
#include "net/packets/leader.h"
#include "net/packets/plane.h"
#include "net/packets/plane_weapon.h"
#include "net/packets/skin.h"
#include "net/packets/store.h"
#include "tables/shop_tables.h"
#include "ui/curve_scroll_view.h"

namespace {
using normal_scene_ui::WidgetManager;
using Phase = engine::TouchPhase;

struct Hangar : HangarWindows {
  Hangar() {
    rows(g_oTblMember,
         "MemberID Name GetType GetPieceID GetPieceNumber GetNeedGold MemberStar SpecialID RelationID",
         {"7 Lark 1 600 10 0 1 1|2 1|2|3", "8 Hawk 1 600 10 0 0 - -", "9 Kite 1 600 10 0 0 - -",
          "10 Owl 2 0 0 500 0 - -"});
    rows(g_oTblMemberQuality,
         "MemberID Quality QualityDisplay QualityUpPiece QualityUpNumber QualityUpGold QualityUpLevel",
         {"7 101 +1 600 10 50 5", "7 200 Blue 600 20 50 99", "7 305 +5 600 20 50 1", "7 306 +6 600 20 50 1"});
    rows(g_oTblMemberLevel, "Level UpNeedExp", {"1 100", "2 200"});
    texts({1000210, 1000216, 1000298, 1000188, 2000051, 4000068, 4000264});
  }

  CGMMember& plane() { return *player.m_oMemberBag.GetMemberByID(kFlown); }
  static Ui page() { return WidgetManager::GetInstance()->GetTopBaseWidget(kDialogBattlePlane); }
  Ui push(int type) {
    if (!wnd) wnd = open(kDialogBattlePlane);
    WidgetManager::GetInstance()->Push(kDialogBattlePlane, type);
    step(1);
    sent();
    return page();
  }
  void select(Word id) {
    page()["PlaneListScroll"].As<CurveScrollView>()->SelectItem(id);
    step(0.1f);
  }

  Ui wnd;
};

TEST_F(Hangar, BackWalksDownThePagesAndTheButtonsFollow) {
  wnd = open(kDialogBattlePlane);
  const Ui depot = page(), right = wnd["Button_Plane_Tech"], back = wnd["Button_Fanhui"];
  click(depot["Panel_State0"]["Button_Plane_Advance"]);
  click(right);
  EXPECT_TRUE(WidgetManager::GetInstance()->GetWidget(WidgetManager::kPlaneTech));
  EXPECT_FALSE(right.IsShown());
  click(back);
  EXPECT_TRUE(right.IsShown());
  click(back);
  EXPECT_EQ(page().Get(), depot.Get());
  click(back);
  EXPECT_EQ(topType(), 0);
}

TEST_F(Hangar, APlaneIsGotForExactlyItsPieces) {
  hold(600, 9);
  wnd = open(kDialogBattlePlane);
  select(9);
  const Ui offer = page()["Panel_State1"];
  EXPECT_TRUE(offer.IsShown() && offer["Button_Activate"].IsShown());
  EXPECT_EQ(text(offer["Label_Need"]), "[230,63,5]9[220,245,255]/10");
  click(offer["Button_Plane_Active"]);
  EXPECT_EQ(toast(), "1000210");
  EXPECT_THAT(sent(), IsEmpty());

  hold(600, 10);
  click(offer["Button_Plane_Active"]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_ACTIVE_REQ));
  tagGMPKG_MEMBER_ACTIVE_ACK answer;
  answer.m_oOk.m_oPlane.m_nPlane = 9;
  reply<tagGMPKG_MEMBER_ACTIVE_REQ>(answer);
  EXPECT_TRUE(page()["Panel_State0"].IsShown());
  EXPECT_FALSE(offer.IsShown());
  EXPECT_EQ(text(Ui(GlobalLogicData::GetInstance()->getTipWnd())["Label_Fumo_Name"]), "Kite");
}

TEST_F(Hangar, ASupportingPlaneIsFlownOnlyAfterAQuestion) {
  player.m_oChuZhanBag.m_oLineUp.m_nSupport[0] = kSpare;
  wnd = open(kDialogBattlePlane);
  const Ui fly = page()["Panel_Plane_Main_Top"]["Button_Tips_Confirm"];
  EXPECT_FALSE(fly.IsShown());
  select(kSpare);
  click(fly);
  EXPECT_THAT(sent(), IsEmpty());
  click(hosted("Common_Window.json")["Button_Tips_Confirm"]);
  sent();
  EXPECT_EQ(requests.last<tagGMPKG_SAVE_CHUZHAN_CONF_REQ>().m_oLineUp.m_nPlane, kSpare);
}

TEST_F(Hangar, HoldingLevelsFasterUntilARefusal) {
  hold(501, 999);
  const Ui button =
      expose(push(WidgetManager::kPlaneAdvance)["Panel_PlaneAdvance_Bottom"]["Button_Intensify"]);
  touch(button, Phase::Began);
  step(0.45f);
  EXPECT_THAT(sent(), IsEmpty());
  step(0.8f);
  EXPECT_NEAR(double(sent().size()), 10, 1);
  step(3);
  sent();
  step(0.8f);
  EXPECT_NEAR(double(sent().size()), 60, 6);
  reply<tagGMPKG_MEMBER_LEVELUP_REQ>(tagGMPKG_MEMBER_LEVELUP_ACK{{1}});
  sent();
  step(1);
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(Hangar, MissingPiecesAreSoldOnlyForTheLowQualities) {
  rows(g_oTblStore, "Type Index Item Cost",
       {"5 1 600;1 5;12", "5 2 600;1 5;12", "5 3 600;1 3;12", "6 1 600;1 -"});
  hold(600, 3);
  const Ui button = push(WidgetManager::kPlaneAdvance)["Panel_PlaneAdvance_Bottom"]["Button_Upgrade"];
  click(button);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_STORE_DATA_REQ));
  reply<tagGMPKG_STORE_DATA_REQ>(tagGMPKG_STORE_DATA_ACK{.m_nStore = 5, .m_nCrystal = 90});
  const Ui offer = CommonWnd::Get();
  EXPECT_EQ(text(offer["Button_Buy5"]["Label_key_number"]), "60");
  EXPECT_EQ(text(offer["Panel_Treasure_need"]["Label_treasure_number"]), "7");
  click(offer["Button_Buy5"]);
  sent();
  EXPECT_EQ(requests.last<tagGMPKG_STORE_BUY_NUM_REQ>().m_nGoods, 2);
  hold(600, 8);
  reply<tagGMPKG_STORE_BUY_NUM_REQ>(tagGMPKG_STORE_BUY_NUM_ACK{.m_nCrystal = 30});
  EXPECT_EQ(text(offer["Panel_Treasure_need"]["Label_treasure_number"]), "2");
  EXPECT_EQ(text(offer["Panel_Treasure_Have"]["Label_treasure_number"]), "30");

  closeQuestion();
  plane().m_nQuality = 305;
  click(button);
  EXPECT_TRUE(offersSources());
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(Hangar, ANewQualityIsSummedUp) {
  hold(600, 10);
  player.m_nGold = 50;
  const Ui button = push(WidgetManager::kPlaneAdvance)["Panel_PlaneAdvance_Bottom"]["Button_Upgrade"];
  player.m_nLevel = 4;
  click(button);
  EXPECT_EQ(toast(), "1000216");
  player.m_nLevel = 5;
  click(button);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_QUALITYUP_REQ));
  tagGMPKG_MEMBER_QUALITYUP_ACK answer;
  answer.m_oOk.m_oPlane = {.m_nPlane = kFlown, .m_nLevel = 1, .m_nQuality = 200};
  reply<tagGMPKG_MEMBER_QUALITYUP_REQ>(answer);
  player.m_oChuZhanBag.m_nMixLevel = 1;
  requests.serve(tagGMPKG_CHUZHAN_MIX_LEVEL_NTF{2});  // which it brings about
  step(0.1f);
  ASSERT_EQ(topType(), kDialogPlaneUp);
  EXPECT_EQ(text(Ui(NormalSceneData::GetInstance()->GetTopDialog())["Label_Level_2"]), "Blue");
}

TEST_F(Hangar, ALevelUpTellsOnlyItsOwnGain) {
  rows(g_oTblMember, "MemberID PropCoe", {"7 1;1"});
  rows(g_oTblMemberLevel, "Level PropAll", {"1 1;10", "2 1;30"});
  rows(g_oTblMemberQuality, "MemberID Quality PropAll", {"7 101 1;10", "7 102 1;500"});
  push(WidgetManager::kPlaneAdvance);
  plane().UpdateQuality(102);  // in a window above
  BattlePlaneData::GetInstance()->setPlaneAdvanceDirty(true);
  step(0.1f);
  const auto rise = [this](Word level) {
    BattlePlaneData::GetInstance()->setExpBottleType(BattlePlaneData::kSmallBottle);
    hold(501, 9);
    const Ui button = expose(page()["Button_Intensify"]);
    touch(button, Phase::Began);
    touch(button, Phase::Ended);
    tagGMPKG_MEMBER_LEVELUP_ACK answer;
    answer.m_oOk.m_oPlane = {.m_nPlane = kFlown, .m_nLevel = level, .m_nQuality = 102};
    reply<tagGMPKG_MEMBER_LEVELUP_REQ>(answer);
    std::string lines;
    for (const auto& child : GlobalLogicData::GetInstance()->getMessageWnd()->getChildren()) {
      if (const auto* line = dynamic_cast<engine::Label*>(child.get())) lines += line->getText();
    }
    return lines;
  };
  EXPECT_EQ(rise(1), "");
  EXPECT_EQ(rise(2), "+20");
}

TEST_F(Hangar, TheLastStepOfAStarLeadsToTheNextStar) {
  rows(g_oTblMemberStar, "StarID StarLevel Item1 Item2",
       {"1003 0 1;5 700;1", "1003 1 1;5 700;2", "1004 0 1;9 700;3", "1004 1 1;9 700;3", "1004 2 - -"});
  plane().m_nStar = 1003;
  plane().m_nStarStep = 1;
  push(WidgetManager::kPlaneAdvance);
  const Ui stars = open(kDialogBattlePlaneWidgetStarUp), button = stars["Button_Tips_Confirm_0"];
  EXPECT_EQ(text(stars["Panel_Advance1"]["Label_Star_Advance_number"]), "1/1");
  EXPECT_EQ(text(stars["Panel_Advance2"]["Label_Star_Advance_number"]), "0/2");
  click(button);
  EXPECT_EQ(toast(), "2000051");
  player.m_nGold = 5;
  hold(700, 2);
  click(button);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_STAR_UP_REQ));
  reply<tagGMPKG_MEMBER_STAR_UP_REQ>(tagGMPKG_MEMBER_STAR_UP_ACK{0, kFlown, 1004, 2});
  EXPECT_EQ(text(stars["Panel_Advance2"]["Label_Star_Advance_number"]), "MAX");
  click(button);
  EXPECT_EQ(toast(), "4000068");
}

TEST_F(Hangar, AfterABattleTheSamePlaneIsDeveloped) {
  push(WidgetManager::kPlaneDepot);
  select(kSpare);
  open(kDialogBattlePlaneWidgetStarUp);
  SceneManager::GetInstance()->GotoScene(kSceneBattle);
  step(1);
  goHome();
  step(1);
  ASSERT_EQ(topType(), kDialogBattlePlaneWidgetStarUp);
  EXPECT_EQ(hangar::Selected(), kSpare);
  NormalSceneData::GetInstance()->PopAllDialog();
  open(kDialogBattlePlane);
  EXPECT_EQ(hangar::Selected(), kFlown);
}

TEST_F(Hangar, ABondHoldsWhileAllItsMountsAreWorn) {
  rows(g_oTblRelation, "ID Name ItemType ItemID", {"1 Gear 1 8100", "2 Pair 2 31|32"});
  player.m_oMountBag.m_oVecGuaZais = {{1, 31}};
  push(WidgetManager::kPlaneAdvance);
  const Ui bonds = open(kDialogBattlePlaneFate);
  for (const bool both : {false, true}) {
    if (both) player.m_oMountBag.m_oVecGuaZais.push_back({2, 32});
    click(bonds["CheckBox_Shop_Advance1"]);
    click(bonds["CheckBox_Shop_Advance2"]);
    EXPECT_EQ(text(bonds["Label_Name"]), "Pair");
    EXPECT_EQ(bonds["Image_active"].IsShown(), both);
  }
}

TEST_F(Hangar, ABondWithTheLeadersEquipmentNeedsEveryPiece) {
  rows(g_oTblRelation, "ID ItemType ItemID", {"1 4 51|52", "2 4 -", "3 5 -"});
  wnd = open(kDialogBattlePlane);
  const auto active = [](Word id) { return hangar::CheckCondition(*g_oTblRelation.Get(id)); };
  player.m_oLeader.UpdateEquipBag({0, {{51}}});
  EXPECT_FALSE(active(1) || active(3));
  player.m_oLeader.UpdateEquipBag({0, {{52}, {51}}});
  EXPECT_TRUE(active(1) && active(2));
  select(9);
  EXPECT_FALSE(active(1) || active(2));
}

TEST_F(Hangar, TheDepotSlidesInAgainWhenUncoveredButTheTechPageNeverSlides) {
  wnd = open(kDialogBattlePlane);
  step(1);
  open(kDialogBattlePlaneFate);
  NormalSceneData::GetInstance()->PopTopDialog();
  bool slid = false;
  for (int frame = 0; frame < 60; ++frame) {
    slid |= page().Get()->getPosition().x != 0;
    step(1 / 60.f);
  }
  EXPECT_TRUE(slid);
  WidgetManager::GetInstance()->Push(kDialogBattlePlane, WidgetManager::kPlaneTech);
  step(0.05f);
  EXPECT_EQ(page().Get()->getPosition().x, 0);
}

struct HangarTech : Hangar {
  HangarTech() {
    rows(g_oTblMemberTech, "ID MinQuality MaxQuality MaxTotalProp", {"1 0 999 1;120|2;120|3;120"});
    rows(g_oTblMemberTechCost, "ID Cost", {"1 700;1"});
    rows(g_oTblParam, "ParamID Value", {"279 2"});
    hold(700, 5);
    tech = push(WidgetManager::kPlaneTech);
  }
  void roll(int first, int second, int third) {
    tagGMPKG_MEMBER_TECH_REFORM_ACK answer;
    answer.m_oVecAddProps = {{1, first}, {2, second}, {3, third}};
    reply<tagGMPKG_MEMBER_TECH_REFORM_REQ>(answer);
    step(0.1f);
  }
  Ui tech;
};

TEST_F(HangarTech, TheRollDecidesWhichButtonsAreOffered) {
  const Ui reform = tech["Button_Gaizao"], replace = tech["Button_Tihuan"];
  click(replace);
  EXPECT_EQ(toast(), "1000298");
  const struct {
    int roll[3];
    bool again, keep;
  } cases[] = {{{5, 0, -3}, true, true}, {{-1, -2, 0}, true, false}, {{2, 1, 0}, false, true}};
  for (const auto& c : cases) {
    step(0.5f);
    click(reform);
    roll(c.roll[0], c.roll[1], c.roll[2]);
    EXPECT_EQ(reform.IsShown(), c.again) << c.roll[0];
    EXPECT_EQ(replace.As<engine::Widget>()->isTouchEnabled(), c.keep) << c.roll[0];
  }
}

TEST_F(HangarTech, ByItselfItKeepsGainsAndStopsWithTheMaterial) {
  const Ui box = tech["CheckBox_Equip_Enhance"];
  click(box);
  EXPECT_FALSE(box.IsSelected());
  closeQuestion();
  player.m_nVipLevel = 2;
  click(box);
  step(0.1f);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_TECH_REFORM_REQ));
  roll(0, 9, -3);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_TECH_REFORM_REQ));
  roll(30, -3, 0);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_TECH_REPLACE_REQ));
  hold(700, 0);
  tagGMPKG_MEMBER_TECH_REPLACE_ACK kept;
  kept.m_oVecProps = {{1, 30}};
  reply<tagGMPKG_MEMBER_TECH_REPLACE_REQ>(kept);
  step(0.1f);
  EXPECT_EQ(text(tech["Panel_Equip_Attribute1"]["Label_Plane_Attribute_Value"]), "30/120");
  EXPECT_FALSE(box.IsSelected());
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(HangarTech, ATapStopsItAtAnyMoment) {
  player.m_nVipLevel = 2;
  const Ui box = expose(tech["CheckBox_Equip_Enhance"]);
  click(box);
  touch(box, Phase::Began);
  step(0.1f);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_TECH_REFORM_REQ));
  touch(box, Phase::Ended);  // a waiting screen would have taken it
  EXPECT_FALSE(box.IsSelected());
  roll(-1, -2, 0);
  EXPECT_FALSE(tech["Button_Tihuan"].As<engine::Widget>()->isTouchEnabled());
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(HangarTech, ItStopsUnderAnotherWindow) {
  player.m_nVipLevel = 2;
  const Ui box = tech["CheckBox_Equip_Enhance"];
  click(box);
  step(0.1f);
  open(kDialogBattlePlaneFate);
  sent();
  roll(-1, -2, 0);
  EXPECT_FALSE(box.IsSelected());
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(Hangar, AWeaponGoesFromActivationThroughLevelsToAQuality) {
  rows(g_oTblMemberWeapon, "ID Name MemberID CostID CostCount", {"1 Beam 7 700 2"});
  rows(g_oTblMemberWeaponLevel, "ID Level Cost QualityID",
       {"1 1 700;1 100", "1 2 700;1 100", "1 3 700;1 101"});
  rows(g_oTblMemberWeaponQuality, "ID UPCost Display", {"100 700;2 I", "101 - II"});
  hold(700, 2);
  const Ui button = push(WidgetManager::kSuperWeapon)["Button_Superweapon"];
  const auto withWeapon = [](auto answer, Word level, Word quality) {
    answer.m_oPlane.m_nPlane = kFlown;
    answer.m_oPlane.m_oVecWeapon = {{1, level, quality}};
    return answer;
  };
  click(button);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_WEAPON_ACTIVE_REQ));
  reply<tagGMPKG_MEMBER_WEAPON_ACTIVE_REQ>(withWeapon(tagGMPKG_MEMBER_WEAPON_ACTIVE_ACK(), 1, 100));
  EXPECT_EQ(StageCapOf(plane().m_oVecWeapon[0]), 2);
  click(button);
  EXPECT_THAT(sent(), IsEmpty()) << "a double tap only activates";
  step(0.6f);
  click(button);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_WEAPON_LEVELUP_REQ));
  reply<tagGMPKG_MEMBER_WEAPON_LEVELUP_REQ>(withWeapon(tagGMPKG_MEMBER_WEAPON_LEVELUP_ACK(), 2, 100));
  step(0.6f);
  click(button);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_WEAPON_QUALITYUP_REQ));
  reply<tagGMPKG_MEMBER_WEAPON_QUALITYUP_REQ>(withWeapon(tagGMPKG_MEMBER_WEAPON_QUALITYUP_ACK(), 2, 101));
  const Ui sum = NormalSceneData::GetInstance()->GetTopDialog();
  EXPECT_EQ(text(sum["Label_Level_1"]) + text(sum["Label_Level_2"]), "III");
  EXPECT_TRUE(page()["Image_Manjie"].IsShown());
}

TEST_F(Hangar, ASpecialityOpensWithTheQualityAndEndsAtTwiceThePlayersLevel) {
  rows(g_oTblSpecial, "ID Name OpenLimit", {"1 Aim 101", "2 Hull 300"});
  rows(g_oTblSpecialLevel, "ID Level Cost QualityID", {"1 19 700;1 1", "1 20 700;1 1", "1 21 700;1 1"});
  plane().m_oVecSpecial = {{1, 19, 1}};
  hold(700, 5);
  const std::vector<Ui> list = rowsWith(push(WidgetManager::kPlaneSpecial), "Button_Advance");
  ASSERT_EQ(list.size(), 3u);
  EXPECT_TRUE(list[1]["Label_OpenCondition_Remind"].IsShown() && !list[1]["Button_Advance"].IsShown());
  EXPECT_TRUE(list[2]["Image_Special_Open"].IsShown());
  click(list[0]["Button_Advance"]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_SPECIAL_LEVELUP_REQ));
  reply<tagGMPKG_MEMBER_SPECIAL_LEVELUP_REQ>(tagGMPKG_MEMBER_SPECIAL_LEVELUP_ACK{0, kFlown, 1, 20});
  click(list[0]["Button_Advance"]);
  EXPECT_EQ(toast(), "1000188");
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(Hangar, ADoubleTapOnASpecialityDoesNotPayForItsQualityToo) {
  rows(g_oTblSpecial, "ID Name OpenLimit", {"1 Aim 101"});
  rows(g_oTblSpecialLevel, "ID Level Cost QualityID", {"1 1 700;1 1", "1 2 700;1 1", "1 3 700;1 2"});
  plane().m_oVecSpecial = {{1, 1, 1}};
  hold(700, 5);
  const Ui button = rowsWith(push(WidgetManager::kPlaneSpecial), "Button_Advance")[0]["Button_Advance"];
  click(button);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_SPECIAL_LEVELUP_REQ));
  reply<tagGMPKG_MEMBER_SPECIAL_LEVELUP_REQ>(tagGMPKG_MEMBER_SPECIAL_LEVELUP_ACK{0, kFlown, 1, 2});
  click(button);
  EXPECT_THAT(sent(), IsEmpty());
  step(0.6f);
  click(button);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_SPECIAL_QUALITYUP_REQ));
}

TEST_F(Hangar, ASwipeLeadsToTheNextDressWhichIsTakenOff) {
  rows(g_oTblDress, "ID PlaneID Name Open AdvanceLimit", {"1 7 Plain 700;1 3", "2 7 Gala 700;1 3"});
  player.m_oDressBag.UpdateDress({2, 3});
  plane().m_nDress = 2;
  const Ui dress = push(WidgetManager::kPlaneSkins), name = dress["Panel_Quality"]["Label_Name"];
  const Ui slide = expose(dress["Panel_Slide"]).Touchable(false);
  for (const auto& [way, shown] : {std::pair{-149.f, "Plain"}, {-150.f, "Gala"}}) {
    touch(slide, Phase::Began);
    touch(slide, Phase::Ended, way);
    step(0.1f);
    EXPECT_EQ(text(name), shown);
  }
  EXPECT_TRUE(dress["Image_Active_Max"].IsShown());
  click(dress["Panel_Plane_Main_ShowBg"]["Button_Tips_Confirm"]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_DRESS_WEAR_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_DRESS_WEAR_REQ>().m_nDress, 0);
}

}  // namespace
