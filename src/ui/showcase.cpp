/*
 * Puts animated models on a widget, placed from its centre, and decides what they play next. A
 * plane that is shown off plays each movement once, and the end of one starts the next from a
 * fixed chain, so it keeps going without an update. ShowCorePlane hands the widget to the battle
 * core instead, and the remaining functions add a single animation. The widget owns what is added,
 * so the returned pointers are good only while it stays there.
 */
#include "ui/showcase.h"

#include "base/format.h"
#include "battle/core_manager.h"
#include "effects/primitives/spiner.h"
#include "ui/scene_manager.h"

using namespace engine;

namespace {
constexpr const char* kSecondRuntime = "_dragonbone";
constexpr int kShowZ = 10;

bool isSecondRuntime(const std::string& model) { return model.find(kSecondRuntime) != std::string::npos; }
// "z_sungod_dragonbone" becomes "z_sungod"; without the mark, find gives npos and the whole name
// is kept.
std::string armatureOf(const std::string& model) { return model.substr(0, model.find(kSecondRuntime)); }

// What a plane does after each movement; null after one that isn't shown off.
const char* movementAfter(const std::string& name) {
  // The first two steps are passed once. From "putong" on the chain is a circle, as "BaoZou_End"
  // leads back to it.
  static constexpr const char* chain[][2] = {{"daiji", "bianxing_1"},    {"bianxing_1", "putong"},
                                             {"putong", "BaoZou_Start"}, {"BaoZou_Start", "BaoZou"},
                                             {"BaoZou", "BaoZou_End"},   {"BaoZou_End", "putong"}};
  for (const auto& [before, after] : chain) {
    if (name == before) return after;
  }
  return nullptr;
}

// The same for a model that may lack some.
const char* nextOf(const Skeleton& plane, const std::string& name) {
  const char* next = movementAfter(name);
  // Movements the model lacks are skipped: without "BaoZou_Start", "putong" is followed by
  // "BaoZou". As the chain is a circle, a model with none of them would keep this going forever,
  // so it gives up at the sixth missing one.
  for (int passed = 0; next && !plane.hasAnimation(next); next = movementAfter(next)) {
    if (++passed > 5) return nullptr;
  }
  return next;
}

float scaleOf(const std::string& model, bool onPodium) {
  // Names are compared in full, with the mark. On the podium just one model is made smaller.
  if (onPodium) return model == "z_sungod_dragonbone" ? 0.8f : 1;
  static constexpr std::pair<const char*, float> large[] = {{"z_sungodzhanshen_dragonbone", 0.7f},
                                                            {"z_sungod_dragonbone", 0.8f},
                                                            {"z_huoyanzhanji", 0.7f},
                                                            {"z_xiezizhanji", 0.7f}};
  for (const auto& [name, scale] : large) {
    if (model == name) return scale;
  }
  return 1;
}
}  // namespace

static void showOff(const std::string& model, Node* widget, bool onPodium) {
  if (!widget) return;
  const RefPtr<Skeleton> plane = isSecondRuntime(model)
                                     ? RefPtr<Skeleton>(Display::create(armatureOf(model), !onPodium))
                                     : RefPtr<Skeleton>(Armature::create(model));
  if (!plane) return;
  widget->add(plane);
  plane->setPosition(widget->getCenter());
  plane->setSpeed(Eff::animationSpeed);
  plane->setScale(scaleOf(model, onPodium));
  // Such a plane repeats "BaoZou" once it gets there and never goes on to "BaoZou_End"; one of the
  // second runtime runs through the whole circle.
  const bool staysRaging = onPodium && !isSecondRuntime(model);
  // The handler belongs to the plane, so it captures a bare pointer; a counted one would keep the
  // plane alive through itself.
  plane->onMovement([plane = plane.get(), staysRaging](MovementEvent event, const std::string& name) {
    // Each play reports a start as well; acting on it would cut off the movement that has just
    // begun.
    if (event == MovementEvent::Start) return;
    const char* const next = staysRaging && name == "BaoZou" ? "BaoZou" : nextOf(*plane, name);
    if (next) plane->play(next, 1);
  });
  // One model skips "daiji" and starts with the movement after it.
  plane->play(model == "saibofeiji" ? "bianxing_1" : "daiji", 1);
}

void PlayPlaneFollowActions(const std::string& model, Node* widget) { showOff(model, widget, false); }
void PlayPlaneOnPodium(const std::string& model, Node* widget) { showOff(model, widget, true); }

void ShowCorePlane(Node* widget, const CorePlane& plane) {
  CoreManager* const core = CoreManager::GetInstance();
  // Ends the running battle before the widget's children are removed, and also when there is no
  // widget, so a call with null just stops the show.
  core->QuitBattle();
  if (!widget) return;
  widget->removeAllChildren();
  // The whole record is replaced, so nothing is left of the plane shown before. It has to be
  // filled before StartBattle. A negative flight time becomes 0 before it is made unsigned.
  core->m_oOutSide = {.m_nPlane = plane.plane,
                      .m_nSkin = plane.skin,
                      .m_nMystery = plane.mystery,
                      .m_nWeaponLevel = plane.weapon,
                      .m_bShowFinal = plane.showFinal,
                      .m_bPlaneOnly = plane.planeOnly,
                      .m_oFirst = plane.first,
                      .m_oSecond = plane.second,
                      .m_nFlightMs = unsigned(std::max(plane.flightMs, 0.f)),
                      .m_bUseItems = false,
                      .m_oVecItems = {}};
  core->SetYuanLiConfig(plane.yuanLiA, plane.yuanLiB, plane.yuanLiElement);
  core->StartBattle(SceneManager::GetInstance()->GetScene(), widget, false);
}

Node* PlaySpine(Node* widget, const std::string& name, float scale, bool loop, Vec2 offset,
                const std::string& animation) {
  if (!widget) return nullptr;
  const auto spine = Spiner::createWithFile(name + ".json", name + ".atlas", 1);
  widget->add(spine, kShowZ);
  spine->setPosition(widget->getCenter() + offset);
  spine->setScale(scale);
  // A spine played once removes itself at the first event other than a start, so the caller
  // mustn't keep the returned pointer beyond that.
  if (!loop) {
    spine->onMovement([spine = spine.get()](MovementEvent event, const std::string&) {
      if (event != MovementEvent::Start) spine->remove();
    });
  }
  // A count of 0 repeats without end.
  spine->play(animation, loop ? 0 : 1);
  return spine;
}

Skeleton* PlayArmature(Node* widget, const std::string& name, const ArmatureShow& show) {
  if (!widget) return nullptr;
  RefPtr<Skeleton> armature = widget->child<Skeleton>(name);
  // The exchange empties the variable, so the next step makes a new armature, while the old one
  // stays alive until its removal is done.
  if (armature && show.replace) std::exchange(armature, nullptr)->remove();
  if (!armature) {
    armature = Armature::create(name);
    if (!armature) return nullptr;
    widget->add(armature, kShowZ, name);
  }
  // From here on a found armature is treated like a new one and takes the scale and place of this
  // call.
  armature->setScale(show.scale);
  if (show.additive) armature->setBlend(additiveBlend);
  armature->setPosition(widget->getCenter() + show.offset);
  // The callback is copied, since show may be a temporary that is gone when the movement ends.
  armature->onMovement(
      [armature = armature.get(), call = show.onMovement](MovementEvent event, const std::string& movement) {
        if (call) call(armature, event, movement);
      });
  // A negative index is raised to 0 first, as it would turn into a huge number when made unsigned.
  armature->play(size_t(std::max(show.index, 0)), show.loop ? 0 : 1);
  return armature;
}

Node* PlayDragonbonesAnimation(const std::string& name, Node* widget, Vec2 offset, float scale) {
  if (!widget) return nullptr;
  const std::string armature = armatureOf(name);
  // "x_dragonbone" leads to "uieffect/plane_effect/x/x", to which the two file endings are added.
  const std::string path = Format("uieffect/plane_effect/%s/%s", armature, armature);
  const auto display = make<Display>(Skeleton::load(path + "_ske.json", path + "_tex.json"));
  widget->add(display);
  display->setScale(scale);
  display->setPosition(widget->getCenter() + offset);
  // The cast chooses the overload that takes an index, not a name.
  display->play(size_t(0));
  return display;
}
