#include "features/gear/equip_tech_wnd.h"
#include "features/gear/gear_test.h"
#include "features/gear/refine.h"
#include "net/packets/mystery.h"
#include "net/packets/plane_equip.h"

namespace {

struct EquipRules : GearOfBothKinds {
  void putOn(const tagGMDT_ITEM& now, const tagGMDT_ITEM& inBag) {
    if (GetParam())
      return reply<tagGMPKG_MYSTERY_EQUIP_PUTON_REQ>(tagGMPKG_MYSTERY_EQUIP_PUTON_ACK{0, kUnit, now, inBag});
    reply<tagGMPKG_MEMBER_EQUIP_PUTON_REQ>(tagGMPKG_MEMBER_EQUIP_PUTON_ACK{0, {kUnit, now, inBag}});
  }
  // The kind of the pop-up that the notice asks for; 0: none.
  int techNotice(Byte level, Byte quality, Byte star) {
    NormalSceneData::GetInstance()->setPlaneUpWndType(0);
    tagGMPKG_MEMBER_EQUIP_TECH_NTF ofPlane{kUnit, level, quality, star};
    tagGMPKG_MYSTERY_EQUIP_TECH_NTF ofMystery{kUnit, level, quality, star};
    GetParam() ? ProcGameServerProto(ofMystery.kId, &ofMystery) : ProcGameServerProto(ofPlane.kId, &ofPlane);
    return NormalSceneData::GetInstance()->getPlaneUpWndType();
  }
  EquipSlot::State first() const { return model.GetSlots(kUnit)[0].state; }
};
INSTANTIATE_TEST_SUITE_P(PlaneAndMystery, EquipRules, testing::Bool());

std::vector<Word> slotsOf(const std::vector<EquipPiece>& pieces) {
  std::vector<Word> slots;
  for (const EquipPiece& piece : pieces) slots.push_back(piece.Slot());
  return slots;
}

TEST_P(EquipRules, ASlotShowsItsBestOffer) {
  EXPECT_EQ(first(), EquipSlot::Empty);
  player.m_oVecItems = {piece(50, kPlain)};
  EXPECT_EQ(first(), EquipSlot::Fillable);
  EXPECT_EQ(model.GetSlots(kUnit)[1].state, EquipSlot::Empty);
  EXPECT_EQ(model.GetSlots(kUnit + 1)[0].state, EquipSlot::Empty);
  worn() = {piece(1, kPlain, 20)};
  player.m_nDiamond = 1000;  // never counts for the stars
  EXPECT_EQ(first(), EquipSlot::Worn);
  worn() = {piece(1, kPlain, 19)};
  EXPECT_EQ(first(), EquipSlot::LevelUp);
  hold(kStarDust, 5);
  EXPECT_EQ(first(), EquipSlot::StarUp);
  player.m_oVecItems.push_back(piece(51, kPlain));
  EXPECT_EQ(first(), EquipSlot::QualityUp);
  player.m_oVecItems.push_back(piece(52, kFine));
  EXPECT_EQ(first(), EquipSlot::Better);
}

TEST_P(EquipRules, ListsComeInTheirOrders) {
  worn() = {piece(2, 8200), piece(1, kFine)};
  player.m_oVecItems = {piece(50, kPlain, 2),    piece(51, kRefinable, 1), piece(52, kPlain, 5),
                        piece(53, kPlain, 2, 3), piece(54, 8200, 9),       piece(55, 4444)};
  EXPECT_THAT(slotsOf(model.GetSelectList()), ElementsAre(52, 51, testing::_, testing::_));
  model.setEquipFilterType(EquipModel::kQualityUpMaterial);
  EXPECT_THAT(slotsOf(model.GetSelectList()), ElementsAre(52, 53, 50));
  model.setSelectEquipPos(3);
  EXPECT_THAT(model.GetSelectList(), IsEmpty());
}

TEST_P(EquipRules, ALevelUpIsCheckedAgainstTheBarePrice) {
  const auto check = [&](Word level, Int money) {
    setMoney(money);
    return EquipPiece(model.Kind(), piece(1, kFine, level)).CheckLevelUp();
  };
  EXPECT_EQ(EquipPiece(model.Kind(), piece(1, kFine)).LevelUpPrice(), 15);
  EXPECT_EQ(check(19, 10), EquipPiece::kCanLevelUp);
  EXPECT_EQ(check(19, 9), EquipPiece::kTooPoor);
  EXPECT_EQ(check(20, 0), EquipPiece::kAtPlayersCap);
  player.m_nLevel = 99;
  EXPECT_EQ(check(30, 10), EquipPiece::kAtLastLevel);
  EXPECT_EQ(check(31, 10), EquipPiece::kAtLastLevel);  // no such row
}

TEST_P(EquipRules, PuttingOnSwapsWithTheBag) {
  player.m_oVecItems = {piece(50, kPlain), piece(51, kRefinable)};
  worn() = {piece(2, 8200)};
  int done = 0;
  model.RequestEquipPut(true, 1, 50, [&] { ++done; });
  EXPECT_THAT(sent(), testing::Contains(either(251, 2010)));
  putOn(piece(1, kPlain), {.m_nSlot = 50});
  EXPECT_EQ(player.GetItemBySlot(50), nullptr);
  putOn(piece(1, kRefinable), piece(51, kPlain));
  EXPECT_EQ(player.GetItemBySlot(51)->m_nItem, kPlain);
  EXPECT_THAT(slotsOf(model.GetWorn(kUnit)), ElementsAre(1, 2));  // what can be refined comes first
  EXPECT_EQ(done, 2);
  model.HandleEquipPutOff(kUnit, 1, piece(60, kRefinable));
  EXPECT_EQ(player.GetItemBySlot(60)->m_nItem, kRefinable);
  EXPECT_FALSE(model.GetSelected());
}

TEST_P(EquipRules, OnlyANewTechLevelIsAnnounced) {
  const int firstKind = either(2, 9);
  EXPECT_EQ(techNotice(1, 0, 1), firstKind);
  EXPECT_EQ(techNotice(1, 1, 2), firstKind + 1);
  EXPECT_EQ(techNotice(0, 0, 3), firstKind + 2);
  EXPECT_EQ(techNotice(0, 0, 2), 0);
  wearAll(10);
  putOn(piece(1, kFine, 10), {});
  EXPECT_EQ(techNotice(5, 0, 2), 0);  // the set is whole again
  EXPECT_EQ(model.GetTechLevel(kUnit, kLevelTech), 5);
  EXPECT_EQ(techNotice(6, 0, 2), firstKind);
  putOn(piece(1, kFine, 9), {});
  EXPECT_FALSE(model.getIsPutEquipRightNow());
}

TEST_P(EquipRules, AWholeStarOpensItsWindow) {
  goHome();
  worn() = {piece(1, kFine, 1, 18)};
  model.HandleEquipStarUp(kUnit, piece(1, kFine, 1, 19, 80), false);
  EXPECT_EQ(topType(), 0);
  model.HandleEquipStarUp(kUnit, piece(1, kFine, 1, 20, 30), true);
  ASSERT_EQ(topType(), model.Kind().facts.starUpDialog);
  const Ui wnd = NormalSceneData::GetInstance()->GetTopDialog();
  EXPECT_EQ(text(wnd["Label_Now_Attribute1"]), "19");
  EXPECT_EQ(text(wnd["Label_Next_Attribute1"]), "20");
}

TEST_P(EquipRules, ProgressTowardsTheTechs) {
  const std::vector<std::string> techs{"1 0 0", "1 1 20", "2 0 340", "2 1 360"};
  rows(g_oTblMemberEquipTech, "Type Level Condition", techs);
  rows(g_oTblMysteryEquipTech, "Type Level Condition", techs);
  const struct {
    EquipTech tech;
    int level;
    Word star;
    int percent, value, goal;
  } cases[] = {{kLevelTech, 0, 0, 25, 5, 20},    {kLevelTech, 1, 0, 25, 5, 20},
               {kQualityTech, 0, 0, 50, 50, 60}, {kQualityTech, 1, 0, 100, 50, 50},
               {kStarTech, 0, 9, 90, 9, 10},     {kStarTech, 0, 21, 100, 21, 21}};
  for (const auto& c : cases) {
    const auto progress = GetEquipTechProgress({model.Kind(), piece(1, kFine, 5, c.star)}, c.tech, c.level);
    EXPECT_EQ(std::tuple(int(progress.percent), progress.value, progress.goal),
              std::tuple(c.percent, c.value, c.goal));
  }
}

struct EquipRefining : GearEquipTest {
  EquipRefining() {
    rows(g_oTblMemberEquipRefine, "EquipPos Level RefineMax RefineCost LevelUpCost",
         {"1 2 8 1;100|5700;1 5700;4", "1 3 8 1;100 5700;4", "1 4 8 1;100 5700;4", "2 2 8 1;100 5700;4",
          "2 3 8 1;100 -"});
  }
  EquipPiece refined(Word slot, Word level, Word progress, Word item = kRefinable) const {
    tagGMDT_ITEM record = piece(slot, item);
    record.m_oEquip.m_nRefineLevel = level;
    record.m_oEquip.m_nRefined = progress;
    return {model.Kind(), record};
  }
};

TEST_F(EquipRefining, WhatAPressDoes) {
  const struct {
    Word slot, level, progress, gold, material;
    Refinement::Outcome outcome;
  } cases[] = {{1, 2, 7, 100, 1, Refinement::kStep},        {1, 2, 7, 99, 1, Refinement::kNoGold},
               {1, 2, 7, 100, 0, Refinement::kNoMaterial},  {1, 3, 7, 100, 0, Refinement::kStep},
               {1, 2, 8, 0, 4, Refinement::kLevelUp},       {1, 2, 8, 0, 3, Refinement::kNoLevelUpMaterial},
               {1, 3, 8, 0, 4, Refinement::kQualityTooLow}, {2, 3, 8, 0, 4, Refinement::kAtLastLevel},
               {1, 9, 0, 100, 4, Refinement::kAtLastLevel}};
  for (const auto& c : cases) {
    setMoney(c.gold);
    hold(kRefineItem, c.material);
    EXPECT_EQ(Refinement(refined(c.slot, c.level, c.progress)).Next(), c.outcome) << &c - cases;
  }
}

TEST_F(EquipRefining, ABatchGoesRoundThePieces) {
  const std::vector pieces{refined(1, 2, 6), refined(2, 2, 1), refined(1, 2, 8), refined(2, 2, 0, kFine)};
  EXPECT_THAT(PlanRefineSteps(pieces, 5), ElementsAre(1, 2, 1, 2, 2, 2, 2));
  EXPECT_THAT(PlanRefineSteps(pieces, 1), ElementsAre(1, 2));
}

TEST_F(EquipRefining, TheWindowFollowsTheAnswers) {
  worn() = {refined(1, 2, 7).Record()};
  setMoney(100);
  hold(kRefineItem, 9);
  const Ui wnd = open(kDialogEquipRefine);
  EXPECT_FALSE(wnd["Panel_Refine_Levelup"].IsShown());
  click(wnd["Button_Tips_Confirm"]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_EQUIP_REFINE_REQ));
  reply<tagGMPKG_MEMBER_EQUIP_REFINE_REQ>(
      tagGMPKG_MEMBER_EQUIP_REFINE_ACK{0, kUnit, refined(1, 2, 8).Record()});
  EXPECT_TRUE(wnd["Panel_Refine_Levelup"].IsShown());
  click(wnd["Button_Tips_Confirm"]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_EQUIP_REFINEUP_REQ));
  reply<tagGMPKG_MEMBER_EQUIP_REFINEUP_REQ>(
      tagGMPKG_MEMBER_EQUIP_REFINEUP_ACK{0, kUnit, refined(1, 3, 0).Record()});
  EXPECT_FALSE(wnd["Panel_Refine_Levelup"].IsShown());
}

}  // namespace
