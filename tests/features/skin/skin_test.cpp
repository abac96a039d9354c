#include "net/packets/skin.h"
#include "features/common/shortcuts.h"
#include "features/plane/hangar_test.h"
#include "features/skin/member_skin_data.h"

namespace {

struct Skins : HangarWindows {
  Skins() {
    rows(g_oTblMember, "MemberID PingJia", {"7 0;8", "9 0;6"});
    rows(g_oTblMemberSkin, "SkinID SkinName MemberID Cost Effect ExtraPiece",
         {"3 Dawn 7 700;2 500 150|99", "5 Dusk 7 700;2 300 150|99", "6 Noon 9 - 0 150"});
    rows(g_oTblMemberSkinStar, "SkinID StarID Cost Prop",
         {"5 5 700;3 1;7", "5 6 700;9 1;8", "5 20 700;1 1;30"});
    texts({2004411, 2004416});
  }
  void own(std::vector<tagGMDT_MEMBER_SKIN> skins) {
    tagGMPKG_MEMBER_SKIN_DATA_ACK answer;
    answer.m_oPlaneSkinBag.m_oVecMemberSkin.assign(skins.begin(), skins.end());
    reply<tagGMPKG_MEMBER_SKIN_DATA_REQ>(answer);
  }
  MemberSkinData& data = *MemberSkinData::GetInstance();
};

TEST_F(Skins, OwnOnesAreListedFirstAndAnEmptyFilterKeepsTheList) {
  own({{5, 5}});
  hold(700, 2);
  std::vector<CurveScrollView::STC_LIST_ITEM> list;
  EXPECT_TRUE(data.SetSkinList(&list, MemberSkinData::All));
  EXPECT_FALSE(data.SetSkinList(&list, MemberSkinData::GradeSSS));
  std::vector<std::string> told;
  for (const auto& item : list)
    told.push_back(Format("%d %d %d %d", item.id, item.quality, item.unlocked, item.redPoint));
  EXPECT_THAT(told, ElementsAre("5 600 1 0", "3 600 0 1", "6 400 0 0"));
  EXPECT_TRUE(data.HasRedPoint() && !data.HasStarUp());
}

TEST_F(Skins, BonusesAreCutOffInSinglePrecision) {
  own({{3, 0}});
  EXPECT_EQ(data.GetCollectionBonus(1, 1000), 49);
  EXPECT_EQ(data.GetExtraPiece(3), 1);
  EXPECT_EQ(data.GetExtraPiece(5), 0);
  own({{5, 5}, {6, 0}});
  EXPECT_EQ(data.GetCollectionBonus(1, 10000), 307);
  EXPECT_EQ(data.GetExtraPiece(6), 0);
}

TEST_F(Skins, OneButtonActivatesWearsAndTakesOff) {
  hold(700, 2);
  const Ui wnd = open(kDialogMemberSkin), button = wnd["Panel_Skin_Operate"]["Button_Advance"];
  own({});
  click(button);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_SKIN_ACTIVE_REQ));
  tagGMPKG_MEMBER_SKIN_ACTIVE_ACK got{0, 3};
  got.m_oPlaneSkinBag.m_oVecMemberSkin = {{3, 0}};
  reply<tagGMPKG_MEMBER_SKIN_ACTIVE_REQ>(got);
  click(button);
  EXPECT_THAT(sent(), IsEmpty());  // a double tap wears nothing
  step(0.6f);
  click(button);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_SKIN_LOAD_REQ));
  reply<tagGMPKG_MEMBER_SKIN_LOAD_REQ>(tagGMPKG_MEMBER_SKIN_LOAD_ACK{0, {.m_nPlane = kFlown, .m_nSkin = 3}});
  step(0.6f);
  click(button);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_SKIN_UNLOAD_REQ));
  reply<tagGMPKG_MEMBER_SKIN_UNLOAD_REQ>(tagGMPKG_MEMBER_SKIN_UNLOAD_ACK{0, {.m_nPlane = kFlown}});

  click(wnd["CheckBox_Skin_Selected_2"]);
  EXPECT_EQ(toast(), "2004416");
  EXPECT_TRUE(wnd["CheckBox_Skin_Selected_1"].IsSelected());

  home().PopAllDialog();
  const Ui anew = open(kDialogMemberSkin);
  own({{6, 0}});
  click(anew["Panel_Skin_Operate"]["Button_Advance"]);
  EXPECT_EQ(toast(), "2004411");
}

TEST_F(Skins, TheSixthStarIsOneRedOneAndTheTwentiethTheLast) {
  hold(700, 3);
  const Ui wnd = open(kDialogMemberSkin);
  own({{5, 5}});
  click(wnd["Button_Collection"]);
  click(wnd["Panel_MemberSkin_Card_2"]["Button_MemberSkin_Active"]);
  const Ui next = wnd["Panel_Right"], price = wnd["Panel_Bottom"];
  EXPECT_THAT(next["Image_Star_1"].As<engine::ImageView>()->getTexturePath(), testing::EndsWith("red.png"));
  EXPECT_FALSE(next["Image_Star_2"].IsShown());
  click(price["Button_Advance"]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_SKIN_STARUP_REQ));
  reply<tagGMPKG_MEMBER_SKIN_STARUP_REQ>(tagGMPKG_MEMBER_SKIN_STARUP_ACK{0, 5, 20});
  EXPECT_EQ(text(next["Label_Attribute_Number"]), "MAX");
  EXPECT_FALSE(price.IsShown() || wnd["Panel_MemberSkin_Card_2"]["Image_StarUp"].IsShown());
}

}  // namespace
