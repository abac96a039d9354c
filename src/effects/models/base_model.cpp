/*
 * Shows a unit through one bound model and picks the playback function by casting that model at
 * each call. A container is asked about first, because its bound item is itself a model of one of
 * the other kinds. Effects become children of this node and are found again by tag in a map of
 * weak pointers, so one that ends by itself leaves just a stale entry. To play one, call
 * GetEffParam, fill in the fields, then call PlayEffect, which reads the same member.
 */
#include "effects/models/base_model.h"

#include <algorithm>
#include <cmath>

#include "effects/models/laser.h"
#include "effects/models/plane.h"
#include "effects/nodes/animation.h"
#include "effects/nodes/container.h"
#include "effects/nodes/factory.h"
#include "effects/port.h"
#include "effects/primitives/spiner.h"
#include "engine/action.h"

using namespace engine;

namespace Eff {

BaseModelNode::BaseModelNode() = default;

// A display that a newer model has borrowed stays with that one.
static bool isTaken(const Node* display, const BaseModelNode* from) {
  // The nearest model above the display decides: another than from means it was borrowed.
  for (const Node* above = display->getParent(); above; above = above->getParent())
    if (dynamic_cast<const BaseModelNode*>(above)) return above != from;
  // Under no model at all it still counts as the caller's own.
  return false;
}

// Whoever keeps the skeleton, it must not count on in this model.
BaseModelNode::~BaseModelNode() {
  auto* const skeleton = dynamic_cast<Skeleton*>(m_pBindModel.get());
  // Playback by count is given the address of m_uPlayCount, which ends with this object, so the
  // callback is cleared here. A borrowed skeleton keeps its callback, which by now serves the
  // newer model.
  if (skeleton && !isTaken(skeleton, this)) skeleton->onMovement({});
}

bool BaseModelNode::InitBaseModelNode() {
  setCascade(true, true);
  return true;
}

void BaseModelNode::show(Node* model) {
  m_pBindModel = model;
  add(model);
}

Armature* BaseModelNode::armature() const { return dynamic_cast<Armature*>(m_pBindModel.get()); }
Spiner* BaseModelNode::spiner() const { return dynamic_cast<Spiner*>(m_pBindModel.get()); }
Display* BaseModelNode::display() const { return dynamic_cast<Display*>(m_pBindModel.get()); }

Size BaseModelNode::GetBindModelContentSize() {
  return m_pBindModel ? m_pBindModel->getContentSize() : Size();
}
Vec2 BaseModelNode::GetBindModelPosition() { return m_pBindModel ? m_pBindModel->getPosition() : Vec2(); }

void BaseModelNode::IsDead() { fire(m_funcDead); }

void BaseModelNode::flash(float brightness) {
  if (!armature()) return;
  // Loaded at the first flash and kept for the next ones. Without the shader the material stays
  // null and the armature looks as usual.
  if (!m_pFlash) m_pFlash = port().shader("Shaders2D/shader_breathlighting.fsh", true);
  if (m_pFlash) m_pFlash->setFloat("u_opacity", brightness);
  armature()->setMaterial(brightness == 1 ? nullptr : m_pFlash.get());
}

// --- Effects ---

EffParam* BaseModelNode::GetEffParam() {
  // The pointer leads to the member itself, so a second call wipes what was filled in through the
  // first.
  InitEffParam();
  return &m_stEffParam;
}

void BaseModelNode::InitEffParam() {
  // A fresh parameter has Active 0, so PlayEffect plays nothing until the caller sets it again.
  EffParam fresh;
  fresh.Kind = m_stEffParam.Kind;
  fresh.BoneName = m_stEffParam.BoneName;
  m_stEffParam = fresh;
}

uint32_t BaseModelNode::AddEffect(Node* node, int z, uint32_t effId, decltype(Effect::kind) kind) {
  // Lets callers pass on a node that could not be created; noTag then matches no entry when it is
  // stopped.
  if (!node) return noTag;
  // Entries of nodes that are gone are swept here, at the next addition, which keeps the map from
  // growing with every finished effect.
  std::erase_if(m_mapEffect, [](const auto& entry) { return !entry.second.node; });
  add(node, z);
  // Counts up before use, so the first tag is 1.
  m_mapEffect[++m_uTag] = {node, effId, kind};
  return m_uTag;
}

uint32_t BaseModelNode::AddChild(Node* node, int z) { return AddEffect(node, z, 0, Effect::Plain); }

// The hero's starts at his hit point, another one's at the bone that was named.
Vec2 BaseModelNode::laserStart() {
  if (auto* const plane = m_bHero ? dynamic_cast<PlaneNode*>(this) : nullptr) return plane->GetHitBonePos();
  auto* const model = dynamic_cast<BonesNode*>(this);
  Vec2 world;
  // Without bones, a bound model or the named bone the laser starts at the origin.
  if (!model || !m_pBindModel || !model->GetRealBindPosition(m_stEffParam.BoneName, world)) return {};
  return m_pBindModel->nodePoint(world);
}

uint32_t BaseModelNode::PlayEffect(const std::function<void()>&) {
  constexpr uint8_t laserKind = 4;
  if (!m_stEffParam.Active) return noTag;
  if (m_stEffParam.Kind == laserKind) {
    const RefPtr<Laser> laser = Laser::createLaser(m_stEffParam.EffID);
    if (!laser) return noTag;
    laser->setLength(m_stEffParam.LaserLength, 0, false);
    laser->setPosition(laserStart());
    // Lasers of other units point the opposite way; the hero's goes one level lower, to z -1.
    if (!m_bHero) laser->setRotation(180);
    return AddChild(laser, m_bHero ? -1 : 0);
  }
  const RefPtr<Node> node = CreateEffNodeByID(m_stEffParam.EffID);
  if (auto* const shield = dynamic_cast<MotionProtective*>(node.get())) {
    // The longest side counts: an own size of 0 x 0 and a model of 90.5 x 60 give a radius of 90.
    // Below 1 the shield keeps the radius it has.
    const Size own = getContentSize(), model = GetBindModelContentSize();  // some have only one of them
    const float radius = std::max({own.width, own.height, model.width, model.height});
    if (radius >= 1) shield->m_fRadius = std::floor(radius);
  }
  return AddEffect(node, 1, m_stEffParam.EffID, Effect::Table);
}

Node* BaseModelNode::GetEffect(uint32_t tag) const {
  const auto found = m_mapEffect.find(tag);
  return found == m_mapEffect.end() ? nullptr : found->second.node.get();
}

void BaseModelNode::StopEffectByIndex(uint32_t tag) {
  const auto found = m_mapEffect.find(tag);
  if (found == m_mapEffect.end()) return;
  // Copied because erasing destroys the entry, and erased first so that nothing run by the stop
  // can find the tag again.
  const Effect effect = found->second;
  m_mapEffect.erase(found);
  // A strong reference holds the node through its removal.
  const RefPtr<Node> node(effect.node.get());
  // A node that has moved to another parent is no longer this model's to remove.
  if (!node || node->getParent() != this) return;
  // Effects from the table are stopped by their id first; plain removal serves the other kinds,
  // and those where that stop returns false.
  if (effect.kind != Effect::Table || !StopEffNodeByID(node, effect.effId)) node->remove();
}

// --- Animations: by the kind of the model ---

bool BaseModelNode::QueryAnimationExist(const std::string& name) {
  const auto* const skeleton = m_pContainer ? nullptr : dynamic_cast<Skeleton*>(m_pBindModel.get());
  return skeleton && skeleton->hasAnimation(name);
}

void BaseModelNode::PlayAnimationWithNamesAndCount(const std::string& name, uint16_t count,
                                                   const std::string& end) {
  // The count is stored in the member because its address is passed on and must stay valid after
  // this call returns.
  m_uPlayCount = count;
  if (m_pContainer) return;
  if (spiner()) return PlaySpineAnimationNamesAndCount(spiner(), name, &m_uPlayCount, end, !m_bHero);
  if (display()) return PlayDragonboneNamesAndCount(display(), name, &m_uPlayCount, end, !m_bHero);
  if (armature()) PlayAnimationNamesAndCount(armature(), name, &m_uPlayCount, end, !m_bHero);
}

void BaseModelNode::PlayAnimationWithNames(const std::string& name) {
  if (m_pContainer) return PlayEffcontainerAnimationLoopWithName(m_pContainer, name, {}, true);
  if (display()) return PlayDragonboneLoopWithName(display(), name, {}, !m_bHero);
  if (armature()) return PlayAnimationLoopWithName(armature(), name, {}, !m_bHero);
  if (!spiner()) return;
  if (!m_bHero) spiner()->stopAllActions();
  // The spiner is played directly here, so a callback from an earlier call has to be cleared, or
  // it would hear of this animation too.
  spiner()->onMovement({});
  spiner()->play(name, 0);
}

void BaseModelNode::PlayAnimationWithNames(const std::string& first, const MovementCallback& callback,
                                           const std::string& next) {
  if (m_pContainer) return PlayEffcontainerAnimationMixWithNames(m_pContainer, first, callback, next, true);
  if (spiner()) return PlaySpineAnimationMixWithNames(spiner(), first, callback, next, !m_bHero);
  if (display()) return PlayDragonboneMixWithNames1(display(), first, next, callback, !m_bHero);
  if (armature()) PlayAnimationMixWithNames3(armature(), first, callback, next, !m_bHero);
}

void BaseModelNode::PlayAnimationWithNames(const std::string& first, const MovementCallback& callback,
                                           const std::string& next, float delay, const std::string& third,
                                           const std::string& fourth) {
  // A container passes true even for the hero; the other kinds do so just for other units.
  const bool stop = m_pContainer || !m_bHero;
  // Keeps the shared argument list in one place, since the functions differ in their target type
  // alone.
  const auto play = [&](auto function, auto* target) {
    function(target, first, callback, next, delay, third, fourth, stop);
  };
  using OfSpiner = void (*)(Spiner*, const std::string&, const MovementCallback&, const std::string&, float,
                            const std::string&, const std::string&, bool);
  using OfContainer = void (*)(EffContainer*, const std::string&, const MovementCallback&, const std::string&,
                               float, const std::string&, const std::string&, bool);
  // The name is overloaded, and a generic parameter cannot be deduced from an overload set, so the
  // cast names the one meant.
  if (m_pContainer) return play(OfContainer(PlaySpineAnimationMixWithNames), m_pContainer.get());
  if (spiner()) return play(OfSpiner(PlaySpineAnimationMixWithNames), spiner());
  if (display()) return play(PlayDragonboneMixWithNames4, display());
  if (armature()) play(PlayAnimationMixWithNames4, armature());
}

void BaseModelNode::PlayEffContainerAction(int action) {
  if (m_pContainer) m_pContainer->PlayAction(uint8_t(action));
}

void BaseModelNode::PlayEffContainerAction(int action, const MovementCallback& callback, int next) {
  if (!m_pContainer) return;
  // The container is held weakly because a strong reference inside its own callback could keep it
  // alive for good.
  m_pContainer->PlayAction(uint8_t(action), [callback, next, weak = Weak<EffContainer>(m_pContainer)](Node*) {
    // A container is no skeleton, so the callback gets null and an empty name.
    fire(callback, nullptr, MovementEvent::Start, std::string());
    // Looked up after the callback, which may have dropped the container; the next action is then
    // left out.
    if (const RefPtr<EffContainer> container{weak.get()}) container->PlayAction(uint8_t(next));
  });
}

void BaseModelNode::PlayEffContainerAction(int action, const MovementCallback& callback, int next,
                                           float delay, int action2, int next2) {
  if (!m_pContainer) return;
  PlayEffContainerAction(action, callback, next);
  // The delay comes in milliseconds: 500 waits 0.5 seconds. It counts from the start of the first
  // action, whether or not that has finished. The wait runs on the container but the call uses
  // this model, hence the guard.
  m_pContainer->run(sequence({wait(delay / 1000), call(guarded(this, [this, action2, next2] {
                                PlayEffContainerAction(action2, {}, next2);
                              }))}));
}

// --- Bones ---

void BaseModelNode::RotateBone(const std::string& bone, float angle) {
  Bone* const found = armature() ? armature()->getBone(bone) : nullptr;
  // A bone's own rotation comes on top of its pose, in degrees. For an angle of pi / 2 and a pose
  // of 30 it is set to 60, and GetBoneRotation adds both up to pi / 2 again.
  if (found) found->setRotation(angle * 180 / pi - armature()->getPoseRotation(bone));
}

float BaseModelNode::GetBoneRotation(const std::string& bone) {
  Bone* const found = armature() ? armature()->getBone(bone) : nullptr;
  return found ? radians(armature()->getPoseRotation(bone) + found->getRotation()) : 0;
}

bool BaseModelNode::IsBoneExist(const std::string& bone) { return armature() && armature()->hasBone(bone); }

bool BaseModelNode::ChangeToGridNode(Node* grid) {
  // The first grid stays; later calls succeed without looking at theirs.
  if (m_uGrid == 1) return true;
  if (!grid || !m_pBindModel) return false;
  // The model goes under the grid and the grid under this node, while m_pBindModel still points at
  // the model, so playback goes on reaching it.
  grid->add(m_pBindModel);
  add(grid);
  m_uGrid = 1;
  return true;
}

// --- The hero's ultimate state ---

static const char* const dragonbone = "_dragonbone";

static RefPtr<Display> makeDisplay(const std::string& name, bool pooled, const char* animation) {
  // Cuts the suffix off: z_sungod_dragonbone loads z_sungod. A name without it is used whole.
  const RefPtr<Display> display = Display::create(name.substr(0, name.find(dragonbone)), pooled);
  if (!display) return {};
  display->setSpeed(animationSpeed);
  display->play(animation);
  display->setPosition(0, 0);
  return display;
}

void BaseModelNode::CreateFinalModel(std::string name) {
  // Compares what follows the last underscore with the suffix less its own underscore. Without an
  // underscore npos + 1 wraps to 0, and the whole name is compared.
  if (name.substr(name.rfind('_') + 1) == dragonbone + 1) {
    m_pFinalModel = makeDisplay(name, true, "start");
    if (m_pFinalModel && name == "z_sungodzhanshen_dragonbone") m_pFinalModel->setScale(0.7f);
  } else if (name.substr(name.rfind('.') + 1) == "spine") {
    // The ending is a mark for the kind: a.spine leads to battlemodel/hero/a.json and a.atlas.
    const std::string path = "battlemodel/hero/" + name.substr(0, name.rfind('.'));
    const RefPtr<Spiner> model = Spiner::createWithFile(path + ".json", path + ".atlas", 1);
    model->play("start", 0);
    // A spiner comes back even when its files did not load, so it has to be asked before it is
    // kept.
    m_pFinalModel = model->isLoaded() ? model.get() : nullptr;
  } else {
    const RefPtr<Armature> model = Armature::isKnown(name) ? Armature::create(name) : RefPtr<Armature>();
    if (model) {
      model->setSpeed(animationSpeed);
      model->play("start");
    }
    m_pFinalModel = model;
  }
  if (!m_pFinalModel) return;
  // Already playing but hidden, until a user of GetFinalModel shows it.
  m_pFinalModel->setVisible(false);
  add(m_pFinalModel);
}

// --- Models with bones ---

static RefPtr<Node> makeModel(const std::string& name, bool spine, bool pooled) {
  if (spine) {
    const std::string path = "battlemodel/monster_spine/" + name;
    const RefPtr<Spiner> spiner = Spiner::createWithFile(path + ".json", path + ".atlas", 1);
    return spiner->isLoaded() ? spiner.get() : nullptr;
  }
  // Here the suffix may stand anywhere in the name, unlike in CreateFinalModel.
  if (name.find(dragonbone) != std::string::npos) {
    const RefPtr<Display> display = makeDisplay(name, pooled, "daiji");
    if (display && name == "z_sungod_dragonbone") display->setScale(0.8f);
    return display;
  }
  const RefPtr<Armature> armature = Armature::create(name);
  if (armature) armature->setSpeed(animationSpeed);
  return armature;
}

bool BonesNode::initWithArmature(const std::string& name, bool container, bool spine, bool pooled) {
  if (!InitBaseModelNode()) return false;
  m_bPooled = pooled;
  if (!container) {
    const RefPtr<Node> model = makeModel(name, spine, pooled);
    if (model) show(model);
    // False tells the factory to give up the node, so no unit is handed out without a model.
    return model != nullptr;
  }
  m_pContainer = make<EffContainer>();
  m_pContainer->UpdateEffContainer(name, true);
  // The item can be looked up once UpdateEffContainer has run. It stays inside the container, so
  // the container is added below in its place.
  m_pBindModel = m_pContainer->GetEffItemByName(name);
  if (!m_pBindModel || (spiner() && !spiner()->isLoaded())) return false;
  if (auto* const item = dynamic_cast<Armature*>(m_pBindModel.get())) item->setSpeed(animationSpeed);
  add(m_pContainer);
  return true;
}

bool BonesNode::GetRealBindPosition(std::string bone, Vec2& world) {
  auto* const skeleton = dynamic_cast<Skeleton*>(m_pBindModel.get());
  Vec2 place;
  if (!skeleton) return false;
  // A spiner answers with the bone's rest position, the other kinds with its bone position. On
  // failure world is left untouched.
  if (!(spiner() ? skeleton->getRestPosition(bone, place) : skeleton->getBonePosition(bone, place)))
    return false;
  world = skeleton->worldPoint(place);
  return true;
}

static EffNodeCallback stopIt(uint32_t effId) {
  // Takes the id by value, as the callback can run after the creating call has returned.
  return [effId](Node* node) { StopEffNodeByID(node, effId); };
}

uint32_t BonesNode::PlayEffOnBone(uint32_t effId, const std::string& bone) {
  Vec2 place;
  if (!armature() || !armature()->getBonePosition(bone, place)) return noTag;
  const RefPtr<Node> node = CreateEffNodeByID(effId, stopIt(effId));
  // Placed once, so the effect does not follow the bone as it moves.
  if (node) node->setPosition(place);
  return AddEffect(node, 0, effId, Effect::Table);
}

uint32_t BonesNode::PlayEffOnPos(uint32_t effId, Vec2 point) {
  // Ids 700 to 799, both ends included, are drawn by the port into an empty node. They are
  // recorded as Layer, so stopping removes that node without asking the table.
  const bool customized = effId >= 700 && effId <= 799;
  const RefPtr<Node> node = customized ? make<Node>() : CreateEffNodeByID(effId, stopIt(effId));
  if (customized) port().playCustomized(node, uint16_t(effId), point, 0);
  if (node) node->setPosition(point);
  return AddEffect(node, 0, effId, customized ? Effect::Layer : Effect::Table);
}

void BonesNode::RecycleDragonbone() {
  for (RefPtr<Node>* const model : {&m_pBindModel, &m_pFinalModel}) {
    // The extra reference keeps the display alive while the member is cleared. Models of other
    // kinds stay bound.
    const RefPtr<Display> lent(dynamic_cast<Display*>(model->get()));
    if (!lent) continue;
    // Recycling a borrowed display would take it from the model that now shows it.
    if (!isTaken(lent, this)) lent->recycle();
    *model = nullptr;
  }
}

}  // namespace Eff
