// Display models by their files' endings.
#include <cstdlib>

#include "base/format.h"
#include "battle/core/core_bullet.h"
#include "battle/core_manager.h"
#include "effects/nodes/container.h"
#include "engine/files.h"
#include "engine/particles.h"
#include "engine/skeleton.h"
#include "engine/sprite.h"

using engine::Node;
using engine::RefPtr;

static RefPtr<Node> MakeSprite(const std::string& file, bool additive) {
  auto sprite = engine::make<engine::Sprite>(file);
  if (additive) sprite->setBlend(engine::additiveBlend);
  return sprite;
}

static RefPtr<Node> MakeArmature(const std::string& name, bool additive) {
  const RefPtr<engine::Armature> armature = engine::Armature::create(name);
  // Null goes up to DoCreateModel, which puts a plain node in its place.
  if (!armature) return nullptr;
  armature->setSpeed(Eff::animationSpeed);
  armature->play(size_t(0), 0);
  if (additive) armature->setBlend(engine::additiveBlend);
  return armature;
}

// "name-3" is the container's third action list.
static RefPtr<Node> MakeContainer(const std::string& name) {
  const size_t dash = name.rfind('-');
  auto container = engine::make<EffContainer>();
  container->UpdateEffContainer(name.substr(0, dash), true);
  // Without a dash, substr above keeps the whole name and action 0 is played. With one, "name-3"
  // plays 3; text after the last dash that is no number also gives 0, yet is still cut from the
  // name.
  container->PlayAction(dash == name.npos ? uint8_t(0) : uint8_t(std::atoi(name.c_str() + dash + 1)));
  return container;
}

static RefPtr<Node> MakeParticles(const std::string& name) {
  const RefPtr<engine::Particles> particles = engine::Particles::load("battlescene/bullet/json/" + name);
  if (particles) particles->setFollowing(true);
  return particles;
}

// Never null: what has no picture still flies and hits.
RefPtr<Node> CoreManager::DoCreateModel(const std::string& file, bool bullet, bool heroes,
                                        BulletModel* kind) {
  // Without a dot, rfind gives npos and adding 1 wraps to 0, so the whole name counts as the
  // ending and normally falls through to the armature branch.
  const std::string ending = file.substr(file.rfind('.') + 1);
  // Only sprites and armatures take this blend; particles and containers are made without it.
  const bool additive = bullet && heroes && m_bFinalState;
  BulletModel made = kArmatureModel;
  RefPtr<Node> model;
  if (ending == "png") {
    made = kSpriteModel;
    model = MakeSprite(file, additive);
  } else if (ending == "json" || ending == "csb") {
    made = kParticleModel;
    model = MakeParticles(file);
  } else if (ending == "def") {
    made = kContainerModel;
    // The ending is cut first so that in "name-3.def" only the number follows the dash.
    model = MakeContainer(file.substr(0, file.rfind('.')));
  } else {
    model = MakeArmature(file, additive);
  }
  // The kind follows from the ending alone, so it is also set when loading failed and a plain node
  // is returned.
  if (kind) *kind = made;
  return model ? model : engine::make<Node>();
}

std::string CoreManager::GetShadowFile(const std::string& model) {
  std::string name = model;
  if (const size_t slash = model.rfind('/'); slash != model.npos) {
    name = model.substr(slash + 1);
    // Cut after the folder is gone, so that a dot in a folder name can't shorten the result:
    // "battlescene/Monster/stone_01.png" leaves "stone_01". A name without a slash skips this and
    // keeps its ending.
    name = name.substr(0, name.rfind('.'));
  }
  const std::string own = Format("battlescene/shadow/%s_shadow.png", name);
  return engine::files().exists(own) ? own : "battlescene/shadow/default_shadow.png";
}
