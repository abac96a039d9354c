#include "host/app.h"

#include <cstdlib>

#include "engine/director.h"
#include "engine/events.h"
#include "engine/files.h"
#include "engine/label.h"
#include "engine/layout.h"
#include "engine/settings.h"
#include "engine/sound.h"
#include "host/options.h"
#include "tables/port.h"

using namespace engine;

void appFound() {
  const char *data = std::getenv("XDG_DATA_HOME"), *home = std::getenv("HOME");
  const std::string shared = data && *data ? data : std::string(home && *home ? home : ".") + "/.local/share";
  Files::setWritablePath(shared + "/game-desktop");
  for (Files* reader : {&files(), &workerFiles()})
    reader->setSearchPaths({SAMPLES, "/usr/share/fonts/truetype/wqy"});
  tables::port().readFile = [](const std::string& path) { return files().read(path).value_or(""); };
}

void appLaunched(const Options& options) {
  const std::string font = settings().getText("Font", "wqy-microhei.ttc");
  Label::setDefaultFont(options.font.empty() ? font : options.font);
  setStandIns(options.standIns);
  director().setStatistics(options.statistics);
  director().setStatisticsAllowed(options.statistics);
  // 640 units wide; as high as the screen's shape makes it, but never lower than 960.
  const Size frame = director().getFrameSize();
  const float height = 640 * frame.height / frame.width;
  director().setDesignSize({640, std::max(height, 960.f)}, Fit::ShowAll);
}

void appRests() {
  events().cancelTouches();
  director().pause();
  settings().flush();
}

void appWakes() { director().resume(); }
