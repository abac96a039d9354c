/*
 * Builds the player's plane with its pet, hit marker, engine fire and aura, and drives their
 * movement, animations and death. Positions come in through DoSetPosition(), which hands them to a
 * mover that update() advances, or sets them at once and lets the pet catch up. Action codes go
 * through one table for the plane and are then passed on to the pet. A plane may lack a model, a
 * pet or both, so most steps check for the piece they use.
 */
#include "effects/models/plane.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "effects/nodes/animation.h"
#include "effects/nodes/factory.h"
#include "effects/port.h"
#include "engine/action.h"
#include "engine/particles.h"

using namespace engine;

namespace Eff {

// --- The pet: two wings ---

RefPtr<PetNode> PetNode::createPet(const std::string& name) {
  auto pet = make<PetNode>();
  return pet->initPet(name) ? pet : RefPtr<PetNode>();
}

// Both wings are the same armature, the left one mirrored by a negative scale. If either can't be
// made this fails, createPet() returns null and the plane goes without a pet.
bool PetNode::initPet(const std::string& name) {
  constexpr float speed = 0.34f, distance = 100;
  InitBaseModelNode();
  m_pRight = Armature::create(name);
  m_pLeft = Armature::create(name);
  if (!m_pRight || !m_pLeft) return false;
  m_pLeft->setScaleX(-1);
  for (const auto& [wing, x] : {std::pair{m_pRight, distance}, {m_pLeft, -distance}}) {
    wing->setSpeed(speed);
    wing->setPosition(x, 0);
    add(wing);
    PlayAnimationLoopWithName(wing, "Normal", {}, true);
  }
  return true;
}

// The codes that end the rage differ in where the wings come to rest: 24 returns to "Normal", 25
// and 26 go on with "xiaohuo". Codes not named here leave the wings as they are.
void PetNode::PlayAction(uint8_t code) {
  for (Armature* const wing : {m_pLeft.get(), m_pRight.get()}) {
    if (code >= 1 && code <= 3) PlayAnimationLoopWithName(wing, "xiaohuo", {}, true);
    if (code == 22 || code == 23) PlayAnimationMixWithNames1(wing, "BaoZou_Start", "BaoZou", {}, true);
    if (code == 24) PlayAnimationMixWithNames1(wing, "BaoZou_End", "Normal", {}, true);
    if (code == 25 || code == 26) PlayAnimationMixWithNames1(wing, "BaoZou_End", "xiaohuo", {}, true);
  }
}

// --- The plane ---

RefPtr<PlaneNode> PlaneNode::createPlaneWithArmature(const std::string& model, const std::string& pet) {
  auto plane = make<PlaneNode>();
  return plane->init(model, pet) ? plane : RefPtr<PlaneNode>();
}

static float scaleOf(const std::string& model) {
  if (model == "z_sungod_dragonbone") return 0.8f;
  for (const char* const large : {"z_huoyanzhanji", "z_xiezizhanji", "z_sungodzhanshen_dragonbone"})
    if (model == large) return 0.7f;
  return 1;
}

// Only a model that is named but can't be loaded makes this fail. An empty model name gives a
// plane without a skeleton, and a pet that can't be made is simply left out.
bool PlaneNode::init(const std::string& model, const std::string& pet) {
  if (!model.empty()) {
    if (!initWithArmature(model, false, false, true)) return false;
    if (scaleOf(model) != 1) m_pBindModel->setScale(scaleOf(model));
    addMarkers();
  }
  if (!pet.empty()) m_pPet = PetNode::createPet(pet);
  if (m_pPet) {
    add(m_pPet);
    m_pPetMover = PositionChangeData::createWithTarget(m_pPet);
  }
  // update() uses this mover without a check, so it has to exist before updating is turned on.
  m_pPlaneMover = PositionChangeData::createWithTarget(this);
  setUpdating(true);
  return true;
}

// Where it can be hit, and the fire of its engine.
void PlaneNode::addMarkers() {
  constexpr float markerSpeed = 0.6f, below = 22;
  // Read after the model is loaded and scaled, since the marker and the fire are both placed from
  // it.
  const Vec2 hit = GetHitBonePos();
  m_pHitPoint = Armature::create("zhanji_shoujidian");
  if (m_pHitPoint) {
    m_pHitPoint->setSpeed(markerSpeed);
    m_pHitPoint->setPosition(hit);
    PlayAnimationLoopWithName(m_pHitPoint, "shoujidian", {}, true);
    add(m_pHitPoint, 999);
  }
  m_pFire = Armature::create("P_M_A_F_FlyBird_fire");
  if (!m_pFire) return;
  m_pFire->setBlend(additiveBlend);
  m_pFire->setSpeed(animationSpeed);
  m_pFire->setPosition(hit - Vec2{0, below});
  m_pFire->setScaleY(1.2f);
  PlayAnimationLoopWithName(m_pFire, "fire_wuhuo", {}, true);
  AddChild(m_pFire, -1);
}

void PlaneNode::createYuanLiArmature(Node* model, bool isExplicit, bool enabled, uint8_t level) {
  struct Element {
    const char* name;
    uint8_t opacity;
  };
  constexpr Element elements[] = {
      {"eff_feng", 127}, {"eff_shui", 178}, {"eff_lei", 178}, {"eff_dian", 204}, {"eff_huo", 127}};
  // Without the explicit flag the level passed in is replaced and the enabled flag is ignored.
  if (!isExplicit) level = port().yuanLiLevel();
  if (!model || level < 2 || (isExplicit && !enabled)) return;
  // Level 2 gives the first element and level 6 the fifth; anything higher stays at the fifth, so
  // level 9 also shows "eff_huo". The check above keeps levels below 2 away from the unsigned
  // subtraction, which would wrap.
  const Element& element = elements[std::min<size_t>(level - 2u, std::size(elements) - 1)];
  const RefPtr<Armature> aura = Armature::create(element.name);
  if (!aura) return;
  aura->setBlend(additiveBlend);
  aura->play(size_t(0));
  aura->setOpacity(element.opacity);
  model->add(aura, -1, 101);
  // The plane remembers its aura so that OnDead() can hide it. Other nodes just get it as a child.
  if (auto* const plane = dynamic_cast<PlaneNode*>(model)) plane->m_pAura = aura;
}

// A plane without a model falls back to the plain node's own size.
Size PlaneNode::getContentSize() const {
  return m_pBindModel ? m_pBindModel->getContentSize() : Node::getContentSize();
}

// For a display this is the middle of its box in the parent's coordinates, for an armature the
// place of a fixed bone, which is also scaled to 1.2 on the way. With neither, or without that
// bone, it is the zero point.
Vec2 PlaneNode::GetHitBonePos() {
  static const char* const hitBone = "bangdian_zhanji_shouji_1";
  if (display()) {
    const Rect box = display()->toParent().box(display()->getBox());
    return {box.x + box.width / 2, box.y + box.height / 2};
  }
  Vec2 place;
  if (Bone* const bone = armature() ? armature()->getBone(hitBone) : nullptr) {
    bone->setScale(1.2f);
    armature()->getBonePosition(hitBone, place);
  }
  return place;
}

void PlaneNode::PlayEatEff() {
  constexpr uint32_t effId = 516;
  const RefPtr<Node> node = CreateEffNodeByID(effId, [](Node* ended) { StopEffNodeByID(ended, effId); });
  if (!node) return;
  node->setPosition(GetHitBonePos());
  if (auto* const skeleton = dynamic_cast<Armature*>(node.get())) skeleton->setBlend(additiveBlend);
  node->setScale(2);
  add(node);
}

// Looks in the plane's own armature first, then in the left and the right wing, and takes the
// first match. On false, world keeps its old value. With a preview field the result is in that
// field's coordinates instead of the world's.
bool PlaneNode::GetRealBindPosition(std::string bone, Vec2& world) {
  Vec2 place;
  bool found = armature() && armature()->getBonePosition(bone, place);
  for (Armature* const wing :
       {m_pPet ? m_pPet->GetLeftWing() : nullptr, m_pPet ? m_pPet->GetRightWing() : nullptr})
    found = found || (wing && wing->getBonePosition(bone, place));
  if (!found || !m_pBindModel) return false;
  world = m_pBindModel->worldPoint(place);
  if (Node* const field = port().previewField()) world = field->nodePoint(world);
  return true;
}

// --- Moving: the pet trails behind ---

void PlaneNode::update(float dt) {
  // A step of zero length keeps the last rate instead of dividing by zero.
  if (dt > 0) m_fFrameRate = 1 / dt;
  if (m_pPetMover) m_pPetMover->UpdataTimes();
  m_pPlaneMover->UpdataTimes();
}

void PlaneNode::DoSetPosition(Vec2 target) {
  constexpr float glide = 1e-7f;
  if (m_pPet) return DoSetPositionWithPet(target);
  const Vec2 now = getPosition();
  // A plane still at the zero point counts as not yet placed, so it gets a span of 0 rather than a
  // glide from the corner.
  m_pPlaneMover->SetMovementData(now, target, now == Vec2() ? 0 : glide * m_fFrameRate);
}

// Needs a pet; DoSetPosition() comes here only when there is one.
void PlaneNode::DoSetPositionWithPet(Vec2 target) {
  constexpr float glide = 0.06f, least = 0.01f;
  const Vec2 now = getPosition(), way = now - target;
  const bool moved = std::abs(way.x) > least || std::abs(way.y) > least;
  // The pet trails only after a real move of a plane that was already placed. In a rage it stays
  // fixed to the plane.
  if (moved && !(now == Vec2()) && !m_bRage) {
    // The pet is a child of the plane, so it is shifted back by the plane's move and seems to stay
    // behind. If the plane goes from x 100 to 110, a pet at 0 is put at -10 and then glides home
    // to 0.
    const Vec2 left = m_pPet->getPosition() + way;
    m_pPet->setPosition(left);
    // Multiplying by the frame rate fits the span to the step length: 0.06 gives 3.6 at 60 frames
    // a second and 1.8 at 30.
    m_pPetMover->SetMovementData(left, {}, glide * m_fFrameRate);
  }
  setPosition(target);
}

// --- Actions by code ---

namespace {

enum class Rage : uint8_t { Keep, On, Off };
struct PlaneAction {
  uint8_t code;
  bool displays;  // displays play it, too
  Rage rage;
  std::array<const char*, 3> names;  // the last one for ever
};
// Unused names at the end of a row are null, and play() picks its way of playing by them. Rows
// that displays play need exactly two names, as only the first two are passed on.
constexpr PlaneAction planeActions[] = {
    {1, false, Rage::Keep, {"ZiZhongHuo_End", "XiaoHuo"}},
    {3, false, Rage::Keep, {"ZiZhongHuo_Start", "ZiZhongHuo"}},
    {4, false, Rage::Keep, {"DaHuo"}},
    {5, false, Rage::Keep, {"Skill01"}},
    {22, true, Rage::On, {"BaoZou_Start", "BaoZou"}},
    {23, false, Rage::On, {"ZiZhongHuo_End", "BaoZou_Start", "BaoZou"}},
    {24, true, Rage::Off, {"BaoZou_End", "putong"}},
    {25, true, Rage::Off, {"BaoZou_End", "putong"}},
    {26, false, Rage::Off, {"BaoZou_End", "ZiZhongHuo_Start", "ZiZhongHuo"}},
};

void play(Armature* armature, const std::array<const char*, 3>& names) {
  if (names[2]) return PlayAnimationMixWithNames2(armature, {names[0], names[1]}, names[2], {}, false);
  if (names[1]) return PlayAnimationMixWithNames1(armature, names[0], names[1], {}, false);
  PlayAnimationLoopWithName(armature, names[0], {}, false);
}

}  // namespace

void PlaneNode::PlayAction(uint8_t code) {
  for (const PlaneAction& action : planeActions) {
    if (action.code != code) continue;
    // The flag changes even when there is no skeleton to animate, because the pet's trailing
    // depends on it.
    if (action.rage != Rage::Keep) m_bRage = action.rage == Rage::On;
    if (armature()) play(armature(), action.names);
    if (display() && action.displays)
      PlayDragonboneMixWithNames1(display(), action.names[0], action.names[1], {}, false);
  }
  if (m_pFire && code == 51) PlayAnimationLoopWithName(m_pFire, "fire_putong", {}, false);
  if (m_pFire && code == 52) PlayAnimationLoopWithName(m_pFire, "fire_baozou", {}, false);
  // The pet gets the code even when the table has no row for it: code 2 does nothing to the plane
  // but sets the wings to "xiaohuo".
  if (m_pPet) m_pPet->PlayAction(code);
}

Node* PlaneNode::GetFire() const { return m_pFire; }

void PlaneNode::ToLeft() {
  if (armature()) PlayAnimationMixWithNames1(armature(), "left1", "left2", {}, true);
}
void PlaneNode::ToRight() {
  if (armature()) PlayAnimationMixWithNames1(armature(), "right1", "right2", {}, true);
}

// --- Hits and death ---

void PlaneNode::RED() {
  // Repeated hits while already red do nothing, so the flash is set once until UNRED() ends it.
  if (std::exchange(m_bRed, true)) return;
  if (display()) display()->setOpacity(180);
  flash(2.7f);
}

void PlaneNode::UNRED() {
  if (!std::exchange(m_bRed, false)) return;
  if (display()) display()->setOpacity(255);
  flash(1);
}

// Hides the extra parts, hands the callback to the base class, then plays the blast while the
// model breaks up. The bones need 0.02 + 0.2 + 0.1 = 0.32 seconds, well inside the 1.05 after
// which the blast is removed and IsDead() is called.
void PlaneNode::OnDead(std::function<void()> callback) {
  constexpr float gather = 0.02f, scatter = 0.2f, seconds = 1.05f;
  for (Node* const part : std::initializer_list<Node*>{m_pPet, m_pFire, m_pHitPoint, m_pAura, m_pFinalModel})
    if (part) part->setVisible(false);
  BonesNode::OnDead(std::move(callback));
  const RefPtr<Armature> blast = Armature::create("Tx_Zj_Bomb");
  const RefPtr<Particles> ring = Particles::load("battleparticle/ring2.plist");
  for (const auto& [piece, name] : {std::pair<Node*, const char*>{blast, "d4"}, {ring, "b3"}}) {
    if (!piece) continue;
    piece->setPosition(GetBindModelPosition());
    add(piece, 1, std::string(name));
  }
  // A display is hidden as a whole; only an armature has its bones thrown apart.
  if (display()) display()->setVisible(false);
  if (armature()) BoneBangUp(armature(), gather, scatter, {});
  run(sequence({wait(seconds), call([this, blast, ring] {
                  if (blast) blast->remove();
                  if (ring) ring->remove();
                  IsDead();
                })}));
}

}  // namespace Eff
