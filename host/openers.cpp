#include "host/openers.h"

#include <algorithm>
#include <filesystem>
#include <utility>

#include "engine/director.h"
#include "engine/files.h"
#include "engine/layout.h"
#include "engine/particles.h"
#include "engine/sound.h"
#include "engine/sprite.h"

using namespace engine;

const std::vector<Opener>& openers() {
  static const std::vector<Opener> all = [] {
    std::vector<Opener> all;
    addSampleOpeners(all);
    addStartOpeners(all);
    addGameOpeners(all);
    addListOpeners(all);
    addFileOpeners(all);
    addPatternOpeners(all);
    addUnitOpeners(all);
    addBattleOpeners(all);
    addEffectOpeners(all);
    return all;
  }();
  return all;
}

const Opener* findOpener(const std::string& kind, const std::string& name) {
  for (const Opener& opener : openers())
    if (opener.kind == kind && opener.name == name) return &opener;
  return nullptr;
}

static std::string listed(const Opener& opener, std::string name, const std::string& help) {
  name = "  --" + opener.kind + " " + name;
  name.resize(std::max<size_t>(name.size() + 2, 34), ' ');
  return name + help + "\n";
}

std::string listOpeners(const std::string& kind) {
  std::string text;
  for (const Opener& opener : openers())
    if (opener.kind == kind) text += listed(opener, opener.name, opener.help);
  return text;
}

// Puts the node into the middle of the open scene, or of a new one, in place of the last one shown so.
static void show(Node* node) {
  if (!node) return;
  engine::Scene* scene = director().getScene();
  if (!scene) director().run(scene = make<engine::Scene>());
  const Size size = scene->getContentSize(), own = node->getContentSize();
  const Vec2 anchor = node->getAnchor();
  if (Node* last = scene->child("shown")) last->remove();
  scene->add(node, 1000, std::string("shown"));
  node->setPosition((size.width - own.width) / 2 + own.width * anchor.x,
                    (size.height - own.height) / 2 + own.height * anchor.y);
}

static void addFiles(std::vector<Opener>& all, const std::string& kind, const std::string& folder,
                     const std::string& ending, void (*open)(const std::string& path)) {
  std::vector<std::string> names;
  for (const std::string& root : files().getSearchPaths()) {
    std::error_code missing;
    for (const auto& entry : std::filesystem::directory_iterator(root + folder, missing))
      if (entry.path().extension() == ending) names.push_back(entry.path().stem());
  }
  std::sort(names.begin(), names.end());
  names.erase(std::unique(names.begin(), names.end()), names.end());
  for (const std::string& name : names) {
    const std::string path = folder + "/" + name + ending;
    all.push_back({kind, name, path, [=] { open(path); }});
  }
}

void addFileOpeners(std::vector<Opener>& all) {
  addFiles(all, "layout", "layout", ".json", [](const std::string& path) { show(loadLayout(path)); });
  addFiles(all, "particles", "particle", ".plist",
           [](const std::string& path) { show(Particles::load(path)); });
  addFiles(all, "sprite", "picture", ".png", [](const std::string& path) { show(make<Sprite>(path)); });
  addFiles(all, "sound", "audio", ".wav", [](const std::string& path) { sound().playEffect(path); });
}
