#pragma once
#include "dialogs/dialogs.h"
#include "features/common/shortcuts.h"
#include "net/dispatch.h"
#include "net/packets/activity.h"
#include "support/model.h"
#include "support/screen.h"
#include "tables/base_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"
#include "ui/kx_scroll_view.h"
#include "ui/message_wnd.h"

// A player at home, with all features open, whose windows the test taps and whose server it plays.
struct EventTest : ModelTest, Screen {
  static constexpr Dword kNow = 1'700'000'000;

  EventTest() {
    goHome();
    std::vector<std::string> systems, items;
    for (int id = 1; id < 110; ++id) systems.push_back(Format("%d system%d 0", id, id));
    for (int id = 1; id < 30; ++id) items.push_back(Format("%d item%d %d 1.5", id, id, id + 100));
    rows(g_oTblSystem, "SystemID Name OpenLevel", systems);
    rows(g_oTblItem, "ItemID Name Icon UnitPrice", items);
    player.SetServerTime(kNow);
    java::methods()["pay"] = [this](const auto& texts) { return paid = texts[0]; };
    NetCtrl::GetInstance()->Reset();
    requests.take();
  }

  // Each text begins with its own number: "2000020", "4000183:%d".
  static void texts(const std::vector<std::string>& all) {
    std::vector<std::string> cells;
    for (const std::string& text : all) cells.push_back(text.substr(0, 7) + " " + text);
    rows(g_oTblString, "ID StringDesc", cells);
  }
  static void running(Byte kind, Dword activity) { home().setVecMainCityActIds({{kind, activity}}); }

  // --- The server ---
  template <class Packet>
  void arrive(Packet packet) {
    ProcGameServerProto(Packet::kId, &packet);
    step(0.05f);
  }
  template <class Request>
  bool sent() {
    return std::ranges::count(requests.take(), Request::kId) > 0;
  }
  template <class Request>
  Request asked() {
    EXPECT_TRUE(sent<Request>()) << "request " << Request::kId;
    return requests.last<Request>();
  }

  // --- The screen ---
  void open(Dialog_Type type, int number = 0) { wnd = OpenDialogAt(type, number); }
  void close() {
    home().PopTopDialog();
    step(0.5f);
  }
  // As a finger could.
  static void click(const Ui& widget) {
    auto* const found = widget.As<engine::Widget>();
    ASSERT_TRUE(found && found->isVisible() && found->isTouchEnabled())
        << (found ? found->getName() : "none");
    found->click();
  }
  Ui ui(const std::string& name) const { return Ui(wnd.As<UIBaseWnd>()->getRoot())[name]; }

  static std::vector<Ui> rowsOf(const Ui& view) {
    const auto* const scroll = view.As<engine::ScrollView>();
    const engine::Node* const inner = scroll ? scroll->getInner() : view.Get()->child("_innerContainer");
    std::vector<Ui> found;
    for (const auto& row : inner->getChildren()) {
      if (row->isVisible()) found.push_back(row.get());
    }
    return found;
  }
  std::vector<Ui> longRows() {
    step(1);
    return rowsOf(ui("KXScrollView"));
  }
  static std::vector<std::string> column(const std::vector<Ui>& list, const char* name) {
    std::vector<std::string> found;
    for (const Ui& row : list) found.push_back(text(row[name]));
    return found;
  }
  static bool gray(const Ui& widget) { return widget.As<engine::Widget>()->isGray(); }
  static ItemObject* iconIn(const Ui& slot) {
    for (const auto& child : slot.Get()->getChildren()) {
      if (auto* const icon = dynamic_cast<ItemObject*>(child.get())) return icon;
    }
    return nullptr;
  }
  // Of the slots from 1; 0 for one that is hidden or empty.
  static std::vector<int> itemsIn(const Ui& panel, int slots, const char* name = "Panel_Icon_Shape_Item%d") {
    std::vector<int> items;
    for (int i = 1; i <= slots; ++i) {
      const Ui slot = panel[Format(name, i)];
      items.push_back(slot.IsShown() && iconIn(slot) ? iconIn(slot)->getItemId() : 0);
    }
    return items;
  }

  static Ui question() { return CommonWnd::Get()->GetLayoutByJsonName("Common_Window.json"); }
  static std::string questionText() {
    return CommonWnd::Get()->isEnabled() ? text(question()["Label_Wangluo"]) : "";
  }

  Ui wnd;
  std::string paid;  // the product that went to the platform
};
