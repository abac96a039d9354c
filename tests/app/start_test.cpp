#include "effects/port.h"
#include "engine/sound.h"
#include "platform/device_stats.h"
#include "support/game.h"

using namespace engine;

TEST(Start, FitsEveryScreen) {
  const struct {
    Size screen, design;
    unsigned windowHeight;
    bool fills, tablet;
  } cases[] = {
      {{1080, 1920}, {640, 1137.78f}, 960, true, false}, {{1080, 2340}, {640, 1386.67f}, 1386, true, false},
      {{1080, 2160}, {640, 1280}, 960, true, false},     {{1536, 2048}, {640, 960}, 960, false, false},
      {{2200, 2480}, {640, 1386}, 1386, false, true},    {{640, 960}, {640, 960}, 960, true, false},
  };
  for (const auto& [screen, design, windowHeight, fills, tablet] : cases) {
    SCOPED_TRACE(screen.height);
    const DesignResolution fit = designResolution(screen);
    EXPECT_EQ(fit.size.width, design.width);
    EXPECT_NEAR(fit.size.height, design.height, 0.01f);
    EXPECT_EQ(fit.defaultHeight, windowHeight);
    EXPECT_EQ(fit.fills, fills);
    EXPECT_EQ(fit.tablet, tablet);
  }
}

namespace {
struct Started : GameTest {};

TEST_F(Started, DownloadedFilesComeFirst) {
  for (const char* place : {"", "base/", "package/"}) {
    writeFile(folder + place + "a.txt", place);
    files().purgeLookups();
    EXPECT_EQ(files().read("a.txt"), place);
  }
}

TEST_F(Started, MusicComesBackUnlessThePlayerSwitchedItOff) {
  App::SetUp();
  EXPECT_FLOAT_EQ(sound().getMusicVolume(), 0.7f);
  App::EnterBackground();
  EXPECT_TRUE(director().isPaused());
  App::EnterForeground();
  EXPECT_FALSE(director().isPaused());
  settings().setInt("SoundSwitch", 0);
  App::SetUp();
  EXPECT_EQ(sound().getMusicVolume(), 0);
}

TEST_F(Started, SwitchedOffEffectsKeepNoVoicesWhileTheAppIsAway) {
  constexpr const char* kClick = "audio/effect/button_click.mp3";
  files().addSearchPath(SOURCE_DIR "/samples/");
  settings().setInt("EffectSwitch", 0);
  sound().stopAllEffects();  // other tests have left theirs
  sound().unloadEffect(kClick);
  for (int times = 0; times < 40; ++times) {
    ASSERT_GE(sound().playEffect(kClick), 0) << times;
    App::EnterBackground();
    App::EnterForeground();
  }
}

TEST_F(Started, TouchesSparkWhenTheFingerIsLifted) {
  int sparks = 0;
  Eff::port().touchLayer = [&] {
    ++sparks;
    return nullptr;
  };
  events().touch({1, TouchPhase::Began, {100, 200}, {100, 200}, {100, 200}});
  EXPECT_EQ(sparks, 0);
  events().touch({1, TouchPhase::Ended, {300, 400}, {100, 200}, {100, 200}});
  EXPECT_EQ(sparks, 1);
}

TEST(Device, TellsItsMemoryAndTime) {
  EXPECT_GT(AndroidMemInfo::getInstance().GetTotalPhys(), AndroidMemInfo::getInstance().GetAvailPhys());
  systemCPUdata data;
  EXPECT_EQ(AndroidCpuUsage::getProcCPUStat(&data, getpid()), 7);
  EXPECT_GT(data.vsize, 0u);
  EXPECT_EQ(AndroidCpuUsage::getProcCPUStat(&data, -1), 0);
  EXPECT_EQ(AndroidCpuUsage().GetUsedCpu(), 0u);
}
}  // namespace
