// A battle in its own scene: the display, the pause, revives and the way to the result windows.
#include "battle/barrage/battle_ops.h"
#include "battle/battle_net_ctrl.h"
#include "battle/battle_scene.h"
#include "battle/results/choose_card_wnd.h"
#include "battle/results/result_wnds.h"
#include "battle/results/win_wnd.h"
#include "battle/scene/battle_game_layer.h"
#include "battle/scene/battle_ui_layer.h"
#include "features/arena/arena_data.h"
#include "features/boss/full_boss_win_wnd.h"
#include "features/endless/endless_battle_data.h"
#include "fight.h"
#include "net/notification.h"
#include "net/packets/campaign.h"
#include "net/packets/dark.h"
#include "net/packets/endless.h"
#include "net/packets/hero_campaign.h"
#include "net/packets/ladder.h"
#include "net/packets/nuclear.h"
#include "net/packets/tower.h"
#include "net/packets/world_boss.h"
#include "tables/campaign_tables.h"
#include "ui/common_wnd.h"
#include "ui/showcase.h"

using namespace engine;

namespace {
// Fixture for battles that run in the real scene. The battle data is shared by the whole process,
// so it is reset before and after each test; otherwise the mode flag of one test would decide the
// next one's battle. Tests set their mode first, call begin() and then look at the top scene, the
// battle's windows and the requests that were sent.
struct SceneTest : FightTest {
  Requests requests;

  SceneTest() { data.ResetBattleData(); }
  ~SceneTest() override { data.ResetBattleData(); }
  // Until the hero is in its place.
  BattleSceneUILayer& begin() {
    // The mode flags have to be set before this, because the battle is built for the mode it
    // finds. The three seconds cover the hero's entry, during which a pause is refused.
    SceneManager::GetInstance()->DirectGotoScene(kSceneBattle);
    step(3);
    return Hud();
  }
  static int sceneType() { return SceneManager::GetInstance()->GetSceneType(); }
  static engine::Scene* top() { return director().getScene(); }
  // Searches the scene on top. While a pause or a revive offer lies over the battle, names are
  // therefore found there and not in the battle below.
  static Ui find(const char* name) { return Ui(top()->find(name)); }
  // A button that isn't there is passed over silently, and the test then fails at the next thing
  // it expects. The half second is part of the call and has to be counted in when timing matters.
  void press(const char* name) {
    if (auto* button = find(name).As<Widget>()) button->click();
    step(0.5f);
  }
  // Numbers are drawn either as text or from an atlas, so both kinds are tried. Anything else, a
  // missing label included, reads as an empty string.
  static std::string shown(const Ui& label) {
    if (const auto* text = label.As<Text>()) return text->getString();
    const auto* digits = label.As<TextAtlas>();
    return digits ? digits->getString() : "";
  }
  // Looks at the direct children of the battle's scene, even if another scene lies on top. The
  // cast also accepts derived classes, so asking for AfterBattle finds result windows of different
  // kinds.
  template <class Wnd>
  std::vector<Wnd*> windows() const {
    std::vector<Wnd*> found;
    for (const auto& child : data.Scene->getChildren())
      if (auto* wnd = dynamic_cast<Wnd*>(child.get())) found.push_back(wnd);
    return found;
  }
  // Sets the result directly instead of killing the hero, then leaves the scenario half a second
  // to react with a revive offer or the defeat.
  void lose() {
    core.GetScenario()->SetGameResult(kLost);
    step(0.5f);
  }
};

// The height is set in the constructor because the scene lays itself out when it is opened. The
// pair holds the screen's height and the expected lower edge of the field.
struct TallSceneTest : SceneTest, testing::WithParamInterface<std::pair<float, float>> {
  TallSceneTest() { director().setDesignSize({640, GetParam().first}, Fit::ShowAll); }
};
}  // namespace

// --- The scene ---

TEST_P(TallSceneTest, TheFieldLiesInTheMiddle) {
  begin();
  EXPECT_EQ(data.GameLayer->worldPoint({}), (Vec2{0, GetParam().second}));
}
// At 1400 the field is centred: (1400 - 1136) / 2 = 132. At 1280 it still starts at the bottom, so
// the shift isn't simply half of the spare height.
INSTANTIATE_TEST_SUITE_P(Screens, TallSceneTest,
                         testing::Values(std::pair{1136.f, 0.f}, std::pair{1280.f, 0.f},
                                         std::pair{1400.f, 132.f}));

TEST_F(SceneTest, FingersSteerTheHero) {
  begin();
  const float before = barrage.m_poHero->m_oAttr.Position.x;
  const auto touch = [](TouchPhase phase, float x) { events().touch({1, phase, {x, 500}, {}, {}}); };
  touch(TouchPhase::Began, 300);
  touch(TouchPhase::Moved, 250);
  step(0.1f);
  // The hero follows the finger's movement and doesn't jump to the finger: from 300 to 250 takes
  // 50 off its x.
  EXPECT_NEAR(barrage.m_poHero->m_oAttr.Position.x, before - 50, 1);
  // A touch that the system cancels has to end the steering just as a lifted finger does.
  touch(TouchPhase::Cancelled, 250);
  EXPECT_FALSE(core.IsTouching());
}

TEST_F(SceneTest, TheBattleEndsWithItsScene) {
  begin();
  SceneManager::GetInstance()->GotoScene(kSceneHome);
  // Checked before any step: the battle stops and lets go of its display as soon as the change of
  // scene is asked for, not when the change is complete.
  EXPECT_FALSE(core.IsRunning());
  EXPECT_EQ(data.UILayer, nullptr);
  step(2);
  EXPECT_EQ(sceneType(), kSceneHome);
}

// --- The display ---

TEST_F(SceneTest, KillsInARowAreCapped) {
  BattleSceneUILayer& hud = begin();
  const Ui number = find("AtlasLabel_Number");
  EXPECT_FALSE(number.IsShown());
  hud.KillHint(1200);
  EXPECT_TRUE(number.IsShown());
  EXPECT_EQ(shown(number), "999");
  step(3.5f);
  EXPECT_FALSE(number.IsShown());
}

TEST_F(SceneTest, EndlessNeedsBombsAndShowsWhatIsAhead) {
  // The player holds rank 2, and the display shows the score that the following rank asks for,
  // which is row 3.
  rows(g_oTblEndlessRank, "RankID DuanWei ScoreReq", {"3 1 5000"});
  player.m_nEndlessRank = 2;
  data.setInfiniteBattleFlag(true);
  const BattleSceneUILayer& hud = begin();
  EXPECT_EQ(shown(hud.m_oNextRankScore), "5000");
  EXPECT_FALSE(hud.m_oTaskPending.IsShown());
  EXPECT_TRUE(hud.m_oThunder.m_oButton.As<Widget>()->isGray());
}

TEST_F(SceneTest, PauseComesAfterTheEntry) {
  SceneManager::GetInstance()->DirectGotoScene(kSceneBattle);
  // The pause is a scene of its own on top, so a top scene other than the battle means that the
  // pause has opened.
  const engine::Scene* const battle = data.Scene;
  step(1.8f);
  // The first press comes 1.8 seconds into the entry and is ignored; the second comes at 2.3
  // seconds and works.
  press("Button_Battle_Pause");  // and half a second more
  EXPECT_EQ(top(), battle);
  press("Button_Battle_Pause");
  EXPECT_NE(top(), battle);
  EXPECT_TRUE(core.m_bPaused);
}

// --- Pause ---

TEST_F(SceneTest, AResumedBattleGoesOnWhereItStood) {
  begin().ShowPause();
  step(1);
  const auto clock = barrage.GetClock();
  Widget* const resume = find("Button_Continue").As<Widget>();
  resume->click();
  // A second click during the countdown must neither start another one nor take away one scene too
  // many.
  resume->click();
  // The countdown runs out between 3.4 and 3.9 seconds after the click. Until then the barrage
  // clock must stand exactly still, or bullets would move under the countdown.
  step(3.4f);
  EXPECT_EQ(barrage.GetClock(), clock);
  step(0.5f);
  EXPECT_EQ(top(), data.Scene);
  EXPECT_FALSE(core.m_bPaused);
  EXPECT_GT(barrage.GetClock(), clock);
}

TEST_F(SceneTest, GivingUpTellsTheModeAndGoesHome) {
  data.setBossTowerFlag(true);
  begin().ShowPause();
  step(1);
  // Empties the list of what the start of the battle sent, so that the checks below see the
  // requests of giving up.
  requests.take();
  press("Button_GiveUp");
  EXPECT_THAT(requests.take(), testing::Contains(GMPKG_BOSSTOWER_QUITBATTLE_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_BOSSTOWER_QUITBATTLE_REQ>().m_nMode, 2);
  step(2);
  EXPECT_EQ(sceneType(), kSceneHome);
}

TEST_F(SceneTest, GivingUpAnEndlessBattleSettlesIt) {
  data.setInfiniteBattleFlag(true);
  begin().ShowPause();
  // The boxes collected so far have to arrive in the closing request, although the battle is given
  // up.
  data.setInfiniteTreasureBoxGet(3);
  step(1);
  requests.take();
  press("Button_GiveUp");
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_ENDLESS_ENDBATTLE_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_ENDLESS_ENDBATTLE_REQ>().m_nBoxCount, 3);
  // Giving up an endless battle removes the pause but not the battle. The result window waits for
  // the server's answer.
  EXPECT_EQ(top(), data.Scene);
  EXPECT_TRUE((requests.answer<tagGMPKG_ENDLESS_ENDBATTLE_REQ>(tagGMPKG_ENDLESS_ENDBATTLE_ACK{})));
  EXPECT_EQ(windows<InfiniteBattleWnd>().size(), 1u);
}

// --- Revives ---

TEST_F(SceneTest, RevivesGrowDearerUntilThereAreNone) {
  player.m_nLevel = 20;
  player.m_nDiamond = 1000;
  begin();
  // Each pair is the number of revives left and the price, which grows by 20 each time. The three
  // together cost 120, so the 1000 diamonds never run short.
  const std::pair<const char*, const char*> offers[] = {{"3", "20"}, {"2", "40"}, {"1", "60"}};
  for (int i = 0; i < 3; ++i) {
    lose();
    EXPECT_EQ(shown(find("Label_Attribute1")), offers[i].first);
    EXPECT_EQ(shown(find("AtlasLabel_Attribute2")), offers[i].second);
    press("Button_Tips_Confirm");
    tagGMPKG_CAMP_REVIVE_ACK answer;
    // The answer carries the number of the revive it grants, counted from 1. An answer with
    // another number is refused, as the next test shows.
    answer.m_nRevive = Byte(i + 1);
    ASSERT_TRUE((requests.answer<tagGMPKG_CAMP_REVIVE_REQ>(answer)));
    step(0.5f);
    EXPECT_EQ(top(), data.Scene);
    // The result has to be cleared, or the revived hero's battle would count as lost already.
    EXPECT_EQ(core.GetGameResult(), kNoResult);
  }
  // The fourth defeat brings no offer; the window of the defeat appears at once.
  lose();
  EXPECT_EQ(top(), data.Scene);
  EXPECT_EQ(windows<BattleLoseWnd>().size(), 1u);
}

TEST_F(SceneTest, ARefusedReviveLosesTheBattleOnce) {
  player.m_nLevel = 10;  // for nothing
  begin();
  lose();
  EXPECT_FALSE(find("AtlasLabel_Attribute2").IsShown());
  press("Button_Tips_Confirm");
  EXPECT_THAT(requests.take(), testing::Contains(GMPKG_CAMP_REVIVE_REQ));
  tagGMPKG_CAMP_REVIVE_ACK stale;
  // The first revive would be number 1, so 7 doesn't belong to this request.
  stale.m_nRevive = 7;
  ASSERT_TRUE((requests.answer<tagGMPKG_CAMP_REVIVE_REQ>(stale)));
  // Three seconds are enough for a wrong repetition to show: a second request, another offer or a
  // second window of the defeat.
  step(3);
  EXPECT_THAT(requests.take(), testing::Not(testing::Contains(GMPKG_CAMP_REVIVE_REQ)));
  EXPECT_EQ(top(), data.Scene);
  EXPECT_EQ(data.ReviveCount, 0);
  EXPECT_EQ(windows<BattleLoseWnd>().size(), 1u);
}

TEST_F(SceneTest, WhoeverDeclinesSeesTheDefeat) {
  begin();
  lose();
  press("Button_Tips_Cancel");
  EXPECT_EQ(top(), data.Scene);
  ASSERT_EQ(windows<BattleLoseWnd>().size(), 1u);
  requests.take();
  // A click anywhere on the window leaves, because the root itself takes it.
  windows<BattleLoseWnd>()[0]->getRoot()->click();
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_CAMP_QUIT_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_CAMP_QUIT_REQ>().m_nMode, 1);
  step(2);
  EXPECT_EQ(sceneType(), kSceneHome);
}

// --- Results ---

TEST_F(SceneTest, AStoryTakesNoTapsFromTheResult) {
  rows(g_oTblBattleStory, "StoryID Section StoryType StoryContent", {"4 1 2 Once"});
  begin();
  // Leaves a story running while the result comes up. If the story still took the taps, the one
  // below would turn its page and the request to quit would not be sent.
  core.StoryBegin(4, {});
  data.SendResult(false);
  step(0.5f);
  tap({320, 500});
  EXPECT_THAT(requests.take(), testing::Contains(GMPKG_CAMP_QUIT_REQ));
}

TEST_F(SceneTest, AVictoryIsShownOnceItIsAnswered) {
  begin();
  data.SendResult(true);
  // A victory waits for the server's answer, which a defeat doesn't need.
  EXPECT_TRUE(windows<BattleWinWnd>().empty());
  ASSERT_TRUE((requests.answer<tagGMPKG_CAMP_RESULT_REQ>(tagGMPKG_CAMP_RESULT_ACK{})));
  ASSERT_EQ(windows<BattleWinWnd>().size(), 1u);
  EXPECT_TRUE(windows<BattleWinWnd>()[0]->isEnabled());
  EXPECT_TRUE(core.GetNet()->ResultShown);
  // A second result is sent and answered through another mode's request. The window already shown
  // must remain the one and only.
  data.setEliteBattleFlag(true);
  data.SendResult(true);
  ASSERT_TRUE((requests.answer<tagGMPKG_HEROCAMP_END_REQ>(tagGMPKG_HEROCAMP_END_ACK{})));
  EXPECT_EQ(windows<BattleWinWnd>().size(), 1u);
}

TEST_F(SceneTest, AnAnswerAfterTheBattleChangesNothing) {
  begin();
  data.SendResult(true);
  SceneManager::GetInstance()->GotoScene(kSceneHome);
  step(2);
  // The battle and its windows are gone by now, and the answer must neither revive them nor lead
  // away from home.
  requests.answer<tagGMPKG_CAMP_RESULT_REQ>(tagGMPKG_CAMP_RESULT_ACK{});
  EXPECT_EQ(sceneType(), kSceneHome);
}

TEST_F(SceneTest, DefeatsAndDuelsNeedNoAnswer) {
  using Flag = void (BattleData::*)(bool);
  // A plunder of a mine is an arena battle with a second flag, so its cases set both and expect
  // windows of their own.
  const Flag arena = &BattleData::setArenaBattleFlag, mine = &BattleData::setMinePlunderFlag;
  // told is the exact list of requests that the result may send. An empty list means that the mode
  // sends nothing at this point, not that it doesn't matter.
  const struct {
    std::vector<Flag> flags;
    bool won;
    const std::type_info& window;
    std::vector<Word> told;
  } cases[] = {
      {{&BattleData::setEliteBattleFlag}, false, typeid(BattleLoseWnd), {GMPKG_HEROCAMP_END_REQ}},
      {{&BattleData::setDarkBattleFlag}, false, typeid(BattleLoseWnd), {GMPKG_DARK_END_BATTLE_REQ}},
      {{&BattleData::setWarBattleFlag}, false, typeid(BattleLoseWnd), {}},
      {{&BattleData::setBossTowerFlag}, false, typeid(BattleLoseWnd), {}},
      {{arena}, true, typeid(ArenaBattleWinWnd), {}},
      {{arena}, false, typeid(ArenaBattleLoseWnd), {}},
      {{arena, mine}, true, typeid(MineBattleWinWnd), {}},
      {{arena, mine}, false, typeid(MineBattleLoseWnd), {}},
  };
  for (const auto& [flags, won, window, told] : cases) {
    SCOPED_TRACE(window.name());
    for (const Flag flag : flags) std::invoke(flag, data, true);
    begin();
    requests.take();
    data.SendResult(won);
    EXPECT_THAT(requests.take(), testing::ElementsAreArray(told));
    ASSERT_EQ(windows<AfterBattle>().size(), 1u);
    AfterBattle& shown = *windows<AfterBattle>()[0];
    // Compares the exact class, since the search above accepts anything derived from AfterBattle.
    EXPECT_EQ(typeid(shown), window);
    shown.getRoot()->click();
    step(2);
    EXPECT_EQ(sceneType(), kSceneHome);
  }
}

TEST_F(SceneTest, TheWorldBossHasOneWindow) {
  begin();
  tagGMPKG_FULL_BOSS_ATTACK_END_ACK answer;
  // The end of the battle is announced twice, and the second announcement must not open a second
  // window.
  for (int i = 0; i < 2; ++i) events().post("NC_FULL_BOSS_START_END", &answer);
  EXPECT_EQ(windows<normal_scene_ui::FullBossWinWnd>().size(), 1u);
}

// --- Every battle has a way home ---

namespace {
// One mode as the way-home tests see it: the flag that selects it, the function that answers its
// result request, and the request it sends when it is left.
struct ResultOfMode {
  const char* name;
  void (BattleData::*flag)(bool);
  bool (*answer)(Requests&, Int result);
  Word quit;           // 0: the mode has no such request
  bool tells = false;  // that a result isn't believed
};
// Makes one function of the same signature for each pair of request and answer, so that the table
// can hold them as plain pointers. A result of 0 is accepted; the tests use 400 and 5 as refusals.
template <class Request, class Ack>
bool answerWith(Requests& requests, Int result) {
  Ack answer;
  answer.m_nResult = result;
  return requests.answer<Request>(answer);
}
// The name becomes part of the test's name, so it must be unique and consist of letters, digits or
// underscores. A new mode needs a row here to be covered by the tests below.
const ResultOfMode kResultsOfModes[] = {
    {"campaign", &BattleData::setStoryBattleFlag,
     answerWith<tagGMPKG_CAMP_RESULT_REQ, tagGMPKG_CAMP_RESULT_ACK>, GMPKG_CAMP_QUIT_REQ},
    {"hero", &BattleData::setEliteBattleFlag,
     answerWith<tagGMPKG_HEROCAMP_END_REQ, tagGMPKG_HEROCAMP_END_ACK>, GMPKG_HEROCAMP_QUIT_REQ},
    {"ladder", &BattleData::setWarBattleFlag, answerWith<tagGMPKG_WAR_END_REQ, tagGMPKG_WAR_END_ACK>,
     GMPKG_WAR_QUIT_REQ},
    {"mystery", &BattleData::setMysteryWarBattleFlag,
     answerWith<tagGMPKG_MYSTERY_WAR_END_REQ, tagGMPKG_MYSTERY_WAR_END_ACK>, GMPKG_MYSTERY_WAR_QUIT_REQ},
    {"worldBoss", &BattleData::setFullBossFlag,
     answerWith<tagGMPKG_FULL_BOSS_ATTACK_END_REQ, tagGMPKG_FULL_BOSS_ATTACK_END_ACK>, 0},
    {"endless", &BattleData::setInfiniteBattleFlag,
     answerWith<tagGMPKG_ENDLESS_ENDBATTLE_REQ, tagGMPKG_ENDLESS_ENDBATTLE_ACK>, GMPKG_ENDLESS_QUITBATTLE_REQ,
     true},
    {"dark", &BattleData::setDarkBattleFlag,
     answerWith<tagGMPKG_DARK_END_BATTLE_REQ, tagGMPKG_DARK_END_BATTLE_ACK>, GMPKG_DARK_QUIT_BATTLE_REQ,
     true},
    {"tower", &BattleData::setBossTowerFlag,
     answerWith<tagGMPKG_BOSSTOWER_ENDBATTLE_REQ, tagGMPKG_BOSSTOWER_ENDBATTLE_ACK>,
     GMPKG_BOSSTOWER_QUITBATTLE_REQ, true},
    {"yuanLi", &BattleData::setYuanLiTowerFlag,
     answerWith<tagGMPKG_YUANLITOWER_ENDBATTLE_REQ, tagGMPKG_YUANLITOWER_ENDBATTLE_ACK>,
     GMPKG_YUANLITOWER_QUITBATTLE_REQ, true},
    {"nuclear", &BattleData::setNuclearCrisisFlag,
     answerWith<tagGMPKG_NUCLEAR_END_BATTLE_REQ, tagGMPKG_NUCLEAR_END_BATTLE_ACK>,
     GMPKG_NUCLEAR_QUIT_BATTLE_REQ, true},
};

struct WayHome : SceneTest, testing::WithParamInterface<ResultOfMode> {
  // Brings the battle to the point where its result is sent but not answered. Taking the requests
  // afterwards makes sure that a quit counted later comes from the test's own step.
  void sendResult() {
    std::invoke(GetParam().flag, data, true);
    begin();
    data.SendResult(true);
    requests.take();
  }
};
}  // namespace

TEST_P(WayHome, FromARefusedResult) {
  for (const Int result : {400, 5}) {
    sendResult();
    ASSERT_TRUE(GetParam().answer(requests, result));
    // Modes that tell the player show a message for 400 and stay in the battle until it is closed.
    // For 5 they go home without a press.
    if (result == 400 && GetParam().tells) {
      EXPECT_EQ(sceneType(), kSceneBattle) << "the player is told first";
      press("Button_Tips_Close");
    }
    // The right side is a bool and counts as 1 or 0: exactly one quit where the mode has such a
    // request, none where it has not.
    EXPECT_EQ(std::ranges::count(requests.take(), GetParam().quit), GetParam().quit != 0);
    step(2);
    EXPECT_EQ(sceneType(), kSceneHome);
  }
}

TEST_P(WayHome, FromALostResult) {
  sendResult();
  // The line returns while the answer is still outstanding. That answer won't come, so the player
  // gets a message to close and goes home.
  core.GetNet()->EnterGameNtf();
  press("Button_Tips_Close");
  step(2);
  EXPECT_EQ(sceneType(), kSceneHome);
}

TEST_P(WayHome, ALineThatDropsUnderAShownResultChangesNothing) {
  sendResult();
  ASSERT_TRUE(GetParam().answer(requests, 0));
  tagGMPKG_FULL_BOSS_ATTACK_END_ACK answer;
  // The world boss shows its result on this event and not on the answer itself, so the event has
  // to follow.
  if (data.getFullBossFlag()) events().post("NC_FULL_BOSS_START_END", &answer);
  step(0.5f);
  if (BattleNetCtrl* net = core.GetNet()) net->EnterGameNtf();  // towers show theirs at home
  step(0.5f);
  // With the result already shown there is nothing left to wait for, so the returning line must
  // not open a message over it.
  EXPECT_FALSE(find("Button_Tips_Close"));
}

INSTANTIATE_TEST_SUITE_P(Mode, WayHome, testing::ValuesIn(kResultsOfModes),
                         [](const auto& mode) { return mode.param.name; });

TEST_F(SceneTest, CardsCanBeLeftWhenAPickIsLost) {
  begin().ShowChooseCardDialog(true)->SetFirstReward(true);
  press("Panel_Icon_Shape_Card1");
  // The pick was sent and its answer is lost with the old line. The message is then the way out of
  // a window that would otherwise wait for ever.
  KXNotification::GetInstance()->PostNotification("NETWORK_RECONNECT");
  ASSERT_TRUE(find("Button_Tips_Confirm").IsShown());
  press("Button_Tips_Confirm");
  step(5);
  EXPECT_EQ(sceneType(), kSceneHome);
}

TEST_F(SceneTest, MessagesLieAboveTheResult) {
  begin().ShowAfterBattleDialog(true, false);
  bool confirmed = false;
  CommonWnd::ShowMessage({.type = CommonMessage::Yes, .onConfirm = [&] { confirmed = true; }});
  step(1);
  const Node* const button = CommonWnd::Get()->find("Button_Tips_Confirm");
  // Taps at the button's place on the screen instead of calling click(), so the touch goes to
  // whatever lies on top. If the result covered the message, it would take the tap.
  tap(button->worldPoint(button->getCenter()));
  EXPECT_TRUE(confirmed);
}

TEST_F(SceneTest, AResultWindowLeavesOnce) {
  data.setDarkBattleFlag(true);
  begin().ShowDarkBattleWinWnd();
  requests.take();
  Widget* const leave = find("Button_Tips_Cancel").As<Widget>();
  leave->click();
  // The window stays until the scene changes, so a quick second click is possible and must not
  // send a second quit.
  leave->click();
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_DARK_QUIT_BATTLE_REQ));
}

TEST_F(SceneTest, AWinnerThatSwaysFliesOutAllTheSame) {
  begin();
  // The swaying keeps moving the hero while it flies out. The result is sent after the flight, so
  // a hero that the swaying held back would leave the battle without an end.
  StartHarmonic(barrage.m_poHero, 80, 6000, 3);
  core.GetScenario()->SetGameResult(kWon);
  step(8);
  EXPECT_THAT(requests.take(), testing::Contains(GMPKG_CAMP_RESULT_REQ));
}

TEST_F(SceneTest, ALogoutOvertakesTheEndOfAPause) {
  begin().ShowPause();
  step(1);
  press("Button_Continue");
  // Together with the half second in press() this is 3.55 seconds after the click, just before the
  // countdown ends.
  step(3.05f);
  ASSERT_TRUE(core.m_bPaused);
  GlobalLogicData::GetInstance()->LogOut();
  step(1);
  // When the countdown would have run out, no scene of the old pause or battle may lie over the
  // current one.
  EXPECT_EQ(top(), SceneManager::GetInstance()->GetScene());
}

TEST_F(SceneTest, LateAnswersLeaveTheDuelAlone) {
  goHome();
  StartArenaBattle({{}, false, true});
  // Both calls stand for answers that arrive after the duel has begun: a plane to be shown, and
  // another duel with the opposite outcome. Neither may replace the real battle or change its
  // winner.
  ShowCorePlane(make<Node>(), {.plane = 1});
  step(3);
  StartArenaBattle({{}, false, false});
  EXPECT_TRUE(core.IsReal());
  EXPECT_TRUE(data.getArenaBattleWin());
}
