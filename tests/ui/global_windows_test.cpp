#include "base/text.h"
#include "dialogs/dialog_ui_layer.h"
#include "host/samples/edit_box.h"
#include "net/net_ctrl.h"
#include "net/port.h"
#include "platform/jni_helper.h"
#include "support/game.h"
#include "tables/base_tables.h"
#include "tables/frame_tables.h"
#include "ui/common_wnd.h"
#include "ui/error_warning.h"
#include "ui/layout_helpers.h"
#include "ui/message_wnd.h"
#include "ui/net_message_wnd.h"
#include "ui/tip_wnd.h"

using namespace engine;

namespace {
struct GlobalWindows : GameTest {
  GlobalWindows() {
    goHome();
    global = GlobalLogicData::GetInstance();
    mask = global->GetDrawNodeWidgetAboveWnd();
  }
  RefPtr<UIBaseWnd> pushDialog() {
    const auto wnd = make<UIBaseWnd>();
    wnd->init();
    wnd->setContentSize({600, 900});
    NormalSceneData::GetInstance()->getDialogLayer()->AddWidgetCustomized(wnd);
    NormalSceneData::GetInstance()->PushDialog(wnd);
    return wnd;
  }
  void click(const Ui& button) {
    ASSERT_TRUE(button);
    button.As<Widget>()->click();
  }
  bool dimmed() const { return mask->getBackgroundOpacity() > 0 && mask->isTouchEnabled(); }

  GlobalLogicData* global;
  Layout* mask;
};

// --- The mask ---

TEST_F(GlobalWindows, TheMaskLiesBelowTheTopWindow) {
  EXPECT_FALSE(dimmed());
  pushDialog();
  EXPECT_EQ(mask->getLocalZ(), 1);
  const auto top = pushDialog();
  EXPECT_EQ(top->getLocalZ(), 4);
  EXPECT_EQ(mask->getLocalZ(), 3);

  CommonWnd::ShowMessage({.text = "?"});
  EXPECT_EQ(mask->getLocalZ(), 5);
  mask->click();
  EXPECT_EQ(mask->getLocalZ(), 5);  // it stays while the common dialog shows
  CommonWnd::Get()->setEnabled(false);
  EXPECT_EQ(mask->getLocalZ(), 3);

  ShowModalWnd(nullptr, 77);
  mask->click();
  EXPECT_EQ(mask->getLocalZ(), 3);
  while (NormalSceneData::GetInstance()->PopTopDialog()) {}
  step(0.3f);
  EXPECT_FALSE(dimmed());
}

// --- The common dialog ---

TEST_F(GlobalWindows, AMessageMayShowTheNextOneFromItsButton) {
  int answers = 0;
  CommonWnd::ShowMessage({.text = "first", .onConfirm = [&] {
                            CommonWnd::ShowMessage({.text = "second", .onConfirm = [&] { ++answers; }});
                          }});
  const Ui layout = CommonWnd::Get()->GetLayoutByJsonName("Common_Window.json");
  click(layout["Button_Tips_Confirm"]);
  EXPECT_TRUE(CommonWnd::Get()->isEnabled());
  EXPECT_EQ(layout["Label_Wangluo"].As<Text>()->getString(), "second");
  click(layout["Button_Tips_Confirm"]);
  EXPECT_EQ(answers, 1);
  EXPECT_FALSE(CommonWnd::Get()->isEnabled());
}

TEST_F(GlobalWindows, TheCloseButtonForgetsTheOthersButNotWhatItsCallShows) {
  bool confirmed = false;
  CommonWnd::ShowMessage({.type = CommonMessage::Yes,
                          .onConfirm = [&] { confirmed = true; },
                          .onClose =
                              [&] {
                                CommonWnd::ShowMessage({.text = "next",
                                                        .type = CommonMessage::Yes,
                                                        .onConfirm = [&] { confirmed = true; }});
                              }});
  const Ui layout = CommonWnd::Get()->GetLayoutByJsonName("Common_Window_Yes.json");
  click(layout["Button_Tips_Close"]);
  EXPECT_FALSE(confirmed);
  EXPECT_TRUE(CommonWnd::Get()->isEnabled());
  click(layout["Button_Tips_Confirm"]);
  EXPECT_TRUE(confirmed);
}

TEST_F(GlobalWindows, AMissingLayoutShutsNobodyIn) {
  setStandIns(false);
  EXPECT_FALSE(CommonWnd::ShowLayout("Nowhere.json"));
  EXPECT_FALSE(CommonWnd::Get()->isEnabled());
  CommonWnd::ShowMessage({.text = "?"});
  EXPECT_FALSE(CommonWnd::Get()->isEnabled());
  global->getNetMessageWnd()->ShowWaitingDialog();
  EXPECT_FALSE(global->getNetMessageWnd()->isEnabled());
}

TEST_F(GlobalWindows, HostedLayoutsAreBuiltOnceAndShownAlone) {
  const Ui first = CommonWnd::ShowLayout("A.json");
  const Ui second = CommonWnd::Get()->ShowCommonLayoutFromJsonFile("B.json", {}, {}, false);
  EXPECT_FALSE(first.IsShown());
  click(second["Button_Tips_Confirm"]);
  EXPECT_TRUE(second.IsShown() && CommonWnd::Get()->isEnabled());  // doesn't close on its buttons
  EXPECT_EQ(CommonWnd::ShowLayout("A.json").Get(), first.Get());
  CommonWnd::Get()->RemoveCommonLayoutFromJsonFile("A.json");
  EXPECT_NE(CommonWnd::ShowLayout("A.json").Get(), first.Get());
}

TEST_F(GlobalWindows, ASecondPromptForGoldChangesNothing) {
  int first = 0, second = 0;
  SHOW_GOLD_MESSAGE({}, [&] { ++first; });
  SHOW_GOLD_MESSAGE({}, [&] { ++second; });
  click(CommonWnd::Get()->GetLayoutByJsonName("Common_Window.json")["Button_Tips_Cancel"]);
  EXPECT_EQ(first, 1);
  EXPECT_EQ(second, 0);
}

// --- Tips ---

TEST_F(GlobalWindows, ATipClosesByTheMaskAfterHalfASecond) {
  TipWnd& tip = *TipWnd::Get();
  int hidden = 0;
  tip.OnHideListener([&] { ++hidden; });
  const Ui layout = tip.ShowTipLayoutFromJsonFile("Help.json", 229);
  EXPECT_EQ(mask->getBackgroundOpacity(), 229);
  step(0.3f);
  mask->click();
  EXPECT_TRUE(tip.isEnabled());
  step(0.3f);
  mask->click();
  EXPECT_FALSE(tip.isEnabled());
  EXPECT_EQ(tip.ShowTipLayoutFromJsonFile("Help.json").Get(), layout.Get());
  EXPECT_EQ(mask->getBackgroundOpacity(), 200);
  layout.As<Widget>()->click();
  EXPECT_FALSE(tip.isEnabled());
  EXPECT_EQ(hidden, 1);
}

TEST_F(GlobalWindows, ATipThatComesWhileAWindowClosesKeepsTheMask) {
  pushDialog();
  pushDialog();
  NormalSceneData::GetInstance()->PopTopDialog();
  TipWnd::Get()->ShowTipLayoutFromJsonFile("Help.json");
  step(1);
  EXPECT_EQ(mask->getLocalZ(), 3);
  mask->click();
  EXPECT_FALSE(TipWnd::Get()->isEnabled());
  EXPECT_EQ(mask->getLocalZ(), 1);
}

TEST_F(GlobalWindows, ATipKeepsTheMaskWhateverElseOpensOrCloses) {
  pushDialog();
  TipWnd::Get()->ShowTipLayoutFromJsonFile("Help.json");
  CommonWnd::ShowMessage({.text = "?"});
  CommonWnd::Get()->setEnabled(false);
  EXPECT_EQ(mask->getLocalZ(), 3);
  pushDialog();
  EXPECT_EQ(mask->getLocalZ(), 5);
  step(1);
  mask->click();
  EXPECT_FALSE(TipWnd::Get()->isEnabled());
  EXPECT_EQ(mask->getLocalZ(), 3);
}

TEST_F(GlobalWindows, ATipThatIsNotKeptClosesByItselfAlone) {
  TipWnd& tip = *TipWnd::Get();
  const Ui layout = tip.ShowTipLayoutFromJsonFile("Once.json", 0, false);
  step(1);
  mask->click();
  EXPECT_TRUE(tip.isEnabled());
  layout.As<Widget>()->click();
  step(0.1f);
  EXPECT_FALSE(layout);  // gone
}

// --- Waiting for the server ---

TEST_F(GlobalWindows, OnlyLongWaitsShow) {
  NetMessageWnd& wnd = *global->getNetMessageWnd();
  const auto animates = [&] {
    const auto& shown = wnd.getRoot()->getChildren();
    return wnd.isVisible() && !shown.empty() && shown.front()->isVisible();
  };
  wnd.ShowEff(NetMessageWnd::kRequest);
  EXPECT_TRUE(wnd.getRoot()->isVisible());  // and takes the touches
  step(0.03f);
  EXPECT_FALSE(animates());
  step(0.05f);
  EXPECT_TRUE(animates());
  wnd.StopEff();
  EXPECT_FALSE(animates());
  step(11);
  EXPECT_FALSE(wnd.IsDialogShown());

  wnd.ShowEff(NetMessageWnd::kRequest);
  step(10.2f);
  EXPECT_TRUE(wnd.IsDialogShown());
  click(Ui(&wnd)["Button_Tips_Confirm"]);  // nothing is waited for any more
  EXPECT_FALSE(wnd.isEnabled());
}

TEST_F(GlobalWindows, ALostConnectionIsToldEvenIfItWasBefore) {
  NetMessageWnd& wnd = *global->getNetMessageWnd();
  int calls = 0;
  wnd.ShowDisconnectDialog([&] { ++calls; }, "again", "lost");
  wnd.ShowDisconnectDialog({}, "other", "other");  // shown already: the first one stays
  EXPECT_EQ(Ui(&wnd)["Label_Wangluo"].As<Text>()->getString(), "lost");
  click(Ui(&wnd)["Button_Tips_Confirm"]);
  EXPECT_EQ(calls, 1);
  wnd.ShowEff(NetMessageWnd::kAtOnce);  // only the animation shows now
  wnd.ShowDisconnectDialog({}, "", "");
  EXPECT_TRUE(wnd.IsDialogShown());
  click(Ui(&wnd)["Button_Tips_Confirm"]);
  EXPECT_TRUE(NetCtrl::GetInstance()->getNeedReconnect());
  NetCtrl::GetInstance()->setNeedReconnect(false);
}

// --- Toasts ---

TEST_F(GlobalWindows, ANewToastStaysForItsFullTime) {
  const auto shown = [&] {
    const Ui text = Ui(global->getMessageWnd())["Label_Wrong_Message_Hint"];
    return text.Get()->getParent()->isVisible() ? text.As<Text>()->getString() : "";
  };
  MessageWnd::CenterMessage("first");
  step(0.5f);
  MessageWnd::CenterMessage("second");
  step(0.55f);
  EXPECT_EQ(shown(), "second");
  EXPECT_EQ(Ui(global->getMessageWnd())["Label_Wrong_Message_Hint"].Get()->getParent()->getOpacity(), 255);
  step(1);
  EXPECT_EQ(shown(), "");
}

TEST_F(GlobalWindows, LinesStandAroundTheMiddle) {
  MessageWnd& wnd = *global->getMessageWnd();
  const auto places = [&] {
    std::vector<float> all;
    for (const auto& child : wnd.getChildren()) {
      if (child->getTag() == 10000) all.push_back(child->getPosition().y);
    }
    return all;
  };
  wnd.ShowTextMessage({"a", "b", "c"}, MessageWnd::LevelUp);
  EXPECT_EQ(places(), (std::vector<float>{190, 145, 100, 55}));
  wnd.ShowTextMessage({"d"}, MessageWnd::None);
  EXPECT_EQ(places(), std::vector<float>{100});
  step(2);
  EXPECT_TRUE(places().empty());
}

TEST_F(GlobalWindows, ErrorsAreToldOrHelped) {
  fill(g_oTblErrString, "ErrCode\tString\r\n-\r\n7\tfull\r\n63\tpoor");
  fill(g_oTblString, "ID\tReadme\tStringDesc\r\n-\r\n1000038\t-\terror %d");
  std::string told;
  const auto toast = [&] {
    return Ui(global->getMessageWnd())["Label_Wrong_Message_Hint"].As<Text>()->getString();
  };
  ErrorWarning(7);
  EXPECT_EQ(toast(), "full(7)");
  ErrorWarning(8);
  EXPECT_EQ(toast(), "error 8");
  ErrorWarning(63);
  EXPECT_EQ(toast(), "error 8");
  EXPECT_TRUE(CommonWnd::Get()->isEnabled());
}

// --- Life ---

TEST_F(GlobalWindows, AreOneSetForEachLogin) {
  const Weak<MessageWnd> toast = global->getMessageWnd();
  EXPECT_EQ(GlobalLogicData::GetInstance(), global);
  GlobalLogicData::DestroyInstance();
  step(0.1f);
  EXPECT_FALSE(toast);
  MessageWnd::CenterMessage("a new set");
  EXPECT_TRUE(GlobalLogicData::GetInstance()->getMessageWnd());
}

TEST_F(GlobalWindows, LoggingOutLeavesNothingOpen) {
  pushDialog();
  TipWnd::Get()->ShowTipLayoutFromJsonFile("Help.json");
  global->LogOut();
  EXPECT_EQ(SceneManager::GetInstance()->GetSceneType(), kSceneLogin);
  EXPECT_FALSE(NormalSceneData::GetInstance()->PopTopDialog());
  EXPECT_FALSE(TipWnd::Get()->isEnabled());
  step(1);
}

// --- The platform's edit box ---

TEST_F(GlobalWindows, TypedTextComesBackEvenWithoutItsField) {
  java::methods()["openAndroidEditText"] = [](const auto&) { return ""; };
  auto field = make<TextField>("name");
  std::string typed;
  ReplaceTextFieldFunction(field, [&](const std::string& text) { typed = text; });
  SceneManager::GetInstance()->GetScene()->add(field);
  field->click();
  EXPECT_FALSE(events().isTouchEnabled());
  KXJniHelper::InputDone("Lark");
  step(0.1f);
  EXPECT_TRUE(events().isTouchEnabled());
  EXPECT_EQ(typed, "Lark");
  EXPECT_EQ(field->getString(), "Lark");

  field->click();
  field->remove();
  field = nullptr;
  step(0.1f);
  KXJniHelper::InputDone("late");
  step(0.1f);
  EXPECT_TRUE(events().isTouchEnabled());
  EXPECT_EQ(typed, "Lark");
}

TEST_F(GlobalWindows, WithoutAnAppTheHostsKeysAreTyped) {
  playEditBox();
  const auto field = make<TextField>("name");
  field->setString("Lark");
  ReplaceTextFieldFunction(field);
  SceneManager::GetInstance()->GetScene()->add(field);
  field->click();
  for (const char* letter : {"A", "n", "n", "a"}) TextField::focused()->insert(letter);
  EXPECT_TRUE(endTyping());
  step(0.1f);
  EXPECT_TRUE(events().isTouchEnabled());
  EXPECT_EQ(field->getString(), "Anna");
  field->click();
  TextField::focused()->erase();
  TextField::focused()->insert("e");
  EXPECT_TRUE(endTyping());
  EXPECT_FALSE(endTyping());
  step(0.1f);
  EXPECT_EQ(field->getString(), "Anne");
}
}  // namespace
