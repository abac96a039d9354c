#pragma once
#include "dialogs/dialog_ui_layer.h"
#include "dialogs/normal_scene_data.h"
#include "net/dispatch.h"
#include "platform/jni_helper.h"
#include "support/model.h"
#include "support/screen.h"
#include "tables/base_tables.h"
#include "ui/common_wnd.h"
#include "ui/message_wnd.h"
#include "ui/net_message_wnd.h"

// The home screen with the sample layouts and every feature open. The test is the finger and the server.
struct PlayedWindows : ModelTest, Screen {
  PlayedWindows() {
    engine::files().addSearchPath(SOURCE_DIR "/samples/layout/");
    engine::purgeLayouts();
    goHome();
    std::vector<std::string> systems;
    for (int system = 1; system <= 110; ++system) systems.push_back(std::to_string(system) + " 10");
    rows(g_oTblSystem, "SystemID OpenLevel", systems);
    player.m_strRoleName = "me";
    player.m_nRole = 7;
    player.m_nLevel = 30;
    player.SetServerTime(kNow);
    requests.take();
  }

  static constexpr Dword kNow = 1'700'000'000;

  // Each begins with its number and reads as it stands here: "1000146 %d" is "1000146 5" for a 5.
  static void texts(const std::vector<std::string>& entries) {
    std::string table = "ID\tReadme\tStringDesc\r\n-";
    for (const std::string& entry : entries)
      table += "\r\n" + std::to_string(std::stoi(entry)) + "\t-\t" + entry;
    fill(g_oTblString, table);
  }

  // For what the test has left unanswered: it would take the touches of a real finger.
  static void stopWaiting() { GlobalLogicData::GetInstance()->getNetMessageWnd()->StopEff(); }

  // Through the packet's handler, to whoever has asked.
  template <class Packet>
  void serve(Packet packet) {
    ProcGameServerProto(Packet::kId, &packet);
    step(2 / 60.f);
  }
  template <class Ack>
  void refuse() {
    Ack answer;
    answer.m_nResult = 1;
    serve(answer);
  }

  static Ui top() { return NormalSceneData::GetInstance()->GetTopDialog(); }
  static Ui question() { return hosted("Common_Window.json"); }

  static bool seen(const Ui& widget) {
    for (const engine::Node* node = widget.Get(); node; node = node->getParent()) {
      if (!node->isVisible()) return false;
    }
    return widget && widget.Get()->isRunning();
  }
  void press(const Ui& widget) {
    auto* const target = widget.As<engine::Widget>();
    ASSERT_TRUE(target && seen(widget) && target->isTouchEnabled()) << (target ? target->getName() : "none");
    target->click();
    step(2 / 60.f);
  }

  // All of that name or tag below the widget, in their order.
  static std::vector<Ui> all(const Ui& parent, const std::string& name, int tag = INT32_MIN) {
    std::vector<Ui> found;
    if (!parent) return found;
    for (const auto& child : parent.Get()->getChildren()) {
      if (name.empty() ? child->getTag() == tag : child->getName() == name) found.emplace_back(child.get());
      for (const Ui& deeper : all(child.get(), name, tag)) found.push_back(deeper);
    }
    return found;
  }
  static std::vector<std::string> allTexts(const Ui& parent, const std::string& name) {
    std::vector<std::string> read;
    for (const Ui& widget : all(parent, name)) read.push_back(text(widget));
    return read;
  }
  // The player types it into the platform's box.
  void type(const Ui& field, const std::string& typed) {
    java::methods()["openAndroidEditText"] = [](const auto&) { return ""; };
    press(field);
    KXJniHelper::InputDone(typed);
    step(2 / 60.f);
  }
};
