#include "net/packets/arena.h"
#include "battle/battle_data.h"
#include "features/arena/arena_data.h"
#include "features/arena/arena_reports.h"
#include "features/arena/arena_rewards.h"
#include "net/notification.h"
#include "net/packets/daily.h"
#include "net/packets/mode_stores.h"
#include "support/played_windows.h"
#include "tables/rival_tables.h"
#include "tables/shop_tables.h"
#include "tables/welfare_tables.h"
#include "ui/tip_wnd.h"

namespace {
struct Arena : PlayedWindows {
  Arena() {
    ArenaData::s_rankStoreRpState = ArenaData::kSeen;
    player.SetCombatPointFromServer(500);
    texts({"1000138", "1000140", "1000146 %d", "2004030", "4000240 %d", "1000528 %d"});
    open.m_nUsed = 0;
    open.m_nLimit = 10;
    open.m_nFreeLeft = 5;
    open.m_nPoint = 100;
    standAt(100);
  }
  ~Arena() override { ArenaData::s_rankStoreRpState = ArenaData::kNothingToBuy; }

  void standAt(Dword rank) {
    open.m_nRank = rank;
    open.m_oVecArenaList = {
        {1, rank - 10, "strong", 40, 900}, {1, rank, "me", 30, 500}, {1, rank + 5, "weak", 20, 100}};
  }
  void show() {
    if (topType() != kDialogArena) OpenDialog(kDialogArena);
    serve(tagGMPKG_ARENA_OPEN_ACK{{0, open}});
    step(1);
    requests.take();
  }
  Ui row(size_t index) { return all(top(), "Panel_Arena_Challenge_List").at(index); }
  void sweepBrings(Int points) { serve(tagGMPKG_ARENA_SAODANG_ACK{{0, {.m_nPoint = points}}}); }
  static ArenaData& arena() { return *ArenaData::GetInstance(); }

  tagGMDT_ARENA_OPEN_OK open;
};

TEST_F(Arena, OnlyTheBestHundredSweepWeakerPlayersBelowThem) {
  show();
  EXPECT_EQ(text(row(0)["Button_Tips_Confirm"]), "2004030");
  EXPECT_FALSE(seen(row(1)["Button_Tips_Confirm"]));
  EXPECT_EQ(text(row(2)["Button_Tips_Confirm"]), "4000240 5");
  EXPECT_TRUE(seen(row(2)["Button_Tips_Confirm_0"]));
  standAt(101);
  top().As<UIBaseWnd>()->OnUpdateDayPassNTF();
  show();
  EXPECT_EQ(text(row(2)["Button_Tips_Confirm"]), "2004030");
  EXPECT_FALSE(seen(row(2)["Button_Tips_Confirm_0"]));
}

TEST_F(Arena, WithoutFreeChallengesOneTakesATicket) {
  open.m_nFreeLeft = 0;
  show();
  press(row(0)["Button_Tips_Confirm"]);
  EXPECT_THAT(requests.take(), IsEmpty());
  EXPECT_TRUE(seen(hosted("Normal_Hidetreasure_Tips.json")));
  player.m_oVecItems.push_back({.m_nItem = 213, .m_nCount = 1});
  press(row(0)["Button_Tips_Confirm"]);
  requests.take();
  EXPECT_EQ(requests.last<tagGMPKG_ARENA_CHALLENGE_REQ>().m_nRank, 90u);
  EXPECT_EQ(requests.last<tagGMPKG_ARENA_CHALLENGE_REQ>().m_nTicketFlag, 1);
}

TEST_F(Arena, TheDailyLimitComesBeforeFreeChallenges) {
  open.m_nUsed = 10;
  show();
  press(row(0)["Button_Tips_Confirm"]);
  EXPECT_EQ(toast(), "1000138");
  EXPECT_THAT(requests.take(), IsEmpty());
}

TEST_F(Arena, ASeriesOfSweepsEndsAtARefusalAndTellsWhatItBrought) {
  show();
  press(row(2)["Button_Tips_Confirm"]);
  press(row(2)["Button_Tips_Confirm_0"]);  // while the first series runs
  sweepBrings(120);
  sweepBrings(140);
  refuse<tagGMPKG_ARENA_SAODANG_ACK>();
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_ARENA_SAODANG_REQ, GMPKG_ARENA_SAODANG_REQ,
                                           GMPKG_ARENA_SAODANG_REQ, GMPKG_ARENA_OPEN_REQ));
  EXPECT_THAT(allTexts(TipWnd::Get(), "Label_Jifen_Num"), ElementsAre("40"));
}

TEST_F(Arena, AReconnectEndsWhatWaitedForAnswersAndBringsTheCounts) {
  show();
  press(row(2)["Button_Tips_Confirm"]);
  requests.reconnect();
  step(0.1f);
  open.m_nUsed = 1;  // the lost answer's
  show();
  EXPECT_EQ(text(top()["Label_Challenge_Number"]), "9/10");
  press(row(2)["Button_Tips_Confirm_0"]);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_ARENA_SAODANG_REQ));
}

TEST_F(Arena, AWonChallengeIsPlayedAndThenTheClimbAndItsGiftAreShown) {
  standAt(1000);
  show();
  press(row(0)["Button_Tips_Confirm"]);
  tagGMPKG_ARENA_CHALLENGE_ACK won{{0,
                                    {.m_nRank = 990,
                                     .m_nOldRank = 1000,
                                     .m_nBreachReward = 500,
                                     .m_nDiamond = 600,
                                     .m_nOutcome = 1,
                                     .m_oOpponent = {.m_nPlane = 3, .m_strRoleName = "strong"},
                                     .m_nFirstBreachFlag = 1}}};
  ProcGameServerProto(won.kId, &won);
  const BattleData& battle = *BattleData::GetInstance();
  EXPECT_EQ(SceneManager::GetInstance()->GetTargetType(), kSceneBattle);
  EXPECT_TRUE(battle.getArenaBattleFlag() && battle.getArenaBattleWin() && !battle.getCrossArenaFlag());
  EXPECT_EQ(battle.getArenaBattleName(), "strong");
  EXPECT_EQ(battle.getArenaBattleScore(), 20);
  EXPECT_EQ(player.m_oExtBag.m_nBestArenaRank, 990u);
  EXPECT_EQ(player.m_nDiamond, 600);

  step(1);
  goHome();
  ASSERT_EQ(topType(), kDialogArena);
  standAt(990);
  show();
  EXPECT_EQ(text(row(0)["Label_Grade_Ranking"]), "990");  // still the old list
  step(1.5f);
  EXPECT_THAT(allTexts(top()["ScrollView_Arena_Challenge_Main"], "Label_Grade_Ranking"),
              ElementsAre("980", "990", "995"));
  const Ui gift = top()["Panel_Arena_Bonous_First"];
  EXPECT_EQ(text(gift["Label_Item_Name1"]), "1000146 402");
  EXPECT_EQ(text(gift["Label_Item_Name2"]), "1000146 98");
  press(Ui(gift.Get()->getParent()).Child("Button_Tips_Confirm"));
  step(1);
  EXPECT_FALSE(seen(gift) || arena().m_oBreach.m_bPending);
  stopWaiting();
  tap(top()["Button_Ranking"].Get()->worldPoint({20, 20}));  // the dimmer has gone, too
  EXPECT_TRUE(seen(top()["Panel_Arena_Ranking_Top"]));
}

TEST_F(Arena, LikesAreCountedAndLimited) {
  show();
  press(top()["Button_Ranking"]);
  serve(tagGMPKG_ARENA_RANK_TOP_LIST_ACK{
      {0, {.m_nLiked = 4, .m_nLikeLimit = 5, .m_oVecArenaList = {{1, 1, "first", 9, 9, 7}}}}});
  const Ui first = top()["Panel_Arena_Ranking_List"];
  press(first["Image_Arena_Praise"]);
  serve(tagGMPKG_ARENA_LIKE_ACK{{0, {5, 5, 10, 110}}});
  EXPECT_EQ(text(first["Label_Praise_Number"]), "8");
  EXPECT_EQ(text(top()["Label_Praise_Text_Number"]), "0/5");
  EXPECT_EQ(player.m_nGold, 110);
  requests.take();
  press(first["Image_Arena_Praise"]);
  EXPECT_EQ(toast(), "1000140");
  EXPECT_THAT(requests.take(), IsEmpty());
  press(top()["Button_Fanhui"]);
  EXPECT_EQ(topType(), kDialogArena);
  press(top()["Button_Fanhui"]);
  EXPECT_EQ(topType(), 0);
}

TEST_F(Arena, TheRankStoreIsMarkedForWhatIsUnlockedAffordableAndNotYetBought) {
  ArenaData::s_rankStoreRpState = ArenaData::kNothingToBuy;
  rows(g_oTblRankStore, "StoreID ID Goods Price NeedRank",
       {"2 1 1;1 9;100 200", "0 2 1;1 9;101 200", "0 3 1;1 9;1 50"});
  show();
  const Ui mark = top()["Button_Rankstore"]["Image_Common_New_Information"];
  serve(tagGMPKG_RANK_STORE_DATA_ACK{0, 2, {}});
  EXPECT_TRUE(seen(mark));
  serve(tagGMPKG_RANK_STORE_DATA_ACK{0, 2, {{1, 1}}});
  EXPECT_FALSE(seen(mark));
}

TEST_F(Arena, DaysAreClaimedByTheirNumberAndLeaveNoGaps) {
  open.m_oVecDayRewardGetFlags = {1, 2, 0, 2, 0};  // the last has no rank
  open.m_oVecRankingHistories = {5, 6, 7, 8};
  show();
  press(top()["Button_Bonous"]);
  const auto buttons = all(top(), "Button_Sign_List_Bg");
  ASSERT_EQ(buttons.size(), 2u);
  EXPECT_FALSE(seen(buttons[0]));
  press(buttons[1]);
  requests.take();
  EXPECT_EQ(requests.last<tagGMPKG_ARENA_DAY_REWARD_REQ>().m_nDay, 3);
  EXPECT_EQ(requests.last<tagGMPKG_ARENA_DAY_REWARD_REQ>().m_nRank, 7u);
  press(top()["Button_Tip_Close"]);  // before the answer
  step(1);
  serve(tagGMPKG_ARENA_DAY_REWARD_ACK{});
  press(top()["Button_Bonous"]);
  EXPECT_FALSE(seen(all(top(), "Button_Sign_List_Bg").at(1)));
}

TEST_F(Arena, TheRecordTellsHowFarTheNextRewardIs) {
  rows(g_oTblArenaReward, "ID MinRank MaxRank", {"1 1 1", "2 2 60", "3 61 500"});
  open.m_nWon = 2;
  open.m_nLost = 1;
  show();
  press(top()["Button_Achievement"]);
  EXPECT_EQ(text(top()["Label_Rank_Percent"]), "66%");
  EXPECT_EQ(text(top()["Label_Now_Award"]), "1000528 40");
}

TEST_F(Arena, OnlyItsOwnAchievementsThatAreNotBegunAreListed) {
  rows(g_oTblAchieve, "SID ID Name Var System",
       {"1 1 other 5 1", "2 1 begun 5 4", "3 1 first 7 4", "- 2 second 9 4"});
  const auto wnd = engine::make<ArenaAchieveWnd>();
  wnd->InitWnd(nullptr);
  wnd->UpdateWnd();
  tagGMPKG_ACHIEVE_DATA_ACK answer;
  answer.m_oVecAchieve = {{2}};
  serve(answer);
  EXPECT_THAT(allTexts(Ui(wnd.get()), "AtlasLabel_Progress_Percent"), ElementsAre("0/7"));
}

TEST_F(Arena, ReportsTellTheirAgeInTheLargestUnitThatIsExceeded) {
  texts({"1000247s", "1000248m", "1000254h", "1000255d", "1000253 %d"});
  const std::pair<int, const char*> cases[] = {{60, "601000247s"},
                                               {3600, "601000248m"},
                                               {86400, "241000254h"},
                                               {90000, "11000255d"},
                                               {-5, "01000247s"}};
  for (const auto& [age, told] : cases)
    EXPECT_EQ(ReportText(tagGMDT_ARENA_REPORT{4, 9, 1, "-", Dword(kNow - age)}),
              told + std::string("-1000253 5"));
}
}  // namespace
