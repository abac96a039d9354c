// Planes, bosses and what happens to them.
#include <filesystem>

#include "effects/models/areas.h"
#include "effects/models/enemies.h"
#include "effects/models/hits.h"
#include "effects/models/laser.h"
#include "effects/models/plane.h"
#include "engine/action.h"
#include "engine/files.h"
#include "engine/layout.h"
#include "host/effects.h"

using namespace engine;

namespace {

// What the samples lack gets a stand-in.
void prepare() {
  setStandIns(true);
  Armature::addFiles("", "", "effect/blast.xml");
  // A search path without a battlemodel folder only fills this code and gives an empty loop, where
  // the form without it would throw. The folder's name is joined on without a separator, so a
  // search path has to end in one.
  std::error_code missing;
  for (const std::string& root : files().getSearchPaths())
    for (const auto& entry : std::filesystem::directory_iterator(root + "battlemodel", missing))
      if (entry.path().extension() == ".xml")
        Armature::addFiles("", "", "battlemodel/" + entry.path().filename().string());
}

// The act is a plain function pointer, so the lambdas given for it can't capture. What two moments
// share has to live elsewhere, as the static in playPlane does.
template <class Model>
struct Moment {
  float seconds;
  void (*act)(Model*);
};

// A null model passes through with no moments set, so callers may hand over what a create function
// returned without a check. The timers sit on the model and hold it as a bare pointer: a counted
// one would make the model keep itself alive.
template <class Model>
RefPtr<Node> play(const RefPtr<Model>& model, std::initializer_list<Moment<Model>> moments) {
  for (const auto& [seconds, act] : moments)
    if (model) model->after(seconds, [act = act, shown = model.get()] { act(shown); });
  return model;
}

constexpr uint16_t blast = 2, shield = 5, beam = 7;

// PlayEffect takes no arguments here: the values go into the block that the model hands out, so
// they must be written before the call. The result is the index by which StopEffectByIndex ends
// the effect again.
uint32_t playEffect(Eff::BaseModelNode* model, uint16_t id, uint8_t kind) {
  Eff::EffParam* const param = model->GetEffParam();
  param->Active = 4;
  param->EffID = id;
  param->Kind = kind;
  param->LaserLength = 400;
  param->BoneName = "body";
  return model->PlayEffect();
}

// --- Planes ---

// Its engine, its rage with a laser, a hit, then its end.
RefPtr<Node> playPlane(const std::string& name) {
  using Plane = Eff::PlaneNode;
  prepare();
  const auto plane = Plane::createPlaneWithArmature(name, "sample_pet");
  // Checked here, although play would accept null, because the lines below use the plane directly.
  if (!plane) return {};
  plane->setIsHero(true);
  Plane::createYuanLiArmature(plane, true, true, 2);
  plane->PlayAction(51);
  // Carries the index from the moment at 1 second to the one at 1.5, as neither lambda can
  // capture. It is shared by whatever planes are made here, which works while one plays at a time.
  static uint32_t laser;
  // The times count from the plane's making, not from the moment before: the laser starts at 1 and
  // stops at 1.5, so it burns for half a second. The plane is removed only in the callback of
  // OnDead, after which the effect scene makes a new one.
  return play<Plane>(plane, {{0.6f,
                              [](Plane* p) {
                                p->PlayAction(22);
                                p->PlayAction(52);
                              }},
                             {1, [](Plane* p) { laser = playEffect(p, beam, 4); }},
                             {1.5f, [](Plane* p) { p->StopEffectByIndex(laser); }},
                             {1.6f,
                              [](Plane* p) {
                                p->PlayAction(24);
                                p->RED();
                              }},
                             {1.8f, [](Plane* p) { p->UNRED(); }},
                             {2.2f, [](Plane* p) { p->OnDead([p] { p->remove(); }); }}});
}

RefPtr<Node> playPet() {
  using Pet = Eff::PetNode;
  prepare();
  // The removal at 3 seconds ends the round, so that the effect scene makes a new pet.
  return play<Pet>(Pet::createPet("sample_pet"), {{0.6f, [](Pet* p) { p->PlayAction(1); }},
                                                  {1.2f, [](Pet* p) { p->PlayAction(22); }},
                                                  {2.2f, [](Pet* p) { p->PlayAction(24); }},
                                                  {3, [](Pet* p) { p->remove(); }}});
}

// --- Enemies ---

template <class Model>
RefPtr<Node> hurt(const RefPtr<Model>& model) {
  if (!model) return {};
  // The count goes 80, 60, 40, 20, 0 and then -20. Only the sixth hit, at about 3 seconds, is
  // below zero and removes the model, so it is still shown with 0 for half a second. The number is
  // held by a shared pointer because the lambda outlives this call and has to change it.
  const auto left = std::make_shared<float>(100.f);
  model->every(0.5f, [left, shown = model.get()](float) {
    shown->setBlood(*left -= 20);
    shown->RED();
    shown->after(0.1f, [shown] { shown->UNRED(); });
    if (*left < 0) shown->remove();
  });
  return model;
}

// With a shield, and a laser from its body.
RefPtr<Node> playBoss(const std::string& name, bool container, bool spine) {
  using Boss = Eff::BossNode;
  prepare();
  const auto boss = Boss::createBossWithArmture(3, name, true, container, spine);
  // The result can be dropped, since play returns the same node, and both accept null. The hits
  // run beside the moments below, which are over before the sixth hit takes the boss away.
  hurt(boss);
  return play<Boss>(boss, {{0.3f, [](Boss* b) { playEffect(b, shield, 0); }},
                           {1.2f, [](Boss* b) { playEffect(b, beam, 4); }}});
}

RefPtr<Node> playEnemy() {
  prepare();
  return hurt(Eff::EnemyNode::createEnemy("picture/enemy.png"));
}

RefPtr<Node> playMonster() {
  using Monster = Eff::MonsterNode;
  prepare();
  // The monster leaves the scene when OnDead calls back, not at 1.8 seconds itself.
  return play<Monster>(Monster::createMonsterWithArmture("sample_monster"),
                       {{0.5f, [](Monster* m) { m->onFight(); }},
                        {1.5f, [](Monster* m) { m->toNormal(); }},
                        {1.8f, [](Monster* m) { m->OnDead([m] { m->remove(); }); }}});
}

// --- What happens to them ---

RefPtr<Node> playLaser() {
  prepare();
  const auto laser = Eff::Laser::createLaser(beam);
  if (!laser) return {};
  // The length gains 3 with each call, so ten calls bring it from 100 to 130. Nothing here caps
  // it: the removal at 3 seconds is what ends the growth.
  const auto length = std::make_shared<float>(100.f);
  laser->every(
      0, [length, shown = laser.get()](float) { shown->setLength(*length += 3, blast, *length < 400); });
  laser->after(3, [shown = laser.get()] { shown->remove(); });
  return laser;
}

RefPtr<Node> playCover(uint8_t type) {
  using Cover = Eff::ProtectiveCover;
  prepare();
  const auto cover = Cover::createProtectiveCover(1, type);
  // Start waits for a timer, even at 0 seconds, because the effect scene adds and places the cover
  // only after this function has returned.
  return play<Cover>(cover, {{0, [](Cover* c) { c->Start(); }}, {2, [](Cover* c) { c->Stop(); }}});
}

// Actions that put something onto the layer where they run.
RefPtr<Node> playOnLayer(std::function<RefPtr<Action>(Vec2 place)> make) {
  prepare();
  auto layer = engine::make<Node>();
  // The place is asked for inside the timer, as the layer gets its position only after this
  // function has returned. Asked for at once, it would be the point of a layer that still stands
  // at its origin.
  layer->after(0, [make = std::move(make), shown = layer.get()] { shown->run(make(shown->worldPoint({}))); });
  layer->after(1.5f, [shown = layer.get()] { shown->remove(); });
  return layer;
}

}  // namespace

void addModelEffects(std::vector<Opener>& all) {
  // The index is joined to the name, so "cover" with a count of 2 gives cover0 and cover1. The
  // inner lambda copies make and i, since it is called long after this loop is over.
  const auto numbered = [&all](const std::string& name, int count, const char* help, auto make) {
    for (int i = 0; i < count; ++i) addEffect(all, name + std::to_string(i), help, [=] { return make(i); });
  };
  // The model's name is kept as a bare pointer until the opener is called. That holds for the
  // literals below, but not for the text of a temporary string.
  const auto boss = [&all](const char* name, const char* help, const char* model, bool container,
                           bool spine) {
    addEffect(all, name, help, [=] { return playBoss(model, container, spine); });
  };
  addEffect(all, "plane", "a plane with its pet, from its start to its end",
            [] { return playPlane("sample_plane"); });
  addEffect(all, "plane-display", "the same in the second runtime",
            [] { return playPlane("sample_plane_dragonbone"); });
  addEffect(all, "pet", "a pet by itself", playPet);
  boss("boss", "a boss with life bar, shield and laser", "sample_monster", false, false);
  boss("boss-display", "the same in the second runtime", "sample_monster_dragonbone", false, false);
  boss("boss-spine", "the same as a JSON skeleton", "sample_spine", false, true);
  boss("boss-container", "the same from an effect container", "crystal", true, false);
  addEffect(all, "monster", "a monster that fights and blows up", playMonster);
  addEffect(all, "enemy", "a plain enemy", playEnemy);
  addEffect(all, "beam", "a laser that grows, with its hit", playLaser, {false, {320, 300}});
  numbered("cover", 2, "a shield of that type", [](int type) { return playCover(uint8_t(type)); });
  numbered("hit", 18, "a hit of that type", [](int type) {
    return playOnLayer([type](Vec2 place) { return FireHurt::create(place, {}, type); });
  });
  numbered("area", 3, "an area effect of that kind", [](int kind) {
    return playOnLayer([kind](Vec2 place) { return AoeAction::create(place, {}, uint8_t(kind)); });
  });
}
