// The stack of open windows, and the layer that makes them.
#include "dialogs/dialogs.h"
#include "dialogs/dialog_ui_layer.h"
#include "support/game.h"
#include "ui/message_wnd.h"
#include "ui/ui_actions.h"

using namespace engine;

namespace {
// Writes each call into a string that all windows of a test share, so that the order between two
// windows can be read from it. The string must outlive them.
struct Traced : UIBaseWnd {
  explicit Traced(std::string* trace) : trace(trace) {}
  void Enter(bool opened) override { *trace += opened ? "enter " : "top "; }
  void Leave(bool closed) override { *trace += closed ? "close " : "leave "; }
  void UpdateWnd() override { *trace += "update "; }
  std::string* trace;
};

struct Dialogs : GameTest {
  Dialogs() { goHome(); }
  RefPtr<Traced> open(Size size, int kind = Dialog::Large) {
    const auto wnd = make<Traced>(&trace);
    wnd->init();
    wnd->setContentSize(size);
    wnd->setDisplayKind(kind);
    // Every window gets a number of its own, so that the stack can't take one for another.
    wnd->setDialogType(type++);
    layer().AddWidgetCustomized(wnd);
    layer().InsertDialog(wnd);
    return wnd;
  }
  static NormalSceneData& stack() { return *NormalSceneData::GetInstance(); }
  static NormalSceneDialogUILayer& layer() { return *stack().getDialogLayer(); }
  std::string trace;
  Dialog_Type type = 900;
};

TEST_F(Dialogs, TellEachOtherWhoIsOnTop) {
  const auto first = open({640, 960});
  EXPECT_EQ(trace, "enter update ");
  trace.clear();
  // The window below is told to leave before the new one enters.
  const auto second = open({400, 300}, Dialog::Small);
  EXPECT_EQ(trace, "leave enter update ");
  trace.clear();
  EXPECT_TRUE(stack().PopTopDialog());
  // The stack changes at once, while the closing window and the new top one are told in the course
  // of the following steps.
  EXPECT_EQ(stack().GetTopDialog(), first.get());
  step(0.3f);
  EXPECT_EQ(trace, "close top ");
  EXPECT_FALSE(second->isEnabled());
}

TEST_F(Dialogs, HideWhatTheyCover) {
  // A page hides what lies below it, but the small window above leaves the page in sight. Going
  // back to the first one closes both others.
  const auto small = open({400, 300}), page = open({640, 960}, Dialog::Page), above = open({400, 300});
  EXPECT_FALSE(small->isVisible());
  EXPECT_TRUE(page->isVisible());
  EXPECT_TRUE(above->isVisible());
  stack().PopToDialog(small);
  EXPECT_TRUE(small->isVisible());
  EXPECT_EQ(stack().GetDialogCount(), 1u);
}

TEST_F(Dialogs, OneThatIsAskedForAgainWhileItLeavesStays) {
  const auto wnd = open({400, 300});
  stack().PopTopDialog();
  // Stops in the middle of the way out. The window must come back whole, so scale and opacity are
  // checked: a rest of the closing action would leave it small, faded or disabled.
  step(0.05f);
  layer().InsertDialog(wnd);
  step(1);
  EXPECT_TRUE(stack().IsOpen(wnd) && wnd->isEnabled() && wnd->isVisible());
  EXPECT_FLOAT_EQ(wnd->getScale(), 1);
  EXPECT_EQ(wnd->getOpacity(), 255);
}

TEST_F(Dialogs, OneThatLeavesWithItsSceneDoesNoHarm) {
  open({400, 300});
  stack().PopTopDialog();
  // The scene goes while the window is still on its way out; the second after it would run any
  // action left over.
  SceneManager::GetInstance()->GotoScene(kSceneLogin);
  step(1);
  EXPECT_EQ(OpenDialog(kDialogReward), nullptr);  // only at home
}

TEST_F(Dialogs, AnUnknownTypeIsTold) {
  EXPECT_EQ(OpenDialog(2), nullptr);
  EXPECT_EQ(
      Ui(GlobalLogicData::GetInstance()->getMessageWnd())["Label_Wrong_Message_Hint"].As<Text>()->getString(),
      "create dialog encounter an unknown type:2");
}

TEST_F(Dialogs, HaveNumbersOfTheirOwn) {
  const auto all = allDialogs();
  // Strictly rising numbers rule out duplicates, too.
  for (size_t i = 1; i < all.size(); ++i) EXPECT_LT(all[i - 1].type, all[i].type);
}

TEST_F(Dialogs, PagesSlideInWithTheirBars) {
  const auto wnd = open({640, 960}, Dialog::Page);
  writeFile(folder + "Page.json", R"({"size": [640, 960], "children": [
      {"name": "Panel_Main_Root_Top", "size": [640, 100], "at": [0, 860]},
      {"name": "Panel_Main_Root_Mid", "size": [640, 700]},
      {"name": "Panel_Main_Root_Bottom", "size": [640, 80]}]})");
  // The file has just been written, so what was looked up before must be forgotten.
  files().purgeLookups();
  wnd->LoadJsonFile("Page.json");
  g_fTopLayoutPositionY = 860;
  int done = 0;
  RunEnterLayoutAction(wnd, [&](Node*) { ++done; });
  Node* const top = Ui(wnd.get())["Panel_Main_Root_Top"].Get();
  // The top bar belongs at 860 and is 100 high. It begins at 960, just above the screen of that
  // height, and has slid into place after 0.4 s.
  EXPECT_FLOAT_EQ(top->worldPoint({0, 0}).y, 960);
  step(0.4f);
  EXPECT_EQ(done, 1);
  EXPECT_FLOAT_EQ(top->worldPoint({0, 0}).y, 860);
}
}  // namespace
