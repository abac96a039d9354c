// A robot plays the whole game over a faulty line. Whatever happens, it gets back to a usable home screen and
// owns what the server has granted. For a long run with other seeds:
//   ROBOT_SEED=100 ROBOT_EPISODES=60 test_game --gtest_filter='Seed/Robot*'
#include <cstdlib>
#include <deque>
#include <map>
#include <random>

#include "battle/barrage/random.h"
#include "battle/core/core_hero.h"
#include "battle/scenario/scenario.h"
#include "battle/shortcuts.h"
#include "dialogs/dialogs.h"
#include "faulty_line.h"
#include "features/common/shortcuts.h"
#include "home/main_ui_layer.h"
#include "host/samples/routes.h"
#include "net/http.h"
#include "platform/jni_helper.h"
#include "support/finger.h"
#include "support/sample_game.h"
#include "ui/net_message_wnd.h"

namespace {
using namespace engine;

constexpr int kRobots = 8;

struct Robot : SampleGame, testing::WithParamInterface<int> {
  static int setting(const char* name, int usual) {
    const char* const value = std::getenv(name);
    return value ? std::atoi(value) : usual;
  }
  Robot() {
    std::srand(seed);
    g_oRandom = seed;
    line.note = [this](const std::string& event) { note(event); };
  }

  unsigned below(size_t limit) { return unsigned(random() % limit); }
  bool oneIn(unsigned cases) { return below(cases) == 0; }
  static int scene() { return SceneManager::GetInstance()->GetSceneType(); }
  static NetMessageWnd& waiting() { return *GlobalLogicData::GetInstance()->getNetMessageWnd(); }

  void note(const std::string& event) {
    trail.push_back(Format("%d, scene %d: %s", frames, scene(), event));
    if (trail.size() > 60) trail.pop_front();
    for (const char letter : trail.back()) course = course * 31 + uint8_t(letter);
  }
  std::string story() const {
    std::string told = Format("seed %u:", seed);
    for (const std::string& event : trail) told += "\n  " + event;
    return told;
  }

  void wait(unsigned count) {
    for (; count > 0; --count, ++frames) {
      net::HttpRequest::WaitForAll();
      const int before = scene();
      step(1 / 60.f);
      if (scene() == kSceneHome && line.isQuiet()) checkAccount();
      line.frame();
      battles += before != kSceneBattle && scene() == kSceneBattle;
    }
  }

  // --- The finger ---

  // One whose middle is in view, with no other above it.
  Widget* pickWidget() {
    std::vector<Widget*> all;
    findTouchable(director().getScene(), all);
    for (size_t tries = 0; tries < 3 * all.size(); ++tries) {
      const auto picked = all.begin() + below(all.size());
      const Vec2 place = middleOf(*picked);
      const auto covers = [place](const Widget* above) { return above->hits(place); };
      if (isInView(*picked) && std::none_of(picked + 1, all.end(), covers)) return *picked;
    }
    return nullptr;
  }
  Vec2 anywhere() { return {float(below(640)), float(below(1136))}; }
  void touch(Vec2 place, const std::string& name) {
    note("tap " + name);
    ++taps;
    events().touch({1, TouchPhase::Began, place});
    wait(1 + below(3));
    events().touch({1, TouchPhase::Ended, place});
    wait(1);
  }
  void tapSomething() {
    const Widget* const widget = oneIn(8) ? nullptr : pickWidget();
    const Vec2 place = widget ? middleOf(widget) : anywhere();
    touch(place, widget ? widget->getName() : "anywhere");
    if (!oneIn(4)) return;
    wait(below(15));
    touch(place, "again");
  }
  void pressBack() {
    note("back");
    if (const auto key = KXJniHelper::getInstance()->_pfKeyDownCallback) key();
  }

  // --- Playing ---

  // Giving up on the connection would be a way out of everything, by a new login.
  void insistOnTheLine() {
    const Node* const retry = waiting().find("Button_Tips_Confirm");
    touch(middleOf(retry), "retry");
  }
  // The login's own screens have tests of their own.
  void logIn() {
    ASSERT_EQ(director().getScene(), SceneManager::GetInstance()->GetScene()) << story();
    LoginData::GetInstance()->m_bNewLogin = true;
    line.connect();
    ++logins;
  }
  // Most battles would last a minute. Duels and the guild's boss take their course.
  void decideBattle() {
    if (!Core().IsReal() || Core().GetGameResult() != kNoResult || director().getScene() != Data().Scene)
      return;
    if (!Core().m_bHeroPresent || Data().getArenaBattleFlag() || Data().getCorpsBattleFlag()) return;
    const bool endless =
        Data().getInfiniteBattleFlag() || Data().getNuclearCrisisFlag() || Data().getFullBossFlag();
    const bool wins = !endless && !oneIn(3);
    note(wins ? "the stage is passed" : "the hero is shot");
    if (wins) return Core().GetScenario()->SetGameResult(kWon);
    if (CoreHero* hero = Core().GetHero()) hero->HitWithDamage(hero->GetBlood() * 2, -1);
  }
  void steer() {
    events().touch({1, TouchPhase::Began, {320, 500}});
    events().touch({1, TouchPhase::Moved, {float(170 + below(300)), 500}});
    wait(20);
    events().touch({1, TouchPhase::Cancelled, {320, 500}});
  }
  void move() {
    if (scene() == kSceneLogin) {
      wait(30);
      if (scene() == kSceneLogin) logIn();
    } else if (waiting().isRunning() && waiting().IsDialogShown() && (!line.faulty || !oneIn(6))) {
      insistOnTheLine();
    } else if (scene() == kSceneBattle && Core().GetGameResult() == kNoResult && !Core().m_bPaused &&
               !oneIn(5)) {
      line.faulty&& oneIn(5) ? decideBattle() : steer();
    } else if (oneIn(scene() == kSceneHome && !line.faulty ? 1 + below(2) : 12)) {
      pressBack();
    } else {
      tapSomething();
    }
    wait(below(40));
  }

  // On a good line: a route's taps pass through whatever waits.
  void follow(const Route& route) {
    note("route " + route.steps);
    FollowRoute(route);
    while (IsFollowingRoute()) wait(1);
  }
  void playWindows() {
    const auto dialogs = allDialogs();
    const Dialog& dialog = dialogs[below(dialogs.size())];
    if (dialog.make && !oneIn(5)) follow(RouteToDialog(dialog.type));
    line.faulty = true;
    for (int moves = 0; moves < 30; ++moves) move();
  }
  // The last tap is the robot's own, and often comes twice.
  void playBattle(const SampleBattle& battle, bool startsWell) {
    const std::string steps = battle.steps, last = steps.substr(steps.rfind(' ') + 1);
    follow({steps.substr(0, steps.rfind(' '))});
    for (int tries = 0; tries < 10 && scene() == kSceneHome && !FindTappable(last); ++tries) wait(30);
    line.faulty = !startsWell;
    Widget* const start = scene() == kSceneHome ? FindTappable(last) : nullptr;
    if (start && !isInView(start)) {
      start->click();
    } else if (start) {
      const Vec2 place = middleOf(start);
      for (unsigned times = 1 + below(2); times > 0; --times, wait(below(15))) touch(place, last);
    }
    if (startsWell) {
      wait(120);
      ASSERT_EQ(scene(), kSceneBattle) << battle.name << ", " << story();
    }
    line.faulty = true;
    for (int moves = 0; moves < 100 && (moves < 8 || scene() != kSceneHome); ++moves) move();
  }

  // --- After an episode ---

  bool isHomeUsable() {
    const auto isCalm = [this] {
      return scene() == kSceneHome && home().GetDialogCount() == 0 && line.isQuiet() &&
             NetCtrl::GetInstance()->IsLinkUp() && NetCtrl::GetInstance()->GetWaitingCount() == 0;
    };
    if (!isCalm()) return false;
    touch(middleOf(home().getMainUILayer()->find("Button_Adventure")), "the campaign");
    wait(30);
    const UIBaseWnd* const top = scene() == kSceneHome ? home().GetTopDialog() : nullptr;
    if (!top || top->getDialogType() != kDialogCampaign) return false;
    pressBack();
    wait(30);
    return isCalm();
  }
  bool getsHome() {
    constexpr int kPatience = 5 * 60 * 60;
    for (const int begin = frames; frames < begin + kPatience && !HasFatalFailure(); move()) {
      if (isHomeUsable()) return true;
    }
    return false;
  }
  static std::map<std::string, int64_t> holdings(Int gold, Int diamonds,
                                                 const std::vector<tagGMDT_ITEM>& bag) {
    std::map<std::string, int64_t> all{{"gold", gold}, {"diamonds", diamonds}};
    for (const tagGMDT_ITEM& item : bag)
      all[Format("item %d in slot %d", item.m_nItem, item.m_nSlot)] = item.m_nCount;
    return all;
  }
  // As soon as all answers are in, since the next reconnect would cover a loss up.
  void checkAccount() {
    if (std::exchange(checkedRequests, line.counts.requests) == line.counts.requests || HasFailure()) return;
    const tagGMDT_PLAYER& account = services->server->account;
    auto granted = holdings(account.m_nGold, account.m_nDiamond, account.m_oItemBag.m_oVecItems);
    for (const auto& [what, count] : holdings(player().m_nGold, player().m_nDiamond, player().m_oVecItems))
      granted[what] -= count;
    std::string found;
    for (const auto& [what, missing] : granted)
      found += missing ? Format("%s: %lld missing; ", what, missing) : "";
    EXPECT_EQ(found, "") << story();
  }

  const unsigned seed = unsigned(setting("ROBOT_SEED", 0) + GetParam());
  std::mt19937 random{seed};
  FaultyLine line{*services->server, ~seed};
  std::deque<std::string> trail;
  int frames = 0, taps = 0, battles = 0, logins = 0, checkedRequests = 0;
  uint32_t course = 0;  // the same for the same seed
};

TEST_P(Robot, GetsHomeWithAllThatWasGranted) {
  const int episodes = setting("ROBOT_EPISODES", 14);
  const auto kinds = SampleBattles();
  for (int episode = 0; episode < episodes && !HasFailure(); ++episode) {
    note(Format("episode %d", episode));
    lines.clear();
    // Between them, the robots begin with every kind of battle.
    if (const size_t own = size_t(episode * kRobots + GetParam()); own < kinds.size()) {
      playBattle(kinds[own], true);
    } else if (oneIn(2)) {
      playBattle(kinds[below(kinds.size())], false);
    } else {
      playWindows();
    }
    if (HasFatalFailure()) return;
    line.faulty = false;
    note("the line is good");
    const std::string before = story();
    ASSERT_TRUE(getsHome()) << before << "\nand in the end, " << story();
  }
  const auto& [requests, late, refused, broken, kicked] = line.counts;
  std::printf(
      "robot %u, course %08x: %d frames, %d taps, %d battles, %d logins; %d requests, %d late, %d refused, "
      "%d breaks, %d kicks\n",
      seed, course, frames, taps, battles, logins, requests, late, refused, broken, kicked);
}

INSTANTIATE_TEST_SUITE_P(Seed, Robot, testing::Range(0, kRobots));
}  // namespace
