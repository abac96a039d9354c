// Planes, bosses and what happens to them.
#include <filesystem>

#include "effects/models/enemies.h"
#include "effects/models/hits.h"
#include "effects/models/laser.h"
#include "effects/models/plane.h"
#include "engine/action.h"
#include "engine/files.h"
#include "host/effects.h"

using namespace engine;

static void addArmatures() {
  std::error_code missing;
  for (const std::string& root : files().getSearchPaths())
    for (const auto& entry : std::filesystem::directory_iterator(root + "battlemodel", missing))
      Armature::addFiles("", "", "battlemodel/" + entry.path().filename().string());
}

// Its engine, its rage and a hit, then its end.
static RefPtr<Node> playPlane() {
  addArmatures();
  const auto plane = Eff::PlaneNode::createPlaneWithArmature("sample_plane", "sample_pet");
  if (!plane) return {};
  Eff::PlaneNode::createYuanLiArmature(plane, true, true, 2);
  plane->PlayAction(51);
  const auto at = [shown = plane.get()](float seconds, std::function<void(Eff::PlaneNode*)> act) {
    shown->after(seconds, [shown, act] { act(shown); });
  };
  at(0.8f, [](Eff::PlaneNode* p) { p->PlayAction(22), p->PlayAction(52); });
  at(2.2f, [](Eff::PlaneNode* p) { p->PlayAction(24), p->RED(); });
  at(2.6f, [](Eff::PlaneNode* p) { p->UNRED(); });
  at(3.4f, [](Eff::PlaneNode* p) { p->OnDead([p] { p->remove(); }); });
  return plane;
}

template <class Model>
static RefPtr<Node> hurt(const RefPtr<Model>& model) {
  if (!model) return {};
  const auto left = std::make_shared<float>(100);
  model->every(0.5f, [left, shown = model.get()](float) {
    shown->setBlood(*left -= 20);
    shown->RED();
    shown->after(0.1f, [shown] { shown->UNRED(); });
    if (*left < 0) shown->remove();
  });
  return model;
}

static RefPtr<Node> playBoss() {
  addArmatures();
  return hurt(Eff::BossNode::createBossWithArmture(3, "sample_plane", true, false, false));
}

static RefPtr<Node> playLaser() {
  constexpr uint16_t beam = 7, burst = 2;
  addArmatures();
  Armature::addFiles("", "", "effect/blast.xml");
  const auto laser = Eff::Laser::createLaser(beam);
  if (!laser) return {};
  const auto length = std::make_shared<float>(100);
  laser->every(
      0, [length, shown = laser.get()](float) { shown->setLength(*length += 3, burst, *length < 400); });
  laser->after(3, [shown = laser.get()] { shown->remove(); });
  return laser;
}

static RefPtr<Node> playHit(int type) {
  addArmatures();
  auto layer = make<Node>();
  layer->after(
      0, [type, shown = layer.get()] { shown->run(FireHurt::create(shown->worldPoint({}), {}, type)); });
  layer->after(1.5f, [shown = layer.get()] { shown->remove(); });
  return layer;
}

void addModelEffects(std::vector<Opener>& all) {
  addEffect(all, "plane", "a plane with its pet, from its start to its end", playPlane);
  addEffect(all, "boss", "a boss with a life bar", playBoss);
  addEffect(all, "enemy", "a plain enemy",
            [] { return hurt(Eff::EnemyNode::createEnemy("picture/enemy.png")); });
  addEffect(all, "beam", "a laser that grows, with its hit", playLaser, {false, {320, 300}});
  for (int type = 0; type < 18; ++type)
    addEffect(all, "hit" + std::to_string(type), "a hit of that type", [type] { return playHit(type); });
}
