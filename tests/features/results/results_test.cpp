// The windows after a battle, the displays of the modes, and the battle's tutorial.
#include "battle/core/fight.h"
#include "battle/results/choose_card_wnd.h"
#include "battle/results/result_wnds.h"
#include "battle/results/win_wnd.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/scene/guider.h"
#include "features/common/shortcuts.h"
#include "features/dark/dark_hunting_data.h"
#include "features/dark/dark_win_wnd.h"
#include "net/packets/campaign.h"
#include "net/packets/dark.h"
#include "net/packets/endless.h"
#include "net/packets/ladder.h"
#include "support/mode_test.h"
#include "ui/guide_data.h"
#include "ui/item_object.h"

using namespace engine;

namespace {

struct Results : FightTest {
  Requests requests;
  static constexpr auto shown = ModeTest::text;

  Results() { data.ResetBattleData(); }
  ~Results() override { data.ResetBattleData(); }
  void begin(float seconds = 3) {
    SceneManager::GetInstance()->DirectGotoScene(kSceneBattle);
    step(seconds);
    requests.take();
  }
  template <class Wnd>
  Ui window() const {
    for (const auto& child : data.Scene->getChildren()) {
      if (auto* wnd = dynamic_cast<Wnd*>(child.get())) return wnd->getRoot();
    }
    return {};
  }
  static void press(const Ui& widget) { widget.As<Widget>()->click(); }
  static int itemIn(const Ui& slot) {
    for (const auto& child : slot.Get()->getChildren()) {
      if (const auto* icon = dynamic_cast<ItemObject*>(child.get())) return icon->getItemId();
    }
    return 0;
  }
  Ui win(const tagGMDT_CAMP_RESULT_WIN& gains) {
    begin();
    data.SendResult(true);
    requests.serve(tagGMPKG_CAMP_RESULT_ACK{{0, {.m_nOutcome = 1, .m_oWin = gains}}});
    step(1.5f);
    return window<BattleWinWnd>();
  }
  bool isLeaving() const { return SceneManager::GetInstance()->GetTargetType() == kSceneHome; }
};

TEST_F(Results, EqualRewardsAddUp) {
  std::vector<std::pair<int, int>> merged;
  for (const auto [item, count] : BattleWinWnd::mergeSameRewards({{3, 40000}, {1, 5}, {3, 30000}}))
    merged.emplace_back(item, count);
  EXPECT_THAT(merged, ElementsAre(testing::Pair(1, 5), testing::Pair(3, 70000)));
}

TEST_F(Results, AVictoryShowsItsGainsAndRaisesThePlanes) {
  player.m_oMemberBag.AddNewMemberByGMDT_MEMBER({.m_nPlane = 1, .m_nLevel = 3});
  const Ui wnd = win({.m_nStar = 9,
                      .m_nGainExp = 10,
                      .m_nGainGold = 501,
                      .m_nGainDiamond = 500,
                      .m_oVecRewardItem = {{1, 1}},
                      .m_nFirstFlag = 1,
                      .m_oFirstReward = {.m_nGainExp = 5, .m_oVecRewardItem = {{8, 1}}},
                      .m_oVecMemberExp = {{1, 900, 6, 40}, {77, 1, 2, 3}}});
  EXPECT_EQ(shown(wnd["AtlasLabel_Attribute2"]) + " " + shown(wnd["AtlasLabel_Attribute3"]), "15 501");
  EXPECT_EQ(itemIn(wnd["Panel_Checkpoint_Bonus1"]["Panel_Icon_Shape_Item1"]), 8)
      << "those of a first victory first";
  EXPECT_EQ(PlaneOf(1)->m_nLevel, 6);
  EXPECT_EQ(PlaneOf(1)->m_nExp, 40u);
}

TEST_F(Results, ThreeStarsGiveTwoCardsAndTheOthersShowWhatIsLeft) {
  press(win({.m_nStar = 3, .m_oVecDrawItem = {{1, 1}, {2, 1}, {3, 1}, {4, 1}, {5, 1}}}));
  const Ui cards = window<ChooseCardWnd>();
  const auto card = [&](int number) { return cards[Format("Panel_Icon_Shape_Card%d", number)]; };
  const auto pick = [&](int number, Word item, Byte drawn) {
    press(card(number));
    return requests.answer<tagGMPKG_CAMP_DRAWREWARD_REQ>(
        tagGMPKG_CAMP_DRAWREWARD_ACK{{0, {{{item, 1}}, drawn}}});
  };
  EXPECT_TRUE(pick(4, 2, 1));
  EXPECT_FALSE(pick(4, 9, 2)) << "it is turned";
  EXPECT_TRUE(pick(1, 5, 2));
  EXPECT_FALSE(pick(2, 9, 3));
  std::string items;
  for (int number = 1; number <= 5; ++number)
    items += std::to_string(itemIn(card(number)["Panel_Card_Icon"]));
  EXPECT_EQ(items, "51324");
  step(1.1f);
  ASSERT_TRUE(cards["Button_Tips_Confirm"].IsShown());
  press(cards["Button_Tips_Confirm"]);
  EXPECT_TRUE(isLeaving());
}

TEST_F(Results, ARefusedCardStillLetsThePlayerLeave) {
  press(win({.m_nStar = 3}));
  press(window<ChooseCardWnd>());
  ASSERT_TRUE(requests.answer<tagGMPKG_CAMP_DRAWREWARD_REQ>(tagGMPKG_CAMP_DRAWREWARD_ACK{{5}}));
  step(1.1f);
  EXPECT_TRUE(window<ChooseCardWnd>()["Button_Tips_Confirm"].IsShown());
}

TEST_F(Results, TheLadderHasNoCards) {
  data.setWarBattleFlag(true);
  begin();
  data.SendResult(true);
  requests.answer<tagGMPKG_WAR_END_REQ>(tagGMPKG_WAR_END_ACK());
  press(window<BattleWinWnd>());
  EXPECT_THAT(requests.take(), testing::Contains(GMPKG_WAR_QUIT_REQ));
  EXPECT_TRUE(isLeaving());
}

TEST_F(Results, ADefeatLeadsToWhereThePlayerCanGrow) {
  begin();
  home().PushDialogPath(kDialogCampaign);
  data.SendResult(false);
  press(window<BattleLoseWnd>()["Panel_Settlement_Failure_Bg1"]["Button_Checkpoint_Saodang"]);
  EXPECT_THAT(home().GetDialogPath(), ElementsAre(kDialogLeaderEquip));
  requests.take();
  EXPECT_EQ(requests.last<tagGMPKG_CAMP_QUIT_REQ>().m_nMode, AfterBattle::Lost);
}

TEST_F(Results, AnEndlessRunShowsItsRecordAndBonus) {
  data.setInfiniteBattleFlag(true);
  begin();
  core.GetHero()->m_oAttr.Set(97, 1500);
  data.setInfiniteScoreAdd(5);
  data.SendResult(true);
  requests.answer<tagGMPKG_ENDLESS_ENDBATTLE_REQ>(
      tagGMPKG_ENDLESS_ENDBATTLE_ACK{.m_oOk = {.m_nScore = 70, .m_nBestScore = 70}});
  const Ui wnd = window<InfiniteBattleWnd>();
  EXPECT_TRUE(wnd["Image_Week"].IsShown());
  EXPECT_EQ(shown(wnd["Label_Number_Add"]), "15.0%+5.0%");
  press(wnd);
  EXPECT_THAT(requests.take(), testing::Contains(GMPKG_ENDLESS_QUITBATTLE_REQ));
}

TEST_F(Results, EachDrawAfterAHuntAddsARow) {
  data.setDarkBattleFlag(true);
  begin();
  data.SendResult(true);
  requests.answer<tagGMPKG_DARK_END_BATTLE_REQ>(tagGMPKG_DARK_END_BATTLE_ACK());
  const Ui wnd = window<DarkBattleWinWnd>();
  requests.take();
  press(wnd["Button_Tips_Confirm"]);
  tagGMPKG_DARK_BATTLE_DRAW_ACK last{{0, {.m_nDrawState = 1}}};
  ProcGameServerProto(last.kId, &last);
  press(wnd["Button_Tips_Confirm"]);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_DARK_BATTLE_DRAW_REQ));
  EXPECT_EQ(wnd["ScrollView_Get"].As<ScrollView>()->getInner()->getChildren().size(), 2u);
}

TEST_F(Results, AfterALostLineADrawWaitsForItsPrice) {
  ModelTest::rows(g_oTblDarkBoss, "ID Difficulty", {"7 1"});
  ModelTest::rows(g_oTblDarkDraw, "Difficulty Times Diamond", {"1 0 20", "1 1 50"});
  DarkHuntingData::GetBag().m_nBoss = 7;
  data.setDarkBattleFlag(true);
  begin();
  data.SendResult(true);
  requests.answer<tagGMPKG_DARK_END_BATTLE_REQ>(tagGMPKG_DARK_END_BATTLE_ACK());
  const Ui wnd = window<DarkBattleWinWnd>();
  EXPECT_EQ(shown(wnd["AtlasLabel_Diamond_Number"]), "20");
  press(wnd["Button_Tips_Confirm"]);
  requests.reconnect();
  press(wnd["Button_Tips_Confirm"]);
  EXPECT_THAT(requests.take(), testing::Not(testing::Contains(GMPKG_DARK_BATTLE_DRAW_REQ)));
  requests.serve(tagGMPKG_DARK_BAG_ACK{{.m_nBoss = 7, .m_nDrawn = 1}});
  EXPECT_EQ(shown(wnd["AtlasLabel_Diamond_Number"]), "50");
  press(wnd["Button_Tips_Confirm"]);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_DARK_BATTLE_DRAW_REQ));
}

// --- Displays ---

TEST_F(Results, ADuelIsCountedIn) {
  data.setArenaBattleFlag(true);
  data.setArenaBattleName("Bob");
  begin(0.1f);
  EXPECT_EQ(shown(Ui(&Hud())["Image_BossHp_Bg2"]["Label_Boss_Name"]), "Bob");
  EXPECT_TRUE(Hud().m_oArenaHeroBlood && Hud().m_oArenaOpponentBlood);
  step(1.9f);
  EXPECT_TRUE(!Hud().child("ArenaThree") && Hud().child("ArenaTwo")->isVisible() &&
              !Hud().child("ArenaOne")->isVisible());
  step(2.7f);
  EXPECT_FALSE(Hud().child("ArenaOne") || Hud().child("ArenaFt"));
}

TEST_F(Results, TheWorldBossHasAClock) {
  data.setFullBossFlag(true);
  begin();
  EXPECT_EQ(shown(Hud().m_oBossClock), std::to_string(data.getFullBossLeftTime()));
  EXPECT_TRUE(Hud().m_oHeroBlood && Hud().m_oPauseButton);
}

// --- The tutorial ---

struct BattleLessons : Results {
  BattleGuider& begin(Word stage) {
    data.setStoryBattleFlag(true);
    data.setCampaignID(stage);
    Results::begin(4);
    return core.GetServo()->GetGuider();
  }
  bool isInLesson() const { return director().getScene() != data.Scene; }
};

TEST_F(BattleLessons, TheFirstStageWaitsForAMoveAndStopsOnceForEachLesson) {
  BattleGuider& guider = begin(1);
  EXPECT_FALSE(guider.CanFlushMonster());
  guider.NotifyHeroMove();
  EXPECT_TRUE(guider.CanFlushMonster() && guider.LockTheLastBlood());
  step(1.1f);
  guider.NotifyMonsterSkill();
  step(0.7f);
  tap({100, 100});
  step(1);
  ASSERT_TRUE(isInLesson()) << "not within the first second";
  tap({100, 100});
  step(0.1f);
  EXPECT_FALSE(isInLesson());
  guider.NotifyMonsterSkill();
  guider.NotifyMonsterDrop();
  step(2);
  EXPECT_FALSE(isInLesson());
  guider.NotifyMonsterDrop();
  step(2);
  EXPECT_TRUE(isInLesson());
}

TEST_F(BattleLessons, LaterStagesHaveNone) {
  BattleGuider& guider = begin(5);
  EXPECT_TRUE(guider.CanControlHero());
  EXPECT_FALSE(guider.LockTheLastBlood());
  for (int i = 0; i < 3; ++i) guider.NotifyMonsterDrop();
  guider.NotifyGroupKill();
  step(3);
  EXPECT_FALSE(isInLesson());
}

}  // namespace
