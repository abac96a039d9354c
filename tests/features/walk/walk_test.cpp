// Every window against itself: what a second tap, a lost line, a second opening and a battle change.
#include <sys/wait.h>

#include <set>

#include "battle/results/after_battle.h"
#include "dialogs/dialogs.h"
#include "features/common/shortcuts.h"
#include "home/main_ui_layer.h"
#include "host/samples/routes.h"
#include "net/http.h"
#include "support/finger.h"
#include "support/sample_game.h"
#include "ui/common_wnd.h"
#include "ui/net_message_wnd.h"
#include "watched_line.h"

namespace {
using namespace engine;

constexpr int kShares = 24;

enum Event { kLostLine, kSecondOpening, kBattle };
constexpr struct {
  Dialog_Type window;
  Event event;
  const char* why;
} kExceptions[] = {
    {kDialogPlaneMountAdvance, kLostLine, "closes itself"},
    {kDialogFlyingChess, kSecondOpening, "meets others by chance"},
    {kDialogFlyingChess, kBattle, "meets others by chance"},
    {kDialogViewPlayer, kBattle, "is passed over: it shows what was asked about another player"},
    {kDialogViewPlayerProp, kBattle, "is passed over, too"},
    {kDialogBossTowerSweep, kBattle, "the cleared floor offers its chests again"},
    {kDialogYuanLiSweep, kBattle, "the cleared floor offers its chests again"},
};
bool isExcepted(Dialog_Type window, Event event) {
  return std::ranges::any_of(kExceptions,
                             [=](const auto& row) { return row.window == window && row.event == event; });
}

struct Walk : SampleGame, testing::WithParamInterface<int> {
  using Lines = std::vector<std::string>;

  void frame(int milliseconds) {
    net::HttpRequest::WaitForAll();
    engine::clock().advance(milliseconds);
    LoadingData::GetInstance()->Wait();
    director().step(float(milliseconds) / 1000);
    line.frame();
  }
  void wait(int milliseconds) {
    constexpr int kFrame = 100;
    for (; milliseconds > 0; milliseconds -= kFrame) frame(std::min(milliseconds, kFrame));
  }
  void follow(const Route& route) {
    FollowRoute(route);
    while (IsFollowingRoute()) wait(500);
    wait(1500);
  }

  // In a copy of the whole game, which ends afterwards.
  template <class Action>
  Lines inCopy(Action action) {
    int ends[2];
    if (::pipe(ends)) return {"no pipe"};
    const pid_t copy = ::fork();
    if (copy == 0) {
      ::close(ends[0]);
      std::string told;
      for (const std::string& line : Lines(action())) told += line + '\n';
      told += "end\n";
      for (size_t done = 0; done < told.size();) {
        const ssize_t count = ::write(ends[1], &told[done], told.size() - done);
        if (count <= 0) break;
        done += size_t(count);
      }
      ::_exit(0);
    }
    ::close(ends[1]);
    std::string told;
    char bytes[4096];
    for (ssize_t count; (count = ::read(ends[0], bytes, sizeof bytes)) > 0;)
      told.append(bytes, size_t(count));
    ::close(ends[0]);
    ::waitpid(copy, nullptr, 0);
    line.clear();
    Lines lines;
    for (size_t begin = 0, end; (end = told.find('\n', begin)) != told.npos; begin = end + 1)
      lines.push_back(told.substr(begin, end - begin));
    if (lines.empty() || lines.back() != "end") return {"the game crashed"};
    lines.pop_back();
    return lines;
  }

  // --- The finger ---

  static std::string pathOf(const Node* node) {
    return node ? pathOf(node->getParent()) + "/" + node->getName() : "";
  }
  static std::string captionOf(Node* node) {
    if (!node->isVisible()) return "";
    std::string caption = " " + lookOf(node);
    for (const auto& child : node->getChildren()) caption += captionOf(child.get());
    return caption;
  }
  struct Target {
    Vec2 place;
    std::string meaning;  // by its path and caption: a button may do something else by then
  };
  // By their names, with a number for a further one of that name. Of a list, the first row will do.
  static std::map<std::string, Target> buttons() {
    std::vector<Widget*> all;
    findTouchable(director().getScene(), all);
    std::map<std::string, int> seen;
    std::set<std::string> paths;
    std::map<std::string, Target> found;
    for (const auto& [name, widget] : TappableWidgets()) {
      const int number = ++seen[name];
      const Vec2 place = middleOf(widget);
      const auto self = std::ranges::find(all, widget.get());
      const auto covers = [place](const Widget* above) { return above->hits(place); };
      if (self == all.end() || !isInView(widget) || std::any_of(self + 1, all.end(), covers)) continue;
      const std::string path = pathOf(widget.get());
      if (!paths.insert(path).second) continue;
      found[number > 1 ? Format("%s#%d", name, number) : name] = {place, path + captionOf(widget.get())};
    }
    return found;
  }
  void touch(Vec2 place) {
    events().setDelayedTouches(false);
    tap(place);
  }

  // --- What a tap does ---

  static constexpr int kTapTime = 1000;

  // What it has asked the server to do.
  Lines actions() const {
    Lines told;
    for (const auto& [id, content, paid] : line.requests) {
      const std::string name = PacketName(id);
      if (!OnlyReads(id) && !name.ends_with("_RPT"))
        told.push_back(Format("%d %s %s%s", id, name, content, paid.empty() ? "" : " for " + paid));
    }
    return told;
  }
  static Dialog_Type front() {
    const UIBaseWnd* const top = IsHome() ? home().GetTopDialog() : nullptr;
    return top ? top->getDialogType() : 0;
  }
  Lines tapOnce(Vec2 place) {
    return inCopy([&] {
      line.requests.clear();
      touch(place);
      wait(kTapTime);
      return actions();
    });
  }

  // --- Twice ---

  static std::string joined(const Lines& lines) {
    std::string all;
    for (const std::string& line : lines) all += (all.empty() ? "" : " + ") + line;
    return all;
  }
  static std::string numberOf(const std::string& action) { return action.substr(0, action.find(' ')); }
  static std::string priceOf(const std::string& action) {
    const size_t price = action.find(" for ");
    return price == action.npos ? "" : action.substr(price);
  }
  // Levels in a row and goods at one price are meant, and so is taking what the first tap has brought: what
  // was opened, or a roll that can only be kept. No other request is, nor a higher price in diamonds.
  static bool isMeant(const std::string& action, const Lines& once) {
    for (const char* taking : {"_GET_REQ ", "_TECH_REPLACE_REQ "}) {
      if (priceOf(action).empty() && action.find(taking) != action.npos) return true;
    }
    return std::ranges::any_of(once, [&](const std::string& first) {
      const std::string price = priceOf(action);
      return numberOf(first) == numberOf(action) &&
             (price == priceOf(first) || price.find("diamonds") == price.npos);
    });
  }
  // For real money.
  static int64_t ordersIn(const Lines& told) {
    return std::ranges::count_if(told, [](const std::string& action) {
      return action.find("_RCG_REQ ") != action.npos || action.find("_RCG_CHECK_REQ ") != action.npos;
    });
  }
  // At once, after 0.1 s, and 0.2 s after the answer, which takes 0.3 s.
  Lines tapTwice(Vec2 place, const Lines& once) {
    return inCopy([&] {
      const auto passes = [this](int milliseconds) {
        for (; milliseconds > 0; milliseconds -= 20) frame(20);
      };
      line.requests.clear();
      line.delay = 300;
      touch(place);
      touch(place);
      passes(100);
      touch(place);
      passes(180);
      if (const Lines told = actions(); told.size() > once.size())
        return Lines{" before the answer: " + joined(told)};
      passes(220);
      touch(place);
      wait(kTapTime);
      const Lines told = actions();
      if (ordersIn(told) > ordersIn(once)) return Lines{" order twice: " + joined(told)};
      if (std::ranges::all_of(told, [&](const std::string& action) { return isMeant(action, once); }))
        return Lines();
      return Lines{" after the answer: " + joined(told)};
    });
  }

  struct Walked {
    Lines faults;
    std::map<std::string, Lines> sent;  // by the button
    bool leadsOn = false;               // to another window, or into a battle
    bool spends = false;                // also deeper
  };
  static constexpr const char *kLeadsOn = "leads on", *kSpends = "spends", *kFruitless = "fruitless ";

  static std::string kindOf(const std::string& button) { return button.substr(0, button.find('#')); }
  // What a tap does, and those that can follow it in the same window.
  Lines tapOn(const std::string& path, const std::string& name, Vec2 place, std::set<std::string> known,
              int depth) {
    const Dialog_Type type = front();
    const size_t open = home().GetDialogPath().size();
    line.requests.clear();
    touch(place);
    wait(kTapTime);
    Lines told = actions();
    if (!IsHome() || home().GetDialogPath().size() > open) told.push_back(kLeadsOn);
    if (!told.empty() || depth == 3 || front() != type) return told;
    std::string kind = kFruitless + kindOf(name);
    for (const auto& button : buttons()) {
      if (!known.contains(button.second.meaning)) kind += " " + button.first;
    }
    if (fruitless.contains(kind)) return {};
    const Walked deeper = walkTwice(path + " " + name, std::move(known), depth + 1);
    told = deeper.faults;
    told.insert(told.begin(), deeper.spends ? kSpends : kind);
    if (deeper.leadsOn) told.push_back(kLeadsOn);
    return told;
  }
  // Taps whatever hasn't been tapped on the way.
  Walked walkTwice(const std::string& path, std::set<std::string> known, int depth) {
    std::vector<std::pair<std::string, Vec2>> fresh;
    for (const auto& [name, target] : buttons()) {
      if (known.insert(target.meaning).second) fresh.emplace_back(name, target.place);
    }
    Walked walked;
    std::set<std::string> checked;
    for (const auto& [name, place] : fresh) {
      Lines told =
          inCopy([&, &name = name, place = place] { return tapOn(path, name, place, known, depth); });
      if (std::erase(told, kLeadsOn) > 0) walked.leadsOn = true;
      if (told.empty()) continue;
      if (told[0].starts_with(kFruitless)) {
        fruitless.insert(told[0]);
        continue;
      }
      walked.spends = true;
      if (told[0] == kSpends) {
        walked.faults.insert(walked.faults.end(), told.begin() + 1, told.end());
      } else if (checked.insert(kindOf(name) + numberOf(told[0])).second) {
        for (const std::string& fault : tapTwice(place, told))
          walked.faults.push_back(path + " " + name + fault);
        walked.sent[name] = std::move(told);
      }
    }
    return walked;
  }

  // --- Before and after ---

  static std::string plainText(std::string text) {
    std::ranges::replace(text, '\n', ' ');
    return text;
  }
  static std::string lookOf(Node* node) {
    if (auto* const text = dynamic_cast<Text*>(node)) return "\"" + plainText(text->getString()) + "\"";
    if (auto* const digits = dynamic_cast<TextAtlas*>(node))
      return "\"" + plainText(digits->getString()) + "\"";
    if (auto* const image = dynamic_cast<ImageView*>(node)) return image->getTexturePath();
    if (auto* const button = dynamic_cast<Button*>(node))
      return button->getNormalTexture() + (button->getTitleText() ? " \"" + button->getTitle() + "\"" : "");
    if (auto* const box = dynamic_cast<CheckBox*>(node)) return box->isSelected() ? "selected" : "";
    if (auto* const bar = dynamic_cast<LoadingBar*>(node)) return Format("%d%%", int(bar->getPercent()));
    return "";
  }
  static void look(Node* node, Lines& found) {
    if (!node->isVisible()) return;
    if (const std::string seen = lookOf(node); !seen.empty() && seen != "\"\"")
      found.push_back(node->getName() + " shows " + seen);
    for (const auto& child : node->getChildren()) look(child, found);
  }
  static Lines look() {
    std::string path = "windows";
    for (const Dialog_Type type : home().GetDialogPath()) path += Format(" %d", type);
    Lines found{path};
    if (Node* const top = home().GetTopDialog()) look(top, found);
    return found;
  }
  static Lines differences(Lines before, Lines now) {
    std::ranges::sort(before);
    std::ranges::sort(now);
    Lines gone, come;
    std::ranges::set_difference(before, now, std::back_inserter(gone));
    std::ranges::set_difference(now, before, std::back_inserter(come));
    const auto isPath = [](const std::string& text) { return text.starts_with("windows"); };
    if (std::ranges::any_of(gone, isPath)) {  // the rest differs by that
      std::erase_if(gone, std::not_fn(isPath));
      std::erase_if(come, std::not_fn(isPath));
    }
    Lines found;
    for (const std::string& text : gone) found.push_back("- " + text);
    for (const std::string& text : come) found.push_back("+ " + text);
    return found;
  }
  void loseLine() {
    NetCtrl::GetInstance()->Disconnect();
    GlobalLogicData::GetInstance()->getNetMessageWnd()->StopEff();
    wait(200);
    line.connect();
    wait(2500);
  }
  void fight() {
    ASSERT_TRUE(SceneManager::GetInstance()->GotoBattle());
    BattleData::GetInstance()->setStoryBattleFlag(true);
    BattleData::GetInstance()->setCampaignID(114);
    for (int tries = 0; tries < 400 && SceneManager::GetInstance()->GetSceneType() != kSceneBattle; ++tries)
      wait(50);
    wait(500);
    AfterBattle::GoHome();
    for (int tries = 0; tries < 400 && !IsHome(); ++tries) wait(50);
    wait(2500);
  }
  // What it asks for is lost, if it asks.
  void openAgain(const Route& route) {
    CommonWnd::Get()->setEnabled(false);
    home().PopAllDialog();
    wait(1000);
    if (route.steps.find(' ') == route.steps.npos && !route.then) {
      FollowRoute(route);
      frame(20);
      loseLine();
    } else {
      follow(route);
    }
  }
  // The names of those that change by themselves, as count-downs do.
  std::set<std::string> moving() {
    std::set<std::string> names;
    for (const std::string& text : inCopy([&] {
           const Lines before = look();
           Lines found;
           for (int times = 0; times < 10; ++times) {
             wait(300);
             const Lines changed = differences(before, look());
             found.insert(found.end(), changed.begin(), changed.end());
           }
           return found;
         }))
      names.insert(text.substr(2, text.find(" shows ") - 2));
    return names;
  }
  // The window as it stands now, against what it was.
  Lines changes(const Lines& before, const std::map<std::string, Lines>& sent,
                const std::set<std::string>& moving) {
    Lines found = differences(before, look());
    std::erase_if(found, [&](const std::string& text) {
      const size_t end = text.find(" shows ");
      return end != text.npos && moving.contains(text.substr(2, end - 2));
    });
    const auto here = buttons();
    for (const auto& [name, actions] : sent) {
      const auto button = here.find(name);
      const Lines now = button == here.end() ? Lines{"isn't there"} : tapOnce(button->second.place);
      if (now != actions) found.push_back(name + ": " + joined(now) + ", not " + joined(actions));
    }
    return found;
  }

  Lines walk(const Dialog& dialog) {
    const Route route = RouteToDialog(dialog.type);
    line.requests.clear();
    follow(route);
    if (front() != dialog.type) return {"isn't open"};
    // The sample account forgets that with the line.
    const bool wayChangesSomething = !actions().empty() || route.then;
    const Walked walked = walkTwice("two taps on", {}, 0);
    Lines found = walked.faults;
    const Lines before = look();
    const std::set<std::string> left = moving();
    const auto compare = [&](const char* name, const std::function<void()>& happen) {
      const Lines wrong = inCopy([&] {
        happen();
        return changes(before, walked.sent, left);
      });
      for (const std::string& text : wrong) found.push_back(Format("after %s: %s", name, text));
    };
    if (!wayChangesSomething && !isExcepted(dialog.type, kLostLine))
      compare("a lost line", [&] { loseLine(); });
    if (!wayChangesSomething && !isExcepted(dialog.type, kSecondOpening))
      compare("a second opening", [&] { openAgain(route); });
    if (walked.leadsOn && !isExcepted(dialog.type, kBattle)) compare("a battle", [&] { fight(); });
    return found;
  }

  std::vector<const Dialog*> dialogs() const {
    std::vector<const Dialog*> own;
    const char* const one = std::getenv("WALK_DIALOG");
    for (const Dialog& dialog : allDialogs()) {
      if (one ? dialog.type == std::atoi(one) && GetParam() == 0
              : *dialog.wnd && dialog.make && dialog.type % kShares == GetParam())
        own.push_back(&dialog);
    }
    return own;
  }

  WatchedLine line{*services->server};
  std::set<std::string> fruitless;  // what a kind of button brings up, if nothing there spends
};

TEST_P(Walk, ChangesNothing) {
  wait(1000);
  home().PopAllDialog();  // what the home screen shows by itself
  wait(1000);
  for (const Dialog* dialog : dialogs()) {
    std::string all;
    for (const std::string& text : inCopy([&] { return walk(*dialog); })) all += "\n  " + text;
    if (!all.empty()) ADD_FAILURE() << dialog->type << " " << dialog->wnd << all;
  }
}

INSTANTIATE_TEST_SUITE_P(Share, Walk, testing::Range(0, kShares));
}  // namespace
