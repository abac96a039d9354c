#pragma once
#include "app/common_wnd.h"
#include "base/strings.h"
#include "battle/battle_data.h"
#include "features/common/shortcuts.h"
#include "handlers/handler_test.h"
#include "tables/campaign_tables.h"
#include "tables/shop_tables.h"

// A player before the windows of the battle modes. Texts read as their numbers and what is filled in.
struct ModeScreenTest : HandlerTest {
  BattleData& battle = *BattleData::GetInstance();

  ModeScreenTest() {
    std::vector<std::string> systems;
    for (const int system : {22, 23, 24, 31, 32, 42, 46, 66, 78, 100, 101})
      systems.push_back(Format("%d 1 9", system));
    rows(g_oTblSystem, "SystemID OpenLevel OpenVIP", systems);
    player.m_nLevel = 1;
    battle.ResetBattleData();
  }
  ~ModeScreenTest() override { battle.ResetBattleData(); }

  // "1000166 1000238:%d/%d"
  static void texts(const std::string& all) {
    std::vector<std::string> words, cells;
    stringSplit(all, " ", &words);
    for (const std::string& word : words) cells.push_back(word.substr(0, word.find(':')) + " " + word);
    rows(g_oTblString, "ID StringDesc", cells);
  }
  void enter() {
    goHome();
    NetCtrl::GetInstance()->Reset();
    requests.take();
  }
  Ui open(Dialog_Type type) {
    OpenDialog(type);
    step(1);
    return FindWnd(type);
  }
  static Dialog_Type top() { return home().GetTopDialog() ? home().GetTopDialog()->getDialogType() : 0; }
  void press(const Ui& widget, float seconds = 0.1f) {
    ASSERT_TRUE(widget);
    widget.As<engine::Widget>()->click();
    step(seconds);
  }
  static Ui dialog(const char* file) {
    return CommonWnd::Get()->isEnabled() ? CommonWnd::Get()->GetLayoutByJsonName(file) : Ui();
  }
  void confirm() { press(dialog("Common_Window.json")["Button_Tips_Confirm"]); }
  static std::string shown(const Ui& label) {
    if (const auto* button = label.As<engine::Button>()) return button->getTitle();
    if (const auto* digits = label.As<engine::TextAtlas>()) return digits->getString();
    return label.As<engine::Text>() ? label.As<engine::Text>()->getString() : "?";
  }
  static std::string picture(const Ui& image) { return image.As<engine::ImageView>()->getTexturePath(); }

  template <class Request>
  bool sent() {
    return std::ranges::count(requests.take(), Request::kId) > 0;
  }
  // As from the server: the packet's handler, and then whoever asked.
  template <class Ack>
  void reply(Ack answer, float seconds = 0.1f) {
    ProcGameServerProto(Ack::kId, &answer);
    step(seconds);
  }
};
