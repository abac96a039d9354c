#include "effects/primitives/lightning_bolt.h"

#include "effects/primitives/sketch.h"
#include "effects/primitives/unifo_program.h"
#include "engine/log.h"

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

LightingSegs LightingBoltSprite::genSegesFromBranchSeg(std::unique_ptr<LightingLineSeg> seg,
                                                       int generations) {
  if (generations >= 1) return grow(std::move(seg), generations);
  log("[EffectNode : LightingNode Warning]: nGeneration <= 0 !");
  return {};
}

void LightingBoltSprite::doJitter() {
  jitter();
  genMesh();
}

void LightingBoltSprite::genMesh() {
  constexpr size_t most = 65536;  // what 16-bit indices reach
  mesh_ = make<EffMesh>();
  for (const auto& seg : getSegs()) {
    if (mesh_->positions.size() == most) break;
    const Corners at = cornersOf(*seg);
    const auto first = uint16_t(mesh_->positions.size());
    for (const Vec2 p : {at.endRight, at.endLeft, at.startLeft, at.startRight})
      mesh_->positions.push_back({p.x, p.y});
    mesh_->texCoords.insert(mesh_->texCoords.end(), {{0, 0}, {0, 1}, {1, 1}, {1, 0}});
    mesh_->colors.insert(mesh_->colors.end(), 4, {1, 1, 1, at.alpha});
    const auto corner = [&](int i) { return uint16_t(first + i); };
    mesh_->triangles.push_back({first, corner(1), corner(2)});
    mesh_->triangles.push_back({first, corner(2), corner(3)});
  }
  buffers_->submit(mesh_);
}

void LightingBoltSprite::draw(Renderer& renderer) {
  shown_ = float(drawnColor().a) / 255;
  buffers_->draw(renderer, getTexture(), drawnTransform(), {}, getBlend(), getMaterial(), getGlobalZ());
  if (debug_) debugDraw_segLineAndDot(renderer, 0.5f, 3);
}

void LightingBoltSprite::debugDraw_segLineAndDot(Renderer& renderer, float width, float size) const {
  Sketch sketch(width);
  for (const auto& seg : getSegs()) {
    sketch.line(seg->start, seg->end);
    sketch.dot(seg->start, size);
    sketch.dot(seg->end, size);
  }
  sketch.draw(renderer, drawnTransform(), getGlobalZ());
}

void LightingBoltSprite::debugDraw_segWireFrame(Renderer& renderer, float width) const {
  mesh_->drawWire(renderer, drawnTransform(), getGlobalZ(), width);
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

FlashAction::~FlashAction() { log("action is relase"); }

void FlashAction::start(Node* target) {
  Action::start(target);
  elapsed_ = 0;
  if (auto* const node = dynamic_cast<LightingNode*>(target)) startAnimation(node);
}

void FlashAction::startAnimation(LightingNode* node) const {
  stopAnimation(node);
  node->getFirst()->setOpacity(fullOpacity);
  node->getSecond()->setOpacity(lowOpacity);
  flashBoth(node, period_, 0);
}

float FlashAction::step(float dt) {
  elapsed_ += dt;
  return duration_ == -1 || elapsed_ < duration_ ? -1 : elapsed_ - duration_;
}

void FlashAction::end(bool finished) {
  if (auto* const node = dynamic_cast<LightingNode*>(getTarget())) stopAnimation(node);
  Action::end(finished);
}

}  // namespace Eff
