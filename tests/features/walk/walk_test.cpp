// Every window against itself: what a second tap, a lost line, a second opening and a battle change.
#include <sys/wait.h>

#include <set>

#include "battle/results/after_battle.h"
#include "dialogs/dialogs.h"
#include "features/common/shortcuts.h"
#include "home/main_ui_layer.h"
#include "host/samples/routes.h"
#include "net/http.h"
#include "support/sample_game.h"
#include "ui/common_wnd.h"
#include "ui/net_message_wnd.h"
#include "watched_line.h"

namespace {
using namespace engine;

constexpr int kShares = 24;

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
    constexpr int kFrame = 50;
    for (; milliseconds > 0; milliseconds -= kFrame) frame(std::min(milliseconds, kFrame));
    while (!line.isQuiet()) frame(kFrame);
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

  static Vec2 middleOf(const Node* node) { return node->worldPoint(node->getCenter()); }
  static bool isInView(const Node* node) {
    const Vec2 place = middleOf(node);
    for (; node; node = node->getParent()) {
      const auto* const list = dynamic_cast<const Layout*>(node);
      if (list && list->isClipping() && !list->hits(place)) return false;
    }
    const Size screen = director().getDesignSize();
    return Rect{0, 0, screen.width, screen.height}.contains(place);
  }
  static void findTouchable(Node* node, std::vector<Widget*>& found) {
    if (!node->isVisible()) return;
    auto* const widget = dynamic_cast<Widget*>(node);
    if (widget && widget->isEnabled() && widget->isTouchEnabled()) found.push_back(widget);
    for (const auto& child : node->getChildren()) findTouchable(child, found);
  }
  // By their names, with a number for a further one of that name.
  static std::map<std::string, Vec2> buttons() {
    std::vector<Widget*> all;
    findTouchable(director().getScene(), all);
    std::map<std::string, int> seen;
    std::map<std::string, Vec2> found;
    for (const auto& [name, widget] : TappableWidgets()) {
      const int number = ++seen[name];
      const Vec2 place = middleOf(widget);
      const auto self = std::ranges::find(all, widget.get());
      const auto covers = [place](const Widget* above) { return above->hits(place); };
      if (self == all.end() || !isInView(widget) || std::any_of(self + 1, all.end(), covers)) continue;
      found[number > 1 ? Format("%s#%d", name, number) : name] = place;
    }
    return found;
  }
  void touch(Vec2 place) {
    events().setDelayedTouches(false);
    tap(place);
  }

  // --- What a tap does ---

  static bool onlyReads(Word id) {
    const std::string name = PacketName(id);
    for (const char* end :
         {"_DATA_REQ",       "_BAG_REQ",           "_LIST_REQ",       "_INFO_REQ",     "_RANK_REQ",
          "_RANKING_REQ",    "_RANKLIST_REQ",      "_REPORT_REQ",     "_PANEL_REQ",    "_CENTER_REQ",
          "_ACTID_REQ",      "_REQS_REQ",          "_NEWS_REQ",       "_SEARCH_REQ",   "_RECOMMEND_REQ",
          "_LIST_RAN_REQ",   "_NOTICE_REQ",        "ARENA_OPEN_REQ",  "CHAT_OPEN_REQ", "VIEW_PLAYER_REQ",
          "PLAYER_PROP_REQ", "_RANK_TOP_LIST_REQ", "COMBAT_POINT_REQ"}) {
      if (name.ends_with(end)) return true;
    }
    return false;
  }
  Lines actions() const {
    Lines told;
    for (const auto& [id, content, paid] : line.requests) {
      if (!onlyReads(id))
        told.push_back(Format("%d %s %s%s", id, PacketName(id), content, paid.empty() ? "" : " for " + paid));
    }
    return told;
  }
  static Dialog_Type front() { return home().GetTopDialog() ? home().GetTopDialog()->getDialogType() : 0; }

  // --- Twice ---

  // With so many milliseconds between them.
  Lines taps(Vec2 place, int between, int delay) {
    return inCopy([&] {
      line.requests.clear();
      line.delay = delay;
      touch(place);
      for (int left = between; left > 0; left -= 20) frame(20);
      touch(place);
      wait(1500);
      return actions();
    });
  }
  Lines hold(Vec2 place) {
    return inCopy([&] {
      line.requests.clear();
      events().touch({1, TouchPhase::Began, place, place, place});
      for (int left = 1500; left > 0; left -= 20) frame(20);
      events().touch({1, TouchPhase::Ended, place, place, place});
      wait(1000);
      return actions();
    });
  }
  static std::string joined(const Lines& lines) {
    std::string all;
    for (const std::string& line : lines) all += (all.empty() ? "" : " + ") + line;
    return all;
  }
  static std::string kindOf(const std::string& action) {
    const size_t price = action.find(" for ");
    return action.substr(0, action.find(' ')) + (price == action.npos ? "" : action.substr(price));
  }
  void tapTwice(const std::string& path, Vec2 place, const Lines& once, Lines& found) {
    const Lines atOnce = taps(place, 0, 300), soon = taps(place, 100, 300);
    Lines wrong;
    if (atOnce.size() > once.size()) wrong.push_back("at once: " + joined(atOnce));
    if (soon.size() > once.size()) wrong.push_back("after 0.1 s: " + joined(soon));
    const Lines late = taps(place, 3000, 0);
    if (late.size() > once.size() && kindOf(late[once.size()]) != kindOf(once[0])) {
      const Lines settling = taps(place, 240, 0);
      if (settling.size() > once.size()) wrong.push_back("0.2 s after the answer: " + joined(settling));
    }
    if (wrong.empty()) return;
    const bool held = hold(place).size() > once.size();
    for (const std::string& text : wrong) found.push_back(path + (held ? " (held) " : " ") + text);
  }
  Lines walkTwice(const std::string& path, std::set<std::string> known, Dialog_Type type, int depth) {
    Lines found;
    const auto here = buttons();
    std::vector<std::pair<std::string, Vec2>> fresh;
    for (const auto& [name, place] : here) {
      if (known.insert(name).second) fresh.emplace_back(name, place);
    }
    for (const auto& button : fresh) {
      const std::string& name = button.first;
      const Vec2 place = button.second;
      const std::string way = path.empty() ? name : path + " " + name;
      Lines deeper = inCopy([&] {
        line.requests.clear();
        touch(place);
        wait(1200);
        Lines told = actions();
        if (!told.empty()) return told;
        if (depth == 3 || !IsHome() || front() != type) return Lines();
        told = walkTwice(way, known, type, depth + 1);
        told.insert(told.begin(), "walked");
        return told;
      });
      if (deeper.empty()) continue;
      if (deeper[0] == "walked") {
        found.insert(found.end(), deeper.begin() + 1, deeper.end());
      } else if (deeper[0] == "the game crashed") {
        found.push_back(way + ": the game crashed");
      } else {
        tapTwice(way, place, deeper, found);
      }
    }
    return found;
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
  std::string effectOf(Vec2 place) {
    const Dialog_Type before = front();
    return joined(inCopy([&] {
      line.requests.clear();
      touch(place);
      wait(700);
      Lines told = actions();
      if (!IsHome()) return told;
      if (front() != before) told.push_back(Format("leads to %d", front()));
      if (CommonWnd::Get()->isEnabled()) told.push_back("asks");
      return told;
    }));
  }
  Lines state() {
    Lines found;
    std::string path = "windows";
    for (const Dialog_Type type : home().GetDialogPath()) path += Format(" %d", type);
    found.push_back(path);
    if (Node* const top = home().GetTopDialog()) look(top, found);
    for (const auto& button : buttons()) {
      if (const std::string effect = effectOf(button.second); !effect.empty())
        found.push_back(button.first + ": " + effect);
    }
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
  void openAgain(const Route& route) {
    CommonWnd::Get()->setEnabled(false);
    home().PopAllDialog();
    wait(1000);
    follow(route);
  }
  // The names of those that change by themselves, as count-downs do.
  std::set<std::string> moving() {
    std::set<std::string> names;
    for (const std::string& text : inCopy([&] {
           Lines before, now;
           look(home().GetTopDialog(), before);
           wait(3100);
           if (Node* const top = home().GetTopDialog()) look(top, now);
           return differences(before, now);
         }))
      names.insert(text.substr(2, text.find(" shows ") - 2));
    return names;
  }
  template <class Change>
  void compare(Change change) {
    wait(1000);
    for (const Dialog* dialog : dialogs()) {
      const Lines wrong = inCopy([&] {
        follow(RouteToDialog(dialog->type));
        if (front() != dialog->type) return Lines{"isn't open"};
        const std::set<std::string> left = moving();
        const Lines before = state();
        change(*dialog);
        Lines found = differences(before, state());
        std::erase_if(found, [&](const std::string& text) {
          const size_t end = text.find(" shows ");
          return end != text.npos && left.contains(text.substr(2, end - 2));
        });
        return found;
      });
      std::string all;
      for (const std::string& text : wrong) all += "\n  " + text;
      if (!wrong.empty()) ADD_FAILURE() << dialog->type << " " << dialog->wnd << all;
    }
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
};

TEST_P(Walk, OneTapPaysOnce) {
  wait(1000);
  for (const Dialog* dialog : dialogs()) {
    const Lines wrong = inCopy([&] {
      follow(RouteToDialog(dialog->type));
      if (front() != dialog->type) return Lines{"isn't open"};
      return walkTwice("", {}, dialog->type, 0);
    });
    for (const std::string& text : wrong) ADD_FAILURE() << dialog->type << " " << dialog->wnd << ": " << text;
  }
}

TEST_P(Walk, ALostLineChangesNothing) {
  compare([this](const Dialog&) { loseLine(); });
}

TEST_P(Walk, ASecondOpeningChangesNothing) {
  compare([this](const Dialog& dialog) { openAgain(RouteToDialog(dialog.type)); });
}

TEST_P(Walk, ABattleChangesNothing) {
  compare([this](const Dialog&) { fight(); });
}

INSTANTIATE_TEST_SUITE_P(Share, Walk, testing::Range(0, kShares));
}  // namespace
