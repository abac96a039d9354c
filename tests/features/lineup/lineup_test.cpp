#include "features/lineup/new_get_wnd.h"
#include "features/lineup/support_slots.h"
#include "features/plane/hangar_test.h"
#include "net/packets/leader.h"
#include "net/packets/plane.h"

namespace {

struct LineUpSlots : HangarWindows {
  LineUpSlots() {
    rows(g_oTblMix, "ID LevelReq", {"1 1", "2 10", "3 11", "4 100", "5 999"});
    rows(g_oTblMixMaster, "Level CombatConvert Mix1CombatReq Mix2CombatReq",
         {"1 250 100 0", "2 500 4000 0", "3 900 4000 1"});
    rows(g_oTblMixProp, "MixID PropID PropPerCombat CombatCoe", {"1 1 10 1.001"});
    for (const auto& [plane, quality] : {std::pair<Word, Word>{9, 201}, {10, 301}, {11, 100}})
      player.m_oMemberBag.AddNewMemberByGMDT_MEMBER(
          {.m_nPlane = plane, .m_nLevel = 1, .m_nQuality = quality});
    player.m_oChuZhanBag.UpdateChuZhanConfByGMDT_CHUZHAN_CONF({kFlown, 3, {11}});
    slots.Load();
    texts({7001});
  }
  SupportSlots slots;
};

TEST_F(LineUpSlots, TheSlotsOwnPlaneLeadsTheFreeOnes) {
  EXPECT_THAT(slots.GetCandidates(0), ElementsAre(11, 10, 9, kSpare));
  EXPECT_THAT(slots.GetCandidates(1), ElementsAre(10, 9, kSpare));
  EXPECT_TRUE(slots.HasRedPoint(1) && !slots.HasRedPoint(0) && !slots.HasRedPoint(2));
  EXPECT_TRUE(SupportSlots::IsShown(2) && !SupportSlots::IsShown(3) && !SupportSlots::IsShown(4));
}

TEST_F(LineUpSlots, TheBonusIsThatOfTheLastLevelMet) {
  const struct {
    int first, second, level, next;
  } cases[] = {{99, 0, 1, 2}, {3999, 0, 1, 2}, {4000, 0, 2, 3}, {4000, 1, 3, 3}};
  player.m_oChuZhanBag.m_oLineUp.m_nSupport[1] = 9;
  slots.Load();
  for (const auto& c : cases) {
    slots.SetCombats({c.first, c.second});
    EXPECT_EQ(slots.getRightNowMixMasterItem()->Level, c.level) << c.first;
    EXPECT_EQ(slots.GetNextMaster()->Level, c.next) << c.first;
  }
}

TEST_F(LineUpSlots, AChoiceIsSavedAtOnceAndThenWeighed) {
  const Ui wnd = open(kDialogPlanesMix);
  EXPECT_FALSE(wnd["Panel_Fit_Plane2"]["Image_Plane_State2"].IsShown());
  reply<tagGMPKG_CHUZHAN_DATA_REQ>(tagGMPKG_CHUZHAN_DATA_ACK{0, {4000}});
  EXPECT_EQ(text(wnd["Label_Fit_Effect_Num"]), "5.00%");
  EXPECT_EQ(text(wnd["AtlasLabel_Battle_Num"]), "21");
  click(wnd["Panel_Fit_Plane3"]["Panel_Icon_Shape_Plane"]);
  EXPECT_EQ(toast(), "7001");

  click(wnd["Panel_Fit_Plane2"]["Panel_Icon_Shape_Plane"]);
  click(wnd["Button_Deongaree_Sml"]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_SAVE_CHUZHAN_CONF_REQ));
  const tagGMDT_CHUZHAN_CONF saved = requests.last<tagGMPKG_SAVE_CHUZHAN_CONF_REQ>().m_oLineUp;
  EXPECT_EQ(Format("%d %d %d %d", saved.m_nPlane, saved.m_nMystery, saved.m_nSupport[0], saved.m_nSupport[1]),
            "7 3 11 10");
  reply<tagGMPKG_SAVE_CHUZHAN_CONF_REQ>(tagGMPKG_SAVE_CHUZHAN_CONF_ACK{0, saved});
  EXPECT_THAT(sent(), ElementsAre(GMPKG_CHUZHAN_DATA_REQ));

  click(wnd["Panel_Fit_Plane2"]["Panel_Icon_Shape_Plane"]);
  click(wnd["Button_Deongaree_Sml"]);  // takes it out again
  EXPECT_TRUE(wnd["Panel_Fit_Plane2"]["Image_Add_Plane"].IsShown());
  sent();
  reply<tagGMPKG_SAVE_CHUZHAN_CONF_REQ>(tagGMPKG_SAVE_CHUZHAN_CONF_ACK{1});
  EXPECT_FALSE(wnd["Panel_Fit_Plane2"]["Image_Add_Plane"].IsShown()) << "a refusal undoes it";
}

TEST_F(LineUpSlots, ARiseListsOnlyWhatHasChanged) {
  rows(g_oTblMember, "MemberID PropCoe", {"7 1;1|2;1|3;1"});
  rows(g_oTblMemberLevel, "Level", {"1"});
  rows(g_oTblMemberQuality, "MemberID Quality QualityDisplay PropAll",
       {"7 100 Old 1;10|2;5", "7 101 New 1;10|2;8|3;1"});
  goHome();
  NormalSceneData::GetInstance()->setPlaneUpWndType(1);
  NormalSceneData::GetInstance()->setPlaneUpWndMember(kFlown);
  const Ui wnd = open(kDialogPlaneUp);
  const std::vector<Ui> changes = rowsWith(wnd, "Label_Result_Attribute1");
  ASSERT_EQ(changes.size(), 1u);
  EXPECT_EQ(text(changes[0]["Label_Result_Attribute1"]) + text(changes[0]["Label_Result_Attribute2"]), "58");
  EXPECT_EQ(text(wnd["Label_Level_1"]), "Old");
  click(wnd.As<UIBaseWnd>()->getRoot());
  EXPECT_EQ(topType(), 0);
}

TEST_F(LineUpSlots, TheBonusRisesAfterThePlaneThatRaisesIt) {
  goHome();
  NormalSceneData& home = *NormalSceneData::GetInstance();
  NetCtrl::GetInstance()->Send(tagGMPKG_MEMBER_QUALITYUP_REQ{});
  player.m_oChuZhanBag.m_nMixLevel = 1;
  player.m_oChuZhanBag.UpdateLevel(2);  // may come before the answer
  step(1);
  EXPECT_EQ(topType(), 0);
  requests.answer<tagGMPKG_MEMBER_QUALITYUP_REQ>(tagGMPKG_MEMBER_QUALITYUP_ACK{});
  home.setPlaneUpWndType(1);
  open(kDialogPlaneUp);
  step(1);
  EXPECT_EQ(home.getPlaneUpWndType(), 1);
  click(home.GetTopDialog()->getRoot());
  step(1);
  EXPECT_EQ(topType(), kDialogPlaneUp);
  EXPECT_EQ(home.getPlaneUpWndToLevel(), 2);
}

TEST_F(LineUpSlots, NewsGoWithATap) {
  rows(g_oTblMystery, "ID Name FinalModel", {"1 Ares ares.spine"});
  goHome();
  Ui shown;
  {
    const auto news = engine::make<NewGetWnd>();
    news->SetMystery(1);
    news->Show();
    shown = news.get();
  }
  EXPECT_EQ(text(shown["Label_Fumo_Name"]), "Ares");
  click(shown);
  EXPECT_FALSE(shown || TipWnd::Get()->isEnabled());
}

}  // namespace
