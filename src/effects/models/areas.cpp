/*
 * Runs timed actions that cover an area with a picture, play an area effect on a layer, or shift a
 * node. The mask and the effect are added once, in start, and then belong to the node tree rather
 * than to the action. The shift works in update instead, sharing the target's position with other
 * movers.
 */
#include "effects/models/areas.h"

#include "engine/sprite.h"

using namespace engine;

RefPtr<RangeMask> RangeMask::createMask(Vec2 position, Size size) {
  auto mask = make<RangeMask>();
  auto sprite = make<Sprite>("demo/tb2.png");
  const Size picture = sprite->getContentSize();
  // Stretches each axis on its own to fill the size; the check keeps an unloaded picture's size
  // out of the division.
  if (sprite->isLoaded()) sprite->setScale(size.width / picture.width, size.height / picture.height);
  mask->add(sprite, 1, 818);
  mask->setContentSize(size);
  mask->setPosition(position);
  return mask;
}

RefPtr<MaskEffect> MaskEffect::create(float seconds, Size) { return make<MaskEffect>(seconds); }

void MaskEffect::start(Node* target) {
  Timed::start(target);
  // The flag is set before the parent is looked at, so a first start without a parent counts too.
  if (std::exchange(m_bStarted, true) || !target->getParent()) return;
  target->getParent()->add(RangeMask::createMask(target->getPosition(), target->getContentSize()), 1000);
}

namespace Eff {

RefPtr<AOENode> AOENode::createAoe(uint8_t kind) {
  auto node = make<AOENode>();
  return node->initAoe(kind) ? node : RefPtr<AOENode>();
}

void AOENode::show(const std::string& name) {
  m_pArmature = Armature::create(name);
  add(m_pArmature);
}

bool AOENode::initAoe(uint8_t kind) {
  constexpr float speed = 1.05f;
  if (kind == 0) aoeEffectCase0();
  if (kind == 1) sceneEffectCase0();
  if (kind == 2) sceneEffectCase1();
  // A kind above 2 has chosen no armature, so createAoe returns null and AoeAction adds nothing.
  if (!m_pArmature) return false;
  m_pArmature->setSpeed(speed);
  m_pArmature->play(size_t(0), 1);
  return true;
}

}  // namespace Eff

RefPtr<AoeAction> AoeAction::create(Vec2 position, Size, uint8_t kind) {
  return make<AoeAction>(position, kind);
}

AoeAction::AoeAction(Vec2 position, uint8_t kind) : Timed(15), m_position(position), m_uKind(kind) {}

void AoeAction::start(Node* layer) {
  Timed::start(layer);
  if (std::exchange(m_bStarted, true)) return;
  const auto node = Eff::AOENode::createAoe(m_uKind);
  if (!node) return;
  layer->add(node, 10);
  node->setPosition(layer->nodePoint(m_position));
}

RefPtr<EffectAction> EffectAction::create(float seconds, Vec2 offset) {
  return make<EffectAction>(seconds, offset);
}

void EffectAction::start(Node* target) {
  Timed::start(target);
  m_start = m_previous = target->getPosition();
}

void EffectAction::update(float progress) {
  if (!getTarget()) return;
  // Takes over what others did since the last update. With start 0, offset 10 and progress 0.5 the
  // target goes to 5; moved to 8 from elsewhere, start becomes 3, and progress 1 gives 13.
  m_start += getTarget()->getPosition() - m_previous;
  m_previous = m_start + m_offset * progress;
  getTarget()->setPosition(m_previous);
}
