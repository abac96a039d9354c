#pragma once
#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <string>
#include <thread>
#include <vector>

#include "app/app.h"
#include "battle/core_manager.h"
#include "dialogs/normal_scene_data.h"
#include "engine/clock.h"
#include "engine/director.h"
#include "engine/events.h"
#include "engine/files.h"
#include "engine/layout.h"
#include "engine/log.h"
#include "engine/settings.h"
#include "engine/shader.h"
#include "engine/texture.h"
#include "features/ladder/ladder_data.h"
#include "login/account_models.h"
#include "model/create_char_data.h"
#include "model/loading_data.h"
#include "model/login_data.h"
#include "model/new_point_data.h"
#include "model/player.h"
#include "net/http.h"
#include "net/port.h"
#include "platform/java.h"
#include "platform/screen_data.h"
#include "tables/envelope.h"
#include "tables/registry.h"
#include "ui/global_logic_data.h"
#include "ui/guide_data.h"
#include "ui/message_center.h"
#include "ui/scene_manager.h"

// The whole game without a screen or a server: stand-ins for every asset, tables made by the test, time that
// moves by hand. Each test starts it afresh.
struct GameTest : testing::Test {
  explicit GameTest(engine::Size screen = {640, 960}) {
    using namespace engine;
    CryTool::getInstance();  // its first use seeds by the time of day
    std::srand(1);
    std::filesystem::create_directories(folder);
    Files::setWritablePath(folder);
    settings().reload();
    files().setSearchPaths({folder});
    workerFiles().setSearchPaths({folder});
    setLogSink([this](const std::string& line) { lines.push_back(line); });
    engine::clock().set(1'700'000'000'000);
    setStandIns(true);
    director().setFrameSize(screen);
    App::Launched();
    events().setDelayedTouches(false);
    LoginData::GetInstance()->m_bNewLogin = false;  // the way home leaves the test's tables and models alone
    net::port().scene = [] { return int(kSceneLogin); };  // where nobody misses the server
  }
  ~GameTest() override {
    using namespace engine;
    net::HttpRequest::WaitForAll();
    CoreManager::GetInstance()->QuitBattle();  // also the flight of the plane at home
    SceneManager::GetInstance()->Forget();
    LoadingData::DestroyInstance();
    director().reset();
    LoginData::DestroyInstance();
    CreateCharData::DestroyInstance();
    java::methods().clear();
    DestroyAccountModels();
    MysteryWarData::DestroyInstance();  // outlives a login
    GlobalLogicData::DestroyInstance();
    NewPointData::DestroyInstance();
    ScreenData::DestroyInstance();
    CGMPlayer::SafeDestroy();
    for (const tables::Entry& entry : tables::effectTables()) entry.table.Reset();
    for (const tables::Entry& entry : tables::registry()) entry.table.Reset();
    purgeLayouts();
    purgePrograms();
    textures().purge();
    setStandIns(false);
    engine::clock().useSystem();
    setLogSink({});
    std::filesystem::remove_all(folder);
  }

  void step(float seconds) {
    for (int frames = int(seconds * 60 + 0.5f); frames > 0; --frames) {
      engine::clock().advance(frames % 3 ? 17 : 16);
      LoadingData::GetInstance()->Wait();
      engine::director().step(1 / 60.f);
    }
  }
  // For what comes from a server or a thread: steps until it is there.
  template <class Condition>
  bool until(const Condition& condition) {
    for (int tries = 0; tries < 20000 && !condition(); ++tries) {
      step(1 / 60.f);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return condition();
  }
  void goHome() {
    SceneManager::GetInstance()->GotoScene(kSceneHome);
    step(2);
    engine::events().setDelayedTouches(false);
  }
  // A finger comes down there and leaves.
  void tap(engine::Vec2 place) {
    for (const auto phase : {engine::TouchPhase::Began, engine::TouchPhase::Ended}) {
      engine::events().touch({1, phase, place, place, place});
      engine::events().frame();
    }
  }
  // The header, a line that counts for nothing and the rows, with tabs between the cells.
  static void fill(tables::TableBase& table, const std::string& text) {
    std::string utf16 = "\xFF\xFE";
    const auto put = [&](const std::string& line) {
      for (const char c : line) {
        utf16 += c;
        utf16 += '\0';
      }
    };
    put("-\r\n" + text + "\r\n");
    table.Reset();
    EXPECT_TRUE(table.LoadFromString(utf16)) << text;
  }

  std::string folder = testing::TempDir() + "game" + std::to_string(getpid()) + "/";
  std::vector<std::string> lines;
};
