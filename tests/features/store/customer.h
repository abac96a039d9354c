#pragma once
#include "dialogs/dialog_ui_layer.h"
#include "handlers/handler_test.h"
#include "tables/item_tables.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"

// A player at home to whom every feature is open, for the tests of whatever sells something.
struct CustomerTest : HandlerTest {
  CustomerTest() {
    std::vector<std::string> systems;
    for (int system = 1; system <= 110; ++system) systems.push_back(std::to_string(system) + " 1");
    rows(g_oTblSystem, "SystemID OpenLevel", systems);
    player.m_nLevel = 30;
    player.m_nGold = player.m_nDiamond = 100;
    goHome();
    player.SetServerTime(kNow);
    requests.take();
  }
  static constexpr Dword kNow = 1'700'000'000;

  // Texts that begin with their numbers: "1000506:%d".
  static void texts(const std::vector<std::string>& all) {
    std::vector<std::string> cells;
    for (const std::string& text : all) cells.push_back(text.substr(0, text.find(':')) + " " + text);
    rows(g_oTblString, "ID StringDesc", cells);
  }
  // The one activity that the home screen knows of.
  static tagGMDT_ACT running(Byte kind) {
    NormalSceneData::GetInstance()->setVecMainCityActIds({{kind, 42}});
    return {.m_nActivity = 42, .m_nKind = kind, .m_nEndTime = kNow + 9999};
  }
  template <class Packet>
  static void answer(Packet packet) {
    ProcGameServerProto(Packet::kId, &packet);
  }
  // Asks for the window, and answers what it asks for.
  template <class... Packet>
  Ui open(Dialog_Type type, Packet... packets) {
    const Ui wnd = OpenDialog(type);
    (answer(packets), ...);
    step(0.5f);
    requests.take();
    return wnd;
  }
  // The one request that was sent since the last look.
  template <class Request>
  Request sent() {
    EXPECT_THAT(asked(), ElementsAre(Request::kId));
    return requests.last<Request>();
  }
  bool sentNothing() { return asked().empty(); }
  std::vector<Word> asked() {
    std::vector<Word> ids = requests.take();
    std::erase(ids, GMPKG_PING);
    return ids;
  }

  static Ui prompt(const char* file = "Common_Window.json") {
    const Ui layout = CommonWnd::Get()->GetLayoutByJsonName(file);
    return CommonWnd::Get()->isEnabled() && layout.IsShown() ? layout : Ui();
  }
  static std::string question() { return text(prompt()["Label_Wangluo"]); }
  static void press(const Ui& widget) {
    ASSERT_TRUE(widget.As<engine::Widget>());
    widget.As<engine::Widget>()->click();
  }
  // Every widget that shows and whose name begins so, depth first.
  static std::vector<Ui> all(const Ui& root, const std::string& prefix) {
    std::vector<Ui> found;
    if (!root.IsShown()) return found;
    if (root.Get()->getName().starts_with(prefix)) return {root};
    for (const auto& child : root.Get()->getChildren()) {
      for (const Ui& widget : all(child.get(), prefix)) found.push_back(widget);
    }
    return found;
  }
  static std::vector<std::string> allTexts(const Ui& root, const std::string& prefix) {
    std::vector<std::string> found;
    for (const Ui& label : all(root, prefix)) found.push_back(text(label));
    return found;
  }
};
