/*
 * Draws a sprite's picture in several passes over the same quads, each with its own shader
 * material. Initialising an effect loads its shader and sets the starting uniforms; the sprite
 * then keeps added effects sorted by order and forwards its update to them. One effect swings a
 * uniform between two values once its parameters are given.
 */
#include "effects/primitives/sprite_effects.h"

#include <algorithm>

using namespace engine;

// --- Effects ---

bool Effect2D::initGLProgramState(const std::string& shader) {
  program_ = make<Material>(loadProgram(shader));
  return program_->getProgram() != nullptr;
}

void Effect2D::UpdateActionParamList() {
  swing_.elapsed = 0;
  playing_ = true;
}

void Effect2D::setUniformFloat(const std::string& name, float value) {
  if (program_) program_->setFloat(name, value);
}
void Effect2D::setUniformVec3(const std::string& name, Vec3 value) {
  if (program_) program_->setVec3(name, value);
}

bool EffectOutline::init() {
  initGLProgramState("Shaders2D/example_outline.fsh");
  setUniformVec3("u_outlineColor", {1, 0.2f, 0.3f});
  setUniformFloat("u_radius", 0.01f);
  setUniformFloat("u_threshold", 1.75f);
  return true;
}

bool EffectAimLighting::init() {
  initGLProgramState("Shaders2D/EffectAimLighting.fsh");
  setUniformFloat("u_lighting", 1);
  return true;
}

void EffectAimLighting::UpdateActionParamList(float duration, float a, float b) {
  Effect2D::UpdateActionParamList();
  // Leaves elapsed at 0. With a duration of 2 from 0 to 1, half a second gives 0.25; after the
  // full 2 seconds the swing turns round and runs back to 0.
  swing_ = {duration, a, b};
}

void EffectAimLighting::update(float dt) {
  if (playing_) setUniformFloat("u_lighting", swing_.Step(dt));
}

bool EffectMovingY::init() {
  initGLProgramState("Shaders2D/EffectMovingY.fsh");
  setUniformFloat("u_speed", 1);
  return true;
}

// --- The sprite ---

RefPtr<EffectSprite2D> EffectSprite2D::create(const std::string& file) {
  auto sprite = make<EffectSprite2D>();
  return sprite->load(file) ? sprite : RefPtr<EffectSprite2D>();
}

void EffectSprite2D::addEffect(Effect2D* effect, int64_t order) {
  if (!effect) return;
  effect->setTarget(this);
  // Equal orders keep the sequence in which they were added: a 0 joining -1, 0, 0 goes last. The
  // loops in draw rely on this sorting.
  const auto place = std::ranges::upper_bound(effects_, order, {}, &Entry::order);
  effects_.insert(place, {order, effect});
}

void EffectSprite2D::setEffect(Effect2D* effect) {
  if (!effect || effect == main_) return;
  effect->setTarget(this);
  main_ = effect;
  setMaterial(effect->getMaterial());
}

void EffectSprite2D::update(float dt) {
  for (const Entry& entry : effects_) entry.effect->update(dt);
}

void EffectSprite2D::draw(Renderer& renderer) {
  if (!getTexture() || !renderer.isVisible(drawnTransform(), getContentSize())) return;
  const std::vector<Quad>& quads = getQuads();
  const auto pass = [&](Material* material) {
    renderer.quads(getTexture(), quads.data(), quads.size(), drawnTransform(), getBlend(), material,
                   getGlobalZ());
  };
  size_t i = 0;
  // Stops at the first order of 0 or more; the last loop goes on from the same i.
  for (; i < effects_.size() && effects_[i].order < 0; ++i) pass(effects_[i].effect->getMaterial());
  pass(getMaterial());
  for (; i < effects_.size(); ++i) pass(effects_[i].effect->getMaterial());
}
