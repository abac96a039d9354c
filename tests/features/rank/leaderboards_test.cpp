#include "net/packets/player.h"
#include "net/packets/rank.h"
#include "support/played_windows.h"

namespace {
struct Leaderboards : PlayedWindows {
  void serveRanking(Byte kind) {
    tagGMPKG_RANK_ACK answer;
    answer.m_oOk.m_nKind = kind;
    for (Dword rank = 0; rank < 4; ++rank)
      answer.m_oOk.m_oVecMembers.push_back(
          {.m_nRank = rank, .m_nRole = rank + 10, .m_strRoleName = "p" + std::to_string(rank)});
    serve(answer);
  }
  void serveCard(const char* name) { serve(tagGMPKG_PLAYER_INFO_PANEL_ACK{0, {.m_strRoleName = name}}); }
  void open() {
    OpenDialog(kDialogAllRank);
    serveRanking(1);
    serveCard("p0");
    requests.take();
  }
};

TEST_F(Leaderboards, ARefusedRankingOpensNothing) {
  OpenDialog(kDialogAllRank);
  refuse<tagGMPKG_RANK_ACK>();
  EXPECT_FALSE(NormalSceneData::GetInstance()->GetDialogByType(kDialogAllRank));
}

TEST_F(Leaderboards, RankingsAndCardsAreAskedForOnce) {
  open();
  const auto heads = all(top(), "Panel_Icon_Shape_Head");
  EXPECT_FALSE(seen(all(top(), "Label_Grade_Ranking").at(2)));
  EXPECT_EQ(allTexts(top(), "Label_Grade_Ranking").at(3), "4");
  press(heads.at(3));
  serveCard("p3");
  EXPECT_EQ(text(top()["Label_Name_Text"]), "p3");
  EXPECT_EQ(all(top(), "Image_Selected").at(0).Get()->getParent(), heads[3].Get());
  press(top()["CheckBox_Common_Tab2"]);
  serveRanking(2);
  EXPECT_TRUE(seen(top()["Label_Week_Score"]) && !seen(top()["AtlasLabel_Battle_Num"]));
  press(top()["CheckBox_Common_Tab1"]);
  EXPECT_EQ(text(top()["Label_Name_Text"]), "p0");
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_PLAYER_INFO_PANEL_REQ, GMPKG_RANK_REQ));
}

TEST_F(Leaderboards, OneLikeForEachRanking) {
  open();
  const Ui like = top()["Button_Tips_Confirm"];
  press(top()["CheckBox_Shenqi"]);
  press(like);
  requests.take();
  EXPECT_EQ(requests.last<tagGMPKG_RANK_DIANZAN_REQ>().m_nRole, 10u);
  serve(tagGMPKG_RANK_DIANZAN_ACK{0, 1, 10, {Byte{1}}});
  EXPECT_EQ(text(top()["Label_Admire_Num"]), "1");
  EXPECT_FALSE(like.As<engine::Widget>()->isTouchEnabled());
  EXPECT_TRUE(seen(top()["Panel_Message_Shenqi"])) << "the card's page";
  press(top()["CheckBox_Common_Tab3"]);
  serveRanking(3);
  EXPECT_EQ(text(top()["Label_Admire_Num"]), "0");
}
}  // namespace
