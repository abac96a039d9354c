#include "net/packets/mount.h"
#include "engine/layout.h"
#include "features/mount/material_wnd.h"
#include "features/mount/mount_data.h"
#include "features/plane/hangar_test.h"
#include "home/normal_scene.h"
#include "net/notification.h"
#include "net/packets/treasure.h"
#include "tables/shop_tables.h"

namespace {
using Phase = engine::TouchPhase;

struct Mounts : HangarWindows {
  Mounts() {
    rows(g_oTblGuaZai,
         "ID Name Position StarType Quality QualityUpNeed EvolutionUpNeed NextItemID Effect Property "
         "AdvanProp",
         {"30 Low 1 1 299 - - 0 0 - -", "31 Mid 1 1 302 30;2|1;500 - 0 0 1;10 1;2",
          "32 Next 1 1 303 - - 0 0 1;20 -", "33 Top 1 1 420 - 700;1|600;1 34 1250 1;3002 1;0",
          "34 Red 1 1 500 - - 0 2000 - 1;0", "39 Odd 9 1 100 - - 0 0 - -"});
    rows(g_oTblItem, "ItemID Name Quality Result",
         {"23 Drop 0 100", "24 Flask 0 500", "30 Low 2 0", "31 Mid 3 0", "33 Top 5 0", "600 Piece 0 0",
          "700 Dust 0 0"});
    rows(g_oTblGuaZaiLevel, "Position Level UpNeedEXP PropCoe", {"1 1 100 1", "1 2 100 2"});
    rows(g_oTblGuaZaiStarUp, "Type StarNum UpNeedExp SingleProp ExtraProp StarMaterial1 StarMaterial2",
         {"1 0 100 1;5 2;9 700;2 3;50"});
    texts({1000213, 2002852, 4000028, 4000106, 4000357, 4000551});
  }

  tagGMDT_GUAZAI& wear(Word item) {
    player.m_oMountBag.m_oVecGuaZais = {{1, item, tagGMDT_ITEM::kMount, 1, {}, {.m_nLevel = 1}}};
    data.setSelectMountData(MountData::GetWornMount(1));
    return player.m_oMountBag.m_oVecGuaZais[0].m_oMount;
  }
  void spare(Word slot, Word item) { player.m_oVecItems.push_back({slot, item, tagGMDT_ITEM::kMount, 1}); }

  MountData& data = *MountData::GetInstance();
};

TEST_F(Mounts, RedPointsFollowTheBag) {
  wear(31);
  spare(5, 30);
  spare(6, 39);
  EXPECT_FALSE(MountData::HasRefineUpdate(31) || MountData::HasBetterMount(1) ||
               MountData::HasStarUpdate(31));
  EXPECT_TRUE(MountData::HasMountItems(4));
  spare(7, 30);
  spare(8, 33);
  hold(700, 2);
  EXPECT_TRUE(MountData::HasRefineUpdate(31) && MountData::HasBetterMount(1) && MountData::HasStarUpdate(31));
  EXPECT_FALSE(MountData::HasEvolutionUpdate(33));
  hold(600, 1);
  EXPECT_TRUE(MountData::HasEvolutionUpdate(33));
}

TEST_F(Mounts, ThePickerListsTheBestFirstAndPutsItOn) {
  rows(g_oTblGuaZaiJingTong, "ID NeedNum NeedQual", {"1 1 400", "2 2 400"});
  spare(5, 30);
  spare(6, 33);
  const Ui wnd = open(kDialogPlaneMount);
  click(wnd["Panel_Icon_Shape_Equip_1"]["Image_Equip_Bg"]);
  step(1);
  const std::vector<Ui> list = rowsWith(NormalSceneData::GetInstance()->GetTopDialog(), "Label_Guazai_Name");
  ASSERT_FALSE(list.empty());
  EXPECT_EQ(text(list[0]["Label_Guazai_Name"]), "Top");
  click(list[0]["Button_Tips_Confirm"]);
  sent();
  EXPECT_EQ(requests.last<tagGMPKG_GUAZAI_PUTON_REQ>().m_nSlot, 6);
  reply<tagGMPKG_GUAZAI_PUTON_REQ>(tagGMPKG_GUAZAI_PUTON_ACK{0, {1, 33, tagGMDT_ITEM::kMount, 1}});
  step(1);
  EXPECT_EQ(topType(), kDialogPlaneMount);
  EXPECT_FALSE(wnd["Panel_Icon_Shape_Equip_1"]["Image_Equip_Bg"].IsShown());
  EXPECT_EQ(MountData::GetMountItemsByPos(1).size(), 1u);
  MountData::Proficiencies reached, open;
  MountData::GetProficientList(reached, open);
  EXPECT_THAT(reached, ElementsAre(testing::Pair(1, 1)));
  EXPECT_THAT(open, ElementsAre(testing::Pair(2, 1)));
}

TEST_F(Mounts, WhatIsPutOnShowsAlsoAfterTheBackKey) {
  spare(6, 33);
  const Ui slot = open(kDialogPlaneMount)["Panel_Icon_Shape_Equip_1"];
  click(slot["Image_Equip_Bg"]);
  step(1);
  const std::vector<Ui> list =
      rowsWith(NormalSceneData::GetInstance()->GetTopDialog(), "Button_Tips_Confirm");
  ASSERT_FALSE(list.empty());
  click(list[0]["Button_Tips_Confirm"]);
  OnBackKey();
  step(1);
  EXPECT_TRUE(slot["Image_Equip_Bg"].IsShown());
  requests.serve(tagGMPKG_GUAZAI_PUTON_ACK{0, {1, 33, tagGMDT_ITEM::kMount, 1}});
  step(1);
  EXPECT_FALSE(slot["Image_Equip_Bg"].IsShown());
}

TEST_F(Mounts, TheMaterialPickerSumsWhatTheLevelsLeftNeed) {
  rows(g_oTblGuaZaiLevel, "Position Level UpNeedEXP", {"1 1 100", "1 2 200", "1 3 400", "2 3 800"});
  wear(31).m_nLevel = 2;
  open(kDialogPlaneMountAdvance);
  const Ui wnd = open(kDialogMountStrengthenMaterial);
  EXPECT_EQ(wnd.As<MountStrengthenMaterial>()->getNeedExp(), 600u);
  const auto layout = engine::loadLayout("Normal_Guazai_Material.json");
  const Ui row = Ui(layout.get())["Panel_MinExp_Bg1"];
  MountStrengthenMaterial::setItemLayoutData(row, 24, true, 0);
  EXPECT_EQ(text(row["Label_Exp_Name"]), "Flask");
  EXPECT_TRUE(row["CheckBox_Choose"].IsSelected());
  click(wnd["Button_Confirm"]);
  EXPECT_EQ(topType(), kDialogPlaneMountAdvance);
}

TEST_F(Mounts, ALostConnectionLeavesMountAndPositionInStep) {
  wear(31);
  player.m_oMountBag.m_oVecGuaZais.push_back({2, 30, tagGMDT_ITEM::kMount, 1});
  data.setSelectMountData(MountData::GetWornMount(2));
  KXNotification::GetInstance()->PostNotification("NETWORK_DISCONNECT");
  EXPECT_EQ(data.getSelectMountData()->m_nSlot, 2);
  EXPECT_EQ(data.getSelectMountType(), 2);
}

TEST_F(Mounts, PagesThatTheQualityDoesNotAllowAreRefusedAndLeft) {
  wear(31);
  const Ui wnd = open(kDialogPlaneMountAdvance), stars = wnd["CheckBox_Guazai_Shengxing"];
  click(wnd["CheckBox_Guazai_Jinhua"]);
  EXPECT_EQ(toast(), "4000551");
  EXPECT_TRUE(wnd["CheckBox_Guazai_Qianghua"].IsSelected());
  click(stars);
  EXPECT_TRUE(wnd["Panel_Guazai_Advance_Shengxing"].IsShown());
  wear(30);
  wnd.As<UIBaseWnd>()->UpdateWnd();
  EXPECT_TRUE(wnd["Panel_Guazai_Advance_Qianghua"].IsShown() && !stars.IsSelected());
  click(stars);
  EXPECT_EQ(toast(), "4000106");
}

TEST_F(Mounts, AHeldBottleIsUsedInGrowingBatchesUpToTheCap) {
  tagGMDT_GUAZAI& mount = wear(31);
  hold(23, 4);
  const Ui bottle = expose(open(kDialogPlaneMountAdvance)["Panel_Icon_Shape_Equip1"]["Image_Icon_Png"]);
  touch(bottle, Phase::Began);
  for (const auto& [seconds, batch] : {std::pair{1.f, 1}, {3.f, 3}, {4.f, 4}}) {
    step(seconds);
    sent();
    const auto request = requests.last<tagGMPKG_GUAZAI_LEVELUP_REQ>();
    ASSERT_EQ(request.m_oVecSrcItem.size(), 1u);
    EXPECT_EQ(request.m_oVecSrcItem[0].m_nCount, batch);
  }
  mount.m_nLevel = 20;
  touch(bottle, Phase::Ended);
  click(bottle);
  EXPECT_EQ(toast(), "4000028");
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(Mounts, RefiningTakesTheFirstSpareMounts) {
  wear(31);
  spare(5, 30);
  const Ui button = open(kDialogPlaneMountAdvance)["Button_Jinglian"];
  click(button);
  EXPECT_EQ(toast(), "1000213");
  spare(6, 33);
  spare(7, 30);
  spare(8, 30);
  click(button);
  sent();
  EXPECT_THAT(requests.last<tagGMPKG_GUAZAI_QUALITYUP_REQ>().m_oVecSrcPos, ElementsAre(5, 7));
  reply<tagGMPKG_GUAZAI_QUALITYUP_REQ>(tagGMPKG_GUAZAI_QUALITYUP_ACK{0, {1, 32, tagGMDT_ITEM::kMount, 1}});
  click(button);
  EXPECT_EQ(toast(), "2002852");
}

TEST_F(Mounts, OneStarRequestWaitsAtATime) {
  wear(31);
  player.m_nDiamond = 50;
  const Ui wnd = open(kDialogPlaneMountAdvance), button = wnd["Button_Tips_Shengxing"];
  click(wnd["CheckBox_Guazai_Shengxing"]);
  click(wnd["CheckBox_Diamond"]);
  click(button);
  click(button);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_GUAZAI_STARUP_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_GUAZAI_STARUP_REQ>().m_nMode, 2);
  reply<tagGMPKG_GUAZAI_STARUP_REQ>(tagGMPKG_GUAZAI_STARUP_ACK{1});
  click(button);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_GUAZAI_STARUP_REQ));
}

TEST_F(Mounts, EvolutionShowsItsShareRoundedUpAndNeedsAllMaterials) {
  wear(33);
  hold(700, 1);
  const Ui wnd = open(kDialogPlaneMountAdvance), page = wnd["Panel_Guazai_Advance_Jinhua"];
  click(wnd["CheckBox_Guazai_Jinhua"]);
  EXPECT_EQ(text(page["Panel_Guazai_Attribute_Now"]["Label_Addition_Value"]), "12.5%");
  EXPECT_EQ(text(page["Panel_Guazai_Attribute_Now"]["Label_Attribute_Value1"]), "376");
  click(page["Button_Jinhua"]);
  EXPECT_TRUE(offersSources());
  hold(600, 1);
  click(page["Button_Jinhua"]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_GUAZAI_EVOLUTIONUP_REQ));
}

TEST_F(Mounts, AwakeningFillsWithBottlesAndStopsAtTheQualitysStage) {
  rows(g_oTblGuaZaiAwake, "Position Level UpNeedExp UpCost", {"1 198 250 700;1", "1 199 250 700;1"});
  tagGMDT_GUAZAI& mount = wear(31);
  mount.m_nAwakeLevel = 198;
  player.m_nVipLevel = 1;
  hold(23, 9);
  hold(24, 1);
  hold(700, 1);
  const Ui wnd = open(kDialogGuazaiAwake), breakThrough = wnd["Button_Intensify"];
  click(wnd["Button_Levelup_quick"]);
  sent();
  EXPECT_EQ(requests.last<tagGMPKG_GUAZAI_AWAKE_REQ>().m_oVecSrcItem.at(0).m_nCount, 2);
  tagGMPKG_GUAZAI_AWAKE_ACK answer;
  answer.m_oMount.m_nSlot = 1;
  answer.m_oMount.m_oMount = {.m_nAwakeLevel = 198, .m_nAwakeExp = 250};
  answer.m_oItemChange.m_oVecItems = {{10023, 23, 1, 0}};
  reply<tagGMPKG_GUAZAI_AWAKE_REQ>(answer);
  EXPECT_EQ(data.getExpBottleType(), 24);
  EXPECT_TRUE(breakThrough.IsShown() && !wnd["Button_Levelup"].IsShown());
  click(breakThrough);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_GUAZAI_AWAKEUP_REQ));
  tagGMPKG_GUAZAI_AWAKEUP_ACK risen;
  risen.m_oMount = answer.m_oMount;
  reply<tagGMPKG_GUAZAI_AWAKEUP_REQ>(risen);
  mount.m_nAwakeLevel = 199;
  click(breakThrough);
  EXPECT_EQ(toast(), "4000357");
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(Mounts, RecipesAreCountedByTabAndForgingAsksAfterItsEffect) {
  rows(g_oTblGuaZaiHeCheng, "GuaZaiID Tab Item SpecialItem",
       {"30 2 700;1 0;0", "31 2 700;1 600;1", "32 5 700;1 0;0"});
  rows(g_oTblTreasure, "Type CostItem", {"8 700;1", "9 700;2"});
  hold(700, 1);
  std::vector<int> ready(7, 9);
  EXPECT_FALSE(MountData::GuaZaiHeChengHasRP(&ready));
  EXPECT_THAT(ready, ElementsAre(0, 1, 0, 0));
  const Ui forge = open(kDialogGuazaiComposeRoot);
  click(forge["Panel_Guazai_Compose_2"]["Button_Compose"]);
  EXPECT_TRUE(offersSources());
  for (int tap = 0; tap < 2; ++tap) click(forge["Panel_Guazai_Compose_1"]["Button_Compose"]);
  EXPECT_THAT(sent(), IsEmpty());
  step(0.7f);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_TREASURE_MINING_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_TREASURE_MINING_REQ>().m_nKind, 8);
}

}  // namespace
