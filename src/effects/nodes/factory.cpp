/*
 * Makes effect nodes from rows of the effect-node table, ends them and reads their files ahead.
 * CreateEffNodeByID finds the row and passes it to the builder at its class type, which returns
 * null if it has nothing to show. Ending a node and putting a display on it go by what the node
 * is, and use the ID only to check that the row exists. Reading ahead goes by the class type
 * again: some files are read on the spot, others are listed for the loading screen.
 */
#include "effects/nodes/factory.h"

#include "effects/nodes/animation.h"
#include "effects/nodes/container.h"
#include "effects/nodes/keep_nodes.h"
#include "engine/action.h"
#include "engine/particles.h"
#include "engine/texture.h"
#include "tables/cells.h"
#include "tables/effect_tables.h"

using namespace engine;

using Row = CTblEffNode::CItem;

// --- Making a node: one builder for each class type ---

namespace {

// "folder/fire.xml" as "folder/" and "fire"; no name without an ending.
struct Path {
  std::string folder, name;
  explicit Path(const std::string& path) {
    // Without a slash, rfind gives npos and adding 1 wraps to 0, so the whole path is the name
    // part. A dot before the last slash is no ending: "a.b/fire" has its dot at 1 and its name
    // from 4, so the name stays empty.
    const size_t from = path.rfind('/') + 1, dot = path.rfind('.');
    folder = path.substr(0, from);
    if (dot != std::string::npos && dot >= from) name = path.substr(from, dot - from);
  }
  std::string file(const char* ending) const { return folder + name + ending; }
  explicit operator bool() const { return !name.empty(); }
};

void addArmature(const Path& path) {
  Armature::addFiles(path.file(".png"), path.file(".plist"), path.file(".xml"));
}

RefPtr<Node> makeParticles(const Row& row, const EffNodeCallback& callback) {
  const RefPtr<Particles> node = Particles::load(row.ResPath);
  // The parameter is the time until the callback in milliseconds: "1500" calls back after 1.5
  // seconds, whether or not the particles are done. Without a parameter the callback is never
  // used.
  if (!node || !callback || row.ActionParam.Param.empty()) return node;
  const auto ms = float(tables::toInteger(row.ActionParam.Param));
  // The action runs on the node itself, so the plain pointer does not outlive its target, and a
  // counted one would make the node hold itself.
  node->run(
      sequence({wait(ms / 1000), call([callback, target = node.get()] { Eff::fire(callback, target); })}));
  return node;
}

RefPtr<Node> makeArmature(const Row& row, const EffNodeCallback& callback) {
  const Path path(row.ResPath);
  // Reads no files, unlike makeStartAndLoop; LoadEffNodeResInAdvanceByID lists them for the
  // classes built here.
  const RefPtr<Armature> armature = path ? Armature::create(path.name) : RefPtr<Armature>();
  if (!armature) return {};
  const int times = row.ActionParam.Loop ? 0 : -1;
  // Without a name in the parameter, the first animation is played.
  if (row.ActionParam.Param.empty()) {
    armature->play(size_t(0), times);
  } else {
    armature->play(row.ActionParam.Param, times);
  }
  // A looping armature never calls back. Otherwise each event but a start does.
  if (callback && !row.ActionParam.Loop)
    armature->onMovement([callback, target = armature.get()](MovementEvent event, const std::string&) {
      if (event != MovementEvent::Start) Eff::fire(callback, target);
    });
  // Classes 2 and 6 share this builder, but only 2 follows the common animation speed.
  if (row.ClassType == 2) armature->setSpeed(Eff::animationSpeed);
  return armature;
}

RefPtr<Node> makeContainer(const Row& row, const EffNodeCallback&) {
  auto container = make<EffContainer>();
  container->UpdateEffContainer(row.ResPath, false);
  // The parameter is the action index, so "2" plays the second list and 0 all items. Played
  // without automatic removal, the container stays until it is stopped; the callback is not used.
  container->PlayAction(uint8_t(tables::toInteger(row.ActionParam.Param)));
  return container;
}

RefPtr<Node> makeStartAndLoop(const Row& row, const EffNodeCallback& callback) {
  const Path path(row.ResPath);
  if (path) addArmature(path);  // the loading screen has thrown away what was read ahead
  const RefPtr<Armature> armature = path ? Armature::create(path.name) : RefPtr<Armature>();
  if (armature) Eff::PlayStartAndLoop(armature, callback);
  return armature;
}

RefPtr<Node> makeShield(const Row& row, const EffNodeCallback&) {
  const std::string& radius = row.ActionParam.Param;
  // An empty parameter means a radius of 20. The callback is not used.
  return Eff::MotionProtective::createProtective(radius.empty() ? 20 : float(tables::toDouble(radius)),
                                                 row.ResPath);
}

using Make = RefPtr<Node> (*)(const Row& row, const EffNodeCallback& callback);
// The position is the class type, from 0 to 6, so the order must not change. A new class also
// needs its case in LoadEffNodeResInAdvanceByID.
constexpr Make makers[] = {nullptr,          makeParticles, makeArmature, makeContainer,
                           makeStartAndLoop, makeShield,    makeArmature};

}  // namespace

RefPtr<Node> CreateEffNodeByID(uint32_t id, const EffNodeCallback& callback) {
  const Row* const row = g_oTblEffNode.Get(id);
  // A missing row, class 0 and a class past the table, from 7 on, all give null.
  const Make maker = row && row->ClassType < std::size(makers) ? makers[row->ClassType] : nullptr;
  return maker ? maker(*row, callback) : RefPtr<Node>();
}

// --- Ending it ---

static void endNow(Node* node, const EffNodeCallback& callback, bool remove) {
  // The callback may drop the last other reference, and the node is still needed for the removal.
  // It sees the node still in its parent.
  const RefPtr<Node> keep(node);
  Eff::fire(callback, node);
  if (remove) node->remove();
}

static void endParticles(Particles* particles, const EffNodeCallback& callback, bool remove) {
  particles->stop();
  particles->onFinish([callback, remove](Particles* ended) { endNow(ended, callback, remove); });
}

static void endSkeleton(Skeleton* skeleton, const EffNodeCallback& callback, bool remove) {
  // With nothing to play out, the callback comes before StopEffNodeByID returns.
  if (!skeleton->hasAnimation("end")) return endNow(skeleton, callback, remove);
  skeleton->onMovement([skeleton, callback, remove](MovementEvent event, const std::string& name) {
    // Events of other animations can still arrive, so the name is checked as well.
    if (event != MovementEvent::Start && name == "end") endNow(skeleton, callback, remove);
  });
  skeleton->play("end");
}

bool StopEffNodeByID(Node* node, uint32_t id, const EffNodeCallback& callback, bool remove) {
  // False means that nothing was done and the callback will not come. True says only that the end
  // has begun; particles, skeletons and containers may finish later.
  if (!node || !g_oTblEffNode.Get(id)) return false;
  if (auto* const particles = dynamic_cast<Particles*>(node)) {
    endParticles(particles, callback, remove);
  } else if (auto* const skeleton = dynamic_cast<Skeleton*>(node)) {
    endSkeleton(skeleton, callback, remove);
  } else if (auto* const container = dynamic_cast<EffContainer*>(node)) {
    // The container ends its own items first, then fires the callback and removes itself if told
    // to.
    container->StopActionInSeries(callback, remove);
  } else {
    endNow(node, callback, remove);
  }
  return true;
}

void UpdateEffItemDisplay(Node* node, uint32_t id, Node* display, const std::string& bone, uint32_t effId) {
  if (!node || !g_oTblEffNode.Get(id)) return;
  if (auto* const skeleton = dynamic_cast<Skeleton*>(node)) {
    if (Bone* const place = skeleton->getBone(bone)) place->show(display);
  } else if (auto* const container = dynamic_cast<EffContainer*>(node)) {
    // Only containers use effId. If the item is still waiting for its delay, the container keeps
    // the display for it.
    container->UpdateEffItemDisplay(effId, display, bone);
  }
}

// --- Reading ahead ---

void LoadEffNodeResInAdvanceByID(uint32_t id, std::vector<ResLoadProtocol>& list) {
  const Row* const row = g_oTblEffNode.Get(id);
  if (!row) return;
  const Path path(row->ResPath);
  switch (row->ClassType) {
    // Classes 1 and 4 are read right here and not listed.
    case 1: Particles::load(row->ResPath); break;
    case 2:
      if (path) list.push_back({2, path.file(".png"), path.file(".xml")});
      break;
    case 3: loadEffContainerResByID(row->ResPath, &list); break;
    case 4:
      if (path) addArmature(path);
      break;
    case 5: list.push_back({0, row->ResPath, ""}); break;
    case 6:
      // The picture has a 0 before its ending: "ui/box.xml" lists "ui/box0.png" and
      // "ui/box.ExportJson".
      if (path) list.push_back({3, path.file("0.png"), path.file(".ExportJson")});
      break;
  }
}

// Listed pictures of types 11 and 13 lack their folder; the loading screen passes over files that are
// missing.
void loadEffContainerResByID(const std::string& name, std::vector<ResLoadProtocol>* list) {
  const CTblEffContainer::CItem* const row = g_oTblEffContainer.Get(name);
  if (!row) return;
  for (const tagSTblEffContainerItem& item : row->EffItemList) {
    const std::string& path = item.ResPath;
    // These paths have no ending, unlike those of the effect-node table: "a/b/fire" gives
    // "fire.png". Without a slash the whole path is used.
    const std::string bare = path.substr(path.rfind('/') + 1) + ".png";
    const std::string data = path + (item.Type == 13 ? ".ExportJson" : ".xml");
    // Only types 5, 11 and 13 are read ahead; other items are passed over.
    if (item.Type == 5 || item.Type == 13) {
      if (list) {
        list->push_back({2, item.Type == 13 ? bare : path + ".png", data});
      } else {
        Armature::addFiles(path + ".png", path + ".plist", data);
      }
    } else if (item.Type == 11) {
      if (list) {
        list->push_back({0, bare, ""});
      } else {
        textures().load(path + ".png");
      }
    }
  }
}
