#include "effects/primitives/lightning_bolt.h"

#include "effects/primitives/unifo_program.h"

using namespace engine;

namespace Eff {

static constexpr uint8_t fullOpacity = 255, lowOpacity = 80;

LightingBoltSprite::LightingBoltSprite() {
  load("lightingSeg.png");
  setAnchor(0, 0);
  setBlend(additiveBlend);
  const auto program = GLProgramWithUnifos::load("lightningBolt.fsh", "lightningBolt.vsh", {"u_opacity"});
  setMaterial(make<UnifoMaterial>(program, guarded(this, [this](GLProgramWithUnifos& used) {
                                    used.passUnifoValue1f("u_opacity", shown_ * opacityScale_);
                                  })));
}

void LightingBoltSprite::setStartAndEnd(Vec2 start, Vec2 end) {
  const Affine own = toParent().inverse();
  place(own * start, own * end);
  if (!getSegs().empty()) genMesh();
}

void LightingBoltSprite::genLighting() {
  GenSeges();
  genMesh();
}

void LightingBoltSprite::doJitter() {
  jitter();
  genMesh();
}

void LightingBoltSprite::genMesh() {
  mesh_.positions.clear(), mesh_.texCoords.clear(), mesh_.colors.clear(), mesh_.triangles.clear();
  for (const auto& seg : getSegs()) {
    const Corners at = cornersOf(*seg);
    const auto first = uint16_t(mesh_.positions.size());
    for (const Vec2 p : {at.endRight, at.endLeft, at.startLeft, at.startRight})
      mesh_.positions.push_back({p.x, p.y});
    mesh_.texCoords.insert(mesh_.texCoords.end(), {{0, 0}, {0, 1}, {1, 1}, {1, 0}});
    mesh_.colors.insert(mesh_.colors.end(), 4, {1, 1, 1, at.alpha});
    const auto corner = [&](int i) { return uint16_t(first + i); };
    mesh_.triangles.push_back({first, corner(1), corner(2)});
    mesh_.triangles.push_back({first, corner(2), corner(3)});
  }
}

void LightingBoltSprite::draw(Renderer& renderer) {
  if (!getTexture()) return;
  shown_ = float(drawnColor().a) / 255;
  mesh_.draw(renderer, getTexture(), drawnTransform(), {}, getBlend(), getMaterial(), getGlobalZ());
  if (debug_) mesh_.drawWire(renderer, drawnTransform(), getGlobalZ());
}

LightingNode::LightingNode(Vec2 start, Vec2 end) {
  for (auto* bolt : {&first_, &second_}) {
    *bolt = make<LightingBoltSprite>();
    (*bolt)->setStartAndEnd(start, end);
    (*bolt)->genLighting();
    add(*bolt);
  }
}

void LightingNode::stopBolts() {
  first_->stopAllActions();
  second_->stopAllActions();
}

RefPtr<Action> flashForever(LightingBoltSprite* bolt, float period, uint8_t low, const JitterBolt& jitter) {
  const auto pause = [&] { return wait(period / 6); };
  const auto tremble = [&] { return call([=] { jitter(bolt); }); };
  return repeat(together({sequence({pause(), tremble(), pause(), tremble()}),
                          sequence({call([bolt] { bolt->setOpacity(fullOpacity); }), fadeTo(period, low),
                                    call([bolt] { bolt->genLighting(); })})}));
}

void flashBoth(LightingNode* node, float period, uint8_t low, const JitterBolt& jitter) {
  node->getFirst()->run(flashForever(node->getFirst(), period, low, jitter));
  node->getSecond()->run(sequence({wait(period / 2), flashForever(node->getSecond(), period, low, jitter)}));
}

RefPtr<FlashAction> FlashAction::create(float duration, float period) {
  return make<FlashAction>(duration, period);
}

void FlashAction::start(Node* target) {
  Action::start(target);
  elapsed_ = 0;
  auto* const node = dynamic_cast<LightingNode*>(target);
  if (!node) return;
  node->stopBolts();
  node->getFirst()->setOpacity(fullOpacity);
  node->getSecond()->setOpacity(lowOpacity);
  flashBoth(node, period_, 0);
}

float FlashAction::step(float dt) {
  elapsed_ += dt;
  return duration_ == -1 || elapsed_ < duration_ ? -1 : elapsed_ - duration_;
}

void FlashAction::end(bool finished) {
  if (auto* const node = dynamic_cast<LightingNode*>(getTarget())) node->stopBolts();
  Action::end(finished);
}

}  // namespace Eff
