// Whatever the effect tables hold, by name or number.
#include "effects/nodes/container.h"
#include "effects/nodes/factory.h"
#include "host/effects.h"

using namespace engine;

static RefPtr<Node> playContainer(const std::string& name) {
  constexpr float seconds = 4;
  auto container = make<EffContainer>();
  container->UpdateEffContainer(name, false);
  // The table's row is used without a check, so the name must be one that the table holds, as
  // those from addNodeEffects are.
  container->PlayAction(g_oTblEffContainer.Get(name)->EffActionList.empty() ? 0 : 1);
  container->after(seconds, [shown = container.get()] { shown->StopActionInSeries({}, true); });
  return container;
}

void loadEffectFiles(uint32_t id) {
  std::vector<ResLoadProtocol> files;
  LoadEffNodeResInAdvanceByID(id, files);
  // The plist is looked for beside the file under the same stem: a/b.xml goes with a/b.plist.
  // Entries of kind 0 or below are passed over.
  for (const ResLoadProtocol& file : files)
    if (file.kind > 0)
      Armature::addFiles(file.file, file.file.substr(0, file.file.rfind('.')) + ".plist", file.companion);
}

static RefPtr<Node> playNode(uint32_t id) {
  constexpr float seconds = 2;
  // The files go first, so that the node finds its armature when it is created.
  loadEffectFiles(id);
  RefPtr<Node> node = CreateEffNodeByID(id);
  if (node) node->after(seconds, [id, shown = node.get()] { StopEffNodeByID(shown, id); });
  return node;
}

void addNodeEffects(std::vector<Opener>& all) {
  for (const auto& row : g_oTblEffContainer.Rows()) {
    const std::string name = row.EffIndex;
    // Only the container called streak is led round in a circle; the others stay in their place.
    addEffect(all, name, "container", [name] { return playContainer(name); }, {name == "streak"});
  }
  for (const auto& row : g_oTblEffNode.Rows())
    addEffect(all, std::to_string(row.ID), row.ResPath, [id = row.ID] { return playNode(id); });
}
