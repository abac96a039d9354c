/*
 * Plays a burst of light from a point. SplashNode holds no spots itself: OnStart fills the layer's
 * list, the large spot first, and update moves and shrinks what is there. On draw the layer paints
 * that list into its texture, which the meta ball sprite shows. Fading doesn't end the splash;
 * OnEnd does.
 */
#include "effects/primitives/splash.h"

#include <algorithm>
#include <cmath>

#include "battle/barrage/random.h"
#include "effects/primitives/unifo_program.h"
#include "engine/director.h"

using namespace engine;

namespace Eff {

__ChighlightSprite::__ChighlightSprite(RefPtr<Texture> texture, const std::string& shader)
    : Sprite(std::move(texture)) {
  const auto program = GLProgramWithUnifos::load(shader, {}, {"u_highlight"});
  setMaterial(make<UnifoMaterial>(program, guarded(this, [this](GLProgramWithUnifos& used) {
                                    used.passUnifoValue1f("u_highlight", highlight_);
                                  })));
}

// --- The layer ---

__CmultiSpotLightLayer::__CmultiSpotLightLayer() {
  const Size size = director().getDesignSize();
  setContentSize(size);
  target_ = make<RenderTarget>(size);
  // Not added as a child, so its sprites reach the screen just through the texture.
  painted_ = make<Node>();
  metaBall_ = make<__CmetaBallSprite>(target_->getTexture());
  metaBall_->setPosition(getCenter());
  metaBall_->setBlend(premultipliedBlend);
  add(metaBall_);
}

void __CmultiSpotLightLayer::draw(Renderer& renderer) {
  painted_->removeAllChildren();
  for (size_t i = 0; i < spots_.size(); ++i) {
    const __Cspot& spot = spots_[i];
    // A sprite keeps the picture its index had first, so an index must stay with one texture, as
    // it does in SplashNode.
    if (i == pool_.size()) pool_.push_back(make<__ChighlightSprite>(textures().load(spot.texture)));
    __ChighlightSprite* const sprite = pool_[i];
    const float width = sprite->getContentSize().width;
    // Clamped first, since a float beyond the range of uint8_t has no defined conversion.
    const auto part = [](float share) { return uint8_t(std::clamp(share, 0.f, 1.f) * 255); };
    sprite->setPosition(spot.position);
    sprite->setScale(width > 0 ? 2 * spot.radius / width : 0);
    sprite->setRotation(135 - spot.angle);
    sprite->setColor({part(spot.red), part(spot.green), part(spot.blue)});
    sprite->setHighlight(spot.highlight);
    painted_->add(sprite);
  }
  renderer.pushTarget(target_, clear_);
  painted_->visit(renderer, {}, {});
  renderer.popTarget();
}

// --- The splash ---

SplashNode::SplashNode() : layer_(make<__CmultiSpotLightLayer>()) {
  constexpr uint8_t dark = 19;
  layer_->setVisible(false);
  layer_->setClearColor({dark, dark, dark});
  add(layer_);
  setUpdating(true);
}

// Small spots get more speed: at a share of 0.5, radius 50 gives 270 and radius 20 gives 615.
static float splashSpeed(float radius) { return (30 + 170 * LooseShare()) / radius * 100 + 40; }

static __Cspot flyingSpot(Vec2 from) {
  constexpr float fastest = 400;
  __Cspot spot{.position = from, .texture = "image/splashSpot2.png"};
  spot.radius = 20 + 60 * LooseShare();
  spot.angle = 360 * LooseShare();
  const float speed = splashSpeed(spot.radius) >= fastest ? fastest : splashSpeed(spot.radius);
  spot.velocity = Vec2{std::cos(radians(spot.angle)), std::sin(radians(spot.angle))} * speed;
  // For shares from 0 to 1 the square runs from 0.8 to 0.9, so a spot outside the large one loses
  // a fifth to a tenth of its area each 60th of a second.
  spot.decay = 0.8944272f + 0.05425614f * LooseShare();
  return spot;
}

void SplashNode::OnStart(Vec2 point) {
  constexpr int count = 30;
  layer_->setVisible(true);
  ended_ = false;
  std::vector<__Cspot>& spots = layer_->spots();
  spots = {{.radius = 130, .position = point, .decay = 0.99498743f, .texture = "image/splashSpot1.png"}};
  while (spots.size() < count) spots.push_back(flyingSpot(point));
  layer_->getMetaBall()->setHighlight(1);
}

void SplashNode::OnEnd() {
  layer_->setVisible(false);
  ended_ = true;
}

// The small spots shrink once they have left the large one. When none is wholly inside, the light fades.
void SplashNode::update(float dt) {
  constexpr float shrinking = 40, frame = 0.016666668f, least = 15, fading = 0.92f;
  std::vector<__Cspot>& spots = layer_->spots();
  if (ended_ || spots.empty()) return;
  __Cspot& large = spots[0];
  large.radius = std::max(large.radius - shrinking * dt, 0.f);
  bool out = true;
  for (size_t i = 1; i < spots.size(); ++i) {
    __Cspot& spot = spots[i];
    spot.position += spot.velocity * dt;
    const float away = (spot.position - large.position).length();
    // The exponent keeps the shrinking independent of the frame rate: a step of two frames applies
    // decay twice.
    if (away > large.radius) spot.radius *= std::pow(spot.decay, dt / frame);
    if (away > large.radius && spot.radius < least) spot.radius = 0;
    // With a large radius of 100, a spot of radius 20 at distance 70 is still inside, as 90 < 100,
    // and holds back the fading.
    out = out && away + spot.radius >= large.radius;
  }
  // This goes by calls, not by time: ten of them leave about 0.43.
  if (out) layer_->getMetaBall()->setHighlight(layer_->getMetaBall()->getHighlight() * fading);
}

}  // namespace Eff
