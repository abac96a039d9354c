#include "host/app.h"

#include <cstdlib>

#include "app/app.h"
#include "engine/director.h"
#include "engine/files.h"
#include "engine/label.h"
#include "engine/layout.h"
#include "engine/settings.h"
#include "host/options.h"
#include "host/samples/pack.h"
#include "platform/java.h"

using namespace engine;

void appFound() {
  const char *data = std::getenv("XDG_DATA_HOME"), *home = std::getenv("HOME");
  const std::string shared = data && *data ? data : std::string(home && *home ? home : ".") + "/.local/share";
  Files::setWritablePath(shared + "/game-desktop");
  for (Files* reader : {&files(), &workerFiles()}) reader->setSearchPaths({"/usr/share/fonts/truetype/wqy"});
  BindPorts();
  useSamplePack();  // what can be opened depends on the tables
}

void appLaunched(const Options& options) {
  const std::string font = settings().getText("Font", "wqy-microhei.ttc");
  Label::setDefaultFont(options.font.empty() ? font : options.font);
  setStandIns(options.standIns);
  java::methods()["KXLog"] = [](const auto&) {
    return "";
  };  // the phone's own log, which is for its developers
  App::SetUp();
  useSampleRows();
  director().setStatistics(options.statistics);
  director().setStatisticsAllowed(options.statistics);
}

void appRests() { App::EnterBackground(); }
void appWakes() { App::EnterForeground(); }
