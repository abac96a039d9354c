#include "app/app.h"

#include "battle/core_manager.h"
#include "effects/nodes/factory.h"
#include "engine/director.h"
#include "engine/events.h"
#include "engine/files.h"
#include "engine/settings.h"
#include "engine/sound.h"
#include "handlers/handlers.h"
#include "net/dispatch.h"
#include "platform/device_stats.h"
#include "platform/screen_data.h"
#include "platform/sdk_manager.h"
#include "ui/scene_manager.h"

using namespace engine;

static bool isOn(const char* setting) { return settings().getInt(setting, -1) != 0; }

static void fitScreen() {
  const DesignResolution fit = designResolution(director().getFrameSize());
  ScreenData::GetInstance()->setDefaultScreenHeight(fit.defaultHeight);
  director().setDesignSize(fit.size, fit.fills ? Fit::FillScreen : Fit::ShowAll);
  if (!fit.fills) director().setTablet(fit.tablet);
}

// Downloaded files come before the packed ones.
static void findFiles() {
  for (Files* reader : {&files(), &workerFiles()}) {
    reader->purgeLookups();
    for (const char* folder : {"base/", "package/"})
      reader->addSearchPath(Files::writablePath() + folder, true);
  }
}

// Sparks wherever a finger is lifted, whatever takes the touch.
static void showTouches() {
  const auto listener = make<TouchListener>();
  listener->began = [](const Touch&) { return true; };
  listener->ended = [](const Touch& touch) { ShowClickEff(touch.position); };
  events().listenTouch(-1, listener);
}

void App::SetUp() {
  BindPorts();
  director().setMemoryProbe([](uint64_t& available, uint64_t& total) {
    available = AndroidMemInfo::getInstance().GetAvailPhys();
    total = AndroidMemInfo::getInstance().GetTotalPhys();
  });
  director().setStatistics(false);
  director().setStatisticsAllowed(false);
  director().setFrameInterval(1 / 60.f);
  fitScreen();
  InitACK2REQMap();
  BindPacketHandlers();
  sound().setMusicVolume(isOn("SoundSwitch") ? 0.7f : 0);
  findFiles();
  showTouches();
}

bool App::Launched() {
  SetUp();
  SDKManager::GetInstance()->ReportADEvent(0);
  SceneManager::GetInstance()->StartUp();
  return true;
}

void App::EnterBackground() {
  director().pause();
  sound().pauseMusic();
  sound().pauseAllEffects();
  events().cancelTouches();
  CoreManager::GetInstance()->TouchEnd({0, 0}, 0);
  CoreManager::GetInstance()->PauseBattle();
  settings().flush();
}

void App::EnterForeground() {
  director().resume();
  if (isOn("SoundSwitch")) sound().resumeMusic();
  if (isOn("EffectSwitch"))
    sound().resumeAllEffects();
  else
    sound().stopAllEffects();  // paused ones would never end, until there is no voice left
}
