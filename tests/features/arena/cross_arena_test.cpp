#include "net/packets/cross_arena.h"
#include "battle/battle_data.h"
#include "features/arena/arena_reports.h"
#include "features/arena/cross_arena_data.h"
#include "features/arena/cross_arena_wnd.h"
#include "features/common/shortcuts.h"
#include "net/notification.h"
#include "support/played_windows.h"
#include "tables/shop_tables.h"

namespace {
constexpr Dword kDay = 86400, kDecember1 = 1'701'388'800;  // 2023

struct CrossArena : PlayedWindows {
  CrossArena() {
    rows(g_oTblParam, "ParamID Value", {"330 5", "332 218", "333 20", "335 1", "336 16", "337 9"});
    texts({"70015 %u %u %u", "70016 %u %u %u", "1000567", "2001914", "1000229", "2004327", "2004323"});
    bag.m_nOpenFlag = 1;
    bag.m_nStartTime = kNow - 100;
    bag.m_nEndTime = kNow + 100;
    bag.m_oOk.m_nPoint = 100;
    for (const Dword rank : {7u, 2u, 40u})
      bag.m_oOk.m_oVecArenaList.push_back({0, rank, 10, {.m_nServer = rank + 1000, .m_nRole = rank + 50}});
  }
  void show() {
    OpenDialog(kDialogCrossArena);
    serve(bag);
    step(1);
    requests.take();
  }
  static CrossArenaData& arena() { return *CrossArenaData::GetInstance(); }

  tagGMPKG_CROSS_ARENA_OPEN_ACK bag;
};

TEST_F(CrossArena, SeasonsBeginTwiceAMonthAtFive) {
  bag.m_nOpenFlag = 2;
  serve(bag);
  const std::pair<Dword, Dword> days[] = {
      {1, 1}, {10, 16}, {16, 32}, {20, 32}};  // the 32nd is New Year's Day
  for (const auto& [today, start] : days) {
    player.SetServerTime(kDecember1 + (today - 1) * kDay + 3600);
    EXPECT_EQ(arena().GetCrossArenaStartTime(), kDecember1 + (start - 1) * kDay + 5 * 3600) << today;
  }
  EXPECT_EQ(arena().GetCrossArenaOpenTime(), "70015 12 4 0");
  player.SetServerTime(kDecember1 + 6 * 3600);
  EXPECT_EQ(arena().GetCrossArenaOpenTime(), "");
}

TEST_F(CrossArena, TheSeasonIsStaleOneSecondAfterItsEnd) {
  serve(bag);
  player.SetServerTime(bag.m_nEndTime);
  EXPECT_FALSE(arena().NeedUpdateCrossArenaBag());
  player.SetServerTime(bag.m_nEndTime + 1);
  EXPECT_TRUE(arena().NeedUpdateCrossArenaBag());
  EXPECT_EQ(arena().GetCrossArenaOpenTime(), "70016 0 0 0");
}

TEST_F(CrossArena, TheReconnectHandlerRunsUntilItLeaves) {
  int calls = 0;
  arena().RegisterReConnectHandler([&calls] {
    arena().UnRegisterReConnectHandler();
    ++calls;
  });
  for (int i = 0; i < 2; ++i) KXNotification::GetInstance()->PostNotification("NETWORK_RECONNECT");
  EXPECT_EQ(calls, 1);
}

TEST_F(CrossArena, AChallengeIsSentOnceAndItsGiftToldAfterTheBattle) {
  show();
  EXPECT_EQ(text(top()["Panel_CrossArena_Challenge_Top"]["Label_Ranking_Number"]), "1000567");
  EXPECT_THAT(allTexts(top(), "Label_Grade_Ranking"), ElementsAre("2", "7", "40"));
  for (const Ui& button : all(top(), "Button_Challenge_Confirm")) press(button);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_CROSS_ARENA_CHALLENGE_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_CROSS_ARENA_CHALLENGE_REQ>().m_nServer, 1002u);

  tagGMPKG_CROSS_ARENA_CHALLENGE_ACK won{0, 0, {2, 9, 120, 5, 1}};
  ProcGameServerProto(won.kId, &won);
  EXPECT_TRUE(BattleData::GetInstance()->getCrossArenaFlag());
  EXPECT_EQ(BattleData::GetInstance()->getArenaBattleScore(), 15);
  EXPECT_EQ(player.m_oCrossArenaBag.m_nPoint, 120);
  step(1);
  goHome();
  serve(bag);
  EXPECT_THAT(allTexts(top(), "Label_Jifen_Num"), ElementsAre("5"));
  EXPECT_FALSE(arena().HasCrossArenaBreachGift());
}

TEST_F(CrossArena, ABattleBeginsAlsoForWhoHasLeftMeanwhile) {
  show();
  press(all(top(), "Button_Challenge_Confirm").at(0));
  home().PopTopDialog();
  step(1);
  serve(tagGMPKG_CROSS_ARENA_CHALLENGE_ACK{0, 0, {2, 9, 120, 5, 1}});
  EXPECT_TRUE(BattleData::GetInstance()->getCrossArenaFlag());
}

TEST_F(CrossArena, ARefusalLeavesNoButtonDead) {
  show();
  for (int challenge = 0; challenge < 2; ++challenge) {
    press(all(top(), "Button_Challenge_Confirm").at(0));
    EXPECT_THAT(requests.take(), ElementsAre(GMPKG_CROSS_ARENA_CHALLENGE_REQ));
    refuse<tagGMPKG_CROSS_ARENA_CHALLENGE_ACK>();
  }
  press(top()["Button_Ranking"]);
  refuse<tagGMPKG_CROSS_ARENA_RANK_TOP_LIST_ACK>();
  EXPECT_TRUE(std::ranges::any_of(all(top(), "KXScrollView"), seen));
}

TEST_F(CrossArena, TicketsAreSoldAfterTheFreeChallengesAtRisingPrices) {
  rows(g_oTblRefresh, "Type Times Cost1", {"9 0 3;10", "9 1 3;20", "9 2 3;40"});
  bag.m_oOk.m_nUsed = 3;
  bag.m_oOk.m_nBought = 1;
  show();
  EXPECT_EQ(text(top()["Label_Challenge_Number"]), "2");
  press(top()["Button_Challenge_Plus"]);
  EXPECT_EQ(toast(), "2001914");
  EXPECT_EQ(arena().GetTicketsForSale(), 2);
  EXPECT_EQ(arena().GetTicketPrice(2), 60);
  bag.m_oOk.m_nUsed = 5;
  bag.m_oOk.m_nBought = 3;
  serve(bag);
  press(top()["Button_Challenge_Plus"]);
  EXPECT_EQ(toast(), "1000229");
}

TEST_F(CrossArena, TheWindowClosesWhenTheSeasonIsOver) {
  bag.m_nOpenFlag = 0;
  OpenDialog(kDialogCrossArena);
  serve(bag);
  EXPECT_EQ(toast(), "2004327");
  EXPECT_EQ(topType(), 0);
}

TEST_F(CrossArena, ASeasonThatEndsUnderAnotherWindowClosesItOnReturn) {
  show();
  OpenDialog(kDialogCrossArenaKing);
  step(1);
  bag.m_nOpenFlag = 0;
  serve(bag);
  step(1);
  ASSERT_EQ(topType(), kDialogCrossArenaKing);
  home().PopTopDialog();
  step(1);
  EXPECT_EQ(topType(), 0);
}

TEST_F(CrossArena, TheTopListIsFetchedAgainEveryFiveMinutesWhileItIsShown) {
  const auto askedAt = [this](Dword time) {
    player.SetServerTime(time);
    step(1.1f);
    return std::ranges::count(requests.take(), GMPKG_CROSS_ARENA_RANK_TOP_LIST_REQ);
  };
  show();
  EXPECT_EQ(askedAt(kNow), 0);
  press(top()["Button_Ranking"]);
  EXPECT_EQ(askedAt(kNow + 290), 1);
  EXPECT_EQ(askedAt(kNow + 295), 0);
  EXPECT_EQ(askedAt(kNow + 302), 1);
}

TEST_F(CrossArena, ThePodiumTakesLikesOnlyDuringTheSeason) {
  serve(bag);
  OpenDialog(kDialogCrossArenaKing);
  serve(tagGMPKG_CROSS_ARENA_RANK_TOP_LIST_ACK{{0, {.m_oVecArenaList = bag.m_oOk.m_oVecArenaList}}});
  press(top()["Image_Second"]["Button_Goodjob"]);
  requests.take();
  EXPECT_EQ(requests.last<tagGMPKG_CROSS_ARENA_LIKE_REQ>().m_nRole, 52u);
  press(top()["Image_First"]["Button_Goodjob"]);  // before the answer
  serve(tagGMPKG_CROSS_ARENA_LIKE_ACK{});
  EXPECT_EQ(text(top()["Image_Second"]["Label_Goodjob_Numbers"]), "11");

  NormalSceneData::GetInstance()->PopAllDialog();
  bag.m_nOpenFlag = 0;
  serve(bag);
  OpenDialog(kDialogCrossArenaKing);
  step(0.5f);
  EXPECT_EQ(text(top()["Image_Second"]["Label_Goodjob_Numbers"]), "10");
  press(top()["Image_Second"]["Button_Goodjob"]);
  EXPECT_EQ(toast(), "2004323");
}

TEST_F(CrossArena, ReportsTellHowTheRankMoved) {
  texts({"2004322 %u", "2004330", "2004331", "2004332", "2004333", "2004334"});
  const std::tuple<Byte, Dword, Dword, const char*> cases[] = {
      {1, 15, 0, "20043322004322 15"}, {1, 15, 20, "20043302004322 5"}, {1, 15, 15, "2004333"},
      {2, 20, 15, "20043312004322 5"}, {2, 15, 15, "2004333"},          {2, 0, 9, "2004334"}};
  for (const auto& [outcome, first, second, told] : cases) {
    EXPECT_EQ(ReportText(tagGMDT_CROSS_ARENA_REPORT{
                  .m_nRank = first, .m_nOldRank = second, .m_nOutcome = outcome, .m_nTime = kNow}),
              std::string("0") + told);
  }
}

TEST_F(CrossArena, ServersAreNamedByTheirGroup) {
  texts({"4000408", "4000409-", "4000410-", "4000414-"});
  EXPECT_EQ(CrossArenaWnd::GetServerNameByServerId(50012), "4000410-12");
  EXPECT_EQ(CrossArenaWnd::GetServerNameByServerId(90003), "4000414-3");
  EXPECT_EQ(CrossArenaWnd::GetServerNameByServerId(55001), "4000409-5001");
  EXPECT_EQ(CrossArenaWnd::GetServerNameByServerId(10091), "4000408");
}
}  // namespace
