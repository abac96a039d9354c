/*
 * Readies the game on a desktop in two calls. findHostFiles opens the asset folders, binds the
 * ports and reports whether that worked; startGame then hands the same options and the window's
 * size to the door, with a callback for the settings. Both derive the folder for written files
 * from the environment in the same way.
 */
#include "host/app.h"

#include <cstdio>
#include <cstdlib>

#include "app/app.h"
#include "app/door.h"
#include "engine/director.h"
#include "engine/files.h"
#include "engine/label.h"
#include "engine/layout.h"
#include "engine/settings.h"
#include "host/options.h"
#include "host/samples/pack.h"
#include "platform/java.h"
#include "platform/settings/build_settings.h"

using namespace engine;

// A variable that is set but empty counts as missing. Without XDG_DATA_HOME the home folder is
// used, and without that the current one.
static std::string writableFolder() {
  const char *data = std::getenv("XDG_DATA_HOME"), *home = std::getenv("HOME");
  const std::string shared = data && *data ? data : std::string(home && *home ? home : ".") + "/.local/share";
  return shared + "/game-desktop";
}

bool findHostFiles(const Options& options) {
  Files::setWritablePath(writableFolder());
  for (const std::string& assets : options.assets) {
    std::string fault;
    const std::string folder = Files::openAssets(assets, fault);
    // The first folder that cannot be opened ends the search; those before it stay in the search
    // paths.
    if (folder.empty()) {
      std::fprintf(stderr, "No assets in %s: %s\n", assets.c_str(), fault.c_str());
      return false;
    }
    files().addSearchPath(folder);
    workerFiles().addSearchPath(folder);
  }
  BindPorts();
  useSamplePack();
  return true;
}

bool startGame(const Options& options, int width, int height) {
  java::methods()["KXLog"] = [](const auto&) { return ""; };  // the phone's own log is for its developers
  CipherKey& key = net::settings().cipherKey;
  if (key == CipherKey{}) key.fill(1);  // the sample server takes any
  // Holds the options by reference, so they must live for as long as the door may call this.
  const auto opening = [&options] {
    useSamplePack();
    Label::setDefaultFont(options.font.empty() ? settings().getText("Font") : options.font);
    setStandIns(options.standIns);
    director().setStatistics(options.statistics);
    director().setStatisticsAllowed(options.statistics);
  };
  return door::start({options.assets, writableFolder(), width, height, opening});
}
